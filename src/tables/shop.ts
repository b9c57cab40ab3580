// What the village shop offers for nothing, and how long until it offers it again.
import { translate } from '../i18n/translate.ts';

export interface ShopOffer {
  id: string;
  /**
   * The `id` of an entry in `shopShelves`; `offersOnShelf` matches the two.
   */
  shelf: 'dust' | 'items';
  dust: number;
  /** Only ever once; the others once a day. */
  once: boolean;
  name: string;
  blurb: string;
  button: string;
  icon: string;
  art: string;
}

export const shopOffers: readonly ShopOffer[] = [
  {
    id: 'founder',
    shelf: 'dust',
    dust: 1000,
    once: true,
    name: translate("The Founder's Purse"),
    blurb: translate(
      'A thousand dust, once, for being here early. Enough for ten totems, or for six and the rerolls to fix them.',
    ),
    button: translate('TAKE IT'),
    icon: 'pouch',
    art: 'gift',
  },
  {
    id: 'daily',
    shelf: 'dust',
    dust: 100,
    once: false,
    name: translate('The Daily Dig'),
    blurb: translate(
      'A hundred dust every day you come back. It does not pile up while you are away — a day missed is a day gone.',
    ),
    button: translate('COLLECT'),
    icon: 'scoop',
    art: 'pickaxe',
  },
];

/**
 * An offer shows under a shelf only when its `shelf` equals the `id` here. No entry of
 * `shopOffers` names `items`, so `offersOnShelf` gives an empty list for it.
 */
export const shopShelves = [
  { id: 'dust', name: translate('DUST'), blurb: translate('What the forge runs on.'), open: true },
  {
    id: 'items',
    name: translate('ITEMS'),
    blurb: translate('One fight, one use. Priced by how seldom the road gives them.'),
    open: true,
  },
] as const;

/**
 * Keeps the order of `shopOffers`. A shelf that no offer names gives an empty array, not an error.
 */
export const offersOnShelf = (shelf: string): ShopOffer[] =>
  shopOffers.filter((offer) => offer.shelf === shelf);

/**
 * `secondsToReset` takes the remainder by this, which fits seconds counted from a midnight UTC, as
 * Unix time is. On the stroke of midnight it gives the full 86,400, not 0.
 */
const daySeconds = 86_400;

/** Until the next day begins, UTC. */
export const secondsToReset = (seconds: number): number => daySeconds - (seconds % daySeconds);

/**
 * Shows the two largest units at most: 3725 seconds read 1h 2m, with the 5 seconds dropped, and
 * 125 read 2m 5s. Fractions are cut and a negative count reads 0s, so a timer that runs over does
 * not show a minus.
 */
export function countdownText(seconds: number): string {
  const left = Math.max(0, Math.floor(seconds));
  const [h, m, s] = [Math.floor(left / 3600), Math.floor(left / 60) % 60, left % 60];
  if (h > 0) return translate('{h}h {m}m', { h, m });
  return m > 0 ? translate('{m}m {s}s', { m, s }) : translate('{s}s', { s });
}
