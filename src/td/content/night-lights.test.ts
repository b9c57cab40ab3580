/*
 * Pins down the arithmetic of the night lights on real layouts: how torches grow, how far each
 * kind of light reaches and what a clouded moon hides. Expected values sit on both sides of an
 * edge or a rounding step.
 */
import { expect, test } from 'vitest';
import { earthMap } from './maps/earth.ts';
import { pondMap } from './maps/pond.ts';
import * as lights from './night-lights.ts';
import { toGroundY } from './roads.ts';

const { earthNight, hollowNight } = lights;

test('only the earth and the den are played at night', () => {
  expect(lights.nightLayout(earthMap)).toBe(earthNight);
  expect([lights.nightLayout(pondMap), lights.nightLayout(undefined)]).toEqual([undefined, undefined]);
});

test('a torch grows step by step while it is fed, and falls back to its own glow', () => {
  const [brazier] = earthNight.torches;
  // Range 0 gives only the base of 50, so the low of 76 wins; range 170 gives 50 + floor(144.5) =
  // 194.
  expect([undefined, 0, 170].map((range) => lights.torchTarget(brazier!, range))).toEqual([76, 76, 194]);

  const radii: number[] = [];
  const feed = (range?: number) =>
    lights.growTorches(earthNight, radii, ({ col, row }) => (col === 1 && row === 0 ? range : undefined));
  feed(170);
  feed(170);
  // The empty list starts from each torch's low: the fed one goes 76, 77, 78, the others stay.
  expect(radii).toEqual([78, 64, 64, 58, 80]);
  feed();
  expect(radii[0]).toBe(77);
});

test('light falls on the ground in circles', () => {
  const [{ x, y }] = earthNight.torches as [lights.Torch];
  const lit = (dx: number) => lights.isLit(earthMap, earthNight, [100], x + dx, toGroundY(earthMap, y));
  expect([0, 100, 101].map(lit)).toEqual([true, true, false]);
});

test('the lantern shines further with more oil', () => {
  // One unit of oil already gives 40.5 percent of 230, floored to 93.
  expect([0, 1, 60, 119, 120, 500].map(lights.lanternRadius)).toEqual([0, 93, 161, 228, 230, 230]);
});

test('the moon goes by the wave', () => {
  expect([0, 4, 7, 10, 20].map(lights.moonPhase)).toEqual(['clear', 'clouded', 'clear', 'full', 'full']);
});

test('under a clouded moon something has to light the point', () => {
  const dark = { x: 640, y: 200 };
  const sees = (
    moon: lights.MoonPhase,
    radii = [0, 0, 0],
    hero?: { x: number; y: number },
    radius?: number,
  ) => lights.canSee(hollowNight, radii, moon, dark.x, dark.y, hero, radius);
  // Hidden only because `canSee` skips torches of radius 0: in the ellipse formula a zero radius
  // gives 0 <= 0, which would light every point.
  expect([sees('full'), sees('clear'), sees('clouded')]).toEqual([true, true, false]);

  const hero = { x: dark.x + 100, y: dark.y };
  // The hero stands 100 away, beyond the default radius of 92.
  expect([sees('clouded', [0, 0, 0], hero), sees('clouded', [0, 0, 0], hero, 150)]).toEqual([false, true]);
  expect(sees('clouded', [0, 500, 0])).toBe(true);
  expect(lights.canSee(hollowNight, [0, 0, 0], 'clouded', 97 + 60, 85)).toBe(true);
});

test('a torch lights further below it than above', () => {
  // Radius 100: the light is 146 high in all and lies 13 lower than the torch.
  const at = (dy: number) => lights.inTorchLight(0, 0, 0, dy, 100);
  // Half the height is 73, so the edges lie at 13 - 73 = -60 and 13 + 73 = 86.
  expect([-60, -61, 86, 87].map(at)).toEqual([true, false, true, false]);
});
