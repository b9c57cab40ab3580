// Turns a pose into textured quads: where the corners and vertices of each attachment lie, and how they go into
// the renderer's shared batch.
import type { CanvasPlace } from '../../render/canvas-place.ts';
import type { QuadBatch } from '../../render/quad-batch.ts';
import { regionCornerUvs, regionUv, type AtlasRegion } from './atlas.ts';
import type { MeshAttachment, RegionAttachment } from './skeleton-data.ts';
import type { Bone, Skeleton, Slot } from './skeleton.ts';

/** What a figure's texture must offer; Phaser's textures do. */
export interface FigureTexture {
  /** The picture's frame: its place in the GPU texture. */
  get(): { u0: number; v0: number; u1: number; v1: number; source: { glTexture: unknown } };
}

export interface AttachmentImage<Texture extends FigureTexture = FigureTexture> {
  texture: Texture;
  /** null: the whole texture is the picture. */
  region: AtlasRegion | null;
}

/** Finds the picture of an attachment path; null: the attachment is not drawn. */
export type ResolveImage<Texture extends FigureTexture = FigureTexture> = (
  path: string,
) => AttachmentImage<Texture> | null;

/** Bottom left, top left, top right, bottom right. */
export const FULL_UVS: readonly number[] = [0, 1, 0, 0, 1, 0, 1, 1];

/** x, y of a region's four corners in its bone's space. */
function regionCorners(attachment: RegionAttachment, region: AtlasRegion | null): Float64Array {
  const { width, height, scaleX, scaleY } = attachment;
  const sx = (width / (region?.originalWidth || width || 1)) * scaleX;
  const sy = (height / (region?.originalHeight || height || 1)) * scaleY;
  const x0 = (-width / 2) * scaleX + (region?.offsetX ?? 0) * sx;
  const y0 = (-height / 2) * scaleY + (region?.offsetY ?? 0) * sy;
  const x1 = x0 + (region?.width ?? width) * sx;
  const y1 = y0 + (region?.height ?? height) * sy;
  const turn = (attachment.rotation * Math.PI) / 180;
  const cos = Math.cos(turn);
  const sin = Math.sin(turn);
  const corners = Float64Array.of(x0, y0, x0, y1, x1, y1, x1, y0);
  for (let at = 0; at < corners.length; at += 2) {
    const x = corners[at]!;
    const y = corners[at + 1]!;
    corners[at] = x * cos - y * sin + attachment.x;
    corners[at + 1] = x * sin + y * cos + attachment.y;
  }
  return corners;
}

function throughBone(local: ArrayLike<number>, bone: Bone, out: number[] | Float64Array): void {
  for (let at = 0; at < local.length; at += 2) {
    const x = local[at]!;
    const y = local[at + 1]!;
    out[at] = bone.a * x + bone.b * y + bone.worldX;
    out[at + 1] = bone.c * x + bone.d * y + bone.worldY;
  }
}

/** Writes the four corners of a region, in the order of FULL_UVS, in skeleton space. */
export function regionVertices(
  attachment: RegionAttachment,
  region: AtlasRegion | null,
  bone: Bone,
  out: number[] | Float64Array,
): void {
  throughBone(regionCorners(attachment, region), bone, out);
}

/** Writes x, y of each mesh vertex in skeleton space. */
export function meshVertices<Out extends number[] | Float64Array = number[]>(
  attachment: MeshAttachment,
  slot: Slot,
  skeleton: Skeleton,
  out: Out = [] as number[] as Out,
): Out {
  const { vertices, boneLinks } = attachment;
  const offsets = slot.vertexOffsets;
  const count = attachment.uvs.length;
  if (!boneLinks) {
    const { bone } = slot;
    for (let at = 0; at < count; at += 2) {
      const x = vertices[at]! + (offsets ? offsets[at]! : 0);
      const y = vertices[at + 1]! + (offsets ? offsets[at + 1]! : 0);
      out[at] = bone.a * x + bone.b * y + bone.worldX;
      out[at + 1] = bone.c * x + bone.d * y + bone.worldY;
    }
    return out;
  }
  let link = 0;
  let triple = 0;
  let offset = 0;
  for (let at = 0; at < count; at += 2) {
    let worldX = 0;
    let worldY = 0;
    for (let left = boneLinks[link++]!; left > 0; left--, triple += 3, offset += 2) {
      const bone = skeleton.bones[boneLinks[link++]!];
      if (!bone) continue;
      const x = vertices[triple]! + (offsets ? offsets[offset]! : 0);
      const y = vertices[triple + 1]! + (offsets ? offsets[offset + 1]! : 0);
      const weight = vertices[triple + 2]!;
      worldX += weight * (bone.a * x + bone.b * y + bone.worldX);
      worldY += weight * (bone.c * x + bone.d * y + bone.worldY);
    }
    out[at] = worldX;
    out[at + 1] = worldY;
  }
  return out;
}

