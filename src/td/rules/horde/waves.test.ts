/*
 * Follows waves from plan to field: what startWave queues, what spawnMonster makes of an entry,
 * how the clock runs and when a wave counts as held. Each test builds its own match and sets the
 * board's wave by hand; startWave then begins the one after it, so a board at 9 gets wave 10. The
 * figures for the clock and the bank are fixed, so they also guard the rounding.
 */
import { describe, expect, test } from 'vitest';
import { monsterHp, sharedMonsterHp } from '../../content/waves.ts';
import { addMonster, match } from '../../fixtures.ts';
import { spawnMonster } from './spawn.ts';
import { firstWaveTimer, waveClock } from './wave-clock.ts';
import { heldWave, planWave, rushShards, startWave } from './waves.ts';

describe('a wave', () => {
  test('is the same on both boards, whatever happened there', () => {
    const { state } = match({ boards: 2 });
    const [first, second] = [state.boards[0]!, state.boards[1]!];
    // The extra draw sets the two generators apart, so the plans can agree only if planning does
    // not depend on the board's own generator.
    second.rng.u32();
    expect(planWave(state, second, 12)).toEqual(planWave(state, first, 12));
    expect(planWave(state, first, 12).line).toHaveLength(12);
  });

  test('has its boss third in the queue, behind what still waits', () => {
    const { state, board } = match();
    board.wave = 9;
    board.pending = Array.from({ length: 5 }, () => ({
      def: planWave(state, board, 1).line[0]!,
      hp: 1,
      wave: 8,
    }));
    startWave(state, board);
    // Index 2 is the third place, so the boss overtakes three of the five left over from wave 8.
    // The queue then holds those 5, 11 ordinary newcomers and the boss.
    expect(board.pending.findIndex((spawn) => spawn.boss)).toBe(2);
    expect(board.pending).toHaveLength(5 + 11 + 1);
    expect(state.events.map((event) => event.kind)).toEqual(['boss', 'wave']);
  });

  test('may have the strength of a later one, shared by its own number', () => {
    const { state, board } = match({ hpFloor: 16 });
    board.wave = 2;
    startWave(state, board);
    const slime = board.pending.find((spawn) => spawn.def.slug === 'slime' && !spawn.elite)!;
    // The health is that of wave 16, but the sharing goes by wave 3, the one that starts here.
    expect(slime.hp).toBe(sharedMonsterHp(slime.def, 16, 3));
    expect(slime.hp).toBeGreaterThan(monsterHp(slime.def, 3));
  });

  test('ends a story stop with its boss and whoever comes along', () => {
    const { state, board } = match({
      layout: 'den',
      lastWave: 3,
      lastBoss: 'werewolf',
      lastBossPct: 50,
      lastEscort: { slug: 'gray-wolf' },
    });
    board.wave = 2;
    startWave(state, board);
    // The escort carries the boss flag as well, so the filter finds both, and each has a lane of
    // its own.
    const [boss, escort] = board.pending.filter((spawn) => spawn.boss);
    expect(boss).toMatchObject({ def: { slug: 'werewolf', damage: 1500 }, lane: 0, wave: 3 });
    expect(escort).toMatchObject({ def: { slug: 'gray-wolf', damage: 900 }, lane: 1 });

    // The boss arrives at full health. Its ward of half comes from the rockfall of the den's road
    // map and lasts only until the rocks have fallen; lastBossPct plays no part in it.
    spawnMonster(state, board, boss!);
    const { hp, maxHp, wardHp } = board.monsters[0]!;
    expect([hp, wardHp]).toEqual([maxHp, Math.floor(maxHp / 2)]);
  });

  test('pays interest on the lowest balance of the wave before', () => {
    const { state, board } = match();
    // The 10 are earned on the low of 200, not on the 500 in the bank. Afterwards the low starts
    // again from the new balance.
    Object.assign(board, { bank: 500, bankLow: 200 });
    startWave(state, board);
    expect(board).toMatchObject({ bank: 510, bankLow: 510, bankPaid: 10 });
  });
});

test('the clock: duels hurry, omens count, and there is always a moment left', () => {
  expect([firstWaveTimer(1, undefined), firstWaveTimer(2, undefined), firstWaveTimer(2, 50)]).toEqual([
    90, 72, 45,
  ]);
  const { state, board } = match({ boards: 2, clockPct: 20, afflictionIds: ['ill-short-nights'] });
  // The omen turns 160 ticks into 128, and a clock of 20 % leaves 25 after rounding down. With the
  // omen piled up the result would sink further, and the floor of 20 takes over.
  expect(waveClock(state, board, 1)).toBe(Math.floor((160 * 0.8) / 5));
  board.afflictions = [...board.afflictions, ...board.afflictions, ...board.afflictions];
  expect(waveClock(state, board, 1)).toBe(20);
});

test.each([
  [95, 38],
  [7, 2],
])('calling a wave %i ticks early pays %i', (waveTimer, shards) => {
  const { board } = match();
  board.waveTimer = waveTimer;
  expect(rushShards(board)).toBe(shards);
});

test('a wave is held once nobody of it is left, waiting or walking', () => {
  const { board } = match();
  board.wave = 5;
  expect(heldWave(board)).toBe(5);
  const last = addMonster(board, 'slime', { wave: 3 });
  // The oldest wave with someone left decides: a survivor of wave 3 means that 2 is held.
  expect(heldWave(board)).toBe(2);
  // The dead monster stays in the list but no longer counts, so the one waiting from wave 4 sets
  // the answer to 3.
  last.hp = 0;
  board.pending = [{ def: last.def, hp: 1, wave: 4 }];
  expect(heldWave(board)).toBe(3);
});

test('a monster sent from the other side belongs to the wave in which it came', () => {
  const { state } = match({ boards: 2 });
  const board = state.boards[0]!;
  board.wave = 5;
  // The spawn names no wave, so it takes the board's 5 at this moment. Once the board is at 8 it
  // still holds back wave 5, hence 4.
  spawnMonster(state, board, { def: planWave(state, board, 1).line[0]!, hp: 10, sent: true });
  board.wave = 8;
  expect(heldWave(board)).toBe(4);
});

test('only a monster without a lane of its own draws one', () => {
  const { state, board } = match();
  const { def } = addMonster(board);
  // Taken after addMonster, so only the two spawns below can move the generator. A needless draw
  // would shift every later random result on this board.
  const before = board.rng.state;
  spawnMonster(state, board, { def, hp: 10, lane: 2 });
  expect(board.rng.state).toBe(before);
  spawnMonster(state, board, { def, hp: 10 });
  expect(board.rng.state).not.toBe(before);
});
