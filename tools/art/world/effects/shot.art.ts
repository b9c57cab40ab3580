// What creatures' shots look like: the streak behind them, what flies off, the splash and the mark on the ground.
import {
  Rand,
  blob,
  chunk,
  curve,
  fill,
  grow,
  join,
  minus,
  shift,
  stroke,
  turn,
  type Loop,
  type Shape,
  pts,
} from '../../kit/shapes.ts';
import {
  TAU,
  arc,
  diamond,
  drop,
  effect,
  glowing,
  lance,
  lit,
  polar,
  star,
  toneSets,
  type Tones,
} from './kit.ts';

/**
 * Draws the traces of a shot for six kinds of creature: a splash in four pictures, a streak and
 * small loose pieces, and beside them six ground marks in three pictures each. Tables keyed by
 * kind or mark hold functions that return bare shapes or finished text; the product list and hit
 * look them up, and glowing or lit adds the tones. Because shapes and tones stay apart, some of
 * the bits serve both the splash and the loose pieces. Random numbers start from fixed seeds. The
 * marks have a list of their own, and nothing here ties them to a kind.
 */
type Kind = 'beast' | 'bird' | 'aquatic' | 'bug' | 'plant' | 'reptile';
/**
 * The place in this list also feeds the seeds in hit, so a new order changes how the splashes
 * look.
 */
const kinds: readonly Kind[] = ['beast', 'bird', 'aquatic', 'bug', 'plant', 'reptile'];

// --- What each class throws about ---------------------------------------------------------------------------

const featherShape = (x: number, y: number, k: number, deg: number): Shape => {
  const vane = curve(
    [
      [x - k, y, 0],
      [x - k * 0.2, y - k * 0.42],
      [x + k * 0.7, y - k * 0.3],
      [x + k * 1.1, y, 0],
      [x + k * 0.5, y + k * 0.34],
      [x - k * 0.3, y + k * 0.36],
    ],
    true,
    1,
  );
  const cut = chunk(
    [
      [x + k * 0.1, y + k * 0.6],
      [x + k * 0.05, y + k * 0.05],
      [x + k * 0.4, y + k * 0.6],
    ],
    0.5,
  );
  // Vane and notch turn around the same point, so the notch stays in the lower edge of the feather
  // whatever the angle.
  return minus(turn(vane, deg, x, y), turn(cut, deg, x, y));
};

/** One loose bit of a class, pointing along `deg`. */
const bit: Record<Kind, (x: number, y: number, k: number, deg: number) => Shape> = {
  beast: (x, y, k, deg) => [
    turn(
      curve(
        [
          [x - k * 0.9, y + k * 0.45],
          [x - k * 0.1, y - k * 0.5],
          [x + k * 1.2, y - k * 0.1, 0],
          [x + k * 0.1, y + k * 0.25],
        ],
        true,
        1,
      ),
      deg,
      x,
      y,
    ),
  ],
  bird: featherShape,
  // drop has its point at the top; with 90 degrees taken off, the round end leads along `deg` and
  // the point trails.
  aquatic: (x, y, k, deg) => [drop(x, y, k * 0.85, deg - 90)],
  bug: (x, y, k, deg) => [diamond(x, y, k * 1.3, k * 0.34, deg)],
  plant: (x, y, k, deg) => [lance(x, y, k * 1.05, k * 0.5, deg)],
  // A dart with its tip at x + k; the last point pulls the back edge in to form a notch.
  reptile: (x, y, k, deg) => [
    turn(
      chunk(
        [
          [x - k, y - k * 0.5],
          [x + k * 0.1, y - k * 0.62],
          [x + k, y],
          [x + k * 0.1, y + k * 0.62],
          [x - k, y + k * 0.5],
          [x - k * 0.5, y],
        ],
        k * 0.12,
      ),
      deg,
      x,
      y,
    ),
  ],
};

// --- Splashes, 54 high in the fight -------------------------------------------------------------------------

