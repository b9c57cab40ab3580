/*
 * Holds the asset manifest against the files under public/assets: that each one exists, that keys
 * do not collide, and that images have their declared size. The tests collect offenders and expect
 * an empty list, so a failure names them.
 */
import { existsSync } from 'node:fs';
import sharp from 'sharp';
import { expect, it } from 'vitest';
import { manifest } from './index.ts';

const path = (file: string): string => `public/assets/${file}`;

it('every file that the game loads is there', () => {
  expect(manifest.filter(({ file }) => !existsSync(path(file))).map(({ file }) => file)).toEqual([]);
});

it('no two files share a key', () => {
  // Sounds have their own key space; an image and a sheet share one and may not clash.
  const keys = manifest.map(({ key, kind }) => `${kind === 'sound' ? 'sound' : 'data'} ${key}`);
  expect(keys.filter((key, at) => keys.indexOf(key) !== at)).toEqual([]);
});

it('pictures have the size that the game counts on', async () => {
  const measured = manifest.filter(({ width, kind }) => width !== undefined && kind === 'image');
  const wrong = await Promise.all(
    measured.map(async ({ file, width, height }) => {
      const size = await sharp(path(file)).metadata();
      return size.width === width && size.height === height ? [] : [`${file}: ${size.width}x${size.height}`];
    }),
  );
  expect(wrong.flat()).toEqual([]);
});
