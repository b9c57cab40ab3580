// What the gate does not show arrives behind it, in the order in which it will be needed.
import type Phaser from 'phaser';
import { assetFolder, fetchAsset, prefetchPack, savesData } from '../../files/asset-files.ts';
import { translate } from '../../i18n/translate.ts';
import { pause } from '../../net/waiting.ts';
import { assetsOf } from '../../ui/assets/index.ts';
import { queueAssets } from '../../ui/assets/load.ts';
import { fetchShared } from '../../ui/assets/packs.ts';
import { fetchMusic } from '../../ui/audio.ts';
import { sceneReady } from '../../ui/screen/ready.ts';

/** The wait after which the player is told, and that before the next try. */
const scenesMs = { late: 8000, again: 1500 } as const;
const laterPacks = ['grown-watch', 'summons', 'emotes', 'talents'];

let otherScenes: Promise<void> | undefined;

/** Fetches all scenes but the first page and the gate. After a failure the next call tries again. */
export function fetchScenes(game: Phaser.Game): Promise<void> {
  otherScenes ??= import('../past-gate.ts')
    .then(({ addPastGate }) => addPastGate(game))
    .catch((error: unknown) => {
      otherScenes = undefined;
      throw error;
    });
  return otherScenes;
}

/** Settles when every scene can be opened, however often their script has to be fetched. The player hears of a long wait. */
export async function awaitScenes(game: Phaser.Game, say: (text: string) => void): Promise<void> {
  const late = setTimeout(() => {
    say(translate('The village is taking its time to wake up. Loading the page again sometimes helps.'));
  }, scenesMs.late);
  for (;;) {
    try {
      await fetchScenes(game);
      return clearTimeout(late);
    } catch {
      await pause(scenesMs.again);
    }
  }
}

/** Settles when the square's pictures have arrived or failed; never, when the scene is left before. */
export function loadSquare({ load }: Phaser.Scene): Promise<void> {
  queueAssets(load, assetsOf('square'));
  return new Promise((resolve) => void load.once('complete', () => resolve()).start());
}

/** Fetches all that nobody waits for yet. Goes on when the scene has been left. */
export async function fetchBehind(scene: Phaser.Scene): Promise<void> {
  await fetchScenes(scene.game).catch(() => {});
  await fetchShared();
  for (const tune of assetsOf('music')) {
    await sceneReady();
    await fetchMusic(scene, tune);
  }
  for (const name of laterPacks) await prefetchPack(name);
  // Only a build's files may be kept by the browser, and whoever saves data gets a picture when it is needed.
  if (import.meta.env.DEV || savesData()) return;
  for (const { file } of assetsOf('on demand')) {
    await fetchAsset(assetFolder + file, { priority: 'low' })
      .then((answer) => answer.blob())
      .catch(() => {});
  }
}
