// What holds a figure is seen over it: ice, a bubble, sleep, fear. And the crystal's shield.
import type Phaser from 'phaser';
import { field, numbersOf } from '../render/canvas-place.ts';
import { addSmoothImage, putAtDepth, showPicture, type FieldPicture } from '../render/pictures.ts';
import { ImagePool } from './image-pool.ts';
import { rootBurst } from './roots.ts';
import { hasPicture, SHIELD_FRAME_KEYS } from './tables.ts';

interface StatusLook {
  key: string;
  /** Least width in pixels at size 1, and as a multiple of the figure's. */
  w: number;
  fit: number;
  at: 'feet' | 'mid' | 'head';
  /** Vertical origin of the picture. */
  oy: number;
  /** Moved by so much at size 1. */
  dx: number;
  dy: number;
  alpha: number;
  /** How far it floats up and down. */
  bob: number;
}

// Of the roots only the width counts: they burst out of the ground instead.
// oxfmt-ignore
export const STATUS_LOOKS = {
  ice:    { key: 'fx_ice_cube',      w: 84, fit: 1.15, at: 'feet', oy: 0.92, dx: 0,  dy: 6,  alpha: 0.62, bob: 0 },
  dizzy:  { key: 'fx_dizzy',         w: 58, fit: 0,    at: 'head', oy: 0.5,  dx: 0,  dy: -6, alpha: 1,    bob: 2 },
  roots:  { key: 'fx_roots',         w: 70, fit: 0.95, at: 'feet', oy: 0.32, dx: 0,  dy: 2,  alpha: 1,    bob: 0 },
  poison: { key: 'fx_poison_aura',   w: 62, fit: 0,    at: 'head', oy: 0.6,  dx: 0,  dy: 0,  alpha: 0.9,  bob: 3 },
  bubble: { key: 'fx_bubble_prison', w: 96, fit: 1.3,  at: 'mid',  oy: 0.5,  dx: 0,  dy: 0,  alpha: 0.55, bob: 3 },
  zzz:    { key: 'fx_zzz',           w: 34, fit: 0,    at: 'head', oy: 1,    dx: 22, dy: 6,  alpha: 1,    bob: 4 },
  fear:   { key: 'fx_fear',          w: 46, fit: 0,    at: 'head', oy: 0.5,  dx: 24, dy: 0,  alpha: 0.95, bob: 3 },
} as const satisfies Record<string, StatusLook>;

export type StatusLookName = keyof typeof STATUS_LOOKS;

export interface StatusEntry {
  id: number;
  /** The figure's foot, in pixels. */
  x: number;
  y: number;
  /** Size factor. */
  s: number;
  depth: number;
  looks: readonly StatusLookName[];
  /** Its drawn size and middle, where they are known. */
  h?: number;
  w?: number;
  cx?: number;
}

const anchors = { feet: 0, mid: 0.5, head: 1 } as const;

/** What is seen on one figure. */
interface Held {
  readonly images: Map<StatusLookName, FieldPicture>;
  looks: StatusEntry['looks'];
  depth: number;
  /** Roots burst from the ground once. */
  rooted: boolean;
  /** The last frame that asked for it. */
  frame: number;
}

/** Over its figure. */
const above = 0.002;

/** Every frame `begin`s it, `show`s everybody who is held and `end`s it. */
export class StatusOverlay {
  private readonly shown = new Map<number, Held>();
  private readonly pool: ImagePool;
  private frame = 0;
  /** How many the frame has shown so far. */
  private count = 0;
  private seconds = 0;

  constructor(private readonly scene: Phaser.Scene) {
    this.pool = new ImagePool(scene);
  }

  begin(seconds: number): void {
    this.frame++;
    this.count = 0;
    this.seconds = seconds;
  }

  end(): void {
    const { shown } = this;
    if (shown.size === this.count) return;
    for (const [id, { images, frame }] of shown) {
      if (frame === this.frame) continue;
      for (const image of images.values()) this.fade(image);
      shown.delete(id);
    }
  }

