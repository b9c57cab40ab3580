// What items are and do, for whoever meets them in the shop or in a reward.
import type { Scene } from 'phaser';
import { itemEffectText, type ItemDef } from '../../td/content/items.ts';
import { sfx } from '../../ui/audio.ts';
import { drawIcon } from '../../ui/drawing/icons.ts';
import { itemIconKey } from '../../ui/drawing/keys.ts';
import { Pen } from '../../ui/drawing/pen.ts';
import { openDialog } from '../../ui/screen/dialog.ts';
import { COLORS, ITEM_KIND_ICONS, PANEL } from '../../ui/theme.ts';

/** Its picture, or the sign of its kind while that is not there. */
export function addItemArt(pen: Pen, { id, kind }: ItemDef, x: number, y: number, size: number): void {
  // The lookup is told which textures this scene has, so a key comes back only for a picture that
  // can be drawn now.
  const key = itemIconKey(id, (other) => pen.scene.textures.exists(other));
  if (key) pen.picture(key, x, y, size);
  else drawIcon(pen.g, ITEM_KIND_ICONS[kind], x, y, size / 2, COLORS.outline);
}

const page = { w: 680, edge: 36, gap: 26 } as const;
const wordsX = 104;

/** One below the other. */
export function explainItems(scene: Scene, shown: readonly ItemDef[]): void {
  sfx.tick();
  // 680 less both edges, the words' left offset and 24 to spare gives 480.
  const wrap = page.w - 2 * page.edge - wordsX - 24;
  const rows = shown.map((item) => {
    const pen = new Pen(scene.add.container());
    addItemArt(pen, item, 42, 46, 84);
    pen.text(wordsX, 12, item.name, 22, { bold: true, from: 'left', fit: wrap });
    const effect = pen.text(wordsX, 28, itemEffectText(item), 17, { bold: true, from: 'left', wrap });
    // Measured after wrapping, so an effect of two lines pushes the blurb down.
    const y = effect.y + effect.height + 4;
    const blurb = pen.text(wordsX, y, item.blurb, 16, { color: PANEL.soft, from: 'left', wrap });
    return { view: pen.view, h: y + blurb.height };
  });
  // Every row adds a gap, but none follows the last, so one is taken off at the start: rows of 100
  // and 120 give 46 + 126 + 146 = 318. The rows are built before the dialog because it needs this
  // height.
  const h = rows.reduce((sum, row) => sum + row.h + page.gap, 2 * page.edge - page.gap);
  const { body } = openDialog(scene, { w: page.w, h });
  // The body's origin is its middle: with a height of 318 the first row starts at -123.
  let top = page.edge - h / 2;
  for (const row of rows) {
    body.add(row.view.setPosition(page.edge - page.w / 2, top));
    top += row.h + page.gap;
  }
}
