// Breaks what is said into lines of about the same length, so that no word is left alone on the last one.

const narrowerShares = [0.55, 0.65, 0.75, 0.85];

/** At the narrowest of a few widths that needs no more lines than `width` does. */
export function evenLines(text: string, width: number, measure: (word: string) => number): string[] {
  const words = text.split(' ');
  const widest = breakLines(words, width, measure);
  for (const share of narrowerShares) {
    const lines = breakLines(words, share * width, measure);
    if (lines.length === widest.length) return lines;
  }
  return widest;
}

/** A word that is wider than a line gets one of its own. */
function breakLines(words: readonly string[], width: number, measure: (word: string) => number): string[] {
  const lines: string[] = [];
  let taken = Infinity;
  for (const word of words) {
    taken += measure(' ') + measure(word);
    if (taken <= width) lines[lines.length - 1] += ` ${word}`;
    else {
      lines.push(word);
      taken = measure(word);
    }
  }
  return lines;
}
