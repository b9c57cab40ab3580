import type Phaser from 'phaser';

/** Shakes the picture. It comes a little closer meanwhile, so that nothing beyond its edges shows. */
export function shake(scene: Phaser.Scene, ms: number, strength: number): void {
  const { main } = scene.cameras;
  main.setZoom(1 + 2 * strength);
  main.shake(ms, strength, true, (camera: Phaser.Cameras.Scene2D.Camera, progress: number) => {
    if (progress === 1) camera.setZoom(1);
  });
}
