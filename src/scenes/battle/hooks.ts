// What a ground may change about a fight. Each ground is a scene of its own that overrides some of these; the
// answers here are those of the village square.
import Phaser from 'phaser';
import type { RunKind } from '../../net/types.ts';
import { standAt, totemPlots, villageSquare, type Ground } from '../../td/content/grounds.ts';
import type { StandPlace } from '../../td/content/road-maps.ts';
import { crystalFieldX, crystalShiftX, laneY } from '../../td/rules/ground/field.ts';
import type { SimEvent } from '../../td/state/events.ts';
import type { Board, SimOptions, Tower } from '../../td/state/records.ts';
import { crystalArtName, standByKey, standFor, STANDS, type Stand } from '../../ui/player/cosmetics.ts';
import { CRYSTAL_GEM, crystalGemKey } from '../../ui/drawing/crystal-art.ts';
import { sfx } from '../../ui/audio.ts';
import { frameFit, measureCutouts } from '../../ui/screen/fit.ts';
import { battleCamera, fitBattleCamera, hudFrame, keepOffCutouts } from './camera.ts';
import {
  crystalBaseY,
  depthForY,
  fieldX,
  fieldY,
  laneDepth,
  laneScreenY,
  totemRowY,
  worldToScreen,
} from './geometry.ts';
import type { CanvasPoint, HudPoint, RoadPoint, WorldFit, WorldPoint } from './points.ts';
import type { TeamCard } from './services.ts';

/** The part of the match options that the ground decides. */
export type SimGround = Omit<SimOptions, 'boards' | 'heroes' | 'rosters' | 'stones' | 'items' | 'talents'>;

export interface PictureFrame {
  x: number;
  y: number;
  w: number;
  h: number;
  /** Share of the picture's overflow that is cut at the top. */
  topShare: number;
}

export interface SceneryProp {
  key: string;
  x: number;
  y: number;
  scale: number;
  flipped?: boolean;
  /** Stands in front of everything on the field; otherwise its foot tells how near it is. */
  front?: boolean;
}

export interface CrystalArt {
  key: string;
  /** World units. */
  height: number;
  /** Whether five shards circle it. */
  orbit: boolean;
  set: string;
}

export interface VillagerSpot {
  x: number;
  y: number;
  facing: 1 | -1;
  scale: number;
  noGifts?: boolean;
}

/** Points a villager walks between; `links` names those it may go on to. */
export type VillageRoute = readonly { x: number; y: number; links: readonly number[]; door?: boolean }[];

export class GroundHooks extends Phaser.Scene {
  // --- The run ---

  get runKind(): RunKind {
    return 'road';
  }

  /** No hero, and none of its controls. */
  get heroless(): boolean {
    return false;
  }

  /** The kind of ground the hero walks on. */
  get walkKind(): string {
    return 'village';
  }

  recorded(): boolean {
    return true;
  }

  spendsStones(): boolean {
    return true;
  }

  vouchedWatch(): boolean {
    return true;
  }

  /** The week's omens hold here. */
  afflicted(): boolean {
    return true;
  }

  simGround(): SimGround {
    return {};
  }

  lastWave(): number | undefined {
    return undefined;
  }

  againData(): Record<string, unknown> {
    return {};
  }

  runEnded(_board: Board): void {}

  /** The hero of this ground, when it is not the captain. */
  runHero(): TeamCard | undefined {
    return undefined;
  }

  onPlaced(_cardId: string): void {}

  /** Sees every event before anybody reacts to it. */
  onRulesEvent(_event: SimEvent): void {}

  hasBoon(): boolean {
    return true;
  }

  hasShaman(): boolean {
    return true;
  }

  /** The village's skins dress the field. */
  wardrobe(): boolean {
    return true;
  }

  hornAllowed(): boolean {
    return true;
  }

  speechMuted(): boolean {
    return false;
  }

  // --- The ground ---

  ground(): Ground {
    return villageSquare;
  }

  rowTop(): number {
    return 300;
  }

  plotCells(): readonly StandPlace[] {
    return this.ground().stands;
  }

  /** Where a creature's stump is: its figure stands 34 lower. */
  plotAt(col: number, row: number): WorldPoint {
    const stand = standAt(this.ground(), col, row);
    if (stand) return { x: stand.x, y: stand.y - 34 };
    return { x: fieldX(col * 100), y: totemRowY(row, this.rowTop()) };
  }

  plotScale(row: number): number {
    return this.ground().stands.find((stand) => stand.row === row)?.scale ?? 1;
  }

  plotHitScale(_row: number): number {
    return 1;
  }

  plateScale(row: number): number {
    return this.plotScale(row);
  }

