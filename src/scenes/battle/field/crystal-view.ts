// The crystal: its gem with the shards around it, its shadow, its shield and how it takes a blow.
import Phaser from 'phaser';
import { shake } from '../../../fx/shake.ts';
import { CrystalShieldFx } from '../../../fx/status.ts';
import { addBaked, bakedDetail } from '../../../render/baked.ts';
import { field, numbersOf } from '../../../render/canvas-place.ts';
import { addSmoothImage, putAtDepth, type FieldPicture } from '../../../render/pictures.ts';
import type { Board } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import { mixColors } from '../../../ui/drawing/colours.ts';
import {
  CRYSTAL_GEM,
  CRYSTAL_ORBIT,
  crystalShardKey,
  gemOrbitPoint,
} from '../../../ui/drawing/crystal-art.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { timings } from '../constants.ts';
import type { CrystalArt } from '../field-hooks.ts';
import { laneScreenY } from '../geometry.ts';
import type { BattleUnit } from '../units.ts';
import { CrystalMotes } from './crystal-motes.ts';
import { drawCrystalBody, drawRapidFire, drawShieldOval, type CrystalPose } from './crystal-shapes.ts';

/**
 * Keeps the short-lived states of the crystal and redraws it from them in each frame. `flash`,
 * `hurt` and `grow` mostly set a value or a time; `frame` lets these fade, works out one pose and
 * hands it to the shadow, the gem or the body drawn by hand, the shield and the rapid fire. Images
 * are placed through `worldFit`, while what goes into `drawn` stays in world units. `layout` has
 * to follow a change of the fit, since the base is placed only there and the level dots are not
 * moved in every frame.
 */
const red = 0xff6b6b;
const paleBlue = 0xbfeaff;
/** Of a crystal that has fallen, and how far it leans, in radians. */
const dull = 0x7c86a4;
const lean = -0.3;
const { Bounce } = Phaser.Math.Easing;
const drawnDepth = 10;
/** Shards pass right before and behind the stone, and its shadow lies right below them. */
const apart = 0.0001;

export class CrystalView implements BattleUnit {
  /** 1 right after a shot or a level-up, and after a blow that went through; both fade by themselves. */
  private flashed = 0;
  /**
   * Falls by 2.4 a second, so a blow shows for about 0.42 s. A new blow sets it back to 1 and does
   * not add up.
   */
  private hurtBy = 0;
  /**
   * Minus infinity reads as a pulse long over, so nothing swells before the first level-up.
   */
  private grewAt = -Infinity;
  /** When it fell, by the clock of the scene. */
  private fellAt: number | undefined;
  /**
   * Running time of the shards in seconds, summed up frame by frame: were it taken from the clock,
   * a change of pace would make them jump.
   */
  private spin = 0;
  private readonly shadow: Phaser.GameObjects.Image;
  private readonly drawn: Phaser.GameObjects.Graphics;
  /** A dot for each level. */
  private level: Phaser.GameObjects.Image | undefined;
  /**
   * While this is undefined, the next `drawLevel` makes new dots whatever the level is.
   */
  private levelDrawn: number | undefined;
  /** Of the crystal that the village wears. */
  art!: CrystalArt;
  private gem: Phaser.GameObjects.Image | undefined;
  private shards: FieldPicture[] = [];
  private readonly motes: CrystalMotes;
  private readonly shield: CrystalShieldFx;
  /** What it stands on, on the grounds that have such a picture. */
  private base: Phaser.GameObjects.Image | undefined;

  constructor(private readonly battle: BattleScene) {
    this.shield = new CrystalShieldFx(battle);
    // Baked fully opaque, because `drawShadow` sets the alpha anew in each frame.
    this.shadow = addBaked(battle, 'crystal_shadow', 126, 32, (g) =>
      g.fillStyle(0x2a1c12, 1).fillEllipse(0, 0, 126, 32, 64),
    );
    this.drawn = battle.layers.graphics(drawnDepth);
    this.dress();
    this.motes = new CrystalMotes(battle);
  }

  /** Takes the pictures of the crystal now worn. */
  dress(): void {
    const { battle } = this;
    // On the first call there is nothing to destroy; later the old pictures must go before their
    // fields are overwritten, or they would stay on the screen.
    for (const image of [this.gem, ...this.shards]) image?.destroy();
    this.art = battle.crystalArt();
    const { key, orbit, set } = this.art;
    // Without its texture the gem stays undefined: then no shards are made, and `frame` draws the
    // body by hand. The origin at the bottom middle makes the foot the point that it stands on and
    // leans about.
    this.gem = hasTexture(battle, key) ? addSmoothImage(battle, key).setOrigin(0.5, 1) : undefined;
    this.shards = (this.gem && orbit ? CRYSTAL_ORBIT : [])
      .map((_, n) => crystalShardKey(n, set))
      .filter((shard) => hasTexture(battle, shard))
      .map((shard) => addSmoothImage(battle, shard));
  }

  flash(): void {
    this.flashed = 1;
  }

