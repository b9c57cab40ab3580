import { expect, test } from 'vitest';
import { watchMember } from '../../../tables/story/progress.ts';
import { stopById } from '../../../tables/story/stops.ts';
import { memberBuild } from '../../../td/content/watch.ts';
import { darkAtCrystal } from '../../../td/rules/ground/light.ts';
import { step } from '../../../td/rules/step.ts';
import { createSim } from '../../../td/state/create.ts';
import type { Board, Monster } from '../../../td/state/records.ts';
import { daySimGround } from './day.ts';
import { give, pass, placing, testDay } from './fixtures.ts';
import { lossAdvice, lossOf, type Loss } from './loss-advice.ts';

const careless: Loss = { reached: 10, toBoss: true, purse: 100, eggs: 0, sender: 1, farms: 1 };

test.each<[string, Partial<Loss>, RegExp]>([
  ['village-1', { reached: 5, toBoss: false }, /^Moonshards/],
  ['village-1', {}, /^Only walkers/],
  ['village-2', { eggs: 2 }, /^Only walkers/],
  ['village-1', { sender: 3 }, /Eggs .* 100 stone/],
  ['village-2', { sender: 3 }, /^Only walkers/],
  ['village-2', { sender: 3, farms: 2 }, /Eggs .* 100 stone/],
  ['village-2', { sender: 3, farms: 2, eggs: 2 }, /^Moonshards/],
  ['village-3', {}, /Thunder Eggs/],
  ['village-3', { eggs: 2 }, /^Only walkers/],
  ['village-4', { inDark: 'keeperFell' }, /keeper falls/],
  ['village-4', { inDark: 'tooFar' }, /Squelch/],
  ['village-5', { reached: 11 }, /^Only walkers/],
  ['north-1', { reached: 20 }, /80 stone/],
  ['north-1', { reached: 12, toBoss: false }, /^Moonshards/],
  ['north-2', {}, /Thunder Eggs/],
  ['north-2', { reached: 11 }, /open road/],
  ['north-5', { reached: 15, toBoss: false, inDark: 'keeperFell' }, /keeper falls/],
  ['north-5', { reached: 40 }, /100 stone/],
])('%s, lost with %o', (id, loss, advice) => {
  const told = lossAdvice(stopById(id)!, { ...careless, ...loss });
  expect(told).toEqual([expect.stringMatching(advice)]);
});

test('a lost day knows its walkers, its eggs and what was left in the purse', () => {
  const day = testDay('village-2', 5000);
  give(
    day,
    placing('squelch', 2, 3),
    { kind: 'upgrade', col: 2, row: 3 },
    { kind: 'upgrade', col: 2, row: 3 },
    placing('fernanda', 0, 3),
    placing('crumb', 1, 3),
    { kind: 'make', house: 1, resource: 'stone' },
  );
  day.board.items = { 'thunder-egg': 1 };
  while (day.board.monsters.length === 0) pass(day);
  const [monster] = day.board.monsters as [Monster];
  const { id, x, lane } = Object.assign(monster, { boss: true, hp: 1e7, maxHp: 1e7 });
  give(day, { kind: 'use', item: 'thunder-egg', x, lane, monster: id });

  const loss = lossOf(day);
  expect(loss).toMatchObject({ eggs: 1, sender: 3, farms: 1, toBoss: true, reached: 1 });
  expect(lossAdvice(day.stop, loss)[0]).toMatch(/^There were 4,\d{3} moonshards left/);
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
