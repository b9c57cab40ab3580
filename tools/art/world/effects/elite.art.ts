// Elites and bosses: their crests, the badges of their buffs, the rings at their feet and the light of their calls.
import {
  Drawing,
  UI,
  blob,
  chunk,
  curve,
  fill,
  flip,
  grad,
  grow,
  minus,
  size,
  stroke,
  type Loop,
  type Pt,
  type Shape,
  pts,
} from '../../kit/shapes.ts';
import { badge, type Sign } from './badge.ts';
import { TAU, arc, diamond, effect, glowing, lance, polar, toneSets, type Tones } from './kit.ts';

/**
 * Draws the signs of stronger foes, largely from one table: a buff's entry gives the colour and
 * sign of its badge and the tones of its rising light and, except for ward, of its ground ring.
 * Ring and light are built as lists of plain shapes, which glowing then wraps in rim and halo. The
 * two crests do not use the table and are layered by hand. The table's keys also end up in file
 * names, so renaming one renames its pictures.
 */
type Buff = 'haste' | 'fury' | 'bulwark' | 'mend' | 'vigor' | 'ward';

/**
 * The Record type demands an entry for each Buff, and the order of the entries is the order of the
 * pictures in the product list.
 */
const buffs: Record<Buff, { colour: string; sign: Sign; tones: Tones }> = {
  haste: { colour: '#ffc94d', sign: 'chevrons', tones: toneSets.gold },
  fury: { colour: '#f4623f', sign: 'jaws', tones: toneSets.fire },
  bulwark: {
    colour: '#7fabe0',
    sign: 'shield',
    tones: { halo: '#2a3f6e', rim: '#5a86c8', body: '#b4d2f4', core: '#ffffff' },
  },
  mend: { colour: '#6fca4c', sign: 'heart', tones: toneSets.plant },
  vigor: { colour: '#f77fa8', sign: 'rise', tones: toneSets.bird },
  ward: { colour: '#a672da', sign: 'rune', tones: toneSets.reptile },
};

// --- Crests -------------------------------------------------------------------------------------------------

const half = (points: string): Loop => {
  // The points run down the right side and must begin and end on the axis x = 64. Those two are
  // left out of the mirrored half so that they are not doubled; the rest come back in reverse,
  // which keeps the outline going round one way. 86 20 returns as 42 20, and a third number, such
  // as the 0 of a sharp corner, is carried along.
  const right = pts(points);
  return curve(
    [
      ...right,
      ...right
        .slice(1, -1)
        .reverse()
        .map(([x, ...rest]) => [128 - x, ...rest]),
    ],
    true,
    1,
  );
};

function eliteCrest(): string {
  const d = new Drawing(128, 128, 4, 2.2);
  const plate = half('64 8 0, 86 20, 114 22 0, 112 64, 96 98, 64 122 0');
  d.part(plate, '#9a6ad8', { shadeBy: [7, 8], lightBy: [3, 4] });
  d.part(grow(plate, -13), '#c9a9f4', { shadeBy: [-4, -5], shadeTone: '#a67fe0', lightBy: [0, 0], line: 2 });
  // Ten points 36 degrees apart, starting straight up, with radii 34 and 15 in turn: a star of
  // five rays.
  const points = Array.from({ length: 10 }, (_, i) =>
    polar(64, 64, -Math.PI / 2 + (i * Math.PI) / 5, i % 2 ? 15 : 34),
  );
  d.part(chunk(points, 3), '#fffaf0', { shadeBy: [4, 5], shadeTone: '#e0d0f0', lightBy: [0, 0] });
  return d.inside();
}

function bossCrest(): string {
  const d = new Drawing(128, 128, 4, 2.2);
  const horn = curve(pts('42 46, 22 44, 8 26, 12 5 0, 22 22, 36 28, 54 28'), true, 1);
  // The horns go in before the plate, which hides their roots. The right one is the left one
  // mirrored at x = 64.
  d.part(horn, '#fff0d2', { shadeBy: [3, 5], lightBy: [0, 0] }).part(flip(horn, 64), '#fff0d2', {
    shadeBy: [5, 5],
    lightBy: [0, 0],
  });
  const plate = half('64 24, 92 26, 108 40, 108 66, 94 98, 64 122 0');
  d.part(plate, '#f2b53a', { shadeBy: [7, 8], lightBy: [3, 4] });
  d.part(grow(plate, -12), '#8e2f3f', { shadeBy: [-4, -5], shadeTone: '#6b2038', lightBy: [0, 0], line: 2 });
  // one eye, not pleased
  d.part(curve(pts('36 58 0, 52 57, 64 63, 76 57, 92 58 0, 84 80, 64 87, 44 80'), true, 1), '#ffe08a', {
    shadeBy: [3, 4],
    lightBy: [0, 0],
  });
  d.mark(fill(blob(64, 71, 7, 13, 0.03, 2), UI.ink) + fill(blob(61, 67, 2.6, 3.4, 0, 1), '#ffffff'));
  return d.inside();
}

