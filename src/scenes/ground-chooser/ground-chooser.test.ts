/*
 * Checks the parts of the ground chooser that can be run without a scene: where a choice leads,
 * what the strips say, and how the walkthrough's roads fit its pictures. The routes and strips are
 * compared with literal results. The pictures are tested from the real `miniatures` table, so a
 * change to a window, a road or the crystal there is checked on both screen sizes.
 */
import { expect, it } from 'vitest';
import type { PlayerSummary } from '../../net/types.ts';
import { STORY_STOPS } from '../../tables/story/stops.ts';
import { groundBand, storyBand, type Band } from './bands.ts';
import { miniatures, roadsInPicture, roadWithin } from './walkthrough/miniature.ts';
import { wayIn, whatIsPlayed } from './ways.ts';

const read = (band: Band): string => band.map(({ value, line }) => `${value}, ${line}`).join(' | ');
/**
 * Has no best wave for the coliseum, though it has runs there; the cast lets it pass as a whole
 * summary. The coliseum strip below relies on that gap.
 */
const me = { best_wave: 12, runs_played: 1, coliseum_runs: 3 } as PlayerSummary;

// The third row is the odd one: a fight without a connection ends in practice on the chosen
// ground.
it.each([
  ['defend', false, 'coliseum', { scene: 'Team', data: { ground: 'coliseum' } }],
  ['fight', true, 'coliseum', { scene: 'Home', data: { then: { queue: 'coliseum' } } }],
  ['fight', false, 'coliseum', { scene: 'Coliseum', data: { practice: true } }],
  ['practice', true, 'clearing', { scene: 'Grove', data: { practice: true } }],
] as const)('to %s (online: %s) on the %s', (purpose, online, ground, route) => {
  expect(wayIn(whatIsPlayed(purpose, online), ground)).toEqual(route);
});

it('a band tells a record from none, and both from one that is not known', () => {
  expect(read(groundBand('clearing', { wave: 37, name: 'Ann' }, me, true))).toBe(
    'wave 37, by Ann | wave 12, 1 run',
  );
  expect(read(groundBand('coliseum', null, me, true))).toBe(
    '—, nobody has held it yet | —, not held here yet',
  );
  expect(read(groundBand('clearing', undefined, undefined, false))).toBe(
    '…, needs a connection | …, your record needs a connection',
  );
});

it("the story's band names the next day until all are held", () => {
  expect(read(storyBand(0, STORY_STOPS[0]))).toBe(`0 of 10, 0 days | Day 1, ${STORY_STOPS[0]!.name}`);
  expect(read(storyBand(10, undefined))).toBe('10 of 10, 10 days | —, all held');
});

it('a road that comes from outside the picture begins at its edge, and ends where it leaves', () => {
  // Only x matters here, and the edges are at 100 and -100. The road enters between 200 and 50,
  // and its first point, 95, lies seven tenths of the way along that stretch. On the way out no
  // such point is added: it stops at -50.
  const road = [200, 50, 0, -50, -300].map((x) => ({ x, y: 0 }));
  expect(roadWithin(road, ({ x }) => Math.abs(x) <= 100).map(({ x }) => x)).toEqual([95, 50, 0, -50]);
});

it.each(
  Object.entries(miniatures).flatMap(([ground, usual]) => [
    [`${ground} on a desktop`, usual, 256] as const,
    [`${ground} on a phone`, { ...usual, ...usual.low }, 190] as const,
  ]),
)('the picture of the %s shows every road up to its end, and all of the crystal', (_, miniature, height) => {
  const { window, crystal, roads } = miniature;
  // Turns the picture's height into pixels of the painting, by the same scale that makes its width
  // of 604 equal to the window's.
  const h = (height / 604) * window.w;
  const isShown = ({ y }: { y: number }): boolean => y >= window.y && y <= window.y + h;
  const seen = roadsInPicture(miniature, h);
  expect(seen.flat().filter((point) => !isShown(point))).toEqual([]);
  // No point may lie outside the window, and the last point must be the road's own, so a road cut
  // short before its end fails here.
  expect(seen.map((road) => road.at(-1))).toEqual(roads.map((road) => road.at(-1)));
  // The crystal's y is its foot, so its top is y - h; both have to be in view.
  expect([crystal, { y: crystal.y - crystal.h }].filter((end) => !isShown(end))).toEqual([]);
});
