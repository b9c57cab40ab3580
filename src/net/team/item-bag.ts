// What the player owns to bring along, as the server last told.
import { translate } from '../../i18n/translate.ts';
import { ticksPerSecond } from '../../td/content/display.ts';
import { bagSize, itemById, type Bag, type ItemDef } from '../../td/content/items.ts';
import { told } from '../told.ts';

/** Item ids in the order of the slots; empty slots hold nothing. */
export type BringList = (string | null)[];

const heldItems = (): Readonly<Bag> => told().items ?? {};

export const itemCount = (id: string): number =>
  Object.hasOwn(heldItems(), id) ? (heldItems()[id] ?? 0) : 0;

export function heldItemIds(): string[] {
  return Object.keys(heldItems())
    .filter((id) => itemCount(id) > 0 && itemById(id))
    .sort();
}

/** Fills the slots as far as the bag goes, the first ones first. */
export function fitBringItems(wanted: readonly (string | null | undefined)[]): BringList {
  const taken: Bag = {};
  return Array.from({ length: bagSize }, (_, slot) => {
    const id = wanted[slot];
    if (!id || !itemById(id) || (taken[id] ?? 0) >= itemCount(id)) return null;
    taken[id] = (taken[id] ?? 0) + 1;
    return id;
  });
}

/** Of any row of slots, those that hold something. */
export const packedItems = (slots: readonly (string | null)[]): string[] =>
  slots.filter((id): id is string => Boolean(id));

/** What an item does, short enough for a card. */
export function itemEffectLine({ kind, amount, pct, ticks }: ItemDef): string {
  const s = Math.round(ticks / ticksPerSecond);
  switch (kind) {
    case 'mend-hero':
      return translate('+{n}% of the hero', { n: amount });
    case 'mend-crystal':
      return translate('+{n}% of the crystal', { n: amount });
    case 'brace-one':
      return translate('+{n}% to one, {s}s', { n: amount, s });
    case 'brace-town':
      return translate('+{n}% to all, {s}s', { n: amount, s });
    case 'blast':
      return translate('-{n}% to all in the circle', { n: pct });
    case 'hold':
      return translate('holds the circle, {s}s', { s });
    case 'lull':
      return translate('asleep {s}s, or until hit', { s });
  }
}
