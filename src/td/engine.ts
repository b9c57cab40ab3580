// The rules as a scene or a replay plays them. Each rules version offers the same twelve entry points.
import { replayBoardSteps, replayRunSteps } from './replay/check.ts';
import { matchSim, runSimOptions } from './replay/setup.ts';
import { step } from './rules/step.ts';
import { compareCommands, enqueue } from './state/command-queue.ts';
import { createSim } from './state/create.ts';
import { drainEvents } from './state/events.ts';
import { hashState } from './state/hash.ts';
import type { SimState } from './state/records.ts';

export { rulesVersion } from './rules-version.ts';

/** Shows the other recording's side inside a match: from then on both states share that board. */
export function linkSides(state: SimState, other: SimState, board: number): void {
  state.boards[board] = other.boards[board]!;
}

/** Steps the other recording once, if it is behind, and reports here what happened on its side. */
export function stepOtherSide(state: SimState, other: SimState, board: number, until: number): void {
  if (other.tick >= until) return;
  step(other);
  for (const event of drainEvents(other)) {
    if (event.board === board && event.kind !== 'outbound') state.events.push(event);
  }
}

export const currentEngine = {
  createSim,
  enqueue,
  step,
  drainEvents,
  hashState,
  compareCommands,
  runSimOptions,
  matchSim,
  linkSides,
  stepOtherSide,
  replayRunSteps,
  replayBoardSteps,
} as const;

export type RulesEngine = typeof currentEngine;
