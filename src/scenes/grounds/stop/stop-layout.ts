// Where the stands, the totem plots and the painting of a stop lie.
import type { StoryStop } from '../../../tables/story/types.ts';
import { standGround, type Ground } from '../../../td/content/grounds.ts';
import { FRAME, type Area, type Size } from '../../../ui/screen/fit.ts';
import type { WorldPoint } from '../../battle/points.ts';

export function stopGround({ plots = 4, rise = 0, stand }: StoryStop): Ground {
  const ground = standGround(Math.min(plots, 8));
  const art = stand ?? ground.art;
  if (rise === 0 && art === ground.art) return ground;
  return { ...ground, art, stands: ground.stands.map((one) => ({ ...one, y: one.y - rise })) };
}

/** Before the front rank, each between two of its stands. */
export function stopTotemPos({ stands }: Ground, plot: number): WorldPoint {
  const front = Math.max(...stands.map(({ y }) => y));
  const [first = 640, second = first + 104] = stands
    .filter(({ y }) => y === front)
    .map(({ x }) => x)
    .sort((a, b) => a - b);
  return { x: first + (plot + 0.5) * (second - first), y: front + 80 };
}

/** The painting in the design frame. It covers the frame; a horizon is put at half height, as far as the painting's top allows. */
export function skyInFrame(picture: Size, horizon: number | undefined): Area {
  const tall = horizon === undefined ? FRAME.h / picture.h : FRAME.h / 2 / (picture.h * (1 - horizon));
  const scale = Math.max(FRAME.w / picture.w, tall);
  const [w, h] = [picture.w * scale, picture.h * scale];
  const y = horizon === undefined ? (FRAME.h - h) / 2 : Math.min(0, FRAME.h / 2 - horizon * h);
  return { x: (FRAME.w - w) / 2, y, w, h };
}

/** Grows an area about a point until it leaves no edge of the canvas bare. */
export function growToCover({ x, y, w, h }: Area, anchor: { x: number; y: number }, canvas: Size): Area {
  const ratio = (needed: number, there: number): number => needed / Math.max(1, there);
  const factor = Math.max(
    1,
    ratio(anchor.x, anchor.x - x),
    ratio(canvas.w - anchor.x, x + w - anchor.x),
    ratio(anchor.y, anchor.y - y),
    ratio(canvas.h - anchor.y, y + h - anchor.y),
  );
  return {
    x: anchor.x + (x - anchor.x) * factor,
    y: anchor.y + (y - anchor.y) * factor,
    w: w * factor,
    h: h * factor,
  };
}
