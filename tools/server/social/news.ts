// What the Gods announce: that the village is there, and every week that its omens have changed.
import type { godsWords } from '../../../src/i18n/spanish/gods.ts';
import type { News } from '../../../src/net/types.ts';
import { weekEnds, weekIndex } from '../../../src/td/content/omens.ts';
import { isoTime } from '../clock.ts';
import type { Player } from '../players/player.ts';

/** The page has each of these in the player's language. */
export type GodsText = keyof typeof godsWords;

const announcement = (title: GodsText, body: GodsText, created_at: string) => ({ title, body, created_at });

/** The latest first. */
export function newsFor({ createdAt }: Player, now: number): News['items'] {
  const weekBegan = isoTime(weekEnds(weekIndex(now) - 1));
  const welcome = announcement(
    'The village is awake',
    'Everything you do here is kept on the computer that runs the game. Hold the line.',
    createdAt,
  );
  const omens = announcement(
    'The omens have turned',
    'A new week, new omens and new missions. The forest has been told as well.',
    weekBegan,
  );
  return weekBegan > createdAt ? [omens, welcome] : [welcome];
}

export const unseenNews = (player: Player, now: number): number =>
  newsFor(player, now).filter(({ created_at }) => created_at > (player.newsSeenAt ?? '')).length;
