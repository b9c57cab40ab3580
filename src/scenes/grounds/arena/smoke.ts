// The cottages' chimneys puff away.
import type Phaser from 'phaser';
import { villageCottages, type Cottage } from '../../../td/rules/ground/field-scenery.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import type { WorldPoint } from '../../battle/points.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { sceneryStep } from '../easing.ts';

const puffSeconds = 4.5;
/**
 * Rounds come 900 to 1800 ms apart and a puff lives 4.5 s, so about three hang over a chimney on
 * average.
 */
const puffEveryMs = 900;
const looks = {
  near: { radius: 9, rise: 78, alpha: 0.42 },
  far: { radius: 5, rise: 46, alpha: 0.3 },
} as const;

interface Puff extends WorldPoint {
  /** From 0 to 1. */
  age: number;
  radius: number;
  drift: number;
  look: (typeof looks)[keyof typeof looks];
}

export class ChimneySmoke implements BattleUnit {
  private readonly layer: Phaser.GameObjects.Graphics;
  private puffs: Puff[] = [];
  private nextPuff = 0;

  constructor(private readonly battle: BattleScene) {
    this.layer = battle.layers.graphics(6.9);
  }

  /** It rises while a panel pauses the fight, too. */
  sync(time: number): void {
    if (time >= this.nextPuff) {
      this.nextPuff = time + puffEveryMs * (1 + Math.random());
      this.puffs.push(...villageCottages.map(puffFrom));
    }
    // In seconds, and capped: a stalled frame ages a puff by at most 0.25 / 4.5, about 0.056.
    const older = sceneryStep(this.battle) / puffSeconds;
    for (const puff of this.puffs) puff.age += older;
    // Spent puffs go before drawing, as an age over 1 would turn the alpha below negative.
    this.puffs = this.puffs.filter(({ age }) => age < 1);
    this.layer.clear();
    for (const { x, y, age, radius, drift, look } of this.puffs) {
      const risen = age * look.rise;
      // A diameter, since the ellipse takes a full width and height. Radius 9 starts 18 wide and
      // nears 46.8 at the end.
      const size = 2 * radius * (1 + 1.6 * age);
      this.layer
        .fillStyle(0xf4f6f2, (1 - age) * look.alpha)
        .fillEllipse(x + 0.34 * drift * risen, y - risen, size, size, 20);
    }
  }

  destroy(): void {
    this.layer.destroy();
  }
}

/**
 * `flue` is a fraction of the cottage's picture; x counts from its middle, y from its foot.
 * Flipped, a flue.x of 0.7 becomes 0.3, which is 20 left of the middle at a drawn width of 100.
 */
function puffFrom({ x, y, w, h, scale, flip, far, flue }: Cottage): Puff {
  const look = far ? looks.far : looks.near;
  return {
    x: x + ((flip ? 1 - flue.x : flue.x) - 0.5) * w * scale,
    y: y - (1 - flue.y) * h * scale,
    age: 0,
    radius: look.radius + 3 * Math.random(),
    drift: 0.5 + Math.random(),
    look,
  };
}
