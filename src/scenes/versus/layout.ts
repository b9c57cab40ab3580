// Where things stand before a duel, in units of the design frame.

export const VERSUS_TEAM_MAX = 12;

export function versusSlotX(n: number, count: number): number {
  const [first, last] = [260, 1190];
  return first + n * Math.min(96, (last - first) / Math.max(1, count - 1));
}
