// A screen that is taller than a painting shows it whole. Above and below, its reflection goes on as bright as the
// painting ends, and sinks into the dark toward the screen's edge.
import type Phaser from 'phaser';
import { addGradient } from '../../render/gradients.ts';
import type { BattleScene } from '../battle/battle-scene.ts';
import { layerDepths } from '../battle/layers.ts';

type Image = Phaser.GameObjects.Image;

const dark = { color: 0x15171f, alpha: 0.94 } as const;
/** From the painting's edge until all is dark, as a share of its height: what a 4:3 screen shows beyond a 16:9 painting. */
export const reflectedShare = 1 / 6;

export class Reflections {
  private readonly above: Image;
  private readonly below: Image;
  /** Of what grows in front of the field, at the painting's foot. */
  private readonly front: Image;
  private readonly shades: readonly [above: Image, below: Image];

  constructor(private readonly battle: BattleScene) {
    // oxfmt-ignore
    const gradient = addGradient(battle, 'beyond_shade', [1, 64], [[0, 1], [0.5, 0.97], [0.8, 0.5], [1, 0]]);
    const add = (key: string): Image => battle.add.image(0, 0, key).setOrigin(0).setVisible(false);
    [this.above, this.below, this.front] = [add('__DEFAULT'), add('__DEFAULT'), add('__DEFAULT')];
    this.shades = [add(gradient), add(gradient).setFlipY(true)];
    for (const shade of this.shades) {
      // Over the field: whoever comes from beyond the painting steps out of the dark.
      shade
        .setDepth(layerDepths.front + 1)
        .setTint(dark.color)
        .setAlpha(dark.alpha);
    }
  }

  /** Call it when the painting lies where it should, and what is painted in front of the field. */
  layout(painting: Image, front?: Image): void {
    const { width, height } = this.battle.scale;
    const { y } = painting;
    const foot = y + painting.displayHeight;
    reflect(this.above, painting, y, 'above');
    reflect(this.below, painting, height - foot, 'below');
    if (front) reflect(this.front, front, height - foot, 'below');
    // There is more room beyond a painting that is a little lower.
    const depth = Math.max(reflectedShare * painting.displayHeight, y, height - foot);
    const [above, below] = this.shades;
    above.setVisible(y > 1).setPosition(0, y - depth);
    below.setVisible(height - foot > 1).setPosition(0, foot);
    for (const shade of this.shades) shade.setDisplaySize(width, depth);
  }
}

/** Lays as much of a picture's reflection beyond its edge as there is room for, in canvas pixels. */
function reflect(image: Image, of: Image, room: number, where: 'above' | 'below'): void {
  const rows = room / of.scaleY;
  // Upside down, an image hangs above its origin.
  image
    .setVisible(rows > 1)
    .setTexture(of.texture.key)
    .setDepth(of.depth)
    .setScale(of.scaleX, -of.scaleY)
    .setPosition(of.x, where === 'above' ? of.y : of.y + 2 * of.displayHeight)
    .setCrop(0, where === 'above' ? 0 : of.height - rows, of.width, rows);
}
