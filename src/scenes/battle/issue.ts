// The one way by which the player's hand reaches the simulation.
import type { Command, CommandFields, CommandKind } from '../../td/state/commands.ts';
import type { BattleScene } from './battle-scene.ts';
import type { BattleUnit } from './units.ts';

/** A command without its stamp. It is for the player's own board unless it names another. */
export type Order = {
  [K in CommandKind]: { kind: K; tick?: number; board?: number } & CommandFields[K];
}[CommandKind];

export class Issue implements BattleUnit {
  constructor(private readonly battle: BattleScene) {}

  /** Queues an order for the next tick. False when it will not act: whoever asked then announces nothing. */
  issue(order: Order): boolean {
    const { sim, eng, mode, canAct, mine } = this.battle;
    if (!canAct || mode.holdsOrders?.()) return false;
    return eng.enqueue(sim, { board: mine, ...order, tick: sim.tick + 1 } as Command);
  }

  destroy(): void {}
}
