// What can be seen at night. Lights are points of the picture; a light that nothing feeds keeps a small glow.
import { frozen } from './frozen.ts';
import type { RoadMap, ScreenPoint, StandPlace } from './road-maps.ts';
import { inCircle, toGroundY } from './roads.ts';

export interface Torch extends ScreenPoint {
  readonly kind: 'brazier' | 'stake';
  /** The creature on this stand feeds it. */
  readonly stand: StandPlace;
  /** Its radius when nobody does. */
  readonly low: number;
  /** Fed, its radius is `base` and `pct` percent of the creature's range. */
  readonly base: number;
  readonly pct: number;
  /** It is drawn in front of what stands up to this much lower. */
  readonly front?: number;
}

export interface Lamp extends ScreenPoint {
  readonly r: number;
}

export interface NightLayout {
  readonly torches: readonly Torch[];
  readonly lamps: readonly Lamp[];
  /** How fast a torch's radius follows the creature that feeds it. */
  readonly grow: number;
  readonly fade: number;
}

export const earthNight: NightLayout = frozen({
  // oxfmt-ignore
  torches: [
    { kind: 'brazier', stand: { col: 1, row: 0 }, x:  430, y: 258, low: 76, base: 50, pct: 85 },
    { kind: 'brazier', stand: { col: 3, row: 1 }, x:  893, y: 324, low: 64, base: 50, pct: 85 },
    { kind: 'brazier', stand: { col: 2, row: 2 }, x:  690, y: 507, low: 64, base: 50, pct: 85 },
    { kind: 'stake',   stand: { col: 0, row: 3 }, x:  205, y: 268, low: 58, base: 40, pct: 37 },
    { kind: 'stake',   stand: { col: 1, row: 3 }, x: 1136, y: 350, low: 80, base: 70, pct: 37 },
  ],
  // oxfmt-ignore
  lamps: lamps([
    [147, 182, 60], [1088, 194, 60], [1146, 560, 60], [354, 127, 34], [437, 109, 34],
    [822, 138, 34], [960, 134, 34], [829, 182, 34], [915, 189, 34], [1258, 256, 30],
    [164, 422, 34], [19, 243, 30], [1100, 602, 30], [1251, 538, 30],
  ]),
  grow: 1,
  fade: 1,
});

export const denNight: NightLayout = frozen({
  // oxfmt-ignore
  torches: [
    { kind: 'brazier', stand: { col: 1, row: 0 }, x:  637, y: 312, low: 56, base: 50, pct: 85 },
    { kind: 'brazier', stand: { col: 2, row: 1 }, x:  409, y: 548, low: 70, base: 50, pct: 85 },
    { kind: 'brazier', stand: { col: 2, row: 2 }, x:  852, y: 535, low: 70, base: 50, pct: 85 },
    { kind: 'brazier', stand: { col: 0, row: 3 }, x:  268, y: 510, low: 90, base: 50, pct: 85 },
    { kind: 'stake',   stand: { col: 1, row: 3 }, x: 1150, y: 335, low: 54, base: 40, pct: 37 },
    { kind: 'stake',   stand: { col: 2, row: 3 }, x:  752, y: 570, low: 56, base: 40, pct: 37, front: 60 },
  ],
  // oxfmt-ignore
  lamps: lamps([
    [220, 148, 54], [1052, 148, 54], [186, 294, 26], [435, 134, 26], [602, 115, 26],
    [1146, 275, 26], [224, 493, 24], [1050, 512, 24], [624, 541, 58],
  ]),
  grow: 1,
  fade: 1,
});

/** The night event on the grove, which sets the radii of its braziers itself. */
export const hollowNight: NightLayout = frozen({
  torches: [hollowBrazier(290, 420), hollowBrazier(679, 458), hollowBrazier(1010, 452)],
  // oxfmt-ignore
  lamps: lamps([
    [97, 85, 60], [34, 224, 48], [224, 228, 48], [1029, 259, 54], [1107, 259, 54],
    [1150, 152, 44], [34, 345, 40], [966, 284, 40], [1244, 309, 40],
  ]),
  grow: 0,
  fade: 0,
});

/** Candy for each treat of the night event. */
export const treatCosts = frozen({ oil: 6, lantern: 10, mend: 15, shards: 8 });

