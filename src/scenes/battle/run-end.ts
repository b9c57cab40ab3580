// What a finished run hands to the results.
import type { RunKind, RunSettle } from '../../net/types.ts';
import { recordingOf, type Checkpoint } from '../../td/replay/check.ts';
import { darkAtCrystal, type Darkness } from '../../td/rules/ground/light.ts';
import type { Board } from '../../td/state/records.ts';
import { wornSkinIds } from '../../ui/player/cosmetics.ts';
import type { GroundKey, Route } from '../routes.ts';
import type { BattleScene } from './battle-scene.ts';
import type { RunPlan } from './modes/run-plan.ts';

/** The run as the player saw it. */
export interface RunSummary {
  /** The last one that was held: it is the score. */
  wave: number;
  /** The one that the fight had come to. */
  reached: number;
  /** A boss was still standing. */
  toBoss: boolean;
  /** Why nobody could see to hit whoever had come nearest to the crystal; nothing if they stood in the light. */
  inDark?: Darkness;
  kills: number;
  ticks: number;
  gained: Readonly<Record<string, number>>;
  dust: number;
  candy?: number;
}

export interface ResultsStart {
  /** Leads to the same ground again. */
  again: Route;
  online: boolean;
  kind: RunKind;
  local: RunSummary;
  settle: RunSettle;
  /** The player left; the crystal still stands. */
  left: boolean;
}

function runSummary(board: Board, ticks: number): RunSummary {
  return {
    wave: board.held,
    reached: board.wave,
    toBoss: board.monsters.some(({ boss, hp }) => boss && hp > 0),
    inDark: darkAtCrystal(board),
    kills: board.kills,
    ticks,
    gained: { ...board.classXp },
    dust: board.dust,
    ...(board.event === 'hollow' ? { candy: board.candy ?? 0 } : {}),
  };
}

export function runResults(
  battle: BattleScene,
  plan: RunPlan,
  checkpoints: Checkpoint[],
  left: boolean,
): ResultsStart {
  const { sim, myBoard } = battle;
  return {
    again: { scene: battle.sys.settings.key as GroundKey, data: plan.againData },
    online: battle.online,
    kind: plan.runKind,
    local: runSummary(myBoard, sim.tick),
    settle: { ...recordingOf(sim, checkpoints), worn: wornSkinIds(battle) },
    left,
  };
}
