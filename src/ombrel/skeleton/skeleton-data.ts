// What a figure is made of: bones, slots, skins and animations. Built once for each figure key and shared by
// every figure of that key. Angles are in degrees, lengths in skeleton units (y grows upwards), times in seconds.

/** Channels from 0 to 1. */
export interface Colour {
  r: number;
  g: number;
  b: number;
  a: number;
}

export const TRANSFORM_MODES = [
  'full',
  'positionOnly',
  'uprightScaled',
  'unscaled',
  'unscaledUnflipped',
] as const;
/** How a bone takes its parent's transform. */
export type TransformMode = (typeof TRANSFORM_MODES)[number];

export const BLEND_MODES = ['normal', 'additive', 'multiply', 'screen'] as const;

export interface BoneData {
  name: string;
  /** -1 for a root. A parent always stands before its children. */
  parent: number;
  rotation: number;
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
  shearX: number;
  shearY: number;
  length: number;
  transform: TransformMode;
}

/** The list order of slots is the draw order, back to front. */
export interface SlotData {
  name: string;
  boneIndex: number;
  color: Colour;
  dark: Colour | null;
  attachmentName: string | null;
  /** Index into BLEND_MODES. */
  blend: number;
}

export interface IkConstraintData {
  name: string;
  order: number;
  /** One bone, or two with the parent first. */
  bones: number[];
  target: number;
  mix: number;
  softness: number;
  /** +1 or -1 */
  bendSign: number;
  compress: boolean;
  stretch: boolean;
  uniform: boolean;
}

export interface TransformConstraintData {
  name: string;
  order: number;
  bones: number[];
  target: number;
  local: boolean;
  relative: boolean;
  offsetRotation: number;
  offsetX: number;
  offsetY: number;
  offsetScaleX: number;
  offsetScaleY: number;
  offsetShearY: number;
  rotateMix: number;
  translateMix: number;
  scaleMix: number;
  shearMix: number;
}

export interface PathConstraintData {
  name: string;
  order: number;
  bones: number[];
  /** A slot. */
  target: number;
  /** Names in the text layout, codes in the binary one. */
  positionMode: string | number;
  spacingMode: string | number;
  rotateMode: string | number;
  offsetRotation: number;
  position: number;
  spacing: number;
  rotateMix: number;
  translateMix: number;
}

export interface RegionAttachment {
  type: 'region';
  name: string;
  /** Names the picture. */
  path: string;
  x: number;
  y: number;
  rotation: number;
  scaleX: number;
  scaleY: number;
  width: number;
  height: number;
  color: Colour;
}

/** Vertices of an attachment: x, y each, or with `boneLinks` an (x, y, weight) triple for each link. */
export interface VertexFields {
  weighted: boolean;
  vertices: Float32Array;
  /** For each vertex a count and that many bone indexes. */
  boneLinks: number[] | null;
  verticesLength: number;
}

export interface MeshAttachment extends VertexFields {
  type: 'mesh';
  name: string;
  path: string;
  /** u, v for each vertex, 0 to 1 within the picture. */
  uvs: Float32Array;
  triangles: Uint16Array;
  hullCount: number;
  color: Colour;
}

/** Kept by name only; never drawn. */
export interface OtherAttachment extends Partial<VertexFields> {
  type: 'boundingbox' | 'linkedmesh' | 'path' | 'point' | 'clipping';
  name: string;
  path?: string;
}

export type Attachment = RegionAttachment | MeshAttachment | OtherAttachment;

export interface SkinData {
  name: string;
  /** By slot index, then by the name under which slots and keys ask for it. */
  slots: Map<number, Map<string, Attachment>>;
}

export interface EventData {
  name: string;
  int: number;
  float: number;
  string: string | null;
  audioPath: string | null;
  volume?: number;
  balance?: number;
}