// --- Rings at the feet: 205 of 256 wide ---------------------------------------------------------------------

const F = 0.35;
/**
 * The middle of the 256 by 144 ring picture.
 */
const ground: [number, number] = [128, 72];
const ringAt = (r: number, a: number): [number, number] => polar(...ground, a, r, F);

/** A closed ring on the ground, broader before than behind. */
const hoop = ([x, y]: [number, number], r: number, inner: number, flat: number): Shape =>
  minus(
    size(blob(x, y, r, r, 0.004, 2), 1, flat, x, y),
    size(blob(x, y, inner, inner, 0.004, 2), 1, flat, x, y - 3),
  );

function aura(kind: 'haste' | 'fury' | 'mend' | 'ward'): string {
  const t: Tones =
    kind === 'ward'
      ? { halo: '#5d4a8a', rim: '#c9b4ee', body: '#efe4ff', core: '#ffffff' }
      : buffs[kind].tones;
  // The band is 17 wide at the sides. The hole is flattened around a point 3 higher, which lifts
  // it by about 2, so the band measures roughly 8 in front and 4 behind.
  const band = hoop(ground, 102, 85, F);
  const base = fill(grow(band, 3), t.halo, 0.3) + fill(band, t.body, 0.45);
  const around = (
    n: number,
    r: number,
    f: (x: number, y: number, a: number, i: number) => Shape | Loop,
  ): (Shape | Loop)[] =>
    Array.from({ length: n }, (_, i) => {
      // From the back to the front, so that the near ones cover the far ones.
      const a = -Math.PI / 2 + (i % 2 ? 1 : -1) * Math.ceil(i / 2) * (TAU / n);
      // The shape gets the number of its pair, not its place in the list: steps go 0, +1, -1, +2,
      // -2, so left and right partners share a number and thus the same variant.
      return f(...ringAt(r, a), a, Math.ceil(i / 2));
    });
  // The direction of the flattened ring at angle a, in degrees: 0 at the back, 90 at the right,
  // 180 in front.
  const along = (a: number): number => (Math.atan2(Math.cos(a) * F, -Math.sin(a)) * 180) / Math.PI;
  // A table of functions, so that just the ornament asked for is built.
  const ornament = {
    haste: () =>
      around(9, 96, (_x, _y, a) => arc(ground, 101, a, a + 0.52, 13, { flat: F, belly: 0.85, ends: 0.03 })),
    // Flames of odd pairs stand 31 high and lean right, those of even pairs 22 high and lean left.
    fury: () =>
      around(14, 95, (x, y, _a, i) =>
        curve(
          [
            [x - 9, y + 3],
            [x - 6, y - 9],
            [x + (i % 2 ? 3 : -3), y - (i % 2 ? 31 : 22), 0],
            [x + 7, y - 9],
            [x + 9, y + 3],
            [x, y + 7],
          ],
          true,
          1,
        ),
      ),
    mend: () => around(13, 95, (x, y, a, i) => lance(x, y, 14, 6.4, along(a) + (i % 2 ? 28 : -28))),
    ward: () => [hoop(ground, 101, 90, F), ...around(8, 95, (x, y) => diamond(x, y, 13, 8))],
  }[kind]();
  return base + glowing(ornament, t, 2.2, 0.7);
}

// --- Calls: four pictures of light that rises; the feet stand at 303 of 315 ------------------------------------

const X = 120;
/**
 * The middle of the ring of light. At its widest, 104 flattened by 0.3, its front edge reaches 272
 * + 31 = 303.
 */
const foot: [number, number] = [X, 272];

/**
 * Each entry draws one shape around x, y with k as its measure, so the same function serves for
 * the small rising bits and for the big emblem.
 */
const motif: Record<Buff, (x: number, y: number, k: number) => Shape> = {
  haste: (x, y, k) => [
    stroke(
      [
        [x - k, y + k * 0.55],
        [x, y - k * 0.5],
        [x + k, y + k * 0.55],
      ],
      k * 0.62,
      0.3,
      0.3,
      0.5,
      false,
    ),
  ],
  fury: (x, y, k) => [
    curve(
      [
        [x - k * 0.75, y + k * 0.4],
        [x - k * 0.55, y - k * 0.3],
        [x + k * 0.15, y - k * 1.35, 0],
        [x + k * 0.4, y - k * 0.45],
        [x + k * 0.8, y + k * 0.3],
        [x, y + k],
      ],
      true,
      1,
    ),
  ],
  bulwark: (x, y, k) => [
    curve(
      [
        [x, y - k, 0],
        [x + k * 0.85, y - k * 0.66, 0],
        [x + k * 0.75, y + k * 0.25],
        [x, y + k * 1.1, 0],
        [x - k * 0.75, y + k * 0.25],
        [x - k * 0.85, y - k * 0.66, 0],
      ],
      true,
      1,
    ),
  ],
  // The tilt is -62, -46 or -30 degrees, picked from the position, so leaves differ without random
  // numbers.
  mend: (x, y, k) => [lance(x, y, k * 1.15, k * 0.55, -62 + (Math.round(x) % 3) * 16)],
  vigor: (x, y, k) => [
    chunk(
      [
        [x, y - k],
        [x + k, y + k * 0.1],
        [x + k * 0.42, y + k * 0.1],
        [x + k * 0.42, y + k],
        [x - k * 0.42, y + k],
        [x - k * 0.42, y + k * 0.1],
        [x - k, y + k * 0.1],
      ],
      k * 0.14,
    ),
  ],
  ward: (x, y, k) => minus(diamond(x, y, k, k * 0.72, 90), diamond(x, y, k * 0.42, k * 0.3, 90)),
};

