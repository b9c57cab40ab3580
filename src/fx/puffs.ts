// Small effects that play once at a point and leave nothing behind.
import type Phaser from 'phaser';
import { bombBurst } from './bomb.ts';
import { addSmoothImage } from '../render/pictures.ts';
import { FX_DEPTH, hasPicture, skillFxKey } from './tables.ts';

type Image = Phaser.GameObjects.Image;
type Tween = Omit<Phaser.Types.Tweens.TweenBuilderConfig, 'targets' | 'onComplete'>;

/** A picture `size` field units wide, or nothing when it is not loaded. */
export function fxImage(
  scene: Phaser.Scene,
  key: string,
  x: number,
  y: number,
  size: number,
  scale: number,
  depth = FX_DEPTH,
): Image | undefined {
  if (!hasPicture(scene, key)) return undefined;
  const image = addSmoothImage(scene, key, x, y).setDepth(depth);
  return image.setScale((size * scale) / image.width);
}

/** For the `alpha` of what grows fast at first: fading at that pace, it would be gone before the eye has found it. */
export const fadesLate = { value: 0, ease: 'Quad.easeIn' } as const;

/** Without an object its tween is skipped, and what follows begins at once. */
export function tweenThenDestroy(
  scene: Phaser.Scene,
  object: Phaser.GameObjects.GameObject | undefined,
  tween: Tween,
  then?: () => void,
): void {
  if (!object) {
    then?.();
    return;
  }
  scene.tweens.add({
    ...tween,
    targets: object,
    onComplete: () => {
      object.destroy();
      then?.();
    },
  });
}

/** The scale at which a picture is `width` pixels wide. */
export const widthScale = (image: Image | undefined, width: number): number =>
  image ? width / image.width : 1;

/** A torch goes out. */
export function smokePuff(scene: Phaser.Scene, x: number, y: number, s: number): void {
  const smoke = fxImage(scene, 'fx_smoke', x, y, 40, s);
  tweenThenDestroy(scene, smoke, {
    y: y - 60 * s,
    scale: widthScale(smoke, 80 * s),
    alpha: 0,
    duration: 1100,
    ease: 'Sine.easeOut',
  });
}

/** Moonshards free a creature from what a boss has done to it. */
export function cleanseFx(scene: Phaser.Scene, x: number, y: number, s: number): void {
  const burst = fxImage(scene, 'fx_cleanse', x, y - 34 * s, 50, s);
  if (burst) {
    const scale = widthScale(burst, 110 * s);
    tweenThenDestroy(scene, burst, { scale, alpha: fadesLate, duration: 620, ease: 'Cubic.easeOut' });
    return;
  }
  const disc = scene.add.circle(x, y - 30 * s, 26 * s, 0xfff2b0, 0.55).setDepth(FX_DEPTH);
  tweenThenDestroy(scene, disc.setBlendMode('ADD'), { scale: 2.2, alpha: 0, duration: 500 });
}

/** A boss has lost its cast. */
export function castBrokenFx(scene: Phaser.Scene, x: number, y: number, s: number): void {
  const burst = fxImage(scene, 'fx_cast_broken', x, y - 10 * s, 70, s);
  const scale = widthScale(burst, 130 * s);
  tweenThenDestroy(scene, burst, { scale, alpha: fadesLate, duration: 560, ease: 'Cubic.easeOut' });
}

// --- Explosions ------------------------------------------------------------------------------------------

const spread = (range: number): number => (Math.random() - 0.5) * range;

/** A bomb goes off on the ground at (x, y). `size` is its width at scale 1. */
export function bombBlast(scene: Phaser.Scene, x: number, y: number, s: number, size = 90, depth = 12): void {
  const middle = y - 14 * s;
  const z = size * s;
  bombBurst(scene, x, middle, 1.5 * z, depth + 0.28);
  const flash = fxImage(scene, skillFxKey('burst'), x, middle, 0.6 * z, 1, depth + 0.3);
  flash?.setTint(0xfff2b0).setBlendMode('ADD');
  tweenThenDestroy(scene, flash, {
    scale: widthScale(flash, 1.7 * z),
    alpha: 0,
    duration: 260,
    ease: 'Quad.easeOut',
  });
  for (const [color, scale, duration] of [
    [0xffd166, 2, 300],
    [0xff6a2a, 3, 420],
  ] as const) {
    const ring = scene.add.circle(x, middle, 0.3 * z, color, 0.85).setDepth(depth + 0.2);
    tweenThenDestroy(scene, ring.setBlendMode('ADD'), { scale, alpha: 0, duration, ease: 'Cubic.easeOut' });
  }
  for (const n of [0, 1, 2]) blastSmoke(scene, n, x, middle, s, z, depth + 0.1);
  dustAside(scene, x, y, z, depth);
  for (let n = 0; n < 6; n++) blastStone(scene, n, x, middle, s, depth + 0.25);
}

/** Two clouds of dust run apart along the ground, from the middle of something `width` pixels wide. */
export function dustAside(scene: Phaser.Scene, x: number, y: number, width: number, depth: number): void {
  for (const side of [-1, 1]) {
    const dust = fxImage(scene, 'fx_dust', x + side * 0.2 * width, y, 0.45 * width, 1, depth);
    tweenThenDestroy(scene, dust, {
      x: x + side * 0.75 * width,
      scaleX: 1.8 * (dust?.scaleX ?? 1),
      alpha: 0,
      duration: 650,
      ease: 'Cubic.easeOut',
    });
  }
}

function blastSmoke(
  scene: Phaser.Scene,
  n: number,
  x: number,
  y: number,
  s: number,
  z: number,
  depth: number,
): void {
  const aside = (n - 1) * 0.28 * z;
  const smoke = fxImage(scene, 'fx_smoke', x + aside, y + 6 * s, 0.55 * z, 1, depth);
  if (!smoke) return;
  smoke.setAngle(Math.round(spread(40))).setAlpha(0);
  scene.tweens.add({ targets: smoke, alpha: 0.95, delay: 60 + 40 * n, duration: 120 });
  tweenThenDestroy(scene, smoke, {
    x: x + 1.6 * aside,
    y: y - (40 + 20 * n) * s,
    scale: widthScale(smoke, 1.05 * z),
    alpha: { from: 0.95, to: 0 },
    delay: 160 + 40 * n,
    duration: 1300 + 150 * n,
    ease: 'Sine.easeOut',
  });
}

function blastStone(scene: Phaser.Scene, n: number, x: number, y: number, s: number, depth: number): void {
  const key = n % 2 === 0 ? 'fx_boulder' : 'fx_rock';
  const stone = fxImage(scene, key, x, y, 10 + Math.random() * 8, s, depth);
  if (!stone) return;
  const angle = -Math.PI / 2 + spread(2.4);
  const way = (60 + Math.random() * 70) * s;
  scene.tweens.add({
    targets: stone,
    y: y + Math.sin(angle) * way,
    duration: 300,
    ease: 'Quad.easeOut',
    yoyo: true,
  });
  scene.tweens.add({ targets: stone, alpha: 0, delay: 420, duration: 200 });
  tweenThenDestroy(scene, stone, {
    x: x + Math.cos(angle) * way * 1.4,
    angle: Math.round(spread(720)),
    duration: 620,
  });
}
