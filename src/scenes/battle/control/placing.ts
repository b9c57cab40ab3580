// Standing creatures on stumps, and moving them to others.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { takeEveryPress } from '../../../render/double-presses.ts';
import { mainClass } from '../../../td/content/creature.ts';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import { standLit } from '../../../td/rules/ground/light.ts';
import { standTie } from '../../../td/rules/watch/tower-status.ts';
import { towerAt, type Tower } from '../../../td/state/records.ts';
import { sayVoice, sfx } from '../../../ui/audio.ts';
import { addClassIcon, CLASS_COLORS } from '../../../ui/drawing/class-look.ts';
import type { BattleScene } from '../battle-scene.ts';
import { sameStand } from '../geometry.ts';
import type { BenchOffer } from '../panels/bench-offer.ts';
import { tieText } from '../panels/tower-choices.ts';
import { ombrelLevel } from '../services.ts';
import { FIELD_LINES } from '../speech/lines.ts';
import { pickOne } from '../../shared/pick-one.ts';
import { isDrag } from '../taps.ts';
import type { BattleUnit } from '../units.ts';
import { PendingPlaces } from './pending-places.ts';

type Pointer = Phaser.Input.Pointer;

/** Under everything else on the field that can be pressed. */
const zoneDepth = 5;
/** From the creature's head, above its point, to the stump's foot, below the stump's face. */
const zone = { w: 128, head: 40, foot: 38 } as const;
const slideMs = 240;

/** Why a creature has to stay on its stump. */
function holdOn(tower: Tower): string | undefined {
  const tie = standTie(tower);
  return tie && tieText(tie);
}

/**
 * Two kinds of work share this class. A placement is recorded in `pendingPlace` when its command
 * is issued, and `ticked` lets it go if it has not come about. A move starts as a press on a
 * stump, becomes `dragMove` once the pointer has travelled, and ends in a command; the figure is
 * set down on its old stump first and slides when `slideMoved` is called.
 */
export class Placing implements BattleUnit {
  readonly pendingPlace = new PendingPlaces();
  /** The stand of the creature being moved. */
  dragMove: StandPlace | undefined;
  private readonly zones = new Map<Phaser.GameObjects.GameObject, StandPlace>();
  /**
   * A press waiting for its release. `creature` is false for a finger on an empty stump, which can
   * turn into a tap but not into a drag of somebody.
   */
  private pressed: { cell: StandPlace; pointer: Pointer; creature: boolean } | undefined;

  constructor(private readonly battle: BattleScene) {}

  started(): void {
    const { claims } = this.battle;
    this.installSlotHits();
    claims.onMove('move', (pointer) => this.movePressed(pointer));
    claims.onEnd('move', (pointer) => this.releasePressed(pointer));
  }

  /** A placement that has not come about when its tick is over was refused: the creature is free again. */
  ticked(): void {
    const { battle } = this;
    if (!this.pendingPlace.dropRefused(battle.sim.tick)) return;
    battle.bench.refreshShop();
    battle.board.drawBoard();
  }

  endDrags(taken = this.pressed?.pointer): void {
    // Without an argument the current press ends, whichever pointer made it. The creature is put
    // back and no move command goes out, unlike in `endMoveDrag`.
    if (taken !== this.pressed?.pointer) return;
    this.pressed = undefined;
    if (this.dragMove) this.putDown(this.dragMove);
  }

  destroy(): void {}

  // --- Pressing a stump ----------------------------------------------------------------------------------

  private installSlotHits(): void {
    const { battle } = this;
    const root = battle.layers.inWorld(battle.add.container().setDepth(zoneDepth));
    for (const cell of battle.plotCells()) {
      const { x, y } = battle.plotAt(cell.col, cell.row);
      const scale = battle.style.standTaps;
      // Upwards the zone is measured from the creature's point, downwards from the plate: at scale
      // 1 with y = 300 and the plate at 320 it runs from 260 to 358, so it is 98 high with its
      // middle at 309.
      const top = y - zone.head * scale;
      const bottom = battle.plateAt(cell.col, cell.row).y + zone.foot * scale;
      const hit = battle.add.zone(x, (top + bottom) / 2, zone.w * scale, bottom - top);
      // Which cursor it shows depends on who stands there.
      hit.setInteractive();
      hit.on('pointerdown', (pointer: Pointer) => {
        // The zone is in the map by the time a press comes, so `standUnder` has an answer here,
        // and it may be another stump than this zone's own.
        if (battle.ready) this.onSlotDown(this.standUnder(pointer, hit)!, pointer);
      });
      root.add(hit);
      this.zones.set(hit, cell);
      battle.gestures.groundZones.add(hit);
      takeEveryPress(hit);
    }
  }

