// The wardrobe's four shelves as plain records: three of skins, one of items.
import { translate } from '../../i18n/translate.ts';
import { items } from '../../td/content/items.ts';
import { crystalGemKey } from '../../ui/drawing/crystal-art.ts';
import { iconKey, itemIconKey } from '../../ui/drawing/keys.ts';
import { SKIN_SLOT_DEFAULTS, skinsForSlot, type Skin, type SkinSlot } from '../../ui/player/cosmetics.ts';
import { itemEffectLine } from '../../net/team/item-bag.ts';
import { ITEM_KIND_COLORS } from '../../ui/theme.ts';

export type ShelfId = SkinSlot | 'items';

/**
 * The order of the keys is the order of the tabs, as the page builds them from Object.keys. The
 * texts are translated once, while the module loads, so the dictionary has to be there before it.
 */
export const WARDROBE_SLOTS: Readonly<Record<ShelfId, { label: string; blurb: string; picture: string }>> = {
  crystal: {
    label: translate('CRYSTAL'),
    blurb: translate('The Core in the square, and the one the road is fought over.'),
    picture: SKIN_SLOT_DEFAULTS.crystal,
  },
  trunks: {
    label: translate('STUMPS'),
    blurb: translate('The pedestals the Watch stands on when a road is being held.'),
    picture: SKIN_SLOT_DEFAULTS.trunks,
  },
  houses: {
    label: translate('TOWN'),
    blurb: translate('The whole village, painted again: the square, the Clearing and the stumps on it.'),
    picture: iconKey('shop'),
  },
  items: {
    label: translate('ITEMS'),
    blurb: translate('Five to a fight, and every one of them is spent when it is used.'),
    picture: iconKey('loot-bag'),
  },
};

/**
 * One record serves both skins and items, and the drawing tells them apart by the optional fields:
 * skins leave out locked, strip and effect.
 */
export interface Cell {
  /** Absent for the village's own look. */
  id: string | undefined;
  name: string;
  /** A painting is too large to load for a card: a piece is cut from it. */
  picture: { key: string; tint?: number; painting?: boolean };
  /** Under the name. */
  status: string;
  /** It is worn, or some are held. */
  good: boolean;
  /** An item that the village has none of. */
  locked?: boolean;
  /**
   * Colour of the item's kind. Skins have none, and the drawing relies on that to put the check on
   * a worn skin but not on a held item.
   */
  strip?: number;
  /** For the large card. */
  effect?: string;
  blurb: string;
  footer: string;
}

/**
 * The lede goes to the screen's about text and the blurb above the grid. The share runs from 0 to
 * 1 and fills the bar, separately from the value written beside it.
 */
export interface Shelf {
  lede: string;
  blurb: string;
  cells: Cell[];
  tally: { icon: string; value: string; label: string; share: number };
}

/**
 * Without art, as for the village's own look, the slot's default picture is used and a tint may
 * colour it. With art the key depends on the slot: crystals go through crystalGemKey, houses get
 * the grove_bg_ prefix, and trunks use the art as it is.
 */
export function skinPicture(slot: SkinSlot, { art, tint }: Partial<Skin> = {}): Cell['picture'] {
  const painting = slot === 'houses';
  if (art === undefined) return { key: SKIN_SLOT_DEFAULTS[slot], tint, painting };
  return { key: slot === 'crystal' ? crystalGemKey(art) : painting ? `grove_bg_${art}` : art, painting };
}

export function skinShelf(slot: SkinSlot, owned: readonly string[], worn: string | undefined): Shelf {
  // A houses skin without art would show the same default picture as the own look, so it is left
  // out of both the cells and the total.
  const all = skinsForSlot(slot).filter(({ art }) => slot !== 'houses' || art !== undefined);
  const mine = all.filter(({ id }) => owned.includes(id));
  // Looked up among the owned skins only. A worn id that is not owned gives undefined, which
  // equals the undefined first entry below, so the own look is marked as worn and exactly one cell
  // is good.
  const wornHere = mine.find(({ id }) => id === worn);
  const cells = [undefined, ...mine].map((skin): Cell => ({
    id: skin?.id,
    name: skin?.name ?? translate("The village's own"),
    picture: skinPicture(slot, skin),
    status: skin === wornHere ? translate('worn') : translate('tap to wear'),
    good: skin === wornHere,
    blurb: skin?.blurb ?? translate('What the village looked like before the season paid for anything else.'),
    footer: skin ? translate('Yours. Tap it on the shelf to wear it.') : translate('Always yours.'),
  }));
  // The 1 is the own look, which is in the cells as well. With six crystal skins and one of them
  // owned, the tally reads '2 / 7' and the share is 2/7.
  const total = 1 + all.length;
  return {
    lede: translate('What the village wears. None of it changes anything about a fight.'),
    blurb: WARDROBE_SLOTS[slot].blurb,
    cells,
    tally: {
      icon: 'chest-3',
      value: `${cells.length} / ${total}`,
      label: translate('owned'),
      share: cells.length / total,
    },
  };
}

/**
 * Lists every item, held or not, where a skin shelf lists only what is owned. Counts come in
 * through a function, so a test can pass its own.
 */
export function itemShelf(countOf: (id: string) => number): Shelf {
  const cells = items.map((item): Cell => {
    const n = countOf(item.id);
    return {
      id: item.id,
      name: item.name,
      picture: { key: itemIconKey(item.id, () => true) ?? '' },
      status: n > 0 ? translate('{n} held', { n }) : translate('none yet'),
      good: n > 0,
      locked: n <= 0,
      strip: ITEM_KIND_COLORS[item.kind],
      effect: itemEffectLine(item),
      blurb: item.blurb,
      footer:
        n > 0
          ? translate('{n} on the shelf. Pack them in the Watch.', { n })
          : translate('None yet. Missions pay them out.'),
    };
  });
  // The number adds up all pieces, while the share counts kinds of which at least one is held.
  // Five pieces of one kind out of ten kinds would read 5 with a bar at 0.1.
  const total = items.reduce((sum, { id }) => sum + countOf(id), 0);
  const share = cells.filter(({ good }) => good).length / cells.length;
  return {
    lede: translate('What the Watch can carry into a fight. Missions pay them out.'),
    blurb: WARDROBE_SLOTS.items.blurb,
    cells,
    tally: { icon: 'loot-bag', value: String(total), label: translate('items held'), share },
  };
}
