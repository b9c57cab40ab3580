// The guide names its pictures by their paths, and fetches each when it is first shown.
import type { Scene } from 'phaser';
import { manifest } from '../../ui/assets/index.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';

const gameKeys = new Map(manifest.map(({ file, key }) => [`assets/${file}`, key]));

/** What the game holds anyway is not loaded a second time. */
export const artKey = (path: string): string => gameKeys.get(path) ?? `art:${path}`;

export const shotKey = (path: string): string => `guide:${path}`;

/** Settles when all of them have arrived or failed. */
export function loadPictures(
  { load }: Scene,
  paths: readonly string[],
  keyOf: (path: string) => string,
): Promise<void> {
  for (const path of paths) load.image(keyOf(path), `/${path}`);
  return new Promise((resolve) => {
    load.once('complete', () => resolve());
    load.start();
  });
}

/** Fetches the art of chapters or entries, and answers whether any was missing. Nothing is asked for twice in a visit. */
export function artFetcher(screen: MenuScreen): (things: readonly { art?: string }[]) => Promise<boolean> {
  const asked = new Set<string>();
  const isNew = (path: string): boolean => !asked.has(path) && !screen.scene.textures.exists(artKey(path));
  return async (things) => {
    const paths = [...new Set(things.flatMap(({ art }) => art ?? []))].filter(isNew);
    if (paths.length === 0) return false;
    for (const path of paths) asked.add(path);
    await screen.whileHere(loadPictures(screen.scene, paths, artKey));
    return true;
  };
}
