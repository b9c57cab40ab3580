// Where the guide's parts lie, in units of the design frame.
import { isSmallScreen } from '../../ui/screen/fit.ts';

export const GUIDE_MENU = { x: 40, y: 108, w: 236, h: 560, gap: 8 } as const;
/** On a phone it holds two lines, and a thumb. */
export const GUIDE_MENU_ROW = isSmallScreen() ? 70 : 52;
export const GUIDE_PAGE = { x: 300, y: 108, w: 940, h: 560 } as const;
export const GUIDE_CARD_MIN_H = 96;
/** The largest size of a screenshot. */
export const GUIDE_VIEWER = { w: 1040, h: 585 } as const;

/** Sizes of the letters. A phone shows the frame at half its size, so there they are larger, and the cards grow with them. */
export const letters = () =>
  isSmallScreen()
    ? { chapter: 18, heading: 28, title: 22, body: 22, caption: 24, bodyY: 50 }
    : { chapter: 15, heading: 24, title: 18, body: 17, caption: 19, bodyY: 44 };

/** From the page's left edge. */
export const cardColumn = { x: 24, w: 892, gap: 12 } as const;
