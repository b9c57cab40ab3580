// What lies under the pointer, and panels that keep their presses to themselves.
import Phaser from 'phaser';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import { admitInput } from '../../../render/admit-input.ts';
import { towerAt } from '../../../td/state/records.ts';
import { CURSORS, NO_HAND_CURSOR } from '../../../ui/theme.ts';
import { CLASS_COLORS } from '../../../ui/drawing/class-look.ts';
import { drawPartHex } from '../../../ui/drawing/part-hex.ts';
import type { BattleScene } from '../battle-scene.ts';
import { canvasToWorld } from '../geometry.ts';
import type { CanvasPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';
import { standUnder } from './hits.ts';

type Pointer = Phaser.Input.Pointer;
type GameObject = Phaser.GameObjects.GameObject;

const markRadius = 22;
const monsterReach = { boss: 60, other: 44 } as const;

/**
 * Answers what a canvas point means on the field and derives the cursor from the same answers, so
 * that the hand agrees with what lies there. The panel methods work on Phaser's own input instead.
 */
export class PointerHits implements BattleUnit {
  /**
   * The last cursor that was set, so the default cursor is changed only when it differs.
   */
  private cursor: string = CURSORS.normal;

  constructor(private readonly battle: BattleScene) {}

  destroy(): void {}

  // --- The field -----------------------------------------------------------------------------------------

  cellAt(point: CanvasPoint): StandPlace | undefined {
    const { battle } = this;
    const stands = battle.plotCells().map(({ col, row }) => ({
      col,
      row,
      at: battle.plateAt(col, row),
      scale: battle.style.standTaps,
    }));
    // The pointer is in canvas coordinates and the plates are in world ones, so the point is
    // converted before the search.
    const found = standUnder(canvasToWorld(point), stands);
    return found && { col: found.col, row: found.row };
  }

  /** The plus on an empty stump. */
  onPlotMark({ col, row }: StandPlace, point: CanvasPoint): boolean {
    const plate = this.battle.plateAt(col, row);
    const { x, y } = canvasToWorld(point);
    return Math.hypot(x - plate.x, y - plate.y - this.battle.plotMarkDy()) <= markRadius;
  }

  monsterAt(point: CanvasPoint): number | undefined {
    let found: number | undefined;
    let least = Infinity;
    for (const monster of this.battle.viewing.monsters) {
      const middle = monster.hp > 0 ? this.monsterMiddle(monster) : undefined;
      if (!middle) continue;
      const distance = Math.hypot(point.x - middle.x, point.y - middle.y);
      // The nearest middle wins where circles overlap; of two equally near ones the earlier in the
      // list stays. Monsters with no hp left or without a figure were passed over above.
      if (distance >= middle.r || distance >= least) continue;
      found = monster.id;
      least = distance;
    }
    return found;
  }

  /** The circle in which a monster is pressed, while its figure is on screen. */
  monsterMiddle({ id, boss }: { id: number; boss: boolean }): (CanvasPoint & { r: number }) | undefined {
    const { battle } = this;
    const foot = battle.monsters.monsterSpot(id);
    // The radius shrinks with the view, and the middle lies 0.6 of it above the foot: a boss at s
    // = 0.5 has r = 60 * 0.5 = 30 and its middle 18 above.
    const r = (boss ? monsterReach.boss : monsterReach.other) * battle.worldFit().s;
    return foot && { x: foot.x, y: foot.y - 0.6 * r, r };
  }

  /** The creature under the mouse stands out. */
  drawPointed(): void {
    const { battle } = this;
    const cell = battle.gestures.pointed;
    const tower = cell && towerAt(battle.viewing, cell.col, cell.row);
    if (!tower) return;
    const { x, y, rx, ry } = battle.plateAt(tower.col, tower.row);
    drawPartHex(battle.board.plateLayer(tower.row, tower.col), x, y, rx + 4, ry + 2, {
      fill: CLASS_COLORS[tower.bodyClass],
      fillAlpha: 0.42,
      width: 5,
      parts: tower.parts,
    });
  }

  // --- The cursor ----------------------------------------------------------------------------------------

  syncCursor(pointer: Pointer, under: readonly GameObject[]): void {
    const own = under[0]?.input?.cursor;
    // An object's own cursor takes precedence. What has none, or an empty one, such as the stump
    // zones, is judged by what lies under the pointer.
    const cursor = typeof own === 'string' && own ? own : this.cursorFor(pointer, under[0]);
    if (cursor === this.cursor) return;
    this.cursor = cursor;
    this.battle.input.setDefaultCursor(cursor);
  }

  private cursorFor(pointer: Pointer, top: GameObject | undefined): string {
    const { battle } = this;
    // While something is dragged nothing counts as pressable, and the lookups are skipped.
    const pressable =
      !battle.gestures.dragging &&
      (this.standAnswers(pointer, top) ||
        battle.wards.wardAt(pointer) !== undefined ||
        battle.storyDay?.walkerAt(pointer) !== undefined ||
        this.monsterAt(pointer) !== undefined);
    return pressable ? CURSORS.over : CURSORS.normal;
  }

  /** A creature answers anywhere on its stump, an empty stump only on its plus. */
  private standAnswers(pointer: Pointer, top: GameObject | undefined): boolean {
    const { placing, viewing } = this.battle;
    // `top` must be a stump's zone for a stand to be found, so a stump covered by another object
    // gives false.
    const cell = placing.standUnder(pointer, top);
    if (!cell) return false;
    return towerAt(viewing, cell.col, cell.row) !== undefined || this.onPlotMark(cell, pointer);
  }

  // --- Panels --------------------------------------------------------------------------------------------

  /** What lies below a panel does not feel the presses on it. */
  blockPanelClicks(panel: Phaser.GameObjects.Container, w: number, h: number): Phaser.GameObjects.Zone {
    const cover = this.battle.add.zone(0, 0, w, h).setInteractive(NO_HAND_CURSOR);
    // At the start of the panel's list the cover lies behind the panel's own buttons, so those get
    // their presses first.
    panel.addAt(cover, 0);
    return cover;
  }

  /** Lets a panel answer presses in the very frame in which it has been made. */
  armPanelInput(panel: Phaser.GameObjects.Container): void {
    const { main } = this.battle.cameras;
    const arm = (part: GameObject): void => {
      // Phaser ranks what a pointer hits by the camera's render list, which is filled while
      // drawing, so a new panel is missing from it. Parts are added in drawing order, a container
      // before its children, which keeps later parts on top.
      if (part.input) main.addToRenderList(part);
      if (part instanceof Phaser.GameObjects.Container) part.list.forEach(arm);
    };
    arm(panel);
    admitInput(this.battle);
  }
}
