// The board of the Hollow Night: what it is, who has held longest, and what its candy buys.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { server } from '../../net/calls/server.ts';
import { buyHollowSkin, hollowDaysLeft, hollowOpen, hollowState } from '../../net/device/hollow.ts';
import { load } from '../../net/told.ts';
import type { Board, RunBoardRow } from '../../net/types.ts';
import { sfx } from '../../ui/audio.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { redrawn, type Pen } from '../../ui/drawing/pen.ts';
import { addPicture } from '../../ui/drawing/pictures.ts';
import type { Skin } from '../../ui/player/skins.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { fitText, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
import { swallowSecondPress } from '../../render/double-presses.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { makeTabs } from '../../ui/widgets/tabs.ts';
import { goTo } from '../routes.ts';
import { standingNotice, watchRecord, type RecordWatch, type Standing } from '../shared/record-watch.ts';
import { ScreenScene } from '../screen-scene.ts';
import { makeAbout } from './about.ts';
import { boardRows, makeEventBoard } from './event-board.ts';
import {
  aboutMiddle,
  aboutPanel,
  noteLine,
  playButton,
  pumpkinOrange,
  rewardsPanel,
  tabArea,
  tabRow,
} from './layout.ts';
import { makeRewards, rewardPictures } from './rewards.ts';

const backdrop = 'village_halloween';
const pumpkin = 'event_pumpkin';

export class EventsScene extends ScreenScene<'Events'> {
  constructor() {
    super('Events');
  }

  /**
   * Names the pictures that this screen and its parts draw, so a new one used by the page belongs
   * in this list.
   */
  protected override pictures(): string[] {
    return [backdrop, pumpkin, ...rewardPictures];
  }

  create(): void {
    const screen = this.openScreen({
      title: translate('EVENTS'),
      titleSize: 34,
      backdrop,
      veil: 0.55,
      note: noteLine,
    });
    // The constructor sets up the frame and the watch; `draw` then fills the tab and the rewards
    // for the first time, before the screen is called ready.
    new EventsPage(screen).draw();
    screen.ready();
  }
}

type Tab = 'about' | 'board';

/**
 * One of the two is set. The other is spelled out as undefined, which lets `drawTab` take both
 * fields apart and tell the cases by which one is there.
 */
type TabShown =
  | { hollow: ReturnType<typeof hollowState>; board?: undefined }
  | { board: Standing<Board<RunBoardRow>>; hollow?: undefined };

/** One visit. */
class EventsPage {
  private readonly rewards: GameObjects.Container;
  private tab: Tab = 'about';
  /**
   * The last board that arrived, kept for the visit so that switching tabs can show it again
   * without asking.
   */
  private board: Board<RunBoardRow> | undefined;
  /** Asks when the leaderboard is first opened. */
  private readonly watch: RecordWatch<Board<RunBoardRow>>;
  /**
   * Set at the first opening of the leaderboard and not cleared, so later openings just redraw. A
   * failed request is repeated through the notice's own button.
   */
  private asked = false;

  constructor(private readonly screen: MenuScreen) {
    const { scene, root } = screen;
    const g = scene.add.graphics();
    const frames = [aboutPanel, rewardsPanel].flatMap(({ x, y, w, h }) => framePanel(g, x, y, w, h));
    // `onOpen` uses `watch`, which is assigned further down, so it must not run while the tabs are
    // being built.
    const tabs = makeTabs<Tab>(scene, {
      ...tabRow,
      tabs: [
        { id: 'about', label: translate('About'), icon: 'book' },
        { id: 'board', label: translate('Leaderboard'), icon: 'trophy' },
      ],
      open: this.tab,
      onOpen: (tab) => {
        this.tab = tab;
        // Comes before any request, so the tab changes at once and does not wait for the server.
        this.watch.redraw();
        if (tab === 'about' || this.asked) return;
        this.asked = true;
        void this.watch.reload();
      },
    });
    root.add([g, ...frames, tabs.view]);
    const showTab = redrawn<TabShown>(root, (pen, shown) => this.drawTab(pen, shown));
    this.watch = watchRecord(screen, {
      load: () =>
        load(
          'event_board_get',
          () => server.eventBoardGet(boardRows),
          (board) => (this.board = board),
        ),
      get: () => this.board,
      // The open tab decides, not the standing that came in: an answer that arrives while the
      // about tab is open redraws that tab and leaves the board for later. The hollow state is
      // read afresh each time.
      draw: (board) => showTab(this.tab === 'board' ? { board } : { hollow: hollowState(scene) }),
      asking: translate('Asking the server…'),
      offline: translate('Sign in and connect to see the leaderboard.'),
    });
    // Stays for the whole visit; `draw` changes its contents only.
    this.rewards = scene.add.container();
    root.add(this.rewards);
    this.addHeading();
    this.addPlayButton();
  }

