// The creature mixer: from a creature's genes, or a list of its parts, to one skeleton and the names of its pictures.
import { boneComboTypes, comboGroupOf, mixerStuff, type MixedSkeleton } from './assemble.ts';
import { genesStuff, getOmbrelBodyStructure512, type ComboMap, type OmbrelPartType } from './genes.ts';
import type { AnimationsTable, GenesTable, SamplesTable, VariantsTable } from './types.ts';

export { mixerStuff, type MixedSkeleton } from './assemble.ts';
export { genesStuff, getOmbrelBodyStructure512, ombrelPartTypes, type ComboMap } from './genes.ts';

/** Each field is there only once it is known; a failed result has `error`. */
export interface OmbrelBuilderResult {
  combo?: ComboMap;
  /** The colour key; "" for a variant that no row has. */
  variant?: string;
  skeletonDataAsset?: MixedSkeleton;
  error?: string;
}

export function initOmbrelMixer(
  genes: GenesTable,
  samples: SamplesTable,
  variants: VariantsTable,
  animations: AnimationsTable,
): void {
  genesStuff.load(genes);
  mixerStuff.load(samples, variants, animations);
}

/** Fails when the text is no hexadecimal number; everything else that goes wrong is told in the result. */
export function getOmbrelSkeletonFromGenes(
  genes: string,
  overrides?: ReadonlyMap<string, string>,
  skeletonOnly = false,
): OmbrelBuilderResult {
  const structure = getOmbrelBodyStructure512(genes);
  const combo = genesStuff.getAdultCombo(structure);
  for (const [key, value] of overrides ?? []) combo.set(key, value);
  const variant = genesStuff.getOmbrelColorsVariant(
    structure.primaryColors[0] ?? 0,
    structure.bodySkin,
    structure.class,
  );
  return getOmbrelSkeletonFromCombo(combo, variant, skeletonOnly);
}

/** The map is completed in place and becomes the result's `combo`. */
export function getOmbrelSkeletonFromCombo(
  combo: ComboMap,
  colorVariant: number,
  skeletonOnly = false,
): OmbrelBuilderResult {
  if (!mixerStuff.initilized) return { error: 'Please initOmbrelMixer first' };
  const result: OmbrelBuilderResult = {};
  try {
    const variant = applyBodySkin(combo, colorVariant);
    applyPartOverrides(combo);
    result.combo = combo;
    result.variant = genesStuff.getOmbrelVariantKeyFromIndex(variant);
    wearAccessories(combo);
    const record = mixerStuff.generateAsset(combo, skeletonOnly);
    if (combo.has('embedded-color')) embedColour(record, variant, result.variant);
    result.skeletonDataAsset = record;
  } catch (error) {
    result.error = error instanceof Error ? error.message : String(error);
  }
  return result;
}

const BODY_OF_SKIN: Readonly<Record<number, string>> = {
  1: 'body-frosty',
  2: 'body-summer',
  3: 'body-nightmare',
};

/** Answers the colour variant that the body's skin asks for. */
function applyBodySkin(combo: ComboMap, colorVariant: number): number {
  const skin = readInteger(combo.get('body.skin')) ?? 0;
  const body = BODY_OF_SKIN[skin];
  if (body) combo.set('body', body);
  return skin === 0
    ? colorVariant
    : genesStuff.getOmbrelColorsVariant(0, skin, combo.get('body-class') ?? '');
}

function applyPartOverrides(combo: ComboMap): void {
  const apply = (key: string, type: OmbrelPartType): void => {
    const stage = readInteger(combo.get(`${key}.stage`)) ?? -1;
    const skin = readInteger(combo.get(`${key}.skin`)) ?? -1;
    combo.set(key, genesStuff.overridePartSample(type, combo.get(key) ?? '', stage, skin));
  };
  apply('back', 'Back');
  apply('ears', 'Ears');
  combo.set('ear', combo.get('ears') ?? '');
  apply('eyes', 'Eyes');
  apply('horn', 'Horn');
  apply('mouth', 'Mouth');
  apply('tail', 'Tail');
}

function readInteger(text: string | undefined): number | undefined {
  return text !== undefined && /^-?\d+$/.test(text) ? Number(text) : undefined;
}

function wearAccessories(combo: ComboMap): void {
  // A map's walk also meets what is added during it.
  for (const [key, value] of combo) {
    combo.set(key.replace('accessory-', 'body-'), value.replace('accessory-', 'body-'));
  }
  const body = combo.get('body') ?? '';
  if (combo.has('accessory-suit-off')) combo.set('body', body.replace('-mystic-', '-'));
  if (combo.get('accessory-cheek') === 'accessory-cheek2a' && combo.get('body')?.includes('-mystic-')) {
    combo.delete('body-cheek');
  }
}

/** Writes the colour variant and whether the slot's pictures are shifted into the slot colours. */
function embedColour(record: MixedSkeleton, variant: number, colorKey: string): void {
  const shift = genesStuff.getOmbrelColorPartShift(colorKey);
  record.slots = record.slots.map((slot) => {
    const shifted = isShifted(slot.name, shift) ? '02' : '00';
    const alpha = slot.color?.slice(6, 8) || 'ff';
    return { ...slot, color: `${variant.toString(16).padStart(2, '0')}${shifted}00${alpha}` };
  });
}

function isShifted(slotName: string, shift: string): boolean {
  return shift.length === boneComboTypes.length && shift[comboGroupOf(slotName)] !== '0';
}

/** Where the picture of an attachment lies, relative to the folder of all creature pictures. */
export function getVariantAttachmentPath(
  slotName: string,
  attachmentPath: string,
  colorKey: string,
  shift: string,
): string {
  const file = attachmentPath.replace('.', '/');
  if (!mixerStuff.variantList.has(attachmentPath)) return `${file}.png`;
  return `${file}/${colorKey}${isShifted(slotName, shift) ? '-shift' : ''}.png`;
}

export function getOmbrelColorPartShift(colorKey: string): string {
  return genesStuff.getOmbrelColorPartShift(colorKey);
}
