// Round buttons: the red cross that closes things, and the discs of the fight.
import type { GameObjects, Input, Scene } from 'phaser';
import { drawIcon } from '../drawing/icons.ts';
import { hasTexture } from '../drawing/pictures.ts';
import { rimmedStyle } from '../text.ts';
import { CLICKABLE, COLORS } from '../theme.ts';
import { drawButtonDisc } from './body.ts';
import { watchPress, type Look } from './press.ts';
import { keyStop } from '../screen/key-stops.ts';

type Container = GameObjects.Container;

/** Makes a container answer within a circle. Containers measure their hit areas from the upper left corner. */
function answerWithin(button: Container, reach: number): void {
  button.setSize(2 * reach, 2 * reach).setInteractive({
    ...CLICKABLE,
    hitArea: {},
    hitAreaCallback: (_: unknown, x: number, y: number) => Math.hypot(x - reach, y - reach) <= reach,
  });
}

/** The caller binds what its release does. */
export function closeButton(scene: Scene, x: number, y: number): Container {
  const g = scene.add.graphics();
  g.fillStyle(0x000000, 0.25).fillCircle(1, 3, 16);
  g.fillStyle(COLORS.outline, 1).fillCircle(0, 0, 17);
  g.fillStyle(COLORS.red, 1).fillCircle(0, 0, 14);
  g.fillStyle(0xffffff, 0.28).fillEllipse(0, -6.75, 19.5, 9);
  for (const [width, color] of [
    [6, COLORS.outline],
    [3.5, 0xffffff],
  ] as const) {
    g.lineStyle(width, color, 1).fillStyle(color, 1);
    for (const side of [1, -1]) {
      g.lineBetween(-6.3, -6.3 * side, 6.3, 6.3 * side);
      g.fillCircle(-6.3, -6.3 * side, width / 2).fillCircle(6.3, 6.3 * side, width / 2);
    }
  }
  const button = scene.add.container(x, y, [g]).setName('close');
  answerWithin(button, 22);
  const grow = (scale: number, duration: number, ease: string): void => {
    scene.tweens.killTweensOf(button);
    scene.tweens.add({ targets: button, scale, duration, ease });
  };
  button.on('pointerover', () => grow(1.12, 100, 'Back.easeOut'));
  button.on('pointerout', () => grow(1, 120, 'Sine.easeOut'));
  button.on('pointerdown', () => {
    scene.tweens.killTweensOf(button);
    button.setScale(0.92);
  });
  button.on('pointerup', () => grow(1, 120, 'Back.easeOut'));
  return button;
}

export interface RoundButtonOptions {
  /** Only a look: a button that is not ready answers all the same. */
  ready?: boolean;
  color?: number;
  /** Key of a picture that takes the icon's place. */
  art?: string;
  /** A letter or number on the disc. */
  glyph?: string;
  /** A small text below it. */
  badge?: string;
  /** How far from its middle it can be pressed: fingertips are wider than small buttons. */
  reach?: number;
  /** For buttons that are held: gets the press, and no click follows. */
  onPress?(pointer: Input.Pointer): void;
}

/** Its own ground keeps it readable over whatever the button lies on. */
function badgeBelow(scene: Scene, y: number, text: string): GameObjects.GameObject[] {
  const words = scene.add.text(0, y, text, rimmedStyle(11)).setOrigin(0.5);
  const [w, h] = [words.width + 6, words.height - 2];
  const ground = scene.add.graphics().fillStyle(COLORS.outline, 1);
  return [ground.fillRoundedRect(-w / 2, y - h / 2, w, h, h / 2), words];
}

export function roundButton(
  scene: Scene,
  x: number,
  y: number,
  r: number,
  icon: string,
  action: () => void,
  { ready = true, color = COLORS.green, art, glyph, badge, reach = r + 4, onPress }: RoundButtonOptions = {},
): Container {
  const fill = ready ? color : COLORS.slate;
  const ink = ready ? 0xffffff : 0xdfe3ec;
  const g = scene.add.graphics();
  const button = scene.add.container(x, y, [g]);
  const picture =
    art !== undefined && hasTexture(scene, art)
      ? scene.add
          .image(0, 0, art)
          .setDisplaySize(1.5 * r, 1.5 * r)
          .setAlpha(ready ? 1 : 0.45)
      : undefined;
  if (picture) button.add(picture);
  const letter =
    glyph === undefined
      ? undefined
      : scene.add
          .text(0, 0, glyph, rimmedStyle(Math.round(1.15 * r), ready ? '#ffffff' : '#dfe3ec', 3))
          .setOrigin(0.5);
  if (letter) button.add(letter);
  if (badge !== undefined) button.add(badgeBelow(scene, r + 9, badge));

  const draw = (look: Look): void => {
    const sunk = look === 'down' ? 3 : 0;
    g.clear();
    if (!sunk) g.fillStyle(COLORS.outline, 1).fillCircle(0, 4, r);
    drawButtonDisc(g, fill, sunk, r, look === 'hover' ? 0.32 : 0.2);
    if (!picture) drawIcon(g, icon, 0, sunk, 0.52 * r, ink);
    picture?.setY(sunk);
    letter?.setY(sunk);
  };
  draw('idle');

  answerWithin(button, reach);
  button.on('pointerover', () => draw('hover'));
  button.on('pointerout', () => draw('idle'));
  if (onPress) {
    button.on('pointerdown', onPress);
    return button;
  }
  watchPress(scene, button, {
    down: () => draw('down'),
    up: ({ over, counts }) => {
      draw('idle');
      if (over && counts) action();
    },
  });
  return keyStop(button, { press: action });
}
