// Reads the animations of a skeleton in the binary layout. Every field is read in the file's order.
import {
  colourFromRgba,
  readFloats,
  readList,
  readRef,
  type BinaryInput,
  type SkeletonInput,
} from './binary-input.ts';
import {
  deformLength,
  type Animation,
  type Curve,
  type CurvedKey,
  type EventData,
  type SkinData,
  type Timeline,
} from './skeleton-data.ts';

/**
 * A kind's place in this list is its byte in the file, 0 for rotate up to 3 for shear, so the
 * order must stay as it is.
 */
export const BONE_TIMELINE_KINDS = ['rotate', 'translate', 'scale', 'shear'] as const;
export const CURVE_STEPPED = 1;
export const CURVE_BEZIER = 2;

/**
 * Runs the group readers one after another over a single input. Nothing in the data marks where a
 * group begins, so each reader must consume exactly its own bytes. A reader that is moved, dropped
 * or stops short makes the next one read from the wrong place.
 */
export function readAnimation(
  file: SkeletonInput,
  name: string,
  skins: readonly SkinData[],
  events: readonly EventData[],
): Animation {
  const keys = new KeyReader(file.input);
  // The spreads are evaluated from top to bottom, and that is also the order in which the
  // timelines are later applied. Attachments thus come before the mesh offsets, which take effect
  // only on the attachment that is showing.
  const timelines = [
    ...readSlotTimelines(file, keys),
    ...readBoneTimelines(file, keys),
    ...readIkTimelines(file, keys),
    ...readTransformTimelines(file, keys),
    ...skipPathTimelines(file, keys),
    ...readDeformTimelines(file, keys, skins),
    ...readOrderTimeline(file, keys),
    ...readEventTimeline(file, keys, events),
  ];
  // The duration is complete only now, after the last group has passed its key times through the
  // shared reader.
  return { name, duration: keys.lastTime, timelines };
}

/**
 * One is made for each animation and handed to every group reader, so its latest time spans them
 * all.
 */
class KeyReader {
  lastTime = 0;

  constructor(private readonly input: BinaryInput) {}

  time(): number {
    const time = this.input.float();
    this.lastTime = Math.max(this.lastTime, time);
    return time;
  }

  /** Every key but the last is followed by its curve. */
  curved<T extends object>(count: number, readValues: () => T): (T & CurvedKey)[] {
    const { input } = this;
    const keys: (T & CurvedKey)[] = [];
    for (let index = 0; index < count; index++) {
      const t = this.time();
      const values = readValues();
      // The last key has nothing to ease towards and no curve byte. Reading one there would
      // swallow the first byte of whatever follows.
      keys.push({ t, ...values, curve: index < count - 1 ? readCurve(input) : null });
    }
    return keys;
  }
}

/**
 * A stepped curve is the code byte alone, while a Bézier curve has four floats after it, the x and
 * y of its two control points. Any other code means a straight line, given as null.
 */
function readCurve(input: BinaryInput): Curve {
  const code = input.byte();
  if (code === CURVE_STEPPED) return 'stepped';
  if (code === CURVE_BEZIER) return [input.float(), input.float(), input.float(), input.float()];
  return null;
}

function readSlotTimelines(file: SkeletonInput, keys: KeyReader): Timeline[] {
  const { input } = file;
  return readList(input, () => {
    const slot = input.varint();
    return readList(input, (): Timeline => {
      const type = input.byte();
      const count = input.varint();
      if (type === 0) {
        // Attachment keys carry no curve byte, not even between keys, so they take their time
        // directly instead of going through `curved`.
        const names = Array.from({ length: count }, () => ({ t: keys.time(), name: readRef(file) }));
        return { kind: 'attachment', slot, keys: names };
      }
      // Without a known type the size of a key is unknown, and there would be no way to find the
      // next timeline.
      if (type !== 1 && type !== 2) throw new Error(`slot timeline type ${type} at ${input.p}`);
      const colours = keys.curved(count, () => {
        const colour = colourFromRgba(input.color());
        // Type 2 has a second colour in each key. It is not kept, but must be read to reach the
        // curve behind it.
        if (type === 2) input.color();
        return colour;
      });
      return { kind: 'color', slot, keys: colours };
    });
  }).flat();
}

