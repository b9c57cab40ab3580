// What a reaction to an event of the simulation looks like.
import type { EventKind, EventOf } from '../../../td/state/events.ts';
import type { BattleScene } from '../battle-scene.ts';

/** Where an event happened, seen from the player. */
export interface Scope {
  /** On the board on screen. */
  viewed: boolean;
  /** On the player's own board. */
  own: boolean;
  /** Scene time. */
  time: number;
  /** The creatures of the board on screen have changed: whatever shows them is redone after the last event. */
  creaturesChanged: boolean;
  /** What has happened on the own board since the last frame, before this. */
  before: Set<EventKind>;
}

/**
 * When a reaction runs: only for the own board, for the own one or the one on screen, for the own one while it is
 * on screen, for the one on screen, or for any.
 */
export type When = 'own' | 'own or viewed' | 'own and viewed' | 'viewed' | 'any';

export interface Reaction<K extends EventKind> {
  when: When;
  run: (battle: BattleScene, event: EventOf<K>, scope: Scope) => void;
}

export type Reactions<K extends EventKind> = { [Kind in K]: Reaction<Kind> };

export function applies(when: When, { own, viewed }: Scope): boolean {
  if (when === 'own') return own;
  if (when === 'viewed') return viewed;
  if (when === 'own or viewed') return own || viewed;
  return when === 'any' || (own && viewed);
}
