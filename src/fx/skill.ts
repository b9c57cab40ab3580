// Bursts of light and particles for skills and attacks: each is a recipe of a few layers.
import type Phaser from 'phaser';
import { paleTint, skillFxKey, skillFxLoaded, type SkillPicture } from './tables.ts';

/**
 * Read in two ways: as start and end for `alpha` and `scale`, as least and greatest for `speed`,
 * `life` and `arc`.
 */
type Pair = readonly [number, number];
/**
 * Names that Phaser's tweens know. Listing them lets the compiler catch a misspelt one.
 */
type Ease =
  | 'Quad.easeOut'
  | 'Cubic.easeOut'
  | 'Quart.easeOut'
  | 'Quint.easeOut'
  | 'Sine.easeOut'
  | 'Sine.easeIn'
  | 'Back.easeOut';

/** One picture that grows or shrinks and fades. */
interface SpriteLayer {
  kind: 'sprite';
  tex: SkillPicture;
  /** At 1 the picture is as wide as the effect. */
  from: number;
  /**
   * In the same measure as `from`: with a radius of 90, a value of 2 ends 360 pixels wide.
   */
  to: number;
  /**
   * Counted from the end of the delay, not from the start of the effect.
   */
  ms: number;
  /**
   * Start and end; without it the picture goes from full to nothing.
   */
  alpha?: Pair;
  /**
   * Shapes size and turning only. The fading has a curve of its own in `playSprite`.
   */
  ease?: Ease;
  delay?: number;
  /** Canvas pixels below the middle. */
  dy?: number;
  /** Squashes it onto the ground. */
  flat?: number;
  /**
   * Passes the effect's tint through `paleTint` first.
   */
  pale?: true;
  /** Begins at any angle. */
  random?: true;
  /** Degrees that it turns. */
  spin?: number;
}

/** Particles that fly off all at once. */
interface BurstLayer {
  kind: 'burst';
  tex: readonly SkillPicture[];
  /**
   * For the whole layer, shared out among its pictures. Rounding can shift the sum: 5 over two
   * pictures makes 3 of each, so 6.
   */
  n: number;
  /** Pixels a second when the effect's radius is 90. */
  speed: Pair;
  /**
   * Milliseconds. The upper bound also decides how long the emitters are kept.
   */
  life: Pair;
  /**
   * Factors of the picture's own size at birth and death. Unlike `speed`, they don't follow the
   * effect's radius.
   */
  scale: Pair;
  /**
   * Pixels a second, gained each second. Positive pulls down; a negative value lets bubbles and
   * sparkles rise.
   */
  gravity?: number;
  /** Degrees, clockwise from the right, for an effect that faces right. */
  arc?: Pair;
  /** Each is turned at random. */
  spin?: true;
  /** In its own colours. */
  plain?: true;
  delay?: number;
}

/**
 * What a helper doesn't take as an argument of its own. `kind` is left out as well, so that `rest`
 * can't overwrite what the helper sets.
 */
type Rest<Layer, Known extends keyof Layer> = Omit<Layer, Known | 'kind'>;

/**
 * Fields missing from `rest` stay missing here; `playSprite` fills in their defaults.
 */
const sprite = (
  tex: SkillPicture,
  from: number,
  to: number,
  ms: number,
  rest: Rest<SpriteLayer, 'tex' | 'from' | 'to' | 'ms'> = {},
): SpriteLayer => ({ kind: 'sprite', tex, from, to, ms, ...rest });

const burst = (
  tex: readonly SkillPicture[],
  n: number,
  speed: Pair,
  life: Pair,
  scale: Pair,
  rest: Rest<BurstLayer, 'tex' | 'n' | 'speed' | 'life' | 'scale'> = {},
): BurstLayer => ({ kind: 'burst', tex, n, speed, life, scale, ...rest });

/**
 * Sprites of one recipe share a depth, so a later one is drawn over an earlier one. Particles lie
 * above them all.
 */
type Recipe = readonly (SpriteLayer | BurstLayer)[];

