// Lightning over the road: the gods have listened.
import type Phaser from 'phaser';
import { shake } from '../../../fx/shake.ts';
import type { BattleScene } from '../battle-scene.ts';
import { ringColors } from '../constants.ts';
import type { RoadPoint, WorldPoint } from '../points.ts';

interface Bolt extends WorldPoint {
  /** When it strikes, on the effect's time from 0 to 1. */
  delay: number;
}

const effectMs = 1300;
const dazzle = 0.5;
const mostBolts = 40;
const depth = { bolts: 22, flash: 58 } as const;

/**
 * strike() sets the clock to 0 and draw() runs it up to 1, where the effect rests. A new strike
 * during an old one starts over with its own bolts.
 */
export class Thunder {
  private t = 1;
  private bolts: Bolt[] = [];
  private readonly g: Phaser.GameObjects.Graphics;
  private readonly flash: Phaser.GameObjects.Rectangle;

  constructor(private readonly battle: BattleScene) {
    this.g = battle.layers.graphics(depth.bolts);
    this.flash = battle.add
      .rectangle(0, 0, 1, 1, 0xfff6dc)
      .setOrigin(0)
      .setDepth(depth.flash)
      .setBlendMode('ADD')
      .setVisible(false);
  }

  strike(points: readonly RoadPoint[]): void {
    const { battle } = this;
    this.t = 0;
    // Delays repeat after eight bolts, so many bolts come in waves. The latest is 0.06 + 0.245 +
    // 0.05 = 0.355, and with its 0.34 of life a bolt ends before 0.7, well within the effect.
    this.bolts = points.slice(0, mostBolts).map(({ x, lane }, n) => {
      const { x: px, y: py } = battle.roadPoint(x, lane);
      return { x: px, y: py, delay: 0.06 + (n % 8) * 0.035 + Math.random() * 0.05 };
    });
    for (const { x, y } of this.bolts) {
      battle.effects.rings.push({ x, y: y + 6, t: 0.15, color: ringColors.boon });
    }
    shake(battle, 420, 0.007);
  }

  draw(elapsed: number): void {
    if (this.t >= 1) return;
    this.t += elapsed / effectMs;
    // Cleared before the second check, so that the last frame leaves nothing standing.
    this.g.clear();
    this.flash.setVisible(this.t < 0.3);
    if (this.t >= 1) return;
    const { width, height } = this.battle.scale;
    // The flash is brightest at the start and gone at 0.3, after 390 ms.
    this.flash.setSize(width, height).setAlpha(dazzle * Math.max(0, 1 - this.t / 0.3));
    // The dark veil is full at 0.22 and gone at 0.82.
    const veil = this.t < 0.22 ? this.t / 0.22 : Math.max(0, 1 - (this.t - 0.22) / 0.6);
    this.g.fillStyle(0x2a1e4a, 0.4 * veil).fillRect(-600, -400, 2480, 1600);
    for (const bolt of this.bolts) this.drawBolt(bolt);
  }

  private drawBolt({ x, y, delay }: Bolt): void {
    // The bolt's own time from 0 to 1, over 0.34 of the effect or 442 ms.
    const u = (this.t - delay) / 0.34;
    if (u < 0 || u > 1) return;
    // It flares up in the first 12 percent and fades over the rest.
    const strength = u < 0.12 ? u / 0.12 : 1 - (u - 0.12) / 0.88;
    const top = 22;
    const { g } = this;
    g.fillStyle(0xfff3c4, 0.14 * strength).fillRect(x - 27, top, 54, y - top);
    g.fillStyle(0xffffff, 0.3 * strength).fillRect(x - 9, top, 18, y - top);
    g.fillStyle(0xffe9a8, 0.5 * strength).fillEllipse(x, y, 70 + 90 * u, 22 + 30 * u);
    g.lineStyle(4, 0xffffff, strength).beginPath().moveTo(x, top);
    // Seven pieces from the top down. The last has no sideways shift, so the bolt ends exactly on
    // its spot.
    for (let n = 1; n <= 7; n++) {
      // A fresh zigzag in every frame: it flickers.
      const aside = n === 7 ? 0 : (Math.random() * 2 - 1) * 17;
      g.lineTo(x + aside, top + ((y - top) * n) / 7);
    }
    g.strokePath();
  }
}
