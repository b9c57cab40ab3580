import { expect, test } from 'vitest';
import { watchMember } from '../../../tables/story/progress.ts';
import { stopById } from '../../../tables/story/stops.ts';
import { memberBuild } from '../../../td/content/watch.ts';
import { darkAtCrystal } from '../../../td/rules/ground/light.ts';
import { step } from '../../../td/rules/step.ts';
import { createSim } from '../../../td/state/create.ts';
import type { Board } from '../../../td/state/records.ts';
import { daySimGround } from './day.ts';
import { lossAdvice } from './loss-advice.ts';

test.each([
  ['village-1', 5, false, undefined, /^Moonshards/],
  ['village-1', 10, true, undefined, /^Only walkers/],
  ['village-2', 10, true, undefined, /Thunder Eggs/],
  ['village-4', 10, true, 'keeperFell', /keeper falls/],
  ['village-4', 10, true, 'tooFar', /Squelch/],
  ['village-5', 11, true, undefined, /Thunder Eggs/],
  ['north-1', 20, true, undefined, /80 stone/],
  ['north-1', 12, false, undefined, /^Moonshards/],
  ['north-2', 10, true, undefined, /Thunder Eggs/],
  ['north-2', 11, true, undefined, /open road/],
  ['north-4', 30, true, undefined, /Thunder Eggs/],
  ['north-5', 15, false, 'keeperFell', /keeper falls/],
  ['north-5', 40, true, undefined, /100 stone/],
] as const)('%s, lost in wave %i, to a boss: %s, in the dark: %s', (id, reached, toBoss, inDark, advice) => {
  expect(lossAdvice(stopById(id)!, { reached, toBoss, inDark })).toMatch(advice);
});

type Keepers = Readonly<Record<string, readonly [col: number, row: number]>>;

/** The long night once the torches are at their fullest and the first of the horde has reached the crystal. */
function bittenAtNight(keepers: Keepers): Board {
  const planted = Object.entries(keepers).map(([id, [col, row]]) => ({
    ...memberBuild(watchMember(id)!),
    col,
    row,
  }));
  const state = createSim('night', { boards: 1, ...daySimGround(stopById('village-4')), planted });
  const [board] = state.boards as [Board];
  for (const tower of board.towers) tower.sleepTicks = 1e6;
  while (state.tick < 250 || !board.monsters.some(({ x }) => x <= 0)) step(state);
  return board;
}

// By either torch near the crystal, as the advice and the lines of the next day have it.
test.each<Keepers>([
  { squelch: [2, 2], trickle: [1, 2] },
  { squelch: [3, 1], trickle: [2, 1] },
])('at night squelch and trickle side by side light the crystal, until one falls: %j', (keepers) => {
  expect(darkAtCrystal(bittenAtNight({ squelch: keepers.squelch! }))).toBe('tooFar');
  const board = bittenAtNight(keepers);
  expect(darkAtCrystal(board)).toBeUndefined();
  board.towers[0]!.deadTicks = 100;
  board.torchR = board.torchR?.map(() => 0);
  expect(darkAtCrystal(board)).toBe('keeperFell');
});