/** Easing from one key to the next: linear, a jump at the next key, or a timing bezier (cx1, cy1, cx2, cy2). */
export type Curve = null | 'stepped' | readonly [number, number, number, number];

/** The keys of a timeline stand in rising time order. */
export interface Key {
  t: number;
}
export interface CurvedKey extends Key {
  curve: Curve;
}
export interface AttachmentKey extends Key {
  /** null hides the attachment. */
  name: string | null;
}
export interface ColorKey extends CurvedKey, Colour {}
export interface RotateKey extends CurvedKey {
  angle: number;
}
export interface VectorKey extends CurvedKey {
  x: number;
  y: number;
}
export interface IkKey extends CurvedKey {
  mix: number;
  softness: number;
  bendSign: number;
  compress: boolean;
  stretch: boolean;
}
export interface TransformKey extends CurvedKey {
  rotateMix: number;
  translateMix: number;
  scaleMix: number;
  shearMix: number;
}
export interface VertexOffsetsKey extends CurvedKey {
  /** Where in the offset list the values start. */
  offset: number;
  values: Float32Array | null;
  length: number;
}
export interface RenderOrderKey extends Key {
  offsets: { slot: number; offset: number }[];
}
export interface EventKey extends Key {
  index: number;
  name: string | null;
  int: number;
  float: number;
  string: string | null;
}

/** `row` holds the keys once more, as plain numbers; it is made when the timeline is first played. */
export type BoneTimeline = { bone: number; row?: Float64Array } & (
  | { kind: 'rotate'; keys: RotateKey[] }
  | { kind: 'translate' | 'scale' | 'shear'; keys: VectorKey[] }
);

export type Timeline =
  | { kind: 'attachment'; slot: number; keys: AttachmentKey[] }
  | { kind: 'color'; slot: number; keys: ColorKey[] }
  | BoneTimeline
  | { kind: 'ik'; index: number; keys: IkKey[] }
  | { kind: 'transform'; index: number; keys: TransformKey[] }
  | { kind: 'vertexOffsets'; slot: number; attachmentName: string; length: number; keys: VertexOffsetsKey[] }
  | { kind: 'renderOrder'; keys: RenderOrderKey[] }
  | { kind: 'event'; keys: EventKey[] };

export interface Animation {
  name: string;
  /** The largest key time. */
  duration: number;
  timelines: Timeline[];
  /** Bones moved by this animation; filled when first asked for. */
  keyedBones?: ReadonlySet<number>;
}

export interface SkeletonRecord {
  hash: string | null;
  version: string | null;
  x: number;
  y: number;
  width: number;
  height: number;
  fps?: number;
  imagesPath: string | null;
  audioPath: string | null;
  bones: BoneData[];
  slots: SlotData[];
  ik: IkConstraintData[];
  transform: TransformConstraintData[];
  path: PathConstraintData[];
  skins: SkinData[];
  events: EventData[];
  animations: Map<string, Animation>;
}

export interface SkeletonData extends SkeletonRecord {
  findAnimation(name: string): Animation | null;
  /** -1 when there is none. */
  findBoneIndex(name: string): number;
  findSlotIndex(name: string): number;
}

export function addSkeletonLookups(record: SkeletonRecord): SkeletonData {
  for (const [name, animation] of record.animations) animation.name ||= name;
  return Object.assign(record, {
    findAnimation: (name: string) => record.animations.get(name) ?? null,
    findBoneIndex: (name: string) => record.bones.findIndex((bone) => bone.name === name),
    findSlotIndex: (name: string) => record.slots.findIndex((slot) => slot.name === name),
  });
}

/** Offsets in one key of a deform timeline: x and y for each vertex, or for each bone link of a weighted mesh. */
export function deformLength(attachment: Attachment | undefined): number {
  if (!attachment || !('verticesLength' in attachment) || attachment.verticesLength === undefined) return 0;
  return attachment.weighted ? (attachment.verticesLength / 3) * 2 : attachment.verticesLength;
}
