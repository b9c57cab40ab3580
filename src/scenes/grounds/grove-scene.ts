// The Clearing: a painted grove with a straight road, ten stumps in three ranks and the crystal on its dais.
import type Phaser from 'phaser';
import { addSmoothImage } from '../../render/pictures.ts';
import { groveGround, type Ground } from '../../td/content/grounds.ts';
import { fieldTotemSpots, groveDaisSpot, groveTreeSpots } from '../../td/rules/ground/field-scenery.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { scaleByHeight, skinnedKey, wornSkin } from '../../ui/player/cosmetics.ts';
import { BattleScene } from '../battle/battle-scene.ts';
import type { PictureFrame } from '../battle/camera.ts';
import type { CrystalArt } from '../battle/field-hooks.ts';
import { depthForY, roadTopY } from '../battle/geometry.ts';
import type { SceneryProp, SimGround, VillagerSpot } from '../battle/hooks.ts';
import type { RunPlan } from '../battle/modes/run-plan.ts';
import type { WorldFit, WorldPoint } from '../battle/points.ts';
import { Reflections } from './reflections.ts';
import { addTopShade, boardDepthOf, heroScaleAt, overNearRank } from './stump-ranks.ts';

/** The painting's size in world units. Its row 597, the verge, lies on the road's upper edge. */
const painting = { w: 1499, h: 843, verge: 597 } as const;
/**
 * Centres the painting on x 640, so its left edge is at -109.5. Taking the verge off `roadTopY`
 * puts row 597 exactly on the road's edge.
 */
const corner = { x: 640 - painting.w / 2, y: roadTopY - painting.verge };
/** What grows in front of the field is the lower edge of a canvas as large as the painting. */
const foreground = { w: 2560, h: 1440, depth: 11.95 } as const;
/**
 * From the plain Clearing's key to its moonlit picture. `worn` looks keys up here, and
 * `groundPictures` asks for the values, so a new pair needs no other change to be loaded.
 */
const moonlitPaintings: Readonly<Record<string, string>> = {
  grove_bg: 'village_halloween',
  grove_fore: 'hollow_fore',
};
/**
 * `drop` is in world units below the crystal's foot. The depth lies just over the backdrop's -20.
 */
const dais = { scale: 0.28, originY: 0.62, drop: 8, depth: -18 } as const;

const boardDepth = boardDepthOf(groveGround);

/** Beside the shaman's stone; `light` is how far each shines on the night of the event. */
export const GROVE_PUMPKINS = [
  { key: 'jack_2', dx: 0, dy: 18, w: 42, light: 40 },
  { key: 'jack_4', dx: 31, dy: 24, w: 27, light: 30 },
] as const;

/**
 * The pictures are made in `dressTerrain` and get their place and size in `layoutTerrain`, so a
 * fresh dressing needs a layout after it. What they show depends on `moonlit`, which is asked anew
 * at each use and not stored.
 */
export class GroveScene extends BattleScene {
  private backdrop: Phaser.GameObjects.Image | undefined;
  private fore: Phaser.GameObjects.Image | undefined;
  private dais: Phaser.GameObjects.Image | undefined;
  private pumpkins: Phaser.GameObjects.Image[] = [];
  private reflections: Reflections | undefined;

  /**
   * The key is a parameter so that a subclass can register under its own.
   */
  constructor(key = 'Grove') {
    super(key);
  }

  override get walkKind(): string {
    return 'grove';
  }

  override ground(): Ground {
    return groveGround;
  }

  override simGround(): SimGround {
    return { layout: 'grove' };
  }

  override runPlan(): RunPlan {
    return { ...super.runPlan(), againData: { ground: 'grove' } };
  }

  // --- Pictures ---

  /** The moonlit village has pumpkins, other bushes, and people in other places. */
  moonlit(): boolean {
    // The skin is looked up only on grounds that allow the wardrobe; elsewhere the answer is
    // false.
    return this.wardrobe() && wornSkin(this, 'houses')?.art === 'moonlit';
  }

