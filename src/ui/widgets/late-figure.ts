// A figure whose pictures have to be fetched first. Its place is there at once, and can be moved or destroyed like
// anything else; a figure that comes after that is dropped.
import type { GameObjects, Scene } from 'phaser';
import { spawnWholeOmbrel, type LookSource } from '../../ombrel/creatures/figures.ts';
import { loadChimera, spawnChimera } from '../../ombrel/monsters/chimera-loader.ts';
import type { Armature } from '../../ombrel/skeleton/armature.ts';
import { COLORS } from '../theme.ts';
import { spinner } from './spinner.ts';

export interface FigureSpot {
  /** Where the feet are. */
  x: number;
  y: number;
  /** Otherwise that of a fight. */
  scale?: number;
  /** 1 looks to the right. */
  facing?: 1 | -1;
  /** How far above the feet a spinner turns until it has come; otherwise there is none. */
  spinnerAbove?: number;
}

export interface LateFigure {
  view: GameObjects.Container;
  /** Settles with nothing when it could not be had, or its place is gone. */
  arrived: Promise<Armature | undefined>;
}

export function lateOmbrel(scene: Scene, source: LookSource, spot: FigureSpot): LateFigure {
  return lateFigure(scene, spot, async () => (await spawnWholeOmbrel(scene, source)).obj);
}

export function lateMonster(scene: Scene, slug: string, spot: FigureSpot): LateFigure {
  return lateFigure(scene, spot, async () => {
    await loadChimera(scene, slug);
    return spawnChimera(scene, slug, 0, 0);
  });
}

export function lateFigure(scene: Scene, spot: FigureSpot, spawn: () => Promise<Armature>): LateFigure {
  const { x, y, scale, facing = -1, spinnerAbove } = spot;
  const view = scene.add.container(x, y);
  const wheel = spinnerAbove === undefined ? undefined : spinner(scene, 0, -spinnerAbove, 12, COLORS.purple);
  if (wheel) view.add(wheel);

  const stand = (figure: Armature): Armature | undefined => {
    if (!view.active) {
      figure.destroy();
      return undefined;
    }
    const size = scale ?? figure.scaleY;
    // Figures are drawn looking to the left.
    view.add(figure.setScale(-facing * size, size));
    return figure;
  };
  const arrived = spawn()
    .then(stand, (error: unknown) => {
      console.warn('[figure] did not come:', error);
      return undefined;
    })
    .finally(() => wheel?.destroy());
  return { view, arrived };
}
