// Which pictures a creature's genes choose: colour rows, body rows and part rows.
import { COLOURS } from './colours.ts';

export const CLASSES = ['beast', 'bug', 'aquatic', 'bird', 'reptile', 'plant'] as const;
export const PART_VALUES = {
  eyes: [2, 4, 8, 10],
  ears: [2, 4, 6, 8, 10, 12],
  horn: [2, 4, 6, 8, 10, 12],
  mouth: [2, 4, 8, 10],
  back: [2, 4, 6, 8, 10, 12],
  tail: [2, 4, 6, 8, 10, 12],
} as const;
export type PartType = keyof typeof PART_VALUES;

const two = (value: number): string => String(value).padStart(2, '0');

/** Skin, body value, mystic value (-1 for any) and the body that they show. */
const commonShapes = [0, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14];
const BODIES: [number, number, number, string][] = [
  ...commonShapes.map((value): [number, number, number, string] => [0, value, 0, 'normal']),
  [0, 2, 0, 'fuzzy'],
  [0, 15, 0, 'tessel'],
  [0, 1, 0, 'spiky'],
  [0, 3, 0, 'curly'],
  [0, 257, 0, 'wetdog'],
  [0, 256, 0, 'sumo'],
  [0, 384, 0, 'bigyak'],
  ...commonShapes.map((value): [number, number, number, string] => [0, value, 1, 'mystic-normal']),
  [0, 15, 0, 'tessel'],
  [0, 2, 1, 'mystic-fuzzy'],
  [1, -1, -1, 'frosty'],
  [2, -1, -1, 'summer'],
  [3, -1, -1, 'nightmare'],
];

/** Fourteen skins a part: the plain one, the mystic one of value 2, and places that seasons may fill. */
function skins(cls: string, value: number, grown: string): string[] {
  const list = Array.from({ length: 14 }, () => '');
  list[0] = `${cls}-${two(value)}${grown}`;
  if (value === 2) list[1] = `${cls}-mystic-02${grown}`;
  return list;
}

export const GENES = {
  colors: COLOURS,
  bodies: BODIES.map(([skin, bodyValue, mysticValue, name], index) => ({
    index,
    skin,
    bodyValue,
    mysticValue,
    bodyName: `body-${name}`,
  })),
  parts: CLASSES.flatMap((cls) =>
    (Object.keys(PART_VALUES) as PartType[]).flatMap((partType) =>
      PART_VALUES[partType].map((partValue) => ({
        class: cls,
        partType,
        partValue,
        skins: skins(cls, partValue, ''),
        skinsLv2: skins(cls, partValue, '-lv2'),
      })),
    ),
  ),
};

export const BODY_NAMES = [...new Set(GENES.bodies.map((body) => body.bodyName))];
export const PART_SAMPLES = [
  ...new Set(GENES.parts.flatMap((part) => [...part.skins, ...part.skinsLv2]).filter(Boolean)),
];
