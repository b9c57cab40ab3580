// The Clearing: a painted grove with a straight road, ten stumps in three ranks and the crystal on its dais.
import type Phaser from 'phaser';
import { groveGround, type Ground } from '../td/content/grounds.ts';
import { fieldTotemSpots, groveDaisSpot, groveTreeSpots } from '../td/rules/field-scenery.ts';
import { hasTexture } from '../ui/pictures.ts';
import { BattleScene } from './battle/battle-scene.ts';
import { depthForY, roadTopY } from './battle/geometry.ts';
import type { CrystalArt, PictureFrame, SceneryProp, SimGround, VillagerSpot } from './battle/hooks.ts';
import { addFieldImage } from './battle/pictures.ts';
import type { WorldFit, WorldPoint } from './battle/points.ts';

/** The painting's size in world units. Its row 597, the verge, lies on the road's upper edge. */
const painting = { w: 1499, h: 843, verge: 597 } as const;
/**
 * The world point of the painting's upper left corner. Across, the painting is centred on x = 640,
 * so it runs from -109.5 to 1389.5; its height follows from the verge, not from a centre.
 */
const corner = { x: 640 - painting.w / 2, y: roadTopY - painting.verge };
/** What grows in front of the field is painted on a canvas of its own. */
const foreground = { w: 2560, h: 1440, depth: 11.95 } as const;
/**
 * The point at 0.62 of the picture's height is laid 8 units below the crystal's foot. Its depth is
 * between the backdrop at -20 and the shade at -15.
 */
const dais = { scale: 0.28, originY: 0.62, drop: 8, depth: -18 } as const;

const lowestStand = Math.max(...groveGround.stands.map((stand) => stand.y));
/** Marks on the stumps and the reach of whoever is chosen lie just over the nearest rank. */
const boardDepth = 6 + (lowestStand + 90) / 1000 + 0.05;

/**
 * Answers the hooks of the battle scene for this ground. That scene calls `buildTerrain` once in
 * its set-up and `layoutTerrain` then and after every resize, so pictures are made in the first
 * and placed only in the second.
 */
export class GroveScene extends BattleScene {
  /**
   * Each of the three stays undefined when its texture is not loaded; the layout then passes over
   * it.
   */
  private backdrop: Phaser.GameObjects.Image | undefined;
  private fore: Phaser.GameObjects.Image | undefined;
  private dais: Phaser.GameObjects.Image | undefined;

  constructor(key = 'Grove') {
    super(key);
  }

  /**
   * `createSim` enters the ground with this as its terrain, together with the stands of
   * `ground()`.
   */
  override get walkKind(): string {
    return 'grove';
  }

  override ground(): Ground {
    return groveGround;
  }

  override simGround(): SimGround {
    return { layout: 'grove' };
  }

  override againData(): Record<string, unknown> {
    return { ground: 'grove' };
  }

  // --- Pictures ---

  override buildTerrain(): void {
    const picture = (key: string, depth: number): Phaser.GameObjects.Image | undefined =>
      hasTexture(this, key) ? addFieldImage(this, key).setOrigin(0).setDepth(depth) : undefined;
    this.backdrop = picture('grove_bg', -20);
    this.fore = picture('grove_fore', foreground.depth);
    this.dais = picture('grove_dais', dais.depth)?.setOrigin(0.5, dais.originY);
    // A dark shade over the upper part, 0.2 opaque at y = -400 and gone at y = 40. It is wider
    // than the painting on both sides.
    this.layers
      .graphics(-15)
      .fillGradientStyle(0x14251a, 0x14251a, 0x14251a, 0x14251a, 0.2, 0.2, 0, 0)
      .fillRect(-200, -400, 1680, 440);
  }

  override layoutTerrain({ s, ox, oy }: WorldFit): void {
    const x = ox + corner.x * s;
    const y = oy + corner.y * s;
    // Divided by the picture's real width, so a file of another resolution covers the same ground:
    // at s = 1 one of 2998 pixels is scaled by 0.5.
    this.backdrop?.setPosition(x, y).setScale((s * painting.w) / this.backdrop.width);
    const fore = (s * painting.w) / foreground.w;
    // A picture with fewer rows than the 1440 of its canvas is taken as the lower part of it and
    // moved down by the rows it lacks. One of 500 rows starts 940 rows down, about 550 world
    // units, and still ends at the painting's lower edge.
    this.fore?.setPosition(x, y + (foreground.h - this.fore.height) * fore).setScale(fore);
    const foot = this.crystalFoot();
    // Reads the foot from `crystalFoot`, so a change in `crystalLook` moves the dais along with
    // the crystal.
    this.dais?.setPosition(ox + foot.x * s, oy + (foot.y + dais.drop) * s).setScale(dais.scale * s);
  }

