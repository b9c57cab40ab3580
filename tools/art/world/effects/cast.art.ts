// Where a boss's cast lands: ice, stones, claws, spores, slime, roots, and the circle under the boss while it gathers.
import {
  blob,
  chunk,
  clip,
  curve,
  fill,
  grow,
  inked,
  join,
  light,
  minus,
  ramp,
  shade,
  shift,
  size,
  stroke,
  type Loop,
  type Pt,
  type Shape,
  pts,
} from '../../kit/shapes.ts';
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

// --- Ice: cut like the crystal, every bar with a lit and a dark flank ------------------------------------------

const frost = ramp('#4f7fd0', '#79b4ee', '#a9dcfa', '#d9f4ff', '#ffffff');
const iceInk = '#33549c';

/** A splinter from its foot to its tip; the left flank is lit. */
function splinter([x0, y0]: Pt, [x1, y1]: Pt, wide: number, tone = 0): string {
  const [dx, dy] = [x1 - x0, y1 - y0];
  const long = Math.hypot(dx, dy);
  const [nx, ny] = [(-dy / long) * wide, (dx / long) * wide];
  const shoulder = 0.66;
  const [sx, sy] = [x0 + dx * shoulder, y0 + dy * shoulder];
  const lit: Loop = [
    [x0 - nx * 0.7, y0 - ny * 0.7],
    [sx - nx, sy - ny],
    [x1, y1],
    [sx, sy + 2],
    [x0, y0],
  ];
  const dark: Loop = [
    [x0 + nx * 0.7, y0 + ny * 0.7],
    [sx + nx, sy + ny],
    [x1, y1],
    [sx, sy + 2],
    [x0, y0],
  ];
  const sunny = nx * -0.6 + ny * -0.8 > 0 ? 0 : 1;
  return (
    fill(lit, frost((sunny ? 0.42 : 0.8) + tone)) +
    fill(dark, frost((sunny ? 0.8 : 0.42) + tone)) +
    fill(
      stroke(
        [
          [x0, y0],
          [sx, sy],
          [x1, y1],
        ],
        wide * 0.16,
        0.4,
        0.2,
        0.5,
        false,
      ),
      '#ffffff',
    )
  );
}

function icicle(): string {
  const hull = chunk(pts('22 10, 64 4, 112 12, 120 56, 100 150, 76 300, 68 326, 58 292, 34 146, 14 52'), 4);
  const facets = clip(
    hull,
    [
      ['0 0, 56 0, 46 60, 66 330, 0 200', 0.8],
      ['56 0, 90 0, 84 58, 66 330, 46 60', 0.6],
      ['90 0, 140 0, 140 330, 66 330, 84 58', 0.22],
      ['0 0, 140 0, 118 34, 84 58, 46 60, 12 34', 0.95],
    ]
      .map(([points, tone]) => fill(pts(points as string) as Loop, frost(tone as number)))
      .join('') + fill(stroke(pts('46 60, 54 180, 66 322'), 6, 0.6, 0.1, 0.3, false), '#ffffff'),
  );
  return (
    inked(facets, 4.5, iceInk) +
    fill(chunk(pts('26 76, 36 78, 42 134, 34 128'), 4), '#ffffff') +
    fill(chunk(pts('36 144, 43 148, 46 168, 40 160'), 3), '#ffffff')
  );
}

function iceShards(): string {
  const foot: Pt = [131, 118];
  const rays: readonly (readonly [number, number, number])[] = [
    [-2.9, 118, 15],
    [-2.45, 92, 13],
    [-2.05, 112, 17],
    [-1.6, 104, 15],
    [-1.1, 112, 17],
    [-0.68, 90, 13],
    [-0.22, 120, 15],
    [0.42, 84, 12],
    [1.25, 70, 12],
    [2.05, 68, 12],
    [2.75, 88, 12],
  ];
  return (
    inked(
      rays
        .map(([a, far, wide], i) =>
          splinter(polar(...foot, a, 5), polar(...foot, a, far), wide, i % 2 ? -0.08 : 0.06),
        )
        .join(''),
      3.6,
      iceInk,
    ) +
    [
      [30, 30, 11],
      [222, 34, 12],
      [66, 176, 9],
      [206, 178, 9],
      [131, 12, 0],
    ]
      .filter(([, , k]) => k)
      .map(([x, y, k]) => inked(splinter([x - k * 0.5, y + k], [x + k * 0.5, y - k], k * 0.6), 2.4, iceInk))
      .join('')
  );
}

