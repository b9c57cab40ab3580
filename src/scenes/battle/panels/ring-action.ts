// What a ring is made of.
import type Phaser from 'phaser';
import type { IconName } from '../../../ui/drawing/icons.ts';

/** One button of an action ring. */
export interface RingAction {
  icon: IconName;
  /** Of the button, by which a guide finds it; otherwise that of its icon. */
  name?: string;
  color: number;
  run: () => void;
  /** False shows it grey; pressing it then only says why. */
  ready?: boolean;
  why?: string;
  /** A price, a count or seconds. */
  badge?: string;
  glyph?: string;
  art?: string;
  /** Takes the press itself, and no click follows. */
  press?: (pointer: Phaser.Input.Pointer) => void;
  /** For what is done several times in a row: the button stays for a moment when its press has closed the ring. */
  repeats?: boolean;
  /** Apart from the others, and below them where that is free. */
  bottom?: boolean;
}
