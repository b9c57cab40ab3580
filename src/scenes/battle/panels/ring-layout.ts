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

/** At least `least`, and for a finger as much as the fan's buttons need. */
export function ringRadius(fan: number, least: number, touch: boolean): number {
  if (!touch || fan < 2) return least;
  const halfStep = (fanAngle * Math.PI) / 360 / (fan - 1);
  return Math.max(least, thumbRoom / (2 * Math.sin(halfStep)));
}

const at = (radius: number, degrees: number): RingSpot => {
  const angle = (degrees * Math.PI) / 180;
  return { x: radius * Math.cos(angle), y: radius * Math.sin(angle) };
};

/** Where there is too little room above, the fan hangs down. */
const hangsDown = (radius: number, roomAbove: number): boolean => roomAbove < radius + buttonRoom;

/** The places of so many buttons: over the upper half, from left to right. */
export function fanSpots(count: number, radius: number, roomAbove: number): RingSpot[] {
  const up = hangsDown(radius, roomAbove) ? -1 : 1;
  return Array.from({ length: count }, (_, n) => {
    const { x, y } = at(radius, count === 1 ? 270 : 195 + (fanAngle * n) / (count - 1));
    return { x, y: up * y };
  });
}

/**
 * Where the button may lie that is kept apart; the first is where it is looked for. None is a place of the fan: what is
 * pressed there out of habit is never this one.
 */
export function apartSpots(radius: number, roomAbove: number): RingSpot[] {
  const down = hangsDown(radius, roomAbove);
  // Whoever presses the creature again means to close the ring.
  const below = radius + (down ? thumbRoom : 24);
  const outside = radius + thumbRoom;
  // The arrow is pressed most: what lies beside it comes late. The last ones are for where it is crowded.
  const around = [
    at(radius, 147),
    ...[270, 232, 308, 195].map((angle) => at(outside, angle)),
    at(outside, 345),
    at(radius, 33),
    ...[120, 60, 165, 15, 213, 251, 289, 327].map((angle) => at(outside, angle)),
  ];
  return [
    { x: 0, y: below },
    { x: 0, y: below + 50 },
    ...around.map(({ x, y }) => ({ x, y: down ? -y : y })).filter(({ y }) => y > buttonRoom - roomAbove),
  ];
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
