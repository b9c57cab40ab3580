// A night on a floor: it stays dark, and each torch burns as brightly as the creature beside it feeds it.
import type Phaser from 'phaser';
import { torchTarget, type NightLayout, type Torch } from '../../../td/content/night-lights.ts';
import { toScreenY } from '../../../td/content/roads.ts';
import { depthForY } from '../../battle/geometry.ts';
import type { CanvasPoint, WorldFit, WorldPoint } from '../../battle/points.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { easeTowards } from '../easing.ts';
import type { FloorScene } from '../floor-scene.ts';
import { Darkness, fullDarkness, lampFlicker, torchFlicker, type Light } from './darkness.ts';
import { TorchView, type TorchLook } from './torch-view.ts';

const torchLooks: Readonly<Record<Torch['kind'], TorchLook>> = {
  brazier: { key: 'torch_tripod', height: 40, foot: 0.97, bowl: 0.1, flame: 18 },
  stake: { key: 'torch_stake', height: 31, foot: 0.97, bowl: 0.06, flame: 11 },
};

/** What a ground with this night names among its `groundPictures`. */
export const floorNightPictures = Object.values(torchLooks).map(({ key }) => key);

const depths = { dark: 6.985, glows: 6.996 } as const;
/** Of what shines through the dark. */
export const overDarkness = depths.dark + 0.0005;
/** A torch that is fed by a creature of this range has its full flame. */
const strongRange = 170;

/** A circle on the ground. */
export type RoundLight = WorldPoint & { r: number };

export class FloorNight implements BattleUnit {
  private readonly darkness: Darkness;
  private readonly glows: Phaser.GameObjects.Container;
  /** `radius` follows that of the rules softly. */
  private readonly torches: { torch: Torch; view: TorchView; radius: number }[];

  /** `moreLights` are those that come and go with the story, in world units. */
  constructor(
    private readonly floor: FloorScene,
    private readonly night: NightLayout,
    private readonly moreLights: () => readonly RoundLight[] = () => [],
  ) {
    const { w, h, scale } = floor.backdrop();
    const painting = { ...floor.art({ x: 0, y: 0 }), w: w * scale, h: h * scale };
    this.darkness = new Darkness(floor, { painting, depth: depths.dark });
    this.glows = floor.layers.inWorld(floor.add.container().setDepth(depths.glows));
    this.torches = night.torches.map((torch) => {
      const at = floor.art(torch);
      const depth = depthForY(at.y + (torch.front ?? 0));
      return {
        torch,
        view: new TorchView(floor, at, torchLooks[torch.kind], depth, this.glows),
        radius: torch.low,
      };
    });
  }

  /** The fires burn on while a panel pauses the fight. */
  sync(time: number): void {
    const { torchR } = this.floor.viewing;
    const seconds = time / 1000;
    this.torches.forEach((one, index) => {
      const { low } = one.torch;
      one.radius = easeTowards(one.radius, torchR?.[index] ?? low, 0.2, this.floor.game.loop.delta);
      const fullness = Math.min(
        1.3,
        (one.radius - low) / Math.max(1, torchTarget(one.torch, strongRange) - low),
      );
      one.view.burn(0.75 + 0.45 * fullness, seconds);
    });
    this.darkness.draw(torchR ? fullDarkness : 0, () => this.lights(seconds));
  }

  /** For the ground's hook of the same name. */
  torchSpot(index: number): CanvasPoint | undefined {
    return this.floor.viewing.torchR && this.torches[index]?.view.top;
  }

  layout(world: WorldFit): void {
    this.darkness.layout(world);
  }

  destroy(): void {
    for (const { view } of this.torches) view.destroy();
    this.glows.destroy();
    this.darkness.destroy();
  }

  private lights(seconds: number): Light[] {
    const { floor } = this;
    const scale = floor.artScale();
    const lamps = this.night.lamps.map((lamp) => ({
      ...floor.art(lamp),
      r: lamp.r * scale * lampFlicker(seconds, lamp.x),
    }));
    const torches = this.torches.map(({ torch, radius }, index) => ({
      ...floor.art(torch),
      r: radius * scale * torchFlicker(seconds, index),
    }));
    return [...lamps, ...torches, ...this.moreLights()].map(({ x, y, r }) => ({
      x,
      y,
      rx: r,
      ry: toScreenY(floor.floorSpec(), r),
    }));
  }
}
