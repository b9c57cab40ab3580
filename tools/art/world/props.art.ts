// Things that stand on the grounds, each drawn at about three times the size at which it is shown.
import type { Picture } from '../product.ts';
import * as prop from './props.ts';

const png = (name: string, width: number, height: number, draw: () => prop.Pic): Picture => ({
  file: `props/${name}.png`,
  width,
  height,
  raster: 'resvg',
  draw: () => draw()[0],
});

export const products: Picture[] = [
  png('stand_stump', 720, 592, prop.stump),
  png('grove_dais', 628, 306, prop.dais),
  png('crystal_gem', 640, 960, prop.gem),
  png('crystal_shard_1', 260, 400, prop.shard),
  png('grove_berry_c', 320, 270, prop.berryBush),
  png('torch_tripod', 120, 160, prop.torch),
];
