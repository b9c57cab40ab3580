/*
 * Runs whole matches through step and checks what the board, its monsters and the event list look
 * like after a known number of ticks. Most tests start from a quiet match, put a few monsters or a
 * tower on the board by hand, run some ticks and compare exact numbers. Events pile up in
 * state.events over the steps, so counting them covers the whole run unless a test empties the
 * list. Because so many numbers are exact, changing a timing or a damage rule will show up here.
 */
import { describe, expect, test } from 'vitest';
import { monsters } from '../content/monsters.ts';
import { addMonster, addTower, creature, match } from '../fixtures.ts';
import { enqueue } from '../state/command-queue.ts';
import type { EventKind } from '../state/events.ts';
import type { Board, SimState } from '../state/records.ts';
import { laneY } from './ground/field.ts';
import { step } from './step.ts';
import { startShards } from '../state/create.ts';

/** A match whose first wave is far away, so that only what a test puts there happens. */
function quiet(options: Parameters<typeof match>[0] = {}): { state: SimState; board: Board } {
  // The timer is set on every board, so in a duel the other side stays quiet as well.
  const quietMatch = match(options);
  for (const board of quietMatch.state.boards) board.waveTimer = 100_000;
  return quietMatch;
}

function run(state: SimState, ticks: number): void {
  for (let tick = 0; tick < ticks; tick++) step(state);
}

function count(state: SimState, kind: EventKind): number {
  return state.events.filter((event) => event.kind === kind).length;
}

test.each([
  [{ boards: 1 }, 90],
  [{ boards: 2 }, 72],
  [{ boards: 2, clockPct: 50 }, 45],
])('with %o the first wave and its first monster come after %i ticks', (options, ticks) => {
  const { state, board } = match(options);
  // Stopping one tick short and then taking a single step pins the wave to its exact tick, not
  // just to some tick before it.
  run(state, ticks - 1);
  expect([board.wave, board.monsters.length]).toEqual([0, 0]);
  step(state);
  expect([board.wave, board.monsters.length]).toEqual([1, 1]);
});

test('an order that fails does not hold up those of later ticks', () => {
  const { state, board } = quiet();
  // The getter stands for a field that cannot be read: the error comes up only when the order
  // looks at its gear.
  const failing = {
    get gear(): string {
      throw new Error('unreadable');
    },
  };
  // The getter survives because failing is the target of the assign. Copying it into a new object
  // would read the field and throw here, before the step under test.
  enqueue(state, Object.assign(failing, { kind: 'scrap', tick: 1, board: 0 } as const));
  enqueue(state, { kind: 'bank', what: 'deposit', tick: 2, board: 0 });
  expect(() => step(state)).toThrow('unreadable');
  // The second step has to reach tick 2 although the first one threw. The deposit names no amount,
  // so it moves the whole purse and the bank ends at startShards.
  step(state);
  expect(board.bank).toBe(startShards);
});

test('after the last wave of a stop no other comes', () => {
  // The crystal gets far more health than usual so that it outlives the 900 ticks and the waves
  // stop because of lastWave, not because the board fell.
  const { state, board } = match({ lastWave: 2, lastBoss: 'slime', crystalHp: 900_000 });
  run(state, 900);
  expect(board.wave).toBe(2);
  expect(count(state, 'boss')).toBe(1);
});

describe('the hero', () => {
  test('bitten twice in one tick falls twice, and twice more slowly', () => {
    const { state, board } = quiet({ heroes: [creature()] });
    const hero = board.hero!;
    hero.hp = 40;
    // Both slimes stand right at the hero and have too much health to be killed first, so both
    // bite in the same step.
    for (let n = 0; n < 2; n++) addMonster(board, 'slime', { x: hero.x, lane: 0, hp: 1e6 });
    hero.y = laneY(0);
    step(state);
    expect(count(state, 'heroDied')).toBe(2);
    expect(board.feats.heroDeaths).toBe(2);
    expect(hero).toMatchObject({ hp: 0, deadTicks: 260 });
  });
});

