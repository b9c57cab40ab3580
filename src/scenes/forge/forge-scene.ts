// The forge, where dust becomes totem stones and gems are minted. The server and the chain make every change; this
// screen asks for them and shows what came of it.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { sfx } from '../../ui/audio.ts';
import { unfinishedLines } from '../../ui/lessons/lesson-lines.ts';
import { setTutorialStep } from '../../ui/lessons/tutorial.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { makeTabs, type Tabs } from '../../ui/widgets/tabs.ts';
import { pickOne } from '../shared/pick-one.ts';
import { goTo, type Route } from '../routes.ts';
import { ScreenScene } from '../screen-scene.ts';
import { Forge, type ForgeTab } from './forge.ts';
import { gemKinds } from './gems/gem-list.ts';
import { makeGemsTab } from './gems/gems-tab.ts';
import { tabRow } from './layout.ts';
import { errandDone, teachForge } from './lesson.ts';
import { TotemsTab } from './totems/totems-tab.ts';

export class ForgeScene extends ScreenScene<'Mint'> {
  constructor() {
    super('Mint');
  }

  protected override pictures(): string[] {
    return gemKinds.map(({ key }) => key);
  }

  create(): void {
    const { pick, back } = this.start;
    // `go` uses `page`, which is only assigned after openScreen has returned. That works as long
    // as the back button is not pressed from within openScreen itself.
    const screen = this.openScreen({
      title: translate('FORGE'),
      titleSize: 34,
      veil: 0.7,
      back: { label: back?.label, go: () => page.leave(back ?? { scene: 'Home' }) },
    });
    const page = new ForgePage(screen, pick);
    void page.open();
  }
}

/** One visit. */
class ForgePage {
  private readonly forge: Forge;
  private readonly tabs: Tabs<ForgeTab>;
  private readonly pages: Record<ForgeTab, { view: GameObjects.Container; render(): void }>;
  private openTab: ForgeTab = 'totems';

  constructor(screen: MenuScreen, pick: string | undefined) {
    const { scene, root } = screen;
    const [totems, gems] = [scene.add.container(), scene.add.container().setVisible(false)];
    this.tabs = makeTabs<ForgeTab>(scene, {
      ...tabRow,
      tabs: [
        { id: 'totems', label: translate('TOTEMS'), icon: 'totem' },
        { id: 'gems', label: translate('GEMS'), icon: 'gem' },
      ],
      open: this.openTab,
      onOpen: (tab) => this.showTab(tab),
    });
    // This comes before the Forge is made, because its constructor adds the effects layer to the
    // same root, and later children are drawn on top.
    root.add([totems, gems, this.tabs.view]);
    // Both callbacks lean on fields that are set further down in this constructor, so the Forge
    // may keep them but must not call them while it is being built.
    this.forge = new Forge(
      screen,
      pick,
      () => this.render(),
      (tab) => this.showTab(tab),
    );
    // Child 1 is taken to be the gems tab, so it depends on the order of the list above. showTab
    // refuses that tab during the lesson as well.
    if (this.forge.inLesson)
      this.tabs.view.getAt<GameObjects.Container>(1).setAlpha(0.4).disableInteractive();

    const retry = (): void => void this.load();
    const stones = new TotemsTab(this.forge, totems, retry);
    this.pages = {
      totems: { view: totems, render: () => stones.render() },
      gems: { view: gems, render: makeGemsTab(this.forge, gems, retry) },
    };
    // An export that has run out is noticed here, by the clock, without the player doing anything.
    const everySecond = (): void => {
      this.forge.chain.reclaimExpired();
      this.render();
    };
    scene.time.addEvent({ delay: 1000, loop: true, callback: everySecond });
  }

  /**
   * The shelf has been asked for before the lesson starts and before the screen is declared ready.
   * Chain and gems may still be loading then.
   */
  async open(): Promise<void> {
    await this.load();
    if (this.forge.inLesson) teachForge(this.forge);
    this.forge.screen.ready();
  }

  /**
   * Also serves as the retry of both tabs. Clearing the note first turns the gems' standing from
   * failed back to asking. Only the shelf is awaited; chain and gems load side by side and redraw
   * by themselves when they are done.
   */
  private async load(): Promise<void> {
    const { forge } = this;
    forge.gems.note = undefined;
    await forge.shelf.reload();
    void forge.chain.refresh();
    void forge.gems.load();
  }

  /**
   * Late answers may arrive after the player has left, hence the check. The hidden tab is not
   * redrawn; showTab catches up when it opens.
   */
  private render(): void {
    if (this.forge.screen.open) this.pages[this.openTab].render();
  }

  /**
   * The old page is hidden before openTab changes, since openTab is what finds it. Gems are read
   * again on each opening, and the render at the end shows what is already known meanwhile.
   */
  private showTab(tab: ForgeTab): void {
    if (tab === 'gems' && this.forge.inLesson) return;
    this.pages[this.openTab].view.setVisible(false);
    this.openTab = tab;
    this.tabs.setOpen(tab);
    this.pages[tab].view.setVisible(true);
    if (tab === 'gems') void this.forge.gems.load();
    this.render();
  }

  /**
   * Refused while the server is being waited for or a timed lock runs; an open wallet window does
   * not hold the player. In the lesson the errand must be done too, and only then does the
   * tutorial move on to its next step.
   */
  leave(to: Route): void {
    const { forge } = this;
    if (!forge.mayLeave) return sfx.nope();
    if (forge.inLesson) {
      if (!errandDone(forge)) {
        forge.speech.say(pickOne(unfinishedLines()), 'bad');
        return sfx.nope();
      }
      setTutorialStep('watch');
    }
    goTo(forge.scene, to);
  }
}
