// A friendship, and a request for one, stands in the records of both players.
import type { Named } from '../../../src/net/types.ts';
import { playerById, type Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import type { Call } from '../world.ts';

export const named = ({ id, name }: Player): Named => ({ id, display_name: name });

export function friendById({ world, me }: Call, id: string): Player {
  if (!me.friends.includes(id)) throw new Refusal('you are not friends with that village');
  return playerById(world, id);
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
