// The missions of today and of this week. The server counts them; this screen shows the counts and claims the rewards.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import { told } from '../../net/told.ts';
import { loadMissions } from '../../net/village/missions.ts';
import type { MissionScope } from '../../tables/missions.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { fitText, textStyle } from '../../ui/text.ts';
import { THEME } from '../../ui/theme.ts';
import { failedNotice, loadingNotice } from '../../ui/widgets/notice.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { makeTabs } from '../../ui/widgets/tabs.ts';
import { ScreenScene } from '../screen-scene.ts';
import { celebrate } from './celebration.ts';
import { makeClaims, type Claims } from './claims.ts';
import { noteLine, panel, tabRow } from './layout.ts';
import { makeMilestonePath, MILESTONE_CHESTS, scopeIcons } from './milestone-path.ts';
import { missionBoard, type MissionBoard } from './mission-board.ts';
import { makeMissionCard, MEASURE_ICONS } from './mission-card.ts';

export class MissionsScene extends ScreenScene<'Missions'> {
  constructor() {
    super('Missions');
  }

  protected override pictures(): string[] {
    return [...MILESTONE_CHESTS, ...Object.values(scopeIcons), ...Object.values(MEASURE_ICONS)].map(iconKey);
  }

  create(): void {
    const about = translate('Things to do on the road. The server counts them from the fight itself.');
    void new MissionsPage(this.openScreen({ title: translate('MISSIONS'), about })).load();
  }
}

/** Stays from one visit to the next. */
let openTab: MissionScope = 'daily';

/** One visit. */
class MissionsPage {
  private readonly screen: MenuScreen;
  /** Everything in the panel; `draw` makes it anew. */
  private readonly body: GameObjects.Container;
  private readonly note: GameObjects.Text;
  private readonly claims: Claims;
  private loading = true;
  /** What `body` shows, so that news of other things does not take a button from under a finger. */
  private drawn = '';

  constructor(screen: MenuScreen) {
    const { scene, root } = screen;
    this.screen = screen;
    const tabs = makeTabs<MissionScope>(scene, {
      ...tabRow,
      tabs: [
        { id: 'daily', label: translate('TODAY'), icon: scopeIcons.daily },
        { id: 'weekly', label: translate('THIS WEEK'), icon: scopeIcons.weekly },
      ],
      open: openTab,
      onOpen: (scope) => {
        openTab = scope;
        this.draw();
      },
    });
    const g = scene.add.graphics();
    const frame = framePanel(g, panel.x, panel.y, panel.w, panel.h);
    this.body = scene.add.container();
    this.note = scene.add.text(noteLine.x, noteLine.y, '', textStyle(17, THEME.muted)).setOrigin(0.5);
    const effects = scene.add.container();
    root.add([g, ...frame, tabs.view, this.body, this.note, effects]);

    this.claims = makeClaims(screen, {
      say: (text, bad) => this.say(text, bad ? '#ff8a7a' : '#c8f0b8'),
      paid: (at, pay, big) => celebrate(effects, at, pay, big),
    });
    screen.onLeave(playerStore.onChange(() => this.draw()));
  }

  async load(): Promise<void> {
    this.loading = true;
    this.draw();
    await this.screen.whileHere(playerStore.bootNow().then(() => loadMissions(true)));
    this.loading = false;
    this.draw();
    this.screen.ready();
  }

  private draw(): void {
    const record = told().missions;
    const board = record && missionBoard(record, openTab);
    const showing = JSON.stringify(board ?? this.loading);
    if (showing === this.drawn) return;
    this.drawn = showing;
    this.body.removeAll(true);
    if (board) this.drawBoard(board);
    else this.body.add(this.makeNotice());
  }

  private drawBoard(board: MissionBoard): void {
    const { scene } = this.screen;
    this.body.add([
      makeMilestonePath(scene, board, this.claims),
      ...board.missions.map((entry, row) => makeMissionCard(scene, entry, row, this.claims)),
    ]);
    this.claims.justClaimed = undefined;
    if (this.note.text !== '') return;
    this.say(translate('Finished missions pay out here. Nothing carries over, so a missed day is missed.'));
  }

  private makeNotice(): GameObjects.Container {
    const { scene } = this.screen;
    if (this.loading)
      return loadingNotice(scene, panel, translate('Asking the Village Council what it wants...'));
    const why = translate('The Village Council is not answering. Missions need a connection to the server.');
    return failedNotice(scene, panel, why, () => void this.load());
  }

  private say(text: string, color: string = THEME.muted): void {
    fitText(this.note.setFontSize(17).setText(text).setColor(color), noteLine.w, 12);
  }
}
