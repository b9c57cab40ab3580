// The right half of a wearer's view: what is worn in the chosen slot, and what could be.
import { translate } from '../../../i18n/translate.ts';
import type { GearDef } from '../../../td/content/gear.ts';
import type { Wearer } from '../../../td/rules/orders/gear.ts';
import { gearTitle } from '../../../td/rules/village/gear-names.ts';
import { countIn } from '../../../td/rules/village/loot.ts';
import { addClassIcon } from '../../../ui/drawing/class-look.ts';
import { legible } from '../../../ui/text.ts';
import { COLORS, RARITY_TEXT_COLORS } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import { pageOf } from '../../../ui/widgets/pager.ts';
import type { BattleScene } from '../battle-scene.ts';
import { addPager, addWords, fromLeft, noteStyle, titleStyle, type PanelBox } from '../panels/panel-box.ts';
import { gearFor, gearLine, gearScore, wornIn, type GearSlot } from './fitting.ts';
import { addGearTile, drawRow, gearInks, slotWord } from './gear-look.ts';
import { addSlotIcon, slotClass } from './slot-tiles.ts';

/**
 * What the column shows and where its taps go. It keeps no state itself: slot and page belong to
 * the caller, who draws again after a change.
 */
export interface BagColumn {
  body: Wearer;
  slot: GearSlot;
  page: number;
  /** Nothing takes off what is worn. */
  wear(gear: GearDef | undefined): void;
  turnTo(page: number): void;
}

/**
 * Measured from the middle of the panel, so a negative y lies above it.
 */
const column = { x: 2, w: 368, headY: -130, top: -104 } as const;
/**
 * A step is the row's height and a gap of 6. The four rows of a page include the one for the worn
 * piece.
 */
const row = { h: 62, step: 68, perPage: 4 } as const;
/**
 * The x is the button's middle: 2 + 368 - 60 = 310, so it spans 258 to 362.
 */
const button = { x: column.x + column.w - 60, w: 104, h: 42 } as const;
const middle = column.x + column.w / 2;
/**
 * The middle of a row, counted from 0: -73 for the first and -5 for the second. Halves are allowed
 * and fall between two rows.
 */
const rowY = (n: number): number => column.top + row.h / 2 + row.step * n;

export function addBagColumn(
  battle: BattleScene,
  box: PanelBox,
  { body, slot, page, wear, turnTo }: BagColumn,
): void {
  const { gear: bag } = battle.myBoard;
  const { canAct } = battle.mode;
  const worn = wornIn(body, slot);
  // A worn piece takes the top row. The bag then has three rows on a page instead of four, and its
  // entries move down by one.
  const first = worn ? 1 : 0;
  // Creatures on a stump have an id and the hero has none; the wording of a gear line depends on
  // it.
  const onStump = 'id' in body;
  const shown = pageOf(gearFor(bag, body, slot), page, row.perPage - first);
  // Without a piece the button takes off what is worn, with one it puts that piece on.
  const addButton = (n: number, label: string, color: number, gear?: GearDef): void => {
    const press = makeButton(battle, button.x, rowY(n) - 2, button.w, button.h, label, () => wear(gear), {
      color,
    });
    // A better piece may come in above it.
    const named = battle.add.container(0, 0, [press.setName(gear ? 'wear' : 'take off')]);
    // Named after the piece, not the row, so a button can still be known when its piece has moved
    // to another row.
    box.c.add(named.setName(gear?.id ?? ''));
  };
  addHeading(battle, box, body, slot);

  if (worn) {
    addGearRow(battle, box, worn, rowY(0), { worn: true, onStump });
    if (canAct) addButton(0, translate('Take off'), COLORS.slate);
    else addWords(battle, box, button.x, rowY(0), translate('Worn'), { size: 15, color: gearInks.good });
  }
  shown.entries.forEach((gear, n) => {
    addGearRow(battle, box, gear, rowY(first + n), { worn: false, onStump });
    // Measured against the worn piece: a score of 12 against 9 shows +3. With an empty slot there
    // is nothing to compare.
    if (worn) addDifference(battle, box, gearScore(gear) - gearScore(worn), rowY(first + n));
    const count = countIn(bag, gear.id);
    const label = count > 1 ? translate('Wear ({n})', { n: count }) : translate('Wear');
    // The number of copies shows only while the slot is empty; otherwise the button says that the
    // two change places. In a replay the row has no button at all.
    if (canAct) addButton(first + n, worn ? translate('Swap') : label, COLORS.green, gear);
  });
  if (shown.entries.length === 0) {
    const nothing = worn
      ? translate('Nothing else in the bag fits here yet.')
      : translate('Nothing in the bag fits here yet.');
    addWords(battle, box, middle, rowY(1.5), nothing, { ...noteStyle, size: 15, wrap: column.w - 40 });
  }
  addPager(battle, box, middle, box.h / 2 - 34, shown, turnTo);
  // What follows is only for a replay, where nothing can be changed.
  if (canAct) return;
  const note = translate('A replay: what was worn and in the bag at this moment of the run.');
  addWords(battle, box, -box.w / 2 + 24, box.h / 2 - 22, note, { ...noteStyle, ...fromLeft, fit: 440 });
}

