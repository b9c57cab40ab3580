// How a duel ends when two players tell of it. Whoever gives up is believed. Any other win needs a sound log: one that
// comes out as claimed when it is played again, and that agrees with what the server has witnessed.
import { createHash } from 'node:crypto';
import { silenceMs } from '../../../src/net/match/room.ts';
import type { MatchReport } from '../../../src/net/types.ts';
import type { SlowCall } from '../calls/answer.ts';
import { durationOf, second } from '../clock.ts';
import type { CheckOrder, CheckResult, Outcome } from '../fights/check-worker.ts';
import { rulesOf } from '../fights/checker.ts';
import { Refusal } from '../refusal.ts';
import type { Moment, World } from '../world.ts';
import {
  matchSetup,
  mySeat,
  otherSide,
  seatAt,
  type Match,
  type Seat,
  type Side,
  type SideIndex,
  type Verdict,
} from './matches.ts';
import { abandon, payDuel, settle } from './settle.ts';
import { forgottenAt, isThere, noShowAt } from './waiting.ts';
import { aheadMs, contradiction, isAway, isSilent, noteSilence } from './witness.ts';

/** The other log is waited for this long, which is less than the page waits for the result. */
const otherLogMs = 4 * second;
/** An honest board can be behind by this much: any longer in a hidden tab, and the other side claims a forfeit. */
const behindMs = silenceMs + 5 * second;
/** Whoever has waited for so long on the road may go, and loses nothing by it. */
const patienceMs = 20 * second;

// What the sides tell

export function takeReport(moment: Moment, { match, side, own, other }: Seat, told: MatchReport): void {
  if (match.record.status !== 'open') return;
  noteSilence(moment, match);
  own.report = { ...told, at: moment.now };
  if (hasWaitedInVain(moment, match, own, other)) return abandon(moment, match);
  // Whoever has handed in a sound log has nothing left to give up.
  const givesUp = told.winner === other.player && typeof told.dead !== 'number' && !own.verdict?.outcome;
  if (givesUp) settle(moment, match, otherSide(side), 'finished');
  else judge(moment, match);
}

/** A tournament's game goes to whoever stays until its time is up. */
const hasWaitedInVain = ({ now }: Moment, { record }: Match, own: Side, other: Side): boolean =>
  !record.tournament && other.joinedAt === undefined && now - (own.joinedAt ?? now) >= patienceMs;

export interface HandedInLog {
  matchId: string;
  ticks: number;
  hash: string;
  commands: readonly unknown[];
}

/** Plays a side's log again. The first one that it hands in counts; answers whether this is that one, and sound. */
export async function takeLog({ world, step }: SlowCall, log: HandedInLog): Promise<boolean> {
  const { matchId, ticks, hash, commands } = log;
  const digest = createHash('sha256')
    .update(JSON.stringify([ticks, hash, commands]))
    .digest('hex');
  const before = step((call) => {
    const seat = mySeat(call, matchId);
    // It would stand whatever the other side does until then.
    if (!world.takesFastRuns && durationOf(ticks) > call.now - seat.match.createdAt + aheadMs) {
      throw new Refusal('that match has no end yet', 409);
    }
    return seat;
  });
  const order = {
    kind: 'side',
    setup: matchSetup(before.match.record),
    rules: rulesOf(before.match),
    side: before.side,
    commands,
    ticks,
  } as const;
  const played = before.own.verdict ? undefined : await checkedMeanwhile(world, before, order);

  return step((call) => {
    const seat = mySeat(call, matchId);
    const { match, own } = seat;
    noteSilence(call, match);
    const outcome = own.verdict || !played ? undefined : soundOutcome(call, seat, log, played);
    own.verdict ??= { at: call.now, digest, ticks, ...(outcome ? { outcome } : {}) };
    judge(call, match);
    if (isWanting(match)) judgeByLogs(call, match);
    payDuel(call, match);
    return own.verdict.digest === digest && own.verdict.outcome !== undefined;
  });
}

/** No rating has moved for want of a log, which may still come. */
const isWanting = ({ record, begunAt }: Match): boolean =>
  record.status === 'abandoned' && record.rated === true && begunAt !== undefined;

/** Other logs may be played first, and nobody may lose by that. */
async function checkedMeanwhile(
  world: World,
  { match, side }: Seat,
  order: CheckOrder,
): Promise<CheckResult> {
  const log = logOf(match, side);
  world.logsInCheck.add(log);
  try {
    return await world.checker.check(order);
  } finally {
    world.logsInCheck.delete(log);
  }
}

const logOf = ({ id }: Match, side: SideIndex): string => `${id}/${side}`;

function soundOutcome(
  moment: Moment,
  seat: Seat,
  log: HandedInLog,
  played: CheckResult,
): Outcome | undefined {
  const refuse = (why: string): undefined => {
    console.warn(`[duels] side ${seat.side} of ${seat.match.id} is not believed: ${why}`);
  };
  if (!played.ok) return refuse(played.why);
  if (played.hash !== log.hash) return refuse('it comes out another way');
  if (seat.own.hasFallen && played.outcome?.deadAt === null)
    return refuse("it leaves out its own crystal's fall");
  const why = contradiction(moment, seat, log.ticks, played.exchange!);
  return why === undefined ? played.outcome : refuse(why);
}

