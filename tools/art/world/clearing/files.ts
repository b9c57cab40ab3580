// From a drawing of the Clearing to its files.
import { png, sheet } from '../../kit/shapes.ts';
import type { Picture } from '../../product.ts';
import { repaint } from '../brush.ts';
import { finish } from '../ground.ts';
import { grove, type Season } from '../grove.ts';
import type { Pic } from '../props.ts';

export const clearing = (name: string, season: () => Season): Picture => ({
  file: `${name}.webp`,
  width: 2560,
  height: 1440,
  draw: async () => {
    const chosen = season(),
      [paint, crisp] = grove(chosen);
    return finish(await repaint(png(paint)), png(crisp), chosen.mood);
  },
});

export const prop = (name: string, width: number, height: number, draw: () => string): Picture => ({
  file: `props/${name}.png`,
  width,
  height,
  raster: 'resvg',
  draw: () => sheet(width, height, draw()),
});

/** What grows in front of the fighters: the lowest rows of a drawing as large as the Clearing. */
export const foreground = (name: string, draw: () => string): Picture =>
  prop(name, 2560, 180, () => `<g transform="translate(0 -1260)">${draw()}</g>`);

/** A finished prop as a drawing that can be painted over. */
export const drawingOf = ([svg]: Pic): string => svg.replace(/^<svg[^>]*>|<\/svg>$/g, '');
