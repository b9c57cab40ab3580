// Turns what the simulation reports into what the player sees and hears.
import type { EventKind, SimEvent } from '../../../td/state/commands.ts';
import type { BattleScene } from '../battle-scene.ts';
import { applies, type Reaction, type Reactions, type Scope } from './reaction.ts';

const reactions: Reactions = {};

/** Handles the events of the ticks just stepped, in the order in which they happened. */
export function reactToEvents(battle: BattleScene, time: number): void {
  for (const event of battle.eng.drainEvents(battle.sim)) {
    battle.onRulesEvent(event);
    react(battle, event, {
      own: event.board === battle.mine,
      viewed: event.board === battle.viewBoard,
      time,
    });
  }
}

function react(battle: BattleScene, event: SimEvent, scope: Scope): void {
  const reaction = reactions[event.kind] as Reaction<EventKind> | undefined;
  if (reaction && applies(reaction.when, scope)) reaction.run(battle, event, scope);
}
