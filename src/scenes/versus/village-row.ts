// One side of a duel that is about to begin: its name, its hero, its Watch and its totems.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { HeroRecord, MatchRecord } from '../../net/types.ts';
import { totemImageStack } from '../../ombrel/totem.ts';
import { totemsFromRecords } from '../../td/content/totem-texts.ts';
import { FRAME, isSmallScreen } from '../../ui/screen/fit.ts';
import { fitText, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { lateOmbrel } from '../../ui/widgets/late-figure.ts';
import { drawCreamPanel } from '../../ui/widgets/panels.ts';
import { matchSide } from '../battle/duel/duel-state.ts';
import { recordLook } from '../shared/record-look.ts';
import { VERSUS_TEAM_MAX, versusSlotX } from './layout.ts';

/**
 * What the scene needs of one side: something to put on the screen and something to wait for.
 */
export interface VillageRow {
  view: GameObjects.Container;
  /** One for each figure; they never fail. */
  waking: Promise<unknown>[];
}

/**
 * The ground line within the row, shared by the figures and their shadows.
 */
const feet = 70;
/** On a phone letters are larger, and a name of three lines would lie on the creature below. */
const totemPitch = isSmallScreen() ? 156 : 92;

/**
 * Draws one side into a container, the other village above and the player's own below. All
 * positions are relative to it, so both rows share the same numbers. It returns at once, while the
 * figures are still loading.
 */
export function villageRow(scene: Scene, match: MatchRecord, side: number, isOther: boolean): VillageRow {
  const { name, hero, rating } = matchSide(match, side);
  // The first child of the container, so shadows drawn into it later still lie beneath the
  // figures.
  const g = scene.add.graphics();
  drawCreamPanel(g, 40, -110, 1200, 220, { alpha: 0.92 });
  const view = scene.add.container(0, isOther ? 160 : 570, [g]);
  const write = (x: number, y: number, text: string, size: number, color: string = COLORS.inkSoft) => {
    const words = scene.add.text(x, y, text, textStyle(size, color, '700')).setOrigin(0.5);
    view.add(words);
    return words;
  };
  fitText(write(64, -84, name, 24, COLORS.ink).setOrigin(0, 0.5), 700, 14);
  write(64, -58, plateLine(match, rating, isOther), 14).setOrigin(0, 0.5);
  // With no hero the row ends here, and the empty `waking` gives the scene nothing to wait for.
  if (!hero) {
    write(FRAME.w / 2, 10, translate('A village with nothing to show yet.'), 18);
    return { view, waking: [] };
  }

  // Places shadow, figure and label at once and returns the promise of the figure's arrival. The
  // shadow grows with the scale: at 0.11 it is 99 wide and 22 high.
  const stand = (record: HeroRecord, x: number, scale: number, label: string): Promise<unknown> => {
    g.fillStyle(COLORS.outline, 0.14).fillEllipse(x, feet, 900 * scale, 200 * scale);
    const figure = lateOmbrel(scene, recordLook(record), { x, y: feet, scale, facing: 1 });
    view.add(figure.view);
    fitText(write(x, 90, label, 12), 82, 9);
    return figure.arrived;
  };
  // Cut to the number for which the slots are laid out; a missing team counts as an empty one.
  const team: readonly HeroRecord[] = hero.team?.slice(0, VERSUS_TEAM_MAX) ?? [];
  const waking = [
    stand(hero, 120, 0.11, translate('HERO')),
    ...team.map((member, i) => {
      // A creature without a name goes by its body class. Ten letters at most are kept, before the
      // label is fitted to its width.
      const label = (member.name ?? translate(member.bodyClass)).toUpperCase().slice(0, 10);
      // From ten creatures on they are drawn smaller, as the slots move closer: twelve stand about
      // 85 apart instead of 96.
      return stand(member, versusSlotX(i, team.length), team.length > 9 ? 0.06 : 0.07, label);
    }),
  ];

  // `totems` holds ids and `stones` the records. The order of the ids is kept, and an id without
  // its stone drops out.
  const brought = (hero.totems ?? []).flatMap((id) => hero.stones?.find((stone) => stone.id === id) ?? []);
  const totems = totemsFromRecords(brought);
  if (totems.length === 0) write(1184, -70, translate('no totems'), 14).setOrigin(1, 0.5);
  for (const [i, totem] of totems.entries()) {
    // Laid out from the right edge leftwards. With a pitch of 92 the first stands at 1186 and the
    // next at 1094; with 156 they stand at 1154 and 998.
    const x = 1232 - totemPitch * (i + 0.5);
    g.fillStyle(COLORS.outline, 0.14).fillEllipse(x, -38, 40, 10);
    view.add(totemImageStack(scene, totem.parts, x, -36, 0.11));
    write(x, -32, totem.name, 10)
      .setOrigin(0.5, 0)
      .setAlign('center')
      .setWordWrapWidth(totemPitch - 4);
  }
  return { view, waking };
}

/**
 * A tournament game is named as such whatever `rated` says. Otherwise only an explicit false makes
 * it a friendly, and a missing rating reads as 1000.
 */
function plateLine(match: MatchRecord, rating = 1000, isOther: boolean): string {
  const friendly = translate('a friendly, nothing written down');
  const ranked = match.rated === false ? friendly : translate('rating {n}', { n: rating });
  const how = match.tournament ? translate('a tournament game') : ranked;
  return translate(isOther ? '{how}   ·   over the fence' : '{how}   ·   your village', { how });
}
