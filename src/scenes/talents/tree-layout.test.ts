/*
 * Checks where the nodes of the talent branches land and how a tree may move in its window. The
 * layout test runs once for every branch, while the zoom, touch and drag tests share the one
 * `beast` tree. Views map tree units to the design frame as origin plus coordinate times zoom, and
 * the expectations undo or repeat that sum.
 */
import { expect, it } from 'vitest';
import { talentBranches } from '../../td/content/talent-nodes.ts';
import { TREE_AREA } from './layout.ts';
import { clampedView, fittedView, layoutTalentTree, viewOfNode, zoomedView } from './tree-layout.ts';

it.each(talentBranches)(
  'lays out %s with no node on another and every node below what it needs',
  (branch) => {
    const { placed, at, w, h } = layoutTalentTree(branch);
    expect([w, h]).toEqual([branch === 'mob' ? 1020 : 1538, 646]);
    for (const { node, x, y } of placed) {
      // The filter also finds the node itself, so a count of one means that no neighbour in its
      // row is nearer than 74.
      expect(placed.filter((other) => other.y === y && Math.abs(other.x - x) < 74)).toHaveLength(1);
      for (const need of node.needs) expect(at.get(need)!.y).toBeLessThan(y);
    }
  },
);

const tree = layoutTalentTree('beast');

it('zooms about the middle of the window or another point, within limits', () => {
  const fitted = fittedView(tree);
  // Height decides: 472 / 658 is about 0.72, while the width would allow 1212 / 1538, about 0.79.
  expect(fitted.zoom).toBeCloseTo(472 / 658);
  const [place, middle] = [
    { x: 300, y: 400 },
    { x: 640, y: 394 },
  ];
  const at = ({ x, y }: typeof middle, view: typeof fitted): number[] =>
    [(x - view.x) / view.zoom, (y - view.y) / view.zoom].map(Math.round);
  expect(at(place, zoomedView(tree, fitted, 1.5, place))).toEqual(at(place, fitted));
  const close = zoomedView(tree, fitted, 9);
  expect([close.zoom, zoomedView(tree, fitted, 0).zoom]).toEqual([2.2, 0.4]);
  expect(at(middle, close)).toEqual(at(middle, fitted));
});

it('shows the whole of every node that was touched, also of those at the edges', () => {
  const fitted = fittedView(tree);
  for (const { x, y } of tree.placed) {
    const touched = { x: fitted.x + x * fitted.zoom, y: fitted.y + y * fitted.zoom };
    const closer = viewOfNode(tree, fitted, zoomedView(tree, fitted, 2, touched), touched);
    const [left, top] = [closer.x + (x - 29) * closer.zoom, closer.y + (y - 29) * closer.zoom];
    expect(left).toBeGreaterThan(TREE_AREA.x);
    expect(top).toBeGreaterThan(TREE_AREA.y);
    expect(left + 58 * closer.zoom).toBeLessThan(TREE_AREA.x + TREE_AREA.w);
    expect(top + 58 * closer.zoom).toBeLessThan(TREE_AREA.y + TREE_AREA.h);
  }
});

it('cannot be dragged out of sight', () => {
  const { x, y } = clampedView(tree, { x: -9000, y: 9000, zoom: 1 });
  // A third of the window is 412, so the tree's right edge stops at 434 however far left it is
  // dragged.
  expect(x + tree.w).toBeCloseTo(22 + 1236 / 3);
  expect(y).toBeCloseTo(636 - 484 / 3);
});