  /**
   * `fallenBy` calls this too, with 40 sparks, as the last blow.
   */
  hurt(sparks: number): void {
    this.hurtBy = 1;
    const { battle } = this;
    this.motes.strike(battle.crystalX() + 20, battle.crystalY(laneScreenY(2) - 90), sparks);
  }

  grow(): void {
    this.flashed = 1;
    this.grewAt = this.battle.time.now;
  }

  /** Its motes rise while a panel pauses the fight, too. */
  sync(time: number): void {
    this.motes.sync(time);
  }

  frame(time: number, delta: number): void {
    const board = this.battle.viewing;
    const seconds = delta / 1000;
    // Both fade before `fallenBy` is asked, so the blow that it deals at the moment of the fall is
    // still drawn at full strength.
    this.flashed = Math.max(0, this.flashed - 3 * seconds);
    this.hurtBy = Math.max(0, this.hurtBy - 2.4 * seconds);
    const fallen = this.fallenBy(board, time);
    const rapid = board.rapidTicks > 0;
    // A frame counts for 0.1 s at most, so the shards do not leap after a stall. They slow to a
    // stop as the crystal falls.
    this.spin += Math.min(0.1, seconds) * (rapid ? 3.4 : 1) * (1 - fallen);
    // A haste of 0 makes the period infinite, so no new motes rise from a fallen crystal. A fresh
    // shot during rapid fire comes close to 5, and 80 / 5 = 16 ms is held at the fastest 20.
    this.motes.pace(fallen > 0 ? 0 : 1 + 2 * this.flashed + (rapid ? 2 : 0));

    const pose = this.pose(time / 1000, fallen);
    const grown = this.growth(time);
    const calm = this.hurtBy === 0 && grown === 0 && fallen === 0;
    // White leaves the picture in its own colours.
    const tint = calm ? 0xffffff : this.tint(fallen, grown);
    this.drawn.clear();
    this.drawShadow(pose);
    if (this.gem) this.placeGem(this.gem, pose, grown, tint, rapid);
    else drawCrystalBody(this.drawn, pose, this.hurtBy);
    this.drawState(board, pose);
  }

  layout(): void {
    // An unchanged level makes `drawLevel` return early, so it has to be forgotten here for the
    // dots to move to the new fit.
    this.levelDrawn = undefined;
    this.shadow.setDepth(this.battle.crystalDepth(this.battle.crystalFoot().y) - 2 * apart);
    this.placeBase();
  }

  destroy(): void {
    this.motes.destroy();
    for (const object of [this.shadow, this.level, this.drawn, this.gem, ...this.shards]) object?.destroy();
  }

  // --- Drawing ---

  private pose(t: number, fallen: number): CrystalPose {
    const { x, y: foot } = this.battle.crystalFoot();
    const k = this.battle.crystalLook().scale;
    // Swings 4 world units either way and dies down in a fall. `top` takes it in: with k = 1, a
    // foot at 500 and a bob of 4 it is 254.
    const bob = 4 * Math.sin(1.6 * t) * (1 - fallen);
    return { t, x, foot, k, bob, top: foot - 250 * k + bob, fallen };
  }

  private tint(fallen: number, grown: number): number {
    // The order matters: red goes over the dull colour, so the final blow still shows, and the
    // blue of a level-up goes over both.
    const hurt = mixColors(mixColors(0xffffff, dull, fallen), red, 0.85 * this.hurtBy);
    return mixColors(hurt, paleBlue, grown);
  }

  /** From 0 to 1 once it has fallen: its light goes out, it leans over, and the shards around it drop. */
  private fallenBy(board: Board, time: number): number {
    // A crystal that stands again forgets its fall, so the next one plays in full.
    if (board.deadAt === null) {
      this.fellAt = undefined;
      return 0;
    }
    // Only the first frame of a fall gets in here; otherwise the sparks, the shaking and the sound
    // would start again in each frame.
    if (this.fellAt === undefined) {
      this.fellAt = time;
      this.hurt(40);
      shake(this.battle, 420, 0.008);
      sfx.shatter();
    }
    // The easing touches 1 and springs back a few times before it settles, so the lean, the colour
    // and the dropping shards all bounce. Past the end the share is held at 1.
    return Bounce.Out(Math.min(1, (time - this.fellAt) / timings.crystalFall));
  }

  /** The pulse after a level-up: it swells and falls back. */
  private growth(time: number): number {
    // Held at 0 from below, as a frame may carry a time slightly before `grewAt`. Halfway through,
    // the pulse is 1 * 0.825, which makes the gem about 1.25 times its size.
    const share = Math.min(1, Math.max(0, (time - this.grewAt) / timings.crystalGrowth));
    return share < 1 ? Math.sin(Math.PI * share) * (1 - 0.35 * share) : 0;
  }

  /** Grows and fades as the crystal rises. */
  private drawShadow({ x, foot, k, bob }: CrystalPose): void {
    const up = (bob + 4) / 8;
    const w = (104 + 22 * up) * k;
    const h = (26 + 6 * up) * k;
    const { s, ox, oy } = this.battle.worldFit();
    this.shadow.setPosition(ox + (x + 4) * s, oy + (foot + 3 * k) * s);
    this.shadow.setDisplaySize(w * s, h * s).setAlpha(0.34 - 0.1 * up);
  }

