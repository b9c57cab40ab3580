// What the server has seen of a duel while it carried the messages. Each log is held against that, so neither side can
// put the other in the wrong by what it hands in.
import { isCount } from '../../../src/net/match/ordering.ts';
import { silenceMs } from '../../../src/net/match/room.ts';
import { mostCommands } from '../../../src/td/replay/check.ts';
import { isRecord, type Fields } from '../../../src/td/untrusted.ts';
import { durationOf, second } from '../clock.ts';
import type { Exchange } from '../fights/check-worker.ts';
import { crossingText } from '../fights/crossing.ts';
import type { TableShape } from '../store/table.ts';
import type { Moment, World } from '../world.ts';
import { otherSide, type Match, type Seat, type Side, type SideIndex } from './matches.ts';
import { isThere } from './waiting.ts';

/** Signs of life come every second; whoever has missed some of them was gone. */
const missedMs = 3 * second;
/** In letters; no honest one comes near it. */
const longestCommand = 1000;
/** What was passed on just before the end may not have been acted on. */
const lateMs = 15 * second;
/** A page's clock may be ahead of the server's by this much. */
export const aheadMs = 15 * second;

/** A command that was passed on to the other side. */
export interface Relayed {
  id: string;
  match: string;
  from: SideIndex;
  /** The receiver obeys them by this number, and waits at a gap. */
  seq: number;
  text: string;
  at: number;
}

export const relayedTable: TableShape<Relayed> = {
  name: 'relayed',
  columns: { match_id: ({ match }) => match, sender: ({ from }) => from, seq: ({ seq }) => seq },
  indexes: ['match_id, sender, seq'],
};

// Watching

export function sawJoin(moment: Moment, { match, own, other }: Seat): void {
  const { now } = moment;
  noteSilence(moment, match);
  own.joinedAt ??= now;
  own.heardAt = now;
  delete own.gone;
  if (match.begunAt || !isThere(other)) return;
  match.begunAt = now;
  other.heardAt = now;
}

export function sawLeave({ own }: Seat, how: NonNullable<Side['gone']>): void {
  own.gone = how;
}

/** Answers whether the message may be passed on. `isHeard` says that the other side is in the channel. */
export function sawMessage(
  moment: Moment,
  seat: Seat,
  event: string,
  said: Fields,
  isHeard: boolean,
): boolean {
  const { match, side, own, other } = seat;
  if (said.from !== own.player) return false;
  if (event === 'cmd' && !(isHeard && noteCommand(moment, seat, said))) return false;
  if (match.record.status !== 'open') return true;
  noteSilence(moment, match);
  // Only what the other page takes for a sign of life.
  if (event === 'tick' || event === 'snap') own.heardAt = moment.now;
  // After so long a silence a page tells what it has made of it, and not who has left or fallen first.
  if (match.sides.some(({ lostAt }) => lostAt !== undefined)) return true;
  const deadAt = event === 'snap' && isRecord(said.snap) ? said.snap.deadAt : undefined;
  // Of two crystals the first to fall has lost, though a page out of sight tells of it later. The duel has been over since
  // the first news all the same: whoever brought them owes no further sign of life.
  // Whoever has given up or fallen silent has lost, whatever falls after that.
  const earliest = match.stopped ? (match.stopped.fellAt ?? 0) : Infinity;
  // Nobody can tell of a fall to come: whoever does has fallen by now, and no later fall of the other side changes that.
  const fellAt = typeof deadAt === 'number' ? Math.min(deadAt, latestTick(moment, match)) : Infinity;
  if (fellAt < Infinity) own.hasFallen = true;
  if (fellAt < earliest) match.stopped = { side, at: match.stopped?.at ?? moment.now, fellAt };
  if (event === 'bye') match.stopped ??= { side, at: moment.now };
  // It is said by whoever has lost, and by whoever is left alone.
  if (event === 'over') {
    const hasLeft = other.gone === 'left';
    match.stopped ??= hasLeft
      ? { side: otherSide(side), at: other.heardAt ?? moment.now }
      : { side, at: moment.now };
  }
  return true;
}