export function regionUvs(region: AtlasRegion | null): readonly number[] {
  return region ? regionCornerUvs(region) : FULL_UVS;
}

export function meshUvs(attachment: MeshAttachment, region: AtlasRegion | null): number[] {
  const uvs: number[] = [];
  for (let at = 0; at < attachment.uvs.length; at += 2) {
    uvs.push(...regionUv(region, attachment.uvs[at]!, attachment.uvs[at + 1]!));
  }
  return uvs;
}

/** An attachment with its picture, ready to be drawn in any pose. */
export interface FigurePart {
  attachment: RegionAttachment | MeshAttachment;
  image: AttachmentImage;
  /** The region's corners in its bone's space; null for a mesh. */
  corners: Float64Array | null;
  glTexture: unknown;
  /** u, v of each vertex in the GPU texture. */
  uvs: Float32Array;
  /** Four vertices for each quad, which is the triangles (0, 1, 2) and (1, 2, 3). */
  quads: Uint16Array;
}

const REGION_QUAD = Uint16Array.of(0, 1, 3, 2);

function makePart(attachment: RegionAttachment | MeshAttachment, image: AttachmentImage): FigurePart {
  const isRegion = attachment.type === 'region';
  const frame = image.texture.get();
  const uvs = Float32Array.from(
    isRegion ? regionUvs(image.region) : meshUvs(attachment, image.region),
    (value, at) =>
      at % 2 ? frame.v0 + value * (frame.v1 - frame.v0) : frame.u0 + value * (frame.u1 - frame.u0),
  );
  return {
    attachment,
    image,
    corners: isRegion ? regionCorners(attachment, image.region) : null,
    glTexture: frame.source.glTexture,
    uvs,
    quads: isRegion ? REGION_QUAD : pairTriangles(attachment.triangles),
  };
}

/** Joins neighbouring triangles of the list into quads; a lone one becomes a quad without its second half. */
export function pairTriangles(triangles: Uint16Array): Uint16Array {
  const quads: number[] = [];
  for (let at = 0; at + 2 < triangles.length; at += 3) {
    const one = [...triangles.subarray(at, at + 3)] as [number, number, number];
    const other = [...triangles.subarray(at + 3, at + 6)];
    const lone = one.filter((vertex) => !other.includes(vertex));
    const last = other.filter((vertex) => !one.includes(vertex));
    if (lone.length === 1 && last.length === 1) {
      const shared = one.filter((vertex) => vertex !== lone[0]);
      quads.push(lone[0]!, shared[0]!, shared[1]!, last[0]!);
      at += 3;
    } else {
      quads.push(...one, one[2]);
    }
  }
  return Uint16Array.from(quads);
}

/** The drawable parts of all figures that share one way to find pictures. */
const partsByResolver = new WeakMap<ResolveImage, Map<object, FigurePart>>();

/** What each slot of a figure shows, looked up again only when its attachment changes. */
export class FigureParts {
  private readonly names: (string | null)[];
  private readonly shown: (FigurePart | null)[];
  private readonly known: Map<object, FigurePart>;

  constructor(
    private readonly skeleton: Skeleton,
    private readonly resolve: ResolveImage,
  ) {
    this.names = skeleton.slots.map(() => null);
    this.shown = skeleton.slots.map(() => null);
    this.known = partsByResolver.get(resolve) ?? new Map<object, FigurePart>();
    partsByResolver.set(resolve, this.known);
  }

  /** null for a slot that draws nothing. */
  of(slot: Slot): FigurePart | null {
    const name = slot.attachmentName;
    if (name === null || !(slot.a > 0)) return null;
    const { index } = slot;
    if (this.names[index] !== name || !this.shown[index]) {
      this.names[index] = name;
      this.shown[index] = this.find(index, name);
    }
    return this.shown[index] ?? null;
  }