function iceCube(): string {
  const hull = chunk(pts('34 58, 70 20, 168 14, 224 46, 232 168, 214 226, 150 238, 44 228, 22 190'), 15, 2);
  const inner = clip(
    hull,
    fill(hull, '#9bd4f8') +
      fill(pts('20 50, 74 72, 168 70, 232 42, 180 0, 60 0') as Loop, '#d9f4ff') +
      fill(pts('168 70, 240 36, 240 240, 176 240') as Loop, '#5f9fe0') +
      fill(chunk(pts('48 96, 74 92, 66 196, 46 188'), 8), '#ffffff', 0.85) +
      fill(chunk(pts('82 92, 92 91, 86 160, 78 162'), 5), '#ffffff', 0.7) +
      fill(stroke(pts('74 72, 168 70, 228 44'), 6, 0.2, 0.2, 0.5, false), '#ffffff') +
      fill(stroke(pts('168 70, 172 150, 176 236'), 6, 0.3, 0.2, 0.5, false), '#ffffff') +
      fill(stroke(pts('210 110, 196 136, 212 156, 200 180'), 5, 0.2, 0.1, 0.5, false), '#d9f4ff') +
      fill(stroke(pts('112 214, 128 196, 122 180'), 5, 0.2, 0.1, 0.5, false), '#ffffff'),
  );
  const snow = join(
    blob(92, 18, 36, 12, 0.08, 2),
    blob(146, 16, 40, 12, 0.08, 3),
    blob(68, 30, 22, 10, 0.08, 4),
    blob(118, 26, 12, 14, 0.05, 5),
  );
  return (
    fill(grow(hull, 5), iceInk) +
    inner +
    fill(grow(snow, 3), iceInk) +
    fill(snow, '#ffffff') +
    fill(minus(snow, shift(snow, -3, -5)), '#cfe4fb') +
    [
      [30, 226, 20, 206],
      [60, 238, 50, 214],
      [206, 232, 216, 204],
      [228, 222, 240, 198],
    ]
      .map(([a, b, c, d]) => inked(splinter([a, b], [c, d], 8), 2.6, iceInk))
      .join('')
  );
}

function groundFrost(): string {
  const patch = join(size(star(105, 54, 11, 98, 58, 5), 1, 0.44, 105, 54), blob(105, 54, 66, 27, 0.06, 2));
  const arms = [0, 0.9, 1.9, 3.1, 4.1, 5.2].map((a) =>
    stroke([polar(105, 52, a, 12, 0.4), polar(105, 52, a, 84, 0.4)], 6, 0.6, 0.1, 0.2),
  );
  return (
    fill(grow(patch, 4), '#3d6cb8', 0.45) +
    fill(patch, '#a9dcfa', 0.85) +
    fill(minus(patch, shift(patch, 3, 5)), '#ffffff') +
    arms.map((one) => fill(one, '#ffffff')).join('') +
    [
      [62, 40, 60, 14],
      [78, 46, 84, 22],
      [146, 46, 152, 16],
      [128, 70, 132, 48],
    ]
      .map(([a, b, c, d]) => inked(splinter([a, b], [c, d], 6.5), 2.2, iceInk))
      .join('')
  );
}

// --- Stones --------------------------------------------------------------------------------------------------

