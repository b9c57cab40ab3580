// A small dark panel with a few lines, opened by a mark and closed by the next press elsewhere.
import type Phaser from 'phaser';
import { fitText, legible, textStyle } from '../../../ui/text.ts';
import { THEME } from '../../../ui/theme.ts';
import { drawDarkPanel } from '../../../ui/widgets/panels.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import type { HudPoint } from '../points.ts';
import { addToHud, hudDepths } from './gauges.ts';

export interface TipLine {
  text: string;
  kind: 'head' | 'body' | 'foot';
  color?: string;
  indent?: number;
}

export const tipWidth = 310;
const step = 20;
const styles = {
  head: () => textStyle(13, THEME.accentText, '700'),
  body: () => textStyle(13, THEME.text, '600'),
  foot: () => textStyle(legible(12, 'sentence'), THEME.muted, '500'),
} as const;

/** Its upper left corner is at the point, as far as the screen allows. */
export function openTip(
  battle: BattleScene,
  { x, y }: HudPoint,
  lines: readonly TipLine[],
): Phaser.GameObjects.Container {
  let h = 22;
  const texts = lines.map(({ text, kind, color, indent = 0 }) => {
    const left = 14 + indent;
    const room = tipWidth - left - 12;
    const words = battle.add.text(left, h - 11, text, { ...styles[kind](), ...(color && { color }) });
    if (kind === 'foot') words.setWordWrapWidth(room);
    h += Math.max(step, words.height);
    return fitText(words, room, 9);
  });
  const g = battle.add.graphics();
  drawDarkPanel(g, 0, 0, tipWidth, h, { radius: 10 });
  const left = Math.max(12, Math.min(hudFrame.w - tipWidth - 12, x));
  const top = Math.max(12, Math.min(hudFrame.h - h - 12, y));
  const tip = battle.add.container(left, top, [g, ...texts]).setSize(tipWidth, h);
  return addToHud(battle, tip, hudDepths.tip);
}
