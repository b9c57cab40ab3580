// Reads the binary layout of skeletons (version 3.8). Every field is read in the file's order, including those
// that the game drops: skipping them keeps the reader in step.
import {
  addSkeletonLookups,
  deformLength,
  TRANSFORM_MODES,
  type Animation,
  type Attachment,
  type BoneData,
  type Colour,
  type Curve,
  type CurvedKey,
  type EventData,
  type IkConstraintData,
  type PathConstraintData,
  type SkeletonData,
  type SkinData,
  type SlotData,
  type Timeline,
  type TransformConstraintData,
  type VertexFields,
} from './skeleton-data.ts';

export const ATTACHMENT_TYPES = [
  'region',
  'boundingbox',
  'mesh',
  'linkedmesh',
  'path',
  'point',
  'clipping',
] as const;
export const BONE_TIMELINE_KINDS = ['rotate', 'translate', 'scale', 'shear'] as const;
export const CURVE_STEPPED = 1;
export const CURVE_BEZIER = 2;

/** Reads big-endian values from a byte sequence. */
export class BinaryInput {
  p = 0;
  private readonly view: DataView;
  private readonly text = new TextDecoder();

  constructor(private readonly bytes: Uint8Array) {
    this.view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  }

  get left(): number {
    return this.bytes.length - this.p;
  }

  byte(): number {
    return this.view.getUint8(this.p++);
  }

  sbyte(): number {
    return this.view.getInt8(this.p++);
  }

  bool(): boolean {
    return this.byte() !== 0;
  }

  short(): number {
    this.p += 2;
    return this.view.getInt16(this.p - 2);
  }

  int(): number {
    this.p += 4;
    return this.view.getInt32(this.p - 4);
  }

  float(): number {
    this.p += 4;
    return this.view.getFloat32(this.p - 4);
  }

  /** Red in the top byte. */
  color(): number {
    this.p += 4;
    return this.view.getUint32(this.p - 4);
  }

  varint(positive = true): number {
    let value = 0;
    for (let shift = 0; shift <= 28; shift += 7) {
      const next = this.byte();
      value |= (next & 0x7f) << shift;
      if (next < 0x80) break;
    }
    return positive ? value : (value >>> 1) ^ -(value & 1);
  }

  str(): string | null {
    const length = this.varint();
    if (length === 0) return null;
    const end = this.p + length - 1;
    if (length < 0 || end > this.bytes.length) throw new RangeError(`text runs past the end at ${this.p}`);
    const value = this.text.decode(this.bytes.subarray(this.p, end));
    this.p = end;
    return value;
  }
}

/** What the inner readers share: the bytes, the file's texts, and whether it carries what only editors need. */
export interface SkeletonInput {
  input: BinaryInput;
  strings: (string | null)[];
  nonessential: boolean;
}

export function readSkeletonBinary(bytes: Uint8Array): SkeletonData {
  const input = new BinaryInput(bytes);
  const hash = input.str();
  const version = input.str();
  const [x, y, width, height] = [input.float(), input.float(), input.float(), input.float()];
  const nonessential = input.bool();
  const fps = nonessential ? input.float() : undefined;
  const imagesPath = nonessential ? input.str() : null;
  const audioPath = nonessential ? input.str() : null;

  const strings = readList(input, () => input.str());
  const file: SkeletonInput = { input, strings, nonessential };

  const bones = readList(input, (index) => readBone(file, index));
  const slots = readList(input, () => readSlot(file));
  const ik = readList(input, () => readIk(input));
  const transform = readList(input, () => readTransform(input));
  const path = readList(input, () => readPath(input));
  const defaultSkin = readSkin(file, true);
  const skins = readList(input, () => readSkin(file, false)).filter((skin) => skin !== null);
  if (defaultSkin) skins.unshift(defaultSkin);
  const events = readList(input, () => readEvent(file));
  const animations = new Map<string, Animation>();
  for (let left = input.varint(); left > 0; left--) {
    const name = input.str() ?? '';
    animations.set(name, readAnimation(file, name, skins, events));
  }

  return addSkeletonLookups({
    hash,
    version,
    x,
    y,
    width,
    height,
    fps,
    imagesPath,
    audioPath,
    bones,
    slots,
    ik,
    transform,
    path,
    skins,
    events,
    animations,
  });
}

