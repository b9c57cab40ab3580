// The items tab: what the player holds on a shelf, and the five pockets that travel with the Watch.
import { translate } from '../../../i18n/translate.ts';
import { bringItems } from '../../../net/team/teams.ts';
import { itemById, items, type ItemDef } from '../../../td/content/items.ts';
import { Pen } from '../../../ui/drawing/pen.ts';
import { COACH_ALL_PACKED } from '../../../ui/lessons/coach-lines.ts';
import { heldItemIds, itemEffectLine } from '../../../net/team/item-bag.ts';
import { told } from '../../../net/told.ts';
import { FRAME, isSmallScreen, type Area } from '../../../ui/screen/fit.ts';
import { COLORS, ITEM_KIND_COLORS, PANEL } from '../../../ui/theme.ts';
import type { OpenTab } from '../builder.ts';
import type { Draggable } from '../drag.ts';
import { cellOf, itemGrid, itemPocketAt, itemPockets, middleOf } from '../layout.ts';
import {
  addDropMark,
  addShelfHeader,
  addShelfNotice,
  drawPlace,
  drawShelfCard,
  ghostDisc,
  redrawnCells,
} from '../pieces.ts';
import { addItemArt, showItemCard } from './item-card.ts';
import { countsOf, dropItem } from './pockets.ts';

/**
 * One card on the shelf. The counts are worked out at each render and are not kept anywhere.
 */
interface ShelfItem {
  item: ItemDef;
  packed: number;
  spare: number;
}

/**
 * Header, footer and the cells' places are set up once. `render` then reads the bag and the
 * pockets anew, so a change has to be saved before it is called.
 */
export const openItemsTab: OpenTab = (builder, view) => {
  const { scene, drag, coach } = builder;

  // The same handling serves shelf and pockets: without `fromPocket` the item comes from the
  // shelf.
  const handling = (item: ItemDef, fromPocket?: number): Draggable => ({
    tap: () => showItemCard(builder, item),
    lift: () => {
      // Only a drag from the shelf needs a spare one. With 2 held and 2 packed the shelf refuses,
      // but either of the packed ones can still be dragged out of its pocket. Pocket 0 is a real
      // pocket, hence the comparison with undefined.
      const noneLeft = fromPocket === undefined && countsOf(builder, item.id).spare === 0;
      // Answering undefined makes the drag controller drop the press, so letting go does not open
      // the card as a tap would.
      if (noneLeft) return void coach.refuse(COACH_ALL_PACKED);
      const ghost = ghostDisc(view, ITEM_KIND_COLORS[item.kind]);
      addItemArt(ghost, item, 0, 0, 54);
      return {
        ghost: ghost.view,
        // `at` is undefined once the drag has ended, and so is the pocket when the pointer is over
        // none. Either way no pocket is handed to the mark.
        over: (at) => markPocket(at && itemPocketAt(at)),
        // Let go outside the pockets, an item from a pocket is left home, and one from the shelf
        // changes nothing.
        drop: (at) => dropItem(builder, item.id, fromPocket, itemPocketAt(at)),
      };
    },
  });

  const pen = new Pen(view);
  const header = translate(
    'Things the Watch carries and spends. Tap one to read it and to pack it; drag it out of a pocket to leave it home.',
  );
  addShelfHeader(pen, header, FRAME.w / 2, FRAME.w - 100);
  const footer = translate('five pockets, and nothing has to fill them');
  pen.text(middleOf(itemPockets).x, 512, footer, 14, { rim: true, fit: itemPockets.w + 20 });
  const showNotice = addShelfNotice(builder, view, {
    failed: translate('Your items cannot be fetched without a connection. They keep their pockets.'),
    empty: {
      icon: 'loot-bag',
      title: translate('No items yet.'),
      why: translate('Missions pay them out. Take one on, and what it gives lands here.'),
    },
  });
  // There are as many cells as there are kinds of item in the content, so the shelf does without
  // pages.
  const showShelf = redrawnCells(view, items.length, (cell, shown: ShelfItem, at) => {
    drawShelfItem(cell, cellOf(itemGrid, at), shown);
    drag.handle(cell, cellOf(itemGrid, at), shown.item.id, handling(shown.item));
  });
  const showPockets = redrawnCells(view, itemPockets.count, (cell, id: string | null, pocket) => {
    const area = cellOf(itemPockets, pocket);
    // An id that the content does not know is drawn as an empty pocket and gets no handle, so it
    // can be neither tapped nor dragged.
    const item = id === null ? undefined : itemById(id);
    if (!item) return drawPlace(cell, area, { empty: translate('an empty pocket') });
    drawPocketItem(cell, area, item);
    drag.handle(cell, area, `pocket ${pocket}`, handling(item, pocket));
  });
  // Used by `handling` further up, which works because a drag can only begin after this line has
  // run.
  const markPocket = addDropMark(view, (pocket) => cellOf(itemPockets, pocket));

  return {
    render: () => {
      // Ids without a definition are left out here, so the notice counts only what the shelf can
      // show.
      const held = heldItemIds().flatMap((id) => itemById(id) ?? []);
      // While `told().items` is falsy, that value is passed on instead of a count, so that a bag
      // not yet fetched is not mistaken for an empty one.
      showNotice(told().items && held.length);
      showShelf(held.map((item) => ({ item, ...countsOf(builder, item.id) })));
      showPockets(bringItems(scene));
    },
  };
};