/** No board can have come further, even if its page's clock is ahead by as much as a log may be. */
const latestTick = ({ now }: Moment, { begunAt = now }: Match): number =>
  Math.ceil((now - begunAt + aheadMs) / durationOf(1));

/** Whoever falls silent for 30 s has stopped with their last word, though the other's crystal may have fallen since. */
export function noteSilence(moment: Moment, match: Match): void {
  if (!match.begunAt) return;
  for (const side of match.sides) if (isLost(moment, side)) side.lostAt ??= side.heardAt!;
  for (const side of [0, 1] as const) {
    const [own, other] = [match.sides[side], match.sides[otherSide(side)]];
    const { heardAt = 0 } = own;
    // When both fell silent together it was not the players who left, and the first one back has not stayed.
    const stayedUntil = Math.min(match.stopped?.at ?? Infinity, other.lostAt ?? other.heardAt ?? 0);
    if (isSilent(moment, own) && heardAt + missedMs < stayedUntil) match.stopped = { side, at: heardAt };
  }
}

/**
 * In the middle of the duel: whoever has told how it ended may be silent after that. While the server was down its page
 * has heard nothing either, so that counts as well.
 */
function isLost({ now }: Moment, { heardAt = now, report, verdict }: Side): boolean {
  const toldAt = Math.max(report?.at ?? 0, verdict?.at ?? 0);
  return toldAt < heardAt && now - heardAt >= silenceMs;
}

/** False for one without a number, and for one that is not what its number stood for before. */
function noteCommand({ world, now }: Moment, { match, side }: Seat, { cmd, seq }: Fields): boolean {
  if (!isCount(seq) || seq > mostCommands) return false;
  const id = `${match.id}/${side}/${seq}`;
  const text = crossingText(cmd);
  if (text.length > longestCommand) return false;
  const noted =
    world.relayed.get(id) ?? world.relayed.put({ id, match: match.id, from: side, seq, text, at: now });
  return noted.text === text;
}

// Telling

/** It was there, and nothing has come from it for 30 s in which the server could hear it. */
export function isSilent({ world: { openedAt }, now }: Moment, { heardAt }: Side): boolean {
  if (heardAt === undefined) return false;
  // The clock may have been set back since the server began.
  const listeningSince = openedAt > now ? 0 : openedAt;
  return now - Math.max(heardAt, listeningSince) >= silenceMs;
}

/** It was there, and has left the channel or fallen silent. */
export const isAway = (moment: Moment, side: Side): boolean =>
  side.heardAt !== undefined && (side.gone === 'left' || isSilent(moment, side));

const relayedFrom = (world: World, { id }: Match, side: SideIndex): Relayed[] =>
  world.relayed.where('match_id = ? and sender = ? order by seq', id, side);

/** Why a side's log cannot be the duel that took place, if it cannot. */
export function contradiction(
  moment: Moment,
  seat: Seat,
  ticks: number,
  { sent, heard }: Exchange,
): string | undefined {
  const { world, now } = moment;
  const { match, side } = seat;
  const outgoing = relayedFrom(world, match, side);
  const incoming = relayedFrom(world, match, otherSide(side));

  const paidFor = new Set(sent);
  if (outgoing.some(({ text }) => !paidFor.has(text))) return 'it sent what its log does not';

  const unheard = new Set(incoming.map(({ text }) => text));
  if (!heard.every((text) => unheard.delete(text))) return 'it heard what nobody sent';

  const end = Math.min(match.stopped?.at ?? now, (match.begunAt ?? now) + durationOf(ticks)) - lateMs;
  const firstExcused = incoming.findIndex(({ seq, at }, i) => seq !== i || at > end);
  const due = firstExcused < 0 ? incoming : incoming.slice(0, firstExcused);
  return due.some(({ text }) => text !== '' && unheard.has(text))
    ? 'it left out what was done to it'
    : undefined;
}