function addHeading(battle: BattleScene, box: PanelBox, body: Wearer, slot: GearSlot): void {
  const { x, headY: y } = column;
  const cls = slotClass(body, slot);
  addSlotIcon(battle, box, slot, cls, { x: x + 18, y, size: 32 });
  const title = addWords(battle, box, x + 42, y, slotWord(slot).toUpperCase(), {
    ...titleStyle,
    ...fromLeft,
  });
  // The icon stands behind the title, whose width depends on the language, so the title must be
  // added first. An empty list adds nothing when there is no icon.
  box.c.add(addClassIcon(battle, box.g, cls, title.x + title.width + 20, y, 12) ?? []);
}

function addGearRow(
  battle: BattleScene,
  box: PanelBox,
  gear: GearDef,
  y: number,
  { worn, onStump }: { worn: boolean; onStump: boolean },
): void {
  const { x, w } = column;
  // The width left for text: the button begins at 258, less the column's 2 and 70 for the tile and
  // gaps, makes 186.
  const room = button.x - button.w / 2 - x - 70;
  drawRow(box.g, { x, y: y - row.h / 2, w, h: row.h }, worn);
  addGearTile(battle, box, gear, x + 32, y, 48);
  addWords(battle, box, x + 66, y - 16, gearTitle(gear), { ...fromLeft, size: 15, weight: '700', fit: room });
  const color = RARITY_TEXT_COLORS[gear.rarity];
  addWords(battle, box, x + 66, y - 5, gearLine(gear, { onStump }), {
    size: 12,
    color,
    wrap: room,
    tallest: 34,
    origin: [0, 0],
  })
    .setFontSize(legible(12))
    .setMaxLines(2);
}

/** How its score compares with that of the worn piece. */
function addDifference(battle: BattleScene, box: PanelBox, difference: number, middleY: number): void {
  // An equal score gets no badge.
  if (difference === 0) return;
  const [x, y] = [column.x + 32, middleY + 23];
  // Either 1 or -1. Multiplied into the triangle's corners it turns the tip up for a better piece
  // and down for a worse one.
  const way = Math.sign(difference);
  // Graphics of its own, added after the row, so that the badge lies over what the row put into
  // the container.
  const g = battle.add.graphics();
  g.fillStyle(way > 0 ? 0x3f9a2f : 0xc23b3b).fillRoundedRect(x - 23, y - 8, 46, 16, 8);
  g.fillStyle(0xffffff).fillTriangle(x - 13, y - 4 * way, x - 17.5, y + 3.5 * way, x - 8.5, y + 3.5 * way);
  box.c.add(g);
  const text = `${way > 0 ? '+' : '−'}${Math.abs(difference)}`;
  addWords(battle, box, x + 6, y, text, { size: 12, color: '#ffffff', weight: '700' });
}
