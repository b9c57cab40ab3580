// The missions of today and of this week. The server counts them; this screen shows the counts and claims the rewards.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { told } from '../../net/told.ts';
import { loadMissions } from '../../net/village/missions.ts';
import type { MissionScope } from '../../tables/missions.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { redrawn, type Pen } from '../../ui/drawing/pen.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { fitText, legible, textStyle } from '../../ui/text.ts';
import { THEME } from '../../ui/theme.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { makeTabs } from '../../ui/widgets/tabs.ts';
import { readEveryDay } from '../shared/read-when-old.ts';
import { standingNotice, watchRecord, type RecordWatch, type Standing } from '../shared/record-watch.ts';
import { ScreenScene } from '../screen-scene.ts';
import { celebrate } from './celebration.ts';
import { makeClaims, type Claims } from './claims.ts';
import { noteLine, panel, tabRow } from './layout.ts';
import { makeMilestonePath, MILESTONE_CHESTS, scopeIcons } from './milestone-path.ts';
import { missionBoard, type MissionBoard } from './mission-board.ts';
import { makeMissionCard, MEASURE_ICONS } from './mission-card.ts';

/**
 * Holds nothing between openings: each `create` makes a new page, and only the open tab outlives
 * it.
 */
export class MissionsScene extends ScreenScene<'Missions'> {
  constructor() {
    super('Missions');
  }

  protected override pictures(): string[] {
    // Taken from the same tables that the path and the cards draw from, so an icon added there is
    // listed here too.
    return [...MILESTONE_CHESTS, ...Object.values(scopeIcons), ...Object.values(MEASURE_ICONS)].map(iconKey);
  }

  create(): void {
    const about = translate('Things to do on the road. The server counts them from the fight itself.');
    // The page is complete before the first reading is asked for, since the answer is drawn with
    // its fields. Nothing waits for the result.
    void new MissionsPage(this.openScreen({ title: translate('MISSIONS'), about })).watch.reload();
  }
}

/**
 * Translated once, when this module is loaded, and shown until a claim has been answered.
 */
const advice: Readonly<Record<MissionScope, string>> = {
  daily: translate('Finished missions pay out here. Nothing carries over, so a missed day is missed.'),
  weekly: translate('Finished missions pay out here. Nothing carries over, so a missed week is missed.'),
};

/** Stays from one visit to the next. */
let openTab: MissionScope = 'daily';

/** One visit. */
class MissionsPage {
  /**
   * Set last in the constructor; the tabs and the notice reach it through `this` only when they
   * are used.
   */
  readonly watch: RecordWatch<MissionBoard>;
  private readonly note: GameObjects.Text;
  private readonly claims: Claims;
  /** The note says what came of a claim. */
  private hasAnswer = false;

  /**
   * The order matters. `draw` uses the note and the claims, so both are set before `watchRecord`
   * is handed `show`.
   */
  constructor(screen: MenuScreen) {
    const { scene, root } = screen;
    const g = scene.add.graphics();
    const tabs = makeTabs<MissionScope>(scene, {
      ...tabRow,
      tabs: [
        { id: 'daily', label: translate('TODAY'), icon: scopeIcons.daily },
        { id: 'weekly', label: translate('THIS WEEK'), icon: scopeIcons.weekly },
      ],
      open: openTab,
      onOpen: (scope) => {
        // Changed before the redraw, because `get` reads it to choose which board to build. Both
        // tabs come from the same record, so nothing is loaded here.
        openTab = scope;
        this.watch.redraw();
      },
    });
    root.add([g, ...framePanel(g, panel.x, panel.y, panel.w, panel.h), tabs.view]);
    const show = redrawn<Standing<MissionBoard>>(root, (pen, standing) => this.draw(pen, standing));
    this.note = scene.add.text(noteLine.x, noteLine.y, '', textStyle(17, THEME.muted)).setOrigin(0.5);
    // Celebrations get a layer of their own, which `draw` does not touch, so a redraw after the
    // claim need not cut them short. Added after the note, it lies above it.
    const effects = scene.add.container();
    root.add([this.note, effects]);

    this.claims = makeClaims(screen, {
      say: (text, bad) => {
        // Set for refusals as well as for payments, so that the next `draw` does not write the
        // advice over either.
        this.hasAnswer = true;
        this.say(text, bad ? '#ff8a7a' : '#c8f0b8');
      },
      paid: (at, pay, big) => celebrate(effects, at, pay, big),
    });
    this.watch = watchRecord(screen, {
      load: loadMissions,
      // Gives `undefined` until a record has been kept; otherwise the board is worked out afresh
      // from the record at each call.
      get: () => {
        const { missions } = told();
        return missions && missionBoard(missions, openTab);
      },
      draw: show,
      asking: translate('Asking the Village Council what it wants...'),
      offline: translate('The Village Council is not answering. Missions need a connection to the server.'),
    });
    readEveryDay(scene, () => void loadMissions());
  }

  private draw(pen: Pen, standing: Standing<MissionBoard>): void {
    // Anything but a record gets a notice in the panel's place, with `reload` for another try.
    // This returns before `justClaimed` is cleared, so the mark can still pop in later.
    if (standing.is !== 'there') {
      pen.add(standingNotice(pen.scene, panel, standing, this.watch.reload));
      return;
    }
    const { scene } = pen;
    const board = standing.answer;
    pen.add(makeMilestonePath(scene, board, this.claims));
    pen.add(board.missions.map((entry, row) => makeMissionCard(scene, entry, row, this.claims)));
    // Cleared only after the path and the cards have both read it. The pop then plays in one
    // drawing, and changing tabs does not repeat it.
    this.claims.justClaimed = undefined;
    if (!this.hasAnswer) this.say(advice[openTab]);
  }

  private say(text: string, color: string = THEME.muted): void {
    // The size is set back first, because fitting a long text may have made the note smaller, and
    // the next one should start from full size.
    fitText(this.note.setFontSize(legible(17)).setText(text).setColor(color), noteLine.w, 12);
  }
}
