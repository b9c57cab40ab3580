// The course of a day: who speaks when, what holds the clock, and how the day ends.
import { translate } from '../../../i18n/translate.ts';
import { markWayKnown, nextStop } from '../../../net/device/journey.ts';
import { STORY_STOPS } from '../../../tables/story/stops.ts';
import type { StoryMission, StoryStop } from '../../../tables/story/types.ts';
import type { SimEvent } from '../../../td/state/events.ts';
import type { BattleUnit, NamedUnits } from '../../battle/units.ts';
import { countEvent, countBoard, isFieldClear, wavesBeaten, type Day } from '../rules/day.ts';
import { missionText } from '../rules/mission-texts.ts';
import { isDayHeld, openMissions } from '../rules/missions.ts';
import { advanceSteps, announceStep, currentStep, isRematch, stepWaiting } from '../rules/walkthrough.ts';
import { BeatPlayer } from '../telling/beat-player.ts';
import { HeldCard, type HeldWords } from '../telling/held-card.ts';
import { holdStop, joinerNames } from '../telling/stop-run.ts';
import { FallenBoss } from './fallen-boss.ts';
import { Guide } from './guide.ts';
import { JobHelp } from './job-help.ts';
import { MissionCard } from './mission-card.ts';
import type { Village } from './village.ts';
import { Watcher } from './watcher.ts';

/**
 * Leads the talk of a story day in a battle and brings the day to its end. Events and ticks are
 * counted into `day`; each frame then advances the walkthrough and offers the turn to a step, the
 * goodbye, a cleared road and the next wave's beats, in that order, stopping at the first that
 * speaks. If none does, a held day is closed and any other may bring a reminder of open jobs.
 * While a beat talks or the job help is open, the frame does nothing and the clock is held.
 */
const breathMs = 1400;
/** So often the player is told what a day that is over still waits for. */
const remindEveryMs = 30_000;

export class DayStory implements BattleUnit {
  readonly beats: BeatPlayer;
  readonly fallen: FallenBoss;
  readonly watcher: Watcher | undefined;
  readonly guide: Guide;
  private readonly help: JobHelp;
  private readonly missions: MissionCard;
  private readonly heldCard: HeldCard;

  /** The last wave whose empty road was remarked on. */
  private clearedSaid = 0;
  private toldAlone = false;
  /** Until the next reminder; nothing before the first. */
  private remindIn: number | undefined;

  constructor(
    private readonly village: Village,
    readonly day: Day,
  ) {
    const { battle, config } = village;
    // A function, because the answer changes and `help` does not exist yet when the guide receives
    // it. It must not be called before the constructor is done.
    const isQuiet = (): boolean => this.isQuiet;
    // A day walked again keeps just its closing beats.
    const beats = isRematch(day) ? day.stop.beats?.filter(({ at }) => at === 'held') : day.stop.beats;
    this.beats = new BeatPlayer(battle, beats);
    this.fallen = new FallenBoss(village);
    this.beats.onCue = () => this.fallen.still();
    this.watcher = config.watcher && new Watcher(village, config.watcher, () => this.beats.talking);
    this.guide = new Guide(battle, day, isQuiet);
    this.help = new JobHelp(battle, day, this.guide);
    this.missions = new MissionCard(battle, day, {
      openHelp: (row) => this.help.open(row),
      isQuiet,
      isPointing: () => this.guide.isPointing,
    });
    this.heldCard = new HeldCard(battle);
  }

  get units(): NamedUnits {
    const { beats, fallen: fallenBoss, watcher, guide, help, missions, heldCard } = this;
    return { story: this, beats, fallenBoss, ...(watcher && { watcher }), guide, help, missions, heldCard };
  }

  private get isQuiet(): boolean {
    return !this.beats.talking && !this.help.isOpen;
  }

  get holdsClock(): boolean {
    return !this.isQuiet || stepWaiting(this.day);
  }

  onEvent(event: SimEvent): void {
    countEvent(this.day, event);
  }

  ticked(): void {
    countBoard(this.day);
  }

  /** What keeps the day from ending once its last wave is beaten. */
  get jobsLeft(): readonly StoryMission[] {
    // Also empty while waves remain, so an entry here means that the road is done and a job is
    // not.
    return wavesBeaten(this.day.stop, this.day.board) ? openMissions(this.day) : [];
  }

