// What a ground decides about a run on its road. It answers `runPlan()` with the fields in which it differs.
import type { RunKind } from '../../../net/types.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import type { Board } from '../../../td/state/records.ts';
import type { TeamCard } from '../services.ts';
import type { BattleStart } from './choose-mode.ts';

/** Whom and what a ground brings in place of the player's own choices. */
export interface PartyPlan {
  /** Instead of the captain. */
  runHero?: TeamCard;
  /** Gets the player's team. */
  bench?(team: readonly TeamCard[]): readonly TeamCard[];
  benchTotems?: readonly string[];
  benchStones?: readonly TotemDef[];
  benchItems?: readonly string[];
}

export interface RunPlan extends PartyPlan {
  runKind: RunKind;
  /** The server begins it and checks it. */
  recorded: boolean;
  spendsStones: boolean;
  /** Only those whom the server vouches for stay on the bench. */
  vouchedWatch: boolean;
  /** The week's omens hold here. */
  afflicted: boolean;
  /** Without one the run is endless. */
  lastWave?: number;
  /** The start record for playing the same ground again. */
  againData: BattleStart;
  runEnded?(board: Board): void;
}

export const roadPlan: Readonly<RunPlan> = {
  runKind: 'road',
  recorded: true,
  spendsStones: true,
  vouchedWatch: true,
  afflicted: true,
  againData: {},
};
