// Telling a creature or the hero which monster to go for.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { takeEveryPress } from '../../../render/double-presses.ts';
import { partClass, type CreatureClass } from '../../../td/content/creature.ts';
import { towerTargets } from '../../../td/rules/hits/reach.ts';
import { towerStats } from '../../../td/rules/watch/tower-stats.ts';
import type { Tower } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import { drawAimIcon } from '../../../ui/drawing/icons.ts';
import type { BattleScene } from '../battle-scene.ts';
import { CLASS_SHOTS } from '../constants.ts';
import { AimArc } from '../fx/aim-arc.ts';
import { canvasToWorld, fieldX, fieldY } from '../geometry.ts';
import type { CanvasPoint } from '../points.ts';
import { panelRanks } from '../registries.ts';
import { isDrag, repeatsTap } from '../taps.ts';
import type { BattleUnit } from '../units.ts';
import { onKey } from './keys.ts';

type Pointer = Phaser.Input.Pointer;

/**
 * A tower is kept by its id, not its record, and looked up again at each use. If it has left the
 * board meanwhile, the lookup gives undefined and the aim comes to nothing.
 */
export type Shooter = { hero: true } | { tower: number };

interface Aiming {
  who: Shooter;
  color: number;
  /**
   * The last place the aiming pointer was seen, in canvas pixels. Target, arc and order all go by
   * it.
   */
  at: CanvasPoint;
  /** Where and when its button was pressed. */
  down: CanvasPoint & { time: number };
  /** Tapped, not dragged: the next press shows the target. */
  parked: boolean;
  /** The finger that aims; the other thumb may steer and bite meanwhile. A parked aim waits for one. */
  finger: Pointer | undefined;
  arc: AimArc;
  /** Lies over the field: whoever shows a target presses nothing else there. */
  cover: Phaser.GameObjects.Zone;
}

const marksDepth = 12.055;
/**
 * Above the standing marks, so the cover also lies over them.
 */
const coverDepth = 13;

const aims = ({ aim }: Tower): boolean => aim !== undefined;

export class Aim implements BattleUnit {
  private now: Aiming | undefined;
  /** Who is aimed at already. */
  private readonly marks: Phaser.GameObjects.Graphics;
  /** The monsters marked in this frame: one mark is enough for each. */
  private readonly marked: number[] = [];

  constructor(private readonly battle: BattleScene) {
    this.marks = battle.add.graphics().setDepth(marksDepth);
  }

  get aiming(): boolean {
    return this.now !== undefined;
  }

  started(): void {
    const { battle } = this;
    battle.claims.onMove('aim', (pointer) => this.follow(pointer));
    battle.claims.onEnd('aim', (pointer) => this.onAimUp(pointer));
    battle.panels.register({
      isOpen: () => this.aiming,
      close: () => this.endAim(),
      modal: true,
      rank: panelRanks.aim,
    });
    onKey(battle, 'Q', () => this.aimKey());
  }

  frame(time: number): void {
    this.drawAim(time);
  }

  /**
   * Without a pointer any aim ends, even a parked one. With a pointer it ends only if `follow`
   * accepts that pointer as the one aiming, so a second thumb leaves it alone.
   */
  endDrags(taken?: Pointer): void {
    if (!taken || this.follow(taken)) this.endAim();
  }

  destroy(): void {}

  // --- Taking aim ----------------------------------------------------------------------------------------

  beginAim(who: Shooter, pointer: Pointer, parked = false): void {
    const { battle } = this;
    // The mouth's class gives the arc its style and colour, so a shooter without one cannot aim.
    const mouth = this.aimMouth(who);
    if (!mouth || !this.battle.canActHere) return;
    // Must come before the selection below: `endAim` clears the selection and would wipe out the
    // new one.
    this.endAim();
    const tower = this.towerOf(who);
    battle.selection.select(tower ? { kind: 'creature', col: tower.col, row: tower.row } : { kind: 'hero' });
    const { style, color } = CLASS_SHOTS[mouth];
    const at = { x: pointer.x, y: pointer.y };
    const finger = parked ? undefined : pointer;
    const arc = new AimArc(battle, style, color);
    const down = { ...at, time: pointer.downTime };
    this.now = { who, color, at, down, parked, finger, arc, cover: this.coverField() };
    sfx.select();
  }

