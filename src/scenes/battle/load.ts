import type Phaser from 'phaser';
import { loadTotemArt, totemPartKey } from '../../ombrel/totem.ts';
import { manifest } from '../../ui/assets/index.ts';
import { queueAssets } from '../../ui/assets/load.ts';
import { wornSkin } from '../../ui/player/cosmetics.ts';

/** The pictures of the skins that the village wears, and all that the boot scene has not brought. */
export function loadMissing(scene: Phaser.Scene): void {
  if (!scene.textures.exists(totemPartKey('head-beast'))) loadTotemArt(scene);
  const skins = (['crystal', 'trunks'] as const).flatMap((slot) => wornSkin(scene, slot)?.art ?? []);
  const worn = (key: string): boolean => skins.some((art) => key === art || key.startsWith(`${art}_`));
  queueAssets(
    scene.load,
    manifest.filter(({ key, kind, stage }) => kind !== 'sound' && (stage !== 'on demand' || worn(key))),
  );
}

/** Texts keep the letters they were first drawn with. */
export async function loadFonts(): Promise<void> {
  await Promise.all(['500', '700'].map((weight) => document.fonts.load(`${weight} 16px Fredoka`)));
}
