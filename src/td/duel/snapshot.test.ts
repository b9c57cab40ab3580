/*
 * Takes a snapshot of one board, passes it through JSON as a network would, writes it over a
 * second board and compares the two. The first group covers this round trip, older or malformed
 * messages included. The second sends nothing: it runs the steps that keep a copy moving until the
 * next snapshot, and checks what they may change.
 */
import { describe, expect, test } from 'vitest';
import { addMonster, addTower, creature, match, totem } from '../fixtures.ts';
import { placeSummon, plantWard } from '../rules/hero/wards.ts';
import { spawnMonster } from '../rules/horde/spawn.ts';
import { startWave } from '../rules/horde/waves.ts';
import type { Board } from '../state/records.ts';
import { applySnapshot } from './apply-snapshot.ts';
import { coastMonsters, coastTowers, tickPeerTimers } from './coast.ts';
import { takeSnapshot, towerSignature } from './snapshot.ts';

/**
 * One list for each board: board 0 has no stone and board 1 has one, which is why the tests look
 * it up as `stones[1]![0]`.
 */
const stones = [[], [totem(1)]];
const seed = 7;
type Match = ReturnType<typeof match>;

/** The board as its owner has it, and the copy that the other side looks at. */
function twoSides(): { own: Board; copy: Board } {
  // Two separate matches of the same options, so both boards start alike and a later difference
  // can come only from what a test does.
  const options = { boards: 2, heroes: [creature(), creature('bug')], stones };
  return { own: match(options).state.boards[1]!, copy: match(options).state.boards[1]! };
}

/**
 * The JSON round trip leaves the copy no object of the sender's and drops fields that are
 * undefined. With `full` false the snapshot carries no `towers`, only their live fields.
 */
function send(own: Board, copy: Board, full = true): boolean {
  const book = match({ boards: 2, stones }).state.books[1];
  return applySnapshot(copy, JSON.parse(JSON.stringify(takeSnapshot(own, 100, full))), seed, 1, book);
}

