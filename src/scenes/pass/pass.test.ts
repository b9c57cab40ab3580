/*
 * Checks the road's arithmetic and the names and pictures of rewards against the real season
 * table, with no scene running. Changing the number of tiers or the first reward therefore changes
 * what is expected here.
 */
import { expect, it } from 'vitest';
import type { Reward } from '../../tables/reward.ts';
import { SEASON } from '../../tables/season-pass.ts';
import { WELCOME_GIFTS } from '../../tables/welcome-gifts.ts';
import { manifest } from '../../ui/assets/index.ts';
import { frameFit } from '../../ui/screen/fit.ts';
import { rewardLabel, rewardPictureKeys } from '../shared/reward-look.ts';
import { PASS_HEAD_CARD, roadRange, tierX, trackSpan } from './layout.ts';

it('greens the track from nothing at level 0 to its end, and no further', () => {
  const { from, to } = trackSpan(0);
  // Level 2 reaches 186 + 40 = 226. Level 0 would give -146, left of the track's start at -104, so
  // it is held there.
  expect([0, 2, 20, 99].map((level) => trackSpan(level).reached)).toEqual([from, 226, to, to]);
});

it.each([
  [1280, 720],
  [1024, 768],
  [2520, 1080],
])('scrolls from the head card to a step past the last tier on %i by %i', (width, height) => {
  const { s, ox } = frameFit(width, height);
  const { left, most } = roadRange(width, height);
  expect(ox + s * (left + PASS_HEAD_CARD.x)).toBeGreaterThan(0);
  // Tier 21 does not exist: its place is one step past tier 20.
  expect(ox + s * (left - most + tierX(21))).toBeCloseTo(width);
});

it('has a name and a picture for everything that the pass and the gifts hand out', () => {
  const rewards: Reward[] = [...SEASON.tiers.flatMap(({ free }) => free ?? []), ...WELCOME_GIFTS];
  const keys = manifest.map(({ key }) => key);
  // A label equal to the id means that no name was found.
  expect(rewards.filter((reward) => 'id' in reward && rewardLabel(reward) === reward.id)).toEqual([]);
  expect(rewards.flatMap(rewardPictureKeys).filter((key) => !keys.includes(key))).toEqual([]);
  expect([rewardLabel(rewards[0]!), rewardLabel({ kind: 'skin', id: 'new' })]).toEqual([
    '400 beast XP',
    'new',
  ]);
});
