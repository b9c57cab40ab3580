// One friend asks another for a friendly duel. Each player has one challenge out at most.
import { randomUUID } from 'node:crypto';
import type { FriendsState, HeroRecord, MatchRecord } from '../../../src/net/types.ts';
import { minute } from '../clock.ts';
import { seatIn, startMatch, type Match } from '../duels/matches.ts';
import { abandon } from '../duels/settle.ts';
import { playerById, type Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import type { TableShape } from '../store/table.ts';
import type { Call } from '../world.ts';

const openMs = minute;
/** The answer is told this long after the challenge, and would be taken for that of the next one later. */
const toldMs = 2 * minute;

export interface Challenge {
  id: string;
  from: string;
  to: string;
  hero: HeroRecord;
  status: 'open' | 'accepted' | 'declined';
  match?: string;
  /** Milliseconds. */
  at: number;
}

export const challengesTable: TableShape<Challenge> = {
  name: 'challenges',
  columns: { challenger: ({ from }) => from, challenged: ({ to }) => to },
  indexes: ['challenger', 'challenged'],
};

const isOpen = ({ status, at }: Challenge, now: number): boolean => status === 'open' && now - at < openMs;

// The challenger

const sentBy = ({ world, me }: Call): Challenge | undefined =>
  world.challenges.first('challenger = ?', me.id);

/** The duel of an accepted challenge, until the challenger has come to it. */
function waitingMatch({ world, me }: Call, challenge: Challenge | undefined): Match | undefined {
  const match = challenge?.match === undefined ? undefined : world.matches.get(challenge.match);
  return match?.record.status === 'open' && !seatIn(match, me.id)?.own.joinedAt ? match : undefined;
}

/** Two friends who ask each other, as both do after a friendly, have both said yes. */
export function sendChallenge(call: Call, friend: Player, hero: HeroRecord): Challenge {
  const { world, me, now } = call;
  withdrawChallenge(call);
  const crossed = challengesIn(call).find(({ from }) => from === friend.id);
  const match = crossed && acceptChallenge(call, crossed, hero);
  return world.challenges.put({
    id: randomUUID(),
    from: me.id,
    to: friend.id,
    hero,
    at: now,
    ...(match ? { status: 'accepted', match: match.id } : { status: 'open' }),
  });
}

/** A friend who has accepted meanwhile is not left waiting. */
export function withdrawChallenge(call: Call): void {
  const match = waitingMatch(call, sentBy(call));
  if (match) abandon(call, match);
  call.world.challenges.removeWhere('challenger = ?', call.me.id);
}

export function challengeOut(call: Call): FriendsState['challenge_out'] {
  const { world, now } = call;
  const mine = sentBy(call);
  if (!mine || now - mine.at > toldMs) return null;
  if (mine.status === 'accepted' && !waitingMatch(call, mine)) return null;
  const status = mine.status === 'open' && !isOpen(mine, now) ? 'expired' : mine.status;
  return { status, match_id: mine.match ?? null, display_name: playerById(world, mine.to).name };
}

// The challenged

export const challengesIn = ({ world, me, now }: Call): Challenge[] =>
  world.challenges
    .where('challenged = ? order by rowid', me.id)
    .filter((challenge) => isOpen(challenge, now) && me.friends.includes(challenge.from));

export function challengeToMe(call: Call, id: string): Challenge {
  const found = challengesIn(call).find((challenge) => challenge.id === id);
  if (!found) throw new Refusal('that challenge is no longer open');
  return found;
}

export function acceptChallenge(call: Call, challenge: Challenge, hero: HeroRecord): MatchRecord {
  const challenger = { player: playerById(call.world, challenge.from), hero: challenge.hero };
  const match = startMatch(call, challenger, { player: call.me, hero }, { ground: 'clearing', rated: false });
  challenge.status = 'accepted';
  challenge.match = match.id;
  return match;
}
