/*
 * Checks the way without locks, where an open database marks a run as played. A navigator stubbed
 * without locks forces that way, the fake databases replace the browser's, and fake timers carry
 * the test past the time limit for a deletion.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { playRun, unlessTaken } from './run-on-page.ts';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Of a browser in which every other page sleeps: whoever wants to delete an open database hears nothing. */
function databases(): Pick<IDBFactory, 'open' | 'deleteDatabase'> {
  const open = new Set<string>();
  const answer = (request: object): IDBOpenDBRequest => {
    const asked = { readyState: 'pending', ...request } as IDBOpenDBRequest;
    setTimeout(() => Object.assign(asked, { readyState: 'done' }).onsuccess?.(new Event('success')));
    return asked;
  };
  return {
    open: (name) => {
      open.add(name);
      return answer({ result: { close: () => open.delete(name) } });
    },
    // While the name is open, the request never fires an event, so only the limit of 2000 ms in
    // canDeleteDatabase settles the question, as false.
    deleteDatabase: (name) => (open.has(name) ? ({} as IDBOpenDBRequest) : answer({})),
  };
}

test('where browsers have no locks, too, a run is handed in once, and not while a page plays it', async () => {
  vi.stubGlobal('navigator', {});
  vi.stubGlobal('indexedDB', databases());
  vi.useFakeTimers();
  const handedIn: string[] = [];
  const handIn = (id: string) => unlessTaken(id, async () => void handedIn.push(id));
  const run = playRun('played');
  // The second 'left' is turned away at once, because the first is still in onTheirWay.
  const asked = [handIn('played'), handIn('left'), handIn('left')];
  await vi.runAllTimersAsync();
  await Promise.all(asked);
  expect(handedIn).toEqual(['left']);
  run.end();
  const askedAgain = handIn('played');
  await vi.runAllTimersAsync();
  await askedAgain;
  expect(handedIn).toEqual(['left', 'played']);
});
