// The welcome gifts: six days and a larger last one in a row, in units of the design frame.

export const WELCOME_DAY_CARD = { w: 150, h: 250, gap: 14, y: 250 } as const;
export const WELCOME_LAST_CARD = { w: 170, h: 290 } as const;