describe('a snapshot', () => {
  test('with a shape that is no text shows the usual one', () => {
    const { own, copy } = twoSides();
    // An object whose `toString` is a number throws as soon as it is turned into text, and it
    // survives JSON. The shape must therefore be tested for being a string, not converted to one.
    Object.assign(addTower(own, 1, 0), { bodyShape: { toString: 1 } });
    expect(send(own, copy)).toBe(true);
    expect(copy.towers).toMatchObject([{ bodyShape: 'normal' }]);
  });

  test('shows the other side what there is', () => {
    const { own, copy } = twoSides();
    const tower = addTower(own, 1, 0, { level: 3 });
    Object.assign(own, { crystalHp: 900, wave: 9, hexGen: 2, moonshards: 41 });
    own.totems = [{ slot: 1, def: stones[1]![0]!, level: 4, spent: 9, castCd: undefined }];
    own.hero!.x = 77;
    const boss = addMonster(own, 'alpha-wolf', {
      boss: true,
      elite: 'fury',
      eliteWind: 3,
      buffs: { haste: 9 },
      castCd: [12],
      casting: { i: 0, ticks: 4, marks: [{ tower: tower.id, col: 1, row: 0 }], torch: undefined },
      slow: [{ amount: 30, ticks: 6, cls: 'bug' }],
      pow: { swift: 4, ward: 9 },
    });
    // With no life left it is filtered out by `takeSnapshot`, so the copy is expected to hold the
    // wolf alone.
    addMonster(own, 'slime', { hp: 0 });

    expect(send(own, copy)).toBe(true);
    expect(copy).toMatchObject({ crystalHp: 900, wave: 9, moonshards: 41, hero: { x: 77 } });
    // The snapshot carries `hexGen` but no `hexCode`. That the copy's code differs from a fresh
    // board's shows it was worked out anew from generation 2.
    expect(copy.hexCode).not.toEqual(match({ boards: 2 }).state.boards[1]!.hexCode);
    expect(towerSignature(copy)).toBe(towerSignature(own));
    expect(copy.totems).toMatchObject([{ slot: 1, level: 4 }]);
    const { elite, eliteWind, castCd, casting, pow, hp } = boss;
    // The class behind a slow is not sent, so only amount and ticks can be compared.
    const slow = [{ amount: 30, ticks: 6 }];
    expect(copy.monsters).toMatchObject([
      { elite, eliteWind, castCd, casting, pow, hp, slow, buffs: { haste: 9 } },
    ]);
  });

  test('tells of plants and called friends what they do, and an older page as much as it knows', () => {
    const { state, board: own } = match({ heroes: [creature()] });
    const planting = { kind: 'cactus', ticks: 90, cls: 'plant', heroHit: 20_000 } as const;
    plantWard(state, own, own.hero!, planting);
    for (const friend of ['trunk', 'orlen'] as const) placeSummon(state, own, 'plant', friend, 5000);
    const { copy } = twoSides();
    send(own, copy);
    // How long a plant still has is not told, nor whose talents count for it.
    const told = own.wards.map((ward) => ({ ...ward, ticks: 0, cls: 'beast', cd: undefined }));
    expect(copy.wards).toEqual(told);

    // Seven fields end at `maxHp` and leave out the eighth, `damage`. Only the first ward, the
    // cactus, is expected to change by that; the two friends look the same as before.
    const older = takeSnapshot(own, 100, true).wards.map((ward) => ward.slice(0, 7));
    applySnapshot(copy, { wards: older }, seed, 1, undefined);
    expect(copy.wards).toEqual([{ ...told[0], damage: undefined }, ...told.slice(1)]);
  });

  test.each(['grove', 'coliseum'] as const)('has every kind that walks in a duel on the %s', (layout) => {
    const [own, copy] = [0, 1].map(() => match({ boards: 2, layout })) as [Match, Match];
    // Forty waves are started without a step in between. Their monsters gather in `pending` and
    // are then put on the road all at once.
    for (let wave = 1; wave <= 40; wave++) startWave(own.state, own.board);
    for (const spawn of own.board.pending) spawnMonster(own.state, own.board, spawn);
    // A later monster replaces an earlier one of the same slug, which leaves one of each kind.
    // That keeps the list short, since a copy does not take monsters without limit.
    const kinds = new Map(own.board.monsters.map((monster) => [monster.def.slug, monster]));
    own.board.monsters = [...kinds.values()];

    send(own.board, copy.board);
    expect(copy.board.monsters.map(({ def, bomber }) => [def, bomber])).toEqual(
      own.board.monsters.map(({ def, bomber }) => [def, bomber]),
    );
    // Without a bomber among the kinds, the comparison of `bomber` above would prove little.
    expect(kinds.has('bomber-slime')).toBe(true);
  });

  test('without its towers keeps those it knows and brings them up to date', () => {
    const { own, copy } = twoSides();
    const tower = addTower(own, 1, 0);
    send(own, copy);
    tower.frozenTicks = 44;
    // The second tower does appear in `towerLive`, but the copy has never had it whole and so must
    // pass over its id.
    addTower(own, 2, 0);
    send(own, copy, false);
    expect(copy.towers).toMatchObject([{ id: tower.id, frozenTicks: 44 }]);
  });

  test('of any kind does no harm', () => {
    const { own, copy } = twoSides();
    // None of these can be read as a board, the empty list included, so each is turned down with
    // `false`.
    for (const message of [null, 5, 'x', []])
      expect(applySnapshot(copy, message, seed, 1, undefined)).toBe(false);

    const { parts } = creature();
    // An object of the right outline in which nearly every field is wrong in its own way. It
    // counts as a snapshot, and each part has to be dropped or cut down by itself. The `NaN`
    // arrives as null, because JSON has no such number.
    const hostile = {
      crystal: ['x', -5],
      wave: 1e15,
      hexGen: 1e300,
      hero: [null],
      mobUp: { hp: 'many' },
      towers: [
        null,
        { col: 0, row: 0, bodyClass: 'constructor', parts },
        { col: 0, row: 0, bodyClass: 'bug', parts: [{ slot: 'wing', cls: 'bug', value: 2 }] },
        { id: 1, col: 0, row: 0, bodyClass: 'bug', parts },
        { id: 2, col: 0, row: 0, bodyClass: 'bug', parts },
        { id: 3, col: 99, row: 0, bodyClass: 'bug', parts },
      ],
      towerLive: [[1, NaN]],
      totems: [['x', '__proto__']],
      monsters: [
        ...Array.from({ length: 5000 }, (_, id) => [id, 'slime', 0, 100, 50]),
        ['x', 'bomber-slime'],
        7,
      ],
      casting: [[0, 1e9, 1, 2, 3, 4, 99, 5, 0]],
      elites: [[1, 77]],
      wards: [[1, 'summon', 0, 0, 'constructor', 5, 5]],
      trees: ['x'],
    };
    expect(applySnapshot(copy, JSON.parse(JSON.stringify(hostile)), seed, 1, undefined)).toBe(true);
    // Tower 2 claims the same place as tower 1, and tower 3 stands in column 99. The entries
    // before them are null, of an unknown class or short of parts.
    expect(copy.towers.map((tower) => tower.id)).toEqual([1]);
    expect(copy.monsters).toHaveLength(400);
    // The casting entry is for monster 0 and claims 1e9 cooldowns. Four are taken, 1 to 4; the
    // next numbers are then read as cast 99 with 5 ticks left, and no cast comes of it.
    expect(copy.monsters[0]).toMatchObject({ castCd: [1, 2, 3, 4], casting: undefined });
    expect(copy.wards).toMatchObject([{ summon: undefined }]);
    // Whatever was kept must also stand being run: thirty ticks may not throw, and an ordinary
    // snapshot is still accepted afterwards.
    for (let tick = 0; tick < 30; tick++) {
      tickPeerTimers(copy);
      coastTowers(copy);
      coastMonsters(copy);
    }
    expect(send(own, copy)).toBe(true);
  });
});

