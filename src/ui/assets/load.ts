// Hands rows of the manifest to the framework's loader.
import type { Loader } from 'phaser';
import type { Asset } from './types.ts';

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
