// The picture of one page of the walkthrough: the ground behind, and ways to set things on it and move them.
import type { GameObjects, Scene, Types } from 'phaser';
import type { FieldFit } from '../../../fx/shots.ts';
import type { TeamGround } from '../../../net/team/teams.ts';
import { addCutout } from '../../../ui/drawing/cutout.ts';
import { overlayDepth } from '../../../ui/screen/frame-layer.ts';
import type { Visit } from '../../../ui/screen/visit.ts';
import { fitText, rimmedStyle } from '../../../ui/text.ts';
import { COLORS } from '../../../ui/theme.ts';
import { pagerPicture } from '../../shared/intro-pager.ts';
import { miniatures, type Miniature, type Point } from './miniature.ts';

const { w, h, lower, radius } = pagerPicture;

/** For the fight's own effects, which lie on the canvas and not in a container. */
export const effectDepth = overlayDepth.dialog + 1;

/** All places are from the picture's middle. Whatever is started here ends when the page is left. */
export class Diorama {
  readonly scene: Scene;
  readonly miniature: Miniature;
  /** Units of the picture for each pixel of the painting. */
  readonly m: number;

  constructor(
    readonly view: GameObjects.Container,
    readonly shown: Visit,
    readonly ground: TeamGround,
    veil: number,
  ) {
    this.scene = view.scene;
    const usual = miniatures[ground];
    this.miniature = lower > 0 ? { ...usual, ...usual.low } : usual;
    const { picture, window } = this.miniature;
    this.m = w / window.w;
    const frame = [-w / 2, -h / 2, w, h, radius] as const;
    const g = this.scene.add
      .graphics()
      .fillStyle(0x0b0b12, veil)
      .fillRoundedRect(...frame);
    view.add(g.lineStyle(4, COLORS.outline).strokeRoundedRect(...frame));
    void shown
      .whileHere(addCutout(this.scene, picture, { w, h, radius, window }))
      .then((image) => image && view.addAt(image, 0));
  }

  /** Where a pixel of the painting lies. */
  at({ x, y }: Point): Point {
    const { window } = this.miniature;
    return { x: (x - window.x) * this.m - w / 2, y: (y - window.y) * this.m - h / 2 };
  }

  /** So far across the picture, and so many units over its lower edge. */
  across(share: number, above: number): Point {
    return { x: (share - 0.5) * w, y: h / 2 - above };
  }

  add<Thing extends GameObjects.GameObject | undefined>(thing: Thing): Thing {
    if (thing) this.view.add(thing);
    return thing;
  }

  /** A name and a smaller line under a figure's feet. */
  caption({ x, y }: Point, name: string, color: string, line: string): void {
    this.add(fitText(this.scene.add.text(x, y + 19, name, rimmedStyle(16, color)).setOrigin(0.5), 190, 11));
    this.add(
      fitText(this.scene.add.text(x, y + 38, line, rimmedStyle(14, '#ffffff', 3)).setOrigin(0.5), 226, 10),
    );
  }

  tween(config: Types.Tweens.TweenBuilderConfig): void {
    const tween = this.scene.tweens.add(config);
    this.shown.onLeave(() => tween.isDestroyed() || tween.stop());
  }

  bob(thing: { y: number }, by: number, duration: number): void {
    this.tween({ targets: thing, y: thing.y - by, duration, yoyo: true, repeat: -1, ease: 'Sine.easeInOut' });
  }

  every(delay: number, callback: () => void): void {
    const timer = this.scene.time.addEvent({ delay, loop: true, callback });
    this.shown.onLeave(() => timer.remove());
  }

  eachFrame(frame: (time: number, delta: number) => void): void {
    this.scene.events.on('update', frame);
    this.shown.onLeave(() => this.scene.events.off('update', frame));
  }

  /** How the picture lies on the canvas. */
  fit(): FieldFit {
    const { tx, ty, scaleX } = this.view.getWorldTransformMatrix();
    return { ox: tx, oy: ty, s: scaleX };
  }
}
