/*
 * Guards the content tables with totals, so that a changed number fails even where no rule breaks.
 * A deliberate change to a table has to bring its total here along.
 */
import { expect, test } from 'vitest';
import { allParts } from './creature.ts';
import { dustPacks, packDiscount } from './dust-packs.ts';
import { gear } from './gear.ts';
import { partPerk } from './hero-perks.ts';
import { hornSkillIds, hornSkills } from './horn-skills.ts';
import { itemPrices } from './items.ts';
import { partNames } from './part-names.ts';
import { branchNodes, talentBranches, talentNodes } from './talent-nodes.ts';
import { partRange, totemParts, totemRarities } from './totems.ts';

const sum = (numbers: readonly number[]) => numbers.reduce((total, n) => total + n, 0);

// Sums over whole tables: a number changed by mistake shows here.
test.each([
  ['parts', allParts.length, 192],
  ['part names', new Set(partNames.values()).size, 192],
  ['perks', allParts.filter(partPerk).length, 156],
  ['perk amounts', sum(allParts.map((part) => partPerk(part)?.amount ?? 0)), 44_034],
  ['horn skill costs', sum(hornSkillIds.map((id) => hornSkills[id].cost)), 2265],
  ['talent nodes', talentNodes.size, 272],
  [
    'the most of every totem part',
    sum(totemParts.flatMap((kind) => totemRarities.map((r) => partRange(kind, r).max))),
    1377,
  ],
  ['gear damage', sum(gear.map((def) => def.dmgPct)), 420],
  ['item prices', sum(itemPrices().map(({ price }) => price)), 240],
])('%s', (_, total, expected) => {
  // Names are counted through a Set and talent nodes through a map keyed by id, so a duplicate of
  // either shows as a total that is too low.
  expect(total).toBe(expected);
});

test('ranks in each talent tree', () => {
  // In the order of `talentBranches`: six classes, then `mob`. The classes share one tree, hence
  // the same 91 for each.
  const ranks = talentBranches.map((branch) => sum(branchNodes(branch).map((node) => node.ranks)));
  expect(ranks).toEqual([91, 91, 91, 91, 91, 91, 64]);
});

test('part names can stand inside a sentence', () => {
  // A capital first, and a letter, digit or underscore last, so no name brings its own full stop.
  // Filtering for the offenders makes a failure list them.
  expect([...partNames.values()].filter((name) => !/^[A-Z].*\w$/.test(name))).toEqual([]);
});

test('what a larger dust pack saves', () => {
  expect(dustPacks.map(packDiscount)).toEqual([0, 10, 20]);
});
