// How long the server waits for the two sides of a duel when nobody tells how it ended.
import { minute, second } from '../clock.ts';
import type { Match, Side } from './matches.ts';

const noShowMs = 90 * second;
/** Time enough for a page that was closed to come back with its log. */
const quietMs = 5 * minute;
const longestMs = 70 * minute;

export const isThere = ({ joinedAt, gone }: Side): boolean => joinedAt !== undefined && !gone;

/** Until when a duel that has not begun waits for whoever is missing. */
export function noShowAt({ createdAt, dueAt, sides }: Match): number {
  const came = sides.find(isThere);
  return came ? Math.max(dueAt ?? 0, came.joinedAt! + noShowMs) : (dueAt ?? createdAt + quietMs);
}

/** Until when a duel that has begun waits for a word or a log. */
export function forgottenAt({ createdAt, begunAt = createdAt, stopped, sides }: Match): number {
  const logsAt = sides.flatMap(({ verdict }) => verdict?.at ?? []);
  const heardAt = sides.flatMap((side) => [side.heardAt ?? 0, side.report?.at ?? 0]);
  // Once a side has stopped, the other's log is due. Either may wait on the road again, and nothing comes of that.
  const signs = stopped && logsAt.length > 0 ? logsAt : [...logsAt, ...heardAt];
  return Math.min(Math.max(...signs) + quietMs, begunAt + longestMs);
}

/** Before that an open duel is not decided by time alone. With a sound log in hand it can be at any moment. */
export function nextLookAt(match: Match): number {
  if (match.sides.some(({ verdict }) => verdict?.outcome)) return 0;
  return match.begunAt ? forgottenAt(match) : noShowAt(match);
}