/** The lights of a road map; nothing where no night is played. */
export function nightLayout(map: RoadMap | undefined): NightLayout | undefined {
  if (map?.id === 'earth') return earthNight;
  if (map?.id === 'den') return denNight;
  return undefined;
}

function lamps(points: readonly (readonly [x: number, y: number, r: number])[]): Lamp[] {
  return points.map(([x, y, r]) => ({ x, y, r }));
}

function hollowBrazier(x: number, y: number): Torch {
  return { kind: 'brazier', stand: { col: -1, row: -1 }, x, y, low: 0, base: 0, pct: 0 };
}

// Torches that creatures feed

/** The radius a torch grows or falls to. `strength` is the range of the creature that feeds it, if any does. */
export function torchTarget(torch: Torch, strength: number | undefined): number {
  if (strength === undefined) return torch.low;
  return Math.max(torch.low, torch.base + Math.floor((strength * torch.pct) / 100));
}

/** Moves every torch's radius a step toward its target, in place. */
export function growTorches(
  layout: NightLayout,
  radii: number[],
  strengthOf: (stand: StandPlace) => number | undefined,
): void {
  layout.torches.forEach((torch, index) => {
    const radius = radii[index] ?? torch.low;
    const target = torchTarget(torch, strengthOf(torch.stand));
    radii[index] =
      radius < target ? Math.min(target, radius + layout.grow) : Math.max(target, radius - layout.fade);
  });
}

/** Whether light falls on a point of the ground. */
export function isLit(
  map: RoadMap,
  layout: NightLayout,
  radii: readonly number[],
  x: number,
  y: number,
): boolean {
  const reaches = (light: ScreenPoint, radius: number) =>
    inCircle(light.x, toGroundY(map, light.y), x, y, radius);
  return (
    layout.torches.some((torch, index) => reaches(torch, radii[index] ?? torch.low)) ||
    layout.lamps.some((lamp) => reaches(lamp, lamp.r))
  );
}

// The night event, where lights are seen at an angle and everything is measured on the picture

export type MoonPhase = 'full' | 'clouded' | 'clear';

export function moonPhase(wave: number): MoonPhase {
  if (wave <= 0 || wave % 2 !== 0) return 'clear';
  return wave % 10 === 0 ? 'full' : 'clouded';
}

/** How far the hero's lantern shines. */
export function lanternRadius(oil: number): number {
  const fullOil = 120;
  const fullRadius = 230;
  if (oil <= 0) return 0;
  if (oil >= fullOil) return fullRadius;
  return Math.floor((fullRadius * (40 + (60 * oil) / fullOil)) / 100);
}

/** How far below a torch the middle of its light lies. */
export function lightLift(r: number): number {
  return Math.floor((r * 13) / 100);
}

export function inTorchLight(tx: number, ty: number, x: number, y: number, r: number): boolean {
  const lift = lightLift(r);
  const height = Math.floor((r * 3) / 5) + lift;
  const dx = x - tx;
  const dy = y - (ty + lift);
  return dx * dx * height * height + dy * dy * r * r <= r * r * height * height;
}

/** A lamp's light is three fifths as high as it is wide. */
export function inLampLight(lx: number, ly: number, x: number, y: number, r: number): boolean {
  const dx = x - lx;
  const dy = y - ly;
  return dx * dx * 9 + dy * dy * 25 <= r * r * 9;
}

/** Only a clouded moon hides anything; then a torch, a lamp or the hero has to light the point. */
export function canSee(
  layout: NightLayout,
  radii: readonly number[],
  moon: MoonPhase,
  x: number,
  y: number,
  hero?: ScreenPoint,
  heroRadius = 92,
): boolean {
  if (moon !== 'clouded') return true;
  const byTorch = layout.torches.some((torch, index) => {
    const radius = radii[index] ?? torch.low;
    return radius > 0 && inTorchLight(torch.x, torch.y, x, y, radius);
  });
  return (
    byTorch ||
    layout.lamps.some((lamp) => inLampLight(lamp.x, lamp.y, x, y, lamp.r)) ||
    (hero !== undefined && inLampLight(hero.x, hero.y, x, y, heroRadius))
  );
}
