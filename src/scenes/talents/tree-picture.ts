// A branch as a tree: its boughs, its nodes and how far each is learned.
import type { GameObjects, Input, Scene } from 'phaser';
import type { Talents } from '../../net/types.ts';
import type { TalentNode } from '../../td/content/talent-nodes.ts';
import { talentRefusal } from '../../td/content/talents.ts';
import { classColor, classIconKey, drawClassMark } from '../../ui/drawing/class-look.ts';
import { putText, type Pen } from '../../ui/drawing/pen.ts';
import { fitPicture } from '../../ui/drawing/pictures.ts';
import { drawTalentGlyph } from '../../ui/drawing/talent-glyphs.ts';
import { talentTextureKey } from '../../ui/drawing/talent-icons.ts';
import { legible } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { drawBoughs } from './boughs.ts';
import { TALENT_ZOOM_MAX } from './layout.ts';
import { fittedView, nodeSize, type PlacedNode, type TalentTree } from './tree-layout.ts';

export interface NodeActions {
  open(node: TalentNode): void;
  /** The pointer is over the node, or has left it. */
  hover(node: TalentNode | undefined, pointer: Input.Pointer): void;
}

const half = nodeSize / 2;

const badgeLooks = {
  bare: { fill: COLORS.creamDark, color: COLORS.ink, edge: 0.45 },
  begun: { fill: 0x2b2118, color: '#ffffff', edge: 1 },
  full: { fill: COLORS.gold, color: COLORS.ink, edge: 1 },
} as const;

/** The old oak behind the talents, drawn in pixels of this many units. */
export const treeBackdrop = 'talents_tree';
const backdropScale = 1.5;

/** Answers the labels with the ranks. */
export function drawTree(
  pen: Pen,
  tree: TalentTree,
  talents: Talents,
  actions: NodeActions,
): GameObjects.Container[] {
  const { scene, view } = pen;
  const backdrop = scene.add.image((tree.w - nodeSize) / 2, -70, treeBackdrop).setOrigin(0.5, 0);
  // Below the nodes, which `pen.g` draws.
  view.addAt([backdrop.setScale(backdropScale), drawBoughs(scene.add.graphics(), tree, talents)], 0);
  for (const entry of tree.placed) drawNode(pen, entry, talents, actions);

  // On a small screen the ranks can be read while the whole tree is shown.
  const letters = legible(18, 'label', fittedView(tree).zoom);
  return tree.placed.map(({ node, x, y }) =>
    pen.add(rankBadge(scene, talents.ranks[node.id] ?? 0, node.ranks, letters).setPosition(x + 20, y + 27)),
  );
}

/** Pale before the first rank, and golden with the last. */
function rankBadge(scene: Scene, held: number, ranks: number, letters: number): GameObjects.Container {
  const state = held === 0 ? 'bare' : held < ranks ? 'begun' : 'full';
  const { fill, color, edge } = badgeLooks[state];
  const [w, h] = [1.9 * letters, 1.12 * letters];
  const box = [-w / 2, -h / 2, w, h, h / 2] as const;
  const g = scene.add
    .graphics()
    .fillStyle(fill)
    .fillRoundedRect(...box);
  g.lineStyle(letters / 9, COLORS.outline, edge).strokeRoundedRect(...box);
  const badge = scene.add.container(0, 0, [g]);
  putText(badge, 0, 0, `${held}/${ranks}`, letters, { bold: true, color });
  return badge;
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
