/*
 * Checks how the options given to a match turn into its first state: the seed, the creatures
 * already planted, and the fields that exist only on certain grounds, nights or events. The
 * matches come from the `match` fixture, and the last test makes sure that playing on does not
 * write back into the options.
 */
import { expect, test } from 'vitest';
import { creature, match, totem } from '../fixtures.ts';
import { setWalkArea } from '../rules/ground/field.ts';
import { hashState } from './hash.ts';

// A seed of -1 wraps to the unsigned 32-bit value 4294967295. The same text has to give the same
// hash each time, or a match could not be repeated.
test('a seed given as text is another than the same one given as a number', () => {
  expect(match({}, '123').state.seed).not.toBe(match({}, 123).state.seed);
  expect(match({}, -1).state.seed).toBe(4294967295);
  expect(hashState(match({}, '123').state)).toBe(hashState(match({}, '123').state));
});

// The second creature finds its stand taken and the third names a place without one; both are
// dropped and use up no number, so the ids are 1 and 2. The level asked for as 12 is cut to 7, and
// `maxTowerLevel` stays at 1 despite it.
test('creatures planted from the start: one a stand, numbered in order', () => {
  const planted = [
    { col: 0, row: 0, ...creature('mech') },
    { col: 0, row: 0, ...creature('bird') },
    { col: 9, row: 9, ...creature('bird') },
    { col: 1, row: 0, ...creature('plant'), level: 12, locked: true },
  ];
  const { board } = match({ planted });
  expect(board.towers.map(({ id, level, locked }) => [id, level, locked])).toEqual([
    [1, 1, false],
    [2, 7, true],
  ]);
  expect(board.feats).toMatchObject({ towersPlaced: 2, classes: 0b011001, maxTowerLevel: 1 });
});

// Gems and their totems are kept with a single board and left undefined with two.
test('what belongs to a ground, a night or a run alone', () => {
  const gems = [[3, { r: 1 }, 9]];
  const gemTotems = [['', 'stone']];
  expect(match({ gems, gemTotems }).board).toMatchObject({ gems: [3, 1], gemTotems: ['', 'stone'] });
  expect(match({ boards: 2, gems, gemTotems }).board).toMatchObject({
    gems: undefined,
    gemTotems: undefined,
  });

  const den = match({ layout: 'den', night: true }).board;
  expect(den).toMatchObject({ torchR: [56, 70, 70, 90, 54, 56], candy: undefined, orlen: { target: -1 } });
  expect(den.houseMakes).toEqual(['food', 'stone', 'food']);
  const hollow = match({ layout: 'grove', night: true, event: 'hollow' }).board;
  expect(hollow).toMatchObject({ torchR: [0, 0, 0], flameLife: [0, 0, 0], candy: 0, orlen: undefined });

  // The walk area is set outside the match options, so it has to be in place before `match` is
  // called. It decides the trees here: one in the arena, five in the village.
  setWalkArea('arena');
  expect(match({ heroes: [creature()] }).board).toMatchObject({ trees: [{}], hero: { x: -60, y: 160 } });
  setWalkArea('village');
  expect(match().board.trees).toHaveLength(5);
});

test('making a match leaves the options as they were', () => {
  const options = {
    boards: 1,
    items: [{ poultice: 1 }],
    gearGift: { wave: 1, gear: 'rune-beast-rare' },
    stones: [[totem(1)]],
  };
  const before = structuredClone(options);
  const { state, board } = match(options);
  // Both writes go to objects that also came in through the options, so sharing either of them
  // would show in the comparison.
  board.items.poultice = 9;
  state.gearGift!.given = true;
  expect(options).toEqual(before);
});
