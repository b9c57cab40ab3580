// The small signs over monsters: what they are, what holds them, and how they fare. Each is drawn once.
import type Phaser from 'phaser';
import { bakePicture } from '../../../render/pictures.ts';
import { BADGE_SIZE, BUFF_COLORS, BUFF_ICONS, FX_INK, hasPicture } from '../../../fx/tables.ts';
import { addSmoothTexture, makeCanvas } from '../../../render/smooth-texture.ts';
import type { EliteBuff } from '../../../td/state/records.ts';
import { crispTexture } from '../../../ui/drawing/crisp.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { THEME } from '../../../ui/theme.ts';

type Graphics = Phaser.GameObjects.Graphics;
type Point = readonly [x: number, y: number];

const dark = 0x0d0f18;

// --- Health bars -----------------------------------------------------------------------------------------

const barSizes = { boss: [96, 9], other: [48, 6] } as const;
const barDetail = 4;

export function mobBarKey(scene: Phaser.Scene, part: 'back' | 'fill', boss: boolean, sent: boolean): string {
  const key = `mobbar_${part}${boss ? '_boss' : ''}${sent ? '_sent' : ''}`;
  const rim = part === 'fill' ? 2 : 0;
  const [w, h] = barSizes[boss ? 'boss' : 'other'].map((side) => (side - rim) * barDetail) as [
    number,
    number,
  ];
  return bakePicture(scene, key, [w, h], (g) => {
    if (part === 'fill') g.fillStyle(0xffffff, 1);
    else g.fillStyle(sent ? 0x4a2b5e : dark, sent ? 0.95 : 0.85);
    g.fillRoundedRect(0, 0, w, h, h / 2);
    if (part === 'back' && sent) {
      g.lineStyle(6, 0xc084fc, 0.95).strokeRoundedRect(3, 3, w - 6, h - 6, h / 2 - 3);
    }
  });
}

// --- What holds a monster --------------------------------------------------------------------------------

const badgeSide = 72;
const badgeScale = 4;

export function badgeKey(scene: Phaser.Scene, kind: string): string {
  const fit = { s: badgeScale, ox: badgeSide / 2, oy: badgeSide / 2 };
  return bakePicture(scene, `mobbadge_${kind}`, [badgeSide, badgeSide], (g) => drawBadge(g, fit, 0, 0, kind));
}

interface Pen {
  disc(x: number, y: number, r: number): void;
  triangle(a: Point, b: Point, c: Point): void;
  stroke(width: number, ...points: readonly Point[]): void;
}

const glyphs: Readonly<Record<string, { color: number; draw(pen: Pen): void }>> = {
  sent: {
    color: 0xc084fc,
    draw: ({ triangle }) => {
      triangle([-3.8, -2.6], [3.8, -2.6], [0, 3.4]);
      triangle([-3.8, -4.6], [3.8, -4.6], [0, 1.4]);
    },
  },
  shield: {
    color: 0x9aa1b1,
    draw: ({ triangle }) => {
      triangle([-3.6, -3], [3.6, -3], [0, 4.2]);
      triangle([-3.6, -4], [3.6, -4], [-3.6, -2]);
      triangle([3.6, -4], [3.6, -2], [-3.6, -2]);
    },
  },
  sleep: {
    color: 0x8f96e0,
    draw: ({ stroke }) => {
      for (const [x, y, half] of [
        [-1.4, 1.6, 1.9],
        [2.2, -2.2, 1.4],
      ] as const) {
        stroke(1.5, [x - half, y - half], [x + half, y - half], [x - half, y + half], [x + half, y + half]);
      }
    },
  },
  stun: {
    color: 0xffd166,
    draw: ({ triangle }) => {
      const corner = (n: number): Point => {
        const angle = (n / 10) * 2 * Math.PI - Math.PI / 2;
        const r = n % 2 === 0 ? 4.6 : 2;
        return [Math.cos(angle) * r, Math.sin(angle) * r];
      };
      for (let n = 0; n < 10; n++) triangle([0, 0], corner(n), corner(n + 1));
    },
  },
  fear: {
    color: 0xb07be0,
    draw: ({ disc, stroke }) => {
      disc(-2.2, -1.6, 1.1);
      disc(2.2, -1.6, 1.1);
      const mouth = Array.from({ length: 17 }, (_, n): Point => {
        const angle = (n / 16) * 2 * Math.PI;
        return [Math.cos(angle) * 1.8, 2.2 + Math.sin(angle) * 2.2];
      });
      stroke(1.5, ...mouth);
    },
  },
  paralyze: {
    color: 0xc9a26b,
    draw: ({ stroke }) => {
      stroke(1.6, [0, -4.5], [0, 4.5]);
      stroke(1.6, [0, -0.5], [-3.6, 3.6]);
      stroke(1.6, [0, -0.5], [3.6, 3.6]);
      stroke(1.6, [0, -3], [-2.4, -0.4]);
    },
  },
  poison: {
    color: 0x7ed957,
    draw: ({ disc, triangle }) => {
      triangle([0, -4.5], [-2.6, 0.5], [2.6, 0.5]);
      disc(0, 1.2, 2.7);
    },
  },
  slow: {
    color: 0x8fd8f5,
    draw: ({ stroke }) => {
      for (const angle of [0, Math.PI / 3, (2 * Math.PI) / 3]) {
        const [x, y] = [4 * Math.cos(angle), 4 * Math.sin(angle)];
        stroke(1.6, [-x, -y], [x, y]);
      }
    },
  },
};