const c = 81;

/** The heart of a splash at its fullest. */
const heart: Record<Kind, () => Shape[]> = {
  // Three curved scratches side by side, the middle one the broadest and longest.
  beast: () => [
    [stroke(pts('34 48, 66 58, 96 84, 110 116'), 17, 0.03, 0.03, 0.6)],
    [stroke(pts('54 30, 92 48, 120 80, 128 112'), 22, 0.03, 0.03, 0.6)],
    [stroke(pts('30 78, 54 88, 74 106, 84 128'), 13, 0.03, 0.03, 0.6)],
  ],
  // Three arcs of 1.7 radians start 2.1 apart, which leaves gaps of 0.4; each lies 3 further out
  // than the one before.
  bird: () =>
    [0.3, 2.4, 4.5].map((a, i) => [arc([c, c], 40 + i * 3, a, a + 1.7, 14, { ends: 0.03, belly: 0.7 })]),
  aquatic: () => {
    const arms = Array.from({ length: 8 }, (_, i) => {
      // Eight arms reach 55 and 40 in turn. Each ends 0.12 radians past its start, so the splash
      // seems to spin a little.
      const a = (i / 8) * TAU + 0.2;
      return stroke([polar(c, c, a, 16), polar(c, c, a + 0.12, i % 2 ? 40 : 55)], 22, 1, 0.3, 0.1);
    });
    // Growing by 4 and shrinking by 4 again fills the narrow clefts between the arms while the
    // outline keeps its size. The hole is cut afterwards and sits off the middle, which makes the
    // ring uneven.
    return [
      minus(
        grow(grow(join(blob(c, c, 30, 29, 0.08, 2), ...arms), 4), -4),
        blob(c + 2, c + 3, 15, 13, 0.08, 5),
      ),
    ];
  },
  bug: () => [[star(c, c, 9, 62, 13, 6)], [blob(c, c, 13, 13, 0.06, 1)]],
  plant: () =>
    Array.from({ length: 5 }, (_, i) => {
      // Petals start straight up and follow every 72 degrees. Each is drawn lying to the right
      // around its own middle, 27 from the centre, and then turned outwards by the same angle; the
      // point at x + 13 dents its outer end.
      const a = (i / 5) * 360 - 90;
      const [x, y] = polar(c, c, (a / 180) * Math.PI, 27);
      return [
        turn(
          curve(
            [
              [x - 24, y, 0],
              [x - 4, y - 15],
              [x + 19, y - 9],
              [x + 13, y],
              [x + 19, y + 9],
              [x - 4, y + 15],
            ],
            true,
            1,
          ),
          a,
          x,
          y,
        ),
      ];
    }),
  // Four jagged lines leave the centre, and the ball, last in the list, covers the place where
  // they meet.
  reptile: () => [
    [stroke(pts('81 81, 70 58, 88 48, 76 20'), 15, 0.5, 0.05, 0.2, false)],
    [stroke(pts('81 81, 104 88, 108 72, 142 84'), 15, 0.5, 0.05, 0.2, false)],
    [stroke(pts('81 81, 66 102, 50 96, 30 126'), 15, 0.5, 0.05, 0.2, false)],
    [stroke(pts('81 81, 90 106, 108 112, 110 136'), 12, 0.5, 0.05, 0.2, false)],
    [blob(c, c, 17, 16, 0.12, 3)],
  ],
};

/**
 * Frame 0 is the flash, 1 the full splash, 2 the torn one, and 3 shows nothing but flying bits.
 */
