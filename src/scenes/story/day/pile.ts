// A pile of rubble on a road: how it lies, how it falls into place, and the three ways in which it goes.
import type Phaser from 'phaser';
import { shake } from '../../../fx/shake.ts';
import type { ScreenPoint } from '../../../td/content/road-maps.ts';
import { resourceIconKey } from '../../../ui/drawing/keys.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import { depthForY } from '../../battle/geometry.ts';
import { villageDepths } from './village.ts';

/**
 * Both kinds can be placed, turned and tweened alike, so the pile never asks which one it holds.
 */
type Stone = Phaser.GameObjects.Image | Phaser.GameObjects.Arc;

// oxfmt-ignore
const heapRows = [
  { y: -30, xs: [-3],                       size: 21 },
  { y: -20, xs: [-19, 1, 19],               size: 21 },
  { y: -8,  xs: [-33, -12, 9, 30],          size: 24 },
  { y: 5,   xs: [-46, -27, -8, 11, 30, 48], size: 26 },
];

/** Its stones from the top down, each a little out of line. */
const HEAP = heapRows
  .flatMap(({ y, xs, size }) => xs.map((x) => ({ x, y, size })))
  .map(({ x, y, size }, index) => {
    // Gives -1 to 1 from the index alone, so a pile lies the same way whenever it is built. For
    // the first stone and way 1, 224 % 23 is 17, which gives 6 / 11, and x moves from -3 to about
    // -1.4.
    const jitter = (way: number): number => (((73 * (index + 1) + 151 * way) % 23) - 11) / 11;
    return {
      x: x + 3 * jitter(1),
      y: y + 2.5 * jitter(2),
      size: size + 4 * jitter(3),
      angle: ((47 * index) % 70) - 35,
    };
  });

const greys = [0xffffff, 0xe4e4e8, 0xd2d0cc, 0xf0ebe2];
const dropGapMs = 70;

/**
 * The index settles mirroring and tint, so neighbours differ without chance. Without a picture a
 * plain grey circle of the same width is returned, neither mirrored nor tinted.
 */
export function addStone(scene: Phaser.Scene, index: number, size: number): Stone {
  const picture = addPicture(scene, resourceIconKey('stone'), 0, 0, size);
  return (
    picture?.setFlipX(index % 2 === 1).setTint(greys[index % greys.length]) ??
    scene.add.circle(0, 0, size / 2, 0x9aa3b4)
  );
}

/**
 * A new pile is at rest; drop() makes it fall. It leaves by one of clear, crumble or burst, each
 * of which also destroys the layer once its tweens have run, so the holder just lets go of its
 * reference. The stones are placed relative to `view`, which stands at the pile's middle; `layer`
 * carries the depth.
 */
export class Pile {
  private readonly layer: Phaser.GameObjects.Container;
  private readonly view: Phaser.GameObjects.Container;
  private readonly shadow: Phaser.GameObjects.Ellipse;
  /**
   * In the order of HEAP: drop and eachStone look up a stone's resting place by its index here.
   */
  private readonly stones: readonly Stone[];
  /**
   * Scene time at which the last stone comes to rest. Zero, for a pile that was never dropped,
   * counts as landed.
   */
  private landsAt = 0;

  /** It lies at rest. */
  constructor(
    private readonly battle: BattleScene,
    private readonly at: ScreenPoint,
  ) {
    const { add, layers } = battle;
    this.shadow = add.ellipse(0, 10, 112, 24, 0x000000, 0.22);
    this.stones = HEAP.map(({ x, y, size, angle }, index) =>
      addStone(battle, index, size).setPosition(x, y).setAngle(angle),
    );
    this.view = add.container(at.x, at.y, [this.shadow, ...this.stones]);
    this.layer = layers.inWorld(add.container(0, 0, [this.view]).setDepth(depthForY(at.y + 12)));
  }

  get isFalling(): boolean {
    return this.battle.time.now < this.landsAt;
  }

