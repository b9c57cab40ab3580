// A stone arriving on the stage, and one going back to dust.
import Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import type { TotemRarity } from '../../../td/content/totems.ts';
import { sfx } from '../../../ui/audio.ts';
import { Pen } from '../../../ui/drawing/pen.ts';
import { RARITY_LABELS, TOTEM_RARITY_COLORS } from '../../../ui/drawing/totem-rarity.ts';
import { COLORS } from '../../../ui/theme.ts';
import { purseIcon, stage, stageFigure } from '../layout.ts';
import { between, flash, grainKey, makeGlow, makeRays, playOnce, scatterStars } from '../light.ts';

/**
 * Plays the one-off effects around the stage: a totem popping up, the celebration of a rare one,
 * and the shaking, collapse, burst and payout of one taken apart. Each function starts its tweens,
 * timers or listeners and returns at once, so the caller orders the steps with the exported
 * durations. Effects are added to a layer the caller passes in, while the figure itself is moved
 * directly and rests at the stage's x and base. Only shake runs until it is told to stop or its
 * figure is destroyed.
 */
type Container = Phaser.GameObjects.Container;

export const arrivalMs = 620;
export const shakeMs = 650;
export const collapseMs = 320;
/**
 * The last of 16 grains lands after 350 + 15 * 55 + 620 = 1795 ms, inside this time. The badge
 * fades a little longer, until 2100 ms.
 */
export const rewardMs = 1900;

const { x, base } = stageFigure;
const [figureHeight, figureWidth] = [230, 110];
const middle = { x, y: base - figureHeight / 2 };

// Arriving. `figure` holds the totem, with its feet at the container's origin.

export function arrive(layer: Container, figure: Container, rarity: TotemRarity, quiet: boolean): void {
  const { scene } = layer;
  const great = rarity === 'epic' || rarity === 'legendary';
  if (!quiet) sfx.mint(great);
  figure.setScale(0.15).setY(base + 26);
  // Back.easeOut overshoots full size and settles. The figure is done at 90 + 430 = 520 ms, before
  // the sparks below end at arrivalMs.
  scene.tweens.add({ targets: figure, scale: 1, y: base, delay: 90, duration: 430, ease: 'Back.easeOut' });

  // The outline is 184 wide, a radius of 92, so this scale starts the ring at a radius of 8 and
  // the tween opens it to its drawn size.
  const ring = scene.add.graphics({ x, y: base }).setScale(8 / 92);
  ring.fillStyle(0xfff3c4, 0.35).fillEllipse(0, 0, 110, 39);
  ring.lineStyle(4, COLORS.gold).strokeEllipse(0, 0, 184, 64);
  playOnce(layer, ring.setAlpha(0.9), { scale: 1, alpha: 0, duration: 430, ease: 'Cubic.easeOut' });
  for (let n = 0; n < 14; n++) {
    // Spreads the sparks evenly over a circle flattened to 0.35 of its height, as if seen from
    // above at a slant, and lifted by 46. Spark 0 ends at x + 64, base - 46.
    const angle = (2 * Math.PI * n) / 14;
    playOnce(layer, scene.add.circle(x, base, 4.2, 0xf0d79a), {
      x: x + 64 * Math.cos(angle),
      y: base + 0.35 * 64 * Math.sin(angle) - 46,
      scale: 0,
      duration: arrivalMs,
      ease: 'Quad.easeOut',
    });
  }
  if (great && !quiet) celebrate(layer, rarity);
}

