// The Coliseum: the Watch stands on a platform of hexagons, and two roads lead round it to the crystal.
import { coliseumGround, type Ground } from '../../td/content/grounds.ts';
import { coliseumMap } from '../../td/content/maps/coliseum.ts';
import type { RoadMap, ScreenPoint } from '../../td/content/road-maps.ts';
import { drawPartHex } from '../../ui/drawing/part-hex.ts';
import type { SimGround } from '../battle/hooks.ts';
import type { RunPlan } from '../battle/modes/run-plan.ts';
import type { WorldFit } from '../battle/points.ts';
import { FloorScene, type Backdrop } from './floor-scene.ts';

const picture: Backdrop = { key: 'coliseum_bg', w: 1280, h: 715, scale: 1.12 };
const totemSpots = [540, 610, 680, 750].map((x) => ({ x, y: 440 }));
const tile = { fill: 0x2b2418, fillAlpha: 0.28, line: 0xffe3a3, lineAlpha: 0.55, width: 2.5 } as const;

const standRows = coliseumMap.stands.map(({ y }) => y);
const platform = { top: Math.min(...standRows), bottom: Math.max(...standRows) };

export class ColiseumScene extends FloorScene {
  constructor() {
    super('Coliseum');
  }

  floorSpec(): RoadMap {
    return coliseumMap;
  }

  backdrop(): Backdrop {
    return picture;
  }

  totemSpots(): readonly ScreenPoint[] {
    return totemSpots;
  }

  override ground(): Ground {
    return coliseumGround;
  }

  override simGround(): SimGround {
    return { layout: 'coliseum' };
  }

  override runPlan(): RunPlan {
    return { ...super.runPlan(), runKind: 'coliseum' };
  }

  override buildFloor(): void {
    const tiles = this.layers.graphics(-10);
    for (const { col, row } of coliseumGround.stands) {
      const { x, y, rx, ry } = this.plateAt(col, row);
      drawPartHex(tiles, x, y, rx, ry, tile);
    }
  }

  /** A wide screen gives up the awning, not the far road; a tall one shows nothing above the picture. */
  override fitCamera(): WorldFit {
    const world = super.fitCamera();
    world.oy = Math.min(Math.max(0, world.oy), -this.art({ x: 0, y: 0 }).y * world.s);
    return world;
  }

  override plateScale(): number {
    return 1.42 * picture.scale;
  }

  override crystalLook(): { scale: number; dy: number } {
    return { scale: 0.6, dy: 0 };
  }

  /** Behind the platform, beside it, in front of it, or in front of the crystal too. */
  override monsterDepth(worldY: number): number {
    const y = (worldY - this.art({ x: 0, y: 0 }).y) / picture.scale;
    if (y > coliseumMap.crystal.y && y < coliseumMap.crystal.y + 60) return 10.5;
    if (y < platform.top) return 6.1 + y / 10000;
    return y > platform.bottom ? 6.5 + y / 10000 : 6.25;
  }
}
