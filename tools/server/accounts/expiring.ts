// What is handed out under a random key and can be taken back once, soon: one-time tokens, nonces, sign-in codes.
import { randomBytes } from 'node:crypto';

export interface Expiring<Kept> {
  /** Answers its key. */
  add(kept: Kept): string;
  take(key: string): Kept | undefined;
}

/** Far more than are open at once. Without a limit whoever asks for them all evening fills the memory. */
const mostOpen = 100_000;

export function makeExpiring<Kept>(lifeMs: number): Expiring<Kept> {
  const open = new Map<string, { kept: Kept; until: number }>();
  return {
    add: (kept) => {
      for (const [key, { until }] of open) {
        if (until > Date.now() && open.size < mostOpen) break;
        open.delete(key);
      }
      const key = randomBytes(24).toString('hex');
      open.set(key, { kept, until: Date.now() + lifeMs });
      return key;
    },
    take: (key) => {
      const found = open.get(key);
      open.delete(key);
      return found && found.until > Date.now() ? found.kept : undefined;
    },
  };
}
