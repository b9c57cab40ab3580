// Where things stand on the missions screen, in units of the design frame.

export const panel = { x: 44, y: 148, w: 1192, h: 522 } as const;
export const tabRow = { x: 640, y: 118, w: 210 } as const;
export const noteLine = { x: 640, y: 696, w: 1180 } as const;

/** The card that holds the milestones, and the track between the first and the last of them. */
export const pathCard = { x: 64, y: 164, w: 1152, h: 136 } as const;
export const track = { from: 294, to: 1086, y: 222, h: 14 } as const;

/** The first of them. A period has three, and all three fit. */
export const missionCard = { x: 64, y: 312, w: 1152, h: 104, pitch: 114 } as const;

/** Where rewards fly to: the title. */
export const rewardGoal = { x: 640, y: 44 } as const;

export const tones = {
  groove: 0xd9c7a1,
  spent: 0xa9bf9c,
  green: '#2f7d2a',
} as const;