describe('the crystal', () => {
  test('burns, but never to its end; a bite may end it', () => {
    const { state, board } = quiet({ crystalHp: 10 });
    // A burn of 90000 against 10 health stops at 1, which shows that the limit holds however large
    // the burn is.
    board.burns = [{ amount: 90_000, ticks: 30 }];
    step(state);
    expect(board.crystalHp).toBe(1);
    addMonster(board, 'slime', { x: 0, hp: 1e6 });
    step(state);
    // The bite lands in the second step, hence a deadAt of 2.
    expect(board).toMatchObject({ crystalHp: 0, deadAt: 2 });
    // Five more ticks on a fallen board must earn nothing and must not report the death again.
    const moonshards = board.moonshards;
    run(state, 5);
    expect([board.moonshards, count(state, 'dead')]).toEqual([moonshards, 1]);
  });

  test('behind its shield takes neither bites nor blasts, and owes nobody anything', () => {
    const { state, board } = quiet({ boards: 2 });
    board.shieldTicks = 9;
    // One slime would bite and, being sent, leave a debt to the other side; the other would blow
    // up. The shield has to stop both, though the blast is still reported, with a damage of 0.
    addMonster(board, 'slime', { x: 0, sent: true });
    addMonster(board, 'slime', { x: 0, bomber: true });
    step(state);
    expect([board.crystalHp, board.owed.bite.n, board.feats.crystalHits]).toEqual([30_000, 0, 0]);
    expect(state.events).toContainEqual(
      expect.objectContaining({ kind: 'exploded', damage: 0, shielded: true }),
    );
  });

  test('pays the other side for the first three bites of what it sent', () => {
    const { state, board } = quiet({ boards: 2 });
    addMonster(board, 'slime', { x: 0, sent: true, hp: 1e9 });
    // Long enough for more than three bites, so the payment of 75 shows that it stops after the
    // third and does not merely run out of bites.
    run(state, 80);
    expect(count(state, 'crystalHit')).toBeGreaterThan(3);
    expect(state.boards[1]!.moonshards).toBe(startShards + 3 * 25);
  });

  test('rests between its shots, a third as long under the rapid spell', () => {
    const { state, board } = quiet();
    // Paralysed for longer than the 50 ticks of the test and almost impossible to kill, so both
    // stay in place as targets throughout.
    for (const x of [60, 100]) addMonster(board, 'slime', { x, hp: 1e9, paralyzeTicks: 999 });
    run(state, 30);
    expect(count(state, 'crystalFired')).toBe(2);
    board.rapidTicks = 100;
    // Shots and cooldown start afresh here, so the count belongs to the spell alone: four shots in
    // 20 ticks against two in 30 before. Each splash of 1 is the neighbour 40 away.
    board.crystalCooldown = 0;
    state.events = [];
    run(state, 20);
    const shots = state.events.filter((event) => event.kind === 'crystalFired');
    expect(shots.map((shot) => shot.splash.length)).toEqual([1, 1, 1, 1]);
  });
});

test('a dead bomber leaves a bomb that goes off among the others and credits nobody', () => {
  const { state, board } = quiet({ layout: 'grove' });
  // Already at 0 health when it is added, so the first step finds it dead and the bomb has the
  // remaining ticks to go off.
  addMonster(board, 'slime', { x: 300, hp: 0, maxHp: 100, bomber: true });
  const near = addMonster(board, 'slime', { x: 420, hp: 1000, paralyzeTicks: 99 });
  const boss = addMonster(board, 'slime', { x: 300, hp: 1000, boss: true, paralyzeTicks: 99 });
  const far = addMonster(board, 'slime', { x: 490, hp: 1000, paralyzeTicks: 99 });
  run(state, 20);
  // At a distance of 120 the ordinary slime loses 350, the boss on the very spot loses only 100,
  // and the one 190 away is out of reach.
  expect([near.hp, boss.hp, far.hp]).toEqual([650, 900, 1000]);
  expect([near.dmgBy, board.bombs]).toEqual([undefined, []]);
});

test('a ZEK bear goes when its time is up, and leaves nothing', () => {
  const { state, board } = quiet();
  addMonster(board, 'slime', { x: 500, hp: 1e9, zek: true, zekTicks: 3, paralyzeTicks: 99 });
  run(state, 3);
  // It counts as escaped and not as killed.
  expect(board).toMatchObject({ monsters: [], kills: 0, zek: { escaped: 1 } });
});

test('once a hold has run out the monster has a pause in which none can land', () => {
  const { state, board } = quiet();
  const held = addMonster(board, 'slime', { x: 500, hp: 1e9, stunTicks: 2, paralyzeTicks: 4 });
  run(state, 2);
  // The two holds run one after the other: while the stun lasts, the paralysis keeps all its 4
  // ticks. The pause of 20 starts only when both are gone, and the monster has not moved in all 6
  // ticks.
  expect(held).toMatchObject({ stunTicks: 0, paralyzeTicks: 4, respite: 0 });
  run(state, 4);
  expect(held).toMatchObject({ x: 500, paralyzeTicks: 0, respite: 20 });
});

test('a kill pays, teaches those who did the damage, and may leave something', () => {
  const { state, board } = quiet({ afflictionIds: ['boon-rich-loam'] });
  board.wave = 12;
  const def = monsters.find(({ slug }) => slug === 'treant')!;
  addMonster(board, 'treant', { hp: 0, boss: true, x: 200, dmgBy: { beast: 100, bug: 300 } });
  step(state);
  expect(board.moonshards).toBe(startShards + Math.floor(def.shards * 6 * 1.3));
  // The 60 points are split by damage: 100 of 400 gives beast 15, and 300 of 400 gives bug 45.
  expect(board.classXp).toEqual({ beast: 15, bug: 45 });
  expect(board.drops.map((drop) => drop.kind)).toContain('gear');
});

test('a frozen tower lets its time stand still', () => {
  const { state, board } = quiet();
  const tower = addTower(board, 0, 0, { frozenTicks: 3, cooldown: 9, sleepTicks: 9 });
  run(state, 3);
  // For three ticks neither the cooldown nor the sleep moves.
  expect(tower).toMatchObject({ frozenTicks: 0, castSafe: 30, cooldown: 9, sleepTicks: 9 });
  step(state);
  // Now thawed, the tower sleeps on: sleep and castSafe count down again, while the cooldown waits
  // at 9 until it wakes.
  expect(tower).toMatchObject({ castSafe: 29, cooldown: 9, sleepTicks: 8 });
});
