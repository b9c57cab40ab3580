// What is handed out under a random key and can be taken back once, soon: one-time tokens, nonces, sign-in codes.
import { randomBytes } from 'node:crypto';

export interface Expiring<Kept> {
  /** Answers its key. */
  add(kept: Kept): string;
  take(key: string): Kept | undefined;
}

/**
 * Without a limit whoever asks for more and more fills the memory. It takes them minutes to ask for so many, and the one
 * that gives way is the oldest.
 */
const mostOpen = 1_000_000;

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