function hit(kind: Kind, frame: number): string {
  const t: Tones = toneSets[kind];
  // A new row of numbers starts with each call, seeded by kind alone. As bits takes three numbers
  // per piece in a fixed order, piece i gets the same deviations in each frame that shows it; an
  // extra draw in between would shift those after it.
  const chance = new Rand(kinds.indexOf(kind) * 7 + 3);
  const bits = (n: number, r: number, k: number): Shape[] =>
    Array.from({ length: n }, (_, i) => {
      const a = (i / n) * TAU + chance.bell() * 0.22;
      // The cap leaves 15 between a bit's middle and the edge of the 162 wide picture. With r = 70
      // the draw runs from 58.8 to 74.2, so the upper part is cut to 66.
      const far = Math.min(66, r * chance.range(0.84, 1.06));
      const [x, y] = polar(c, c, a, far);
      return bit[kind](x, y, k * chance.range(0.75, 1.15), (a * 180) / Math.PI);
    });
  if (frame === 0)
    return (
      glowing([star(c, c, 7, 42, 17, kinds.indexOf(kind) + 2)], t, 3, 1.6) +
      fill(blob(c, c, 13, 13, 0.05, 2), '#ffffff')
    );
  const full = heart[kind]();
  // The gold middle covers the inner tips of the petals and belongs to the full splash alone.
  const hub = kind === 'plant' ? lit(blob(c, c, 12, 12, 0.05, 2), toneSets.gold, 2.5) : '';
  if (frame === 1) return glowing([...full, ...bits(6, 62, 8.5)], t, 2.8) + hub;
  if (frame === 2) {
    // thinner and torn, its bits on their way
    const torn = full.map((s) => minus(grow(s, -2.2), blob(c + 3, c + 3, 22, 21, 0.15, 4)));
    // A piece lying wholly inside that hole, such as a small ball at the centre, comes out empty
    // and is dropped before glowing gets it.
    return glowing([...torn.filter((s) => s.length), ...bits(8, 66, 8)], t, 2.4, 0.7);
  }
  return glowing(bits(7, 70, 5.6), t, 1.9, 0.6);
}

// --- Marks on the ground, seen from above --------------------------------------------------------------------

const W = 230;
type Ground = 'scorch' | 'feathers' | 'water' | 'poison' | 'roots' | 'acid';

/**
 * All puddles are centred across the picture; the seed fixes the outline, so one seed gives the
 * same shape at other sizes.
 */
const puddle = (rx: number, ry: number, seed: number, y: number, lump = 0.09): Loop =>
  blob(W / 2, y, rx, ry, lump, seed);

/**
 * The common pool of water, acid and poison: it spreads from 0.72 to full size, then shrinks to
 * 0.82 and pales.
 */
function liquid(t: Tones, frame: number, y: number, seed: number, lump: number): string {
  const k = [0.72, 1, 0.82][frame];
  // The main pool and its two side lobes are joined first, because half-clear fills laid over each
  // other would show darker overlaps.
  const pool = join(
    puddle(92 * k, 31 * k, seed, y, lump),
    blob(W / 2 - 70 * k, y + 14 * k, 26 * k, 11 * k, 0.1, 4),
    blob(W / 2 + 74 * k, y - 9 * k, 24 * k, 10 * k, 0.1, 5),
  );
  // Two loose splashes lie outside the pool and are gone in the last picture. They get halo and
  // rim but no body, since `inner` is made from the pool alone.
  const dots =
    frame === 2
      ? []
      : [blob(W / 2 + 100 * k, y + 12, 6, 3, 0, 1), blob(W / 2 - 102 * k, y - 4, 5, 2.6, 0, 1)];
  const whole = join(pool, ...dots);
  const inner = grow(pool, -5);
  // From below upwards: dark halo, rim, lighter body, and a bright upper left edge that the last
  // picture lacks.
  return (
    fill(grow(whole, 4), t.halo, 0.42) +
    fill(whole, t.rim, frame === 2 ? 0.55 : 0.78) +
    fill(shift(inner, 1, 2), t.body, frame === 2 ? 0.42 : 0.72) +
    (frame < 2 ? fill(minus(inner, shift(inner, 3, 5)), t.core, 0.9) : '')
  );
}

/**
 * The height stands beside the drawing because marks need different room; the width is W for the
 * whole table.
 */
