// What is in the bag, and whether using it would be a waste.
import { translate } from '../../../i18n/translate.ts';
import { itemById, type ItemDef } from '../../../td/content/items.ts';
import { crystalMaxHp } from '../../../td/rules/village/crystal.ts';
import type { Board } from '../../../td/state/records.ts';

/** Known things in a bag, by id. */
export function bagIds(board: Pick<Board, 'items'>): string[] {
  return Object.keys(board.items)
    .filter((id) => (board.items[id] ?? 0) > 0 && itemById(id))
    .toSorted();
}

/** Why an item would be wasted now. */
export function itemRefusal({ kind }: Pick<ItemDef, 'kind'>, board: Board): string | undefined {
  const { hero } = board;
  if (kind === 'mend-crystal' && board.crystalHp >= crystalMaxHp(board)) {
    return translate('The crystal is whole.');
  }
  if (kind !== 'mend-hero') return undefined;
  if (!hero) return translate('Nobody is walking the field.');
  if (hero.deadTicks > 0) return translate('A poultice is a bandage, not a resurrection.');
  return hero.hp >= hero.maxHp ? translate('Not a scratch on them.') : undefined;
}
