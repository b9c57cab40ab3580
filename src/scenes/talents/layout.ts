// Where things stand on the standing tree, in units of the design frame.
import { FRAME, isSmallScreen, renderScale } from '../../ui/screen/fit.ts';

/** `grab` is how far a tab can be hit above and below itself: not as far as the way back on a phone. */
export const TALENT_TABS = isSmallScreen()
  ? ({ y: 89, w: 188, h: 58, gap: 6, grab: 10 } as const)
  : ({ y: 78, w: 188, h: 54, gap: 6, grab: 12 } as const);
export const TALENT_VIEW = isSmallScreen()
  ? ({ x: 14, y: 155, w: 1252, h: 551 } as const)
  : ({ x: 14, y: 144, w: 1252, h: 562 } as const);
/** The wood of the view's frame, which stays over what it holds. */
const frameEdge = 8;
/** The strip of grass in the view on which the buttons stand. */
export const TALENT_GROUND = {
  x: TALENT_VIEW.x + frameEdge,
  y: 636,
  w: TALENT_VIEW.w - 2 * frameEdge,
  h: TALENT_VIEW.y + TALENT_VIEW.h - frameEdge - 636,
} as const;
/** The rest of it, where the tree is seen. */
export const TREE_AREA = {
  x: TALENT_GROUND.x,
  y: TALENT_VIEW.y + frameEdge,
  w: TALENT_GROUND.w,
  h: TALENT_GROUND.y - TALENT_VIEW.y - frameEdge,
} as const;
export const TALENT_MODAL = { w: 780, h: 436 } as const;
/** Canvas pixels: a press that moves less is a tap. */
export const TALENT_DRAG_SLOP = 9 * renderScale;
export const TALENT_ZOOM_MIN = 0.4;
export const TALENT_ZOOM_MAX = 2.2;

export function talentTabWidth(tabs: number): number {
  return Math.min(TALENT_TABS.w, (FRAME.w - 40 - (tabs - 1) * TALENT_TABS.gap) / tabs);
}
