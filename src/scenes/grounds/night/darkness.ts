// The dark of a night: one layer over the ground, out of which every light cuts a soft hole.
import Phaser from 'phaser';
import { addGradient, addRoundGradient } from '../../../render/gradients.ts';
import type { Area } from '../../../ui/screen/fit.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import type { WorldFit, WorldPoint } from '../../battle/points.ts';
import { reflectedShare } from '../reflections.ts';

/** An ellipse of the world that is lit. */
export interface Light extends WorldPoint {
  rx: number;
  ry: number;
}

export interface NightPlan {
  /** In world units. Its reflection is as dark. */
  painting: Area;
  depth: number;
  /** So many units at the painting's top are sky, and stay lighter. */
  sky?: number;
}

/** How much of the ground the deepest night hides. */
export const fullDarkness = 0.8;

const nightBlue = 0x060a1c;
/** Soft edges need few pixels. */
const resolution = 0.5;
/** A light's radius falls on `edge`. Nobody aims at what stands beyond it, so it has to look dark there. */
const brush = { key: 'night_light_brush', size: 256, edge: 0.94 } as const;
/** Around every light the dark thins out over `reach` units more, or a small lamp would be a hole punched in it. */
const spill = { key: 'night_light_spill', size: 128, reach: 64 } as const;
const skyFade = { key: 'night_sky_fade', w: 4, h: 128 } as const;
// oxfmt-ignore
const brushStops = [[0, 1], [0.8 * brush.edge, 1], [0.92 * brush.edge, 0.85], [brush.edge, 0.45], [1, 0]] as const;
// oxfmt-ignore
const spillStops = [[0, 1], [0.35, 0.82], [0.5, 0.56], [0.65, 0.28], [0.82, 0.08], [1, 0]] as const;
// oxfmt-ignore
const skyStops = [[0, 0.75], [0.55, 0.45], [1, 0]] as const;
const { ERASE } = Phaser.BlendModes;

export class Darkness {
  private readonly layer: Phaser.GameObjects.RenderTexture;
  /** The part of the world that it covers. */
  private readonly area: Area;

  constructor(
    battle: BattleScene,
    private readonly plan: NightPlan,
  ) {
    const { x, y, w, h } = plan.painting;
    const beyond = h * reflectedShare;
    this.area = { x, y: y - beyond, w, h: h + 2 * beyond };
    addRoundGradient(battle, brush.key, brush.size, brushStops);
    addRoundGradient(battle, spill.key, spill.size, spillStops);
    addGradient(battle, skyFade.key, [skyFade.w, skyFade.h], skyStops);
    this.layer = battle.add.renderTexture(
      0,
      0,
      Math.ceil(w * resolution),
      Math.ceil(this.area.h * resolution),
    );
    this.layer.setOrigin(0).setDepth(plan.depth).setVisible(false);
  }

  /** Every frame. While nothing is dark it costs nothing. */
  draw(opacity: number, lights: () => readonly Light[]): void {
    const { layer } = this;
    layer.setAlpha(opacity).setVisible(opacity > 0.01);
    if (!layer.visible) return;
    layer.clear().fill(nightBlue);
    if (this.plan.sky) this.lightenSky(this.plan.sky);
    for (const light of lights()) {
      // A torch that is going out spills less and less.
      const reach = Math.min(spill.reach, 2 * light.rx);
      this.erase(brush, light, light.rx / brush.edge, light.ry / brush.edge);
      this.erase(spill, light, light.rx + reach, light.ry + 0.8 * reach);
    }
    layer.render();
  }

  /** From the painting's upper edge down, and as far up into the reflection. */
  private lightenSky(sky: number): void {
    const { layer } = this;
    const edge = (this.plan.painting.y - this.area.y) * resolution;
    const scale = { x: layer.width / skyFade.w, y: (sky * resolution) / skyFade.h };
    for (const scaleY of [scale.y, -scale.y]) {
      const fade = { scaleX: scale.x, scaleY, originX: 0, originY: 0, blendMode: ERASE };
      layer.stamp(skyFade.key, undefined, 0, edge, fade);
    }
  }

  private erase({ key, size }: { key: string; size: number }, at: WorldPoint, rx: number, ry: number): void {
    const { x, y } = this.area;
    const perUnit = (2 * resolution) / size;
    const hole = { scaleX: rx * perUnit, scaleY: ry * perUnit, blendMode: ERASE };
    this.layer.stamp(key, undefined, (at.x - x) * resolution, (at.y - y) * resolution, hole);
  }

  layout({ s, ox, oy }: WorldFit): void {
    const { x, y } = this.area;
    this.layer.setPosition(ox + x * s, oy + y * s).setScale(s / resolution);
  }

  destroy(): void {
    this.layer.destroy();
  }
}

/** A lamp breathes a little, each in its own time. */
export const lampFlicker = (seconds: number, x: number): number => 1 + 0.03 * Math.sin(2.3 * seconds + x);

export const torchFlicker = (seconds: number, torch: number): number =>
  1 + 0.025 * Math.sin(9 * seconds + 2 * torch) + 0.015 * Math.sin(23 * seconds + torch);
