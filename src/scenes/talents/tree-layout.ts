// Where the nodes of a branch stand, and how the whole tree lies in its window.
import { branchNodes, type TalentBranch, type TalentNode } from '../../td/content/talent-nodes.ts';
import type { Size } from '../../ui/screen/fit.ts';
import { TALENT_ZOOM_MAX, TALENT_ZOOM_MIN, TREE_AREA } from './layout.ts';

export const nodeSize = 58;
const step = { x: 74, y: 84 } as const;

/** By the middle of its box. */
export interface PlacedNode {
  node: TalentNode;
  x: number;
  y: number;
}

export interface TalentTree extends Size {
  placed: PlacedNode[];
  at: ReadonlyMap<string, PlacedNode>;
}

export function layoutTalentTree(branch: TalentBranch): TalentTree {
  const placed = branchNodes(branch).map((node) => ({ node, x: 0, y: node.row * step.y }));
  const at = new Map(placed.map((entry) => [entry.node.id, entry]));
  centreOverChildren(placed);

  for (const { node, x } of placed) {
    if (node.needs.length !== 2) continue;
    node.needs.forEach((need, side) => (at.get(need)!.x = x + (side - 0.5) * step.x));
  }

  for (const row of new Set(placed.map(({ y }) => y))) {
    let least = -Infinity;
    for (const entry of placed.filter(({ y }) => y === row).toSorted((a, b) => a.x - b.x)) {
      entry.x = Math.max(entry.x, least);
      least = entry.x + step.x;
    }
  }

  const left = Math.min(...placed.map(({ x }) => x));
  for (const entry of placed) entry.x -= left;
  const furthest = (axis: 'x' | 'y'): number => Math.max(...placed.map((entry) => entry[axis]));
  return { placed, at, w: furthest('x') + nodeSize, h: furthest('y') + nodeSize };
}

/** Leaves stand side by side, and every other node over the middle of those that need it first. */
function centreOverChildren(placed: readonly PlacedNode[]): void {
  let leaves = 0;
  const place = (entry: PlacedNode): number => {
    const xs = placed.filter(({ node }) => node.needs[0] === entry.node.id).map(place);
    entry.x = xs.length === 0 ? step.x * leaves++ : (Math.min(...xs) + Math.max(...xs)) / 2;
    return entry.x;
  };
  place(placed.find(({ node }) => node.needs.length === 0)!);
}

// The tree in its window

/** The place of the tree's origin in the design frame, and its scale. */
export interface TreeView {
  x: number;
  y: number;
  zoom: number;
}

const within = (value: number, least: number, most: number): number => Math.min(most, Math.max(least, value));
const allowedZoom = (zoom: number): number => within(zoom, TALENT_ZOOM_MIN, TALENT_ZOOM_MAX);

/** With room for the ranks, which hang a little over the lowest node. */
export function fittedView(tree: Size): TreeView {
  const { x, y, w, h } = TREE_AREA;
  const zoom = allowedZoom(Math.min((w - 24) / tree.w, (h - 12) / (tree.h + 12)));
  const half = (nodeSize / 2) * zoom;
  return { x: x + (w - tree.w * zoom) / 2 + half, y: y + 6 + half, zoom };
}

/** The tree keeps a third of the window, or all of itself. */
export function clampedView(tree: Size, { x, y, zoom }: TreeView): TreeView {
  const keep = (at: number, length: number, from: number, room: number): number => {
    const margin = Math.min(room / 3, length);
    return within(at, from - length + margin, from + room - margin);
  };
  return {
    x: keep(x, tree.w * zoom, TREE_AREA.x, TREE_AREA.w),
    y: keep(y, tree.h * zoom, TREE_AREA.y, TREE_AREA.h),
    zoom,
  };
}

const middle = { x: TREE_AREA.x + TREE_AREA.w / 2, y: TREE_AREA.y + TREE_AREA.h / 2 };

/** Moves it no further than shows the whole node that stood beside this place of the design frame, if one did. */
export function viewOfNode(
  { placed }: Pick<TalentTree, 'placed'>,
  before: TreeView,
  view: TreeView,
  touched: { x: number; y: number },
): TreeView {
  const [x, y] = [(touched.x - before.x) / before.zoom, (touched.y - before.y) / before.zoom];
  const apart = (node: PlacedNode): number => Math.hypot(node.x - x, node.y - y);
  const [node] = placed.filter((one) => apart(one) < nodeSize).toSorted((a, b) => apart(a) - apart(b));
  if (!node) return view;
  const size = nodeSize * view.zoom;
  const moved = (origin: number, at: number, from: number, length: number): number => {
    const middle = origin + at * view.zoom;
    // The ranks hang over its lower right corner.
    return origin + within(middle, from + 0.55 * size, from + length - 0.75 * size) - middle;
  };
  return {
    x: moved(view.x, node.x, TREE_AREA.x, TREE_AREA.w),
    y: moved(view.y, node.y, TREE_AREA.y, TREE_AREA.h),
    zoom: view.zoom,
  };
}

/** What lies at `still` stays there. */
export function zoomedView(tree: Size, view: TreeView, wanted: number, still = middle): TreeView {
  const zoom = allowedZoom(wanted);
  const about = (at: number, centre: number): number => centre - ((centre - at) * zoom) / view.zoom;
  return clampedView(tree, { x: about(view.x, still.x), y: about(view.y, still.y), zoom });
}
