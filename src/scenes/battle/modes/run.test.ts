/*
 * Drives `RunMode` with a bare object for the scene and with its neighbours mocked, so that calls
 * can be counted: how often a run ends and opens its results, and how often it is kept on the
 * device.
 */
import { expect, it, vi } from 'vitest';
import { goTo } from '../../routes.ts';
import type { BattleScene } from '../battle-scene.ts';
import { battleServices } from '../services.ts';
import { RunMode } from './run.ts';
import type { RunPlan } from './run-plan.ts';

vi.mock('../../routes.ts', () => ({ goTo: vi.fn() }));
vi.mock('../run-end.ts', () => ({ runResults: () => ({ settle: {}, local: {} }) }));
vi.mock('../services.ts', () => ({ battleServices: { keepUnsettledRun: vi.fn() } }));
// This clock reads `delta` as a number of ticks, so `advance(0, 1800)` takes 1800 steps.
vi.mock('../pace.ts', () => ({
  runClock: (_battle: object, ticks: number, step: () => void) => times(ticks, step),
}));
vi.mock('../../../td/replay/check.ts', () => ({ checkpoint: () => ({}), checkpointEvery: 200 }));

function times(n: number, work: () => void): void {
  for (let done = 0; done < n; done++) work();
}

it('a run ends once, also when the player leaves as the crystal falls', () => {
  // `online` is absent, so `keepOnDevice` returns early and adds nothing to the count in the next
  // test.
  const battle = {
    running: true,
    guard: { run: (_: string, work: () => void) => work() },
    speech: { say: () => {} },
    time: { delayedCall: (_: number, open: () => void) => open() },
  };
  const runEnded = vi.fn();
  const mode = new RunMode(battle as unknown as BattleScene, { runEnded } as unknown as RunPlan);
  mode.boardDead();
  mode.quit();
  mode.boardDead();
  expect([runEnded.mock.calls.length, vi.mocked(goTo).mock.calls.length]).toEqual([1, 1]);
});

it('a run is kept once a minute, for a page that crashes has no last word', () => {
  const sim = { tick: 0 };
  const battle = { running: true, online: true, sim, stepTick: () => (sim.tick += 1) };
  const mode = new RunMode(battle as unknown as BattleScene, {} as RunPlan);
  // With a checkpoint every 200 ticks, `keepEvery` is 600: ticks 600, 1200 and 1800 make the three
  // calls. The second 1800 add none, because `running` is false.
  mode.advance(0, 1800);
  battle.running = false;
  mode.advance(0, 1800);
  expect(battleServices.keepUnsettledRun).toHaveBeenCalledTimes(3);
});