  private coverField(): Phaser.GameObjects.Zone {
    const { add, gestures, scale } = this.battle;
    // Twice the longer side, measured from the top left corner, so the field stays covered even if
    // the canvas is turned on its side during the aim.
    const side = 2 * Math.max(scale.width, scale.height);
    const cover = add.zone(0, 0, side, side).setOrigin(0).setDepth(coverDepth).setInteractive();
    gestures.groundZones.add(cover);
    takeEveryPress(cover);
    // Buttons under a finger are pressed, not aimed at.
    cover.on('pointerdown', (pointer: Pointer) => this.takeUp(pointer));
    // The zone takes itself out of `groundZones` when destroyed, so `endAim` has nothing more to
    // undo there.
    return cover.once('destroy', () => gestures.groundZones.delete(cover));
  }

  aimKey(): void {
    const { battle } = this;
    // The key is a toggle: pressed during an aim, it only ends it.
    if (this.now) {
      this.endAim();
      return;
    }
    battle.callOffDrag();
    if (!battle.canActHere) return;
    const tower = battle.selection.creatureOn(battle.myBoard);
    const pointer = battle.input.activePointer;
    // A selected creature comes first, but only alive and awake; otherwise the hero aims, if
    // alive. Both start parked, since no button is held down that could be released over a target.
    if (tower && tower.deadTicks === 0 && tower.sleepTicks === 0) {
      this.beginAim({ tower: tower.id }, pointer, true);
    } else if (battle.myBoard.hero?.deadTicks === 0) {
      this.beginAim({ hero: true }, pointer, true);
    } else sfx.nope();
  }

  endAim(): void {
    if (!this.now) return;
    this.now.arc.destroy();
    this.now.cover.destroy();
    this.now = undefined;
    // Every aim selects its shooter at the start, so the selection goes with it.
    this.battle.selection.clear();
  }

  private takeUp(pointer: Pointer): void {
    const { now, battle } = this;
    // A second tap on the button itself shows nobody, unless somebody is right behind it.
    const shows = now && (!repeatsTap(pointer, now.down) || battle.pointer.monsterAt(pointer) !== undefined);
    // If the press repeats the first tap and no monster is there, no finger is taken on. `follow`
    // then turns a touch away and the aim stays parked.
    if (now?.parked && shows) now.finger = pointer;
    this.follow(pointer);
  }

  private follow(pointer: Pointer): boolean {
    if (!this.now) return false;
    const { finger } = this.now;
    // An aim with a finger listens to that pointer alone. A parked one follows a hovering mouse
    // but no touch, until `takeUp` gives it a finger.
    if (finger ? finger !== pointer : pointer.wasTouch) return false;
    this.now.at = { x: pointer.x, y: pointer.y };
    return true;
  }

  private onAimUp(pointer: Pointer): boolean {
    // `follow` also moves `at` to the point of release, so it has to run before `at` is read
    // below.
    if (!this.now || !this.follow(pointer)) return false;
    const { battle } = this;
    const { who, at, down, parked, color } = this.now;
    // A release without a drag was a tap on the button: the aim stays, gives up its finger and
    // waits for the next press.
    if (!parked && !isDrag(pointer, down)) {
      this.now.parked = true;
      this.now.finger = undefined;
      return true;
    }
    const tower = this.towerOf(who);
    // The order names a tower by its plot, not by its id. A tower that is gone leaves `shooter`
    // undefined, and the aim ends without an order.
    const shooter = 'hero' in who ? who : tower && { col: tower.col, row: tower.row };
    const monster = this.aimTargetAt(at);
    if (shooter && monster !== undefined) {
      if (battle.issue.issue({ kind: 'aim', ...shooter, monster })) sfx.select();
      const spot = battle.monsters.monsterSpot(monster);
      if (spot) battle.effects.rings.push({ ...canvasToWorld(spot), t: 0, color });
    } else if (shooter && this.aimOnSelf(at) && battle.issue.issue({ kind: 'aim', ...shooter })) {
      // Let go on the shooter itself, the order goes out without a monster.
      sfx.select();
    } else if (battle.pointer.monsterAt(at) !== undefined) {
      battle.speech.refuse(translate('Too far off for it. It can only glare.'));
    }
    this.endAim();
    return true;
  }

  // --- Rules ---------------------------------------------------------------------------------------------

  private towerOf(who: Shooter): Tower | undefined {
    return 'tower' in who ? this.battle.myBoard.towers.find(({ id }) => id === who.tower) : undefined;
  }

  private aimMouth(who: Shooter): CreatureClass | undefined {
    const body = 'hero' in who ? this.battle.myBoard.hero : this.towerOf(who);
    return body && partClass(body, 'mouth');
  }

