// What a creature's shot leaves behind: a streak and motes on its way, a splash and a mark on the ground at its end.
import type Phaser from 'phaser';
import { field, numbersOf } from '../render/canvas-place.ts';
import { showPicture, type FieldPicture } from '../render/pictures.ts';
import type { CreatureClass } from '../td/content/creature.ts';
import { ImagePool } from './image-pool.ts';
import { GROUND_MARKS, groundKey, hasPicture, hitKey, MOTE_VARIANTS, moteKey, trailKey } from './tables.ts';

/** A point (x, y) of the field lies at (ox + x s, oy + y s) on the canvas. */
export interface FieldFit {
  ox: number;
  oy: number;
  /**
   * Canvas pixels per world unit. With ox 100 and s 0.5, a point at x 40 lands at 100 + 40 * 0.5 =
   * 120. Pictures are scaled by it too.
   */
  s: number;
}

/** Lengths are world units, times milliseconds. */
const splash = { most: 16, frames: 4, frameMs: 55, height: 54 } as const;
/**
 * `fadesFrom` is a share of a mark's life and `depth` a display depth, so the units above don't
 * apply to these two. `most` is a cap: further marks are dropped, not swapped for old ones.
 */
const ground = { most: 22, apart: 34, depth: 5.9, fresh: 140, fadesFrom: 0.65 } as const;

/**
 * The place is kept in world units, so that a changed fit moves the picture along at the next
 * update.
 */
interface Mark {
  image: FieldPicture;
  cls: CreatureClass;
  /**
   * Scene time of the landing. Frame and fading are worked out from it afresh, so a slow frame
   * skips pictures but doesn't lengthen the life.
   */
  since: number;
  x: number;
  y: number;
  /** Which of its pictures it shows. */
  frame: number;
}

/** Pictures of different depths have pools of their own: a new depth would have the whole field sorted. */
export class ShotMarks {
  private readonly hitPool: ImagePool;
  private readonly groundPool: ImagePool;
  private readonly hits: Mark[] = [];
  private readonly grounds: Mark[] = [];
  /**
   * Holds only classes whose pictures were found. A miss isn't remembered, so pictures that load
   * later are still noticed.
   */
  private readonly known = new Set<CreatureClass>();

  constructor(
    private readonly scene: Phaser.Scene,
    private readonly hitDepth: number,
  ) {
    this.hitPool = new ImagePool(scene);
    this.groundPool = new ImagePool(scene);
  }

  /** Whether the pictures of a class are there. */
  ready(cls: CreatureClass): boolean {
    if (this.known.has(cls)) return true;
    // The last splash frame and the last ground frame stand for their sets; the earlier ones
    // aren't looked up.
    const there = hasPicture(this.scene, hitKey(cls, 3)) && hasPicture(this.scene, groundKey(cls, 2));
    if (there) this.known.add(cls);
    return there;
  }

  /**
   * Puts a splash at (x, y) and a mark at (x, groundY). The two have separate caps, so a full list
   * of splashes doesn't keep the mark away. It doesn't ask `ready` itself.
   */
  land(cls: CreatureClass, x: number, y: number, groundY: number, fit: FieldFit, size = 1): void {
    const since = this.scene.time.now;
    if (this.hits.length < splash.most) {
      const image = this.hitPool.take(hitKey(cls, 0), this.hitDepth);
      // Makes the splash 54 * size * s pixels high whatever the picture's own height: with size 1,
      // s 0.5 and a picture 108 high, the scale is 27 / 108 = 0.25.
      image.setScale((splash.height * size * fit.s) / image.height);
      // Up to a quarter radian either way and mirrored half the time, so that repeated hits don't
      // look alike.
      image.setRotation((Math.random() - 0.5) * 0.5).setFlipX(Math.random() < 0.5);
      this.hits.push({ image, cls, since, x, y, frame: 0 });
      placeMark(this.hits.at(-1)!, fit);
    }
    // The distance grows with the shot: at size 2 a mark of the same class within 68 units keeps a
    // new one away.
    if (this.grounds.length >= ground.most || this.isMarked(cls, x, groundY, ground.apart * size)) return;
    const { originY, width } = GROUND_MARKS[cls];
    // One pool serves all classes and each has its own origin, so it is set again at each take.
    const image = this.groundPool.take(groundKey(cls, 0), ground.depth).setOrigin(0.5, originY);
    image.setScale((width * size * fit.s) / image.width).setFlipX(Math.random() < 0.5);
    this.grounds.push({ image, cls, since, x, y: groundY, frame: 0 });
    placeMark(this.grounds.at(-1)!, fit);
  }

