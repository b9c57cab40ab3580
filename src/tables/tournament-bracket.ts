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

/** The winner's seed; null for a final that nobody won, nothing while it is open. */
export function bracketWinner(bracket: readonly BracketSlot[]): number | null | undefined {
  const final = bracket.find(({ round, slot }) => round === roundCount(bracket) - 1 && slot === 0);
  return final?.winner ?? (final?.decided ? null : undefined);
}

export function seriesPlayers({ bracket, seeds }: TournamentState, series: Series): (string | undefined)[] {
  const entry = bracket.find(({ round, slot }) => round === series.round && slot === series.slot);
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
