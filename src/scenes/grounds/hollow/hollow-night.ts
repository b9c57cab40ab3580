// The dark of the Hollow Night, and what keeps it off: lamps, pumpkins, the hero's lantern and three torches.
import type Phaser from 'phaser';
import {
  hollowNight,
  lanternRadius,
  lightLift,
  moonPhase,
  type Torch,
} from '../../../td/content/night-lights.ts';
import { groveDaisSpot } from '../../../td/rules/ground/field-scenery.ts';
import { depthForY } from '../../battle/geometry.ts';
import type { CanvasPoint, WorldFit, WorldPoint } from '../../battle/points.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { easeTowards } from '../easing.ts';
import { GROVE_PUMPKINS, type GroveScene } from '../grove-scene.ts';
import { Darkness, fullDarkness, lampFlicker, torchFlicker, type Light } from '../night/darkness.ts';
import { addGlow, TorchView, type TorchLook } from '../night/torch-view.ts';
import { Lantern } from './lantern.ts';

export const hollowTorch: TorchLook = { key: 'torch_stake', height: 62, foot: 0.73, bowl: 0.06, flame: 19 };

/**
 * Higher numbers are drawn later: the glows lie over the dark, and the lantern over both, so the
 * dark does not swallow them.
 */
const depths = { dark: 11.965, glows: 11.967, lantern: 11.968 } as const;
/** Lights are seen at an angle: so much as deep as they are wide. */
const flat = 3 / 5;
/**
 * The top of the scale for flames: `sync` divides a fire's radius by it.
 */
const fullRadius = lanternRadius(Infinity);
const ember = 0xffb14a;

/**
 * All lamps that burn without anybody's help. The pumpkins are given relative to the dais, so they
 * are moved to world coordinates once, with the light set 8 above their spot.
 */
const lamps = [
  ...hollowNight.lamps,
  ...GROVE_PUMPKINS.map(({ dx, dy, light }) => ({
    x: groveDaisSpot.x + dx,
    y: groveDaisSpot.y + dy - 8,
    r: light,
  })),
];

/**
 * One torch as it is drawn. Its place in `fires` is also its index in the board's `torchR` and
 * `flameLife`, so the order must stay that of `hollowNight.torches`.
 */
interface Fire {
  torch: Torch;
  view: TorchView;
  /** Follows that of the rules softly. */
  radius: number;
  /** Ticks of flame when it was last drawn. */
  life: number;
}

export class HollowNight implements BattleUnit {
  private readonly darkness: Darkness;
  private readonly glows: Phaser.GameObjects.Container;
  private readonly hints: Phaser.GameObjects.Graphics;
  private readonly lantern: Lantern;
  private readonly fires: Fire[];
  private dark = 0;

  constructor(private readonly grove: GroveScene) {
    // Fires begin with the values the board has now. Started from 0, a torch that is already
    // alight would flare up and grow as if it had just been lit.
    const { torchR, flameLife } = grove.viewing;
    this.darkness = new Darkness(grove, { painting: grove.pictureFrame(), depth: depths.dark, sky: 200 });
    this.hints = grove.add.graphics();
    this.glows = grove.layers.inWorld(grove.add.container(0, 0, [this.hints]).setDepth(depths.glows));
    this.lantern = new Lantern(grove, this.glows, depths.lantern);
    this.fires = hollowNight.torches.map((torch, index) => ({
      torch,
      view: new TorchView(grove, torch, hollowTorch, depthForY(torch.y), this.glows),
      radius: torchR?.[index] ?? 0,
      life: flameLife?.[index] ?? 0,
    }));
  }

