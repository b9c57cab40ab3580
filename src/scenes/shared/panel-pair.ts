// Two panels side by side under a screen's title.
import { FRAME, type Area } from '../../ui/screen/fit.ts';

const [margin, gap, y, h] = [44, 20, 104, 596];

/** The left one is `w` wide; the right one takes the rest. */
export const panelPair = (w: number): { left: Area; right: Area } => ({
  left: { x: margin, y, w, h },
  right: { x: margin + w + gap, y, w: FRAME.w - 2 * margin - w - gap, h },
});
