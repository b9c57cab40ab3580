// While an item is dragged: where it would land, and whom it or a chosen creature reaches.
import type Phaser from 'phaser';
import { putAtDepth } from '../../../render/pictures.ts';
import type { ItemDef } from '../../../td/content/items.ts';
import { fieldEnd, fieldStartX } from '../../../td/rules/ground/field.ts';
import {
  monstersAtCrystal,
  monstersInReach,
  monstersInSummonReach,
  towerTargets,
} from '../../../td/rules/hits/reach.ts';
import { towerStats } from '../../../td/rules/watch/tower-stats.ts';
import type { Monster } from '../../../td/state/records.ts';
import { ITEM_KIND_COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { RoadPoint, WorldPoint } from '../points.ts';

/**
 * Draws the marks for aiming on two graphics: one for the ground that a throw covers, one for the
 * monsters that would be reached. Each drawing method wipes its own graphics first, so a call with
 * nothing to show also removes the old marks. A throw is drawn as an ellipse where the battle
 * gives a circle for it, otherwise as a stretch of all four lanes. The monsters to mark are either
 * handed in, such as those from caught(), or worked out from what is selected.
 */
type Graphics = Phaser.GameObjects.Graphics;

const depth = 7.5;

export class ReachMarks {
  private readonly area: Graphics;
  private readonly feet: Graphics;

  constructor(private readonly battle: BattleScene) {
    this.area = battle.layers.graphics(depth);
    this.feet = battle.add.graphics().setDepth(depth);
  }

  /** What a throw at the point covers. */
  drawThrow(at: RoadPoint | undefined, item?: ItemDef): void {
    const g = this.area.clear();
    if (!at || !item) return;
    const color = ITEM_KIND_COLORS[item.kind];
    const circle = this.battle.throwCircle(at, item.radius);
    if (circle) {
      const { x, y, w, h } = circle;
      g.fillStyle(color, 0.22).fillEllipse(x, y, w, h, 72);
      g.lineStyle(4, 0xffffff, 0.85).strokeEllipse(x, y, w, h, 72);
    } else this.drawStretch(at, item.radius, color);
    const spot = this.battle.roadPoint(at.x, at.lane);
    g.lineStyle(4, 0xffffff, 1).strokeCircle(spot.x, spot.y, 18);
    g.lineStyle(3, color, 1).strokeCircle(spot.x, spot.y, 13);
  }

  /** Every lane, as far as the throw reaches along it. */
  private drawStretch(at: RoadPoint, radius: number, color: number): void {
    const g = this.area;
    // Cut off at the ends of the field, so a throw near an edge shows a shorter stretch.
    const x0 = Math.max(fieldStartX(), at.x - radius);
    const x1 = Math.min(fieldEnd(), at.x + radius);
    // About forty steps, enough to follow the bends of the road: a stretch of 400 is walked in
    // steps of 10. The least step of 2 also keeps the loop below moving when the stretch is very
    // short.
    const step = Math.max(2, Math.floor((x1 - x0) / 40));
    for (let lane = 0; lane < 4; lane++) {
      const line: WorldPoint[] = [];
      for (let x = x0; x <= x1; x += step) line.push(this.battle.roadPoint(x, lane));
      if (line.length < 2) continue;
      // Two strokes lie over each other, the wider one fainter, which softens the edge. The lane
      // aimed at is the stronger one.
      for (const [width, alpha] of [
        [30, lane === at.lane ? 0.5 : 0.32],
        [34, 0.18],
      ] as const) {
        g.lineStyle(width, color, alpha).beginPath();
        line.forEach(({ x, y }, n) => (n === 0 ? g.moveTo(x, y) : g.lineTo(x, y)));
        g.strokePath();
      }
    }
    g.lineStyle(4, 0xffffff, 0.85);
    // The end lines go 15 past the outer lanes, half the width of the inner stroke.
    for (const x of [x0, x1]) {
      const [from, to] = [this.battle.roadPoint(x, 0), this.battle.roadPoint(x, 3)];
      g.lineBetween(from.x, from.y - 15, to.x, to.y + 15);
    }
  }

  /** Marks the monsters that an item, or whoever is chosen, would reach right now. */
  drawLockOn(given: readonly Monster[] | undefined): void {
    const { battle } = this;
    const g = this.feet.clear();
    // An empty list counts as given and marks nobody; only undefined falls back to the selection.
    const reached = given ?? this.reachedBySelected();
    const { s } = battle.worldFit();
    let lowest = Infinity;
    for (const { id, boss } of reached) {
      const spot = battle.monsters.monsterSpot(id);
      const figure = battle.monsters.views.get(id)?.obj;
      if (!spot || !figure) continue;
      lowest = Math.min(lowest, figure.depth);
      const r = (boss ? 34 : 24) * s;
      g.fillStyle(0xffffff, 0.28).fillEllipse(spot.x, spot.y, 2 * r, 1.15 * r);
      // The line never gets thinner than 1.5, however small the world is drawn: at a scale of 0.5
      // it would otherwise be 1.
      g.lineStyle(Math.max(1.5, 2 * s), 0xffffff, 0.6).strokeEllipse(spot.x, spot.y, 2 * r, 1.15 * r);
    }
    // Just behind the rearmost marked figure, so that no mark covers any of them. With nobody
    // marked the depth stays as it was.
    if (lowest < Infinity) putAtDepth(g, lowest - 0.001);
  }

  clear(): void {
    this.area.clear();
    this.feet.clear();
  }

  /** Monsters within an item's throw. */
  caught(at: RoadPoint, radius: number): Monster[] {
    return monstersInReach(this.battle.viewing, at, radius);
  }

  private reachedBySelected(): readonly Monster[] {
    const { battle } = this;
    const board = battle.viewing;
    const ward = battle.selection.wardOn(board);
    // The first match decides: a ward, then the crystal, then a creature. A sleeping creature
    // reaches nobody.
    if (ward) return monstersInSummonReach(board, ward);
    if (battle.selection.is({ kind: 'crystal' })) return monstersAtCrystal(board);
    const tower = battle.selection.creatureOn(board);
    if (!tower || tower.sleepTicks > 0) return [];
    return towerTargets(board, tower, towerStats(board, tower).range);
  }
}
