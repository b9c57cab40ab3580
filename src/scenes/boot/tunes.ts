// Music takes longer to unpack than everything else takes to load. It is fetched with the rest, and unpacked while the
// player looks at the first page.
import Phaser from 'phaser';
import type { Asset } from '../../ui/assets/index.ts';
import { queueAssets } from '../../ui/assets/load.ts';

const canUnpack = ({ sound }: Phaser.Scene): boolean =>
  sound instanceof Phaser.Sound.WebAudioSoundManager && Boolean(sound.context);

export function queueTunes(scene: Phaser.Scene, tunes: readonly Asset[]): void {
  queueAssets(
    scene.load,
    canUnpack(scene) ? tunes.map((tune): Asset => ({ ...tune, kind: 'binary' })) : tunes,
  );
}

/** Settles when every tune can be played or has turned out to be none. */
export async function unpackTunes(scene: Phaser.Scene, tunes: readonly Asset[]): Promise<void> {
  const { cache, sound } = scene;
  if (!canUnpack(scene)) return;
  const { context } = sound as Phaser.Sound.WebAudioSoundManager;
  await Promise.all(
    tunes.map(async ({ key }) => {
      const packed = cache.binary.get(key) as ArrayBuffer | undefined;
      if (!packed) return;
      cache.binary.remove(key);
      try {
        cache.audio.add(key, await context.decodeAudioData(packed));
      } catch (error) {
        console.warn('[art] unreadable', key, error);
      }
    }),
  );
}
