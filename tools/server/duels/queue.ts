// Strangers who want a rated duel. Whoever waits asks again every few seconds, and is forgotten otherwise.
import type { HeroRecord, MatchRecord } from '../../../src/net/types.ts';
import { second } from '../clock.ts';
import { playerById, type Ground } from '../players/player.ts';
import type { Call } from '../world.ts';
import { openSeatOf, startMatch, type Seat } from './matches.ts';
import { scoreOf } from './scores.ts';
import { abandon } from './settle.ts';

const patienceMs = 12 * second;
/** How far apart two ratings may be: at first, and more for each second of waiting. */
const window = { first: 200, perSecond: 25 };

export interface Waiting {
  player: string;
  hero: HeroRecord;
  ground: Ground;
  rating: number;
  since: number;
  askedAt: number;
}

/** A duel that the queue has just made, and that the player has not come to yet. */
function freshSeat({ world, me, now }: Call): Seat | undefined {
  const seat = openSeatOf(world, me.id);
  const isFresh = seat?.match.record.rated && !seat.own.joinedAt && now - seat.match.createdAt < patienceMs;
  return isFresh ? seat : undefined;
}

/** The duel, once there is somebody to fight. */
export function joinQueue(call: Call, ground: Ground, hero: HeroRecord): MatchRecord | null {
  const { world, me, now } = call;
  const { queue } = world;
  const paired = freshSeat(call)?.match.record;
  if (paired?.ground === ground) return paired;

  for (const { player, askedAt } of queue.values()) if (now - askedAt > patienceMs) queue.delete(player);
  const { rating } = scoreOf(me, ground);
  const since = queue.get(me.id)?.since ?? now;
  const fits = (other: Waiting): boolean => {
    const waited = (now - Math.min(since, other.since)) / second;
    return Math.abs(other.rating - rating) <= window.first + window.perSecond * waited;
  };
  const other = [...queue.values()].find((one) => one.player !== me.id && one.ground === ground && fits(one));
  if (!other) {
    queue.set(me.id, { player: me.id, hero, ground, rating, since, askedAt: now });
    return null;
  }
  queue.delete(me.id);
  queue.delete(other.player);
  const first = { player: playerById(world, other.player), hero: other.hero };
  return startMatch(call, first, { player: me, hero }, { ground, rated: true });
}

/** A moment too late is not too late: the other side would wait for somebody who never comes. */
export function leaveQueue(call: Call): void {
  call.world.queue.delete(call.me.id);
  const seat = freshSeat(call);
  if (seat) abandon(call, seat.match);
}
