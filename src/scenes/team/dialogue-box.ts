// The box at the bottom in which a villager's line is typed out beside their face.
import type { GameObjects } from 'phaser';
import { findSpeaker } from '../../ombrel/creatures/speakers.ts';
import { Pen, redrawn } from '../../ui/drawing/pen.ts';
import { textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { drawCreamPanel } from '../../ui/widgets/panels.ts';
import { spinner } from '../../ui/widgets/spinner.ts';
import { addSpeakerFace, drawFaceWindow, drawNamePlate } from '../shared/speaker-face.ts';
import { TEAM_DIALOGUE_BOX as box } from './layout.ts';

const charsPerSec = 55;
const disc = { x: box.x + 72, y: box.y + box.h / 2, r: 46 } as const;
const column = { x: box.x + 150, y: box.y + 24, w: box.w - 176, h: box.h - 32 } as const;

/**
 * `say` measures and wraps the whole line first, then empties the text object; `update` must be
 * called with the elapsed time to type it out again. A new `say` drops whatever was still being
 * typed.
 */
export class DialogueBox {
  readonly view: GameObjects.Container;
  private readonly words: GameObjects.Text;
  private readonly showSpeaker: (who: string) => void;
  /** Broken into lines beforehand, so that no word jumps while it is typed. */
  private fullText = '';
  /**
   * Keeps fractions: a 16 ms frame adds only 0.88 of a character, which would be lost if it were
   * rounded down each time.
   */
  private shown = 0;

  constructor(parent: GameObjects.Container) {
    const { scene } = parent;
    this.view = scene.add.container();
    parent.add(this.view);
    const pen = new Pen(this.view);
    drawCreamPanel(pen.g, box.x, box.y, box.w, box.h);
    const style = { ...textStyle(19, COLORS.ink), lineSpacing: 4 };
    this.words = pen.add(scene.add.text(column.x, column.y, '', style));
    this.showSpeaker = redrawn(this.view, drawSpeaker);
  }

  /** Takes the place of the last line at once. */
  say(who: string, text: string): void {
    const { words } = this;
    this.showSpeaker(who);
    let size = 19;
    words.setFontSize(size).setWordWrapWidth(column.w).setText(text);
    // Each smaller size wraps anew, so the height is read again on every turn. At 12 it stops,
    // even if the text is still too high.
    while (words.height > column.h && size > 12) words.setFontSize(--size);
    // Has to come before the text is emptied and the wrap width removed, since the breaks depend
    // on both and on the final font size.
    this.fullText = words.getWrappedText().join('\n');
    this.shown = 0;
    words.setText('').setWordWrapWidth(null);
  }

  update(elapsedMs: number): void {
    if (this.shown >= this.fullText.length) return;
    this.shown += (elapsedMs / 1000) * charsPerSec;
    this.words.setText(this.fullText.slice(0, Math.floor(this.shown)));
  }
}

function drawSpeaker(pen: Pen, who: string): void {
  const { g, scene } = pen;
  const { name, color } = findSpeaker(who);
  drawFaceWindow(g, disc, color);
  const label = pen.text(0, box.y - 1, name.toUpperCase(), 14, { bold: true });
  const w = Math.max(90, label.width + 26);
  // The label's width is known only once it exists, so it is placed afterwards: a width of 100
  // gives a plate of 126 and puts the label 63 from its left edge.
  label.setX(box.x + 144 + w / 2);
  drawNamePlate(g, box.x + 144, box.y - 14, w, color);

  const waiting = pen.add(spinner(scene, disc.x, disc.y, 18, COLORS.slate, 0.8));
  const face = addSpeakerFace(scene, who, { ...disc, r: 40 });
  pen.add(face.view);
  // The spinner holds the disc until the face has arrived, which may be without a figure to
  // animate.
  void face.arrived.then((figure) => {
    waiting.destroy();
    if (who === 'shaman') figure?.setAnimation(0, 'action/idle/random-01', true);
  });
}
