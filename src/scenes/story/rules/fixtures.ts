// A day for tests, and a hand that gives its orders.
import { rosterAfter, stopBench, watchMember } from '../../../tables/story/progress.ts';
import { stopById, stopIds } from '../../../tables/story/stops.ts';
import { memberBuild } from '../../../td/content/watch.ts';
import { step } from '../../../td/rules/step.ts';
import { enqueue } from '../../../td/state/command-queue.ts';
import type { Command } from '../../../td/state/commands.ts';
import { createSim } from '../../../td/state/create.ts';
import { drainEvents } from '../../../td/state/events.ts';
import type { Order } from '../../battle/issue.ts';
import { countEvent, countBoard, daySimGround, openDay, type Day } from './day.ts';
import { advanceSteps } from './walkthrough.ts';

export function testDay(id: string, shards?: number, knowsWay = false): Day {
  const stop = stopById(id)!;
  // Only the stops before this one count towards the roster, so a stop whose n is 1 gets whatever
  // an empty list gives.
  const bench = stopBench(stop, rosterAfter(stopIds.slice(0, stop.n - 1))).map(memberBuild);
  return openDay(stop, createSim(1, { boards: 1, ...daySimGround(stop), shards }), { bench, knowsWay });
}

/**
 * The order is stamped for the tick after the current one, so it waits until pass steps the match.
 */
export const queue = ({ state }: Day, order: Order): void =>
  void enqueue(state, { ...order, board: 0, tick: state.tick + 1 } as Command);

/**
 * Events and board are counted after each single tick, because hunger is tallied in ticks and
 * would come out too low if several were stepped at once.
 */
export function pass(day: Day, ticks = 1): void {
  for (let tick = 0; tick < ticks; tick++) {
    step(day.state);
    for (const event of drainEvents(day.state)) countEvent(day, event);
    countBoard(day);
    advanceSteps(day);
  }
}

/**
 * Every order gets a tick of its own, so an upgrade can follow the placing it depends on.
 */
export function give(day: Day, ...orders: Order[]): void {
  for (const order of orders) {
    queue(day, order);
    pass(day);
  }
}

export const placing = (who: string, col: number, row: number): Order => ({
  kind: 'place',
  col,
  row,
  ...memberBuild(watchMember(who)!),
});

/** As if the last wave had come and gone. */
export function beatWaves({ board, stop }: Day): void {
  // Changed in place, since day.board and the match share this object; these values are what
  // wavesBeaten asks for.
  Object.assign(board, { wave: stop.waves, monsters: [], pending: [] });
}
