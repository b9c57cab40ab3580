// Splinters of frost that circle whoever is slowed.
import type Phaser from 'phaser';
import { field, numbersOf } from '../render/canvas-place.ts';
import { putAtDepth, type FieldPicture } from '../render/pictures.ts';
import { ImagePool } from './image-pool.ts';
import { FX_INK, hasPicture } from './tables.ts';

export const FROST_SMALL_KEYS = ['fx_frost_shard', 'fx_frost_flake', 'fx_frost_mote'] as const;
export const FROST_BIG_KEYS = ['fx_frost_cluster', 'fx_frost_flake_big', 'fx_frost_gust'] as const;
const streakKey = 'fx_frost_streak';
const largeKeys: readonly string[] = ['fx_frost_flake_big', 'fx_frost_gust', streakKey];

/** From these percents on there are larger pieces, and streaks. */
const bigFrom = 45;
const streaksFrom = 60;
const drawnDepth = 9.1;

export interface FrostEntry {
  id: number;
  /** The middle of the figure and its foot line, in pixels. */
  x: number;
  y: number;
  /** Size factor. */
  s: number;
  /** How much slower it is. */
  pct: number;
  h: number;
  w: number;
  depth: number;
}

export const frostCount = (pct: number): number => Math.min(8, Math.max(1, Math.round(pct / 10)));

export function frostPiece(n: number, pct: number): string {
  if (pct >= streaksFrom && n % 4 === 3) return streakKey;
  if (pct >= bigFrom && n % 3 === 0) return FROST_BIG_KEYS[(n / 3) % 3]!;
  return FROST_SMALL_KEYS[n % 3]!;
}

/**
 * It is seen behind the figure and before it in turn. Each side has a picture of its own, since a new depth would have
 * the whole field sorted.
 */
interface Piece {
  readonly key: string;
  readonly behind: FieldPicture;
  readonly before: FieldPicture;
}

/** How far its pictures are from their figure. */
const apart = 0.002;

/** What circles one figure. */
interface Ring {
  readonly pieces: Piece[];
  depth: number;
  /** The last frame that asked for it. */
  frame: number;
}

/** A piece that is no longer wanted fades from the alpha that it had. */
interface Melting {
  readonly piece: Piece;
  readonly alpha: number;
  /** In seconds. */
  readonly from: number;
  readonly lasts: number;
}

const shownSide = ({ before, behind }: Piece): FieldPicture => (before.visible ? before : behind);

/** Every frame `begin`s it, `show`s everybody who is slowed and `end`s it. */
export class FrostOverlay {
  private readonly pool: ImagePool;
  private readonly rings = new Map<number, Ring>();
  private readonly melting: Melting[] = [];
  private frame = 0;
  /** How many the frame has shown so far. */
  private count = 0;
  private seconds = 0;
  /** Takes plain shapes for as long as there are no pictures. */
  private drawn: Phaser.GameObjects.Graphics | undefined;

  constructor(private readonly scene: Phaser.Scene) {
    this.pool = new ImagePool(scene);
  }

  begin(seconds: number): void {
    this.frame++;
    this.count = 0;
    this.seconds = seconds;
    this.drawn?.clear();
    if (hasPicture(this.scene, FROST_SMALL_KEYS[0])) this.drawn = undefined;
    else this.drawn ??= this.scene.add.graphics().setDepth(drawnDepth);
  }

  show(entry: FrostEntry): void {
    const { drawn } = this;
    if (drawn) {
      const { x, y, s, pct, id, h, w } = entry;
      drawFrostShards(drawn, x, y, s, pct, this.seconds, id, h, w);
    } else this.circle(entry);
  }

  end(): void {
    const { rings } = this;
    this.fadeMelting();
    if (rings.size === this.count) return;
    for (const [id, { pieces, frame }] of rings) {
      if (frame === this.frame) continue;
      for (const piece of pieces) this.melt(piece, 0.22);
      rings.delete(id);
    }
  }

  private circle(entry: FrostEntry): void {
    const { id, pct, depth } = entry;
    const count = frostCount(pct);
    let ring = this.rings.get(id);
    if (!ring) this.rings.set(id, (ring = { pieces: [], depth, frame: 0 }));
    ring.frame = this.frame;
    this.count++;
    const { pieces } = ring;
    while (pieces.length > count) this.melt(pieces.pop()!, 0.2);
    if (ring.depth !== depth) {
      ring.depth = depth;
      for (const { behind, before } of pieces) {
        putAtDepth(behind, depth - apart);
        putAtDepth(before, depth + apart);
      }
    }
    for (let n = 0; n < count; n++) {
      const key = frostPiece(n, pct);
      let piece = pieces[n];
      if (piece?.key !== key) {
        if (piece) this.drop(piece);
        piece = this.add(key, depth);
        pieces[n] = piece;
      }
      this.place(piece, n, count, entry);
    }
  }

