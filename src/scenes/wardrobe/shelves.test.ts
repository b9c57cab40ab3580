/*
 * Checks the shelf records without opening a scene: how the tally counts, which single cell is
 * marked as worn, and that each picture key has a row in the asset manifest.
 */
import { expect, test } from 'vitest';
import { manifest } from '../../ui/assets/index.ts';
import { SKINS } from '../../ui/player/skins.ts';
import { itemShelf, skinPicture, skinShelf } from './shelves.ts';

// The own look counts as owned, hence '1 / 7' with nothing bought. In the third row the chosen
// skin is not owned, so the own look, with its undefined id, is the worn one.
test.for([
  ['crystal', [], undefined, '1 / 7', undefined],
  ['crystal', ['crystal-tide', 'trunks-ice'], 'crystal-tide', '2 / 7', 'crystal-tide'],
  ['trunks', [], 'trunks-ice', '1 / 7', undefined],
  ['houses', ['houses-slate'], 'houses-slate', '1 / 3', undefined],
] as const)('the %s shelf of %j, wearing %s', ([slot, owned, chosen, tally, worn]) => {
  const shelf = skinShelf(slot, owned, chosen);
  expect(shelf.tally.value).toBe(tally);
  expect(shelf.cells.filter(({ good }) => good).map(({ id }) => id)).toEqual([worn]);
});

test('every skin and item has a picture to show', () => {
  const pictures = [
    ...SKINS.map((skin) => skinPicture(skin.slot, skin)),
    ...itemShelf(() => 0).cells.map(({ picture }) => picture),
  ];
  expect(pictures.filter(({ key }) => !manifest.some((row) => row.key === key))).toEqual([]);
});