/** For a summon or a reroll that has come out epic; a legendary one lights the whole forge. */
export function celebrate(layer: Container, rarity: TotemRarity): void {
  const { scene } = layer;
  const color = TOTEM_RARITY_COLORS[rarity];
  const legendary = rarity === 'legendary';
  const glow = makeGlow(scene, x, middle.y, legendary ? 900 : 460, color);
  playOnce(layer, glow, { alpha: 0, duration: legendary ? 1300 : 700 });
  if (legendary) dimAroundStage(layer);
  scatterStars(layer, middle, legendary ? { count: 70, far: 560, color } : { count: 20, far: 220, color });
  // An epic totem stops here, with the small glow and twenty stars. The sound, the shake, the
  // rays, the flash and the word belong to a legendary one.
  if (!legendary) return;

  scene.time.delayedCall(260, sfx.win);
  scene.cameras.main.shake(320, 0.006);
  const rays = makeRays(scene, x, middle.y, 1500, 14_000).setTint(color);
  playOnce(layer, rays, { alpha: 0, duration: 2400, ease: 'Quad.easeIn' });
  flash(layer, 0xfff3c4, 0.85);

  const word = new Pen(
    scene.add
      .container(x, base - 30)
      .setScale(3)
      .setAlpha(0),
  );
  word.text(0, 0, RARITY_LABELS.legendary, 64, { color: '#ffd166', rim: true }).setStroke('#5a3a12', 14);
  scene.tweens.add({
    targets: word.view,
    scale: 1,
    alpha: 1,
    delay: 200,
    duration: 300,
    ease: 'Back.easeOut',
  });
  // The word is fully there after 200 + 300 = 500 ms, holds, and fades from 2200 to 2700 ms. It is
  // still transparent when this tween is made, hence the explicit start from 1.
  playOnce(layer, word.view, { alpha: { from: 1, to: 0 }, delay: 2200, duration: 500 });
}

function dimAroundStage(layer: Container): void {
  const reach = 1000;
  const veil = layer.scene.add.graphics().fillStyle(0x0b0b12, 0.8);
  const [left, top, w, h] = [stage.x - 4, stage.y - 4, stage.w + 8, stage.h + 8];
  // The side strips run the full height, corners included, and the upper and lower ones are only
  // as wide as the stage. None overlap, since 0.8 over 0.8 would show as darker patches.
  veil
    .fillRect(left - reach, top - reach, reach, h + 2 * reach)
    .fillRect(left + w, top - reach, reach, h + 2 * reach);
  veil.fillRect(left, top - reach, w, reach).fillRect(left, top + h, w, reach);
  playOnce(layer, veil, { alpha: 0, delay: 1500, duration: 800 });
  // Behind everything else in the layer, so the glow and the stars stay bright over the veil. It
  // has to be a child of the layer by now, which is why this follows playOnce.
  layer.sendToBack(veil);
}

// Coming apart

/** Harder and harder. Answers how to stop. */
export function shake(figure: Container): () => void {
  const { events, time } = figure.scene;
  const since = time.now;
  const jolt = (): void => {
    // Grows with the square of the time: 1 px at the start, 1 + 6 * 0.25 = 2.5 px halfway at 325
    // ms, 7 px from shakeMs on, where it stays until stopped.
    const amplitude = 1 + 6 * Math.min(1, (time.now - since) / shakeMs) ** 2;
    // Each jolt is measured from the resting place and not from the last jolt, so the figure can't
    // drift away.
    figure.setPosition(x + between(-1, 1) * amplitude, base + between(-0.4, 0.4) * amplitude);
  };
  const stop = (): void => {
    events.off('update', jolt);
    figure.off('destroy', stop).setPosition(x, base);
  };
  events.on('update', jolt);
  // The scene's update event outlives the figure. Without this a figure replaced in mid-shake
  // would go on being moved every frame.
  figure.once('destroy', stop);
  return stop;
}

/**
 * Squashes the figure towards its feet, where its origin is, and fades it out. Nothing here brings
 * back the scale or the alpha, so the same container can't simply be shown again.
 */
export function collapse(figure: Container): void {
  const flat = { scaleY: 0.15, scaleX: 1.25, alpha: 0 };
  figure.scene.tweens.add({ ...flat, targets: figure, duration: collapseMs, ease: 'Cubic.easeIn' });
}

