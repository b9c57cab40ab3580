// What hangs on a figure: ice and bubbles round it, stars, fear and sleep over its head, frost on its way, marks of a boss.
import {
  Drawing,
  Rand,
  blob,
  chunk,
  clip,
  curve,
  fill,
  grow,
  inked,
  join,
  minus,
  ramp,
  shift,
  stroke,
  turn,
  type Loop,
  type Pt,
  pts,
} from '../../kit/shapes.ts';
import { twinkle } from '../icons/kit.ts';
import { badge } from './badge.ts';
import {
  TAU,
  arc,
  body,
  core,
  diamond,
  effect,
  glowing,
  haze,
  lance,
  lit,
  polar,
  star,
  toneSets,
} from './kit.ts';

// --- Held ------------------------------------------------------------------------------------------------------

function bubblePrison(): string {
  // The outline is a band from 6 units outside the ball's edge to 4 inside, not a full dark disc,
  // because the ball over it is filled at half opacity and a disc would darken the whole inside.
  // With a radius of 117 the band reaches 123 from the middle at 128, so some 5 units stay free at
  // the picture's edge.
  const ball = blob(128, 128, 117, 117, 0.006, 2);
  return (
    fill(minus(grow(ball, 6), grow(ball, -4)), '#24599a') +
    fill(ball, '#7fd0f8', 0.5) +
    fill(minus(ball, shift(ball, -24, -28)), '#3f9fe0', 0.7) +
    fill(minus(grow(ball, -6), shift(grow(ball, -6), 12, 15)), '#e8fbff') +
    fill(blob(66, 62, 26, 13, 0.02, 1, -0.75), '#ffffff') +
    fill(blob(42, 98, 7, 9, 0, 1, 0.3), '#ffffff') +
    fill(arc([128, 128], 92, 0.35, 1.1, 11), '#e8fbff', 0.9) +
    fill(arc([128, 128], 94, 3.9, 4.9, 8), '#ffd0ea', 0.8) +
    fill(arc([128, 128], 82, 4, 4.7, 6), '#fff2a8', 0.8)
  );
}

/**
 * Ten corners 36 degrees apart, starting straight up, with every odd one at half the radius, make
 * five tips. The chunk amount grows with r, so big and small stars keep the same look, and the
 * turn is about the star's own middle, so x and y hold at any tilt.
 */
const starShape = (x: number, y: number, r: number, deg: number): Loop =>
  turn(
    chunk(
      Array.from({ length: 10 }, (_, i) =>
        polar(x, y, -Math.PI / 2 + (i * Math.PI) / 5, i % 2 ? r * 0.5 : r),
      ),
      r * 0.16,
    ),
    deg,
    x,
    y,
  );

function dizzy(): string {
  // The same arc is filled twice, first grown by 2.6 in brown and then as it is in cream, so the
  // outline is even all along the sweep.
  const path = (from: number, to: number, wide: number): string => {
    const line = arc([96, 48], 74, from, to, wide, { flat: 0.36 });
    return fill(grow(line, 2.6), '#6e4316') + fill(line, '#fff6d8');
  };
  const stars = pts('24 42 17 -14, 152 34 18 12, 92 72 22 4').map(([x, y, r, deg]) => {
    const s = starShape(x, y, r, deg);
    return (
      fill(grow(s, 4), '#6e4316') +
      fill(s, '#ffd04a') +
      fill(minus(s, shift(s, -3, -4)), '#ee9f38') +
      fill(blob(x - r * 0.2, y - r * 0.28, r * 0.2, r * 0.14, 0, 1), '#fffdf2')
    );
  });
  // With y down, the angles between PI and TAU are the upper, far side of the orbit, so that sweep
  // is drawn thinner, 5.5 against 6.5. The gaps left at the bottom and at both ends are where the
  // three stars sit; move a star and its gap should move too. The stars come last to lie over the
  // sweeps.
  return path(Math.PI + 0.5, TAU - 0.35, 5.5) + path(0.2, 1.2, 6.5) + path(1.95, 2.9, 6.5) + stars.join('');
}

