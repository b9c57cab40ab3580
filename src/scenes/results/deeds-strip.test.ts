/*
 * Checks how chips split into rows 980 wide: 500, 10 and 500 make 1010, so a second begins.
 */
import { expect, it } from 'vitest';
import { placeChips } from './deeds-strip.ts';

it.each([
  ['one row', [300, 300, 300], [[0, 1, 2]]],
  ['a second row', [500, 500, 400], [[0], [1, 2]]],
  ['what fits in neither ends it', [900, 900, 200, 20], [[0], [1]]],
  ['nothing', [], [[]]],
])('deeds in %s', (_, widths, rows) => expect(placeChips(widths)).toEqual(rows));
