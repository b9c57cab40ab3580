// The road of tiers: the card at its head, the track, and each tier's two slots.
import { translate } from '../../i18n/translate.ts';
import type { Reward } from '../../tables/reward.ts';
import {
  passLevel,
  premiumOnSale,
  premiumPriceZek,
  SEASON,
  tierState,
  type PassLine,
  type PassState,
  type TierState,
} from '../../tables/season-pass.ts';
import type { Pen } from '../../ui/drawing/pen.ts';
import { dragMoved } from '../../ui/screen/drag-scroll.ts';
import type { Area } from '../../ui/screen/fit.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { drawCreamPanel } from '../../ui/widgets/panels.ts';
import { putCoin } from '../shared/coins.ts';
import { pulsingRing } from '../shared/reward-card.ts';
import { addReward, rewardLabel } from '../shared/reward-look.ts';
import {
  PASS_FREE_Y,
  PASS_HEAD_CARD,
  PASS_PREMIUM_Y,
  PASS_SLOT_SIZE,
  PASS_TRACK_Y,
  tierX,
  trackSpan,
} from './layout.ts';
import { slotRefusal } from './texts.ts';

/**
 * What a press on the road leads to. The road itself changes no state, and it ignores whatever
 * `take` returns.
 */
export interface RoadActions {
  take(tier: number, line: PassLine): void;
  refuse(why: string): void;
}

const lineY = { free: PASS_FREE_Y, premium: PASS_PREMIUM_Y } as const;
const slotFills = { taken: 0xd8cdb4, shut: 0x8d8678, ready: COLORS.cream, locked: COLORS.cream } as const;

/** Of what is still wrapped. */
const mysteryFill = 0xb9b6d3;

/**
 * A slot's square, centred on its tier and line: tier 1 on the free line begins at x -78, y 190.
 * Drawing and pressing share it, so they cannot drift apart.
 */
function slotArea(tier: number, line: PassLine): Area {
  const side = PASS_SLOT_SIZE;
  return { x: tierX(tier) - side / 2, y: lineY[line] - side / 2, w: side, h: side };
}

/**
 * Draws from back to front: the track, its green part, the head card, then each tier with its disc
 * over the track. The level comes from the XP, while each slot's state is asked of `tierState`.
 */
export function drawRoad(pen: Pen, state: PassState, actions: RoadActions): void {
  const { g } = pen;
  const { level } = passLevel(state.xp);
  const { from, reached, to } = trackSpan(level);
  g.fillStyle(0x14161f, 0.85).fillRoundedRect(from, PASS_TRACK_Y - 9, to - from, 18, 9);
  // At level 0 `reached` equals `from`, and the inset green bar would have a width of -6.
  if (reached > from)
    g.fillStyle(COLORS.green).fillRoundedRect(from + 3, PASS_TRACK_Y - 6, reached - from - 6, 12, 6);
  drawHeadCard(pen, state.premium, actions);

  for (const tier of SEASON.tiers) {
    const { n } = tier;
    for (const line of ['free', 'premium'] as const) {
      const reward = tier[line];
      // A tier with no free reward leaves that place bare, but a missing premium reward still gets
      // a wrapped slot.
      if (reward) drawSlot(pen, { tier: n, line, reward, state: tierState(state, tier, line) }, actions);
      else if (line === 'premium') drawMystery(pen, n, actions);
    }
    // The larger disc shows as a rim of 4 units around the one drawn over it.
    g.fillStyle(COLORS.outline).fillCircle(tierX(n), PASS_TRACK_Y, 28);
    // The colour tells the level reached, not whether the rewards were taken: at level 3 the discs
    // 1 to 3 are green.
    g.fillStyle(level >= n ? COLORS.green : COLORS.slate).fillCircle(tierX(n), PASS_TRACK_Y, 24);
    pen.text(tierX(n), PASS_TRACK_Y, String(n), 22, { rim: true });
  }
}

/**
 * The upper half speaks of the free line, the lower half of the second. An owner sees it open and
 * the drawing ends there; others see the price.
 */
