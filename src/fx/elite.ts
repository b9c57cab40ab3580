// What elites lend to the horde around them: light on the ground, and the moment in which they call for it.
import type Phaser from 'phaser';
import { field, numbersOf } from '../render/canvas-place.ts';
import { addPictureGroup, type PictureGroup } from '../render/picture-group.ts';
import { addSmoothImage, showPicture, type FieldPicture } from '../render/pictures.ts';
import { eliteBuffKinds, type Buffs, type EliteBuff } from '../td/state/records.ts';
import { BUFF_AURAS, BUFF_COLORS, castFrameKey, FX_INK, hasPicture } from './tables.ts';

/** The ring takes this share of its picture's width. */
const ringShare = 0.8;
const leastSeen = 0.04;

/** The foot of a monster on the canvas, and how far the light reaches. */
export interface AuraSpot {
  x: number;
  y: number;
  r: number;
}

/** Draws the auras of a frame. Its pictures are used again in the next one. */
export class EliteAuras {
  private readonly group: PictureGroup;
  private readonly pool: FieldPicture[] = [];
  private used = 0;
  private seconds = 0;

  constructor(
    private readonly scene: Phaser.Scene,
    private readonly layer: Phaser.GameObjects.Graphics,
  ) {
    this.group = addPictureGroup(scene).setDepth(layer.depth + 0.001);
  }

  begin(seconds: number): void {
    this.seconds = seconds;
    this.layer.clear();
    this.used = 0;
  }

  /** Every further buff lies one ring farther out. The caller may use the spot again. */
  paint({ x, y, r }: AuraSpot, buffs: Buffs): void {
    const time = this.seconds;
    const wave = Math.sin(4 * time + 0.013 * x);
    let n = -1;
    for (const buff of eliteBuffKinds) {
      if ((buffs[buff] ?? 0) <= 0) continue;
      n++;
      const radius = r * (1 + 0.1 * wave) * (1 + 0.22 * n);
      const { key, tint } = BUFF_AURAS[buff];
      if (!hasPicture(this.scene, key)) {
        drawAura(this.layer, x, y, radius, BUFF_COLORS[buff]);
        continue;
      }
      const ripple = (0.8 * time + 0.002 * x + 0.37 * n) % 1;
      const faint = 0.55 * (1 - ripple) ** 2;
      for (let ring = faint > leastSeen ? 0 : 1; ring < 2; ring++) {
        const image = this.next(key, tint);
        // Dozens of them move in every frame, so they are written straight into the pictures.
        const numbers = numbersOf(image);
        numbers[field.x] = x;
        numbers[field.y] = y - 0.08 * radius;
        const wide = ring === 0 ? 1 + 0.7 * ripple : 1;
        const scale = (2 * radius * wide) / (ringShare * image.width);
        numbers[field.scaleX] = scale;
        numbers[field.scaleY] = scale;
        numbers[field.alpha] = ring === 0 ? faint : 0.72 + 0.22 * wave;
      }
    }
  }

  end(): void {
    for (let n = this.used; n < this.pool.length; n++) this.pool[n]!.setVisible(false);
  }

  private next(key: string, tint = 0xffffff): FieldPicture {
    const at = this.used++;
    let image = this.pool[at];
    if (!image) {
      image = addSmoothImage(this.scene, key);
      this.group.add(image);
      this.pool.push(image);
    }
    showPicture(image, key);
    if (image.tintTopLeft !== tint) image.setTint(tint);
    return image.setVisible(true);
  }
}

function drawAura(layer: Phaser.GameObjects.Graphics, x: number, y: number, r: number, color: number): void {
  layer.fillStyle(color, 0.3).fillEllipse(x, y, 2 * r, 0.7 * r);
  layer.lineStyle(5, FX_INK, 0.35).strokeEllipse(x, y, 2 * r, 0.7 * r);
  layer.lineStyle(3, color, 1).strokeEllipse(x, y, 2 * r, 0.7 * r);
}

/** The four pictures of an elite's call, over `duration` ms; false when they are not there. */
export function castBurst(
  scene: Phaser.Scene,
  buff: EliteBuff,
  x: number,
  y: number,
  height: number,
  depth: number,
  duration: number,
): boolean {
  const frames = [0, 1, 2, 3].map((frame) => castFrameKey(buff, frame));
  if (!frames.every((key) => hasPicture(scene, key))) return false;
  const image = addSmoothImage(scene, frames[0]!, x, y);
  image
    .setOrigin(0.5, 0.962)
    .setDepth(depth - 0.005)
    .setAlpha(0.85)
    .setScale(height / image.height);
  const quarter = duration / 4;
  for (const frame of [1, 2, 3]) {
    scene.time.delayedCall(frame * quarter, () => {
      if (image.active) showPicture(image, frames[frame]!);
    });
  }
  scene.tweens.add({
    targets: image,
    alpha: 0,
    delay: 3 * quarter,
    duration: quarter,
    onComplete: () => image.destroy(),
  });
  return true;
}
