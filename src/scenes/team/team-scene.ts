// The Watch builder: who goes to a ground, with which totems and items. The choices reach the fight through the
// registry and the device's storage (net/team/teams.ts), never through its start data.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { startLimitMs } from '../../net/config.ts';
import { currentSession } from '../../net/identity/session.ts';
import { playerStore } from '../../net/player-store.ts';
import { groundTeamSize, setWatchGround, watchGround, type TeamGround } from '../../net/team/teams.ts';
import type { Session } from '../../net/types.ts';
import { pause } from '../../net/waiting.ts';
import { told } from '../../net/told.ts';
import { loadStones } from '../../net/village/forge.ts';
import { loadItems } from '../../net/village/goods.ts';
import {
  COACH_ABSENT,
  COACH_OPEN,
  COACH_OPEN_HERO,
  COACH_TIPS,
  COACH_TOTEM_TIPS,
  COACH_TOTEMS,
  COACH_WALLET,
} from '../../ui/lessons/coach-lines.ts';
import { isTutorialStep } from '../../ui/lessons/tutorial.ts';
import { topDialog } from '../../ui/screen/dialog-stack.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { makeTabs, type Tabs } from '../../ui/widgets/tabs.ts';
import { goTo, type StartOf } from '../routes.ts';
import { ScreenScene } from '../screen-scene.ts';
import { connectAgain } from '../shared/connect-again.ts';
import type { Builder, OpenTab, Tab, TabId } from './builder.ts';
import { Commentary } from './commentary.ts';
import { DragController } from './drag.ts';
import { addGroundTabs } from './ground-tabs.ts';
import { openItemsTab } from './items/items-tab.ts';
import { openLandsTab } from './lands-tab.ts';
import { addRoadButton, launch } from './launch.ts';
import { tabRow } from './layout.ts';
import { errandDone, inLesson, teach } from './lesson.ts';
import { Lineup } from './lineup.ts';
import { Pool } from './pool.ts';
import { openTotemsTab } from './totems/totems-tab.ts';
import { openWatchTab } from './watch/watch-tab.ts';

/**
 * Opens the Team screen and hands it to a fresh TeamPage, which holds the state that the tabs,
 * lineup, drag controller and coach share for one visit. The page's constructor only wires these
 * together. Its open method then restores the saved lineup, shows the first tab and asks for
 * stones and items. Changes in the pool, the lineup or the player store come back through
 * callbacks that end in render. Promises for the restored lineup and the loaded belongings are
 * kept as fields, so that settled can wait for both.
 */
export class TeamScene extends ScreenScene<'Team'> {
  constructor() {
    super('Team');
  }

  create(): void {
    // The arrow function names `page` before it is declared. That works because it runs only when
    // back is pressed, by which time create has finished.
    const screen = this.openScreen({ veil: 0.62, back: { go: () => page.leave() } });
    const page = new TeamPage(screen, this.start);
    void page.open();
  }
}

/**
 * The order of the keys is the order of the tabs on screen, since the row is built from
 * Object.keys.
 */
const tabs: Readonly<Record<TabId, { label: string; icon: string; open: OpenTab }>> = {
  watch: { label: translate('WATCH'), icon: 'friends', open: openWatchTab },
  totems: { label: translate('TOTEMS'), icon: 'totem', open: openTotemsTab },
  items: { label: translate('ITEMS'), icon: 'loot-bag', open: openItemsTab },
  lands: { label: translate('LANDS'), icon: 'map', open: openLandsTab },
};

/** One visit. */
class TeamPage implements Builder {
  readonly scene: Scene;
  readonly session: Session;
  readonly pool: Pool;
  readonly lineup: Lineup;
  readonly drag: DragController;
  readonly coach: Commentary;
  /**
   * Kept on the page and not in a tab, because showTab opens a new tab object each time and the
   * chosen filters have to outlive it.
   */
  readonly browsing: Builder['browsing'] = { owners: 'all', cls: 'all', page: 0, stoneCls: 'all' };
  loading = true;
  launching = false;

  private readonly tabRow: Tabs<TabId>;
  private readonly tabView: GameObjects.Container;
  private readonly showGroundTabs: (tab: TabId) => void;
  private readonly showRoadButton: () => void;
  private tabId: TabId;
  private tab: Tab | undefined;
  /**
   * Both promises start out resolved, so settled can be awaited even before open has replaced
   * them.
   */
  private restored: Promise<unknown> = Promise.resolve();
  private loaded: Promise<unknown> = Promise.resolve();

