// The light and the numbers of a fight. Whoever has something to show adds it here.
import type Phaser from 'phaser';
import { ImagePool } from '../../../fx/image-pool.ts';
import { bombBlast, dustAside } from '../../../fx/puffs.ts';
import { shake } from '../../../fx/shake.ts';
import { HORN_FX_KINDS, TAIL_FX_KINDS } from '../../../fx/skill-kinds.ts';
import { playSkillFx, type SkillFxKind } from '../../../fx/skill.ts';
import { hasPicture, skillFxLoaded } from '../../../fx/tables.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import type { Rounds } from '../../../render/rounds.ts';
import { parseClass, partClass, type CreatureClass } from '../../../td/content/creature.ts';
import type { EventOf } from '../../../td/state/events.ts';
import type { Board, Tower, WardKind } from '../../../td/state/records.ts';
import { playSample, setFuseHiss, sfx } from '../../../ui/audio.ts';
import { CLASS_COLORS, WARD_TINTS } from '../../../ui/drawing/class-look.ts';
import { drawPartHex } from '../../../ui/drawing/part-hex.ts';
import type { BattleScene } from '../battle-scene.ts';
import { clipNames, playClip } from '../../../ombrel/clips.ts';
import { depths, ringColors } from '../constants.ts';
import { fieldX, fieldY } from '../geometry.ts';
import type { RoadPoint, WorldPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';
import { Floats } from './floats.ts';
import {
  drawGlow,
  drawPool,
  drawRing,
  drawSpark,
  drawThorn,
  type Glow,
  type Ring,
  type Spark,
  type Thorn,
} from './pools.ts';
import { ShardFloats } from './shard-floats.ts';
import { Thunder } from './thunder.ts';

/**
 * Shows the short-lived light of a fight, its numbers and some of its sounds. Rings, glows, sparks
 * and thorns are plain records in shared arrays, which frame() draws onto one layer that it clears
 * first; starting one with a higher `t` shortens its life. Blasts and skills are drawn by helpers
 * in canvas pixels, so their world positions go through worldFit() first. ticked() notes the time
 * of the last tick, and sync() compares it with the clock to silence the fuses of a fight that
 * stands still.
 */
const white = 0xffffff;
/** Of the hero's skills, in world units. */
const skill = { radius: 187, depth: 30 } as const;
const claw = { key: 'fx_claw', side: 256 } as const;
const bites = {
  crit: { speed: 1.5, push: 9, size: 104, ms: 260 },
  plain: { speed: 1.9, push: 6, size: 82, ms: 200 },
} as const;

/** A fight without a tick for so long stands still, and no fuse burns in it. */
const stillMs = 400;

const between = (low: number, high: number): number => low + Math.random() * (high - low);

export class Effects implements BattleUnit {
  /** Anybody may add to these; each is drawn until its `t` reaches 1. */
  readonly rings: Ring[] = [];
  readonly glows: Glow[] = [];
  readonly sparks: Spark[] = [];
  readonly thorns: Thorn[] = [];
  readonly shards: ShardFloats;
  private readonly floats: Floats;
  private readonly claws: ImagePool;
  private readonly layer: Rounds;
  private readonly thunder: Thunder;
  /**
   * Before the first tick a fight counts as standing still.
   */
  private tickedAt = -Infinity;

  constructor(private readonly battle: BattleScene) {
    this.layer = battle.layers.rounds(depths.effects);
    this.floats = new Floats(battle);
    this.shards = new ShardFloats(battle);
    this.claws = new ImagePool(battle);
    this.thunder = new Thunder(battle);
  }

  frame(time: number, delta: number): void {
    const layer = this.layer.clear();
    const seconds = delta / 1000;
    // The factor is the share of a life that passes each second: a ring from 0 lasts about 0.45 s,
    // a spark 1.25 s.
    drawPool(layer, this.rings, 2.2 * seconds, drawRing);
    drawPool(layer, this.glows, 0.9 * seconds, drawGlow);
    drawPool(layer, this.sparks, 0.8 * seconds, drawSpark);
    drawPool(layer, this.thorns, 2.6 * seconds, drawThorn);
    this.floats.frame(time);
    this.thunder.draw(delta);
  }

  ticked(time: number): void {
    this.tickedAt = time;
  }

  sync(time: number): void {
    setFuseHiss(time - this.tickedAt < stillMs ? this.fuseLevel() : 0);
  }

  viewChanged(): void {
    this.floats.clear();
    this.shards.clear();
  }

  destroy(): void {
    // The hiss goes on by itself until told otherwise, so it must not outlive the battle.
    setFuseHiss(0);
  }

  /** The gods' lightning. */
  strikeTheRoad(points: readonly RoadPoint[]): void {
    this.thunder.strike(points);
    sfx.boon();
  }

  /** How near the bombs are to the crystal, from 0 to 1. */
  private fuseLevel(): number {
    const { battle } = this;
    if (!battle.running) return 0;
    const { bombs, monsters } = battle.myBoard;
    // A bomb already on the ground gives the full level, whatever the bombers do.
    let level = bombs?.length ? 1 : 0;
    for (const { id, x, hp, bomber } of monsters) {
      if (!bomber || hp <= 0) continue;
      const startX = battle.monsters.views.get(id)?.startX ?? x;
      // The share of the way since the bomber was first seen: from 400 down to 100 is 0.75, for a
      // level of 0.2 + 0.8 * 0.75 = 0.8. Without a view the start equals `x`, which leaves the
      // lowest level of 0.2 for any x of 1 or more.
      const come = Math.min(1, Math.max(0, 1 - x / Math.max(1, startX)));
      level = Math.max(level, 0.2 + 0.8 * come);
    }
    return level;
  }

  // --- Creatures -----------------------------------------------------------------------------------------

  /** A golden burst: somebody has grown. */
  evolveBurst(x: number, y: number): void {
    this.glows.push({ x, y, t: 0 });
    this.rings.push({ x, y: y + 8, t: 0.1, color: ringColors.gold });
    for (let n = 0; n < 10; n++) {
      // They rise on both sides of the face.
      const aside = between(18, 40) * (n % 2 === 0 ? 1 : -1);
      // The sideways speed follows the offset, so sparks drift apart: one at -30 moves with -15. A
      // negative `vy` is upward.
      this.sparks.push({
        x: x + aside,
        y: y - between(0, 10),
        vx: 0.5 * aside,
        vy: between(-80, -40),
        t: between(0, 0.3),
        size: between(2, 4),
        color: Math.random() < 0.3 ? white : ringColors.gold,
      });
    }
  }

  /** A creature drops onto its stump. */
  landOmbrel(figure: Armature, tower: Tower): void {
    const { battle } = this;
    const { x, y } = battle.plotAt(tower.col, tower.row);
    const color = CLASS_COLORS[tower.bodyClass];
    // The scale it was placed with is the goal of the tween, mirroring included, so the figure
    // must be placed before this is called.
    const { scaleX, scaleY } = figure;
    figure.setScale(0.12 * scaleX, 0.12 * scaleY);
    battle.tweens.add({ targets: figure, scaleX, scaleY, duration: 380, ease: 'Back.easeOut' });
    this.rings.push({ x, y: y + 14, t: 0, color });
    // Nearly half spent from the start, so the glow is gone after about 0.6 s.
    this.glows.push({ x, y: y + 6, t: 0.45 });
    for (let n = 0; n < 7; n++) {
      const angle = between(0, 2 * Math.PI);
      this.sparks.push({
        x: x + Math.cos(angle) * between(8, 24),
        y: y + 8 - between(0, 6),
        vx: 30 * Math.cos(angle),
        vy: between(-44, -18),
        t: between(0, 0.25),
        size: between(1.5, 3),
        color: Math.random() < 0.4 ? white : color,
      });
    }
    // A creature that lands asleep goes on sleeping after the clip.
    playClip(figure, clipNames.buff, false, tower.sleepTicks > 0 ? clipNames.sleep : clipNames.idle);
  }

  /** The pulse around a braced or surging creature, and over what an item may be dropped on. */
  trunkPulse(
    layer: Phaser.GameObjects.Graphics,
    { x, y, rx, ry }: { x: number; y: number; rx: number; ry: number },
    time: number,
    style: { colour: number; beat: number; strength: number; rimWidth: number; waveWidth: number },
  ): void {
    const { colour: line, beat, strength, rimWidth, waveWidth } = style;
    const swell = 0.5 + 0.5 * Math.sin((2 * Math.PI * time) / beat);
    // The rim swings between half and full strength once per beat.
    const rim = 0.5 * strength * (1 + swell);
    drawPartHex(layer, x, y, rx, ry, { line, lineAlpha: rim, width: rimWidth });
    // Two waves half a beat apart, so one is at its strongest while the other starts over.
    for (const offset of [0, 0.5]) {
      const wave = (time / beat + offset) % 1;
      const size = 0.12 + 1.45 * wave;
      // Zero at both ends of a wave, which hides the jump from its largest size back to its
      // smallest.
      const lineAlpha = strength * Math.sin(Math.PI * wave);
      drawPartHex(layer, x, y, size * rx, size * ry, { line, lineAlpha, width: waveWidth });
    }
  }

  // --- The hero's bite -----------------------------------------------------------------------------------

  markHit(monster: number, mouth: CreatureClass, crit: boolean): void {
    const { battle } = this;
    const view = battle.monsters.views.get(monster);
    if (!view) return;
    const bite = bites[crit ? 'crit' : 'plain'];
    this.rake(view.worldX, view.worldY - 30, CLASS_COLORS[mouth], bite);
    // The push goes away from the hero; a monster right at the hero's x is pushed to the right.
    const away = view.worldX >= battle.viewedHero.heroScreen.x ? 1 : -1;
    view.flash(battle.time.now);
    battle.monsters.flinch(view, away * bite.push, bite.speed);
  }

  /** Claws tear over a point, in colour and then in white. */
  private rake(x: number, y: number, color: number, { size, ms }: { size: number; ms: number }): void {
    const { battle, claws } = this;
    const { front } = battle.layers;
    // Without the picture only the claws are missing: markHit() still flashes and pushes the
    // monster.
    if (!hasPicture(battle, claw.key)) return;
    const scale = size / claw.side;
    // Turn and mirroring are drawn once for both passes, so the white strokes lie within the
    // coloured ones.
    const turn = between(-0.25, 0.25);
    const mirror = Math.random() < 0.5 ? 1 : -1;
    // White comes second and at about 0.7 of the size, so a coloured edge shows around it.
    for (const { tint, alpha, from, to } of [
      { tint: color, alpha: 0.85, from: 0.82, to: 1.12 },
      { tint: white, alpha: 1, from: 0.574, to: 0.78 },
    ]) {
      const image = claws.take(claw.key, 0).setPosition(x, y).setTint(tint).setAlpha(alpha);
      // It starts turned 0.18 to one side and ends 0.1 to the other. Both follow the mirroring, so
      // a mirrored rake sweeps the opposite way.
      image.setScale(mirror * from * scale, from * scale).setRotation(turn - 0.18 * mirror);
      front.add(image);
      front.bringToTop(image);
      battle.tweens.add({
        targets: image,
        scaleX: mirror * to * scale,
        scaleY: to * scale,
        rotation: turn + 0.1 * mirror,
        alpha: 0,
        duration: ms,
        ease: 'Quad.easeOut',
        onComplete: () => claws.giveBack(image),
      });
    }
  }

  // --- The hero's skills: false when one has no effect of its own ----------------------------------------

  castHornFx(ability: string, x: number, y: number): boolean {
    // Own keys only: a name such as 'toString' would otherwise find something inherited and pass
    // for a kind.
    const kind = Object.hasOwn(HORN_FX_KINDS, ability)
      ? HORN_FX_KINDS[ability as keyof typeof HORN_FX_KINDS]
      : undefined;
    // The class is read from the text before the first dash.
    return this.castSkillFx(kind, x, y, CLASS_COLORS[parseClass(ability.split('-')[0]!)]);
  }

  castTailFx(tail: string, x: number, y: number, { hero }: Board): boolean {
    const kind = Object.hasOwn(TAIL_FX_KINDS, tail)
      ? TAIL_FX_KINDS[tail as keyof typeof TAIL_FX_KINDS]
      : undefined;
    // A board without a hero falls back to the beast colour.
    return this.castSkillFx(kind, x, y, CLASS_COLORS[hero ? partClass(hero, 'tail') : 'beast']);
  }

  private castSkillFx(kind: SkillFxKind | undefined, x: number, y: number, tint: number): boolean {
    const { battle } = this;
    // Also false while the pictures aren't loaded, so the caller can't take false to mean that the
    // skill has no effect of its own.
    if (!kind || !skillFxLoaded(battle)) return false;
    const { s, ox, oy } = battle.worldFit();
    playSkillFx(battle, kind, {
      x: ox + fieldX(x) * s,
      y: oy + fieldY(y) * s,
      radius: skill.radius * s,
      tint,
      facing: battle.viewedHero.heroFacing,
      depth: skill.depth,
    });
    return true;
  }

  // --- On the road ---------------------------------------------------------------------------------------

  explode(x: number, y: number, size: number): void {
    const { s, ox, oy } = this.battle.worldFit();
    bombBlast(this.battle, ox + x * s, oy + y * s, s, size, depths.effects);
    playSample('beast_cast_hit', 0.55);
  }

  /** Something `width` wide comes down: dust runs aside, and the ground shakes. */
  heavyFall(x: number, y: number, width: number, depth: number): void {
    const { s, ox, oy } = this.battle.worldFit();
    dustAside(this.battle, ox + x * s, oy + y * s, width * s, depth);
    // The shake is the same for every width; only the dust grows with it.
    shake(this.battle, 260, 0.006);
  }

  thornBurst(x: number, y: number): void {
    // Starting at 0.6 leaves the ring less than 0.2 s, a quick flash under the thorns.
    this.rings.push({ x, y: y + 6, t: 0.6, color: 0x6fb14a });
    for (let n = 0; n < 10; n++) {
      // Ten thorns, 36 degrees apart with a little scatter. Numbers 0, 3, 6 and 9 are the pale
      // ones.
      this.thorns.push({
        x,
        y,
        a: (n / 10) * 2 * Math.PI + between(-0.15, 0.15),
        t: between(0, 0.12),
        color: n % 3 === 0 ? 0xcfe9a8 : 0x6fb14a,
      });
    }
  }

  wardPulse(x: number, y: number, kind: WardKind): void {
    // Every kind but the anemone pulses in the same green.
    const color = kind === 'anemone' ? WARD_TINTS.anemone : 0x9ed45c;
    this.rings.push({ x, y: y + 6, t: 0.82, color });
    for (let n = 0; n < 4; n++) {
      // A quarter turn apart, each shifted by up to 0.6 radians, on an ellipse half as high as it
      // is wide so that it lies flat on the road.
      const angle = (n / 4) * 2 * Math.PI + between(0, 0.6);
      this.sparks.push({
        x: x + 16 * Math.cos(angle),
        y: y + 8 * Math.sin(angle),
        vx: 18 * Math.cos(angle),
        vy: -14 - between(0, 16),
        t: between(0, 0.3),
        size: between(1.6, 2.6),
        color,
      });
    }
  }

  // --- Numbers -------------------------------------------------------------------------------------------

  floatDamage(monster: number, amount: number, crit = false): void {
    this.floats.damage(monster, amount, crit);
  }

  floatHeroDamage(damage: number): void {
    this.floats.heroDamage(damage);
  }

  floatDust(x: number, dust: number, spot: WorldPoint | undefined): void {
    this.floats.dust(x, dust, spot);
  }

  floatZek(spot: WorldPoint | undefined): void {
    this.floats.zek(spot);
  }

  itemUsedFx(board: Board, event: EventOf<'used'>): void {
    this.floats.itemUsed(board, event);
  }
}
