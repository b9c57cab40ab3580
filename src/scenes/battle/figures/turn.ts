/** A figure that turns round does so in a moment, like a leaf, instead of jumping to its mirror image. */
const turnMs = 110;

/** Moves the shown side towards the wanted one; what stands between them is the figure's width. */
export function turnTowards(shown: number, facing: 1 | -1, delta: number): number {
  const step = (2 * delta) / turnMs;
  return facing > shown ? Math.min(1, shown + step) : Math.max(-1, shown - step);
}
