// What both panels of the profile are built of.
import type { GameObjects } from 'phaser';
import { sfx } from '../../ui/audio.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { putIcon, putText } from '../../ui/drawing/pen.ts';
import type { Area } from '../../ui/screen/fit.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';
import { CLICKABLE, COLORS, PANEL } from '../../ui/theme.ts';
import { drawCard } from '../../ui/widgets/cards.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
import { onClick } from '../../ui/widgets/press.ts';
import { goTo, type OpenKey } from '../routes.ts';

type Container = GameObjects.Container;

export const labelLook = { bold: true, color: PANEL.soft, from: 'left' } as const;

/**
 * Returns the graphics so that a caller can paint more on the same card, as the ground cards do
 * with their coloured band.
 */
export function addBox(into: Container, area: Area): GameObjects.Graphics {
  const g = into.scene.add.graphics();
  drawCard(g, area);
  into.add(g);
  return g;
}

export function addSection(into: Container, x: number, y: number, icon: string, label: string): void {
  putIcon(into, icon, x + 14, y, 28);
  putText(into, x + 34, y, label, 16, labelLook);
}

/** `x` and `y` are its middle. */
export interface ProfileButton extends Area {
  label: string;
  icon?: string;
  color?: number;
  press(): void;
}

/**
 * The height sets the rest: a button 50 high gets text of size 18 and a 34 box for its icon, while
 * one of 49 drops to size 16.
 */
export function addButton(
  into: Container,
  { x, y, w, h, label, icon, color = COLORS.blue, press }: ProfileButton,
): void {
  const { scene } = into;
  const button = makeButton(scene, x, y, w, h, label, press, { color, size: h >= 50 ? 18 : 16 });
  if (icon) addButtonIcon(scene, button, iconKey(icon), w, h - 16);
  into.add(button);
}

/** Opens another screen. */
export function leadTo({ scene }: Container, to: OpenKey): void {
  sfx.select();
  goTo(scene, to);
}

/** A card that leads to another screen wherever it is pressed; an arrow at the height `arrow` says so. */
export function addDoor(into: Container, area: Area, arrow: number, to: OpenKey): void {
  const { x, y, w, h } = area;
  const g = into.scene.add.graphics();
  // Paints the whole card afresh, since the ring can only be removed by clearing everything. It
  // runs once at the start and then whenever the pointer enters or leaves.
  const draw = (isOver: boolean): void => {
    drawCard(g.clear(), area, isOver ? { ring: COLORS.gold } : {});
    const [cx, cy] = [x + w - 30, y + arrow];
    g.fillStyle(COLORS.outline).fillCircle(cx, cy + 1, 16);
    g.fillStyle(COLORS.blue).fillCircle(cx, cy, 13);
    g.lineStyle(4, 0xffffff).beginPath();
    g.moveTo(cx - 3, cy - 6)
      .lineTo(cx + 3.5, cy)
      .lineTo(cx - 3, cy + 6)
      .strokePath();
  };
  draw(false);
  const press = (): void => leadTo(into, to);
  // The graphics have no size of their own to be pressed, so a zone takes the input. A zone is
  // placed by its middle, hence the halves.
  const zone = into.scene.add.zone(x + w / 2, y + h / 2, w, h).setInteractive(CLICKABLE);
  zone.on('pointerover', () => draw(true)).on('pointerout', () => draw(false));
  onClick(into.scene, zone, press);
  // Pointer and keys share one `press`. The zone is named after the screen that it opens.
  into.add([g, keyStop(zone.setName(to), { press })]);
}
