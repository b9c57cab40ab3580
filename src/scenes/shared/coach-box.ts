// How the coach's box looks: the captain in a disc, his words, a picture under them, the button and the way out.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { watchSource } from '../../ombrel/creatures/figures.ts';
import { WATCH_ROSTER } from '../../td/content/watch.ts';
import { isSmallScreen, type Size } from '../../ui/screen/fit.ts';
import { fitText, legible, textStyle } from '../../ui/text.ts';
import { COLORS, NO_HAND_CURSOR, PANEL } from '../../ui/theme.ts';
import { makeButton, type Button } from '../../ui/widgets/button.ts';
import { lateOmbrel } from '../../ui/widgets/late-figure.ts';
import { drawCreamPanel } from '../../ui/widgets/panels.ts';

type Container = GameObjects.Container;

/** Around its middle. */
export interface CoachArt extends Size {
  c: Container;
}

/**
 * `label` goes to the button as well as to the cue. With `waits` the cue shows in the button's
 * place, and there is no button to press.
 */
interface Shown {
  text: string;
  label: string;
  waits: boolean;
  art: CoachArt | undefined;
  canSkip: boolean;
}

/** `left` is where the words begin, right of the captain's disc. */
const roomy = { leastHeight: 148, discX: 76, discR: 54, left: 150, letters: 20 } as const;
const narrow = { leastHeight: 124, discX: 52, discR: 38, left: 100, letters: 16 } as const;
/**
 * Compared with the width of the box, not of the screen.
 */
const narrowBelow = 760;
/**
 * `right` keeps the words clear of the button: its width of 156, its margin of 18 and 8 between
 * them.
 */
const column = { top: 44, right: 182 } as const;
/** The way out needs more room where letters are larger, and the words begin below it. */
const wayOut = (): Size & { below: number } =>
  isSmallScreen() ? { w: 236, h: 40, below: 14 } : { w: 164, h: 30, below: 0 };
const button = { w: 156, h: 48 } as const;

/**
 * Built once and filled anew for each step. `show` and `reword` change what it holds and mark the
 * layout as stale; `fit` then measures the words, places every part and draws the panel. Until
 * `fit` has run, the parts stand where the last step left them.
 */
export class CoachBox {
  /** Its origin is the upper left corner. */
  readonly view: Container;
  /**
   * What `fit` worked out last. A width of 0 means that the layout is stale.
   */
  size: Size = { w: 0, h: 0 };
  private readonly panel: GameObjects.Graphics;
  private readonly shield: GameObjects.Zone;
  private readonly captain: Container;
  private readonly name: GameObjects.Text;
  private readonly words: GameObjects.Text;
  private readonly next: Button;
  private readonly cue: GameObjects.Text;
  private readonly skip: Button;
  private art: CoachArt | undefined;

  constructor(scene: Scene, on: { next(): void; skip(): void }) {
    const captain = WATCH_ROSTER[0]!;
    this.panel = scene.add.graphics();
    // Covers the whole box once `fit` gives it a size, and takes the presses that would otherwise
    // reach what lies beneath.
    this.shield = scene.add.zone(0, 0, 1, 1).setOrigin(0).setInteractive(NO_HAND_CURSOR);
    this.captain = lateOmbrel(scene, watchSource(captain), {
      x: 0,
      y: 0,
      scale: 0.09,
      facing: 1,
    }).view;
    this.name = scene.add.text(0, 28, captain.name.toUpperCase(), textStyle(15, PANEL.gold, '700'));
    this.words = scene.add.text(0, column.top, '', {
      ...textStyle(20, COLORS.ink, '600'),
      lineSpacing: 4,
    });
    this.next = makeButton(scene, 0, 0, button.w, button.h, '', on.next, { size: 19 });
    // On a phone a long one breaks into two lines.
    const lines = { align: 'center', lineSpacing: -5, wordWrap: { width: button.w - 12 } };
    this.cue = scene.add.text(0, 0, '', { ...textStyle(16, COLORS.inkSoft, '700'), ...lines }).setOrigin(0.5);
    this.skip = makeButton(
      scene,
      0,
      30,
      wayOut().w,
      wayOut().h,
      `${translate('Skip the lesson')}  »`,
      on.skip,
      {
        color: COLORS.slate,
        size: 13,
      },
    );
    // The order is the order of drawing and of input: the panel lies at the bottom, and the shield
    // comes before both buttons, or it would take their presses.
    const parts = [this.panel, this.shield, this.captain, this.name.setOrigin(0, 0.5), this.words];
    this.view = scene.add.container(0, 0, [...parts, this.cue, this.next.setName('coach-next'), this.skip]);
  }