function stone(outline: string, top: string, cracks: readonly string[], colour: string): string {
  const s = chunk(pts(outline), 9, 1);
  return (
    fill(shift(grow(s, 4), 1, 1.6), '#3b2a35') +
    fill(s, colour) +
    fill(minus(s, shift(s, -12, -14)), shade(colour, 1.3)) +
    clip(s, fill(chunk(pts(top), 5), light(colour, 0.75))) +
    cracks.map((line) => fill(stroke(pts(line), 5, 0.25, 0.1, 0.4, false), shade(colour, 3.2))).join('')
  );
}
const boulder = (): string =>
  stone(
    '12 62, 26 24, 66 8, 108 22, 124 60, 112 102, 70 120, 28 106',
    '26 28, 66 10, 100 24, 78 48, 34 56, 12 60',
    ['78 48, 86 70, 76 84, 82 100', '34 56, 44 72'],
    '#a5917f',
  ) + fill(curve(pts('40 14, 66 6, 96 15, 104 26, 90 28, 84 38, 72 28, 60 36, 52 24'), true, 1), '#7fa650');
const chip = (): string =>
  stone(
    '8 46, 24 14, 62 8, 88 34, 82 66, 44 80, 16 70',
    '24 16, 60 10, 66 32, 28 42, 8 46',
    ['66 32, 58 50, 64 62'],
    '#b49d84',
  );

// --- Dust, smoke, slime, spores ----------------------------------------------------------------------------------

function cloud(
  lumps: readonly (readonly number[])[],
  colours: readonly [string, string, string, string],
  rim = 3.4,
): string {
  const s = join(...lumps.map(([x, y, r], i) => blob(x, y, r, r * 0.94, 0.05, i + 2)));
  const curls = lumps
    .filter((_, i) => i % 2 === 0)
    .map(([x, y, r]) => fill(arc([x, y], r * 0.6, -2.9, -0.4, r * 0.17, { ends: 0.1 }), colours[1]));
  return (
    fill(grow(s, rim), colours[0]) +
    fill(s, colours[2]) +
    fill(minus(s, shift(s, -6, -10)), colours[1]) +
    fill(minus(grow(s, -1.5), shift(grow(s, -1.5), 4, 6)), colours[3]) +
    curls.join('')
  );
}
const dust = (): string =>
  cloud(pts('44 76 27, 92 58 33, 146 48 40, 200 60 32, 246 78 26, 144 84 36, 96 88 27, 198 88 27'), [
    '#8a6a52',
    '#cdae88',
    '#e8d0a8',
    '#fff0d0',
  ]) +
  pts('16 52 6, 274 50 6, 62 24 6, 226 26 5')
    .map(([x, y, r]) =>
      lit(blob(x, y, r, r, 0, 1), { halo: '', rim: '#8a6a52', body: '#e8d0a8', core: '#fff0d0' }, 2.4),
    )
    .join('');
const smoke = (): string =>
  cloud(pts('58 120 38, 110 132 40, 150 108 34, 52 78 32, 102 62 42, 142 70 30, 100 98 44'), [
    '#43384f',
    '#70647c',
    '#988ca0',
    '#c9bfca',
  ]);

function goo(): string {
  const t = { halo: '#1c4a5c', rim: '#2a8796', body: '#5fcfc0', core: '#d4fff0' };
  const arms: Loop[] = [blob(120, 118, 62, 56, 0.1, 3)];
  const loose: Loop[] = [];
  for (const [a, far, r] of [
    [0.15, 92, 15],
    [0.9, 78, 12],
    [1.7, 86, 17],
    [2.6, 80, 12],
    [3.3, 96, 16],
    [4.1, 78, 12],
    [4.75, 84, 18],
    [5.6, 84, 12],
  ]) {
    arms.push(
      stroke([polar(120, 118, a, 34), polar(120, 118, a, far)], r * 2, 1.1, 0.6, 0.05),
      blob(...polar(120, 118, a, far), r, r * 0.92, 0.06, 2),
    );
    if (r > 14) loose.push(blob(...polar(120, 118, a + 0.24, far + 12), 7, 6.5, 0, 1));
  }
  const all = grow(grow(join(...arms), 6), -6);
  return (
    fill(grow(join(all, ...loose), 6), t.halo, 0.5) +
    [all, ...loose]
      .map(
        (s) =>
          fill(grow(s, 3), t.rim) +
          fill(s, t.body) +
          fill(minus(s, shift(s, -6, -9)), '#3aa8a8') +
          fill(minus(grow(s, -2), shift(grow(s, -2), 4, 5)), t.core),
      )
      .join('') +
    fill(blob(92, 88, 17, 9, 0, 1, -0.6), '#ffffff') +
    fill(blob(140, 136, 9, 8, 0, 1), '#3aa8a8') +
    fill(blob(112, 146, 6, 5.4, 0, 1), '#3aa8a8')
  );
}

