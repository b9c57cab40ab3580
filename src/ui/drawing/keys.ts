// Under which key a picture lies, and what the village's goods are called.
import { translate } from '../../i18n/translate.ts';
import { gearById } from '../../td/content/gear.ts';
import { stockKinds, type Stock, type StockKind } from '../../td/content/village.ts';

export const iconKey = (name: string): string => `aicon_${name}`;

/** The key of an item's picture, if `exists` knows it. */
export function itemIconKey(id: string, exists: (key: string) => boolean): string | undefined {
  const key = `item_${id}`;
  return exists(key) ? key : undefined;
}

/** A piece of gear has its own picture or shares that of its kind and class. Takes reforged ids, too. */
export function equipmentIconKey(id: string): string | undefined {
  const gear = gearById(id);
  return gear && `equip_${gear.art ?? `${gear.kind}_${gear.cls}`}`;
}

// The village's goods

export const resourceIconKey = (kind: StockKind): string => `res_${kind}`;

export function resourceName(kind: StockKind): string {
  if (kind === 'food') return translate('Food');
  if (kind === 'wood') return translate('Wood');
  if (kind === 'fish') return translate('Fish');
  return translate('Stone');
}

export function resourceUseLine(kind: StockKind): string {
  if (kind === 'food') return translate('walkers and feasts');
  if (kind === 'fish') return translate('walkers, on the pond');
  return translate('totems and items at the forge');
}

/** What a price asks for, in the order of the stock. */
export function costList(cost: Partial<Stock>): { r: StockKind; n: number }[] {
  return stockKinds.map((r) => ({ r, n: cost[r] ?? 0 })).filter(({ n }) => n > 0);
}
