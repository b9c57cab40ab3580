// The lesson's errand in the builder: twelve in the Watch, and then the road.
import { WATCH_ROSTER } from '../../td/content/watch.ts';
import { watchDoneLines, watchLines, type LessonAnchor } from '../../ui/lessons/lesson-lines.ts';
import { tutorialErrand } from '../../ui/lessons/tutorial.ts';
import { FRAME, isSmallScreen } from '../../ui/screen/fit.ts';
import { addFrameLayer } from '../../ui/screen/frame-layer.ts';
import { coachDepth, LessonCoach, type RingSpot } from '../shared/lesson-coach.ts';
import { lessonExit } from '../shared/lesson-exit.ts';
import type { Builder } from './builder.ts';
import { fillBox, middleOf, panelBox, roadButton, roadLabel } from './layout.ts';

const spots: Partial<Record<LessonAnchor, RingSpot>> = {
  pool: { x: 451, y: 321, r: 170 },
  fill: { ...middleOf(fillBox), r: 58 },
  slots: { ...middleOf(panelBox), r: 150 },
  road: { x: roadButton.x, y: roadButton.y, r: 168 },
};

export const inLesson = (): boolean => tutorialErrand() === 'watch';

export const errandDone = ({ lineup }: Builder): boolean => lineup.watch.cards.length >= WATCH_ROSTER.length;

/** Call it once the Watch is restored. The last line waits for good: the road button ends the lesson. */
export function teach(builder: Builder): void {
  const { scene, lineup, coach } = builder;
  const closing = watchDoneLines(roadLabel(lineup.ground));
  const teacher = new LessonCoach(scene, addFrameLayer(scene, coachDepth), {
    lines: errandDone(builder) ? closing : [...watchLines(), ...closing],
    align: 'left',
    width: 860,
    // On a small screen the page buttons lie lower, and the box makes way for them.
    space: () => ({ w: FRAME.w, h: FRAME.h + (isSmallScreen() ? 20 : 0) }),
    skip: lessonExit(scene),
    spot: (anchor) => spots[anchor],
    done: (anchor) => anchor !== 'road' && errandDone(builder),
  });
  coach.giveWayTo(teacher);
}
