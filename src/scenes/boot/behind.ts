// What the gate does not show arrives behind it, in the order in which it will be needed.
import type Phaser from 'phaser';
import { assetFolder, fetchAsset, prefetchPack } from '../../files/asset-files.ts';
import { assetsOf } from '../../ui/assets/index.ts';
import { queueAssets } from '../../ui/assets/load.ts';
import { fetchTunes } from './tunes.ts';

/** Met first, at the edge of the square. */
export const VILLAGE_MONSTERS = [
  'treant',
  'gray-wolf',
  'slime',
  'forest-slime-fighter',
  'forest-slime-flower',
];

/** Each row is fetched at once, and waits for the one before: what is wanted next has the whole line to itself. */
const packs = [
  ['square', 'watch', ...VILLAGE_MONSTERS],
  ['village', 'icons', 'effects'],
];
const laterPacks = ['grown-watch', 'summons', 'emotes', 'talents'];

/** Settles when the square's pictures have arrived or failed; never, when the scene is left before. */
export function loadSquare({ load }: Phaser.Scene): Promise<void> {
  queueAssets(load, assetsOf('square'));
  return new Promise((resolve) => void load.once('complete', () => resolve()).start());
}

/** Fetches all that nobody waits for yet. Goes on when the scene has been left. */
export async function fetchBehind(scene: Phaser.Scene): Promise<void> {
  for (const row of packs) await Promise.all(row.map(prefetchPack));
  await fetchTunes(scene, assetsOf('music'));
  for (const name of laterPacks) await prefetchPack(name);
  // Only a build's files may be kept by the browser, and whoever saves data gets a picture when it is needed.
  const { connection } = navigator as { connection?: { saveData?: boolean } };
  if (import.meta.env.DEV || connection?.saveData) return;
  for (const { file } of assetsOf('on demand')) {
    await fetchAsset(assetFolder + file, { priority: 'low' })
      .then((answer) => answer.blob())
      .catch(() => {});
  }
}
