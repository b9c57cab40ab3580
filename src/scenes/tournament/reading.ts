// What the screens read out of a tournament's record.
import { translate } from '../../i18n/translate.ts';
import type {
  RegisteredTeam,
  RuleBreak,
  TournamentEntry,
  TournamentRecord,
  TournamentSeries,
} from '../../net/types.ts';
import { hasBracket, seriesKey, seriesPlayers } from '../../tables/tournament-bracket.ts';
import type { PrizeSplit, TournamentRules } from '../../tables/tournament-rules.ts';
import { totemsFromRecords } from '../../td/content/totem-texts.ts';
import { minute } from './times.ts';

/**
 * Goes through the entries one by one. Somebody who never entered gives undefined, and the callers
 * build on that: `nameOf` and `ratingLine` fall back to a placeholder, and `missedCheckin` does
 * not count it as missed.
 */
export const entryOf = (
  { entries }: TournamentRecord,
  player: string | undefined,
): TournamentEntry | undefined => entries.find((entry) => entry.player === player);

export const nameOf = (tournament: TournamentRecord, player: string | undefined, unknown = '?'): string =>
  entryOf(tournament, player)?.players?.display_name ?? unknown;

export const ratingLine = (entry: TournamentEntry | undefined): string =>
  translate('rating {n}', { n: entry?.players?.rating ?? '—' });

/**
 * There is no upper end: with a start at 18:00 and 30 minutes this is true from 17:30 on, that
 * moment included, and stays true after 18:00. An unreadable `starts_at` parses to NaN, and the
 * comparison is then false.
 */
export const isCheckinOpen = ({ starts_at, checkin_minutes }: TournamentRecord, now: number): boolean =>
  now >= Date.parse(starts_at) - checkin_minutes * minute;

/**
 * Without a bracket the list is empty, so the searches built on it find nothing instead of failing
 * on a missing state. Its order decides which series wins when several would match.
 */
const allSeries = ({ state }: TournamentRecord): TournamentSeries[] =>
  hasBracket(state) ? Object.values(state.series) : [];

export const seriesAt = (tournament: TournamentRecord, key: string): TournamentSeries | undefined =>
  allSeries(tournament).find((series) => seriesKey(series) === key);

/** The check-in that has closed without the player: that of a series, or without a key the tournament's own. */
export function missedCheckin(
  tournament: TournamentRecord,
  me: string | undefined,
): { key?: string } | undefined {
  // Only an explicit false counts, so somebody without an entry has missed nothing. The empty
  // object is truthy and has no key, which is how the caller tells this case from a missed series.
  if (hasBracket(tournament.state) && entryOf(tournament, me)?.checked_in === false) return {};
  const missed = allSeries(tournament).find((series) => {
    // For a series the player is not in, this is -1. Both lookups by side then give undefined,
    // which is not false, so the series is passed over.
    const side = playersOf(tournament, series).indexOf(me);
    // Whoever won without checking in is not told of a miss: at wins of 2 to 0, side 0 is left out
    // even if its check-in is false.
    const hasWon = series.wins[side]! > series.wins[1 - side]!;
    return series.phase === 'done' && series.checkedIn[side] === false && !hasWon;
  });
  return missed && { key: seriesKey(missed) };
}

/** The players of a series, by side. */
export const playersOf = ({ state }: TournamentRecord, series: TournamentSeries): (string | undefined)[] =>
  seriesPlayers(state!, series);

/** The key of the series that the player has still to finish. */
export function mySeries(tournament: TournamentRecord, me: string | undefined): string | undefined {
  // A side can still be undefined while its player is not decided. Without the test of `me`, a
  // viewer without an id would match such a side.
  const mine = allSeries(tournament).find(
    (series) => series.phase !== 'done' && me !== undefined && playersOf(tournament, series).includes(me),
  );
  return mine && seriesKey(mine);
}

export function seriesOfMatch(
  tournament: TournamentRecord,
  match: string,
  me: string | undefined,
): string | undefined {
  // A match that no series holds falls back to the player's own unfinished series, which may be
  // undefined too.
  const holder = allSeries(tournament).find(({ games }) => games.some((game) => game.match === match));
  return holder ? seriesKey(holder) : mySeries(tournament, me);
}

/** A team is written as its first creature, holding the others. In the Coliseum that one is no hero. */
export function teamParts(
  team: RegisteredTeam | null | undefined,
  { ground }: Partial<TournamentRules> = {},
) {
  // Follows the order of `totems`, and an id without a stone in the team drops out.
  const brought = (team?.totems ?? []).flatMap((id) => team?.stones?.find((stone) => stone.id === id) ?? []);
  const first = team?.bodyClass ? team : undefined;
  const creatures: readonly RegisteredTeam[] = [...(first ? [first] : []), ...(team?.team ?? [])];
  // With a first creature and four others, the Coliseum gives no hero and a `watch` of five; any
  // other ground gives a hero and a `watch` of four. `creatures` holds all five either way.
  const hero = ground === 'coliseum' ? undefined : first;
  return {
    hero,
    watch: creatures.slice(hero ? 1 : 0),
    creatures,
    stones: totemsFromRecords(brought),
    items: team?.items ?? [],
  };
}

// Words

export function prizeLine({ prize_dust, split }: { prize_dust: number; split: PrizeSplit }): string {
  const names = { winner: translate('winner takes all'), top3: translate('top 3'), top4: translate('top 4') };
  return translate('{n} dust · {split}', { n: prize_dust, split: names[split] });
}

export const spacedCode = (code: string): string => [...code].join(' ');

export function breakText(broken: RuleBreak): string {
  switch (broken.kind) {
    case 'level':
      return translate(
        broken.n === 1
          ? '1 Ombrel is above level {cap} and will play at level {cap}.'
          : '{n} Ombrels are above level {cap} and will play at level {cap}.',
        broken,
      );
    case 'size':
      return translate('Your Watch has {have} Ombrels; only the first {max} will play.', broken);
    case 'totems':
      return translate('Totems are not allowed: yours stay at home.');
    case 'items':
      return translate('Items are not allowed: yours stay at home.');
    // An unknown kind of break gives an empty text instead of undefined.
    default:
      return '';
  }
}
