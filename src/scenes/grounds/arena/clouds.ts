// Five clouds drift through the gap of sky between the arena's trees, and thin out at both its ends.
import type Phaser from 'phaser';
import { addDrawnPicture, makeCanvas } from '../../../render/smooth-texture.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { sceneryStep } from '../easing.ts';

/**
 * The canvas the cloud is painted on. The discs are given in its pixels and lie wholly inside it,
 * so no soft rim is cut off.
 */
const picture = { key: 'arena_cloud', w: 320, h: 170 } as const;
// oxfmt-ignore
const discs = [[160, 110, 56], [98, 116, 44], [224, 114, 46], [130, 76, 44], [198, 72, 38], [162, 52, 32]] as const;
const sky = { left: 258, right: 988, top: -30, bottom: 58, fade: 70 } as const;
const count = 5;

interface Cloud {
  image: Phaser.GameObjects.Image;
  /** World units a second. */
  speed: number;
  alpha: number;
}

const between = (low: number, high: number): number => low + Math.random() * (high - low);

export class Clouds implements BattleUnit {
  private readonly layer: Phaser.GameObjects.Container;
  private readonly clouds: Cloud[];

  constructor(private readonly battle: BattleScene) {
    paintCloud(battle);
    // The layer is in the world, so the clouds' places and speeds are in world units.
    this.layer = battle.layers.inWorld(battle.add.container().setDepth(-19));
    this.clouds = Array.from({ length: count }, (_, n) => {
      // Each cloud starts in the middle of its own fifth of the gap: 730 wide makes steps of 146,
      // so they stand at 331, 477, 623, 769 and 915.
      const image = battle.add.image(sky.left + ((n + 0.5) / count) * (sky.right - sky.left), 0, picture.key);
      this.layer.add(image);
      return freshCloud(image);
    });
  }

  /** They drift on while a panel pauses the fight. */
  sync(): void {
    const seconds = sceneryStep(this.battle);
    for (const cloud of this.clouds) {
      const { image } = cloud;
      image.x -= cloud.speed * seconds;
      // Once it is wholly past the left end, the same image is used again as a new cloud on the
      // right.
      if (image.x + image.displayWidth / 2 < sky.left) {
        Object.assign(cloud, freshCloud(image));
        // Must follow `freshCloud`, which changes the scale and with it `displayWidth`; with the
        // old width the cloud could come in at the wrong distance.
        image.x = sky.right + image.displayWidth / 2;
      }
      const half = image.displayWidth / 2;
      // Measured from the nearer end. A cloud 200 wide, 85 units in, gets 85 / (100 + 70) = 0.5;
      // at the end itself it gets 0, and past it the clamp below holds it there.
      const fade = Math.min(image.x - sky.left, sky.right - image.x) / (half + sky.fade);
      image.setAlpha(cloud.alpha * Math.min(1, Math.max(0, fade)));
      // Nothing of it is drawn over the trees.
      const from = Math.max(0, (sky.left - image.x + half) / image.scaleX);
      // The crop counts in pixels of the texture, hence the division by the scale. At scale 0.5 a
      // cloud 160 wide at x = 298 sticks out 40 units on the left, so `from` is 80 and `to` stays
      // 320.
      const to = Math.min(picture.w, (sky.right - image.x + half) / image.scaleX);
      image.setCrop(from, 0, Math.max(0, to - from), picture.h);
    }
  }

  destroy(): void {
    // Takes the images with it. The painted texture stays for the next time.
    this.layer.destroy();
  }
}

function freshCloud(image: Phaser.GameObjects.Image): Cloud {
  image.setY(between(sky.top, sky.bottom)).setScale(between(0.45, 0.95));
  return { image, speed: between(2.5, 6), alpha: between(0.8, 1) };
}

function paintCloud({ textures }: Phaser.Scene): void {
  // Textures belong to the whole game, so a second visit finds the cloud already painted.
  if (textures.exists(picture.key)) return;
  const canvas = makeCanvas(picture.w, picture.h);
  const context = canvas.getContext('2d')!;
  for (const [x, y, r] of discs) {
    const soft = context.createRadialGradient(x, y, 0, x, y, r);
    soft.addColorStop(0, 'rgba(255, 255, 255, 0.92)');
    soft.addColorStop(0.5, 'rgba(255, 255, 255, 0.66)');
    soft.addColorStop(1, 'rgba(255, 255, 255, 0)');
    context.fillStyle = soft;
    // The square's corners don't show, because the gradient is fully clear from `r` outwards.
    context.fillRect(x - r, y - r, 2 * r, 2 * r);
  }
  addDrawnPicture(textures, picture.key, canvas);
}
