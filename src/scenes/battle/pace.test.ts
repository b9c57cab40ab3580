/*
 * Feeds frame lengths through `owe` and pays off whole ticks as `runClock` does, then compares the
 * ticks stepped and the time left over.
 */
import { expect, it } from 'vitest';
import { owe, tickMs } from './pace.ts';

/** Ticks stepped while frames of these lengths pass, and what is then still owed. */
function play(frames: readonly number[], speed?: number): { ticks: number[]; owed: number } {
  let owed = 0;
  const ticks = frames.map((delta) => {
    owed = owe(owed, delta, speed);
    const due = Math.floor(owed / tickMs);
    owed -= due * tickMs;
    return due;
  });
  return { ticks, owed };
}

const total = (ticks: readonly number[]): number => ticks.reduce((sum, n) => sum + n, 0);

it.each([30, 60, 144])('ten ticks take a second at %i frames a second', (rate) => {
  // One frame more than ten seconds hold, since rounded fractions such as 1000 / 30 may add up to
  // just under the hundredth tick.
  const { ticks } = play(Array.from({ length: rate * 10 + 1 }, () => 1000 / rate));
  expect(total(ticks)).toBe(100);
});

// At speed 4 a frame of 60 ms adds 240: two ticks leave 40, then 280 leaves 80, 320 gives three
// and leaves 20, and 260 leaves 60.
it.each([
  ['a stall is worth one tick', [300], undefined, [1], 0],
  ['a stall of minutes, too', [180_000, 16], undefined, [1, 0], 16],
  ['a slow frame steps at most two', [99, 240], undefined, [0, 2], 0],
  ['a recording at speed 4', [60, 60, 60, 60], 4, [2, 2, 3, 2], 60],
  ['a paused recording', [99, 300], 0, [0, 0], 0],
] as const)('%s', (_, frames, speed, ticks, owed) => {
  expect(play(frames, speed)).toEqual({ ticks, owed });
});