/** One badge, drawn at a point of a layer that is scaled and shifted by `fit`. */
export function drawBadge(
  g: Graphics,
  fit: { s: number; ox: number; oy: number },
  x: number,
  y: number,
  kind: string,
): void {
  const { color, draw } = glyphs[kind] ?? glyphs.slow!;
  const { s } = fit;
  const [cx, cy] = [fit.ox + x * s, fit.oy + y * s];
  g.fillStyle(dark, 0.85).fillCircle(cx, cy, 8 * s);
  g.fillStyle(color, 1).fillCircle(cx, cy, 6.5 * s);
  g.fillStyle(dark, 1);
  draw({
    disc: (px, py, r) => void g.fillCircle(cx + px * s, cy + py * s, r * s),
    triangle: (a, b, c) =>
      void g.fillTriangle(
        cx + a[0] * s,
        cy + a[1] * s,
        cx + b[0] * s,
        cy + b[1] * s,
        cx + c[0] * s,
        cy + c[1] * s,
      ),
    stroke: (width, ...points) => {
      g.lineStyle(width * s, dark, 1).beginPath();
      points.forEach(([px, py], n) => {
        if (n === 0) g.moveTo(cx + px * s, cy + py * s);
        else g.lineTo(cx + px * s, cy + py * s);
      });
      g.strokePath();
    },
  });
}

/** A number on a dark disc, for what a monster has several of. */
export function countKey(scene: Phaser.Scene, count: number): string {
  const key = `mobcount_${count}`;
  if (hasPicture(scene, key)) return key;
  const side = 64;
  const canvas = makeCanvas(side, side);
  const context = canvas.getContext('2d')!;
  context.fillStyle = 'rgba(13, 15, 24, 0.95)';
  context.arc(side / 2, side / 2, side / 2 - 1, 0, 2 * Math.PI);
  context.fill();
  context.fillStyle = '#ffffff';
  context.font = `700 ${count > 99 ? 30 : count > 9 ? 40 : 50}px ${THEME.font}`;
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillText(String(count), side / 2, side / 2 + 3);
  addSmoothTexture(scene.textures, key, canvas);
  return key;
}

// --- Elites and bosses -----------------------------------------------------------------------------------

/** Beside a health bar. */
const shownSize = 24;

/** The badge of an elite's buff. */
export function buffIconKey(scene: Phaser.Scene, buff: EliteBuff): string {
  const painted = `buff_${buff}`;
  if (hasPicture(scene, painted)) return crispTexture(scene, painted, shownSize);
  const middle = BADGE_SIZE / 2;
  return bakePicture(scene, `buffbadge_${buff}`, [BADGE_SIZE, BADGE_SIZE], (g) => {
    g.fillStyle(FX_INK, 1).fillCircle(middle, middle, 32);
    g.fillStyle(BUFF_COLORS[buff], 1).fillCircle(middle, middle, 27);
    drawIcon(g, BUFF_ICONS[buff], middle, middle, BADGE_SIZE * 0.27, FX_INK);
  });
}

/** The shield of a boss or an elite. */
export function crestKey(scene: Phaser.Scene, boss: boolean): string {
  const painted = boss ? 'crest_boss' : 'crest_elite';
  if (hasPicture(scene, painted)) return crispTexture(scene, painted, shownSize);
  return bakePicture(scene, `${painted}_drawn`, [BADGE_SIZE, BADGE_SIZE], (g) => drawCrest(g, boss));
}

function drawCrest(g: Graphics, boss: boolean): void {
  const middle = BADGE_SIZE / 2;
  const shield = (size: number, color: number): void => {
    const corners = [
      [0, -1],
      [0.9, -0.6],
      [0.8, 0.25],
      [0, 1],
      [-0.8, 0.25],
      [-0.9, -0.6],
    ] as const;
    fillShape(
      g,
      color,
      corners.map(([x, y]) => [middle + x * size, middle + y * size]),
    );
  };
  shield(31, FX_INK);
  shield(26, boss ? 0xf2b53a : 0x9a6ad8);
  shield(18, boss ? 0xffe08a : 0xc7a6f2);
  if (boss) {
    g.fillStyle(FX_INK, 1).fillTriangle(18, 30, 12, 10, 26, 24).fillTriangle(46, 30, 52, 10, 38, 24);
    g.fillStyle(0xd9363e, 1).fillCircle(32, 34, 8);
    g.fillStyle(0xffffff, 0.7).fillCircle(29, 31, 2.5);
    return;
  }
  const star = Array.from({ length: 10 }, (_, n): Point => {
    const angle = ((-90 + 36 * n) * Math.PI) / 180;
    const r = n % 2 === 0 ? 14 : 6;
    return [32 + Math.cos(angle) * r, 34 + Math.sin(angle) * r];
  });
  fillShape(g, 0xffffff, star);
}

function fillShape(g: Graphics, color: number, points: readonly Point[]): void {
  g.fillStyle(color, 1).beginPath();
  points.forEach(([x, y], n) => {
    if (n === 0) g.moveTo(x, y);
    else g.lineTo(x, y);
  });
  g.closePath().fillPath();
}
