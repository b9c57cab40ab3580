// The house Watch stands in most fights: it is made ready while the player looks at the first pages.
import type { Scene } from 'phaser';
import { pause } from '../../net/waiting.ts';
import { preloadOmbrel, watchSource } from '../../ombrel/creatures/figures.ts';
import { WATCH_ROSTER } from '../../td/content/watch.ts';

/** Between two creatures: mixing one takes the time of a frame. */
const restMs = 60;

/** Goes on when the scene has been left. Never fails. */
export async function wakeWatch(scene: Scene): Promise<void> {
  for (const member of WATCH_ROSTER) {
    await preloadOmbrel(scene, watchSource(member));
    await pause(restMs);
  }
}
