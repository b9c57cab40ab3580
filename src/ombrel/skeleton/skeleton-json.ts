// Reads the text layout of skeletons into SkeletonData.
import { LateAnimation, type AnimationNames, type Names } from './animation-json.ts';
import {
  bendSign,
  parseHexColour,
  readMixes,
  type AttachmentJson,
  type SkeletonJson,
  type SkinJson,
} from './json-layout.ts';
import {
  addSkeletonLookups,
  BLEND_MODES,
  type Attachment,
  type SkeletonData,
  type SkinData,
  type TransformMode,
} from './skeleton-data.ts';

/**
 * Turns the mode names of the text layout into those of TRANSFORM_MODES, which the binary reader
 * picks by index instead.
 */
export const TRANSFORM_MODE_NAMES: Readonly<Record<string, TransformMode>> = {
  normal: 'full',
  onlyTranslation: 'positionOnly',
  noRotationOrReflection: 'uprightScaled',
  noScale: 'unscaled',
  noScaleOrReflection: 'unscaledUnflipped',
};

/**
 * Resolves names to list indexes while it reads. Bones come first, then slots, then whatever
 * refers to either, because each name map is filled as its list is read. Missing fields take their
 * defaults here, so later code finds them set.
 */
export function readSkeletonJson(json: SkeletonJson): SkeletonData {
  const head = json.skeleton ?? {};
  const boneNames: Names = new Map();
  const slotNames: Names = new Map();
  // A name that matches nothing gives the first bone.
  const boneAt = (name: string): number => boneNames.get(name) ?? 0;

  const bones = (json.bones ?? []).map((bone, index) => {
    // The lookup comes before the bone's own name is remembered, so only bones listed earlier can
    // be found. That keeps parents ahead of their children; a parent that is unknown, listed later
    // or the bone itself gives -1, a root.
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
    // The blend mode becomes an index into BLEND_MODES: "multiply" gives 2. An unknown name gives
    // -1 from indexOf, which is raised to 0, normal.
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

  // The offsets default to 0, those for scale too, unlike the scale of a bone, which defaults to
  // 1.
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

  // The target is looked up among the slots, not the bones, and falls back to the first slot.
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

  // Without this check an object in place of the list would fail below with an error about map
  // that does not name the skins.
  if (json.skins !== undefined && !Array.isArray(json.skins))
    throw new Error('skeleton skins are not a list');
  const skins = (json.skins ?? []).map((skin) => readSkin(skin, slotNames));

  // The position in this list becomes the event's index. Object.entries puts whole-number names
  // first in rising order, so "2" would come before "hit" even if written after it.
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
  // Each animation is handed its raw JSON along with the name maps and skins, so these must be
  // complete by now.
  const animations = new Map(
    Object.entries(json.animations ?? {}).map(([name, animation]) => [
      name,
      new LateAnimation(name, animation, names),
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

/**
 * The first entry with a name keeps it: with "arm" at 2 and at 5, lookups give 2. findBoneIndex
 * and findSlotIndex, which also take the first match, thus agree with the indexes resolved here.
 */
function remember(names: Names, name: string, index: number): void {
  if (!names.has(name)) names.set(name, index);
}

function namesOf(list: readonly { name: string }[]): Names {
  const names: Names = new Map();
  list.forEach((entry, index) => remember(names, entry.name, index));
  return names;
}

function readSkin(skin: SkinJson, slotNames: Names): SkinData {
  const slots: SkinData['slots'] = new Map();
  for (const [slotName, attachments] of Object.entries(skin.attachments ?? {})) {
    const slot = slotNames.get(slotName);
    // Attachments for an unknown slot are left out; sending them to slot 0 would mix them with
    // that slot's own.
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
    // Nothing in the JSON marks a mesh as weighted; the lengths tell. Four vertices have 8 uv
    // numbers and 8 plain coordinates, but with one link each they take 4 × 5 = 20 numbers. The
    // uvs must therefore be there even for a mesh that is not drawn.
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
  // Whatever else the type says, just type, name and path are kept. The cast only satisfies the
  // union; the type itself stays as it was read. With no vertices stored, deformLength gives 0 for
  // these.
  return { type: type as 'point', name, path: json.path };
}

/** Parts the groups of bone index, x, y and weight into the links and their triples. */
function splitWeights(list: readonly number[]): { points: number[]; boneLinks: number[] } {
  const points: number[] = [];
  const boneLinks: number[] = [];
  // The position moves in the body: one step past the count, then four for each link. The list 2,
  // 7, 1, 2, 0.5, 8, 3, 4, 0.5 gives the links 2, 7, 8 and the points 1, 2, 0.5, 3, 4, 0.5.
  for (let at = 0; at < list.length;) {
    const count = list[at++] ?? 0;
    boneLinks.push(count);
    // The second test ends the loop when the list is shorter than its count promises.
    for (let link = 0; link < count && at < list.length; link++, at += 4) {
      boneLinks.push(list[at] ?? 0);
      points.push(list[at + 1] ?? NaN, list[at + 2] ?? NaN, list[at + 3] ?? NaN);
    }
  }
  return { points, boneLinks };
}
