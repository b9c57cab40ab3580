// Tournaments: founding and entering them, the moves of a series, disputes.
import * as v from 'valibot';
import { seriesKey } from '../../../src/tables/tournament-bracket.ts';
import type { SeriesSide } from '../../../src/tables/tournament-draft.ts';
import {
  BRACKET_SIZES,
  checkinMinuteChoices,
  draftSecondChoices,
  MIN_PRIZE_DUST,
  seriesCheckinMinuteChoices,
  tournamentLimits as most,
  webAddress,
} from '../../../src/tables/tournament-rules.ts';
import { answer, type ServerAnswers } from '../calls/answer.ts';
import { count, id, ids, label, list, sentHero, text } from '../calls/schemas.ts';
import { Refusal } from '../refusal.ts';
import { callOff, withTournament } from '../tournaments/advance.ts';
import { checkIn, checkOpen, enter, leave } from '../tournaments/entries.ts';
import { keepLogo } from '../tournaments/logo.ts';
import {
  award,
  checkInSide,
  checkPhase,
  currentMatch,
  draftMove,
  pairingsOf,
  sideOf,
  type Pairing,
} from '../tournaments/series.ts';
import { actionsFor, detailFor, listFor } from '../tournaments/telling.ts';
import { checkAccess, checkFounder, found, type Tournament } from '../tournaments/tournament.ts';
import type { Call } from '../world.ts';

/**
 * Only the length is bounded here. How a link has to begin is checked where a dispute is opened,
 * and there an empty one stands for no link.
 */
const address = text(most.address);
/**
 * May be left out; `checkAccess` then gets undefined and decides without a code.
 */
const code = v.optional(text(20));
const reason = v.picklist(['disconnect', 'cheating', 'stalling', 'rules', 'other']);

/**
 * What a founder asks for. Sizes and times must be among the listed choices, and a sponsor left
 * out becomes an empty text. `rules` is let through in any shape, so whoever reads it must not
 * count on one.
 */
const draft = v.object({
  name: v.pipe(label(most.name), v.minLength(most.shortestName)),
  about: text(most.about),
  rules: v.unknown(),
  pool: ids,
  max_players: v.picklist(BRACKET_SIZES),
  starts_at: text(40),
  checkin_minutes: v.picklist(checkinMinuteChoices),
  match_checkin_minutes: v.picklist(seriesCheckinMinuteChoices),
  draft_seconds: v.picklist(draftSecondChoices),
  prize_dust: count(MIN_PRIZE_DUST, Number.MAX_SAFE_INTEGER),
  split: v.picklist(['winner', 'top3', 'top4']),
  sponsor: v.optional(label(most.sponsor), ''),
  links: list(v.object({ label: label(most.linkLabel), url: address }), most.links),
  private: v.boolean(),
});

/** A move in a tournament; nothing of the answer is read. */
function move(call: Call, tournamentId: string, work: (tournament: Tournament) => void): object {
  // The work is done on the tournament that `withTournament` hands over, and a refusal thrown
  // inside it reaches the caller in place of the empty answer.
  withTournament(call, tournamentId, work);
  return {};
}

/**
 * Searched anew on each call, and undefined when no pairing has that key, so each caller has to
 * deal with a series that is gone.
 */
const pairingAt = (call: Call, tournament: Tournament, key: string): Pairing | undefined =>
  pairingsOf(call, tournament).find(({ series }) => seriesKey(series) === key);

/**
 * Finds the series and the side the caller plays on, or refuses. An unknown series and one between
 * other players get the same words.
 */
function ownSeries(call: Call, tournament: Tournament, key: string): [Pairing, SeriesSide] {
  const pairing = pairingAt(call, tournament, key);
  const side = pairing && sideOf(pairing, call.me.id);
  // Side 0 is a real side, so it is compared with undefined; a plain truth test would turn that
  // player away.
  if (!pairing || side === undefined) throw new Refusal('that is not your series', 403);
  return [pairing, side];
}

/** A dispute's id begins with its tournament's. */
function onOpenDispute(
  call: Call,
  disputeId: string,
  work: (tournament: Tournament, dispute: Tournament['disputes'][number]) => void,
): object {
  // For the dispute "abc/2" this gives the tournament "abc". The whole id is then looked for among
  // that tournament's disputes.
  return move(call, disputeId.split('/')[0]!, (tournament) => {
    const dispute = tournament.disputes.find((one) => one.id === disputeId);
    if (!dispute) throw new Refusal('no such dispute', 404);
    // An escalated dispute is no longer open either, so once escalated it can be neither escalated
    // again nor ruled on through here.
    if (dispute.status !== 'open') throw new Refusal('that dispute is not open', 409);
    work(tournament, dispute);
  });
}

