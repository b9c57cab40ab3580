// What a fight asks of the player's account, in one place.
import type { LookSource } from '../../ombrel/figures.ts';
import type { BodyClass, BodyShape, CreaturePart, Slot } from '../../td/content/creature.ts';

/** A creature as a team holds it. */
export interface TeamCard {
  /** "watch:<member>" or "ombrel:<number>". */
  id: string;
  name: string;
  bodyClass: BodyClass;
  bodyShape: BodyShape;
  parts: readonly CreaturePart[];
  source: LookSource;
  bio: string;
  ombrelId?: number;
  /** Slots whose part has grown. */
  evolved?: readonly Slot[];
  delegated?: boolean;
}