// Deciding

/** Those that time alone may have decided; the others are judged when something comes from their players. */
export function judgeOpenMatches(moment: Moment): void {
  const { world, now } = moment;
  for (const match of world.matches.where("status = 'open' and look_at <= ?", now)) judge(moment, match);
}

/** Settles the match if that can be done by now. */
export function judge(moment: Moment, match: Match): void {
  if (match.record.status !== 'open') return;
  noteSilence(moment, match);
  if (judgeByLogs(moment, match)) return;
  if (!match.begunAt) judgeNoShow(moment, match);
  else if (moment.now > forgottenAt(match)) abandon(moment, match);
}

/** Answers whether the logs that are in could settle the match. */
function judgeByLogs(moment: Moment, match: Match): boolean {
  const [a, b] = match.sides;
  if (a.verdict && b.verdict) {
    judgeByBothLogs(moment, match, a.verdict, b.verdict);
    return true;
  }
  const seat = seatAt(match, a.verdict ? 0 : 1);
  const { verdict } = seat.own;
  return match.begunAt !== undefined && verdict !== undefined && judgeByOneLog(moment, seat, verdict);
}

function judgeByBothLogs(moment: Moment, match: Match, a: Verdict, b: Verdict): void {
  if (!a.outcome && !b.outcome) settle(moment, match, null, 'disputed');
  else if (!a.outcome || !b.outcome) settle(moment, match, a.outcome ? 0 : 1, 'finished');
  else settle(moment, match, outlasted(match, a, b), 'finished');
}

/** The winner by two sound logs; null for a draw. */
function outlasted(match: Match, a: Verdict, b: Verdict): SideIndex | null {
  const { stopped } = match;
  if (stopped && (stands(a) || stands(b))) {
    // Whoever stopped first has lost, however well its log goes on from there.
    const stayer = otherSide(stopped.side);
    return stoodAt(match, stayer === 0 ? a : b, stopped.at) ? stayer : stopped.side;
  }
  // Neither has fallen and neither has left: it was the lines that ended it.
  if (stands(a) && stands(b)) return null;
  // A crystal that stands is believed to go on standing for as long as its board may be behind, and no longer.
  const stoodUntil = ({ outcome, ticks }: Verdict): number =>
    outcome?.deadAt == null ? durationOf(ticks) + behindMs : durationOf(outcome.deadAt);
  if (stoodUntil(a) === stoodUntil(b)) return null;
  return stoodUntil(a) > stoodUntil(b) ? 0 : 1;
}

/** Answers whether the match could be settled without the other side's log. */
function judgeByOneLog(moment: Moment, { match, side, own, other }: Seat, verdict: Verdict): boolean {
  const { world, now } = moment;
  const { record, stopped } = match;
  const isOnItsWay = world.logsInCheck.has(logOf(match, otherSide(side)));
  const isDue = record.status !== 'open' || now - verdict.at >= otherLogMs;
  if (!verdict.outcome || isOnItsWay || !isDue) return false;

  if (stopped?.side === side) {
    // A rating is won by nobody who shows no log, but a tournament has to go on.
    if (record.rated || !isSilent(moment, other)) return false;
    settle(moment, match, otherSide(side), 'finished');
    return true;
  }
  // After both lines have failed a tournament's game is played again, and whoever stays away loses that one.
  if (record.tournament && !stopped && own.lostAt !== undefined && isSilent(moment, other)) {
    if (now - verdict.at < silenceMs) return false;
    abandon(moment, match);
    return true;
  }
  // Where both crystals may have fallen, the other side gets the time to say when theirs did.
  const isGone = stands(verdict)
    ? stopped !== undefined || hasLeftFirst(moment, own, other, verdict)
    : stopped !== undefined && isSilent(moment, other);
  if (!isGone || !stoodAt(match, verdict, stopped?.at ?? other.heardAt ?? now)) return false;
  const isForfeit = !other.report && (own.report?.forfeit === true || !stands(verdict));
  settle(moment, match, side, isForfeit ? 'forfeited' : 'finished');
  return true;
}

/** When both lines were down, the first one back has not won by that, however late the other is. */
const hasLeftFirst = (moment: Moment, own: Side, other: Side, { at }: Verdict): boolean =>
  own.lostAt === undefined &&
  isAway(moment, other) &&
  (other.gone === 'left' || moment.now - at >= silenceMs);

const stands = ({ outcome }: Verdict): boolean => outcome?.deadAt === null;

/** Whether the log shows a crystal that stood at that time. Any crystal stands in one that is short enough. */
const stoodAt = ({ begunAt = 0 }: Match, { ticks, outcome }: Verdict, time: number): boolean =>
  begunAt + durationOf(outcome?.deadAt ?? ticks) + behindMs >= time;

/** No rating moves for a duel that never began, but a tournament has to go on. */
function judgeNoShow(moment: Moment, match: Match): void {
  if (moment.now < noShowAt(match)) return;
  const came = ([0, 1] as const).find((side) => isThere(match.sides[side]));
  if (came !== undefined && match.record.tournament) settle(moment, match, came, 'forfeited');
  else abandon(moment, match);
}
