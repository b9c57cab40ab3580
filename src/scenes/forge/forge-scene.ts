// The forge, where dust becomes totem stones and gems are minted. The server and the chain make every change; this
// screen asks for them and shows what came of it.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import { sfx } from '../../ui/audio.ts';
import { unfinishedLines } from '../../ui/lessons/lesson-lines.ts';
import { setTutorialStep } from '../../ui/lessons/tutorial.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { pickOne } from '../battle/speech/lines.ts';
import { goTo, type Route } from '../routes.ts';
import { ScreenScene } from '../screen-scene.ts';
import { Forge } from './forge.ts';
import { errandDone, teachForge } from './lesson.ts';
import { TotemsTab } from './totems/totems-tab.ts';

export class ForgeScene extends ScreenScene<'Mint'> {
  constructor() {
    super('Mint');
  }

  create(): void {
    const { pick, back } = this.start;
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
  private readonly totems: TotemsTab;

  constructor(screen: MenuScreen, pick: string | undefined) {
    const { scene, root } = screen;
    const view: GameObjects.Container = scene.add.container();
    root.add(view);
    this.forge = new Forge(screen, pick, () => this.render());
    this.totems = new TotemsTab(this.forge, view, () => void this.loadStones());
    const everySecond = (): void => {
      this.forge.chain.reclaimExpired();
      this.render();
    };
    scene.time.addEvent({ delay: 1000, loop: true, callback: everySecond });
  }

  async open(): Promise<void> {
    await this.loadStones();
    if (this.forge.inLesson) teachForge(this.forge);
    this.forge.screen.ready();
  }

  private async loadStones(): Promise<void> {
    const { forge } = this;
    forge.stonesAsked = false;
    this.render();
    void playerStore.bootNow();
    await forge.screen.whileHere(playerStore.boot().then(() => playerStore.loadStones()));
    forge.stonesAsked = true;
    this.render();
    void forge.chain.refresh();
  }

  private render(): void {
    if (this.forge.screen.open) this.totems.render();
  }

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
