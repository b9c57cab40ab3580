/*
 * Tries scrolling and pressing on the same surface. The lists are fed plain numbers and turn them
 * into rows through a callback, and a row's button answers through the console and the screen's
 * say.
 */
import type { Scene } from 'phaser';
import { classes } from '../../../src/td/content/creature.ts';
import { drawClassDot } from '../../../src/ui/drawing/class-look.ts';
import type { MenuScreen } from '../../../src/ui/screen/menu-screen.ts';
import { textStyle } from '../../../src/ui/text.ts';
import { COLORS, PANEL } from '../../../src/ui/theme.ts';
import { makeButton } from '../../../src/ui/widgets/button.ts';
import { drawCreamPanel, framePanel } from '../../../src/ui/widgets/panels.ts';
import { makeScrollList } from '../../../src/ui/widgets/scroll.ts';

/** Two lists of a thousand rows, each row with a button. */
export function showLists(scene: Scene, { root, say }: MenuScreen): void {
  const greet = (n: number): void => {
    console.info(`clicked neighbour ${n}`);
    say(`Waved at neighbour ${n}.`);
  };
  const g = scene.add.graphics();
  root.add(g);
  for (const x of [60, 660]) {
    root.add(framePanel(g, x, 104, 560, 560));
    // Coordinates in this callback count from the row's own corner, not the screen's. The panel
    // covers 2 to 64 of a row's 72, which leaves 10 between one panel and the next.
    const list = makeScrollList<number>(scene, { x: x + 20, y: 124, w: 520, h: 520 }, 72, (n) => {
      const row = scene.add.graphics();
      drawCreamPanel(row, 0, 2, 510, 62, { radius: 12, fill: PANEL.well });
      drawClassDot(row, 34, 33, 16, classes[n % classes.length] ?? 'beast');
      const name = scene.add
        .text(64, 33, `Neighbour ${n + 1}`, textStyle(20, COLORS.ink, '700'))
        .setOrigin(0, 0.5);
      const wave = makeButton(scene, 430, 31, 120, 40, 'Wave', () => greet(n + 1), {
        color: n % 2 ? COLORS.blue : COLORS.green,
      });
      return [row, name, wave];
    });
    root.add(list.view);
    // Entries run from 0 to 999 but are shown as 1 to 1000, hence the n + 1 in the label and in
    // the greeting.
    list.show(Array.from({ length: 1000 }, (_, n) => n));
  }
  say('Drag, fling, or turn the wheel.');
}
