/*
 * Checks how ages are worded and how emote codes are cut out of messages, mostly at the limits
 * where the answer changes.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { isOnlyEmotes, splitEmotes, timeAgo } from './page-kit.ts';

afterEach(() => vi.useRealTimers());

it.each([
  [0, 'just now'],
  [-500, 'just now'],
  [59, 'just now'],
  [60, '1 min ago'],
  [3599, '59 min ago'],
  [3600, '1 h ago'],
  [86_399, '23 h ago'],
])('%i seconds ago reads "%s"', (seconds, text) => {
  // The clock stands still, so `timeAgo` finds exactly this age: 3599 / 60 is floored to 59 min,
  // and -500 is raised to 0.
  vi.useFakeTimers({ now: new Date('2025-03-01T12:00:00Z') });
  expect(timeAgo(new Date(Date.now() - seconds * 1000).toISOString())).toBe(text);
});

it('says nothing of a time that cannot be read', () => {
  expect(timeAgo('soon')).toBe('');
});

it('finds the emotes in a message and leaves everything else as text', () => {
  expect(splitEmotes('hold :gg: <b>:nope:</b>')).toEqual([
    { text: 'hold ' },
    { emote: 'gg' },
    { text: ' <b>:nope:</b>' },
  ]);
  // Spaces do not count, but a fourth emote does.
  const alone = [':hi: :gg:', ' :hi::hi::hi: '];
  const mixed = ['', 'hi', ':nope:', ':hi: there', ':hi: :hi: :hi: :hi:'];
  expect([...alone, ...mixed].filter(isOnlyEmotes)).toEqual(alone);
});
