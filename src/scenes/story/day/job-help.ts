// The card that explains a tapped mission. The fight stands still while it is open.
import { translate } from '../../../i18n/translate.ts';
import { sfx } from '../../../ui/audio.ts';
import { COLORS, NO_HAND_CURSOR, PANEL } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import {
  addWords,
  makePanel,
  middle,
  showPanel,
  type PanelBox,
  type WordStyle,
} from '../../battle/panels/panel-box.ts';
import { panelRanks } from '../../battle/registries.ts';
import type { BattleUnit } from '../../battle/units.ts';
import type { Day } from '../rules/day.ts';
import { jobHelpText, missionText } from '../rules/mission-texts.ts';
import type { MissionRow } from '../rules/missions.ts';
import type { Guide } from './guide.ts';

/**
 * Builds the panel afresh at each opening, from the row as it was when tapped. Closing destroys
 * it, so `box` alone says whether the card is open.
 */
export class JobHelp implements BattleUnit {
  private box: PanelBox | undefined;

  constructor(
    private readonly battle: BattleScene,
    private readonly day: Day,
    private readonly guide: Guide,
  ) {
    // Lets the scene's panels ask whether this card is open and close it along with the others.
    battle.panels.register({
      isOpen: () => this.isOpen,
      close: () => this.close(),
      modal: true,
      rank: panelRanks.dialog,
    });
  }

  get isOpen(): boolean {
    return this.box !== undefined;
  }

  open(row: MissionRow): void {
    const { battle, guide } = this;
    const { mission } = row;
    if (!battle.running) return;
    // Also gives the tap its sound, since `close` plays the tick even with no box open.
    this.close();
    battle.panels.closeAll();

    // The words decide how high the panel is.
    const words = { c: battle.add.container() };
    // The height used so far. Each line is placed at it, then adds its own wrapped height and its
    // gap, so long translations push the later lines down.
    let below = 0;
    const addLine = (text: string, style: WordStyle, gap: number): void => {
      below +=
        addWords(battle, words, 0, below, text, { ...style, wrap: 408, origin: [0.5, 0] }).setLineSpacing(4)
          .height + gap;
    };
    addLine(missionText(this.day.stop, mission), { size: 19, color: PANEL.gold, weight: '700' }, 8);
    addLine(progressText(row), { color: row.done ? '#3f9a2f' : PANEL.soft, weight: '700' }, 16);
    addLine(jobHelpText(mission), { size: 15, weight: '500' }, 28);

    // 40 pixels above the words and 84 below them for the buttons: words 150 high give a panel of
    // 274.
    const box = makePanel(battle, 480, 40 + below + 84);
    // Far larger than the screen and put at the bottom of the box, so that a press beside the
    // panel closes the card.
    const veil = battle.add.rectangle(0, 0, 5000, 5000, 0x000000, 0.45).setInteractive(NO_HAND_CURSOR);
    box.c
      .addAt(
        veil.on('pointerdown', () => this.close()),
        0,
      )
      .add(words.c.setY(40 - box.h / 2));
    const addButton = (x: number, w: number, label: string, color: number, press: () => void): void => {
      box.c.add(makeButton(battle, x, box.h / 2 - 50, w, 46, label, press, { color }));
    };
    // With a place to show there are two buttons, 100 pixels either side of the middle; without
    // one, "Got it" stands alone in the centre.
    const canShow = guide.canPointAt(mission);
    // Closes with the select sound in place of the tick, then hands the mission to the guide,
    // which marks its places for a while.
    const show = (): void => {
      this.close(sfx.select);
      guide.pointAt(mission);
    };
    if (canShow) addButton(-100, 180, translate('Show me'), COLORS.green, show);
    addButton(canShow ? 100 : 0, canShow ? 180 : 200, translate('Got it'), COLORS.blue, () => this.close());
    this.box = box;
    showPanel(battle, box);
  }

  /**
   * Can run at any time: with no card open there is nothing to move.
   */
  layout(): void {
    const { x, y } = middle();
    this.box?.c.setPosition(x, y);
  }

  destroy(): void {}

  /**
   * The veil, words and buttons are children of the box and go with it.
   */
  private close(sound = sfx.tick): void {
    sound();
    this.box?.c.destroy();
    this.box = undefined;
  }
}

/**
 * A finished mission says so whatever its counts. Otherwise 2 of 5 reads "2 of 5 so far", while a
 * mission that wants one thing shows no count.
 */
function progressText({ have, want, done }: MissionRow): string {
  if (done) return translate('Done!');
  return want > 1 ? translate('{have} of {want} so far', { have, want }) : translate('Not done yet');
}