/**
 * Here k is half the letter's side: at x 28 and k 19 it spans 9 to 47 before it is turned. The
 * inner corners are fractions of k, which makes the upper bar 0.56k thick at the left and 0.48k at
 * the right.
 */
const letterZ = (x: number, y: number, k: number, deg: number): string => {
  // The corners follow the outline once round, from the top left along the top and back up the
  // left side. Their order matters, since swapping two would make the outline cross itself.
  const s = turn(
    chunk(
      [
        [x - k, y - k],
        [x + k, y - k],
        [x + k, y - k * 0.52],
        [x - k * 0.1, y + k * 0.42],
        [x + k, y + k * 0.42],
        [x + k, y + k],
        [x - k, y + k],
        [x - k, y + k * 0.5],
        [x + k * 0.06, y - k * 0.44],
        [x - k, y - k * 0.44],
      ],
      k * 0.13,
    ),
    deg,
    x,
    y,
  );
  // Outline, shade and light are offset by fixed units, not by shares of k, so letters of
  // different sizes side by side have equally thick edges.
  return (
    fill(grow(s, 4.2), '#34457e') +
    fill(s, '#cfe0ff') +
    fill(minus(s, shift(s, -3, -4)), '#93aee8') +
    fill(minus(grow(s, -1), shift(grow(s, -1), 2, 3)), '#ffffff')
  );
};

function fear(): string {
  // Spikes and dents take turns round the cloud. The outermost points lie 6 units from the
  // picture's edges and the outline takes 4.5 of them, so a spike moved further out would soon be
  // cut off.
  const cloud = chunk(
    pts(
      '72 6, 92 26, 122 16, 120 46, 144 62, 122 80, 130 110, 98 106, 84 130, 62 110, 36 134, 36 102, 6 98, 24 74, 6 48, 36 44, 34 16, 60 26',
    ),
    5,
  );
  const head = curve(pts('72 36, 98 44, 102 70, 90 94, 74 102, 56 94, 46 70, 50 44'), true, 1);
  return (
    fill(grow(cloud, 4.5), '#2b1c4c') +
    fill(cloud, '#7a52b8') +
    fill(minus(cloud, shift(cloud, -6, -8)), '#5a3a92') +
    fill(grow(head, 3), '#2b1c4c') +
    fill(head, '#efe6ff') +
    fill(minus(head, shift(head, -6, -5)), '#c4b0ea') +
    [
      [62, 64],
      [85, 64],
    ]
      .map(
        ([x, y]) =>
          fill(blob(x, y, 7.5, 9.5, 0.03, 2), '#2b1c4c') +
          fill(blob(x - 1.6, y - 3, 2.2, 2.6, 0, 1), '#ffffff'),
      )
      .join('') +
    fill(curve(pts('62 90, 67 81, 74 80, 82 82, 87 90, 74 87'), true, 1), '#2b1c4c')
  );
}

