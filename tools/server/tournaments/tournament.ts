// A tournament as the server keeps it, and how one is founded.
import { randomUUID } from 'node:crypto';
import type { TournamentDispute, TournamentDraft, TournamentRecord } from '../../../src/net/types.ts';
import { checkAfflictionPool } from '../../../src/tables/tournament-draft.ts';
import {
  clampMinPlayers,
  normalizeTournamentRules,
  webAddress,
  type TournamentRules,
} from '../../../src/tables/tournament-rules.ts';
import { isoTime, minute } from '../clock.ts';
import { randomCode, type Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import type { TableShape } from '../store/table.ts';
import type { Call, World } from '../world.ts';

export interface Tournament {
  id: string;
  /** What the players are told. */
  record: TournamentRecord & { rules: TournamentRules };
  /** When the final was decided. */
  finishedAt?: number;
  /**
   * Kept beside the record and not in it, because detailFor shows each viewer only some of them.
   */
  disputes: (TournamentDispute & { link: string; game?: number })[];
  /** What players have against it, by who said so. There is nobody here to read it. */
  reports: Record<string, string>;
}

/**
 * In milliseconds, like the clock's now, so the two can be compared directly.
 */
export const startOf = ({ record }: Tournament): number => Date.parse(record.starts_at);

/**
 * With a start at 12:00 and 10 minutes of check-in, it opens at 11:50.
 */
export const checkinOpensAt = (tournament: Tournament): number =>
  startOf(tournament) - tournament.record.checkin_minutes * minute;

/**
 * The columns are worked out from the record and are what the queries can ask for: listFor filters
 * by status and start, freeCode by code.
 */
export const tournamentsTable: TableShape<Tournament> = {
  name: 'tournaments',
  columns: {
    status: ({ record }) => record.status,
    starts_at: startOf,
    // Only private tournaments have a code; the others get null and so never match a search for
    // one.
    code: ({ record }) => record.code ?? null,
  },
  indexes: ['status, starts_at', 'code'],
};

const videoAddress = /(^|\.)(youtube\.com|youtu\.be|twitch\.tv|vimeo\.com)$/;

/** The prize leaves the founder's purse at once. */
export function found(
  { world, me, now }: Call,
  draft: Omit<TournamentDraft, 'rules'> & { rules?: unknown },
): Tournament {
  const start = Date.parse(draft.starts_at);
  // Written as a negation because a date that cannot be read gives NaN, for which every comparison
  // is false: it is refused here too.
  if (!(start > now)) throw new Refusal('the start has to be in the future');
  if (checkAfflictionPool(draft.pool)) throw new Refusal('that pool of afflictions will not do');
  const links = draft.links.map(({ label, url }) => {
    const address = webAddress(url);
    if (!address) throw new Refusal('a link has to begin with http:// or https://');
    return { label, url: address.href, video: videoAddress.test(address.hostname) };
  });
  if (me.dust < draft.prize_dust) throw new Refusal('not enough dust for that prize');
  // Comes after the refusals above, so a draft that is turned down by them costs nothing.
  me.dust -= draft.prize_dust;

  const id = randomUUID();
  const rules = normalizeTournamentRules(draft.rules);
  rules.minPlayers = clampMinPlayers(rules.minPlayers, draft.max_players);
  // The draft is spread first, so that the checked rules and links, the start in ISO form and the
  // server's own fields replace whatever it brought along.
  const record: Tournament['record'] = {
    ...draft,
    id,
    rules,
    links,
    starts_at: isoTime(start),
    version: 1,
    status: 'open',
    creator: me.id,
    entries: [],
    ...(draft.private ? { code: freeCode(world) } : {}),
  };
  // Puts the tournament among the founder's own, which is how a private one gets on their list.
  remember(me, id);
  return world.tournaments.put({ id, record, disputes: [], reports: {} });
}

/**
 * Draws again until no stored tournament has the code, since a code has to lead to a single one.
 */
function freeCode(world: World): string {
  const code = randomCode();
  return world.tournaments.count('code = ?', code) === 0 ? code : freeCode(world);
}

export function remember(player: Player, id: string): void {
  // The Set keeps an id from being listed twice when a player enters again with another team.
  player.tournaments = [...new Set([...(player.tournaments ?? []), id])];
}

/**
 * Gives the stored entry itself and no copy: enter and checkIn write to it, and leave looks it up
 * by identity.
 */
export const entryOf = ({ record }: Tournament, player: string) =>
  record.entries.find((entry) => entry.player === player);

export const takesPart = (tournament: Tournament, player: string): boolean =>
  tournament.record.creator === player || entryOf(tournament, player) !== undefined;

export function checkAccess(tournament: Tournament, me: Player, code: string | undefined): void {
  const { record } = tournament;
  // Those who take part need no code; everybody else has to bring the right one on each call that
  // is checked.
  if (record.private && code !== record.code && !takesPart(tournament, me.id))
    throw new Refusal('that tournament is private', 403);
}

export function checkFounder({ record }: Tournament, me: Player): void {
  if (record.creator !== me.id) throw new Refusal('only its founder can do that', 403);
}
