// Things that stand on the grounds, each drawn at about three times the size at which it is shown.
import type { Picture } from '../product.ts';
import * as cottage from './cottages.ts';
import { gem, shard, SHARD_SIZES, STONES } from './crystals.ts';
import * as find from './finds.ts';
import { sharedIcon } from './icons/shared.ts';
import * as post from './posts.ts';
import * as prop from './props.ts';
import { vector } from './slim.ts';
import * as stand from './stands.ts';

const png = (name: string, width: number, height: number, draw: () => prop.Pic): Picture => ({
  file: `props/${name}.png`,
  width,
  height,
  raster: 'resvg',
  draw: () => draw()[0],
});
const svg = (name: string, width: number, height: number, draw: () => prop.Pic): Picture => ({
  file: `props/${name}.svg`,
  width,
  height,
  draw: () => vector(draw(), width),
});

export const products: Picture[] = [
  png('stand_stump', 720, 592, stand.stump),
  png('stand_stone', 720, 592, stand.stone),
  png('stand_ice', 720, 592, stand.ice),
  png('stand_bone', 720, 592, stand.bone),
  png('stand_moss', 720, 592, stand.rune),
  png('stand_cave', 720, 592, stand.cave),
  png('hollow_stump', 720, 592, () => stand.hollow()),
  png('grove_dais', 628, 306, prop.dais),
  png('grove_berry_c', 320, 270, () => prop.bush('low')),
  png('grove_leaf_a', 210, 130, prop.lowLeaves),
  png('bush_a', 450, 420, () => prop.bush('tall')),
  png('cottage_5', 1119, 700, cottage.thatched),
  png('cottage_6', 1012, 700, cottage.tiled),
  png('cottage_7', 526, 470, cottage.slated),
  png('torch_tripod', 120, 160, prop.torch),
  png('torch_stake', 84, 186, post.torchStake),
  png('sign_road', 380, 430, post.signRoad),
  png('sign_board', 330, 400, post.signBoard),
  png('rally_flag', 102, 102, find.rallyFlag),
  png('soul_jar', 108, 108, find.soulJar),
  png('drop_rune', 40, 48, find.dropRune),
  png('drop_candy', 48, 40, find.dropCandy),
  svg('tomb', 172, 200, find.tomb),
  svg('present', 145, 145, () => [sharedIcon('gift'), 256, 256]),

  svg('drop_shard', 66, 66, () => [sharedIcon('crystal'), 256, 256]),
  svg('drop_dew', 66, 66, () => [sharedIcon('potion-green'), 256, 256]),
  ...Object.entries(STONES).flatMap(([name, stone]) => [
    png(`${name}_gem`, 640, 960, () => gem(stone)),
    ...SHARD_SIZES.map(([width, height], i) =>
      png(`${name}_shard_${i + 1}`, width, height, () => shard(stone, i + 1)),
    ),
  ]),
];
