/*
 * Table tests for the helpers in settlement.ts. The first two tables pit a settlement against what
 * the page itself counted: the wave held for a new best, the xp gained for the day's limit. Both
 * also pass `undefined`, which stands for a road without a settlement and has to give false. The
 * last group checks the cutting of ZEK amounts and the packing of cards into rows.
 */
import { describe, expect, it } from 'vitest';
import type { RunSettlement } from '../../net/types.ts';
import { isNewBest, learnedAllDay, packRows, zekShown } from './settlement.ts';

it.each<[string, RunSettlement | undefined, boolean]>([
  ['the first hold', { kind: 'road', wave: 3, bestBefore: null }, true],
  ['past the best', { kind: 'coliseum', wave: 8, bestBefore: 7 }, true],
  ['level with the best', { kind: 'road', wave: 7, bestBefore: 7 }, false],
  ['no wave held', { kind: 'road', wave: 0, bestBefore: null }, false],
  ['a stop of the story', { kind: 'stop', wave: 9, bestBefore: null }, false],
  ['the local wave where the server names none', { kind: 'road', bestBefore: 4 }, true],
  ['an unrecorded road', undefined, false],
])('a new best: %s', (_, settlement, best) => {
  // The page's own wave is 5 in every case. It decides only where the settlement has no `wave`: 5
  // beats a best of 4.
  expect(isNewBest(settlement, { wave: 5 })).toBe(best);
});

/**
 * Shared by the cases below: the server counted 7, so a page sum of 5 + 3 = 8 was cut, and a sum
 * of 7 was not.
 */
const xp = { total: 7, byClass: { beast: 7 } };

it.each<[string, RunSettlement | undefined, Record<string, number>, boolean]>([
  ['cut by the limit', { kind: 'road', verified: true, xp }, { beast: 5, bug: 3 }, true],
  ['all that was learned', { kind: 'road', verified: true, xp }, { beast: 7 }, false],
  ['nothing to learn', { kind: 'road', verified: true, xp: { total: 0, byClass: {} } }, {}, false],
  ['another fight than on the page', { kind: 'road', verified: false, xp }, { beast: 9 }, false],
  ['a day of the story, which pays none', { kind: 'stop', wave: 9 }, { beast: 9 }, false],
  ['an unrecorded road', undefined, { beast: 9 }, false],
])('tells of the limit of a day: %s', (_, settlement, gained, tells) => {
  expect(learnedAllDay(settlement, { gained })).toBe(tells);
});

describe('what the cards say', () => {
  it.each([
    ['1239999999999999999', 12399],
    ['99999999999999', 0],
    ['12a', 0],
    [undefined, 0],
  ])('ZEK %s', (text, shown) => expect(zekShown(text)).toBe(shown));

  it('rows of six cells', () => {
    const rows = packRows(
      [1, 2, 1, 2, 1, 7, 1].map((cells) => ({ cells })),
      6,
    );
    // 1 + 2 + 1 + 2 fills the first six cells. The 7 fits no row and still gets one of its own,
    // which leaves the room at -1, so even a 1 has to open another row after it.
    expect(rows.map((row) => row.map(({ cells }) => cells))).toEqual([[1, 2, 1, 2], [1], [7], [1]]);
  });
});
