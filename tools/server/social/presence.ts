// Who is around. It is kept in memory, so that a call that only reads writes nothing.
import { hour, minute } from '../clock.ts';

export interface Presence {
  saw(player: string, now: number): void;
  isOnline(player: string, now: number): boolean;
  /** On a road nobody calls the server; whoever hands a run in or asks after friends is back. */
  setOut(player: string, now: number): void;
  cameBack(player: string): void;
  isOnRoad(player: string, now: number): boolean;
}

export function makePresence(): Presence {
  const seenAt = new Map<string, number>();
  const setOutAt = new Map<string, number>();
  return {
    saw: (player, now) => void seenAt.set(player, now),
    isOnline: (player, now) => now - (seenAt.get(player) ?? -Infinity) < minute,
    setOut: (player, now) => void setOutAt.set(player, now),
    cameBack: (player) => void setOutAt.delete(player),
    isOnRoad: (player, now) => now - (setOutAt.get(player) ?? -Infinity) < hour,
  };
}