  /**
   * A hook for subclasses. On undefined Phaser's `setTint` takes white, which leaves the dais as
   * painted.
   */
  daisTint(): number | undefined {
    return undefined;
  }

  override groundPictures(): readonly string[] {
    const always = ['grove_dais', groveGround.art];
    if (!this.moonlit()) return [...always, 'grove_bg', 'grove_fore', 'grove_berry_c', 'grove_leaf_a'];
    return [
      ...always,
      ...Object.values(moonlitPaintings),
      'hollow_bush',
      ...GROVE_PUMPKINS.map(({ key }) => key),
    ];
  }

  /** The picture that is drawn in place of one of the plain Clearing's. */
  private worn(key: string): string {
    const moonlit = this.moonlit() ? moonlitPaintings[key] : undefined;
    // A moonlit picture that has not loaded falls through to the skin lookup, or to the plain key
    // where there is no wardrobe. The dais has no entry in the table, so it takes that second way
    // too.
    if (moonlit !== undefined && hasTexture(this, moonlit)) return moonlit;
    return this.wardrobe() ? skinnedKey(this, key) : key;
  }

  /**
   * The shade and the reflections are made here, apart from the pictures, so that `dressTerrain`
   * can run again without doubling them.
   */
  override buildTerrain(): void {
    addTopShade(this, 0.2, 40);
    this.reflections = new Reflections(this);
    this.dressTerrain();
  }

  override dressTerrain(): void {
    // On a first run the fields are still empty, hence the `?.`. On a later one the old images
    // would otherwise stay on the scene beneath the new.
    for (const old of [this.backdrop, this.fore, this.dais, ...this.pumpkins]) old?.destroy();
    // Shown nearly as large as they are painted: mipmaps would only take room on the GPU.
    const painted = (key: string, depth: number): Phaser.GameObjects.Image | undefined =>
      hasTexture(this, key) ? this.add.image(0, 0, this.worn(key)).setOrigin(0).setDepth(depth) : undefined;
    this.backdrop = painted('grove_bg', -20);
    this.fore = painted('grove_fore', foreground.depth);
    const originY = scaleByHeight(this, this.worn('grove_dais'), 'grove_dais', dais.originY);
    this.dais = hasTexture(this, 'grove_dais')
      ? addSmoothImage(this, this.worn('grove_dais')).setOrigin(0.5, originY).setDepth(dais.depth)
      : undefined;
    this.dais?.setTint(this.daisTint());
    // The pumpkins come all together or not at all: `layoutTerrain` pairs them with
    // `GROVE_PUMPKINS` by index, and a gap would shift the places of those after it.
    const carved = this.moonlit() && GROVE_PUMPKINS.every(({ key }) => hasTexture(this, key));
    this.pumpkins = (carved ? GROVE_PUMPKINS : []).map(({ key, dy }) =>
      addSmoothImage(this, key)
        .setOrigin(0.5, 0.97)
        .setDepth(depthForY(groveDaisSpot.y + dy - 18) + 0.01),
    );
  }

  override layoutTerrain({ s, ox, oy }: WorldFit): void {
    const x = ox + corner.x * s;
    const y = oy + corner.y * s;
    // Scaled by the picture's real width, so a painting of another resolution covers the same
    // ground: one 2998 wide gets half of `s`.
    this.backdrop?.setPosition(x, y).setScale((s * painting.w) / this.backdrop.width);
    // The file holds only the canvas's lower strip, so it is moved down by the missing height. At
    // `s` 1 the factor is 1499 / 2560, about 0.586, and a strip 400 high starts 1040 * 0.586,
    // about 609, below the painting's top.
    const fore = (s * painting.w) / foreground.w;
    this.fore?.setPosition(x, y + (foreground.h - this.fore.height) * fore).setScale(fore);
    if (this.backdrop) this.reflections?.layout(this.backdrop, this.fore);
    const foot = this.crystalFoot();
    this.dais?.setPosition(ox + foot.x * s, oy + (foot.y + dais.drop) * s).setScale(dais.scale * s);
    // `w` is the width wanted in the world: a picture 420 wide that should measure 42 gets a scale
    // of 0.1 times `s`.
    this.pumpkins.forEach((pumpkin, n) => {
      const { dx, dy, w } = GROVE_PUMPKINS[n]!;
      pumpkin.setPosition(ox + (groveDaisSpot.x + dx) * s, oy + (groveDaisSpot.y + dy) * s);
      pumpkin.setScale((w / pumpkin.width) * s);
    });
  }

