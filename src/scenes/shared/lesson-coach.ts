// The captain walks the player through a list of lines: a box with his words, and a ring round what he talks about.
import type { GameObjects, Scene, Time } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { waitUntilNoticed } from '../../render/noticed.ts';
import { sfx } from '../../ui/audio.ts';
import type { LessonAnchor, LessonLine } from '../../ui/lessons/lesson-lines.ts';
import { FRAME, type Area, type Size } from '../../ui/screen/fit.ts';
import { COLORS } from '../../ui/theme.ts';
import { CoachBox, type CoachArt } from './coach-box.ts';
import type { LessonExit } from './lesson-exit.ts';

/** For a layer of its own: over a screen, under its dialogs. */
export const coachDepth = 110;

const edgeRoom = 26;
const checkEveryMs = 250;

export interface RingSpot {
  x: number;
  y: number;
  r?: number;
  /** The ring leaves the price under a button free. */
  priced?: boolean;
}

/** Of a whole turn, in radians. */
const priceGap = 1.5;

export interface CoachOptions {
  lines: readonly LessonLine[];
  skip?: LessonExit;
  side?: 'top' | 'bottom';
  align?: 'left' | 'centre' | 'right';
  width?: number;
  /** Where in its parent the box may be; otherwise anywhere in the design frame. */
  space?(): Size & { x?: number };
  /** In the parent's space. */
  spot?(anchor: LessonAnchor): RingSpot | readonly RingSpot[] | undefined;
  art?(show: NonNullable<LessonLine['show']>): CoachArt | undefined;
  onLine?(line: LessonLine, index: number): void;
  /** Whether the errand of a waiting line is done. */
  done?(anchor: LessonAnchor): boolean;
  /** What he says instead of a waiting line, now that its errand has come so far. Any other line about it is passed. */
  progress?(anchor: LessonAnchor): string | undefined;
  /** After the last line. The coach stays until it is destroyed. */
  onDone?(): void;
}

/** It ends with its parent, if not before. */
export class LessonCoach {
  private index = 0;
  private said = '';
  private readonly view: GameObjects.Container;
  private readonly ring: GameObjects.Graphics;
  private readonly box: CoachBox;
  private readonly timer: Time.TimerEvent;

  constructor(
    scene: Scene,
    parent: GameObjects.Container,
    private readonly options: CoachOptions,
  ) {
    this.ring = scene.add.graphics();
    this.box = new CoachBox(scene, {
      next: () => this.current()?.waits || this.advance(),
      skip: () => options.skip?.when() && options.skip.go(),
    });
    this.view = scene.add.container(0, 0, [this.ring, this.box.view]).setDepth(coachDepth);
    parent.add(this.view);

    this.timer = scene.time.addEvent({ delay: checkEveryMs, loop: true, callback: () => this.check() });
    scene.events.on('update', this.drawRing, this);
    scene.scale.on('resize', this.layout, this);
    this.view.once('destroy', () => {
      this.timer.remove();
      scene.events.off('update', this.drawRing, this);
      scene.scale.off('resize', this.layout, this);
    });
    this.show();
  }

  current(): LessonLine | undefined {
    return this.view.active ? this.options.lines[this.index] : undefined;
  }

  advance(): void {
    if (!this.current()) return;
    sfx.tick();
    this.moveOn();
  }

  /** Where the box is, in the parent's space. */
  rect(): Area | undefined {
    if (!this.view.active) return undefined;
    const { x, y } = this.box.view;
    return { x, y, ...this.box.size };
  }

  stepAside(hidden: boolean): void {
    this.box.view.setVisible(!hidden);
  }

  layout(): void {
    if (!this.view.active) return;
    const { side, align, width = 980 } = this.options;
    const space = { x: 0, ...(this.options.space?.() ?? FRAME) };
    const { w, h } = this.box.fit(Math.min(width, space.w - 56));
    const free = space.w - w;
    this.box.view.setPosition(
      space.x + (align === 'left' ? edgeRoom : align === 'right' ? free - edgeRoom : free / 2),
      side === 'top' ? edgeRoom : space.h - edgeRoom - h,
    );
  }

  destroy(): void {
    this.view.destroy();
  }

  private moveOn(): void {
    this.index += 1;
    if (this.current()) this.show();
    else this.options.onDone?.();
  }

  private show(): void {
    const line = this.current();
    if (!line) return;
    if (this.isErrandDone(line)) return this.moveOn();
    const { lines, skip, art, onLine } = this.options;
    const onwards = this.index === lines.length - 1 ? translate('Right') : translate('Next');
    this.box.show({
      text: line.text,
      label: line.waits ? (line.cue ?? translate('waiting...')) : onwards,
      waits: line.waits ?? false,
      art: line.show && art?.(line.show),
      canSkip: skip?.when() ?? false,
    });
    this.said = line.text;
    this.layout();
    onLine?.(line, this.index);
  }

  private isErrandDone({ waits, at }: LessonLine): boolean {
    return Boolean(waits && at && this.options.done?.(at));
  }

  private check(): void {
    const line = this.current();
    if (!line) return;
    if (this.isErrandDone(line)) return this.goOnAlone();
    const text = line.at && this.options.progress?.(line.at);
    if (!text || text === this.said) return;
    if (!line.waits) return this.goOnAlone();
    this.said = text;
    this.box.reword(text);
    this.layout();
  }

  /** The next line must not be pressed away unread by what was meant for the errand. */
  private goOnAlone(): void {
    this.advance();
    if (this.current()) waitUntilNoticed(this.box.view);
  }

  private drawRing(now: number): void {
    const g = this.ring.clear();
    const anchor = this.current()?.at;
    const pulse = Math.sin(now / 420);
    for (const { x, y, r = 60, priced } of [(anchor && this.options.spot?.(anchor)) ?? []].flat()) {
      const radius = r + 4 * pulse;
      const gap = priced ? priceGap : 0;
      const stroke = (width: number, color: number, alpha: number, at: number): void => {
        g.lineStyle(width, color, alpha).beginPath();
        g.arc(x, y, at, (Math.PI + gap) / 2, (5 * Math.PI - gap) / 2).strokePath();
      };
      stroke(9, COLORS.outline, 0.35, radius);
      stroke(5, COLORS.gold, 0.75 + 0.2 * pulse, radius);
      stroke(2, COLORS.gold, 0.35, radius + 9);
    }
  }
}