describe('between two snapshots', () => {
  test('monsters walk and towers slow them, but nobody is hurt and nothing is drawn by lot', () => {
    const { copy } = twoSides();
    addTower(copy, 1, 0, { bodyClass: 'reptile', parts: creature('reptile', 10).parts });
    const monster = addMonster(copy, 'slime', { x: 140 });
    // The state of the board's random numbers is noted here and must be the same at the end; a
    // single draw would move it.
    const { state } = copy.rng;
    expect(coastTowers(copy)).toMatchObject([{ monster: monster.id }]);
    coastMonsters(copy);
    // The reptile tower's hit leaves its slow behind but takes no life: the slime still has its
    // 3000.
    expect(monster).toMatchObject({ hp: 3000, slow: [{ cls: 'reptile' }] });
    expect(monster.x).toBeLessThan(140);
    expect(copy.rng.state).toBe(state);
  });

  test('a killing cast takes no village’s last tower', () => {
    const { copy } = twoSides();
    const towers = [addTower(copy, 0, 0), addTower(copy, 1, 0)];
    const marks = towers.map(({ id, col, row }) => ({ tower: id, col, row }));
    // One tick is left, so the single `coastMonsters` below completes the cast on both marked
    // towers.
    addMonster(copy, 'gray-wolf', { castCd: [9], casting: { i: 0, ticks: 1, marks, torch: undefined } });
    coastMonsters(copy);
    // The first tower falls for 600 ticks. The second is then the last one standing and is spared,
    // although it was marked too.
    expect(towers.map((tower) => tower.deadTicks)).toEqual([600, 0]);
  });

  test('whoever has fallen still gets up in time', () => {
    const { copy } = twoSides();
    const tower = addTower(copy, 0, 0, { weakTicks: 1, weakPct: 30, deadTicks: 2 });
    // The hero's last dead tick runs out: his life is filled up to 8000 and his goal moves from 50
    // to 9, where he lies, so that he does not walk off to an old target.
    Object.assign(copy.hero!, { deadTicks: 1, hp: 0, x: 9, tx: 50 });
    tickPeerTimers(copy);
    expect(copy.hero).toMatchObject({ deadTicks: 0, hp: 8000, tx: 9 });
    // The tower goes from 2 dead ticks to 1 and stays down, while its weakness runs from 1 to 0
    // and takes the 30 percent with it.
    expect(tower).toMatchObject({ deadTicks: 1, weakPct: 0 });
  });
});
