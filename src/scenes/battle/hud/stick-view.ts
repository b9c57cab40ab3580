// The touch stick under a thumb: its base where the thumb came down, its knob where the thumb pulls it.
import type Phaser from 'phaser';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { Stick } from '../control/stick.ts';
import { canvasToHud } from '../geometry.ts';
import { addToHud, hudDepths } from './gauges.ts';

const base = 56;
const knob = 22;
const longestPull = 44;

export class StickView {
  private readonly base: Phaser.GameObjects.Graphics;
  private readonly knob: Phaser.GameObjects.Graphics;

  /**
   * Both shapes are drawn once around their own origin and start hidden; later calls only show and
   * move them.
   */
  constructor(battle: BattleScene) {
    const layer = () => addToHud(battle, battle.add.graphics().setVisible(false), hudDepths.face);
    this.base = layer();
    this.base.fillStyle(0x14100c, 0.32).fillCircle(0, 0, base);
    this.base.lineStyle(3, 0xffffff, 0.55).strokeCircle(0, 0, base);
    this.knob = layer();
    this.knob.fillStyle(0x14100c, 0.35).fillCircle(1, 3, knob);
    this.knob.fillStyle(0xfff4dc, 0.9).fillCircle(0, 0, knob);
    this.knob.lineStyle(3, THEME.accent, 1).strokeCircle(0, 0, knob - 1.5);
  }

  draw({ held }: Stick): void {
    this.base.setVisible(held !== undefined);
    this.knob.setVisible(held !== undefined);
    if (!held) return;
    // Both points are converted before the pull is measured, because `longestPull` is compared
    // with a distance in interface units.
    const from = canvasToHud(held.from);
    const at = canvasToHud(held.at);
    const [dx, dy] = [at.x - from.x, at.y - from.y];
    // A thumb 88 away gives 44 / 88 = 0.5, so the knob stops 44 from the base; at 20 the share is
    // 1. The inner maximum avoids dividing by zero before the thumb has moved.
    const share = Math.min(1, longestPull / Math.max(1, Math.hypot(dx, dy)));
    this.base.setPosition(from.x, from.y);
    this.knob.setPosition(from.x + dx * share, from.y + dy * share);
  }
}