const ground: Record<Ground, { height: number; draw: (frame: number) => string }> = {
  water: {
    height: 92,
    // The first picture has one light arc at the back; later ones have a wide arc in front and a
    // small one behind.
    draw: (frame) =>
      liquid(toneSets.aquatic, frame, 46, 3, 0.05) +
      (frame === 0
        ? fill(arc([115, 46], 40, 3.4, 6, 8, { flat: 0.34 }), '#ffffff')
        : fill(arc([115, 48], 52, 0.4, 2.6, 5, { flat: 0.36 }), '#ffffff', 0.85) +
          fill(arc([115, 46], 28, 3.5, 5.6, 4, { flat: 0.36 }), '#ffffff', 0.7)),
  },
  acid: {
    height: 98,
    draw: (frame) => {
      // Rows are x, y and the two radii. x serves as the seed too, so the holes differ in outline.
      const holes = pts('82 44 15 6, 140 55 19 7, 120 33 9 4').map(([x, y, rx, ry]) =>
        blob(x, y, rx, ry, 0.08, x),
      );
      // One hole opens per picture: 1, 2, then 3. The bright drops lie on top and are missing from
      // the last picture.
      return (
        liquid(toneSets.acid, frame, 48, 8, 0.17) +
        holes
          .slice(0, frame + 1)
          .map((hole) => fill(grow(hole, 2), '#f4ffa8', frame === 2 ? 0.5 : 1) + fill(hole, '#4a4a1c', 0.85))
          .join('') +
        (frame < 2
          ? pts('60 25 5, 172 23 6.5, 104 17 4')
              .map(([x, y, r]) => lit(blob(x, y, r, r, 0, 1), toneSets.acid, 1.8))
              .join('')
          : '')
      );
    },
  },
  poison: {
    height: 142,
    draw: (frame) => {
      // Rows are x, y and radius: three bubbles, then five, then two. The pool lies at 84 of 142,
      // which leaves room above for the one that floats at 20.
      const bubbles = [
        [
          [84, 66, 13],
          [132, 72, 17],
          [112, 52, 8],
        ],
        [
          [74, 58, 15],
          [128, 50, 19],
          [158, 70, 12],
          [98, 30, 9],
          [142, 20, 6],
        ],
        [
          [92, 52, 10],
          [138, 34, 8],
        ],
      ][frame];
      // Each bubble is a dark disc 2.6 larger, the ball, a light crescent at the upper left and a
      // white glint; this order keeps the dark edge visible around it.
      return (
        liquid(toneSets.venom, frame, 84, 5, 0.1) +
        bubbles
          .map(
            ([x, y, r]) =>
              fill(blob(x, y, r + 2.6, r + 2.6, 0, 1), '#4b2a7a') +
              fill(blob(x, y, r, r, 0, 1), '#b06ae0', 0.92) +
              fill(minus(blob(x, y, r, r, 0, 1), blob(x + r * 0.22, y + r * 0.28, r, r, 0, 1)), '#ecc8ff') +
              fill(blob(x - r * 0.3, y - r * 0.35, r * 0.24, r * 0.18, 0, 1), '#ffffff'),
          )
          .join('')
      );
    },
  },
  scorch: {
    height: 92,
    draw: (frame) => {
      // Six spikes sit on a flattened ring around the puddle and point outwards; the sine is
      // flattened in the angle as well, so they seem to lie on the ground. Joining makes one
      // outline, and the half-clear fill stays even.
      const soot = join(
        puddle(84, 28, 6, 46, 0.16),
        ...[0.2, 1.3, 2.5, 3.5, 4.6, 5.6].map((a) =>
          lance(
            115 + Math.cos(a) * 74,
            46 + Math.sin(a) * 25,
            26,
            6,
            (Math.atan2(Math.sin(a) * 0.36, Math.cos(a)) * 180) / Math.PI,
          ),
        ),
      );
      const rakes = [
        '54 30, 92 38, 122 52, 140 68',
        '84 22, 128 32, 160 50, 172 62',
        '48 50, 72 56, 92 66, 102 74',
      ].map((line) => stroke(pts(line), 9, 0.05, 0.05, 0.5));
      // Outer and inner colour of the scratches, cooling from red and yellow to dull brown.
      const hot = [
        ['#e2492c', '#ffd25e'],
        ['#c4472a', '#ff9a3d'],
        ['#5c3430', '#7a4436'],
      ][frame];
      return (
        fill(grow(soot, 5), '#3b2430', 0.3) +
        fill(soot, '#3f2a33', frame === 2 ? 0.55 : 0.78) +
        rakes
          .map(
            (line) =>
              fill(grow(line, 2.2), hot[0], frame === 2 ? 0.6 : 1) +
              fill(grow(line, -1), hot[1], frame === 2 ? 0.5 : 1),
          )
          .join('')
      );
    },
  },
  feathers: {
    height: 92,
    draw: (frame) => {
      // Rows are x, y, size and angle. Three feathers lie there at first, then five, then four, as
      // the last row drops out again.
      const all = [
        [70, 50, 24, 200],
        [128, 34, 26, -18],
        [160, 60, 22, 28],
        [106, 68, 20, 168],
        [48, 32, 15, 40],
      ].slice(0, [3, 5, 4][frame]);
      // The swirl weakens from 0.85 to 0.45 and has alpha 0 in the last picture.
      const swirl = [0.2, 2.3, 4.4]
        .map((a) =>
          fill(arc([115, 48], 86, a, a + 1.5, 8, { flat: 0.36 }), '#ffffff', [0.85, 0.45, 0][frame]),
        )
        .join('');
      return (
        fill(puddle(82, 27, 3, 50), '#7c2f60', 0.16) +
        swirl +
        all
          .map(([x, y, k, deg], i) => {
            // Even rows get a paler body and a darker rim, so neighbours stay apart.
            const tone = i % 2 ? toneSets.bird : { ...toneSets.bird, body: '#fff0f2', rim: '#b8577f' };
            // The shadow is the same shape moved by 3 and 5. The quill is a stroke turned with the
            // same angle around the same point, so it follows the vane; it starts at 1.25 k, a
            // little beyond the feather's end.
            const s = featherShape(x, y, k, deg);
            return (
              fill(shift(s, 3, 5), '#5b2a50', 0.28) +
              lit(s, tone, 2.2, 0.5) +
              fill(
                turn(
                  stroke(
                    [
                      [x - k * 1.25, y],
                      [x + k * 0.7, y],
                    ],
                    2.6,
                    0.6,
                    0.2,
                  ),
                  deg,
                  x,
                  y,
                ),
                '#b8577f',
              )
            );
          })
          .join('')
      );
    },
  },
  roots: {
    height: 104,
    draw: (frame) => {
      const earth =
        fill(puddle(84, 27, 9, 60, 0.1), '#5a3f36', 0.5) + fill(puddle(66, 19, 7, 60, 0.1), '#3f2b2c', 0.55);
      // The roots start near 115 60 and run outwards. The first picture shows three, the others
      // five, so the order decides which ones come late.
      const lines = [
        '115 60, 82 44, 56 52, 26 40',
        '115 60, 150 46, 172 56, 206 44',
        '115 62, 92 76, 58 74, 42 88',
        '115 62, 140 78, 170 74, 192 86',
        '115 58, 112 40, 128 30, 122 14',
      ].slice(0, frame === 0 ? 3 : 5);
      // Dry, greyish tones for the last picture, brown wood with a green halo before that.
      const t =
        frame === 2
          ? { halo: '#4a3a2a', rim: '#6a5236', body: '#96805a', core: '#b5a070' }
          : { halo: '#2a3f24', rim: '#5d4427', body: '#a77a45', core: '#dcb270' };
      // Rows are x, y and angle. Leaves sit near root tips: the first two at the ends of lines one
      // and two, the others at lines five and four, which are not there in picture 0. Keep both
      // lists in step, or a leaf hangs in the air.
      const leaves =
        frame === 2
          ? []
          : [
              [30, 34, -50],
              [204, 36, -120],
              [122, 16, -60],
              [190, 82, 20],
            ].slice(0, frame === 0 ? 2 : 4);
      return (
        earth +
        glowing(
          lines.map((line) => stroke(pts(line), 13, 0.8, 0.1, 0.15)),
          t,
          2.4,
          0.8,
        ) +
        leaves.map(([x, y, deg]) => lit(lance(x, y, 15, 7, deg), toneSets.plant, 2.2, 0.7)).join('')
      );
    },
  },
};

