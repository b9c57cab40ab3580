// What the gate does not show arrives behind it, in the order in which it will be needed.
import type Phaser from 'phaser';
import { assetFolder, fetchAsset, prefetchPack } from '../../files/asset-files.ts';
import { loadGhostFlame } from '../../ombrel/creatures/ghost-flame.ts';
import { loadTotemArt } from '../../ombrel/totem.ts';
import { assetsOf } from '../../ui/assets/index.ts';
import { queueAssets } from '../../ui/assets/load.ts';
import { fetchTunes } from './tunes.ts';

/** Queues what every scene past the gate counts on; the caller starts the loader. */
export function queueVillage(scene: Phaser.Scene): void {
  scene.load.imageLoadType = 'HTMLImageElement';
  queueAssets(scene.load, assetsOf('behind'));
  loadTotemArt(scene);
  loadGhostFlame(scene).catch((error: unknown) => console.warn('[art] missing', 'ghost', error));
}

/** Settles when the village's pictures have arrived or failed; never, when the scene is left before. */
export function loadVillage(scene: Phaser.Scene): Promise<void> {
  return new Promise((resolve) => {
    queueVillage(scene);
    scene.load.once('complete', () => resolve());
    scene.load.start();
  });
}

/** Fetches all that nobody waits for yet, one thing after another. Goes on when the scene has been left. */
export async function fetchAhead(scene: Phaser.Scene): Promise<void> {
  await Promise.all(['icons', 'village', 'effects', 'watch'].map(prefetchPack));
  await fetchTunes(scene, assetsOf('music'));
  for (const name of ['grown-watch', 'summons', 'emotes', 'talents']) await prefetchPack(name);
  // Only a build's files may be kept by the browser, and whoever saves data gets a picture when it is needed.
  const { connection } = navigator as { connection?: { saveData?: boolean } };
  if (import.meta.env.DEV || connection?.saveData) return;
  for (const { file } of assetsOf('on demand')) {
    await fetchAsset(assetFolder + file, { priority: 'low' })
      .then((answer) => answer.blob())
      .catch(() => {});
  }
}