export function colourFromRgba(rgba: number): Colour {
  return {
    r: (rgba >>> 24) / 255,
    g: ((rgba >>> 16) & 255) / 255,
    b: ((rgba >>> 8) & 255) / 255,
    a: (rgba & 255) / 255,
  };
}

function readList<T>(input: BinaryInput, readOne: (index: number) => T): T[] {
  const count = input.varint();
  const list: T[] = [];
  for (let index = 0; index < count; index++) list.push(readOne(index));
  return list;
}

function readRef({ input, strings }: SkeletonInput): string | null {
  const ref = input.varint();
  return ref === 0 ? null : (strings[ref - 1] ?? null);
}

function readBone({ input, nonessential }: SkeletonInput, index: number): BoneData {
  const name = input.str() ?? '';
  const parent = index === 0 ? -1 : input.varint();
  const bone: BoneData = {
    name,
    parent,
    rotation: input.float(),
    x: input.float(),
    y: input.float(),
    scaleX: input.float(),
    scaleY: input.float(),
    shearX: input.float(),
    shearY: input.float(),
    length: input.float(),
    transform: TRANSFORM_MODES[input.varint()] ?? 'full',
  };
  input.byte();
  if (nonessential) input.color();
  return bone;
}

function readSlot(file: SkeletonInput): SlotData {
  const { input } = file;
  const name = input.str() ?? '';
  const boneIndex = input.varint();
  const color = colourFromRgba(input.color());
  const dark = input.color();
  return {
    name,
    boneIndex,
    color,
    dark: dark === 0xffffffff ? null : colourFromRgba(((dark << 8) | 255) >>> 0),
    attachmentName: readRef(file),
    blend: input.varint(),
  };
}

function readConstraintHead(input: BinaryInput): {
  name: string;
  order: number;
  bones: number[];
  target: number;
} {
  const name = input.str() ?? '';
  const order = input.varint();
  input.byte();
  return { name, order, bones: readList(input, () => input.varint()), target: input.varint() };
}

function readIk(input: BinaryInput): IkConstraintData {
  return {
    ...readConstraintHead(input),
    mix: input.float(),
    softness: input.float(),
    bendSign: input.sbyte(),
    compress: input.bool(),
    stretch: input.bool(),
    uniform: input.bool(),
  };
}

function readTransform(input: BinaryInput): TransformConstraintData {
  return {
    ...readConstraintHead(input),
    local: input.bool(),
    relative: input.bool(),
    offsetRotation: input.float(),
    offsetX: input.float(),
    offsetY: input.float(),
    offsetScaleX: input.float(),
    offsetScaleY: input.float(),
    offsetShearY: input.float(),
    rotateMix: input.float(),
    translateMix: input.float(),
    scaleMix: input.float(),
    shearMix: input.float(),
  };
}

function readPath(input: BinaryInput): PathConstraintData {
  return {
    ...readConstraintHead(input),
    positionMode: input.varint(),
    spacingMode: input.varint(),
    rotateMode: input.varint(),
    offsetRotation: input.float(),
    position: input.float(),
    spacing: input.float(),
    rotateMix: input.float(),
    translateMix: input.float(),
  };
}

/** null for a default skin that the file does not have. */
export function readSkin(file: SkeletonInput, isDefault: boolean): SkinData | null {
  const { input } = file;
  let name = 'default';
  if (!isDefault) {
    name = input.str() ?? '';
    // bones, IK, transform and path constraints that belong to the skin
    for (let list = 0; list < 4; list++) readList(input, () => input.varint());
  }
  const slots: SkinData['slots'] = new Map();
  const slotCount = input.varint();
  if (isDefault && slotCount === 0) return null;
  for (let slot = 0; slot < slotCount; slot++) {
    const index = input.varint();
    const attachments = new Map<string, Attachment>();
    for (let left = input.varint(); left > 0; left--) {
      const key = readRef(file) ?? '';
      attachments.set(key, readAttachment(file, key));
    }
    slots.set(index, attachments);
  }
  return { name, slots };
}

