// When the villagers speak up while a Watch is put together, and with which of their lines.
import type { GameObjects, Scene, Time } from 'phaser';
import { fillIn, translate, type TextValues } from '../../i18n/translate.ts';
import type { TeamCard } from '../../net/team/team-cards.ts';
import type { Stat } from '../../td/content/stand-stats.ts';
import { WATCH_ROSTER } from '../../td/content/watch.ts';
import { sfx } from '../../ui/audio.ts';
import {
  COACH_BUILD,
  COACH_CLASS,
  COACH_FULL,
  pickRandom,
  type CoachLine,
} from '../../ui/lessons/coach-lines.ts';
import { unfinishedLines } from '../../ui/lessons/lesson-lines.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import type { LessonCoach } from '../shared/lesson-coach.ts';
import { DialogueBox } from './dialogue-box.ts';
import { isFull, remarkOn, statsOf, type Watch } from './model.ts';

/** A tip comes after so much silence. */
const COACH_EVERY_MS = 11_000;
/** How long the lesson's box makes room for a refusal, unless the player goes on before. */
const scoldingMs = 6500;

export class Commentary {
  private readonly scene: Scene;
  private readonly box: DialogueBox;
  private readonly seenStats = new Set<Stat>();
  private silentMs = 0;
  private teacher: LessonCoach | undefined;
  private scolding: Time.TimerEvent | undefined;

  /** `tips` answers what may be said into a silence just now. */
  constructor(
    screen: MenuScreen,
    parent: GameObjects.Container,
    tips: () => readonly CoachLine[] | undefined,
  ) {
    const { scene } = screen;
    this.scene = scene;
    this.box = new DialogueBox(parent);
    const update = (_now: number, elapsedMs: number): void => {
      this.box.update(elapsedMs);
      this.silentMs += elapsedMs;
      const lines = this.silentMs > COACH_EVERY_MS ? tips() : undefined;
      if (lines) this.talk(lines);
    };
    scene.events.on('update', update);
    screen.onLeave(() => scene.events.off('update', update));
  }

  /** One of the lines, by chance, with `values` in its placeholders. */
  talk(lines: readonly CoachLine[], values?: TextValues): void {
    if (this.teacher) return;
    const { who, text } = pickRandom(lines);
    this.say(who, values ? fillIn(text, values) : text);
  }

  refuse(lines: readonly CoachLine[], values?: TextValues): void {
    sfx.nope();
    this.talk(lines, values);
  }

  /** The lesson's box stands where this one does, and nobody interrupts the captain. */
  giveWayTo(teacher: LessonCoach): void {
    this.teacher = teacher;
    this.box.view.setVisible(false);
  }

  /** The captain, when the lesson's errand is not done and only so many stand in the Watch. */
  scold(held: number): void {
    const { teacher } = this;
    sfx.nope();
    const lacking = translate('I said {all} in the Watch. I count {n}.', {
      all: WATCH_ROSTER.length,
      n: held,
    });
    this.say('brisket', `${pickRandom(unfinishedLines())} ${lacking}`);
    if (!teacher) return;
    const swap = (scolding: boolean): void => {
      teacher.stepAside(scolding);
      this.box.view.setVisible(scolding);
    };
    swap(true);
    this.scolding?.remove();
    this.scolding = this.scene.time.delayedCall(scoldingMs, () => swap(false));
    this.scene.input.once('pointerdown', () => swap(false));
  }

  /** What these creatures do needs no explaining. */
  takeAsKnown(cards: readonly TeamCard[]): void {
    for (const stat of cards.flatMap(statsOf)) this.seenStats.add(stat);
  }

  reactToAdd(watch: Watch, card: TeamCard): void {
    if (isFull(watch)) return this.talk(COACH_FULL);
    const remark = remarkOn(card, this.seenStats);
    if (!remark) return;
    this.seenStats.add(remark.stat);
    this.talk(remark.build ? COACH_BUILD : COACH_CLASS[remark.stat]);
  }

  private say(who: string, text: string): void {
    this.silentMs = 0;
    this.box.say(who, text);
  }
}
