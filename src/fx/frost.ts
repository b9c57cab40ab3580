// Splinters of frost that circle whoever is slowed.
import type Phaser from 'phaser';
import { ImagePool } from './image-pool.ts';
import { putAtDepth } from './pictures.ts';
import { FX_INK, hasPicture } from './tables.ts';

type Image = Phaser.GameObjects.Image;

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

interface Piece {
  key: string;
  image: Image;
}

/** What circles one figure. */
interface Ring {
  readonly pieces: Piece[];
  /** The last frame that asked for it. */
  frame: number;
}

export class FrostOverlay {
  private readonly pool: ImagePool;
  private readonly rings = new Map<number, Ring>();
  private frame = 0;
  private drawn: Phaser.GameObjects.Graphics | undefined;

  constructor(private readonly scene: Phaser.Scene) {
    this.pool = new ImagePool(scene);
  }

  /** Once a frame, with everybody who is slowed and the time in seconds. */
  draw(entries: readonly FrostEntry[], t: number): void {
    const { scene, rings } = this;
    if (!hasPicture(scene, FROST_SMALL_KEYS[0])) {
      this.drawn ??= scene.add.graphics().setDepth(drawnDepth);
      this.drawn.clear();
      for (const { x, y, s, pct, id, h, w } of entries) {
        drawFrostShards(this.drawn, x, y, s, pct, t, id, h, w);
      }
      return;
    }
    this.drawn?.clear();
    this.frame++;
    for (const entry of entries) this.circle(entry, t);
    for (const [id, { pieces, frame }] of rings) {
      if (frame === this.frame) continue;
      for (const { image } of pieces) this.melt(image, 220);
      rings.delete(id);
    }
  }

  private circle(entry: FrostEntry, t: number): void {
    const { id, pct } = entry;
    const count = frostCount(pct);
    let ring = this.rings.get(id);
    if (!ring) this.rings.set(id, (ring = { pieces: [], frame: 0 }));
    ring.frame = this.frame;
    const { pieces } = ring;
    while (pieces.length > count) this.melt(pieces.pop()!.image, 200);
    for (let n = 0; n < count; n++) {
      const key = frostPiece(n, pct);
      let piece = pieces[n];
      if (piece?.key !== key) {
        if (piece) this.pool.giveBack(piece.image);
        piece = { key, image: this.pool.take(key, entry.depth) };
        pieces[n] = piece;
      }
      placePiece(piece, n, count, entry, t);
    }
  }

  private melt(image: Image, duration: number): void {
    const onComplete = (): void => this.pool.giveBack(image);
    this.scene.tweens.add({ targets: image, alpha: 0, duration, onComplete });
  }
}

function placePiece({ key, image }: Piece, n: number, count: number, entry: FrostEntry, t: number): void {
  const { id, x, y, s, pct, h, w, depth } = entry;
  const rx = 0.58 * w;
  const ry = Math.max(8 * s, 0.2 * h);
  const angle = t * (1.1 + pct / 55) + (n * 2 * Math.PI) / count + id;
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  const size = (largeKeys.includes(key) ? 26 : 16 + (n % 3) * 3) * s;
  image.setPosition(x + cos * rx, y - h / 2 + sin * ry + Math.sin(3 * t + 1.7 * n) * 5 * s);
  image.setScale(size / Math.max(image.width, image.height)).setAlpha(sin > 0 ? 1 : 0.55);
  putAtDepth(image, depth + (sin > 0 ? 0.002 : -0.002));
  if (key === streakKey) image.setRotation(Math.atan2(cos * ry, -sin * rx) - 0.6);
  else if (key.includes('flake')) image.setRotation(0.8 * t + n);
  else image.setRotation(0.5 * Math.sin(2 * t + n));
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
