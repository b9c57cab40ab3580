// The lantern that floats beside the hero on the Hollow Night, and drops to the ground when the hero does.
import type Phaser from 'phaser';
import { addBaked, bakedDetail } from '../../../render/baked.ts';
import { putAtDepth } from '../../../render/pictures.ts';
import { heroLight, heroLightRadius } from '../../../td/rules/ground/light.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import { depthForY, fieldX, fieldY } from '../../battle/geometry.ts';
import type { WorldPoint } from '../../battle/points.ts';
import { easeTowards } from '../easing.ts';
import { addGlow } from '../night/torch-view.ts';

/**
 * Distances from the hero's feet, and the height of the picture in the world.
 */
const held = { aside: 32, above: 64, height: 32 } as const;
const drawn = { w: 64, h: 66 } as const;

export class Lantern {
  /** Around the hero's feet; nothing without a hero. */
  light: (WorldPoint & { r: number }) | undefined;
  private readonly layer: Phaser.GameObjects.Container;
  private readonly picture: Phaser.GameObjects.Image;
  private readonly glow: Phaser.GameObjects.Image;

  /** It is held at `heldDepth`, over the dark. */
  constructor(
    private readonly battle: BattleScene,
    glows: Phaser.GameObjects.Container,
    private readonly heldDepth: number,
  ) {
    // The picture has a layer of its own because its depth changes when the hero falls. The glow
    // goes into the shared container instead and keeps that one's depth.
    this.picture = addLanternPicture(battle, held.height);
    this.layer = battle.layers.inWorld(battle.add.container(0, 0, [this.picture]));
    this.glow = addGlow(battle, 0xffb14a).setDisplaySize(84, 84);
    glows.add(this.glow);
  }

  /**
   * Meant to run every frame. The picture glides after a target beside the hero, while the light
   * itself stays centred on the feet, so bobbing and lagging do not shift what is lit.
   */
  follow(seconds: number, delta: number): void {
    const { battle, picture, glow } = this;
    const { hero } = battle.viewing;
    for (const part of [picture, glow]) part.setVisible(hero !== undefined);
    if (!hero) return;
    const { heroGhost } = battle.hero;
    // Uses the ghost's position once that is ready, and the board's until then.
    const at = heroGhost.ready ? heroGhost : hero;
    const foot = { x: fieldX(at.x), y: fieldY(at.y) + heroLight.lower };
    const down = hero.deadTicks > 0;
    // Standing, the target is 32 aside and 64 up, bobbing by 5. Fallen, it is 25.6 aside and 6 up,
    // without any bob.
    const target = down
      ? { x: foot.x + 0.8 * held.aside, y: foot.y - 6 }
      : { x: foot.x + held.aside, y: foot.y - held.above + 5 * Math.sin(2.4 * seconds) };
    // On the first frame with a hero there is no light yet, and the lantern jumps to its place
    // instead of flying in from the corner of the world. This must stay ahead of the next line,
    // which sets the light.
    if (!this.light) picture.setPosition(target.x, target.y);
    this.light = { ...foot, r: heroLightRadius(battle.viewing) };

    const pace = down ? 0.3 : 0.14;
    picture.x = easeTowards(picture.x, target.x, pace, delta);
    picture.y = easeTowards(picture.y, target.y, pace, delta);
    // On the ground it tips over by 1.2 radians, about 69 degrees; in the air it swings by 0.12
    // either way.
    picture.rotation = easeTowards(
      picture.rotation,
      down ? 1.2 : 0.12 * Math.sin(1.7 * seconds),
      0.15,
      delta,
    );
    // A fallen lantern is sorted by its y among the things on the field; a floating one stays over
    // the dark.
    putAtDepth(this.layer, down ? depthForY(foot.y) : this.heldDepth);
    glow.setPosition(picture.x, picture.y).setAlpha(0.45 + 0.1 * Math.sin(5 * seconds));
  }

  destroy(): void {
    this.layer.destroy();
    // Hangs in a container that was handed in, so destroying the layer does not reach it.
    this.glow.destroy();
  }
}

export function addLanternPicture(scene: Phaser.Scene, height: number): Phaser.GameObjects.Image {
  const picture = addBaked(scene, 'hollow_lantern_icon', drawn.w, drawn.h, drawLantern);
  // The wanted height over the drawn 66, divided again by `bakedDetail`. A height of 32 gives
  // about 0.48 before that last division.
  return picture.setScale(height / drawn.h / bakedDetail);
}

function drawLantern(g: Phaser.GameObjects.Graphics): void {
  const [ink, iron, shine] = [0x2a1620, 0x5b4668, 0x8a739c];
  // Lays a dark shape 3 larger on every side under the coloured one, which leaves an even outline.
  // Outlines count towards the size: the whole drawing spans about -32.5 to 32 in height and has
  // to fit into `drawn`.
  const block = (color: number, x: number, y: number, w: number, h: number, r: number): void => {
    g.fillStyle(ink).fillRoundedRect(x - 3, y - 3, w + 6, h + 6, r + 3);
    g.fillStyle(color).fillRoundedRect(x, y, w, h, r);
  };
  g.lineStyle(7, ink).strokeCircle(0, -22, 7);
  g.lineStyle(2.5, shine).strokeCircle(0, -22, 7);
  block(0xffa63a, -16, -9, 32, 33, 10);
  g.fillStyle(0xffd873).fillEllipse(0, 8, 23, 27);
  g.fillStyle(0xfff8dc).fillCircle(0, 12, 5).fillTriangle(-4.6, 10, 4.6, 10, 0.5, -1);
  // Painted after the glass and the flame so that the bars cross in front; the iron bands then
  // cover the bars' ends.
  g.fillStyle(ink).fillRect(-10, -9, 2, 33).fillRect(8, -9, 2, 33);
  block(iron, -14, -16, 28, 7, 3.5);
  block(iron, -15, 24, 30, 5, 2.5);
  g.fillStyle(shine).fillRoundedRect(-10, -15, 12, 2.4, 1.2);
}