const spores = (): string =>
  pts(`
    118 124 42, 60 86 25, 178 84 29, 66 172 23, 176 174 25, 120 44 21, 26 132 12,
    216 132 13, 122 206 13, 34 42 10, 204 36 9`)
    .map(([x, y, r], i) => {
      const ball = blob(x, y, r, r * 0.97, 0.015, i + 2);
      const tones =
        i % 2 ? ['#3a5a1c', '#8cc43a', '#6a9a2c', '#e4f7a0'] : ['#4b2a7a', '#b06ae0', '#8a48be', '#ecc8ff'];
      return (
        fill(grow(ball, 3), tones[0]) +
        fill(ball, tones[1], 0.9) +
        fill(minus(ball, shift(ball, -r * 0.22, -r * 0.28)), tones[2]) +
        fill(minus(grow(ball, -2), shift(grow(ball, -2), r * 0.13, r * 0.16)), tones[3]) +
        (r > 18
          ? [
              [0.15, 0.1, 0.16],
              [-0.25, 0.32, 0.11],
              [0.34, -0.3, 0.11],
            ]
              .map(([dx, dy, k]) => fill(blob(x + dx * r, y + dy * r, k * r, k * r, 0, 1), tones[0], 0.75))
              .join('')
          : '') +
        fill(blob(x - r * 0.36, y - r * 0.4, r * 0.2, r * 0.12, 0, 1, -0.6), '#ffffff')
      );
    })
    .join('');

// --- Roots, standing on the lower edge -----------------------------------------------------------------------------

const bark = { halo: '#2e2318', rim: '#4f3826', body: '#a3763f', core: '#d9ac68' };
const root = (line: string, width: number, tip = 0.06): Loop => stroke(pts(line), width, 1, tip, 0.02);

function rootBurst(): string {
  const lines = [
    root('128 148, 96 104, 50 92, 18 46', 25),
    root('128 148, 160 102, 208 94, 238 44', 25),
    root('104 150, 92 84, 106 46, 84 12', 27),
    root('152 150, 164 82, 148 48, 172 10', 27),
    root('128 152, 122 70, 136 34', 23),
    root('74 150, 46 122, 18 118, 6 98', 19),
    root('182 150, 208 124, 238 120, 250 96', 19),
  ];
  const earth = chunk(pts('24 150, 40 132, 70 140, 92 126, 128 136, 164 126, 186 140, 216 132, 232 150'), 5);
  return (
    glowing(lines, bark, 3.2, 1) +
    pts('52 84 -140, 206 86 -40, 88 26 -150, 170 26 -20, 140 40 -50')
      .map(([x, y, deg]) => lit(lance(x, y, 15, 7, deg), toneSets.plant, 2.4, 0.7))
      .join('') +
    fill(grow(earth, 3), '#3b2a24') +
    fill(earth, '#7a563c') +
    fill(minus(earth, shift(earth, 3, 6)), '#a67c55')
  );
}
const tendril = (): string =>
  glowing(
    [
      root('74 228, 34 176, 28 118, 52 70, 92 50, 112 72, 100 96, 84 88', 34, 0.16),
      root('40 152, 14 130, 10 104', 13),
      root('44 84, 30 56, 38 34', 12),
    ],
    bark,
    3.4,
    1,
  ) +
  pts('10 96 -100, 40 28 -65, 70 44 -130, 50 140 20')
    .map(([x, y, deg]) => lit(lance(x, y, 16, 7.5, deg), toneSets.plant, 2.4, 0.7))
    .join('');

