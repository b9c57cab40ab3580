// The name of a place, afloat over it: a painted board with a badge, or plain lettering while the boards are missing.
import Phaser from 'phaser';
import { leafySign, type SignName } from '../../ui/drawing/home-art.ts';
import { rimmedStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { growOnHover, swinging } from './stage.ts';

export interface SignWords {
  label: string;
  /** Only shown without a board. */
  sub: string;
  board: SignName;
  badge?: string;
}

export interface Sign {
  /** Sized, so that it can take presses. */
  view: Phaser.GameObjects.Container;
  /**
   * True when a painted board was found; false means that plain lettering with the `sub` line took
   * its place.
   */
  painted: boolean;
  light(on: boolean): void;
}

/**
 * The same tone as the inner triangle in plainParts, so lettering and pointer match.
 */
const gold = '#ffe9a8';

/**
 * The words are made first because the board is built around them. When leafySign gives nothing,
 * the same text object goes into the plain version instead.
 */
export function makeSign(scene: Phaser.Scene, { label, sub, board, badge }: SignWords): Sign {
  const words = scene.add
    .text(0, 0, label, { ...rimmedStyle(32, gold, 7), stroke: '#2b1a0e' })
    .setOrigin(0.5);
  const sign = leafySign(scene, words, badge, board);
  const afloat = scene.add.container(0, 0, sign?.parts ?? plainParts(words, sub));
  // Only the inner container bobs. The outer one stays free for whoever places it and for the
  // hover scaling, so the tweens do not fight over one object. The random duration keeps several
  // signs from moving in step.
  scene.tweens.add({ targets: afloat, y: -5, duration: Phaser.Math.Between(1500, 2400), ...swinging });

  const scale = sign ? 0.66 : 0.78;
  const view = scene.add.container(0, 0, [afloat]).setScale(scale);
  // Must follow plainParts, which shrinks the words from 32 to 26 before their width is measured
  // here.
  view.setSize(sign ? sign.w + 60 : words.width + 20, sign?.h ?? 70);
  // Gets the resting scale, so a board swells from 0.66 to about 0.74 and sinks back to exactly
  // 0.66.
  const grow = growOnHover(view, scale);
  const light = (on: boolean): void => {
    words.setColor(on ? '#ffffff' : gold);
    grow(on);
  };
  return { view, painted: sign !== undefined, light };
}

/**
 * Changes the words it is given and does not copy them. The pointer is listed first and so lies
 * beneath the lettering.
 */
function plainParts(words: Phaser.GameObjects.Text, sub: string): Phaser.GameObjects.GameObject[] {
  const { add } = words.scene;
  const pointer = add.graphics().fillStyle(COLORS.outline).fillTriangle(-11, 28, 11, 28, 0, 44);
  pointer.fillStyle(0xffe9a8).fillTriangle(-6, 31, 6, 31, 0, 39);
  return [pointer, words.setFontSize(26).setY(-17), add.text(0, 14, sub, rimmedStyle(17)).setOrigin(0.5)];
}
