// What is said during a fight.
import { sfx } from '../../../ui/audio.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { clipNames, playClip, playsClip } from '../../../ombrel/clips.ts';
import { Toast } from '../hud/toast.ts';
import type { BattleUnit } from '../units.ts';
import { Bubbles, type Speaker } from './bubbles.ts';
import { isSmallTalk, readingMs, Remarks, shownMs, type Remark } from './remarks.ts';

/**
 * What a line is about: a quiet ground shows only some kinds, and small talk gives way to the rest. A `newcomer` is a wave
 * that brings a monster for the first time.
 */
export type LineKind = 'wave' | 'newcomer' | 'moonshards' | 'smallTalk' | 'other';

export interface LoggedLine {
  text: string;
  wave: number;
}

const longestLog = 200;
const toastMs = 2600;

export class Speech implements BattleUnit {
  /** Oldest first. */
  readonly shamanLog: LoggedLine[] = [];
  private readonly bubbles: Bubbles;
  private readonly toast: Toast;
  private readonly remarks = new Remarks();
  private readonly hero: Speaker = { tail: () => this.battle.hero.barsTop };

  constructor(private readonly battle: BattleScene) {
    this.bubbles = new Bubbles(battle);
    this.toast = new Toast(battle);
  }

  frame(time: number): void {
    const remark = this.battle.running ? this.remarks.next(time) : undefined;
    if (remark) this.voice(remark, !isSmallTalk(remark));
    this.bubbles.follow();
    this.toast.place();
  }

  destroy(): void {}

  // --- Lines ---------------------------------------------------------------------------------------------

  /**
   * Answers and warnings: at once, in place of whatever is being said. `alone` marks a line that only the shaman says:
   * where there is none, it is not said.
   */
  say(text: string, alone = false, kind: LineKind = 'other'): void {
    if (alone && !this.hasShaman) return;
    this.logLine(text);
    this.voice({ text, alone, kind });
  }

  /** What is said once only, and so must be read: as soon as the line before it could be. */
  explain(text: string): void {
    this.logLine(text);
    this.remarks.addFirst({ text, alone: false, kind: 'other' });
  }

  /** News that answers nobody and warns of nothing: it waits until the line before it could be read. */
  remark(text: string, alone = false, kind: LineKind = 'other'): void {
    if (alone && !this.hasShaman) return;
    this.logLine(text);
    this.remarks.add({ text, alone, kind }, this.battle.time.now);
  }

  /** Jokes and what happens all the time: said when there is nothing else to read, and otherwise left out. */
  chat(text: string, alone = true): void {
    if (alone && !this.hasShaman) return;
    this.remarks.add({ text, alone, kind: 'smallTalk' }, this.battle.time.now);
  }

  private get hasShaman(): boolean {
    return this.battle.villagers.shaman !== undefined || this.battle.hasShaman();
  }

  private voice(remark: Remark, comesBack = false): void {
    const { battle } = this;
    const { text, alone, kind } = remark;
    if (kind === 'smallTalk') this.logLine(text);
    const aloud = battle.sayAloud(text, kind);
    // Who watches the other side of a recording would read the lines as that village's.
    if (aloud === undefined || (!battle.mode.canAct && !battle.viewsOwn)) return;
    this.sayOnly(aloud, alone);
    this.remarks.spoken(aloud, battle.time.now, comesBack ? remark : undefined);
  }

  /** What the player asked for cannot be done, and this is why. */
  refuse(why: string): void {
    sfx.nope();
    const { w, h } = hudFrame;
    if (!this.battle.panels.covers({ x: 0, y: 0, w, h })) {
      this.say(why);
      return;
    }
    // A panel could hide the shaman's bubble.
    this.logLine(why);
    this.showToast(why, Math.max(toastMs, readingMs(why)), 700);
  }

  /** Without writing it down. */
  sayOnly(text: string, alone = false): void {
    const { battle } = this;
    const { shaman } = battle.villagers;
    // A lesson's box covers the shaman: her remarks are left out, and what matters stands under the box.
    const hidden = battle.keepClear() !== undefined;
    if (!shaman || hidden || this.bubbles.isCovered(shaman)) {
      if (!alone || (battle.hasShaman() && !hidden))
        this.showToast(text, Math.max(toastMs, readingMs(text)), 700);
      return;
    }
    this.bubbles.show(shaman, text, 280, shownMs(text));
    if (!playsClip(shaman.figure, clipNames.chew)) {
      playClip(shaman.figure, clipNames.chew, false, clipNames.idle);
    }
  }

  logLine(text: string): void {
    this.shamanLog.push({ text, wave: this.battle.myBoard.wave });
    if (this.shamanLog.length > longestLog) this.shamanLog.shift();
  }

  speak(speaker: Speaker, text: string, width = 170, ms = 3800): void {
    if (this.battle.speechMuted()) this.logLine(text);
    else this.bubbles.show(speaker, text, width, ms);
  }

  isSpeaking(speaker: Speaker): boolean {
    return this.bubbles.has(speaker);
  }

  /** The hero says it. */
  askOutLoud(text: string): void {
    if (!this.battle.hero.figure) {
      this.say(text);
      return;
    }
    this.speak(this.hero, text, 200, 2400);
  }

  /** A line at the top of the screen. */
  showToast(text: string, ms: number, fade = 400): void {
    this.toast.show(text, ms, fade);
  }

  get hasToast(): boolean {
    return this.toast.isShown;
  }

  hideToast(): void {
    this.toast.hide();
  }
}
