// What the game draws past Phaser looks as Phaser would draw it.
import type { Game, GameObjects, Scene } from 'phaser';
import { expect, it } from 'vitest';
import type { Armature } from '../../src/ombrel/skeleton/armature.ts';
import type { ChimeraPool } from '../../src/ombrel/monsters/chimera-loader.ts';
import { open, useBrowser } from './game.ts';

declare const __game: Game;

type Draw = () => void;
/**
 * The render steps are internal to Phaser; the test replaces them to choose who draws an object.
 */
type Drawn = GameObjects.GameObject & { list?: Drawn[]; _renderSteps: Draw[] };
/** Circles and ellipses that are not commands of the vector picture they belong to. */
type Rounds = GameObjects.Graphics & { values: number[]; used: number };

interface Fight extends Scene {
  monsters: { views: Map<number, { slug: string; obj?: Armature }>; figures: ChimeraPool };
  effects: Record<'rings' | 'glows' | 'sparks', object[]> & { frame(time: number, delta: number): void };
}

useBrowser();

it('pictures, groups and rounds of a fight look as Phaser draws them', async () => {
  const { page } = await open('/play?scene=grove', { paints: true }, 'Grove');
  const { swapped, same } = await page.evaluate(async () => {
    const { loop, scene, renderer } = __game;
    // The loop and the scenes stand still, so two shots can differ only by what the test changes.
    // Frames come from shoot alone.
    loop.callback = () => {};
    scene.update = () => {};
    const shoot = (): Promise<string> =>
      new Promise((done) => {
        // The snapshot is asked for before the step, because it is taken when that step renders.
        // The source holds the whole image as text, so equal strings mean equal pictures.
        renderer.snapshot((image) => done((image as HTMLImageElement).src));
        __game.step(loop.time, 0);
      });
    const { effects } = scene.getScene('Grove') as unknown as Fight;
    // One of each kind, so that rounds are sure to be in the picture. The frame call with no time
    // passing draws them without ageing them.
    effects.rings.push({ x: 500, y: 400, t: 0.3, color: 0xff6a2a });
    effects.glows.push({ x: 600, y: 420, t: 0.2 });
    effects.sparks.push({ x: 700, y: 380, vx: 20, vy: 10, t: 0.1, size: 9, color: 0x8fd8f5 });
    effects.frame(0, 0);
    await shoot();
    const own = await shoot();
    // A round takes seven numbers: middle, half width, half height, rim, colour and alpha. Phaser
    // wants full widths, hence the doubling. A rim of 0 means filled; 14 numbers in use are two
    // rounds.
    const toCommands = (g: Rounds): void => {
      for (let at = 0; at < g.used; at += 7) {
        const [x = 0, y = 0, w = 0, h = 0, rim = 0, color = 0, alpha] = g.values.slice(at, at + 7);
        if (rim) g.lineStyle(rim, color, alpha).strokeEllipse(x, y, 2 * w, 2 * h);
        else g.fillStyle(color, alpha).fillEllipse(x, y, 2 * w, 2 * h);
      }
    };
    let count = 0;
    const swap = (objects: Drawn[]): void => {
      for (const object of objects) {
        // A class with a renderWebGL of its own draws past Phaser, and the class it extends has
        // Phaser's method. Objects without such an override are left alone.
        const kind = Object.getPrototypeOf(object) as { renderWebGL?: Draw };
        const phaser = Object.getPrototypeOf(kind) as { renderWebGL?: Draw };
        if (Object.hasOwn(kind, 'renderWebGL') && phaser.renderWebGL) {
          // Phaser draws only a picture's commands, so without this the rounds would be missing
          // from the second shot.
          if ('used' in object) toCommands(object as unknown as Rounds);
          object._renderSteps = [phaser.renderWebGL];
          count++;
        }
        swap(object.list ?? []);
      }
    };
    swap(scene.getScene('Grove').children.list as Drawn[]);
    return { swapped: count, same: (await shoot()) === own };
  });
  // Had nothing been swapped, both shots would be equal and prove nothing.
  expect(swapped).toBeGreaterThan(50);
  expect(same).toBe(true);
});

it('a figure that a fallen monster leaves looks like a new one', async () => {
  const { page } = await open('/play?scene=grove', { paints: true }, 'Grove');
  const { again, same } = await page.evaluate(async () => {
    const fight = __game.scene.getScene('Grove') as unknown as Fight;
    const { views, figures } = fight.monsters;
    let { now } = fight.time;
    // Plays the fight on in steps of 100 ms until a monster has its figure. The short real wait
    // between them lets loading go on.
    while (![...views.values()].some(({ obj }) => obj)) {
      fight.update((now += 100), 100);
      await new Promise((resolve) => setTimeout(resolve, 5));
    }
    const { slug } = [...views.values()].find(({ obj }) => obj)!;
    const { loop, scene, renderer } = __game;
    loop.callback = () => {};
    scene.update = () => {};
    const shoot = (figure: Armature): Promise<string> =>
      new Promise((done) => {
        // Same place and same step of the pose for every shot, so only what the figure has kept
        // from its earlier life can differ.
        figure.setPosition(640, 420).updatePose(0.1);
        renderer.snapshot((image) => done((image as HTMLImageElement).src));
        __game.step(loop.time, 0);
      });
    const worn = figures.take(slug);
    const fresh = await shoot(worn);
    // Alters whatever could cling to a used figure: its look, its place in the drawing order, its
    // speed, its blending and its animation.
    worn.setAlpha(0.4).setRotation(1).setScale(-1, 2).setDepth(7);
    Object.assign(worn, { flash: 0.8, shade: 0.5, timeScale: 3 });
    worn.animationState.defaultBlend = 0.5;
    worn.setAnimation(0, 'defense/hit-die', false);
    figures.giveBack(worn);
    // Must differ from the first shot; otherwise the comparison would not show whether the figure
    // is seen at all.
    const gone = await shoot(worn);
    const next = figures.take(slug);
    // The pool has to hand out the very same object again, or a new figure would pass the test
    // without any resetting.
    return { again: next === worn && gone !== fresh, same: (await shoot(next)) === fresh };
  });
  expect(again).toBe(true);
  expect(same).toBe(true);
});

it('a text shows the accents of its capitals, and is as high as its lines', async () => {
  const { page } = await open('/play?scene=guide', {}, 'Guide');
  const { top, height, line, cut } = await page.evaluate(() => {
    const style = { fontFamily: 'Fredoka', fontSize: '17px', fontStyle: '500', resolution: 2 };
    const text = __game.scene.getScene('Guide').add.text(0, 50, 'ÁÉÑ', style);
    const { canvas, context, height } = text;
    // The topmost row of pixels in the text's canvas. Anything drawn there means that an accent
    // touches the edge.
    const firstRow = context.getImageData(0, 0, canvas.width, 1).data;
    const cut = firstRow.some((value) => value > 0);
    return { top: text.getTopLeft().y, height, line: text.getTextMetrics().fontSize, cut };
  });
  expect({ top, height, cut }).toEqual({ top: 50, height: line, cut: false });
});
