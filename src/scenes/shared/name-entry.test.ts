/*
 * Drives `NameEntry` with a mocked `rename` and compares what `submit` answers: names settled
 * locally, a second submit during the first, failures, and a server that stays silent. Each test
 * builds its own entry through `entryWith`, so no pending call or count of failures carries over.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { NameEntry, nameWaitMs, type NameRules } from './name-entry.ts';

function entryWith(answer: (name: string) => Promise<string>, rules: NameRules = {}) {
  const rename = vi.fn(answer);
  return { rename, entry: new NameEntry({ displayName: 'Ann', rename }, rules, () => {}) };
}

afterEach(() => void vi.useRealTimers());

// The fox is one character but two UTF-16 units, so a check by plain `length` would let it pass.
it.each([
  ['', 'again', 'A name wants at least two letters.'],
  ['🦊', 'again', 'A name wants at least two letters.'],
  ['Nobody', 'again', 'Not that one.'],
  ['Ann', 'saved', 'That is already your name.'],
])('"%s" is answered without the server', async (name, is, text) => {
  const refuse = (typed: string) => (typed === 'Nobody' ? 'Not that one.' : undefined);
  const { entry, rename } = entryWith(async (typed) => typed, { refuse });
  expect(await entry.submit(name)).toMatchObject({ is, text });
  expect(rename).not.toHaveBeenCalled();
});

it('sends one name at a time, and keeps the one that the server answers', async () => {
  const { entry, rename } = entryWith(async () => 'Bea');
  // The second submit begins while the first is still waiting, and must be ignored, not queued.
  const outcomes = await Promise.all([entry.submit('bea'), entry.submit('bea')]);
  expect(outcomes).toMatchObject([{ is: 'saved', name: 'Bea' }, { is: 'ignored' }]);
  expect(rename).toHaveBeenCalledOnce();
});

it.each([
  [new TypeError('Failed to fetch'), 'The server did not answer. It is usually back in a moment.'],
  [new Error('that name is taken'), 'The server would not save it: that name is taken'],
])('after "%s" the player may try again and reads why', async (failure, text) => {
  const { entry } = entryWith(() => Promise.reject(failure));
  expect(await entry.submit('Bea')).toEqual({ is: 'again', text });
});

it('counts a server that never answers as a failure, and gives up at the second', async () => {
  vi.useFakeTimers();
  const { entry } = entryWith(() => new Promise(() => {}), { giveUpAfter: 2 });
  // `submit` settles only when the fake clock reaches `nameWaitMs`, so both must run together;
  // awaiting it alone would hang.
  const attempt = async () =>
    (await Promise.all([entry.submit('Bea'), vi.advanceTimersByTimeAsync(nameWaitMs)]))[0];
  expect(await attempt()).toEqual({
    is: 'again',
    text: 'The server did not answer. It is usually back in a moment.',
  });
  // Same entry, second failure: with `giveUpAfter` at 2 the answer changes.
  expect(await attempt()).toEqual({ is: 'given up' });
});
