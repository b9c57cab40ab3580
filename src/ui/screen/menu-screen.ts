// What all screens between fights begin with: a dimmed backdrop, a title, the way back, a frame that fits, and keys.
import type { GameObjects, Scene } from 'phaser';
import { admitInput } from '../../render/admit-input.ts';
import { playMusic, sfx, type Track } from '../audio.ts';
import { addTitleText } from '../drawing/headings.ts';
import { hasTexture } from '../drawing/pictures.ts';
import { fitText, legible, textStyle } from '../text.ts';
import { villageButton } from '../widgets/nav-button.ts';
import { topDialog } from './dialog-stack.ts';
import { coverImage, FRAME } from './fit.ts';
import { addFrameLayer } from './frame-layer.ts';
import { addKeyStops, type KeyStops } from './key-stops.ts';
import { markSceneBusy, markSceneReady } from './ready.ts';
import { beginSceneVisit, type Visit } from './visit.ts';

type Container = GameObjects.Container;

export const nightColor = 0x0b0b12;

/** The line below a screen's title, and whatever else is said on the backdrop in passing. */
export const aboutLine = { y: 80, size: 17, color: '#f2e6c8' } as const;

export interface MenuScreenOptions {
  title?: string;
  titleSize?: number;
  /** A line below the title. */
  about?: string;
  /** Key of the picture behind everything; `null` for a screen that draws its own. */
  backdrop?: string | null;
  /** How dark the picture is made. */
  veil?: number;
  /** `null` lets what is playing play on. */
  music?: Track | null;
  /** The plank in the corner, which reads "Village" unless it has a label. Escape takes the same way. */
  back?: { go(): void; label?: string } | null;
  /** Where `say` writes, by its middle. */
  note?: { x: number; y: number; w: number };
}

/** One visit to a screen. The next visit has another. */
export interface MenuScreen extends Visit {
  readonly scene: Scene;
  /** Everything of the screen goes in here, in units of the design frame. */
  readonly root: Container;
  readonly backdrop: GameObjects.Image | undefined;
  readonly keys: KeyStops;
  /** Canvas pixels for each unit. */
  unit(): number;
  /** Changes the line below the title. */
  setAbout(text: string): void;
  /** One line to the player, which fades again; a new one takes the place of the old. */
  say(text: string, bad?: boolean): void;
  /** Runs now and whenever the canvas has changed, after the frame has been fitted. */
  onLayout(place: () => void): void;
  /** Everything is there to be seen: screenshots and browser tests wait for this. */
  ready(): void;
}

export function openMenuScreen(scene: Scene, options: MenuScreenOptions = {}): MenuScreen {
  const { title, titleSize = 32, backdrop = 'splash_a', veil = 0.72, music = 'home', back } = options;
  const { key } = scene.scene;
  const visit = beginSceneVisit(scene);
  markSceneBusy(key);
  visit.onLeave(() => markSceneBusy(key));

  const onLayout = (place: () => void): void => {
    if (!visit.open) return;
    place();
    scene.scale.on('resize', place);
    visit.onLeave(() => scene.scale.off('resize', place));
  };

  scene.cameras.main.setBackgroundColor(nightColor);
  const picture =
    backdrop !== null && hasTexture(scene, backdrop) ? scene.add.image(0, 0, backdrop) : undefined;
  const shade =
    picture && veil > 0 ? scene.add.rectangle(0, 0, 1, 1, nightColor, veil).setOrigin(0) : undefined;
  onLayout(() => {
    const { width, height } = scene.scale;
    if (picture) coverImage(picture, width, height);
    shade?.setSize(width, height);
  });

  const root = addFrameLayer(scene);
  if (title !== undefined) root.add(addTitleText(scene, FRAME.w / 2, 46, title, titleSize));
  const about = scene.add
    .text(FRAME.w / 2, aboutLine.y, '', textStyle(aboutLine.size, aboutLine.color))
    .setOrigin(0.5);
  root.add(about);
  const setAbout = (text: string): void =>
    void fitText(about.setFontSize(legible(aboutLine.size)).setText(text), 1190, 12);
  setAbout(options.about ?? '');
  if (back) {
    root.add(villageButton(scene, back.go, back.label));
    leaveOnEscape(scene, back.go);
  }
  if (music !== null) playMusic(music);

  return {
    scene,
    root,
    backdrop: picture,
    keys: addKeyStops(scene),
    get open() {
      return visit.open;
    },
    onLeave: visit.onLeave,
    whileHere: visit.whileHere,
    unit: () => root.scaleX,
    setAbout,
    say: makeNote(scene, root, options.note),
    onLayout,
    ready: () => {
      if (!visit.open) return;
      admitInput(scene);
      markSceneReady(key);
    },
  };
}

/** Unless Escape closes a dialog. */
export function leaveOnEscape(scene: Scene, leave: () => void): void {
  scene.input.keyboard?.on('keydown-ESC', ({ repeat }: KeyboardEvent) => {
    if (repeat || topDialog(scene)) return;
    sfx.tick();
    leave();
  });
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
    if (!text.active) return;
    scene.tweens.killTweensOf(text);
    root.bringToTop(text);
    text
      .setText(words)
      .setFontSize(legible(16))
      .setColor(bad ? '#ff8a7a' : '#c8f0b8');
    fitText(text.setPosition(x, y).setAlpha(1), w, 12);
    scene.tweens.add({ targets: text, y: y - 4, duration: 120, yoyo: true });
    scene.tweens.add({ targets: text, alpha: 0, delay: 4200, duration: 600 });
  };
}