  /** The list of looks is replaced, never written into, when they change. */
  show(entry: StatusEntry): void {
    const { id, x, y, s, looks, depth } = entry;
    const { h = 66 * s, w = 70 * s, cx = x } = entry;
    const t = this.seconds;
    let held = this.shown.get(id);
    if (!held) this.shown.set(id, (held = { images: new Map(), looks, depth, rooted: false, frame: 0 }));
    held.frame = this.frame;
    this.count++;
    const { images } = held;
    const isDeeper = held.depth !== depth;
    held.depth = depth;
    for (const name of looks) {
      const look: StatusLook = STATUS_LOOKS[name];
      const px = cx + look.dx * s;
      if (name === 'roots') {
        if (held.rooted) continue;
        held.rooted = true;
        rootBurst(this.scene, px, y, Math.max(look.w * s, w), depth + 0.003, h);
        continue;
      }
      const image = images.get(name) ?? this.add(images, name, depth);
      if (!image) continue;
      const bob = Math.sin(3 * t + id) * look.bob * s;
      const scale = Math.max(look.w * s, w * look.fit) / image.width;
      // Dozens of them move in every frame, so they are written straight into the pictures.
      const numbers = numbersOf(image);
      numbers[field.x] = px;
      numbers[field.y] = y - anchors[look.at] * h + look.dy * s + bob;
      numbers[field.scaleX] = scale;
      numbers[field.scaleY] = scale;
      if (isDeeper) putAtDepth(image, depth + above);
      if (name === 'dizzy') image.setAngle(8 * Math.sin(4 * t + id));
    }
    if (held.looks === looks) return;
    held.looks = looks;
    if (!looks.includes('roots')) held.rooted = false;
    for (const [name, image] of images) {
      if (looks.includes(name)) continue;
      images.delete(name);
      this.fade(image);
    }
  }

  private add(
    images: Map<StatusLookName, FieldPicture>,
    name: StatusLookName,
    depth: number,
  ): FieldPicture | undefined {
    const { key, oy, alpha } = STATUS_LOOKS[name];
    if (!hasPicture(this.scene, key)) return undefined;
    const image = this.pool
      .take(key, depth + above)
      .setOrigin(0.5, oy)
      .setAlpha(0);
    images.set(name, image);
    this.scene.tweens.add({ targets: image, alpha, duration: 160 });
    return image;
  }

  private fade(image: FieldPicture): void {
    this.scene.tweens.killTweensOf(image);
    const onComplete = (): void => this.pool.giveBack(image);
    this.scene.tweens.add({ targets: image, alpha: 0, duration: 220, onComplete });
  }
}

// --- The crystal's shield --------------------------------------------------------------------------------

const shield = { rise: 70, loop: 140, fall: 85, originY: 0.503, fillsX: 0.775, fillsY: 0.774 } as const;

/** The picture to show so long after the shield went up or down, or nothing once it is down. */
export function shieldFrame(phase: 'up' | 'down', ms: number): number | undefined {
  if (phase === 'down') {
    const frame = Math.floor(ms / shield.fall);
    return frame < 4 ? 8 + frame : undefined;
  }
  const frame = Math.floor(ms / shield.rise);
  return frame < 4 ? frame : 4 + (Math.floor((ms - 4 * shield.rise) / shield.loop) % 4);
}

export class CrystalShieldFx {
  private isOn = false;
  private phase: 'off' | 'up' | 'down' = 'off';
  private since = 0;
  private back: FieldPicture | undefined;
  private front: FieldPicture | undefined;

  constructor(private readonly scene: Phaser.Scene) {}

  ready(): boolean {
    return SHIELD_FRAME_KEYS.every((key) => hasPicture(this.scene, key));
  }

  /** (x, y) is the middle of the gem; the shield covers `width` by `height`. It flickers while it is `ending`. */
  update(
    on: boolean,
    ending: boolean,
    x: number,
    y: number,
    width: number,
    height: number,
    depth: number,
  ): void {
    const { now } = this.scene.time;
    if (on !== this.isOn) {
      this.isOn = on;
      this.phase = on ? 'up' : 'down';
      this.since = now;
    }
    const frame = this.phase === 'off' ? undefined : shieldFrame(this.phase, now - this.since);
    if (frame === undefined) {
      this.phase = 'off';
      this.back?.setVisible(false);
      this.front?.setVisible(false);
      return;
    }
    const key = SHIELD_FRAME_KEYS[frame]!;
    const flickers = ending && this.phase === 'up';
    const wave = flickers ? Math.sin(now / 50) : 0;
    const pulse = 1 + 0.03 * wave;
    const light = flickers ? 0.75 + 0.25 * wave : 1;
    const falls = this.phase === 'down';
    for (const side of ['back', 'front'] as const) {
      const image = (this[side] ??= addSmoothImage(this.scene, key).setOrigin(0.5, shield.originY));
      showPicture(image, key);
      image.setVisible(side === 'back' || !falls).setPosition(x, y);
      image.setScale(
        (width / (image.width * shield.fillsX)) * pulse,
        (height / (image.height * shield.fillsY)) * pulse,
      );
      image.setAlpha(side === 'front' ? 0.2 * light : falls ? 1 : 0.92 * light);
      putAtDepth(image, depth + (side === 'front' ? 0.02 : falls ? 0.03 : -0.02));
    }
  }

  destroy(): void {
    this.back?.destroy();
    this.front?.destroy();
    this.back = this.front = undefined;
  }
}
