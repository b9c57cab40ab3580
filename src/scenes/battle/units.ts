// What a fight is made of: units that own their state, their pictures and their clean-up.
import type { WorldFit } from './points.ts';

/**
 * One feature of the fight. It is made new for every start of the scene and dropped at its end, so nothing
 * needs to be put back. Constructors find the simulation, the layers and the HUD frame in place, but not yet
 * every other unit: `started` does.
 */
export interface BattleUnit {
  /** All units are there and laid out; the loading curtain is still shut. */
  started?(): void;
  /** Every frame, even while a panel pauses the fight: keeps trays and zones in step with the board. */
  sync?(time: number): void;
  /** After the events of the ticks just stepped have been handled. */
  ticked?(time: number): void;
  /** Every frame unless paused, in the order of `frameOrder`. */
  frame?(time: number, delta: number): void;
  /** On every resize and whenever the battle camera moved. */
  layout?(world: WorldFit): void;
  /** Another village is on screen: drop every picture of the old one. */
  viewChanged?(): void;
  destroy(): void;
}

/** The units in the order in which a frame draws them; layout, view changes and teardown follow it, too. */
export const frameOrder = [
  'heroControl',
  'monsters',
  'marks',
  'villagers',
  'speech',
  'terrain',
  'hero',
  'wards',
  'drops',
  'fallen',
  'towers',
  'casts',
  'crystal',
  'shots',
  'bombs',
  'effects',
  'board',
  'totems',
  'ring',
  'fieldMarks',
  'items',
  'horn',
  'hud',
  'actionRow',
  'bench',
  'placing',
  'aim',
  'gestures',
  'pointer',
  'issue',
  'looks',
  'dialogs',
  'towerPanel',
  'crystalPanel',
  'prices',
] as const;

export type UnitName = (typeof frameOrder)[number];
