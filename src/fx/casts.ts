// A boss casts on the Watch: whom it marks, where it draws its strength from, and what lands.
import type Phaser from 'phaser';
import type { CastKind, CastLook } from '../td/rules/horde/boss-cast-table.ts';
import { addSmoothImage } from '../render/pictures.ts';
import { fadesLate, fxImage, tweenThenDestroy, widthScale } from './puffs.ts';
import { CAST_BADGE_KEYS, CAST_COLORS, FX_DEPTH, FX_INK, hasPicture } from './tables.ts';
import { shake } from './shake.ts';

type Scene = Phaser.Scene;
type Graphics = Phaser.GameObjects.Graphics;
type Container = Phaser.GameObjects.Container;

/**
 * Below the frost at 8.8 and the claw's flash at 8.9, so those are drawn over the glow.
 */
const glowDepth = 8.5;
/** Canvas pixels at scale 1. */
export const castGlowWidth = 150;

/** Beats until it is destroyed. */
function beat(scene: Scene, targets: Phaser.GameObjects.GameObject, duration: number, to: object): void {
  // The order of the keys matters: `to` may replace the ease, as the plain disc of `castGlow` does
  // with 'Linear', but it can't change targets, duration, yoyo or repeat, which come after it.
  const tween = scene.tweens.add({
    ease: 'Sine.easeInOut',
    ...to,
    targets,
    duration,
    yoyo: true,
    repeat: -1,
  });
  // With `repeat: -1` the tween never completes by itself. Destroying a container destroys its
  // children too, so whoever destroys the mark or the glow also ends its beats.
  targets.once('destroy', () => tween.remove());
}

/** Over whoever will be hit. The caller places and scales it. */
export function castTargetMark(scene: Scene, kind: CastKind): Container {
  const color = CAST_COLORS[kind];
  const badgeKey = CAST_BADGE_KEYS[kind];
  const mark = scene.add.container().setDepth(FX_DEPTH);
  // Both pictures or neither: if one is missing, the whole mark is drawn in plain shapes.
  if (hasPicture(scene, 'fx_target') && hasPicture(scene, badgeKey)) {
    const ring = addSmoothImage(scene, 'fx_target').setTint(color);
    const badge = addSmoothImage(scene, badgeKey);
    ring.setScale(84 / ring.width);
    badge.setScale(44 / badge.width);
    mark.add([ring, badge]);
    // The target is worked out from the scale just set, so the ring beats between 84 and about 96
    // pixels whatever the size of its picture. The beats run on the children, which leaves the
    // container's own scale to the caller.
    beat(scene, ring, 260, { scale: 1.14 * ring.scale, alpha: 0.7 });
    beat(scene, badge, 260, { scale: 1.08 * badge.scale });
    return mark;
  }
  const g = scene.add.graphics();
  g.fillStyle(color, 0.18).fillCircle(0, 0, 30);
  // Ink goes first and colour over it: widths 7 and 4 leave a dark rim of 1.5 on each side. The
  // four ticks run from 24 to 40 and so cross the circle of radius 30.
  for (const [width, tone, alpha] of [
    [7, FX_INK, 0.9],
    [4, color, 1],
  ] as const) {
    g.lineStyle(width, tone, alpha).strokeCircle(0, 0, 30);
    g.lineBetween(24, 0, 40, 0).lineBetween(-24, 0, -40, 0);
    g.lineBetween(0, 24, 0, 40).lineBetween(0, -24, 0, -40);
  }
  castMarkGlyph(g, kind, color);
  mark.add(g);
  beat(scene, g, 260, { scale: 1.16, alpha: 0.75 });
  return mark;
}

type Line = readonly [fromX: number, fromY: number, toX: number, toY: number];

/**
 * Draws around (0, 0) of `g` and leaves its fill and line styles changed. Each shape is laid down
 * in ink first and then smaller or thinner in colour, so swapping the two would hide the colour.
 */
export function castMarkGlyph(g: Graphics, kind: CastKind, color: number): void {
  const outlined = (...[fromX, fromY, toX, toY]: Line): void => {
    g.lineStyle(6, FX_INK, 1).lineBetween(fromX, fromY, toX, toY);
    g.lineStyle(3, color, 1).lineBetween(fromX, fromY, toX, toY);
  };
  switch (kind) {
    case 'kill':
      for (const x of [-8, 0, 8]) outlined(x - 5, -11, x + 5, 11);
      return;
    case 'freeze':
      // Each line runs through the middle to both sides, so three of them, 60 degrees apart, make
      // six arms.
      for (const angle of [0, Math.PI / 3, (2 * Math.PI) / 3]) {
        const [x, y] = [12 * Math.cos(angle), 12 * Math.sin(angle)];
        outlined(-x, -y, x, y);
      }
      return;
    case 'root':
      outlined(0, 12, 0, -6);
      g.fillStyle(FX_INK, 1).fillEllipse(-7, -6, 13, 8).fillEllipse(7, -9, 13, 8);
      g.fillStyle(color, 1).fillEllipse(-7, -6, 10, 5).fillEllipse(7, -9, 10, 5);
      return;
    case 'poison':
      g.fillStyle(FX_INK, 1).fillCircle(0, 4, 9).fillTriangle(-8, 1, 8, 1, 0, -14);
      g.fillStyle(color, 1).fillCircle(0, 4, 6.5).fillTriangle(-5.5, 2, 5.5, 2, 0, -10);
      return;
    // Any kind without a case of its own gets a triangle with a stroke across it.
    default:
      g.fillStyle(FX_INK, 1).fillTriangle(-9, 10, 9, 10, 0, -13);
      g.fillStyle(color, 1).fillTriangle(-6, 8, 6, 8, 0, -9);
      outlined(-12, 12, 12, -12);
  }
}

