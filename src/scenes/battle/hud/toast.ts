// One line at the top of the screen, for what nobody on the field says. It lies over the panels.
import type Phaser from 'phaser';
import { textStyle } from '../../../ui/text.ts';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { evenLines } from '../speech/even-lines.ts';
import { hudColors } from './gauges.ts';

const top = 72;
const widest = 600;
/** How far above the lower edge it is when it cannot be at the top: with a mouse the action row lies there. */
const low = { touch: 34, mouse: 98 } as const;

export class Toast {
  private readonly box: Phaser.GameObjects.Container;
  private readonly words: Phaser.GameObjects.Text;
  private readonly pill: Phaser.GameObjects.Graphics;
  private text = '';
  /** What its lines were broken for. */
  private room = 0;

  constructor(private readonly battle: BattleScene) {
    const style = { ...textStyle(16, '#fff1bf', '700'), align: 'center' };
    this.words = battle.add.text(0, 0, '', style).setOrigin(0.5);
    this.pill = battle.add.graphics();
    this.box = battle.add.container(0, top, [this.pill, this.words]).setAlpha(0);
    battle.layers.toast.add(this.box);
  }

  get isShown(): boolean {
    return this.box.alpha > 0;
  }

  /** Call it in every frame: it keeps under the box of a lesson, and off the heading of an open card and the crystal. */
  place(): void {
    if (!this.isShown) return;
    this.breakLines();
    this.box.setPosition(hudFrame.w / 2, this.freeY());
  }

  private freeY(): number {
    const { battle, words } = this;
    const taken = battle.keepClear();
    if (taken) return taken.y + taken.h + words.height / 2 + 17;
    const [w, h] = [words.width + 36, words.height + 14];
    const edge = battle.mode.topTaken ?? battle.storyDay?.topTaken() ?? 0;
    const y = Math.max(top, edge + h / 2 + 6);
    const isOverCard = battle.panels.covers({ x: (hudFrame.w - w) / 2, y: y - h / 2, w, h });
    const crystal = battle.crystalHud();
    const isOverCrystal =
      Math.abs(crystal.x - hudFrame.w / 2) < w / 2 + 50 && Math.abs(crystal.y - y) < h / 2 + 50;
    const bottom = hudFrame.h - hudFrame.inset - (battle.touch ? low.touch : low.mouse);
    return isOverCard || isOverCrystal ? bottom : y;
  }

  /** Between the corners, as far as the screen allows. An opening line is there before its corner has been measured. */
  private breakLines(): void {
    const room = Math.min(widest, hudFrame.w - 2 * this.battle.hud.hudRight - 60);
    if (room === this.room) return;
    this.room = room;
    const lines = evenLines(this.text, room, (word) => this.words.context.measureText(word).width);
    const { width, height } = this.words.setText(lines);
    const [w, h] = [width + 36, height + 14];
    const r = Math.min(18, h / 2);
    this.pill
      .clear()
      .fillStyle(0x000000, 0.25)
      .fillRoundedRect(-w / 2 + 1, -h / 2 + 4, w, h, r);
    this.pill.fillStyle(hudColors.night, 0.94).fillRoundedRect(-w / 2, -h / 2, w, h, r);
    this.pill.lineStyle(2, THEME.accent, 0.8).strokeRoundedRect(-w / 2, -h / 2, w, h, r);
  }

  show(text: string, ms: number, fade: number): void {
    const { tweens } = this.battle;
    this.text = text;
    this.room = 0;
    tweens.killTweensOf(this.box);
    tweens.add({ targets: this.box.setAlpha(1), alpha: 0, delay: ms, duration: fade });
    this.place();
  }

  hide(): void {
    const { tweens } = this.battle;
    tweens.killTweensOf(this.box);
    tweens.add({ targets: this.box, alpha: 0, duration: 200 });
  }
}
