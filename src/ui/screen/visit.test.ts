/*
 * Takes a visit through its end to check which promise outcomes still get out and that each
 * clean-up runs one time.
 */
import { expect, it, vi } from 'vitest';
import { beginVisit } from './visit.ts';

const settled = (): Promise<void> => new Promise((done) => setTimeout(done));

it.each([
  ['an answer', () => Promise.resolve('late')],
  ['a failure', () => Promise.reject(new Error('late'))],
])('hears %s while it lasts, and not afterwards', async (_, ask) => {
  const visit = beginVisit();
  const heard = vi.fn();
  visit.whileHere(ask()).then(heard, heard);
  await settled();
  // Already settled, but its handlers run as microtasks, after the `end()` on the next line, so
  // this outcome goes unheard and the count stays at 1.
  visit.whileHere(ask()).then(heard, heard);
  visit.end();
  await settled();
  expect(heard).toHaveBeenCalledTimes(1);
});

it('cleans up once, also what is handed to it after its end', () => {
  const visit = beginVisit();
  const [early, late] = [vi.fn(), vi.fn()];
  visit.onLeave(early);
  expect(early).not.toHaveBeenCalled();
  visit.end();
  visit.onLeave(late);
  visit.end();
  expect([early.mock.calls.length, late.mock.calls.length]).toEqual([1, 1]);
});
