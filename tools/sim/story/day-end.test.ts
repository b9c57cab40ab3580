// Nobody may sit before a finished day that cannot end, and nobody has to sell an Ombrel for it.
import { expect, test } from 'vitest';
import { beatWaves, give, pass, queue, testDay } from '../../../src/scenes/story/rules/fixtures.ts';
import type { Day } from '../../../src/scenes/story/rules/day.ts';
import { isDayHeld } from '../../../src/scenes/story/rules/missions.ts';
import { STORY_STOPS } from '../../../src/tables/story/stops.ts';
import { gear } from '../../../src/td/content/gear.ts';
import { bagSize, items } from '../../../src/td/content/items.ts';
import { stockOf } from '../../../src/td/content/village.ts';
import { SeededRandom } from '../../../src/td/rng.ts';
import { workOffList } from './last-jobs.ts';

/** Ten minutes. */
const mostTicks = 6000;

/** Some creatures somewhere, next to no moonshards, and a bag full of one thing. */
function leaveLittle(day: Day, rng: SeededRandom): void {
  // The random draws below come in a fixed order from one generator, so a seed stands for one
  // particular mess; an extra draw anywhere changes all that is drawn after it.
  const { board, config, bench } = day;
  for (const build of bench) {
    // The stand is drawn before the roll, for builds that stay home as well, and two builds may
    // draw the same one.
    const { col, row } = rng.pick(config.layout.stands)!;
    if (rng.int(3) === 0) give(day, { kind: 'place', col, row, ...build });
  }
  if (rng.int(2) === 0) {
    board.stock = stockOf({ wood: 40, stone: 40 });
    give(day, { kind: 'craft', recipe: 'stone' });
  }
  if (rng.int(2) === 0) board.items = { [rng.pick(items)!.id]: bagSize };
  if (rng.int(2) === 0) board.gear = { [rng.pick(gear)!.id]: 1 };
  // Set after the placing and crafting above, so whatever those cost has no bearing on what is
  // left.
  board.moonshards = rng.pick([0, 50, 120, 300])!;
  beatWaves(day);
}

function endsByItself(id: string, seed: number): boolean {
  const day = testDay(id, 1e6, true);
  leaveLittle(day, new SeededRandom(seed));
  for (let tick = 0; tick < mostTicks; tick++) {
    // Asked before the tick passes, so a day with nothing left to do counts as ended at tick 0.
    if (isDayHeld(day)) return true;
    const idea = tick % 5 === 0 && workOffList(day);
    if (idea) queue(day, idea);
    pass(day);
  }
  return false;
}

test.each(STORY_STOPS)('$name can be ended with whatever is left after its last wave', ({ id }) => {
  const seeds = Array.from({ length: 8 }, (_, seed) => seed);
  // Comparing the failing seeds with an empty list makes the report name them.
  expect(seeds.filter((seed) => !endsByItself(id, seed))).toEqual([]);
});
