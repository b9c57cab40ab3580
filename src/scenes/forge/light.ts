// Light for the forge's great moments: a glow, rays that turn, a flash and a shower of stars.
import Phaser from 'phaser';
import { addRoundGradient } from '../../render/gradients.ts';
import { addSmoothTexture, makeCanvas } from '../../render/smooth-texture.ts';
import { FRAME } from '../../ui/screen/fit.ts';

type Container = Phaser.GameObjects.Container;
type Image = Phaser.GameObjects.Image;

export const between = Phaser.Math.FloatBetween;

export const grainKey = (scene: Phaser.Scene): string =>
  addRoundGradient(scene, 'mint_dust_grain', 32, [
    [0, 1],
    [0.45, 0.85],
    [1, 0],
  ]);

export function makeGlow(scene: Phaser.Scene, x: number, y: number, size: number, color: number): Image {
  const key = addRoundGradient(scene, 'forge_glow', 128, [
    [0, 1],
    [0.4, 0.45],
    [1, 0],
  ]);
  return scene.add.image(x, y, key).setDisplaySize(size, size).setTint(color).setBlendMode('ADD');
}

function raysKey({ textures }: Phaser.Scene): string {
  const [key, r] = ['forge_rays', 256];
  if (textures.exists(key)) return key;
  const canvas = makeCanvas(2 * r, 2 * r);
  const context = canvas.getContext('2d')!;
  const fade = context.createRadialGradient(r, r, 0, r, r, r);
  // Clear in the middle, where something stands that is to be seen.
  fade.addColorStop(0.16, 'rgba(255, 255, 255, 0)');
  fade.addColorStop(0.34, 'rgba(255, 255, 255, 0.85)');
  fade.addColorStop(1, 'rgba(255, 255, 255, 0)');
  for (let ray = 0; ray < 12; ray++) {
    context.moveTo(r, r);
    context.arc(r, r, r, (ray * Math.PI) / 6 - 0.09, (ray * Math.PI) / 6 + 0.09);
  }
  context.fillStyle = fade;
  context.fill();
  addSmoothTexture(textures, key, canvas);
  return key;
}

/** Twelve rays, which go round once in `turnMs` for as long as they live. */
export function makeRays(scene: Phaser.Scene, x: number, y: number, size: number, turnMs: number): Image {
  const rays = scene.add.image(x, y, raysKey(scene)).setDisplaySize(size, size).setBlendMode('ADD');
  keepMoving(rays, { angle: 360, duration: turnMs });
  return rays;
}

/** A tween that repeats for as long as its target lives. */
export function keepMoving(target: Phaser.GameObjects.GameObject, config: object): void {
  const tween = target.scene.tweens.add({ ...config, targets: target, repeat: -1 });
  target.once('destroy', () => tween.remove());
}

/** Adds the thing, and destroys it when its tween is over. */
export function playOnce(layer: Container, thing: Phaser.GameObjects.GameObject, tween: object): void {
  layer.add(thing);
  layer.scene.tweens.add({ ...tween, targets: thing, onComplete: () => thing.destroy() });
}

export function flash(layer: Container, color: number, alpha: number): void {
  const sheet = layer.scene.add.rectangle(FRAME.w / 2, FRAME.h / 2, 2 * FRAME.w, 2 * FRAME.h, color, alpha);
  playOnce(layer, sheet, { alpha: 0, duration: 420 });
}

/** Every third is white. They fly from 120 to `far` units. */
export function scatterStars(
  layer: Container,
  { x, y }: { x: number; y: number },
  { count, far, color }: { count: number; far: number; color: number },
): void {
  for (let n = 0; n < count; n++) {
    const [angle, way, r] = [between(0, 2 * Math.PI), between(120, far), between(3, 7)];
    playOnce(layer, layer.scene.add.star(x, y, 4, 0.7 * r, 2.4 * r, n % 3 === 0 ? 0xffffff : color), {
      x: x + way * Math.cos(angle),
      y: y + way * Math.sin(angle),
      angle: 160,
      alpha: { value: 0, ease: 'Cubic.easeIn' },
      ease: 'Cubic.easeOut',
      duration: between(700, 1200),
    });
  }
}
