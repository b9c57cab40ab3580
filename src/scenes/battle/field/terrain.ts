// What stands on the ground: the stumps and the scenery.
import type Phaser from 'phaser';
import { addSmoothImage } from '../../../render/pictures.ts';
import { treeSpots } from '../../../td/rules/ground/field.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import { multiplyTints, skinnedKey, skinTint } from '../../../ui/player/cosmetics.ts';
import type { BattleScene } from '../battle-scene.ts';
import { depthForY } from '../geometry.ts';
import type { SceneryProp } from '../hooks.ts';
import { layerDepths } from '../layers.ts';
import type { WorldFit } from '../points.ts';
import type { BattleUnit } from '../units.ts';

/**
 * Makes one image for each prop whose texture is there and keeps the two together, so that later
 * passes can work out place and scale from the prop again. `placeProps` sets neither, so `layout`
 * has to follow it, as it does in `started`. Between layouts `frame` touches only the props that
 * are stretched at the moment.
 */
interface Placed {
  image: Phaser.GameObjects.Image;
  prop: SceneryProp;
}

export class Terrain implements BattleUnit {
  private placed: Placed[] = [];

  constructor(private readonly battle: BattleScene) {}

  started(): void {
    this.placeProps();
    this.layout(this.battle.worldFit());
  }

  /** Stands everything anew, in the skins now worn. */
  placeProps(): void {
    // Clears the earlier set, so a change of skins does not leave a second copy of each prop
    // behind.
    this.destroy();
    const { battle } = this;
    const props = [...battle.sceneryProps(), ...battle.standProps()].filter(({ key }) =>
      hasTexture(battle, key),
    );
    // Props in front share a single depth, so there the order of making decides: a smaller y is
    // made first and lies behind.
    this.placed = props.toSorted((a, b) => a.y - b.y).map((prop) => ({ prop, image: this.addProp(prop) }));
  }

  private addProp(prop: SceneryProp): Phaser.GameObjects.Image {
    const { battle } = this;
    const worn = battle.wardrobe();
    // The data must be set here, since `frame` reads `sx` and `sy` from each image without asking
    // whether they exist.
    const image = addSmoothImage(battle, worn ? skinnedKey(battle, prop.key) : prop.key)
      .setOrigin(0.5, 1)
      .setDepth(prop.front ? layerDepths.front : depthForY(prop.y))
      .setData({ sx: 1, sy: 1 });
    const tint = multiplyTints(prop.tint, worn ? skinTint(battle, prop.key) : undefined);
    if (tint !== undefined) image.setTint(tint);
    // A tree is known only by its place: x and y must equal a tree spot exactly for the berry bush
    // to be hooked.
    if (treeSpots().some((spot) => spot.x === prop.x && spot.y === prop.y)) {
      battle.heroControl.hookBerryBush(image, prop);
    }
    return image;
  }

  /** Some props breathe or bounce: "sx" and "sy" say how much wider and higher they are right now. */
  frame(): void {
    const { s } = this.battle.worldFit();
    for (const { image, prop } of this.placed) {
      const { sx, sy } = image.data.values as { sx: number; sy: number };
      if (sx !== 1 || sy !== 1) image.setScale(prop.scale * s * sx, prop.scale * s * sy);
    }
  }

  layout({ s, ox, oy }: WorldFit): void {
    for (const { image, prop } of this.placed) {
      image.setPosition(ox + prop.x * s, oy + prop.y * s).setScale(prop.scale * s);
      image.setFlipX(prop.flipped ?? false);
    }
  }

  destroy(): void {
    for (const { image } of this.placed) image.destroy();
    // With the list emptied, a second call finds nothing to destroy.
    this.placed = [];
  }
}