/** Sprites: picture, scale from and to, milliseconds. Bursts: pictures, how many, speed, life, scale. */
// oxfmt-ignore
export const SKILL_FX_RECIPES = {
  shove: [
    sprite('burst', 0.1, 1, 260),
    sprite('glow', 0.2, 1.3, 420, { alpha: [0.9, 0], ease: 'Cubic.easeOut' }),
    sprite('ring', 0.15, 2, 600, { alpha: [0.95, 0], ease: 'Cubic.easeOut' }),
    sprite('ring-flat', 0.1, 2.2, 520, { alpha: [0.8, 0], ease: 'Cubic.easeOut', dy: 10, flat: 0.36 }),
    burst(['feather0', 'feather1', 'feather2', 'feather3'], 24, [90, 260], [600, 900], [0.5, 0.22], { gravity: 220, spin: true, plain: true }),
    burst(['spark'], 18, [180, 460], [260, 520], [0.42, 0], { arc: [-70, 70] }),
  ],
  strike: [
    sprite('streak', 0.3, 1.5, 220, { random: true, spin: 20 }),
    sprite('burst', 0.05, 0.7, 200),
    sprite('ring', 0.1, 0.9, 340, { alpha: [0.8, 0], ease: 'Cubic.easeOut' }),
    burst(['spark'], 22, [260, 620], [200, 420], [0.5, 0], { arc: [-55, 55] }),
  ],
  sweep: [
    sprite('slash', 0.4, 2.4, 320, { flat: 0.5 }),
    sprite('ring', 0.2, 1.8, 480, { alpha: [0.85, 0], ease: 'Cubic.easeOut' }),
    sprite('ring-flat', 0.2, 2.2, 440, { alpha: [0.7, 0], ease: 'Cubic.easeOut', dy: 10, flat: 0.34 }),
    burst(['spark'], 26, [200, 520], [220, 460], [0.45, 0]),
  ],
  hold: [
    sprite('crack', 1.1, 1.35, 520, { ease: 'Quint.easeOut', pale: true, random: true }),
    sprite('ring', 0.9, 1.5, 300, { ease: 'Quint.easeOut' }),
    sprite('glow', 0.3, 1.1, 360, { alpha: [0.85, 0], pale: true }),
    burst(['spark', 'sparkle'], 16, [120, 300], [180, 300], [0.4, 0.1]),
  ],
  chill: [
    sprite('glow', 0.4, 1.5, 900, { alpha: [0.75, 0], ease: 'Sine.easeOut', pale: true }),
    sprite('ring-flat', 0.3, 2, 800, { alpha: [0.6, 0], ease: 'Sine.easeOut', dy: 10, flat: 0.34 }),
    burst(['drop0', 'drop1'], 18, [30, 110], [700, 1100], [0.4, 0.15], { gravity: 90 }),
  ],
  rot: [
    sprite('ring-flat', 0.3, 1.9, 700, { alpha: [0.7, 0], ease: 'Cubic.easeOut', dy: 10, flat: 0.34 }),
    sprite('glow', 0.3, 1.2, 800, { alpha: [0.7, 0], ease: 'Sine.easeOut' }),
    burst(['bubble'], 20, [40, 130], [800, 1300], [0.28, 0.5], { gravity: -70 }),
    burst(['spark'], 8, [60, 180], [400, 700], [0.3, 0], { gravity: -40 }),
  ],
  fear: [
    sprite('ring', 0.2, 1.6, 520, { alpha: [0.8, 0], ease: 'Cubic.easeOut', pale: true }),
    burst(['face0', 'face1'], 10, [40, 120], [700, 1000], [0.35, 0.6], { gravity: -110, plain: true }),
    burst(['spark'], 12, [90, 240], [300, 520], [0.35, 0]),
  ],
  root: [
    sprite('ring-flat', 0.2, 2, 560, { alpha: [0.9, 0], ease: 'Back.easeOut', dy: 10, flat: 0.34 }),
    sprite('glow', 0.2, 1, 420, { alpha: [0.7, 0], dy: 6 }),
    burst(['leaf0', 'leaf1', 'leaf2', 'leaf3'], 20, [120, 300], [600, 950], [0.55, 0.3], { gravity: 260, arc: [-150, -30], spin: true, plain: true }),
  ],
  bloom: [
    sprite('glow', 0.2, 1.4, 900, { alpha: [0.95, 0], ease: 'Sine.easeOut' }),
    sprite('ring', 0.4, 1.2, 700, { alpha: [0.7, 0], ease: 'Sine.easeOut', pale: true }),
    burst(['star', 'sparkle'], 16, [30, 110], [800, 1200], [0.35, 0.1], { gravity: -120 }),
  ],
  ward: [
    sprite('ring-flat', 1.6, 1.5, 260, { alpha: [0, 0.9], dy: 10, flat: 0.34 }),
    sprite('ring-flat', 1.5, 1.5, 700, { alpha: [0.9, 0], ease: 'Sine.easeIn', delay: 260, dy: 10, flat: 0.34 }),
    sprite('glow', 0.1, 0.8, 600, { ease: 'Back.easeOut' }),
    burst(['leaf0', 'leaf2', 'star'], 12, [50, 150], [500, 800], [0.45, 0.2], { gravity: 140, spin: true }),
  ],
  guard: [
    sprite('charge', 0.5, 0.9, 200, { alpha: [0, 1], dy: -10 }),
    sprite('charge', 0.9, 1.1, 600, { ease: 'Sine.easeIn', delay: 200, dy: -10 }),
    sprite('ring', 1.1, 0.55, 480, { alpha: [0.9, 0], ease: 'Cubic.easeOut' }),
    burst(['sparkle'], 14, [40, 120], [500, 800], [0.35, 0.1], { gravity: -160 }),
  ],
  bite: [
    sprite('nick', 1, 0.5, 170, { ease: 'Quint.easeOut' }),
    burst(['pip'], 4, [130, 300], [140, 240], [0.5, 0], { arc: [-45, 45] }),
  ],
  claw: [
    sprite('lens', 0.5, 1.5, 190, { random: true, spin: 14 }),
    burst(['rock'], 3, [90, 200], [260, 380], [0.35, 0.12], { gravity: 300, spin: true, plain: true }),
  ],
  douse: [
    sprite('splat', 0.28, 0.62, 220, { alpha: [0.95, 0] }),
    burst(['drip'], 5, [70, 170], [240, 380], [0.4, 0.15], { gravity: 420 }),
  ],
  bead: [
    sprite('disc', 0.3, 1, 260, { alpha: [0.7, 0], ease: 'Cubic.easeOut', dy: 8, flat: 0.45 }),
    burst(['drip'], 6, [50, 140], [260, 400], [0.45, 0.1], { gravity: 260 }),
  ],
  sprig: [
    sprite('blossom', 0.2, 0.75, 260, { ease: 'Back.easeOut', spin: 30 }),
    burst(['sprig0', 'sprig1'], 4, [60, 150], [300, 460], [0.4, 0.16], { gravity: 140, spin: true, plain: true }),
  ],
  leafcut: [
    sprite('swoosh', 0.4, 1.1, 200, { alpha: [0.9, 0], random: true }),
    burst(['sprig0', 'sprig1'], 3, [80, 190], [280, 420], [0.36, 0.14], { gravity: 120, spin: true, plain: true }),
  ],
  dart: [
    sprite('comet', 0.35, 1.2, 180, { ease: 'Quart.easeOut' }),
    burst(['feather0', 'feather2'], 2, [60, 150], [300, 460], [0.3, 0.12], { gravity: 160, spin: true, plain: true }),
  ],
  flick: [
    sprite('flare', 0.15, 0.7, 160),
    burst(['shard'], 4, [200, 420], [130, 230], [0.4, 0], { arc: [-28, 28], spin: true }),
  ],
  sting: [
    sprite('impact', 0.2, 0.6, 180, { alpha: [0.9, 0] }),
    burst(['bubble'], 4, [30, 90], [300, 460], [0.16, 0.3], { gravity: -180 }),
  ],
  spit: [
    sprite('disc', 0.25, 0.9, 280, { alpha: [0.6, 0], ease: 'Sine.easeOut', dy: 8, flat: 0.45 }),
    burst(['bubble', 'pip'], 5, [40, 120], [280, 440], [0.2, 0.32], { gravity: -150 }),
  ],
  jolt: [
    sprite('zap', 0.9, 1.05, 150, { ease: 'Quint.easeOut', random: true }),
    burst(['pip'], 3, [160, 340], [120, 200], [0.45, 0]),
  ],
  nip: [
    sprite('bolt', 0.6, 1, 170, { ease: 'Quart.easeOut', random: true }),
    burst(['shard'], 3, [120, 260], [150, 250], [0.4, 0], { spin: true }),
  ],
  tap: [
    sprite('chev', 0.8, 0.45, 150, { ease: 'Quint.easeOut' }),
    burst(['pip'], 2, [110, 220], [120, 200], [0.4, 0], { arc: [-35, 35] }),
  ],
} as const satisfies Record<string, Recipe>;

