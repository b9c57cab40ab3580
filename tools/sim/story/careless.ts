// Players who know everything about a day but some habits, and mend what the results name after a loss.
import { groundConfig, isHouseStand, sameStand } from '../../../src/scenes/story/floors.ts';
import { wavesBeaten } from '../../../src/scenes/story/rules/day.ts';
import { missingHabits, type Habit } from '../../../src/scenes/story/rules/loss-advice.ts';
import { lossOf, type Loss } from '../../../src/scenes/story/rules/loss.ts';
import { currentStep } from '../../../src/scenes/story/rules/walkthrough.ts';
import type { StoryStop } from '../../../src/tables/story/types.ts';
import type { NightLayout } from '../../../src/td/content/night-lights.ts';
import { houseChoices } from '../../../src/td/content/village.ts';
import { playDay } from './day-player.ts';
import { plans, type Plan, type Post } from './plans.ts';
import { playStop } from './play-stop.ts';

/** Ticks between two orders: most people's hands are slower than the scripted player's. */
const pause = 20;

/** Those that the day has a use for. */
export function habitsFor(stop: StoryStop): Habit[] {
  const { rockfall, rubble } = groundConfig(stop.floor).floor;
  return [
    'levels',
    'stands',
    'crystal',
    'food',
    'sender',
    'eggs',
    'totems',
    'gear',
    'surges',
    ...(plans[stop.id]!.rally === undefined ? [] : (['flag'] as const)),
    ...(stop.night ? (['torches'] as const) : []),
    ...(rubble ? (['roads'] as const) : []),
    ...(rockfall ? (['rocks'] as const) : []),
  ];
}

/** What was still to learn, and what the player changed about the plan since. */
export interface Learner {
  readonly lacks: Set<Habit>;
  heeded: Partial<Plan>;
}

export const learner = (...lacks: Habit[]): Learner => ({ lacks: new Set(lacks), heeded: {} });

/** Nothing when the day's waves were beaten. */
export function loseDay(stop: StoryStop, seed: string, { lacks, heeded }: Learner): Loss | undefined {
  const plan = { ...plans[stop.id]!, ...heeded, ...planWithout(stop, lacks) };
  const { day, end } = playStop(
    stop,
    seed,
    (day, bench) =>
      currentStep(day) || day.state.tick % pause === 0 ? playDay(day, bench, plan) : undefined,
    undefined,
    ({ board }) => wavesBeaten(stop, board),
  );
  return end === 'held' ? undefined : lossOf(day);
}

/** Does what the results say, word for word, and learns nothing else. */
export function heed(stop: StoryStop, player: Learner, loss: Loss): Habit[] {
  const told = missingHabits(stop, loss).map(({ habit }) => habit);
  for (const habit of told) {
    player.lacks.delete(habit);
    player.heeded = { ...player.heeded, ...changeFor(stop, habit) };
  }
  return told;
}

function changeFor({ floor }: StoryStop, habit: Habit): Partial<Plan> {
  if (habit === 'flag') {
    const [nearest, farthest] = groundConfig(floor).flagStretch!;
    return { rally: Math.round((nearest + farthest) / 2) };
  }
  if (habit === 'food') return { farms: 1 };
  if (habit === 'sender') return { senderWorth: 1 };
  return habit === 'totems' ? { totemsFrom: 0 } : {};
}

/** What is left of the day's plan. The player asks for the rest. */
const planWithout = (stop: StoryStop, lacks: ReadonlySet<Habit>): Partial<Plan> => ({
  posts: postsWithout(stop, lacks),
  ...(lacks.has('flag') && { rally: undefined }),
  ...(lacks.has('food') && { walkersFrom: undefined }),
  ...(lacks.has('sender') && { senderWorth: 0 }),
  ...(lacks.has('eggs') && { eggs: 0 }),
  lacks,
});

// --- Who stands where ------------------------------------------------------------------------------------

const farSighted = ['squelch', 'sizzle', 'trickle'];
const fewFighters = 3;

function postsWithout(stop: StoryStop, lacks: ReadonlySet<Habit>): readonly Post[] {
  const config = groundConfig(stop.floor);
  let { posts } = plans[stop.id]!;
  if (lacks.has('torches')) posts = dimTorches(posts, config.night!);
  if (lacks.has('stands')) {
    const fighters = posts.filter((post) => !isHouseStand(config, post)).slice(0, fewFighters);
    posts = posts.filter((post) => isHouseStand(config, post) || fighters.includes(post));
  }
  // Where a house makes nothing but what the walkers eat, nobody works it.
  const fishers = config.floor.houses?.filter((house) => houseChoices(house).join() === 'fish') ?? [];
  return lacks.has('food')
    ? posts.filter((post) => !fishers.some(({ stand }) => sameStand(stand, post)))
    : posts;
}

/** Whoever reaches far changes places with somebody who does not, away from the torches. */
function dimTorches(posts: readonly Post[], { torches }: NightLayout): Post[] {
  const changed = [...posts];
  for (const who of farSighted) {
    const far = changed.findIndex((post) => post.who === who);
    const near = changed.findIndex(
      (post) => !farSighted.includes(post.who) && !torches.some(({ stand }) => sameStand(stand, post)),
    );
    const [a, b] = [changed[far], changed[near]];
    if (!a || !b) continue;
    changed[far] = { ...a, who: b.who };
    changed[near] = { ...b, who: a.who };
  }
  return changed;
}
