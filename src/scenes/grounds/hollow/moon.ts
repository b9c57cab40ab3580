// The moon of the Hollow Night: three clouds slide over it when it hides, and a line tells of every change.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { addSmoothImage } from '../../../render/pictures.ts';
import { moonPhase, type MoonPhase } from '../../../td/content/night-lights.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import { rimmedStyle } from '../../../ui/text.ts';
import { hudFrame } from '../../battle/camera.ts';
import { addToHud, hudDepths } from '../../battle/hud/gauges.ts';
import type { WorldPoint } from '../../battle/points.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { easeTowards } from '../easing.ts';
import type { GroveScene } from '../grove-scene.ts';

export const moonCloudKey = 'hollow_cloud';

/** In a picture that is `of` wide. */
const painted = { x: 1100, y: 105, of: 1672 } as const;

/** Where each cloud rests beside the moon, how slowly it sways, and from how far aside it comes. */
const clouds = [
  { dx: -70, dy: 20, scale: 1.05, flipped: false, drift: 9, from: -360 },
  { dx: 75, dy: -5, scale: 0.9, flipped: true, drift: 7, from: 380 },
  { dx: 0, dy: 55, scale: 0.85, flipped: false, drift: 11, from: -420 },
] as const;

/**
 * Any phase besides 'clouded' and 'full' is told as the moon coming out.
 */
function phaseLine(phase: MoonPhase): string {
  if (phase === 'clouded') return translate('The moon is hidden - light the torches!');
  return phase === 'full' ? translate('Full moon - the werewolf hunts') : translate('The moon comes out');
}

export class Moon implements BattleUnit {
  private readonly sky: Phaser.GameObjects.Container;
  private readonly images: Phaser.GameObjects.Image[];
  private readonly banner: Phaser.GameObjects.Text;
  private readonly at: WorldPoint;
  /**
   * Since it starts as 'clear', a fight that opens under a clear moon announces nothing, while one
   * that opens in another phase does so on the first frame.
   */
  private phase: MoonPhase = 'clear';
  /** From 0, a clear moon, to 1. */
  private cover = 0;

  constructor(private readonly grove: GroveScene) {
    const { x, y, w } = grove.pictureFrame();
    // Turns a spot in the painting into world coordinates. Both axes are scaled by the width, so
    // the picture must keep its proportions: at a width of 836 the offsets halve to 550 and 52.5.
    this.at = { x: x + (painted.x * w) / painted.of, y: y + (painted.y * w) / painted.of };
    // Without the cloud picture the list stays empty, and the change of phase is told by the
    // banner alone.
    this.images = (hasTexture(grove, moonCloudKey) ? clouds : []).map(({ scale, flipped }) =>
      addSmoothImage(grove, moonCloudKey).setScale(scale).setFlipX(flipped),
    );
    this.sky = grove.layers.inWorld(grove.add.container(0, 0, this.images).setDepth(-19).setAlpha(0));
    this.banner = grove.add
      .text(0, 190, '', rimmedStyle(30, '#ffd9a0', 7))
      .setOrigin(0.5)
      .setAlpha(0);
    addToHud(grove, this.banner, hudDepths.face);
  }

  frame(time: number, delta: number): void {
    const phase = moonPhase(this.grove.viewing.wave);
    // Compared before the new phase is stored, so each change is announced once and not on every
    // frame.
    if (phase !== this.phase) this.announce(phaseLine(phase));
    this.phase = phase;
    this.cover = easeTowards(this.cover, phase === 'clouded' ? 1 : 0, 0.025, delta);
    this.drawClouds(time / 1000);
  }

  layout(): void {
    // Only the banner belongs to the screen; the clouds lie in the world beside the painted moon.
    this.banner.x = hudFrame.w / 2;
  }

  destroy(): void {
    this.sky.destroy();
  }

  private drawClouds(seconds: number): void {
    // Smooths the start and end of the slide: a cover of 0.25 gives about 0.16, and 0.5 gives 0.5.
    const closed = this.cover ** 2 * (3 - 2 * this.cover);
    // Opacity runs ahead of the movement and is full once `closed` passes about 0.71, so the
    // clouds are solid before they come to rest.
    this.sky.setAlpha(Math.min(1, 1.4 * closed));
    this.images.forEach((image, n) => {
      // Images were made from `clouds` in the same order, so each index has its entry.
      const { dx, dy, drift, from } = clouds[n]!;
      // At 0 a cloud stands its whole `from` aside, at 1 it has reached its rest. It sways by 10
      // either way; a larger `drift` is slower, with 9 taking about 57 s for one sway. Adding `n`
      // keeps the clouds out of step.
      image.x = this.at.x + dx + from * (1 - closed) + 10 * Math.sin(seconds / drift + n);
      image.y = this.at.y + dy + 3 * Math.sin(seconds / (1.7 * drift) + 2 * n);
    });
  }

  private announce(text: string): void {
    const { banner } = this;
    const { tweens } = this.grove;
    // Stops both tweens of an earlier line; its late fade would otherwise hide the new one too
    // soon.
    tweens.killTweensOf(banner);
    banner.setText(text).setAlpha(0).setScale(0.7);
    tweens.add({ targets: banner, alpha: 1, scale: 1, duration: 350, ease: 'Back.easeOut' });
    // Starts long after the 350 ms entrance is over, so the two never pull at the opacity
    // together. The line is gone after 3.3 s.
    tweens.add({ targets: banner, alpha: 0, delay: 2600, duration: 700 });
  }
}
