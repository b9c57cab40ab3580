/*
 * Pins the arithmetic of hits, resistance, poison, bites and steps with exact figures, so a change
 * in rounding or in the order of the factors shows up. Nearly all monsters stand on one shared
 * board, which works because these formulas read the single monster. Where talents matter, a test
 * makes a board of its own and passes it in, as without one the talents count for nothing.
 */
import { expect, test } from 'vitest';
import { addMonster, creature, match } from '../../fixtures.ts';
import type { Monster } from '../../state/records.ts';
import { addPoison, poisonFlare, poisonPerTick } from '../hits/poison.ts';
import {
  addSlow,
  creditDamage,
  damageMonster,
  hitDamage,
  monsterBite,
  monsterResist,
  slowPct,
  vulnerabilityPct,
  walkMonster,
} from './monsters.ts';

const { board } = match();
const monster = (slug = 'slime', fields: Partial<Monster> = {}): Monster => addMonster(board, slug, fields);

test('doses count less the more there are, and a sixth slow takes the place of the oldest', () => {
  const slowed = monster('dryad-fighter');
  for (let n = 0; n < 5; n++) addSlow(slowed, 40, 'reptile');
  expect(slowPct(slowed)).toBe(75);
  slowed.slow[2]!.ticks = 3;
  // The entry with the fewest ticks left gives way. It keeps the stronger amount, 40 over the new
  // 20, but takes the new length and class.
  addSlow(slowed, 20, 'bug');
  expect(slowed.slow).toHaveLength(5);
  expect(slowed.slow[2]).toEqual({ amount: 40, ticks: 20, cls: 'bug' });
});

test.each<[string, Partial<Monster>, number]>([
  ['bare', {}, 100],
  ['armoured', { armorPct: 25 }, 75],
  ['with its armour stripped by half', { armorPct: 50, stripTicks: 1, stripPct: 50 }, 75],
  ['worse than bare', { armorPct: -60 }, 160],
  ['stunned', { stunTicks: 4 }, 130],
  ['marked', { markTicks: 1, markPct: 40 }, 140],
  ['with a mark that has run out', { markTicks: 0, markPct: 40 }, 100],
  ['under a bulwark', { buffs: { bulwark: 5 } }, 75],
])('a blow of 100 at a monster that is %s', (_, fields, damage) => {
  expect(hitDamage(monster('slime', fields), 100)).toBe(damage);
});

// Pierce brings the armour from 40 to 30, so 70 get through. Execute raises the blow to 140 before
// armour, and 60 % of that is 84. Its limit is inclusive: 900 of 3000 still counts, 901 does not.
test('talents of the striker count: a ruined armour, and more against the nearly dead', () => {
  const talents = { 'bird-capstone': 1, 'beast-capstone': 1 };
  const { board: learned } = match({ talents: [talents] });
  const source = (cls: 'bird' | 'beast') =>
    ({ board: learned, classes: [cls], parts: creature(cls).parts, shape: 'normal' }) as const;
  const target = addMonster(learned, 'slime', { armorPct: 40, hp: 900, maxHp: 3000 });
  expect(hitDamage(target, 100, source('bird'))).toBe(70);
  expect(hitDamage(target, 100, source('beast'))).toBe(84);
  target.hp = 901;
  expect(hitDamage(target, 100, source('beast'))).toBe(60);
});

test('resistance adds up, but a tenth always gets through', () => {
  const up = { hp: 0, speed: 0, bite: 0, poison: 4, slow: 0, stun: 0, root: 0 };
  // The first sum stays under the cap of 90; the second would pass it and is cut.
  expect(monsterResist(monster('slime', { resist: 15, up }), 'poison')).toBe(75);
  expect(monsterResist(monster('treant', { resist: 65, buffs: { ward: 1 } }), 'root')).toBe(90);
});

test('damage wakes, never passes the ward, and teaches every class something', () => {
  const boss = monster('slime', { hp: 1000, wardHp: 400, sleepTicks: 9 });
  damageMonster(boss, 0);
  expect(boss.sleepTicks).toBe(9);
  // 1000 less 900 would leave 100, which the ward lifts to 400.
  damageMonster(boss, 900);
  expect(boss).toMatchObject({ hp: 400, sleepTicks: 0 });
  // Half a point each would round down to nothing, so each class gets at least 1, and the credit
  // may add up to more than the damage.
  creditDamage(boss, ['beast', 'bug'], 1);
  expect(boss.dmgBy).toEqual({ beast: 1, bug: 1 });
});

test('poison goes by the dose and by the size of the monster, and flares up under a new dose', () => {
  const poisoned = monster('dryad-mage', { hp: 1_000_000, maxHp: 1_000_000 });
  expect(poisonPerTick(poisoned)).toBe(0);
  addPoison(poisoned, 500, 30, 'bug');
  // 500, and 300 millionths of a million less the 40 % it shrugs off
  expect(poisonPerTick(poisoned)).toBe(680);
  // The flare deals twelve ticks' worth at once, 8160, and credits all of it to the class.
  poisonFlare(poisoned, 'bug');
  expect(poisoned.hp).toBe(1_000_000 - 12 * 680);
  expect(poisoned.dmgBy).toEqual({ bug: 12 * 680 });
});

test('bites: bosses twice, elites half again, and the slowed weakly where the village knows how', () => {
  expect(monsterBite(monster())).toBe(400);
  expect(monsterBite(monster('slime', { boss: true }))).toBe(800);
  // 400 becomes 600 for the elite, and fury adds 30 % to that.
  expect(monsterBite(monster('slime', { elite: 'mend', buffs: { fury: 3 } }))).toBe(780);
  const { board: numbing } = match({ talents: [{ 'reptile-capstone': 1 }] });
  const slowed = monster('slime', { slow: [{ amount: 30, ticks: 5, cls: 'reptile' }] });
  // Numbness takes 30 % off 400. It needs both a slow on the monster and the board as an argument.
  expect(monsterBite(slowed, numbing)).toBe(280);
  expect(vulnerabilityPct(slowed)).toBe(7);
});

test('walking keeps the hundredths and stops at the crystal', () => {
  const walker = monster('slime', { x: 10, slow: [{ amount: 5, ticks: 9, cls: undefined }] });
  // A speed of 7 is 700 hundredths, 665 after the slow: 6 units now, 65 kept. The next step has
  // 730, which would lead to -3 and is stopped at 0.
  walkMonster(walker, 0);
  expect(walker).toMatchObject({ x: 4, subX: 65 });
  walkMonster(walker, 0);
  expect(walker.x).toBe(0);
});