  constructor(
    readonly screen: MenuScreen,
    start: StartOf<'Team'>,
  ) {
    const { scene, root } = screen;
    const lesson = inLesson();
    // A ground in the start data comes first, then the lesson's clearing. Otherwise this stays
    // undefined and the lineup begins on watchGround().
    const lockedGround = start.ground ?? (lesson ? 'clearing' : undefined);
    this.scene = scene;
    this.session = currentSession(scene);
    // The callbacks here and in the lineup lead to render, which calls showGroundTabs and
    // showRoadButton. Those are assigned further down, so neither callback may run before the
    // constructor is through.
    this.pool = new Pool(this.session, () => this.render());
    this.lineup = new Lineup(scene, this.pool, lockedGround ?? watchGround(), () => this.render());
    this.drag = new DragController(scene, () => !this.launching && !topDialog(scene));

    // A lesson begins on the Watch even if the start data names another tab, because the other
    // tabs are switched off for its length.
    this.tabId = lesson ? 'watch' : (start.tab ?? 'watch');
    this.tabRow = makeTabs(scene, {
      ...tabRow,
      tabs: (Object.keys(tabs) as TabId[]).map((id) => ({ id, ...tabs[id], off: lesson && id !== 'watch' })),
      open: this.tabId,
      onOpen: (id) => this.showTab(id),
    });
    this.tabView = scene.add.container();
    root.add([this.tabRow.view, this.tabView]);
    this.showGroundTabs = addGroundTabs(this, lockedGround, (ground) => this.switchGround(ground));
    this.showRoadButton = addRoadButton(this);
    this.coach = new Commentary(screen, root, () => {
      if (this.launching) return undefined;
      return this.tabId === 'totems' ? COACH_TOTEM_TIPS : COACH_TIPS;
    });

    screen.keys.enter = () => void launch(this);
    screen.onLeave(playerStore.onChange(() => this.followStore()));
  }

  /**
   * The greeting goes first, so that the coach's line about absent members can replace it once the
   * lineup is back. loadBelongings runs up to its first await before it returns, so `loaded`
   * already holds the right promise when it is read below.
   */
  async open(): Promise<void> {
    const { screen, pool } = this;
    this.greet(this.lineup.ground);
    this.restored = this.restore(this.lineup.ground);
    this.showTab(this.tabId);
    void this.loadBelongings();
    // The Watch and the first page have been asked for; the rest is only needed for the filters.
    void pool.read(pool.entries);

    await screen.whileHere(this.restored);
    if (isTutorialStep('watch')) teach(this);
    await screen.whileHere(Promise.all([this.loaded, this.tab?.arrived?.()]));
    screen.ready();
  }

  /**
   * `loading` is true only if stones or items have never been told. In that case the page waits
   * for the answer. Otherwise `loaded` resolves at once and the request runs on behind what is
   * already shown.
   */
  async loadBelongings(): Promise<void> {
    const { stones, items } = told();
    this.loading = !stones || !items;
    this.render();
    const asked = connectAgain().then(() => Promise.all([loadStones(), loadItems()]));
    // What is known stands while it is asked for again: another tab or device may have changed it.
    this.loaded = this.loading ? asked : Promise.resolve();
    await this.screen.whileHere(this.loaded);
    this.loading = false;
    this.followStore();
  }

  /**
   * Waiting for the belongings is capped at startLimitMs, while the restored lineup has no cap
   * here. Both fields are read at the moment of the call, so a ground switched to afterwards is
   * not covered.
   */
  settled(): Promise<unknown> {
    return Promise.all([this.restored, Promise.race([this.loaded, pause(startLimitMs)])]);
  }

  showTab(id: TabId): void {
    this.drag.cancel();
    this.tabId = id;
    this.tabRow.setOpen(id);
    // What was said last may have been about the tab that was open.
    if (id === 'totems') this.coach.talk(COACH_TOTEMS);
    else if (this.tab) this.coach.talk(COACH_TIPS);
    // removeAll(true) destroys what the last tab drew and returns the same container, now empty,
    // for the new tab. Any drag was cancelled above, before its objects went.
    this.tab = tabs[id].open(this, this.tabView.removeAll(true));
    this.render();
  }

  /**
   * Reads from the chain and store changes can come in after the player has left, so nothing is
   * drawn once the screen is closed.
   */
  render(): void {
    if (!this.screen.open) return;
    this.tab?.render();
    this.showGroundTabs(this.tabId);
    this.showRoadButton();
  }

  leave(): void {
    if (isTutorialStep('watch') && !errandDone(this)) this.coach.scold(this.lineup.watch.cards.length);
    else goTo(this.scene, 'Home');
  }

  /**
   * The lineup follows the stones before the redraw, so that the plots are drawn from its new
   * state.
   */
  private followStore(): void {
    this.lineup.followStones();
    this.render();
  }

  private switchGround(ground: TeamGround): void {
    this.drag.cancel();
    setWatchGround(ground);
    // What was said last may have been about a hero, and only one of the grounds has them.
    if (this.tabId === 'watch') this.greet(ground);
    this.restored = this.restore(ground);
  }

  private greet(ground: TeamGround): void {
    const greeting = ground === 'coliseum' ? COACH_OPEN : COACH_OPEN_HERO;
    this.coach.talk(this.session.mode === 'wallet' ? COACH_WALLET : greeting, { n: groundTeamSize(ground) });
  }

  private async restore(ground: TeamGround): Promise<void> {
    const { lineup, coach } = this;
    await this.screen.whileHere(lineup.open(ground));
    coach.takeAsKnown(lineup.watch.cards);
    // The player may have switched grounds during the wait. If the clearing's restore ends when
    // the lineup is already on the coliseum, the grounds differ and nothing is said of absent
    // members.
    if (lineup.ground === ground && lineup.absent.length > 0) coach.talk(COACH_ABSENT);
  }
}
