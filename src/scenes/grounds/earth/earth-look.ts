// How a floor of the story is drawn: one painting with stumps on it, and everything sorted by its height on the painting.
// Floors are drawn at scale 1, so their points are the world's.
import { standAt, type Ground, type Stand } from '../../../td/content/grounds.ts';
import type { RoadMap, ScreenPoint } from '../../../td/content/road-maps.ts';
import { GROUND_GEM } from '../../../ui/drawing/crystal-art.ts';
import { FRAME } from '../../../ui/screen/fit.ts';
import { figureDrop } from '../../battle/constants.ts';
import type { PictureFrame } from '../../battle/camera.ts';
import type { CrystalArt, CrystalBase, FieldStyle } from '../../battle/field-hooks.ts';
import { depthForY } from '../../battle/geometry.ts';
import type { SceneryProp } from '../../battle/hooks.ts';
import type { WorldPoint } from '../../battle/points.ts';
import {
  groundConfig,
  isBareStand,
  isRuneStand,
  isWoodStand,
  type GroundConfig,
} from '../../story/floors.ts';
import { overDarkness } from '../night/floor-night.ts';
import { FloorScene, type Backdrop } from '../floor-scene.ts';
import { shardArt, shardBasin, shardPictures, sizeAt, stumpProp } from '../story-props.ts';

const scales = { figure: 0.75, plot: 0.62, core: 0.38, shard: 0.42 * GROUND_GEM.scale } as const;

/**
 * Sizes here follow `scales`: drops come to 0.6, which is 0.8 of a figure's 0.75.
 */
const floorStyle: FieldStyle = {
  drops: 0.8 * scales.figure,
  shots: { fly: scales.plot, land: scales.figure },
  totems: scales.plot,
  standTaps: scales.plot,
  castCircleFlat: 1,
  crystalBarWidth: 64,
  crystalLevelDots: false,
  totemMarksUpright: true,
  // Over the night's darkness.
  standMarkDepth: 6.99,
  wiresBelow: true,
  spellButtons: false,
};

export abstract class EarthLook extends FloorScene {
  /**
   * The methods below read this at the moment of the call, so a subclass can swap the floor.
   * `EarthScene` does so in `init`, before it calls the base's `init`.
   */
  config: GroundConfig = groundConfig();
  /** The stop's own painting, where it is not the floor's. */
  protected painting: string | undefined;

  floorSpec(): RoadMap {
    return this.config.floor;
  }

  /**
   * With the frame's own size and scale 1, `art` adds an offset of 0 and returns its point
   * unchanged. `plotAt` and `totemDepth` rely on that: they use the map's points without calling
   * `art`.
   */
  backdrop(): Backdrop {
    return { ...FRAME, scale: 1, key: this.painting ?? this.config.picture };
  }

  totemSpots(): readonly ScreenPoint[] {
    return this.config.totemSpots;
  }

  override ground(): Ground {
    return this.config.layout;
  }

  /**
   * Stands that share a stump name its key more than once here. The shard's pictures are left out
   * where the large crystal stands.
   */
  override groundPictures(): readonly string[] {
    return [
      ...super.groundPictures(),
      ...this.ground().stands.map((stand) => this.stumpKey(stand)),
      ...(this.isCore ? [] : shardPictures),
    ];
  }

  override pictureFrame(): PictureFrame {
    return { x: 0, y: 0, ...FRAME, topShare: this.config.topShare ?? 0.5, used: FRAME.w };
  }

  override wardrobe(): boolean {
    return false;
  }

  // --- Sizes ---

  override get style(): FieldStyle {
    return floorStyle;
  }

  override depthScale(y: number): number {
    return scales.figure * sizeAt(this.config.depth, y);
  }

  override plotScale(): number {
    return scales.plot;
  }

  /**
   * Takes the base's plot scale, not the 0.62 above, so plates do not shrink with the plots.
   */
  override plateScale(row: number): number {
    return super.plotScale(row);
  }

  // --- Stands ---

  private standOf(col: number, row: number): Stand {
    // An unknown cell falls back to the first stand, so a layout needs at least one.
    return standAt(this.ground(), col, row) ?? this.ground().stands[0]!;
  }

  /**
   * The order counts: a stand that is both rune and wood gets the moss, and one that is neither
   * gets the layout's own art.
   */
  private stumpKey(stand: Stand): string {
    if (isRuneStand(this.config, stand)) return 'stand_moss';
    return isWoodStand(this.config, stand) ? 'stand_stump' : this.ground().art;
  }

  override standProps(): readonly SceneryProp[] {
    const stands = this.ground().stands.filter((stand) => !isBareStand(this.config, stand));
    return stands.map((stand) => stumpProp(this, this.stumpKey(stand), stand));
  }

  /**
   * Takes off the whole `figureDrop`, where `FloorScene` takes off only its share by `plotScale`.
   */
  override plotAt(col: number, row: number): WorldPoint {
    const { x, y } = this.standOf(col, row);
    return { x, y: y - figureDrop };
  }

  override plateAt(col: number, row: number): ReturnType<FloorScene['plateAt']> {
    const plate = super.plateAt(col, row);
    // The plate goes down by the part of the drop that its scale leaves over: nothing at scale 1,
    // a tenth of the drop at 0.9.
    return { ...plate, y: plate.y + figureDrop * (1 - this.plateScale(row)) };
  }

  // --- What lies over what ---

  override towerDepth(row: number, col = 0): number {
    const stand = this.standOf(col, row);
    // Sorted by the stump's own point, not the row, as stands lie freely on the painting. The
    // 0.002 lifts the tower just over whatever shares that depth.
    return depthForY(stumpProp(this, this.stumpKey(stand), stand).y) + 0.002;
  }

  /**
   * The offset works together with the crystal's 34 below: with a crystal at y 400, a monster at
   * 394 has the same depth, as both sort at 434.
   */
  override monsterDepth(y: number): number {
    return depthForY(y + 40);
  }

  override crystalDepth(y: number): number {
    return depthForY(y + 34);
  }

  /** The large crystal shines through the night. It lights nothing: only lamps and torches do. */
  override gemDepth(y: number): number {
    return this.isCore && this.viewing.torchR ? overDarkness : this.crystalDepth(y);
  }

  /**
   * All totems share the depth of the lowest spot. The 0 keeps a floor without spots from yielding
   * minus infinity.
   */
  override totemDepth(): number {
    return depthForY(Math.max(0, ...this.totemSpots().map(({ y }) => y)) + 30);
  }

  // --- The crystal ---

  private get isCore(): boolean {
    return this.config.crystal === 'core';
  }

  override crystalLook(): { scale: number; dy: number } {
    return this.isCore ? { scale: scales.core, dy: -8 } : { scale: scales.shard, dy: 0 };
  }

  override crystalArt(): CrystalArt {
    return this.isCore ? super.crystalArt() : shardArt;
  }

  /**
   * Width and drop are multiplied by the crystal's own scale, so the dais keeps its proportion to
   * it: 175.84 * 0.38 is about 66.8 wide.
   */
  override crystalBase(): CrystalBase {
    return this.isCore
      ? { key: 'grove_dais', width: 175.84 * scales.core, originY: 0.62, dy: 28 * scales.core }
      : shardBasin(86);
  }

  override crystalRingSpot(): WorldPoint & { r: number } {
    const { x, y, h } = this.crystalMiddle();
    // The ring follows the crystal's height but stays at 74 or more: a height of 100 would give 70
    // and gets 74, while 120 gives 84.
    return { x, y, r: Math.max(74, 0.7 * h) };
  }
}
