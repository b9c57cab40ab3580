// The text layout of skeletons (version 3.8): its shape, and the reader that turns it into SkeletonData.
import {
  addSkeletonLookups,
  BLEND_MODES,
  deformLength,
  type Animation,
  type Attachment,
  type Colour,
  type Curve,
  type SkeletonData,
  type SkinData,
  type Timeline,
  type TransformMode,
} from './skeleton-data.ts';

export interface BoneJson {
  name: string;
  parent?: string;
  rotation?: number;
  x?: number;
  y?: number;
  scaleX?: number;
  scaleY?: number;
  shearX?: number;
  shearY?: number;
  length?: number;
  transform?: string;
  color?: string;
}

export interface SlotJson {
  name: string;
  bone: string;
  color?: string;
  dark?: string;
  attachment?: string | null;
  blend?: string;
}

export interface IkJson {
  name: string;
  order?: number;
  bones: string[];
  target: string;
  mix?: number;
  softness?: number;
  bendPositive?: boolean;
  compress?: boolean;
  stretch?: boolean;
  uniform?: boolean;
}

export interface TransformJson {
  name: string;
  order?: number;
  bones: string[];
  target: string;
  local?: boolean;
  relative?: boolean;
  rotation?: number;
  x?: number;
  y?: number;
  scaleX?: number;
  scaleY?: number;
  shearY?: number;
  rotateMix?: number;
  translateMix?: number;
  scaleMix?: number;
  shearMix?: number;
}

export interface PathJson {
  name: string;
  order?: number;
  bones: string[];
  target: string;
  positionMode?: string;
  spacingMode?: string;
  rotateMode?: string;
  rotation?: number;
  position?: number;
  spacing?: number;
  rotateMix?: number;
  translateMix?: number;
}

export interface AttachmentJson {
  /** "region" when absent. */
  type?: string;
  name?: string;
  path?: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  width?: number;
  height?: number;
  color?: string;
  uvs?: number[];
  triangles?: number[];
  /** x, y for each of the `uvs`, or for each vertex a count and that many groups of bone index, x, y, weight. */
  vertices?: number[];
  hull?: number;
}

export interface SkinJson {
  name: string;
  /** By slot name, then by attachment name. */
  attachments?: Record<string, Record<string, AttachmentJson>>;
}

export interface EventJson {
  int?: number;
  float?: number;
  string?: string;
  audio?: string;
}

/** `curve` is "stepped", or the first of four numbers whose others are c2, c3 and c4, or all four in a list. */
export interface CurveJson {
  time?: number;
  curve?: number | string | number[] | null;
  c2?: number;
  c3?: number;
  c4?: number;
}

export interface BoneTimelinesJson {
  rotate?: (CurveJson & { angle?: number })[];
  translate?: (CurveJson & { x?: number; y?: number })[];
  scale?: (CurveJson & { x?: number; y?: number })[];
  shear?: (CurveJson & { x?: number; y?: number })[];
}

export interface SlotTimelinesJson {
  attachment?: { time?: number; name: string | null }[];
  color?: (CurveJson & { color?: string })[];
  twoColor?: (CurveJson & { light?: string; dark?: string })[];
}

export interface DrawOrderKeyJson {
  time?: number;
  offsets?: { slot: string; offset: number }[];
}

export interface AnimationJson {
  slots?: Record<string, SlotTimelinesJson>;
  bones?: Record<string, BoneTimelinesJson>;
  ik?: Record<
    string,
    (CurveJson & Pick<IkJson, 'mix' | 'softness' | 'bendPositive' | 'compress' | 'stretch'>)[]
  >;
  transform?: Record<
    string,
    (CurveJson & Pick<TransformJson, 'rotateMix' | 'translateMix' | 'scaleMix' | 'shearMix'>)[]
  >;
  /** By skin, slot and attachment name. */
  deform?: Record<
    string,
    Record<string, Record<string, (CurveJson & { offset?: number; vertices?: number[] })[]>>
  >;
  drawOrder?: DrawOrderKeyJson[];
  draworder?: DrawOrderKeyJson[];
  events?: { time?: number; name: string; int?: number; float?: number; string?: string }[];
}

export interface SkeletonJson {
  skeleton?: {
    hash?: string;
    version?: string;
    x?: number;
    y?: number;
    width?: number;
    height?: number;
    fps?: number;
    images?: string;
    audio?: string;
  };
  bones?: BoneJson[];
  slots?: SlotJson[];
  ik?: IkJson[];
  transform?: TransformJson[];
  path?: PathJson[];
  skins?: SkinJson[];
  events?: Record<string, EventJson>;
  animations?: Record<string, AnimationJson>;
}