  /**
   * The larger of the two ratios, so that the painting covers the canvas both ways: 1499 by 1686
   * needs 2, though 1 would do for the width.
   */
  override minWorldScale(w: number, h: number): number {
    return Math.max(w / painting.w, h / painting.h);
  }

  override pictureFrame(): PictureFrame {
    return { ...corner, w: painting.w, h: painting.h, topShare: 0.75 };
  }

  override worldZoom(): { min: number; max: number } {
    return { min: 1.02, max: 1.18 };
  }

  override boardDepth(): number {
    return boardDepth;
  }

  /**
   * Nothing to draw, as the painting has its own verge on the road's edge.
   */
  override drawGroundEdge(): void {}

  override standSize(): number {
    return 1.15;
  }

  override sceneryProps(): readonly SceneryProp[] {
    return [
      ...groveTreeSpots.map(({ x, y }) => ({ key: 'grove_berry_c', x, y, scale: 0.23 })),
      { key: 'grove_leaf_a', x: 861, y: 262, scale: 0.24 },
    ];
  }

  /** The bush breathes. */
  override animateBush(image: Phaser.GameObjects.Image, index: number): void {
    // The tween changes `sx` and `sy` in the image's data, not its scale, so the data must be set
    // before this is called. Each bush takes 280 ms longer than the one before, which keeps them
    // out of step.
    this.tweens.add({
      targets: image.data.values,
      sx: { from: 1, to: 0.985 },
      sy: { from: 1, to: 1.045 },
      duration: 1500 + 280 * index,
      ease: 'Sine.easeInOut',
      yoyo: true,
      repeat: -1,
    });
  }

  // --- The crystal ---

  override crystalArt(): CrystalArt {
    const art = super.crystalArt();
    return { ...art, height: art.height * 0.85 };
  }

  /**
   * Lifts the crystal's foot by 20. With the drop of 8 the dais lies 12 above the unlifted foot.
   */
  override crystalLook(): { scale: number; dy: number } {
    return { scale: 1, dy: -20 };
  }

  // --- Who lives here ---

  override villagerSpots(): readonly VillagerSpot[] {
    return [
      { x: 400, y: 215, facing: 1, scale: 0.066, noGifts: true },
      { x: 1300, y: 380, facing: -1, scale: 0.088 },
    ];
  }

  override shamanSpot(): WorldPoint {
    return { x: 955, y: 146 };
  }

  override shamanStoneSpot(): WorldPoint {
    return { ...groveDaisSpot };
  }

  override shamanScale(): number {
    return 0.6 * super.shamanScale();
  }

  override shamanFacing(): 1 | -1 {
    return -1;
  }

  // --- Totems ---

  override totemPos(plot: number): WorldPoint {
    // A plot without a spot of its own here gets the usual place.
    return fieldTotemSpots[plot] ?? super.totemPos(plot);
  }

  override totemDepth(): number {
    return depthForY(Math.max(...fieldTotemSpots.map((spot) => spot.y)) + 14) + 0.002;
  }

  // --- The hero ---

  /** Smaller among the stumps than on the road. */
  override heroScale(worldY: number): number {
    // 0.76 down to y = 280, full size from y = 470, and even growth between: 0.88 at y = 375.
    return 0.76 + 0.24 * Math.min(1, Math.max(0, (worldY - 280) / 190));
  }

  /** In front of the nearest rank the hero is not hidden behind its plates. */
  override heroDepth(fieldRow: number, worldY: number): number {
    const depth = super.heroDepth(fieldRow, worldY);
    const inFront = worldY >= this.standBaseY(Math.max(...groveGround.stands.map((stand) => stand.row)));
    // Only a depth less than 0.11 below the marks is raised, to just above them. One further
    // below, or already at or over them, stays as it was.
    return inFront && depth >= boardDepth - 0.11 && depth < boardDepth ? boardDepth + 0.001 : depth;
  }
}
