// What a creature's genes say, and which body, parts and colours they choose.
import type { ColorRow, GenesTable } from './types.ts';

/**
 * `Any` has two uses: it marks a colour row that suits every class, and it is the answer for a
 * class number that `OmbrelClassValue` does not list.
 */
export const CharacterClass = {
  Aquatic: 'Aquatic',
  Beast: 'Beast',
  Bird: 'Bird',
  Bug: 'Bug',
  Dawn: 'Dawn',
  Dusk: 'Dusk',
  Mech: 'Mech',
  Plant: 'Plant',
  Reptile: 'Reptile',
  Any: 'Any',
} as const;
export type CharacterClass = (typeof CharacterClass)[keyof typeof CharacterClass];

/** The class numbers of the genes. */
export const OmbrelClassValue = {
  Beast: 0,
  Bug: 1,
  Bird: 2,
  Plant: 3,
  Aquatic: 4,
  Reptile: 5,
  Mech: 16,
  Dawn: 17,
  Dusk: 18,
} as const;

export const OmbrelPartType = {
  Eyes: 'Eyes',
  Mouth: 'Mouth',
  Ears: 'Ears',
  Horn: 'Horn',
  Back: 'Back',
  Tail: 'Tail',
} as const;
export type OmbrelPartType = (typeof OmbrelPartType)[keyof typeof OmbrelPartType];

/** In the order in which the genes hold them. */
export const ombrelPartTypes: readonly OmbrelPartType[] = ['Eyes', 'Mouth', 'Ears', 'Horn', 'Back', 'Tail'];

export interface PartGenes {
  stageCap: number;
  /** 0 plain, 1 grown. */
  stage: number;
  reservation: number;
  skinInheritability: boolean;
  /** Index into the part's skins. */
  skin: number;
  /** The first is the part that the creature shows. */
  groups: { class: CharacterClass; value: number }[];
}

export interface BodyStructure {
  class: CharacterClass;
  /** The first chooses the shape. */
  body: number[];
  /** 0 plain, 1 frosty, 2 summer, 3 nightmare. */
  bodySkin: number;
  primaryColors: number[];
  secondaryColors: number[];
  parts: Record<OmbrelPartType, PartGenes>;
}

export function getCharacterClassFromValue(value: number): CharacterClass {
  // The keys of `OmbrelClassValue` are spelt like the members of `CharacterClass`, so the cast
  // below holds. The numbers have gaps: 4 gives Aquatic, while 9 has no entry and gives Any
  // instead of failing.
  const found = Object.entries(OmbrelClassValue).find(([, number]) => number === value);
  return found ? (found[0] as CharacterClass) : CharacterClass.Any;
}

/**
 * 128 bits for the body and 64 for each of the six parts: 128 + 6 * 64 = 512.
 */
const GENES_BITS = 512;

export function getOmbrelBodyStructure512(genes: string): BodyStructure {
  // Short text counts as having zeros in front, and beyond 512 bits the highest are cut off. Text
  // that is empty or not hexadecimal makes BigInt throw a SyntaxError.
  const bits = BigInt.asUintN(GENES_BITS, BigInt(`0x${genes.replace('0x', '')}`));
  let at = 0;
  // Moves `at` past the field, shifts away what lies behind it and masks what lies before it: the
  // first read(5) shifts by 507 and keeps the top five bits. Each call advances the shared offset,
  // so the calls must follow the layout.
  const read = (width: number): number => {
    at += width;
    return Number(BigInt.asUintN(width, bits >> BigInt(GENES_BITS - at)));
  };
  const readThree = (width: number): number[] => [read(width), read(width), read(width)];

  const classValue = read(5);
  // Jumps over bits 5 to 55. The fields up to the parts then fill 9 + 27 + 18 + 18 = 72 bits and
  // end at 128.
  at = 56;
  const bodySkin = read(9);
  const body = readThree(9);
  const primaryColors = readThree(6);
  const secondaryColors = readThree(6);
  at = 128;
  // Reordering `ombrelPartTypes` would hand one part's 64 bits to another.
  const parts = Object.fromEntries(
    ombrelPartTypes.map((type): [OmbrelPartType, PartGenes] => {
      const reservation = read(12);
      const stage = read(3);
      const skinInheritability = read(1) === 1;
      const skin = read(9);
      // Three groups of 13 bits complete the 64 of a part. The class stands first in the literal
      // because its bits come first.
      const groups = [0, 1, 2].map(() => ({ class: getCharacterClassFromValue(read(5)), value: read(8) }));
      return [type, { stageCap: 2, stage, reservation, skinInheritability, skin, groups }];
    }),
  ) as BodyStructure['parts'];
  return {
    class: getCharacterClassFromValue(classValue),
    body,
    bodySkin,
    primaryColors,
    secondaryColors,
    parts,
  };
}

export interface BodySample {
  index: number;
  skin: number;
  bodyValue: number;
  mysticValue: number;
  bodyName: string;
}

export interface PartSample {
  class: CharacterClass;
  partType: OmbrelPartType;
  partValue: number;
  skins: string[];
  skinsLv2: string[];
}

export interface SkinColor extends Omit<ColorRow, 'class' | 'color_value'> {
  class: CharacterClass;
  /** -1 for any. */
  colorValue: number;
}

/** A creature as the names of its samples: body, parts, class and accessories, in order. */
export type ComboMap = Map<string, string>;

