// A monster's figure is a skeleton, unless a sprite sheet is listed for its kind.
import type Phaser from 'phaser';
import { ChimeraPool, loadChimera } from '../../../ombrel/monsters/chimera-loader.ts';
import { chimeraLook, loadSheetFigure, SheetFigure } from '../../../ombrel/monsters/sheet-figure.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import { gaitCurve, type GaitCurve } from '../../../ombrel/skeleton/gait.ts';

export type MonsterFigure = Armature | SheetFigure;

export class MonsterFigures {
  private readonly skeletons: ChimeraPool;

  constructor(private readonly scene: Phaser.Scene) {
    this.skeletons = new ChimeraPool(scene);
  }

  /** Fails when its files do not load. */
  load(slug: string): Promise<void> {
    const look = chimeraLook(slug);
    return look ? loadSheetFigure(this.scene, look) : loadChimera(this.scene, slug);
  }

  /** Of a kind that has been loaded. It plays `clip`. */
  take(slug: string, clip: string): MonsterFigure {
    const look = chimeraLook(slug);
    if (!look) return this.skeletons.take(slug, clip);
    const figure = new SheetFigure(this.scene, look, 0, 0);
    figure.setAnimation(0, clip, true);
    return figure.setScale(look.tall / figure.standHeight);
  }

  giveBack(figure: MonsterFigure): void {
    if (figure instanceof SheetFigure) figure.destroy();
    else this.skeletons.giveBack(figure);
  }

  destroy(): void {
    this.skeletons.destroy();
  }
}

export const gaitOf = (figure: MonsterFigure, walkClip: string): GaitCurve | null =>
  figure instanceof SheetFigure ? figure.gait() : gaitCurve(figure.skeletonData, walkClip);
