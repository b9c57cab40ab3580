// The wide buttons of the home square. Whoever makes one decides how it moves and what it does.
import type { GameObjects, Scene } from 'phaser';
import { drawIcon } from '../drawing/icons.ts';
import { addPicture } from '../drawing/pictures.ts';
import { rimmedStyle } from '../text.ts';
import { BIG_BUTTON_SIZE, COLORS } from '../theme.ts';
import { drawButtonBody } from './body.ts';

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
  // Positions count from the button's centre. With a width of 190 the left edge is at -95 and the
  // icon's centre at -57, so the words are centred at 16 to leave it room.
  const left = -w / 2;
  const g = scene.add.graphics();
  const name = scene.add.text(16, -9, title, rimmedStyle(20)).setOrigin(0.5);
  const sub = scene.add.text(16, 13, subText, rimmedStyle(11, '#ffffff', 3)).setOrigin(0.5);
  const picture = art === undefined ? undefined : addPicture(scene, art, left + 38, 0, 48);
  const c = scene.add.container(0, 0, picture ? [g, picture, name, sub] : [g, name, sub]).setSize(w, h);

  // The container stays where it is and its parts rise inside it. The old drawing is cleared
  // first, since a Graphics keeps adding to what it holds.
  const draw = (lift: number): void => {
    const top = -h / 2 - lift;
    drawButtonBody(g.clear(), color, { left, top, w, h, r: 14, lip: 5, shine: 0.24, outline: 3.5 });
    g.fillStyle(COLORS.outline, 0.28).fillCircle(left + 38, -lift, 22);
    // The disc behind it is drawn either way; the vector icon steps in when there is no picture.
    if (!picture) drawIcon(g, icon, left + 38, -lift, 15, 0xffffff);
    picture?.setY(-lift);
    name.y = -9 - lift;
    sub.y = 13 - lift;
  };
  draw(0);
  return { c, g, name, sub, draw };
}
