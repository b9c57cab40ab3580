/*
 * Plays days tick by tick through the fixtures and compares what lossOf reads from the board and
 * the tally. Where play would take too long to bring about a fact, such as a boss or a top-level
 * crystal, the test writes it onto the board first. The last test needs no day: it steps a bare
 * match and asks darkAtCrystal directly.
 */
import { expect, test } from 'vitest';
import { watchMember } from '../../../tables/story/progress.ts';
import { stopById } from '../../../tables/story/stops.ts';
import { memberBuild } from '../../../td/content/watch.ts';
import { topCrystalLevel } from '../../../td/content/top-levels.ts';
import { darkAtCrystal } from '../../../td/rules/ground/light.ts';
import { step } from '../../../td/rules/step.ts';
import { createSim } from '../../../td/state/create.ts';
import type { Board, Monster } from '../../../td/state/records.ts';
import { daySimGround } from './day.ts';
import { give, pass, placing, testDay } from './fixtures.ts';
import { lossOf } from './loss.ts';

test('a lost day knows its walkers, its eggs and what the purse would have bought', () => {
  const day = testDay('village-2', 5000);
  give(
    day,
    placing('squelch', 2, 3),
    { kind: 'upgrade', col: 2, row: 3 },
    { kind: 'upgrade', col: 2, row: 3 },
    placing('fernanda', 0, 3),
    placing('crumb', 1, 3),
  );
  day.board.items = { 'thunder-egg': 2 };
  while (day.board.monsters.length === 0) pass(day);
  const [monster] = day.board.monsters as [Monster];
  // So much health outlasts the egg, and toBoss counts only a boss that is still alive.
  const { id, x, lane } = Object.assign(monster, { boss: true, hp: 1e7, maxHp: 1e7 });
  give(day, { kind: 'use', item: 'thunder-egg', x, lane, monster: id });
  // Twice 40 for the two beginners, then 100 for one of them.
  day.board.moonshards = 199;

  expect(lossOf(day)).toMatchObject({ eggs: 1, eggsKept: 1, toBoss: true, reached: 1 });
  // From 199, paying 40, 40 and 100 leaves 19, too little for the next level at 100, so 3 were
  // within reach. Squelch sends the walkers and is left out of the lowest.
  expect(lossOf(day)).toMatchObject({ sender: 3, lowest: 1, levels: 3, stood: 3, standable: 8 });
});

test('the walkers are hungry while nobody makes what they eat', () => {
  const day = testDay('north-1', 5000);
  pass(day, 100);
  give(day, placing('trickle', 0, 3));
  pass(day, 99);
  // Hungry for the first 100 of 200 ticks, the placing included in the second half: 50 percent.
  expect(lossOf(day)).toMatchObject({ meal: 'fish', hungry: 50 });
});

test("the walkers' flag is amiss where few others reach, once there are walkers", () => {
  const day = testDay('north-3');
  const flagAt = (d?: number) => {
    day.board.rally = d;
    return lossOf(day).flagAmiss;
  };
  // Without walkers the flag is not even looked at.
  expect(flagAt()).toBe(false);
  day.tally.walkers = 1;
  // 60 falls short of the good stretch, 400 lies beyond it, and 310 is inside.
  expect([flagAt(), flagAt(400), flagAt(310), flagAt(60)]).toEqual([true, true, false, true]);
});

test('a lost day knows what the houses made, and every rapid fire', () => {
  const day = testDay('village-1', 5000, true);
  give(day, placing('fernanda', 0, 3), placing('rumble', 1, 3));
  pass(day, 100);
  expect(lossOf(day)).toMatchObject({ made: 10, onlyFood: true, rapidFires: 0 });
  day.board.crystalLevel = topCrystalLevel;
  give(day, { kind: 'crystal', what: 'rapid' }, { kind: 'make', house: 1, resource: 'wood' });
  pass(day, 400);
  // Wood ends onlyFood in two ways: one farm no longer makes the meal, and the tally holds other
  // goods.
  expect(lossOf(day)).toMatchObject({ made: 50, onlyFood: false, rapidFires: 1 });
});

test('only the last boss asks for rocks, and not once they have fallen', () => {
  const day = testDay('north-1', 5000);
  const { board } = day;
  while (board.monsters.length === 0) pass(day);
  const [monster] = board.monsters as [Monster];
  Object.assign(monster, { boss: true, wave: 10 });
  expect(lossOf(day).rocksKept).toBe(false);
  // Now the monster has both the last wave and the slug of the stop's boss, which the wave 10 boss
  // lacked.
  Object.assign(monster, { wave: 20, def: { ...monster.def, slug: day.stop.boss } });
  expect(lossOf(day).rocksKept).toBe(true);
  board.rockfalls = 1;
  expect(lossOf(day).rocksKept).toBe(false);
});

type Keepers = Readonly<Record<string, readonly [col: number, row: number]>>;
/** The long night once the torches are at their fullest and the first of the horde has reached the crystal. */
function bittenAtNight(keepers: Keepers): Board {
  const planted = Object.entries(keepers).map(([id, [col, row]]) => ({
    ...memberBuild(watchMember(id)!),
    col,
    row,
  }));
  // Given after the stop's own settings, these keepers replace whomever the stop would plant.
  const state = createSim('night', { boards: 1, ...daySimGround(stopById('village-4')), planted });
  const [board] = state.boards as [Board];
  // They sleep far longer than the loop below runs, so the horde can walk up to the crystal.
  for (const tower of board.towers) tower.sleepTicks = 1e6;
  // Both must hold: enough ticks for the torches to grow, and somebody at the crystal.
  while (state.tick < 250 || !board.monsters.some(({ x }) => x <= 0)) step(state);
  return board;
}

// By either torch near the crystal; the first is what the banner says.
test.each<Keepers>([
  { squelch: [2, 2], trickle: [0, 2] },
  { squelch: [3, 1], trickle: [2, 1] },
])('at night squelch and trickle side by side light the crystal, until one falls: %j', (keepers) => {
  // Squelch alone is not enough, which shows that the second keeper makes the difference.
  expect(darkAtCrystal(bittenAtNight({ squelch: keepers.squelch! }))).toBe('tooFar');
  const board = bittenAtNight(keepers);
  expect(darkAtCrystal(board)).toBeUndefined();
  board.towers[0]!.deadTicks = 100;
  // No tick is stepped after the fall, so the torches are shrunk by hand.
  board.torchR = board.torchR?.map(() => 0);
  expect(darkAtCrystal(board)).toBe('keeperFell');
});
