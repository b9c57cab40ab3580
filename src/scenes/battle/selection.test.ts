/*
 * Checks that a Selection switches between targets, reports each real change once and drops a
 * target that the board no longer holds.
 */
import { expect, it, vi } from 'vitest';
import { addMonster, addTower, match } from '../../td/fixtures.ts';
import { Selection, type Selected } from './selection.ts';

it('lets go on a second tap, and takes another target in place of the first', () => {
  const changed = vi.fn();
  const selection = new Selection(changed);
  expect(selection.toggle({ kind: 'ward', id: 1 })).toBe(true);
  // The same id under another kind is another target, so this selects instead of letting go.
  expect(selection.toggle({ kind: 'monster', id: 1 })).toBe(true);
  expect(selection.toggle({ kind: 'monster', id: 2 })).toBe(true);
  expect(selection.toggle({ kind: 'monster', id: 2 })).toBe(false);
  selection.clear();
  expect(selection.current).toBeUndefined();
  // Three selections and one letting go; the clear after that finds nothing selected and stays
  // silent.
  expect(changed).toHaveBeenCalledTimes(4);
});

const { board } = match();
addTower(board, 1, 0);
const living = addMonster(board);
/**
 * No health left counts as gone, whether or not the board still lists it.
 */
const dying = addMonster(board, 'slime', { hp: 0 });

// The second row swaps column and row, and the ward row borrows a monster's id: neither may match.
// The crystal has no check of its own and so always stays.
it.each<[Selected, boolean]>([
  [{ kind: 'creature', col: 1, row: 0 }, true],
  [{ kind: 'creature', col: 0, row: 1 }, false],
  [{ kind: 'monster', id: living.id }, true],
  [{ kind: 'monster', id: dying.id }, false],
  [{ kind: 'ward', id: living.id }, false],
  [{ kind: 'totem', slot: 0 }, false],
  [{ kind: 'crystal' }, true],
])('%o stays selected: %s', (target, stays) => {
  const selection = new Selection(() => {});
  selection.select(target);
  selection.dropIfGone(board);
  expect(selection.is(target)).toBe(stays);
});
