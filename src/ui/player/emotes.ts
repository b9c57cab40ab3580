// Short signals between two villages. Each has a picture and, for small marks and missing pictures, a drawn glyph.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';

type Graphics = GameObjects.Graphics;

/** Draws into a box of about twice `r` around the point. The colour is set already, for fills and for lines. */
type Glyph = (pen: Pen) => void;

export interface Emote {
  id: string;
  label: string;
  color: number;
  /** Everybody has it. */
  free: boolean;
}

// The glyphs

interface Pen {
  disc(x: number, y: number, radius: number): void;
  ring(x: number, y: number, radius: number): void;
  /** A bar with round ends; `turn` in degrees. */
  bar(x: number, y: number, w: number, h: number, turn?: number): void;
  line(...points: readonly (readonly [number, number])[]): void;
  /** An arc open downwards or upwards. */
  arc(x: number, y: number, radius: number, open: 'down' | 'up'): void;
  fill(...points: readonly (readonly [number, number])[]): void;
}

/**
 * Turns glyph coordinates into canvas ones: they count in units of `r` from the centre, with y
 * growing downwards. With the centre at 100, 100 and `r` 20, `disc(0.5, -0.5, 0.2)` is a circle of
 * radius 4 at 110, 90. Only `width` is in canvas units already. The methods are closures that do
 * not use `this`, so glyphs may take them out of the pen by destructuring.
 */
function penFor(g: Graphics, x: number, y: number, r: number, color: number, width: number): Pen {
  g.fillStyle(color, 1).lineStyle(width, color, 1);
  const cap = (px: number, py: number): void => {
    // A dot as wide as the stroke, which rounds the ends of lines and arcs.
    g.fillCircle(x + px * r, y + py * r, width / 2);
  };
  const pen: Pen = {
    disc: (px, py, radius) => g.fillCircle(x + px * r, y + py * r, radius * r),
    ring: (px, py, radius) => g.strokeCircle(x + px * r, y + py * r, radius * r),
    bar: (px, py, w, h, turn = 0) => {
      // Saved and restored around the turn, or all that is drawn later would be moved and rotated
      // as well. The box is centred on the shifted origin, so it turns about its own middle.
      g.save();
      g.translateCanvas(x + px * r, y + py * r);
      g.rotateCanvas((turn * Math.PI) / 180);
      g.fillRoundedRect((-w / 2) * r, (-h / 2) * r, w * r, h * r, (Math.min(w, h) / 2) * r);
      g.restore();
    },
    // Each point gets a dot, which rounds the corners between segments too. The last point has no
    // successor and adds no segment.
    line: (...points) =>
      points.forEach(([px, py], at) => {
        cap(px, py);
        const next = points[at + 1];
        if (next) g.lineBetween(x + px * r, y + py * r, x + next[0] * r, y + next[1] * r);
      }),
    arc: (px, py, radius, open) => {
      // Angles grow clockwise here because y points down. Starting at half a turn, the arc runs
      // over the top and opens downwards; starting at 0 it runs through the bottom and opens
      // upwards.
      const from = open === 'down' ? Math.PI : 0;
      g.beginPath();
      g.arc(x + px * r, y + py * r, radius * r, from, from + Math.PI);
      g.strokePath();
      cap(px - radius, py);
      cap(px + radius, py);
    },
    fill: (...points) => {
      g.beginPath();
      points.forEach(([px, py], at) =>
        at === 0 ? g.moveTo(x + px * r, y + py * r) : g.lineTo(x + px * r, y + py * r),
      );
      g.closePath().fillPath();
    },
  };
  return pen;
}

const eyes = (pen: Pen, size = 0.13): void => {
  pen.disc(-0.36, -0.22, size);
  pen.disc(0.36, -0.22, size);
};

/**
 * The arc's centre lies low, so that its top is at 0.62 - 0.32 = 0.3 and its ends are at 0.62.
 */
const frown = (pen: Pen): void => pen.arc(0, 0.62, 0.32, 'down');

/**
 * One outline with three points, each topped by a disc. It leaves the band below to the caller, as
 * `gg` and `crown` draw different ones.
 */
const crown = (pen: Pen): void => {
  pen.fill([-0.7, 0.3], [-0.78, -0.5], [-0.34, -0.08], [0, -0.72], [0.34, -0.08], [0.78, -0.5], [0.7, 0.3]);
  for (const [x, y] of [
    [-0.78, -0.54],
    [0, -0.76],
    [0.78, -0.54],
  ] as const)
    pen.disc(x, y, 0.12);
};

/**
 * With `up` the lids sag, as in `sleep` and `cry`; with `down` they arch, as in `haha`.
 */
const closedEyes = (pen: Pen, open: 'down' | 'up' = 'up'): void => {
  pen.arc(-0.4, -0.22, 0.2, open);
  pen.arc(0.4, -0.22, 0.2, open);
};

