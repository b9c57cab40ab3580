// The painting of the square, and one container in the painting's units for all that stands in it.
import type { GameObjects, Scene } from 'phaser';
import { sfx } from '../../ui/audio.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import type { Visit } from '../../ui/screen/visit.ts';
import { legible } from '../../ui/text.ts';
import { CLICKABLE } from '../../ui/theme.ts';
import { onClick } from '../../ui/widgets/press.ts';
import { buildVillageBackdrop } from '../shared/village-backdrop.ts';
import type { Point, Visible } from './spots.ts';

type Placeable = GameObjects.GameObject & { setDepth(depth: number): unknown };

export interface Stage {
  readonly scene: Scene;
  readonly visit: Visit;
  put<Thing extends Placeable>(thing: Thing, depth: number): Thing;
  /** Runs now and whenever the canvas shows another part of the painting. */
  onLayout(place: (visible: Visible) => void): void;
  /** The size of letters in units of the painting. */
  letters(size: number): number;
  /** Where a point of the painting lies in the design frame. */
  inFrame(point: Point): Point;
}

/** `withDais` has the backdrop bring the Clearing's dais. */
export function buildStage(screen: MenuScreen, withDais: boolean): Stage {
  const { scene, root } = screen;
  const backdrop = buildVillageBackdrop(scene, { dais: withDais });
  const world = scene.add.container();
  screen.onLayout(() => {
    backdrop.layout(scene.scale.width, scene.scale.height);
    const { x, y } = backdrop.onArt(0, 0);
    world.setPosition(x, y).setScale(backdrop.scale());
  });
  return {
    scene,
    visit: screen,
    put: (thing, depth) => {
      thing.setDepth(depth);
      world.add(thing).sort('depth');
      return thing;
    },
    onLayout: (place) => screen.onLayout(() => place(backdrop.visible())),
    letters: (size) => legible(size, 'label', backdrop.scale() / root.scaleX),
    inFrame: (point) => {
      const { x, y } = backdrop.onArt(point.x, point.y);
      return { x: (x - root.x) / root.scaleX, y: (y - root.y) / root.scaleY };
    },
  };
}

export interface Handlers {
  press(): void;
  hover(on: boolean): void;
}

type Target = GameObjects.Container | GameObjects.Zone | GameObjects.Image;

/** For the further parts of something that the keys reach already. */
export function answerPointer<Thing extends Target>(thing: Thing, { press, hover }: Handlers): Thing {
  thing.setInteractive(CLICKABLE);
  thing.on('pointerover', () => hover(true)).on('pointerout', () => hover(false));
  onClick(thing.scene, thing, press);
  return thing;
}

export const answerPresses = <Thing extends Target>(thing: Thing, handlers: Handlers): Thing =>
  keyStop(answerPointer(thing, handlers), { press: handlers.press });

export const withSelectSound = (go: () => void) => (): void => {
  sfx.select();
  go();
};

/** Swells under the pointer and sinks back. */
export function growOnHover(thing: Target, scale = 1, by = 1.12): Handlers['hover'] {
  let tween: Phaser.Tweens.Tween | undefined;
  return (on) => {
    tween?.stop();
    const [duration, ease] = on ? [120, 'Back.easeOut'] : [160, 'Sine.easeOut'];
    tween = thing.scene?.tweens.add({ targets: thing, scale: on ? scale * by : scale, duration, ease });
  };
}

/** For tweens that go to and fro for ever. */
export const swinging = { yoyo: true, repeat: -1, ease: 'Sine.easeInOut' } as const;
