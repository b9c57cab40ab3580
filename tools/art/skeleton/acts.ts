// npx tsx tools/art/skeleton/acts.ts MODULE... [--out x.png] [--only NAME]: for each figure the moments that must read at once.
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import sharp from 'sharp';
import { PLAIN, type Look } from '../figures/monsters/kit.ts';
import { build, type Figure } from './figure.ts';
import { canvas, show } from './show.ts';

/**
 * Each entry is one column of the sheet, from left to right, with the time given in the clip's own
 * units.
 */
const MOMENTS: readonly (readonly [clip: string, time: number])[] = [
  ['action/idle/normal', 0.4],
  ['action/move-forward', 0],
  ['action/move-forward', 0.12],
  ['action/move-forward', 0.24],
  ['action/move-forward', 0.36],
  ['attack/melee/normal-attack', 0.18],
  ['attack/melee/normal-attack', 0.28],
  ['attack/melee/normal-attack', 0.33],
  ['attack/melee/normal-attack', 0.5],
  ['defense/hit-by-normal', 0.08],
  ['defense/hit-die', 0.1],
  ['defense/hit-die', 0.35],
  ['defense/hit-die', 0.6],
  ['battle/get-buff', 0.45],
  ['attack/ranged/cast-high', 0.4],
];
const args = process.argv.slice(2);
/**
 * Reading an option also removes it from `args`, so both options must be read before the loop
 * below takes the remaining words as modules.
 */
const option = (name: string, otherwise: string): string => {
  const at = args.indexOf(`--${name}`);
  return at < 0 ? otherwise : (args.splice(at, 2)[1] ?? otherwise);
};
const out = option('out', '/tmp/acts.png'),
  only = option('only', '');
const figures: [string, (look: Look) => Figure][] = [];
for (const module of args) {
  const { monsters } = (await import(pathToFileURL(resolve(module)).href)) as {
    monsters: Record<string, (look: Look) => Figure>;
  };
  // `only` may hold several parts with commas between them. When it is empty the split gives one
  // empty part, which every name includes, so all figures stay.
  figures.push(
    ...Object.entries(monsters).filter(([name]) => only.split(',').some((part) => name.includes(part))),
  );
}
const wide = 190,
  high = 180;
/**
 * Fifteen moments of 190 make the sheet 2850 wide, with one row of 180 for each figure.
 */
const to = canvas(wide * MOMENTS.length, high * figures.length);
for (const [row, [, figure]] of figures.entries()) {
  const made = await build(figure(PLAIN));
  // A figure without a clip leaves that cell empty instead of moving the later ones up, so a
  // column shows the same moment in every row. Dividing 112 by the figure's height evens out tall
  // and short figures.
  for (const [i, [clip, t]] of MOMENTS.entries())
    if (made.file.clips.some((row) => row.name === clip))
      show(made, clip, t, to, (i + 0.52) * wide, (row + 0.9) * high, 112 / made.file.height);
}
/**
 * The strips start at the same 0.9 of a row that the figures are placed at; for the second row
 * that is 342.
 */
const ground = figures
  .map((_, row) => `<rect y="${(row + 0.9) * high}" width="100%" height="${high * 0.1}" fill="#b9a274"/>`)
  .join('');
// The figures are handed over as raw RGBA from the whole underlying buffer, so `pixels` must span
// that buffer from its start.
await sharp(
  Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${to.width}" height="${to.height}"><rect width="100%" height="100%" fill="#C9B48A"/>${ground}</svg>`,
  ),
)
  .composite([
    { input: Buffer.from(to.pixels.buffer), raw: { width: to.width, height: to.height, channels: 4 } },
  ])
  .png()
  .toFile(out);