export function readAttachment(file: SkeletonInput, key: string): Attachment {
  const { input, nonessential } = file;
  const name = readRef(file) ?? key;
  const code = input.byte();
  const type = ATTACHMENT_TYPES[code];
  const skipColour = (): void => {
    if (nonessential) input.color();
  };

  switch (type) {
    case 'region': {
      const path = readRef(file) ?? name;
      const rotation = input.float();
      return {
        type,
        name,
        path,
        rotation,
        x: input.float(),
        y: input.float(),
        scaleX: input.float(),
        scaleY: input.float(),
        width: input.float(),
        height: input.float(),
        color: colourFromRgba(input.color()),
      };
    }
    case 'mesh': {
      const path = readRef(file) ?? name;
      const color = colourFromRgba(input.color());
      const vertexCount = input.varint();
      const uvs = readFloats(input, vertexCount * 2);
      const triangles = Uint16Array.from(readList(input, () => input.short()));
      const vertices = readVertices(input, vertexCount);
      const hullCount = input.varint();
      if (nonessential) {
        readList(input, () => input.short());
        input.float();
        input.float();
      }
      return { type, name, path, color, uvs, triangles, hullCount, ...vertices };
    }
    case 'linkedmesh': {
      const path = readRef(file) ?? name;
      input.color();
      readRef(file);
      readRef(file);
      input.bool();
      if (nonessential) {
        input.float();
        input.float();
      }
      return { type, name, path };
    }
    case 'path': {
      input.bool();
      input.bool();
      const vertexCount = input.varint();
      const vertices = readVertices(input, vertexCount);
      readFloats(input, Math.trunc(vertexCount / 3));
      skipColour();
      return { type, name, ...vertices };
    }
    case 'point':
      readFloats(input, 3);
      skipColour();
      return { type, name };
    case 'boundingbox':
    case 'clipping': {
      if (type === 'clipping') input.varint();
      const vertices = readVertices(input, input.varint());
      skipColour();
      return { type, name, ...vertices };
    }
    default:
      throw new Error(`unknown attachment type ${code} at ${input.p}`);
  }
}

function readFloats(input: BinaryInput, count: number): Float32Array {
  if (count < 0 || count * 4 > input.left)
    throw new RangeError(`${count} numbers run past the end at ${input.p}`);
  const values = new Float32Array(count);
  for (let index = 0; index < count; index++) values[index] = input.float();
  return values;
}

export function readVertices(input: BinaryInput, count: number): VertexFields {
  if (!input.bool()) {
    const vertices = readFloats(input, count * 2);
    return { weighted: false, vertices, boneLinks: null, verticesLength: vertices.length };
  }
  const boneLinks: number[] = [];
  const triples: number[] = [];
  for (let vertex = 0; vertex < count; vertex++) {
    const links = input.varint();
    boneLinks.push(links);
    for (let link = 0; link < links; link++) {
      boneLinks.push(input.varint());
      triples.push(input.float(), input.float(), input.float());
    }
  }
  return { weighted: true, vertices: Float32Array.from(triples), boneLinks, verticesLength: triples.length };
}

function readEvent(file: SkeletonInput): EventData {
  const { input } = file;
  const event: EventData = {
    name: readRef(file) ?? '',
    int: input.varint(false),
    float: input.float(),
    string: input.str(),
    audioPath: input.str(),
  };
  if (event.audioPath !== null) {
    event.volume = input.float();
    event.balance = input.float();
  }
  return event;
}

