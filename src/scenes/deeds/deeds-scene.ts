// Every deed of the game, those that the village holds, and the title that it wears. The server awards them from runs.
import { translate } from '../../i18n/translate.ts';
import { server } from '../../net/calls/server.ts';
import { playerStore } from '../../net/player-store.ts';
import type { Achievements } from '../../net/types.ts';
import { told } from '../../net/told.ts';
import { loadAchievements, wearTitle } from '../../net/village/deeds.ts';
import { sfx } from '../../ui/audio.ts';
import { redrawn, type Pen } from '../../ui/drawing/pen.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { swallowSecondPress } from '../../render/double-presses.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { makeScrollArea, type ScrollArea } from '../../ui/widgets/scroll.ts';
import { ScreenScene } from '../screen-scene.ts';
import { standingNotice, watchRecord, type RecordWatch, type Standing } from '../shared/record-watch.ts';
import { deedList, deedsHeadline, heldPoints, type DeedRow } from './deed-list.ts';
import { drawGroupHead, makeDeedRow } from './deed-row.ts';
import { addPointsBar, addRankBadge } from './header.ts';
import { DEEDS_PANEL, listWindow, noteLine } from './layout.ts';

export class DeedsScene extends ScreenScene<'Deeds'> {
  constructor() {
    super('Deeds');
  }

  /**
   * Does not wait for the load: the page stands at once and fills in as answers come.
   */
  create(): void {
    const screen = this.openScreen({ title: translate('DEEDS & TITLES'), note: noteLine });
    void new DeedsPage(screen).load();
  }
}

/** One visit. */
class DeedsPage {
  private readonly watch: RecordWatch<Achievements>;
  private readonly list: ScrollArea;
  /** The rows slide in the first time that they are drawn. */
  private entering = true;
  /**
   * True while a change of title is on its way to the server; further presses on titles are
   * dropped until then.
   */
  private wearing = false;

  constructor(private readonly screen: MenuScreen) {
    const { scene, root } = screen;
    const g = scene.add.graphics();
    // Made before the watch, whose `draw` reaches the list through `showList`.
    this.list = makeScrollArea(scene, listWindow);
    root.add([
      g,
      ...framePanel(g, DEEDS_PANEL.x, DEEDS_PANEL.y, DEEDS_PANEL.w, DEEDS_PANEL.h),
      this.list.view,
    ]);

    const showPoints = addPointsBar(screen);
    const showList = redrawn<Standing<Achievements>>(this.list.content, (pen, standing) => {
      // The length is known only once the rows are laid out, so the drawing comes first, and the
      // presses are clipped after the rows exist.
      this.list.setLength(this.drawList(pen, standing));
      this.list.clipPresses();
    });
    this.watch = watchRecord(screen, {
      load: loadAchievements,
      get: () => told().achievements,
      draw: (standing) => {
        // In the other standings the record is left undefined, which empties the headline, or
        // explains being offline, and hides the points bar.
        const record = standing.is === 'there' ? standing.answer : undefined;
        const offline = standing.is === 'offline' ? translate('Deeds need a connection to the server.') : '';
        screen.setAbout(record ? deedsHeadline(record) : offline);
        // A record with 0 points still shows the bar, as `addPointsBar` hides it only for
        // undefined.
        showPoints(record && heldPoints(record));
        showList(standing);
      },
    });
  }

  /**
   * The rank comes after the record and is an extra: offline it is not asked for, and if the call
   * fails or the player has no place, the badge is simply not added.
   */
  async load(): Promise<void> {
    await this.watch.reload();
    if (!playerStore.online) return;
    // The failure is caught on the call itself, so it turns into undefined and does not reject the
    // load.
    const board = await this.screen.whileHere(server.deedsLeaderboardGet(1).catch(() => undefined));
    if (board?.me) addRankBadge(this.screen, board.me.rank);
  }

  /** Answers how long it is. */
  private drawList(pen: Pen, standing: Standing<Achievements>): number {
    const { scene } = pen;
    // No rows yet, so the length is 0. `entering` stays true, which saves the slide for the first
    // real rows.
    if (standing.is === 'asking' || standing.is === 'failed') {
      // The notice sits inside the list's content, so it takes the window's size but not its place
      // on the screen.
      pen.add(standingNotice(scene, { ...listWindow, x: 0, y: 0 }, standing, this.watch.reload));
      return 0;
    }
    // Offline, the last known record is used; if there is none, every deed is drawn as locked.
    const { groups, length } = deedList(standing.is === 'there' ? standing.answer : told().achievements);
    for (const group of groups) {
      drawGroupHead(pen, group);
      for (const row of group.rows) {
        const card = pen.add(makeDeedRow(scene, row, () => void this.pressTitle(row)));
        if (!this.entering) continue;
        const { x } = card;
        // Each card starts 45 ms after the one before, up to a limit: row 4 waits 180 ms, and from
        // row 12 on all wait 540 ms, so a long list doesn't keep its end hidden.
        const delay = 45 * Math.min(row.index, 12);
        card.setX(x + 36).setAlpha(0);
        scene.tweens.add({ targets: card, x, alpha: 1, delay, duration: 320, ease: 'Cubic.easeOut' });
      }
    }
    // Later redraws, after a title is changed for instance, put the cards straight in place.
    this.entering = false;
    return length;
  }

  /**
   * One button does both jobs: pressing the worn title sends null to take it off, any other held
   * one sends its id. `held` and `worn` are those of the row as it was drawn.
   */
  private async pressTitle({ deed, held, worn }: DeedRow): Promise<void> {
    if (!held) return this.refuse(translate('That one is not yours yet.'));
    if (this.wearing) return;
    this.wearing = true;
    sfx.select();
    swallowSecondPress();
    const outcome = await this.screen.whileHere(wearTitle(worn ? null : deed.id));
    // Released before the outcome is looked at, so that a refused change can be tried again.
    this.wearing = false;
    if (!outcome.ok) return this.refuse(outcome.why);
    this.screen.say(
      worn ? translate('Taken off.') : translate('Worn. It applies on every road, and over the fence.'),
    );
  }

  private refuse(why: string): void {
    sfx.nope();
    this.screen.say(why, true);
  }
}
