// Who may leave the lesson early, and how.
import type { Scene } from 'phaser';
import { playerStore } from '../../net/player-store.ts';
import { cameWithWatch, isUnnamed } from '../../ui/lessons/tutorial.ts';
import { goTo } from '../routes.ts';

export interface LessonExit {
  when(): boolean;
  go(): void;
}

/** The player still bears a name that the server made up, and the server is there to be told a better one. */
export const hasLessonName = (): boolean => playerStore.online && isUnnamed(playerStore.displayName);

export const lessonExit = (scene: Scene, beforeLeave?: () => void): LessonExit => ({
  when: () => cameWithWatch() && !hasLessonName(),
  go: () => {
    beforeLeave?.();
    void playerStore.finishTutorial(true);
    goTo(scene, 'Home');
  },
});