export function readAnimation(
  file: SkeletonInput,
  name: string,
  skins: readonly SkinData[],
  events: readonly EventData[],
): Animation {
  const { input } = file;
  const timelines: Timeline[] = [];
  let duration = 0;

  const readTime = (): number => {
    const time = input.float();
    duration = Math.max(duration, time);
    return time;
  };
  /** Every key but the last is followed by its curve. */
  const readCurved = <T extends object>(count: number, readValues: () => T): (T & CurvedKey)[] => {
    const keys: (T & CurvedKey)[] = [];
    for (let index = 0; index < count; index++) {
      const t = readTime();
      const values = readValues();
      keys.push({ t, ...values, curve: index < count - 1 ? readCurve(input) : null });
    }
    return keys;
  };
  const times = (count: number, run: () => void): void => {
    for (let left = count; left > 0; left--) run();
  };

  times(input.varint(), () => {
    const slot = input.varint();
    times(input.varint(), () => {
      const type = input.byte();
      const count = input.varint();
      if (type === 0) {
        const keys = Array.from({ length: count }, () => ({ t: readTime(), name: readRef(file) }));
        timelines.push({ kind: 'attachment', slot, keys });
      } else if (type === 1 || type === 2) {
        const keys = readCurved(count, () => {
          const colour = colourFromRgba(input.color());
          if (type === 2) input.color();
          return colour;
        });
        timelines.push({ kind: 'color', slot, keys });
      } else {
        throw new Error(`slot timeline type ${type} at ${input.p}`);
      }
    });
  });

  times(input.varint(), () => {
    const bone = input.varint();
    times(input.varint(), () => {
      const kind = BONE_TIMELINE_KINDS[input.byte()] ?? 'rotate';
      const count = input.varint();
      if (kind === 'rotate') {
        timelines.push({ kind, bone, keys: readCurved(count, () => ({ angle: input.float() })) });
      } else {
        timelines.push({
          kind,
          bone,
          keys: readCurved(count, () => ({ x: input.float(), y: input.float() })),
        });
      }
    });
  });

  times(input.varint(), () => {
    const index = input.varint();
    const keys = readCurved(input.varint(), () => ({
      mix: input.float(),
      softness: input.float(),
      bendSign: input.sbyte(),
      compress: input.bool(),
      stretch: input.bool(),
    }));
    timelines.push({ kind: 'ik', index, keys });
  });

  times(input.varint(), () => {
    const index = input.varint();
    const keys = readCurved(input.varint(), () => ({
      rotateMix: input.float(),
      translateMix: input.float(),
      scaleMix: input.float(),
      shearMix: input.float(),
    }));
    timelines.push({ kind: 'transform', index, keys });
  });

  // Path constraints are never applied, but their keys count towards the duration.
  times(input.varint(), () => {
    input.varint();
    times(input.varint(), () => {
      const type = input.byte();
      readCurved(input.varint(), () => readFloats(input, type === 2 ? 2 : 1));
    });
  });

  times(input.varint(), () => {
    const skin = skins[input.varint()];
    times(input.varint(), () => {
      const slot = input.varint();
      times(input.varint(), () => {
        const attachmentName = readRef(file) ?? '';
        const length = deformLength(skin?.slots.get(slot)?.get(attachmentName));
        const keys = readCurved(input.varint(), () => {
          const valueCount = input.varint();
          const offset = valueCount > 0 ? input.varint() : 0;
          return { offset, values: valueCount > 0 ? readFloats(input, valueCount) : null, length };
        });
        timelines.push({ kind: 'vertexOffsets', slot, attachmentName, length, keys });
      });
    });
  });

  const orderKeys = readList(input, () => ({
    t: readTime(),
    offsets: readList(input, () => ({ slot: input.varint(), offset: input.varint() })),
  }));
  if (orderKeys.length > 0) timelines.push({ kind: 'renderOrder', keys: orderKeys });

  const eventKeys = readList(input, () => {
    const t = readTime();
    const index = input.varint();
    const event = events[index];
    const key = {
      t,
      index,
      name: event?.name ?? null,
      int: input.varint(false),
      float: input.float(),
      string: input.bool() ? input.str() : (event?.string ?? null),
    };
    if (event && event.audioPath !== null) readFloats(input, 2);
    return key;
  });
  if (eventKeys.length > 0) timelines.push({ kind: 'event', keys: eventKeys });

  return { name, duration, timelines };
}

function readCurve(input: BinaryInput): Curve {
  const code = input.byte();
  if (code === CURVE_STEPPED) return 'stepped';
  if (code === CURVE_BEZIER) return [input.float(), input.float(), input.float(), input.float()];
  return null;
}
