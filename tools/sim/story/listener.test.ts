// The last three days are held by whoever does what their lines say, and by nothing else.
import { expect, test } from 'vitest';
import { wavesBeaten } from '../../../src/scenes/story/rules/day.ts';
import { stopById } from '../../../src/tables/story/stops.ts';
import { listener } from './listener.ts';
import { playStop } from './play-stop.ts';
import { isSaid, spoken } from './spoken.ts';

const days = Object.keys(spoken).map((id) => stopById(id)!);

test.each(days)('on $name the lines ask for all that the listener does', (stop) => {
  expect(spoken[stop.id]!.filter((row) => !isSaid(stop, row))).toEqual([]);
});

test.each(days)('$name is held two times of three by whoever does as it is told', (stop) => {
  const held = ['a', 'b', 'c'].filter(
    (seed) =>
      playStop(stop, seed, listener(seed), undefined, ({ board }) => wavesBeaten(stop, board)).end === 'held',
  );
  expect(held.length).toBeGreaterThanOrEqual(2);
});
