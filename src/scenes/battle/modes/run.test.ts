import { expect, it, vi } from 'vitest';
import { goTo } from '../../routes.ts';
import type { BattleScene } from '../battle-scene.ts';
import { RunMode } from './run.ts';
import type { RunPlan } from './run-plan.ts';

vi.mock('../../routes.ts', () => ({ goTo: vi.fn() }));
vi.mock('../run-end.ts', () => ({ runResults: () => ({}) }));
vi.mock('../services.ts', () => ({ battleServices: {} }));

it('a run ends once, also when the player leaves as the crystal falls', () => {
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
