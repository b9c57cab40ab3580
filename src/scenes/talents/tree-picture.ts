// A branch as a tree: its edges and its nodes.
import type { Input } from 'phaser';
import type { Talents } from '../../net/types.ts';
import type { TalentNode } from '../../td/content/talent-nodes.ts';
import { talentRefusal } from '../../td/content/talents.ts';
import { classColor, classIconKey, drawClassMark } from '../../ui/drawing/class-look.ts';
import type { Pen } from '../../ui/drawing/pen.ts';
import { fitPicture } from '../../ui/drawing/pictures.ts';
import { drawTalentGlyph } from '../../ui/drawing/talent-glyphs.ts';
import { talentTextureKey } from '../../ui/drawing/talent-icons.ts';
import { legible } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { TALENT_ZOOM_MAX } from './layout.ts';
import { fittedView, nodeSize, type PlacedNode, type TalentTree } from './tree-layout.ts';

export interface NodeActions {
  open(node: TalentNode): void;
  /** The pointer is over the node, or has left it. */
  hover(node: TalentNode | undefined, pointer: Input.Pointer): void;
}

const half = nodeSize / 2;

export function drawTree(pen: Pen, tree: TalentTree, talents: Talents, actions: NodeActions): void {
  for (const { node, x, y } of tree.placed) {
    for (const need of node.needs) {
      const parent = tree.at.get(need)!;
      if (talents.ranks[need]) pen.g.lineStyle(5, classColor(node.cls), 0.9);
      else pen.g.lineStyle(3, COLORS.outline, 0.28);
      pen.g.lineBetween(parent.x, parent.y + half, x, y - half);
    }
  }
  for (const entry of tree.placed) drawNode(pen, entry, talents, actions);

  // On a small screen the ranks can be read while the whole tree is shown.
  const letters = legible(16, 'label', fittedView(tree).zoom);
  const h = letters + 5;
  const badges = pen.layer().fillStyle(0x2b2118, 0.94);
  for (const { node, x, y } of tree.placed) {
    const held = talents.ranks[node.id] ?? 0;
    const w = Math.max(44, 1.9 * letters);
    badges.fillRoundedRect(x - w / 2, y + 20, w, h, 8);
    const color = held >= node.ranks ? '#ffe9a8' : '#ffffff';
    pen.text(x, y + 19.5 + h / 2, `${held}/${node.ranks}`, letters, { bold: true, color });
  }
}

function drawNode(pen: Pen, { node, x, y }: PlacedNode, { ranks, xp }: Talents, actions: NodeActions): void {
  const { g } = pen;
  const learned = (ranks[node.id] ?? 0) > 0;
  const area = { x: x - half, y: y - half, w: nodeSize, h: nodeSize };
  const box = [area.x, area.y, nodeSize, nodeSize, 13] as const;
  g.fillStyle(0x000000, 0.22).fillRoundedRect(area.x + 2, area.y + 4, nodeSize, nodeSize, 13);
  g.fillStyle(learned ? classColor(node.cls) : 0xf4efe2).fillRoundedRect(...box);
  if (talentRefusal(ranks, xp[node.cls] ?? 0, node) === undefined) {
    g.lineStyle(8, 0xa8761a).strokeRoundedRect(...box);
    g.lineStyle(4, COLORS.gold).strokeRoundedRect(...box);
  } else g.lineStyle(2, COLORS.outline, 0.45).strokeRoundedRect(...box);
  drawTalentIcon(pen, node, { x, y: y - 3, size: 46 }, learned);

  pen
    .press(area, node.id, () => actions.open(node))
    .on('pointerover', (pointer: Input.Pointer) => actions.hover(node, pointer))
    .on('pointermove', (pointer: Input.Pointer) => actions.hover(node, pointer))
    .on('pointerout', (pointer: Input.Pointer) => actions.hover(undefined, pointer));
}

/** Its picture, or else its glyph, or else the sign of its class. */
export function drawTalentIcon(
  pen: Pen,
  node: TalentNode,
  { x, y, size }: { x: number; y: number; size: number },
  learned: boolean,
): void {
  const show = (key: string): unknown => {
    // Fine enough for the closest zoom.
    const picture = pen.picture(key, x, y, size * TALENT_ZOOM_MAX);
    return picture && fitPicture(picture, size);
  };
  if (show(talentTextureKey(node)) || drawTalentGlyph(pen.g, x, y, 0.416 * size, node.subject, learned))
    return;
  if (!show(classIconKey(node.cls))) drawClassMark(pen.g, x, y, 0.33 * size, node.cls);
}
