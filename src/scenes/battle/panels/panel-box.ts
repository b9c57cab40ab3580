// The wooden panel that everything opens in during a fight.
import type Phaser from 'phaser';
import { textStyle } from '../../../ui/text.ts';
import { PANEL } from '../../../ui/theme.ts';
import { framePanel } from '../../../ui/widgets/panels.ts';
import { closeButton } from '../../../ui/widgets/round-buttons.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import type { HudPoint } from '../points.ts';
import { onTap } from '../taps.ts';

type Container = Phaser.GameObjects.Container;
type Text = Phaser.GameObjects.Text;

export const middle = (): HudPoint => ({ x: hudFrame.w / 2, y: hudFrame.h / 2 });

/** An open panel and its own vector layer. Whatever goes into it is measured from its centre. */
export interface PanelBox {
  c: Container;
  g: Phaser.GameObjects.Graphics;
  w: number;
  h: number;
}

/** While the fight waits for an answer, a press beside the panel does nothing but close it. In a duel nothing waits. */
export function coverRest(battle: BattleScene, { c }: PanelBox): void {
  if (!battle.mode.canPause) return;
  // Wide enough for a phone that is being turned.
  const side = 4 * Math.max(hudFrame.w, hudFrame.h);
  battle.pointer.blockPanelClicks(c, side, side);
}

/** Presses on it stay on it. Call `showPanel` once everything is in it. */
export function makePanel(battle: BattleScene, w: number, h: number, at: HudPoint = middle()): PanelBox {
  const g = battle.add.graphics();
  const frame = framePanel(g, -w / 2, -h / 2, w, h, { radius: 14 });
  const c = battle.add.container(at.x, at.y, [...frame, g]);
  battle.pointer.blockPanelClicks(c, w, h);
  return { c, g, w, h };
}

export function showPanel(battle: BattleScene, { c }: PanelBox): void {
  battle.fieldMarks.closeTips();
  battle.layers.panels.add(c);
  battle.pointer.armPanelInput(c);
}

export function addClose(battle: BattleScene, { c, w, h }: PanelBox, close: () => void): void {
  const button = closeButton(battle, w / 2 - 8, -h / 2 + 8);
  onTap(button, close);
  c.add(button);
}

export interface WordStyle {
  size?: number;
  color?: string;
  weight?: string;
  wrap?: number;
  /** Which point of the text lies at its place: 0 left or top, 1 right or bottom. */
  origin?: [x: number, y: number];
  align?: 'left' | 'center';
}

export function addWords(
  battle: BattleScene,
  { c }: Pick<PanelBox, 'c'>,
  x: number,
  y: number,
  text: string,
  { size = 13, color = PANEL.ink, weight = '600', wrap, origin = [0.5, 0.5], align }: WordStyle = {},
): Text {
  const words = battle.add.text(x, y, text, {
    ...textStyle(size, color, weight),
    align: align ?? (origin[0] === 0.5 ? 'center' : 'left'),
    ...(wrap !== undefined && { wordWrap: { width: wrap } }),
  });
  c.add(words.setOrigin(...origin));
  return words;
}

/** Keeps a panel of this size on screen. */
export function keepInside({ x, y }: HudPoint, w: number, h: number, room = 12): HudPoint {
  const clamp = (value: number, half: number, full: number) =>
    Math.max(half + room, Math.min(full - half - room, value));
  return { x: clamp(x, w / 2, hudFrame.w), y: clamp(y, h / 2, hudFrame.h) };
}