  /**
   * Both lists are compacted in place: survivors move to the front in their old order, and the
   * length is cut only after the loop has read everything.
   */
  update(fit: FieldFit): void {
    const { hits, grounds } = this;
    const { now } = this.scene.time;
    let kept = 0;
    for (const mark of hits) {
      // At 120 ms this gives frame 2; from 220 ms on it gives 4, which is past the last picture
      // and ends the splash.
      const frame = Math.floor((now - mark.since) / splash.frameMs);
      if (frame >= splash.frames) {
        this.hitPool.giveBack(mark.image);
        continue;
      }
      if (frame !== mark.frame) showPicture(mark.image, hitKey(mark.cls, frame));
      mark.frame = frame;
      placeMark(mark, fit);
      hits[kept++] = mark;
    }
    hits.length = kept;
    kept = 0;
    for (const mark of grounds) {
      const age = now - mark.since;
      const life = GROUND_MARKS[mark.cls].ms;
      if (age >= life) {
        this.groundPool.giveBack(mark.image);
        continue;
      }
      const fades = age > ground.fadesFrom * life;
      // Falls from 1 to 0 over the last 35% of the life. For a life of 1000 ms it is still 1 at
      // 650 and 0.5 at 825.
      const left = fades ? 1 - (age / life - ground.fadesFrom) / (1 - ground.fadesFrom) : 1;
      const frame = age < ground.fresh ? 0 : fades ? 2 : 1;
      if (frame !== mark.frame) showPicture(mark.image, groundKey(mark.cls, frame));
      mark.frame = frame;
      // The factor delays the fading: alpha stays full until `left` drops below 0.625. In the
      // example above, 825 ms gives 0.8.
      numbersOf(mark.image)[field.alpha] = Math.min(1, 1.6 * left);
      placeMark(mark, fit);
      grounds[kept++] = mark;
    }
    grounds.length = kept;
  }

  /**
   * The lists must be emptied along with this, or the next update would handle pictures that the
   * pools already have back.
   */
  clear(): void {
    for (const { image } of this.hits) this.hitPool.giveBack(image);
    for (const { image } of this.grounds) this.groundPool.giveBack(image);
    this.hits.length = this.grounds.length = 0;
  }

  /** Whether the ground near a point shows the same already. */
  private isMarked(cls: CreatureClass, x: number, y: number, near: number): boolean {
    for (const mark of this.grounds) {
      if (mark.cls === cls && Math.hypot(mark.x - x, mark.y - y) < near) return true;
    }
    return false;
  }
}

/** Like all that flies, they are dozens: their numbers are written straight into the pictures. */
function placeMark({ image, x, y }: Mark, fit: FieldFit): void {
  const numbers = numbersOf(image);
  numbers[field.x] = fit.ox + x * fit.s;
  numbers[field.y] = fit.oy + y * fit.s;
}

// --- On the way ------------------------------------------------------------------------------------------

const streak = { length: 96, head: 0.93 } as const;
/**
 * `every` and `life` are milliseconds, `height` and `behind` world units. `sag` is the downward
 * speed, in units a second, that a mote has gained by the end of its life.
 */
const motes = { every: 45, most: 140, life: 380, height: 13, behind: 10, sag: 60 } as const;

interface Mote {
  image: FieldPicture;
  x: number;
  y: number;
  /**
   * World units a second; `spin` below is in radians a second.
   */
  vx: number;
  vy: number;
  since: number;
  spin: number;
}

/** What a shot keeps of its trail from one frame to the next. */
export interface Trail {
  /**
   * Empty until the first `fly` and again after `drop`.
   */
  streak: FieldPicture | undefined;
  /** When it last shed a mote. */
  moteAt: number;
}

/**
 * The caller owns a `Trail` for each shot, passes it to `fly` as the shot moves and to `drop` when
 * it ends. Motes belong to this class and outlive their shot, moved by `update`.
 */
export class ShotTrails {
  private readonly streakPool: ImagePool;
  private readonly motePool: ImagePool;
  private readonly motes: Mote[] = [];
  private readonly known = new Set<CreatureClass>();

