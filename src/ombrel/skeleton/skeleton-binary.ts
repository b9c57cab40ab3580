// Reads the binary layout of skeletons (version 3.8). Every field is read in the file's order, including those
// that the game drops: skipping them keeps the reader in step.
import { readAnimation } from './animation-binary.ts';
import {
  BinaryInput,
  colourFromRgba,
  readFloats,
  readList,
  readRef,
  type SkeletonInput,
} from './binary-input.ts';
import {
  addSkeletonLookups,
  TRANSFORM_MODES,
  type Animation,
  type Attachment,
  type BoneData,
  type EventData,
  type IkConstraintData,
  type PathConstraintData,
  type SkeletonData,
  type SkinData,
  type SlotData,
  type TransformConstraintData,
  type VertexFields,
} from './skeleton-data.ts';

/**
 * A type byte in the file is an index into this list, so the order is part of the format: code 2
 * means a mesh. With an entry moved, readAttachment would take the wrong branch and read the wrong
 * fields.
 */
export const ATTACHMENT_TYPES = [
  'region',
  'boundingbox',
  'mesh',
  'linkedmesh',
  'path',
  'point',
  'clipping',
] as const;
/**
 * Lists come in an order that later ones lean on: the strings stand ahead of the first reference,
 * and skins and events must be complete before the animations that are read against them.
 */
export function readSkeletonBinary(bytes: Uint8Array): SkeletonData {
  const input = new BinaryInput(bytes);
  const hash = input.str();
  const version = input.str();
  const [x, y, width, height] = [input.float(), input.float(), input.float(), input.float()];
  const nonessential = input.bool();
  // These three fields are in the file only when the flag is set. Reading them regardless would
  // shift all that follows.
  const fps = nonessential ? input.float() : undefined;
  const imagesPath = nonessential ? input.str() : null;
  const audioPath = nonessential ? input.str() : null;

  // The string table travels in `file` to each readRef call, so it has to be read before the
  // slots, the first records that refer to it.
  const strings = readList(input, () => input.str());
  const file: SkeletonInput = { input, strings, nonessential };

  const bones = readList(input, (index) => readBone(file, index));
  const slots = readList(input, () => readSlot(file));
  const ik = readList(input, () => readIk(input));
  const transform = readList(input, () => readTransform(input));
  const path = readList(input, () => readPath(input));
  const defaultSkin = readSkin(file, true);
  // Only the default skin can come back as null, so the filter drops none of the named skins here;
  // it narrows the type.
  const skins = readList(input, () => readSkin(file, false)).filter((skin) => skin !== null);
  // The default skin goes to the front before any animation is read, because readAnimation is
  // handed this list. With a default skin the first named skin stands at 1, without one at 0.
  if (defaultSkin) skins.unshift(defaultSkin);
  const events = readList(input, () => readEvent(file));
  const animations = new Map<string, Animation>();
  // The count is read once, as the loop starts. An animation whose name comes twice is still read
  // in full, and the later one replaces the earlier in the map.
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

function readBone({ input, nonessential }: SkeletonInput, index: number): BoneData {
  const name = input.str() ?? '';
  // The first bone has no parent field in the file; reading one for it would put the reader out of
  // step.
  const parent = index === 0 ? -1 : input.varint();
  // Properties are evaluated in the order they are written, so this literal is also the reading
  // order. Sorting or regrouping its lines would swap values. A transform code beyond the known
  // modes becomes 'full'.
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
  // All bits set stands for no dark colour. Otherwise the top byte is shifted out and a full alpha
  // put in at the bottom: 0x00ff8000 becomes 0xff8000ff. The shift gives a signed number, which
  // >>> 0 makes unsigned again.
  return {
    name,
    boneIndex,
    color,
    dark: dark === 0xffffffff ? null : colourFromRgba(((dark << 8) | 255) >>> 0),
    attachmentName: readRef(file),
    blend: input.varint(),
  };
}

/**
 * IK, transform and path constraints begin with the same fields. The target is a bare index: a
 * bone for IK and transform constraints, a slot for path constraints.
 */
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
  // The spread has to stay first: it reads the shared head, which lies before these fields in the
  // file.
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
  // The three modes stay numeric codes here, while the text reader keeps names, so whoever uses
  // them has to accept both.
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
  // For the default skin a count of 0 means that there is none. A named skin without slots is
  // still returned, empty, so that the indexes of the skins after it hold.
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
  // A missing name falls back to the key, and a missing path further down to the name: key "glove"
  // with neither gives "glove" for both.
  const name = readRef(file) ?? key;
  const code = input.byte();
  const type = ATTACHMENT_TYPES[code];
  const skipColour = (): void => {
    if (nonessential) input.color();
  };

  switch (type) {
    case 'region': {
      const path = readRef(file) ?? name;
      // Rotation comes before x and y in the file, and the literal below goes on reading in file
      // order.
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
      // The coordinates have no count of their own: the vertex count read above serves both them
      // and the vertices, two numbers for each vertex.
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
    // Only name and path are kept; the other fields are read to reach the next attachment.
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
      // One number follows for each three vertices: 12 vertices are followed by 4 floats.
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
      // A clipping attachment has one more number ahead of its vertex count; apart from that both
      // types are laid out alike.
      if (type === 'clipping') input.varint();
      const vertices = readVertices(input, input.varint());
      skipColour();
      return { type, name, ...vertices };
    }
    default:
      // The length of an unknown record cannot be told, so there is no way to skip it and go on.
      throw new Error(`unknown attachment type ${code} at ${input.p}`);
  }
}

/**
 * Reads a flag, then plain x, y pairs or weighted links. The length of weighted vertices is three
 * times the number of links, which deformLength relies on.
 */
export function readVertices(input: BinaryInput, count: number): VertexFields {
  if (!input.bool()) {
    const vertices = readFloats(input, count * 2);
    return { weighted: false, vertices, boneLinks: null, verticesLength: vertices.length };
  }
  // A vertex tied to bones 7 and 8 adds 2, 7, 8 to the links and two triples, six numbers, to the
  // vertices. Both lists must be walked together, since the triples do not say where a vertex
  // ends.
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
  // Volume and balance are in the file only after an audio path.
  if (event.audioPath !== null) {
    event.volume = input.float();
    event.balance = input.float();
  }
  return event;
}
