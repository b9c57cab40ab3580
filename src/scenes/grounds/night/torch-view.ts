// One torch of a night: its picture, its flame, and the glow that lies over the dark.
import Phaser from 'phaser';
import { addRoundGradient } from '../../../render/gradients.ts';
import { addSmoothImage } from '../../../render/pictures.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import type { CanvasPoint, WorldPoint } from '../../battle/points.ts';
import { flameFrame, flameSheet, makeFlameSheet } from './flame.ts';

/** `foot` stands on the ground and the flame burns at `bowl`: both are shares of the picture's height from its top. */
export interface TorchLook {
  key: string;
  height: number;
  foot: number;
  bowl: number;
  /** Height of the flame when it burns well. */
  flame: number;
}

export class TorchView {
  private readonly stand: Phaser.GameObjects.Container;
  private readonly flame: Phaser.GameObjects.Image;
  private readonly glow: Phaser.GameObjects.Image;
  private readonly bowlY: number;

  /** `glows` is the layer over the dark, in world units. */
  constructor(
    private readonly battle: BattleScene,
    private readonly at: WorldPoint,
    private readonly look: TorchLook,
    depth: number,
    glows: Phaser.GameObjects.Container,
  ) {
    this.bowlY = at.y - look.height * (look.foot - look.bowl);
    this.stand = battle.layers.inWorld(battle.add.container().setDepth(depth));
    if (hasTexture(battle, look.key)) {
      const picture = addSmoothImage(battle, look.key, at.x, at.y).setOrigin(0.5, look.foot);
      // What is driven deep into the ground is not seen.
      if (look.foot < 0.9) picture.setCrop(0, 0, picture.width, picture.height * look.foot);
      this.stand.add(picture.setScale(look.height / picture.height));
    }
    makeFlameSheet(battle);
    this.flame = battle.add.image(at.x, this.bowlY, flameSheet.key, 0).setOrigin(0.5, flameSheet.foot);
    this.stand.add(this.flame);
    this.glow = addGlow(battle, 0xffa040).setPosition(at.x, this.bowlY).setAlpha(0.5);
    glows.add(this.glow);
    this.burn(0, 0);
  }

  /** `strength` is 1 for a flame of its usual size, and 0 puts it out. */
  burn(strength: number, seconds: number): void {
    const size = this.look.flame * strength;
    this.flame.setVisible(size > 0).setFrame(flameFrame(seconds + this.at.x));
    this.flame.setScale(size / flameSheet.size);
    this.glow.setVisible(size > 0).setY(this.bowlY - 0.35 * size);
    this.glow.setDisplaySize(3.6 * size, 3.6 * size);
  }

  /** The top of its picture. */
  get top(): CanvasPoint {
    const { s, ox, oy } = this.battle.worldFit();
    return { x: ox + this.at.x * s, y: oy + (this.at.y - this.look.height * this.look.foot) * s };
  }

  destroy(): void {
    this.stand.destroy();
    this.glow.destroy();
  }
}

/** A soft spot that adds its colour to what lies under it. */
export function addGlow(scene: Phaser.Scene, color: number): Phaser.GameObjects.Image {
  // oxfmt-ignore
  const key = addRoundGradient(scene, 'night_glow', 64, [[0, 1], [0.4, 0.45], [1, 0]]);
  return scene.add.image(0, 0, key).setTint(color).setBlendMode(Phaser.BlendModes.ADD);
}
