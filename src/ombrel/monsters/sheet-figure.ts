// A monster drawn from a sprite sheet that answers what the field asks of a skeleton figure.
import Phaser from 'phaser';
import type { Bounds } from '../skeleton/armature.ts';
import { buildGait, type GaitCurve } from '../skeleton/gait.ts';

export interface SheetLook {
  /** Texture key of the sheet; its clips are "<key>:<name>". */
  key: string;
  file: string;
  /** Width and height of one frame. */
  cell: number;
  /** First and last frame; `idle` must be there. */
  anims: Readonly<Record<string, { start: number; end: number }>>;
  /** Frames a second by clip; 8 for one that is not listed. */
  fps: Readonly<Record<string, number>>;
  /** Where the feet are, as a share of the frame's height. */
  foot: number;
  faces: 'left' | 'right';
  /** Shares of a frame: where the ground lies, and how high a hovering figure floats. */
  ground: number;
  hover?: number;
  /** Standing height in frames. */
  stand: number;
  /** The height to which the field scales it. */
  tall: number;
  /** How much happens in each frame of the run. */
  gait?: readonly number[];
}

/** Monsters drawn from sheets, by name. */
export const CHIMERA_LOOKS: Readonly<Record<string, SheetLook>> = {};

export function chimeraLook(slug: string): SheetLook | undefined {
  return CHIMERA_LOOKS[slug];
}

const CLIP_FPS = 8;
const LOOPING_CLIPS = ['idle', 'run'];
const WIDTH_SHARE = 0.55;

/** The clip that stands for a skeleton animation. */
export function animKind(name: string): string {
  if (name.includes('die')) return 'die';
  if (name.includes('hit')) return 'hurt';
  if (/attack|bite/.test(name)) return 'attack';
  return /move|walk|run/.test(name) ? 'run' : 'idle';
}

export async function loadSheetFigure(scene: Phaser.Scene, look: SheetLook): Promise<void> {
  if (!scene.textures.exists(look.key)) {
    await new Promise<void>((resolve) => {
      scene.load.spritesheet(look.key, look.file, { frameWidth: look.cell, frameHeight: look.cell });
      scene.load.once(Phaser.Loader.Events.COMPLETE, () => resolve());
      scene.events.once(Phaser.Scenes.Events.SHUTDOWN, () => resolve());
      scene.load.start();
    });
    if (!scene.textures.exists(look.key)) throw new Error(`no sheet ${look.file}`);
  }
  for (const [name, range] of Object.entries(look.anims)) {
    const key = `${look.key}:${name}`;
    if (scene.anims.exists(key)) continue;
    scene.anims.create({
      key,
      frames: scene.anims.generateFrameNumbers(look.key, range),
      frameRate: look.fps[name] ?? CLIP_FPS,
      repeat: LOOPING_CLIPS.includes(name) ? -1 : 0,
    });
  }
}

/** What a figure plays; its time and speed are those of the sprite's clip. */
export class SheetTrack {
  readonly animation: { name: string };
  next = null;
  /** A sheet's clips are not mixed. */
  alpha = 1;

  constructor(
    private readonly body: Phaser.GameObjects.Sprite,
    name: string,
    readonly loop: boolean,
  ) {
    this.animation = { name };
  }

  get isComplete(): boolean {
    return !this.body.anims.isPlaying;
  }

  get timeScale(): number {
    return this.body.anims.timeScale;
  }
  set timeScale(scale: number) {
    this.body.anims.timeScale = scale;
  }

  get trackTime(): number {
    return (this.body.anims.getProgress() * this.body.anims.duration) / 1000;
  }
  set trackTime(seconds: number) {
    const { duration } = this.body.anims;
    if (duration > 0) this.body.anims.setProgress(((seconds * 1000) / duration) % 1);
  }
}

export class SheetFigure extends Phaser.GameObjects.Sprite {
  /** Tells a sheet figure from one with a skeleton. */
  readonly skeletonData = undefined;
  readonly skeleton = { findBone: (_name: string) => undefined };
  readonly animationState = {
    getCurrent: (_track?: number): SheetTrack | null => this.entry,
    defaultBlend: 0,
  };
  private entry: SheetTrack | null = null;
  private queued: { name: string; loop: boolean; speed: { timeScale: number } } | null = null;
  private runGait: GaitCurve | undefined;
  private flashed = 0;

  constructor(
    scene: Phaser.Scene,
    readonly look: SheetLook,
    x: number,
    y: number,
  ) {
    super(scene, x, y, look.key, look.anims.idle?.start);
    this.setOrigin(0.5, look.foot).setFlipX(look.faces === 'right');
    this.on(Phaser.Animations.Events.ANIMATION_COMPLETE, () => {
      const next = this.queued;
      if (next) this.setAnimation(0, next.name, next.loop).timeScale = next.speed.timeScale;
    });
    scene.add.existing(this);
  }

  /** Under a blow it is filled white, for as long as this is above a half. */
  get flash(): number {
    return this.flashed;
  }
  set flash(strength: number) {
    this.flashed = strength;
    this.setTintMode(strength > 0.5 ? Phaser.TintModes.FILL : Phaser.TintModes.MULTIPLY);
  }

  findAnimation(name: string): { name: string; duration: number } | null {
    const kind = animKind(name);
    const frames = this.look.anims[kind];
    if (!frames) return null;
    return { name, duration: (frames.end - frames.start + 1) / (this.look.fps[kind] ?? CLIP_FPS) };
  }

  setAnimation(_track: number, name: string, loop: boolean): SheetTrack {
    this.queued = null;
    this.anims.timeScale = 1;
    this.play({ key: `${this.look.key}:${animKind(name)}`, repeat: loop ? -1 : 0 }, true);
    this.entry = new SheetTrack(this, name, loop);
    return this.entry;
  }

  /** The speed may be set on the answer until the animation starts. */
  addAnimation(_track: number, name: string, loop: boolean, _delay = 0): { timeScale: number } {
    const speed = { timeScale: 1 };
    if (!this.entry || this.entry.loop || this.entry.isComplete) this.setAnimation(0, name, loop);
    else this.queued = { name, loop, speed };
    return speed;
  }

  drawnBounds(): Bounds {
    const { cell, ground, foot, hover = 0 } = this.look;
    const w = cell * WIDTH_SHARE;
    const h = this.standHeight;
    const y0 = -(ground - foot + hover) * cell;
    return { x0: -w / 2, y0, x1: w / 2, y1: y0 + h, w, h };
  }

  /** null for a hovering figure, which has no feet to plant. */
  gait(): GaitCurve | null {
    const { hover, anims, fps, gait = [] } = this.look;
    if (hover) return null;
    const frames = anims.run ? anims.run.end - anims.run.start + 1 : 0;
    this.runGait ??= buildGait(frames / (fps.run ?? CLIP_FPS), gait);
    return this.runGait;
  }

  get standHeight(): number {
    return this.look.cell * this.look.stand;
  }
}
