// What one player is told of the tournaments.
import type { TournamentAction, TournamentReply, TournamentSummary } from '../../../src/net/types.ts';
import { seriesKey } from '../../../src/tables/tournament-bracket.ts';
import { draftTurn } from '../../../src/tables/tournament-draft.ts';
import { day } from '../clock.ts';
import type { Call } from '../world.ts';
import { withTournament } from './advance.ts';
import { pairingsOf, sideOf } from './series.ts';
import { checkinOpensAt, entryOf, startOf, takesPart, type Tournament } from './tournament.ts';

/**
 * How long a paid tournament stays on everybody's list, counted from its start and not from the
 * payment.
 */
const recentMs = 7 * day;

/**
 * The ids are those that remember has put on the player, for founding as well as for entering.
 */
const ownTournaments = (call: Call): Tournament[] =>
  (call.me.tournaments ?? []).map((id) => withTournament(call, id, (tournament) => tournament));

const isOver = ({ record }: Tournament): boolean => !['open', 'running'].includes(record.status);

/** What goes on or comes first, by its start; then what is over, the latest first. */
export function listFor(call: Call): TournamentSummary[] {
  const { world, me, now } = call;
  const own = ownTournaments(call);
  // Cancelled tournaments are not asked for here, so they show only to those who have them among
  // their own. The private ones drop out below in the same way.
  const listed = [
    ...world.tournaments.where("status in ('open', 'running', 'finished')"),
    ...world.tournaments.where("status = 'paid' and starts_at > ?", now - recentMs),
  ].filter(({ record }) => !record.private);
  // The Set compares objects, not ids: a tournament that is in both lists appears once because
  // both hold the same object.
  return [...new Set([...own, ...listed])]
    .sort(
      (a, b) =>
        Number(isOver(a)) - Number(isOver(b)) ||
        (isOver(a) ? startOf(b) - startOf(a) : startOf(a) - startOf(b)),
    )
    .map((tournament) => summaryOf(tournament, me.id));
}

function summaryOf(tournament: Tournament, viewer: string): TournamentSummary {
  const { record } = tournament;
  // The fields are picked by name, so the code, the entries and the bracket stay out of the list.
  // A new field has to be added in both lines to be shown.
  const { id, name, status, max_players, creator, starts_at, prize_dust, logo_path, sponsor, rules } = record;
  const shown = { id, name, status, max_players, creator, starts_at, prize_dust, logo_path, sponsor, rules };
  return {
    ...shown,
    private: record.private,
    players: record.entries.length,
    joined: entryOf(tournament, viewer) !== undefined,
  };
}

/** The code is for those who take part; a dispute for the founder and the two players of its series. */
export function detailFor(call: Call, tournament: Tournament): TournamentReply {
  const { me, now } = call;
  // Makes a copy without the code and leaves the record as it is.
  const { code: _, ...withoutCode } = tournament.record;
  // The keys of the viewer's own series, those that are done included, so that a dispute stays
  // visible after the end.
  const played = pairingsOf(call, tournament)
    .filter((pairing) => sideOf(pairing, me.id) !== undefined)
    .map(({ series }) => seriesKey(series));
  return {
    now,
    tournament: takesPart(tournament, me.id) ? tournament.record : withoutCode,
    disputes: tournament.disputes.filter(
      ({ series }) => tournament.record.creator === me.id || played.includes(series),
    ),
  };
}

export const actionsFor = (call: Call): TournamentAction[] =>
  ownTournaments(call).flatMap((tournament) => actionsIn(call, tournament));

function actionsIn(call: Call, tournament: Tournament): TournamentAction[] {
  const { id, name, status } = tournament.record;
  if (status === 'open') {
    // Compared with false on purpose: the founder has no entry, which gives undefined and so no
    // call to check in.
    const isDue =
      entryOf(tournament, call.me.id)?.checked_in === false && call.now >= checkinOpensAt(tournament);
    return isDue ? [{ id, name, phase: 'enter', mine: true, deadline: startOf(tournament) }] : [];
  }
  return pairingsOf(call, tournament).flatMap((pairing) => {
    const { phase, deadline, checkedIn, draft, games } = pairing.series;
    const side = sideOf(pairing, call.me.id);
    // A series that is over asks nothing of anybody. This also keeps the phase done out of the
    // lookup below, which has no answer for it.
    if (side === undefined || phase === 'done') return [];
    // Tells whether the player has to act or is waiting for the other. A series in which one only
    // waits is still listed, with mine false.
    const mine = {
      checkin: !checkedIn[side],
      draft: draftTurn(draft).side === side,
      playing: !games.at(-1)?.fought?.includes(side),
    }[phase];
    return [{ id, name, phase, mine, key: seriesKey(pairing.series), deadline }];
  });
}
