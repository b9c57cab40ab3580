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
 * Where the button may lie that is kept apart, beginning with where it is looked for: below, or else above the fan, as near
 * to there as can be. None is a place of the fan: what is pressed there out of habit is never this one.
 */
export function apartSpots(radius: number, roomAbove: number): RingSpot[] {
  const down = hangsDown(radius, roomAbove);
  const below = radius + (down ? thumbRoom : 24);
  // Its price lies between it and the fan.
  const outside = radius + thumbRoom + 8;
  const above = [0, 20, 40, 60, 80, 100, 120, 140, 160].flatMap((aside) => [
    at(outside, 270 - aside),
    at(outside, 270 + aside),
  ]);
  return [
    { x: 0, y: below },
    { x: 0, y: below + 50 },
    ...above.map(({ x, y }) => ({ x, y: down ? -y : y })).filter(({ y }) => y > buttonRoom - roomAbove),
  ];
}

const widestReach = 30;
/** Between a button and a place that is pressed beside it; farther away nobody hits the wrong one. */
const clearOf = 8;

const distance = (a: RingSpot, b: RingSpot): number => Math.hypot(a.x - b.x, a.y - b.y);

/** How far from its middle a button can be pressed without taking its neighbour's presses. */
export function ringReach(spots: readonly RingSpot[]): number {
  const gaps = spots.flatMap((spot, n) => spots.slice(n + 1).map((other) => distance(spot, other)));
  return Math.min(widestReach, ...gaps.map((gap) => gap / 2));
}

/** How far a button with this reach keeps clear of these places. */
export const roomBeside = (spot: RingSpot, reach: number, places: readonly RingSpot[]): number =>
  Math.min(clearOf, ...places.map((place) => distance(place, spot) - reach));

/**
 * How far the ring moves when one of the fan's buttons would lie at `tap`, by which its owner was chosen: whoever presses
 * there again means to close it.
 */
export function clearOfTap(tap: RingSpot, fan: readonly RingSpot[]): RingSpot {
  const room = widestReach + clearOf;
  const away = Math.hypot(tap.x, tap.y);
  const button = fan.find((spot) => distance(spot, tap) < room);
  if (!button) return { x: 0, y: 0 };
  const beyond = away - Math.hypot(button.x, button.y);
  const move = (beyond > 0 ? beyond - room : beyond + room) / away;
  return { x: move * tap.x, y: move * tap.y };
}
