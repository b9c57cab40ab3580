// The buttons over the right-hand column that choose the ground, each with how much of it is filled.
import { translate } from '../../i18n/translate.ts';
import { groundTeamSize, type TeamGround } from '../../net/team/teams.ts';
import { sfx } from '../../ui/audio.ts';
import { redrawn } from '../../ui/drawing/pen.ts';
import { COLORS } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import type { Builder, TabId } from './builder.ts';
import { GROUND_TAB_LABELS, middleOf, panelBox, TEAM_GROUNDS, TOTEM_PLOTS } from './layout.ts';

/**
 * `w` is the width of the whole row, gaps included; each button's width is worked out from it.
 */
const row = { y: 90, w: 326, h: 42, gap: 8 } as const;

interface Shown {
  /** The middle of the row. */
  x: number;
  tabs: { ground: TeamGround; open: boolean; n: number; max: number }[];
}

/** With `locked` there is only that one. Answers how to bring them up to date. */
export function addGroundTabs(
  builder: Builder,
  locked: TeamGround | undefined,
  choose: (ground: TeamGround) => void,
): (tab: TabId) => void {
  const { scene, lineup } = builder;
  const grounds = locked ? [locked] : TEAM_GROUNDS;
  // Two grounds get (326 - 8) / 2 = 159 each; a single locked one gets all 326.
  const w = (row.w - (grounds.length - 1) * row.gap) / grounds.length;

  const press = (ground: TeamGround): void => {
    // `launch` reads the ground again after its wait, so it must not change while `launching` is
    // set.
    if (ground === lineup.ground || builder.launching) return;
    sfx.tick();
    choose(ground);
  };
  // Handed undefined, it draws no buttons, which is how the row goes away on tabs that have no
  // ground.
  const show = redrawn(builder.screen.root, (pen, shown: Shown | undefined) => {
    shown?.tabs.forEach(({ ground, open, n, max }, at) => {
      // The middle of a button. Around 1087 with two buttons, the first is at 1087 - 163 + 79.5 =
      // 1003.5 and the second 167 further right.
      const x = shown.x - row.w / 2 + w / 2 + at * (w + row.gap);
      const look = open ? { color: COLORS.gold, textColor: COLORS.ink } : { color: COLORS.slate };
      const options = { ...look, size: 15, sub: translate('{n} / {max}', { n, max }) };
      pen.add(makeButton(scene, x, row.y, w, row.h, GROUND_TAB_LABELS[ground], () => press(ground), options));
    });
  });

  return (tab) => {
    if (tab !== 'watch' && tab !== 'totems') return show(undefined);
    // An empty plot is a falsy entry in the list, so only the filled ones are counted.
    const filled = (ground: TeamGround): { n: number; max: number } =>
      tab === 'watch'
        ? { n: lineup.sizeOn(ground), max: groundTeamSize(ground) }
        : { n: lineup.plotsOn(ground).filter(Boolean).length, max: TOTEM_PLOTS.count };
    show({
      x: middleOf(tab === 'watch' ? panelBox : TOTEM_PLOTS).x,
      tabs: grounds.map((ground) => ({ ground, open: ground === lineup.ground, ...filled(ground) })),
    });
  };
}