const marks: readonly Ground[] = ['scorch', 'feathers', 'water', 'poison', 'roots', 'acid'];

// --- Streaks: the head at 279 of 300, flying right ----------------------------------------------------------

const Y = 42;
/**
 * A streak that begins almost at nothing, is broadest at 0.93 of its length and ends at 284 with
 * about half its width. A larger `from` shortens it at the back; the head stays in place.
 */
const tail = (width: number, from = 8, y = Y): Loop =>
  stroke(
    [
      [from, y],
      [150, y],
      [284, y],
    ],
    width,
    0.02,
    0.55,
    0.93,
  );

/**
 * Each function gives finished text for a picture of 300 by 84. The main stroke ends at 284 42 in
 * each of them, so the streaks share one head position.
 */
const trails: Record<Kind, () => string> = {
  // Tail and side strokes are joined into one shape, so a single rim runs around them and no seams
  // show inside.
  beast: () =>
    glowing(
      [
        join(
          tail(36),
          stroke(pts('96 20, 150 22, 226 34'), 15, 0.02, 0.3, 0.8),
          stroke(pts('60 66, 130 62, 214 50'), 15, 0.02, 0.3, 0.8),
        ),
      ],
      toneSets.beast,
      3.4,
      1.6,
    ),
  // Here the three strokes stay separate pieces: each gets its own rim, and later ones lie over
  // earlier ones.
  bird: () =>
    glowing(
      [
        tail(19, 30),
        stroke(pts('16 20, 90 12, 170 24, 262 38'), 10, 0.02, 0.1, 0.7),
        stroke(pts('40 68, 110 72, 180 60, 262 46'), 10, 0.02, 0.1, 0.7),
      ],
      toneSets.bird,
      2.8,
      0.9,
    ),
  aquatic: () =>
    glowing(
      [
        stroke(pts('14 42, 60 34, 108 48, 160 38, 216 44, 284 42'), 34, 0.02, 0.6, 0.94),
        blob(44, 62, 7, 7, 0, 1),
        blob(92, 20, 6, 6, 0, 1),
        blob(20, 26, 4.5, 4.5, 0, 1),
        blob(134, 66, 5, 5, 0, 1),
      ],
      toneSets.aquatic,
      3,
      1.3,
    ),
  // The tail starts at 70 instead of 8, which leaves the back to the loose dashes above, below and
  // behind it.
  bug: () =>
    glowing(
      [
        tail(15, 70),
        ...pts('38 28, 82 17, 130 30').map(([x, y]) => diamond(x, y, 19, 4.6)),
        ...pts('60 60, 112 66, 164 58').map(([x, y]) => diamond(x, y, 17, 4.2)),
        diamond(34, 43, 18, 4),
      ],
      toneSets.bug,
      2.6,
      0.8,
    ),
  // The third number of a leaf is its angle here, not a mark for a corner. Around 150 and -150 the
  // leaves sweep backwards, downwards below the stem and upwards above it.
  plant: () =>
    glowing(
      [
        stroke(pts('10 46, 66 34, 126 50, 188 38, 284 42'), 15, 0.03, 0.6, 0.94),
        ...pts('62 22 -150, 124 63 150, 182 24 -150, 94 56 148, 222 58 152').map(([x, y, deg]) =>
          lance(x, y, 17, 8, deg),
        ),
      ],
      toneSets.plant,
      2.6,
      0.9,
    ),
  // A zigzag bolt with two short sparks that do not touch its line.
  reptile: () =>
    glowing(
      [
        stroke(
          pts('10 50, 58 28, 78 52, 130 28, 152 54, 206 32, 224 48, 284 42'),
          19,
          0.04,
          0.8,
          0.92,
          false,
        ),
        stroke(pts('96 70, 122 60, 132 72, 168 64'), 8, 0.05, 0.1, 0.6, false),
        stroke(pts('60 14, 88 18, 96 8, 128 12'), 7, 0.05, 0.1, 0.6, false),
      ],
      toneSets.reptile,
      3,
      0.9,
    ),
};

