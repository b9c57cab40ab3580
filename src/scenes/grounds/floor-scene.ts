// The base of the grounds that are one picture with winding roads: the Coliseum and the floors of the story. The
// rules' road map says where everything is. There is no hero here: Orlen fetches what the player taps.
import type Phaser from 'phaser';
import { mainClass } from '../../td/content/creature.ts';
import { standAt } from '../../td/content/grounds.ts';
import type { RoadMap, ScreenPoint } from '../../td/content/road-maps.ts';
import {
  progressPixels,
  reachAt,
  roadPointAt,
  standGroundPoint,
  toScreenY,
  walkFacing,
} from '../../td/content/roads.ts';
import { towerStats } from '../../td/rules/watch/tower-stats.ts';
import type { Tower } from '../../td/state/records.ts';
import { sfx } from '../../ui/audio.ts';
import { CLASS_COLORS } from '../../ui/drawing/class-look.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import { BattleScene } from '../battle/battle-scene.ts';
import { figureDrop } from '../battle/constants.ts';
import { crystalBaseY } from '../battle/geometry.ts';
import { crystalReachX, type SceneryProp } from '../battle/hooks.ts';
import type { RoadPoint, WorldFit, WorldPoint } from '../battle/points.ts';
import type { NamedUnits } from '../battle/units.ts';
import { Orlen } from './orlen.ts';
import { Reflections } from './reflections.ts';

/** The picture is `w` by `h` in the units of its road map, and lies in the middle of the world at `scale`. */
export interface Backdrop {
  key: string;
  w: number;
  h: number;
  scale: number;
}

/** Monsters that are sent over the fence are aimed at this much of a road's progress. */
const laneTargetX = 490;

export abstract class FloorScene extends BattleScene {
  private picture: Phaser.GameObjects.Image | undefined;
  private reflections: Reflections | undefined;

  abstract floorSpec(): RoadMap;
  abstract backdrop(): Backdrop;
  /** Points of the picture. */
  abstract totemSpots(): readonly ScreenPoint[];

  /** What else lies on the floor; made once the layers are there. */
  buildFloor(): void {}

  layoutFloor(_world: WorldFit): void {}

  /** Where a point of the picture lies in the world. */
  art({ x, y }: ScreenPoint): WorldPoint {
    const { w, h, scale } = this.backdrop();
    return { x: (FRAME.w - w * scale) / 2 + x * scale, y: (FRAME.h - h * scale) / 2 + y * scale };
  }

  artScale(): number {
    return this.backdrop().scale;
  }

  // --- The fight ---

  override get heroless(): boolean {
    return true;
  }

  override get walkKind(): string {
    return 'coliseum';
  }

  override groundUnits(): NamedUnits {
    return { orlen: new Orlen(this) };
  }

  override hasBoon(): boolean {
    return false;
  }

  override hasShaman(): boolean {
    return false;
  }

  override dropClicked(drop: number): void {
    if (this.canActHere && this.myBoard.orlen && this.issue.issue({ kind: 'fetch', drop })) sfx.tick();
  }

  // --- The picture ---

  override groundPictures(): readonly string[] {
    return [this.backdrop().key];
  }

  override buildTerrain(): void {
    const { key } = this.backdrop();
    this.cameras.main.setBackgroundColor('#2b2118');
    this.picture = hasTexture(this, key) ? this.add.image(0, 0, key).setOrigin(0).setDepth(-20) : undefined;
    this.reflections = new Reflections(this);
    this.buildFloor();
  }

  override layoutTerrain(world: WorldFit): void {
    const { s, ox, oy } = world;
    const { w, h, scale } = this.backdrop();
    const corner = this.art({ x: 0, y: 0 });
    this.picture
      ?.setPosition(ox + corner.x * s, oy + corner.y * s)
      .setDisplaySize(w * scale * s, h * scale * s);
    if (this.picture) this.reflections?.layout(this.picture);
    this.layoutFloor(world);
  }

  override minWorldScale(width: number, height: number): number {
    const { w, h, scale } = this.backdrop();
    return Math.max(width / (w * scale), height / (h * scale));
  }