  constructor(
    private readonly scene: Phaser.Scene,
    private readonly depth: number,
  ) {
    this.streakPool = new ImagePool(scene);
    this.motePool = new ImagePool(scene);
  }

  /** Whether the pictures of a class are there. */
  ready(cls: CreatureClass): boolean {
    if (this.known.has(cls)) return true;
    const there = hasPicture(this.scene, trailKey(cls)) && hasPicture(this.scene, moteKey(cls, 0));
    if (there) this.known.add(cls);
    return there;
  }

  /** Lets a shot's trail follow it to a point. The streak grows out of the shooter and then keeps its length. */
  fly(
    cls: CreatureClass,
    trail: Trail,
    x: number,
    y: number,
    angle: number,
    flown: number,
    fit: FieldFit,
    size = 1,
  ): void {
    // Taken on the first call and kept in the trail, so the class chooses the streak's picture
    // only then. The origin near the front puts the head at the shot and the rest behind it.
    const image = (trail.streak ??= this.streakPool
      .take(trailKey(cls), this.depth)
      .setOrigin(streak.head, 0.5));
    const length = streak.length * size;
    const grown = Math.min(1, flown / length);
    // Only the part behind the origin counts as length, hence the division by `head`.
    const scale = (length * fit.s) / (image.width * streak.head);
    const numbers = numbersOf(image);
    numbers[field.x] = fit.ox + x * fit.s;
    numbers[field.y] = fit.oy + y * fit.s;
    numbers[field.rotation] = angle;
    numbers[field.scaleX] = scale * Math.max(0.05, grown);
    numbers[field.scaleY] = scale * (0.55 + 0.45 * grown);
    numbers[field.alpha] = 0.35 + 0.65 * grown;
    const { now } = this.scene.time;
    // At most one mote a call, however long the frame took. When the list is full `moteAt` stays
    // as it was, so the shot sheds again as soon as there is room.
    if (now - trail.moteAt < motes.every || this.motes.length >= motes.most) return;
    trail.moteAt = now;
    this.shed(cls, x, y, angle, fit, size);
  }

  drop(trail: Trail): void {
    if (trail.streak) this.streakPool.giveBack(trail.streak);
    trail.streak = undefined;
  }

  update(fit: FieldFit, seconds: number): void {
    const { now } = this.scene.time;
    let kept = 0;
    for (const mote of this.motes) {
      const age = (now - mote.since) / motes.life;
      if (age >= 1) {
        this.motePool.giveBack(mote.image);
        continue;
      }
      mote.x += mote.vx * seconds;
      // The pull grows with age: halfway through its life a mote sinks 30 units a second faster
      // than at its start.
      mote.y += (mote.vy + motes.sag * age) * seconds;
      const numbers = numbersOf(mote.image);
      numbers[field.x] = fit.ox + mote.x * fit.s;
      numbers[field.y] = fit.oy + mote.y * fit.s;
      // Stays bright for long and goes quickly at the end: 0.75 at half its life, 0.19 at nine
      // tenths.
      numbers[field.alpha] = 1 - age * age;
      numbers[field.rotation]! += mote.spin * seconds;
      this.motes[kept++] = mote;
    }
    this.motes.length = kept;
  }

  /**
   * Gives back motes only. Streaks are held by their trails and return through `drop`.
   */
  clear(): void {
    for (const { image } of this.motes) this.motePool.giveBack(image);
    this.motes.length = 0;
  }

  private shed(cls: CreatureClass, x: number, y: number, angle: number, fit: FieldFit, size: number): void {
    const variants = MOTE_VARIANTS[cls];
    const variant = variants[Math.floor(Math.random() * variants.length)]!;
    // Just beneath the streaks, so that motes don't cover them.
    const image = this.motePool.take(moteKey(cls, variant), this.depth - 0.01);
    image.setScale((motes.height * size * (0.7 + Math.random() * 0.5) * fit.s) / image.height);
    // Backwards along the flight, up to 0.45 radians to either side.
    const back = angle + Math.PI + (Math.random() - 0.5) * 0.9;
    const speed = (30 + Math.random() * 40) * size;
    this.motes.push({
      image,
      x: x - Math.cos(angle) * motes.behind * size,
      y: y - Math.sin(angle) * motes.behind * size,
      vx: Math.cos(back) * speed,
      vy: Math.sin(back) * speed,
      since: this.scene.time.now,
      spin: (Math.random() - 0.5) * 6,
    });
  }
}
