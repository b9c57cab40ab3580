// What creatures, friends and the crystal shoot at the horde.
import type Phaser from 'phaser';
import { ImagePool } from '../../../fx/image-pool.ts';
import { ShotMarks, ShotTrails, type Trail } from '../../../fx/shots.ts';
import { playSkillFx, type SkillFxKind } from '../../../fx/skill.ts';
import { CLASS_ATTACKS, hasPicture, SHOT_FX_KEYS, skillFxLoaded } from '../../../fx/tables.ts';
import { field, numbersOf } from '../../../render/canvas-place.ts';
import { shareSheet, type FieldPicture } from '../../../render/pictures.ts';
import type { Rounds } from '../../../render/rounds.ts';
import type { BodyClass, CreatureClass } from '../../../td/content/creature.ts';
import { fieldEnd } from '../../../td/rules/ground/field.ts';
import { CLASS_COLORS } from '../../../ui/drawing/class-look.ts';
import { CRYSTAL_ORBIT, crystalShardKey } from '../../../ui/drawing/crystal-art.ts';
import type { BattleScene } from '../battle-scene.ts';
import { depths, shardArc, SHOT_ART, type ShotStyle } from '../constants.ts';
import type { WorldPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';
import { flightTime, shotAngle, shotAt, type ShotPath } from './shot-path.ts';
import { drawShotShape, type FlyingStyle } from './shot-shapes.ts';

/** World units. */
const aimAbove = 24;
/**
 * World y grows downward, so this is taken off the given y: a shot fired from y 100 starts at 90.
 */
const startAbove = 10;
const shardHeight = 30;
const pictureDepth = 12.1;
/**
 * The dotted trail covers 62 world units of the flight, but at most 0.42 of it. A flight of 310
 * units gives 62 / 310 = 0.2, while one of 100 would give 0.62 and is held at 0.42.
 */
const trailLength = { units: 62, most: 0.42, dots: 6 } as const;
/**
 * One creature starts an effect at most every gapMs, and at most twelve count as live at once,
 * each for liveMs. The radius is in world units and is scaled when the effect is played.
 */
const attackFx = { gapMs: 260, liveMs: 340, most: 12, radius: 34, depth: 30 } as const;

/** What a creature's shot shows where it lands. */
export interface StumpFx {
  fx: SkillFxKind;
  tint: number;
}

/**
 * The same key is used to share the pictures in started() and to take one in shotPicture(), so
 * both must go through here.
 */
const shotKey = (style: ShotStyle): string => `shot_${style}`;

/**
 * One shot in flight. Start, aim, arc and duration are fixed when it is fired; only t and what
 * draws it change after that.
 */
interface Shot extends ShotPath {
  target: number;
  /** Progress from 0 to 1, and the whole flight in seconds. */
  t: number;
  dur: number;
  distance: number;
  color: number;
  style: FlyingStyle;
  /**
   * Set only if the trail of this class was ready at firing. Without it the shot draws the dotted
   * trail for its whole flight.
   */
  cls: CreatureClass | undefined;
  splash: boolean;
  /**
   * A random phase in radians, so that shards fired together do not wobble in step.
   */
  spin: number;
  effect: StumpFx | undefined;
  /**
   * Undefined when the picture is not loaded; the shot is then drawn as a plain shape in every
   * frame.
   */
  img: FieldPicture | undefined;
  trail: Trail;
}

/**
 * shoot() adds a shot with its picture and trail, frame() moves and draws it, and land() ends it.
 * A picture belongs to its shot until giveBack() returns it to the pool, so whatever takes a shot
 * out of the list must call that once.
 */
export class Shots implements BattleUnit {
  private readonly shots: Shot[] = [];
  private readonly layer: Phaser.GameObjects.Graphics;
  private readonly glow: Rounds;
  private readonly trails: ShotTrails;
  private readonly marks: ShotMarks;
  private readonly pictures: ImagePool;
  /**
   * When each creature last got an effect, by tower id, on the scene's clock in milliseconds.
   */
  private readonly effectAt = new Map<number, number>();
  /**
   * Goes down only through the timers that playStumpFx() starts. viewChanged() leaves it alone:
   * those timers still run, and a reset would let them take it below zero.
   */
  private liveEffects = 0;
  /**
   * One point lent to shotAt() for every position, so that no object is made per dot and frame.
   * Read x and y out before the next call.
   */
  private readonly at: WorldPoint = { x: 0, y: 0 };

  constructor(private readonly battle: BattleScene) {
    this.layer = battle.layers.graphics(depths.effects);
    this.glow = battle.layers.rounds(depths.glow).setBlendMode('ADD');
    this.pictures = new ImagePool(battle);
    this.trails = new ShotTrails(battle, depths.trails);
    this.marks = new ShotMarks(battle, depths.hitMarks);
  }

  /** Behind the curtain: the first shots of a fight must not stutter. */
  started(): void {
    const styles = Object.keys(SHOT_ART) as ShotStyle[];
    shareSheet(this.battle, 'shots', [...SHOT_FX_KEYS, ...styles.map(shotKey)]);
  }

  // --- Shooting ------------------------------------------------------------------------------------------

  shoot(
    fromX: number,
    fromY: number,
    monster: number,
    color: number,
    style: FlyingStyle,
    splash = false,
    effect?: StumpFx,
  ): void {
    const target = this.pointOf(monster);
    const [x, y] = [fromX, fromY - startAbove];
    // The aim is taken once, at firing. A monster that walks on is not followed, and the shot
    // lands where it stood.
    const [tx, ty] = [target.x, target.y - aimAbove];
    // At least 1, even when fired from the very spot: the flight time comes from it, and progress
    // is divided by that time.
    const distance = Math.max(1, Math.hypot(tx - x, ty - y));
    const art = style === 'shard' ? undefined : SHOT_ART[style];
    const cls = art?.cls;
    this.shots.push({
      x,
      y,
      tx,
      ty,
      arc: art?.arc ?? shardArc,
      target: monster,
      t: 0,
      dur: flightTime(distance),
      distance,
      color,
      style,
      cls: cls && this.trails.ready(cls) ? cls : undefined,
      splash,
      spin: Math.random() * 2 * Math.PI,
      effect,
      img: style === 'shard' ? this.shardPicture() : this.shotPicture(style),
      trail: { streak: undefined, moteAt: -Infinity },
    });
  }

  /** Where a monster is drawn, or would be. One that falls as it enters was never seen, and lies at the gate. */
  private pointOf(id: number): WorldPoint {
    // The drawn position comes first, since that is what the player sees. Without a view, the
    // place on the road is worked out from the monster's state, and without a monster from the end
    // of the field in lane 0.
    const { battle } = this;
    const view = battle.monsters.views.get(id);
    if (view) return { x: view.worldX, y: view.worldY };
    const monster = battle.viewing.monsters.find((one) => one.id === id);
    return battle.roadPoint(monster?.x ?? fieldEnd(), monster?.lane ?? 0);
  }

  private shotPicture(style: ShotStyle): FieldPicture | undefined {
    // White is set too when the style has no tint, so that a pooled picture does not keep the
    // colour of an earlier flight.
    return this.picture(shotKey(style))?.setTint(SHOT_ART[style].tint ?? 0xffffff);
  }

  private shardPicture(): FieldPicture | undefined {
    const n = Math.floor(Math.random() * CRYSTAL_ORBIT.length);
    return this.picture(crystalShardKey(n, this.battle.crystalArt().set))?.setTint(0xffffff);
  }

  /**
   * Undefined when the picture is not there, which drawShot() takes as the sign to draw a shape.
   */
  private picture(key: string): FieldPicture | undefined {
    return hasPicture(this.battle, key) ? this.pictures.take(key, pictureDepth) : undefined;
  }

  /**
   * The shot keeps its old references, so it must not be drawn again after this.
   */
  private giveBack({ img, trail }: Shot): void {
    this.trails.drop(trail);
    if (img) this.pictures.giveBack(img);
  }

  // --- The frame -----------------------------------------------------------------------------------------

  frame(time: number, delta: number): void {
    // Moves every shot, lands those that have arrived and closes the gaps in the same array. The
    // two drawing layers are cleared first, because drawShot() paints all of it afresh.
    const { battle, shots } = this;
    const seconds = delta / 1000;
    const world = battle.worldFit();
    this.layer.clear();
    this.glow.clear();
    this.trails.update(world, seconds);
    this.marks.update(world);
    let flying = 0;
    for (const shot of shots) {
      // Progress is a share of the flight: a frame of 16 ms in a flight of 0.4 s adds 0.016 / 0.4
      // = 0.04.
      shot.t += seconds / shot.dur;
      if (shot.t >= 1) {
        this.giveBack(shot);
        this.land(shot, time);
      } else {
        this.drawShot(shot);
        // Shots still flying move down over the landed ones. Of A, B and C, with B landing, C is
        // written to place 1 and the length becomes 2. The write place never passes the read
        // place, so no shot is lost.
        shots[flying++] = shot;
      }
    }
    shots.length = flying;
  }

  /**
   * Shots in the air vanish without landing, as their targets and places belong to the old view.
   * Pictures and trails go back before the list is emptied, or nothing would hold them any more.
   */
  viewChanged(): void {
    for (const shot of this.shots) this.giveBack(shot);
    this.shots.length = 0;
    this.trails.clear();
    this.marks.clear();
    this.effectAt.clear();
  }

  destroy(): void {}

  private drawShot(shot: Shot): void {
    const { battle, glow } = this;
    const { t, color, style, img } = shot;
    const at = shotAt(shot, t, this.at);
    const { x, y } = at;
    const angle = shotAngle(shot, t);
    const world = battle.worldFit();
    const { fly } = battle.style.shots;
    if (shot.cls) {
      this.trails.fly(shot.cls, shot.trail, x, y, angle, shot.distance * t, world, fly);
    }
    if (img) {
      const isShard = style === 'shard';
      const height = isShard ? shardHeight : SHOT_ART[style].h;
      // From the wanted height on screen to a scale for the picture: height 30, fly 1 and a world
      // scale of 0.5 on a picture 60 high give 15 / 60 = 0.25.
      const scale = (height * fly * world.s) / img.height;
      // Dozens of them fly in every frame, so they are written straight into the pictures.
      const numbers = numbersOf(img);
      // The pictures stand in screen coordinates, so the world's offset and scale are applied
      // here. The glow and the shapes below take world units as they are.
      numbers[field.x] = world.ox + x * world.s;
      numbers[field.y] = world.oy + y * world.s;
      numbers[field.scaleX] = scale;
      numbers[field.scaleY] = scale;
      // A shard gets a quarter turn and sways by up to 0.35 radians to either side; other shots
      // point along their path.
      numbers[field.rotation] = isShard ? angle + Math.PI / 2 + 0.35 * Math.sin(14 * t + shot.spin) : angle;
      // A shot that flies left is turned by more than a quarter, which would leave its picture
      // upside down.
      if (!isShard) img.setFlipY(Math.cos(angle) < 0);
    }
    if (!shot.cls) this.drawTrail(shot);
    glow.circle(x, y, 11, color, 0.16);
    if (!img) drawShotShape(this.layer, style, { x, y }, angle, color, t);
  }

  /** Dots that grow smaller behind it. */
  private drawTrail(shot: Shot): void {
    const share = Math.min(trailLength.most, trailLength.units / shot.distance);
    for (let n = trailLength.dots; n >= 1; n--) {
      const t = shot.t - (n / trailLength.dots) * share;
      // Just after firing, the tail would reach back behind the start of the flight.
      if (t <= 0) continue;
      // From 1/7 for the last of six dots to 6/7 for the one next to the shot, so the radius runs
      // from 2.2 to 5.2 and the opacity rises with the square.
      const fresh = 1 - n / (trailLength.dots + 1);
      const { x, y } = shotAt(shot, t, this.at);
      this.layer.fillStyle(shot.color, 0.42 * fresh * fresh).fillCircle(x, y, 1.6 + 4.2 * fresh);
    }
  }

  /** The monster flashes, and the shot ends in a splash, a ring or sparks. */
  private land(shot: Shot, time: number): void {
    const { battle, marks } = this;
    const { tx, ty, color, effect, splash } = shot;
    // The target may have fallen to another shot in the meantime and have no view left.
    battle.monsters.views.get(shot.target)?.flash(time);
    const cls = shot.style === 'shard' ? undefined : SHOT_ART[shot.style].cls;
    // A ready landing mark takes the place of both the creature's effect and the sparks. The ring
    // of a splash comes either way and also replaces the sparks.
    const marked = cls !== undefined && marks.ready(cls);
    // Adding aimAbove again gives the ground under the monster, as the aim was raised by that
    // much.
    if (marked) marks.land(cls, tx, ty, ty + aimAbove, battle.worldFit(), battle.style.shots.land);
    else if (effect) this.playStumpFx(tx, ty, effect);
    if (splash) battle.effects.rings.push({ x: tx, y: ty + 20, t: 0.55, color });
    else if (!marked) this.spray(shot);
  }

  private spray(shot: Shot): void {
    // The sparks fly back the way the shot came, each up to 0.95 radians to the side. The first is
    // white.
    const back = shotAngle(shot, 1) + Math.PI;
    for (let n = 0; n < 5; n++) {
      const angle = back + (Math.random() - 0.5) * 1.9;
      const speed = 40 + Math.random() * 70;
      this.battle.effects.sparks.push({
        x: shot.tx,
        y: shot.ty,
        vx: Math.cos(angle) * speed,
        vy: Math.sin(angle) * speed - 20,
        t: 0.45 + Math.random() * 0.2,
        size: 1.4 + Math.random() * 1.6,
        color: n === 0 ? 0xffffff : shot.color,
      });
    }
  }

  // --- Attack effects ------------------------------------------------------------------------------------

  /** Each creature has one now and then, so that a busy fight stays readable. */
  wantStumpFx(tower: number, mouth: CreatureClass, body: BodyClass): StumpFx | undefined {
    const { now } = this.battle.time;
    // An effect at 1000 ms blocks the same creature until 1260. A refusal is not noted, so asking
    // often does not push the next one back. A creature without an entry passes at once.
    if (!skillFxLoaded(this.battle) || now - (this.effectAt.get(tower) ?? -Infinity) < attackFx.gapMs) {
      return undefined;
    }
    this.effectAt.set(tower, now);
    // The mouth's class picks the effect and the body's class its colour.
    return { fx: CLASS_ATTACKS[mouth], tint: CLASS_COLORS[body] };
  }

  private playStumpFx(x: number, y: number, { fx, tint }: StumpFx): void {
    // Over the limit the effect is dropped, not queued: shown later, it would no longer match a
    // hit.
    if (this.liveEffects >= attackFx.most) return;
    const { battle } = this;
    this.liveEffects += 1;
    battle.time.delayedCall(attackFx.liveMs, () => (this.liveEffects -= 1));
    // The place on screen is worked out once, when the effect starts.
    const { s, ox, oy } = battle.worldFit();
    playSkillFx(battle, fx, {
      x: ox + x * s,
      y: oy + (y - 6) * s,
      radius: attackFx.radius * s,
      tint,
      depth: attackFx.depth,
    });
  }
}
