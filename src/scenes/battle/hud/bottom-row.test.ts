import { describe, expect, it } from 'vitest';
import {
  actionOrder,
  actions,
  actionSpot,
  buttonRadius,
  foldedTabSpot,
  openTrayLeft,
  rowDodge,
  thumbGroup,
  trayDims,
  trayY,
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
    expect(actionSpot(row, actions.boon).x + buttonRadius(row)).toBeLessThan(openTrayLeft(row)! - 72);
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
    { ...foldedTabSpot(phone, 'totems')!, r: 30 },
    { ...foldedTabSpot(phone, 'items')!, r: 30 },
  ];
  for (const [n, a] of discs.entries()) {
    expect(a.x - a.r).toBeGreaterThan(0);
    expect(a.y + a.r).toBeLessThanOrEqual(phone.h);
    for (const b of discs.slice(n + 1)) {
      expect(Math.hypot(a.x - b.x, a.y - b.y)).toBeGreaterThanOrEqual(a.r + b.r);
    }
  }
});

it.each([1, 2, 3, 4, 5, 6, 7])('a phone shows the folded tabs beside or over an open tray of %i', (cards) => {
  const row: Row = {
    ...phone,
    boon: true,
    open: { kind: 'items', cards },
    tabs: { ...phone.tabs, gear: true },
  };
  const [totems, gear] = [foldedTabSpot(row, 'totems')!, foldedTabSpot(row, 'gear')!];
  expect(Math.min(totems.x, gear.x)).toBeGreaterThanOrEqual(30);
  const isBeside = Math.max(totems.x, gear.x) + 30 < openTrayLeft(row)!;
  expect(isBeside || totems.y + 30 < trayY(row) - trayDims(row).h / 2).toBe(true);
});

it.each([
  { row: desktop, tab: 'totems', spot: { x: 1220, y: 660 } },
  { row: desktop, tab: 'items', spot: { x: 1136, y: 660 } },
  { row: desktop, tab: 'gear', spot: undefined },
  // One card: the tray's left edge is at 1280 - 24 - 82.
  {
    row: { ...desktop, open: { kind: 'items', cards: 1 }, tabs: { totems: true, items: false, gear: true } },
    tab: 'gear',
    spot: { x: 1174 - 42 - 72, y: 650 },
  },
] as const)('the folded tab $tab', ({ row, tab, spot }) => {
  expect(foldedTabSpot(row, tab)).toEqual(spot);
});
