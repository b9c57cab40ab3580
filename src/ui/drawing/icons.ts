// Small pictures drawn with lines and shapes: sharp at any size, in any colour.
import type { GameObjects } from 'phaser';
import { COLORS, THEME } from '../theme.ts';

/**
 * Draws icons by name onto a Phaser Graphics object. `drawIcon` sets the fill and line styles,
 * finds the name in the `icons` table and passes that entry a `Pen`, whose helpers turn shares of
 * `r` into pixels. The styles on the Graphics are shared state: `disc`, `shape`, `bar` and
 * `halfDisc` fill with whatever was set last, while `line` and `ring` set their own stroke.
 * Nothing here clears the Graphics, so drawings add up. `drawAimIcon` and `drawLock` set their own
 * styles and can be called directly.
 */
type Graphics = GameObjects.Graphics;

/** Where an icon is drawn. All measures of an icon are shares of `r`, from its centre, downwards and to the right. */
interface Pen {
  g: Graphics;
  x: number;
  y: number;
  r: number;
  /**
   * `line` and `ring` stroke with it; filled parts ignore it and take the fill style already set
   * on `g`.
   */
  color: number;
  /** Pixels. */
  width: number;
}

type Point = readonly [x: number, y: number];

// The pen's strokes

/** A line through the points, with round ends and corners. */
function line(pen: Pen, points: readonly Point[], width = pen.width): void {
  const { g, x, y, r, color } = pen;
  g.lineStyle(width, color, 1);
  points.forEach(([px, py], at) => {
    // Strokes end flat, so a dot as wide as the line rounds each end and fills the notch at each
    // corner. It uses the fill style, which must therefore have the line's colour.
    g.fillCircle(x + px * r, y + py * r, width / 2);
    const next = points[at + 1];
    if (next) g.lineBetween(x + px * r, y + py * r, x + next[0] * r, y + next[1] * r);
  });
}

function disc({ g, x, y, r }: Pen, px: number, py: number, radius: number): void {
  g.fillCircle(x + px * r, y + py * r, radius * r);
}

/**
 * The radius runs to the middle of the stroke: 0.8 with a width of 0.22 `r` reaches out to 0.91
 * `r`.
 */
function ring({ g, x, y, r, width, color }: Pen, px: number, py: number, radius: number): void {
  g.lineStyle(width, color, 1);
  g.strokeCircle(x + px * r, y + py * r, radius * r);
}

function shape({ g, x, y, r }: Pen, ...points: readonly Point[]): void {
  // Starts afresh, or the fill would take in the path of the shape before.
  g.beginPath();
  points.forEach(([px, py], at) => {
    if (at === 0) g.moveTo(x + px * r, y + py * r);
    else g.lineTo(x + px * r, y + py * r);
  });
  g.closePath();
  g.fillPath();
}

/** A bar with round ends, by its centre line's left end, its top, its width and its height. */
function bar({ g, x, y, r }: Pen, left: number, top: number, w: number, h: number): void {
  g.fillRoundedRect(x + left * r, y + top * r, w * r, h * r, (Math.min(w, h) / 2) * r);
}

function halfDisc(
  { g, x, y, r }: Pen,
  px: number,
  py: number,
  radius: number,
  half: 'upper' | 'lower',
): void {
  // The y axis points down, so angles grow clockwise on screen: 0 to π sweeps the lower half, π to
  // 2π the upper.
  const from = half === 'upper' ? Math.PI : 0;
  g.slice(x + px * r, y + py * r, radius * r, from, from + Math.PI);
  g.fillPath();
}

/**
 * Angle 0 points right and a quarter turn points down. A negative radius gives the point opposite,
 * which `slow` uses to draw whole diameters.
 */
const onCircle = (radius: number, angle: number, [cx, cy]: Point = [0, 0]): Point => [
  cx + radius * Math.cos(angle),
  cy + radius * Math.sin(angle),
];

/** A star's corners, by turns on the outer and the inner radius. */
const star = (points: number, outer: number, inner: number, from: number): Point[] =>
  Array.from({ length: points * 2 }, (_, at) =>
    onCircle(at % 2 ? inner : outer, from + (at * Math.PI) / points),
  );

// The icons

