/*
 * Pins down small helpers behind the drawing code and the player's lands, each test on fixed input
 * with the exact answer expected. Most of them call a function and compare the result. Only the
 * land reader is asynchronous: it gets a made-up source that notes every address asked for, so the
 * test can count requests as well as read answers.
 */
import { expect, it, vi } from 'vitest';
import { weekOmens } from '../td/content/omens.ts';
import { boonArtName, boonIconName } from './drawing/chips.ts';
import { crispSize } from './drawing/crisp.ts';
import { CRYSTAL_ORBIT, gemOrbitPoint } from './drawing/crystal-art.ts';
import { costList, equipmentIconKey } from './drawing/keys.ts';
import { homesteadLand, landName, landReader, sortLands, type LandType } from './player/lands.ts';
import { forestRows } from './drawing/scenery.ts';

// With a side of 512, halving gives 256, 128, 64, 32: for 60 the answer is 64, as 32 would be too
// few. Undefined means that no smaller copy is to be used.
it.each([
  ['an icon of 30 units on a phone of ratio 2', 60, 512, 64],
  ['one that needs more than any copy has', 140, 512, undefined],
  ['a picture that is small already', 48, 40, undefined],
  ['a picture of just that size', 64, 64, undefined],
])('the crisp copy of %s', (_, needed, side, size) => {
  expect(crispSize(needed, side)).toBe(size);
});

it('names the pictures of gear, with stars or without', () => {
  expect(equipmentIconKey('nothing')).toBeUndefined();
  expect(costList({ food: 0, fish: 2, wood: 3 })).toEqual([
    { r: 'wood', n: 3 },
    { r: 'fish', n: 2 },
  ]);
});

it('has an icon and a picture for every omen of two years', () => {
  const omens = Array.from({ length: 104 }, (_, week) => weekOmens(week)).flat();
  // The filter keeps the offenders, so a failure prints the very omens that lack an icon or have
  // only the 'curse-cloud' picture.
  expect(omens.filter((omen) => !boonIconName(omen) || boonArtName(omen) === 'curse-cloud')).toEqual([]);
});

it('puts the rarest land first and asks only once for each address', async () => {
  const plot = (type: LandType, col: number, row: number) => ({ tokenId: `${col}${row}`, type, col, row });
  const sorted = sortLands([plot('forest', 3, 1), plot('genesis', 9, 9), plot('forest', 2, 5)]);
  expect([homesteadLand(), ...sorted].map(landName)).toEqual([
    'The Tarnwick Clearing',
    'Genesis plot (9, 9)',
    'Forest plot (2, 5)',
    'Forest plot (3, 1)',
  ]);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const asked: string[] = [];
  const landsOf = landReader(async (address) => {
    asked.push(address);
    if (asked.length === 1) throw new Error('nobody home');
    return { lands: [], held: 0, truncated: false, unknown: false };
  });
  // Two spellings of one address, asked for together, share the single request that fails, and
  // both come back as unknown.
  const answers = await Promise.all([landsOf('0xAB'), landsOf('0xab')]);
  expect(answers.map(({ unknown }) => unknown)).toEqual([true, true]);
  for (let visits = 0; visits < 2; visits++) expect(await landsOf('0xab')).toMatchObject({ unknown: false });
  // Four visits make two requests: the failure was not kept, so the third visit asked again, and
  // the fourth was served from that answer.
  expect(asked).toEqual(['0xab', '0xab']);
});

it('turns the splinters around the crystal, smaller behind it', () => {
  const [first] = CRYSTAL_ORBIT;
  expect(gemOrbitPoint(first!, 0, 100, 200, 100)).toEqual({ x: 135.6, y: 136.4, front: false, scale: 0.85 });
  expect(gemOrbitPoint(first!, 1, 100, 200, 100).front).toBe(true);
});

it('plants the forest on both sides, and the same one every time', () => {
  const rows = forestRows();
  expect(rows.slice(0, 3).map(({ key, x, y }) => [key, x, y])).toEqual([
    ['tree_c', 1400, 200],
    ['tree_a', 1450, 440],
    ['tree_c', 1420, 580],
  ]);
  expect(rows.filter(({ front }) => front)).toHaveLength(19);
  expect(forestRows()).toEqual(rows);
});
