// What each card of the shop says, and whether its button does anything.
import { translate } from '../../i18n/translate.ts';
import type { Shop } from '../../net/types.ts';
import { countdownText, secondsToReset, type ShopOffer } from '../../tables/shop.ts';
import type { ItemDef } from '../../td/content/items.ts';

export interface Deal {
  label: string;
  open: boolean;
}

export interface OfferDeal extends Deal {
  /** `unknown` until the shop has answered; the button then asks again. */
  state: 'ready' | 'taken' | 'unknown';
}

export function offerDeal(offer: ShopOffer, shop: Pick<Shop, 'items'> | undefined, busy: boolean): OfferDeal {
  const entry = shop?.items[offer.id];
  if (!entry) return { state: 'unknown', label: translate('TRY AGAIN'), open: !busy };
  if (entry.ready) return { state: 'ready', label: offer.button, open: !busy };
  return {
    state: 'taken',
    label: offer.once ? translate('TAKEN') : translate('COME BACK TOMORROW'),
    open: false,
  };
}

/** `now` is the server's time in seconds, once that is known. */
export function offerTerms({ once }: ShopOffer, { state }: OfferDeal, now: number | undefined): string {
  if (once) return translate('once, and only once');
  if (state !== 'taken' || now === undefined) return translate('once a day');
  return translate('back in {t}', { t: countdownText(secondsToReset(now)) });
}

export interface ItemDeal extends Deal {
  held: number;
  price: number;
  room: boolean;
  affordable: boolean;
}

export function itemDeal(item: ItemDef, price: number, held: number, dust: number, busy: boolean): ItemDeal {
  const [room, affordable] = [held < item.cap, dust >= price];
  const label = !room ? translate('FULL') : affordable ? translate('BUY') : translate('NOT ENOUGH');
  return { label, open: room && affordable && !busy, held, price, room, affordable };
}