function readBoneTimelines({ input }: SkeletonInput, keys: KeyReader): Timeline[] {
  return readList(input, () => {
    const bone = input.varint();
    return readList(input, (): Timeline => {
      // The kind decides how many floats a key has, one for rotate and two for the others. A byte
      // outside the list is read as rotate.
      const kind = BONE_TIMELINE_KINDS[input.byte()] ?? 'rotate';
      return kind === 'rotate'
        ? { kind, bone, keys: keys.curved(input.varint(), () => ({ angle: input.float() })) }
        : { kind, bone, keys: keys.curved(input.varint(), () => ({ x: input.float(), y: input.float() })) };
    });
  }).flat();
}

function readIkTimelines({ input }: SkeletonInput, keys: KeyReader): Timeline[] {
  // Properties of an object literal are evaluated in the order they are written, so the order here
  // is the layout of the file. Sorting them would mix up the values.
  return readList(input, () => ({
    kind: 'ik',
    index: input.varint(),
    keys: keys.curved(input.varint(), () => ({
      mix: input.float(),
      softness: input.float(),
      bendSign: input.sbyte(),
      compress: input.bool(),
      stretch: input.bool(),
    })),
  }));
}

function readTransformTimelines({ input }: SkeletonInput, keys: KeyReader): Timeline[] {
  return readList(input, () => ({
    kind: 'transform',
    index: input.varint(),
    keys: keys.curved(input.varint(), () => ({
      rotateMix: input.float(),
      translateMix: input.float(),
      scaleMix: input.float(),
      shearMix: input.float(),
    })),
  }));
}

/** Path constraints are never applied, but their keys count towards the duration. */
function skipPathTimelines({ input }: SkeletonInput, keys: KeyReader): Timeline[] {
  // Reads each key just as a real timeline would be read, two floats for type 2 and one for the
  // others, and lets the result go. What remains is the moved input and the key times noted by the
  // reader.
  readList(input, () => {
    input.varint();
    readList(input, () => {
      const type = input.byte();
      keys.curved(input.varint(), () => readFloats(input, type === 2 ? 2 : 1));
    });
  });
  return [];
}

function readDeformTimelines(file: SkeletonInput, keys: KeyReader, skins: readonly SkinData[]): Timeline[] {
  const { input } = file;
  // The lists are nested by skin, slot and attachment, and the two outer levels are flattened at
  // the end.
  return readList(input, () => {
    const skin = skins[input.varint()];
    return readList(input, () => {
      const slot = input.varint();
      return readList(input, (): Timeline => {
        const attachmentName = readRef(file) ?? '';
        const length = deformLength(skin?.slots.get(slot)?.get(attachmentName));
        const offsets = keys.curved(input.varint(), () => {
          const count = input.varint();
          // A count of 0 ends the values of this key: no offset follows, and the null values stand
          // for an undeformed mesh. With a count of 6 and an offset of 4, six floats follow for
          // the places 4 to 9.
          const offset = count > 0 ? input.varint() : 0;
          return { offset, values: count > 0 ? readFloats(input, count) : null, length };
        });
        return { kind: 'vertexOffsets', slot, attachmentName, length, keys: offsets };
      });
    });
  }).flat(2);
}

function readOrderTimeline({ input }: SkeletonInput, keys: KeyReader): Timeline[] {
  const orders = readList(input, () => ({
    t: keys.time(),
    offsets: readList(input, () => ({ slot: input.varint(), offset: input.varint() })),
  }));
  // An empty list gives no timeline at all, so nothing has to deal with one that has no keys.
  return orders.length > 0 ? [{ kind: 'renderOrder', keys: orders }] : [];
}

function readEventTimeline(
  { input }: SkeletonInput,
  keys: KeyReader,
  events: readonly EventData[],
): Timeline[] {
  const happening = readList(input, () => {
    const t = keys.time();
    const index = input.varint();
    const event = events[index];
    // The order of the fields is again that of the file. A flag tells whether the key brings its
    // own text; if not, the text of the event itself is used.
    const key = {
      t,
      index,
      name: event?.name ?? null,
      int: input.varint(false),
      float: input.float(),
      string: input.bool() ? input.str() : (event?.string ?? null),
    };
    // Events with a sound have two more floats in each key. They are not used, but the next key
    // starts behind them.
    if (event && event.audioPath !== null) readFloats(input, 2);
    return key;
  });
  return happening.length > 0 ? [{ kind: 'event', keys: happening }] : [];
}
