/*
 * Drives single tower turns against a small made-up board and checks what they leave behind:
 * counters on the tower, statuses on the monsters and the events pushed to the state. The `stand`
 * helper builds one tower and its prey, and its `turn` closure is one tick for that tower. Tests
 * that need two boards or a formation of their own call `takeTowerTurn` directly.
 */
import { describe, expect, it } from 'vitest';
import { addMonster, addTower, creature, match } from '../../fixtures.ts';
import type { Monster, Tower } from '../../state/records.ts';
import { formationBonus } from './layout-bonus.ts';
import { towerStats } from './tower-stats.ts';
import { takeTowerTurn } from './tower-turn.ts';

/**
 * The high hit points keep the prey alive through a shot, so a later turn still finds it. The
 * formation bonus is worked out anew on each `turn`, while `heals` is one list that gathers over
 * all of them.
 */
function stand(fields: Partial<Tower> = {}, prey: Partial<Monster>[] = [{ x: 50 }]) {
  const { state, board } = match();
  const tower = addTower(board, 0, 0, fields);
  const monsters = prey.map((monster) => addMonster(board, 'slime', { hp: 1e6, ...monster }));
  const heals: number[] = [];
  const turn = () => takeTowerTurn(state, board, tower, formationBonus(board), heals);
  return { state, board, tower, monsters, heals, turn };
}

// Each row shows which counter holds the turn and that the ones behind it stand still: a frozen
// tower keeps its 9 ticks of sleep, and a sleeping one its cooldown of 5. All counters stay above
// 0 here, so no event for reviving, cleansing or waking is due.
it.each<[string, Partial<Tower>, Partial<Tower>]>([
  ['fallen', { deadTicks: 2, cooldown: 5 }, { deadTicks: 1, cooldown: 5 }],
  ['frozen', { frozenTicks: 2, sleepTicks: 9, cooldown: 5 }, { frozenTicks: 1, sleepTicks: 9, cooldown: 5 }],
  ['asleep', { sleepTicks: 9, cooldown: 5 }, { sleepTicks: 8, cooldown: 5 }],
  ['loading', { cooldown: 5 }, { cooldown: 4 }],
])('waits while it is %s', (_, before, after) => {
  const { state, tower, turn } = stand(before);
  turn();
  expect(tower).toMatchObject(after);
  expect(state.events).toEqual([]);
});

it('shoots whom it was told to, and forgets whom it cannot reach', () => {
  const { state, tower, monsters, turn } = stand({}, [{ x: 50 }, { x: 90 }, { x: 500 }]);
  tower.aim = monsters[1]!.id;
  turn();
  expect(state.events).toMatchObject([{ kind: 'fired', monster: monsters[1]!.id }]);
  // Clears the pause left by the first shot; otherwise the second turn would only count it down.
  tower.cooldown = 0;
  tower.aim = monsters[2]!.id;
  turn();
  expect(state.events[1]).toMatchObject({ kind: 'fired', monster: monsters[0]!.id });
  expect(tower.aim).toBeUndefined();
});

// The turn asks `hasAnyInReach` before it knows the tower's real range, so that early test must
// not turn away a monster which only the formation bonus brings within reach.
it('shoots as far as its range goes, also where that is a little past the limit', () => {
  const { state, board, tower } = stand({}, [{ x: 351 }]);
  const formation = { damage: 0, rate: 0, range: 107 };
  expect(towerStats(board, tower, formation).range).toBe(351);
  takeTowerTurn(state, board, tower, formation, []);
  expect(state.events).toMatchObject([{ kind: 'fired' }]);
});

describe('a splash', () => {
  it('hurts all alike, but poisons those beside its target less', () => {
    const { bodyClass, parts } = creature('bug', 10);
    // The second monster stands 70 from the target and the third 71, which puts them on either
    // side of the splash's edge.
    const { board, tower, monsters, turn } = stand({ bodyClass, parts }, [{ x: 50 }, { x: 120 }, { x: 121 }]);
    const { poison } = towerStats(board, tower);
    turn();
    const [target, beside, far] = monsters;
    expect(target!.hp).toBe(beside!.hp);
    // Rounding down happens twice for the neighbour, so one multiplication by 0.36 could differ. A
    // poison of 10 would leave 6 on the target and 3 beside it.
    expect([target, beside, far].map((monster) => monster!.poison.map((stack) => stack.amount))).toEqual([
      [Math.floor(poison * 0.6)],
      [Math.floor(Math.floor(poison * 0.6) * 0.6)],
      [],
    ]);
  });
});

it('owes the other side of a duel for every thirty ticks of sleep', () => {
  const { state, board } = match({ boards: 2 });
  const tower = addTower(board, 0, 0, { sleepTicks: 150 });
  // Sleep falls by one a turn, so the stretches end with 120, 90, 60, 30 and 0 ticks left: five
  // payments, the last in the turn that wakes the tower.
  for (let tick = 0; tick < 150; tick++) takeTowerTurn(state, board, tower, formationBonus(board), []);
  expect(board.owed.sleep).toEqual({ n: 5, what: tower.id });
  expect(state.events).toMatchObject([{ kind: 'woke' }]);
});
