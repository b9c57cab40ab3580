// The last boss of the story stays where he fell, breathing, until his last words are said.
import type Phaser from 'phaser';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import type { ScreenPoint } from '../../../td/content/road-maps.ts';
import type { SimEvent } from '../../../td/state/events.ts';
import { bakePicture } from '../../../render/pictures.ts';
import { clipNames } from '../../../ombrel/clips.ts';
import { canvasToWorld } from '../../battle/geometry.ts';
import type { BattleUnit } from '../../battle/units.ts';
import type { Village } from './village.ts';

export class FallenBoss implements BattleUnit {
  /** In floor units, within a layer of its own. */
  private body: Armature | undefined;
  /** A boss was killed: the event comes just before the figure is offered. */
  private justFell = false;

  constructor(private readonly village: Village) {}

  get light(): (ScreenPoint & { r: number }) | undefined {
    const { body } = this;
    return body && { x: body.x, y: body.y, r: 130 * body.alpha };
  }

  /** Takes a dying monster's figure over if it is that boss. His kind also walks in the horde. */
  keep(slug: string, figure: Armature): boolean {
    const { battle, config, day } = this.village;
    if (!config.watcherFights || slug !== day?.stop.boss || !this.justFell) return false;
    const { s } = battle.worldFit();
    const { x, y } = canvasToWorld(figure);
    const layer = battle.layers.inWorld(battle.add.container().setDepth(figure.depth));
    layer.add(figure.setPosition(x, y).setScale(figure.scaleX / s, figure.scaleY / s));
    this.body = figure;

    const falls = Math.min(1.8, 0.47 * (figure.findAnimation(clipNames.die)?.duration ?? 0));
    battle.time.delayedCall(1000 * falls, () => {
      if (this.body !== figure) return;
      // After a long frame the clip lags behind this timer, and he must not be stopped on his feet.
      figure.setTimeScale(1).setAnimation(0, clipNames.die, false);
      figure.updatePose(falls);
      figure.setTimeScale(0);
      battle.tweens.add({
        targets: figure,
        scaleY: 1.02 * figure.scaleY,
        duration: 1600,
        ease: 'Sine.easeInOut',
        yoyo: true,
        repeat: -1,
      });
    });
    this.snapThreads(layer, x, y - 40);
    return true;
  }

  onEvent(event: SimEvent): void {
    this.justFell = event.kind === 'killed' && event.boss;
  }

  still(): void {
    if (this.body) this.village.battle.tweens.killTweensOf(this.body);
  }

  /** `then` follows once the body has faded, or at once without one. */
  fade(then: () => void): void {
    const { body } = this;
    if (!body) return then();
    this.still();
    const onComplete = (): void => {
      this.destroy();
      then();
    };
    this.village.battle.tweens.add({
      targets: body,
      alpha: 0,
      duration: 1600,
      ease: 'Sine.easeIn',
      onComplete,
    });
  }

  destroy(): void {
    this.body?.destroy();
    this.body = undefined;
  }

  private snapThreads(layer: Phaser.GameObjects.Container, x: number, y: number): void {
    const { battle } = this.village;
    const mote = bakePicture(battle, 'thread_mote', [16, 16], (g) =>
      g.fillStyle(0xffffff, 0.35).fillCircle(8, 8, 7).fillStyle(0xffffff).fillCircle(8, 8, 3.5),
    );
    const motes = battle.add.particles(x, y, mote, {
      quantity: 3,
      frequency: 40,
      duration: 1100,
      lifespan: { min: 700, max: 1400 },
      speedY: { min: -260, max: -120 },
      speedX: { min: -70, max: 70 },
      scale: { start: 1, end: 0.2 },
      alpha: { start: 1, end: 0 },
      tint: [0x8a6bd6, 0xb27be0, 0xd9b8ff],
      blendMode: 'ADD',
    });
    layer.add(motes);
    battle.time.delayedCall(2800, () => motes.destroy());
  }
}
