import type Phaser from 'phaser';
import { loadTotemArt, totemPartKey } from '../../ombrel/totem.ts';
import { manifest } from '../../ui/assets/index.ts';

/** Pictures that the boot scene has not brought, for a fight that is opened on its own. */
export function loadMissing(scene: Phaser.Scene): void {
  if (!scene.textures.exists(totemPartKey('head-beast'))) loadTotemArt(scene);
  for (const { key, file, kind, stage, width, height, frame } of manifest) {
    if (stage === 'on demand' || scene.textures.exists(key)) continue;
    if (kind === 'image') scene.load.image(key, `/assets/${file}`);
    if (kind === 'sheet' && frame) {
      scene.load.spritesheet(key, `/assets/${file}`, { frameWidth: frame[0], frameHeight: frame[1] });
    }
    if (kind === 'svg') scene.load.svg(key, `/assets/${file}`, { width: width!, height: height! });
  }
}

/** Texts keep the letters they were first drawn with. */
export async function loadFonts(): Promise<void> {
  await Promise.all(['500', '700'].map((weight) => document.fonts.load(`${weight} 16px Fredoka`)));
}
