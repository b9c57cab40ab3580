// A ring or a card that changes because the fight goes on, and not because somebody has pressed it.
import type { GameObjects } from 'phaser';
import { waitUntilNoticed } from '../../../render/noticed.ts';
import type { HudPoint } from '../points.ts';

export interface PlacedButton {
  button: GameObjects.GameObject;
  name: string;
  at: HudPoint;
}

/** In interface units: a button that has moved no further still lies where it lay. */
const sameSpot = 12;

/**
 * Draws it anew. What lies where something else lay before would take the press that was meant for that, so it waits until
 * it has been noticed. A button that is only ready now, or has another price, stays what it was.
 */
export function drawByItself(buttons: () => PlacedButton[], draw: () => void): void {
  const before = buttons();
  draw();
  for (const { button, name, at } of buttons()) {
    const isOld = before.some(
      (old) => old.name === name && Math.hypot(old.at.x - at.x, old.at.y - at.y) < sameSpot,
    );
    if (!isOld) waitUntilNoticed(button);
  }
}
