// All widgets in all their states, one page a family.
import Phaser from 'phaser';
import { manifest } from '../../../src/ui/assets/index.ts';
import { queueAssets } from '../../../src/ui/assets/load.ts';
import { openMenuScreen, type MenuScreen } from '../../../src/ui/screen/menu-screen.ts';
import { showButtons } from './buttons-page.ts';
import { showDialogs } from './dialogs-page.ts';
import { showHome } from './home-page.ts';
import { showIcons } from './icons-page.ts';
import { showLists } from './lists-page.ts';
import { showPresses } from './presses-page.ts';

const pages: Readonly<Record<string, (scene: Phaser.Scene, screen: MenuScreen) => void>> = {
  buttons: showButtons,
  dialogs: showDialogs,
  icons: showIcons,
  lists: showLists,
  home: showHome,
  presses: showPresses,
};

/** The folders whose pictures widgets show. */
const shown = /^(ui|icons|items|class|land|emotes|sfx|logo|grove_bg\.)/;

export class KitScene extends Phaser.Scene {
  constructor() {
    super('Kit');
  }

  preload(): void {
    // The pattern is tied to the start of the path. Its folder names match as bare prefixes, while
    // grove_bg needs a dot after it: grove_bg.png would pass, grove_bg-night.png would not.
    const wanted = manifest.filter(({ file }) => shown.test(file));
    queueAssets(this.load, wanted);
  }

  async create(): Promise<void> {
    // Both weights must be loaded before any text is made, because canvas text drawn without its
    // font keeps the fallback face until it is redrawn.
    await Promise.all(['500', '700'].map((weight) => document.fonts.load(`${weight} 24px Fredoka`)));
    const page = new URLSearchParams(location.search).get('page') ?? 'buttons';
    // The back handler mentions screen inside screen's own initialiser. That works as long as it
    // is called after the assignment, on a press.
    const screen = openMenuScreen(this, {
      backdrop: 'grove_bg',
      ...(page === 'lists'
        ? {
            title: 'EVERY LIST',
            back: { go: () => screen.say('The village is closed for a picture.', true) },
          }
        : { veil: 0, back: null }),
    });
    // An unknown name falls back to the buttons. So does an empty ?page=, which gives '' rather
    // than null and therefore gets past the ?? above.
    (pages[page] ?? showButtons)(this, screen);
    screen.ready();
  }
}