  private add(key: string, depth: number): Piece {
    const { pool } = this;
    return { key, behind: pool.take(key, depth - apart), before: pool.take(key, depth + apart) };
  }

  private drop({ behind, before }: Piece): void {
    this.pool.giveBack(behind);
    this.pool.giveBack(before);
  }

  private melt(piece: Piece, lasts: number): void {
    this.melting.push({ piece, alpha: shownSide(piece).alpha, from: this.seconds, lasts });
  }

  private fadeMelting(): void {
    const { melting, seconds } = this;
    let left = 0;
    for (const one of melting) {
      const share = (seconds - one.from) / one.lasts;
      if (share < 1) {
        shownSide(one.piece).setAlpha(one.alpha * (1 - share));
        melting[left++] = one;
      } else this.drop(one.piece);
    }
    melting.length = left;
  }

  private place({ key, behind, before }: Piece, n: number, count: number, entry: FrostEntry): void {
    const { id, x, y, s, pct, h, w } = entry;
    const t = this.seconds;
    const rx = 0.58 * w;
    const ry = Math.max(8 * s, 0.2 * h);
    const angle = t * (1.1 + pct / 55) + (n * 2 * Math.PI) / count + id;
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    const isBefore = sin > 0;
    const image = isBefore ? before : behind;
    before.setVisible(isBefore);
    behind.setVisible(!isBefore);
    const size = (largeKeys.includes(key) ? 26 : 16 + (n % 3) * 3) * s;
    const scale = size / Math.max(image.width, image.height);
    // Dozens of them move in every frame, so they are written straight into the pictures.
    const numbers = numbersOf(image);
    numbers[field.x] = x + cos * rx;
    numbers[field.y] = y - h / 2 + sin * ry + Math.sin(3 * t + 1.7 * n) * 5 * s;
    numbers[field.scaleX] = scale;
    numbers[field.scaleY] = scale;
    numbers[field.alpha] = isBefore ? 1 : 0.55;
    if (key === streakKey) numbers[field.rotation] = Math.atan2(cos * ry, -sin * rx) - 0.6;
    else if (key.includes('flake')) numbers[field.rotation] = 0.8 * t + n;
    else numbers[field.rotation] = 0.5 * Math.sin(2 * t + n);
  }
}

/** The same in plain shapes. */
export function drawFrostShards(
  g: Phaser.GameObjects.Graphics,
  x: number,
  y: number,
  s: number,
  pct: number,
  t: number,
  id: number,
  h = 60 * s,
  w = 68 * s,
): void {
  const count = frostCount(pct);
  const rx = 0.55 * w;
  const ry = Math.max(8 * s, 0.18 * h);
  for (let n = 0; n < count; n++) {
    const angle = t * (1.2 + pct / 60) + (n * 2 * Math.PI) / count + id;
    const alpha = Math.sin(angle) > 0 ? 1 : 0.5;
    const cx = x + Math.cos(angle) * rx;
    const cy = y - h / 2 + Math.sin(angle) * ry + Math.sin(3 * t + 1.7 * n) * 6 * s;
    const half = (5 + ((7 * n + id) % 3) * 1.2) * s;
    diamond(g.fillStyle(FX_INK, 0.9 * alpha), cx, cy, half + 2 * s, 1.7 * half + 2 * s);
    diamond(g.fillStyle(0x5cc2f2, alpha), cx, cy, half, 1.7 * half);
    g.fillStyle(0xd8f4ff, alpha).fillTriangle(cx - half, cy, cx, cy, cx, cy - 1.7 * half);
    g.fillStyle(0xffffff, alpha).fillCircle(cx - 0.3 * half, cy - 0.6 * half, 0.28 * half);
  }
}

function diamond(g: Phaser.GameObjects.Graphics, x: number, y: number, half: number, tall: number): void {
  g.fillTriangle(x - half, y, x + half, y, x, y - tall).fillTriangle(x - half, y, x + half, y, x, y + tall);
}
