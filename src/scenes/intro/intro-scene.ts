// A story told line by line: a picture, who speaks, and what they say. Without one of its own it tells how the road
// north began.
import type Phaser from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { markStorySeen } from '../../net/device/journey.ts';
import { findSpeaker } from '../../ombrel/creatures/speakers.ts';
import { dropPicture } from '../../render/pictures.ts';
import { sfx } from '../../ui/audio.ts';
import { coverImage } from '../../ui/screen/fit.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { fitText, legible, rimmedStyle, textStyle } from '../../ui/text.ts';
import { COLORS, THEME } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { getCaptain, type Captain } from '../shared/captain.ts';
import { INTRO_STORY, type Beat, type Line } from './intro-story.ts';
import { goTo } from '../routes.ts';
import { addSpeakerFace, drawFaceWindow, drawNamePlate } from '../shared/speaker-face.ts';
import { ScreenScene } from '../screen-scene.ts';

type Graphics = Phaser.GameObjects.Graphics;

const boxArea = { x: 120, y: 480, w: 1040, h: 200 } as const;
const faceSpot = { x: 216, y: 580, r: 58 } as const;
/**
 * `size` is where the lettering starts, `least` where shrinking stops, and `h` the height a
 * wrapped line may fill.
 */
const textArea = { x: 296, y: 508, w: 840, size: 25, least: 16, h: 156 } as const;
const tagArea = { x: 290, y: 466, h: 26 } as const;
const lettersASecond = 55;
/** So that the click which opened the story does not turn its first page. */
const armedMs = 400;
/**
 * Animations to loop once a speaker's figure has arrived; a speaker without an entry keeps the one
 * it came with.
 */
const idles: Readonly<Record<string, string>> = { shaman: 'action/idle/random-01' };

/**
 * `beat` and `line` form a cursor into the story. next() moves it, showLine() prepares the text
 * under it, update() types that text out, and advance() either completes the typing or calls
 * next(). Running off the last beat ends in finish(), as do Skip and Escape.
 */
export class IntroScene extends ScreenScene<'Intro'> {
  private beat = 0;
  private line = -1;
  /**
   * The current line split into characters, with its line breaks already among them.
   */
  private fullText: readonly string[] = [];
  /**
   * How many characters are out; it carries fractions from frame to frame.
   */
  private shown = 0;
  private typing = false;
  private armedAt = 0;
  private captain!: Captain;
  private readonly faces = new Map<string, Phaser.GameObjects.Container>();

  private screen!: MenuScreen;
  private backdrop: Phaser.GameObjects.Image | undefined;
  private box!: Graphics;
  private face!: Graphics;
  private speaker!: Phaser.GameObjects.Text;
  private words!: Phaser.GameObjects.Text;

  constructor() {
    super('Intro');
  }

  /**
   * An empty list counts as no story, so the village's own is told then too.
   */
  private get beats(): readonly Beat[] {
    return this.start.beats?.length ? this.start.beats : INTRO_STORY;
  }

  protected override pictures(): string[] {
    return this.beats.map(({ bg }) => bg);
  }

  create(): void {
    // Phaser keeps the scene object between visits and the field initialisers run only once, so
    // whatever a former visit left behind is reset here.
    this.beat = 0;
    this.line = -1;
    this.faces.clear();
    this.armedAt = this.time.now + armedMs;
    this.captain = getCaptain(this);
    this.backdrop = undefined;
    this.screen = this.openScreen({ backdrop: null, music: null, back: null });
    // Every key turns the page.
    this.screen.keys.on = false;
    // The pictures are added to the scene itself, later than the root and at depth 0; without this
    // each new one would cover the text box.
    this.screen.root.setDepth(10);
    this.buildBox();
    this.listen();
    this.screen.onLayout(() => this.layout());
    // Its paintings take 40 MB, and no other scene shows them.
    this.screen.onLeave(() => INTRO_STORY.forEach(({ bg }) => dropPicture(this, bg)));
    // next() changes the picture only when it enters a further beat, so the first one is put up by
    // hand.
    this.showBackdrop();
    this.next();
    // Not awaited: the first line starts typing while faces are still loading.
    void this.callFaces();
  }

  // --- The page ---

  private buildBox(): void {
    const { x, y, w, h } = boxArea;
    this.box = this.add.graphics();
    const frame = framePanel(this.box, x, y, w, h);
    this.face = this.add.graphics();
    this.speaker = this.add
      .text(0, tagArea.y + tagArea.h / 2, '', textStyle(13, '#1e1f2b', '700'))
      .setOrigin(0.5);
    this.words = this.add.text(textArea.x, textArea.y, '', {
      ...textStyle(textArea.size, COLORS.ink),
      wordWrap: { width: textArea.w },
      lineSpacing: 6,
    });
    const touch = this.sys.game.device.input.touch;
    const hint = touch
      ? translate('Tap to continue')
      : translate('SPACE / click to continue      ESC to skip');
    const foot = this.add.text(640, 702, hint, rimmedStyle(16, THEME.text, 4)).setOrigin(0.5);
    const skip = (): void => {
      sfx.tick();
      this.finish();
    };
    const button = makeButton(this, 1188, 36, 148, 40, translate('Skip'), skip, {
      color: COLORS.slate,
      size: 16,
    });
    // The order is the drawing order. The name must come after `face`, since its plate is drawn
    // into that same Graphics.
    this.screen.root.add([this.box, ...frame, this.face, this.speaker, this.words, foot, button]);
  }

  private layout(): void {
    if (this.backdrop) coverImage(this.backdrop, this.scale.width, this.scale.height);
  }

