// The end of a road run: the crystal has fallen, or the player has had enough.
import type { RunKind, RunSettle } from '../../net/types.ts';
import { hashState } from '../../td/state/hash.ts';
import type { Board } from '../../td/state/records.ts';
import { sfx } from '../../ui/audio.ts';
import { wornSkinIds } from '../../ui/player/cosmetics.ts';
import type { BattleScene } from './battle-scene.ts';
import { timings } from './constants.ts';
import { FALL_LINES, pickOne } from './speech/lines.ts';
import { goTo, type GroundKey, type Route } from '../routes.ts';

/** The fight darkens for so long before its results. */
const dusk = 300;

/** The run as the player saw it. */
export interface RunSummary {
  wave: number;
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
    kills: board.kills,
    ticks,
    gained: { ...board.classXp },
    dust: board.dust,
    ...(board.event === 'hollow' ? { candy: board.candy ?? 0 } : {}),
  };
}

export function gameOver(battle: BattleScene): void {
  if (!battle.running || battle.pvp || battle.replay) return;
  battle.speech.say(pickOne(FALL_LINES));
  sfx.lose();
  endRun(battle, false);
}

/** Ends the run once and hands it over to the results. */
export function endRun(battle: BattleScene, left: boolean): void {
  if (!battle.running || battle.pvp || battle.replay) return;
  battle.running = false;
  const { sim, myBoard, viewGen } = battle;
  battle.runEnded(myBoard);
  const data: ResultsStart = {
    again: { scene: battle.sys.settings.key as GroundKey, data: battle.againData() },
    online: battle.online,
    kind: battle.runKind,
    local: runSummary(myBoard, sim.tick),
    settle: {
      ticks: sim.tick,
      hash: hashState(sim),
      commands: [...sim.log],
      checkpoints: battle.checkpoints,
      worn: wornSkinIds(battle),
    },
    left,
  };
  if (left) goTo(battle, 'Results', data);
  else {
    const { main } = battle.cameras;
    battle.time.delayedCall(timings.runResults - dusk, () => main.fadeOut(dusk, 20, 20, 28));
    battle.time.delayedCall(timings.runResults, () => {
      if (battle.isCurrent(viewGen)) goTo(battle, 'Results', data);
    });
  }
}

/** The player's way out of any fight. */
export function quit(battle: BattleScene): void {
  endRun(battle, true);
}