function bite(pen: Pen): void {
  bar(pen, -0.9, -0.56, 1.8, 0.22);
  bar(pen, -0.9, 0.34, 1.8, 0.22);
  // The teeth begin 0.06 inside the bars, so they join without a seam, and their tips stop 0.08
  // apart.
  for (const at of [-0.47, 0, 0.47]) {
    shape(pen, [at - 0.19, -0.4], [at + 0.19, -0.4], [at, -0.04]);
    shape(pen, [at - 0.19, 0.4], [at + 0.19, 0.4], [at, 0.04]);
  }
}

function eye(pen: Pen): void {
  // Half a sine wave in 12 steps; `side` -1 bends it upwards. Both lids are at height 0 at x =
  // ±0.95, so they meet in the corners, and are 0.58 from the middle at x = 0.
  const lid = (side: number): Point[] =>
    Array.from({ length: 13 }, (_, at) => [
      -0.95 + (at / 12) * 1.9,
      side * 0.58 * Math.sin((at / 12) * Math.PI),
    ]);
  line(pen, lid(-1));
  line(pen, lid(1));
  disc(pen, 0, 0, 0.3);
}

function hero(pen: Pen): void {
  shape(pen, [-0.8, 0.3], [0.8, 0.3], [0.8, 0.65], [-0.8, 0.65]);
  shape(pen, [-0.42, 0.32], [0, -0.8], [0.42, 0.32]);
  shape(pen, [-0.8, 0.32], [-0.8, -0.45], [-0.1, 0.32]);
  shape(pen, [0.8, 0.32], [0.8, -0.45], [0.1, 0.32]);
}

/** A die seen from above one of its corners. */
function reroll(pen: Pen): void {
  const { g, x, y, r, color } = pen;
  const d = 0.95;
  // The outline is a regular hexagon with sides of length `d`; its three visible faces share the
  // corner at the centre. Here `across` is about 0.82.
  const across = d * Math.cos(Math.PI / 6);
  shape(pen, [0, -d], [across, -d / 2], [0, 0], [-across, -d / 2]);
  // The top face has the full colour from `drawIcon`; the other two are the same colour, more
  // transparent, which shades them on any background.
  g.fillStyle(color, 0.72);
  shape(pen, [-across, -d / 2], [0, 0], [0, d], [-across, d / 2]);
  g.fillStyle(color, 0.45);
  shape(pen, [across, -d / 2], [0, 0], [0, d], [across, d / 2]);
  g.fillStyle(0x2b2320, 0.85);
  const pips: Point[] = [
    [-across / 2, -d / 2],
    [0, -d / 2],
    [across / 2, -d / 2],
    [-across * 0.7, 0.02],
    [-across * 0.3, d * 0.48],
    [across / 2, d / 4],
  ];
  // Three pips on top, two on the left, one on the right. The lower limit keeps them visible: at
  // `r` = 8 the share gives 1.14 pixels, so 1.2 is used.
  for (const [px, py] of pips) g.fillCircle(x + px * r, y + py * r, Math.max(1.2, 0.15 * d * r));
}

function pouch(pen: Pen): void {
  shape(pen, [-0.28, -0.45], [0.28, -0.45], [0.85, 0.35], [-0.85, 0.35]);
  // A little deeper than the neck reaches, so that no seam shows.
  halfDisc(pen, 0, 0.33, 0.85, 'lower');
  line(
    pen,
    [
      [-0.42, -0.62],
      [0.42, -0.62],
    ],
    Math.max(2, 0.2 * pen.r),
  );
  disc(pen, 0.72, -0.7, 0.15);
}

function sleep(pen: Pen): void {
  const from = 0.35 * Math.PI;
  const to = 1.45 * Math.PI;
  const arc = (radius: number, centre: Point): Point[] =>
    Array.from({ length: 21 }, (_, at) => onCircle(radius, from + (at / 20) * (to - from), centre));
  // The outline follows the outer arc one way and must come back along the inner one, hence the
  // reversal; otherwise its edges would cross. The inner circle's shift to the right makes the
  // crescent thickest on the left.
  shape(pen, ...arc(0.8, [0, 0]), ...arc(0.72, [0.42, -0.12]).reverse());
}

function sun(pen: Pen): void {
  disc(pen, 0, 0, 0.42);
  for (let ray = 0; ray < 8; ray++) {
    const angle = (ray * Math.PI) / 4;
    // The round ends add half the line width: at 0.22 `r`, rays start at 0.55, clear of the disc's
    // 0.42, and reach 1.11, a little outside the icon's circle.
    line(pen, [onCircle(0.66, angle), onCircle(1, angle)]);
  }
}

