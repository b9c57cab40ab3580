// A kind of fight. The scene shows any match; its mode makes the match, moves it on and ends it.
import type { RulesEngine } from '../../../td/engine.ts';
import type { SimState } from '../../../td/state/records.ts';
import type { DuelUnits } from '../duel/duel-units.ts';
import type { TeamCard } from '../services.ts';
import type { NamedUnits } from '../units.ts';

/** What the scene needs before it can make its units. */
export interface Fight {
  sim: SimState;
  /** Today's rules unless others are named. */
  eng?: RulesEngine;
  /** The player's own board; the first unless another is named. */
  mine?: number;
  seed: string;
  /** The server records it. */
  online: boolean;
  hero: TeamCard | undefined;
  /** Who may be stood. */
  bench: readonly TeamCard[];
  /** Ids of the totem stones brought along. */
  totems: readonly string[];
}

export interface LeaveQuestion {
  title: string;
  text: string;
  confirm: string;
}

/** Made anew for every start of the scene. Its constructor only keeps what it is given. */
export interface BattleMode {
  readonly kind: 'run' | 'practice' | 'match' | 'replay';
  /** False when the player only watches. */
  readonly canAct: boolean;
  /** The settings and the leave question stop the fight. */
  readonly canPause: boolean;
  /** The longest wait for figures before the curtain lifts, in ms. */
  readonly warmMs: number;
  /** Keys of pictures that only such a fight shows. */
  readonly pictures?: readonly string[];
  /** Only in a duel: what it adds to the screen, and who is over the fence. */
  readonly duel?: DuelUnits | undefined;
  readonly opponentName?: string;
  /** In interface units: how far down its own bar covers the top edge. */
  readonly topTaken?: number;

  /** Ask `stays` after every wait, and answer nothing once the player has left. */
  prepare(stays: () => boolean): Promise<Fight | undefined>;
  /** Its own units: they live like the scene's and are drawn after the ground's. */
  units?(): NamedUnits;
  /** Whose village a board is. Without it the HUD has no line for that. */
  nameLine?(board: number): string;
  /** Every frame while the fight runs: calls `battle.stepTick()` for each tick that is due. */
  advance(time: number, delta: number): void;
  /** True drops an order that comes too early, and may say why. */
  holdsOrders?(): boolean;
  /** The crystal of a board has fallen. A mode ends its fight by setting `battle.running` to false. */
  boardDead(board: number): void;

  /** Asked when Escape finds nothing to close. Without one, Escape leaves at once. */
  leaveQuestion?(): LeaveQuestion;
  /** The player's way out. */
  quit(): void;
  /** Before any unit is destroyed, and also when the player leaves during `prepare`. */
  destroy?(): void;
}
