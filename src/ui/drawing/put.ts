// For screens that are mostly words and icons on a cream panel: make one, and put it into its container.
import type { GameObjects } from 'phaser';
import { fitText, textStyle } from '../text.ts';
import { PANEL } from '../theme.ts';
import { addIcon } from './pictures.ts';

export interface Lettering {
  size: number;
  color?: string;
  bold?: boolean;
  /** Which point of it stands at `x`: 0 its start, 0.5 its middle, 1 its end. */
  anchor?: number;
  /** It shrinks to this width, and is then cut. */
  room?: number;
  /** Or it breaks into lines of this width. */
  wrap?: number;
}

/** `y` is its middle. */
export function putText(
  into: GameObjects.Container,
  x: number,
  y: number,
  words: string,
  look: Lettering,
): GameObjects.Text {
  const { size, color = PANEL.ink, bold = false, anchor = 0, room, wrap } = look;
  const lines =
    wrap === undefined ? {} : { wordWrap: { width: wrap }, align: anchor === 0.5 ? 'center' : 'left' };
  const text = into.scene.add.text(x, y, words, {
    ...textStyle(size, color, bold ? '700' : '500'),
    ...lines,
  });
  into.add(text.setOrigin(anchor, 0.5));
  return room === undefined ? text : fitText(text, room, Math.max(10, Math.round(0.7 * size)));
}

export function putIcon(
  into: GameObjects.Container,
  name: string,
  x: number,
  y: number,
  size: number,
): GameObjects.Image | undefined {
  const icon = addIcon(into.scene, name, x, y, size);
  if (icon) into.add(icon);
  return icon;
}
