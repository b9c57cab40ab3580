// The lesson's errand in the forge: summon four totems, as far as dust and connection allow.
import {
  forgeDoneLines,
  forgeLines,
  forgeOfflineLines,
  forgeShortLines,
  forgeSkippedLines,
  summonedSoFar,
  type LessonAnchor,
  type LessonLine,
} from '../../ui/lessons/lesson-lines.ts';
import { addFrameLayer } from '../../ui/screen/frame-layer.ts';
import { coachDepth, LessonCoach, type RingSpot } from '../shared/lesson-coach.ts';
import { lessonExit } from '../shared/lesson-exit.ts';
import type { Forge } from './forge.ts';
import { summonOffer } from './stones.ts';

const totemsWanted = 4;

const spots: Partial<Record<LessonAnchor, RingSpot>> = {
  'mint-button': { x: 812, y: 654, r: 96 },
  home: { x: 66, y: 42, r: 44 },
};

/** What the captain says about how the errand has ended; nothing while it is still to be done. */
function closingLines(forge: Forge): LessonLine[] | undefined {
  const means = { ...forge.means(), locked: false };
  if (means.held >= totemsWanted) return forgeDoneLines();
  const { is } = forge.shelf.standing();
  if (is === 'asking') return undefined;
  if (is !== 'there' || forge.forgeRefused) return forgeOfflineLines();
  return summonOffer(means).open ? undefined : forgeShortLines();
}

export const errandDone = (forge: Forge): boolean => closingLines(forge) !== undefined;

/** Call it once the stones have been asked for. */
export function teachForge(forge: Forge): void {
  const { scene } = forge;
  const layer = addFrameLayer(scene, coachDepth);
  const coach = (lines: readonly LessonLine[]): void =>
    void new LessonCoach(scene, layer.removeAll(true), {
      lines,
      align: 'left',
      width: 620,
      skip: lessonExit(scene),
      spot: (anchor) => spots[anchor],
      done: (anchor) => anchor !== 'home' && errandDone(forge),
      progress: (anchor) => (anchor === 'home' ? undefined : summonedSoFar(forge.means().held)),
      onDone: () => coach(closingLines(forge) ?? forgeLines().slice(-1)),
    });
  coach(forge.means().held >= totemsWanted ? forgeSkippedLines() : forgeLines());
}
