// npx tsx tools/art/skeleton/strip.ts MODULE FIGURE [--out x.png] [--clip NAME] [--size 200] [--look ember]: key poses of a figure's clips.
import { writeFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import sharp from 'sharp';
import { LOOKS, PLAIN, type Look } from '../figures/monsters/kit.ts';
import { build, type Figure } from './figure.ts';
import { lengthOf } from './model.ts';
import { canvas, show } from './show.ts';
import { writeSkeletonBinary } from './write.ts';

const args = process.argv.slice(2);
/**
 * Takes the option and its value out of args, so every option must be read before the module and
 * figure names are taken by position. An option at the very end without a value gets the default.
 */
const option = (name: string, otherwise: string): string => {
  const at = args.indexOf(`--${name}`);
  return at < 0 ? otherwise : (args.splice(at, 2)[1] ?? otherwise);
};
const out = option('out', '/tmp/strip.png'),
  only = option('clip', ''),
  size = Number(option('size', '180')),
  columns = Number(option('columns', '9')),
  look = option('look', '');
const [module = '', name = ''] = args;
const drawn = (await import(pathToFileURL(resolve(module)).href)) as {
  monsters: Record<string, (look: Look) => Figure>;
};
/**
 * A look without an entry in LOOKS falls back to PLAIN.
 */
const made = await build(drawn.monsters[name](LOOKS[look as keyof typeof LOOKS] ?? PLAIN));
console.log(
  `${name}: page ${made.packed.width} x ${made.packed.height}, skeleton ${(writeSkeletonBinary(made.file).length / 1024).toFixed(0)} KB, ${made.file.bones.length} bones`,
);
/**
 * The figure's height fills 62% of a row, which leaves room for raised limbs and the label. At
 * size 180 that is 111.6 pixels, in cells 225 wide.
 */
const scale = (size * 0.62) / made.file.height,
  wide = Math.round(size * 1.25);
/**
 * Accepts several parts split by commas; a clip stays if its name contains one of them.
 */
const clips = made.file.clips.filter((clip) => only.split(',').some((part) => clip.name.includes(part)));
const rows = clips.length;
const width = columns * wide,
  height = rows * size;
const to = canvas(width, height);
const labels: string[] = [];
clips.forEach((clip, row) => {
  const length = lengthOf(clip);
  for (let i = 0; i < columns; i++) {
    // The first column shows the start and the last the full length, so nine columns step by an
    // eighth. This needs at least two columns.
    const t = (i / (columns - 1)) * length;
    show(made, clip.name, t, to, (i + 0.54) * wide, (row + 0.92) * size, scale);
    labels.push(
      `<text x="${i * wide + 4}" y="${row * size + 14}">${i === 0 ? clip.name : t.toFixed(2)}</text>`,
    );
  }
});
/**
 * Starts at the same 0.92 of the row as the feet above; change both together.
 */
const ground = clips
  .map(
    (_, row) => `<rect y="${(row + 0.92) * size}" width="${width}" height="${size * 0.08}" fill="#b9a274"/>`,
  )
  .join('');
const back = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="#C9B48A"/>${ground}<g font-size="12" font-family="sans-serif" fill="#222">${labels.join('')}</g></svg>`;
writeFileSync(
  out,
  await sharp(Buffer.from(back))
    .composite([{ input: Buffer.from(to.pixels.buffer), raw: { width, height, channels: 4 } }])
    .png()
    .toBuffer(),
);
