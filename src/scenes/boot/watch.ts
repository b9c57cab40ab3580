// The house Watch stands in most fights: it is made ready while the player looks at the first pages.
import type { Scene } from 'phaser';
import { pause } from '../../net/waiting.ts';
import { preloadOmbrel, watchSource } from '../../ombrel/creatures/figures.ts';
import { WATCH_ROSTER } from '../../td/content/watch.ts';

/** Until the first page has come to rest, and between two creatures: mixing one takes the time of a frame. */
const restMs = { first: 1000, between: 60 } as const;

/** Goes on when the scene has been left. Never fails. */
export async function wakeWatch(scene: Scene): Promise<void> {
  await pause(restMs.first);
  for (const member of WATCH_ROSTER) {
    await preloadOmbrel(scene, watchSource(member));
    await pause(restMs.between);
  }
}
