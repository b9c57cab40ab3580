// One drawing of the tournament screen. It is thrown away whole, with its timers and tips, when there is news.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { omenEffectText, type Omen } from '../../td/content/omens.ts';
import { splitGlyph } from '../../ui/drawing/glyphs.ts';
import { addTitleText } from '../../ui/drawing/headings.ts';
import { Pen, type Lettering } from '../../ui/drawing/pen.ts';
import type { Area } from '../../ui/screen/fit.ts';
import { fitText } from '../../ui/text.ts';
import { villageButton } from '../../ui/widgets/nav-button.ts';
import { explain } from '../../ui/widgets/press.ts';
import { drawCreamPanel, framePanel } from '../../ui/widgets/panels.ts';
import { makeScrollArea, type ScrollArea } from '../../ui/widgets/scroll.ts';
import { goTo } from '../routes.ts';
import type { TournamentFlow, View } from './flow.ts';
import { inks, panelEdge, TOURNEY_PANEL as panel } from './layout.ts';
import { comeIn, move } from './motion.ts';
import { iconText, penAt } from './pieces.ts';
import { formatCountdown } from './times.ts';

export interface Heading {
  title: string;
  icon: string;
  /** Otherwise the way back leads to the village. */
  back?: { label: string; view: View };
  /** What the top of the panel keeps free of the body. */
  inset?: number;
}

const tipWidth = 330;
const tipMs = 3500;

export class Page {
  /** What stands still, in the design frame. */
  readonly frame: Pen;
  /** What scrolls, from the panel's upper left corner. */
  readonly body: Pen;
  readonly scroll: ScrollArea;
  readonly leave: () => void;
  private readonly view: GameObjects.Container;
  private tip: GameObjects.Container | undefined;
  private entered = 0;

  constructor(
    readonly flow: TournamentFlow,
    { title, icon, back, inset = panelEdge }: Heading,
  ) {
    const { scene, root } = flow.screen;
    this.view = scene.add.container();
    root.addAt(this.view, 0);
    const ground = new Pen(this.view);
    ground.add(framePanel(ground.g, panel.x, panel.y, panel.w, panel.h));
    this.frame = penAt(ground, 0, 0);
    this.scroll = makeScrollArea(scene, { ...panel, y: panel.y + inset, h: panel.h - inset - panelEdge });
    this.body = new Pen(this.scroll.content);
    ground.add(this.scroll.view);

    this.leave = () => (back ? flow.go(back.view) : goTo(scene, 'Home'));
    this.frame.add(villageButton(scene, this.leave, back?.label));
    const letters = this.frame.add(addTitleText(scene, 662, 42, title, 34)).list as GameObjects.Text[];
    for (const layer of letters) fitText(layer, 760, 20);
    this.frame.icon(icon, 662 - letters[0]!.width / 2 - 30, 42, 48);
  }

  destroy(): void {
    this.view.destroy();
  }

  /** A part of the body with its own origin. Such parts come in one after another when a view opens. */
  block(x: number, y: number): Pen {
    const pen = penAt(this.body, x, y);
    if (this.flow.firstPaint) comeIn(pen.view, this.entered++);
    return pen;
  }

  /** Now, and again and again for as long as the page stands. */
  every(delay: number, callback: () => void): void {
    const timer = this.body.scene.time.addEvent({ delay, loop: true, callback });
    this.view.once('destroy', () => timer.remove());
    callback();
  }

  /** A text that counts down to a time on the server's clock. */
  countdown(
    pen: Pen,
    x: number,
    y: number,
    until: number,
    size: number,
    words: (left: string) => string,
    lettering: Lettering,
  ): void {
    const line = (): string => {
      const left = until - this.flow.now;
      return left > 0 ? words(formatCountdown(left)) : formatCountdown(left);
    };
    const text = iconText(pen, x, y, line(), size, lettering);
    this.every(1000, () => text.setText(splitGlyph(line()).words));
  }

  /**
   * An affliction that explains itself under the pointer, to a finger, and to the keys if it does nothing else. A choice
   * cannot be taken back: a finger's first tap reads, and `again` says what the next one does.
   */
  omenZone(
    pen: Pen,
    area: Area,
    omen: Omen,
    choice?: { choose: () => void; again: string },
  ): GameObjects.Zone {
    const showAWhile = (): void => {
      const tip = this.showTip(omen, zone);
      pen.scene.time.delayedCall(tipMs, () => tip.destroy());
    };
    const zone: GameObjects.Zone = pen.press(area, omen.id, choice?.choose ?? showAWhile);
    const hide = (): void => void this.tip?.destroy();
    const show = (): void => {
      const { wasTouch } = pen.scene.input.activePointer;
      this.showTip(omen, zone, wasTouch ? choice?.again : undefined);
    };
    explain(pen.scene, zone, { show, hide, readFirst: choice !== undefined });
    return zone;
  }

  private showTip(omen: Omen, over: GameObjects.Zone, hint?: string): GameObjects.Container {
    this.tip?.destroy();
    const pen = new Pen(this.body.scene.add.container());
    this.view.add(pen.view);
    const lines = { from: 'left', wrap: tipWidth - 28 } as const;
    pen.text(14, 22, omen.name, 18, { bold: true, from: 'left', fit: 232 });
    const color = omen.boon ? inks.green : inks.red;
    pen.text(tipWidth - 14, 22, translate(omen.boon ? 'boon' : 'ill'), 15, {
      bold: true,
      from: 'right',
      color,
    });
    const effect = pen.text(14, 38, omenEffectText(omen), 16, lines);
    const sign = pen.text(14, effect.y + effect.height + 6, omen.omen, 15, { ...lines, color: inks.soft });
    let h = sign.setFontStyle('italic 500').y + sign.height + 14;
    if (hint) h = pen.text(14, h - 6, hint, 15, { ...lines, bold: true }).height + h + 8;
    drawCreamPanel(pen.g, 0, 0, tipWidth, h, { radius: 14 });

    const { tx, ty } = over.getWorldTransformMatrix();
    const at = this.view.getLocalPoint(tx, ty);
    const above = at.y - over.height / 2 - 10 - h;
    const x = Math.min(panel.x + panel.w - tipWidth, Math.max(panel.x, at.x - tipWidth / 2));
    this.tip = pen.view.setPosition(x, above >= 70 ? above : at.y + over.height / 2 + 10);
    return move(this.tip.setAlpha(0), { alpha: 1, duration: 140 });
  }
}
