// The page that both sheets of odds are written on.
import type { Scene } from 'phaser';
import { sfx } from '../../../ui/audio.ts';
import { Pen } from '../../../ui/drawing/pen.ts';
import { openDialog } from '../../../ui/screen/dialog.ts';

const panel = { x: 36, y: 34, w: 1208, h: 656 } as const;

/** Its pen writes in units of the design frame. */
export function openOddsSheet(scene: Scene, title: string): Pen {
  sfx.select();
  const [x, y] = [panel.x + panel.w / 2, panel.y + panel.h / 2];
  const pen = new Pen(openDialog(scene, { w: panel.w, h: panel.h, y }).body.setPosition(-x, -y));
  pen.text(64, 70, title, 22, { bold: true, from: 'left' });
  return pen;
}
