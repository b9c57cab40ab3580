// What the game draws past the framework looks as the framework would draw it.
import type { Game, GameObjects } from 'phaser';
import { expect, it } from 'vitest';
import { open, useBrowser } from './game.ts';

declare const __game: Game;

type Draw = () => void;
type Drawn = GameObjects.GameObject & { list?: Drawn[]; _renderSteps: Draw[] };

useBrowser();

it('pictures, groups and still vector pictures of a fight look as the framework draws them', async () => {
  const { page } = await open('/play?scene=grove', {}, 'Grove');
  const { swapped, same } = await page.evaluate(async () => {
    const { loop, scene, renderer } = __game;
    loop.callback = () => {};
    scene.update = () => {};
    const shoot = (): Promise<string> =>
      new Promise((done) => {
        renderer.snapshot((image) => done((image as HTMLImageElement).src));
        __game.step(loop.time, 0);
      });
    // Vector pictures are kept from the second frame on.
    await shoot();
    await shoot();
    const own = await shoot();
    let count = 0;
    const swap = (objects: Drawn[]): void => {
      for (const object of objects) {
        const kind = Object.getPrototypeOf(object) as { renderWebGL?: Draw };
        const framework = Object.getPrototypeOf(kind) as { renderWebGL?: Draw };
        if (Object.hasOwn(kind, 'renderWebGL') && framework.renderWebGL) {
          object._renderSteps = [framework.renderWebGL];
          count++;
        }
        swap(object.list ?? []);
      }
    };
    swap(scene.getScene('Grove').children.list as Drawn[]);
    return { swapped: count, same: (await shoot()) === own };
  });
  expect(swapped).toBeGreaterThan(50);
  expect(same).toBe(true);
});
