// A village's last roads and matches. Each is fetched and checked before it is shown.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { failureText } from '../../net/calls/failures.ts';
import { playerStore } from '../../net/player-store.ts';
import { load } from '../../net/told.ts';
import type { ReplayList } from '../../net/types.ts';
import { pause } from '../../net/waiting.ts';
import type { Waiting } from '../../replays/check.ts';
import { fetchReplayList, replayCountsByMatch, replayPathMatch } from '../../replays/kept.ts';
import { loadMatchReplays, loadRunReplay, type OpenedReplay } from '../../replays/open.ts';
import { replayFailText, replayFetchText } from '../../replays/texts.ts';
import { sfx } from '../../ui/audio.ts';
import { redrawn, type Pen } from '../../ui/drawing/pen.ts';
import { openDialog } from '../../ui/screen/dialog.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { rimmedStyle, textStyle } from '../../ui/text.ts';
import { COLORS, THEME } from '../../ui/theme.ts';
import { spinner } from '../../ui/widgets/spinner.ts';
import { goTo, type StartOf } from '../routes.ts';
import { standingNotice, watchRecord, type RecordWatch, type Standing } from '../shared/record-watch.ts';
import { ScreenScene } from '../screen-scene.ts';
import { column, makeEmptyRow, makeRows, type KeptGame, type KeptRow } from './replay-rows.ts';
import { cameTo, listedRuns, runOnBoard } from './runs.ts';

/** A short run is fetched and checked sooner. */
const readingMs = 2500;

export class ReplaysScene extends ScreenScene<'Replays'> {
  constructor() {
    super('Replays');
  }

  create(): void {
    // No name means that the player is looking at their own replays.
    const { name } = this.start;
    const title = name
      ? translate("{name}'S REPLAYS", { name: name.toUpperCase() })
      : translate('YOUR REPLAYS');
    void new ReplaysPage(this.openScreen({ title }), this.start).load();
  }
}

/** One visit. */
class ReplaysPage {
  private readonly kept: RecordWatch<ReplayList>;
  private list: ReplayList | undefined;
  /**
   * Replaced at each draw. `load` reads it only after its waits, so that it marks the rows now on
   * the screen.
   */
  private matchRows: KeptRow[] = [];
  private readonly note: GameObjects.Text;
  /**
   * One replay is fetched at a time, over both columns.
   */
  private busy = false;

  constructor(
    private readonly screen: MenuScreen,
    private readonly start: StartOf<'Replays'>,
  ) {
    const { scene, root } = screen;
    const heading = (x: number, text: string) =>
      scene.add.text(x + 8, column.headingY, text, rimmedStyle(18, THEME.accentText)).setOrigin(0, 0.5);
    const style = { ...rimmedStyle(16), align: 'center', wordWrap: { width: FRAME.w - 200 } };
    // At 688 the note lies below the columns, which end at 112 + 552 = 664.
    this.note = scene.add.text(FRAME.w / 2, 688, '', style).setOrigin(0.5);
    root.add([heading(column.roadsX, translate('ROADS')), heading(column.matchesX, translate('MATCHES'))]);
    const area = { x: 0, y: 0, ...FRAME, dark: true };
    const show = redrawn<Standing<ReplayList>>(root, (pen, standing) => {
      // Anything other than a list at hand is told by a notice, whose retry goes through `load`
      // and so also repeats the steps that follow the reading.
      if (standing.is === 'there') this.draw(pen, standing.answer);
      else pen.add(standingNotice(scene, area, standing, () => void this.load()));
    });
    root.add(this.note);
    this.kept = watchRecord(screen, {
      load: () =>
        load(
          'replays_of',
          () => fetchReplayList(start.player),
          (list) => (this.list = list),
        ),
      // Reads the field that the loader above fills, so the list drawn is the same one that `load`
      // works with afterwards.
      get: () => this.list,
      draw: show,
      offline: translate('Replays need a connection.'),
      failed: (error) => translate('The replays could not be read: {why}', { why: failureText(error) }),
    });
  }

  /**
   * Reads and draws the list first, then either opens the run that the visit asked for or marks
   * the matches that have both recordings. It has to wait for the reading, because the rows to be
   * marked come from that draw.
   */
  async load(): Promise<void> {
    await this.kept.reload();
    const { list } = this;
    if (!list) return;
    const { open, held } = this.start;
    const run = runOnBoard(list.runs, this.start);
    if (run) {
      // Without `held` there is nothing to compare, and the run counts as the right one. Otherwise
      // a run that came to something else is still shown, with a word on why.
      const isIt = !held || cameTo(run, held);
      return this.watch(
        list,
        run,
        isIt ? '' : translate('That run is no longer kept.\nHere is the longest one.'),
      );
    }
    if (open)
      this.say(translate('That run was not kept, so it cannot be watched. Their other games are here.'));
    // Paths that do not name a match give an empty list here and drop out of the question to the
    // server.
    const matches = list.matches.flatMap(({ path }) => replayPathMatch(path) ?? []);
    // The badges are an extra: if the counts cannot be had, the rows stay as they are and no error
    // is shown.
    const sides = await this.screen.whileHere(replayCountsByMatch(matches).catch(() => undefined));
    for (const { game, markBothSides } of this.matchRows) {
      // A match without a count is taken as 0, and a single recording is not enough for the badge.
      if ((sides?.get(replayPathMatch(game.path) ?? '') ?? 0) >= 2) markBothSides();
    }
  }

