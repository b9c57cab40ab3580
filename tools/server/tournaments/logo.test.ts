/*
 * Draws pictures in each encoding that logoKind takes and checks the kind it names, the limit on
 * either side, and a file that is cut short.
 */
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { logoKind } from './logo.ts';

const picture = (width: number, height: number, channels: 3 | 4 = 3) =>
  sharp({ create: { width, height, channels, background: '#84a' } });

test.each([
  ['png', 'png', (size: [number, number]) => picture(...size).png()],
  ['jpeg', 'jpeg', (size: [number, number]) => picture(...size).jpeg()],
  [
    'jpeg',
    'progressive jpeg',
    (size: [number, number]) =>
      picture(...size)
        .withExif({})
        .jpeg({ progressive: true }),
  ],
  ['webp', 'webp', (size: [number, number]) => picture(...size).webp()],
  ['webp', 'lossless webp', (size: [number, number]) => picture(...size).webp({ lossless: true })],
  [
    'webp',
    'webp with a frame',
    (size: [number, number]) =>
      picture(...size, 4)
        .withExif({})
        .webp(),
  ],
])('%s: a %s is taken up to 2048 pixels', async (kind, _, draw) => {
  expect(logoKind(await draw([2048, 3]).toBuffer())).toBe(kind);
  // One side is too long in each, so a reader that mixed up or skipped a side would be noticed.
  for (const size of [
    [2049, 3],
    [3, 2049],
  ] as const) {
    const large = await draw([...size]).toBuffer();
    expect(() => logoKind(large)).toThrow('2048 pixels');
  }
});

// Twenty bytes still show the start of a JPEG, so the kind is found and it is the size reader that
// runs off the end.
test('a picture that breaks off before it tells its size is refused', async () => {
  const whole = await picture(9, 9).jpeg().toBuffer();
  expect(() => logoKind(whole.subarray(0, 20))).toThrow('2048 pixels');
});
