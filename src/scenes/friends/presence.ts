// What friends are called and where they are, who can be challenged, and who has only just come.
import { translate } from '../../i18n/translate.ts';
import type { Friend } from '../../net/types.ts';

/** In the order of the list. */
const presences = ['around', 'busy', 'away'] as const;
export type Presence = (typeof presences)[number];

export const presenceOf = ({ busy, online }: Friend): Presence =>
  busy ? 'busy' : online ? 'around' : 'away';

export const presenceWord = (friend: Friend): string =>
  ({ around: translate('in the village'), busy: translate('on a road'), away: translate('away') })[
    presenceOf(friend)
  ];

export const byPresence = (friends: readonly Friend[]): Friend[] =>
  presences.flatMap((presence) => friends.filter((friend) => presenceOf(friend) === presence));

/** `online` is the player's own connection. */
export function canChallenge(friend: Friend, online: boolean): { ok: true } | { ok: false; why: string } {
  if (!online) return { ok: false, why: translate('needs a connection') };
  if (friend.busy) return { ok: false, why: translate('on a road') };
  return friend.online ? { ok: true } : { ok: false, why: translate('not around') };
}

export function shortName(name: string): string {
  const signs = [...name];
  return signs.length > 18 ? `${signs.slice(0, 17).join('')}…` : name;
}

/** The list of one poll, and when it came. */
export interface Sighting {
  friends: readonly Friend[];
  at: number;
}

/** After a longer gap between two polls nobody can say who has only just come. */
const freshMs = 90_000;
/** A friend with a bad connection is not announced over and over. */
const quietMs = 600_000;

/** Those who were away at the last poll and are online now. Notes them in `announced`. */
export function newlyOnline(
  last: Sighting | undefined,
  friends: readonly Friend[],
  now: number,
  announced: Map<string, number>,
): Friend[] {
  if (!last || now - last.at > freshMs) return [];
  const wereAway = new Set(last.friends.filter(({ online }) => !online).map(({ id }) => id));
  const arrived = friends.filter(
    ({ id, online }) => online && wereAway.has(id) && now - (announced.get(id) ?? -Infinity) >= quietMs,
  );
  for (const { id } of arrived) announced.set(id, now);
  return arrived;
}
