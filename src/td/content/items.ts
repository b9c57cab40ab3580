// The things in a player's bag. Drops name an item by its place in the table.
import { translate } from '../../i18n/translate.ts';
import { ticksPerSecond } from './display.ts';
import { frozen } from './frozen.ts';

export type ItemKind = 'mend-hero' | 'mend-crystal' | 'brace-one' | 'brace-town' | 'lull' | 'blast' | 'hold';

/** What an item is dropped on; `none` is used with a tap. */
export type ItemTarget = 'none' | 'ombrel' | 'monster' | 'ground';

type ItemRow = readonly [
  id: string,
  kind: ItemKind,
  target: ItemTarget,
  amount: number,
  pct: number,
  ticks: number,
  cap: number,
  radius: number,
  drop: number,
  name: string,
];

// oxfmt-ignore
const rows = [
  // id            kind            target     amount  pct  ticks  cap  radius  drop  name
  ['poultice',    'mend-hero',    'none',         40,   0,     0,   9,      0,    4, 'Poultice'],
  ['core-salve',  'mend-crystal', 'none',         50,   0,     0,   9,      0,    4, 'Core Salve'],
  ['whetstone',   'brace-one',    'ombrel',      120,   0,    80,   9,      0,    3, 'Whetstone'],
  ['war-drum',    'brace-town',   'none',         50,   0,    80,   9,      0,    2, 'War Drum'],
  ['lullaby',     'lull',         'monster',       0,   0,    80,   9,      0,    3, 'Lullaby'],
  ['thunder-egg', 'blast',        'ground',     2000,  40,     0,   3,    220,    1, 'Thunder Egg'],
  ['bog-net',     'hold',         'ground',        0,   0,    60,   3,    260,    1, 'Bog Net'],
] as const satisfies readonly ItemRow[];

export type ItemId = (typeof rows)[number][0];

const blurbs: Record<ItemId, string> = {
  poultice:
    "Forty percent of the hero's health, put back where it was. It does not work on a hero already on the ground: it is a bandage, not a resurrection.",
  'core-salve':
    'Half the crystal, mended. Enough to undo a wave that went badly, which is what a crystal down to its last third needs — there is no second one.',
  whetstone:
    'One Ombrel hits more than twice as hard and more than twice as fast, for eight seconds. Pick the one already standing in the right place.',
  'war-drum':
    'Every Ombrel in town hits half again as hard for eight seconds. Less each than a whetstone, and none of them any faster, but it reaches all of them.',
  lullaby:
    'One monster sleeps where it stands, for eight seconds or until something hits it — less on a boss, which shrugs off part of any hold. Poison and the cold do not wake it; a blow does. Save it for the thing you cannot kill yet.',
  'thunder-egg':
    'Breaks where it lands and takes two fifths off everything in the circle. It does not care what the thing is, how much armour it has, or whether it was about to reach the crystal.',
  'bog-net':
    'Everything in the circle is held where it stands for six seconds — less on a boss, which shrugs off part of any hold. A wider throw than the egg, and it kills nothing: this is the one that buys the town a moment.',
};

export interface ItemDef {
  id: ItemId;
  kind: ItemKind;
  target: ItemTarget;
  /** Percent of health for a mend, percent of damage for a brace, hundredths of a point for the blast. */
  amount: number;
  /** The share of its target's health that a blast takes when that is more than `amount`. */
  pct: number;
  ticks: number;
  /** How many a bag may hold. */
  cap: number;
  radius: number;
  /** Weight among the items that drop. */
  drop: number;
  name: string;
  blurb: string;
}

export const items: readonly ItemDef[] = frozen(
  rows.map(([id, kind, target, amount, pct, ticks, cap, radius, drop, name]) => ({
    id,
    kind,
    target,
    amount,
    pct,
    ticks,
    cap,
    radius,
    drop,
    name: translate(name),
    blurb: translate(blurbs[id]),
  })),
);

const byId = new Map<string, ItemDef>(items.map((item) => [item.id, item]));

export function itemById(id: string): ItemDef | undefined {
  return byId.get(id);
}

// Texts

export function itemUseHint(item: ItemDef): string {
  switch (item.target) {
    case 'ombrel':
      return translate('Drag onto an Ombrel');
    case 'monster':
      return translate('Drag onto a monster');
    case 'ground':
      return translate('Drag onto the road');
    case 'none':
      return translate('Tap to use');
  }
}

export function itemEffectText({ kind, amount, pct, ticks }: ItemDef): string {
  const s = ticks / ticksPerSecond;
  switch (kind) {
    case 'mend-hero':
      return translate('Hero heals {n}%', { n: amount });
    case 'mend-crystal':
      return translate('Crystal heals {n}%', { n: amount });
    case 'brace-one':
      return translate('One Ombrel: +{n}% damage and speed, {s}s', { n: amount, s });
    case 'brace-town':
      return translate('Every Ombrel: +{n}% damage, {s}s', { n: amount, s });
    case 'lull':
      return translate('It sleeps {s}s. A blow wakes it', { s });
    case 'blast':
      return translate('Takes {n}% off everything in the circle', { n: pct });
    case 'hold':
      return translate('Holds the circle still for {s}s', { s });
  }
}

// Numbers

export function itemRadius(item: ItemDef): number {
  return item.target === 'ground' ? item.radius : 0;
}

/** What a blast takes from a target with this much health. */
export function itemAmount(item: ItemDef, health: number): number {
  return Math.max(item.amount, Math.floor((Math.max(0, health) * item.pct) / 100));
}

export function itemDropWeight(item: ItemDef): number {
  return Math.max(0, Math.floor(item.drop));
}

const priceOverrides: Partial<Record<ItemId, number>> = { 'thunder-egg': 70, 'war-drum': 40 };

/** In dust: the rarer the drop, the dearer, in steps of five. */
export function itemPrice(item: ItemDef): number {
  return priceOverrides[item.id] ?? Math.max(5, Math.round(60 / Math.max(1, item.drop) / 5) * 5);
}

export function itemPrices(): { def: ItemDef; price: number }[] {
  return items.map((def) => ({ def, price: itemPrice(def) }));
}

// The bag

/** How many of each item a player carries, by item id. */
export type Bag = Record<string, number>;

export const bagSize = 5;

export function bagCount(bag: Bag): number {
  return Object.values(bag).reduce((sum, count) => sum + Math.max(0, Math.floor(count)), 0);
}

/** The bag without one of `id`, or nothing when it holds none. */
export function takeItem(bag: Bag, id: string): Bag | undefined {
  if (!Object.hasOwn(bag, id)) return undefined;
  const { [id]: held = 0, ...others } = bag;
  if (held <= 0) return undefined;
  return held > 1 ? { ...others, [id]: held - 1 } : others;
}

/** What fits into a bag, taken in the order given: no more of an item than its cap, and five things in all. */
export function clampBag(entries: readonly { item: string; n: number }[]): Bag {
  const bag: Bag = {};
  let places = bagSize;
  for (const { item, n } of entries) {
    const def = itemById(item);
    if (!def) continue;
    const held = bag[item] ?? 0;
    // An entry without a count takes nothing, and no place from those after it.
    const taken = Math.min(Math.max(0, Math.floor(n) || 0), def.cap - held, places);
    if (taken <= 0) continue;
    bag[item] = held + taken;
    places -= taken;
  }
  return bag;
}
