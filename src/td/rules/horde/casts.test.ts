/*
 * Drives boss casts and elite buffs tick by tick on small boards and checks both the monsters'
 * counters and the events sent. Each test builds its own match, and most set a cooldown or wind-up
 * by hand so that the cycle starts at a known point. The expected numbers come straight from the
 * cast table and the elite timings, so a change of balance there breaks them.
 */
import { describe, expect, test } from 'vitest';
import { addMonster, addTower, match } from '../../fixtures.ts';
import type { Monster, SimState } from '../../state/records.ts';
import { beginBossCast, breakBossCast, stepBossCasts } from './boss-casts.ts';
import { breakEliteWind, stepElite, tickBuffs } from './elites.ts';

/**
 * A cooldown of 0 in the first slot makes the boss's first cast ready on the very next step.
 */
const boss = (state: SimState, slug: string, fields: Partial<Monster> = {}): Monster =>
  addMonster(state.boards[0]!, slug, { boss: true, castCd: [0], ...fields });

describe('boss casts', () => {
  test('a killer takes the strongest tower, but not the last, a locked one or one in a house', () => {
    const { state, board } = match({ layout: 'pond' });
    const wolf = boss(state, 'gray-wolf');
    const first = addTower(board, 0, 0, { level: 2, spent: 10 });
    // A lone tower is the last one standing, so there is nobody to mark.
    expect(beginBossCast(board, wolf, 0)).toBeUndefined();
    addTower(board, 1, 0, { level: 7, locked: true });
    addTower(board, 0, 3, { level: 7 });
    const dear = addTower(board, 2, 0, { level: 2, spent: 90 });
    // Both level 7 towers are passed over. The other two tie at level 2, and 90 spent beats 10.
    // `beginBossCast` stores nothing on the boss, so asking again below is not hindered by these
    // marks.
    expect(beginBossCast(board, wolf, 0)?.marks).toEqual([{ tower: dear.id, col: 2, row: 0 }]);
    dear.castSafe = 1;
    expect(beginBossCast(board, wolf, 0)?.marks[0]?.tower).toBe(first.id);
  });

  test('no more than four towers are impaired at once', () => {
    const { state, board } = match();
    // Three of the five towers are already weakened, which leaves room for 4 - 3 = 1 mark,
    // although this cast could take three.
    for (let col = 0; col < 4; col++) addTower(board, col, 0, { weakTicks: col < 3 ? 9 : 0 });
    addTower(board, 0, 1);
    expect(beginBossCast(board, boss(state, 'aqua-alpha-wolf'), 0)?.marks).toHaveLength(1);
  });

  test('what has moved away by then is not hit', () => {
    const { state, board } = match();
    const stays = addTower(board, 0, 0);
    const leaves = addTower(board, 1, 0);
    const caster = boss(state, 'aqua-wolf');
    expect(stepBossCasts(state, board, caster)).toBe(true);
    leaves.col = 3;
    // The wind-up is 15: the call above began it, these 14 bring it down to 1, and the next one
    // resolves it and frees the boss.
    for (let tick = 1; tick < 15; tick++) expect(stepBossCasts(state, board, caster)).toBe(true);
    expect(stepBossCasts(state, board, caster)).toBe(false);
    expect([stays.frozenTicks, leaves.frozenTicks]).toEqual([70, 0]);
    expect(state.events.map((event) => event.kind)).toEqual(['bossCast', 'bossCastHit']);
  });

  test('a wounded boss casts sooner, and a broken cast comes back after half the time', () => {
    const { state, board } = match();
    addTower(board, 0, 0);
    const caster = boss(state, 'aqua-wolf', { hp: 500, maxHp: 1000 });
    stepBossCasts(state, board, caster);
    // Half health already counts as hurt: 150 * 70 / 100 = 105. Breaking the cast then halves that
    // to 52.5, floored to 52.
    expect(caster.castCd).toEqual([105]);
    breakBossCast(state, board, caster);
    expect(caster).toMatchObject({ castCd: [52], casting: undefined });
  });
});

describe('elites', () => {
  test('wind up only in company, then strengthen those around them once', () => {
    const { state, board } = match();
    const elite = addMonster(board, 'treant', { elite: 'vigor', x: 300 });
    expect(stepElite(state, board, elite)).toBe(false);
    expect(elite.eliteCd).toBe(10);

    // With the elite at 300 and a reach of 300, the friend at 0 is just inside and the one at 601
    // is one step too far.
    const friend = addMonster(board, 'slime', { x: 0, hp: 1000 });
    const far = addMonster(board, 'slime', { x: 601 });
    // The first round lifts 1000 health by 20 percent to 1200; the second must leave it there and
    // only set the buff back to 60 from the 59 that `tickBuffs` left.
    for (const hp of [1200, 1200]) {
      elite.eliteCd = 0;
      for (let tick = 0; tick < 8; tick++) expect(stepElite(state, board, elite)).toBe(true);
      expect(stepElite(state, board, elite)).toBe(false);
      expect(friend).toMatchObject({ hp, maxHp: hp, buffs: { vigor: 60 } });
      tickBuffs(friend);
    }
    expect(far.buffs).toBeUndefined();
  });

  test('start again after half the time when broken off', () => {
    const { state, board } = match();
    const elite = addMonster(board, 'treant', { elite: 'vigor', eliteWind: 5 });
    breakEliteWind(state, board, elite);
    expect(elite).toMatchObject({ eliteWind: undefined, eliteCd: 45 });
  });

  test('a buff runs out and leaves nothing behind', () => {
    const { board } = match();
    const monster = addMonster(board, 'slime', { hp: 500, maxHp: 1000, buffs: { mend: 2 } });
    tickBuffs(monster);
    tickBuffs(monster);
    // Mend gives 1000 * 2 / 1000 = 2 health a tick, the last tick included, hence 504.
    expect(monster).toMatchObject({ hp: 504, buffs: undefined });
  });
});
