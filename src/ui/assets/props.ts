// What stands on the grounds: stumps, the crystal, bushes, lights, things to pick up.
import { pictures, type Asset } from './types.ts';

type Size = readonly [number, number];
const props = (size: Size, ...names: string[]): Asset[] => pictures('props', names, size);
const vectors = (size: Size, ...names: string[]): Asset[] =>
  pictures('props', names, size, { ending: 'svg' });

/** A crystal and the five splinters that circle it. */
const crystal = (set: string): Asset[] => [
  ...props([640, 960], `${set}_gem`),
  ...props([150, 230], `${set}_shard_1`),
  ...props([132, 200], `${set}_shard_2`),
  ...props([126, 184], `${set}_shard_3`),
  ...props([104, 168], `${set}_shard_4`),
  ...props([112, 148], `${set}_shard_5`),
];

export const propAssets: Asset[] = [
  ...props([720, 592], 'stand_stump', 'stand_stone', 'stand_ice', 'stand_bone', 'stand_moss', 'stand_cave'),
  ...props([720, 592], 'hollow_stump'),
  ...props([628, 306], 'grove_dais'),
  ...props([2560, 180], 'grove_fore'),
  ...props([320, 270], 'grove_berry_c'),
  ...props([210, 130], 'grove_leaf_a'),
  ...props([450, 420], 'bush_a'),
  ...props([1119, 700], 'cottage_5'),
  ...props([1012, 700], 'cottage_6'),
  ...props([526, 470], 'cottage_7'),
  ...props([120, 160], 'torch_tripod'),
  ...props([84, 186], 'torch_stake'),
  ...props([380, 430], 'sign_road'),
  ...props([330, 400], 'sign_board'),
  ...props([102, 102], 'rally_flag'),
  ...props([108, 108], 'soul_jar'),
  ...props([40, 48], 'drop_rune'),
  ...props([48, 40], 'drop_candy'),
  ...vectors([172, 200], 'tomb'),
  ...vectors([145, 145], 'present'),
  ...vectors([300, 300], 'totem_a'),
  ...vectors([66, 66], 'drop_shard', 'drop_dew'),
  ...crystal('crystal'),
  ...['red', 'orange', 'blue', 'green', 'hollow', 'purple'].flatMap((colour) => crystal(`crystal_${colour}`)),
];
