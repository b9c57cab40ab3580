// The story can be won with what it hands out, is lost by doing nothing, and its walkthrough cannot be jammed.
import { expect, test } from 'vitest';
import {
  allowedPlacing,
  houseToFeed,
  senderToRaise,
  waitingStep,
} from '../../../src/scenes/story/rules/walkthrough.ts';
import { STORY_STOPS } from '../../../src/tables/story/stops.ts';
import { SeededRandom } from '../../../src/td/rng.ts';
import type { Idea } from '../player.ts';
import { followStep, playDay } from './day-player.ts';
import { playStop, type DayPlayer } from './play-stop.ts';

const seeds = ['a', 'b', 'c', 'd', 'e', 'f'];

/** Does what the walkthrough holds the clock for, and nothing else. */
const idle: DayPlayer = (day, bench) => {
  const step = waitingStep(day);
  return step && followStep(step, bench);
};

// Every visit has a seed of its own, and a person who loses tries again.
test.each(STORY_STOPS)('$name is held with every mission done, and lost by doing nothing', (stop) => {
  expect(seeds.some((seed) => playStop(stop, seed).end === 'held')).toBe(true);
  expect(playStop(stop, 'a', idle).end).toBe('lost');
});

/** Knows only what the first day tells it: the steps, its advice, and levels for everybody. */
const newcomer: DayPlayer = (day, bench) => {
  if (allowedPlacing(day) !== 'free') return idle(day, bench);
  const house = houseToFeed(day);
  if (house !== undefined) return { kind: 'make', house, resource: 'food' };
  const { col, row } = senderToRaise(day) ?? day.board.towers.toSorted((a, b) => a.level - b.level)[0]!;
  return { kind: 'upgrade', col, row };
};

test('whoever does as the first day says seldom needs a second try', () => {
  const tries = [...'abcdefghijkl'];
  const lost = tries.filter((seed) => playStop(STORY_STOPS[0]!, seed, newcomer).end !== 'held');
  expect(lost.length).toBeLessThan(tries.length / 3);
});

/** Sells, moves, scraps and squanders, about once for every step, and afterwards plays as well as it can. */
function contrary(seed: number): DayPlayer {
  const rng = new SeededRandom(seed);
  let blunders = 12;
  return (day, bench) => {
    const { board, config } = day;
    const odds = waitingStep(day) ? 2 : 12;
    if (allowedPlacing(day) === 'free' || blunders === 0 || rng.int(odds) > 0) return playDay(day, bench);
    blunders -= 1;
    const { col, row } = rng.pick(board.towers) ?? { col: 0, row: 0 };
    const to = rng.pick(config.layout.stands)!;
    return rng.pick<Idea>([
      { kind: 'sell', col, row },
      { kind: 'move', col, row, toCol: to.col, toRow: to.row },
      { kind: 'upgrade', col, row },
      { kind: 'crystal', what: 'upgrade' },
      { kind: 'scrap', gear: Object.keys(board.gear)[0] ?? '' },
      { kind: 'make', house: 0, resource: 'stone' },
    ]);
  };
}

test('whatever goes wrong in the walkthrough, the first day comes to an end', () => {
  const ends = Array.from(
    { length: 60 },
    (_, seed) => playStop(STORY_STOPS[0]!, String(seed), contrary(seed)).end,
  );
  expect(ends.flatMap((end, seed) => (end === 'stuck' ? seed : []))).toEqual([]);
  expect(ends).toContain('held');
});
