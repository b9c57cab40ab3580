// The one manifest: the loader fetches by it, the drawing tools and a test compare it with what lies in public/assets.
// Each family of files has a list of its own beside this one; a file enters it when it has been made.
import { contentAssets } from './content.ts';
import { effectAssets } from './effects.ts';
import { groundAssets } from './grounds.ts';
import { iconAssets } from './icons.ts';
import { homeAssets, interfaceAssets } from './interface.ts';
import { propAssets } from './props.ts';
import { soundAssets } from './sounds.ts';
import type { Asset, Stage } from './types.ts';

export type { Asset, Stage } from './types.ts';

export const manifest: readonly Asset[] = [
  ...groundAssets,
  ...propAssets,
  ...interfaceAssets,
  ...homeAssets,
  ...effectAssets,
  ...iconAssets,
  ...contentAssets,
  ...soundAssets,
];

export const assetsOf = (stage: Stage): Asset[] => manifest.filter((asset) => asset.stage === stage);
