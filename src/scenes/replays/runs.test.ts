/*
 * Checks which kept run a row of the 'road' board plays and which runs are listed, all against one
 * shared list.
 */
import { expect, it } from 'vitest';
import { listedRuns, runOnBoard } from './runs.ts';

/**
 * `kills` is ten times the wave, so a held 91 matches no run here and falls back to the record.
 */
const run = (path: string, ground: string, wave: number, best?: 'road' | 'coliseum') => ({
  path,
  ground,
  wave,
  kills: 10 * wave,
  ticks: 0,
  at: '',
  ...(best && { best }),
});

/** The last two are kept for a board's sake. */
const kept = [
  run('a', 'coliseum', 9),
  run('b', 'clearing', 2),
  run('c', 'clearing', 19),
  run('d', 'clearing', 2),
  run('e', 'clearing', 2),
  run('this season', 'clearing', 9),
  run('record', 'clearing', 19, 'road'),
];

it.each([
  ['the run in the row, not the record', { wave: 9, kills: 90 }, 'this season'],
  ['the record, and none that came to the same', { wave: 19, kills: 190 }, 'record'],
  ['the record for a run that is gone', { wave: 9, kills: 91 }, 'record'],
])('a row on the board plays %s', (_, held, path) => {
  expect(runOnBoard(kept, { open: 'road', held })?.path).toBe(path);
});

// 'this season' sits sixth and has no `best`, so it drops out, while 'record', seventh, stays for
// its `best`.
it('lists the last five and the records', () => {
  expect(listedRuns(kept).map(({ path }) => path)).toEqual(['a', 'b', 'c', 'd', 'e', 'record']);
});
