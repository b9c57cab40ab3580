// White textures whose alpha runs through a list of stops: brushes, glows and shades. Each is made once for the game.
import type { Scene } from 'phaser';
import { addSmoothTexture, makeCanvas } from './smooth-texture.ts';

type Stops = readonly (readonly [at: number, alpha: number])[];
type Shape = (context: CanvasRenderingContext2D) => CanvasGradient;

/** From the top to the bottom. Answers the key. */
export function addGradient(
  scene: Scene,
  key: string,
  [w, h]: readonly [number, number],
  stops: Stops,
): string {
  return paint(scene, key, w, h, stops, (context) => context.createLinearGradient(0, 0, 0, h));
}

/** From the middle to the rim. */
export function addRoundGradient(scene: Scene, key: string, size: number, stops: Stops): string {
  const r = size / 2;
  return paint(scene, key, size, size, stops, (context) => context.createRadialGradient(r, r, 0, r, r, r));
}

function paint({ textures }: Scene, key: string, w: number, h: number, stops: Stops, shape: Shape): string {
  if (textures.exists(key)) return key;
  const canvas = makeCanvas(w, h);
  const context = canvas.getContext('2d')!;
  const gradient = shape(context);
  for (const [at, alpha] of stops) gradient.addColorStop(at, `rgba(255, 255, 255, ${alpha})`);
  context.fillStyle = gradient;
  context.fillRect(0, 0, w, h);
  // Clamped at its edges: a texture that wraps shows its first row again at its foot.
  addSmoothTexture(textures, key, canvas);
  return key;
}
