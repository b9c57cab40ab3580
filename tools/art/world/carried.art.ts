// The piece of the crystal that is carried north, and the basin of light that it hangs over. Both are small in a fight,
// on pale stone and on snow: so the piece is deep blue at its foot, and the basin has a dark rim.
import { blob, blur, fill, glow, grow, minus, ramp, sheet, shift } from '../kit/shapes.ts';
import type { Picture } from '../product.ts';
import { shard, STONES } from './crystals.ts';
import { M } from './houses.ts';

const stone = { ...STONES.crystal!, ramp: ramp('#2a369a', '#3f62da', '#6596f0', '#93c4fa', '#eaf6ff') };

/** As large as a splinter of the crystal, with the moon in its middle. */
function carried(): string {
  const [drawn, width, height] = shard(stone, 1, 10),
    [x, y] = [76, 118],
    moon = minus(blob(x, y, 31, 33, 0), blob(x + 17, y - 8, 27, 28, 0)),
    [light, warm] = glow(x, y, 52, [0, stone.warm, 0.75], [1, stone.warm, 0]);
  return sheet(
    width,
    height,
    drawn.replace(/^<svg[^>]*>|<\/svg>$/g, '') +
      light +
      fill(blob(x, y, 40, 52, 0), warm) +
      fill(grow(moon, 4), '#3450c0', 0.8) +
      fill(moon, '#fffbe6'),
  );
}

const [w, h] = [360, 170];
const round = (share: number) => blob(w / 2, h / 2, 132 * share, 50 * share, 0);

function basin(): string {
  const deep = ramp('#2f4fb4', '#5a8cf0', '#a6d6ff', '#f4fcff');
  let pool = '';
  for (let t = 0; t < 1; t += 0.08) pool += fill(round(1 - t), deep(1.2 * t));
  return sheet(
    w,
    h,
    blur(14, fill(round(1.16), '#7fc4ff', 0.6)) +
      fill(shift(grow(round(1), 15), 0, 5), '#2b2848') +
      fill(grow(round(1), 14), '#3d3a66') +
      fill(minus(grow(round(1), 11), shift(grow(round(1), 11), 3, 5)), M.stone(0.62)) +
      pool +
      fill(minus(round(0.74), grow(round(0.74), -4)), '#ffffff', 0.6) +
      fill(minus(round(1), shift(round(1), 0, 9)), '#23306e', 0.7),
  );
}

export const products: Picture[] = [
  { file: 'props/shard_carried.png', width: 150, height: 230, raster: 'resvg', draw: carried },
  { file: 'props/shard_basin.png', width: w, height: h, raster: 'resvg', draw: basin },
];