  private placeGem(
    gem: Phaser.GameObjects.Image,
    { t, x, foot, k, bob, fallen }: CrystalPose,
    grown: number,
    tint: number,
    rapid: boolean,
  ): void {
    const { s, ox, oy } = this.battle.worldFit();
    const size = this.art.height * k;
    // The division by the picture's own height makes the gem `size` world units tall: a size of
    // 250, a picture of 500 pixels and s = 2 give a scale of 1.
    const scale = ((size * (1 + 0.3 * grown)) / gem.height) * s;
    gem.setPosition(ox + x * s, oy + (foot + bob) * s).setScale(scale);
    gem.setRotation(lean * fallen);
    gem.setTint(tint);
    const depthOfGem = this.battle.gemDepth(foot);
    putAtDepth(gem, depthOfGem);

    // Rapid fire pulls the ring in to 0.74 of its width; halfway through a level-up it is pushed
    // out to about 1.45.
    const spread = (rapid ? 0.74 : 1) * (1 + 0.55 * grown);
    this.shards.forEach((shard, n) => {
      const orbit = CRYSTAL_ORBIT[n]!;
      const at = gemOrbitPoint(orbit, this.spin, x, foot + 0.6 * bob, size, spread);
      // Each shard bobs in its own phase until the fall, then sinks by its lift: 0.5 of a size of
      // 250 is 125 units.
      const py = at.y + 3 * Math.sin(2.3 * t + orbit.phase) * (1 - fallen) + orbit.lift * size * fallen;
      // They move in every frame, so they are written into directly.
      const numbers = numbersOf(shard);
      numbers[field.x] = ox + at.x * s;
      numbers[field.y] = oy + py * s;
      numbers[field.scaleX] = scale * CRYSTAL_GEM.shard * at.scale;
      numbers[field.scaleY] = numbers[field.scaleX]!;
      numbers[field.alpha] = at.front ? 1 : 0.8;
      numbers[field.rotation] = Math.sin(1.7 * this.spin + orbit.phase) * (rapid ? 0.7 : 0.25);
      shard.setTint(tint);
      putAtDepth(shard, depthOfGem + (at.front ? apart : -apart));
    });
  }

  private placeBase(): void {
    const { battle } = this;
    this.base?.destroy();
    const look = battle.crystalBase();
    // A base that shines takes the shadow away; without any base the shadow shows.
    this.shadow.setVisible(!look?.shines);
    this.base = look && hasTexture(battle, look.key) ? addSmoothImage(battle, look.key) : undefined;
    if (!look || !this.base) return;
    const { x, y } = battle.crystalFoot();
    const { s, ox, oy } = battle.worldFit();
    this.base.setOrigin(0.5, look.originY).setPosition(ox + x * s, oy + (y + look.dy) * s);
    // The shadow lies only 0.0002 below the same depth, so it falls on the base and not under it.
    this.base.setScale((look.width / this.base.width) * s).setDepth(battle.crystalDepth(y) - 0.05);
  }

  private drawState(board: Board, pose: CrystalPose): void {
    if (this.battle.style.crystalLevelDots) this.drawLevel(board.crystalLevel, pose);
    this.drawShield(board.shieldTicks, pose);
    if (board.rapidTicks > 0) drawRapidFire(this.drawn, pose);
  }

  private drawLevel(level: number, { x, foot }: CrystalPose): void {
    if (level === this.levelDrawn) return;
    this.levelDrawn = level;
    this.level?.destroy();
    const dots = addBaked(this.battle, `crystal_level_${level}`, 70, 10, (g) => {
      for (let n = 0; n < 6; n++) {
        // Six dots from -30 to 30, which fit the width of 70 with their radius. At level 2 the
        // dots 0 and 1 are lit and four stay dark.
        g.fillStyle(n < level ? THEME.accent : 0x2b2d3a).fillCircle(12 * n - 30, 0, 3.5);
      }
    });
    const { s, ox, oy } = this.battle.worldFit();
    this.level = dots.setPosition(ox + x * s, oy + (foot + 26) * s).setScale(s / bakedDetail);
    this.level.setDepth(drawnDepth);
  }

  private drawShield(ticks: number, pose: CrystalPose): void {
    const { battle, shield } = this;
    const ending = ticks < 15;
    if (!shield.ready()) {
      // Until the effect is ready, the oval is drawn by hand in world units.
      if (ticks > 0) drawShieldOval(this.drawn, pose, ending);
      return;
    }
    const { s, ox, oy } = battle.worldFit();
    const { x, foot, k, bob } = pose;
    const { height, orbit } = this.art;
    const size = height * k;
    const [w, h] = [size * (orbit ? 0.8 : 0.75) * s, size * 1.18 * s];
    const middle = oy + (foot + bob - size / 2) * s;
    // Called with no ticks left as well, so that the effect is told when the shield is over.
    shield.update(ticks > 0, ending, ox + x * s, middle, w, h, battle.gemDepth(foot));
  }
}