  private draw(pen: Pen, list: ReplayList): void {
    const { scene } = pen;
    const isOwn = list.player === playerStore.myId;
    const fill = (x: number, games: readonly KeptGame[], none: string): KeptRow[] => {
      if (games.length === 0) pen.add(makeEmptyRow(scene, x, none));
      // Also called with no games, when it returns no rows, so `fill` hands back a list in either
      // case.
      const rows = makeRows(scene, x, games, (game) => void this.watch(list, game));
      pen.add(rows.map(({ view }) => view));
      return rows;
    };
    // These rows are not kept, since only matches can be marked later.
    fill(
      column.roadsX,
      listedRuns(list.runs),
      translate(isOwn ? 'No roads kept yet. The next five you finish will be here.' : 'No roads kept yet.'),
    );
    this.matchRows = fill(
      column.matchesX,
      list.matches,
      translate(isOwn ? 'No matches kept yet. The next five you play will be here.' : 'No matches kept yet.'),
    );
  }

  /** `lead` stands over what is said while it is fetched, and long enough to be read. */
  private async watch(list: ReplayList, game: KeptGame, lead = ''): Promise<void> {
    // Checked and set before any wait, so two quick presses open one dialog.
    if (this.busy) return;
    this.busy = true;
    sfx.select();
    const { screen } = this;
    const { scene } = screen;
    const curtain = openDialog(scene, { w: 420, h: lead ? 220 : 150, dismissable: false });
    const style = { ...textStyle(18, COLORS.ink, '700'), align: 'center', wordWrap: { width: 372 } };
    // With a lead, the spinner and the words move down by 34, to 8 and 60, and leave the upper
    // part of the taller dialog to the lead at -60.
    const y = lead ? 34 : 0;
    const write = (at: number, text: string) => scene.add.text(0, at, text, style).setOrigin(0.5);
    const words = write(y + 26, translate('Fetching the replay...'));
    curtain.body.add([write(-60, lead), spinner(scene, 0, y - 26, 16, COLORS.outline), words]);
    const waiting: Waiting = {
      // Lets the loading code ask whether anyone is still there to see the result.
      isAlive: () => screen.open,
      // Progress can still arrive after the screen has closed, when the text may be gone, so it is
      // dropped then.
      onProgress: (pct) => screen.open && words.setText(translate('Checking the replay...  {pct}%', { pct })),
    };
    try {
      const read = pause(lead ? readingMs : 0);
      // The pause runs beside the fetch, not after it. With a lead, a replay ready after 1 second
      // waits until 2.5, and one that takes 4 seconds is not held up further. If the fetch fails,
      // the pause is not waited for.
      const [opened] = await screen.whileHere(Promise.all([this.open(list, game, waiting), read]));
      const { player, name } = this.start;
      // A replay that was read but cannot be played comes back with `why`; trouble on the way is
      // thrown and told in the catch below.
      if (opened.ok)
        goTo(scene, opened.scene, {
          ...opened.start,
          replayBack: { scene: 'Replays', data: { player, name } },
        });
      else this.say(replayFailText(opened.why), true);
    } catch (error) {
      this.say(replayFetchText(error), true);
    }
    // Reached after success and after failure alike, so the curtain does not stay up and the next
    // press is accepted.
    curtain.close();
    this.busy = false;
  }

  private open({ player }: ReplayList, game: KeptGame, waiting: Waiting): Promise<OpenedReplay> {
    // On a visit to another player the name comes with the start data; on one's own page it is the
    // stored display name.
    const who = this.start.name ?? playerStore.displayName;
    const match = replayPathMatch(game.path);
    // A path that is not a match's is loaded as a run, which needs only the one player's name.
    if (!match) return loadRunReplay(game.path, who, waiting);
    // A road has no opponent, and a match may have an empty one; both become undefined.
    const them = ('opponent' in game && game.opponent) || undefined;
    // Gives each recording its name by player id: the list's owner gets `who`, anyone else the
    // opponent's name.
    return loadMatchReplays(match, player, (id) => (id === player ? who : them), them, waiting);
  }

  /**
   * One line for the whole page: each call replaces the last words, and sets the colour again so
   * that an earlier failure does not tint them.
   */
  private say(text: string, bad = false): void {
    this.note.setText(text).setColor(bad ? '#ff9a8a' : '#ffffff');
  }
}