export const tournamentAnswers = {
  listTournaments: answer([], (call) => ({ tournaments: listFor(call), actions: actionsFor(call) })),
  myTournamentActions: answer([], (call) => ({ now: call.now, actions: actionsFor(call) })),
  getTournament: answer([id, code], (call, tournamentId, known) => {
    // The callback changes nothing and hands the tournament straight back.
    const tournament = withTournament(call, tournamentId, (upToDate) => upToDate);
    // Must come before the details are put together, so that nobody without access gets to see
    // them.
    checkAccess(tournament, call.me, known);
    return detailFor(call, tournament);
  }),
  findTournament: answer([text(20)], ({ world }, typed) => ({
    id: world.tournaments.first('code = ?', typed)?.id ?? null,
  })),

  createTournament: answer([draft], (call, wanted) => {
    // The new tournament is not sent back whole: the id and the code are enough to open it.
    const { record } = found(call, wanted);
    return { id: record.id, code: record.code };
  }),
  uploadTournamentLogo: answer([id, v.string()], (call, tournamentId, data) =>
    move(call, tournamentId, (tournament) => {
      // Ahead of the writing, so a stranger's picture never replaces the logo.
      checkFounder(tournament, call.me);
      keepLogo(call.world, tournament, data);
    }),
  ),
  cancelTournament: answer([id], (call, tournamentId) =>
    move(call, tournamentId, (tournament) => {
      // Both checks come before the calling off: first that the caller is the founder, then that
      // the tournament is still open.
      checkFounder(tournament, call.me);
      checkOpen(tournament);
      callOff(call, tournament);
    }),
  ),

  joinTournament: answer(
    [id, sentHero, code, v.optional(v.boolean(), false)],
    (call, tournamentId, hero, known, preview) =>
      withTournament(call, tournamentId, (tournament) => {
        // Entering gives an answer the page reads, so this does not go through `move`. The access
        // check applies to a preview as well.
        checkAccess(tournament, call.me, known);
        return { breaks: enter(call, tournament, hero, preview) };
      }),
  ),
  leaveTournament: answer([id], (call, tournamentId) =>
    move(call, tournamentId, (tournament) => leave(call, tournament)),
  ),
  checkInTournament: answer([id], (call, tournamentId) =>
    move(call, tournamentId, (tournament) => checkIn(call, tournament)),
  ),

  checkInSeries: answer([id, id], (call, tournamentId, key) =>
    move(call, tournamentId, (tournament) => checkInSide(...ownSeries(call, tournament, key))),
  ),
  sendDraftMove: answer(
    [id, id, v.picklist(['ban', 'pick']), id],
    (call, tournamentId, key, kind, affliction) =>
      move(call, tournamentId, (tournament) =>
        draftMove(...ownSeries(call, tournament, key), kind, affliction, call.now),
      ),
  ),
  startSeriesGame: answer([id, id], (call, tournamentId, key) =>
    withTournament(call, tournamentId, (tournament) => {
      // The side does not matter here, but the call still turns away anybody who is not in the
      // series.
      const [pairing] = ownSeries(call, tournament, key);
      // The match below is taken to exist without a test, which rests on this check of the phase.
      checkPhase(pairing, 'playing');
      return { match: currentMatch(pairing)!.record };
    }),
  ),

  openDispute: answer(
    [id, id, reason, text(most.note), address, v.optional(count(0, 100))],
    (call, tournamentId, series, why, note, link, game) =>
      move(call, tournamentId, (tournament) => {
        const { disputes, record } = tournament;
        const opened_by = call.me.id;
        // The result is dropped; the call is made for its refusal, so that only the two sides of a
        // series can dispute it.
        ownSeries(call, tournament, series);
        if (record.status === 'paid') throw new Refusal('the series has moved on', 409);
        // An empty link is allowed and means that none was given.
        if (link !== '' && !webAddress(link))
          throw new Refusal('a link has to begin with http:// or https://');
        // One unresolved dispute for each player and series. An escalated one still counts, while
        // the opponent's does not, so both sides may have one open at once.
        if (
          disputes.some(
            (one) => one.series === series && one.opened_by === opened_by && one.status !== 'resolved',
          )
        )
          throw new Refusal('you already have a dispute open on that series', 409);
        // The number in the id is the length of the list before the push: the first is "abc/0",
        // the next "abc/1". Ids stay unique only as long as disputes are never taken out of the
        // list.
        disputes.push({
          id: `${tournamentId}/${disputes.length}`,
          series,
          opened_by,
          reason: why,
          note,
          link,
          game,
          status: 'open',
        });
      }),
  ),
  escalateDispute: answer([id], (call, disputeId) =>
    onOpenDispute(call, disputeId, (_, dispute) => {
      // Somebody else's dispute is answered as if it did not exist.
      if (dispute.opened_by !== call.me.id) throw new Refusal('no such dispute', 404);
      dispute.status = 'escalated';
    }),
  ),
  ruleDispute: answer(
    [id, v.picklist(['upheld', 'awarded']), v.optional(v.picklist([0, 1]))],
    (call, disputeId, ruling, side) =>
      onOpenDispute(call, disputeId, (tournament, dispute) => {
        // The dispute has been found and is open by now; only the founder may rule on it.
        checkFounder(tournament, call.me);
        // Only an award changes the series and needs a side. With `upheld` the ruling is merely
        // written down and a side that was sent is ignored.
        if (ruling === 'awarded') {
          const pairing = pairingAt(call, tournament, dispute.series);
          // Compared with undefined because 0 is a valid side.
          if (side === undefined) throw new Refusal('the server did not understand that');
          if (!pairing) throw new Refusal('the series has moved on', 409);
          // Any refusal up to here leaves the dispute open, as it is marked resolved only
          // afterwards, and the founder can try again.
          award(pairing, side);
        }
        Object.assign(dispute, { status: 'resolved', ruling });
      }),
  ),
  reportTournament: answer([id, text(most.report)], (call, tournamentId, why) =>
    move(call, tournamentId, ({ reports }) => {
      // Kept under the reporter's id, so a second report from the same player replaces the first.
      reports[call.me.id] = why;
    }),
  ),
} satisfies Partial<ServerAnswers>;
