// Titles and labels: the gold lettering, the logo, and words with an icon before them.
import type { GameObjects, Scene } from 'phaser';
import { addPicture, hasTexture } from './pictures.ts';
import { textStyle, type TextStyle } from '../text.ts';
import { COLORS, THEME } from '../theme.ts';

export function addTitleText(
  scene: Scene,
  x: number,
  y: number,
  text: string,
  size = 64,
): GameObjects.Container {
  const rim = { stroke: COLORS.ink, strokeThickness: size / 6 };
  const shadow = scene.add.text(3, 7, text, { ...textStyle(size, COLORS.ink, '700'), ...rim }).setAlpha(0.5);
  const letters = scene.add.text(0, 0, text, { ...textStyle(size, THEME.accentText, '700'), ...rim });
  return scene.add.container(x, y, [shadow.setOrigin(0.5), letters.setOrigin(0.5)]);
}

/** The game's logo, `height` units high; lettering of `size` takes its place while its picture is missing. */
export function addLogo(
  scene: Scene,
  x: number,
  y: number,
  height: number,
  size = 64,
): GameObjects.Container {
  if (!hasTexture(scene, 'logo')) return addTitleText(scene, x, y, 'OMBREL TARNWICK', size);
  const logo = scene.add.image(0, 0, 'logo');
  return scene.add.container(x, y, [logo.setScale(height / logo.height)]);
}

/** An icon and, to its right, a text. Without the icon the text takes its place. */
export function iconLabel(
  scene: Scene,
  x: number,
  y: number,
  text: string,
  icon: string,
  style: TextStyle,
  size = 26,
): GameObjects.GameObject[] {
  const picture = addPicture(scene, icon, x + size / 2, y, size);
  const words = scene.add.text(picture ? x + size + 8 : x, y, text, style).setOrigin(0, 0.5);
  return picture ? [picture, words] : [words];
}

/** The same pair, centred together. */
export function centeredIconLabel(
  scene: Scene,
  x: number,
  y: number,
  text: string,
  icon: string,
  style: TextStyle,
  size = 30,
): GameObjects.GameObject[] {
  const words = scene.add.text(x, y, text, style).setOrigin(0.5);
  const picture = addPicture(scene, icon, 0, y, size);
  if (!picture) return [words];
  words.x += (size + 8) / 2;
  picture.x = words.x - words.width / 2 - 8 - size / 2;
  return [picture, words];
}
