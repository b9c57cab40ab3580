// Places on the events board, in units of the design frame.

export const aboutPanel = { x: 60, y: 110, w: 560, h: 580 } as const;
export const rewardsPanel = { x: 650, y: 110, w: 570, h: 580 } as const;

export const aboutMiddle = aboutPanel.x + aboutPanel.w / 2;
export const tabRow = { x: aboutMiddle, y: 286, w: 200, h: 42, gap: 16 } as const;
/** What the open tab fills. */
export const tabArea = { x: aboutPanel.x + 26, y: 316, w: aboutPanel.w - 52, h: 284 } as const;
export const playButton = { x: aboutMiddle, y: 640, w: 280, h: 60 } as const;
export const noteLine = { x: 640, y: 708, w: 900 } as const;

export const pumpkinOrange = '#b4521e';
export const candyKey = 'drop_candy';
