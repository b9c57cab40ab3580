// The course of a stop that has no missions: its beats between the waves, and its card after the last one.
import { translate } from '../../../i18n/translate.ts';
import type { BeatCue } from '../../../tables/story/dialogue.ts';
import type { StoryStop } from '../../../tables/story/types.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import type { BattleUnit, NamedUnits } from '../../battle/units.ts';
import { wavesBeaten } from '../rules/day.ts';
import { BeatPlayer } from './beat-player.ts';
import { HeldCard, type HeldWords } from './held-card.ts';
import { holdStop, watchCardId } from './stop-run.ts';

export class StopStory implements BattleUnit {
  readonly beats: BeatPlayer;
  private readonly heldCard: HeldCard;
  /**
   * The latest placing, kept until a frame that is free to speak. A second placing before then
   * takes the place of the first.
   */
  private placedCue: BeatCue | undefined;

  constructor(
    private readonly battle: BattleScene,
    private readonly stop: StoryStop,
    private readonly words: Pick<HeldWords, 'under' | 'text'>,
  ) {
    this.beats = new BeatPlayer(battle, stop.beats);
    this.heldCard = new HeldCard(battle);
  }

  get units(): NamedUnits {
    return { beats: this.beats, heldCard: this.heldCard, story: this };
  }

  /**
   * `watchCardId('')` is the bare prefix, so `watch:ann` becomes the cue `placed:ann`.
   */
  onPlaced(cardId: string): void {
    this.placedCue = `placed:${cardId.replace(watchCardId(''), '')}`;
  }

  frame(): void {
    const { battle, beats, stop, placedCue } = this;
    // This comes before the cue is cleared, so a unit placed during talk still gets its beat once
    // the talk is over.
    if (!battle.running || beats.talking) return;
    this.placedCue = undefined;
    // A beat for the placing goes before one for the coming wave. If either plays, the check for
    // the last wave waits for a later frame.
    if ((placedCue && beats.play(placedCue)) || beats.playFor(battle.myBoard.wave + 1)) return;
    if (!wavesBeaten(stop, battle.myBoard)) return;
    // This sets `battle.running` to false, so the guard above stops later frames and the stop is
    // held once.
    holdStop(battle, stop);
    const title = translate('{name} HELD', { name: stop.name.toUpperCase() });
    beats.playThen('held', () => this.heldCard.show({ ...this.words, title, button: translate('The road') }));
  }

  destroy(): void {}
}