/**
 * Taken from the recipes themselves: `satisfies` checks their shape but keeps their keys, so
 * adding a recipe adds a kind.
 */
export type SkillFxKind = keyof typeof SKILL_FX_RECIPES;

export interface SkillFxPlay {
  /** Canvas pixels. */
  x: number;
  y: number;
  /**
   * Half the width of a sprite at scale 1, in canvas pixels. It also sets the pace of the
   * particles.
   */
  radius: number;
  /**
   * As 0xRRGGBB. Bursts marked `plain` ignore it.
   */
  tint: number;
  /** Above 0, or absent, to the right. */
  facing?: number;
  /**
   * Sprites lie at this depth and particles one above it.
   */
  depth: number;
}

/**
 * Only these add their light to what lies behind them, and only some of it: on the sunlit road full light is
 * white, whatever its colour.
 */
const GLARES: ReadonlySet<SkillPicture> = new Set(['glow', 'burst', 'flare', 'streak']);
/**
 * The share of each colour channel that is left for added light.
 */
const GLARE = 0.5;

/**
 * Works on red, green and blue apart: 0xff8040 becomes 0x804020. A halved channel is at most 128,
 * so none spills into its neighbour.
 */
const dim = (tint: number): number =>
  [16, 8, 0].reduce((sum, shift) => sum | (Math.round(((tint >> shift) & 255) * GLARE) << shift), 0);

