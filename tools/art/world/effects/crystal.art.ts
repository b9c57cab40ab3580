// The crystal's shield, which rises, stands and falls in twelve pictures, and the signs of its two spells and the dew.
import {
  Drawing,
  blob,
  curve,
  fill,
  grow,
  minus,
  shift,
  size,
  type Loop,
  type Pt,
  pts,
} from '../../kit/shapes.ts';
import { GOLD, twinkle } from '../icons/kit.ts';
import { badge } from './badge.ts';
import { TAU, arc, effect, polar } from './kit.ts';

/**
 * Lays one honeycomb over a ball and redraws it for twelve moments: the panes rise from the
 * ground, stand while a light crosses them, then fly apart and fade. The grid is worked out afresh
 * for each picture, and the frame number alone decides how far a pane has come. The product list
 * hands over functions, so the drawing runs when a picture's draw is called.
 */
const side = 384;
const R = 147;
const centre: Pt = [192, 193];

/** The shield is a ball of six-sided panes. */
interface Pane {
  ring: Loop;
  x: number;
  y: number;
  /** Distance from the middle, 0 to 1. */
  out: number;
}

/**
 * Takes angles from the middle of the ball in radians and gives the point as seen from the front.
 * Beyond a quarter turn a point stays on the rim instead of coming back inwards. The 1e-6 avoids 0
 * / 0 in the middle.
 */
const ball = (u: number, v: number): Pt => {
  const far = Math.hypot(u, v) || 1e-6;
  const r = Math.sin(Math.min(far, Math.PI / 2)) * R;
  return [centre[0] + (u / far) * r, centre[1] + (v / far) * r];
};

/**
 * Odd rows shift by half a step and rows lie 0.866 of a step apart; corners at 0.577 of a step
 * then let neighbours share their edges.
 */
function panes(): Pane[] {
  const step = 0.6;
  const all: Pane[] = [];
  for (let row = -3; row <= 3; row++) {
    for (let column = -3; column <= 3; column++) {
      const u = (column + (row % 2 ? 0.5 : 0)) * step;
      const v = row * step * 0.866;
      // A little more than a quarter turn (1.571), so panes centred just behind the rim still
      // close the edge: row 1, column 2 lies at 1.59 and stays.
      if (Math.hypot(u, v) > 1.72) continue;
      const corners = Array.from({ length: 6 }, (_, i) => [
        u + Math.sin((i / 6) * TAU) * step * 0.577,
        v + Math.cos((i / 6) * TAU) * step * 0.577,
      ]);
      // Sides are cut in four before projection so that they bend with the ball; t stops at 0.75
      // because the next side brings the corner.
      const ring: Loop = corners.flatMap(([a, b], i) => {
        const [c, d] = corners[(i + 1) % 6];
        return [0, 0.25, 0.5, 0.75].map((t) => ball(a + (c - a) * t, b + (d - b) * t));
      });
      const [x, y] = ball(u, v);
      all.push({ ring, x, y, out: Math.hypot(x - centre[0], y - centre[1]) / R });
    }
  }
  return all;
}

const dark = '#3a5aa6';
const glass = '#74b8ff';
const rim = (alpha = 1): string => {
  const hull = blob(...centre, R, R, 0, 1);
  return (
    fill(minus(grow(hull, 2), grow(hull, -9)), dark, 0.5 * alpha) +
    fill(minus(grow(hull, -1), grow(hull, -6)), '#d9f4ff', alpha) +
    fill(minus(grow(hull, -6), shift(grow(hull, -6), 12, 14)), '#ffffff', 0.5 * alpha)
  );
};

/** The crystal's own sign, as a reflection. */
const moon = (alpha: number): string =>
  fill(minus(blob(112, 118, 25, 27, 0, 1), blob(124, 110, 22, 23, 0, 1)), '#fffbe0', alpha);