  /** The fires burn on while a panel pauses the fight. */
  sync(time: number): void {
    const { delta } = this.grove.game.loop;
    const seconds = time / 1000;
    const clouded = moonPhase(this.grove.viewing.wave) === 'clouded';
    this.dark = easeTowards(this.dark, clouded ? fullDarkness : 0, 0.03, delta);
    // Comes before the dark is drawn, because `lights` reads the place and radius that the lantern
    // works out here.
    this.lantern.follow(seconds, delta);
    this.hints.clear();
    this.fires.forEach((fire, index) => {
      // Moves the radius on first, since the flame and the hint below are both chosen by it.
      this.tend(fire, index, delta);
      const burns = fire.radius > 2;
      // A burning flame never drops under 0.55, so a small fire can still be seen. At half the
      // full radius the strength is 0.55 + 0.225 = 0.775.
      fire.view.burn(burns ? 0.55 + (0.45 * fire.radius) / fullRadius : 0, seconds);
      // Hints appear only in a clouded phase, at torches that are out. Each ring takes 1.25 s, and
      // neighbours run a quarter of a cycle apart.
      if (clouded && !burns) this.drawHint(fire.torch, seconds / 1.25 + index / 4);
    });
    this.darkness.draw(this.dark, () => this.lights(seconds));
  }

  torchSpot(index: number): CanvasPoint | undefined {
    return this.fires[index]?.view.top;
  }

  layout(world: WorldFit): void {
    this.darkness.layout(world);
  }

  destroy(): void {
    for (const { view } of this.fires) view.destroy();
    this.lantern.destroy();
    // Takes the hint rings along, as they are a child of this container.
    this.glows.destroy();
    this.darkness.destroy();
  }

  private tend(fire: Fire, index: number, delta: number): void {
    const { torchR, flameLife } = this.grove.viewing;
    const life = flameLife?.[index] ?? 0;
    // Flame life that leaps up means new fuel. From 40 to 39 or 41 nothing happens, but from 40 to
    // 90 the torch flares. `fire.life` must be updated after the comparison.
    if (life > fire.life + 1) this.flare(fire.torch);
    fire.life = life;
    fire.radius = easeTowards(fire.radius, torchR?.[index] ?? 0, 0.2, delta);
  }

  private flare({ x, y }: WorldPoint): void {
    const glow = addGlow(this.grove, ember).setPosition(x, y - 0.6 * hollowTorch.height);
    this.glows.add(glow.setDisplaySize(54, 54).setAlpha(0.8));
    // `setDisplaySize` works by setting the scale, so growth is relative to that: 54 wide becomes
    // 216. The glow removes itself at the end.
    this.grove.tweens.add({
      targets: glow,
      scale: 4 * glow.scale,
      alpha: 0,
      duration: 600,
      onComplete: () => glow.destroy(),
    });
  }

  /** A ring that spreads from the foot of a torch that wants lighting. */
  private drawHint({ x, y }: WorldPoint, cycles: number): void {
    // Runs from 0 to 1 and starts again. Halfway the ring is 55 wide and 33 high, at an opacity of
    // 0.35; it reaches 80 as it vanishes.
    const spread = cycles % 1;
    const w = 30 + 50 * spread;
    this.hints.lineStyle(2.5, ember, 0.7 * (1 - spread)).strokeEllipse(x, y, w, w * flat);
  }

  /** The same ellipses by which the rules tell what can be seen. */
  private lights(seconds: number): Light[] {
    const round = ({ x, y }: WorldPoint, r: number): Light => ({ x, y, rx: r, ry: r * flat });
    const lights = lamps.map((lamp) => round(lamp, lamp.r * lampFlicker(seconds, lamp.x)));
    const carried = this.lantern.light;
    if (carried) lights.push(round(carried, carried.r * (1 + 0.04 * Math.sin(6 * seconds))));
    this.fires.forEach(({ torch, radius }, index) => {
      if (radius <= 0.5) return;
      const r = radius * torchFlicker(seconds, index);
      // Moving the middle down by `lift` and adding the same to the half height keeps the upper
      // edge in place and stretches the light downwards only. With r = 100 and a lift of 10 it
      // reaches from 60 above the torch to 80 below it.
      const lift = lightLift(radius);
      lights.push({ x: torch.x, y: torch.y + lift, rx: r, ry: r * flat + lift });
    });
    return lights;
  }
}