export const TRANSFORM_MODE_NAMES: Readonly<Record<string, TransformMode>> = {
  normal: 'full',
  onlyTranslation: 'positionOnly',
  noRotationOrReflection: 'uprightScaled',
  noScale: 'unscaled',
  noScaleOrReflection: 'unscaledUnflipped',
};

/** Indexes by name of what has been read so far; the first of a name counts. */
type Names = Map<string, number>;

export function readSkeletonJson(json: SkeletonJson): SkeletonData {
  const head = json.skeleton ?? {};
  const boneNames: Names = new Map();
  const slotNames: Names = new Map();
  const boneAt = (name: string): number => boneNames.get(name) ?? 0;

  const bones = (json.bones ?? []).map((bone, index) => {
    const parent = bone.parent === undefined ? -1 : (boneNames.get(bone.parent) ?? -1);
    remember(boneNames, bone.name, index);
    return {
      name: bone.name,
      parent,
      rotation: bone.rotation ?? 0,
      x: bone.x ?? 0,
      y: bone.y ?? 0,
      scaleX: bone.scaleX ?? 1,
      scaleY: bone.scaleY ?? 1,
      shearX: bone.shearX ?? 0,
      shearY: bone.shearY ?? 0,
      length: bone.length ?? 0,
      transform: TRANSFORM_MODE_NAMES[bone.transform ?? 'normal'] ?? 'full',
    };
  });

  const slots = (json.slots ?? []).map((slot, index) => {
    remember(slotNames, slot.name, index);
    return {
      name: slot.name,
      boneIndex: boneAt(slot.bone),
      color: parseHexColour(slot.color),
      dark: slot.dark ? parseHexColour(slot.dark) : null,
      attachmentName: slot.attachment ?? null,
      blend: Math.max(0, (BLEND_MODES as readonly string[]).indexOf(slot.blend ?? 'normal')),
    };
  });

  const ik = (json.ik ?? []).map((constraint) => ({
    name: constraint.name,
    order: constraint.order ?? 0,
    bones: (constraint.bones ?? []).map(boneAt),
    target: boneAt(constraint.target),
    mix: constraint.mix ?? 1,
    softness: constraint.softness ?? 0,
    bendSign: bendSign(constraint.bendPositive),
    compress: constraint.compress ?? false,
    stretch: constraint.stretch ?? false,
    uniform: constraint.uniform ?? false,
  }));

  const transform = (json.transform ?? []).map((constraint) => ({
    name: constraint.name,
    order: constraint.order ?? 0,
    bones: (constraint.bones ?? []).map(boneAt),
    target: boneAt(constraint.target),
    local: constraint.local ?? false,
    relative: constraint.relative ?? false,
    offsetRotation: constraint.rotation ?? 0,
    offsetX: constraint.x ?? 0,
    offsetY: constraint.y ?? 0,
    offsetScaleX: constraint.scaleX ?? 0,
    offsetScaleY: constraint.scaleY ?? 0,
    offsetShearY: constraint.shearY ?? 0,
    ...readMixes(constraint),
  }));

  const path = (json.path ?? []).map((constraint) => ({
    name: constraint.name,
    order: constraint.order ?? 0,
    bones: (constraint.bones ?? []).map(boneAt),
    target: slotNames.get(constraint.target) ?? 0,
    positionMode: constraint.positionMode ?? 'percent',
    spacingMode: constraint.spacingMode ?? 'length',
    rotateMode: constraint.rotateMode ?? 'tangent',
    offsetRotation: constraint.rotation ?? 0,
    position: constraint.position ?? 0,
    spacing: constraint.spacing ?? 0,
    rotateMix: constraint.rotateMix ?? 1,
    translateMix: constraint.translateMix ?? 1,
  }));

  if (json.skins !== undefined && !Array.isArray(json.skins))
    throw new Error('skeleton skins are not a list');
  const skins = (json.skins ?? []).map((skin) => readSkin(skin, slotNames));

  const events = Object.entries(json.events ?? {}).map(([name, event]) => ({
    name,
    int: event.int ?? 0,
    float: event.float ?? 0,
    string: event.string ?? null,
    audioPath: event.audio ?? null,
  }));

  const names: AnimationNames = {
    bones: boneNames,
    slots: slotNames,
    ik: namesOf(ik),
    transform: namesOf(transform),
    events: namesOf(events),
    skins,
  };
  const animations = new Map(
    Object.entries(json.animations ?? {}).map(([name, animation]) => [
      name,
      new LateAnimation(name, () => readTimelines(animation, names)),
    ]),
  );

  return addSkeletonLookups({
    hash: head.hash ?? null,
    version: head.version ?? null,
    x: head.x ?? 0,
    y: head.y ?? 0,
    width: head.width ?? 0,
    height: head.height ?? 0,
    fps: head.fps,
    imagesPath: head.images ?? null,
    audioPath: head.audio ?? null,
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

export function parseHexColour(text: string | null | undefined): Colour {
  if (!text) return { r: 1, g: 1, b: 1, a: 1 };
  const channel = (from: number): number => Number.parseInt(text.slice(from, from + 2), 16) / 255;
  return { r: channel(0), g: channel(2), b: channel(4), a: text.length >= 8 ? channel(6) : 1 };
}

export function parseCurve(key: CurveJson): Curve {
  const { curve } = key;
  if (curve === undefined || curve === null) return null;
  if (Array.isArray(curve)) return [curve[0] ?? 0, curve[1] ?? 0, curve[2] ?? 1, curve[3] ?? 1];
  if (typeof curve === 'number') return [curve, key.c2 ?? 0, key.c3 ?? 1, key.c4 ?? 1];
  return curve === 'stepped' ? 'stepped' : null;
}

function bendSign(bendPositive: boolean | undefined): number {
  return bendPositive === false ? -1 : 1;
}

function remember(names: Names, name: string, index: number): void {
  if (!names.has(name)) names.set(name, index);
}

function namesOf(list: readonly { name: string }[]): Names {
  const names: Names = new Map();
  list.forEach((entry, index) => remember(names, entry.name, index));
  return names;
}

function readMixes(mixes: Pick<TransformJson, 'rotateMix' | 'translateMix' | 'scaleMix' | 'shearMix'>) {
  return {
    rotateMix: mixes.rotateMix ?? 1,
    translateMix: mixes.translateMix ?? 1,
    scaleMix: mixes.scaleMix ?? 1,
    shearMix: mixes.shearMix ?? 1,
  };
}

function readSkin(skin: SkinJson, slotNames: Names): SkinData {
  const slots: SkinData['slots'] = new Map();
  for (const [slotName, attachments] of Object.entries(skin.attachments ?? {})) {
    const slot = slotNames.get(slotName);
    if (slot === undefined) continue;
    slots.set(
      slot,
      new Map(Object.entries(attachments).map(([key, json]) => [key, readAttachment(key, json)])),
    );
  }
  return { name: skin.name, slots };
}

function readAttachment(key: string, json: AttachmentJson): Attachment {
  const name = json.name ?? key;
  const type = json.type ?? 'region';
  if (type === 'region') {
    return {
      type,
      name,
      path: json.path ?? name,
      x: json.x ?? 0,
      y: json.y ?? 0,
      rotation: json.rotation ?? 0,
      scaleX: json.scaleX ?? 1,
      scaleY: json.scaleY ?? 1,
      width: json.width ?? 0,
      height: json.height ?? 0,
      color: parseHexColour(json.color),
    };
  }
  if (type === 'mesh') {
    const uvs = json.uvs ?? [];
    const vertices = json.vertices ?? [];
    const { points, boneLinks } =
      vertices.length === uvs.length ? { points: vertices, boneLinks: null } : splitWeights(vertices);
    return {
      type,
      name,
      path: json.path ?? name,
      uvs: Float32Array.from(uvs),
      triangles: Uint16Array.from(json.triangles ?? []),
      hullCount: json.hull ?? 0,
      color: parseHexColour(json.color),
      weighted: boneLinks !== null,
      vertices: Float32Array.from(points),
      boneLinks,
      verticesLength: points.length,
    };
  }
  return { type: type as 'point', name, path: json.path };
}

/** Parts the groups of bone index, x, y and weight into the links and their triples. */
function splitWeights(list: readonly number[]): { points: number[]; boneLinks: number[] } {
  const points: number[] = [];
  const boneLinks: number[] = [];
  for (let at = 0; at < list.length;) {
    const count = list[at++] ?? 0;
    boneLinks.push(count);
    for (let link = 0; link < count && at < list.length; link++, at += 4) {
      boneLinks.push(list[at] ?? 0);
      points.push(list[at + 1] ?? NaN, list[at + 2] ?? NaN, list[at + 3] ?? NaN);
    }
  }
  return { points, boneLinks };
}

interface AnimationNames {
  bones: Names;
  slots: Names;
  ik: Names;
  transform: Names;
  events: Names;
  skins: SkinData[];
}

/** Read when it is first played: a creature has dozens of them and shows a few. */
class LateAnimation implements Animation {
  keyedBones?: ReadonlySet<number>;
  private content: Pick<Animation, 'duration' | 'timelines'> | undefined;

  constructor(
    public name: string,
    private read: (() => Timeline[]) | undefined,
  ) {}

  get timelines(): Timeline[] {
    return (this.content ?? this.open()).timelines;
  }

  get duration(): number {
    return (this.content ?? this.open()).duration;
  }

  private open(): Pick<Animation, 'duration' | 'timelines'> {
    const timelines = this.read?.() ?? [];
    this.read = undefined;
    this.content = { timelines, duration: lastKeyTime(timelines) };
    return this.content;
  }
}

function readTimelines(json: AnimationJson, names: AnimationNames): Timeline[] {
  const timelines: Timeline[] = [];

  for (const [slotName, keys] of Object.entries(json.slots ?? {})) {
    const slot = names.slots.get(slotName);
    if (slot === undefined) continue;
    if (keys.attachment) {
      timelines.push({
        kind: 'attachment',
        slot,
        keys: keys.attachment.map((key) => ({ t: key.time ?? 0, name: key.name ?? null })),
      });
    }
    const pushColours = (list: (CurveJson & { colour?: string })[]): void => {
      timelines.push({
        kind: 'color',
        slot,
        keys: list.map((key) => ({
          t: key.time ?? 0,
          ...parseHexColour(key.colour),
          curve: parseCurve(key),
        })),
      });
    };
    if (keys.color) pushColours(keys.color.map((key) => ({ ...key, colour: key.color })));
    if (keys.twoColor) pushColours(keys.twoColor.map((key) => ({ ...key, colour: key.light })));
  }

  for (const [boneName, keys] of Object.entries(json.bones ?? {})) {
    const bone = names.bones.get(boneName);
    if (bone === undefined) continue;
    if (keys.rotate) {
      timelines.push({
        kind: 'rotate',
        bone,
        keys: keys.rotate.map((key) => ({ t: key.time ?? 0, angle: key.angle ?? 0, curve: parseCurve(key) })),
      });
    }
    for (const kind of ['translate', 'scale', 'shear'] as const) {
      const missing = kind === 'scale' ? 1 : 0;
      const list = keys[kind];
      if (!list) continue;
      timelines.push({
        kind,
        bone,
        keys: list.map((key) => ({
          t: key.time ?? 0,
          x: key.x ?? missing,
          y: key.y ?? missing,
          curve: parseCurve(key),
        })),
      });
    }
  }

  for (const [ikName, keys] of Object.entries(json.ik ?? {})) {
    const index = names.ik.get(ikName);
    if (index === undefined) continue;
    timelines.push({
      kind: 'ik',
      index,
      keys: keys.map((key) => ({
        t: key.time ?? 0,
        mix: key.mix ?? 1,
        softness: key.softness ?? 0,
        bendSign: bendSign(key.bendPositive),
        compress: key.compress ?? false,
        stretch: key.stretch ?? false,
        curve: parseCurve(key),
      })),
    });
  }

  for (const [transformName, keys] of Object.entries(json.transform ?? {})) {
    const index = names.transform.get(transformName);
    if (index === undefined) continue;
    timelines.push({
      kind: 'transform',
      index,
      keys: keys.map((key) => ({ t: key.time ?? 0, ...readMixes(key), curve: parseCurve(key) })),
    });
  }

  for (const [skinName, slots] of Object.entries(json.deform ?? {})) {
    const skin = names.skins.find((entry) => entry.name === skinName) ?? names.skins[0];
    for (const [slotName, attachments] of Object.entries(slots)) {
      const slot = names.slots.get(slotName);
      if (slot === undefined) continue;
      for (const [attachmentName, keys] of Object.entries(attachments)) {
        const length = deformLength(skin?.slots.get(slot)?.get(attachmentName));
        timelines.push({
          kind: 'vertexOffsets',
          slot,
          attachmentName,
          length,
          keys: keys.map((key) => ({
            t: key.time ?? 0,
            offset: key.offset ?? 0,
            values: key.vertices ? Float32Array.from(key.vertices) : null,
            length,
            curve: parseCurve(key),
          })),
        });
      }
    }
  }

  const drawOrder = json.drawOrder ?? json.draworder;
  if (drawOrder) {
    timelines.push({
      kind: 'renderOrder',
      keys: drawOrder.map((key) => ({
        t: key.time ?? 0,
        offsets: (key.offsets ?? []).map(({ slot, offset }) => ({
          slot: names.slots.get(slot) ?? -1,
          offset,
        })),
      })),
    });
  }

  if (json.events) {
    timelines.push({
      kind: 'event',
      keys: json.events.map((key) => ({
        t: key.time ?? 0,
        index: names.events.get(key.name) ?? -1,
        name: key.name,
        int: key.int ?? 0,
        float: key.float ?? 0,
        string: key.string ?? null,
      })),
    });
  }

  return timelines;
}

function lastKeyTime(timelines: readonly Timeline[]): number {
  let last = 0;
  for (const timeline of timelines) for (const key of timeline.keys) last = Math.max(last, key.t);
  return last;
}
