// Whole runs, played by the script and recorded as the game records them.
import { talentNodes } from '../../src/td/content/talent-nodes.ts';
import { rulesVersion } from '../../src/td/engine.ts';
import { enterGround, runSimOptions, type RunSetup } from '../../src/td/replay/setup.ts';
import { step } from '../../src/td/rules/step.ts';
import { enqueue } from '../../src/td/state/command-queue.ts';
import type { Command } from '../../src/td/state/commands.ts';
import { createSim } from '../../src/td/state/create.ts';
import { drainEvents, type SimEvent } from '../../src/td/state/events.ts';
import { hashState } from '../../src/td/state/hash.ts';
import type { SimState } from '../../src/td/state/records.ts';
import { playWell } from './player.ts';
import { makeStones, makeTeam } from './team.ts';

export const runGrounds = ['clearing', 'village', 'coliseum', 'hollow'] as const;
export type RunGround = (typeof runGrounds)[number];

export interface RecordedRun {
  v: 1;
  kind: 'run';
  ground: RunSetup['ground'];
  ticks: number;
  hash: string;
  commands: Command[];
  setup: RunSetup;
  rules: number;
}

/** `strong` gives a player who has everything: the best team, every talent, four stones and gems. */
export function runSetup(ground: RunGround, seed: string, strong = false): RunSetup {
  const [hero, ...roster] = makeTeam(7, 17, strong);
  const everyTalent = Object.fromEntries([...talentNodes.values()].map(({ id, ranks }) => [id, ranks]));
  return {
    seed,
    ground: ground === 'coliseum' ? 'coliseum' : 'clearing',
    ...(ground === 'clearing' || ground === 'hollow' ? { layout: 'grove' } : {}),
    ...(ground === 'hollow' ? { event: 'hollow' } : {}),
    hero,
    roster,
    stones: makeStones(7, 4),
    ...(strong ? { talents: everyTalent, gems: [3, 3, 3, 3], zekMobs: 3 } : {}),
  };
}

/** A watch that holds for a full hour and close to a hundred waves: talents beyond what anybody can learn. */
export function longWatch(): RunSetup {
  const setup = runSetup('clearing', 'hour', true);
  const ranks = Object.entries(setup.talents ?? {}).map(([id, rank]) => [id, rank * 12]);
  return { ...setup, talents: Object.fromEntries(ranks) as Record<string, number> };
}

/** Plays until the crystal falls or the time is up. */
export function playRun(
  setup: RunSetup,
  ticks: number,
  onTick?: (events: SimEvent[], state: SimState) => void,
  player = playWell,
): { state: SimState; recorded: RecordedRun } {
  enterGround(setup);
  const state = createSim(setup.seed, runSimOptions(setup));
  const board = state.boards[0]!;
  while (state.tick < ticks && board.deadAt === null) {
    for (const command of player(state, board, setup.roster ?? [])) enqueue(state, command);
    step(state);
    onTick?.(drainEvents(state), state);
    state.events.length = 0;
  }
  const recorded: RecordedRun = {
    v: 1,
    kind: 'run',
    ground: setup.ground,
    ticks: state.tick,
    hash: hashState(state),
    commands: state.log,
    setup,
    rules: rulesVersion,
  };
  return { state, recorded };
}