  /** The stones fall into place, the lowest first. */
  drop(): this {
    const { tweens, time } = this.battle;
    let landed = 0;
    this.stones.forEach((stone, index) => {
      const { x, y, size, angle } = HEAP[index]!;
      // HEAP runs from the top down, so the count is turned round. Of 14 stones the last starts at
      // once and the top one after 13 * 70 = 910 ms; that one takes 520 ms and ends the fall at
      // 1430 ms.
      const turn = HEAP.length - 1 - index;
      const spin = (index % 2 === 1 ? 1 : -1) * (160 + ((31 * index) % 120));
      const fall = { targets: stone, delay: turn * dropGapMs, duration: 460 + 60 * (turn % 2) };
      stone
        .setPosition(x + ((29 * index) % 30) - 15, y - 210 - 18 * (turn % 3))
        .setAngle(angle - spin)
        .setAlpha(0);
      // Three tweens for each stone, because height bounces while x and angle glide. The duration
      // here must follow the spread to override the one in `fall`.
      tweens.add({ ...fall, alpha: 1, duration: 80 });
      tweens.add({ ...fall, y, ease: 'Bounce.easeOut' });
      tweens.add({ ...fall, x, angle, ease: 'Cubic.easeOut' });
      // Bounce.easeOut first touches its end value after 1 / 2.75 of the time, about 0.36, so the
      // dust rises at the first impact and not when the bouncing ends.
      time.delayedCall(fall.delay + 0.36 * fall.duration, () => this.dustPuff(x, y, 0.45 + (size - 18) / 30));
      landed = Math.max(landed, fall.delay + fall.duration);
    });
    tweens.add({ targets: this.shadow.setAlpha(0), alpha: 1, duration: HEAP.length * dropGapMs });
    this.landsAt = time.now + landed;
    time.delayedCall(landed - 120, () => {
      shake(this.battle, 240, 0.004);
      this.dustPuff(0, 6, 1.3);
    });
    return this;
  }

  /** The player has opened the road. */
  clear(): void {
    // Moves the whole view, so the stones sink and fade as one, shadow included.
    this.battle.tweens.add({
      targets: this.view,
      y: this.at.y + 8,
      alpha: 0,
      duration: 360,
      ease: 'Sine.easeIn',
    });
    this.removeAfter(360);
  }

  /** Nobody holds the rune stone any more. */
  crumble(): void {
    const { tweens, time } = this.battle;
    // The top stone slides first. The last starts after 13 * 45 = 585 ms and is gone at 1105 ms.
    this.eachStone((stone, t, side) => {
      const to = {
        x: stone.x + side * (18 + ((11 * t) % 22)),
        y: stone.y + 16 + ((7 * t) % 10),
        angle: stone.angle + side * 140,
      };
      tweens.add({
        targets: stone,
        ...to,
        scale: 0.8 * stone.scale,
        alpha: 0,
        delay: (t - 1) * 45,
        duration: 520,
        ease: 'Quad.easeIn',
      });
    });
    // The view holds the shadow as well as the 14 stones, so this is 15 * 45 = 675 ms and the
    // removal at 1235 ms falls after the last slide.
    const slid = this.view.length * 45;
    tweens.add({ targets: this.shadow, alpha: 0, delay: 200, duration: 500 });
    time.delayedCall(slid + 300, () => this.dustPuff(0, 0, 0.9));
    this.removeAfter(slid + 560);
  }

  /** A boss has come through. */
  burst(): void {
    const { tweens } = this.battle;
    this.eachStone((stone, t, side) => {
      const top = {
        x: stone.x + side * (50 + ((17 * t) % 60)),
        y: stone.y - 40 - ((13 * t) % 30),
        angle: stone.angle + side * 300,
      };
      // Up and out, then down while fading: 560 ms in all, within the 600 ms before removal. The
      // stones go together, without the delays of crumble().
      tweens.chain({
        targets: stone,
        tweens: [
          { ...top, duration: 260, ease: 'Quad.easeOut' },
          { y: top.y + 70, alpha: 0, duration: 300, ease: 'Quad.easeIn' },
        ],
      });
    });
    tweens.add({ targets: this.shadow, alpha: 0, duration: 300 });
    this.dustPuff(0, 0, 1.5);
    this.removeAfter(600);
  }

  /** Also stones that are still falling: they stop where they are. */
  private eachStone(move: (stone: Stone, t: number, side: number) => void): void {
    // Must come before `move`, which reads each stone's present position as its start. Tweens left
    // from drop() would otherwise keep pulling the stones and the shadow back.
    this.battle.tweens.killTweensOf([this.shadow, ...this.stones]);
    // The side comes from the resting place, so a stone caught in mid-fall still flies to its own
    // side.
    this.stones.forEach((stone, index) => move(stone, index + 1, HEAP[index]!.x < 0 ? -1 : 1));
  }

  /**
   * `ms` must cover the longest tween on the pile, or the stones vanish before it ends.
   */
  private removeAfter(ms: number): void {
    this.battle.time.delayedCall(ms, () => this.layer.destroy());
  }

  /** (x, y) is measured from the pile's middle. */
  private dustPuff(x: number, y: number, size: number): void {
    const { add, layers, tweens } = this.battle;
    // Added to a layer of its own and not to `view`, so it needs the pile's position added, and it
    // can outlast the pile.
    const puff = add.ellipse(this.at.x + x, this.at.y + y, 30 * size, 12 * size, 0xd9c7a3, 0.75);
    const layer = layers.inWorld(add.container(0, 0, [puff]).setDepth(villageDepths.dust));
    tweens.add({
      targets: puff,
      scaleX: 2.4,
      scaleY: 2.1,
      alpha: 0,
      duration: 520,
      ease: 'Sine.easeOut',
      onComplete: () => layer.destroy(),
    });
  }
}
