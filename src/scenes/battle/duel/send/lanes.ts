// Which lane a sent monster is meant for, and how the lanes show while one is in hand. All in world units.
import type Phaser from 'phaser';
import type { WorldPoint } from '../../points.ts';
import { fence } from '../views/corner.ts';

type Zone = WorldPoint & { lane: number };

/** The lanes of a ground: round targets when they have a radius, otherwise bands along the road. */
export interface Lanes {
  zones: readonly Zone[];
  radius: number | undefined;
  /** The road's two ends. */
  from: number;
  to: number;
}

const band = { above: 30, h: 26 } as const;

function nearest(
  zones: readonly Zone[],
  distance: (zone: Zone) => number,
  within: number,
): number | undefined {
  const [zone] = zones.toSorted((a, b) => distance(a) - distance(b));
  return zone && distance(zone) <= within ? zone.lane : undefined;
}

/** Where a dragged card is dropped. */
export function laneAt({ zones, radius }: Lanes, { x, y }: WorldPoint): number | undefined {
  if (radius !== undefined) return nearest(zones, (zone) => Math.hypot(zone.x - x, zone.y - y), radius);
  return nearest(
    zones.filter((zone) => Math.abs(zone.x - x) <= 145),
    (zone) => Math.abs(zone.y - y),
    40,
  );
}

/** Where the road is tapped with a card in hand. */
export function laneRowAt(lanes: Lanes, at: WorldPoint): number | undefined {
  const { zones, radius, from, to } = lanes;
  if (radius !== undefined) return laneAt(lanes, at);
  const onRoad = at.x >= from && at.x <= to && at.y >= zones[0]!.y - 34 && at.y <= zones.at(-1)!.y + 24;
  return onRoad ? nearest(zones, (zone) => Math.abs(zone.y - 17 - at.y), Infinity) : undefined;
}

export function drawLanes(
  g: Phaser.GameObjects.Graphics,
  lanes: Lanes,
  dragging: boolean,
  hotLane: number | undefined,
): void {
  const { zones, radius, from, to } = lanes;
  for (const { lane, x, y } of zones) {
    const hot = lane === hotLane;
    const color = hot ? fence.rim : 0xffffff;
    if (radius !== undefined) g.fillStyle(fence.fill, 0.35).fillCircle(x, y, radius);
    g.fillStyle(color, hot ? 0.42 : 0.16).lineStyle(hot ? 4 : 2.5, color, hot ? 1 : 0.7);
    if (radius !== undefined) g.fillCircle(x, y, radius).strokeCircle(x, y, radius);
    else if (dragging)
      g.fillRoundedRect(x - 85, y - 15, 170, 30, 10).strokeRoundedRect(x - 85, y - 15, 170, 30, 10);
    else {
      g.fillRoundedRect(from, y - band.above, to - from, band.h, 10);
      if (hot) g.strokeRoundedRect(from, y - band.above, to - from, band.h, 10);
      for (let at = to - 40; at > from + 20; at -= 90) chevron(g, at, y - band.above + band.h / 2, hot);
      continue;
    }
    for (const dx of [-6, 6]) chevron(g, x + dx, y, hot);
  }
}

function chevron(g: Phaser.GameObjects.Graphics, x: number, y: number, hot: boolean): void {
  g.lineStyle(3, hot ? 0xffffff : 0xf3e6ff, hot ? 1 : 0.85).beginPath();
  g.moveTo(x + 4, y - 7)
    .lineTo(x - 4, y)
    .lineTo(x + 4, y + 7)
    .strokePath();
}
