// Short-lived pictures are hidden and used again instead of being made anew.
import type Phaser from 'phaser';
import { addSmoothImage, putAtDepth, showPicture, type FieldPicture } from '../render/pictures.ts';

export class ImagePool {
  private readonly idle: FieldPicture[] = [];

  constructor(private readonly scene: Phaser.Scene) {}

  /** A plain image of a loaded picture at a depth. */
  take(key: string, depth: number): FieldPicture {
    const image = this.idle.pop();
    if (!image) return addSmoothImage(this.scene, key).setDepth(depth);
    showPicture(image, key);
    putAtDepth(image, depth);
    return image.setVisible(true).setAlpha(1).setRotation(0).setFlip(false, false).setOrigin(0.5);
  }

  giveBack(image: FieldPicture): void {
    this.idle.push(image.setVisible(false));
  }
}