  /** The monster under a point, if the shooter reaches it. */
  private aimTargetAt(point: CanvasPoint): number | undefined {
    const { battle, now } = this;
    if (!now) return undefined;
    const found = battle.pointer.monsterAt(point);
    if (found === undefined) return undefined;
    // The hero has no range check here: while alive, any monster under the point will do. A
    // creature's range is worked out afresh below, on each call.
    if ('hero' in now.who) return battle.myBoard.hero?.deadTicks === 0 ? found : undefined;
    const tower = this.towerOf(now.who);
    if (!tower) return undefined;
    const { range } = towerStats(battle.myBoard, tower);
    return towerTargets(battle.myBoard, tower, range).some(({ id }) => id === found) ? found : undefined;
  }

  private aimOnSelf(point: CanvasPoint): boolean {
    const { battle, now } = this;
    const from = now && this.aimFrom(now.who);
    // The radius is 40 field units, so it grows with the picture: at a scale of 1.5 it is 60
    // canvas pixels.
    if (!from || Math.hypot(point.x - from.x, point.y - from.y) >= 40 * battle.worldFit().s) return false;
    return 'hero' in now.who || battle.pointer.cellAt(point) !== undefined;
  }

  private aimFrom(who: Shooter): CanvasPoint | undefined {
    const { battle } = this;
    const { s, ox, oy } = battle.worldFit();
    // Aims start 10 field units above the given point. With scale 1.5 and no offset, (100, 200)
    // becomes (150, 285).
    const onCanvas = (x: number, y: number): CanvasPoint => ({ x: ox + x * s, y: oy + (y - 10) * s });
    if ('tower' in who) {
      const tower = this.towerOf(who);
      const plot = tower && battle.plotAt(tower.col, tower.row);
      return plot && onCanvas(plot.x, plot.y);
    }
    const { hero } = battle.myBoard;
    if (!hero) return undefined;
    const { heroGhost } = battle.hero;
    const { x, y } = heroGhost.ready === true && hero.deadTicks === 0 ? heroGhost : hero;
    return onCanvas(fieldX(x), fieldY(y));
  }

  // --- Drawing -------------------------------------------------------------------------------------------

  drawAim(time: number): void {
    this.drawStandingAims(time);
    const { now } = this;
    if (!now) return;
    const from = this.aimFrom(now.who);
    // Checked in each frame, so an aim ends by itself once its shooter is gone or the player may
    // no longer act.
    if (!from || !this.battle.canActHere) {
      this.endAim();
      return;
    }
    const target = this.aimTargetAt(now.at);
    // Over a monster within reach the arc snaps to its middle; otherwise, or if it has no view,
    // the arc ends at the pointer.
    const to = (target !== undefined && this.markPoint(target)) || now.at;
    now.arc.draw(time, from, to, target !== undefined);
  }

  private drawStandingAims(time: number): void {
    const { battle } = this;
    // Cleared before the early return, or old marks would stay on screen while another board is
    // viewed.
    const g = this.marks.clear();
    if (!battle.viewsOwn || !battle.mode.canAct) return;
    const { towers, hero } = battle.myBoard;
    this.marked.length = 0;
    if (towers.some(aims)) {
      for (const { id, aim } of towers) {
        if (aim !== undefined) this.markAim(g, time, { tower: id }, aim);
      }
    }
    // The hero comes last, so a monster that a creature has already marked keeps that creature's
    // colour.
    if (hero?.aim !== undefined) this.markAim(g, time, { hero: true }, hero.aim);
  }

  private markAim(g: Phaser.GameObjects.Graphics, time: number, who: Shooter, monster: number): void {
    const { battle, marked } = this;
    if (marked.includes(monster)) return;
    const lives = battle.myBoard.monsters.some(({ id, hp }) => id === monster && hp > 0);
    const at = lives && this.markPoint(monster);
    const mouth = at && this.aimMouth(who);
    if (!at || !mouth) return;
    // Noted only once a mark is certain, so a shooter that could draw none does not block the next
    // one.
    marked.push(monster);
    // Swells and shrinks by 8% about once a second, as a full turn takes 160 * 2π, some 1005 ms.
    const pulse = battle.worldFit().s * (1 + 0.08 * Math.sin(time / 160));
    // The larger dark icon goes first and shows as a rim around the coloured one.
    drawAimIcon(g, at.x, at.y, 13 * pulse, 0x2a1c12, 0.45);
    drawAimIcon(g, at.x, at.y, 11 * pulse, CLASS_SHOTS[mouth].color, 0.95);
  }

  private markPoint(id: number): CanvasPoint | undefined {
    const { monsters, pointer } = this.battle;
    const view = monsters.views.get(id);
    return view && pointer.monsterMiddle(view);
  }
}
