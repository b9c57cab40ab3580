// Text objects: one style, and two ways to make a text fit where it has to stand.
import type { GameObjects, Types } from 'phaser';
import { textResolution } from './screen/fit.ts';
import { COLORS, THEME } from './theme.ts';

/** Texts keep the letters they were first drawn with, so a scene waits for this. Never fails. */
export const gameFont = (): Promise<unknown> =>
  Promise.allSettled(['500', '700'].map((weight) => document.fonts.load(`${weight} 20px Fredoka`)));

export type TextStyle = Types.GameObjects.Text.TextStyle;

export function textStyle(size: number, color: string = THEME.text, weight = '500'): TextStyle {
  return {
    fontFamily: THEME.font,
    fontSize: `${size}px`,
    color,
    fontStyle: weight,
    resolution: textResolution,
  };
}

/** Bold lettering with a dark rim, for words that stand on a picture. */
export function rimmedStyle(size: number, color = '#ffffff', rim = 4): TextStyle {
  return { ...textStyle(size, color, '700'), stroke: COLORS.ink, strokeThickness: rim };
}

type Fittable = Pick<GameObjects.Text, 'text' | 'width' | 'setText' | 'setFontSize' | 'style'>;

/** Makes the text smaller, down to `minSize`, and cuts what is still too wide. Without `minSize` it only cuts. */
export function fitText<Text extends Fittable>(text: Text, maxWidth: number, minSize?: number): Text {
  let size = Number.parseFloat(String(text.style.fontSize));
  const floor = minSize ?? size;
  while (text.width > maxWidth && size > floor) text.setFontSize(--size);
  if (text.width <= maxWidth) return text;
  // By code points, so that no letter is cut in half.
  const letters = [...text.text];
  while (text.width > maxWidth && letters.length > 1) {
    letters.pop();
    text.setText(`${letters.join('').trimEnd()}…`);
  }
  return text;
}
