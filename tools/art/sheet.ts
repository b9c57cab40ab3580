// npm run art:sheet -- FOLDER [out.png] [--size 160] [--back "#9cbb84"] [--only NAME]: a folder's pictures on one sheet to look at.
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';
import { assets } from './hashes.ts';

const args = process.argv.slice(2);
/**
 * Cuts the flag and its value out of `args` and returns the value. A flag at the very end has no
 * value and gives the default.
 */
const option = (name: string, otherwise: string): string => {
  const at = args.indexOf(`--${name}`);
  return at < 0 ? otherwise : (args.splice(at, 2)[1] ?? otherwise);
};
const cell = Number(option('size', '160'));
const back = option('back', '#9cbb84');
const only = option('only', '');
/**
 * This must come after the options are read: only then are the folder and the output name the
 * first words left.
 */
const [folder = '', out = 'look.png'] = args;

/**
 * Subfolders are searched too, so a name here is a path below the folder, and `only` can match any
 * part of it.
 */
const names = readdirSync(join(assets, folder), { recursive: true })
  .map(String)
  .filter((name) => /\.(png|jpg|svg)$/.test(name) && name.includes(only))
  .filter((name) => statSync(join(assets, folder, name)).isFile())
  .sort();
/**
 * With cells of 160, 1560 / 160 gives 9 columns, so 20 pictures take 3 rows. A cell wider than the
 * sheet still gets one column.
 */
const columns = Math.max(1, Math.min(names.length, Math.floor(1560 / cell)));
const rows = Math.ceil(names.length / columns);
const label = 16;

/**
 * The ampersand goes first, or the one in a fresh `&lt;` would be escaped again.
 */
const escape = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
const tiles = await Promise.all(
  names.map(async (name, at) => {
    // The 12 pixels less leave a margin of at least 6 on each side; small pictures keep their
    // size.
    const input = await sharp(join(assets, folder, name))
      .resize(cell - 12, cell - 12, { fit: 'inside', withoutEnlargement: true })
      .png()
      .toBuffer({ resolveWithObject: true });
    // Centres the picture in its cell: one 100 wide in a cell of 160 starts 30 in.
    const left = (at % columns) * cell + Math.round((cell - input.info.width) / 2);
    const top = Math.floor(at / columns) * (cell + label) + Math.round((cell - input.info.height) / 2);
    return { input: input.data, left, top };
  }),
);
const labels = names
  .map((name, at) => {
    const x = (at % columns) * cell + cell / 2;
    const y = Math.floor(at / columns) * (cell + label) + cell + 8;
    // Only the end of a long path is kept, 26 characters for a cell of 160, as that part holds the
    // file name.
    return `<text x="${x}" y="${y}" font-size="11" font-family="sans-serif" text-anchor="middle" fill="#222">${escape(name.slice(-Math.floor(cell / 6)))}</text>`;
  })
  .join('');
const width = columns * cell;
const height = rows * (cell + label);
await sharp({ create: { width, height, channels: 3, background: back } })
  .composite([
    ...tiles,
    { input: Buffer.from(`<svg width="${width}" height="${height}">${labels}</svg>`), left: 0, top: 0 },
  ])
  .png()
  .toFile(out);
console.log(`${names.length} pictures on ${out}`);
