/*
 * Holds the grounds to fixed values: who touches whom, on which side, in which hexagon, and where
 * the stands of a stop lie. `buildGround` works out the links from positions and reach, and both
 * the masks and the hexagons from the links, so one moved stand can fail several of these tests at
 * once. The grounds are built as their module loads, and the tests only read them.
 */
import { expect, test } from 'vitest';
import {
  groundById,
  grounds,
  groveGround,
  isWired,
  nearestFacing,
  standAt,
  standGround,
  totemPlots,
  villageSquare,
} from './grounds.ts';

// Who helps whom in a fight follows from these masks, so that a stand moved by a hair can change a replay.
// oxfmt-ignore
const wirings = {
  village:  '0012 0031 0000 0000 0123 0312 0000 0000 1230 3120 0000 0000 2300 1200 0000 0000',
  grove:    '0032 0025 0062 0000 0321 0257 0624 0000 2210 2570 2240 0000 0000 0700 0000 0000',
  lesson:   '0032 0025 0062 0000 0321 0257 0624 0000 2210 2570 2240 0000 0000 0700 0000 0000',
  coliseum: '0032 0025 0062 0000 0321 0257 0624 0000 2210 2570 2240 0000 0000 0700 0000 0000',
  mine:     '0010 0064 0042 0000 0101 0242 0026 0000 0010 0020 0000 0000 0000 0000 0000 0000',
  earth:    '0112 1111 0440 0000 1003 2200 4404 0000 0003 2020 0044 0000 0012 0220 0040 0000',
  pond:     '0110 0020 0440 0000 1101 0002 0404 0000 1011 0000 0044 0000 0110 0000 0000 0000',
  ruins:    '1050 0000 0000 0000 1141 0000 1111 0000 1050 0000 0000 0000 0151 0000 0000 0000',
  pass:     '0012 0031 0000 0000 0123 0312 0000 0000 1230 1120 0000 0000 0300 0000 0000 0000',
  peak:     '0032 0025 0062 0000 0321 0257 0624 0000 2210 2570 2240 0000 0000 0700 0000 0000',
  den:      '0010 0220 0440 0000 0101 0202 0404 0000 0010 0022 0844 0400 0000 0000 0000 0000',
  stop4:    '0010 0000 0000 0000 0101 0000 0000 0000 1010 0000 0000 0000 0100 0000 0000 0000',
  stop5:    '0000 0020 0000 0000 0000 0302 0000 0000 0220 2120 0000 0000 0000 0200 0000 0000',
  stop6:    '0000 0030 0000 0000 0122 0312 0000 0000 0230 2120 0000 0000 0000 0200 0000 0000',
  stop7:    '0000 0030 0000 0000 0122 0312 0000 0000 1230 3120 0000 0000 2300 1200 0000 0000',
  stop8:    '0012 0031 0000 0000 0123 0312 0000 0000 1230 3120 0000 0000 2300 1200 0000 0000',
};

// Each row has sixteen masks in hex, the one for a stand at column * 4 + row, so every four words
// are one column. The village's first word, 0012, has bits 1 and 4 set: the stand at column 0, row
// 0 touches the one at column 0, row 1 and the one at column 1, row 0.
test('every ground is wired as it was', () => {
  const hex = (mask: number) => mask.toString(16).padStart(4, '0');
  expect(Object.fromEntries(grounds.map(({ id, wired }) => [id, wired.map(hex).join(' ')]))).toEqual(wirings);
});

test('links tell on which side a neighbour stands', () => {
  const links = (id: string) => {
    const { stands, links } = groundById(id);
    // Column, then row: "00-10 horn" says that the stand at column 1, row 0 lies towards the horn
    // of the one at column 0, row 0.
    const name = (index: number) => `${stands[index]!.col}${stands[index]!.row}`;
    return links.map(({ a, b, slot }) => `${name(a)}-${name(b)} ${slot}`).join(', ');
  };
  expect(links('pond')).toBe(
    '00-10 horn, 00-20 mouth, 10-20 eyes, 10-30 mouth, 20-30 horn, 01-11 eyes, 02-12 mouth, 02-22 mouth, 12-22 eyes',
  );
  expect(links('earth')).toBe(
    '00-10 back, 00-20 mouth, 00-01 eyes, 10-30 eyes, 10-01 mouth, 20-01 back, 30-01 horn, ' +
      '11-21 back, 11-31 eyes, 21-31 mouth, 02-12 tail, 02-22 back, 12-22 eyes, 12-32 tail',
  );
});

test('of two facings as near, the earlier one counts', () => {
  // 90 is 30 degrees from both horn and ears, and -90 is as far from back as from eyes; the
  // earlier entry of `slotFacings` wins both. 359 is one degree from mouth, which holds only if
  // the turn wraps round at 360.
  expect([90, -90, 0, 181, 359].map(nearestFacing)).toEqual(['horn', 'back', 'mouth', 'tail', 'mouth']);
});

test('stands lie in hexagons, each group from its own first stand', () => {
  const cells = (id: string) =>
    groundById(id)
      .axial.map(({ q, r }) => `${q},${r}`)
      .join(' ');
  expect(cells('grove')).toBe('0,0 1,0 2,0 -1,1 0,1 1,1 2,1 -1,2 0,2 1,2');
  // The last three stands of the pass touch nothing, so each is a group of its own and starts
  // again at 0,0. Equal cells in different groups do not mean the same spot.
  expect(cells('pass')).toBe('0,0 1,0 2,0 3,0 1,-1 2,-1 3,-1 0,0 0,0 0,0');
});

test('a stand in the middle of the grove touches six others, and not itself', () => {
  const middle = standAt(groveGround, 1, 1)!;
  // The filter runs over the middle stand as well. It drops out because `standLinks` never pairs a
  // stand with itself.
  const touching = groveGround.stands.filter((stand) => isWired(groveGround, middle, stand));
  expect(touching.map(({ col, row }) => [col, row])).toEqual([
    [0, 0],
    [1, 0],
    [0, 1],
    [2, 1],
    [0, 2],
    [1, 2],
  ]);
});

test('the village square stands in for unknown grounds', () => {
  // "constructor" is a name that plain objects inherit, so a lookup in one would find something;
  // the map does not.
  for (const id of ['nowhere', '', 'constructor', undefined]) expect(groundById(id)).toBe(villageSquare);
  // Counts outside 4 to 8 are pulled to the nearer end: 2 gives stop4 and 11 gives stop8.
  expect([standGround(2).id, standGround(6).id, standGround(11).id]).toEqual(['stop4', 'stop6', 'stop8']);
  expect(grounds.map(totemPlots)).toEqual([3, ...Array(15).fill(4)]);
});

test('the stands of a stop fill the front row and then the row behind it', () => {
  // Six stands make two rows, with 6 - 4 = 2 left for the back one, which starts at column 1 to
  // sit in the middle. Its first x is 640 - 0.5 * 104 - 26 = 562, and the front row's is 640 - 1.5
  // * 104 + 26 = 510.
  const places = standGround(6).stands.map(({ col, row, x, y, scale }) => [col, row, x, y, scale]);
  expect(places).toEqual([
    [1, 0, 562, 416, 0.86],
    [2, 0, 666, 416, 0.86],
    [0, 1, 510, 470, 1],
    [1, 1, 614, 470, 1],
    [2, 1, 718, 470, 1],
    [3, 1, 822, 470, 1],
  ]);
});
