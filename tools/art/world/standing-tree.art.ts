// What the talents hang in: an old oak of three crowns, as faint as a drawing on the sheet's own paper. Drawn in the
// units of the talents, of which `scale` make a pixel.
import { Rand, fill, join, minus, pts, ramp, sheet, shift, stroke } from '../kit/shapes.ts';
import type { Picture } from '../product.ts';
import { dab, foliage, type Puff } from './paint.ts';

const [width, height, scale] = [1160, 500, 1.5] as const;

/** The middle one stands behind the others. */
const crowns = [
  '880 120 170 118, 760 170 190 140, 1000 190 170 130, 690 300 150 120, 880 300 210 150, 1060 320 140 116, 780 410 170 112, 980 410 160 112',
  '360 170 160 112, 240 250 170 130, 470 250 140 116, 150 370 140 112, 330 380 190 136, 500 380 120 108, 240 480 170 92, 420 480 130 86',
  '1390 170 160 112, 1270 250 150 120, 1510 250 160 128, 1230 380 130 110, 1400 380 190 136, 1590 370 130 112, 1320 480 140 86, 1500 480 160 90',
].map((crown) => pts(crown).map(([x, y, rx, ry]): Puff => ({ x: x!, y: y!, rx: rx!, ry: ry! })));

const bark = { base: '#ecd8b4', shade: '#e0c89f', light: '#f5e6c8' } as const;

function wood(): string {
  const bough = (points: string, w: number): ReturnType<typeof stroke> => stroke(pts(points), w, 1, 0.5, 0);
  const trunk = join(
    bough('870 800, 862 690, 880 560, 870 380', 150),
    bough('850 640, 720 590, 560 560, 380 440', 74),
    bough('890 640, 1030 586, 1180 560, 1360 440', 74),
    // Its feet.
    bough('850 690, 780 730, 680 756', 70),
    bough('890 690, 960 730, 1070 756', 70),
  );
  const r = new Rand(4);
  const grain = Array.from({ length: 26 }, () => {
    const [x, y] = [r.range(800, 930), r.range(560, 740)];
    return dab(x, y, r.range(14, 34), r.range(1.5, 3), 1.57 + r.range(-0.12, 0.12), bark.shade);
  });
  return (
    fill(trunk, bark.base) +
    fill(minus(trunk, shift(trunk, -13, -8)), bark.shade) +
    fill(minus(trunk, shift(trunk, 7, 5)), bark.light) +
    grain.join('')
  );
}

function tree(): string {
  const leaves = ramp('#d3d9a6', '#dde2b4', '#e6e8c2', '#eeeed0', '#f6f3dc');
  const [back, ...front] = crowns.map((puffs, seed) =>
    foliage(puffs, { ramp: leaves, leaf: 34, seed: 5 + seed, clump: 130, lo: 0.1, hi: 0.95 }),
  );
  return sheet(width, height, `<g transform="scale(${1 / scale})">${wood()}${back}${front.join('')}</g>`);
}

export const products: Picture[] = [{ file: 'talents/tree.png', width, height, raster: 'resvg', draw: tree }];
