// For screens that need the game server, and whose player may just have asked to try again.
import { playerStore } from '../../net/player-store.ts';

/** Tries at once, however lately it has failed. What has waited for a connection is sent, but that may take minutes. */
export function connectAgain(): Promise<void> {
  void playerStore.bootNow();
  return playerStore.boot();
}
