/*
 * Holds the deed list against the real table of deeds, so adding or removing a deed changes the
 * numbers expected here. One record serves both tests.
 */
import { expect, it } from 'vitest';
import { deedList, deedsHeadline, heldPoints } from './deed-list.ts';
import { DEEDS_ROW } from './layout.ts';

/**
 * The last id belongs to no deed, so three are earned but two count.
 */
const record = { earned: ['held-early', 'bare', 'long-forgotten'].map((id) => ({ id })), worn: 'bare' };

it('lists every deed under its group, one below the other', () => {
  const { groups, length } = deedList(record);
  expect(groups.map(({ held, rows }) => `${held}/${rows.length}`).join(' ')).toBe('1/8 1/14 0/3 0/3 0/3 0/4');
  const rows = groups.flatMap((group) => group.rows);
  expect(rows.filter(({ worn }) => worn).map(({ deed }) => deed.id)).toEqual(['bare']);
  // The last row has no next one and must end above the list's length.
  rows.forEach(({ y }, n) => expect(y + DEEDS_ROW.h).toBeLessThan(rows[n + 1]?.y ?? length));
});

it('counts only the deeds that there are, and names the worn title', () => {
  expect(heldPoints(record)).toBe(160);
  expect(deedsHeadline(record)).toBe('2 of 35 held  ·  wearing the Bare-Handed  ·  +8% range');
  expect(deedsHeadline({ ...record, worn: 'held-early' })).toBe('2 of 35 held  ·  wearing no title');
});
