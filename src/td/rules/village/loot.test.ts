/*
 * Checks what becomes of the loot of a match, from the roll to the bag. The roll functions take
 * numbers already drawn, so their tests name exact limits without any generator. Sweeping, picking
 * up and fetching run on a board made by match, with monsters or drops placed by hand, and are
 * judged by the board's fields and the events sent. The last tests cover the arithmetic of gems
 * and the worth of gear.
 */
import { describe, expect, it } from 'vitest';
import { gear, gearById } from '../../content/gear.ts';
import { items } from '../../content/items.ts';
import { addMonster, match } from '../../fixtures.ts';
import type { Drop } from '../../state/records.ts';
import { dustRoll, gearDropRoll, itemDropRoll } from './drop-rolls.ts';
import { gearTitle } from './gear-names.ts';
import { gearScrapValue, isGearUpgrade, reforgeCost } from './gear-values.ts';
import { gemLootBonus, normalizeGems, perMilleText, zekMobChance, zekPotRange } from './gems.ts';
import { pickUpDrop, stepOrlenFetch } from './loot.ts';
import { sweepDead } from './spoils.ts';
import { startShards } from '../../state/create.ts';

describe('gear that drops', () => {
  const rolled = (...args: Parameters<typeof gearDropRoll>) => {
    // No drop becomes index -1, where the table holds nothing, so rolled gives undefined too.
    const def = gear[gearDropRoll(...args) ?? -1];
    return def && `${def.rarity} ${def.kind}`;
  };

  // Without gems, charms take 0 to 35 and runes the next 25 numbers, up to 60. A drop bonus of 600
  // widens that to 57 and 40, so 61 is a rune. Rarity is rolled as percent times ten plus the
  // tenth: a shift of 8 lowers rare from 750 to 742 and makes epic 226 wide, so 741 is rare, 742
  // epic, 967 still epic and 968 mystic. For a boss there is no rare to take from, so a shift of
  // 300 cuts epic from 700 to 400.
  it.each<[string, Parameters<typeof gearDropRoll>, string | undefined]>([
    ['the last charm', [35, 0, 0, false], 'rare charm'],
    ['the first rune', [36, 0, 0, false], 'rare rune'],
    ['the last rune', [60, 0, 0, false], 'rare rune'],
    ['nothing', [61, 0, 0, false], undefined],
    ['more with gems', [61, 0, 0, false, { drop: 600, rarity: 0 }, 0], 'rare rune'],
    ['always from a boss, never rare', [999, 0, 0, true], 'epic rune'],
    ['mystic from a boss', [0, 70, 0, true], 'mystic charm'],
    ['still rare', [0, 74, 0, false, { drop: 0, rarity: 8 }, 1], 'rare charm'],
    ['epic by a shift', [0, 74, 0, false, { drop: 0, rarity: 8 }, 2], 'epic charm'],
    ['still epic', [0, 96, 0, false, { drop: 0, rarity: 8 }, 7], 'epic charm'],
    ['mystic by a shift', [0, 96, 0, false, { drop: 0, rarity: 8 }, 8], 'mystic charm'],
    ['mystic by a boss and a shift', [0, 40, 0, true, { drop: 0, rarity: 300 }, 0], 'mystic charm'],
  ])('%s', (_, args, expected) => expect(rolled(...args)).toBe(expected));
});

it('finds items more often in late waves and on bosses', () => {
  // Tries each of the 1000 possible rolls once, so the count is the chance itself in thousandths.
  const chance = (wave: number, boss: boolean) =>
    Array.from({ length: 1000 }, (_, n) => itemDropRoll(n, 0, wave, boss)).filter((index) => index === 0)
      .length;
  // Wave 30 is ten past the start of the rise, so 5 + 10; wave 99 is held at 22, and a boss
  // multiplies that by four after the limit.
  expect([chance(1, false), chance(30, false), chance(99, false), chance(99, true)]).toEqual([5, 15, 22, 88]);
});

it('leaves no poultice on a day of the story, where nobody could use it', () => {
  const dropped = (lastWave?: number) => {
    const { state, board } = match({ layout: 'earth', lastWave });
    // Bosses leave items four times as often, and 2000 of them make it very unlikely that an item
    // which may drop is missing by chance.
    for (let n = 0; n < 2000; n++) addMonster(board, 'slime', { boss: true, hp: 0 });
    sweepDead(state, board);
    return new Set(board.drops.map(({ kind, amount }) => kind === 'item' && items[amount]!.id));
  };
  expect([dropped().has('poultice'), dropped(10).has('poultice')]).toEqual([true, false]);
  // Shows that items do drop on such a day, so the missing poultice is not just an empty result.
  expect(dropped(10)).toContain('bog-net');
});

it('notes which of the ZEK mobs have fallen, since each has a ZEK of its own', () => {
  const { state, board } = match();
  for (const zekIdx of [4, 2]) addMonster(board, 'slime', { zek: true, zekIdx, hp: 0 });
  // This one keeps its health, so it must appear neither in the count nor in the list.
  addMonster(board, 'slime', { zek: true, zekIdx: 1 });
  sweepDead(state, board);
  expect(board.zek).toMatchObject({ killed: 2, fell: [4, 2] });
});

