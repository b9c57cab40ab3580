// What a boss's wind-up looks like: a circle under the boss and a mark over everybody it has chosen.
import Phaser from 'phaser';
import type { CastKind } from '../../../td/rules/boss-cast-table.ts';

/**
 * Builds the two pulsing pictures of a cast, each a drawing inside a container. The pulse works on
 * the inner drawing, so the caller can place and scale the container without a clash. The tweens
 * repeat without end and are therefore removed when the container is destroyed.
 */
export type Mark = Phaser.GameObjects.Container;

const kindColors: Readonly<Record<CastKind, number>> = {
  kill: 0xff5a4a,
  freeze: 0x8fd8f5,
  root: 0xa57a4a,
  poison: 0x9ed45c,
  snuff: 0x8a7aa8,
};
const pulseMs = 260;

export function castTargetMark(scene: Phaser.Scene, kind: CastKind): Mark {
  const color = kindColors[kind];
  const g = scene.add.graphics();
  // The dark stroke goes first: the coloured one is half as wide and leaves a rim of 2 on both
  // sides.
  for (const [width, tone] of [
    [8, 0x1e1420],
    [4, color],
  ] as const) {
    g.lineStyle(width, tone).strokeCircle(0, 0, 24);
    for (const [dx, dy] of [
      [1, 0],
      [-1, 0],
      [0, 1],
      [0, -1],
    ] as const) {
      // Each tick runs from 17 to 33 and so crosses the ring at 24.
      g.lineBetween(dx * 17, dy * 17, dx * 33, dy * 33);
    }
  }
  const mark = scene.add.container(0, 0, [g]).setDepth(9);
  const pulse = scene.tweens.add({
    targets: g,
    scale: { from: 0.88, to: 1.12 },
    duration: pulseMs,
    yoyo: true,
    repeat: -1,
  });
  return mark.once('destroy', () => pulse.remove());
}

export function castGlow(scene: Phaser.Scene, kind: CastKind): Mark {
  const color = kindColors[kind];
  const g = scene.add.graphics().setBlendMode(Phaser.BlendModes.ADD);
  for (const [size, alpha] of [
    [150, 0.2],
    [118, 0.25],
    [84, 0.3],
  ] as const) {
    // The sizes are diameters. The discs overlap and add up, so the light is strongest in the
    // middle.
    g.fillStyle(color, alpha).fillCircle(0, 0, size / 2);
  }
  g.lineStyle(4, color, 0.9).strokeCircle(0, 0, 75);
  const glow = scene.add.container(0, 0, [g]).setDepth(8.5);
  const pulse = scene.tweens.add({
    targets: g,
    alpha: { from: 0.6, to: 1 },
    duration: pulseMs,
    yoyo: true,
    repeat: -1,
  });
  return glow.once('destroy', () => pulse.remove());
}
