// What the deeds screen lists: the groups, their rows and where each stands, and the sums over them.
import { translate } from '../../i18n/translate.ts';
import type { Achievements } from '../../net/types.ts';
import {
  deedById,
  deedPoints,
  deeds,
  type Deed,
  type DeedGroup,
  type TitleBuff,
} from '../../td/content/deeds.ts';
import { titleStatName } from '../../ui/player/titles.ts';
import { DEEDS_ROW, groupHead } from './layout.ts';

/**
 * The order here is the order on screen. A deed whose group has no entry would get no row, yet
 * would still count in the headline's total.
 */
const DEED_GROUPS: readonly { id: DeedGroup; label: string; art: string }[] = [
  { id: 'road', label: translate('THE ROAD'), art: 'medal-gold' },
  { id: 'hard', label: translate('THE HARD WAY'), art: 'fist' },
  { id: 'crystal', label: translate('THE CRYSTAL'), art: 'charge-crystal' },
  { id: 'hero', label: translate('THE HERO'), art: 'crown' },
  { id: 'purse', label: translate('THE PURSE'), art: 'chest-3' },
  { id: 'forest', label: translate('THE FOREST'), art: 'sun-moon' },
];

export interface DeedRow {
  deed: Deed;
  /** Counted through all groups. */
  index: number;
  /**
   * Top edge of the card, measured from the top of the list's content.
   */
  y: number;
  held: boolean;
  worn: boolean;
}

export interface GroupRows {
  label: string;
  art: string;
  y: number;
  held: number;
  rows: DeedRow[];
}

/**
 * Walks the game's own table and not the record, so an earned id that the table lacks is dropped
 * and one earned twice counts once. Without a record nothing is held.
 */
const heldIds = (record: Achievements | undefined): string[] =>
  deeds.map(({ id }) => id).filter((id) => record?.earned.some((earned) => earned.id === id));

export function deedList(record: Achievements | undefined): { groups: GroupRows[]; length: number } {
  const held = heldIds(record);
  const groups: GroupRows[] = [];
  // Both run on through the groups: `y` is where the last group ended, `index` numbers the rows
  // for their animations.
  let [y, index] = [0, 0];
  for (const { id, label, art } of DEED_GROUPS) {
    const members = deeds.filter(({ group }) => group === id);
    // An empty group takes no height. Skipping it also keeps the heading's bar from dividing by
    // zero rows.
    if (members.length === 0) continue;
    const top = y + groupHead.above;
    // With rows 92 high and a gap of 8 the pitch is 100. A first group of three has its heading at
    // 10, its cards at 52, 152 and 252, and ends at 352, so the next heading stands at 362.
    const pitch = DEEDS_ROW.h + DEEDS_ROW.gap;
    const rows = members.map((deed, n) => ({
      deed,
      index: index++,
      y: top + groupHead.h + n * pitch,
      held: held.includes(deed.id),
      worn: record?.worn === deed.id,
    }));
    groups.push({ label, art, y: top, held: rows.filter((row) => row.held).length, rows });
    y = top + groupHead.h + rows.length * pitch;
  }
  return { groups, length: y + groupHead.above };
}

export const heldPoints = (record: Achievements | undefined): number => deedPoints(heldIds(record));

export const buffValues = ({ pct, stat }: TitleBuff) => ({ pct, stat: titleStatName(stat) });

export function deedsHeadline(record: Achievements): string {
  const title = deedById(record.worn ?? '')?.title;
  const worn = title
    ? translate('wearing {name}  ·  +{pct}% {stat}', { name: title.name, ...buffValues(title.buff) })
    : translate('wearing no title');
  return translate('{held} of {total} held  ·  {worn}', {
    held: heldIds(record).length,
    total: deeds.length,
    worn,
  });
}
