// Letters. Each lies in its writer's box and in its reader's as a record of its own, and a player reads no other box.
import { randomUUID } from 'node:crypto';
import type { Player } from '../players/player.ts';
import { isoTime } from '../clock.ts';
import { Refusal } from '../refusal.ts';
import type { TableShape } from '../store/table.ts';
import type { Moment, World } from '../world.ts';

/** Stands for a player's id in the conversation with those who keep the game. */
export const theGods = 'gods';

export interface Letter {
  id: string;
  /** Whose box it lies in, and who the conversation is with. */
  owner: string;
  other: string;
  mine: boolean;
  read: boolean;
  body: string;
  created_at: string;
}

export const lettersTable: TableShape<Letter> = {
  name: 'letters',
  columns: { owner: ({ owner }) => owner, other: ({ other }) => other, unread: ({ read }) => (read ? 0 : 1) },
  indexes: ['owner, other', 'owner, unread'],
};

// Writing

function file(
  { world, now }: Moment,
  owner: string,
  other: string,
  mine: boolean,
  body: string,
  id: string = randomUUID(),
): Letter {
  return world.letters.put({
    id,
    owner,
    other,
    mine,
    read: mine,
    body,
    created_at: isoTime(now),
  });
}

/**
 * Answers the writer's copy, which gets the id that the writer chose: sent again under it, a letter arrives once.
 * Somebody who has been silenced is not told, and the letter reaches nobody.
 */
export function sendLetter(moment: Moment, from: Player, to: Player, body: string, id?: string): Letter {
  const sent = id === undefined ? undefined : moment.world.letters.get(id);
  if (sent && sent.owner !== from.id) throw new Refusal('the server did not understand that');
  if (sent) return sent;
  if (!to.silenced.includes(from.id)) file(moment, to.id, from.id, false, body);
  return file(moment, from.id, to.id, true, body, id);
}

export function sendGodsLetter(moment: Moment, to: Player, body: string): void {
  file(moment, to.id, theGods, false, body);
}

// Reading

export const countUnread = (world: World, owner: string): number =>
  world.letters.count('owner = ? and unread = 1', owner);

export const unreadLetters = (world: World, owner: string): Letter[] =>
  world.letters.where('owner = ? and unread = 1', owner);

/** The last letter of each conversation, the latest first. */
export const lastLetters = (world: World, owner: string): Letter[] =>
  world.letters.where(
    'rowid in (select max(rowid) from letters where owner = ? group by other) order by rowid desc',
    owner,
  );

/** The latest of a conversation, or the latest before a given letter; the latest first. */
export function lettersWith(
  world: World,
  owner: string,
  other: string,
  most: number,
  before?: string,
): Letter[] {
  const conversation = 'owner = ? and other = ?';
  const latest = 'order by rowid desc limit ?';
  if (before === undefined) return world.letters.where(`${conversation} ${latest}`, owner, other, most);
  const earlier = 'rowid < (select rowid from letters where id = ?)';
  return world.letters.where(`${conversation} and ${earlier} ${latest}`, owner, other, before, most);
}
