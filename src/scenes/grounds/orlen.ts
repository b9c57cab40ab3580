// Orlen floats over the grounds that have no hero, and fetches the drops that the player taps.
import type Phaser from 'phaser';
import { loadChimera, spawnChimera, SUMMONERS_DIR } from '../../ombrel/monsters/chimera-loader.ts';
import { orlenHomePoint, toScreenY } from '../../td/content/roads.ts';
import { tryAgainLater } from '../battle/figures/fetch-ahead.ts';
import { placeFigure } from '../battle/geometry.ts';
import type { WorldPoint } from '../battle/points.ts';
import type { BattleUnit } from '../battle/units.ts';
import type { FloorScene } from './floor-scene.ts';

const look = { scale: 0.1, lift: 58, bob: 5, depth: 11 } as const;
/** The rules move him in steps; the figure catches up within this time. */
const followMs = 90;
/** A creature's face, about the middle of its figure, with room for his feet. */
const face = { w: 60, h: 80, top: 16 } as const;

export class Orlen implements BattleUnit {
  private readonly root: Phaser.GameObjects.Container;
  private at: WorldPoint | undefined;
  private facing: 1 | -1 = -1;
  /** How much higher he floats than he would over empty ground. */
  private rise = 0;

  constructor(private readonly floor: FloorScene) {
    this.root = floor.add.container().setDepth(look.depth).setVisible(false);
    void this.attachFigure();
  }

  frame(time: number, delta: number): void {
    const { floor, root } = this;
    const { orlen } = floor.viewing;
    root.setVisible(orlen !== undefined);
    if (!orlen) return;
    const target = floor.art({ x: orlen.x, y: toScreenY(floor.floorSpec(), orlen.y) });
    const at = (this.at ??= target);
    const [dx, dy] = [target.x - at.x, target.y - at.y];
    const share = Math.min(1, delta / followMs);
    if (Math.abs(dx) > 0.5) this.facing = dx > 0 ? 1 : -1;
    at.x += dx * share;
    at.y += dy * share;
    const below = this.whoeverIsBelow({ x: target.x, y: target.y - look.lift });
    const rise = below ? Math.max(0, target.y - look.lift - below.head) : 0;
    this.rise += (rise - this.rise) * share;
    root.setDepth(below ? below.depth - 0.001 : look.depth);
    const y = at.y - look.lift - this.rise + look.bob * Math.sin(time / 260);
    placeFigure(root, at.x, y, floor.depthScale(at.y), this.facing);
  }

  /** The creature that he would hide with his feet at `at`, where he waits for the next drop. */
  private whoeverIsBelow(at: WorldPoint): { head: number; depth: number } | undefined {
    const { floor } = this;
    const { orlen, towers } = floor.viewing;
    const home = orlenHomePoint(floor.floorSpec());
    if (orlen?.x !== home.x || orlen.y !== home.y) return undefined;
    const hidden = towers.find(({ col, row }) => {
      const { x, y } = floor.plotAt(col, row);
      return Math.abs(x - at.x) < face.w / 2 && Math.abs(y - at.y) < face.h / 2;
    });
    if (!hidden) return undefined;
    const { col, row } = hidden;
    return { head: floor.plotAt(col, row).y - face.top, depth: floor.towerDepth(row, col) };
  }

  viewChanged(): void {
    this.at = undefined;
  }

  destroy(): void {
    this.root.destroy();
  }

  private async attachFigure(): Promise<void> {
    const { floor, root } = this;
    try {
      await loadChimera(floor, 'orlen', SUMMONERS_DIR);
      if (root.active) root.removeAll(true).add(spawnChimera(floor, 'orlen', 0, 0).setScale(look.scale));
    } catch {
      if (!root.active) return;
      root.removeAll(true).add(floor.add.circle(0, 0, 14, 0xf28bb1));
      tryAgainLater(floor, () => this.attachFigure());
    }
  }
}
