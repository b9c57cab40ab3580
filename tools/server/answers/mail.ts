// Letters, announcements and feedback.
import { randomUUID } from 'node:crypto';
import * as v from 'valibot';
import type { MailMessage, MailPage } from '../../../src/net/types.ts';
import { answer, type ServerAnswers } from '../calls/answer.ts';
import { id, text } from '../calls/schemas.ts';
import { isoTime, minute } from '../clock.ts';
import { playerById, readPlayer } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import { friendById, named } from '../social/friends.ts';
import {
  lastLetters,
  lettersWith,
  sendGodsLetter,
  sendLetter,
  theGods,
  unreadLetters,
  type Letter,
} from '../social/letters.ts';
import { newsFor, unseenNews, type GodsText } from '../social/news.ts';
import type { Call } from '../world.ts';

/**
 * Letters to a page. One more than this is asked for, to learn whether another page follows.
 */
const pageSize = 30;
/**
 * The most notes kept for one player; the oldest go first.
 */
const keptNotes = 50;
/** Here the Gods are whoever runs the server: a note is printed for them, and counts as read a little later. */
const noteReadAfterMs = minute;
const thanks: GodsText = 'Your note has reached us. We read every one, some of them twice.';

/**
 * Gives back the text without its outer spaces, so "  hi " is kept as "hi". Text made of nothing
 * but spaces is refused.
 */
function written(body: string): string {
  if (body.trim() === '') throw new Refusal('there is nothing written there');
  return body.trim();
}

/**
 * `from_admin` is worked out from the correspondent each time; it is not a field of the letter.
 */
const messageOf = ({ id, body, created_at, mine, other }: Letter): MailMessage => ({
  id,
  body,
  created_at,
  mine,
  from_admin: other === theGods,
});

/**
 * The Gods are not looked up among the players, so their name is given here. Friendship and
 * silence are seen from the side of `me`.
 */
function correspondent({ world, me }: Call, other: string): MailPage['with'] {
  const admin = other === theGods;
  return {
    ...(admin ? { id: theGods, display_name: 'The Gods' } : named(readPlayer(world, other))),
    admin,
    friend: me.friends.includes(other),
    silenced: me.silenced.includes(other),
  };
}

export const mailAnswers = {
  mailThreads: answer([], (call) => {
    const { world, me } = call;
    // Fetched once and then counted for each thread, instead of being fetched again for every
    // correspondent.
    const unread = unreadLetters(world, me.id);
    return lastLetters(world, me.id).map(({ other, body, mine, created_at }) => ({
      ...correspondent(call, other),
      unread: unread.filter((letter) => letter.other === other).length,
      last: body,
      last_mine: mine,
      last_at: created_at,
    }));
  }),
  mailPage: answer([id, v.nullish(id)], (call, other, before) => {
    const { world, me } = call;
    // With 31 letters found, 30 are shown and `more` is true; with exactly 30 it is false. The
    // surplus letter is cut off before the order is turned round, so it is the last one found that
    // goes.
    const found = lettersWith(world, me.id, other, pageSize + 1, before ?? undefined);
    // This covers every unread letter from this correspondent, not just those on the page being
    // shown.
    for (const letter of unreadLetters(world, me.id)) if (letter.other === other) letter.read = true;
    return {
      messages: found.slice(0, pageSize).reverse().map(messageOf),
      more: found.length > pageSize,
      with: correspondent(call, other),
    };
  }),
  mailSend: answer([id, text(500), v.optional(id)], (call, friend, body, letter) =>
    messageOf(sendLetter(call, call.me, friendById(call, friend), written(body), letter)),
  ),
  mailSilence: answer([id, v.boolean()], ({ world, me }, other, on) => {
    // Taking the id out first keeps the list free of duplicates when somebody is silenced twice.
    // Lifting a silence needs no lookup of the other player.
    const others = me.silenced.filter((silenced) => silenced !== other);
    me.silenced = on ? [...others, playerById(world, other).id] : others;
  }),

  newsGet: answer([], ({ me, now }) => {
    // Read before it is moved on, so the page still gets the earlier time and can tell which items
    // are new.
    const seen_at = me.newsSeenAt;
    if (unseenNews(me, now) > 0) me.newsSeenAt = isoTime(now);
    return { items: newsFor(me, now), seen_at };
  }),
  feedbackGet: answer([], ({ me, now }) =>
    me.feedback.map((note) => ({ ...note, done: now - Date.parse(note.created_at) >= noteReadAfterMs })),
  ),
  feedbackSend: answer([text(1000), v.optional(id, () => randomUUID())], (call, body, id) => {
    const { me, now } = call;
    // A note sent again under the same id gets the earlier one back and is neither stored nor
    // printed twice. A call without an id draws a random one and so counts as a new note.
    const sent = me.feedback.find((earlier) => earlier.id === id);
    if (sent) return { ...sent, done: false };
    const note = { id, body: written(body), created_at: isoTime(now) };
    // This must be asked before the note is added; afterwards the list would never be empty and no
    // thanks would go out.
    if (me.feedback.length === 0) sendGodsLetter(call, me, thanks);
    // Newest first, so the slice drops the oldest. A dropped note's id is forgotten along with it.
    me.feedback = [note, ...me.feedback].slice(0, keptNotes);
    // As JSON, so that no control character reaches the terminal.
    console.log(`[feedback] ${JSON.stringify({ from: me.name, note: note.body })}`);
    return { ...note, done: false };
  }),
} satisfies Partial<ServerAnswers>;
