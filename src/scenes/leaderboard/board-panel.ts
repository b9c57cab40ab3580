// The chosen board: its heading, and its villages or why there are none to show.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { Season } from '../../net/types.ts';
import { isRatingsBoard, paidPlaces } from '../../tables/season-prizes.ts';
import { sfx } from '../../ui/audio.ts';
import { putText, type Lettering } from '../../ui/drawing/pen.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { fitText, legible } from '../../ui/text.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { emptyNotice } from '../../ui/widgets/notice.ts';
import { makeScrollList, type ScrollList } from '../../ui/widgets/scroll.ts';
import { goTo } from '../routes.ts';
import { standingNotice } from '../shared/record-watch.ts';
import type { BoardRow, BoardView, LeaderboardBoard } from './boards.ts';
import {
  band,
  LEADERBOARD_COLUMNS as columns,
  LEADERBOARD_LIST,
  LEADERBOARD_MAIN as main,
  LEADERBOARD_ROW_H,
  listRoom,
  tones,
} from './layout.ts';
import { untilEnd } from './prizes.ts';
import { makeOwnBar, makeRow, type RowActions } from './rows.ts';
import type { BoardStanding } from './standings.ts';

/**
 * What the panel draws from. `show` compares two of these as JSON, so a changed function goes
 * unnoticed, and a bigint anywhere inside would throw: amounts have to be text by the time they
 * get here.
 */
export interface Shown {
  board: LeaderboardBoard;
  standing: BoardStanding;
  /** When it is the season's board. */
  season: Season | undefined;
}

/** High enough that the way to a fight does not lie where the next screen begins it. */
const noticeArea = { x: 0, y: 60, w: main.w, h: main.h - 180 };

/**
 * The list and the blurb live as long as the panel, while `body` is emptied and refilled whenever
 * `show` gets something different. `tell` alone writes the blurb, and the same `actions` serve the
 * rows and the player's own bar.
 */
export class BoardPanel {
  readonly view: GameObjects.Container;
  /** All but the list and the blurb; `show` makes it anew. */
  private readonly body: GameObjects.Container;
  private readonly blurb: GameObjects.Text;
  private readonly list: ScrollList<BoardRow>;
  /**
   * Undefined until the first `show`; `tell` and the `watch` action read it later, so it has to
   * name the board that is on screen.
   */
  private shown: Shown | undefined;
  /** What is told of a row, in the blurb's place. */
  private line: string | undefined;

  constructor(
    private readonly scene: Scene,
    private readonly retry: () => void,
  ) {
    const area = { x: 0, y: LEADERBOARD_LIST.top - 3, w: main.w, h: listRoom };
    this.list = makeScrollList(scene, area, LEADERBOARD_ROW_H, (row, i) => [
      makeRow(scene, row, i % 2 === 0, this.actions),
    ]);
    this.body = scene.add.container();
    this.view = scene.add.container(main.x, main.y, [this.list.view, this.body]);
    this.blurb = putText(this.view, 28, 68, '', 16, { from: 'left' });
  }

  /** News of another board takes no row from under a finger. */
  show(shown: Shown): void {
    const before = this.shown;
    if (JSON.stringify(shown) === JSON.stringify(before)) return;
    // Set before `tell` runs below, since `tell` takes its words from `this.shown`.
    this.shown = shown;
    const { board, standing, season } = shown;
    const heading = season
      ? translate('{board}  ·  SEASON {n}', { board: board.heading, n: season.season })
      : board.heading;
    // Destroys the old heading, heads, bar or notice. The list and the blurb are not in `body`, so
    // they outlive this.
    this.body.removeAll(true);
    putText(this.body, 28, 38, heading, 22, { bold: true, fit: main.w - 350, from: 'left' });
    // Without an argument this also drops a line told of a row, which may belong to the board just
    // left.
    this.tell();
    const view = standing.is === 'there' ? standing.answer : undefined;
    // An empty list while there is no answer, so that no rows of the former board stay behind the
    // notice.
    this.list.show(view?.rows ?? []);
    // Fresh rows for the same board keep the player's place. Both are compared by reference, so a
    // newly built `Season` object sends the list to the top even if it reads the same.
    if (board !== before?.board || season !== before.season) this.list.scrollTo(0);
    // Only an answer with rows gets heads and a bar; an answer of no rows and a missing answer
    // both go to `makeNotice`.
    if (view?.rows.length) this.drawAround(shown, view);
    else this.body.add(this.makeNotice(shown));
  }

