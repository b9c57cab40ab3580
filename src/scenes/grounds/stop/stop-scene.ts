// A stop played on a straight road: a few stumps before a painting, with the captain of the Watch as the hero.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { watchMemberCard } from '../../../net/team/team-cards.ts';
import { storyStones } from '../../../tables/story/stones.ts';
import { STORY_STOPS, stopById } from '../../../tables/story/stops.ts';
import type { StoryStop } from '../../../tables/story/types.ts';
import type { Ground } from '../../../td/content/grounds.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import { WATCH_ROSTER } from '../../../td/content/watch.ts';
import { GROUND_GEM } from '../../../ui/drawing/crystal-art.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import { FRAME, type Area } from '../../../ui/screen/fit.ts';
import { BattleScene } from '../../battle/battle-scene.ts';
import { largestWorldScale } from '../../battle/camera.ts';
import type { CrystalArt, CrystalBase } from '../../battle/field-hooks.ts';
import { depthForY } from '../../battle/geometry.ts';
import type { SimGround } from '../../battle/hooks.ts';
import type { BattleStart } from '../../battle/modes/choose-mode.ts';
import type { RunPlan } from '../../battle/modes/run-plan.ts';
import type { WorldFit, WorldPoint } from '../../battle/points.ts';
import type { NamedUnits } from '../../battle/units.ts';
import { joinerNames, stopPlan } from '../../story/telling/stop-run.ts';
import { StopStory } from '../../story/telling/stop-story.ts';
import { shardArt, shardBasin, shardPictures } from '../story-props.ts';
import { growToCover, skyInFrame, stopGround, stopTotemPos } from './stop-layout.ts';

/**
 * Fits a battle to one story stop by answering the hooks of BattleScene. init picks the stop and
 * derives its stands and stones, and the other hooks read these, so they must be set first.
 * groundUnits creates the story later; from then on it can hold the clock and hears of placed
 * cards. The painting's place is worked out once, in world units, by skyArea: layoutTerrain turns
 * that area into canvas pixels, and minWorldScale derives from it how far the world may shrink.
 */
export class StopScene extends BattleScene {
  private stop!: StoryStop;
  private stands!: Ground;
  private stones: readonly TotemDef[] = [];
  private story: StopStory | undefined;
  private sky: Phaser.GameObjects.Image | undefined;

  constructor() {
    super('Stop');
  }

  /**
   * A missing or unknown id falls back to the first stop. The fields are filled before super.init,
   * so a hook called from there finds this stop and not the last one. Phaser keeps the scene
   * object when a scene starts again, hence the story of the former run is cleared by hand.
   */
  override init(start: BattleStart = {}): void {
    this.stop = stopById(start.stop) ?? STORY_STOPS[0]!;
    this.stands = stopGround(this.stop);
    this.stones = storyStones(this.stop);
    this.story = undefined;
    super.init(start);
  }

  // --- The fight ---

  override runPlan(): RunPlan {
    // Later spreads win: the stop's plan overrides the general one, and the fields below override
    // both. The bench ids come from the same stones as benchStones, so the two lists keep the same
    // order.
    return {
      ...super.runPlan(),
      ...stopPlan(this, this.stop),
      runHero: watchMemberCard(WATCH_ROSTER[0]!),
      spendsStones: false,
      benchStones: this.stones,
      benchTotems: this.stones.map(({ id }) => id),
    };
  }

  override get walkKind(): string {
    return 'stop';
  }

  override simGround(): SimGround {
    // A ground that stopGround has raised or given other art keeps its id, so the layout named
    // here tells nothing of either change.
    return { layout: this.stands.id };
  }

  override groundUnits(): NamedUnits {
    const names = joinerNames(this.stop);
    this.story = new StopStory(this, this.stop, {
      under: translate('{n} waves. The shard is still humming.', { n: this.stop.waves }),
      text: names && translate('{names} walk on with you.', { names }),
    });
    return this.story.units;
  }

  override holdsClock(): boolean {
    // False until groundUnits has made the story, so the clock is not held before that.
    return this.story?.beats.talking ?? false;
  }

  override onPlaced(cardId: string): void {
    this.story?.onPlaced(cardId);
  }

  override hasBoon(): boolean {
    return false;
  }

