// Scenes say here when they are complete on screen; pictures and browser tests wait for that word.

const ready = new Set<string>();
const waiting: { key: string | undefined; resolve: (key: string) => void }[] = [];

/** Called by a scene once everything it shows is there. */
export function markSceneReady(key: string): void {
  ready.add(key);
  for (const wait of waiting.splice(0)) {
    if (wait.key === undefined || wait.key === key) wait.resolve(key);
    else waiting.push(wait);
  }
}

/** Called by a scene when it starts anew or shuts down. */
export function markSceneBusy(key: string): void {
  ready.delete(key);
}

/** Settles with the key of the scene that is ready: the named one, or whichever comes first. */
export function sceneReady(key?: string): Promise<string> {
  for (const known of ready) if (key === undefined || known === key) return Promise.resolve(known);
  return new Promise((resolve) => waiting.push({ key, resolve }));
}
