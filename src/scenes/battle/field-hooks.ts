// Where things lie on a ground and how large they are drawn: stands, road, crystal and camera. The answers here are
// those of a straight road; `hooks.ts` holds the rest of what a ground may override.
import Phaser from 'phaser';
import { standAt, villageSquare, type Ground } from '../../td/content/grounds.ts';
import { crystalFieldX, crystalShiftX, laneY } from '../../td/rules/ground/field.ts';
import type { Tower } from '../../td/state/records.ts';
import { CRYSTAL_GEM, crystalGemKey } from '../../ui/drawing/crystal-art.ts';
import { crystalArtName, standByKey, standFor, STANDS, type StandLook } from '../../ui/player/cosmetics.ts';
import { measureCutouts } from '../../ui/screen/fit.ts';
import { battleCamera, fitBattleCamera, fitPicture, keepOffCutouts, type PictureFrame } from './camera.ts';
import { figureDrop } from './constants.ts';
import { depthForY, fieldX, fieldY, laneDepth, laneScreenY, totemRowY } from './geometry.ts';
import type { CanvasPoint, WorldFit, WorldPoint } from './points.ts';

export interface CrystalArt {
  key: string;
  /** World units. */
  height: number;
  /** Whether five shards circle it. */
  orbit: boolean;
  set: string;
}

/** What the crystal stands on. `width` and `dy`, from the crystal's foot down, are world units. */
export interface CrystalBase {
  key: string;
  width: number;
  /** How far down in the picture that point is. */
  originY: number;
  dy: number;
  /** Light comes from it, so the crystal throws no shadow there. */
  shines?: boolean;
}

/** Sizes and manners of what is drawn the same way on every ground. */
export interface FieldStyle {
  drops: number;
  /** In the air, and where they hit. */
  shots: { fly: number; land: number };
  totems: number;
  /** Of the places that take a tap on a stand. */
  standTaps: number;
  /** The circle under a caster: 1 is seen from above. */
  castCircleFlat: number;
  crystalBarWidth: number;
  crystalLevelDots: boolean;
  /** The marks of free totem plots stand up like signs instead of lying on the ground. */
  totemMarksUpright: boolean;
  /** Where the marks of free stands must lie over more than their stand. */
  standMarkDepth?: number;
  /** The map of links and the shapes get a row of their own. */
  wiresBelow: boolean;
  /** The crystal's spells have buttons where there are keys for them. */
  spellButtons: boolean;
}

export const plainStyle: FieldStyle = {
  drops: 1,
  shots: { fly: 1, land: 1 },
  totems: 1,
  standTaps: 1,
  castCircleFlat: 0.42,
  crystalBarWidth: 100,
  crystalLevelDots: true,
  totemMarksUpright: false,
  wiresBelow: false,
  spellButtons: true,
};

export class FieldHooks extends Phaser.Scene {
  // --- The ground ---

  get style(): FieldStyle {
    return plainStyle;
  }

  /** The village's skins dress the field. */
  wardrobe(): boolean {
    return true;
  }

  ground(): Ground {
    return villageSquare;
  }

  rowTop(): number {
    return 300;
  }

  /** Where a creature's stump is: its figure stands `figureDrop` lower. */
  plotAt(col: number, row: number): WorldPoint {
    const stand = standAt(this.ground(), col, row);
    if (stand) return { x: stand.x, y: stand.y - figureDrop };
    return { x: fieldX(col * 100), y: totemRowY(row, this.rowTop()) };
  }

  plotScale(row: number): number {
    return this.ground().stands.find((stand) => stand.row === row)?.scale ?? 1;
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
    return this.standBase.get(row) ?? totemRowY(row, this.rowTop()) + figureDrop;
  }

  standSize(): number {
    return 1;
  }

  /** The picture of a stand, and how far down in it a creature's feet are. */
  standLook(): Pick<StandLook, 'key' | 'faceY'> {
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

  laneZones(): readonly (WorldPoint & { lane: number })[] {
    return [0, 1, 2, 3].map((lane) => ({ lane, x: 1010, y: laneScreenY(lane) }));
  }

  /** The radius of round targets for sent monsters; without one they are bands. */
  laneTargetR(): number | undefined {
    return undefined;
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

  /** Of the stone itself, which a night may leave bright. */
  gemDepth(footY: number): number {
    return this.crystalDepth(footY);
  }

  crystalBase(): CrystalBase | undefined {
    return undefined;
  }

  crystalRingSpot(): WorldPoint & { r: number } {
    return { x: this.crystalX(), y: this.crystalY(fieldY(laneY(1)) - 60) - 40, r: 112 };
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

  /** A painted ground. It covers the canvas, unless that is so narrow that something in use would be cut off. */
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
    if (picture) fitPicture(width, height, picture);
    return battleCamera.world;
  }
}
