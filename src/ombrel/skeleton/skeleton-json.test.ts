/*
 * Feeds small literals and the shared walker figure to the text reader and checks the defaults,
 * indexes and vertex lists that come out. Curves and colours are tested directly on their own
 * parsers.
 */
import { describe, expect, it } from 'vitest';
import { walkerJson } from './fixture.ts';
import { parseCurve, parseHexColour, type SkeletonJson } from './json-layout.ts';
import { readSkeletonJson } from './skeleton-json.ts';

describe('readSkeletonJson', () => {
  it('reads nothing as an empty skeleton', () => {
    expect(readSkeletonJson({})).toMatchObject({ bones: [], slots: [], width: 0, height: 0 });
  });

  it('resolves names, with a stand-in for those that match nothing', () => {
    const data = readSkeletonJson({
      bones: [{ name: 'late', parent: 'root' }, { name: 'root' }, { name: 'arm', parent: 'root' }],
      slots: [
        { name: 'arm', bone: 'arm' },
        { name: 'lost', bone: 'nowhere' },
      ],
      ik: [{ name: 'reach', bones: ['arm', 'nowhere'], target: 'root', bendPositive: false }],
      skins: [{ name: 'default', attachments: { nowhere: { x: {} }, arm: { glove: { name: 'mitten' } } } }],
      animations: {
        wave: {
          bones: { nowhere: { rotate: [{ time: 9 }] }, arm: { scale: [{ time: 0.5, x: 2 }] } },
          deform: { unknown: { arm: { glove: [{ time: 2 }] } } },
        },
      },
    });
    // "late" names a parent that is listed after it and so becomes a root; "arm" finds "root" at
    // index 1.
    expect(data.bones.map((bone) => bone.parent)).toEqual([-1, -1, 1]);
    // An unknown bone name falls back to the first bone, here and in the constraint below.
    expect(data.slots.map((slot) => slot.boneIndex)).toEqual([2, 0]);
    expect(data.ik[0]).toMatchObject({ bones: [2, 0], target: 1, bendSign: -1 });
    expect(data.skins[0]?.slots.get(0)?.get('glove')).toMatchObject({ name: 'mitten', path: 'mitten' });
    expect(data.skins[0]?.slots.size).toBe(1);
    const wave = data.findAnimation('wave');
    // The key at 9 belongs to an unknown bone and does not count; the deform key at 2 is the last
    // one left.
    expect(wave?.duration).toBe(2);
    expect(wave?.timelines[0]).toMatchObject({ kind: 'scale', bone: 2, keys: [{ x: 2, y: 1 }] });
  });

  it('parts the weights of a mesh from its points', () => {
    const data = readSkeletonJson(walkerJson);
    const tail = data.skins[0]?.slots.get(data.findSlotIndex('tail'))?.get('tail');
    // The six vertices have 1, 1, 2, 2, 1 and 1 links, 8 in all: 8 triples make 24 numbers, and a
    // deform key holds 8 pairs, 16 numbers.
    expect(tail).toMatchObject({ weighted: true, verticesLength: 24 });
    expect(tail && 'boneLinks' in tail ? tail.boneLinks : null).toEqual([
      1, 7, 1, 7, 2, 7, 8, 2, 7, 8, 1, 8, 1, 8,
    ]);
    const deform = data
      .findAnimation('walk')
      ?.timelines.find((timeline) => timeline.kind === 'vertexOffsets');
    expect(deform).toMatchObject({ length: 16 });
  });

  it('refuses skins that are no list', () => {
    expect(() => readSkeletonJson({ skins: { default: {} } } as unknown as SkeletonJson)).toThrow('skins');
  });

  // A lone number is cx1, and the rest default to 0, 1, 1; a list is cut to its first four
  // numbers.
  it.each([
    [{}, null],
    [{ curve: 'stepped' }, 'stepped'],
    [{ curve: 0.25 }, [0.25, 0, 1, 1]],
    [{ curve: [0.1, 0.2, 0.3, 0.4, 0.5] }, [0.1, 0.2, 0.3, 0.4]],
  ])('reads the curve %o', (key, curve) => expect(parseCurve(key)).toEqual(curve));

  it('reads colours with and without their alpha', () => {
    expect(parseHexColour('ff000080')).toEqual({ r: 1, g: 0, b: 0, a: 128 / 255 });
    expect(parseHexColour('ff0000').a).toBe(1);
  });
});
