// All widgets in all their states, one page a family.
import Phaser from 'phaser';
import { queueAssets } from '../../ui/assets/load.ts';
import { manifest } from '../../ui/assets/index.ts';
import { coverImage, frameFit } from '../../ui/fit.ts';
import { markSceneReady } from '../../ui/ready.ts';
import { showButtons } from './buttons-page.ts';
import { showIcons } from './icons-page.ts';

const pages = { buttons: showButtons, icons: showIcons };

export class KitScene extends Phaser.Scene {
  constructor() {
    super('Kit');
  }

  preload(): void {
    // Sounds and the files that begin with this path are not loaded for the gallery.
    const wanted = manifest.filter(
      ({ stage, file }) => stage !== 'sounds' && !file.startsWith('props/grove_fore'),
    );
    queueAssets(this.load, wanted);
  }

  async create(): Promise<void> {
    // Phaser draws text to a canvas once, so letters drawn before the font has arrived would stay
    // in a fallback font. Both weights are awaited before anything is shown.
    await Promise.all(['500', '700'].map((weight) => document.fonts.load(`${weight} 24px Fredoka`)));
    const backdrop = this.add.image(0, 0, 'grove_bg');
    // Added after the backdrop, so what a page puts in here lies over it. Only this container is
    // scaled to the design frame; the backdrop covers the whole screen.
    const root = this.add.container();
    const layout = (): void => {
      const { width, height } = this.scale;
      const { s, ox, oy } = frameFit(width, height);
      root.setPosition(ox, oy).setScale(s);
      coverImage(backdrop, width, height);
    };
    this.scale.on('resize', layout);
    // The event comes only with a change of size, so the first layout is asked for by hand.
    layout();
    const page = new URLSearchParams(location.search).get('page') ?? 'buttons';
    // `?page=icons` shows the icons; without `page`, or with a name like `cards`, the buttons
    // appear.
    (pages[page as keyof typeof pages] ?? showButtons)(this, root);
    markSceneReady('Kit');
  }
}
