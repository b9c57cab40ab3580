// Single parts as pictures of their own: icons of talents, faces of ghosts.
import type { CreaturePart, Slot } from '../../td/content/creature.ts';
import { partKey } from '../../td/content/creature.ts';
import { ensureMixer, partImageAddresses } from './figures.ts';
import { getOmbrelColorPartShift, getVariantAttachmentPath, mixerStuff } from '../mixer/index.ts';
import type { PartAddresses } from './part-pictures.ts';

/** The skeleton slots that show a part; the first one found stands for it. */
export const PART_SLOT_KEYS: Readonly<Record<Slot, readonly string[]>> = {
  eyes: ['eyes'],
  ears: ['ear-right', 'ear-left'],
  horn: ['horn'],
  mouth: ['mouth'],
  back: ['back'],
  tail: ['tail'],
};

export function defaultColorVariant(cls: string): string {
  return `${cls}-00`;
}

/** Nothing for a part that the mixer does not know. */
export function partAddresses(
  part: CreaturePart,
  colorKey = defaultColorVariant(part.cls),
): PartAddresses | undefined {
  ensureMixer();
  const attachments = mixerStuff.sampleSkeletonMap[partKey(part)]?.skins[0]?.attachments ?? {};
  for (const slot of PART_SLOT_KEYS[part.slot]) {
    const inSlot = attachments[slot];
    const path = (inSlot?.[slot] ?? Object.values(inSlot ?? {})[0])?.path;
    if (!path) continue;
    return partImageAddresses(
      getVariantAttachmentPath(slot, path, colorKey, getOmbrelColorPartShift(colorKey)),
    );
  }
  return undefined;
}

export function partImageUrl(part: CreaturePart, colorKey?: string): string | undefined {
  return partAddresses(part, colorKey)?.cdn;
}
