// How the buttons of an action ring lie around its centre.

export interface RingSpot {
  x: number;
  y: number;
}

/** Room that a button with its badge takes to each side of its middle. */
export const buttonRoom = 29;

/** Thumbs need more room between the middles of two buttons. */
const thumbRoom = 55;
const fanAngle = 150;

/** A button straight below keeps clear of what was pressed to open the ring: pressing that again means to close it. */
const clearance = 24;
/** And of the fan, where that hangs down. */
const belowFan = thumbRoom;

/** At least `least`, and for a finger as much as the fan's buttons need. */
export function ringRadius(fan: number, least: number, touch: boolean): number {
  if (!touch || fan < 2) return least;
  const halfStep = (fanAngle * Math.PI) / 360 / (fan - 1);
  return Math.max(least, thumbRoom / (2 * Math.sin(halfStep)));
}

/** `bottom` buttons lie straight below, `lower` by so much; the others fan out over the upper half, from left to right. */
export function ringSpots(
  bottom: readonly boolean[],
  radius: number,
  roomAbove: number,
  lower = 0,
): RingSpot[] {
  const fan = bottom.filter((below) => !below).length;
  // Where there is too little, the fan hangs down.
  const up = roomAbove - radius - buttonRoom < 0 ? -1 : 1;
  let placed = 0;
  return bottom.map((below) => {
    if (below) return { x: 0, y: radius + (up > 0 ? clearance : belowFan) + lower };
    const degrees = fan === 1 ? 270 : 195 + (fanAngle * placed++) / (fan - 1);
    const angle = (degrees * Math.PI) / 180;
    return { x: radius * Math.cos(angle), y: up * radius * Math.sin(angle) };
  });
}

const widestReach = 30;

/** How far from its middle a button can be pressed without taking its neighbour's presses. */
export function ringReach(spots: readonly RingSpot[]): number {
  const gaps = spots.flatMap((a, n) => spots.slice(n + 1).map((b) => Math.hypot(a.x - b.x, a.y - b.y)));
  return Math.min(widestReach, ...gaps.map((gap) => gap / 2));
}

/** Between a button and a place that is pressed beside it; farther away nobody hits the wrong one. */
const clearOf = 8;

/** How far a button with this reach keeps clear of these places. */
export function roomBeside({ x, y }: RingSpot, reach: number, places: readonly RingSpot[]): number {
  const gaps = places.map((place) => Math.hypot(place.x - x, place.y - y) - reach);
  return Math.min(clearOf, ...gaps);
}
