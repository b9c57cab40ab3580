import { expect, it } from 'vitest';
import { talentBranches } from '../../td/content/talent-nodes.ts';
import { clampedView, fittedView, layoutTalentTree, zoomedView } from './tree-layout.ts';

it.each(talentBranches)(
  'lays out %s with no node on another and every node below what it needs',
  (branch) => {
    const { placed, at, w, h } = layoutTalentTree(branch);
    expect([w, h]).toEqual([branch === 'mob' ? 1020 : 1538, 646]);
    for (const { node, x, y } of placed) {
      expect(placed.filter((other) => other.y === y && Math.abs(other.x - x) < 74)).toHaveLength(1);
      for (const need of node.needs) expect(at.get(need)!.y).toBeLessThan(y);
    }
  },
);

const tree = layoutTalentTree('beast');

it('zooms about the middle of the window or another point, within limits', () => {
  const fitted = fittedView(tree);
  expect(fitted.zoom).toBeCloseTo(522 / 730);
  const place = { x: 300, y: 400 };
  const under = ({ x, y, zoom }: typeof fitted): number[] =>
    [(place.x - x) / zoom, (place.y - y) / zoom].map(Math.round);
  expect(under(zoomedView(tree, fitted, 1.5, place))).toEqual(under(fitted));
  const close = zoomedView(tree, fitted, 9);
  expect([close.zoom, zoomedView(tree, fitted, 0).zoom]).toEqual([2.2, 0.4]);
  expect(close.x + (tree.w / 2) * close.zoom).toBeCloseTo(640);
  expect(close.y + (tree.h / 2) * close.zoom).toBeCloseTo(425);
});

it('cannot be dragged out of sight', () => {
  const { x, y } = clampedView(tree, { x: -9000, y: 9000, zoom: 1 });
  expect(x + tree.w).toBeCloseTo(14 + 1252 / 3);
  expect(y).toBeCloseTo(706 - 562 / 3);
});
