// A whole day of the story without a screen, on the same rules of the day as the game plays it.
import {
  countEvent,
  countBoard,
  daySimGround,
  openDay,
  type Day,
} from '../../../src/scenes/story/rules/day.ts';
import { isDayHeld } from '../../../src/scenes/story/rules/missions.ts';
import { advanceSteps, announceStep, stepWaiting } from '../../../src/scenes/story/rules/walkthrough.ts';
import { rosterAfter, stopBench } from '../../../src/tables/story/progress.ts';
import { stopIds } from '../../../src/tables/story/stops.ts';
import type { StoryStop } from '../../../src/tables/story/types.ts';
import { setWalkArea } from '../../../src/td/rules/ground/field.ts';
import { step } from '../../../src/td/rules/step.ts';
import { enqueue } from '../../../src/td/state/command-queue.ts';
import type { Command } from '../../../src/td/state/commands.ts';
import { createSim } from '../../../src/td/state/create.ts';
import { drainEvents, type SimEvent } from '../../../src/td/state/events.ts';
import { memberBuild, type WatchMember } from '../../../src/td/content/watch.ts';
import type { Idea } from '../player.ts';
import { playDay } from './day-player.ts';

/** Ticks between two things that the player does while the clock runs. */
const pause = 10;
/** Forty minutes. */
const mostTicks = 24000;

/** `stuck`: a step holds the clock and the player does not do it, or the day goes on without end. */
export type DayEnd = 'held' | 'lost' | 'stuck';

export type DayPlayer = (day: Day, bench: readonly WatchMember[]) => Idea | undefined;

/** Plays a stop as somebody who has held all those before it. */
export function playStop(
  stop: StoryStop,
  seed: string,
  player: DayPlayer = playDay,
  onTick?: (events: SimEvent[], day: Day) => void,
  isOver: (day: Day) => boolean = isDayHeld,
): { day: Day; end: DayEnd } {
  setWalkArea('coliseum');
  const bench = stopBench(stop, rosterAfter(stopIds.slice(0, stop.n - 1)));
  const match = createSim(seed, { boards: 1, ...daySimGround(stop) });
  const day = openDay(stop, match, { bench: bench.map(memberBuild) });
  const { state, board } = day;
  while (state.tick < mostTicks && board.deadAt === null) {
    advanceSteps(day);
    announceStep(day);
    if (isOver(day)) return { day, end: 'held' };
    const idea = stepWaiting(day) || state.tick % pause === 0 ? player(day, bench) : undefined;
    if (idea) enqueue(state, { ...idea, tick: state.tick + 1, board: board.id } as Command);
    if (stepWaiting(day)) break;

    step(state);
    const events = drainEvents(state);
    for (const event of events) countEvent(day, event);
    countBoard(day);
    onTick?.(events, day);
  }
  return { day, end: board.deadAt === null ? 'stuck' : 'lost' };
}
