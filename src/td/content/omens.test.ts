/*
 * Pins the weekly omens to fixed results and checks the rules behind them. Some tests fix the
 * exact draw for chosen weeks, others run the rules of repeats, clashes and week borders. The rest
 * add up percentages on a made-up creature and compare the finished sentences. Weekly draws are
 * cached inside the module under test, so the tests share that cache, but the order they run in
 * does not change what a week holds.
 */
import { expect, test } from 'vitest';
import { classesOf, type CreaturePart } from './creature.ts';
import { omenTexts } from './omen-texts.ts';
import {
  creatureOmenPct,
  omenById,
  omenEffectText,
  omens,
  omensClash,
  pickOmen,
  weekEnds,
  weekIndex,
  weekOmens,
  worldKnob,
} from './omens.ts';

const omen = (id: string) => omenById(id)!;

// oxfmt-ignore
test.each([
  [0,   'ill-body-curly',      'ill-the-hurrying', 'boon-plant'],
  [1,   'ill-slot-back',       'ill-thick-hide',   'boon-rich-loam'],
  [2,   'ill-plant',           'ill-short-nights', 'boon-beast'],
  [3,   'ill-beast',           'ill-dim-core',     'boon-bird-horn-12'],
  [4,   'ill-reptile',         'ill-deep-horn',    'boon-plant-tail-12'],
  [5,   'ill-reptile-back-12', 'ill-lean-season',  'boon-reptile'],
  [104, 'ill-bug',             'ill-lean-season',  'boon-plant-tail-12'],
])('week %i has the same omens for everybody', (week, ...ids) => {
  // The ids stand in tuple order: creature ill, world ill, boon. Reordering an omen list, or
  // changing a salt or the number of draws, can deal other omens and break these rows.
  expect(weekOmens(week).map(({ id }) => id)).toEqual(ids);
});

test('no omen stays for two weeks, and a boon never meets an ill that undoes it', () => {
  for (let week = 1; week <= 520; week++) {
    const [ill, worldIll, boon] = weekOmens(week);
    const before = weekOmens(week - 1);
    // The comparison is by object identity, which works because a week holds the very objects of
    // the omen lists.
    expect([ill, worldIll, boon].filter((omen) => before.includes(omen))).toEqual([]);
    expect(omensClash(boon, ill) || omensClash(boon, worldIll)).toBe(false);
  }
});

test('weeks that cannot be are refused at once', () => {
  // A negative week is clamped to 0, and toBe shows that the same cached tuple comes back.
  expect(weekOmens(-5)).toBe(weekOmens(0));
  for (const week of [1e9, 0.5, NaN]) expect(() => weekOmens(week)).toThrow(RangeError);
});

test('weeks turn on Monday at midnight', () => {
  const monday = Date.UTC(2024, 0, 1);
  expect([monday - 1, monday, Date.UTC(2024, 0, 8)].map(weekIndex)).toEqual([-1, 0, 1]);
  expect(weekEnds(0)).toBe(Date.UTC(2024, 0, 8));
});

test('when every draw is refused, the next omen that fits is taken', () => {
  const [first, second, third] = omens;
  const list = [first!, second!, third!];
  const drawn = pickOmen(list, 7, 65, () => true);
  const next = list[(list.indexOf(drawn) + 1) % 3]!;
  // Eight refusals use up the eight random draws. After that pop() gives undefined, so the check
  // turns to "is it next". The walk through the list starts at the first draw, which is refused,
  // and then reaches its neighbour.
  const refusals = Array(8).fill(false);
  expect(pickOmen(list, 7, 65, (omen) => refusals.pop() ?? omen === next)).toBe(next);
  expect(pickOmen(list, 7, 65, () => false)).toBe(drawn);
});

test.each([
  ['boon-rich-loam', 'ill-lean-season', true],
  ['boon-slot-eyes', 'ill-slot-eyes', true],
  ['boon-beast', 'ill-beast', true],
  ['boon-beast', 'ill-beast-horn-12', true],
  ['ill-slot-horn', 'boon-reptile-horn-6', true],
  ['boon-beast', 'ill-slot-horn', false],
  ['boon-beast', 'ill-body-sumo', false],
  ['boon-bird-horn-12', 'ill-beast-horn-12', false],
  ['boon-beast', 'ill-dim-core', false],
])('%s and %s pull at the same thing: %s', (a, b, clash) => {
  expect(omensClash(omen(a), omen(b))).toBe(clash);
  expect(omensClash(omen(b), omen(a))).toBe(clash);
});

test('omens add up on the creatures they mean', () => {
  const horn: CreaturePart = { slot: 'horn', cls: 'beast', value: 12 };
  const pct = (...ids: string[]) =>
    creatureOmenPct(ids.map(omen), 'damage', classesOf('mech'), [horn], undefined);
  // The three omens hit through class, part and slot: -25 - 35 - 30 = -90.
  expect(pct('ill-beast', 'ill-beast-horn-12', 'ill-slot-horn')).toBe(-90);
  // Nothing counts here: the shape is left out and so is "normal", the plant tail is not worn,
  // poison is another stat, and the last omen is on the world.
  expect(pct('ill-body-sumo', 'boon-plant-tail-12', 'ill-bug', 'ill-lean-season')).toBe(0);
  expect(worldKnob([omen('ill-lean-season'), omen('boon-rich-loam'), omen('ill-dim-core')], 'shards')).toBe(
    5,
  );
});

test('every omen has its words, and no braces are left in them', () => {
  // The order of the keys is compared too, so a new omen needs its text at the same place.
  expect(Object.keys(omenTexts)).toEqual(omens.map(({ id }) => id));
  const texts = omens.flatMap((omen) => [omen.name, omen.omen, omen.tale, omenEffectText(omen)]);
  expect(texts.filter((text) => !text || /[{}]/.test(text))).toEqual([]);
  expect(new Set(texts).size).toBe(texts.length);
});

test.each([
  ['ill-beast', 'Beasts: -25% damage.'],
  ['boon-slot-eyes', 'Every pair of eyes: +35% critical chance.'],
  ['ill-body-curly', 'Curly bodies: -30% fire rate.'],
  ['ill-beast-horn-12', 'Every Harp Horn: -35% damage.'],
  ['ill-deep-horn', 'Every wave past 10 has an 18% chance of bringing a boss it was not owed.'],
  ['boon-slow-forest', 'The forest walks 20% slower.'],
  ['ill-dim-core', 'The crystal fires 30% less often.'],
])('%s says what it does', (id, text) => {
  expect(omenEffectText(omen(id))).toBe(text);
});
