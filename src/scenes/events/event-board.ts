// The event's own leaderboard: its first five, and the player's row under them.
import type { GameObjects, Scene } from 'phaser';
import { localizeNumber, translate } from '../../i18n/translate.ts';
import { hollowOpen } from '../../net/device/hollow.ts';
import type { Board, RunBoardRow } from '../../net/types.ts';
import { deedById } from '../../td/content/deeds.ts';
import { deedIcon } from '../../ui/drawing/deed-icons.ts';
import { iconLabel } from '../../ui/drawing/headings.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { addRankMark, drawRankBand, RANK_TINTS } from '../../ui/drawing/rank-medals.ts';
import { fitText, textStyle } from '../../ui/text.ts';
import { COLORS, PANEL, THEME } from '../../ui/theme.ts';
import { emptyNotice } from '../../ui/widgets/notice.ts';
import { aboutMiddle, tabArea } from './layout.ts';

type Container = GameObjects.Container;

/**
 * Also the number that the events page asks the server for, so the request and the drawing stay in
 * step.
 */
export const boardRows = 5;

const { x: left, w: width } = tabArea;
/**
 * With the tab at 86 and 508 wide: the rank's middle is 116, names start at 146, and the wave and
 * kills end at 482 and 580, growing to the left.
 */
const columns = {
  rank: left + 30,
  name: left + 60,
  wave: left + width - 112,
  kills: left + width - 14,
} as const;
/**
 * 482 - 146 - 96 = 240 for the name; the 96 is kept for the wave text, which grows left from its
 * column.
 */
const nameRoom = columns.wave - columns.name - 96;
/**
 * Middles of the lines. Five rows from 364 in steps of 40 end at 524, which leaves room for the
 * player's band from 554 to 594. More rows than five would run into it.
 */
const rows = { heads: 328, first: 364, step: 40, h: 36, own: 574 } as const;

export function makeEventBoard(scene: Scene, { top, me }: Board<RunBoardRow>): Container {
  // An empty board has neither headings nor a row for the player; the notice takes the whole tab.
  if (top.length === 0) {
    const empty = hollowOpen()
      ? translate('Nobody is on the board yet. Play a run to be the first.')
      : translate('The event is over, and nobody is on the board. The monsters count that as a win.');
    return emptyNotice(scene, tabArea, empty, { icon: 'trophy' });
  }
  const g = scene.add.graphics();
  const view = scene.add.container(0, 0, [g]);
  addCell(view, columns.name, rows.heads, translate('VILLAGE'), 13, PANEL.soft);
  addCell(view, columns.wave, rows.heads, translate('HELD TO'), 13, PANEL.soft, 1);
  addCell(view, columns.kills, rows.heads, translate('KILLED'), 13, PANEL.soft, 1);
  g.lineStyle(1.5, 0x8a6238, 0.4).lineBetween(left, rows.heads + 12, left + width, rows.heads + 12);
  // Cuts the list here too, so a longer answer cannot reach the player's band.
  top.slice(0, boardRows).forEach((row, index) => {
    const y = rows.first + index * rows.step;
    // Without a place of their own the player's rank is undefined, which equals no row's rank, so
    // nothing is marked.
    const mine = row.rank === me?.rank;
    const band = { x: left, y: y - rows.h / 2, w: width, h: rows.h };
    drawRankBand(g, band, row.rank, { striped: index % 2 === 0, mine });
    view.add(addRankMark(scene, columns.rank, y, row.rank, 34));
    addName(view, y, row, mine);
    addScore(view, y, row, PANEL.ink);
  });

  // Drawn in either case: the band holds the player's row or the words that there is none yet.
  g.fillStyle(0x3b2a1a).fillRoundedRect(left, rows.own - 20, width, 40, 12);
  g.lineStyle(2.5, COLORS.gold).strokeRoundedRect(left, rows.own - 20, width, 40, 12);
  if (!me) {
    addCell(view, aboutMiddle, rows.own, translate('You are not on this board yet.'), 16, THEME.text, 0.5);
    return view;
  }
  // Centred on 116 and held to 52, a long rank ends at 142, before the name begins at 146.
  fitText(addCell(view, columns.rank, rows.own, `#${me.rank}`, 17, THEME.accentText, 0.5), 52, 11);
  const name = translate('{name} (you)', { name: me.display_name });
  fitText(addCell(view, columns.name, rows.own, name, 17, THEME.accentText), nameRoom, 12);
  addScore(view, rows.own, me, THEME.text);
  return view;
}

/** A worn title stands under it. */
function addName(
  view: Container,
  y: number,
  { display_name, rank, title }: RunBoardRow,
  mine: boolean,
): void {
  // The row carries a deed's id, not a title. An id that is unknown, or a deed without a title,
  // gives undefined, and the name then stands alone in the middle of the row.
  const worn = title ? deedById(title)?.title?.name : undefined;
  const size = RANK_TINTS[rank] ? 18 : 16;
  // With a title the name moves up 7 and the title sits 10 below the middle, so both fit in the
  // row's 36.
  fitText(
    addCell(view, columns.name, worn ? y - 7 : y, display_name, size, mine ? PANEL.gold : PANEL.ink),
    nameRoom,
    12,
  );
  if (!worn) return;
  view.add(
    iconLabel(
      view.scene,
      columns.name,
      y + 10,
      worn,
      iconKey(deedIcon(title) ?? ''),
      textStyle(12, PANEL.soft),
      14,
    ),
  );
}

function addScore(view: Container, y: number, { wave, kills }: RunBoardRow, color: string): void {
  addCell(view, columns.wave, y, translate('wave {n}', { n: wave }), 16, color, 1);
  addCell(view, columns.kills, y, localizeNumber(kills), 16, color, 1);
}

/**
 * `align` is the horizontal origin: 0 puts the left edge on `x`, 0.5 the middle, 1 the right edge.
 * `y` is the middle of the line. The text is answered so that callers can fit it to their column.
 */
function addCell(
  view: Container,
  x: number,
  y: number,
  text: string,
  size: number,
  color: string,
  align = 0,
): GameObjects.Text {
  const cell = view.scene.add.text(x, y, text, textStyle(size, color, '700')).setOrigin(align, 0.5);
  view.add(cell);
  return cell;
}
