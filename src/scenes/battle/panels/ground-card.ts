// The card that a ground fills itself: of one of its people on the road, or of one of its works.
import { sfx } from '../../../ui/audio.ts';
import { drawIcon, type IconName } from '../../../ui/drawing/icons.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import type { Size } from '../../../ui/screen/fit.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import type { BattleScene } from '../battle-scene.ts';
import { canvasToHud } from '../geometry.ts';
import { hudColors } from '../hud/gauges.ts';
import type { HudPoint } from '../points.ts';
import type { CardKit } from './card-kit.ts';
import {
  addClose,
  addHit,
  addWords,
  beside,
  makePanel,
  middle,
  showPanel,
  type PanelBox,
} from './panel-box.ts';

export interface GroundCard {
  /** False when there is nothing to show. */
  fill(kit: CardKit): boolean;
  /** What it opens beside. */
  at: HudPoint;
  size?: Size;
  /** The card is filled anew whenever this changes. */
  signature?(): string;
}

/** Select its subject first. */
export function openGroundCard(
  battle: BattleScene,
  { fill, at, size = { w: 420, h: 336 }, signature }: GroundCard,
): void {
  const { w, h } = size;
  battle.card.open((close) => {
    const box = makePanel(battle, w, h, beside(at, size));
    if (!fill(cardKit(battle, box))) {
      box.c.destroy();
      return undefined;
    }
    addClose(battle, box, close);
    showPanel(battle, box);
    const shown = signature?.();
    return { box, isStale: () => signature?.() !== shown };
  });
}

/** A tap on one of the ground's people: a ring whose one button opens its card. */
export function toggleRoadBody(battle: BattleScene, id: number): void {
  if (!battle.selection.toggle({ kind: 'roadBody', id })) return;
  const where = (): HudPoint => {
    const point = battle.storyDay?.walkerPoint(id);
    return point ? canvasToHud(point) : middle();
  };
  const run = (): void =>
    openGroundCard(battle, { fill: (kit) => battle.storyDay?.walkerCard(id, kit) ?? false, at: where() });
  battle.ring.openActionRing(where, () => [{ icon: 'info', color: COLORS.blue, run }]);
}

/** The ground calls it when one of its people leaves the road. */
export function roadBodyGone({ selection }: BattleScene, id: number): void {
  if (selection.is({ kind: 'roadBody', id })) selection.clear();
}

export function cardKit(battle: BattleScene, box: PanelBox): CardKit {
  const { c, g, w, h } = box;
  const [left, top] = [-w / 2, -h / 2];
  /** How far a third line under the title pushes the rows down. */
  let push = 0;
  const chip = (x: number, y: number, r: number, icon: IconName, color: number): void => {
    drawIcon(g.fillStyle(hudColors.button).fillCircle(x, y, r), icon, x, y, 0.62 * r, color);
  };
  return {
    w,
    h,
    g,
    head: (title, subtitle, color, icon) => {
      chip(left + 34, top + 36, 14, icon, COLORS.cream);
      addWords(battle, box, left + 56, top + 18, title, {
        size: 17,
        color,
        weight: '700',
        fit: w - 90,
        origin: [0, 0],
      });
      const under = addWords(battle, box, left + 56, top + 41, subtitle, {
        size: 12,
        color: PANEL.soft,
        wrap: w - 90,
        tallest: 44,
        origin: [0, 0],
      });
      push = Math.max(0, under.height - 44);
    },
    row: (index, icon, color, text) => {
      const y = top + 94 + push + 27 * index;
      chip(left + 34, y, 10, icon, color);
      return addWords(battle, box, left + 56, y, text, { size: 14, fit: w - 74, origin: [0, 0.5] });
    },
    foot: (text) => {
      const words = addWords(battle, box, 0, 0, text, { size: 12, color: PANEL.soft, wrap: w - 48 });
      words.setY(h / 2 - Math.max(30, words.height / 2 + 14));
    },
    button: (x, y, width, height, label, onPress, enabled = true) => {
      const color = enabled ? COLORS.green : COLORS.slate;
      c.add(makeButton(battle, x, y, width, height, label, enabled ? onPress : sfx.nope, { color }));
    },
    text: (x, y, text, size = 13, color = PANEL.ink, wrap) =>
      addWords(battle, box, x, y, text, { size, color, wrap, origin: [0, 0.5] }),
    image: (key, x, y, size) => void c.add(addPicture(battle, key, x, y, size) ?? []),
    hit: (x, y, width, height, tapped) => void addHit(battle, box, { x, y, w: width, h: height }, tapped),
    add: (object) => void c.add(object),
  };
}
