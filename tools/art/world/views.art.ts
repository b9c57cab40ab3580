// Backdrops of the menus and of the intro's story.
import { png } from '../kit/shapes.ts';
import type { Picture } from '../product.ts';
import { repaint } from './brush.ts';
import { finish } from './ground.ts';
import type { View } from './scene.ts';
import * as view from './views.ts';

const WIDTH = 1280;

const backdrop = (name: string, paint: () => View): Picture => ({
  file: `${name}.png`,
  width: WIDTH,
  height: 720,
  draw: async () => {
    const [under, crisp, mood] = paint(),
      painted = await repaint(png(under, WIDTH), { len: 7, wid: 2.2, n: 110000 });
    return finish(painted, png(crisp, WIDTH), mood);
  },
});

export const products: Picture[] = [
  backdrop('splash_a', view.village),
  backdrop('intro_square', view.square),
  backdrop('intro_treeline', view.treeline),
  backdrop('intro_omen', view.omen),
  backdrop('intro_crossroads', view.crossroads),
  backdrop('intro_forest', view.forest),
];
