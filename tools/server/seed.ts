import { randomBytes } from 'node:crypto';

/** For a fight or a stone: 56 random bits as decimal text. */
export const freshSeed = (): string => BigInt(`0x${randomBytes(7).toString('hex')}`).toString();
