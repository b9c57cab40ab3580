// The card that explains an item, and packs or unpacks one at a time.
import { translate } from '../../../i18n/translate.ts';
import type { ItemDef } from '../../../td/content/items.ts';
import { sfx } from '../../../ui/audio.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { itemIconKey } from '../../../ui/drawing/keys.ts';
import { Pen, redrawn } from '../../../ui/drawing/pen.ts';
import { itemEffectLine } from '../../../net/team/item-bag.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { openDialog } from '../../../ui/screen/dialog.ts';
import { COLORS, ITEM_KIND_COLORS, ITEM_KIND_ICONS, PANEL } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import type { Builder } from '../builder.ts';
import { drawCardBand } from '../pieces.ts';
import { countsOf, putOneBack, takeOne } from './pockets.ts';

/**
 * Width of the card, and height of the coloured band along its top.
 */
const w = 500;
const band = 84;

/** Its picture, or the sign of its kind while that is not there. */
export function addItemArt(pen: Pen, { id, kind }: ItemDef, x: number, y: number, size: number): void {
  const key = itemIconKey(id, (other) => pen.scene.textures.exists(other));
  if (key) pen.picture(key, x, y, size);
  else drawIcon(pen.g, ITEM_KIND_ICONS[kind], x, y, size / 2, COLORS.outline);
}

/**
 * Picture, name and blurb are drawn once. Only the line of counts and the two buttons are drawn
 * again after a press, so the card stays open while several are packed.
 */
export function showItemCard(builder: Builder, item: ItemDef): void {
  const { scene } = builder;
  // A phone's larger letters take up to five lines.
  const h = isSmallScreen() ? 360 : 316;
  sfx.tick();
  const { body } = openDialog(scene, { w, h, y: 320 });
  const pen = new Pen(body);
  // The body is drawn around its middle, so with `h` 316 the top left corner is at (-250, -158).
  const [left, top] = [-w / 2, -h / 2];
  drawCardBand(pen.g, w, h, band, ITEM_KIND_COLORS[item.kind]);
  addItemArt(pen, item, left + 52, top + 46, 64);
  pen.text(left + 96, top + 34, item.name, 23, { bold: true, from: 'left', fit: 340 });
  pen.text(left + 96, top + 61, itemEffectLine(item), 16, { from: 'left', fit: 360 });
  const middle = (top + band + h / 2 - 118) / 2;
  pen.text(0, middle, item.blurb, 17, { color: COLORS.inkSoft, wrap: w - 64 }).setOrigin(0.5);

  const showCounts = redrawn(body, (foot, { held, packed, spare }: ReturnType<typeof countsOf>) => {
    const line =
      held > 0
        ? translate('{n} held  ·  {p} in the pockets', { n: held, p: packed })
        : translate('The Watch holds none of these. Missions pay them out.');
    const look = { color: held > 0 ? COLORS.ink : PANEL.gold, bold: true, wrap: w - 48 };
    foot.text(0, h / 2 - 100, line, 17, look).setOrigin(0.5);
    const button = (x: number, label: string, color: number, change: typeof takeOne): void => {
      // A change that is kept renders the builder, but that does not reach this card, so the
      // counts are read anew here. After a refusal they come out the same.
      const press = (): void => {
        change(builder, item.id);
        showCounts(countsOf(builder, item.id));
      };
      foot.add(makeButton(scene, x, h / 2 - 50, 200, 48, label, press, { color, size: 18 }).setName(label));
    };
    // Each keeps its side, so that one press too many does not undo the last.
    if (packed > 0) button(-112, translate('Put one back'), COLORS.slate, putOneBack);
    // Offered even when every pocket is taken; `takeOne` then lets the coach refuse. With none
    // spare the button is not drawn.
    if (spare > 0) button(112, translate('Take one'), COLORS.green, takeOne);
  });
  showCounts(countsOf(builder, item.id));
}