function drawHeadCard(pen: Pen, premium: boolean, { refuse }: RoadActions): void {
  const { g } = pen;
  const { x, y, w, h } = PASS_HEAD_CARD;
  const middle = x + w / 2;
  drawCreamPanel(g, x, y, w, h);
  g.fillStyle(COLORS.outline, 0.2).fillRect(x + 16, PASS_TRACK_Y - 1, w - 32, 3);
  pen.text(middle, PASS_FREE_Y - 10, translate('FREE'), 30, { bold: true, color: '#2f7d2a' });
  const forAll = `${translate('every tier on this line,')}\n${translate('for everybody')}`;
  pen.text(middle, PASS_FREE_Y + 38, forAll, 16, { color: PANEL.soft, fit: w - 20 });

  pen.text(middle, PASS_TRACK_Y + 40, translate('THE SECOND LINE'), 19, { bold: true, fit: w - 20 });
  const boxY = PASS_PREMIUM_Y - 16;
  g.fillStyle(premium ? COLORS.green : 0xcfc6b4).fillRoundedRect(x + 24, boxY - 32, w - 48, 64, 14);
  pen.icon(premium ? 'unlock' : 'lock', x + 60, boxY, 46);
  if (premium) return void pen.text(middle + 26, boxY, translate('OPEN'), 22, { rim: true, fit: 100 });

  pen.text(middle + 24, boxY, String(premiumPriceZek), 28, { bold: true, from: 'right' });
  putCoin(pen.view, 'zek', middle + 50, boxY, 36);
  if (premiumOnSale()) return;
  pen.text(middle, boxY + 56, translate('not for sale yet'), 16, { color: PANEL.soft, fit: w - 20 });
  // The pressed half begins at 190 + 396 / 2 = 388, exactly the height of the track.
  pen.press({ x, y: y + h / 2, w, h: h / 2 }, 'second line', () =>
    refuse(translate('The second line is not for sale yet. Nothing in this village takes money.')),
  );
}

/**
 * Stands in for a premium slot, in the same square, and answers a press with a refusal.
 */
function drawMystery(pen: Pen, tier: number, { refuse }: RoadActions): void {
  const area = slotArea(tier, 'premium');
  const [x, y] = [tierX(tier), PASS_PREMIUM_Y];
  drawCreamPanel(pen.g, area.x, area.y, area.w, area.h, { radius: 16, fill: mysteryFill });
  pen.icon('gift-2', x, y - 18, 80);
  pen.text(x, y - 10, '?', 34, { rim: true });
  pen.text(x, y + 48, translate('coming later'), 16, { fit: area.w - 20 });
  pen.press(area, `mystery ${tier}`, () =>
    refuse(translate('Nothing is on the second line yet. It is still being decided.')),
  );
}

interface Slot {
  tier: number;
  line: PassLine;
  reward: Reward;
  state: TierState;
}

/**
 * The state decides the fill, the fading, the check mark and what a press does. Only a ready slot
 * gets the green outline, the pulsing ring and a way to `take`; the others answer with the reason
 * from `slotRefusal`.
 */
function drawSlot(pen: Pen, { tier, line, reward, state }: Slot, { take, refuse }: RoadActions): void {
  const { g, scene } = pen;
  const area = slotArea(tier, line);
  const [x, y] = [tierX(tier), lineY[line]];
  const box = [area.x, area.y, area.w, area.h] as const;
  drawCreamPanel(g, ...box, { radius: 16, fill: slotFills[state] });
  pen.add(addReward(scene, reward, x, y - 22, 84).setAlpha(state === 'shut' ? 0.45 : 1));
  pen.text(x, y + 48, rewardLabel(reward), 16, { bold: true, wrap: 138 }).setOrigin(0.5);
  if (state === 'taken') pen.icon('check', x + 56, y - 56, 40);

  const name = `tier ${tier} ${line}`;
  // This return also narrows the type: `slotRefusal` does not accept 'ready'.
  if (state !== 'ready') return void pen.press(area, name, () => refuse(slotRefusal(state, tier)));
  g.lineStyle(5, COLORS.green).strokeRoundedRect(...box, 16);
  pen.add(pulsingRing(scene, area, COLORS.green));
  // Also a drag that ends on it takes it.
  pen.press(area, name, () => take(tier, line)).on('pointerup', () => dragMoved(scene) && take(tier, line));
}
