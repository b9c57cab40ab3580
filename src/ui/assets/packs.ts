// The packs that scenes share, in the order in which a player needs them.
import { prefetchPack } from '../../files/asset-files.ts';
import { sceneReady } from '../screen/ready.ts';

/** Met first, at the edge of the square. */
export const VILLAGE_MONSTERS = [
  'treant',
  'gray-wolf',
  'slime',
  'forest-slime-fighter',
  'forest-slime-flower',
];

const fetchAll = (names: readonly string[]): Promise<unknown> => Promise.all(names.map(prefetchPack));

export const fetchGate = (): Promise<unknown> => fetchAll(['splash', 'runner', 'gate', 'sounds']);

/** What the square shows, then what a fight shows when it opens. */
export async function fetchSquareAndFight(): Promise<void> {
  await fetchAll(['square', 'watch', ...VILLAGE_MONSTERS]);
  await prefetchPack('fight');
}

/** What comes after a fight's opening also waits while a scene opens: that has the whole line to itself. */
export async function fetchShared(): Promise<void> {
  await fetchSquareAndFight();
  for (const name of ['screens', 'totems', 'effects']) {
    await sceneReady();
    await prefetchPack(name);
  }
}
