// Hands rows of the manifest to the framework's loader.
import type { Loader, Scene } from 'phaser';
import { shamanStone } from '../../ombrel/creatures/speakers.ts';
import { loadTotem, loadTotemArt } from '../../ombrel/totem.ts';
import { assetsOf } from './index.ts';
import type { Asset, Stage } from './types.ts';

/** Queues what is not there yet; the caller starts the loader. */
export function queueAssets(loader: Loader.LoaderPlugin, assets: readonly Asset[]): void {
  const { cacheManager: cache, textureManager: textures } = loader;
  for (const { key, file, kind, frame } of assets) {
    const url = `/assets/${file}`;
    if (kind === 'sound') {
      if (!cache.audio.exists(key)) loader.audio(key, url);
    } else if (kind === 'json' || kind === 'text' || kind === 'binary') {
      if (!cache[kind].exists(key)) loader[kind](key, url);
    } else if (!textures.exists(key)) {
      if (kind === 'svg') loader.svg(key, url, { scale: 1 });
      else if (kind === 'sheet')
        loader.spritesheet(key, url, { frameWidth: frame?.[0] ?? 0, frameHeight: frame?.[1] ?? 0 });
      else loader.image(key, url);
    }
  }
}

/** Queues what every fight shows when it opens, as far as it is not there yet. */
export function queueFight(scene: Scene): void {
  queueAssets(scene.load, (['pictures', 'square', 'fight'] satisfies Stage[]).flatMap(assetsOf));
  loadTotem(scene, shamanStone);
}

/** Queues what every scene past the square counts on, as far as it is not there yet. */
export function queueShared(scene: Scene): void {
  queueFight(scene);
  queueAssets(scene.load, (['splash', 'screens'] satisfies Stage[]).flatMap(assetsOf));
  loadTotemArt(scene);
}

/** Fetches all that any scene may show later, while this one is open. */
export function loadBehind(scene: Scene): void {
  queueShared(scene);
  queueAssets(scene.load, assetsOf('effects'));
  scene.load.start();
}
