// One day of the calendar.
import { translate } from '../../i18n/translate.ts';
import type { Reward } from '../../tables/reward.ts';
import { WELCOME_GIFTS, type welcomeDayState } from '../../tables/welcome-gifts.ts';
import { drawLock } from '../../ui/drawing/icons.ts';
import type { Pen } from '../../ui/drawing/pen.ts';
import { drawTick } from '../../ui/drawing/tick.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { drawCreamPanel } from '../../ui/widgets/panels.ts';
import { pulsingRing } from '../shared/reward-card.ts';
import { addReward, rewardLabel } from '../shared/reward-look.ts';
import { dayCardArea } from './layout.ts';

/**
 * Taken from the function's return type, so a state added there fails to compile at the fills
 * table until it has a colour.
 */
export type DayState = ReturnType<typeof welcomeDayState>;

const fills = { taken: 0xd8cdb4, later: 0xb9ae98, today: COLORS.cream, tomorrow: COLORS.cream } as const;
const bandHeight = 38;

/**
 * Draws back to front into the shared graphics: panel, band, outline, then the gift and the foot.
 * The area comes from dayCardArea, which the press area uses too.
 */
export function drawDayCard(pen: Pen, day: number, gift: Reward, state: DayState): void {
  const { g, scene } = pen;
  const area = dayCardArea(day);
  const { x, y, w, h } = area;
  const [middle, bottom] = [x + w / 2, y + h];
  const isLast = day === WELCOME_GIFTS.length;
  // Today wins over last, so the final day is gold until it can be taken and then turns green.
  // Other days get a plain band and no outline.
  const accent = state === 'today' ? COLORS.green : isLast ? COLORS.gold : undefined;

  drawCreamPanel(g, x, y, w, h, { radius: 16, fill: fills[state] });
  g.fillStyle(accent ?? 0x8a7a64).fillRoundedRect(x + 4, y + 4, w - 8, bandHeight, 12);
  // The outline runs 3 outside the panel, and its radius of 19 is the panel's 16 plus 3, which
  // keeps the corners parallel.
  if (accent) g.lineStyle(4, accent).strokeRoundedRect(x - 3, y - 3, w + 6, h + 6, 19);
  pen.text(middle, y + 4 + bandHeight / 2, translate('DAY {n}', { n: day }), 20, { rim: true });

  // Halfway between the band and the text. A normal card gives (227 + 38 + 391) / 2 = 328 and the
  // taller last one (207 + 38 + 411) / 2 = 328, so all seven pictures line up.
  const picture = addReward(scene, gift, middle, (y + bandHeight + bottom - 112) / 2, isLast ? 124 : 96);
  pen.add(picture.setAlpha(state === 'later' ? 0.6 : 1));
  const label =
    gift.kind === 'emote' ? translate('Emote: {name}', { name: rewardLabel(gift) }) : rewardLabel(gift);
  // There is room for three lines above the foot.
  pen.text(middle, bottom - 80, label, 17, { bold: true, wrap: w - 16 }).setOrigin(0.5);

  const foot = bottom - 24;
  // Each state has its own foot: a tick, a word with a pulsing ring, a word alone, or, for later
  // days, the lock.
  if (state === 'taken') {
    g.fillStyle(0x3f9a2f).fillCircle(middle, foot, 14);
    drawTick(g, middle, foot, 8, 0xffffff);
  } else if (state === 'today') {
    pen.text(middle, foot, translate('today'), 18, { bold: true, color: '#2f7d2a' });
    pen.add(pulsingRing(scene, area, COLORS.green));
  } else if (state === 'tomorrow') {
    pen.text(middle, foot, translate('tomorrow'), 18, { bold: true, color: PANEL.soft });
  } else drawLock(g, middle, foot, 16, 0x6b5c49);
}
