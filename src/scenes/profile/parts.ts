// What both panels of the profile are built of.
import type { GameObjects } from 'phaser';
import { sfx } from '../../ui/audio.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { putIcon, putText } from '../../ui/drawing/pen.ts';
import type { Area } from '../../ui/screen/fit.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { drawCard } from '../../ui/widgets/cards.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
import { goTo, type OpenKey } from '../routes.ts';

type Container = GameObjects.Container;

export const labelLook = { bold: true, color: PANEL.soft, from: 'left' } as const;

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
  /** A screen to open, or what to do. */
  press: OpenKey | (() => void);
}

export function addButton(
  into: Container,
  { x, y, w, h, label, icon, color = COLORS.blue, press }: ProfileButton,
): void {
  const { scene } = into;
  const action = (): void => {
    if (typeof press === 'function') return press();
    sfx.select();
    goTo(scene, press);
  };
  const button = makeButton(scene, x, y, w, h, label, action, { color, size: h >= 50 ? 18 : 16 });
  if (icon) addButtonIcon(scene, button, iconKey(icon), w, h - 16);
  into.add(button);
}