  plateAt(col: number, row: number): { x: number; y: number; rx: number; ry: number } {
    const plot = this.plotAt(col, row);
    const scale = this.plateScale(row);
    return { x: plot.x, y: plot.y + 26 * scale, rx: 48 * scale, ry: 20 * scale };
  }

  /** World y of the foot of a row's stumps; the scenery tells it once it has placed them. */
  readonly standBase = new Map<number, number>();

  standBaseY(row: number): number {
    return this.standBase.get(row) ?? totemRowY(row, this.rowTop()) + 34;
  }

  standSize(): number {
    return 1;
  }

  /** The picture of a stand, and how far down in it a creature's feet are. */
  standLook(): Pick<Stand, 'key' | 'faceY'> {
    const { art } = this.ground();
    return (this.wardrobe() ? standFor(this, art) : standByKey(art)) ?? STANDS[0]!;
  }

  /** How much smaller things are drawn at a world y. */
  depthScale(_y: number): number {
    return 1;
  }

  /** Of the marks on the stumps and of the reach of whoever is chosen. */
  boardDepth(): number {
    return 0.5;
  }

  towerDepth(row: number, _col = 0): number {
    return depthForY(this.standBaseY(row)) + 0.002;
  }

  heroScale(_worldY: number): number {
    return 1;
  }

  heroDepth(fieldRow: number, worldY: number): number {
    if (fieldRow > 235) return 11;
    return fieldRow > 140 ? laneDepth(fieldRow) : depthForY(worldY);
  }

  monsterDepth(_worldY: number, lane: number): number {
    return 8 + lane;
  }

  /** 1 when a creature should look to the right at what it shoots. */
  towerFaces(_tower: Tower, _monster: number, _targetX: number): 1 | -1 | undefined {
    return undefined;
  }

  roadPoint(x: number, lane: number): WorldPoint {
    return { x: fieldX(x), y: laneScreenY(lane) };
  }

  roadFacing(_x: number, _lane: number): 1 | -1 {
    return -1;
  }

  dropPoint(x: number, y: number): WorldPoint {
    return { x: fieldX(x), y: fieldY(y) };
  }

  dropScale(): number {
    return 1;
  }

  shotScale(): { fly: number; land: number } {
    return { fly: 1, land: 1 };
  }

  laneZones(): readonly (WorldPoint & { lane: number })[] {
    return [0, 1, 2, 3].map((lane) => ({ lane, x: 1010, y: laneScreenY(lane) }));
  }

  // --- The crystal ---

  crystalX(): number {
    return fieldX(crystalFieldX + crystalShiftX());
  }

  /** Where a height of the plain field lies at the crystal of this ground. */
  crystalY(y: number): number {
    return y;
  }

  crystalArt(): CrystalArt {
    const set = crystalArtName(this);
    return { key: crystalGemKey(set), height: CRYSTAL_GEM.height, orbit: true, set };
  }

  crystalLook(): { scale: number; dy: number } {
    return { scale: 1, dy: 0 };
  }

  crystalDepth(_footY: number): number {
    return 9.9;
  }

  crystalBase(): { key: string; originY: number; dy: number; width: number } | undefined {
    return undefined;
  }

  crystalLevelDots(): boolean {
    return true;
  }

  crystalBarWidth(): number {
    return 100;
  }

  /** The world point at which the crystal meets the ground. */
  crystalFoot(): WorldPoint {
    return { x: this.crystalX(), y: this.crystalY(crystalBaseY()) + this.crystalLook().dy };
  }

  crystalMiddle(): WorldPoint & { h: number } {
    const foot = this.crystalFoot();
    const h = this.crystalArt().height * this.crystalLook().scale;
    return { x: foot.x, y: foot.y - h / 2, h };
  }

  crystalRingSpot(): WorldPoint & { r: number } {
    return { x: this.crystalX(), y: this.crystalY(fieldY(laneY(1)) - 60) - 40, r: 112 };
  }

  // --- Scenery ---

  sceneryProps(): readonly SceneryProp[] {
    return [];
  }

  /** Pictures behind the field, made once the layers are there. */
  buildTerrain(): void {}

  layoutTerrain(_world: WorldFit): void {}

  /** The worn skins have changed: takes their pictures. */
  dressTerrain(): void {}

  drawGroundEdge(layer: Phaser.GameObjects.Graphics): void {
    layer.fillStyle(0x2f4a22, 0.22).fillRoundedRect(-200, fieldY(140) - 6, 1680, 12, 6);
  }

  villageRoutes(): readonly VillageRoute[] {
    return [];
  }

  villagerSpots(): readonly VillagerSpot[] {
    return [];
  }

  shamanSpot(): WorldPoint {
    return { x: 185, y: 596 };
  }

  shamanStoneSpot(): WorldPoint {
    return { x: 138, y: 572 };
  }

  shamanScale(): number {
    return 0.092;
  }