  override minWorldScale(w: number, h: number): number {
    // The larger ratio wins, so the painting covers the screen both ways. A view of 1499 by 1000
    // needs about 1.19 for its height, though 1 would do for its width.
    return Math.max(w / painting.w, h / painting.h);
  }

  override pictureFrame(): PictureFrame {
    return { ...corner, w: painting.w, h: painting.h, topShare: 0.75, used: 1440 };
  }

  override worldZoom(): { min: number; max: number } {
    return { min: 1.02, max: 1.18 };
  }

  override boardDepth(): number {
    return boardDepth;
  }

  override drawGroundEdge(): void {}

  override standSize(): number {
    return 1.15;
  }

  override sceneryProps(): readonly SceneryProp[] {
    const leaf = { key: 'grove_leaf_a', x: 861, y: 262, scale: 0.24 };
    // The leaf belongs to the plain bushes and goes when the hollow ones are shown.
    return this.hasHollowBushes() ? this.berryBushes() : [...this.berryBushes(), leaf];
  }

  protected berryBushes(): SceneryProp[] {
    const key = this.hasHollowBushes() ? 'hollow_bush' : 'grove_berry_c';
    return groveTreeSpots.map(({ x, y }) => ({ key, x, y, scale: 0.23 }));
  }

  /**
   * Stricter than `moonlit`: until the hollow bush has loaded, the berry bushes stay, key and leaf
   * alike.
   */
  private hasHollowBushes(): boolean {
    return this.moonlit() && hasTexture(this, 'hollow_bush');
  }

  /** The bush breathes. */
  override animateBush(image: Phaser.GameObjects.Image, index: number): void {
    // Tweens the `sx` and `sy` in the image's data, not its scale, so the image must have its data
    // enabled before this call. The durations differ by index, 1500 ms for the first and 1780 for
    // the second, so the bushes do not breathe in step.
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
    // A copy with 85% of the height, so a base height of 200 becomes 170 and the base's own object
    // stays as it was.
    return { ...art, height: art.height * 0.85 };
  }

  override crystalLook(): { scale: number; dy: number } {
    return { scale: 1, dy: -20 };
  }

  // --- Who lives here ---

  override villagerSpots(): readonly VillagerSpot[] {
    // The smith stands 36 lower in the moonlit village; the banker keeps his place.
    return [
      { x: 400, y: this.moonlit() ? 251 : 215, facing: 1, scale: 0.066, noGifts: true, smith: true },
      { x: 1300, y: 380, facing: -1, scale: 0.088, banker: true },
    ];
  }

  override shamanSpot(): WorldPoint {
    return this.moonlit() ? { x: 764, y: 240 } : { x: 955, y: 146 };
  }

  override shamanStoneSpot(): WorldPoint {
    // A copy, so a caller that changes it does not move the dais spot, which the pumpkins are also
    // placed by.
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
    // A plot beyond the field's own spots falls back to the base's place.
    return fieldTotemSpots[plot] ?? super.totemPos(plot);
  }

  override totemDepth(): number {
    // One depth for all totems, taken from the lowest spot. It relies on the list having at least
    // one, as the maximum of none is minus infinity.
    return depthForY(Math.max(...fieldTotemSpots.map((spot) => spot.y)) + 14) + 0.002;
  }

  // --- The hero ---

  override heroScale(worldY: number): number {
    return heroScaleAt(worldY, 0.76);
  }

  override heroDepth(fieldRow: number, worldY: number): number {
    // The base's depth is worked out first and handed on, so `overNearRank` can adjust it by where
    // the hero stands.
    return overNearRank(this, super.heroDepth(fieldRow, worldY), worldY);
  }
}