function poisonAura(): string {
  const t = toneSets.venom;
  // Puffs and drips are joined before they are lit, so the glow follows one common edge instead of
  // showing where they overlap. Each drip starts at y 104, inside the row of puffs, and would hang
  // loose if it began lower.
  const mist = join(
    ...pts('28 112 17, 58 104 23, 98 102 27, 140 104 23, 172 112 17').map(([x, y, r], i) =>
      blob(x, y, r, r * 0.78, 0.06, i + 2),
    ),
    ...pts('44 122, 84 128, 126 126, 160 122').map(([x, y]) =>
      stroke(
        [
          [x, 104],
          [x + 2, y],
        ],
        15,
        1,
        0.6,
      ),
    ),
  );
  // The first and largest bubble carries the face: the eyes at x 91 and 109 and the mouth below
  // are placed by hand around its middle at x 100, so they must be moved along with it.
  const bubbles = [
    [100, 58, 27],
    [52, 56, 14],
    [150, 52, 16],
    [74, 22, 9],
    [124, 16, 7],
    [26, 76, 6],
    [178, 78, 7],
  ];
  return (
    glowing([mist], t, 3, 0) +
    bubbles
      .map(([x, y, r]) => {
        // Shade and gleam scale with the radius while the outline stays 3 units wide. At r 27 the
        // shade is shifted by about 6.8 and 8.1, at r 6 by 1.5 and 1.8, so even the smallest
        // bubble keeps some of its body colour.
        const ball = blob(x, y, r, r, 0.01, 2);
        return (
          fill(grow(ball, 3), t.halo) +
          fill(ball, t.body) +
          fill(minus(ball, shift(ball, -r * 0.25, -r * 0.3)), t.rim) +
          fill(minus(grow(ball, -1.5), shift(grow(ball, -1.5), r * 0.14, r * 0.18)), t.core) +
          fill(blob(x - r * 0.36, y - r * 0.42, r * 0.2, r * 0.13, 0, 1, -0.6), '#ffffff')
        );
      })
      .join('') +
    pts('91 57, 109 57')
      .map(([x, y]) => fill(blob(x, y, 5, 6.5, 0, 1), t.halo))
      .join('') +
    fill(stroke(pts('92 71, 97 68, 103 71, 108 68'), 3.4, 0.6, 0.6), t.halo)
  );
}

// --- Freed, broken, marked ---------------------------------------------------------------------------------------

function cleanse(): string {
  // Twelve rays stand 30 degrees apart, and the added 0.13 radians keep them off the upright and
  // level lines. Every third one is long and thick, reaching 120 instead of 98. All start at 76,
  // just outside the ring's radius of 72.
  const rays = Array.from({ length: 12 }, (_, i) =>
    stroke(
      [polar(128, 128, (i / 12) * TAU + 0.13, 76), polar(128, 128, (i / 12) * TAU + 0.13, i % 3 ? 98 : 120)],
      i % 3 ? 8 : 12,
      0.5,
      0.05,
      0.3,
    ),
  );
  // The hole's middle lies 2 lower than the ring's, so the band is about 16 thick at the top and
  // 12 at the bottom.
  const ring = minus(blob(128, 128, 72, 72, 0.01, 2), blob(128, 130, 58, 58, 0.02, 3));
  // The disc cut away lies to the right and above, which leaves a crescent with its thick side at
  // the lower left. The first twinkle below, at 158 100, fills its opening.
  const moon = minus(blob(124, 128, 40, 42, 0, 1), blob(142, 116, 34, 36, 0, 1));
  return (
    haze(blob(128, 128, 72, 72, 0.01, 2), 0.25) +
    glowing([ring, ...rays], toneSets.gold, 3, 0.9) +
    glowing([moon], toneSets.gold, 3.6, 1.4) +
    pts('158 100 12, 60 46 11, 204 190 12, 198 52 9, 50 200 9')
      .map(([x, y, k]) => twinkle(x, y, k, '#ffffff'))
      .join('')
  );
}