  shamanFacing(): 1 | -1 {
    return 1;
  }

  /** Lets a berry bush move; `image` keeps its factors under "sx" and "sy". */
  animateBush(image: Phaser.GameObjects.Image, index: number): void {
    this.tweens.add({
      targets: image,
      angle: { from: -1.2, to: 1.2 },
      duration: 1900 + 260 * index,
      ease: 'Sine.easeInOut',
      yoyo: true,
      repeat: -1,
    });
  }

  // --- Totems ---

  hasTotemPlots(): boolean {
    return true;
  }

  totemPlots(): number {
    return totemPlots(this.ground());
  }

  totemPos(plot: number): WorldPoint {
    return { x: 900 + 60 * (plot % 2), y: totemRowY(Math.floor(plot / 2), this.rowTop()) + 10 };
  }

  totemDepth(): number {
    return depthForY(this.hasTotemPlots() ? this.totemPos(0).y : 0) + 0.003;
  }

  totemSize(): number {
    return 1;
  }

  /** Marks stand up like signs instead of lying on the ground. */
  totemMarkUpright(): boolean {
    return false;
  }

  // --- HUD and panels ---

  wiresBelow(): boolean {
    return false;
  }

  plotMarkDy(): number {
    return 4;
  }

  /** Only this stand and creature may be used now; null forbids every placement. */
  forcedPlace(): (StandPlace & { ombrel: string }) | null | undefined {
    return undefined;
  }

  /** The player wants to stand somebody whom `forcedPlace` does not allow. */
  placeRefused(): void {
    sfx.nope();
  }

  /** A rectangle that pickers must not cover, in interface units. */
  keepClear(): { x: number; y: number; w: number; h: number } | undefined {
    return undefined;
  }

  ringChanged(_open: boolean): void {}

  /** Leaves a dead monster lying. */
  keepBody(_slug: string): boolean {
    return false;
  }

  // --- Casts ---

  castCircleFlat(): number {
    return 0.42;
  }

  torchSpot(_torch: number): CanvasPoint | undefined {
    return undefined;
  }

  // --- Camera ---

  worldZoom(): { min: number; max: number } {
    return { min: 1.12, max: 1.3 };
  }

  minWorldScale(_w: number, _h: number): number {
    return 0;
  }

  /** A painted ground that has to cover the canvas. */
  pictureFrame(): PictureFrame | undefined {
    return undefined;
  }

  /** Fits the camera and the interface to the canvas as it is now. */
  fitCamera(): WorldFit {
    const { width, height } = this.scale;
    const { min, max } = this.worldZoom();
    fitBattleCamera(width, height, min, max, this.minWorldScale(width, height));
    keepOffCutouts(measureCutouts());
    const picture = this.pictureFrame();
    if (picture) {
      const s = Math.max(width / picture.w, height / picture.h);
      battleCamera.world = {
        s,
        ox: (width - picture.w * s) / 2 - picture.x * s,
        oy: (height - picture.h * s) * picture.topShare - picture.y * s,
      };
      battleCamera.zoom = s / frameFit(width, height).s;
    }
    return battleCamera.world;
  }

  /** How the world lies on the canvas; of this frame, so that asking often costs nothing. */
  worldFit(): WorldFit {
    return battleCamera.world;
  }

  toHud(x: number, y: number): HudPoint {
    return worldToScreen(x, y);
  }

  crystalHud(): HudPoint {
    return worldToScreen(this.crystalX(), this.crystalY(fieldY(laneY(1)) - 60));
  }

  /** The foot of a stump on the canvas, and the scale there. */
  stumpSpot(col: number, row: number): CanvasPoint & { s: number } {
    const { s, ox, oy } = battleCamera.world;
    const plot = this.plotAt(col, row);
    return { x: ox + plot.x * s, y: oy + (plot.y + 34) * s, s: s * this.plotScale(row) };
  }

  /** Puts a figure at a point; facing 1 mirrors it, -1 shows it as it was drawn. */
  placeArmature(
    figure: Phaser.GameObjects.Components.Transform,
    x: number,
    y: number,
    scale: number,
    facing: 1 | -1 = -1,
    space: 'world' | 'ui' = 'world',
  ): void {
    const { s, ox, oy } = space === 'world' ? battleCamera.world : { s: hudFrame.s, ox: hudFrame.x, oy: 0 };
    figure.setPosition(ox + x * s, oy + y * s);
    figure.setScale(-facing * scale * s, scale * s);
  }

  /** The monsters of a road's crowd that lie on it as bodies, for grounds that have them. */
  roadBodyAt(_point: CanvasPoint): number | undefined {
    return undefined;
  }

  roadBodyPoint(_id: number): RoadPoint | undefined {
    return undefined;
  }
}
