// The coats: one row a colour key. Pictures that come in colours are painted from these rows.
import type { ColorRow } from '../../../../src/ombrel/mixer/types.ts';
import { INK, mix, shadeOf } from '../../kit/colour.ts';

/** Coat colours by class and colour value; value 5 does not exist. */
const COATS: Record<string, Record<number, string>> = {
  beast: { 0: '#F7A34B', 1: '#F6C557', 2: '#EE8A3A', 3: '#DBA46C', 4: '#B96F45', 6: '#F2D7A6' },
  plant: { 0: '#6CCF5A', 1: '#9BD64E', 2: '#3FAE6E', 3: '#8DAE4C', 4: '#D3D65C' },
  aquatic: { 0: '#4FB8E8', 1: '#74D3DA', 2: '#3F86D8', 3: '#38AFAE', 4: '#8AA6EE', 6: '#BFE4F1' },
  bug: { 0: '#E25B5B', 1: '#F07A56', 2: '#B6435F', 3: '#93507A', 4: '#EF928C' },
  bird: { 0: '#F28BB1', 1: '#F8B7C4', 2: '#E0659B', 3: '#F6C3A6', 4: '#CC8FDA' },
  reptile: { 0: '#B27BE0', 1: '#8B70E2', 2: '#D488E4', 3: '#7C86D2', 4: '#9A86BE', 6: '#C9B8F0' },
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
  const panel = mix(coat, '#FFF4DC', skin === 3 ? 0.16 : 0.3);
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
