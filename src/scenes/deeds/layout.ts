// Where things stand on the deeds screen, in units of the design frame.
import { isSmallScreen } from '../../ui/screen/fit.ts';

export const DEEDS_PANEL = { x: 44, y: 118, w: 1192, h: 562 } as const;
/** On a phone a deed is told in larger letters, in up to three lines. */
export const DEEDS_ROW = { x: 14, w: 1148, h: isSmallScreen() ? 120 : 92, gap: 8 } as const;
/** The points, by the bar's middle. */
export const DEEDS_BAR = { w: 460, h: 14, y: 100 } as const;

/** The window of the list, inside the panel's frame. */
export const listWindow = { x: 52, y: 126, w: 1176, h: 546 } as const;
export const groupHead = { h: 42, above: 10 } as const;
export const rankBadge = isSmallScreen()
  ? { x: 1106, y: 56, w: 248, h: 62 }
  : { x: 1125, y: 58, w: 210, h: 62 };
export const noteLine = { x: 640, y: 702, w: 1180 } as const;