function castBroken(): string {
  // A fixed seed keeps the break the same on every run. The pieces draw their numbers before the
  // chips do, so one more draw among the pieces would also move all the chips.
  const chance = new Rand(5);
  // Seven pieces start 0.9 radians apart but are only 0.72 long, which leaves a gap of about 10
  // degrees between neighbours even before they are moved.
  const bits = Array.from({ length: 7 }, (_, i) => {
    const a = (i / 7) * TAU + 0.2;
    // Measured from 0, 0, polar gives a bare offset. The angle a + 0.35 is nearly the middle of
    // the piece, so each is pushed straight outward, by 3 to 15 units.
    const [dx, dy] = polar(0, 0, a + 0.35, chance.range(3, 15));
    // The piece swings about the place where its starting end lay on the unbroken ring, not about
    // its own middle, so its far end strays the most.
    return turn(
      arc([128 + dx, 128 + dy], 76, a, a + 0.72, 19, { ends: 0.75, belly: 0.4 }),
      chance.range(-9, 9),
      ...polar(128, 128, a, 76),
    );
  });
  const chips = Array.from({ length: 9 }, (_, i) =>
    diamond(...polar(128, 128, (i / 9) * TAU + 0.4, chance.range(102, 118)), 11, 5, chance.range(0, 180)),
  );
  // Both jagged strokes are joined before they are lit, otherwise the outline of one would cut
  // through the other where they cross.
  const cross = [
    stroke(pts('96 92, 122 118, 116 132, 162 168'), 16, 0.1, 0.06, 0.4, false),
    stroke(pts('164 88, 140 112, 146 128, 94 166'), 16, 0.1, 0.06, 0.4, false),
  ];
  return (
    glowing([...bits, ...chips], toneSets.fire, 3.2, 0.9) +
    glowing([join(...cross)], { halo: '#6b2024', rim: '#b82c3a', body: '#fff2e0', core: '#ffffff' }, 3.6, 0.8)
  );
}

function moonshard(): string {
  const d = new Drawing(192, 192, 6.5, 2.6);
  // The ramp runs from the darkest colour at 0 to white at 1, so the numbers beside the facets
  // below are their brightness.
  const rp = ramp('#5a50b0', '#7f7fe0', '#9db6f5', '#cfe4ff', '#ffffff');
  const hull = chunk(pts('88 8, 142 62, 146 128, 98 184, 50 132, 44 66'), 6, 1);
  // Four facets meet at 92 84, brightest at the upper left (0.95) and darkest at the lower right
  // (0.26). They reach past the hull, up to y 0 where it begins at 8, and the clip trims them, so
  // no bare strip is left along the edge. The white ridges come last and cover the seams.
  d.part(hull, () =>
    clip(
      hull,
      (
        [
          ['88 0, 40 66, 92 84', 0.95],
          ['88 0, 92 84, 146 62', 0.54],
          ['40 66, 92 84, 96 190, 46 134', 0.74],
          ['92 84, 146 62, 150 130, 96 190', 0.26],
        ] as const
      )
        .map(([p, t]) => fill(pts(p) as Loop, rp(t)))
        .join('') +
        fill(stroke(pts('44 66, 92 84, 144 62'), 6, 0.4, 0.3, 0.4, false), '#ffffff') +
        fill(stroke(pts('88 8, 92 84, 97 182'), 6, 0.4, 0.3, 0.5, false), '#ffffff'),
    ),
  );
  const moon = minus(blob(108, 116, 23, 25, 0, 1), blob(119, 108, 19.5, 21, 0, 1));
  d.mark(
    fill(grow(moon, 3.5), '#4b46a4', 0.7) +
      fill(moon, '#fff3b8') +
      fill(chunk(pts('56 80, 67 84, 68 122, 58 116'), 5), '#ffffff', 0.95),
  );
  return d.inside() + twinkle(158, 34, 18) + twinkle(30, 150, 13);
}

function target(): string {
  const at: Pt = [128, 128];
  const out: string[] = [haze(minus(blob(...at, 118, 118, 0, 1), blob(...at, 80, 80, 0, 1)), 0.2)];
  for (let i = 0; i < 4; i++) {
    // The brackets are centred on the diagonals and reach 0.62 radians to either side, which
    // leaves gaps of about 19 degrees at the top, bottom, left and right.
    const a = (i / 4) * TAU + Math.PI / 4;
    out.push(
      core(arc(at, 98, a - 0.62, a + 0.62, 17, { ends: 0.55, belly: 0.5 })) +
        body(arc(at, 80, a - 0.5, a + 0.5, 7)),
    );
    // The arrowheads fill those gaps, being 0.17 radians wide to either side. Each points inward
    // with its tip at 70, and the corner at 108 between the two at 118 notches its back.
    const tip = (i / 4) * TAU;
    out.push(
      core(
        chunk(
          [
            polar(...at, tip, 70),
            polar(...at, tip + 0.17, 118),
            polar(...at, tip, 108),
            polar(...at, tip - 0.17, 118),
          ],
          3,
        ),
      ),
    );
  }
  return out.join('');
}

