// An order may reach the server long after the page has given it up: a slow line lets it through in the end. So each order
// carries the page's epoch, and the server carries out none whose epoch has been closed.
import { newId } from '../new-id.ts';
import { perPlayer } from '../per-player.ts';

const current = perPlayer(() => ({ id: newId(), isKnown: false }));

/** A server that keeps epochs says so with the player's summary. Another one would stumble over them. */
export function learnEpochs(isKnown: boolean): void {
  current().isKnown = isKnown;
}

export const epochId = (): string | undefined => (current().isKnown ? current().id : undefined);

/** Whatever is still on its way has come too late as soon as `close` has been answered. */
export async function endEpoch(close: (id: string) => Promise<unknown>): Promise<void> {
  const epoch = current();
  const { id, isKnown } = epoch;
  if (!isKnown) return;
  await close(id);
  if (epoch.id === id) epoch.id = newId();
}