  private find(slotIndex: number, name: string): FigurePart | null {
    const attachment = this.skeleton.getAttachment(slotIndex, name);
    if (!attachment || (attachment.type !== 'region' && attachment.type !== 'mesh')) return null;
    const known = this.known.get(attachment);
    if (known) return known;
    const image = this.resolve(attachment.path || attachment.name);
    if (!image) return null;
    const part = makePart(attachment, image);
    this.known.set(attachment, part);
    return part;
  }
}

/** Writes a part's vertices in skeleton space and answers how many numbers that took. */
export function partVertices(part: FigurePart, slot: Slot, skeleton: Skeleton, out: Float64Array): number {
  if (part.corners) throughBone(part.corners, slot.bone, out);
  else meshVertices(part.attachment as MeshAttachment, slot, skeleton, out);
  return part.uvs.length;
}

/** Room for the vertices of one attachment, shared by all figures and used only while one is drawn. */
let scratch = new Float64Array(512);

export function ensureScratch(length: number): Float64Array {
  if (scratch.length < length) scratch = new Float64Array(length * 2);
  return scratch;
}

export interface FigureLook {
  /** Multiplies the colours. */
  shade: number;
  /** Strength of the white drawn over the figure. */
  flash: number;
}

const FLOATS_PER_VERTEX = 7;
const TINT_MULTIPLY = 0;
const TINT_FILL = 1 << 24;

/** The colour of the part that is being written: blue, green, red and alpha, which is how the shader reads one. */
const channels = new Uint8ClampedArray(4);
const colour = new Uint32Array(channels.buffer);

/** Writes a posed figure into the batch, back to front. */
export function writeFigure(
  skeleton: Skeleton,
  parts: FigureParts,
  place: CanvasPlace,
  look: FigureLook,
  batch: QuadBatch,
  context: unknown,
  options: object,
): void {
  const { matrix } = place;
  const a = matrix[0]!;
  const b = matrix[1]!;
  const c = matrix[2]!;
  const d = matrix[3]!;
  const tx = matrix[4]!;
  const ty = matrix[5]!;
  const opacity = place.alpha * 255;
  const shade = look.shade * 255;
  const flash = Math.min(1, look.flash);
  const { renderOrder } = skeleton;
  for (let n = 0; n < renderOrder.length; n++) {
    const slot = renderOrder[n]!;
    const part = parts.of(slot);
    if (!part) continue;
    const points = ensureScratch(part.uvs.length);
    const length = partVertices(part, slot, skeleton, points);
    for (let at = 0; at < length; at += 2) {
      const x = points[at]!;
      const y = points[at + 1]!;
      points[at] = x * a + y * c + tx;
      points[at + 1] = x * b + y * d + ty;
    }
    channels[0] = slot.b * shade;
    channels[1] = slot.g * shade;
    channels[2] = slot.r * shade;
    channels[3] = slot.a * opacity;
    writeQuads(part, points, TINT_MULTIPLY, batch, context, options);
    if (flash > 0) {
      channels.fill(255, 0, 3);
      channels[3] = flash * slot.a * opacity;
      writeQuads(part, points, TINT_FILL, batch, context, options);
    }
  }
}

/** Writes them in the colour that `channels` holds. */
function writeQuads(
  part: FigurePart,
  points: Float64Array,
  tintMode: number,
  batch: QuadBatch,
  context: unknown,
  options: object,
): void {
  const { quads, uvs } = part;
  const { viewF32, viewU32 } = batch.vertexBufferLayout.buffer;
  const { floatsPerInstance, instancesPerBatch } = batch;
  for (let quad = 0; quad < quads.length;) {
    const unit = batch.batchTextures(part.glTexture, options);
    const room = (instancesPerBatch - batch.instanceCount) * 4;
    const end = Math.min(quads.length, quad + room);
    const count = (end - quad) / 4;
    let at = batch.instanceCount * floatsPerInstance;
    for (; quad < end; quad++) {
      const vertex = quads[quad]! * 2;
      viewF32[at] = points[vertex]!;
      viewF32[at + 1] = points[vertex + 1]!;
      viewF32[at + 2] = uvs[vertex]!;
      viewF32[at + 3] = uvs[vertex + 1]!;
      viewF32[at + 4] = unit;
      viewU32[at + 5] = tintMode;
      viewU32[at + 6] = colour[0]!;
      at += FLOATS_PER_VERTEX;
    }
    batch.instanceCount += count;
    batch.currentBatchEntry.count += count;
    // A full batch is drawn at once and lets go of its textures.
    if (batch.instanceCount === instancesPerBatch) batch.run(context);
  }
}
