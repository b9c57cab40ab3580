// Where things stand on the standing tree, in units of the design frame.
import { FRAME, isSmallScreen, renderScale } from '../../ui/screen/fit.ts';

/** `grab` is how far a tab can be hit above and below itself: not as far as the way back on a phone. */
export const TALENT_TABS = isSmallScreen()
  ? ({ y: 89, w: 188, h: 58, gap: 6, grab: 10 } as const)
  : ({ y: 78, w: 188, h: 54, gap: 6, grab: 12 } as const);
export const TALENT_VIEW = isSmallScreen()
  ? ({ x: 14, y: 155, w: 1252, h: 551 } as const)
  : ({ x: 14, y: 144, w: 1252, h: 562 } as const);
export const TALENT_MODAL = { w: 780, h: 436 } as const;
/** Canvas pixels: a press that moves less is a tap. */
export const TALENT_DRAG_SLOP = 9 * renderScale;
export const TALENT_ZOOM_MIN = 0.4;
export const TALENT_ZOOM_MAX = 2.2;

export function talentTabWidth(tabs: number): number {
  return Math.min(TALENT_TABS.w, (FRAME.w - 40 - (tabs - 1) * TALENT_TABS.gap) / tabs);
}