  /** `fit` has to follow. */
  show({ text, label, waits, art, canSkip }: Shown): void {
    this.words.setText(text);
    this.next.setVisible(!waits).setLabel(label);
    // The size is set back before fitting, as the same text object serves each step and would keep
    // the size of an earlier label.
    fitText(this.cue.setVisible(waits).setFontSize(legible(16)).setText(label), button.w - 14, 10);
    this.skip.setVisible(canSkip);
    // The box owns the picture that it was given: the next `show` destroys it, so a caller must
    // not use one twice.
    this.art?.c.destroy();
    this.art = art;
    if (art) this.view.add(art.c);
    // Without this, `fit` at an unchanged width would return early and leave the new words in the
    // old layout.
    this.size = { w: 0, h: 0 };
  }

  /** Other words on the same line; `fit` has to follow. */
  reword(text: string): void {
    this.words.setText(text);
    this.size = { w: 0, h: 0 };
  }

  /** As tall as what it holds needs at this width. */
  fit(w: number): Size {
    if (w === this.size.w) return this.size;
    const { words, art } = this;
    const { leastHeight, discX, discR, left, letters } = w < narrowBelow ? narrow : roomy;
    this.name.setX(left);
    // Size and wrap width have to be set before the height is read below, since both change the
    // number of lines.
    words
      .setX(left)
      .setFontSize(legible(letters, 'sentence'))
      .setWordWrapWidth(w - left - column.right);
    const top = column.top + (this.skip.visible ? wayOut().below : 0);
    const wordsEnd = words.setY(top).height + top;
    // On a roomy box, words 60 high that start at 44 end at 104. With 24 below them that makes
    // 128, so the least height of 148 holds. A picture 100 high adds 112 and makes it 240.
    const h = Math.max(leastHeight, wordsEnd + (art ? art.h + 12 : 0) + 24);
    art?.c.setPosition(left + art.w / 2, wordsEnd + 12 + art.h / 2);
    // The middle of the button, which lies 18 from the right and lower edges. The cue shares it,
    // so the two can trade places.
    const [x, y] = [w - 18 - button.w / 2, h - 18 - button.h / 2];
    this.next.setPosition(x, y - 2);
    this.cue.setPosition(x, y);
    this.skip.setX(w - 14 - wayOut().w / 2);
    // The figure shrinks with its disc: full scale on a roomy box, 38 / 54 or about 0.7 on a
    // narrow one.
    this.captain.setPosition(discX + 0.1 * discR, h / 2 + 0.63 * discR).setScale(discR / roomy.discR);
    this.shield.setSize(w, h);

    // Cleared first, or each new layout would be drawn over the last one.
    const g = this.panel.clear();
    drawCreamPanel(g, 0, 0, w, h);
    g.lineStyle(3, COLORS.gold, 0.95).strokeRoundedRect(4, 4, w - 8, h - 8, 15);
    g.fillStyle(COLORS.creamDark).fillCircle(discX, h / 2, discR);
    g.lineStyle(3, COLORS.outline, 0.35).strokeCircle(discX, h / 2, discR);
    // A sunken field where the button would be, drawn only while the cue shows. `show` has to set
    // that before `fit` runs.
    if (this.cue.visible) {
      const well = [x - button.w / 2, y - button.h / 2, button.w, button.h, 12] as const;
      g.fillRoundedRect(...well)
        .lineStyle(2, COLORS.outline, 0.3)
        .strokeRoundedRect(...well);
    }
    this.size = { w, h };
    return this.size;
  }
}
