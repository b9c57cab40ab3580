import type Phaser from 'phaser';
import { tutorialActive } from '../../ui/lessons/tutorial.ts';

/** The captain's lesson is under way: nobody else talks unasked. Without the Watch's screen, nobody is in it. */
export function lessonRuns(scene: Phaser.Scene): boolean {
  return Boolean(scene.scene.get('Team')) && tutorialActive();
}
