// What stands on the grounds: stumps, the crystal, bushes, lights, things to pick up.
import { pictures, type Asset } from './types.ts';

const props = (size: readonly [number, number], ...names: string[]): Asset[] =>
  pictures('props', names, size);

export const propAssets: Asset[] = [
  ...props([720, 592], 'stand_stump'),
  ...props([628, 306], 'grove_dais'),
  ...props([640, 960], 'crystal_gem'),
  ...props([260, 400], 'crystal_shard_1'),
  ...props([320, 270], 'grove_berry_c'),
  ...props([120, 160], 'torch_tripod'),
];