const heart = (x: number, y: number, k: number): Shape => [
  curve(
    [
      [x, y + k, 0],
      [x - k * 0.95, y],
      [x - k * 0.62, y - k * 0.75],
      [x, y - k * 0.35, 0],
      [x + k * 0.62, y - k * 0.75],
      [x + k * 0.95, y],
    ],
    true,
    1,
  ),
];

function call(kind: Buff, frame: number): string {
  const { tones: t } = buffs[kind];
  const r = [76, 92, 98, 104][frame];
  const top = [176, 96, 24, 0][frame];
  // The light fades to nothing at `up`. The gradient's definition is put out together with the
  // fill that refers to it.
  const beam = (x: number, wide: number, alpha: number, up = top): string => {
    const [definition, light] = grad(
      0,
      272,
      0,
      up,
      [0, t.core, alpha],
      [0.55, t.body, alpha * 0.7],
      [1, t.body, 0],
    );
    // Narrow beams stand on the front curve of an ellipse 12 inside the ring; `wide` is taken off
    // because the rounded foot adds it again. In frame 0, x = -54 gives 272 + 0.3 * (34.4 - 9) =
    // 279.6. x must not exceed r - 12, or the root is NaN: 62 just fits into 64.
    const low = 272 + 0.3 * (Math.sqrt((r - 12) ** 2 - x * x) - wide) * (wide < 20 ? 1 : 0);
    return (
      definition +
      fill(
        [
          [X + x - wide, low],
          [X + x - wide * 0.86, up],
          [X + x + wide * 0.86, up],
          [X + x + wide, low],
          ...[0.8, 0.4, 0, -0.4, -0.8].map((t): Pt => [
            X + x + wide * t,
            low + wide * 0.3 * Math.sqrt(1 - t * t),
          ]),
        ],
        light,
      )
    );
  };
  const light =
    frame === 3
      ? ''
      : beam(0, r - 12, 0.5) +
        beam(-54, 9, 0.8, top + 30) +
        beam(-25, 5, 0.7, top + 10) +
        beam(34, 10, 0.8) +
        beam(62, 5, 0.8, top + 40);
  // Rows hold the distance from the middle line, the height in the picture and the size.
  const at = [
    [
      [-52, 226, 12],
      [48, 220, 13],
      [0, 204, 15],
    ],
    [
      [-62, 190, 14],
      [58, 178, 15],
      [-26, 142, 15],
      [30, 128, 14],
    ],
    [
      [-70, 150, 14],
      [68, 132, 15],
      [-46, 78, 13],
      [50, 62, 13],
      [-58, 216, 11],
      [62, 204, 11],
    ],
    [
      [-76, 96, 11],
      [74, 78, 12],
      [-40, 32, 11],
      [38, 24, 10],
      [-62, 170, 9],
      [66, 156, 9],
    ],
  ][frame];
  const bits = at.map(([x, y, k]) => motif[kind](X + x, y, k));
  // The heart appears as the big sign alone; the rising bits of mend stay leaves.
  const emblem = kind === 'mend' ? heart : motif[kind];
  const sign =
    frame === 2
      ? glowing([emblem(X, 112, 36)], t, 4.5, 1.2)
      : frame === 3
        ? glowing([emblem(X, 66, 25)], t, 3.4, 0.8)
        : '';
  // The ring widens while its band thins from 24 to 7. The beams lie behind it, the sign in front.
  return light + glowing([hoop(foot, r, r - [24, 17, 12, 7][frame], 0.3), ...bits], t, 2.6, 0.8) + sign;
}

const kinds = Object.keys(buffs) as Buff[];

/**
 * aura has ornaments for four kinds, hence the shorter list there.
 */
export const products = [
  effect('elite', 'crest_elite', [128, 128], eliteCrest),
  effect('elite', 'crest_boss', [128, 128], bossCrest),
  ...kinds.map((kind) =>
    effect('elite', `buff_${kind}`, [128, 128], () => badge(buffs[kind].colour, buffs[kind].sign), 64),
  ),
  ...(['haste', 'fury', 'mend', 'ward'] as const).map((kind) =>
    effect('elite', `aura_${kind}`, [256, 144], () => aura(kind), 64),
  ),
  ...kinds.flatMap((kind) =>
    [0, 1, 2, 3].map((frame) =>
      effect('elite', `cast_${kind}_${frame}`, [240, 315], () => call(kind, frame), 64),
    ),
  ),
];
