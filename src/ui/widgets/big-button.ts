// The wide buttons of the home square. Whoever makes one decides how it moves and what it does.
import type { GameObjects, Scene } from 'phaser';
import { darker, lighter } from '../colours.ts';
import { drawIcon } from '../icons.ts';
import { addPicture } from '../pictures.ts';
import { rimmedStyle } from '../text.ts';
import { BIG_BUTTON_SIZE, COLORS } from '../theme.ts';

export interface BigButton {
  c: GameObjects.Container;
  g: GameObjects.Graphics;
  name: GameObjects.Text;
  sub: GameObjects.Text;
  /** Draws everything again, raised by so much. */
  draw(lift: number): void;
}

export function bigButton(
  scene: Scene,
  title: string,
  subText: string,
  color: number,
  icon: string,
  art?: string,
): BigButton {
  const { w, h } = BIG_BUTTON_SIZE;
  const left = -w / 2;
  const g = scene.add.graphics();
  const name = scene.add.text(16, -9, title, rimmedStyle(20)).setOrigin(0.5);
  const sub = scene.add.text(16, 13, subText, rimmedStyle(11, '#ffffff', 3)).setOrigin(0.5);
  const picture = art === undefined ? undefined : addPicture(scene, art, left + 38, 0, 48);
  const c = scene.add.container(0, 0, picture ? [g, picture, name, sub] : [g, name, sub]).setSize(w, h);

  const draw = (lift: number): void => {
    const top = -h / 2 - lift;
    g.clear();
    g.fillStyle(COLORS.outline, 1).fillRoundedRect(left, top + 5, w, h, 14);
    g.fillLinearGradient(0, top, 0, top + h, [
      lighter(color, 0.08),
      { color, offset: 0.45 },
      darker(color, 0.16),
    ]);
    g.fillRoundedRect(left, top, w, h, 14);
    g.fillStyle(0xffffff, 0.24).fillRoundedRect(left + 7, top + 5, w - 14, 16, 9);
    g.lineStyle(3.5, COLORS.outline, 1).strokeRoundedRect(left, top, w, h, 14);
    g.fillStyle(COLORS.outline, 0.28).fillCircle(left + 38, -lift, 22);
    if (!picture) drawIcon(g, icon, left + 38, -lift, 15, 0xffffff);
    picture?.setY(-lift);
    name.y = -9 - lift;
    sub.y = 13 - lift;
  };
  draw(0);
  return { c, g, name, sub, draw };
}