/**
 * `satisfies` checks every drawing but keeps the exact keys, from which `EmoteId` is made. A plain
 * `Record` type would widen them to any string.
 */
const glyphs = {
  hi: ({ disc, bar }) => {
    bar(0, 0.26, 0.84, 0.72);
    for (const x of [-0.34, 0, 0.34]) disc(x, -0.34, 0.19);
    disc(0.56, -0.06, 0.15);
  },
  nice: ({ bar }) => {
    bar(0.08, 0.3, 1.04, 0.7);
    bar(-0.12, -0.3, 0.34, 0.96, 14);
  },
  wow: (pen) => {
    eyes(pen, 0.17);
    pen.ring(0, 0.42, 0.24);
  },
  haha: (pen) => {
    closedEyes(pen, 'down');
    pen.fill([-0.56, 0.14], [0.56, 0.14], [0.46, 0.46], [0.2, 0.66], [-0.2, 0.66], [-0.46, 0.46]);
  },
  oops: (pen) => {
    pen.line([-0.56, -0.2], [-0.2, -0.2]);
    pen.line([0.2, -0.2], [0.56, -0.2]);
    pen.line([-0.42, 0.42], [-0.2, 0.32], [0, 0.42], [0.2, 0.32], [0.42, 0.42]);
    pen.disc(0.76, -0.56, 0.14);
    // Its base lies inside the disc and its tip above it, so that the two together read as a drop.
    pen.fill([0.76, -0.92], [0.88, -0.6], [0.64, -0.6]);
  },
  gg: (pen) => {
    crown(pen);
    pen.bar(0, 0.56, 1.44, 0.24);
  },
  shrug: (pen) => {
    eyes(pen);
    pen.line([-0.26, 0.28], [0.26, 0.28]);
    pen.arc(-0.78, 0.3, 0.2, 'up');
    pen.arc(0.78, 0.3, 0.2, 'up');
  },
  think: (pen) => {
    eyes(pen);
    pen.line([0.16, -0.62], [0.56, -0.72]);
    pen.line([-0.3, 0.34], [0.2, 0.2]);
    pen.disc(0.52, 0.56, 0.12);
    pen.disc(0.8, 0.8, 0.08);
  },
  // Three fingers, as the Watch does it.
  salute: ({ bar }) => {
    bar(-0.34, -0.04, 0.36, 1.36, -24);
    bar(0, -0.1, 0.36, 1.6);
    bar(0.34, -0.04, 0.36, 1.36, 24);
  },
  sleep: (pen) => {
    closedEyes(pen);
    pen.line([-0.14, 0.4], [0.14, 0.4]);
    // The four points in this order make a Z in one stroke.
    pen.line([0.5, -0.92], [0.88, -0.92], [0.5, -0.5], [0.88, -0.5]);
  },
  // Two discs for the lobes and a triangle that covers the gap between them and runs down to the
  // tip.
  heart: ({ disc, fill }) => {
    disc(-0.34, -0.2, 0.42);
    disc(0.34, -0.2, 0.42);
    fill([-0.72, -0.02], [0.72, -0.02], [0, 0.84]);
  },
  crown: (pen) => {
    crown(pen);
    pen.bar(0, 0.46, 1.44, 0.18);
    pen.bar(0, 0.74, 1.44, 0.18);
  },
  angry: (pen) => {
    eyes(pen);
    pen.line([-0.66, -0.64], [-0.14, -0.42]);
    pen.line([0.66, -0.64], [0.14, -0.42]);
    pen.line([-0.3, 0.4], [0.3, 0.4]);
  },
  cry: (pen) => {
    closedEyes(pen);
    pen.ring(0, 0.44, 0.2);
    pen.disc(-0.5, 0.2, 0.12);
    pen.disc(0.5, 0.2, 0.12);
  },
  rage: (pen) => {
    pen.line([-0.62, -0.56], [-0.12, -0.1]);
    pen.line([0.62, -0.56], [0.12, -0.1]);
    frown(pen);
    pen.disc(-0.82, -0.8, 0.14);
    pen.disc(0.82, -0.8, 0.14);
  },
  dizzy: (pen) => {
    for (const x of [-0.42, 0.42]) {
      pen.ring(x, -0.22, 0.3);
      pen.ring(x, -0.22, 0.11);
    }
    frown(pen);
  },
  alert: ({ fill, disc }) => {
    disc(0, -0.72, 0.22);
    fill([-0.22, -0.72], [0.22, -0.72], [0.1, 0.32], [-0.1, 0.32]);
    disc(0, 0.68, 0.2);
  },
  sad: (pen) => {
    eyes(pen);
    pen.disc(-0.4, 0.16, 0.11);
    frown(pen);
  },
  smug: (pen) => {
    pen.line([-0.6, -0.32], [-0.18, -0.32]);
    pen.line([0.18, -0.32], [0.6, -0.32]);
    pen.disc(-0.34, -0.16, 0.13);
    pen.disc(0.44, -0.16, 0.13);
    pen.line([-0.28, 0.42], [0.1, 0.46], [0.44, 0.24]);
  },
  rip: (pen) => {
    for (const x of [-0.42, 0.42]) {
      pen.line([x - 0.18, -0.4], [x + 0.18, -0.04]);
      pen.line([x + 0.18, -0.4], [x - 0.18, -0.04]);
    }
    pen.bar(0, 0.36, 0.84, 0.18);
    pen.bar(0.2, 0.56, 0.26, 0.5);
  },
} satisfies Record<string, Glyph>;