function drawShelfItem(pen: Pen, area: Area, { item, packed, spare }: ShelfItem): void {
  const { x, y, w, h } = area;
  const middle = x + w / 2;
  drawShelfCard(pen.g, area, ITEM_KIND_COLORS[item.kind], packed > 0);
  // With the count badge in the corner the name gives up 26 more: in a card 190 wide it has 140
  // instead of 166.
  pen.text(x + 12, y + 17, item.name, 16, { bold: true, from: 'left', fit: w - (packed > 0 ? 50 : 24) });
  // The small layout lets the effect wrap, so its text starts higher and its lines are drawn
  // closer together. The other keeps it to a fitted single line.
  if (isSmallScreen()) {
    addItemArt(pen, item, middle, y + 73, 70);
    const effect = pen.text(middle, y + h - 62, itemEffectLine(item), 14, { bold: true });
    effect.setWordWrapWidth(w - 18).setLineSpacing(-3);
  } else {
    addItemArt(pen, item, middle, y + 77, 78);
    pen.text(middle, y + h - 46, itemEffectLine(item), 14, { bold: true, fit: w - 22 });
  }
  const left = spare > 0 ? translate('{n} spare', { n: spare }) : translate('all packed');
  pen.text(middle, y + h - 22, left, 14, {
    color: spare > 0 ? COLORS.inkSoft : PANEL.gold,
    bold: true,
    fit: w - 22,
  });
  // From here on it is the badge, which a card with nothing packed does not have.
  if (packed === 0) return;
  pen.g.fillStyle(0xffffff).fillCircle(x + w - 20, y + 17, 13);
  pen.text(x + w - 20, y + 17, `x${packed}`, 14, { bold: true });
}

/**
 * The picture is centred at 40 and 48 wide, so it ends at 64 and the words begin at 76. Their room
 * of `w - 88` leaves 12 free on the right.
 */
function drawPocketItem(pen: Pen, area: Area, item: ItemDef): void {
  const { x, y, w, h } = area;
  drawPlace(pen, area, { color: ITEM_KIND_COLORS[item.kind] });
  addItemArt(pen, item, x + 40, y + h / 2, 48);
  pen.text(x + 76, y + 22, item.name, 18, { bold: true, from: 'left', fit: w - 88 });
  pen.text(x + 76, y + 44, itemEffectLine(item), 14, { from: 'left', fit: w - 88 });
}
