/** Not `crypto.randomUUID`, which a page lacks when it is reached over plain HTTP from another device. */
export const newId = (): string => crypto.getRandomValues(new Uint32Array(4)).join('-');
