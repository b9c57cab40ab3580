// The captain shows a new commander round the square, asks their name, and points at the one door that is open.
import { translate } from '../../i18n/translate.ts';
import { currentSession, type SceneRegistry } from '../../net/identity/session.ts';
import { playerStore } from '../../net/player-store.ts';
import { storedTeamIds } from '../../net/team/teams.ts';
import { told } from '../../net/told.ts';
import { stonesMirror } from '../../net/device/mirrors.ts';
import { sfx } from '../../ui/audio.ts';
import {
  forgeReturnLines,
  squareLines,
  watchDoorLines,
  wrongDoorLines,
  type LessonAnchor,
  type LessonLine,
} from '../../ui/lessons/lesson-lines.ts';
import {
  isTutorialStep,
  isUnnamed,
  noteTutorialCame,
  setTutorialStep,
  tutorialErrand,
} from '../../ui/lessons/tutorial.ts';
import { addFrameLayer } from '../../ui/screen/frame-layer.ts';
import { pickOne } from '../shared/pick-one.ts';
import { coachDepth, LessonCoach } from '../shared/lesson-coach.ts';
import { hasLessonName, lessonExit } from '../shared/lesson-exit.ts';
import { openTextField } from '../shared/name-field.ts';
import type { DoorId } from './door-table.ts';
import type { Door } from './doors.ts';
import type { Stage } from './stage.ts';
import type { Talk } from './talk.ts';

/**
 * Anchors without an entry here, such as 'name', look up to undefined, which makes onlyDoor call
 * show(false) on every door.
 */
const doorAnchors: Partial<Record<LessonAnchor, DoorId>> = { 'mint-door': 'mint', 'watch-door': 'watch' };

export class SquareLesson {
  /**
   * Set by gaveUp and never put back, so the line about the name stays done after the field has
   * given up.
   */
  private nameGaveUp = false;
  /** The line after the one about the name. */
  private thanksAt: number | undefined;
  /** The door that the captain is talking about. */
  private pointedAt: DoorId | undefined;

  constructor(
    private readonly stage: Stage,
    private readonly doors: ReadonlyMap<DoorId, Door>,
    private readonly talk: Talk,
  ) {
    // Until a line points at a door, pointedAt is undefined and lets() refuses every door.
    this.onlyDoor(undefined);
  }

  /** Call it once the server has had its chance to say who the player is. */
  teach(): LessonCoach {
    const { scene } = this.stage;
    noteCameWith(scene);
    const coach: LessonCoach = new LessonCoach(scene, addFrameLayer(scene, coachDepth), {
      lines: linesOfStep(),
      skip: lessonExit(scene),
      onLine: ({ at }, index) => {
        this.onlyDoor(at && doorAnchors[at]);
        if (at === 'name') {
          this.thanksAt = index + 1;
          this.askName();
        }
        // Nobody is thanked for a name that could not be saved.
        if (index === this.thanksAt && isUnnamed(playerStore.displayName)) coach.advance();
      },
      // Only the line about the name can be done by itself here; for every other anchor this is
      // false.
      done: (anchor) => anchor === 'name' && (this.nameGaveUp || !hasLessonName()),
      // Reads pointedAt at each call, so the ring follows the current line; without a door it
      // returns undefined.
      spot: () => {
        const middle = this.pointedAt && this.doors.get(this.pointedAt)?.middle();
        return middle && { ...this.stage.inFrame(middle), r: 96 };
      },
    });
    return coach;
  }

  /** Whether the player may go through this door now. */
  lets(door: DoorId): boolean {
    // Two refusals with different manners: a door that is not the errand gets a sound and a word
    // from the captain, while the right door is refused silently until a line has pointed at it.
    if (door !== tutorialErrand()) {
      sfx.nope();
      this.talk.say('captain', pickOne(wrongDoorLines()));
      return false;
    }
    if (door !== this.pointedAt) return false;
    // Passing has a side effect: it moves the tutorial from 'square' to 'mint'. Call lets() only
    // when a true answer really takes the player through.
    if (isTutorialStep('square')) setTutorialStep('mint');
    return true;
  }

  /**
   * Sets pointedAt together with the doors, because lets() and the coach's spot both read it and
   * have to agree with what is shown.
   */
  private onlyDoor(shown: DoorId | undefined): void {
    this.pointedAt = shown;
    for (const [id, door] of this.doors) door.show(id === shown);
  }

  private askName(): void {
    openTextField(this.stage.scene, {
      initial: '',
      top: 0.3,
      modal: true,
      refuse: (name) =>
        isUnnamed(name)
          ? translate('That is the one the Village Council made up. Something of your own.')
          : undefined,
      giveUpAfter: 2,
      // Giving up lets the coach's done() accept the line about the name, and since the player is
      // still unnamed, onLine then skips the thanks.
      gaveUp: () => {
        this.nameGaveUp = true;
        const line = translate(
          'The server is not answering. Keep your old name for now — you can change it from your profile later.',
        );
        this.talk.say('captain', line);
      },
    });
  }
}

/**
 * Any step other than 'square' and 'mint' falls through to the watch door lines.
 */
function linesOfStep(): LessonLine[] {
  if (isTutorialStep('square')) return squareLines(hasLessonName() ? playerStore.displayName : undefined);
  return isTutorialStep('mint') ? forgeReturnLines() : watchDoorLines();
}

/**
 * Each flag is true when either of its two sources says so. The mirror is read only when told()
 * has no stones entry; an entry with an empty list is kept as it is.
 */
function noteCameWith(scene: SceneRegistry): void {
  const { me } = playerStore;
  const stones = (told().stones ?? stonesMirror())?.stones ?? [];
  noteTutorialCame({
    watch: me?.has_watch === true || storedTeamIds(currentSession(scene)).length > 0,
    totems: me?.has_totems === true || stones.length > 0,
  });
}
