/*
 * Runs the poller on a fake clock, with a bare event target as `document`, and counts its
 * questions.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { makePoller } from './poller.ts';

let page: EventTarget & { hidden: boolean };
const setHidden = (hidden: boolean): void => {
  page.hidden = hidden;
  page.dispatchEvent(new Event('visibilitychange'));
};
const slowAnswer = () => vi.fn(() => new Promise<void>((done) => setTimeout(done, 100)));

beforeEach(() => {
  vi.useFakeTimers();
  page = Object.assign(new EventTarget(), { hidden: false });
  vi.stubGlobal('document', page);
});
afterEach(() => vi.useRealTimers());

it('rests while the page is hidden, and asks as soon as it shows', async () => {
  const ask = slowAnswer();
  makePoller('test', ask).every(1000);
  // Asked at 0, answered at 100, asked again 1000 later at 1100: the second answer is still under
  // way when the page hides, and must set no timer.
  await vi.advanceTimersByTimeAsync(1150);
  setHidden(true);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(ask).toHaveBeenCalledTimes(2);
  setHidden(false);
  expect(ask).toHaveBeenCalledTimes(3);
});

it.each([
  ['an answer is under way', 50],
  ['it waits', 500],
])('stays stopped when it is stopped while %s', async (_, ms) => {
  const ask = slowAnswer();
  const poller = makePoller('test', ask);
  poller.every(1000);
  await vi.advanceTimersByTimeAsync(ms);
  // At 50 the answer still comes and must not start a new wait; at 500 a timer is pending.
  poller.stop();
  await vi.advanceTimersByTimeAsync(5000);
  setHidden(true);
  setHidden(false);
  expect(ask).toHaveBeenCalledTimes(1);
});
