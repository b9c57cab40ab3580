/*
 * Writes one small figure in both layouts, reads each back with the reader that the game's source
 * holds, and puts the same expectations to both results. The figure mixes the cases where the
 * layouts differ or a mistake would hide: a bone with its own scale, a name with a letter outside
 * ASCII, an empty slot, a path unlike its key, and a vertex held by two bones. Values must come
 * back exactly, so new numbers in it should survive both single precision and the JSON writer's
 * rounding to three decimals.
 */
import { expect, it } from 'vitest';
import { readSkeletonBinary } from '../../../src/ombrel/skeleton/skeleton-binary.ts';
import { readSkeletonJson } from '../../../src/ombrel/skeleton/skeleton-json.ts';
import type { SkeletonFile } from './model.ts';
import { writeSkeletonBinary, writeSkeletonJson } from './write.ts';

// numbers that single precision holds exactly
const figure: SkeletonFile = {
  width: 200,
  height: 300,
  bones: [
    { name: 'root', parent: -1, x: 0, y: 0, scale: 1.5 },
    { name: 'arm', parent: 0, x: 12.5, y: -3 },
    { name: 'hånd', parent: 1, x: 0.25, y: 40 },
  ],
  slots: [
    { name: 'shadow', bone: 0, attachment: 'shadow' },
    { name: 'arm', bone: 1, attachment: 'arm' },
    { name: 'fx', bone: 2, attachment: null },
  ],
  attachments: [
    { slot: 0, key: 'shadow', path: 'shadow', x: 1, y: 2, width: 64, height: 8 },
    { slot: 2, key: 'spark', path: 'sparks/one', x: 0, y: 0, width: 10, height: 10 },
    {
      slot: 1,
      key: 'arm',
      path: 'arm',
      uvs: [0, 0, 1, 0, 0.5, 1],
      triangles: [0, 1, 2],
      vertices: [
        [[1, -4, 8, 1]],
        [[1, 4, 8, 1]],
        [
          [1, 0, -20, 0.25],
          [2, 0, 5, 0.75],
        ],
      ],
    },
  ],
  clips: [
    {
      name: 'action/wave',
      slots: [
        {
          slot: 2,
          kind: 'attachment',
          keys: [
            [0, null],
            [0.5, 'spark'],
          ],
        },
        {
          slot: 0,
          kind: 'alpha',
          keys: [
            [0, 1],
            [1, 0.2],
          ],
        },
      ],
      bones: [
        {
          bone: 1,
          kind: 'rotate',
          keys: [
            [0, 0],
            [0.25, -200.5],
            [2, 0],
          ],
        },
        {
          bone: 1,
          kind: 'scale',
          keys: [
            [0, 1, 1],
            [0.5, 1.25, 0.75],
          ],
        },
        {
          bone: 2,
          kind: 'translate',
          keys: [
            [0, 0, 0],
            [1, 30, -4],
          ],
        },
      ],
    },
  ],
};

it.each([
  ['binary', () => readSkeletonBinary(writeSkeletonBinary(figure))],
  ['JSON', () => readSkeletonJson(JSON.parse(writeSkeletonJson(figure)))],
])('a figure written as %s reads back equal', (_, read) => {
  const data = read();
  expect([data.width, data.height]).toEqual([200, 300]);
  // A bone without a scale must read as 1 on both axes, though the JSON leaves it out and the
  // binary writes it. In UTF-8 'hånd' takes five bytes for four letters, which catches a length
  // counted in letters.
  expect(
    data.bones.map(({ name, parent, x, y, scaleX, scaleY }) => [name, parent, x, y, scaleX, scaleY]),
  ).toEqual([
    ['root', -1, 0, 0, 1.5, 1.5],
    ['arm', 0, 12.5, -3, 1, 1],
    ['hånd', 1, 0.25, 40, 1, 1],
  ]);
  expect(
    data.slots.map(({ name, boneIndex, attachmentName, blend }) => [name, boneIndex, attachmentName, blend]),
  ).toEqual([
    ['shadow', 0, 'shadow', 0],
    ['arm', 1, 'arm', 0],
    ['fx', 2, null, 0],
  ]);
  const skin = data.skins[0]!.slots;
  // Looks up an attachment whether the reader keeps its slots and keys in maps or in plain
  // objects.
  const at = (slot: number, key: string) => {
    const of = skin instanceof Map ? skin.get(slot) : (skin as Record<number, unknown>)[slot];
    return (of instanceof Map ? of.get(key) : (of as Record<string, unknown>)[key]) as unknown;
  };
  expect(at(0, 'shadow')).toMatchObject({
    type: 'region',
    path: 'shadow',
    x: 1,
    y: 2,
    width: 64,
    height: 8,
    scaleX: 1,
  });
  // The key 'spark' differs from the path here, the one case where the JSON carries a path of its
  // own.
  expect(at(2, 'spark')).toMatchObject({ path: 'sparks/one' });
  const mesh = at(1, 'arm') as {
    uvs: Float32Array;
    triangles: Uint16Array;
    vertices: Float32Array;
    boneLinks: number[];
  };
  expect([...mesh.uvs]).toEqual([0, 0, 1, 0, 0.5, 1]);
  expect([...mesh.triangles]).toEqual([0, 1, 2]);
  // For each vertex the number of links, then the bones: [1, 1], [1, 1] and [2, 1, 2].
  expect([...mesh.boneLinks]).toEqual([1, 1, 1, 1, 2, 1, 2]);
  // Three numbers per link, x, y and weight, in the order of boneLinks. The third vertex therefore
  // gives six.
  expect([...mesh.vertices]).toEqual([-4, 8, 1, 4, 8, 1, 0, -20, 0.25, 0, 5, 0.75]);
  const clip = data.findAnimation('action/wave')!;
  // The length comes from the latest key of all tracks, the rotation's at 2; the others end at 1
  // or sooner.
  expect(clip.duration).toBe(2);
  expect(clip.timelines).toHaveLength(5);
  // Order is left open, as the writers group tracks by owner. The angle of -200.5 must not be
  // wrapped into a half turn, or the arm would swing the other way.
  expect(clip.timelines).toEqual(
    expect.arrayContaining([
      expect.objectContaining({ kind: 'attachment', slot: 2 }),
      expect.objectContaining({
        kind: 'rotate',
        bone: 1,
        keys: expect.arrayContaining([expect.objectContaining({ t: 0.25, angle: -200.5 })]),
      }),
      expect.objectContaining({
        kind: 'scale',
        bone: 1,
        keys: expect.arrayContaining([expect.objectContaining({ t: 0.5, x: 1.25, y: 0.75 })]),
      }),
      expect.objectContaining({ kind: 'translate', bone: 2 }),
    ]),
  );
});