// --- Frost on a slowed monster -------------------------------------------------------------------------------------

const ice = ramp('#4f7fd0', '#79b4ee', '#a9dcfa', '#d9f4ff', '#ffffff');
const ink = '#33549c';

/**
 * Here long and wide are half the height and half the width about the middle. The shard has no
 * outline of its own: callers wrap it in inked, so that a cluster of three can be inked together.
 */
function shard(x: number, y: number, long: number, wide: number, deg: number): string {
  const t = (points: number[][]): Loop =>
    turn(
      points.map(([a, b]) => [x + a, y + b] as Pt),
      deg,
      x,
      y,
    );
  // The light left face and the dark right one meet on the middle line. The bright cap then covers
  // their upper ends, and the white stroke hides the rest of the seam from the cap downward.
  return (
    fill(
      t([
        [0, -long],
        [-wide, -long * 0.25],
        [-wide * 0.8, long * 0.5],
        [0, long],
        [0, 0],
      ]),
      ice(0.86),
    ) +
    fill(
      t([
        [0, -long],
        [wide, -long * 0.3],
        [wide * 0.8, long * 0.45],
        [0, long],
        [0, 0],
      ]),
      ice(0.34),
    ) +
    fill(
      t([
        [0, -long],
        [-wide, -long * 0.25],
        [0, -long * 0.1],
        [wide, -long * 0.3],
      ]),
      ice(0.98),
    ) +
    fill(
      turn(
        stroke(
          [
            [x, y - long * 0.1],
            [x, y + long * 0.9],
          ],
          wide * 0.22,
          0.6,
          0.2,
        ),
        deg,
        x,
        y,
      ),
      '#ffffff',
    )
  );
}

/**
 * One number c is the middle both across and down, so the picture has to be square with a side of
 * twice c: 40 for 80, 64 for 128.
 */
function flake(c: number, r: number, arms: number, wide: number): string {
  const bars = Array.from({ length: arms }, (_, i) => {
    const deg = (i / arms) * 360 + 8;
    const bar = turn(
      stroke(
        [
          [c, c],
          [c, c - r],
        ],
        wide,
        1,
        0.55,
      ),
      deg,
      c,
      c,
    );
    // Each twig is a V with its foot on the bar and its ends further out. At r 50 the first has
    // its foot 25 from the middle and its ends 38 out and 14 aside. It is built on the upright bar
    // and given the same turn, so it stays attached.
    const twigs = [0.5, 0.76].slice(0, r > 50 ? 2 : 1).map((at) =>
      turn(
        stroke(
          [
            [c - r * 0.28, c - r * (at + 0.26)],
            [c, c - r * at],
            [c + r * 0.28, c - r * (at + 0.26)],
          ],
          wide * 0.8,
          0.5,
          0.5,
          0.5,
          false,
        ),
        deg,
        c,
        c,
      ),
    );
    return join(bar, ...twigs);
  });
  const s = join(...bars, blob(c, c, r * 0.24, r * 0.24, 0, 1));
  return (
    fill(grow(s, 3.6), ink) +
    fill(s, '#bfe6fc') +
    fill(minus(s, shift(s, -2, -3)), '#7fb8f0') +
    fill(minus(grow(s, -0.8), shift(grow(s, -0.8), 1.6, 2)), '#ffffff') +
    fill(blob(c - r * 0.05, c - r * 0.06, r * 0.12, r * 0.1, 0, 1), '#ffffff')
  );
}

