// The arena: the village square's eight stumps between three cottages. No chooser offers it; duels and replays that
// name no other ground are played here.
import type Phaser from 'phaser';
import { villageSquare } from '../../../td/content/grounds.ts';
import { arenaTreeSpots, standGapSpots, villageCottages } from '../../../td/rules/ground/field-scenery.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import { skinnedKey } from '../../../ui/player/cosmetics.ts';
import { BattleScene } from '../../battle/battle-scene.ts';
import { roadTopY } from '../../battle/geometry.ts';
import type { SceneryProp, VillagerSpot } from '../../battle/hooks.ts';
import type { WorldFit, WorldPoint } from '../../battle/points.ts';
import type { NamedUnits } from '../../battle/units.ts';
import { addTopShade, boardDepthOf, heroScaleAt, overNearRank } from '../stump-ranks.ts';
import { Clouds } from './clouds.ts';
import { ChimneySmoke } from './smoke.ts';

/** The painting's size in world units. Its row 498, the verge, lies on the road's upper edge. */
const painting = { key: 'arena_bg', w: 1588, h: 991, verge: 498 } as const;
/**
 * The painting's upper left corner in the world. It is centred on x = 640, so it reaches from -154
 * to 1434, and is raised by 498 to bring the verge onto the road's edge.
 */
const corner = { x: 640 - painting.w / 2, y: roadTopY - painting.verge };
const boardDepth = boardDepthOf(villageSquare);
const haze = 0xe6eff5;

/**
 * Cottages and bushes in one list, which serves both the loading of the pictures and the placing
 * of the props, so a prop added here is loaded too. Far cottages are tinted with the haze.
 */
const scenery: readonly SceneryProp[] = [
  ...villageCottages.map(({ key, x, y, scale, flip, far }) => ({
    key,
    x,
    y,
    scale,
    flipped: flip,
    tint: far ? haze : undefined,
  })),
  ...arenaTreeSpots.map(({ x, y }) => ({ key: 'bush_a', x, y, scale: 0.16 })),
];

export class ArenaScene extends BattleScene {
  /**
   * Stays undefined while the painting's texture is lacking, so it must be reached with `?.`.
   */
  private backdrop: Phaser.GameObjects.Image | undefined;

  constructor() {
    super('Arena');
  }

  override get walkKind(): string {
    return 'arena';
  }

  override groundUnits(): NamedUnits {
    return { clouds: new Clouds(this), smoke: new ChimneySmoke(this) };
  }

  // --- Pictures ---

  override groundPictures(): readonly string[] {
    return [painting.key, villageSquare.art, ...scenery.map(({ key }) => key)];
  }

  /**
   * The shade is added here and not in `dressTerrain`, which replaces what it made before and can
   * be repeated without piling up images.
   */
  override buildTerrain(): void {
    addTopShade(this, 0.25, 60);
    this.dressTerrain();
  }

  override dressTerrain(): void {
    this.backdrop?.destroy();
    const key = skinnedKey(this, painting.key);
    // The new image lies unscaled at 0, 0 until `layoutTerrain` places it. Its depth of -20 is one
    // below the clouds, which drift over it.
    this.backdrop = hasTexture(this, key) ? this.add.image(0, 0, key).setOrigin(0).setDepth(-20) : undefined;
  }

  override layoutTerrain({ s, ox, oy }: WorldFit): void {
    // Follows the rule screen = offset + world · s; the origin at the upper left makes `corner`
    // the right point to place.
    this.backdrop
      ?.setPosition(ox + corner.x * s, oy + corner.y * s)
      .setDisplaySize(painting.w * s, painting.h * s);
  }

  override minWorldScale(w: number, h: number): number {
    // The larger ratio wins, so that the painting covers the screen both ways. At 1588 by 1200 the
    // ratios are 1 and 1.21; with 1 a strip of 209 pixels would stay bare.
    return Math.max(w / painting.w, h / painting.h);
  }

  /** A tall screen begins with the painting's sky, and shows more of the meadow instead. */
  override fitCamera(): WorldFit {
    const world = super.fitCamera();
    // The painting's top lies at `oy + corner.y * s` on the screen, and the cap keeps that at 0 or
    // above the screen's edge. If `corner.y` were -100 and the scale 2, `oy` could be 200 at most.
    world.oy = Math.min(world.oy, -corner.y * world.s);
    return world;
  }

  override worldZoom(): { min: number; max: number } {
    return { min: 1.02, max: 1.18 };
  }

  override sceneryProps(): readonly SceneryProp[] {
    return scenery;
  }

  override boardDepth(): number {
    return boardDepth;
  }

  /**
   * Empty on purpose of the override: nothing is drawn for the edge on this ground.
   */
  override drawGroundEdge(): void {}

  // --- Who lives here ---

  override villagerSpots(): readonly VillagerSpot[] {
    return [
      { x: 1168, y: 470, facing: -1, scale: 0.092 },
      { x: 330, y: 286, facing: 1, scale: 0.092 },
    ];
  }

  override shamanSpot(): WorldPoint {
    return { x: 900, y: 264 };
  }

  override shamanStoneSpot(): WorldPoint {
    return { x: 788, y: 312 };
  }

  override shamanFacing(): 1 | -1 {
    return -1;
  }

  // --- Totems and the hero ---

  override totemPos(plot: number): WorldPoint {
    // A plot without a gap of its own falls back to the place the base scene gives it.
    return standGapSpots[plot] ?? super.totemPos(plot);
  }

  override totemDepth(): number {
    return boardDepth;
  }

  override heroScale(worldY: number): number {
    return heroScaleAt(worldY, 0.74);
  }

  override heroDepth(fieldRow: number, worldY: number): number {
    // The base scene's depth goes in as a starting value, and `overNearRank` settles it by the
    // hero's height in the world.
    return overNearRank(this, super.heroDepth(fieldRow, worldY), worldY);
  }
}
