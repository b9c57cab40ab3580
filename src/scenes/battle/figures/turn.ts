/** A figure that turns round does so in a moment instead of jumping to its mirror image. */
const turnMs = 110;
const thinnest = 0.4;

/** The side that a figure shows, from -1 (left) to 1 (right), on its way to the one it faces. */
export function turnTowards(shown: number, facing: 1 | -1, delta: number): number {
  const step = (2 * delta) / turnMs;
  return facing > 0 ? Math.min(1, shown + step) : Math.max(-1, shown - step);
}

/** How wide a figure is drawn while it turns; below 0 it is mirrored. It never becomes a mere line. */
export function turnWidth(shown: number): number {
  return (shown < 0 ? -1 : 1) * (thinnest + (1 - thinnest) * Math.abs(shown));
}
