// Everything that was said in this fight, the newest line first.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { sfx } from '../../../ui/audio.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import type { BattleScene } from '../battle-scene.ts';
import {
  addClose,
  addWords,
  beside,
  fromLeft,
  makePanel,
  noteStyle,
  showPanel,
  titleStyle,
} from '../panels/panel-box.ts';
import type { CardMaker } from '../panels/selection-card.ts';
import type { HudPoint } from '../points.ts';
import type { LoggedLine } from '../speech/speech.ts';

const width = 420;
/**
 * Full height, used as soon as there is more than one page; a log that fits gets a lower panel.
 */
const tallest = 430;
const left = -width / 2 + 22;
const head = 70;
/**
 * Kept free at the bottom for the buttons that turn the page.
 */
const pagingFoot = 56;
const rowGap = 14;

/**
 * The maker runs again for every turn and every new line, so the place that was reached is held
 * out here as a line and not as a number.
 */
export function shamanLogCard(battle: BattleScene, shaman: HudPoint): CardMaker {
  const log = battle.speech.shamanLog;
  /** The line on top when the player has gone back: it stays there as new ones come. */
  let pinned: LoggedLine | undefined;
  return (close) => {
    // A reversed copy, newest first. The log itself may grow while the card is open, but this list
    // does not, and isStale relies on that.
    const lines = log.toReversed();
    // Finds the pinned line again wherever it has moved: at 3 before two new lines, it is now at
    // 5. A line that is no longer in the log gives -1, and the card goes back to the newest.
    const skip = pinned ? Math.max(0, lines.indexOf(pinned)) : 0;
    const skipTo = (wanted: number): void => {
      // Keeps at least the oldest line in view. For an empty log the limit is -1 and the outer max
      // makes it 0, so nothing happens.
      const to = Math.max(0, Math.min(lines.length - 1, wanted));
      if (to === skip) return;
      // At the very top nothing is pinned, so new lines push in from above again.
      pinned = to > 0 ? lines[to] : undefined;
      battle.card.remake();
    };
    // Made before the panel, because the number of rows that fit and their height decide its size.
    const rows = makeRows(battle, lines.slice(skip));
    const hasOlder = skip + rows.count < lines.length;
    // Pages share one height, so the panel does not jump when turned. Otherwise it fits its rows,
    // with at least 48 for them: an empty log gives 70 + 48 + 10 = 128.
    const h = skip > 0 || hasOlder ? tallest : head + Math.max(48, rows.height) + 10;
    const box = makePanel(battle, width, h, beside(shaman, { w: width, h }, shaman.y + h / 4));
    const top = -h / 2;
    const count =
      lines.length === 1
        ? translate('1 line this run')
        : translate('{n} lines this run', { n: lines.length });
    addWords(battle, box, left, top + 30, translate('WHAT THE SHAMAN SAID'), {
      ...titleStyle,
      ...fromLeft,
      fit: width - 70,
    });
    addWords(battle, box, left, top + 51, count, { ...noteStyle, ...fromLeft });
    box.c.add(rows.c.setY(top + head));
    if (lines.length === 0)
      addWords(battle, box, 0, top + head + 18, translate('She has not said a word yet.'), { size: 14 });

    const addTurn = (way: 1 | -1, label: string): void => {
      const turn = (): void => {
        sfx.tick();
        skipTo(skip + way * rows.count);
      };
      box.c.add(
        makeButton(battle, way * (-left - 62), h / 2 - 38, 124, 36, label, turn, { color: COLORS.blue }),
      );
    };
    if (skip > 0) addTurn(-1, translate('newer'));
    if (hasOlder) addTurn(1, translate('older'));
    // Just the direction of the wheel counts, so each event moves one line however large its step.
    box.cover.on('wheel', (_pointer: unknown, _dx: number, dy: number) => skipTo(skip + Math.sign(dy)));
    addClose(battle, box, close);
    showPanel(battle, box);
    // The end of the log is its newest line. When that is no longer the first line here, something
    // new was said. With an empty log both sides are undefined and the card stays.
    return { box, isStale: () => log.at(-1) !== lines[0] };
  };
}

/** As many lines as there is room for, and at least one. */
function makeRows(
  battle: BattleScene,
  lines: readonly LoggedLine[],
): { c: Phaser.GameObjects.Container; count: number; height: number } {
  const g = battle.add.graphics().lineStyle(1.5, 0xdcc69b);
  const c = battle.add.container(0, 0, [g]);
  let [count, height] = [0, 0];
  for (const { text, wave } of lines) {
    // A line's height is known only once it has been wrapped, so the text is made first and
    // destroyed again if it does not fit.
    const words = addWords(battle, { c }, left + 72, height, text, {
      size: 14,
      wrap: -2 * left - 72,
      origin: [0, 0],
    });
    // The rows may reach down to 430 - 56 - 7 = 367 in the panel, which is 297 below the head. The
    // first line is exempt: a page without any row could not be turned.
    if (count > 0 && head + height + words.height > tallest - pagingFoot - rowGap / 2) {
      words.destroy();
      break;
    }
    const when = wave > 0 ? translate('wave {n}', { n: wave }) : translate('before');
    addWords(battle, { c }, left, height + 1, when, {
      size: 12,
      color: PANEL.gold,
      weight: '700',
      origin: [0, 0],
      fit: 66,
    });
    height += words.height + rowGap;
    // The rule runs through the middle of the gap below the row, 7 under the text.
    g.lineBetween(left, height - rowGap / 2, -left, height - rowGap / 2);
    count += 1;
  }
  return { c, count, height };
}
