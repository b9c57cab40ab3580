// What a press does and does not do: things that slide up when one is used, and buttons that explain themselves.
import type { Scene } from 'phaser';
import { Pen, redrawn } from '../../../src/ui/drawing/pen.ts';
import type { MenuScreen } from '../../../src/ui/screen/menu-screen.ts';
import { drawDarkPanel } from '../../../src/ui/widgets/panels.ts';
import { explain } from '../../../src/ui/widgets/press.ts';
import { roundButton } from '../../../src/ui/widgets/round-buttons.ts';

const log = (what: string): void => console.info(`clicked ${what}`);

export function showPresses(scene: Scene, { root }: MenuScreen): void {
  const view = scene.add.container();
  root.add(view);

  // Kept outside the drawing so that it outlives a redraw: a press replaces it with a shorter list
  // and draws again.
  let bag = ['poultice', 'salve', 'egg', 'drum'];
  // A thing's place comes from its index alone, 130 a step. Using the poultice moves the salve
  // from x 230 to 100, so a second press on the same spot would meet a different thing.
  const draw = redrawn<string[]>(view, (pen, things) => {
    things.forEach((thing, n) => {
      const area = { x: 100 + 130 * n, y: 160, w: 120, h: 90 };
      pen.g.fillStyle(0xfff4dc).fillRoundedRect(area.x, area.y, area.w, area.h, 12);
      pen.text(area.x + 60, area.y + 45, thing, 20);
      pen.press(area, thing, () => {
        log(thing);
        // Names serve as identity here, so two things of the same name would leave the bag
        // together.
        bag = bag.filter((other) => other !== thing);
        draw(bag);
      });
    });
  });
  draw(bag);

  const explained = (x: number, name: string, readFirst: boolean): void => {
    const button = roundButton(scene, x, 380, 14, 'dice', () => log(name)).setName(name);
    // Stays hidden until explain calls show. The panel reaches 110 to either side of the button's
    // x and ends at y 350, above the button at 380.
    const pen = new Pen(scene.add.container(x - 110, 300).setVisible(false));
    drawDarkPanel(pen.g, 0, 0, 220, 50);
    pen.text(110, 25, `what ${name} does`, 18, { color: '#ffffff' });
    const show = (shown: boolean) => (): void => void pen.view.setVisible(shown);
    explain(scene, button, { show: show(true), hide: show(false), readFirst });
    root.add([button, pen.view]);
  };
  explained(200, 'help', false);
  explained(480, 'reroll', true);
}