/** Under the boss while it casts. The caller places and scales it. */
export function castGlow(scene: Scene, kind: CastKind): Container {
  const color = CAST_COLORS[kind];
  const glow = scene.add.container().setDepth(glowDepth);
  if (hasPicture(scene, 'fx_cast_circle')) {
    // The container's position falls 62% of the way down the picture, and the beat grows from that
    // point too.
    const circle = addSmoothImage(scene, 'fx_cast_circle').setOrigin(0.5, 0.62);
    circle
      .setTint(color)
      .setAlpha(0.85)
      .setScale(castGlowWidth / circle.width);
    glow.add(circle);
    beat(scene, circle, 300, { scale: 1.12 * circle.scale, alpha: 0.55 });
    return glow;
  }
  // Without the picture the disc starts 110 wide, and its beat to 1.3 brings it to 143, close to
  // `castGlowWidth`.
  const disc = scene.add.ellipse(0, 0, 110, 36, color).setAlpha(0.45).setBlendMode('ADD');
  glow.add(disc);
  beat(scene, disc, 240, { scale: 1.3, alpha: 0.2, ease: 'Linear' });
  return glow;
}

// --- Landing ---------------------------------------------------------------------------------------------

interface Landing {
  scene: Scene;
  x: number;
  /** The foot of the stump, and where it strikes. */
  y: number;
  /**
   * The height at which the body is hit, 34 * s above the foot: with y = 200 and s = 1 it is 166.
   */
  at: number;
  s: number;
}

/** A cast of this look lands on a stump at (x, y). Roots and snuffed torches show elsewhere. */
export function skillHitFx(scene: Scene, look: CastLook, x: number, y: number, s: number): void {
  // A look without an entry in `landings` draws nothing.
  landings[look]?.({ scene, x, y, at: y - 34 * s, s });
}

const landings: Readonly<Partial<Record<CastLook, (landing: Landing) => void>>> = {
  ice: ({ scene, x, y, at, s }) => {
    const icicle = fxImage(scene, 'fx_icicle', x, at - 240 * s, 46, s);
    const fall = { y: at - 14 * s, duration: 300, ease: 'Quad.easeIn' };
    // Shards and frost wait for the icicle to come down. If its picture is not loaded, they begin
    // at once.
    tweenThenDestroy(scene, icicle, fall, () => {
      tweenThenDestroy(scene, fxImage(scene, 'fx_ice_shards', x, at, 60, s), {
        scale: (100 * s) / 263,
        alpha: fadesLate,
        duration: 520,
        ease: 'Cubic.easeOut',
      });
      // Lies at the foot and not at the height of the hit, and stays whole for 200 ms before it
      // fades.
      const frost = fxImage(scene, 'fx_frost', x, y, 70, s, 8.8);
      tweenThenDestroy(scene, frost, { alpha: 0, delay: 200, duration: 900 });
    });
  },
  rocks: (landing) => {
    for (const n of [0, 1, 2]) dropStone(landing, n);
    shake(landing.scene, 260, 0.005);
  },
  claw: ({ scene, x, at, s }) => {
    const claw = fxImage(scene, 'fx_claw', x, at, 74, s);
    // The growth ends at 160 ms and the fade begins at 260 ms, so the claw is destroyed only when
    // nothing else moves it.
    if (claw) {
      const { scale } = claw;
      claw.setScale(0.3 * scale);
      scene.tweens.add({ targets: claw, scale: 1.05 * scale, duration: 160, ease: 'Back.easeOut' });
      tweenThenDestroy(scene, claw, { alpha: 0, delay: 260, duration: 300 });
    }
    const flash = scene.add
      .circle(x, at, 40 * s, 0xe0473c, 0.35)
      .setDepth(8.9)
      .setBlendMode('ADD');
    tweenThenDestroy(scene, flash, { scale: 1.6, alpha: 0, duration: 380 });
  },
  spores: (landing) => splatter(landing, 'fx_bubbles'),
  goo: (landing) => splatter(landing, 'fx_goo'),
};

/**
 * Needs no check for a missing picture: `widthScale` then answers 1, and `tweenThenDestroy` does
 * nothing without an object.
 */
function splatter({ scene, x, at, s }: Landing, key: string): void {
  const splat = fxImage(scene, key, x, at, 40, s);
  const scale = widthScale(splat, 90 * s);
  tweenThenDestroy(scene, splat, { scale, alpha: fadesLate, duration: 640, ease: 'Cubic.easeOut' });
}

/** Each raises dust where it comes down. */
function dropStone({ scene, x, y, at, s }: Landing, n: number): void {
  // For n = 0, 1, 2 this is 20 * s to the left, the middle and 20 * s to the right. The middle one
  // is the boulder.
  const aside = x + (n - 1) * 20 * s;
  const [key, size] = n === 1 ? ['fx_boulder', 40] : ['fx_rock', 28];
  const stone = fxImage(scene, key as string, aside, at - (230 + 40 * n) * s, size as number, s);
  stone?.setAngle(50 * n);
  // Delays of 0, 80 and 160 ms bring the stones down after 340, 420 and 500 ms. The middle one
  // ends 8 * s lower than the others.
  const fall = {
    y: at + (n % 2) * 8 * s,
    angle: 120 + 60 * n,
    delay: 80 * n,
    duration: 340,
    ease: 'Quad.easeIn',
  };
  // The dust rises near the foot line, y, although the stone stops at the height of the hit.
  tweenThenDestroy(scene, stone, fall, () => {
    tweenThenDestroy(scene, fxImage(scene, 'fx_dust', aside, y - 8 * s, 50, s), {
      scale: (80 * s) / 289,
      alpha: 0,
      duration: 520,
      ease: 'Cubic.easeOut',
    });
  });
}
