// The forms in which the story speaks: lines, the meeting before a stop, and the beats during its fight.
import { translate } from '../../i18n/translate.ts';

export interface DialogueLine {
  /** A Watch member's id, `narrator` or `werewolf`. */
  readonly who: string;
  readonly text: string;
  /** Told to the ground when the line opens. `still`: the fallen boss stops breathing. */
  readonly cue?: 'still';
}

/** Lines before one picture. */
export interface MeetScene {
  readonly bg: string;
  readonly lines: readonly DialogueLine[];
}

/** When a beat is spoken. A number is a wave: the beat comes as soon as that wave is the next one. */
export type BeatCue = number | 'held' | 'alone' | `step:${string}` | `cleared:${number}` | `placed:${string}`;

export interface StoryBeat {
  readonly at: BeatCue;
  readonly lines: readonly DialogueLine[];
}

export interface StopWords {
  /** At most four lines on the stop's card. */
  readonly blurb: string;
  /** Played before a stop that is not held yet. */
  readonly meet?: readonly MeetScene[];
  readonly beats?: readonly StoryBeat[];
}

export const line = (who: string, text: string): DialogueLine => ({ who, text: translate(text) });