  /**
   * Fades the beat's picture in over the old one, which is destroyed only when the new one is
   * opaque, so no gap shows. If the texture is missing, the old picture goes at once and the
   * background stays bare.
   */
  private showBackdrop(): void {
    const old = this.backdrop;
    const key = this.beats[this.beat]?.bg ?? '';
    this.backdrop = hasTexture(this, key) ? this.add.image(0, 0, key).setAlpha(0) : undefined;
    const onComplete = (): void => old?.destroy();
    if (!this.backdrop) {
      onComplete();
      return;
    }
    // The layout handler has not seen the new image yet, so it is sized before it appears.
    this.layout();
    this.tweens.add({ targets: this.backdrop, alpha: 1, duration: 500, onComplete });
  }

  // --- Who speaks ---

  private async callFaces(): Promise<void> {
    const { screen } = this;
    // A set, so that somebody who speaks in several beats gets a single face.
    const speakers = new Set(this.beats.flatMap(({ lines }) => lines.map(({ who }) => who)));
    const coming = [...speakers].map(async (who) => {
      const look = who === 'captain' ? this.captain.source : undefined;
      const { view, arrived } = addSpeakerFace(this, who, faceSpot, look);
      screen.root.add(view);
      // Runs before the first await, so by the time `map` returns every speaker has an entry and
      // the showFace() below can already pick the right one.
      this.faces.set(who, view);
      const figure = await arrived;
      const idle = idles[who];
      if (idle && figure?.findAnimation(idle)) figure.setAnimation(0, idle, true);
    });
    this.showFace();
    await screen.whileHere(Promise.all(coming));
    screen.ready();
  }

  /**
   * Called again for each line; faces other than the speaker's are hidden, as they all share one
   * spot.
   */
  private showFace(): void {
    for (const [who, face] of this.faces) face.setVisible(who === this.current()?.who);
  }

  // --- The lines ---

  private current(): Line | undefined {
    // Undefined before the first line and past the end of a beat or of the story; next() steers by
    // that.
    return this.beats[this.beat]?.lines[this.line];
  }

  private next(): void {
    this.line += 1;
    if (!this.current()) {
      this.beat += 1;
      this.line = 0;
      if (!this.current()) {
        this.finish();
        return;
      }
      this.showBackdrop();
    }
    this.showLine();
  }

  private showLine(): void {
    const { who, text } = this.current()!;
    const isCaptain = who === 'captain';
    const { name, color } = isCaptain ? { name: this.captain.name, color: COLORS.gold } : findSpeaker(who);
    const said = text.replaceAll('{captain}', this.captain.name);
    // Measured whole, so that the letters stay where they are typed.
    this.words.setFontSize(textArea.size).setText(said);
    // Goes down from 25 one step at a time until the text fits into 156, and stops at 16 even if
    // it is still too tall. The size is set back to 25 beforehand, because the line before may
    // have shrunk it.
    for (let size = textArea.size; this.words.height > textArea.h && size > textArea.least; size--)
      this.words.setFontSize(size - 1);
    // Fixes the wrapping of the finished text, so a word does not start on one row and jump to the
    // next while it is typed. Spreading splits by code point, which keeps surrogate pairs whole.
    this.fullText = [...this.words.getWrappedText(said).join('\n')];
    this.words.setText('');
    this.shown = 0;
    this.typing = true;
    this.drawSpeaker(name, color, who === 'narrator');
    this.showFace();
  }

  private drawSpeaker(name: string, color: number, narrator: boolean): void {
    // Clearing also wipes the former name plate, so window and plate are both drawn anew for each
    // line.
    drawFaceWindow(this.face.clear(), faceSpot, color, narrator ? 0x2b3552 : undefined);
    const size = legible(13);
    this.speaker.setFontSize(size).setText(name.toUpperCase());
    // Nine units per letter at size 13, scaled with the size, plus 26 for the ends. At size 13
    // eight letters give 98, while seven give 89 and are raised to 90.
    const w = Math.max(90, (9 / 13) * size * [...name].length + 26);
    fitText(this.speaker.setX(tagArea.x + w / 2), w - 12, 9);
    drawNamePlate(this.face, tagArea.x, tagArea.y, w, color);
  }

  override update(_time: number, delta: number): void {
    if (!this.typing) return;
    // A frame of 16 ms adds 0.88 of a letter, so the fraction has to be kept or slow typing would
    // stall.
    this.shown += (delta / 1000) * lettersASecond;
    this.type();
  }

  private type(): void {
    const { length } = this.fullText;
    this.typing = this.shown < length;
    this.words.setText(this.fullText.slice(0, Math.floor(this.shown)).join(''));
  }

  // --- What the player does ---

  private listen(): void {
    // Escape leaves at once, even before the pages are armed. Repeats are ignored so that a held
    // key does not race through the story.
    this.input.keyboard?.on('keydown', ({ key, repeat }: KeyboardEvent) => {
      if (key === 'Escape') this.finish();
      else if (!repeat) this.advance();
    });
    // Only a press that hits nothing interactive turns the page; otherwise pressing Skip would
    // advance as well.
    this.input.on('pointerdown', (_: Phaser.Input.Pointer, hits: unknown[]) => {
      if (hits.length === 0) this.advance();
    });
  }

  /**
   * The first press completes a line that is still being typed, the next one moves on.
   */
  private advance(): void {
    if (this.time.now < this.armedAt) return;
    if (this.typing) {
      this.shown = this.fullText.length;
      this.type();
      return;
    }
    sfx.tick();
    this.next();
  }

  private finish(): void {
    // Compares the array itself, so only the village's own story is marked as seen, not one handed
    // in by the caller. The caller may also name the scene that follows; without that it is the
    // map.
    if (this.beats === INTRO_STORY) markStorySeen();
    const { then = 'Map', thenData = {} } = this.start;
    goTo(this, then, thenData);
  }
}