// --- What flies off: 40 high ---------------------------------------------------------------------------------

const motes: Record<Kind, readonly (() => Shape)[]> = {
  beast: [
    () => bit.beast(20, 20, 12, -20),
    () => [star(20, 20, 4, 15, 6)],
    () => bit.beast(20, 20, 10, 130),
    () => [blob(20, 20, 9, 8, 0.14, 3)],
  ],
  bird: [
    () => featherShape(20, 20, 14, -30),
    () => featherShape(20, 20, 12, 40),
    () => [arc([20, 25], 12, -2.8, -0.3, 6)],
    () => featherShape(20, 20, 10, 80),
  ],
  aquatic: [
    () => [drop(20, 21, 12)],
    () => minus(blob(20, 20, 13, 13, 0, 1), blob(20, 20, 7.5, 7.5, 0, 1)),
    () => [blob(20, 20, 8, 8, 0, 1)],
    () => [drop(20, 20, 9, 70)],
  ],
  bug: [
    () => [diamond(20, 20, 15, 5, -40)],
    () => [blob(20, 20, 9, 9, 0, 1)],
    () => [star(20, 20, 5, 15, 5, 2)],
    () => [diamond(20, 20, 13, 4.5, 50)],
  ],
  plant: [
    () => [lance(20, 20, 15, 7.5, -35)],
    () => [curve(pts('20 33 0, 9 20, 12 8, 20 12 0, 28 8, 31 20'), true, 1)],
    () => [],
    () => [lance(20, 20, 12, 7, 60)],
  ],
  reptile: [
    () => bit.reptile(20, 20, 12, -30),
    () => [stroke(pts('8 12, 20 18, 17 25, 32 31'), 7, 0.2, 0.1, 0.5, false)],
    () => [drop(20, 20, 10)],
    () => bit.reptile(20, 20, 9, 70),
  ],
};

/**
 * The third piece of the plant kind is an empty shape, so no picture is made for it. Its place in
 * the list stays, and the next one is still mote_plant_3; removing the entry would renumber that
 * file.
 */
export const products = [
  ...kinds.flatMap((kind) =>
    [0, 1, 2, 3].map((frame) => effect('shot', `hit_${kind}_${frame}`, [162, 162], () => hit(kind, frame))),
  ),
  ...marks.flatMap((mark) =>
    [0, 1, 2].map((frame) =>
      effect('shot', `ground_${mark}_${frame}`, [W, ground[mark].height], () => ground[mark].draw(frame)),
    ),
  ),
  ...kinds.map((kind) => effect('shot', `trail_${kind}`, [300, 84], trails[kind])),
  ...kinds.flatMap((kind) =>
    motes[kind].flatMap((mote, n) =>
      kind === 'plant' && n === 2
        ? []
        : [
            effect(
              'shot',
              `mote_${kind}_${n}`,
              [40, 40],
              () => glowing([mote()], toneSets[kind], 2.2, 0.6),
              48,
            ),
          ],
    ),
  ),
];
