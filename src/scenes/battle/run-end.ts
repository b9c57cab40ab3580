// What a finished run hands to the results.
import type { RunKind, RunSettle } from '../../net/types.ts';
import { recordingOf, type Checkpoint } from '../../td/replay/check.ts';
import type { Board } from '../../td/state/records.ts';
import { manifest } from '../../ui/assets/index.ts';
import { queueAssets } from '../../ui/assets/load.ts';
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
  /** What would help next time. */
  advice?: readonly string[];
}

function runSummary(board: Board, ticks: number): RunSummary {
  return {
    wave: board.held,
    reached: board.wave,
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
    advice: left ? undefined : battle.storyDay?.lossAdvice(),
  };
}

/** Behind the results of a lost crystal. */
export const lostPicture = manifest.filter(({ key }) => key === 'splash_a_lost');

/** Makes it ready while the crystal still falls. The first of these results would else open on a black screen. */
export function loadLostPicture({ load }: BattleScene): void {
  queueAssets(load, lostPicture);
  load.start();
}
