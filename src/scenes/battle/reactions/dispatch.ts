// Turns what the simulation reports into what the player sees and hears.
import type { EventKind, SimEvent } from '../../../td/state/events.ts';
import type { BattleScene } from '../battle-scene.ts';
import { duelReactions } from './duel-reactions.ts';
import { fieldReactions } from './field-reactions.ts';
import { heroReactions } from './hero-reactions.ts';
import { applies, type Reaction, type Reactions, type Scope } from './reaction.ts';
import { villageReactions } from './village-reactions.ts';

const castReactions: Reactions<
  'bossCast' | 'bossCastHit' | 'bossCastBroken' | 'cleansed' | 'eliteWind' | 'eliteCast' | 'eliteBroken'
> = {
  bossCast: { when: 'any', run: (battle, event, scope) => battle.casts.onCastEvent(event, scope) },
  bossCastHit: { when: 'any', run: (battle, event, scope) => battle.casts.onCastEvent(event, scope) },
  bossCastBroken: { when: 'any', run: (battle, event, scope) => battle.casts.onCastEvent(event, scope) },
  cleansed: { when: 'any', run: (battle, event, scope) => battle.casts.onCastEvent(event, scope) },
  eliteWind: { when: 'any', run: (battle, event, scope) => battle.casts.onEliteCast(event, scope) },
  eliteCast: { when: 'any', run: (battle, event, scope) => battle.casts.onEliteCast(event, scope) },
  eliteBroken: { when: 'any', run: (battle, event, scope) => battle.casts.onEliteCast(event, scope) },
};

const reactions = {
  ...fieldReactions,
  ...heroReactions,
  ...villageReactions,
  ...duelReactions,
  ...castReactions,
};

/** What the story's village and the night event show themselves. */
type GroundKind =
  | 'crafted'
  | 'feast'
  | 'harvest'
  | 'made'
  | 'rally'
  | 'rockfall'
  | 'rubble'
  | 'smashed'
  | 'torchLit'
  | 'treat'
  | 'walkerFell'
  | 'walkerHit'
  | 'walkerOut';

/** What the board tells without words: whoever draws it sees the change. */
type QuietKind = 'berryRipe' | 'equipped' | 'fetch' | 'hornAsk' | 'surgeOver';

/** What the clock of a networked duel carries over the fence. */
type CarriedKind = 'outbound';

type Unanswered = Exclude<EventKind, keyof typeof reactions | GroundKind | QuietKind | CarriedKind>;
/** Names every kind of event that has neither a reaction nor a place on the lists above. */
const unanswered: [Unanswered] extends [never] ? true : Unanswered = true;
void unanswered;

/** Handles the events of the ticks just stepped, in the order in which they happened. One that throws spoils no other. */
export function reactToEvents(battle: BattleScene, time: number): void {
  const { guard } = battle;
  const scope: Scope = { own: false, viewed: false, time, creaturesChanged: false, before: new Set() };
  for (const event of battle.eng.drainEvents(battle.sim)) {
    scope.own = event.board === battle.mine;
    scope.viewed = event.board === battle.viewBoard;
    battle.units.each('onEvent', event, scope);
    guard.run(event.kind, () => react(battle, event, scope));
    if (scope.own) scope.before.add(event.kind);
  }
  guard.run('showCreatures', () => {
    forgetGoneCreatures(battle);
    if (scope.creaturesChanged) showCreatures(battle);
  });
}

function react(battle: BattleScene, event: SimEvent, scope: Scope): void {
  const reaction = (reactions as Partial<Record<EventKind, Reaction<EventKind>>>)[event.kind];
  if (reaction && applies(reaction.when, scope)) reaction.run(battle, event, scope);
}

function forgetGoneCreatures(battle: BattleScene): void {
  const { placedIds } = battle.towers;
  if (placedIds.size <= battle.myBoard.towers.length) return;
  for (const id of placedIds.keys()) {
    if (!battle.myBoard.towers.some((tower) => tower.id === id)) placedIds.delete(id);
  }
}

/** Somebody came, went, moved or grew. */
function showCreatures(battle: BattleScene): void {
  battle.bench.refreshShop();
  battle.towers.syncTowerViews(battle.viewing.towers);
  battle.board.drawBoard();
}