function shield(frame: number): string {
  const out: string[] = [];
  for (const pane of panes()) {
    const lit = 0.5 - ((pane.x - centre[0]) * 0.6 + (pane.y - centre[1]) * 0.8) / (2 * R);
    let alpha = 0.36 + 0.22 * pane.out + 0.16 * lit;
    let loose = frame > 7;
    let shape = grow(pane.ring, -2);
    if (frame < 4) {
      // the panes grow from the ground up
      const reach = (centre[1] + R - pane.y) / (2 * R);
      // A pane at half height has reach 0.5: age -0.2 leaves it out of picture 0, 0.1 draws it at
      // 0.72 of its size in picture 1, 0.4 makes it whole in picture 2.
      const age = (frame + 1) * 0.3 - reach;
      if (age < 0) continue;
      if (age < 0.26) {
        shape = [size(shape[0] ?? [], 0.62 + age, 0.62 + age, pane.x, pane.y)];
        alpha = 0.8;
        loose = true;
      }
    } else if (frame < 8) {
      // a band of light wanders over the ball
      const band = ((pane.x + pane.y) / (2 * side) - 0.14 - (frame - 4) * 0.25 + 2) % 1;
      // The band moves a quarter per picture, so four pictures close the loop. The middle pane
      // gets 0.11 in frame 5 and lights up; in frame 7 the band is off the ball.
      if (band < 0.17) alpha += 0.3;
    } else {
      const step = frame - 7;
      // Outer panes fly further, and the squared term in dy pulls them down. At step 4 a pane on
      // the right rim has moved 40 across and 25.6 down.
      const far = step * (4 + pane.out * 6);
      const [dx, dy] = [
        ((pane.x - centre[0]) / R) * far,
        ((pane.y - centre[1]) / R) * far + step * step * 1.6,
      ];
      const k = 1 - step * 0.19;
      shape = [size(shape[0] ?? [], k, k, pane.x, pane.y).map(([x, y]) => [x + dx, y + dy] as Pt)];
      alpha = 0.85 - step * 0.13;
    }
    // Panes squeezed thin at the rim can vanish when grown by -2.
    if (!shape[0]?.length) continue;
    const edge = loose ? fill(minus(grow(shape, 2), shape), dark, 0.6) : '';
    out.push(
      edge +
        fill(shape, glass, alpha) +
        fill(minus(shape, shift(shape, 3, 4)), '#ffffff', Math.min(1, alpha + 0.2)),
    );
  }
  if (frame >= 4 && frame < 8)
    return rim() + out.join('') + moon(0.9) + (frame % 2 ? twinkle(262, 108, 15) : twinkle(280, 128, 10));
  if (frame === 3) return rim() + out.join('') + moon(0.6);
  if (frame < 4) {
    const angle = [0.5, 1.1, 1.9, 2.9][frame];
    return (
      out.join('') +
      fill(
        arc(centre, R - 3, Math.PI / 2 - angle, Math.PI / 2 + angle, 11, { ends: 0.2, belly: 0.5 }),
        '#ffffff',
      )
    );
  }
  // Frames 8 to 11 carry 5, 4, 3 and 2 sparks, drifting outwards from 0.6 to 0.96 of R.
  return (
    (frame === 8 ? rim(0.8) : '') +
    out.join('') +
    [0.4, 1.5, 2.6, 3.8, 5]
      .slice(0, 11 - frame + 2)
      .map((a) => twinkle(...polar(...centre, a, R * (0.6 + (frame - 8) * 0.12)), 11))
      .join('')
  );
}

function dew(): string {
  // Later parts cover earlier ones: glass, liquid, collar, stopper, and the white glints last.
  const d = new Drawing(128, 128, 4, 2);
  d.part(
    curve(pts('50 30, 50 52, 26 74, 24 100, 42 118, 86 118, 104 100, 102 74, 78 52, 78 30'), true, 1),
    '#dff3fb',
    { shadeBy: [7, 8], lightBy: [0, 0] },
  );
  d.mark(
    fill(curve(pts('32 80, 48 75, 66 81, 84 75, 96 80, 98 98, 84 112, 44 112, 30 98'), true, 1), '#57c4ee') +
      fill(curve(pts('34 82, 48 77, 66 83, 84 77, 94 81, 84 86, 66 89, 48 85'), true, 1), '#b8ecff') +
      fill(blob(74, 100, 5, 5, 0, 1), '#b8ecff') +
      fill(blob(54, 96, 3.6, 3.6, 0, 1), '#b8ecff'),
  );
  d.part(curve(pts('44 24, 64 21, 84 24, 85 35, 64 38, 43 35'), true, 1), GOLD, {
    shadeBy: [3, 4],
    lightBy: [2, 2],
  });
  d.part(curve(pts('52 8, 64 5, 76 8, 78 23, 64 25, 50 23'), true, 1), '#b5794a', {
    shadeBy: [4, 4],
    lightBy: [2, 2],
  });
  d.mark(fill(blob(40, 72, 8, 4.4, 0, 1, -0.8), '#ffffff') + fill(blob(33, 84, 3, 3, 0, 1), '#ffffff'));
  return d.inside();
}

export const products = [
  ...Array.from({ length: 12 }, (_, frame) =>
    effect('crystal', `shield_${frame}`, [side, side], () => shield(frame), 48),
  ),
  effect('crystal', 'spell_shield', [128, 128], () => badge('#4fa6e6', 'shield'), 64),
  effect('crystal', 'spell_rapid', [128, 128], () => badge('#f0a03c', 'bolt'), 64),
  effect('crystal', 'dew_potion', [128, 128], dew),
];