/** Plays a recipe once. Without its pictures nothing shows. */
export function playSkillFx(scene: Phaser.Scene, kind: SkillFxKind, play: SkillFxPlay): void {
  // Asked before anything is created, so an early call leaves nothing to clean up.
  if (!skillFxLoaded(scene)) return;
  // The wider type is needed: on the literal type of the table, optional fields such as `delay`
  // couldn't be read from layers that don't name them.
  const recipe: Recipe = SKILL_FX_RECIPES[kind];
  const emitters: Phaser.GameObjects.Particles.ParticleEmitter[] = [];
  let span = 0;
  for (const layer of recipe) {
    const delay = layer.delay ?? 0;
    if (layer.kind === 'sprite') playSprite(scene, layer, play);
    else emitters.push(...release(scene, layer, play));
    // The end of the longest layer, its delay included. For `ward` that is the second ring, 260 +
    // 700 = 960, which outlasts the particles' 800.
    span = Math.max(span, delay + (layer.kind === 'sprite' ? layer.ms : layer.life[1]));
  }
  // Emitters don't go away by themselves once their particles are dead, so they are removed
  // together, 300 ms after the last layer should have ended. Sprites see to their own removal.
  scene.time.delayedCall(span + 300, () => emitters.forEach((emitter) => emitter.destroy()));
}

