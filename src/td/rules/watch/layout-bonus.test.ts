/*
 * Checks what the arrangement of towers on a board earns: clusters, links and formations. `town`
 * and `match` build the board, and the tests then change `deadTicks`, `col` or the tower list
 * directly and ask again. Layouts are remembered between calls, so the last test compares the
 * remembered one with one worked out while remembering is off.
 */
import { describe, expect, it } from 'vitest';
import type { BodyClass } from '../../content/creature.ts';
import { addTower, creature, match } from '../../fixtures.ts';
import type { Board } from '../../state/records.ts';
import { setRemembering } from '../caches.ts';
import { classClusters, formationBonus, layoutOf, linkBonus, partLinks } from './layout-bonus.ts';

type Place = readonly [col: number, row: number, cls?: BodyClass];

/** On the village square (0,0), (1,0) and (0,1) touch each other; (3,1) stands apart from them. */
function town(...places: Place[]): Board {
  const { board } = match();
  for (const [col, row, cls = 'beast'] of places) {
    const { bodyClass, parts } = creature(cls);
    addTower(board, col, row, { bodyClass, parts });
  }
  return board;
}

describe('clusters', () => {
  // The `dawn` body touches a bird on one side and an aquatic on the other, and has to complete
  // both pairs. The order of the clusters is compared too.
  it.each<[string, Place[], [string, number][]]>([
    [
      'two beasts in touch',
      [
        [0, 0],
        [1, 0],
      ],
      [['beast', 2]],
    ],
    [
      'a third one apart changes nothing',
      [
        [0, 0],
        [1, 0],
        [3, 1],
      ],
      [['beast', 2]],
    ],
    [
      'bugs need three',
      [
        [0, 0, 'bug'],
        [1, 0, 'bug'],
      ],
      [],
    ],
    [
      'a body of two classes counts for both',
      [
        [0, 0, 'dawn'],
        [1, 0, 'bird'],
        [0, 1, 'aquatic'],
      ],
      [
        ['aquatic', 2],
        ['bird', 2],
      ],
    ],
  ])('%s', (_, places, expected) => {
    expect(classClusters(town(...places)).map(({ cls, count }) => [cls, count])).toEqual(expected);
  });

  it('lets a living hero of the class join from anywhere', () => {
    const { board } = match({ heroes: [creature('beast')] });
    addTower(board, 0, 0);
    addTower(board, 1, 0);
    expect(classClusters(board)).toMatchObject([{ cls: 'beast', count: 3, hero: true }]);
    // A fallen hero stays on the board but no longer counts; the two beasts still reach the
    // minimum of 2.
    board.hero!.deadTicks = 10;
    expect(classClusters(board)).toMatchObject([{ cls: 'beast', count: 2, hero: false }]);
  });
});

it('makes links stronger with their number', () => {
  // The seventh value repeats the sixth, as the bonus stops growing at six links.
  const bonuses = (cls: 'beast' | 'bird' | 'reptile') => [1, 2, 3, 4, 5, 6, 7].map((n) => linkBonus(cls, n));
  expect(bonuses('beast')).toEqual([5, 12, 21, 32, 45, 60, 60]);
  expect(bonuses('bird')).toEqual([4, 9, 16, 25, 36, 48, 48]);
  expect(bonuses('reptile')).toEqual([6, 14, 25, 38, 54, 72, 72]);
});

it('gives three in a triangle their formation, until one falls', () => {
  const board = town([0, 0], [1, 0], [0, 1]);
  expect(partLinks(board)).toHaveLength(3);
  expect(formationBonus(board)).toEqual({ damage: 10, rate: 0, range: 0 });
  // The tower stays in the list; `deadTicks` above 0 is enough to break the triangle.
  board.towers[0]!.deadTicks = 600;
  expect(formationBonus(board)).toEqual({ damage: 0, rate: 0, range: 0 });
});

it('forgets a layout as soon as anything in it changes', () => {
  const board = town([0, 0], [1, 0]);
  // Each change works on the board that the one before left: the tower felled by the second is
  // raised again by the third.
  const changes: (() => void)[] = [
    () => void addTower(board, 0, 1),
    () => void (board.towers[0]!.deadTicks = 600),
    () => void (board.towers[0]!.deadTicks = 0),
    () => void (board.towers[1]!.col = 3),
    () => void board.towers.pop(),
  ];
  for (const change of changes) {
    const before = layoutOf(board);
    // The very same object has to come back, which shows that the layout was remembered; otherwise
    // the comparison below would prove nothing.
    expect(layoutOf(board)).toBe(before);
    change();
    const remembered = layoutOf(board);
    setRemembering(false);
    const plain = layoutOf(board);
    setRemembering(true);
    expect(remembered).toEqual(plain);
  }
});