  frame(_time: number, delta: number): void {
    const { battle } = this.village;
    // Nobody talks over the settings or the question about leaving.
    if (!battle.running || !this.isQuiet || battle.panels.hasDialog) return;
    // Comes before the speakers, so that they see the walkthrough as it stands in this frame.
    advanceSteps(this.day);
    const speaks =
      this.speakStep() ||
      this.speakGoodbye() ||
      this.speakCleared() ||
      this.beats.playFor(this.day.board.wave + 1);
    if (speaks) return;
    if (isDayHeld(this.day)) this.holdDay();
    else this.remindOfJobs(delta);
  }

  destroy(): void {}

  // --- Who speaks ---

  private speakStep(): boolean {
    // The panels close even for a step without a beat, but the turn is taken only if `play` says
    // so.
    const step = announceStep(this.day);
    if (!step) return false;
    this.village.battle.panels.closeAll();
    return this.beats.play(`step:${step.id}`);
  }

  private speakGoodbye(): boolean {
    const { day, beats } = this;
    const { panels, speech } = this.village.battle;
    if (this.toldAlone || day.steps.length === 0 || currentStep(day)) return false;
    this.toldAlone = true;
    markWayKnown(day.stop.id);
    // The way is already marked as known by now; with the last wave beaten, just the farewell is
    // dropped.
    if (wavesBeaten(day.stop, day.board)) return false;
    panels.closeAll();
    beats.playThen('alone', () =>
      speech.say(translate('The walkthrough is over. You are on your own from here.')),
    );
    return beats.talking;
  }

  private speakCleared(): boolean {
    const { board } = this.day;
    // Starting from 0, this passes over the empty road before the first wave. The wave is noted
    // before playing, so one without a beat is not tried again every frame.
    if (board.wave <= this.clearedSaid || !isFieldClear(board)) return false;
    this.clearedSaid = board.wave;
    return this.beats.play(`cleared:${board.wave}`);
  }

  /** Nothing more comes down the road, and the day does not end: the player must hear why. */
  private remindOfJobs(delta: number): void {
    const [job] = this.jobsLeft;
    if (!job) return;
    const isFirst = this.remindIn === undefined;
    // The first call counts down from 0 and so reminds at once, unfolding the missions; later ones
    // wait 30 seconds. Time spent talking or in a dialog does not count, as `frame` returns before
    // it gets here.
    this.remindIn = (this.remindIn ?? 0) - delta;
    if (this.remindIn > 0) return;
    this.remindIn = remindEveryMs;
    if (isFirst) this.missions.unfold();
    this.village.battle.speech.showToast(
      isFirst
        ? translate('That was the last of them. The day ends when its jobs are done.')
        : translate('Left to do  ·  {job}', { job: missionText(this.day.stop, job) }),
      6000,
    );
  }

  // --- The end ---

  private holdDay(): void {
    const { stop } = this.day;
    holdStop(this.village.battle, stop);
    // Runs in a chain: the closing beat, the fading of the fallen boss, then the card. The next
    // stop is looked up as the card is shown, after `holdStop` has run.
    const close = (): void =>
      this.beats.playThen('held', () =>
        this.fallen.fade(() => this.heldCard.show(heldWords(stop, nextStop(this.village.battle)))),
      );
    // A watcher still at its post flees first and then sets off the close itself.
    if (this.watcher?.isAtPost) this.watcher.flee(close);
    // The last one is seen to fall before anybody speaks.
    else this.village.battle.time.delayedCall(breathMs, close);
  }
}

/** `next` is where the map opens: further on when a held day was walked again. */
function heldWords(stop: StoryStop, next: StoryStop | undefined): HeldWords {
  const names = joinerNames(stop);
  // With days numbered from 1 and the list from 0, this index is the day after. The last words are
  // thus for the final day, and give way to the names of any who join.
  const lastWords = STORY_STOPS[stop.n]
    ? undefined
    : translate('Whoever held the strings is still out there. The road goes on past the mountain.');
  // After day 3 with day 4 next, the button reads "On to day 4"; if the map opens at day 7
  // instead, it reads "The road".
  return {
    title: translate('DAY {n} DONE', { n: stop.n }),
    under: stop.name,
    text: names ? translate('{names} stay with the Watch.', { names }) : lastWords,
    button: next?.n === stop.n + 1 ? translate('On to day {n}', { n: next.n }) : translate('The road'),
  };
}
