// The stones that could stand on an empty plot, one card for each.
import { translate } from '../../../i18n/translate.ts';
import { showSeconds } from '../../../td/content/display.ts';
import { totemImageStack } from '../../../ombrel/totem.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { worldToScreen } from '../geometry.ts';
import {
  addClose,
  addHit,
  addShard,
  addWords,
  keepInside,
  makePanel,
  showPanel,
  titleStyle,
  type PanelBox,
} from '../panels/panel-box.ts';
import type { Card } from '../panels/selection-card.ts';
import type { HudPoint } from '../points.ts';
import { drawKinBands, standStone, stoneRefusal, stoneState } from './stones.ts';

const card = { w: 104, h: 132, gap: 10 } as const;
const mostColumns = 5;
const head = 48;
const margin = 18;
const leastWidth = 220;

/**
 * With no stone waiting, the player hears why: stones on the bench or standing on the board mean
 * that all are in use, and neither means that there are none yet. Otherwise the picker opens if
 * toggle answers true.
 */
export function openTotemPicker(battle: BattleScene, slot: number): void {
  if (battle.totems.waitingStones.length === 0) {
    battle.selection.clear();
    battle.speech.refuse(
      battle.totemBench.length + battle.myBoard.totems.length > 0
        ? translate('Every totem you have is already standing.')
        : translate('No totems yet. They are carved at the forge, in the village.'),
    );
  } else if (battle.selection.toggle({ kind: 'emptyPlot', slot })) {
    battle.card.open((close) => makePicker(battle, slot, close));
  }
}

/**
 * Gives no card when no stone waits or the player may not act here, so the division by columns
 * below never meets a zero.
 */
function makePicker(battle: BattleScene, slot: number, close: () => void): Card | undefined {
  const stones = battle.totems.waitingStones;
  if (stones.length === 0 || !battle.canActHere) return undefined;
  const columns = Math.min(stones.length, mostColumns);
  const [stepX, stepY] = [card.w + card.gap, card.h + card.gap];
  // Seven stones make five columns and two rows: 5 × 114 - 10 + 36 = 596 wide and 48 + 2 × 142 -
  // 10 + 18 = 340 high. A single stone would need 140 and gets the least width of 220.
  const w = Math.max(leastWidth, columns * stepX - card.gap + 2 * margin);
  const h = head + Math.ceil(stones.length / columns) * stepY - card.gap + margin;
  const plot = battle.totemPos(slot);
  const at = worldToScreen(plot.x, plot.y);
  // The centre that puts the box's lower edge 36 above the plot. It is used only if the upper edge
  // then stays below the top of the screen; otherwise the box goes 30 under the plot.
  const above = at.y - h / 2 - 36;
  const box = makePanel(
    battle,
    w,
    h,
    keepInside({ x: at.x, y: above > h / 2 ? above : at.y + h / 2 + 30 }, w, h),
  );
  addWords(battle, box, 0, -h / 2 + 28, translate('STAND A TOTEM'), { ...titleStyle, size: 17, fit: w - 60 });
  stones.forEach((stone, n) => {
    // Columns are centred as a full row, so a shorter last row starts at the left: with five
    // columns the first stands at -228.
    const x = stepX * ((n % columns) - (columns - 1) / 2);
    const y = -h / 2 + head + card.h / 2 + stepY * Math.floor(n / columns);
    addStone(battle, box, stone, { x, y });
    // The picker closes only when standStone reports success; after a refusal it stays open.
    addHit(battle, box, { x, y, ...card }, () => standStone(battle, stone, slot) && close()).setName(
      stone.id,
    );
  });
  addClose(battle, box, close);
  showPanel(battle, box);
  // Everything that alters a card's look goes in here: which stones wait, their status text and
  // whether they can stand. The cards are drawn once, so any difference from the signature taken
  // on opening marks the picker as stale.
  const signature = (): string =>
    battle.totems.waitingStones
      .map((stone) => [stone.id, statusOf(battle, stone), !stoneRefusal(battle, stone)].join())
      .join();
  const shown = signature();
  return { box, isStale: () => signature() !== shown };
}

/**
 * The first obstacle wins: a resting stone shows its time even if it also lacks kin, and the price
 * appears only when neither holds and it is not yet paid.
 */
function statusOf(battle: BattleScene, stone: TotemDef): string {
  const { rest, hasKin, paid } = stoneState(battle, stone);
  if (rest > 0) return showSeconds(rest);
  if (!hasKin) return translate('no kin');
  return paid ? translate('paid') : String(stone.cost);
}

function addStone(battle: BattleScene, box: PanelBox, stone: TotemDef, { x, y }: HudPoint): void {
  const { g } = box;
  const { w, h } = card;
  const [left, top] = [x - w / 2, y - h / 2];
  const standable = stoneRefusal(battle, stone) === undefined;
  // The bands fill the whole card first; the cream field, inset by 6, then leaves them visible as
  // a border.
  drawKinBands(g, stone, { x: left, y: top, w, h }, standable ? 1 : 0.4);
  g.fillStyle(COLORS.cream, 0.94).fillRoundedRect(left + 6, top + 6, w - 12, h - 12, 7);
  g.lineStyle(2.5, COLORS.outline, standable ? 1 : 0.45).strokeRoundedRect(left, top, w, h, 10);
  const name = addWords(battle, box, x, top + 8, stone.name.toUpperCase(), {
    size: 11,
    weight: '700',
    wrap: w - 14,
    origin: [0.5, 0],
  }).setLineSpacing(-4);
  // The line the figure stands on, which keeps the lowest 30 of the card for the status.
  const foot = top + h - 30;
  const stack = totemImageStack(battle, stone.parts, x, foot, 0.22).setAlpha(standable ? 1 : 0.45);
  // A long name takes its lines from the figure's height.
  box.c.add(stack.setScale(Math.min(1, (foot - name.y - name.height) / stack.getBounds().height)));
  const status = statusOf(battle, stone);
  // A price moves 8 to the right to make room for the shard, which is placed from the measured
  // width of the words.
  const isPrice = status === String(stone.cost);
  const words = addWords(battle, box, x + (isPrice ? 8 : 0), top + h - 17, status, {
    size: 14,
    weight: '700',
    color: standable ? PANEL.ink : '#c23b3b',
    fit: w - 16,
  });
  if (isPrice) addShard(battle, box, words.x - words.width / 2 - 9, words.y, 5.5);
}
