import { afterEach, expect, test, vi } from 'vitest';
import { playRun, unlessTaken } from './run-on-page.ts';

afterEach(() => vi.unstubAllGlobals());

test('a run that a page plays is left alone by the others, also where browsers have no locks', async () => {
  vi.stubGlobal('navigator', {});
  const handedIn: string[] = [];
  const handIn = (id: string) => unlessTaken(id, async () => void handedIn.push(id));
  const run = playRun('played');
  await Promise.all([handIn('played'), handIn('left'), handIn('left')]);
  expect(handedIn).toEqual(['left', 'left']);
  run.end();
  await handIn('played');
  expect(handedIn).toEqual(['left', 'left', 'played']);
});
