// The wood between the talents: bent boughs that taper, dark and in leaf where they grow from something learned.
import { Math as Maths, type GameObjects } from 'phaser';
import type { Talents } from '../../net/types.ts';
import { classColor } from '../../ui/drawing/class-look.ts';
import { darker } from '../../ui/drawing/colours.ts';
import type { TalentTree } from './tree-layout.ts';

type Graphics = GameObjects.Graphics;

interface Spot {
  x: number;
  y: number;
}

const bark = { edge: 0x5b3f26, learned: 0x9a6d42, bare: 0xc8ae86 } as const;
const pieces = 12;
/** The share of its way at which a bough of any length lies open between two rows. */
const leavesAt = 0.62;

export function drawBoughs(g: Graphics, { placed, at }: TalentTree, { ranks }: Talents): Graphics {
  const boughs = placed.flatMap(({ node, x, y }) =>
    node.needs.map((need) => {
      const from = at.get(need)!;
      const width = 13 - 1.1 * from.node.row;
      return { way: boughBetween(from, { x, y }), width, learned: Boolean(ranks[need]) };
    }),
  );
  const draw = (learned: boolean, color: number, wider = 0): void => {
    g.fillStyle(color);
    for (const bough of boughs) if (bough.learned === learned) fillBough(g, bough.way, bough.width + wider);
  };
  draw(false, bark.bare);
  draw(true, bark.edge, 3.5);
  draw(true, bark.learned);

  const color = classColor(placed[0]!.node.cls);
  for (const { way, learned } of boughs) {
    if (!learned) continue;
    for (const side of [-1, 1]) {
      drawLeaf(g.fillStyle(darker(color, 0.55)), way, side, 20);
      drawLeaf(g.fillStyle(color), way, side, 15);
    }
  }
  return g;
}

/** It leaves to the side and arrives from above. Answers where it is at each share of its way, and where it leads. */
function boughBetween(from: Spot, to: Spot) {
  const bend = { x: from.x + 0.9 * (to.x - from.x), y: from.y + 0.25 * (to.y - from.y) };
  return (share: number): Spot & { angle: number } => {
    const rest = 1 - share;
    const place = (axis: 'x' | 'y'): number =>
      rest * rest * from[axis] + 2 * rest * share * bend[axis] + share * share * to[axis];
    const lead = (axis: 'x' | 'y'): number =>
      rest * (bend[axis] - from[axis]) + share * (to[axis] - bend[axis]);
    return { x: place('x'), y: place('y'), angle: Math.atan2(lead('y'), lead('x')) };
  };
}

type Way = ReturnType<typeof boughBetween>;

function fillBough(g: Graphics, way: Way, width: number): void {
  const side = (which: 1 | -1): Maths.Vector2[] =>
    Array.from({ length: pieces + 1 }, (_, n) => {
      const { x, y, angle } = way(n / pieces);
      const out = which * (width / 2) * (1 - (0.55 * n) / pieces);
      return new Maths.Vector2(x - out * Math.sin(angle), y + out * Math.cos(angle));
    });
  g.fillPoints([...side(1), ...side(-1).reverse()], true);
}

function drawLeaf(g: Graphics, way: Way, side: number, length: number): void {
  const { x, y, angle } = way(leavesAt);
  const turn = angle + 1.05 * side;
  const [along, across] = [Math.cos(turn), Math.sin(turn)];
  // Both leaves of a pair begin beside the wood, and a smaller one lies in the middle of a larger.
  const begin = 11 - length / 2;
  const spot = (far: number, wide: number): Maths.Vector2 => {
    const [u, v] = [begin + far * length, wide * length];
    return new Maths.Vector2(x + u * along - v * across, y + u * across + v * along);
  };
  g.fillPoints(
    [spot(0, 0), spot(0.25, 0.22), spot(0.55, 0.24), spot(1, 0), spot(0.55, -0.24), spot(0.25, -0.22)],
    true,
  );
}
