// The season pass: what each tier gives, and what a player's record has opened.
import type { Reward } from './reward.ts';

/**
 * Both values are also the names of the optional fields of `SeasonTier`, so `tier[line]` reads the
 * reward of a line directly. A new line needs a field of the same name there.
 */
export type PassLine = 'free' | 'premium';

export interface SeasonTier {
  /** From 1. */
  n: number;
  free?: Reward;
  premium?: Reward;
}

type XpClass = Extract<Reward, { kind: 'xp' }>['cls'];

const xp = (cls: XpClass, amount: number): Reward => ({ kind: 'xp', cls, amount });
const emote = (id: string): Reward => ({ kind: 'emote', id });
const skin = (id: string): Reward => ({ kind: 'skin', id });

/**
 * The position is the tier: the first entry becomes tier 1. Claims are kept by tier number, so an
 * entry put in the middle would leave old claims pointing at other rewards.
 */
const freeLine: readonly Reward[] = [
  xp('beast', 400),
  xp('plant', 400),
  xp('bug', 400),
  xp('aquatic', 400),
  emote('think'),
  xp('bird', 400),
  skin('crystal-cinder'),
  skin('trunks-ice'),
  xp('reptile', 400),
  skin('trunks-stone'),
  skin('trunks-bone'),
  xp('beast', 500),
  skin('crystal-moss'),
  emote('sleep'),
  skin('trunks-moss'),
  xp('plant', 500),
  xp('aquatic', 500),
  skin('crystal-tide'),
  xp('reptile', 500),
  skin('houses-winter'),
];

export const SEASON: { id: string; name: string; blurb: string; tiers: readonly SeasonTier[] } = {
  id: 's1',
  name: 'THE FIRST SEASON',
  blurb: 'Hold the line. The village keeps a record of it.',
  tiers: freeLine.map((free, i) => ({ n: i + 1, free })),
};

export const PASS_LEVEL_XP = 1000;
/** For each wave that a run has held. */
export const passXpPerWave = 22;

/**
 * With 2500 xp the level is 2, with 500 into the next 1000. Negative xp counts as 0, and the level
 * is not capped at the number of tiers.
 */
export function passLevel(xp: number): { level: number; into: number; need: number } {
  const held = Math.max(0, xp);
  const level = Math.floor(held / PASS_LEVEL_XP);
  return { level, into: held - level * PASS_LEVEL_XP, need: PASS_LEVEL_XP };
}

export interface PassState {
  season: string;
  xp: number;
  premium: boolean;
  /** See `claimId`. */
  claimed: readonly string[];
}

export const FRESH_PASS_STATE: PassState = { season: SEASON.id, xp: 0, premium: false, claimed: [] };

/** What this season's screens go by; a record of another season, or none, is a fresh start. */
export function passStateOf(record: Partial<PassState> | undefined): PassState {
  // A missing record has no season either, so it ends here too. The copy is shallow: the `claimed`
  // array is shared with `FRESH_PASS_STATE`, hence readonly.
  if (record?.season !== SEASON.id) return { ...FRESH_PASS_STATE };
  const { claimed } = record;
  // Each field is mended by itself. Xp that is missing or no number becomes NaN and then 0, 12.7
  // becomes 12, and claims that are not strings are dropped.
  return {
    season: SEASON.id,
    xp: Math.max(0, Math.floor(Number(record.xp)) || 0),
    premium: Boolean(record.premium),
    claimed: Array.isArray(claimed) ? claimed.filter((id) => typeof id === 'string') : [],
  };
}

/**
 * Tier 3 of the free line is `3:free`. `tierState` looks for exactly this text in `claimed`, so a
 * changed format would make taken rewards ready again.
 */
export const claimId = (tier: number, line: PassLine): string => `${tier}:${line}`;

export type TierState = 'shut' | 'taken' | 'ready' | 'locked';

/**
 * The order of the checks matters. A claim is looked up before `premium`, so a premium reward once
 * taken still shows as taken on a record without premium. Tier n opens at level n, so tier 1 needs
 * 1000 xp.
 */
export function tierState(state: PassState, tier: SeasonTier, line: PassLine): TierState {
  if (!tier[line]) return 'shut';
  if (state.claimed.includes(claimId(tier.n, line))) return 'taken';
  if (line === 'premium' && !state.premium) return 'shut';
  return passLevel(state.xp).level >= tier.n ? 'ready' : 'locked';
}

/**
 * Goes tier by tier, the free line before the premium one. An empty array drops whatever is not
 * ready, and testing `reward` first lets the type lose its undefined.
 */
export function readyRewardsOf(state: PassState): { tier: number; line: PassLine; reward: Reward }[] {
  const lines = ['free', 'premium'] as const;
  return SEASON.tiers.flatMap((tier) =>
    lines.flatMap((line) => {
      const reward = tier[line];
      return reward && tierState(state, tier, line) === 'ready' ? [{ tier: tier.n, line, reward }] : [];
    }),
  );
}

/** What the second line will cost. */
export const premiumPriceZek = 10;
export const premiumOnSale = (): boolean => false;
