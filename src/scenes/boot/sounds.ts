// Sounds arrive behind the scenes' own loading: it stops when a scene is left, and nobody waits for them.
import Phaser from 'phaser';
import { assetFolder, fetchAsset } from '../../files/asset-files.ts';
import type { Asset } from '../../ui/assets/index.ts';

/** Never fails. */
export async function fetchSound({ sound, cache }: Phaser.Scene, { key, file }: Asset): Promise<void> {
  if (!(sound instanceof Phaser.Sound.WebAudioSoundManager) || cache.audio.exists(key)) return;
  try {
    const answer = await fetchAsset(assetFolder + file, { priority: 'low' });
    const tune = await sound.context.decodeAudioData(await answer.arrayBuffer());
    if (!cache.audio.exists(key)) cache.audio.add(key, tune);
  } catch (error) {
    console.warn('[art] missing', key, error);
  }
}
