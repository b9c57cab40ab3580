// What the player can do with the five pockets, each with its sound. They are one list for both grounds.
import { bringItems, saveBringItems } from '../../../net/team/teams.ts';
import { sfx } from '../../../ui/audio.ts';
import { COACH_POCKETS_FULL } from '../../../ui/lessons/coach-lines.ts';
import { itemCount } from '../../../net/team/item-bag.ts';
import type { Builder } from '../builder.ts';
import { emptyAt, packedCount, packItem, putAt, unpackOne, type Places } from '../model.ts';

/**
 * `spare` is derived and not stored: with 3 held and 2 in the pockets it is 1.
 */
export function countsOf({ scene }: Builder, id: string): { held: number; packed: number; spare: number } {
  const held = itemCount(id);
  const packed = packedCount(bringItems(scene), id);
  return { held, packed, spare: held - packed };
}

/**
 * Saving comes before rendering, because the items tab reads the pockets back through `bringItems`
 * and would otherwise draw the old ones.
 */
function keep(builder: Builder, pockets: Places, sound: 'select' | 'tick'): void {
  sfx[sound]();
  saveBringItems(builder.scene, pockets);
  builder.render();
}

/**
 * `packItem` answers either new pockets or a word saying why not; only new pockets are saved.
 */
export function takeOne(builder: Builder, id: string): void {
  const pockets = packItem(bringItems(builder.scene), id, itemCount(id));
  if (pockets === 'all packed') sfx.nope();
  else if (pockets === 'full') builder.coach.refuse(COACH_POCKETS_FULL);
  else keep(builder, pockets, 'select');
}

export function putOneBack(builder: Builder, id: string): void {
  keep(builder, unpackOne(bringItems(builder.scene), id), 'tick');
}

/** `from` and `to` are pockets; without one it is the shelf. */
export function dropItem(
  builder: Builder,
  id: string,
  from: number | undefined,
  to: number | undefined,
): void {
  // A target pocket wins, and `from` goes along so that `putAt` can tell a move from a fresh
  // packing. From shelf to shelf nothing is saved and no sound is played.
  const pockets = bringItems(builder.scene);
  if (to !== undefined) keep(builder, putAt(pockets, to, id, from), 'select');
  else if (from !== undefined) keep(builder, emptyAt(pockets, from), 'tick');
}