  /** The stump that a pointer over this object means. A creature is taller than its stump. */
  standUnder(pointer: Pointer, top: Phaser.GameObjects.GameObject | undefined): StandPlace | undefined {
    const own = top && this.zones.get(top);
    // The stump right under the pointer wins over the zone's own; where no stump is hit, as can
    // happen at a creature's head, the zone's own stand is used.
    return own && (this.battle.pointer.cellAt(pointer) ?? own);
  }

  /** The pointer presses or drags a creature. */
  holdsCreature(pointer: Pointer): boolean {
    return this.pressed?.pointer === pointer && this.pressed.creature;
  }

  /**
   * An own creature waits for the release, because it may be dragged, and so does a finger, because it may be about
   * to pull the stick. Everything else answers at once.
   */
  onSlotDown(cell: StandPlace, pointer: Pointer): void {
    const { battle } = this;
    if (battle.gestures.dragging || battle.aim.aiming || battle.paused) return;
    const tower = towerAt(battle.viewing, cell.col, cell.row);
    // The cases in order: an own creature, a finger on an empty stump, then a creature that cannot
    // be moved here or a mouse on the plus. A mouse beside the plus does nothing.
    if (tower && battle.canActHere) this.pressed = { cell, pointer, creature: true };
    else if (!tower && pointer.wasTouch) this.pressFree(pointer);
    else if (tower || battle.pointer.onPlotMark(cell, pointer)) this.onSlotClick(cell);
  }

  /** A fingertip is wider than the plus: for it the whole stump counts. */
  private pressFree(pointer: Pointer): void {
    const cell = this.battle.pointer.cellAt(pointer);
    if (cell) this.pressed = { cell, pointer, creature: false };
  }

  onSlotClick({ col, row }: StandPlace): void {
    const { battle } = this;
    const tower = towerAt(battle.viewing, col, row);
    // Has to be read before the selection is cleared. It makes a second press on the same creature
    // close what the first one opened.
    const again = battle.ring.isOpen && battle.selection.is({ kind: 'creature', col, row });
    battle.selection.clear();
    if (again) return;
    if (tower) battle.towerPanel.showTowerPanel(tower);
    else if (battle.bench.placeAllowed(col, row)) battle.bench.openBenchPicker(col, row);
  }

  // --- Standing somebody ---------------------------------------------------------------------------------

  standOmbrel(offer: BenchOffer, col: number, row: number): void {
    const { battle } = this;
    const stand = { col, row };
    if (!battle.bench.placeAllowed(col, row, offer)) return;
    // A stand is also taken while a placement is on its way there; otherwise a second command
    // could go out to the same stump before the first has acted.
    if (towerAt(battle.myBoard, col, row) || this.pendingPlace.has(stand)) {
      battle.speech.refuse(pickOne(FIELD_LINES.cellTaken));
      return;
    }
    const { bodyClass, bodyShape, parts, ombrel, teamId } = offer;
    const level = ombrelLevel(ombrel);
    const queued = battle.issue.issue({ kind: 'place', col, row, bodyClass, bodyShape, parts, level });
    if (!queued) {
      sfx.nope();
      return;
    }
    // Due one tick on: issued at tick 11 it is due at 12, and `ticked` drops it at 12 if it has
    // not been taken out by then.
    this.pendingPlace.add(stand, teamId, battle.sim.tick + 1);
    battle.bench.refreshShop();
    sfx.place();
    sayVoice('place');
    battle.speech.chat(pickOne(FIELD_LINES.place));
    battle.board.drawBoard();
  }

  // --- Moving somebody -----------------------------------------------------------------------------------

  private movePressed(pointer: Pointer): boolean {
    if (this.pressed?.pointer !== pointer) return false;
    const { battle } = this;
    if (!this.dragMove) {
      if (!isDrag(pointer)) return true;
      if (this.pressed.creature) this.beginMoveDrag(this.pressed.cell, pointer);
      // Still nothing is carried when the stump was empty or the creature may not leave. The press
      // is forgotten, so a refusal is spoken once and the release does not count as a tap.
      if (!this.dragMove) {
        this.pressed = undefined;
        return true;
      }
    }
    battle.gestures.ghost.follow(pointer);
    battle.gestures.hoverOver(battle.pointer.cellAt(pointer));
    return true;
  }

  private releasePressed(pointer: Pointer): boolean {
    if (this.pressed?.pointer !== pointer) return false;
    const { cell } = this.pressed;
    this.pressed = undefined;
    if (this.dragMove) this.endMoveDrag(pointer);
    else this.onSlotClick(cell);
    return true;
  }

