import { afterEach, expect, test, vi } from 'vitest';
import { playRun, unlessTaken } from './run-on-page.ts';

afterEach(() => vi.unstubAllGlobals());

test('where browsers have no locks, too, a run is handed in once, and not while a page plays it', async () => {
  vi.stubGlobal('navigator', {});
  const handedIn: string[] = [];
  const handIn = (id: string) => unlessTaken(id, async () => void handedIn.push(id));
  const run = playRun('played');
  await Promise.all([handIn('played'), handIn('left'), handIn('left')]);
  expect(handedIn).toEqual(['left']);
  run.end();
  await handIn('played');
  expect(handedIn).toEqual(['left', 'played']);
});
