// How many letters the name of a village has. The fields keep to it, and the server refuses the rest.
export const nameLength = { least: 2, most: 24 } as const;
