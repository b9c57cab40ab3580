// The marks on the stumps that answer what the player is doing, and the reach of whoever is chosen.
import type Phaser from 'phaser';
import { itemById } from '../../../td/content/items.ts';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import { fieldFrame } from '../../../td/rules/ground/field.ts';
import { summonReach } from '../../../td/rules/hits/reach.ts';
import { towerAt, type Tower, type Ward } from '../../../td/state/records.ts';
import { CLASS_COLORS } from '../../../ui/drawing/class-look.ts';
import { drawPartHex, type PartHexStyle } from '../../../ui/drawing/part-hex.ts';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { cellKey, laneScreenY, sameStand } from '../geometry.ts';
import type { BattleUnit } from '../units.ts';

/**
 * Draws the plates on the stumps and the reach of the chosen creature, ward or crystal as plain
 * vector shapes. One shared layer holds the reach and the ground's edge, while each stump gets a
 * layer of its own at its own depth. drawBoard is the one way through: it redraws the stumps, then
 * the pointer's marks, the reach, the edge and the tower overlay. Nothing here watches for
 * changes, so whoever alters the selection, a drag or the viewed board has to call it again.
 */
type Graphics = Phaser.GameObjects.Graphics;

const white = 0xffffff;
const swap = 0xffd166;
const refused = 0xff6b6b;
const useful = 0x7fc47a;

type Plate = ReturnType<BattleScene['plateAt']>;

/** How a stump is marked: the colour of its fill and rim. */
interface Mark {
  color: number;
  /**
   * An opacity and not a colour: drawPlot hands it on as fillAlpha, and line below as lineAlpha.
   */
  fill: number;
  line: number;
  width: number;
}

export class BoardView implements BattleUnit {
  private readonly reach: Graphics;
  /**
   * Filled on first request by plateLayer; a layer is then cleared and drawn again rather than
   * replaced.
   */
  private readonly plates = new Map<number, Graphics>();

  constructor(private readonly battle: BattleScene) {
    this.reach = battle.layers.graphics(battle.boardDepth());
  }

  started(): void {
    this.drawBoard();
  }

  /** Draws everything anew: the selection, a drag, the view or the board has changed. */
  drawBoard(): void {
    const { battle } = this;
    // Must come first: drawReach and drawGroundEdge both draw onto this layer. The stumps clear
    // their own in drawPlot.
    this.reach.clear();
    for (const cell of battle.plotCells()) this.drawPlot(cell);
    battle.pointer.drawPointed();
    this.drawReach();
    battle.drawGroundEdge(this.reach);
    battle.towers.drawTowerOverlay();
  }

  /** The vector layer of one stump, just under whoever stands there. */
  plateLayer(row: number, col = 0): Graphics {
    const key = cellKey(col, row);
    const known = this.plates.get(key);
    if (known) return known;
    // The depth is worked out once, when the layer is made; later calls for the same stump get the
    // kept layer with that depth.
    const layer = this.battle.layers.graphics(this.battle.towerDepth(row, col) - 0.0005);
    this.plates.set(key, layer);
    return layer;
  }

  destroy(): void {
    for (const layer of [this.reach, ...this.plates.values()]) layer.destroy();
  }

  // --- Stumps ---

  private drawPlot(cell: StandPlace): void {
    const { battle } = this;
    // Cleared even if no mark follows, which is how an old mark goes away once markOf returns
    // undefined.
    const layer = this.plateLayer(cell.row, cell.col).clear();
    const tower = towerAt(battle.viewing, cell.col, cell.row);
    const plate = battle.plateAt(cell.col, cell.row);
    const mark = this.markOf(cell, tower);
    // An occupied stump has a rim 2 wider and passes the tower's parts on: a hovered creature's
    // stump gets 3 + 2 = 5.
    if (mark) {
      drawPlate(layer, plate, {
        fill: mark.color,
        fillAlpha: mark.fill,
        width: mark.width + (tower ? 2 : 0),
        line: mark.color,
        lineAlpha: mark.line,
        ...(tower && { parts: tower.parts }),
      });
    }
    if (tower && battle.fieldMarks.showingLinks()) {
      // A copy, so that the plate itself keeps its radii; the link outline runs 4 further out
      // sideways and 2 up and down.
      const wider = { ...plate, rx: plate.rx + 4, ry: plate.ry + 2 };
      drawPlate(layer, wider, { width: 3, parts: tower.parts, line: THEME.accent });
    }
  }

