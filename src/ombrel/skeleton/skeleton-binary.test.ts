/*
 * Builds small binary skeletons byte by byte and checks what `readSkeletonBinary` makes of them.
 * The format has no field names or markers, so the order of the writes is the format itself: one
 * field too many or too few shifts everything after it. `figure` writes all that comes before the
 * animations and leaves the file open, so each test must add the animation count and whatever
 * follows it. The last test reads single numbers through `BinaryInput`.
 */
import { describe, expect, it } from 'vitest';
import { BinaryInput } from './binary-input.ts';
import { readSkeletonBinary } from './skeleton-binary.ts';

/** Writes the fields of a binary skeleton one after another. */
class Bytes {
  private readonly list: number[] = [];

  byte(...values: number[]): this {
    this.list.push(...values);
    return this;
  }
  /**
   * DataView writes big-endian unless told otherwise, and that is the byte order of the format.
   */
  float(...values: number[]): this {
    for (const value of values) {
      const view = new DataView(new ArrayBuffer(4));
      view.setFloat32(0, value);
      this.list.push(...new Uint8Array(view.buffer));
    }
    return this;
  }
  /**
   * Writes seven bits a byte, lowest first, with the top bit set on all but the last: 128 becomes
   * 0x80, 0x01. `>>> 0` turns -1 into 4294967295, which takes five bytes; without it the loop
   * would not run and -1 would be pushed as it is.
   */
  varint(...values: number[]): this {
    for (const value of values) {
      let rest = value >>> 0;
      for (; rest > 0x7f; rest >>>= 7) this.list.push((rest & 0x7f) | 0x80);
      this.list.push(rest);
    }
    return this;
  }
  /**
   * The prefix is the length plus one, so "body" starts with 5. It counts UTF-16 units and not
   * bytes, which agrees with the encoded text for ASCII only.
   */
  text(...values: string[]): this {
    for (const value of values) this.varint(value.length + 1).byte(...new TextEncoder().encode(value));
    return this;
  }
  done(): Uint8Array {
    return Uint8Array.from(this.list);
  }
}

const WHITE = [255, 255, 255, 255];
/**
 * References into the string table count from 1, because 0 stands for no string.
 */
const [STRINGS, BODY, CLOAK] = [['body', 'cloak'], 1, 2];

/** Everything before the animations: two bones, two slots, a region and a mesh, an event that sounds. */
function figure(nonessential: boolean): Bytes {
  const file = new Bytes().text('hash', '3.8.99').float(0, 0, 200, 300).byte(Number(nonessential));
  if (nonessential) file.float(30).text('images', 'audio');
  file.varint(STRINGS.length).text(...STRINGS);

  // `parent` is a list so that the root can leave the field out altogether. The eight floats are
  // rotation, x, y, two scales, two shears and length.
  const bone = (name: string, parent: number[], y: number, mode: number): void => {
    file
      .text(name)
      .varint(...parent)
      .float(0, 0, y, 1, 1, 0, 0, 50)
      .varint(mode)
      .byte(0);
    if (nonessential) file.byte(...WHITE);
  };
  file.varint(2);
  bone('root', [], 0, 0);
  bone('spine', [0], 40, 3);

  file.varint(2);
  file
    .text('body')
    .varint(1)
    .byte(...WHITE, ...WHITE)
    .varint(BODY, 0);
  // The last four colour bytes are the dark colour. Four times 255, as in the slot before, means
  // there is none.
  file.text('cloak').varint(1).byte(255, 0, 0, 128, 0, 1, 2, 3).varint(CLOAK, 1);

  // The bend is a signed byte, so 0xff reads as -1. The order is 2, and 1, 1, 0 are one bone, its
  // index and the target.
  file.varint(1).text('reach').varint(2).byte(0).varint(1, 1, 0).float(0.5, 0).byte(0xff, 0, 0, 0);
  file.varint(0, 0);

  file.varint(2);
  // Slot 0 holds one attachment under the key "body". The zeros for its own name and its path make
  // both fall back on that key.
  file
    .varint(0, 1, BODY, 0)
    .byte(0)
    .varint(0)
    .float(90, 1, 2, 1, 1, 60, 80)
    .byte(...WHITE);
  file
    .varint(1, 1, CLOAK, 0)
    .byte(2)
    .varint(0)
    .byte(...WHITE);
  // Three vertices give six floats of u, v. The triangle indices are two bytes each, high byte
  // first.
  file.varint(3).float(0, 0, 1, 0, 0, 1).varint(3).byte(0, 0, 0, 1, 0, 2);
  // Each vertex gives its number of bones, then index, x, y and weight for each. The counts 1, 2
  // and 1 make four links, hence the 12 numbers expected of the mesh.
  file.byte(1).varint(1, 1).float(5, 6, 1).varint(2, 0).float(1, 2, 0.5).varint(1).float(3, 4, 0.5);
  file.varint(1, 1).float(7, 8, 1).varint(3);
  // A reader that did not consume these would take them for the count of further skins.
  if (nonessential) file.varint(2).byte(0, 0, 0, 1).float(10, 10);

  file.varint(0);
  // The integer is zigzag coded, so 1 reads as -1. Volume and balance follow because the event
  // names a sound.
  file.varint(1, BODY, 1).float(0.5).text('thud', 'thud.ogg').float(1, 0);
  return file;
}

