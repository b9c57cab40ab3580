// A browser's storage for tests that run without one.
import { vi } from 'vitest';

/** What the pages stored, by key; `full` refuses everything new. */
export function fakeStorage(): { entries: Map<string, string>; full: boolean } {
  const browser = { entries: new Map<string, string>(), full: false };
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => browser.entries.get(key) ?? null,
    setItem: (key: string, text: string) => {
      if (browser.full) throw new Error('QuotaExceededError');
      browser.entries.set(key, text);
    },
    removeItem: (key: string) => void browser.entries.delete(key),
  });
  return browser;
}