function playSprite(scene: Phaser.Scene, layer: SpriteLayer, play: SkillFxPlay): void {
  const { tex, from, to, ms, alpha = [1, 0], ease = 'Quad.easeOut', delay = 0, flat = 1 } = layer;
  const image = scene.add.image(play.x, play.y + (layer.dy ?? 0), skillFxKey(tex));
  // The scale at which the picture is as wide as the effect: a picture 256 wide and a radius of 64
  // give 0.5.
  const fit = play.radius / (image.width / 2);
  const tint = layer.pale ? paleTint(play.tint) : play.tint;
  const shines = GLARES.has(tex);
  // A delayed picture is created at once like the others, so it has to stay invisible until its
  // tween begins.
  image
    .setDepth(play.depth)
    .setTint(shines ? dim(tint) : tint)
    .setBlendMode(shines ? 'ADD' : 'NORMAL')
    .setScale(from * fit, from * fit * flat)
    .setAlpha(delay > 0 ? 0 : alpha[0]);
  // Must come before the tween, which reckons its final angle from the one set here: a start at 75
  // with a spin of 20 ends at 95.
  if (layer.random) image.setAngle(Math.random() * 360);
  scene.tweens.add({
    targets: image,
    scaleX: to * fit,
    scaleY: to * fit * flat,
    // Its size may leap to the end; whatever fades as fast is gone before the eye has found it.
    alpha: { from: alpha[0], to: alpha[1], ease: 'Sine.easeInOut' },
    angle: image.angle + (layer.spin ?? 0),
    duration: ms,
    delay,
    ease,
    // The tween's end is what removes the picture, so each sprite lives for its delay and `ms`.
    onComplete: () => image.destroy(),
  });
}

/** Every picture has its share of the particles. */
export const particlesEach = ({ n, tex }: Pick<BurstLayer, 'n' | 'tex'>): number =>
  Math.max(1, Math.round(n / tex.length));

/** Launch angles; an effect that faces left is the mirror image of one that faces right. */
export function launchArc(arc: Pair | undefined, facing = 1): { min: number; max: number } {
  // Without an arc the particles fly all round and the facing makes no difference.
  if (!arc) return { min: 0, max: 360 };
  // Mirroring swaps the bounds, which keeps min below max. Facing left, [-70, 70] becomes 110 to
  // 250, and the upward fan [-150, -30] becomes 210 to 330, which still points up. A facing of
  // exactly 0 counts as left.
  return facing > 0 ? { min: arc[0], max: arc[1] } : { min: 180 - arc[1], max: 180 - arc[0] };
}

/**
 * Makes one emitter for each picture of the layer and returns them all, because the caller has to
 * destroy them later.
 */
function release(
  scene: Phaser.Scene,
  layer: BurstLayer,
  { x, y, radius, tint, facing, depth }: SkillFxPlay,
): Phaser.GameObjects.Particles.ParticleEmitter[] {
  const { tex, speed, life, scale, gravity = 0, arc, spin, plain, delay = 0 } = layer;
  // Speeds follow the size of the effect while lifetimes don't, so a radius of 45 halves the
  // distance that particles cover by their own speed.
  const pace = radius / 90;
  return tex.map((name) => {
    // Created idle, as an emitter would otherwise stream on its own; `explode` then lets the whole
    // share go at once.
    const emitter = scene.add.particles(x, y, skillFxKey(name), {
      emitting: false,
      lifespan: { min: life[0], max: life[1] },
      speed: { min: speed[0] * pace, max: speed[1] * pace },
      angle: launchArc(arc, facing),
      gravityY: gravity,
      scale: { start: scale[0], end: scale[1] },
      alpha: { start: 1, end: 0 },
      rotate: spin ? { min: -180, max: 180 } : 0,
      ...(!plain && { tint }),
    });
    emitter.setDepth(depth + 1);
    // A delayed start may find the emitter already destroyed, for instance with its scene;
    // `active` is false then and nothing is released.
    const go = (): void => void (emitter.active && emitter.explode(particlesEach(layer)));
    if (delay > 0) scene.time.delayedCall(delay, go);
    else go();
    return emitter;
  });
}
