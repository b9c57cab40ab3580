// npx tsx tools/art/skeleton/lineup.ts MODULE... [--out x.png]: figures side by side, large, at the size of a fight and as silhouettes.
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import sharp from 'sharp';
import { LOOKS, PLAIN, type Look } from '../figures/monsters/kit.ts';
import { build, type Figure } from './figure.ts';
import { canvas, show } from './show.ts';

const args = process.argv.slice(2);
const option = (name: string, otherwise: string): string => {
  const at = args.indexOf(`--${name}`);
  return at < 0 ? otherwise : (args.splice(at, 2)[1] ?? otherwise);
};
/**
 * A look that is absent or not in LOOKS falls back to PLAIN.
 */
const out = option('out', '/tmp/lineup.png'),
  only = option('only', ''),
  look = LOOKS[option('look', '') as keyof typeof LOOKS] ?? PLAIN;
/**
 * Figures from all modules share this record, so when two have the same name the one loaded later
 * replaces the first.
 */
const all: Record<string, (look: Look) => Figure> = {};
for (const module of args)
  Object.assign(
    all,
    ((await import(pathToFileURL(resolve(module)).href)) as { monsters: typeof all }).monsters,
  );
const names = Object.keys(all).filter((name) => only.split(',').some((part) => name.includes(part)));
/**
 * The width must hold both the cells of 400 and the small row at 110 a figure: 30 figures need
 * 3300, more than six cells' 2400. The extra 200 in height is for the two strips below.
 */
const cell = 400,
  columns = Math.min(6, names.length),
  rows = Math.ceil(names.length / columns),
  width = Math.max(columns * cell, names.length * 110),
  height = rows * cell + 200;
const large = canvas(width, height);
// the small ones are painted at four times their size and reduced, as a sharp screen does
const small = canvas(width * 2, 200),
  dark = canvas(width * 2, 200);
// Figures are built one after another, and each is shown on all three canvases.
for (const [i, name] of names.entries()) {
  const made = await build(all[name](look));
  const { height: high } = made.file;
  show(
    made,
    'action/idle/normal',
    0,
    large,
    ((i % columns) + 0.5) * cell,
    (Math.floor(i / columns) + 0.93) * cell,
    300 / high,
  );
  // Halved later, a step of 220 becomes 110, and 116 becomes 58.
  for (const to of [small, dark]) show(made, 'action/idle/normal', 0, to, i * 220 + 110, 170, 116 / high);
}
// Overwrites red, green and blue but leaves alpha, so each figure keeps its soft outline and turns
// into a flat dark shape.
for (let i = 0; i < dark.pixels.length; i += 4) dark.pixels.fill(30, i, i + 3);
const raw = (c: typeof large) =>
  sharp(Buffer.from(c.pixels.buffer), { raw: { width: c.width, height: c.height, channels: 4 } });
/**
 * Halves both sides, which turns the doubled canvas width into the sheet's own and 200 into a
 * strip of 100.
 */
const reduced = async (c: typeof large) =>
  raw(c)
    .resize(c.width / 2, c.height / 2)
    .png()
    .toBuffer();
// The strips start where the large cells end, the coloured one above the dark one.
await sharp({ create: { width, height, channels: 3, background: '#C9B48A' } })
  .composite([
    { input: await raw(large).png().toBuffer(), left: 0, top: 0 },
    { input: await reduced(small), left: 0, top: rows * cell },
    { input: await reduced(dark), left: 0, top: rows * cell + 100 },
  ])
  .png()
  .toFile(out);
