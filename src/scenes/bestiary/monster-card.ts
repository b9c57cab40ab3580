// A monster's card in the book, and the page that it opens.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { bossRules, type MonsterDef } from '../../td/content/monsters.ts';
import { isTenthWave } from '../../td/content/waves.ts';
import { sfx } from '../../ui/audio.ts';
import { STATUS_ICONS } from '../../ui/drawing/home-art.ts';
import { drawIcon } from '../../ui/drawing/icons.ts';
import { Pen } from '../../ui/drawing/pen.ts';
import { openDialog } from '../../ui/screen/dialog.ts';
import type { Area } from '../../ui/screen/fit.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { lateMonster } from '../../ui/widgets/late-figure.ts';
import { drawCreamPanel, drawDarkPanel } from '../../ui/widgets/panels.ts';
import { arrivalText, firstWaveText, monsterFacts } from './entries.ts';

const hiddenInk = '#a9c19a';

/**
 * Gives away nothing of the monster but its first wave; name, figure and resistances stay off the
 * card.
 */
export function drawHiddenCard(pen: Pen, monster: MonsterDef, { x, y, w, h }: Area): void {
  const middle = x + w / 2;
  drawDarkPanel(pen.g, x, y, w, h, { radius: 18, fill: 0x22331f, border: 0x4d6a43 });
  pen.text(middle, y + 24, '???', 19, { bold: true, color: hiddenInk });
  pen.text(middle, y + 46, firstWaveText(monster), 15, { color: hiddenInk, fit: w - 20 });
  pen.text(middle, y + 140, '?', 84, { bold: true, color: '#4d6a43' });
}

export function drawMonsterCard(pen: Pen, monster: MonsterDef, { x, y, w, h }: Area): void {
  const { g, scene } = pen;
  const middle = x + w / 2;
  const leads = isTenthWave(monster.from);
  drawCreamPanel(g, x, y, w, h);
  if (leads) g.fillStyle(COLORS.gold).fillRoundedRect(x + 9, y + 12, 7, 44, 3);
  g.fillStyle(PANEL.well).fillEllipse(middle, y + 184, 150, 24);
  // A monster that leads a tenth wave is drawn larger by half of the boss scale: were that 3, the
  // size would be 1.15 times 1.5, or 1.725. The room given to addFigure still limits it.
  const size = 1.15 * (leads ? bossRules.scale / 2 : 1);
  // The figure stands at y + 186 and may rise 126, so its head stays at or below y + 60, under the
  // two lines of text.
  pen.add(addFigure(scene, monster, { x: middle, y: y + 186, w: w - 28, h: 126 }, size));
  pen.text(middle, y + 24, monster.name.toUpperCase(), 18, { bold: true, fit: w - 40 });
  // Beside the golden mark.
  const aside = leads ? 6 : 0;
  pen.text(middle + aside, y + 46, firstWaveText(monster), 15, { color: PANEL.soft, fit: w - 22 });

  // A resistance of zero gets no disc and takes no place in the row.
  const resists = Object.entries(monster.resists).filter(([, percent]) => percent > 0);
  resists.forEach(([status, percent], n) => {
    // Centres the row whatever its length, 70 apart: one disc group sits at the middle, two at 35
    // to either side, three at -70, 0 and 70.
    const at = middle + 70 * (n - (resists.length - 1) / 2);
    drawIconDisc(g, STATUS_ICONS[status as keyof typeof STATUS_ICONS], at - 19, y + h - 24, 14);
    pen.text(at - 2, y + h - 24, `${percent}%`, 15, { bold: true, from: 'left' });
  });
}

/**
 * Positions count from the middle of the dialog. The figure's room spans -360 to -90, and the
 * facts and the note begin to the right of it.
 */
export function openMonsterPage(scene: Scene, monster: MonsterDef): void {
  const title = monster.name.toUpperCase();
  const dialog = openDialog(scene, { w: 780, h: 450, title, cross: false });
  const pen = new Pen(dialog.body);
  pen.text(0, -152, arrivalText(monster), 17, { color: PANEL.soft });
  pen.g.fillStyle(PANEL.well).fillEllipse(-225, 128, 240, 40);
  pen.add(addFigure(scene, monster, { x: -225, y: 130, w: 270, h: 250 }, 2.4));

  monsterFacts(monster).forEach(({ icon, label, value }, row) => {
    // The four facts fall on -104, -64, -24 and 16. A fifth would land on 56 and run into the note
    // at 50.
    const y = -104 + 40 * row;
    drawIconDisc(pen.g, icon, -50, y, 16);
    pen.text(-24, y, label, 18, { bold: true, from: 'left', fit: 88 });
    pen.text(72, y, value, 18, { from: 'left', fit: 292 });
  });
  pen.text(-66, 50, monster.resistNote, 17, { from: 'left', color: PANEL.soft, wrap: 424 });
  const close = (): void => {
    sfx.tick();
    dialog.close();
  };
  pen.add(makeButton(scene, 270, 176, 170, 50, translate('Close'), close));
}

function drawIconDisc(g: GameObjects.Graphics, icon: string, x: number, y: number, r: number): void {
  g.fillStyle(COLORS.outline).fillCircle(x, y, r);
  drawIcon(g, icon, x, y, 0.6 * r, COLORS.cream);
}

/** It stands on (x, y), `size` times as large as on the road, or as large as the room allows. */
function addFigure(scene: Scene, monster: MonsterDef, room: Area, size: number): GameObjects.Container {
  // The view is returned at once and can be placed straight away, while the figure inside it is
  // sized only when it arrives.
  const { view, arrived } = lateMonster(scene, monster.slug, {
    x: room.x,
    y: room.y,
    facing: 1,
    spinnerAbove: 50,
  });
  void arrived.then((figure) => {
    // Without a figure there is nothing to measure, and the view stays as it is.
    if (!figure) return;
    const { x0, x1, y0, y1, w } = figure.drawnBounds();
    // The smallest of three scales wins: the wanted one, the one that fits the width and the one
    // that fits the height. In a room of 200 by 126, bounds 200 wide that reach 250 up allow 1 and
    // 0.504, so 0.504 is the most it gets.
    const scale = Math.min(figure.scaleY * monster.scale * size, room.w / w, room.h / Math.max(-y0, y1));
    // The negative scale mirrors the figure, and the shift brings its drawn middle back to the
    // view's. With bounds from -40 to 60 at scale 0.5 the mirrored figure spans -30 to 20, and
    // moving it by 5 centres it.
    figure.setScale(-scale, scale).setX((scale * (x0 + x1)) / 2);
  });
  return view;
}
