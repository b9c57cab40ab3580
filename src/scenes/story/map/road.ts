// The road along the foot of the map: lit as far as it has been walked, with a marker under every card and the Watch on it.
import type { GameObjects, Scene } from 'phaser';
import { watchSource } from '../../../ombrel/creatures/figures.ts';
import { joinersOf, type StopState } from '../../../tables/story/progress.ts';
import { STORY_STOPS } from '../../../tables/story/stops.ts';
import { WATCH_ROSTER, type WatchMember } from '../../../td/content/watch.ts';
import { drawTick } from '../../../ui/drawing/tick.ts';
import { textStyle } from '../../../ui/text.ts';
import { COLORS } from '../../../ui/theme.ts';
import { lateOmbrel } from '../../../ui/widgets/late-figure.ts';
import { NORTH_ROAD_WALKER_SCALE, NORTH_ROAD_WIDTH, northRoadY, STOP_CARD, stopCardX } from './geometry.ts';
import type { MapProgress } from './progress.ts';

type Container = GameObjects.Container;
type Graphics = GameObjects.Graphics;

/**
 * The cards use these too, so a stop's marker, rim and number disc agree.
 */
export const stateColors: Readonly<Record<StopState, number>> = {
  held: COLORS.gold,
  next: COLORS.green,
  locked: 0x6d6658,
};

const roadStart = 30;
const roadEnd = NORTH_ROAD_WIDTH - 10;
/** Under the last marker: nobody has seen the road beyond it yet. */
const fadeFrom = stopCardX(STORY_STOPS.length);
const fadeStep = 4;

/** Its shadow, its bed and its middle. */
const unlitRoad = [
  { w: 40, color: 0x000000, alpha: 0.28, lower: 5 },
  { w: 34, color: 0x5a4d3c, alpha: 0.55, lower: 0 },
  { w: 14, color: 0x8c8068, alpha: 0.45, lower: 0 },
] as const;

/**
 * One Graphics holds the road and the markers in layers: the unlit road, the lit one over it, then
 * the markers. Labels and rings join the strip afterwards and so lie on top.
 */
export function drawRoad(scene: Scene, strip: Container, { states, litSlot }: MapProgress): void {
  const g = scene.add.graphics();
  strip.add(g);
  for (const { w, color, alpha, lower } of unlitRoad) {
    strokeRoad(g.lineStyle(w, color, alpha), roadStart, fadeFrom, lower);
    // In columns that stand side by side: where two half clear strokes meet, they show twice.
    for (let x = fadeFrom; x < roadEnd; x += fadeStep) {
      // Falls evenly to 0 at the road's end. With ten stops the fade runs from 3455 to 3660, so at
      // 3555 the layer of 0.55 is down to 0.55 * 105 / 205, about 0.28.
      g.fillStyle(color, (alpha * (roadEnd - x)) / (roadEnd - fadeFrom));
      g.fillRect(x, northRoadY(x) + lower - w / 2, fadeStep, w);
    }
  }

  const litEnd = stopCardX(litSlot);
  // The stroke begins with a flat edge; a circle of half its width rounds it off.
  g.fillStyle(0x8a6a3e).fillCircle(roadStart, northRoadY(roadStart), 17);
  strokeRoad(g.lineStyle(34, 0x8a6a3e), roadStart, litEnd);
  strokeRoad(g.lineStyle(16, 0xe8c48c, 0.95), roadStart, litEnd);
  g.fillStyle(0xf6dfb0, 0.55);
  // The remainder shifts each fleck by -4 to 4 without chance, so the road looks the same each
  // time. At x = 40 the shift is 280 % 9 - 4 = -3.
  for (let x = 40; x <= litEnd; x += 23) g.fillEllipse(x, northRoadY(x) + ((x * 7) % 9) - 4, 5, 3, 8);

  states.forEach((state, slot) => drawMarker(scene, strip, g, slot, state, String(slot + 1)));
  drawMarker(scene, strip, g, states.length, 'locked', '?');
}

/**
 * Follows the curve in short straight pieces. The loop stops before `to`, and the last `lineTo`
 * lands on it exactly: from 30 to 215 it goes by 8 as far as 214, then to 215.
 */
function strokeRoad(g: Graphics, from: number, to: number, lower = 0): void {
  g.beginPath();
  for (let x = from; x < to; x += 8) g.lineTo(x, northRoadY(x) + lower);
  g.lineTo(to, northRoadY(to) + lower).strokePath();
}

function drawMarker(
  scene: Scene,
  strip: Container,
  g: Graphics,
  slot: number,
  state: StopState,
  label: string,
): void {
  const x = stopCardX(slot);
  const y = northRoadY(x);
  const color = stateColors[state];
  g.lineStyle(2, color, state === 'locked' ? 0.25 : 0.55).lineBetween(
    x,
    y - 22,
    x,
    STOP_CARD.top + STOP_CARD.h + 6,
  );
  g.fillStyle(0x000000, 0.3).fillEllipse(x, y + 20, 46, 12);
  g.fillStyle(COLORS.outline).fillCircle(x, y, 22).fillStyle(color).fillCircle(x, y, 19);
  g.fillStyle(0xffffff, 0.25).fillEllipse(x, y - 9, 24, 11);
  if (state === 'held') drawTick(g, x, y, 10, COLORS.outline);
  else
    strip.add(
      scene.add
        .text(x, y, label, textStyle(17, state === 'next' ? '#17400f' : '#2b2119', '700'))
        .setOrigin(0.5),
    );
  if (state !== 'next') return;
  // Placed at the marker but drawn around its own 0, so that scaling spreads it from the marker's
  // middle.
  const ring = scene.add.graphics({ x, y }).lineStyle(3, color).strokeCircle(0, 0, 23);
  strip.add(ring);
  scene.tweens.add({ targets: ring, scale: 1.7, alpha: 0, duration: 1400, repeat: -1 });
}

/** The captain before the next stop, and beside each marker those who join there: shadows until it is held. */
export function placeWalkers(
  scene: Scene,
  strip: Container,
  { states, captainSlot }: MapProgress,
): Promise<unknown> {
  // The view joins the strip before the figure is awaited, so the stacking does not depend on
  // which figure loads first.
  const stand = async (member: WatchMember, x: number, facing: 1 | -1, isShadow: boolean): Promise<void> => {
    const spot = { x, y: northRoadY(x) + 4, scale: NORTH_ROAD_WALKER_SCALE, facing };
    const { view, arrived } = lateOmbrel(scene, watchSource(member), spot);
    strip.add(view);
    const figure = await arrived;
    if (figure && isShadow) figure.setAlpha(0.85).shade = 0.1;
  };
  // All are started together, and the promise resolves once each has settled its figure. Joiners
  // stand 64, 120 and so on to the right of their marker, facing left; the captain stands 46 to
  // the left, facing right.
  return Promise.all([
    ...STORY_STOPS.flatMap((stop, slot) =>
      joinersOf(stop).map((member, k) =>
        stand(member, stopCardX(slot) + 64 + 56 * k, -1, states[slot] !== 'held'),
      ),
    ),
    stand(WATCH_ROSTER[0]!, stopCardX(captainSlot) - 46, 1, false),
  ]);
}
