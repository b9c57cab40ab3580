// What a map of a road says of its ground: paths, stands, houses and what else stands there.
import type { CreatureClass } from '../creature.ts';

export type RoadMapId = 'coliseum' | 'mine' | 'earth' | 'pond' | 'ruins' | 'pass' | 'peak' | 'den';

/** What a village keeps in store. */
export type StockKind = 'food' | 'wood' | 'stone' | 'fish';

/** A point of the picture: 1280 by 720, y downward. */
export type ScreenPoint = { readonly x: number; readonly y: number };

/** Points of the ground seen from above, in walking order. */
export type GroundPath = readonly (readonly [x: number, y: number])[];

/** Names a stand. Commands, houses and lights speak of stands in this way. */
export type StandPlace = { readonly col: number; readonly row: number };

export type MapStand = StandPlace & ScreenPoint;

/** A place of the village beside the road, worked by the creature on its stand. */
export interface House {
  /** A work house fills the store, a road house sends out walkers. */
  readonly kind: 'work' | 'road';
  readonly stand: StandPlace;
  /** What it is set to when a run starts; food when absent. */
  readonly makes?: StockKind;
  /** What it may be set to, where that differs from other houses of its kind. */
  readonly choices?: readonly StockKind[];
  /** Creatures of this class fight better on the stand of this house. */
  readonly classPct?: { readonly cls: CreatureClass; readonly pct: number };
  readonly forge?: boolean;
}

/** Stones that shut roads for as long as somebody stands by them. */
export interface Rubble {
  /** Stone paid to shut one road. */
  readonly stone: number;
  /** What the horde sends down each road left open, from a wave on. */
  readonly surge?: { readonly from: number; readonly perRoad: number; readonly every: number };
  readonly roads: readonly {
    readonly road: number;
    /** The stand from which the rubble is held. */
    readonly stand: StandPlace;
    readonly at: ScreenPoint;
  }[];
}

/** Rocks to be dropped once, on the last boss. */
export interface Rockfall {
  readonly stand: StandPlace;
  /** Stone paid for it. */
  readonly stone: number;
  /** Share of the boss's full health that it takes. */
  readonly pct: number;
  readonly stunTicks: number;
  /** The ward with which the boss arrives while the rocks still hang, as a share of its full health. */
  readonly wardPct: number;
}

/** A ground that is fought on a painted picture with roads of its own. */
export interface RoadMap {
  readonly id: RoadMapId;
  /** How flat the picture shows the ground: screen y = ground y x num / den. */
  readonly iso: { readonly num: number; readonly den: number };
  /** Added to the y of a stand before it is turned into a ground point. */
  readonly lift: number;
  /** From the forest to the crystal. */
  readonly roads: readonly GroundPath[];
  /** Where the forest's door is drawn. */
  readonly door: ScreenPoint;
  readonly crystal: ScreenPoint;
  readonly stands: readonly MapStand[];
  /** How far a creature reaches before its own range counts, in ground units. */
  readonly reach: number;
  /** Percent of a creature's range that is added to `reach`. */
  readonly rangeK: number;
  /** Where the Orlen summoner waits. */
  readonly orlenHome: ScreenPoint;
  /** Whether the Orlen summoner picks up what monsters drop. */
  readonly orlenFetches?: boolean;
  readonly houses?: readonly House[];
  /** The way on which the village's walkers leave, as far as the road. */
  readonly sortie?: GroundPath;
  /** The road up which they go on; the first when absent. */
  readonly sortieRoad?: number;
  /** The road on which the last wave's boss walks. */
  readonly bossRoad?: number;
  readonly rubble?: Rubble;
  readonly rockfall?: Rockfall;
  /** A road whose monsters walk on past the crystal, and where they go. */
  readonly escape?: { readonly road: number; readonly path: GroundPath };
}