  override worldZoom(): { min: number; max: number } {
    return { min: 1, max: 1.08 };
  }

  override standProps(): readonly SceneryProp[] {
    return [];
  }

  override drawGroundEdge(): void {}

  // --- Stands, crystal and totems ---

  override plotAt(col: number, row: number): WorldPoint {
    const ground = this.ground();
    const { x, y } = this.art(standAt(ground, col, row) ?? ground.stands[0]!);
    return { x, y: y - figureDrop * this.plotScale(row) };
  }

  override plotMarkDy(): number {
    return 0;
  }

  override boardDepth(): number {
    return 6.2;
  }

  override towerDepth(row: number, _col = 0): number {
    return 6.3 + 0.01 * row;
  }

  override towerFaces(tower: Tower, monsterId: number, targetX: number): 1 | -1 {
    const monster = this.viewing.monsters.find(({ id }) => id === monsterId);
    const x =
      this.monsters.monsterDrawnX(monsterId) ?? this.roadPoint(monster?.x ?? targetX, monster?.lane ?? 0).x;
    return x >= this.plotAt(tower.col, tower.row).x ? 1 : -1;
  }

  override crystalX(): number {
    return this.art(this.floorSpec().crystal).x;
  }

  override crystalY(y: number): number {
    return y - crystalBaseY() + this.art(this.floorSpec().crystal).y;
  }

  override totemPos(plot: number): WorldPoint {
    const spots = this.totemSpots();
    return this.art(spots[plot] ?? spots[0] ?? { x: 0, y: 0 });
  }

  // --- The roads: `x` is the progress along one, and a lane is a road ---

  override roadPoint(x: number, lane: number): WorldPoint {
    return this.art(roadPointAt(this.floorSpec(), lane, x));
  }

  override roadFacing(x: number, lane: number): 1 | -1 {
    return walkFacing(this.floorSpec(), lane, x);
  }

  override dropPoint(x: number, lane: number): WorldPoint {
    return this.roadPoint(x, lane);
  }

  override laneTargetR(): number {
    return 62;
  }

  override laneZones(): readonly (WorldPoint & { lane: number })[] {
    return this.floorSpec().roads.map((_, lane) => ({ ...this.roadPoint(laneTargetX, lane), lane }));
  }

  // --- Reach ---

  /** A circle on the ground, seen at the picture's angle. */
  override drawTowerReach(layer: Phaser.GameObjects.Graphics, tower: Tower): void {
    const stand = standAt(this.ground(), tower.col, tower.row);
    if (!stand) return;
    const map = this.floorSpec();
    const middle = standGroundPoint(map, stand);
    const { x, y } = this.art({ x: middle.x, y: toScreenY(map, middle.y) });
    const w = 2 * reachAt(map, towerStats(this.viewing, tower).range) * this.artScale();
    const h = toScreenY(map, w);
    const color = CLASS_COLORS[mainClass(tower.bodyClass)];
    const foot = this.art(stand);
    layer.fillStyle(color, 0.12).fillEllipse(x, y, w, h, 72);
    layer.lineStyle(2.5, color, 0.8).strokeEllipse(x, y, w, h, 72);
    layer.lineStyle(2, color, 0.4).lineBetween(foot.x, foot.y, x, y);
  }

  override throwCircle({ x, lane }: RoadPoint, radius: number): ReturnType<BattleScene['throwCircle']> {
    const map = this.floorSpec();
    const w = 2 * progressPixels(map, radius) * this.artScale();
    return { ...this.roadPoint(x, lane), w, h: toScreenY(map, w) };
  }

  /** The last stretch of every road. */
  override drawCrystalReach(layer: Phaser.GameObjects.Graphics): void {
    layer.lineStyle(18, 0x4fb8e8, 0.25);
    for (const lane of this.floorSpec().roads.keys()) {
      layer.beginPath();
      for (let progress = 0; progress <= crystalReachX; progress += 8) {
        const { x, y } = this.roadPoint(progress, lane);
        layer.lineTo(x, y);
      }
      layer.strokePath();
    }
  }
}
