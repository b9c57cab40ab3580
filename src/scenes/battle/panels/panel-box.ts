// The wooden panel that everything opens in during a fight.
import type Phaser from 'phaser';
import type { Size } from '../../../ui/screen/fit.ts';
import { fitText, keepWithin, legible, textStyle } from '../../../ui/text.ts';
import { CLICKABLE, PANEL } from '../../../ui/theme.ts';
import { makePager } from '../../../ui/widgets/pager.ts';
import { framePanel } from '../../../ui/widgets/panels.ts';
import { closeButton } from '../../../ui/widgets/round-buttons.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { hudColors, moonshardIcon } from '../hud/gauges.ts';
import type { HudPoint } from '../points.ts';
import { onTap } from '../taps.ts';
import { clearOfCorner, cross } from './top-corner.ts';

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
export function makePanel(
  battle: BattleScene,
  w: number,
  h: number,
  at: HudPoint = middle(),
): PanelBox & { cover: Phaser.GameObjects.Zone } {
  const g = battle.add.graphics();
  const frame = framePanel(g, -w / 2, -h / 2, w, h, { radius: 14 });
  const c = battle.add.container(at.x, at.y, [...frame, g]);
  return { c, g, w, h, cover: battle.pointer.blockPanelClicks(c, w, h) };
}

export function showPanel(battle: BattleScene, { c }: PanelBox): void {
  battle.fieldMarks.closeTips();
  battle.layers.panels.add(c);
  battle.pointer.armPanelInput(c);
}

/** Its red cross. The panel moves aside where that would lie on the wheel or the horn. */
export function addClose(battle: BattleScene, { c, w, h }: PanelBox, close: () => void): void {
  const [spot = c] = clearOfCorner(c, { w, h }, hudFrame, battle.touch);
  c.setPosition(spot.x, spot.y);
  const button = closeButton(battle, w / 2 - cross.inset, -h / 2 + cross.inset);
  onTap(button, close);
  c.add(button);
}

export interface WordStyle {
  size?: number;
  color?: string;
  weight?: string;
  wrap?: number;
  /** So many units are free for the wrapped lines. */
  tallest?: number;
  /** One line of at most this width. */
  fit?: number;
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
  {
    size = 13,
    color = PANEL.ink,
    weight = '600',
    wrap,
    tallest,
    fit,
    origin = [0.5, 0.5],
    align,
  }: WordStyle = {},
): Text {
  const words = battle.add.text(x, y, text, {
    ...textStyle(wrap === undefined ? size : legible(size, 'sentence'), color, weight),
    align: align ?? (origin[0] === 0.5 ? 'center' : 'left'),
    ...(wrap !== undefined && { wordWrap: { width: wrap } }),
  });
  c.add(words.setOrigin(...origin));
  if (tallest !== undefined) keepWithin(words, size, tallest);
  return fit === undefined ? words : fitText(words, fit, 9);
}

/** Words that begin at their place, and words that end there. */
export const fromLeft: WordStyle = { origin: [0, 0.5] };
export const fromRight: WordStyle = { origin: [1, 0.5] };
export const titleStyle: WordStyle = { size: 19, color: PANEL.gold, weight: '700' };
export const noteStyle: WordStyle = { size: 13, color: PANEL.soft };

export interface Paragraph extends WordStyle {
  text: string;
  /** Room below it. */
  gap: number;
}

/** Paragraphs below each other from (0, 0), for a panel whose height they decide. */
export function makeParagraphs(
  battle: BattleScene,
  paragraphs: readonly Paragraph[],
  shared: WordStyle,
): { c: Container; height: number } {
  const c = battle.add.container(0, 0);
  let height = 0;
  for (const { text, gap, ...style } of paragraphs) {
    height +=
      addWords(battle, { c }, 0, height, text, { origin: [0.5, 0], ...shared, ...style }).height + gap;
  }
  return { c, height };
}

/** A place of the panel that answers taps; (x, y) is its middle. */
export function addHit(
  battle: BattleScene,
  { c }: Pick<PanelBox, 'c'>,
  { x, y, w, h }: HudPoint & Size,
  tapped: () => void,
): Phaser.GameObjects.Zone {
  const zone = battle.add.zone(x, y, w, h).setInteractive(CLICKABLE);
  onTap(zone, tapped);
  c.add(zone);
  return zone;
}

export function addShard(battle: BattleScene, { c, g }: PanelBox, x: number, y: number, size = 7): void {
  c.add(moonshardIcon(battle, g, x, y, size) ?? []);
}

export function addPager(
  battle: BattleScene,
  { c }: Pick<PanelBox, 'c'>,
  x: number,
  y: number,
  at: { page: number; pages: number },
  turnTo: (page: number) => void,
): void {
  const pager = makePager(battle, x, y, turnTo);
  pager.show(at);
  c.add(pager.view.setScale(0.8));
}

/** From its left end. Without a colour it shows health: green above half, orange from there down. */
export function drawMeter(
  g: Phaser.GameObjects.Graphics,
  x: number,
  y: number,
  w: number,
  share: number,
  color = share > 0.5 ? 0x5ee0a2 : 0xffb347,
): void {
  g.fillStyle(hudColors.night).fillRoundedRect(x, y - 6, w, 12, 6);
  if (share <= 0) return;
  g.fillStyle(color).fillRoundedRect(x + 2, y - 4, Math.max(8, (w - 4) * Math.min(1, share)), 8, 4);
}

/** Where a panel stands that tells about something at a point: on the side with more room. */
export function beside({ x }: HudPoint, { w, h }: Size, y = hudFrame.h / 2 - 60): HudPoint {
  const side = x < hudFrame.w / 2 ? 1 : -1;
  return keepInside({ x: x + side * (w / 2 + 70), y }, w, h);
}

/** Keeps a panel of this size on screen. */
export function keepInside({ x, y }: HudPoint, w: number, h: number): HudPoint {
  const room = 12;
  const clamp = (value: number, half: number, full: number) =>
    Math.max(half + room, Math.min(full - half - room, value));
  return { x: clamp(x, w / 2, hudFrame.w), y: clamp(y, h / 2, hudFrame.h) };
}
