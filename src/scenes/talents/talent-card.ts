// A talent from close by: the tip that follows the mouse, and the card that it is learned on.
import type { Input } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { TalentNode } from '../../td/content/talent-nodes.ts';
import { classColor } from '../../ui/drawing/class-look.ts';
import { redrawn, type Lettering, type Pen } from '../../ui/drawing/pen.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { drawCreamPanel } from '../../ui/widgets/panels.ts';
import { TALENT_MODAL } from './layout.ts';
import type { TalentFacts } from './standing.ts';
import { drawTalentIcon } from './tree-picture.ts';

export interface TalentTip {
  show(node: TalentNode, facts: TalentFacts, pointer: Input.Pointer): void;
  hide(): void;
}

/**
 * Lines start at 18 and wrap at 308, which leaves 14 free on the right.
 */
const tipWidth = 340;

export function addTalentTip({ scene, root }: MenuScreen): TalentTip {
  const view = scene.add.container().setVisible(false);
  root.add(view);
  // Kept between calls, because `draw` can skip the drawing when the talent and its facts are
  // unchanged, and the placing below still needs the height.
  let height = 0;
  const draw = redrawn<[TalentNode, TalentFacts]>(view, (pen, shown) => (height = drawTip(pen, ...shown)));
  return {
    show: (node, facts, pointer) => {
      draw([node, facts]);
      // The pointer is in canvas pixels, while the tip is placed in the units of `root`.
      const { x, y } = root.getLocalPoint(pointer.x, pointer.y);
      // The tip stands to the right of the pointer and changes sides where it would come within 8
      // of the edge. With a frame of 1280 and the pointer at 920 it would end at 1282, so it
      // starts at 558.
      const left = x + 22 + tipWidth > FRAME.w - 8 ? x - 22 - tipWidth : x + 22;
      // Must follow `draw`, which sets `height`. The outer `Math.max` has the last word, so a tip
      // too tall for the frame keeps its top in view and runs over at the foot.
      view.setPosition(left, Math.max(8, Math.min(y + 18, FRAME.h - 8 - height))).setVisible(true);
    },
    hide: () => void view.setVisible(false),
  };
}

/** Answers how high it is. */
function drawTip(pen: Pen, node: TalentNode, facts: TalentFacts): number {
  let y = 12;
  // Moves `y` on by the measured height, so wrapped text pushes down what follows. A text that is
  // undefined takes up no room.
  const line = (words: string | undefined, size: number, look: Lettering, gap = 0): void => {
    if (words) y += pen.text(18, y, words, size, { ...look, from: 'left', wrap: 308 }).height + 2 + gap;
  };
  line(node.name, 18, { bold: true });
  line(facts.subtitle, 13, { color: PANEL.soft });
  line(facts.learned, 13, { color: facts.held > 0 ? PANEL.gold : PANEL.soft }, 8);
  for (const { whom, what } of facts.effects) {
    line(whom, 13, { color: PANEL.soft });
    line(what, 15, { bold: true }, 6);
  }
  line(facts.nextRank, 13, { color: '#2f6a28' });
  line(facts.refusal, 13, { color: '#a33a2a' });
  // The panel comes last because its height is known only when all lines have been measured.
  drawCreamPanel(pen.g, 0, 0, tipWidth, y + 10, { radius: 12 });
  pen.g.fillStyle(classColor(node.cls)).fillRoundedRect(6, 10, 5, y - 10, 2);
  return y + 10;
}

/**
 * The card decides nothing itself: it draws what the facts say and calls these back.
 */
export interface CardActions {
  /** Not while the last point is being learned: the button is faint then. */
  learn: (() => void) | undefined;
  close(): void;
}

/** Into the body of a dialog. */
export function drawTalentCard(pen: Pen, node: TalentNode, facts: TalentFacts, actions: CardActions): void {
  const { g, scene } = pen;
  const { w, h } = TALENT_MODAL;
  // The body's origin is the middle of the dialog, so this is the top left corner, at -390 and
  // -218, and `-x` is the right edge.
  const [x, y] = [-w / 2, -h / 2];
  const color = classColor(node.cls);
  g.fillStyle(color, 0.22).fillRoundedRect(x + 28, y + 28, 132, 132, 18);
  g.lineStyle(3, color, 0.7).strokeRoundedRect(x + 28, y + 28, 132, 132, 18);
  drawTalentIcon(pen, node, { x: x + 94, y: y + 94, size: 108 }, false);

  const left = { from: 'left', color: PANEL.soft } as const;
  // The width leaves the corner to the Close button: the name ends at 236 at most, and the button
  // begins at 258.
  pen.text(x + 186, y + 56, node.name, 30, { from: 'left', bold: true, fit: w - 340 });
  pen.text(x + 186, y + 98, facts.subtitle, 20, { ...left, fit: w - 214 });
  pen.text(x + 186, y + 130, facts.learned, 20, facts.held > 0 ? { ...left, color: PANEL.gold } : left);

  // Rows are 74 apart and 66 high. Two of them end at 316 below the top, clear of the text at the
  // foot.
  facts.effects.forEach(({ whom, what }, row) => {
    const top = y + 176 + 74 * row;
    g.fillStyle(PANEL.well).fillRoundedRect(x + 28, top, w - 56, 66, 12);
    pen.text(x + 44, top + 19, whom, 18, { ...left, fit: w - 88 });
    pen.text(x + 44, top + 45, what, 22, { from: 'left', bold: true, fit: w - 88 });
  });

  const { refusal, nextRank } = facts;
  // A refusal has the foot to itself and may use the full width. Other text wraps at 490, so it
  // ends at 130, before the Learn button that begins at 150.
  const foot = refusal ? ({ from: 'left', bold: true, wrap: w - 60 } as const) : { ...left, wrap: 490 };
  pen.text(x + 30, y + 372, refusal ?? nextRank ?? node.blurb, 18, foot).setOrigin(0, 0.5);
  pen.add(
    makeButton(scene, -x - 80, y + 50, 104, 46, translate('Close'), actions.close, { color: COLORS.slate }),
  );
  // A refused talent gets no Learn button at all, unlike one that waits for an answer.
  if (refusal) return;
  const look = { size: 22, sub: translate('one point') };
  // While `learn` is undefined the button still needs something to call, so it gets an empty
  // function and is disabled.
  const { learn = () => {} } = actions;
  const button = makeButton(scene, -x - 134, y + 372, 212, 62, translate('Learn'), learn, look);
  pen.add(button.setName('learn')).setEnabled(actions.learn !== undefined);
}