/** The loaded colour, body and part tables, and what is looked up in them. */
export const genesStuff = {
  bodySamples: [] as BodySample[],
  partSamples: [] as PartSample[],
  ombrelSkinColors: [] as SkinColor[],

  // Replaces all three tables. The order of the rows must be kept: lookups take the first match,
  // and a colour row's position is its variant number.
  load({ items }: GenesTable): void {
    this.bodySamples = items.bodies;
    this.partSamples = items.parts.map((row) => ({
      ...row,
      class: capitalised(row.class) as CharacterClass,
      partType: capitalised(row.partType) as OmbrelPartType,
    }));
    this.ombrelSkinColors = items.colors.map(({ class: name, color_value, ...row }) => ({
      ...row,
      class: capitalised(name) as CharacterClass,
      colorValue: color_value,
    }));
  },

  getBodySample(bodyValue: number, bodySkin: number, mystic: boolean): string {
    // The first fitting row wins, so a row with -1 hides narrower rows that come after it.
    const row = this.bodySamples.find(
      (body) =>
        body.skin === bodySkin &&
        (body.mysticValue === -1 || body.mysticValue === Number(mystic)) &&
        (body.bodyValue === -1 || body.bodyValue === bodyValue),
    );
    return (row ?? this.bodySamples[0])?.bodyName ?? '';
  },

  findPart(name: CharacterClass, type: OmbrelPartType, value: number): PartSample | undefined {
    return this.partSamples.find(
      (part) => part.class === name && part.partType === type && part.partValue === value,
    );
  },

  findPartBySample(type: OmbrelPartType, sample: string): PartSample | undefined {
    return this.partSamples.find(
      (part) => part.partType === type && (part.skins.includes(sample) || part.skinsLv2.includes(sample)),
    );
  },

  /** The sample at another stage or skin; -1 keeps what it has. */
  overridePartSample(type: OmbrelPartType, sample: string, stage: number, skin: number): string {
    if (stage === -1 && skin === -1) return sample;
    // An empty name is not looked up, because it would match the first part whose skin lists hold
    // "" for missing art.
    const part = sample ? this.findPartBySample(type, sample) : undefined;
    if (!part) return sample;
    const isPlain = part.skins.includes(sample);
    // Here anything but 0 or -1 asks for grown art, so an override of 2 gives the grown sample,
    // whereas `getPartSampleCustom` gives the plain one for 2.
    const grown = stage === -1 ? !isPlain : stage !== 0;
    const currentSkin = (isPlain ? part.skins : part.skinsLv2).indexOf(sample);
    return skinOf(part, grown, skin === -1 ? currentSkin : skin);
  },

  getPartSample(type: OmbrelPartType, genes: PartGenes): string | undefined {
    return this.getPartSampleCustom(type, genes, genes.stage, genes.skin);
  },

  getPartSampleCustom(
    type: OmbrelPartType,
    genes: PartGenes,
    stage: number,
    skin: number,
  ): string | undefined {
    const shown = genes.groups[0];
    const part = shown && this.findPart(shown.class, type, shown.value);
    return part && skinOf(part, stage === 1, skin);
  },

  getAdultCombo(structure: BodyStructure): ComboMap {
    const { parts, bodySkin } = structure;
    // One part with skin 1 is enough for a mystic body, but only on a plain one: with `bodySkin` 2
    // the flag stays false whatever the parts hold.
    const mystic = bodySkin === 0 && Object.values(parts).some((part) => part.skin === 1);
    const combo: ComboMap = new Map([
      ['body', this.getBodySample(structure.body[0] ?? 0, bodySkin, mystic)],
      ['body-class', structure.class.toLowerCase()],
    ]);
    const setPart = (key: string, type: OmbrelPartType): void => {
      const sample = this.getPartSample(type, parts[type]);
      // A part that no row describes leaves its key out of the map.
      if (sample !== undefined) combo.set(key, sample);
    };
    setPart('back', 'Back');
    setPart('ears', 'Ears');
    setPart('ear', 'Ears');
    setPart('eyes', 'Eyes');
    setPart('horn', 'Horn');
    setPart('mouth', 'Mouth');
    setPart('tail', 'Tail');
    return combo;
  },

  /** Index of the first colour row that serves, 0 when none does. */
  getOmbrelColorsVariant(colorValue: number, skin: number, className: string): number {
    const wanted = className.toLowerCase();
    const index = this.ombrelSkinColors.findIndex(
      (row) =>
        row.skin === skin &&
        (row.class === CharacterClass.Any || row.class.toLowerCase() === wanted) &&
        (row.colorValue === -1 || row.colorValue === colorValue),
    );
    return Math.max(0, index);
  },

  getOmbrelVariantKeyFromIndex(index: number): string {
    return this.ombrelSkinColors[index]?.key ?? '';
  },

  getOmbrelColorPartShift(key: string): string {
    // An unknown key borrows the flags of the first row; with no rows loaded the answer is empty.
    const row = this.ombrelSkinColors.find((color) => color.key === key) ?? this.ombrelSkinColors[0];
    return row?.partColorShift ?? '';
  },
};

/** The genes' structure with the body sample that they choose. The tables must be loaded. */
export function readGenes(genes: string) {
  const structure = getOmbrelBodyStructure512(genes);
  // `body` has to follow the spread, since it replaces the array of body numbers with one sample
  // name.
  return { ...structure, body: genesStuff.getAdultCombo(structure).get('body') };
}

function skinOf(part: PartSample, grown: boolean, skin: number): string {
  const skins = grown ? part.skinsLv2 : part.skins;
  // `||` also passes over "", which `??` would return. A skin without art or beyond the list thus
  // falls back to skin 0 of the same stage.
  return skins[skin] || skins[0] || '';
}

function capitalised(name: string): string {
  return name.charAt(0).toUpperCase() + name.slice(1);
}
