// A small map of the stumps: where parts of one class meet face to face, the edges between them are lit.
import type Phaser from 'phaser';
import { oppositeSlot, type Ground } from '../../../td/content/grounds.ts';
import { partLinks } from '../../../td/rules/watch/layout-bonus.ts';
import type { Board } from '../../../td/state/records.ts';
import { drawPartHex } from '../../../ui/drawing/part-hex.ts';
import { hudColors } from './gauges.ts';
import { linkMapCells } from './link-cells.ts';

interface MapBox {
  x: number;
  y: number;
  w: number;
  h: number;
}

interface Spot {
  x: number;
  y: number;
}

/** A hexagon's radius. */
const cellSizes = { plain: 7, coliseum: 6, drawn: 5 } as const;
/** From the first stand of a plain ground to its last, in radii. */
const strip = { x: 6.3, y: 1.9 } as const;

function cellSize({ id, ground }: Ground): number {
  if (!ground) return cellSizes.plain;
  return id === 'coliseum' ? cellSizes.coliseum : cellSizes.drawn;
}

function extent(spots: readonly Spot[], axis: keyof Spot): { from: number; span: number } {
  const values = spots.map((spot) => spot[axis]);
  const from = Math.min(...values);
  return { from, span: Math.max(...values) - from };
}

/** The middles of the hexagons, the leftmost and the topmost at 0. A plain ground is squeezed into a strip. */
function mapCells(ground: Ground, cell: number): Spot[] {
  const spots = ground.ground ? linkMapCells(ground, cell) : ground.stands;
  const along = (axis: keyof Spot): number[] => {
    const { from, span } = extent(spots, axis);
    const scale = ground.ground ? 1 : (strip[axis] * cell) / (span || 1);
    return spots.map((spot) => (spot[axis] - from) * scale);
  };
  const ys = along('y');
  return along('x').map((x, n) => ({ x, y: ys[n]! }));
}

/** Its left edge is at x and its middle at y. On a row of its own (`below`) it hangs from where an icon would begin. */
export function drawLinkMap(
  g: Phaser.GameObjects.Graphics,
  { x, y }: Spot,
  ground: Ground,
  board: Board,
  below: boolean,
): MapBox {
  const cell = cellSize(ground);
  const padding = cell + 4;
  const cells = mapCells(ground, cell);
  const w = extent(cells, 'x').span + 2 * padding;
  const h = extent(cells, 'y').span + 2 * padding;
  const top = y - (below ? 17 : h / 2);
  const at = cells.map((spot) => ({ x: x + padding + spot.x, y: top + padding + spot.y }));
  g.fillStyle(0x000000, 0.3).fillRoundedRect(x + 1, top + 3, w, h, 9);
  g.fillStyle(hudColors.night, 0.92).fillRoundedRect(x, top, w, h, 9);

  const standing = ground.stands.map(({ col, row }) =>
    board.towers.find((tower) => tower.col === col && tower.row === row),
  );
  at.forEach((spot, n) => {
    const taken = standing[n] !== undefined;
    const style = { fill: taken ? 0x8a7350 : 0x46372a, width: 1, line: 0xb39a72, lineAlpha: taken ? 1 : 0.5 };
    drawPartHex(g, spot.x, spot.y, cell, cell, style);
  });
  for (const { a, b, cls, slot } of partLinks(board)) {
    const from = standing.findIndex((tower) => tower?.id === a);
    const to = standing.findIndex((tower) => tower?.id === b);
    for (const [n, edge] of [
      [from, slot],
      [to, oppositeSlot(slot)],
    ] as const) {
      const spot = at[n];
      if (spot)
        drawPartHex(g, spot.x, spot.y, cell, cell, { width: 3, parts: [{ slot: edge, cls, value: 2 }] });
    }
  }
  return { x, y: top, w, h };
}
