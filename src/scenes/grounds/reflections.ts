// A screen that is taller than a painting shows it whole, and above and below it lies its reflection, in the dark.
import type Phaser from 'phaser';
import type { BattleScene } from '../battle/battle-scene.ts';
import { layerDepths } from '../battle/layers.ts';

/** At the painting's edge, and at the screen's. */
const tints = { near: 0x8a8a96, far: 0x24242c } as const;

export class Reflections {
  private readonly above: Phaser.GameObjects.Image;
  private readonly below: Phaser.GameObjects.Image;

  constructor(private readonly battle: BattleScene) {
    const { near, far } = tints;
    // Over the field: whoever comes from beyond the painting steps out of the dark.
    const reflect = (): Phaser.GameObjects.Image =>
      battle.add
        .image(0, 0, '__DEFAULT')
        .setOrigin(0)
        .setDepth(layerDepths.front + 1);
    this.above = reflect().setTint(near, near, far, far);
    this.below = reflect().setTint(far, far, near, near);
  }

  /** Call it when the painting lies where it should. */
  layout({ x, y, scaleX, scaleY, width, height, displayHeight, texture }: Phaser.GameObjects.Image): void {
    const room = { above: y, below: this.battle.scale.height - y - displayHeight };
    // Upside down, an image hangs above its origin.
    for (const image of [this.above, this.below]) image.setTexture(texture.key).setScale(scaleX, -scaleY);
    const rows = { above: room.above / scaleY, below: room.below / scaleY };
    this.above
      .setPosition(x, y)
      .setVisible(rows.above > 1)
      .setCrop(0, 0, width, rows.above);
    this.below
      .setPosition(x, y + 2 * displayHeight)
      .setVisible(rows.below > 1)
      .setCrop(0, height - rows.below, width, rows.below);
  }
}