const streak = (): string => {
  // The three lances are drawn level and then turned as a group about the picture's middle. SVG
  // wants degrees, hence the conversion: 0.6 radians is about 34, which lowers the right end.
  const s = join(lance(64, 56, 61, 10), lance(44, 37, 28, 5), lance(86, 75, 28, 5));
  return `<g transform="rotate(${(0.6 * 180) / Math.PI} 64 56)">${glowing([s], toneSets.ice, 2.8, 0.9)}</g>`;
};

const gust = (): string =>
  glowing(
    [
      stroke(pts('10 74, 44 80, 80 70, 94 46, 76 26, 56 36, 62 54, 74 50'), 15, 0.05, 0.2, 0.35),
      stroke(pts('20 98, 58 102, 96 92, 116 74'), 12, 0.05, 0.06),
      stroke(pts('6 50, 26 54, 44 50'), 9, 0.05, 0.1),
    ],
    toneSets.ice,
    2.8,
    0.9,
  ) +
  pts('104 26 6, 28 28 5, 114 52 4')
    .map(([x, y, r]) => lit(blob(x, y, r, r, 0, 1), toneSets.ice, 2.2))
    .join('');

/**
 * The last number is the picture's allowance of colours, 64 unless told otherwise; the many-toned
 * moonshard asks for 128 and the plain target for 32.
 */
const picture = (name: string, size: Pt, draw: () => string, colours = 64) =>
  effect('status', name, size, draw, colours);

/**
 * The sizes belong to the coordinates inside the drawing functions, which are absolute. Changing a
 * size here does not rescale the drawing, it only moves the edges around it.
 */
export const products = [
  picture('fx_bubble_prison', [256, 256], bubblePrison),
  picture('fx_dizzy', [180, 100], dizzy),
  picture(
    'fx_zzz',
    [112, 136],
    () => letterZ(28, 108, 19, -8) + letterZ(62, 68, 23, 6) + letterZ(84, 24, 16, 14),
  ),
  picture('fx_fear', [150, 140], fear),
  picture('fx_poison_aura', [200, 136], poisonAura),
  picture('fx_cleanse', [256, 256], cleanse),
  picture('fx_cast_broken', [256, 256], castBroken),
  picture('fx_badge_kill', [128, 128], () => badge('#e0473c', 'claws')),
  picture('fx_badge_freeze', [128, 128], () => badge('#4fb0ec', 'flake')),
  picture('fx_badge_root', [128, 128], () => badge('#62b23c', 'sprout')),
  picture('fx_badge_poison', [128, 128], () => badge('#a45cd8', 'drop')),
  picture('fx_badge_snuff', [128, 128], () => badge('#f2922e', 'snuffed')),
  picture('fx_moonshard', [192, 192], moonshard, 128),
  picture('fx_target', [256, 256], target, 32),
  picture('fx_frost_shard', [64, 96], () => inked(shard(32, 48, 40, 17, 8), 3.4, ink)),
  picture('fx_frost_flake', [80, 80], () => flake(40, 30, 6, 8.5)),
  picture('fx_frost_mote', [64, 64], () =>
    inked(fill(star(32, 32, 6, 25, 12), '#d9f4ff') + fill(blob(32, 32, 9, 9, 0, 1), '#ffffff'), 3.4, ink),
  ),
  picture('fx_frost_streak', [128, 112], streak),
  picture('fx_frost_cluster', [112, 112], () =>
    inked(shard(30, 70, 30, 12, -34) + shard(82, 72, 30, 12, 36) + shard(56, 52, 44, 17, 2), 3.6, ink),
  ),
  picture('fx_frost_flake_big', [128, 128], () => flake(64, 50, 6, 11)),
  picture('fx_frost_gust', [128, 116], gust),
];
