/*
 * Measures how fast the rules run without a screen, how long a copy and a full replay check take,
 * and how much memory such checks leave behind. Each speed case is built just before it is
 * measured, because the walk area is set outside the match state and a later case replaces it. The
 * measured runs step clones, so each starts from the same state. Every result carries a budget,
 * which is an upper limit unless moreIsBetter is set.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { replayRunSteps, runToEnd } from '../../src/td/replay/check.ts';
import { SeededRandom } from '../../src/td/rng.ts';
import { setWalkArea } from '../../src/td/rules/ground/field.ts';
import { step } from '../../src/td/rules/step.ts';
import { cloneSim } from '../../src/td/state/clone.ts';
import { enqueue } from '../../src/td/state/command-queue.ts';
import type { Command } from '../../src/td/state/commands.ts';
import { createSim } from '../../src/td/state/create.ts';
import type { SimOptions, SimState } from '../../src/td/state/records.ts';
import type { Measured } from '../bench/bench.ts';
import { randomCommand } from './random-commands.ts';
import { longWatch, playRun, runSetup } from './runs.ts';
import { makeStones, makeTeam } from './team.ts';

/** How fast matches run without a screen. The game itself needs 10 ticks a second. */
export function bench(): Measured[] {
  const hour = playRun(longWatch(), 36_000).recorded;
  // The round trip through JSON gives the commands the form they have in a replay file, and
  // objects of their own.
  const commands = JSON.parse(JSON.stringify(hour.commands)) as Command[];
  const verify = (): void => {
    const check = runToEnd(replayRunSteps(hour.setup, commands, hour.ticks));
    // A check that ends early or with another hash must not pass for a quick one, so it stops the
    // whole bench.
    if (!check.ok || check.hash !== hour.hash) throw new Error('the hour came out differently');
  };
  const halfWay = playRun(longWatch(), 18_000).state;

  return [
    ticksASecond('an empty road', emptyRoad()),
    ticksASecond('a strong defence from wave 30 on', strongDefence('clearing', 9300)),
    ticksASecond('the Coliseum from wave 30 on', strongDefence('coliseum', 9300)),
    ticksASecond('a village day', villageDay()),
    ticksASecond('a duel in one place', duel()),
    { what: 'copying a match at wave 50', value: best(50, () => cloneSim(halfWay)), unit: 'ms', budget: 1 },
    {
      what: `verifying an hour (${hour.commands.length} commands)`,
      value: best(5, verify),
      unit: 'ms',
      budget: 2000,
    },
    { what: 'memory left behind by ten such checks', value: growth(10, verify), unit: 'MB', budget: 1 },
  ];
}

// --- The cases -------------------------------------------------------------------------------------------

function fresh(area: string, options: SimOptions): SimState {
  setWalkArea(area);
  return createSim('bench', options);
}

function emptyRoad(): SimState {
  const state = fresh('grove', { boards: 1, layout: 'grove' });
  // Counting down from Infinity never gets anywhere, so no wave sets out and the road stays empty.
  state.boards[0]!.waveTimer = Infinity;
  return state;
}

/**
 * The ticks are an upper limit: playRun stops sooner if the crystal falls.
 */
function strongDefence(ground: 'clearing' | 'coliseum', ticks: number): SimState {
  return playRun(runSetup(ground, 'bench', true), ticks).state;
}

/** Houses work, walkers walk, and nobody gives orders. */
function villageDay(): SimState {
  const state = fresh('stop', { boards: 1, layout: 'earth', shards: 5000 });
  const stands = [
    [0, 3],
    [1, 3],
    [2, 3],
    [2, 1],
    [2, 2],
    [0, 1],
  ];
  for (const [i, { bodyClass, parts }] of makeTeam(3, stands.length, true).entries()) {
    const [col, row] = stands[i] as [number, number];
    // Only queued for tick 1, as nothing steps here; the placing happens in the measured ticks.
    enqueue(state, { kind: 'place', tick: 1, board: 0, col, row, bodyClass, parts, level: 7 });
  }
  return state;
}

function duel(): SimState {
  const [hero, rival] = makeTeam(5, 2, true);
  const stones = [makeStones(3, 4), makeStones(4, 4)];
  const state = fresh('arena', { boards: 2, heroes: [hero, rival], stones, shards: 20_000 });
  const rng = new SeededRandom(5);
  // 400 ticks of random orders from a fixed seed fill both boards the same way each time. Both
  // players order before the step, so their commands fall on the same tick.
  for (let n = 0; n < 400; n++) {
    for (const board of state.boards) enqueue(state, randomCommand(rng, state, board));
    step(state);
  }
  return state;
}

// --- Measuring -------------------------------------------------------------------------------------------

function ticksASecond(what: string, from: SimState): Measured {
  const ticks = 2000;
  // The clone is part of the measured time, once per 2000 ticks.
  const took = best(5, () => {
    const state = cloneSim(from);
    for (let n = 0; n < ticks; n++) {
      step(state);
      // Nobody reads the events here, and without this the list would grow through all the ticks.
      state.events.length = 0;
    }
  });
  // took is in milliseconds: 2000 ticks in 100 ms make 20,000 a second, twice the budget.
  return { what, value: (ticks / took) * 1000, unit: 'ticks/s', budget: 10_000, moreIsBetter: true };
}

/** Milliseconds of the quickest of so many runs: the others were disturbed. */
function best(runs: number, run: () => void): number {
  let quickest = Infinity;
  for (let n = 0; n < runs; n++) {
    const began = performance.now();
    run();
    quickest = Math.min(quickest, performance.now() - began);
  }
  return quickest;
}

/** Megabytes that stay in use after so many runs. */
function growth(runs: number, run: () => void): number {
  // The flag is set while the process runs, so the existing global has no gc; a new context made
  // afterwards does, and the function is taken from there.
  setFlagsFromString('--expose-gc');
  const collect = runInNewContext('gc') as () => void;
  const used = (): number => {
    // Collecting before each reading leaves out garbage that merely hasn't been cleared yet. The
    // difference can come out slightly negative.
    collect();
    return process.memoryUsage().heapUsed / 1e6;
  };
  const before = used();
  for (let n = 0; n < runs; n++) run();
  return used() - before;
}
