/*
 * Runs `fitText` on a plain object whose width follows from its letters and font size, so each
 * expected size or cut can be worked out by hand.
 */
import { expect, it } from 'vitest';
import { fitText } from './text.ts';

/** A text whose letters are all half as wide as they are high. */
function fakeText(words: string, size: number) {
  const text = {
    text: words,
    style: { fontSize: `${size}px` },
    get width() {
      return ([...text.text].length * Number.parseFloat(text.style.fontSize)) / 2;
    },
    setText: (next: string) => Object.assign(text, { text: next }),
    setFontSize: (next: number) => {
      text.style.fontSize = `${next}px`;
      return text;
    },
  };
  return text;
}

// 'The long watch' has 14 letters: at 14px it is 98 wide and fits 100. At 10px it is 70, so
// letters go until 'The long…', 9 letters and 45 wide, fits 50.
it.each([
  ['fits as it is', 'Forge', 20, 100, 10, 'Forge', 20],
  ['gets smaller first', 'The long watch', 20, 100, 10, 'The long watch', 14],
  ['is cut at its smallest', 'The long watch', 20, 50, 10, 'The long…', 10],
  ['is only cut without a smallest size', 'The long watch', 20, 100, undefined, 'The long…', 20],
  ['keeps one letter whatever happens', 'Forge', 20, 5, 10, 'F…', 10],
  ['never halves a letter', 'Fox 🦊🦊🦊', 20, 60, undefined, 'Fox 🦊…', 20],
])('a text %s', (_, words, size, room, least, shown, shownSize) => {
  const text = fakeText(words, size);
  fitText(text as never, room, least);
  expect([text.text, text.style.fontSize]).toEqual([shown, `${shownSize}px`]);
});
