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

const cell = 6;
const padding = cell + 4;

interface Spot {
  x: number;
  y: number;
}

/** The middles of the hexagons, the leftmost and the topmost at 0. */
function mapCells(ground: Ground): Spot[] {
  const spots = linkMapCells(ground, cell);
  const left = Math.min(...spots.map(({ x }) => x));
  const top = Math.min(...spots.map(({ y }) => y));
  return spots.map(({ x, y }) => ({ x: x - left, y: y - top }));
}

/** Its left edge is at x, its middle at y. */
export function drawLinkMap(
  g: Phaser.GameObjects.Graphics,
  x: number,
  y: number,
  ground: Ground,
  board: Board,
): MapBox {
  const cells = mapCells(ground);
  const w = Math.max(...cells.map((spot) => spot.x)) + 2 * padding;
  const h = Math.max(...cells.map((spot) => spot.y)) + 2 * padding;
  const at = cells.map((spot) => ({ x: x + padding + spot.x, y: y - h / 2 + padding + spot.y }));
  g.fillStyle(0x000000, 0.3).fillRoundedRect(x + 1, y - h / 2 + 3, w, h, 9);
  g.fillStyle(hudColors.night, 0.92).fillRoundedRect(x, y - h / 2, w, h, 9);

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
  return { x, y: y - h / 2, w, h };
}