describe('readSkeletonBinary', () => {
  it.each([false, true])('reads bones, slots, skins and events (for editors: %s)', (nonessential) => {
    const data = readSkeletonBinary(figure(nonessential).varint(0).done());
    expect(data).toMatchObject({
      version: '3.8.99',
      height: 300,
      imagesPath: nonessential ? 'images' : null,
    });
    expect(data.bones[1]).toMatchObject({
      name: 'spine',
      parent: 0,
      y: 40,
      length: 50,
      transform: 'unscaled',
    });
    expect(data.slots[0]).toMatchObject({ boneIndex: 1, dark: null, attachmentName: 'body' });
    expect(data.slots[1]).toMatchObject({ color: { r: 1, g: 0, a: 128 / 255 }, blend: 1 });
    expect(data.slots[1]?.dark).not.toBeNull();
    expect(data.ik[0]).toMatchObject({ order: 2, bones: [1], target: 0, mix: 0.5, bendSign: -1 });
    expect(data.skins).toHaveLength(1);
    const attachments = data.skins[0]!.slots;
    expect(attachments.get(0)?.get('body')).toMatchObject({
      path: 'body',
      rotation: 90,
      x: 1,
      y: 2,
      width: 60,
    });
    expect(attachments.get(1)?.get('cloak')).toMatchObject({
      weighted: true,
      boneLinks: [1, 1, 2, 0, 1, 1, 1],
      verticesLength: 12,
      hullCount: 3,
      triangles: Uint16Array.of(0, 1, 2),
    });
    expect(data.events[0]).toMatchObject({ name: 'body', int: -1, string: 'thud', volume: 1 });
  });

  it('reads every kind of timeline and stays in step', () => {
    const file = figure(false).varint(1).text('wave');
    // Slots: an attachment, a colour that jumps, a colour with a second one.
    file.varint(1, 0, 3);
    file.byte(0).varint(2).float(0).varint(BODY).float(0.25).varint(0);
    // The first key ends in a curve byte, 1 for stepped. The last key of a timeline has none, as
    // nothing comes after it.
    file
      .byte(1)
      .varint(2)
      .float(0)
      .byte(...WHITE, 1)
      .float(0.5)
      .byte(0, 0, 0, 0);
    file
      .byte(2)
      .varint(1)
      .float(0)
      .byte(...WHITE, 9, 9, 9, 9);
    // Bones: a turn that eases, a stretch.
    file.varint(1, 1, 2);
    // Curve byte 2 announces four floats, which stand between the first key and the second.
    file.byte(0).varint(2).float(0, 10).byte(2).float(0.25, 0, 0.75, 1).float(1, 20);
    file.byte(2).varint(1).float(0, 1.5, 2);
    // IK, transform constraints, and a path timeline that only lasts.
    file.varint(1, 0, 1).float(0, 0.25, 0).byte(1, 0, 0);
    file.varint(0);
    // This timeline yields no entry in the result, but its key at 3 sets the duration, as the
    // others end by 1.
    file.varint(1, 0, 1).byte(2).varint(1).float(3, 1, 1);
    // Deform, draw order, events.
    file.varint(1, 0, 1, 1, 1, CLOAK, 1).float(0).varint(2, 4).float(7, 8);
    file.varint(1).float(0.5).varint(1, 1, -1);
    // 6 is zigzag for 3. The byte 0 says the key has no text of its own, so "thud" comes from the
    // event.
    file.varint(1).float(0.75).varint(0, 6).float(1).byte(0).float(1, 0);

    const data = readSkeletonBinary(file.done());
    const wave = data.findAnimation('wave')!;
    expect(wave.duration).toBe(3);
    expect(wave.timelines).toMatchObject([
      { kind: 'attachment', slot: 0, keys: [{ name: 'body' }, { t: 0.25, name: null }] },
      { kind: 'color', keys: [{ curve: 'stepped' }, { a: 0, curve: null }] },
      { kind: 'color', keys: [{ r: 1 }] },
      {
        kind: 'rotate',
        bone: 1,
        keys: [
          { angle: 10, curve: [0.25, 0, 0.75, 1] },
          { t: 1, angle: 20 },
        ],
      },
      { kind: 'scale', keys: [{ x: 1.5, y: 2 }] },
      { kind: 'ik', index: 0, keys: [{ mix: 0.25, bendSign: 1 }] },
      {
        kind: 'vertexOffsets',
        slot: 1,
        attachmentName: 'cloak',
        length: 8,
        keys: [{ offset: 4, values: Float32Array.of(7, 8) }],
      },
      { kind: 'renderOrder', keys: [{ offsets: [{ slot: 1, offset: -1 }] }] },
      { kind: 'event', keys: [{ name: 'body', int: 3, string: 'thud' }] },
    ]);
  });

  it('says where an unknown field stands', () => {
    const slotType = figure(false).varint(1).text('wave').varint(1, 0, 1).byte(3).varint(1);
    // The reader has taken the key count too before it rejects the type, so the reported position
    // is the end of the file.
    const end = slotType.done().length;
    expect(() => readSkeletonBinary(slotType.done())).toThrow(`slot timeline type 3 at ${end}`);
    // Without an animation count the reader runs past the last byte.
    expect(() => readSkeletonBinary(figure(false).done())).toThrow(RangeError);
  });

  // With false the numbers are zigzag coded: even ones are halved, and odd ones become negative,
  // so 1 is -1 and 2 is 1.
  it.each([
    [[0x7f], true, 127],
    [[0x80, 0x01], true, 128],
    [[0xff, 0xff, 0xff, 0xff, 0x0f], true, -1],
    [[0x01], false, -1],
    [[0x02], false, 1],
  ])('reads the number %o', (bytes, positive, value) => {
    expect(new BinaryInput(Uint8Array.from(bytes)).varint(positive)).toBe(value);
  });
});
