// Music is most of what the game fetches, and nobody waits for it: it arrives piece by piece behind everything else.
import Phaser from 'phaser';
import { assetFolder, fetchAsset } from '../../files/asset-files.ts';
import type { Asset } from '../../ui/assets/index.ts';

export async function fetchTunes({ sound, cache }: Phaser.Scene, tunes: readonly Asset[]): Promise<void> {
  if (!(sound instanceof Phaser.Sound.WebAudioSoundManager)) return;
  for (const { key, file } of tunes) {
    if (cache.audio.exists(key)) continue;
    try {
      const answer = await fetchAsset(assetFolder + file, { priority: 'low' });
      cache.audio.add(key, await sound.context.decodeAudioData(await answer.arrayBuffer()));
    } catch (error) {
      console.warn('[art] missing', key, error);
    }
  }
}
