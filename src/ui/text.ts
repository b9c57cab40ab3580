// Text objects: one style, and two ways to make a text fit where it has to stand.
import type { GameObjects, Types } from 'phaser';
import { frameUnit, isSmallScreen, textResolution } from './screen/fit.ts';
import { COLORS, THEME } from './theme.ts';

/** Texts keep the letters they were first drawn with, so a scene waits for this. Never fails. */
export const gameFont = (): Promise<unknown> =>
  Promise.allSettled(['500', '700'].map((weight) => document.fonts.load(`${weight} 20px Fredoka`)));

export type TextStyle = Types.GameObjects.Text.TextStyle;

/** What a small screen shows at least, in page pixels: the height of a label, and of what is read in sentences. */
const leastLetters = { label: 9, sentence: 10.5 } as const;

let magnified = 1;

/** A fight draws its interface larger on small screens. Whoever sets this sets it back to 1 when they leave. */
export function magnifyLetters(by: number): void {
  magnified = by;
}

/**
 * The size in units at which a text of this size can be read on this screen, inside something that is shown at `scale`.
 * Desktops show all sizes as they are.
 */
export function legible(size: number, kind: keyof typeof leastLetters = 'label', scale = 1): number {
  if (!isSmallScreen()) return size;
  const least = leastLetters[kind] / (frameUnit() * magnified * scale);
  return Math.max(size, Math.ceil(10 * least) / 10);
}

export function textStyle(size: number, color: string = THEME.text, weight = '500'): TextStyle {
  return {
    fontFamily: THEME.font,
    fontSize: `${legible(size)}px`,
    color,
    fontStyle: weight,
    resolution: textResolution,
  };
}

/** Bold lettering with a dark rim, for words that stand on a picture. */
export function rimmedStyle(size: number, color = '#ffffff', rim = 4): TextStyle {
  return { ...textStyle(size, color, '700'), stroke: COLORS.ink, strokeThickness: rim };
}

/** A name of several words takes several lines rather than small letters. */
export function fitName(name: GameObjects.Text, maxWidth: number, minSize: number): GameObjects.Text {
  name.setAlign('center').setWordWrapWidth(maxWidth - name.style.strokeThickness);
  return fitText(name, maxWidth, minSize);
}

/**
 * On a phone sentences have larger letters than labels, which they give up before they lie on what is below them. Several
 * keep within the height together, and their letters stay alike.
 */
export function keepWithin(
  words: GameObjects.Text | readonly GameObjects.Text[],
  size: number,
  tallest: number,
): void {
  const all = [words].flat();
  const isTooTall = (): boolean => all.reduce((sum, { height }) => sum + height, 0) > tallest;
  for (let shown = legible(size, 'sentence'); isTooTall() && shown > legible(size);) {
    shown = Math.max(legible(size), shown - 1);
    for (const one of all) one.setFontSize(shown);
  }
  if (isTooTall()) for (const one of all) one.setLineSpacing(Math.min(one.lineSpacing, -3));
}

const cutTexts = new WeakSet<object>();

/** Whether there was no room for all of its words. */
export const isCut = (text: object): boolean => cutTexts.has(text);

type Fittable = Pick<GameObjects.Text, 'text' | 'width' | 'setText' | 'setFontSize' | 'style'>;

/**
 * Makes the text smaller, down to `minSize` or to what this screen can show, and cuts what is still too wide. Without
 * `minSize` it only cuts.
 */
export function fitText<Text extends Fittable>(text: Text, maxWidth: number, minSize?: number): Text {
  let size = Number.parseFloat(String(text.style.fontSize));
  const floor = minSize === undefined ? size : legible(minSize);
  while (text.width > maxWidth && size > floor) text.setFontSize((size = Math.max(floor, size - 1)));
  cutTexts.delete(text);
  if (text.width <= maxWidth) return text;
  cutTexts.add(text);
  // By code points, so that no letter is cut in half.
  const letters = [...text.text];
  while (text.width > maxWidth && letters.length > 1) {
    letters.pop();
    text.setText(`${letters.join('').trimEnd()}…`);
  }
  return text;
}
