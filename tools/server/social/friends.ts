// A friendship, and a request for one, stands in the records of both players.
import type { Named } from '../../../src/net/types.ts';
import { playerById, type Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import type { Call, World } from '../world.ts';

export const named = ({ id, name }: Readonly<Player>): Named => ({ id, display_name: name });

export function friendById({ world, me }: Call, id: string): Player {
  if (!me.friends.includes(id)) throw new Refusal('you are not friends with that village');
  return playerById(world, id);
}

/** A player has no more requests open than this, in either direction. */
const mostRequests = 50;

/** The oldest request makes room for the newest. */
export function askFriend(world: World, asker: Player, asked: Player): void {
  if (asker.asking.length >= mostRequests) part(asker, playerById(world, asker.asking[0]!));
  if (asked.askedBy.length >= mostRequests) part(asked, playerById(world, asked.askedBy[0]!));
  asker.asking.push(asked.id);
  asked.askedBy.push(asker.id);
}

export function befriend(a: Player, b: Player): void {
  part(a, b);
  a.friends.push(b.id);
  b.friends.push(a.id);
}

/** Ends whatever there is between them. */
export function part(a: Player, b: Player): void {
  for (const list of ['friends', 'asking', 'askedBy'] as const) {
    a[list] = a[list].filter((id) => id !== b.id);
    b[list] = b[list].filter((id) => id !== a.id);
  }
}
