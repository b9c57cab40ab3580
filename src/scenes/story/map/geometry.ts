// Where things lie on the road map: one long strip with a card for each stop, and the road along its foot.
import { STORY_STOPS } from '../../../tables/story/stops.ts';
import { FRAME, isSmallScreen } from '../../../ui/screen/fit.ts';

/** `art` is the height of its picture. On a phone it leaves room to the words, which are larger there. */
export const STOP_CARD = { w: 290, h: 390, gap: 34, top: 126, art: isSmallScreen() ? 128 : 176 } as const;
export const STOP_CARD_STEP = STOP_CARD.w + STOP_CARD.gap;
export const NORTH_ROAD_LEFT = 70;
/** The stops, and the card of what is still to come. */
const NORTH_ROAD_CARDS = STORY_STOPS.length + 1;
export const NORTH_ROAD_WIDTH = 2 * NORTH_ROAD_LEFT + NORTH_ROAD_CARDS * STOP_CARD_STEP - STOP_CARD.gap;
const NORTH_ROAD_Y = 604;
const NORTH_ROAD_SWAY = 18;
export const NORTH_ROAD_WALKER_SCALE = 0.062;

export const mostScroll = NORTH_ROAD_WIDTH - FRAME.w;

/** The middle of a card. */
export const stopCardX = (slot: number): number => NORTH_ROAD_LEFT + STOP_CARD.w / 2 + STOP_CARD_STEP * slot;

export const northRoadY = (x: number): number =>
  NORTH_ROAD_Y + Math.sin((x - NORTH_ROAD_LEFT) / 150) * NORTH_ROAD_SWAY;

export const clampScroll = (scroll: number): number => Math.min(mostScroll, Math.max(0, scroll));
