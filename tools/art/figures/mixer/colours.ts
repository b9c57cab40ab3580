// The coats: one row a colour key. Pictures that come in colours are painted from these rows.
import type { ColorRow } from '../../../../src/ombrel/mixer/types.ts';
import { INK, mix, shadeOf } from '../../kit/colour.ts';

/** Coat colours by class and colour value; value 5 does not exist. A class keeps to one hue and varies only its depth. */
const COATS: Record<string, Record<number, string>> = {
  beast: { 0: '#F9AE3C', 1: '#FAC850', 2: '#FBA126', 3: '#DFA24E', 4: '#EDBB45', 6: '#F5D590' },
  plant: { 0: '#6CCF5A', 1: '#92D64C', 2: '#3FAE62', 3: '#55AC44', 4: '#AED857' },
  aquatic: { 0: '#4FB8F0', 1: '#74D3E4', 2: '#3F8CDE', 3: '#2FB9CB', 4: '#66A9F2', 6: '#A8DFF5' },
  bug: { 0: '#E5453F', 1: '#EF4A38', 2: '#B42E42', 3: '#922C44', 4: '#CB3440' },
  bird: { 0: '#FBAECB', 1: '#FAC3D5', 2: '#EA62A6', 3: '#F896B8', 4: '#F280C0' },
  reptile: { 0: '#A977E4', 1: '#8767E2', 2: '#BA8CEE', 3: '#735FCB', 4: '#A184E6', 6: '#C9B4F4' },
  dawn: { 0: '#BECEFF', 1: '#FFE3A6', 2: '#FFC9B8', 3: '#D8C4FF', 4: '#E8F0FF' },
  dusk: { 0: '#129092', 1: '#2D6F9E', 2: '#3E5C92', 3: '#57508F', 4: '#1F7A6B' },
  mech: { 0: '#C6BDD4', 1: '#A9B4C4', 2: '#D6C3A8', 3: '#8F97A8', 4: '#C79A7A' },
};
const SEASONS: Record<'summer' | 'nightmare', (colour: string) => string> = {
  summer: (colour) => mix(colour, '#FFE07A', 0.34),
  nightmare: (colour) => mix(colour, '#3A2B55', 0.56),
};
const SEASON_CLASSES = ['beast', 'plant', 'aquatic', 'bug', 'bird', 'reptile', 'dawn', 'mech', 'dusk'];

const digits = (colour: string): string => colour.slice(1).toLowerCase();

function row(key: string, skin: number, cls: string, value: number, coat: string, shift: string) {
  // red that is paled with cream turns as pink as a bird
  const panel = cls === 'bug' ? mix(coat, '#FF8552', 0.4) : mix(coat, '#FFF8EC', skin === 3 ? 0.16 : 0.34);
  return {
    key,
    skin,
    class: cls,
    color_value: value,
    primary1: digits(coat),
    shaded1: digits(shadeOf(coat)),
    primary2: digits(panel),
    shaded2: digits(shadeOf(panel)),
    line: digits(INK),
    partColorShift: shift,
  };
}

export const COLOURS: ColorRow[] = [
  ...['beast', 'plant', 'aquatic', 'bug', 'bird', 'reptile', 'dawn', 'dusk', 'mech'].flatMap((cls) =>
    Object.entries(COATS[cls]).map(([value, coat]) =>
      row(`${cls}-${value.padStart(2, '0')}`, 0, cls, Number(value), coat, '0000000'),
    ),
  ),
  row('body-frosty', 1, 'any', -1, '#D9EEF8', '0000000'),
  ...SEASON_CLASSES.map((cls) => row(`${cls}-summer`, 2, cls, -1, SEASONS.summer(COATS[cls][0]), '0000011')),
  ...SEASON_CLASSES.map((cls) =>
    row(`${cls}-nightmare`, 3, cls, -1, SEASONS.nightmare(COATS[cls][0]), '0000000'),
  ),
].map((fields, index) => ({ index, ...fields }));