/**
 * `satisfies` checks each entry yet keeps the exact keys, from which `IconName` is derived. A new
 * entry is thereby known to `drawIcon` and `iconNames` too.
 */
const icons = {
  damage: (pen) => {
    line(pen, [
      [-0.6, 0.6],
      [0.55, -0.55],
    ]);
    line(pen, [
      [-0.15, 0.1],
      [-0.55, -0.3],
    ]);
    disc(pen, 0.55, -0.55, 0.18);
  },
  bite,
  ombrel: (pen) => {
    const { g, x, y, r } = pen;
    // Phaser takes an ellipse's full width and height, not its radii: this one reaches 0.92 `r` to
    // each side.
    g.fillEllipse(x, y + 0.12 * r, 1.84 * r, 1.32 * r);
    shape(pen, [-0.66, -0.2], [-0.56, -0.92], [-0.08, -0.46]);
    shape(pen, [0.66, -0.2], [0.56, -0.92], [0.08, -0.46]);
    shape(pen, [0.8, 0.36], [1.16, -0.12], [0.72, -0.06]);
  },
  tomb: (pen) => {
    // The slab begins at the disc's centre and is just as wide, so only the upper half shows, as a
    // rounded top.
    disc(pen, 0, -0.16, 0.6);
    shape(pen, [-0.6, -0.16], [0.6, -0.16], [0.6, 0.62], [-0.6, 0.62]);
    bar(pen, -0.92, 0.6, 1.84, 0.2);
  },
  eye,
  rate: (pen) => {
    ring(pen, 0, 0, 0.75);
    line(pen, [
      [0, -0.5],
      [0, 0],
      [0.35, 0.2],
    ]);
  },
  range: (pen) => {
    ring(pen, 0, 0, 0.8);
    ring(pen, 0, 0, 0.42);
    disc(pen, 0, 0, 0.15);
  },
  poison: (pen) => {
    // The base lies near the disc's widest part, where the two are almost equally wide, so they
    // merge into one drop.
    shape(pen, [0, -0.8], [0.5, 0.1], [-0.5, 0.1]);
    disc(pen, 0, 0.2, 0.5);
  },
  heal: (pen) => {
    bar(pen, -0.2, -0.75, 0.4, 1.5);
    bar(pen, -0.75, -0.2, 1.5, 0.4);
  },
  slow: (pen) => {
    for (const angle of [0, Math.PI / 3, (2 * Math.PI) / 3])
      line(pen, [onCircle(-0.8, angle), onCircle(0.8, angle)]);
  },
  // Starting a quarter turn back puts the first tip at the top; the ten corners follow 36° apart.
  stun: (pen) => shape(pen, ...star(5, 0.85, 0.38, -Math.PI / 2)),
  root: (pen) => {
    line(pen, [
      [0, -0.8],
      [0, 0.8],
    ]);
    line(pen, [
      [-0.65, 0.65],
      [0, 0],
      [0.65, 0.65],
    ]);
    line(pen, [
      [0, -0.45],
      [-0.4, -0.1],
    ]);
  },
  crit: (pen) => shape(pen, ...star(4, 0.9, 0.35, 0)),
  shards: (pen) => shape(pen, [0, -0.85], [0.55, 0.25], [0, 0.85], [-0.55, 0.25]),
  shield: (pen) => shape(pen, [-0.7, -0.6], [0.7, -0.6], [0.7, 0.1], [0, 0.85], [-0.7, 0.1]),
  rapid: (pen) => {
    for (const at of [-0.45, 0, 0.45])
      line(pen, [
        [at - 0.25, -0.6],
        [at + 0.15, 0],
        [at - 0.25, 0.6],
      ]);
  },
  splash: (pen) => {
    const { g, x, y, r } = pen;
    disc(pen, 0, -0.1, 0.45);
    // No helper sets a stroke here, so this relies on the line style from `drawIcon`.
    g.strokeEllipse(x, y + 0.5 * r, 1.5 * r, 0.5 * r);
  },
  hero,
  town: (pen) => {
    shape(pen, [-0.85, -0.05], [0, -0.85], [0.85, -0.05]);
    shape(pen, [-0.55, -0.06], [0.55, -0.06], [0.55, 0.74], [-0.55, 0.74]);
  },
  info: (pen) => {
    disc(pen, 0, -0.6, 0.18);
    bar(pen, -0.17, -0.25, 0.34, 0.95);
  },
  reroll,
  up: (pen) => {
    line(
      pen,
      [
        [-0.6, -0.05],
        [0, -0.7],
        [0.6, -0.05],
      ],
      Math.max(2, 0.3 * pen.r),
    );
    bar(pen, -0.6, 0.35, 1.2, 0.3);
  },
  dust: (pen) => {
    halfDisc(pen, 0, 0.55, 0.85, 'upper');
    disc(pen, -0.45, -0.25, 0.16);
    disc(pen, 0.1, -0.62, 0.2);
    disc(pen, 0.6, -0.3, 0.14);
  },
  pouch,
  scoop: (pen) => {
    halfDisc(pen, -0.1, 0.65, 0.8, 'upper');
    line(
      pen,
      [
        [0.3, 0.2],
        [0.8, -0.65],
      ],
      Math.max(2, 0.22 * pen.r),
    );
    shape(pen, [0.02, 0.2], [0.58, 0.2], [0.3, -0.3]);
  },
  sleep,
  hex: (pen) => {
    ring(pen, 0, 0, 0.75);
    line(pen, [
      [-0.5, 0.5],
      [0.5, -0.5],
    ]);
  },
  sun,
  // Ignores the pen's width, since `drawAimIcon` works out a slightly thinner one.
  aim: ({ g, x, y, r, color }) => drawAimIcon(g, x, y, r, color),
} satisfies Record<string, (pen: Pen) => void>;