  private readonly actions: RowActions = {
    watch: ({ mine, player, name, held }) => {
      sfx.select();
      // `runs` is undefined for boards that do not rank holds, and `held` for rows that are not
      // holds.
      const run = { open: this.shown?.board.runs, held };
      // The player's own row goes without id and name; another village's row has to say whose
      // games are meant.
      goTo(this.scene, 'Replays', mine ? run : { player, name, ...run });
    },
    tellWeek: (line, pressed) => {
      if (pressed) sfx.tick();
      this.tell(line);
    },
  };

  /** Keeps the time until the season's end true. */
  countDown(): void {
    // Tells the kept line again, so a week being read is not replaced; with none kept, `blurbOf`
    // works the time out afresh.
    this.tell(this.line);
  }

  private tell(line?: string): void {
    if (!this.shown) return;
    this.line = line;
    // Size, words and colour are set at each telling, so nothing done to fit an earlier, longer
    // line carries over.
    this.blurb
      .setFontSize(legible(16, 'sentence'))
      .setText(line ?? blurbOf(this.shown))
      .setColor(line ? tones.green : PANEL.soft);
    // The blurb begins at 28, and 56 leaves the same margin on the right.
    fitText(this.blurb, main.w - 56, 12);
  }

  private joinAction({ join }: LeaderboardBoard) {
    const press = (): void => {
      sfx.select();
      goTo(this.scene, join.route);
    };
    return { label: join.label, press };
  }

  /**
   * Anything but an answer gets the notice with `retry`; an answer without rows gets the board's
   * own words and the way to join it.
   */
  private makeNotice({ board, standing }: Shown): GameObjects.Container {
    const { scene, retry } = this;
    if (standing.is !== 'there') return standingNotice(scene, noticeArea, standing, retry);
    return emptyNotice(scene, noticeArea, board.empty, { icon: board.art, action: this.joinAction(board) });
  }

  /** The heads over the list, and the player's bar under it. */
  private drawAround({ board, season }: Shown, { rows, me }: BoardView): void {
    const { body, scene } = this;
    if (rows.some(({ player }) => player)) {
      const hint = translate('Tap a village to watch its last games');
      putText(body, main.w - 28, 38, hint, 14, { color: PANEL.soft, fit: 280, from: 'right' });
    }
    const y = LEADERBOARD_LIST.heads;
    const head = (x: number, text: string, from: Lettering['from'], fit = 100): void =>
      void putText(body, x, y, text, 13, { bold: true, color: PANEL.soft, fit, from });
    // `third` is missing on the deeds board, which has two heads.
    const [a, b, third] = board.heads;
    head(columns.name, translate('VILLAGE'), 'left');
    // A season's ratings rows carry no `c`, so a win rate head would stand over nothing.
    if (third && !(season && isRatingsBoard(board.id))) head(columns.marks, third, 'center');
    if (rows.some(({ prize }) => prize)) head(columns.prize, translate('PRIZE'), 'left');
    head(columns.a, a, 'right', isSmallScreen() ? 126 : 100);
    head(columns.b, b, 'right');
    head(columns.eye, translate('Watch').toUpperCase(), 'center');
    body.add(scene.add.rectangle(band.x, y + 14, band.w, 2, COLORS.outline, 0.15).setOrigin(0));

    const own = rows.findIndex(({ mine }) => mine);
    const find = (): void => {
      sfx.tick();
      // Brings the middle of the row to the middle of the view. With rows 58 high and `own` at 10,
      // the row's middle lies at 10.5 * 58 = 609, and half of `listRoom` comes off that.
      this.list.scrollTo((own + 0.5) * LEADERBOARD_ROW_H - listRoom / 2);
    };
    // `me` can be a village below the rows that were fetched; `own` is then -1 and the bar gets no
    // `find`.
    body.add(
      makeOwnBar(scene, me, {
        ...this.actions,
        find: own < 0 ? undefined : find,
        join: this.joinAction(board),
      }),
    );
  }
}

function blurbOf({ board, standing, season }: Shown): string {
  // The season's line needs both an end and a number of players, so all-time boards and unanswered
  // ones keep their fixed blurb.
  if (!season || standing.is !== 'there') return board.blurb;
  const { players } = standing.answer;
  // Of nobody, nobody is paid: that needs no saying.
  if (players === 0) return board.blurb;
  const values = { left: untilEnd(season.end), paid: paidPlaces(players), players };
  return translate('Ends in {left}  ·  pays the top {paid} of {players} who played', values);
}