  /**
   * The order of the checks is their rank: a pending place, then the stump under the pointer, then
   * the other stumps during a move.
   */
  private markOf(cell: StandPlace, tower: Tower | undefined): Mark | undefined {
    const { battle } = this;
    const { placing, gestures } = battle;
    if (battle.viewsOwn && placing.pendingPlace.has(cell)) {
      return { color: THEME.accent, fill: 0.22, line: 0.9, width: 3 };
    }
    const item = battle.items.dragItem;
    const forCreature = item !== undefined && itemById(item)?.target === 'ombrel';
    const { dragMove: moved } = placing;
    const isSource = sameStand(moved, cell);
    // The stump that the moved creature comes from gets no drop colour, neither here nor below.
    if ((moved || forCreature) && sameStand(gestures.hover, cell) && !isSource) {
      // An item meant for creatures asks only whether somebody stands there; everything else is
      // judged by dropColor.
      const color = forCreature ? (tower ? useful : refused) : dropColor(tower, moved !== undefined);
      return { color, fill: 0.28, line: 0.85, width: 3 };
    }
    // Stumps away from the pointer give the same answer at half the fill, 0.14 against 0.28.
    // Dragging an item leaves them unmarked.
    if (moved && !isSource) return { color: dropColor(tower, true), fill: 0.14, line: 0.45, width: 2 };
    return undefined;
  }

  // --- Reach ---

  private drawReach(): void {
    const { battle, reach } = this;
    const { selection, viewing } = battle;
    const tower = selection.creatureOn(viewing);
    const ward = selection.wardOn(viewing);
    if (tower) battle.drawTowerReach(reach, tower);
    else if (ward) this.drawWardReach(ward);
    else if (selection.is({ kind: 'crystal' })) battle.drawCrystalReach(reach);
  }

  private drawWardReach(ward: Ward): void {
    const centre = this.battle.dropPoint(ward.x, ward.y);
    const reach = summonReach(ward);
    // A hundred units of reach are one column across, so a reach of 250 gives rx = 2.5 * colPx.
    // The height has its own scale, which is why there are two radii.
    const [rx, ry] = [(reach / 100) * fieldFrame.colPx, reach * fieldFrame.fieldScale];
    const [top, bottom] = [laneScreenY(0) - 30, laneScreenY(3) + 20];
    const color = CLASS_COLORS[ward.cls];
    this.reach.fillStyle(color, 0.13).lineStyle(2.5, color, 0.8).beginPath();
    for (let n = 0; n < 64; n++) {
      // 64 steps of pi / 32 make one full turn.
      const angle = (n * Math.PI) / 32;
      const x = centre.x + Math.cos(angle) * rx;
      const y = centre.y + Math.sin(angle) * ry;
      // Only y is held within the limits, so a reach beyond the lanes is flattened along their
      // edge.
      this.reach.lineTo(x, Math.min(bottom, Math.max(top, y)));
    }
    this.reach.closePath().fillPath().strokePath();
  }
}

function drawPlate(layer: Graphics, plate: Plate, style: PartHexStyle): void {
  drawPartHex(layer, plate.x, plate.y, plate.rx, plate.ry, style);
}

/** White where a creature may go, gold where two would swap, red where nobody may. */
function dropColor(tower: Tower | undefined, moving: boolean): number {
  if (!tower) return white;
  // A swap needs a creature already on the board and a rested one on the stump: with moveRest at
  // 3, or when placing a new creature, the answer is red.
  return moving && tower.moveRest === 0 ? swap : refused;
}
