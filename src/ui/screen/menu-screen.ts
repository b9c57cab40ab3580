// What all screens between fights begin with: a dimmed backdrop, a title, the way back, and a frame that fits.
import type { GameObjects, Scene } from 'phaser';
import { playMusic, type Track } from '../audio.ts';
import { coverImage, frameFit, FRAME } from './fit.ts';
import { addTitleText } from '../drawing/headings.ts';
import { hasTexture } from '../drawing/pictures.ts';
import { markSceneBusy } from './ready.ts';
import { fitText, textStyle } from '../text.ts';
import { villageButton } from '../widgets/nav-button.ts';

type Container = GameObjects.Container;

const NIGHT = 0x0b0b12;

export interface MenuScreenOptions {
  title?: string;
  titleSize?: number;
  /** Key of the picture behind everything, and how dark it is made. */
  backdrop?: string;
  veil?: number;
  music?: Track;
  /** What the plank in the corner does instead of leading to the village; `null` for a screen without one. */
  back?: (() => void) | null;
  /** Where `say` writes, by its middle. */
  note?: { x: number; y: number; w: number };
}

export interface MenuScreen {
  /** Everything of the screen goes in here, in units of the design frame. */
  root: Container;
  /** False once the player has left. A later visit has a screen of its own. */
  readonly open: boolean;
  /** Canvas pixels for each unit. */
  unit(): number;
  /** One line to the player, which fades again; a new one takes the place of the old. */
  say(text: string, bad?: boolean): void;
  /** Hands on what a promise brings, unless the player has left by then. */
  whenHere<Answer>(
    promise: Promise<Answer>,
    done: (answer: Answer) => void,
    failed?: (error: unknown) => void,
  ): void;
  /** Runs now and whenever the canvas has changed, after the frame has been fitted. */
  onLayout(place: () => void): void;
}

export function openMenuScreen(scene: Scene, options: MenuScreenOptions = {}): MenuScreen {
  const { title, titleSize = 32, backdrop = 'splash_a', veil = 0.72, music = 'home', back } = options;
  const { key } = scene.scene;
  markSceneBusy(key);
  scene.cameras.main.setBackgroundColor(NIGHT);
  const picture = hasTexture(scene, backdrop) ? scene.add.image(0, 0, backdrop) : undefined;
  const shade = picture && scene.add.rectangle(0, 0, 8000, 8000, NIGHT, veil);
  const root = scene.add.container();
  if (title !== undefined) root.add(addTitleText(scene, FRAME.w / 2, 46, title, titleSize));
  if (back !== null) root.add(villageButton(scene, back));
  playMusic(scene, music);

  let open = true;
  const places: (() => void)[] = [];
  const layout = (): void => {
    const { width, height } = scene.scale;
    const { s, ox, oy } = frameFit(width, height);
    root.setPosition(ox, oy).setScale(s);
    if (picture) coverImage(picture, width, height);
    shade?.setPosition(width / 2, height / 2);
    for (const place of places) place();
  };
  layout();
  scene.scale.on('resize', layout);
  scene.events.once('shutdown', () => {
    open = false;
    scene.scale.off('resize', layout);
    markSceneBusy(key);
  });

  return {
    root,
    get open() {
      return open;
    },
    unit: () => root.scaleX,
    say: makeNote(scene, root, options.note),
    whenHere: (promise, done, failed) => {
      promise.then(
        (answer) => open && done(answer),
        (error: unknown) => open && failed?.(error),
      );
    },
    onLayout: (place) => {
      places.push(place);
      place();
    },
  };
}

/** Rises a little when it speaks, so that the same words twice are noticed twice. */
function makeNote(
  scene: Scene,
  root: Container,
  { x, y, w } = { x: FRAME.w / 2, y: 692, w: 900 },
): MenuScreen['say'] {
  const text = scene.add
    .text(x, y, '', textStyle(16, '#ffffff', '700'))
    .setOrigin(0.5)
    .setAlpha(0);
  text.setShadow(0, 2, '#000000', 3);
  root.add(text);
  return (words, bad = false) => {
    scene.tweens.killTweensOf(text);
    root.bringToTop(text);
    text
      .setText(words)
      .setFontSize(16)
      .setColor(bad ? '#ff8a7a' : '#c8f0b8');
    fitText(text.setPosition(x, y).setAlpha(1), w, 12);
    scene.tweens.add({ targets: text, y: y - 4, duration: 120, yoyo: true });
    scene.tweens.add({ targets: text, alpha: 0, delay: 4200, duration: 600 });
  };
}