/**
 * Ties the catalogue to the drawings: a row with an id that has no glyph does not compile. A glyph
 * without a row does compile, but is then missing from `EMOTES`.
 */
type EmoteId = keyof typeof glyphs;

// The catalogue, in the order of every list of emotes

type Row = readonly [id: EmoteId, label: string, color: number, free?: 'free'];

const rows: readonly Row[] = [
  ['hi', 'Hello', 0x9ed45c, 'free'],
  ['nice', 'Nice', 0x6ccf5a, 'free'],
  ['wow', 'Wow', 0x8fd8f5, 'free'],
  ['haha', 'Ha', 0xffd166, 'free'],
  ['oops', 'Oops', 0xf7a34b, 'free'],
  ['gg', 'Good road', 0xd58cf0, 'free'],
  ['shrug', 'Who knows', 0x8a917f],
  ['think', 'Hmm', 0x8fd8f5],
  ['salute', 'Watch stands', 0xffd166],
  ['sleep', 'Long road', 0xbfa4ff],
  ['heart', 'Good village', 0xf28bb1],
  ['crown', 'Season held', 0xffd166],
  ['angry', 'Grr', 0x4f7fd8],
  ['cry', 'Hard road', 0x3f9a2f],
  ['rage', 'Enough', 0xe25b5b],
  ['dizzy', 'What was that', 0x8a4fc0],
  ['alert', 'Look out', 0x4fb8e8],
  ['sad', 'That hurt', 0xe79fc4],
  ['smug', 'Told you', 0x5a5466],
  ['rip', 'Down', 0x9aa2b5],
];

/**
 * Built once when the module loads, so the labels keep the wording that `translate` gives at that
 * moment. The order of the rows carries over.
 */
export const EMOTES: readonly Emote[] = rows.map(([id, label, color, free]) => ({
  id,
  label: translate(label),
  color,
  free: free === 'free',
}));

export const EMOTE_IDS: readonly string[] = EMOTES.map(({ id }) => id);

/** Nothing for an id that is not in the catalogue, whoever sent it. */
export const emoteById = (id: string): Emote | undefined => EMOTES.find((emote) => emote.id === id);

export const emoteKey = (id: string): string => `emote_${id}`;

/**
 * Line widths for glyphs that the usual share does not suit. In `dizzy` the rings have radii 0.3
 * and 0.11: at 0.13 a gap of 0.06 stays between the strokes, while the usual 0.16 would leave
 * 0.03.
 */
const lineShares: Partial<Record<EmoteId, readonly [least: number, share: number]>> = {
  dizzy: [1.4, 0.13],
  rip: [1.8, 0.18],
};

export function drawEmote(g: Graphics, id: string, x: number, y: number, r: number, color = 0x2b2b36): void {
  // An unknown id draws nothing. The own-key check also keeps out inherited names such as
  // `toString`, which a plain lookup would find.
  if (!Object.hasOwn(glyphs, id)) return;
  // The width grows with `r` but has a floor, so small marks keep visible lines. By default `r` 20
  // gives 3.2, while `r` 8 would give 1.28 and is raised to 1.6.
  const [least, share] = lineShares[id as EmoteId] ?? [1.6, 0.16];
  glyphs[id as EmoteId](penFor(g, x, y, r, color, Math.max(least, share * r)));
}

/** The emote's picture, or nothing; the caller then draws its glyph. */
export function addEmoteImage(
  scene: Scene,
  id: string,
  x: number,
  y: number,
  r: number,
): GameObjects.Image | undefined {
  const key = emoteKey(id);
  return scene.textures.exists(key) ? scene.add.image(x, y, key).setDisplaySize(2 * r, 2 * r) : undefined;
}

// What the player owns

let owned: readonly string[] = [];

/**
 * Keeps a copy, so a later change to the caller's array has no effect until this is called again.
 * `useBelongings` does so at the start and at each change of the account.
 */
export function setOwnedEmotes(ids: readonly string[]): void {
  owned = [...ids];
}

/**
 * Filters the catalogue rather than the owned ids. That keeps the catalogue's order, lists an
 * emote once even if it is both free and owned, and drops ids that the catalogue does not have.
 */
export function ownedEmotes(): Emote[] {
  return EMOTES.filter(({ id, free }) => free || owned.includes(id));
}