  private beginMoveDrag(cell: StandPlace, pointer: Pointer): void {
    const { battle } = this;
    const tower = towerAt(battle.myBoard, cell.col, cell.row);
    if (!tower) return;
    // Rest and hold are checked before anything changes, so a refused drag leaves the selection,
    // the ring and the ghost as they were.
    if (tower.moveRest > 0) {
      this.refuseRest();
      return;
    }
    const hold = holdOn(tower);
    if (hold !== undefined) {
      battle.speech.refuse(hold);
      return;
    }
    battle.selection.clear();
    // An arrow that has outlasted its ring would raise whoever stands there next.
    battle.ring.closeActionRing();
    this.dragMove = cell;
    battle.gestures.ghost.take(this.ghostOf(tower), pointer);
    battle.towers.views.get(tower.id)?.setAlpha(0.45);
    battle.board.drawBoard();
  }

  private ghostOf(tower: Tower): Phaser.GameObjects.GameObject[] {
    const { add } = this.battle;
    const g = add.graphics();
    g.fillStyle(0x000000, 0.25).fillEllipse(2, 34, 48, 14);
    g.fillStyle(CLASS_COLORS[mainClass(tower.bodyClass)], 0.95).fillCircle(0, 0, 30);
    g.lineStyle(3, 0xffffff, 1).strokeCircle(0, 0, 30);
    const icon = addClassIcon(this.battle, g, tower.bodyClass, 0, 0, 17);
    return icon ? [g, icon] : [g];
  }

  private endMoveDrag(pointer: Pointer): void {
    const { battle } = this;
    const from = this.dragMove!;
    // Put down before the target is judged: the figure is whole again even if the move is refused,
    // or if the pointer lies on no stump or on the old one.
    this.putDown(from);
    const to = battle.pointer.cellAt(pointer);
    if (to && !sameStand(to, from)) this.moveTo(from, to);
  }

  /** The creature is seen on its stump again. */
  private putDown(from: StandPlace): void {
    const { board, gestures, myBoard, towers } = this.battle;
    this.dragMove = undefined;
    gestures.ghost.drop();
    gestures.hover = undefined;
    const tower = towerAt(myBoard, from.col, from.row);
    if (tower) towers.views.get(tower.id)?.setAlpha(1);
    board.drawBoard();
  }

  private moveTo(from: StandPlace, to: StandPlace): void {
    const { battle } = this;
    // Whoever stands on the target would change places, so that creature must be rested and free
    // to leave too, and the old stand must be lit for it. On a free stump the target's light is
    // enough. The dragged creature's own rest and hold were checked in `beginMoveDrag`.
    const other = towerAt(battle.myBoard, to.col, to.row);
    const hold = other && holdOn(other);
    if (other && other.moveRest > 0) {
      this.refuseRest();
    } else if (!standLit(battle.myBoard, to) || (other && !standLit(battle.myBoard, from))) {
      this.darkRefused();
    } else if (hold !== undefined) {
      battle.speech.refuse(hold);
    } else if (battle.issue.issue({ kind: 'move', ...from, toCol: to.col, toRow: to.row })) {
      // Nothing is moved here; the figures wait for `slideMoved`.
      sfx.place();
      sayVoice('move');
    }
  }

  /** Two creatures have changed places, or one has found a free one: they slide there. */
  slideMoved(from: StandPlace, to: StandPlace): void {
    // Needs the board as it is after the move, since each call looks for a creature at its
    // destination. After a move to a free stump the second call finds nobody at `from` and does
    // nothing.
    this.slide(from, to);
    this.slide(to, from);
  }

  private slide(from: StandPlace, to: StandPlace): void {
    const { battle } = this;
    const tower = towerAt(battle.viewing, to.col, to.row);
    const figure = tower && battle.towers.views.get(tower.id);
    if (!tower || !figure) return;
    const start = battle.stumpSpot(from.col, from.row);
    const end = battle.stumpSpot(to.col, to.row);
    battle.tweens.killTweensOf(figure);
    // Its new row has another size and depth.
    battle.towers.placeTower(tower);
    // Comes after `placeTower`, so that the figure has its new size and depth at once but still
    // starts its way from the old stump.
    figure.setPosition(start.x, start.y);
    battle.tweens.add({
      targets: figure,
      x: { from: start.x, to: end.x },
      y: { from: start.y, to: end.y },
      duration: slideMs,
      ease: 'Quad.easeOut',
    });
  }

  // --- Refusals ------------------------------------------------------------------------------------------

  darkRefused(): void {
    this.battle.speech.refuse(
      translate(
        'Too dark to stand there. Light it first: a torch reaches further the longer somebody tends it.',
      ),
    );
  }

  private refuseRest(): void {
    this.battle.speech.refuse(pickOne(FIELD_LINES.moveRest));
  }
}
