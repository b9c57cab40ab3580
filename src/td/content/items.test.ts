/*
 * Checks the rules of the bag, the item numbers, ZEK prices and gear ids against the real content
 * tables, not made-up ones. A changed cap, amount or percent there therefore needs new expected
 * numbers here. The tests share no state and can run in any order.
 */
import { expect, test } from 'vitest';
import { zekToWei } from './dust-packs.ts';
import { gearById, gearFits, hasHunterRune } from './gear.ts';
import { clampBag, itemAmount, itemById, itemEffectText, takeItem } from './items.ts';

// Four poultices leave one of the five places, so only one egg fits although its cap is 3. Twelve
// lullabies stop at five by places, not by their cap of 9, while the nets stop at their cap across
// two entries.
test.each([
  [
    [
      ['poultice', 4],
      ['thunder-egg', 4],
    ],
    { poultice: 4, 'thunder-egg': 1 },
  ],
  [[['lullaby', 12]], { lullaby: 5 }],
  [
    [
      ['bog-net', 4],
      ['bog-net', 1],
    ],
    { 'bog-net': 3 },
  ],
  [
    [
      ['poultice', undefined],
      ['poultice', 1],
    ],
    { poultice: 1 },
  ],
  [
    [
      ['whetstone', 2.7],
      ['constructor', 1],
      ['war-drum', -2],
    ],
    { whetstone: 2 },
  ],
] as [[string, number][], object][])('a bag takes %j as %j', (entries, bag) => {
  expect(clampBag(entries.map(([item, n]) => ({ item, n })))).toEqual(bag);
});

test('an item leaves the bag, and its place with the last one', () => {
  const bag = { poultice: 2, lullaby: 1 };
  expect(takeItem(bag, 'poultice')).toEqual({ poultice: 1, lullaby: 1 });
  // Still two poultices: the take before this one returned a new bag and left `bag` alone.
  expect(takeItem(bag, 'lullaby')).toEqual({ poultice: 2 });
  expect(['whetstone', 'constructor'].map((id) => takeItem(bag, id))).toEqual([undefined, undefined]);
});

test('the thunder egg takes its share of large monsters and its own damage from small ones', () => {
  const egg = itemById('thunder-egg')!;
  // Forty percent of 10,000 is 4000, above the egg's own 2000; of 3000 it is only 1200, so the
  // 2000 counts.
  expect([10_000, 3000].map((health) => itemAmount(egg, health))).toEqual([4000, 2000]);
  expect(itemEffectText(itemById('whetstone')!)).toBe('One Ombrel: +120% damage and speed, 8s');
});

test('prices in ZEK lose nothing, and a text that is no price is refused', () => {
  expect([' 4.5 ', '0.000000000000000001', '12'].map(zekToWei)).toEqual([
    4_500_000_000_000_000_000n,
    1n,
    12n * 10n ** 18n,
  ]);
  for (const text of ['1.', '.5', '-1', '1e3', '', `0.${'1'.repeat(19)}`]) {
    expect(() => zekToWei(text)).toThrow(`not a ZEK amount: ${text}`);
  }
});

test('gear gains a percent of damage with each star, up to five', () => {
  expect(gearById('rune-beast-rare')).toMatchObject({ dmgPct: 8, stars: 0 });
  expect(gearById('rune-beast-rare*3')).toMatchObject({
    id: 'rune-beast-rare*3',
    dmgPct: 11,
    stars: 3,
    speedPct: 0,
  });
  expect(gearById('charm-neutral-mystic*5')).toMatchObject({ dmgPct: 10, critPts: 3, rangePct: 2, hpPct: 5 });
  const unknown = [
    'rune-beast-rare*0',
    'rune-beast-rare*6',
    'rune-beast-rare*01',
    'rune-beast-rare*1.5',
    'rune-mech-rare',
  ];
  // Unknown ids drop out of the list, so a failure shows which gear was wrongly found.
  expect(unknown.flatMap((id) => gearById(id) ?? [])).toEqual([]);
});

test('who can wear what, and who hunts elites', () => {
  const [charm, hunter] = [gearById('charm-bug-epic')!, gearById('rune-hunter-rare')!];
  expect([gearFits(charm, 'bug'), gearFits(charm, 'bird'), gearFits(hunter, 'bird')]).toEqual([
    true,
    false,
    true,
  ]);
  const worn = [{}, { rune: 'rune-bug-rare*2' }, { rune: 'rune-hunter-rare*2' }];
  expect(worn.map(hasHunterRune)).toEqual([false, false, true]);
});
