// The end of the crystal: it breaks, and its pieces come to rest around its place.
import type Phaser from 'phaser';
import { shake } from '../../../fx/shake.ts';
import type { BattleScene } from '../battle-scene.ts';
import { ringColors } from '../constants.ts';
import { addFieldImage } from '../pictures.ts';
import type { CrystalPose } from './crystal-shapes.ts';

/**
 * Throws the shards of the broken crystal outwards and lets them fall, bounce and settle. start
 * creates them with the flash, the rings and the shake; frame moves them in world units and turns
 * that into screen places. Two lists share the images: flying shrinks as pieces come to rest,
 * while images keeps them on the field until clear.
 */
interface Piece {
  image: Phaser.GameObjects.Image;
  /** World units, and world units a second. */
  x: number;
  y: number;
  vx: number;
  vy: number;
  /** Radians a second. */
  turn: number;
  /** Where it lands. */
  ground: number;
}

const pieces = 22;
const gravity = 900;
/** Before the monsters that stand around it. */
const depth = 12.1;

export class CrystalFall {
  private flying: Piece[] = [];
  private readonly images: Phaser.GameObjects.Image[] = [];

  constructor(private readonly battle: BattleScene) {}

  start({ x, foot, k }: CrystalPose, height: number, shardKeys: readonly string[]): void {
    const { battle } = this;
    const size = height * k;
    // Without shard pictures no piece is made, which also avoids a remainder by zero; the light,
    // rings and shake still come.
    for (let n = 0; shardKeys.length > 0 && n < pieces; n++) {
      const up = Math.random();
      // up runs from the foot at 0 to the top at 1. The spread is full at half height and half as
      // wide at both ends.
      const side = (Math.random() * 2 - 1) * (1 - Math.abs(up - 0.5));
      const image = addFieldImage(battle, shardKeys[n % shardKeys.length]!).setDepth(depth);
      this.images.push(image);
      this.flying.push({
        image,
        x: x + side * 0.4 * size,
        y: foot - up * size,
        vx: side * 420 + (Math.random() * 2 - 1) * 90,
        vy: -120 - 420 * up * Math.random(),
        turn: (Math.random() * 2 - 1) * 9,
        ground: foot - 6 + 46 * Math.random() * k,
      });
    }
    const middle = { x, y: foot - size / 2 };
    battle.effects.glows.push({ ...middle, t: 0 }, { ...middle, t: 0.2 });
    for (const t of [0, 0.2, 0.4]) battle.effects.rings.push({ ...middle, t, color: ringColors.crystal });
    shake(battle, 520, 0.007);
  }

  frame(delta: number, size: number): void {
    if (this.flying.length === 0) return;
    const { s, ox, oy } = this.battle.worldFit();
    // A frame of 200 ms counts as 50, so a stall does not fling the pieces far in one step.
    const seconds = Math.min(0.05, delta / 1000);
    for (const piece of this.flying) {
      piece.vy += gravity * seconds;
      piece.x += piece.vx * seconds;
      piece.y += piece.vy * seconds;
      // Only a falling piece lands, so one that has just bounced is left to rise. A fall at 300
      // turns into a rise at 96.
      if (piece.y > piece.ground && piece.vy > 0) {
        piece.y = piece.ground;
        piece.vy *= -0.32;
        piece.vx *= 0.45;
        piece.turn *= 0.4;
      }
      piece.image.setPosition(ox + piece.x * s, oy + piece.y * s).setScale(size);
      piece.image.rotation += piece.turn * seconds;
    }
    this.flying = this.flying.filter(({ vx, vy }) => Math.abs(vx) + Math.abs(vy) > 4);
  }

  /** Clears the pieces away. */
  clear(): void {
    // splice empties the list while handing over its images, so a second call finds nothing to
    // destroy.
    for (const image of this.images.splice(0)) image.destroy();
    this.flying = [];
  }
}
