// What the units of the player's hand pass to each other and to the rest of the fight.
import type Phaser from 'phaser';
import type { IconName } from '../../../ui/drawing/icons.ts';
import type { WorldPoint } from '../points.ts';
import type { TeamCard } from '../services.ts';

/** Whoever talks in bubbles: the bubble follows `pos`. */
export interface Speaker {
  pos: WorldPoint;
}

/** Who owns the open ring; a totem plot has its index. */
export const ringOwners = {
  creature: -1,
  crystal: -2,
  monster: -3,
  ward: -4,
  stone: -5,
  roadBody: -6,
} as const;

/** One button of an action ring. */
export interface RingAction {
  icon: IconName;
  color: number;
  run: () => void;
  /** False shows it grey; pressing it then only says why. */
  ready?: boolean;
  why?: string;
  /** A price, a count or seconds. Plain numbers are prices: the ring follows the purse. */
  badge?: string;
  glyph?: string;
  art?: string;
  /** Takes the press itself, and no click follows. */
  press?: (pointer: Phaser.Input.Pointer) => void;
  /** Straight below, apart from the others. */
  bottom?: boolean;
}

/** Somebody on the bench, and what it costs to stand them. */
export interface BenchOffer {
  teamId: string;
  name: string;
  bodyClass: TeamCard['bodyClass'];
  bodyShape: TeamCard['bodyShape'];
  parts: TeamCard['parts'];
  cost: number;
  ombrel: TeamCard;
}
