// Finding another village to fight, and what comes of the fight.
import * as v from 'valibot';
import { answer, slowAnswer, type ServerAnswers } from '../calls/answer.ts';
import { count, ground, id, log, sentHero, text, tick, worn } from '../calls/schemas.ts';
import { judge, takeLog, takeReport } from '../duels/judge.ts';
import { duelLineUp, matchSetup, mySeat, type Seat } from '../duels/matches.ts';
import { joinQueue, leaveQueue } from '../duels/queue.ts';
import { rulesOf } from '../fights/checker.ts';
import { keepMatchReplay, looksOf } from '../fights/replays.ts';
import { talentsOf } from '../players/rewards.ts';
import { Refusal } from '../refusal.ts';

/**
 * A page's claim about how its match ended. `winner` may be null, a `dead` that is missing or null
 * is read as null, and `pvp` takes the number 2 and nothing else.
 */
const report = v.object({
  winner: v.nullable(id),
  tick,
  hash: text(100),
  forfeit: v.boolean(),
  dead: v.nullish(tick, null),
  pvp: v.literal(2),
});
const matchLog = v.object({ matchId: id, ...log });
/**
 * `worn` is what the uploader had on and `otherWorn` what the opponent had on; both go into the
 * kept replay as they were sent.
 */
const replayUpload = v.object({ matchId: id, ...log, version: text(40), worn, otherWorn: worn });

/** `check` asks the page for its log: while that is missing, and until the result is known. */
const recordFor = ({ match: { record }, own }: Seat) => ({
  ...record,
  check: record.status === 'open' ? own.report !== undefined : own.verdict === undefined,
});

export const duelAnswers = {
  matchQueue: answer([sentHero, ground], (call, hero, where) =>
    joinQueue(call, where, duelLineUp(call.me, where, hero)),
  ),
  matchCancel: answer([], leaveQueue),
  matchGet: answer([id], (call, matchId) => {
    const seat = mySeat(call, matchId);
    // This has to come before the record is read, so that anything settled here already shows in
    // the reply.
    judge(call, seat.match);
    return recordFor(seat);
  }),
  matchReport: answer([id, report], (call, matchId, told) => {
    const seat = mySeat(call, matchId);
    // Null passes along with the two players of the match, so a report without a winner is
    // accepted. Any other id is refused before the report is taken.
    if (![null, seat.own.player, seat.other.player].includes(told.winner)) {
      throw new Refusal('nobody of that name was in the match');
    }
    takeReport(call, seat, told);
    return recordFor(seat);
  }),
  matchFinish: slowAnswer([matchLog], async (slow, handedIn) => {
    // The match may move on during this wait, so the seat is looked up afresh in the step below
    // instead of being fetched beforehand and carried over.
    await takeLog(slow, handedIn);
    return slow.step((call) => ({ waiting: mySeat(call, handedIn.matchId).match.record.status === 'open' }));
  }),
  replaySave: slowAnswer([replayUpload], async (slow, upload) => {
    // The match id only serves to find the seat. It is split off here so that it does not end up
    // inside the kept replay.
    const { matchId, ...recorded } = upload;
    const seat = slow.step((call) => mySeat(call, matchId));
    // An open match is enough of an end once the player's own report is in; the opponent's is not
    // waited for.
    if (seat.match.record.status === 'open' && !seat.own.report)
      throw new Refusal('that match has no end yet', 409);
    if (!(await takeLog(slow, upload))) throw new Refusal('that is not how the match went', 422);
    return slow.step((call) => {
      // Looked up a second time because the log was awaited in between.
      const { match, side: board } = mySeat(call, matchId);
      const { record } = match;
      const setup = matchSetup(record);
      const replay = { v: 1, kind: 'match', ground: setup.ground, setup, board, rules: rulesOf(match) };
      // The uploader comes first: on board 1, `own` is `hero_b` and `other` is `hero_a`.
      const [own, other] = board === 0 ? [record.hero_a, record.hero_b] : [record.hero_b, record.hero_a];
      // Later spreads win, so the looks have to stay last: they come from the heroes in the match
      // record, not from the upload.
      keepMatchReplay(call, record, {
        ...replay,
        ...recorded,
        looks: looksOf(own),
        otherLooks: looksOf(other),
      });
      return { kept: true };
    });
  }),
  /** The experience itself comes with the rest of the duel's pay, whatever the page claims and even if it never asks. */
  talentsAwardMatch: answer([id, count(0, 1_000_000)], (call, matchId) => {
    const { match, own } = mySeat(call, matchId);
    if (match.record.status === 'open') throw new Refusal('that match has no end yet', 409);
    // A verdict without an outcome is refused like a missing one, so a finished match alone is not
    // enough.
    if (!own.verdict?.outcome) throw new Refusal('that is not how the match went', 422);
    return talentsOf(call.me, call.now);
  }),
} satisfies Partial<ServerAnswers>;
