/*
 * Checks pageOf at two entries a page: five letters round up to three pages, and wanted page 2 of
 * four letters becomes 1.
 */
import { expect, it } from 'vitest';
import { pageOf } from './pager.ts';

it.each([
  ['the last page holds what is left', 'abcde', 2, { entries: ['e'], page: 2, pages: 3 }],
  ['a list that has shrunk shows its new last page', 'abcd', 2, { entries: ['c', 'd'], page: 1, pages: 2 }],
  ['an empty list has one page', '', 1, { entries: [], page: 0, pages: 1 }],
])('%s', (_, letters, wanted, page) => {
  expect(pageOf([...letters], wanted, 2)).toEqual(page);
});