export type IconName = keyof typeof icons;

export const iconNames = Object.keys(icons) as IconName[];

/**
 * Shapes take a colour as a number, the theme holds it as text with a leading sign: '#ffffff'
 * becomes 0xffffff.
 */
const textColor = Number.parseInt(THEME.text.slice(1), 16);

/** Draws the icon into a circle of radius `r`. Unknown names draw nothing. */
export function drawIcon(
  g: Graphics,
  name: string,
  x: number,
  y: number,
  r: number,
  color = textColor,
): void {
  // Small icons keep a readable line: `r` = 5 would give 1.1 pixels and gets 1.5, while `r` = 20
  // gives 4.4.
  const width = Math.max(1.5, 0.22 * r);
  g.fillStyle(color, 1);
  g.lineStyle(width, color, 1);
  // The styles above have been changed on `g` even when the name is unknown.
  if (Object.hasOwn(icons, name)) icons[name as IconName]({ g, x, y, r, color, width });
}

/** A crosshair. */
export function drawAimIcon(g: Graphics, x: number, y: number, r: number, color: number, alpha = 1): void {
  g.lineStyle(Math.max(1.5, 0.2 * r), color, alpha);
  g.strokeCircle(x, y, 0.62 * r);
  // Each tick runs from 0.32 to 1, crossing the ring at 0.62 and leaving a gap around the dot.
  for (const [dx, dy] of [
    [1, 0],
    [0, 1],
    [-1, 0],
    [0, -1],
  ] as const)
    g.lineBetween(x + dx * 0.32 * r, y + dy * 0.32 * r, x + dx * r, y + dy * r);
  g.fillStyle(color, alpha);
  g.fillCircle(x, y, Math.max(1.2, 0.13 * r));
}

export function drawLock(
  g: Graphics,
  x: number,
  y: number,
  size: number,
  color: number = COLORS.outline,
): void {
  // `size` is not the width: the body is 14 units wide, so a size of 20 gives 28 pixels. From
  // shackle to base the lock takes about 18 units, nearly centred on `y`.
  const u = size / 10;
  g.lineStyle(2.6 * u, color, 1);
  g.beginPath();
  g.arc(x, y - 3.4 * u, 4.1 * u, Math.PI, 2 * Math.PI);
  g.strokePath();
  g.fillStyle(color, 1);
  // The legs are as wide as the arc's stroke and centred on its ends, 4.1 units out. They run down
  // into the body, which is painted over them.
  g.fillRect(x - 5.4 * u, y - 3.6 * u, 2.6 * u, 3 * u);
  g.fillRect(x + 2.8 * u, y - 3.6 * u, 2.6 * u, 3 * u);
  g.fillRoundedRect(x - 7 * u, y - 2.4 * u, 14 * u, 11.4 * u, 2.4 * u);
  // The keyhole is white whatever `color` is, and comes last so that the body does not cover it.
  g.fillStyle(0xffffff, 1);
  g.fillCircle(x, y + 1.6 * u, 2 * u);
  g.fillTriangle(x, y + 1.6 * u, x - 1.7 * u, y + 7.4 * u, x + 1.7 * u, y + 7.4 * u);
}