  override hasShaman(): boolean {
    return false;
  }

  // --- Stands, totems and the shard ---

  override ground(): Ground {
    return this.stands;
  }

  override rowTop(): number {
    return Math.min(...this.stands.stands.map(({ y }) => y));
  }

  override boardDepth(): number {
    // Same sum as boardDepthOf, but taken from the rows in use. overNearRank compares a hero's
    // depth with this value, so the offsets here and there belong together.
    return depthForY(Math.max(...this.plotCells().map(({ row }) => this.standBaseY(row))) + 90) + 0.05;
  }

  override hasTotemPlots(): boolean {
    return this.stones.length > 0;
  }

  override totemPos(plot: number): WorldPoint {
    // Halfway between two front stands: with those at x 500 and 604, plot 0 lies at 552, and 80
    // below their row.
    return stopTotemPos(this.stands, plot);
  }

  override wardrobe(): boolean {
    return false;
  }

  override crystalArt(): CrystalArt {
    return shardArt;
  }

  override crystalBase(): CrystalBase {
    return shardBasin(118);
  }

  override crystalLook(): { scale: number; dy: number } {
    return { scale: GROUND_GEM.scale, dy: 6 };
  }

  // --- The painting ---

  override groundPictures(): readonly string[] {
    return [this.stop.ground, this.stands.art, ...shardPictures];
  }

  override buildTerrain(): void {
    const key = this.stop.ground;
    // Without the picture the field is emptied, so no image of an earlier run is kept. Depth -20
    // puts the painting under the shade at -15, which fades from 0.22 at the top to nothing at y
    // 40.
    this.sky = hasTexture(this, key) ? this.add.image(0, 0, key).setOrigin(0).setDepth(-20) : undefined;
    const shade = 0x14251a;
    this.layers
      .graphics(-15)
      .fillGradientStyle(shade, shade, shade, shade, 0.22, 0.22, 0, 0)
      .fillRect(-200, -400, 1680, 440);
  }

  override drawGroundEdge(): void {}

  /** In world units: where it lies when the canvas is the design frame, over which the world is zoomed about its foot. */
  private skyArea(): Area | undefined {
    // No picture means no area, and both callers must cope with that: its size is read from the
    // loaded texture.
    if (!hasTexture(this, this.stop.ground)) return undefined;
    const { width, height } = this.textures.getFrame(this.stop.ground);
    const { x, y, w, h } = skyInFrame({ w: width, h: height }, this.stop.horizon);
    const zoom = Math.min(this.worldZoom().min, largestWorldScale(FRAME.w, FRAME.h));
    // Undoes the zoom about the middle of the frame's foot. At zoom 1.25 a left edge 500 pixels
    // from the middle becomes 400 world units, and a width of 1000 becomes 800; zoomed again, they
    // give the design frame's picture.
    return {
      x: FRAME.w / 2 + (x - FRAME.w / 2) / zoom,
      y: FRAME.h + (y - FRAME.h) / zoom,
      w: w / zoom,
      h: h / zoom,
    };
  }

  override layoutTerrain({ s, ox, oy }: WorldFit): void {
    const area = this.skyArea();
    if (!area) return;
    const canvas = { w: this.scale.width, h: this.scale.height };
    const onCanvas = { x: ox + area.x * s, y: oy + area.y * s, w: area.w * s, h: area.h * s };
    // Grows about the base of row 0, so the painting stays put under the stumps there while its
    // edges move out. With the middle at 500 on a canvas 1000 wide, a picture from 100 to 900
    // grows by 500 / 400 = 1.25 and then spans 0 to 1000.
    const { x, y, w, h } = growToCover(onCanvas, { x: canvas.w / 2, y: oy + this.standBaseY(0) * s }, canvas);
    this.sky?.setPosition(x, y).setDisplaySize(w, h);
  }

  override minWorldScale(w: number, h: number): number {
    const area = this.skyArea();
    // The stricter of two limits: the width must span the canvas, and the part from the painting's
    // top to the frame's foot must fill its height. For 1600 by 800 units on a canvas of 800 by
    // 600, that is the larger of 0.5 and 0.75. Without a painting, 0 sets no limit.
    return area ? Math.max(w / area.w, h / Math.max(1, FRAME.h - area.y)) : 0;
  }
}
