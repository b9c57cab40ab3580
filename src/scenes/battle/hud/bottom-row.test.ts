/*
 * Checks where the buttons, tabs and tray cards at the bottom of the screen are placed, using
 * plain numbers and no scene. Each case describes a screen as a Row, asks the layout functions for
 * spots and boxes, and compares them. Some cases pin exact coordinates, while others hold rules
 * such as no overlap and no movement when a tray opens. The variants are spread from two base
 * rows, so a change to either base reaches many cases.
 */
import { describe, expect, it } from 'vitest';
import {
  actionOrder,
  actions,
  actionSpot,
  buttonRadius,
  cardSpot,
  openTrayLeft,
  rowDodge,
  tabSpot,
  thumbGroup,
  trayBoxes,
  trayDims,
  trayTabs,
  type Row,
} from './bottom-row.ts';

const desktop: Row = {
  w: 1280,
  h: 720,
  inset: 0,
  touch: false,
  hero: true,
  boon: true,
  open: undefined,
  tabs: { totems: true, items: true, gear: false },
};
const phone: Row = { ...desktop, w: 915, h: 514, inset: 14, touch: true };

describe('the row of a keyboard player', () => {
  // Seven slots span 6 * 64 = 384 around the middle of the screen at 640, hence 448 to 832.
  it('stands in the middle, 64 apart', () => {
    const xs = actionOrder(desktop).map((slot) => actionSpot(desktop, slot).x);
    expect(xs).toEqual([448, 512, 576, 640, 704, 768, 832]);
    expect(actionOrder({ hero: false, boon: false })).toEqual([actions.shield, actions.rapid]);
  });

  it('moves left of an open tray, and above it when that leaves no room', () => {
    const open = (cards: number): Row => ({ ...desktop, open: { kind: 'items', cards } });
    const beside = rowDodge(open(5));
    expect(beside.lifted).toBe(false);
    const row = open(5);
    expect(actionSpot(row, actions.boon).x + buttonRadius(row)).toBeLessThan(openTrayLeft(row)!);
    // Nine cards leave no room beside the tray, so the row returns to the middle, 640, and goes up
    // to y 534.
    expect(rowDodge(open(9))).toEqual({ cx: 640, lifted: true });
    expect(actionSpot(open(9), actions.bite).y).toBe(720 - 44 - 142);
  });
});

it('nothing under the thumb touches anything else, folded tabs included', () => {
  const group = thumbGroup(phone);
  const r = buttonRadius(phone);
  const discs = [
    { ...group.bite, r: 50 },
    { ...group.horn, r },
    { ...group.tail, r },
    { ...group.pouch, r: 24 },
    { ...group.boon, r: 24 },
    { ...tabSpot(phone, 'totems')!, r: 30 },
    { ...tabSpot(phone, 'items')!, r: 30 },
  ];
  for (const [n, a] of discs.entries()) {
    expect(a.x - a.r).toBeGreaterThan(0);
    expect(a.y + a.r).toBeLessThanOrEqual(phone.h);
    // Each pair is compared once. Two discs may just touch, as the distance between their middles
    // may equal the sum of their radii.
    for (const b of discs.slice(n + 1)) {
      expect(Math.hypot(a.x - b.x, a.y - b.y)).toBeGreaterThanOrEqual(a.r + b.r);
    }
  }
});

/** The smallest phone and a larger one, a phone without a hero, and a desktop. */
const screens: [string, Row][] = [
  ['a small phone', phone],
  ['a phone', { ...phone, w: 1113 }],
  ['a phone on the Coliseum', { ...phone, hero: false, boon: false }],
  ['a desktop', desktop],
];

describe.each(screens)('on %s', (_, screen) => {
  // All three tabs are switched on here, so tabSpot has an answer for each of them and the ! below
  // holds.
  const folded: Row = { ...screen, tabs: { totems: true, items: true, gear: true } };
  const open = (cards: number): Row => ({ ...folded, open: { kind: 'items', cards } });
  const kinds = [1, 2, 3, 4, 5, 6, 7];

  it('no tab moves when a tray unfolds, and no card lies on one', () => {
    for (const row of kinds.map(open)) {
      for (const tab of trayTabs) {
        const { x, y } = tabSpot(row, tab)!;
        expect({ x, y }).toEqual(tabSpot(folded, tab));
        // A tab counts as a disc of radius 30. Each box has to lie wholly to its left or wholly
        // below it, as y grows downwards.
        expect(trayBoxes(row).every((box) => x - 30 >= box.x1 || y + 30 <= box.y0)).toBe(true);
      }
    }
  });

  it('one more card moves none of the others, and all are on the screen', () => {
    for (const cards of kinds) {
      const { cardW, cardH } = trayDims(screen);
      for (let place = 0; place < cards; place++) {
        const { x, y } = cardSpot(open(cards), place);
        expect({ x, y }).toEqual(cardSpot(open(7), place));
        // One single box must contain the whole card with space on all four sides; a card lying
        // across two boxes fails.
        const holds = trayBoxes(open(cards)).some(
          ({ x0, x1, y0, y1 }) =>
            x0 < x - cardW / 2 && x + cardW / 2 < x1 && y0 < y - cardH / 2 && y + cardH / 2 < y1,
        );
        expect(holds && x > cardW / 2).toBe(true);
      }
    }
  });
});

it.each([
  ['totems', { x: 1220, y: 660 }],
  ['items', { x: 1136, y: 660 }],
  ['gear', undefined],
] as const)('the tab %s', (tab, spot) => {
  expect(tabSpot(desktop, tab)).toEqual(spot);
});