it('never gathers more dust than there is room for', () => {
  // The limit is 200: at 195 only 5 of the 10 fit, and at 200 nothing does. A roll of 25 is the
  // first that gives an ordinary kill no dust.
  expect([
    dustRoll(999, true, 0),
    dustRoll(24, false, 195),
    dustRoll(25, false, 0),
    dustRoll(0, true, 200),
  ]).toEqual([10, 5, 0, 0]);
});

describe('picking up', () => {
  // An amount of 0 names the first item of the table, the poultice, when the kind is item.
  const drop = (fields: Partial<Drop>): Drop => ({
    id: 9,
    kind: 'dew',
    x: 0,
    y: 0,
    amount: 0,
    ticks: 100,
    life: 100,
    ...fields,
  });

  it('leaves an item lying when the bag is full', () => {
    const { state, board } = match({ items: [{ poultice: 5 }] });
    expect(pickUpDrop(state, board, drop({ kind: 'item' }))).toBe(false);
    expect(state.events).toMatchObject([{ kind: 'bagFull', item: 'poultice' }]);
    board.items = { poultice: 4 };
    expect(pickUpDrop(state, board, drop({ kind: 'item' }))).toBe(true);
    expect([board.items, board.itemsFound]).toEqual([{ poultice: 5 }, { poultice: 1 }]);
  });

  it('keeps runes in order and once', () => {
    const { state, board } = match();
    for (const amount of [3, 1, 3]) pickUpDrop(state, board, drop({ kind: 'rune', amount }));
    expect(board.runes).toEqual([1, 3]);
  });

  it('opens a present with two draws', () => {
    for (let seed = 0; seed < 40; seed++) {
      const { state, board } = match({}, seed);
      // Lowered so that the whole mending fits below the maximum: a tenth of 30000 is 3000.
      board.crystalHp = 1000;
      pickUpDrop(state, board, drop({ kind: 'present' }));
      const shards = board.moonshards - startShards;
      const mended = board.crystalHp - 1000;
      const isShards = shards >= 40 && shards < 90 && mended === 0;
      expect(isShards || (shards === 0 && mended === 3000)).toBe(true);
    }
  });

  it('sends Orlen for what lies nearest the crystal, but not for items with a full bag', () => {
    const { state, board } = match({ layout: 'earth', items: [{ poultice: 5 }] });
    board.drops = [
      drop({ id: 1, kind: 'shards', amount: 20, x: 60 }),
      drop({ id: 2, kind: 'item', x: 10 }),
      drop({ id: 3, kind: 'shards', amount: 30, x: 50 }),
    ];
    const fetched: number[] = [];
    for (let tick = 0; tick < 60; tick++) {
      // Emptied every tick, so that no pickup is counted twice.
      state.events = [];
      stepOrlenFetch(state, board, board.orlen!);
      for (const event of state.events) if (event.kind === 'pickup') fetched.push(event.id);
    }
    // The item at 10 lies nearest but is passed over, so the shards at 50 come before those at 60.
    expect(fetched).toEqual([3, 1]);
    expect(board.drops.map(({ id }) => id)).toEqual([2]);
  });
});

it('reads gems from plain numbers and from records', () => {
  expect(normalizeGems([3, { r: 0 }, 4, 'x', null, { r: 2 }])).toEqual([3, 0, 2]);
  expect(normalizeGems(Array.from({ length: 20 }, () => 1))).toHaveLength(12);
  const legendary = (count: number) => Array.from({ length: count }, () => 3);
  // Eleven legendary gems give 11 × 60 = 660. Twelve would give 720 and be cut to 700, but a full
  // set gets 750 instead.
  expect([0, 11, 12].map((count) => zekMobChance(legendary(count)))).toEqual([0, 660, 750]);
  // The house's 100 plus 3 and 18 at least, plus 10 and 34 at most.
  expect(zekPotRange([0, 3])).toEqual([121, 144]);
  expect(gemLootBonus(legendary(12))).toEqual({ drop: 600, rarity: 300 });
  expect([15, 70, 100].map(perMilleText)).toEqual(['1.5', '7', '10']);
});

it('knows what gear is worth', () => {
  const starred = gearById('rune-hunter-epic*2')!;
  // Melting gives 50 × 3 × 3 for two stars; reforging costs the epic gear value times three.
  expect([gearScrapValue(starred), reforgeCost(starred), gearTitle(starred)]).toEqual([
    450,
    240,
    "Hunter's Mark ★★",
  ]);
  const [rare, epic] = ['rune-beast-rare', 'rune-beast-epic'].map((id) => gearById(id)!);
  expect([isGearUpgrade(epic!, rare), isGearUpgrade(rare!, epic), isGearUpgrade(rare!, rare)]).toEqual([
    true,
    false,
    false,
  ]);
  // A piece with another focus is never an upgrade, whatever its stats.
  expect(isGearUpgrade(starred, rare)).toBe(false);
});
