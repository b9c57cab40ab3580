// A flat portrait of a creature: which pictures lie where when its skeleton stands in the setup pose.
import type { AttachmentJson, BoneJson } from '../skeleton/skeleton-json.ts';
import { cosDeg, sinDeg } from '../skeleton/skeleton.ts';
import type { MixedSkeleton } from './assemble.ts';
import type { ComboMap } from './genes.ts';

export interface AvatarFrame {
  width: number;
  height: number;
  offsetX: number;
  offsetY: number;
  scale: number;
}

export interface AvatarLayer {
  imagePath: string;
  /** Top left corner. */
  px: number;
  py: number;
}

/** Normally `getVariantAttachmentPath`. */
export type PicturePath = (
  slotName: string,
  attachmentPath: string,
  colorKey: string,
  shift: string,
) => string;

const HIDDEN_SLOTS: readonly string[] = ['shadow', 'ball', 'mouth-blink'];
const PATTERNED_BODIES: readonly string[] = ['body-tessel', 'body-sumo'];

/** Places that the setup pose has elsewhere, by body and slot. */
const FIXED_PLACES: Readonly<Record<string, Readonly<Record<string, readonly [number, number]>>>> = {
  'body-fuzzy': { body: [4.86, -114.37] },
  'body-bigyak': { body: [29.46, -63], 'body-braid': [109.46, 15.3], 'body-braid2': [122.45, -0.18] },
  'body-wetdog': { body: [3.55, -80.72], 'body-braid': [130, -25] },
  'body-mystic-fuzzy': { 'body-mfuzzy': [49.1, -164.1] },
};
const BUBBLE_PLACES: Readonly<Record<string, readonly [number, number]>> = {
  'ear-left-bubble': [39.23, 0.65],
  'ear-right-bubble': [35.36, -5.36],
};

interface SetupBone {
  name?: string;
  parent?: string;
  x?: number;
  y?: number;
  rotation?: number;
}

/**
 * A point (x, y) of the bone lies at a * x + b * y + this x, and c * x + d * y + this y.
 */
export interface SetupMatrix {
  a: number;
  b: number;
  c: number;
  d: number;
  x: number;
  y: number;
}

/**
 * Answers at most one layer for each slot, in the order of the skin's entries. `mergeSkins` fills
 * these in slot order, so layers drawn from first to last overlap as the slots do.
 */
export function exportAvatarLayers(
  record: MixedSkeleton,
  combo: ComboMap,
  colorKey: string,
  shift: string,
  picturePath: PicturePath,
  frame: AvatarFrame,
): AvatarLayer[] {
  const bones = new Map(record.bones.map((bone) => [bone.name, bone]));
  const slots = new Map(record.slots.map((slot) => [slot.name, slot]));
  const centreX = frame.width / 2 + frame.offsetX;
  const centreY = frame.height / 2 + frame.offsetY;
  const body = combo.get('body') ?? '';

  const layers: AvatarLayer[] = [];
  for (const [slotName, attachments] of Object.entries(record.skins[0]?.attachments ?? {})) {
    if (HIDDEN_SLOTS.includes(slotName)) continue;
    if (slotName === 'body-pattern' && !PATTERNED_BODIES.includes(body)) continue;
    // The attachment named like its slot comes first, which is where `fixSpecialSlots` puts a worn
    // accessory; otherwise the first one stands in. An emptied slot gives neither and is skipped
    // below.
    const [name, attachment] =
      slotName in attachments ? [slotName, attachments[slotName]] : (Object.entries(attachments)[0] ?? []);
    const slot = slots.get(slotName);
    if (!name || !attachment || !slot || isLeftOut(slotName, name, attachment)) continue;

    const [x, y] = placeOf(body, slotName, name, attachment);
    // The attachment is treated as one more bone under its slot's bone, so one calculation serves
    // both.
    const node: SetupBone = { parent: slot.bone, x, y, rotation: attachment.rotation };
    const world = CalculateSetupWorld(node, bones);
    // World coordinates mark the picture's centre, so half its scaled size is taken off to reach
    // the corner. At scale 0.5 with centreX 200, a world x of 100 and a width of 80 give 200 + 50
    // - 20 = 230. World y grows upwards and is therefore subtracted. The rotation is not passed
    // on.
    layers.push({
      imagePath: wornPicture(picturePath(slotName, attachment.path ?? name, colorKey, shift), combo),
      px: centreX + world.x * frame.scale - ((attachment.width ?? 0) * frame.scale) / 2,
      py: centreY - world.y * frame.scale - ((attachment.height ?? 0) * frame.scale) / 2,
    });
  }
  return layers;
}

/**
 * A mouth accessory without a path is left out too, since the optional call then gives undefined.
 */
function isLeftOut(slotName: string, name: string, attachment: AttachmentJson): boolean {
  return (
    name.startsWith('ear-right-dot') ||
    name.startsWith('ear-left-dot') ||
    attachment.type === 'clipping' ||
    (slotName === 'mouth-accessory' && !attachment.path?.includes('summer'))
  );
}

function placeOf(
  body: string,
  slotName: string,
  name: string,
  attachment: AttachmentJson,
): readonly [number | undefined, number | undefined] {
  const bubble = attachment.type === 'mesh' ? BUBBLE_PLACES[name] : undefined;
  // Bubble places apply to meshes only and win over the places by body; the attachment's own
  // position comes last.
  return bubble ?? FIXED_PLACES[body]?.[slotName] ?? [attachment.x, attachment.y];
}

/** Accessories all share one dummy picture; the combo tells which one is worn. */
function wornPicture(path: string, combo: ComboMap): string {
  if (!path.startsWith('body-accessory/')) return path;
  // For 'body-accessory/air-dummy.png' the kind is 'air'. If the combo holds 'accessory-air1a'
  // under 'accessory-air', the answer is 'body-accessory/body-air1a.png'.
  const kind = path.slice('body-accessory/'.length).replace('-dummy.png', '');
  const worn = combo.get(`accessory-${kind}`) ?? '';
  return `body-accessory/body-${worn.replace('accessory-', '')}.png`;
}

/**
 * Climbs to the root first, then applies each bone on the way down. A parent that is not in the
 * map counts as the origin. The chain must not be circular, which holds for bones ordered by
 * `orderBonesByParent`.
 */
export function CalculateSetupWorld(node: SetupBone, bones: ReadonlyMap<string, BoneJson>): SetupMatrix {
  const parent = node.parent === undefined ? undefined : bones.get(node.parent);
  if (parent) return GetInheritedInternal(node, CalculateSetupWorld(parent, bones));
  return GetInheritedInternal(node, { a: 1, b: 0, c: 0, d: 1, x: 0, y: 0 });
}

/**
 * A bone's own rotation turns its axes but not its position, which depends on the parent alone.
 * Under a parent at (10, 0) turned by 90 degrees, a child with x = 5 lies at (10, 5). Only
 * position and rotation are inherited.
 */
export function GetInheritedInternal(
  { x = 0, y = 0, rotation = 0 }: SetupBone,
  parent: SetupMatrix,
): SetupMatrix {
  const cos = cosDeg(rotation);
  const sin = sinDeg(rotation);
  return {
    a: parent.a * cos + parent.b * sin,
    b: parent.b * cos - parent.a * sin,
    c: parent.c * cos + parent.d * sin,
    d: parent.d * cos - parent.c * sin,
    x: parent.a * x + parent.b * y + parent.x,
    y: parent.c * x + parent.d * y + parent.y,
  };
}