export function burst(layer: Container): void {
  const { scene } = layer;
  const explode = (count: number, config: Phaser.Types.GameObjects.Particles.ParticleEmitterConfig): void => {
    const emitter = scene.add.particles(x, base, grainKey(scene), { ...config, emitting: false });
    layer.add(emitter);
    emitter.explode(count);
    // Longer than the longest lifespan below, 1500 ms, so no grain is cut off in flight.
    scene.time.delayedCall(1700, () => emitter.destroy());
  };
  // The slow cloud: few large puffs that drift upwards, growing as they fade.
  explode(14, {
    x: { min: -0.35 * figureWidth, max: 0.35 * figureWidth },
    y: { min: -0.5 * figureHeight, max: 0 },
    speed: { min: 10, max: 50 },
    angle: { min: 240, max: 300 },
    lifespan: { min: 900, max: 1500 },
    scale: { start: 2.4, end: 4.2 },
    alpha: { start: 0.38, end: 0 },
    tint: [0xe9d3a6, 0xd8bd88],
  });
  // The debris: many small grains thrown up and outwards, which gravity then pulls down as they
  // shrink.
  explode(140, {
    x: { min: -0.4 * figureWidth, max: 0.4 * figureWidth },
    y: { min: -0.9 * figureHeight, max: 0 },
    speed: { min: 80, max: 340 },
    angle: { min: 200, max: 340 },
    gravityY: 620,
    lifespan: { min: 700, max: 1400 },
    scale: { start: 0.55, end: 0 },
    alpha: { start: 1, end: 0 },
    tint: [0xf3d38b, 0xe2b45a, 0xc9913f, 0xfff1c9],
  });
  const ring = scene.add.graphics({ x, y: base }).lineStyle(4, COLORS.gold, 0.8).strokeEllipse(0, 0, 260, 72);
  playOnce(layer, ring.setScale(0.16), { scale: 1, alpha: 0, duration: 520, ease: 'Cubic.easeOut' });
}

/** The dust flies into the purse; `landed` hears how much of it is there so far. */
export function reward(layer: Container, amount: number, landed: (sum: number) => void): void {
  const { scene } = layer;
  const badge = new Pen(scene.add.container(x, middle.y).setScale(0.2).setAlpha(0));
  const gain = translate('+{n} dust', { n: amount });
  const words = badge
    .text(26, 0, gain, 34, { color: '#ffe9a8', rim: true, fit: 220 })
    .setStroke('#5a3a12', 7);
  // Placed after the text because it needs its width. With words 100 wide, centred on 26, they
  // begin at -24 and the heap's middle is at -50, always 26 px before them.
  badge.icon('dust-heap', -words.width / 2, -2, 50);
  scene.tweens.add({ targets: badge.view, scale: 1, alpha: 1, duration: 420, ease: 'Back.easeOut' });
  playOnce(layer, badge.view, { y: middle.y - 60, alpha: { from: 1, to: 0 }, delay: 1500, duration: 600 });

  // One grain for about ten dust, within limits: 40 dust gives 6 grains, 120 gives 12, and 500
  // gives 16.
  const count = Phaser.Math.Clamp(Math.round(amount / 10), 6, 16);
  for (let n = 1; n <= count; n++) {
    const from = { x: x + between(-40, 40), y: middle.y + between(-30, 30) };
    const bend = { x: (from.x + purseIcon.x) / 2 + between(-60, 60), y: purseIcon.y - between(80, 140) };
    // Hidden until its own delay has passed, or all the grains would lie waiting over the badge.
    // The first update shows it.
    const grain = scene.add.image(from.x, from.y, grainKey(scene)).setBlendMode('ADD').setVisible(false);
    layer.add(grain.setTint(n % 2 ? 0xf3d38b : 0xffe9a8));
    scene.tweens.addCounter({
      delay: 350 + 55 * (n - 1),
      duration: 620,
      ease: 'Sine.easeInOut',
      onUpdate: (tween) => {
        const k = tween.getValue() ?? 0;
        const along = (axis: 'x' | 'y'): number =>
          Phaser.Math.Interpolation.QuadraticBezier(k, from[axis], bend[axis], purseIcon[axis]);
        grain
          .setVisible(true)
          .setPosition(along('x'), along('y'))
          .setScale(0.7 - 0.35 * k);
      },
      onComplete: () => {
        grain.destroy();
        if (n % 2 === 1 || n === count) sfx.coin();
        // Reports the running total, not a share to add up. 25 dust in 6 grains reports 4, 8, 13,
        // 17, 21 and 25; the last grain brings exactly the full amount, whatever was rounded
        // before.
        landed(Math.round((amount * n) / count));
      },
    });
  }
}
