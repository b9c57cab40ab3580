// The page that both sheets of odds are written on. It scrolls where the letters are large.
import type { GameObjects, Scene } from 'phaser';
import { sfx } from '../../../ui/audio.ts';
import { Pen } from '../../../ui/drawing/pen.ts';
import { openDialog } from '../../../ui/screen/dialog.ts';
import { makeScrollArea } from '../../../ui/widgets/scroll.ts';

const panel = { x: 36, y: 34, w: 1208, h: 656 } as const;
const sight = { x: panel.x + 12, y: 88, w: panel.w - 24, h: panel.h - 66 } as const;

/** `write` gets a pen in units of the design frame, for the room below the title. */
export function openOddsSheet(scene: Scene, title: string, write: (pen: Pen) => void): void {
  sfx.select();
  const [x, y] = [panel.x + panel.w / 2, panel.y + panel.h / 2];
  const sheet = new Pen(openDialog(scene, { w: panel.w, h: panel.h, y }).body.setPosition(-x, -y));
  sheet.text(64, 70, title, 22, { bold: true, from: 'left' });
  const scroll = makeScrollArea(scene, sight);
  sheet.add(scroll.view);
  const page = new Pen(scene.add.container(-sight.x, -sight.y));
  scroll.content.add(page.view);
  write(page);
  const texts = (page.view.list as GameObjects.Text[]).filter(({ type }) => type === 'Text');
  const bottom = Math.max(...texts.map((text) => text.getBottomCenter().y));
  scroll.setLength(bottom + 12 - sight.y);
}
