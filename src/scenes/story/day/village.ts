// What every unit of a village day is given, and the few things that several of them do.
import type { TeamCard } from '../../../net/team/team-cards.ts';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import { towerAt } from '../../../td/state/records.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import type { Order } from '../../battle/issue.ts';
import type { GroundConfig } from '../floors.ts';
import type { Day } from '../rules/day.ts';

export interface Village {
  readonly battle: BattleScene;
  readonly config: GroundConfig;
  /** Nothing on the open road, where the village works but no day is played. */
  readonly day: Day | undefined;
}

/** Of what lies over the floor, whose own pieces are all between 6 and 7. */
export const villageDepths = {
  bars: 7,
  badges: 7.5,
  yields: 8,
  dust: 8.9,
  guide: 9,
  bubble: 12.5,
  rockMark: 11.7,
} as const;

/** The bench card of whoever stands there. */
export function cardOn(battle: BattleScene, { col, row }: StandPlace): TeamCard | undefined {
  const tower = towerAt(battle.viewing, col, row);
  const id = tower && battle.towers.placedIds.get(tower.id);
  return battle.benchCards.find((card) => card.id === id);
}

/** Sends the order, or says what stands in its way. True when it was sent. */
export function orderUnless(battle: BattleScene, refusal: string | undefined, order: Order): boolean {
  if (!battle.canActHere) return false;
  if (refusal === undefined) return battle.issue.issue(order);
  battle.speech.refuse(refusal);
  return false;
}
