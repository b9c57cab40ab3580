// The picture that stands beside a deed's name, and beside the title it gives.
import type { DeedId } from '../../td/content/deeds.ts';

/**
 * Ties each deed to the name of its icon and looks that name up for ids that arrive as loose
 * strings. Because the table is a Record over `DeedId`, a new deed does not compile until it has a
 * row here, whereas an unknown id simply gets no icon at run time.
 */
export const DEED_ICONS: Readonly<Record<DeedId, string>> = {
  'held-early': 'medal-bronze',
  'held-mid': 'medal-silver',
  'held-long': 'medal-gold',
  'held-deeper': 'medal-crystal',
  'held-far': 'medal-legend',
  cull: 'slimes',
  bosses: 'boss-skull',
  marathon: 'hourglass',
  unlevelled: 'no-level',
  alone: 'ombrel',
  sparse: 'paw-badge',
  stoneless: 'totem-break',
  onefold: 'class-banner',
  sixfold: 'elements',
  unfallen: 'heart-plus',
  unsold: 'no-sell',
  impatient: 'horn',
  bare: 'fist',
  topped: 'xp-star',
  'full-house': 'totem-rise',
  swarm: 'friends',
  purist: 'no-berry',
  'crystal-max': 'charge-crystal',
  unbitten: 'shield',
  'plain-core': 'orb-shrine',
  veteran: 'crown',
  gatherer: 'berry-basket',
  spellbound: 'orb',
  harvest: 'gem',
  hoard: 'chest-3',
  shoestring: 'coin',
  hurried: 'swift-boots',
  horned: 'warning',
  lean: 'empty-purse',
  spite: 'cursed-rune',
};

/** The icon's name, for `iconKey`. */
export function deedIcon(id: string | null | undefined): string | undefined {
  // Only the table's own keys count: a plain lookup of 'constructor' would find an inherited
  // member.
  return id && Object.hasOwn(DEED_ICONS, id) ? DEED_ICONS[id as DeedId] : undefined;
}
