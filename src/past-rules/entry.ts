// What the module of every older rules version exports: the twelve members of a `RulesEngine`.
import { currentEngine } from '../td/engine.ts';

export const {
  compareCommands,
  createSim,
  drainEvents,
  enqueue,
  hashState,
  linkSides,
  matchSim,
  replayBoardSteps,
  replayRunSteps,
  runSimOptions,
  step,
  stepOtherSide,
} = currentEngine;
