// What the founder of a tournament chooses: its size, the rules of its games, and how the prize is shared.
import { translate } from '../i18n/translate.ts';
import { topCreatureLevel } from '../td/content/top-levels.ts';
import { isRecord } from '../td/untrusted.ts';

export interface TournamentRules {
  /** Games in a series, and in the final's. */
  bestOf: number;
  finalBestOf: number;
  ground: 'clearing' | 'coliseum';
  /** The same as a level cap of 1. */
  noEvolved: boolean;
  levelCap: number;
  rush: boolean;
  bossCasts: boolean;
  items: boolean;
  totems: boolean;
  horns: boolean;
  /** Creatures besides the hero. */
  teamSize: number;
  /** With fewer checked in, the tournament is called off. */
  minPlayers: number;
}

export const DEFAULT_TOURNAMENT_RULES: Readonly<TournamentRules> = {
  bestOf: 1,
  finalBestOf: 3,
  ground: 'clearing',
  noEvolved: false,
  levelCap: topCreatureLevel,
  rush: false,
  bossCasts: true,
  items: true,
  totems: true,
  horns: true,
  teamSize: 12,
  minPlayers: 2,
};

export const BRACKET_SIZES = [4, 8, 16, 32, 64] as const;
export const TEAM_SIZES = [8, 10, 12] as const;
export const bestOfChoices = [1, 3, 5] as const;
export const checkinMinuteChoices = [10, 30, 60, 120] as const;
export const seriesCheckinMinuteChoices = [5, 10, 15, 30] as const;
export const draftSecondChoices = [30, 45, 60, 90] as const;

/** The wave clock of a rush, in percent of the usual one. */
export const rushClockPct = 60;

/** Characters, but for the count of links, and the logo's bytes and pixels. */
export const tournamentLimits = {
  shortestName: 3,
  name: 60,
  about: 600,
  sponsor: 60,
  links: 4,
  linkLabel: 40,
  address: 500,
  note: 600,
  report: 300,
  logo: 1024 * 1024,
  logoSide: 2048,
} as const;

/** Links come from strangers: anything but a web address is nothing. */
export function webAddress(text: string): URL | undefined {
  try {
    const address = new URL(text);
    return ['http:', 'https:'].includes(address.protocol) ? address : undefined;
  } catch {
    return undefined;
  }
}

// How many must come

export const minPlayersFloor = (size: number): number => Math.max(2, Math.floor(size / 4));

export function minPlayerChoices(size: number): number[] {
  const floor = minPlayersFloor(size);
  if (size <= 8) return Array.from({ length: size - floor + 1 }, (_, n) => floor + n);
  return [...new Set([floor, size / 2, (size * 3) / 4, size].map((n) => Math.max(floor, Math.round(n))))];
}

export const defaultMinPlayers = (size: number): number =>
  Math.max(minPlayersFloor(size), Math.floor(size / 2));

export const clampMinPlayers = (n: unknown, size: number): number =>
  Math.min(size, Math.max(minPlayersFloor(size), Math.round(Number(n)) || 0));

// Reading rules

const boolOr = (value: unknown, fallback: boolean): boolean =>
  typeof value === 'boolean' ? value : fallback;

const clampIntOr = (value: unknown, min: number, max: number, fallback: number): number =>
  typeof value === 'number' && Number.isFinite(value)
    ? Math.min(max, Math.max(min, Math.round(value)))
    : fallback;

const bestOfOr = (value: unknown, fallback: number): number =>
  bestOfChoices.find((n) => n === value) ?? fallback;

/** Complete and sound rules from anything. */
export function normalizeTournamentRules(raw: unknown): TournamentRules {
  const given = isRecord(raw) ? raw : {};
  const usual = DEFAULT_TOURNAMENT_RULES;
  const bestOf = bestOfOr(given.bestOf, usual.bestOf);
  return {
    bestOf,
    finalBestOf: Math.max(bestOf, bestOfOr(given.finalBestOf, usual.finalBestOf)),
    ground: given.ground === 'coliseum' ? 'coliseum' : 'clearing',
    noEvolved: boolOr(given.noEvolved, usual.noEvolved),
    levelCap: clampIntOr(given.levelCap, 1, topCreatureLevel, usual.levelCap),
    rush: boolOr(given.rush, usual.rush),
    bossCasts: boolOr(given.bossCasts, usual.bossCasts),
    items: boolOr(given.items, usual.items),
    totems: boolOr(given.totems, usual.totems),
    horns: boolOr(given.horns, usual.horns),
    teamSize: TEAM_SIZES.find((n) => n === given.teamSize || String(n) === given.teamSize) ?? usual.teamSize,
    minPlayers: clampIntOr(given.minPlayers, 2, 64, usual.minPlayers),
  };
}

/** The rules in a few words each. */
export function ruleChips(given: Partial<TournamentRules> | undefined): string[] {
  const rules = { ...DEFAULT_TOURNAMENT_RULES, ...given };
  const capped = rules.levelCap < topCreatureLevel && translate('Level ≤ {n}', { n: rules.levelCap });
  return [
    translate('Best of {n}', { n: rules.bestOf }),
    rules.finalBestOf !== rules.bestOf && translate('Final Bo{n}', { n: rules.finalBestOf }),
    translate(rules.ground === 'coliseum' ? 'Coliseum' : 'Clearing'),
    rules.noEvolved ? translate('No evolved') : capped,
    rules.rush && translate('Rush'),
    !rules.bossCasts && translate('No boss casts'),
    !rules.items && translate('No items'),
    !rules.totems && translate('No totems'),
    !rules.horns && translate('No horns'),
    rules.teamSize < DEFAULT_TOURNAMENT_RULES.teamSize && translate('Team of {n}', { n: rules.teamSize }),
    rules.minPlayers > 2 && translate('Needs {n} players', { n: rules.minPlayers }),
  ].filter((chip) => chip !== false);
}

// The prize

export const MIN_PRIZE_DUST = 1000;

/** Percent of the prize, by place. */
export const PRIZE_SPLITS = { winner: [100], top3: [60, 30, 10], top4: [50, 25, 12.5, 12.5] } as const;

export type PrizeSplit = keyof typeof PRIZE_SPLITS;

/** Dust by place; the first also gets what rounding leaves over. */
export function prizeShares(prize: number, split: PrizeSplit): number[] {
  const others = PRIZE_SPLITS[split].slice(1).map((pct) => Math.floor((prize * pct) / 100));
  return [others.reduce((left, share) => left - share, prize), ...others];
}
