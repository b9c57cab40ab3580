// A tournament's bracket: who meets whom, over how many games, and who has won.
import { translate } from '../i18n/translate.ts';

/** `a`, `b` and `winner` are seeds, counted from 1. */
export interface BracketSlot {
  round: number;
  slot: number;
  a: number | null;
  b: number | null;
  winner: number | null;
  /** Settled, with or without a winner. */
  decided?: boolean;
}

/** The games of two players in one slot. Pairs go by side: first the slot's `a`, then its `b`. */
export interface Series {
  round: number;
  slot: number;
  phase: 'checkin' | 'draft' | 'playing' | 'done';
  wins: readonly number[];
  games: readonly { match?: string; winner: number | null }[];
}

export interface TournamentState {
  bracket: readonly BracketSlot[];
  /** Player ids. */
  seeds: readonly string[];
  /** By "<round>:<slot>". */
  series: Readonly<Record<string, Series>>;
}

export interface SeriesRules {
  bestOf?: number;
  finalBestOf?: number;
}

export const hasBracket = (state: Partial<TournamentState> | null | undefined): state is TournamentState =>
  Array.isArray(state?.bracket);

export const roundCount = (bracket: readonly BracketSlot[]): number =>
  Math.max(...bracket.map(({ round }) => round)) + 1;

export const seriesKey = ({ round, slot }: { round: number; slot: number }): string => `${round}:${slot}`;

export const bracketMatchAt = (
  bracket: readonly BracketSlot[],
  round: number,
  slot: number,
): BracketSlot | undefined => bracket.find((match) => match.round === round && match.slot === slot);

export const winsNeeded = (bestOf: number): number => Math.floor(bestOf / 2) + 1;

/** The winner's seed; null for a final that nobody won, nothing while it is open. */
export function bracketWinner(bracket: readonly BracketSlot[]): number | null | undefined {
  const final = bracketMatchAt(bracket, roundCount(bracket) - 1, 0);
  return final?.winner ?? (final?.decided ? null : undefined);
}

export interface Placement {
  place: number;
  seeds: number[];
}

/** The winner, then the losers of each round from the final down, who share a place. Empty while the final is open. */
export function finalPlacements(bracket: readonly BracketSlot[]): Placement[] {
  const champion = bracketWinner(bracket);
  if (champion === undefined) return [];
  const groups = champion === null ? [] : [[champion]];
  for (let round = roundCount(bracket) - 1; round >= 0; round--) {
    const won = bracket.filter((match) => match.round === round && match.winner);
    groups.push(won.flatMap(({ a, b, winner }) => (winner === a ? b : a) ?? []));
  }
  return groups
    .map((seeds, n) => ({ place: groups.slice(0, n).flat().length + 1, seeds }))
    .filter(({ seeds }) => seeds.length > 0);
}

export function seriesPlayers({ bracket, seeds }: TournamentState, series: Series): (string | undefined)[] {
  const entry = bracketMatchAt(bracket, series.round, series.slot);
  return [entry?.a, entry?.b].map((seed) => (seed ? seeds[seed - 1] : undefined));
}

export const seriesBestOf = (
  { bestOf = 1, finalBestOf = 3 }: SeriesRules,
  round: number,
  rounds: number,
): number => (round === rounds - 1 ? finalBestOf : bestOf);

export function roundName(round: number, rounds: number): string {
  const last = [translate('Final'), translate('Semifinals'), translate('Quarterfinals')];
  return last[rounds - 1 - round] ?? translate('Round {n}', { n: round + 1 });
}
