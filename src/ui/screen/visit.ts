// A visit lasts from a scene's start to its shutdown. Phaser uses one scene object for all of them, so "is the scene
// active?" cannot tell a late answer whether it is still wanted; the visit that asked can.
import type { Scene } from 'phaser';

export interface Visit {
  /** False for good once it is over. */
  readonly open: boolean;
  /** Runs when the visit ends, or at once if it has: `onLeave(store.onChange(draw))`, `onLeave(poller.stop)`. */
  onLeave(cleanUp: () => void): void;
  /** The promise's own outcome while the visit lasts. After that it never settles: nothing behind an `await` runs. */
  whileHere<Answer>(promise: Promise<Answer>): Promise<Answer>;
}

export function beginVisit(): Visit & { end(): void } {
  let open = true;
  const cleanUps: (() => void)[] = [];
  return {
    get open() {
      return open;
    },
    onLeave: (cleanUp) => {
      if (open) cleanUps.push(cleanUp);
      else cleanUp();
    },
    whileHere: (promise) =>
      new Promise((resolve, reject) => {
        promise.then(
          (answer) => open && resolve(answer),
          (error: unknown) => open && reject(error),
        );
      }),
    end: () => {
      open = false;
      for (const cleanUp of cleanUps.splice(0).reverse()) cleanUp();
    },
  };
}

/** The visit that the scene is in now. */
export function beginSceneVisit(scene: Scene): Visit {
  const visit = beginVisit();
  scene.events.once('shutdown', visit.end);
  return visit;
}