  /**
   * Runs at the start and after each purchase. The candy appears both in the about tab and in the
   * offers, so both are drawn again. The old offers are destroyed, not just detached.
   */
  draw(): void {
    const { scene } = this.screen;
    this.watch.redraw();
    this.rewards
      .removeAll(true)
      .add(makeRewards(scene, hollowState(scene).candy, (skin, price) => this.buy(skin, price)));
  }

  private addHeading(): void {
    const { scene, root } = this.screen;
    const picture = addPicture(scene, pumpkin, aboutPanel.x + 104, 196, 112);
    if (picture) {
      root.add(picture);
      scene.tweens.add({
        targets: picture,
        y: picture.y - 6,
        duration: 1600,
        ease: 'Sine.easeInOut',
        yoyo: true,
        repeat: -1,
      });
    }
    // With the pumpkin the heading moves right, from 340 to 404. Fitted to 360, its lines then
    // span 224 to 584, inside the panel's right edge at 620.
    const x = picture ? aboutMiddle + 64 : aboutMiddle;
    const left = hollowDaysLeft();
    // The last day has a sentence of its own, as "1 days left" would read wrong.
    const dates = hollowOpen()
      ? translate(left === 1 ? 'Oct 31 - Nov 13  ·  the last day' : 'Oct 31 - Nov 13  ·  {n} days left', {
          n: left,
        })
      : translate('Oct 31 - Nov 13  ·  over');
    const name = scene.add.text(x, 174, translate('The Hollow Night'), textStyle(36, COLORS.ink, '700'));
    const when = scene.add.text(x, 216, dates, textStyle(19, pumpkinOrange, '700'));
    root.add([name, when].map((text) => fitText(text.setOrigin(0.5), 360, 14)));
  }

  private addPlayButton(): void {
    const { scene, root } = this.screen;
    const { x, y, w, h } = playButton;
    // Asks again at the press, because the event can end while the screen stands open; the label
    // and color are those of when the button was made.
    const play = (): void => {
      if (!hollowOpen()) return sfx.nope();
      sfx.select();
      goTo(scene, 'Hollow');
    };
    const [label, color] = hollowOpen()
      ? [translate('PLAY'), COLORS.orange]
      : [translate('EVENT OVER'), COLORS.slate];
    const button = makeButton(scene, x, y, w, h, label, play, { color, size: 21 });
    addButtonIcon(scene, button, iconKey('swords'), w);
    root.add(button);
  }

  /**
   * A board that is there is drawn as a table; in the other standings, such as asking or offline,
   * a notice fills the same area and can ask again through `reload`.
   */
  private drawTab(pen: Pen, { board, hollow }: TabShown): void {
    const { scene } = pen;
    if (hollow) pen.add(makeAbout(scene, hollow));
    else if (board?.is === 'there') pen.add(makeEventBoard(scene, board.answer));
    else if (board) pen.add(standingNotice(scene, tabArea, board, this.watch.reload));
  }

  /**
   * `buyHollowSkin` decides whether the purchase goes through; `price` serves only the words of a
   * refusal. These differ once the event is over, when no more candy can be gathered.
   */
  private buy({ id, name }: Skin, price: number): void {
    const { screen } = this;
    if (buyHollowSkin(screen.scene, id)) {
      sfx.select();
      // The way to the inventory takes this button's place.
      swallowSecondPress();
      // Comes after the purchase, so that the new candy count and the bought skin are what gets
      // drawn.
      this.draw();
      screen.say(translate('{name} is in your inventory.', { name }));
    } else {
      sfx.nope();
      const why = hollowOpen()
        ? translate('That is {n} candy. The monsters are carrying it.', { n: price })
        : translate('That is {n} candy. The monsters have gone home with it.', { n: price });
      screen.say(why, true);
    }
  }
}
