// A container that holds the design frame, wherever the canvas has room for it.
import type { GameObjects, Scene } from 'phaser';
import { frameFit } from './fit.ts';

/** What lies over a screen, from the lowest to the highest. */
export const overlayDepth = { dialog: 10_000, keyRing: 10_100, toast: 10_200 } as const;

/** It follows the canvas until it is destroyed. */
export function addFrameLayer(scene: Scene, depth = 0): GameObjects.Container {
  const { scale } = scene;
  const layer = scene.add.container().setDepth(depth);
  const fit = (): void => {
    const { s, ox, oy } = frameFit(scale.width, scale.height);
    layer.setPosition(ox, oy).setScale(s);
  };
  fit();
  scale.on('resize', fit);
  return layer.once('destroy', () => scale.off('resize', fit));
}
