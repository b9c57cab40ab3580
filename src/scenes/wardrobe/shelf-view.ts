// One shelf of the wardrobe: its cells, how full it is, and the large card of the picked cell.
import { lighter } from '../../ui/drawing/colours.ts';
import { addCutout } from '../../ui/drawing/cutout.ts';
import type { Pen } from '../../ui/drawing/pen.ts';
import type { Area } from '../../ui/screen/fit.ts';
import { COLORS, PANEL, THEME } from '../../ui/theme.ts';
import { drawCard } from '../../ui/widgets/cards.ts';
import { drawProgressBar, framePanel } from '../../ui/widgets/panels.ts';
import type { Cell, Shelf } from './shelves.ts';

/**
 * Four columns of 223 with gaps of 16 end at 300 + 940 = 1240. Two rows end at y 498, so eight
 * cells fit above the large card, which starts at 524.
 */
const grid = { x: 300, y: 150, w: 223, h: 166, gap: 16, columns: 4 } as const;
const detail = { x: 304, y: 524, w: 932, h: 168 } as const;
const green = '#2f7d2a';

export function drawShelf(
  pen: Pen,
  shelf: Shelf,
  picked: string | undefined,
  pick: (cell: Cell) => void,
): void {
  pen.text(grid.x + 2, 126, shelf.blurb, 17, { color: THEME.text, from: 'left', fit: 660 });
  drawTally(pen, shelf.tally);
  // Cells fill row by row. Cell 5 falls in column 1 of row 1, so x is 300 + 239 = 539 and y is 150
  // + 182 = 332.
  shelf.cells.forEach((cell, n) => {
    const x = grid.x + (n % grid.columns) * (grid.w + grid.gap);
    const y = grid.y + Math.floor(n / grid.columns) * (grid.h + grid.gap);
    const area = { x, y, w: grid.w, h: grid.h };
    drawCell(pen, area, cell, cell.id === picked);
    // The village's own look has no id, so its press area goes by 'own'.
    pen.press(area, cell.id ?? 'own', () => pick(cell));
  });
  // An undefined pick matches the own look, whose id is undefined too. A picked id that is no
  // longer on the shelf falls back to the first cell, and an empty shelf gets no large card.
  const shown = shelf.cells.find(({ id }) => id === picked) ?? shelf.cells[0];
  if (shown) drawDetail(pen, shown);
}

function drawTally(pen: Pen, { icon, value, label, share }: Shelf['tally']): void {
  // A small share is widened to 0.08 so that it can still be seen, while zero stays an empty bar.
  // The bar ends at 1240, level with the grid.
  drawProgressBar(pen.g, 1150, 119, 90, 14, share > 0 ? Math.max(0.08, share) : 0, COLORS.gold);
  // Written before the icon, because the icon's place depends on how wide these words turn out.
  const words = pen.text(1140, 126, `${value}  ${label}`, 16, {
    color: THEME.accentText,
    bold: true,
    from: 'right',
  });
  pen.icon(icon, 1120 - words.width, 124, 30);
}

function drawCell(pen: Pen, area: Area, cell: Cell, picked: boolean): void {
  const { x, y, w } = area;
  const middle = x + w / 2;
  drawCard(pen.g, area, { dull: cell.locked, ring: picked ? COLORS.green : undefined });
  // Only a held item gets the lightened colour of its kind. Skins have no strip, and they share
  // the plain well with locked items.
  const well = cell.strip === undefined || cell.locked ? PANEL.well : lighter(cell.strip, 0.55);
  pen.g.fillStyle(well).fillRoundedRect(x + 12, y + 12, w - 24, 100, 10);
  addLook(pen, cell, middle, y + 62, w - 24, 100);
  pen.text(middle, y + 127, cell.name, 18, { bold: true, fit: w - 24 });
  pen.text(middle, y + 148, cell.status, 15, {
    color: cell.good ? green : PANEL.soft,
    bold: cell.good,
    fit: w - 24,
  });
  // Held items are good too but carry a strip, so the check is left to the worn skin.
  if (cell.locked) pen.icon('lock', x + w - 30, y + 30, 30);
  else if (cell.good && cell.strip === undefined) pen.icon('check', x + w - 30, y + 30, 36);
}

function drawDetail(pen: Pen, cell: Cell): void {
  const { x, y, w, h } = detail;
  pen.add(framePanel(pen.layer(), x, y, w, h));
  // The copy is unlocked so that an item the village has none of shows here at full strength, not
  // faded as on its cell.
  addLook(pen, { ...cell, locked: false }, x + 112, y + h / 2, 176, 128);
  const left = x + 222;
  const name = pen.text(left, y + 34, cell.name, 24, { bold: true, from: 'left' });
  if (cell.effect)
    pen.text(left + name.width + 16, y + 36, cell.effect, 18, {
      color: PANEL.gold,
      bold: true,
      from: 'left',
    });
  pen.text(left, y + 56, cell.blurb, 17, { color: PANEL.soft, from: 'left', wrap: w - 250 });
  pen.text(left, y + h - 28, cell.footer, 16, {
    color: cell.locked ? PANEL.soft : green,
    bold: true,
    from: 'left',
  });
}

/** Centred on (x, y), within w by h. */
function addLook(pen: Pen, { picture, locked }: Cell, x: number, y: number, w: number, h: number): void {
  const { key, tint, painting } = picture;
  if (painting) {
    // The container takes its place in the drawing at once, while the piece is still being cut. If
    // a redraw has destroyed it by then, it is no longer active and the late piece is destroyed
    // instead of added.
    const place = pen.add(pen.scene.add.container(x, y));
    void addCutout(pen.scene, key, { w, h, radius: 10, down: 0.2 }).then((piece) =>
      piece && place.active ? place.add(piece) : piece?.destroy(),
    );
    return;
  }
  const image = pen.picture(key, x, y, h - 8)?.setAlpha(locked ? 0.32 : 1);
  // Compared with undefined because a tint of 0 is black, a real colour that a plain truth test
  // would drop.
  if (tint !== undefined) image?.setTint(tint);
}
