// Closing or reloading the page loses a duel, too. The results that nobody has seen wait on the device, and the next
// visit to the square begins with them.
import { isRecord, keys, readJson, remove, writeJson } from '../../../net/device/storage.ts';
import { currentWho } from '../../../net/identity/identity.ts';
import type { MatchResultsStart } from './duel-result.ts';

/**
 * From now on, closing the page leaves the duel with these results; without any, the player may still come back to it.
 * Answers how to end that.
 */
export function leaveDuelWithPage(results: () => MatchResultsStart | undefined): () => void {
  const pageCloses = (): void => {
    const left = results();
    if (left) writeJson(keys.leftDuel, { who: currentWho(), results: { ...left, pageClosed: true } });
  };
  window.addEventListener('pagehide', pageCloses);
  return () => {
    window.removeEventListener('pagehide', pageCloses);
    remove(keys.leftDuel);
  };
}

/** Once, and only for the player who left it. */
export function takeLeftDuel(): MatchResultsStart | undefined {
  const kept = readJson(keys.leftDuel);
  remove(keys.leftDuel);
  return isRecord(kept) && kept.who === currentWho() && isRecord(kept.results)
    ? (kept.results as unknown as MatchResultsStart)
    : undefined;
}
