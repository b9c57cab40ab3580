// What of the crystal is drawn by hand: its body when it has no picture, its shield and its rapid fire.
import Phaser from 'phaser';
import { mixColors } from '../../../ui/drawing/colours.ts';

/**
 * Paints into a Graphics that the caller hands in, all from one pose, so that body, shield and
 * rapid fire agree on place, size and bob. Nothing is remembered between calls: motion comes from
 * the pose's seconds through sines and remainders. No function here clears the Graphics, so the
 * caller does that before a new frame, and what is called later lies on top.
 */
type Graphics = Phaser.GameObjects.Graphics;

/** In world units; `k` is the crystal's size. */
export interface CrystalPose {
  /** Seconds. */
  t: number;
  x: number;
  foot: number;
  k: number;
  bob: number;
  top: number;
  /** From 0 to 1 while it falls. */
  fallen: number;
}

const paleBlue = 0xbfeaff;

/**
 * `hurt` runs from 0 to 1 and reddens each facet by its own share: at 0.5 the silhouette's 0.85
 * becomes a mix of 0.425. The silhouette goes down first, as the facets and the outline paint over
 * it.
 */
export function drawCrystalBody(g: Graphics, { x, foot, k, bob, top }: CrystalPose, hurt: number): void {
  const w = 46 * k;
  const shoulder = top + 70;
  // `top` already holds the bob, so only what is measured from the foot adds it here.
  const hip = foot - 30 + bob;
  const point = (px: number, py: number) => new Phaser.Math.Vector2(px, py);
  const tip = point(x, top);
  const end = point(x, foot + bob);
  const fill = (color: number, redness: number, alpha: number, points: Phaser.Math.Vector2[]) =>
    g.fillStyle(mixColors(color, 0xff6b6b, redness * hurt), alpha).fillPoints(points, true);
  const left = [point(x - 0.8 * w, hip), point(x - w, shoulder)];
  const right = [point(x + w, shoulder), point(x + 0.8 * w, hip)];
  fill(0x4fa8e0, 0.85, 1, [tip, ...right, end, ...left]);
  fill(0x8fd8f5, 0.7, 1, [tip, left[1]!, left[0]!, end]);
  fill(0xf4fcff, 0.5, 0.9, [tip, left[1]!, point(x - 0.45 * w, shoulder + 10)]);
  fill(0x1b5f9e, 0.85, 0.85, [...right, end, point(x + 0.35 * w, shoulder + 20)]);
  g.lineStyle(3, mixColors(0x14375c, 0xff6b6b, hurt), 0.95);
  g.strokePoints([tip, ...right, end, ...left], true);
  g.lineStyle(2, 0xffffff, 0.5).lineBetween(tip.x, tip.y, end.x, end.y);
}

/** Flickers while it is about to end. */
export function drawShieldOval(g: Graphics, { t, x, foot, top, k }: CrystalPose, ending: boolean): void {
  const y = (top + foot) / 2;
  const pulse = ending ? 1 + 0.045 * Math.sin(20 * t) : 1 + 0.02 * Math.sin(4 * t);
  const [rx, ry] = [112 * k * pulse, 205 * k * pulse];
  g.fillStyle(paleBlue, (ending ? 0.16 : 0.11) + 0.03 * Math.sin(4 * t)).fillEllipse(x, y, 2 * rx, 2 * ry);
  g.lineStyle(5 * k, paleBlue, ending ? 0.95 : 0.85).strokeEllipse(x, y, 2 * rx, 2 * ry, 48);
  g.lineStyle(2 * k, 0xffffff, 0.5).strokeEllipse(x, y, 2 * rx * 0.92, 2 * ry * 0.93, 48);
  for (let i = 0; i < 8; i++) {
    const a = 0.9 * t + (i * Math.PI) / 4;
    // Opposite chords share a phase and brighten together. The floor at 0 holds a chord at 0.16
    // for half of each cycle; 0.5 is its peak.
    g.lineStyle(3 * k, 0xffffff, 0.16 + 0.34 * Math.max(0, Math.sin(2 * a + 3 * t)));
    g.lineBetween(
      x + Math.cos(a) * rx,
      y + Math.sin(a) * ry,
      x + Math.cos(a + 0.34) * rx,
      y + Math.sin(a + 0.34) * ry,
    );
  }
}

export function drawRapidFire(g: Graphics, { t, x, foot, top, k }: CrystalPose): void {
  const middle = (top + foot) / 2 + 16 * k;
  const pulse = 0.55 + 0.45 * Math.sin(16 * t);
  g.fillStyle(0xffffff, 0.14 + 0.2 * pulse).fillEllipse(x, middle, 52 * k, 150 * k);
  g.fillStyle(paleBlue, 0.1 + 0.14 * pulse).fillEllipse(x, middle, 86 * k, 210 * k);
  for (let i = 0; i < 3; i++) {
    // Three rings, a third of a cycle apart: at t = 1 the shares are 0.2, 0.53 and 0.87. A ring
    // has faded to nothing by the time its share jumps back to 0.
    const h = (2.2 * t + i / 3) % 1;
    g.lineStyle(Math.max(1, (3.4 - 2.8 * h) * k), 0x8fd8f5, 0.75 * (1 - h));
    g.strokeEllipse(x, foot - 34 * k, (60 + 210 * h) * k, (20 + 74 * h) * k, 40);
  }
  for (let i = 0; i < 12; i++) {
    // Halfway up, at h = 0.5, a spark is 18 * k above the top with a radius of 1.8 * k.
    const h = (1.5 * t + i / 12) % 1;
    const angle = 0.9 * i + 1.3 * t;
    g.fillStyle(i % 3 === 0 ? 0xffffff : paleBlue, 0.9 * (1 - h));
    g.fillCircle(
      x + Math.cos(angle) * 30 * k * (1 - 0.4 * h),
      top + (14 - 64 * h) * k,
      Math.max(0.6, (2.8 - 2 * h) * k),
    );
  }
}