// --- White -----------------------------------------------------------------------------------------------------

/** White, for it is tinted by class; the dark edge stays dark under every tint. */
const claw = (): string => {
  const cuts: readonly [string, number][] = [
    ['36 78, 88 96, 140 142, 166 202', 27],
    ['62 26, 130 64, 188 130, 214 222', 38],
    ['126 20, 174 48, 214 94, 234 152', 26],
  ];
  const shapes = cuts.map(([line, width]) => stroke(pts(line), width, 0.03, 0.02, 0.62));
  const sparks = pts('190 234 10 60, 240 186 9 70, 144 222 8 50, 40 50 7 30, 104 18 7 40').map(
    ([x, y, k, deg]) => diamond(x, y, k * 1.5, k * 0.5, deg),
  );
  return (
    fill(grow(join(...shapes, ...sparks), 4), '#3a2030', 0.5) +
    [...shapes, ...sparks].map((s) => fill(s, '#ffffff')).join('') +
    shapes.map((s) => fill(minus(s, shift(s, 3, -4)), '#d8d8dc')).join('')
  );
};

/** The circle lies at 0.62 of the height, flames behind it. */
function castCircle(): string {
  const at: Pt = [150, 236];
  const tongues = (share: number): Loop[] =>
    Array.from({ length: 13 }, (_, i) => {
      const a = Math.PI + 0.26 + (i / 12) * (Math.PI - 0.52);
      const [x, y] = polar(...at, a, 124);
      const high = (52 + Math.sin(((i + 0.5) / 13) * Math.PI) * 34 + (i % 2) * 24) * share;
      return curve(
        [
          [x - 16 * share, y + 10],
          [x - 11 * share, y - high * 0.4],
          [x + (i % 2 ? 5 : -5), y - high, 0],
          [x + 12 * share, y - high * 0.38],
          [x + 16 * share, y + 10],
        ],
        true,
        2,
      );
    });
  const runes = Array.from({ length: 6 }, (_, i) => {
    const a = (i / 6) * TAU + 0.52;
    return i % 2
      ? minus(diamond(...polar(...at, a, 92), 17, 13), diamond(...polar(...at, a, 92), 8, 5))
      : join(
          diamond(...polar(...at, a, 92), 17, 5, (a * 180) / Math.PI),
          diamond(...polar(...at, a, 92), 13, 4.5, (a * 180) / Math.PI + 90),
        );
  });
  const hoop = (r: number, wide: number): Shape =>
    minus(blob(...at, r, r, 0.004, 2), blob(...at, r - wide, r - wide, 0.006, 3));
  const disc = blob(...at, 142, 142, 0.004, 2);
  return (
    haze(minus(join(...tongues(1)), disc), 0.36) +
    body(minus(join(...tongues(0.62)), disc)) +
    haze(disc, 0.2) +
    core(hoop(143, 13)) +
    body(hoop(122, 7)) +
    core(hoop(66, 7)) +
    runes.map(core).join('') +
    body(star(...at, 6, 58, 20, 0, 0.3))
  );
}

const picture = (name: string, size_: Pt, draw: () => string, colours = 64) =>
  effect('cast', name, size_, draw, colours);
export const products = [
  picture('fx_icicle', [136, 332], icicle),
  picture('fx_ice_shards', [263, 200], iceShards),
  picture('fx_ice_cube', [256, 256], iceCube),
  picture('fx_frost', [210, 104], groundFrost),
  picture('fx_root_tendril', [130, 230], tendril),
  picture('fx_root_burst', [256, 152], rootBurst),
  picture('fx_boulder', [136, 130], boulder),
  picture('fx_rock', [96, 88], chip),
  picture('fx_dust', [289, 128], dust),
  picture('fx_claw', [256, 256], claw),
  picture('fx_bubbles', [240, 236], spores),
  picture('fx_goo', [240, 236], goo),
  picture('fx_smoke', [200, 184], smoke),
  picture('fx_cast_circle', [300, 380], castCircle, 48),
];
