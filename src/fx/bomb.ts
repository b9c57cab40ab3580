// Bombs: how their fuse burns, and how they go off.
import type Phaser from 'phaser';
import { BOMB_SHEET, hasPicture } from './tables.ts';

const burst = { name: 'bomb_burst', frames: [8, 9, 10, 11], rate: 13 } as const;

/** The picture of a burning bomb; `fuse` runs from 0 to 1. */
export function bombFrame(time: number, fuse: number): number {
  const n = Math.floor(time / 110) % 4;
  return fuse > 0.55 ? 4 + (n % 2) * 2 : n;
}

/** The bomb's own burst, `size` pixels wide. */
export function bombBurst(scene: Phaser.Scene, x: number, y: number, size: number, depth: number): void {
  if (!hasPicture(scene, BOMB_SHEET)) return;
  if (!scene.anims.exists(burst.name)) {
    const frames = burst.frames.map((frame) => ({ key: BOMB_SHEET, frame }));
    scene.anims.create({ key: burst.name, frames, frameRate: burst.rate });
  }
  const sprite = scene.add.sprite(x, y, BOMB_SHEET, burst.frames[0]).setDepth(depth);
  sprite.setDisplaySize(size, size).play(burst.name);
  sprite.once('animationcomplete', () => sprite.destroy());
}
