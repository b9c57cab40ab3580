// Who is how good, this season and of all time, and what the season pays for it.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { writeText } from '../../net/device/storage.ts';
import { sfx } from '../../ui/audio.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { COLORS } from '../../ui/theme.ts';
import { addButtonIcon, makeButton, type Button } from '../../ui/widgets/button.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { makeTabs, type Tabs } from '../../ui/widgets/tabs.ts';
import { ScreenScene } from '../screen-scene.ts';
import { readWhenOld } from '../shared/read-when-old.ts';
import { BoardPanel } from './board-panel.ts';
import { firstBoard, LAST_BOARD_KEY, type LeaderboardBoard } from './boards.ts';
import { LEADERBOARD_MAIN, LEADERBOARD_SIDE, topRow } from './layout.ts';
import { openPrizes } from './prize-dialog.ts';
import { wonSeasons } from './prizes.ts';
import { makeSideList, type SideList } from './side-list.ts';
import { Standings, type Scope } from './standings.ts';

export class LeaderboardScene extends ScreenScene<'Leaderboard'> {
  constructor() {
    super('Leaderboard');
  }

  create(): void {
    const screen = this.openScreen({ title: translate('LEADERBOARD'), note: { x: 640, y: 86, w: 900 } });
    // Nobody waits for the load or keeps the page: it lives on through the callbacks it hands out.
    void new LeaderboardPage(screen, firstBoard(this.start.board)).load();
  }
}

/** One visit. */
class LeaderboardPage {
  private readonly standings: Standings;
  private readonly side: SideList;
  private readonly panel: BoardPanel;
  private readonly scopes: Tabs<Scope>;
  private readonly prizes: Button;
  /** Something waits to be claimed. */
  private readonly dot: GameObjects.Arc;
  /**
   * Does nothing until the prizes are opened, and is then the dialog's own redraw. `draw` can call
   * it without asking whether a dialog is there.
   */
  private drawPrizes = (): void => {};

  constructor(
    private readonly screen: MenuScreen,
    private board: LeaderboardBoard,
  ) {
    const { scene, root } = screen;
    const { y, h } = topRow;
    // `changed` leads to `draw`, which needs the side list, panel, tabs, button and dot made
    // below. So nothing may be asked of the standings before the constructor is through; `load`
    // comes after it.
    const standings = new Standings(screen, {
      changed: () => this.draw(),
      seasonFailed: (why) => screen.say(why, true),
    });
    this.standings = standings;
    // The frames go into `root` first, so they lie under the contents added at the end.
    for (const box of [LEADERBOARD_SIDE, LEADERBOARD_MAIN]) {
      const g = scene.add.graphics();
      root.add([g, ...framePanel(g, box.x, box.y, box.w, box.h)]);
    }
    this.side = makeSideList(scene, (picked) => this.pick(picked));
    // The notice's retry needs no `true`: a plain `askAll` asks again for what has failed.
    this.panel = new BoardPanel(scene, () => void standings.askAll());
    this.scopes = makeTabs<Scope>(scene, {
      x: topRow.scopes,
      y,
      w: 136,
      h,
      gap: 8,
      size: 15,
      tabs: [
        { id: 'season', label: translate('THIS SEASON') },
        { id: 'all', label: translate('ALL TIME') },
      ],
      open: standings.scope,
      onOpen: (scope) => void standings.setScope(scope),
    });
    const refresh = this.topButton(topRow.refresh, translate('Refresh'), 'reroll-wheel', () => {
      sfx.tick();
      void standings.askAll(true);
    });
    this.prizes = this.topButton(topRow.prizes, translate('Prizes'), 'chest-3', () => {
      sfx.select();
      // Each opening replaces the redraw of the dialog before it, which is closed by then.
      this.drawPrizes = openPrizes(scene, standings);
    });
    // At 330 + 68 = 398 and 46 - 19 = 27, by the upper right corner of the button.
    this.dot = scene.add.circle(topRow.prizes + 68, y - 19, 9, COLORS.red).setStrokeStyle(3, COLORS.outline);
    // The dot comes last, after the button it has to lie on.
    root.add([this.side.view, this.panel.view, this.scopes.view, refresh, this.prizes, this.dot]);
  }

  async load(): Promise<void> {
    const { screen, standings } = this;
    // The first answers are in, or have failed, before the screen is called ready and the watching
    // for old news begins.
    await standings.askAll();
    screen.ready();
    // A season that is over is old, and asking again can bring the next one. With no season known
    // there is no end to have passed, so that does not count as old.
    readWhenOld(
      screen.scene,
      () => standings.kept.info,
      (season) => season !== undefined && season.end <= Date.now(),
      () => void standings.askAll(true),
    );
    // The time left shows minutes, so three looks a minute keep it close enough. The timer is the
    // scene's own and ends with it.
    screen.scene.time.addEvent({ delay: 20_000, loop: true, callback: () => this.panel.countDown() });
  }

  private topButton(x: number, label: string, icon: string, press: () => void): Button {
    const { scene } = this.screen;
    const button = makeButton(scene, x, topRow.y, 150, topRow.h, label, press, {
      color: COLORS.blue,
      size: 16,
    });
    // On a phone the word needs the room.
    if (!isSmallScreen()) addButtonIcon(scene, button, iconKey(icon), 150, 30);
    return button;
  }

  private pick(board: LeaderboardBoard): void {
    // Picking the open board again is silent and writes nothing.
    if (board === this.board) return;
    sfx.tick();
    this.board = board;
    // Only a pick is remembered, not a board that the scene was started with.
    writeText(LAST_BOARD_KEY, board.id);
    this.draw();
  }

  /**
   * The one way anything here is redrawn, after a pick and after each change of the standings. It
   * may run often: the panel skips what it already shows.
   */
  private draw(): void {
    const { standings, board } = this;
    const { info, prizes = [] } = standings.kept;
    // The scope can change without a press, as when the season cannot be had and all time stands
    // in for it, so the tabs are told each time.
    this.scopes.setOpen(standings.scope);
    this.side.show(board, (one) => standings.standingOf(one));
    this.panel.show({
      board,
      standing: standings.standingOf(board),
      season: standings.inSeason(board) && info,
    });
    // One season with unclaimed ZEK is enough. Prizes not yet answered count as none, so the dot
    // stays hidden until they are known.
    const canClaim = wonSeasons(prizes).some(({ unclaimed }) => unclaimed > 0n);
    this.prizes.recolor(canClaim ? COLORS.purple : COLORS.slate);
    this.dot.setVisible(canClaim);
    this.drawPrizes();
  }
}
