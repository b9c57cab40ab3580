/*
 * Pins what `validateReplayFile` and `readReplay` make of sound, odd and broken files. A file of
 * the wrong shape or too large gives undefined, while bytes that cannot be unpacked or parsed make
 * `readReplay` fail. The cases start from one small sound run and change it.
 */
import { gzipSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { mostReplayBytes, readReplay, validateReplayFile } from './read-file.ts';

const run = {
  v: 1,
  kind: 'run',
  ground: 'clearing',
  ticks: 0,
  hash: '',
  commands: [],
  setup: { seed: 'ñandú' },
};

test.each<object>([
  { v: 2 },
  { kind: 'stop' },
  { ground: 'arena' },
  { ticks: -1 },
  { ticks: 3.5 },
  { hash: 7 },
  { commands: {} },
  { setup: { seed: 7 } },
  { setup: null },
  { kind: 'match', board: 2 },
  { version: 1.6 },
])('a file with %j is refused', (fields) => {
  expect(validateReplayFile({ ...run, ...fields })).toBeUndefined();
});

// Optional fields that make no sense are dropped without refusing the file. A run keeps even a
// `board` of 5, although a match with board 2 is refused.
test.each<[object, object]>([
  [{ rules: 0 }, {}],
  [{ rules: 2.5 }, {}],
  [
    { rules: 17, board: 5 },
    { rules: 17, board: 5 },
  ],
  [
    { worn: { crystal: 'crystal-moss', trunks: 7, hat: 'x' }, otherWorn: [] },
    { worn: { crystal: 'crystal-moss' } },
  ],
  [{ looks: {}, otherLooks: ['a'] }, { otherLooks: ['a'] }],
])('a file with %j is taken with %j', (fields, kept) => {
  // A dropped field must be gone, not left as undefined, which `toEqual` would let pass.
  expect(validateReplayFile({ ...run, ...fields })).toStrictEqual({ ...run, ...kept });
});

// Long and hard enough to pack that it is unpacked in many slices, some of which part a letter.
const long = { ...run, looks: Array.from({ length: 20_000 }, (_, n) => `é${Math.sin(n)}★`) };
const packed = gzipSync(JSON.stringify(long));

test('a file reads the same packed and plain', async () => {
  expect(await readReplay(new Blob([packed]))).toEqual(long);
  expect(await readReplay(new Blob([JSON.stringify(long)]))).toEqual(long);
});

test.each([
  ['cut off', packed.subarray(0, 5000)],
  ['nothing but its first bytes', packed.subarray(0, 2)],
  ['no JSON', '<!doctype html>'],
  ['empty', ''],
])('a file that is %s is damaged', async (_, bytes) => {
  await expect(readReplay(new Blob([bytes]))).rejects.toThrow('the file is damaged');
});

test('a huge file is refused, however small it is packed', async () => {
  // Trailing spaces are valid JSON, so size is the one reason to refuse this. They also pack to
  // very little, so the limit must hold for the unpacked bytes.
  const huge = JSON.stringify(run) + ' '.repeat(mostReplayBytes);
  expect(await readReplay(new Blob([huge]))).toBeUndefined();
  expect(await readReplay(new Blob([gzipSync(huge, { level: 1 })]))).toBeUndefined();
});
