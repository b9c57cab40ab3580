// The board of the Hollow Night: what it is, who has held longest, and what its candy buys.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { messageOf, serverErrorText } from '../../net/calls/failures.ts';
import { server } from '../../net/calls/server.ts';
import { buyHollowSkin, hollowDaysLeft, hollowOpen, hollowState } from '../../net/device/hollow.ts';
import { playerStore } from '../../net/player-store.ts';
import type { Board, RunBoardRow } from '../../net/types.ts';
import { sfx } from '../../ui/audio.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { addPicture } from '../../ui/drawing/pictures.ts';
import type { Skin } from '../../ui/player/skins.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { fitText, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
import { swallowSecondPress } from '../../render/double-presses.ts';
import { failedNotice, loadingNotice } from '../../ui/widgets/notice.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { makeTabs } from '../../ui/widgets/tabs.ts';
import { goTo } from '../routes.ts';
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
    new EventsPage(screen).draw();
    screen.ready();
  }
}

type Tab = 'about' | 'board';

/** One visit. */
class EventsPage {
  private readonly tabBody: GameObjects.Container;
  private readonly rewards: GameObjects.Container;
  private tab: Tab = 'about';
  /** The server's answer, or why there is none; nothing before the leaderboard has been opened. */
  private board: Board<RunBoardRow> | { failure: string } | 'asking' | undefined;

  constructor(private readonly screen: MenuScreen) {
    const { scene, root } = screen;
    const g = scene.add.graphics();
    const frames = [aboutPanel, rewardsPanel].flatMap(({ x, y, w, h }) => framePanel(g, x, y, w, h));
    const tabs = makeTabs<Tab>(scene, {
      ...tabRow,
      tabs: [
        { id: 'about', label: translate('About'), icon: 'book' },
        { id: 'board', label: translate('Leaderboard'), icon: 'trophy' },
      ],
      open: this.tab,
      onOpen: (tab) => {
        this.tab = tab;
        if (tab === 'board' && !this.board) void this.fetchBoard();
        else this.drawTab();
      },
    });
    this.tabBody = scene.add.container();
    this.rewards = scene.add.container();
    root.add([g, ...frames, tabs.view, this.tabBody, this.rewards]);
    this.addHeading();
    this.addPlayButton();
  }

  draw(): void {
    const { scene } = this.screen;
    this.drawTab();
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
    const x = picture ? aboutMiddle + 64 : aboutMiddle;
    const dates = hollowOpen()
      ? translate('Oct 31 - Nov 13  ·  {n} days left', { n: hollowDaysLeft() })
      : translate('Oct 31 - Nov 13  ·  over');
    const name = scene.add.text(x, 174, translate('The Hollow Night'), textStyle(36, COLORS.ink, '700'));
    const when = scene.add.text(x, 216, dates, textStyle(19, pumpkinOrange, '700'));
    root.add([name, when].map((text) => fitText(text.setOrigin(0.5), 360, 14)));
  }

  private addPlayButton(): void {
    const { scene, root } = this.screen;
    const { x, y, w, h } = playButton;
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

  private drawTab(): void {
    this.tabBody.removeAll(true).add(this.makeTabBody());
  }

  private makeTabBody(): GameObjects.Container {
    const { scene } = this.screen;
    const { board } = this;
    if (this.tab === 'about') return makeAbout(scene, hollowState(scene));
    if (!board || board === 'asking') return loadingNotice(scene, tabArea, translate('Asking the server…'));
    if ('failure' in board) return failedNotice(scene, tabArea, board.failure, () => void this.fetchBoard());
    return makeEventBoard(scene, board);
  }

  private async fetchBoard(): Promise<void> {
    this.board = 'asking';
    this.drawTab();
    this.board = await this.screen.whileHere(askForBoard());
    if (this.tab === 'board') this.drawTab();
  }

  private buy({ id, name }: Skin, price: number): void {
    const { screen } = this;
    if (buyHollowSkin(screen.scene, id)) {
      sfx.select();
      // The way to the inventory takes this button's place.
      swallowSecondPress();
      this.draw();
      screen.say(translate('{name} is in your inventory.', { name }));
    } else {
      sfx.nope();
      screen.say(translate('That is {n} candy. The monsters are carrying it.', { n: price }), true);
    }
  }
}

async function askForBoard(): Promise<Board<RunBoardRow> | { failure: string }> {
  await playerStore.bootNow();
  await playerStore.boot();
  if (!playerStore.online) return { failure: translate('Sign in and connect to see the leaderboard.') };
  try {
    return await server.eventBoardGet(boardRows);
  } catch (error) {
    return {
      failure: messageOf(error) ? serverErrorText(error) : translate('The leaderboard could not be reached.'),
    };
  }
}
