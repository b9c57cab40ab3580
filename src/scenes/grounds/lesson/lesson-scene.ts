// A new player's first fight: two waves on the Clearing, with a full purse and the captain explaining.
import { lessonGround, type Ground } from '../../../td/content/grounds.ts';
import { homeKey } from '../../../ui/drawing/home-art.ts';
import type { Area } from '../../../ui/screen/fit.ts';
import type { SimGround } from '../../battle/hooks.ts';
import type { RunPlan } from '../../battle/modes/run-plan.ts';
import type { NamedUnits } from '../../battle/units.ts';
import { GroveScene } from '../grove-scene.ts';
import { lessonLastWave, lessonOptions } from './errands.ts';
import { LessonGuide } from './lesson-guide.ts';

/**
 * Sets the terms of the lesson's fight through the hooks of GroveScene, and leaves the teaching
 * and the holding of waves to its guide.
 */
export class LessonScene extends GroveScene {
  guide: LessonGuide | undefined;

  constructor() {
    super('Lesson');
  }

  override ground(): Ground {
    return lessonGround;
  }

  override simGround(): SimGround {
    // waitForPupil() reads crystalHp from this same object, so its floor of a third, 1000 of 3000,
    // follows any change made here.
    return lessonOptions;
  }

  override runPlan(): RunPlan {
    // Spread first, so that these two win. isErrandDone() ends the last errand by the same
    // lastWave.
    return { ...super.runPlan(), recorded: false, lastWave: lessonLastWave };
  }

  override groundPictures(): readonly string[] {
    return [...super.groundPictures(), homeKey('bar_play')];
  }

  override groundUnits(): NamedUnits {
    this.guide = new LessonGuide(this);
    return { ...super.groundUnits(), guide: this.guide };
  }

  override isWaveHeld(): boolean {
    // Until groundUnits() has made the guide, no wave is held.
    return this.guide?.holdsWave ?? false;
  }

  override keepClear(): Area | undefined {
    return this.guide?.coach?.rect();
  }
}
