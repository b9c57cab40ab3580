// The base of every scene that is not a fight. missions/missions-scene.ts shows how it is used.
import Phaser from 'phaser';
import { manifest } from '../ui/assets/index.ts';
import { queueAssets, queueShared } from '../ui/assets/load.ts';
import { FRAME } from '../ui/screen/fit.ts';
import { addFrameLayer } from '../ui/screen/frame-layer.ts';
import {
  nightColor,
  openMenuScreen,
  type MenuScreen,
  type MenuScreenOptions,
} from '../ui/screen/menu-screen.ts';
import { spinner } from '../ui/widgets/spinner.ts';
import { goTo, type SceneKey, type StartOf } from './routes.ts';

/** One object serves all visits: what must not outlast one belongs to what `create` makes, not to its fields. */
export abstract class ScreenScene<Key extends SceneKey> extends Phaser.Scene {
  /** What this visit was started with. */
  protected start!: StartOf<Key>;

  constructor(key: Key) {
    super(key);
  }

  init(start: StartOf<Key>): void {
    this.start = start;
  }

  /** The first screens open before the pictures that all others share have arrived. */
  protected readonly opensEarly: boolean = false;

  /** Keys of further pictures that are fetched before the screen shows, if they are not there yet. */
  protected pictures(): readonly string[] {
    return [];
  }

  preload(): void {
    if (!this.opensEarly) queueShared(this);
    const wanted = new Set(this.pictures());
    queueAssets(
      this.load,
      manifest.filter(({ key }) => wanted.has(key)),
    );
    if (this.load.list.size === 0) return;
    const waiting = addFrameLayer(this);
    this.cameras.main.setBackgroundColor(nightColor);
    waiting.add(spinner(this, FRAME.w / 2, FRAME.h / 2, 26));
    this.load.once('complete', () => waiting.destroy());
  }

  abstract create(): void;

  /** Its plank leads to the village unless `back` says otherwise. */
  protected openScreen(options: MenuScreenOptions = {}): MenuScreen {
    return openMenuScreen(this, { back: { go: () => goTo(this, 'Home') }, ...options });
  }
}
