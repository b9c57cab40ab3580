/*
 * Checks the rules for levels, points, refusals and bonuses against the real trees, so a changed
 * amount or need there can change the numbers expected here. Levels are turned into experience by
 * a closed formula, which `talentLevel` has to undo step by step, and a branch is filled from the
 * top by a helper that stops when its points run out.
 */
import { expect, test } from 'vitest';
import { branchNodes, talentNodes } from './talent-nodes.ts';
import {
  pointsLeft,
  raidBonus,
  talentBonus,
  talentEffectText,
  talentLevel,
  talentRefusal,
  type TalentRanks,
} from './talents.ts';

/** Enough experience for exactly this level. */
const xpOf = (level: number) => 250 * level + 45 * level * (level - 1);

const everyRank = (branch: 'beast' | 'aquatic' | 'mob'): TalentRanks =>
  Object.fromEntries(branchNodes(branch).map(({ id, ranks }) => [id, ranks]));

/** Ranks learned from the top of the tree down until so many points are spent. */
function spend(branch: 'beast', points: number): TalentRanks {
  const ranks: Record<string, number> = {};
  let left = points;
  for (const node of branchNodes(branch)) {
    const rank = Math.min(left, node.ranks);
    if (rank > 0) ranks[node.id] = rank;
    left -= rank;
  }
  return ranks;
}

test.each([
  [0, { level: 0, into: 0, need: 250 }],
  [589, { level: 1, into: 339, need: 340 }],
  [590, { level: 2, into: 0, need: 430 }],
  [470_500, { level: 100, into: 0, need: 9250 }],
  [9_999_999, { level: 100, into: 0, need: 9250 }],
])('%i experience', (xp, level) => {
  expect(talentLevel(xp)).toEqual(level);
});

test('points are what the level gives, as far as the branch holds them', () => {
  // Level 60 still counts as 40 points, the cap of a class branch, so 38 spent leave 2. Level 5
  // with 8 spent would be below zero and comes out as 0.
  const left = [
    [10, 8],
    [60, 38],
    [60, 40],
    [5, 8],
  ].map(([level = 0, spent = 0]) => pointsLeft(spend('beast', spent), 'beast', xpOf(level)));
  expect(left).toEqual([2, 2, 0, 0]);
});

test('a rank is refused for the first reason that holds', () => {
  const refusal = (id: string, ranks: TalentRanks, level: number) =>
    talentRefusal(ranks, xpOf(level), talentNodes.get(id)!);
  // Forty points fill the branch but don't reach the capstone, so its unmet needs are told before
  // the full branch is.
  const full = spend('beast', 40);
  expect(refusal('beast-body-normal', full, 60)).toBe('Already at its last rank.');
  expect(refusal('beast-capstone', full, 60)).toBe('What it grows from is not learned yet.');
  expect(refusal('beast-back-04', full, 60)).toMatch(/^This branch holds 40 points/);
  expect(refusal('beast-body-normal', {}, 0)).toBe('No beast points left. Field beast Ombrels to earn more.');
  expect(refusal('mob-party', {}, 0)).toMatch(/^No raid points left/);
  expect(refusal('beast-body-normal', {}, 1)).toBeUndefined();
});

test('a creature of two classes has the better tree; a part counts in the tree of its own class', () => {
  const ranks = { 'aquatic-body-normal': 2, 'bird-body-normal': 1, 'aquatic-horn-02': 3 };
  // Five ranks in the aquatic tree give 1 each; the bird tree is not added.
  expect(talentBonus(ranks, ['aquatic', 'bird'], [], undefined, 'range')).toBe(5);
  expect(talentBonus(ranks, ['aquatic', 'bird'], [], 'normal', 'damage')).toBe(4);

  const horn = [{ cls: 'bird', slot: 'horn', value: 6 }] as const;
  // The horn is a bird's, so the bird node pays its specific 3 for each of 3 ranks, even on a
  // beast. The beast node below pays just its general 1 a rank.
  expect(talentBonus({ 'bird-horn-06': 3 }, ['beast'], horn, 'normal', 'damage')).toBe(9);
  expect(talentBonus({ 'beast-horn-06': 3 }, ['beast'], horn, 'normal', 'damage')).toBe(3);
});

test('what a sent monster gets, from the family as well, up to the cap', () => {
  const ranks = { 'mob-gray-wolf': 1, 'mob-swift': 1 };
  expect(raidBonus(ranks, 'swift')).toBe(4);
  expect(raidBonus(ranks, 'swift', 'gray-wolf')).toBe(6);
  expect(raidBonus(ranks, 'swift', 'slime')).toBe(4);
  expect(raidBonus(ranks, 'brawn', 'gray-wolf')).toBe(4);
  // The wolf abilities alone would give 3 × 2 + 3 = 9, so the cap decides.
  expect(raidBonus(everyRank('mob'), 'swift', 'gray-wolf')).toBe(8);
});

test('effects are told for the rank', () => {
  expect(talentEffectText({ kind: 'damage', per: 2 }, 3)).toBe('+6% damage');
  expect(talentEffectText({ kind: 'damage', per: 2 }, 0)).toBe('+2% damage');
});
