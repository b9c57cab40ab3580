import type Phaser from 'phaser';
import { tutorialActive } from '../../ui/lessons/tutorial.ts';

/** The captain's lesson is under way: nobody else talks unasked. Without the screens it leads through, nobody is in it. */
export function lessonRuns(scene: Phaser.Scene): boolean {
  return ['Mint', 'Team'].every((key) => scene.scene.get(key)) && tutorialActive();
}
