// A tab for each branch, with its level and the points that wait in it.
import { translate } from '../../i18n/translate.ts';
import type { Talents } from '../../net/types.ts';
import { talentBranches, type TalentBranch } from '../../td/content/talent-nodes.ts';
import { classIconKey, drawClassMark } from '../../ui/drawing/class-look.ts';
import type { Pen } from '../../ui/drawing/pen.ts';
import { RAID_TAB_KEY } from '../../ui/drawing/talent-icons.ts';
import { FRAME, isSmallScreen } from '../../ui/screen/fit.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { TALENT_TABS, talentTabWidth } from './layout.ts';
import { branchName, branchStanding } from './standing.ts';

/**
 * On a small screen the points take the place of the level, since there is no room for both. With
 * no points the level is shown on either screen.
 */
function tabLine(n: number, points: number): string {
  if (points === 0) return translate('level {n}', { n });
  return isSmallScreen()
    ? translate('{points} to spend', { points })
    : translate('level {n}  ·  {points} to spend', { n, points });
}

/** Without `talents` no levels are shown. */
export function drawBranchTabs(
  pen: Pen,
  open: TalentBranch,
  talents: Talents | undefined,
  choose: (branch: TalentBranch) => void,
): void {
  const { g } = pen;
  const { y, h, gap, grab } = TALENT_TABS;
  const w = talentTabWidth(talentBranches.length);
  // Centres the row. The last tab has no gap after it, so one gap is given back: 7 tabs of 172
  // with gaps of 6 take 1240 of 1280, and the row starts at 20.
  const left = (FRAME.w - talentBranches.length * (w + gap) + gap) / 2;
  talentBranches.forEach((branch, index) => {
    const x = left + index * (w + gap);
    const isOpen = branch === open;
    // With no record `n` stays undefined and `points` is 0, so both the gold ring and the line
    // below the name are left out.
    const { level: n, points = 0 } = talents ? branchStanding(talents, branch) : {};
    g.fillStyle(isOpen ? COLORS.cream : COLORS.creamDark, isOpen ? 1 : 0.86).fillRoundedRect(x, y, w, h, 12);
    g.lineStyle(isOpen ? 4 : 2, isOpen ? COLORS.gold : COLORS.outline).strokeRoundedRect(x, y, w, h, 12);
    if (!isOpen && points > 0) g.lineStyle(3, COLORS.gold).strokeRoundedRect(x - 2, y - 2, w + 4, h + 4, 14);

    const [key, size] = branch === 'mob' ? [RAID_TAB_KEY, 34] : [classIconKey(branch), 28];
    // If the picture cannot be put there, a drawn mark fills the same spot.
    if (!pen.picture(key, x + 22, y + 19, size)) drawClassMark(g, x + 22, y + 19, 13, branch);
    pen.text(x + 42, y + 18, branchName(branch).toUpperCase(), 17, { bold: true, from: 'left', fit: w - 50 });
    if (n !== undefined) {
      const line = tabLine(n, points);
      const color = points > 0 ? '#8a5a08' : PANEL.soft;
      // A line that tells of points is longer, so it starts below the icon at 10 and not beside it
      // at 42.
      pen.text(x + (points > 0 ? 10 : 42), y + 41, line, 15, { from: 'left', color, fit: w - 18 });
    }
    // The area to press is `grab` taller at both ends: from 66 to 144 for a tab at 78 that is 54
    // high. Pressing the open tab does nothing.
    pen.press({ x, y: y - grab, w, h: h + 2 * grab }, `branch ${branch}`, () => isOpen || choose(branch));
  });
}
