// What `npm run sim -- --stop ID --careless` prints: how the advice after a loss serves those who lack a habit.
import type { Habit } from '../../../src/scenes/story/rules/loss-advice.ts';
import { STORY_STOPS } from '../../../src/tables/story/stops.ts';
import type { StoryStop } from '../../../src/tables/story/types.ts';
import { SeededRandom } from '../../../src/td/rng.ts';
import { habitsFor, heed, learner, loseDay } from './careless.ts';

/** `id` names a stop, or is "all". False when there is no such stop. */
export function tellCareless(id: string, seed: string, tries: number): boolean {
  const stops = STORY_STOPS.filter((stop) => id === 'all' || stop.id === id);
  for (const stop of stops) {
    const seeds = Array.from({ length: tries }, (_, n) => `${seed}-${n}`);
    const held = seeds.filter((day) => !loseDay(stop, day, learner())).length;
    console.log(`\nDay ${stop.n}, ${stop.name}: held ${held} of ${tries} by whoever lacks nothing`);
    for (const habit of habitsFor(stop)) console.log(`  ${tellHabit(stop, seeds, habit)}`);
    console.log(`  ${tellLearners(stop, seeds)}`);
  }
  return stops.length > 0;
}

function tellHabit(stop: StoryStop, seeds: readonly string[], habit: Habit): string {
  let [lost, named, mended] = [0, 0, 0];
  for (const seed of seeds) {
    const player = learner(habit);
    const loss = loseDay(stop, seed, player);
    if (!loss) continue;
    lost += 1;
    if (heed(stop, player, loss).includes(habit)) named += 1;
    if (!loseDay(stop, `${seed}-again`, player)) mended += 1;
  }
  const after = lost > 0 ? `; of ${lost} losses ${named} name it, and ${mended} are followed by a win` : '';
  return `without ${habit.padEnd(8)} ${seeds.length - lost}${after}`;
}

const mostTries = 6;

/** They lack three habits, and mend what they are told. */
function tellLearners(stop: StoryStop, seeds: readonly string[]): string {
  const heldAt = seeds.map((seed) => {
    const rng = new SeededRandom(Number(seed.replaceAll(/\D/g, '')));
    const habits = habitsFor(stop);
    const player = learner(...[1, 2, 3].flatMap(() => habits.splice(rng.int(habits.length), 1)));
    for (let tries = 1; tries <= mostTries; tries++) {
      const loss = loseDay(stop, `${seed}-${tries}`, player);
      if (!loss) return tries;
      heed(stop, player, loss);
    }
    return Infinity;
  });
  const byTry = (tries: number): number => heldAt.filter((at) => at <= tries).length;
  return `without any three of them: ${byTry(1)} at the first try, ${byTry(2)} by the second, ${byTry(3)} by the third`;
}
