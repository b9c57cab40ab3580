// What a ground may change about a fight, its scenery and its HUD; where things lie is in `field-hooks.ts`. Each
// ground is a scene of its own that overrides some of these; the answers here are those of the arena.
import type Phaser from 'phaser';
import { mainClass } from '../../td/content/creature.ts';
import { fieldStartX } from '../../td/rules/ground/field.ts';
import { reachSpan, towerX } from '../../td/rules/hits/reach.ts';
import { towerStats } from '../../td/rules/watch/tower-stats.ts';
import type { Board, SimOptions, Tower } from '../../td/state/records.ts';
import { CLASS_COLORS } from '../../ui/drawing/class-look.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { standFitScale } from '../../ui/player/cosmetics.ts';
import { FieldHooks } from './field-hooks.ts';
import { drawReachBand } from './field/reach-band.ts';
import { depthForY, fieldY, totemRowY } from './geometry.ts';
import type { Issue } from './issue.ts';
import { roadPlan, type RunPlan } from './modes/run-plan.ts';
import type { RoadPoint, WorldFit, WorldPoint } from './points.ts';
import type { LineKind } from './speech/speech.ts';
import type { StoryDay } from './story-day.ts';
import type { NamedUnits } from './units.ts';

/** The part of the match options that the ground decides. */
export type SimGround = Omit<SimOptions, 'boards' | 'heroes' | 'rosters' | 'stones' | 'items' | 'talents'>;

export interface SceneryProp {
  key: string;
  x: number;
  y: number;
  scale: number;
  flipped?: boolean;
  tint?: number;
  /** Stands in front of everything on the field; otherwise its foot tells how near it is. */
  front?: boolean;
}

export interface VillagerSpot {
  x: number;
  y: number;
  facing: 1 | -1;
  scale: number;
  noGifts?: boolean;
  banker?: boolean;
  smith?: boolean;
}

/** How far the crystal shoots, in field units. */
export const crystalReachX = 160;

export abstract class GroundHooks extends FieldHooks {
  // What these answers need of the scene.
  abstract issue: Issue;
  abstract get myBoard(): Board;
  abstract get viewing(): Board;
  abstract crystalFoot(): WorldPoint;

  // --- The fight ---

  /** Asked by `BattleScene.init`: a ground reads its own start data before it calls that. */
  runPlan(): RunPlan {
    return roadPlan;
  }

  /** The ground's own units, made for every fight after the scene's and drawn after them. */
  groundUnits(): NamedUnits {
    return {};
  }

  /** No hero, and none of its controls. */
  get heroless(): boolean {
    return false;
  }

  /** The hero's walk area, where the layout does not tell it (`enterGround`). */
  get walkKind(): string | undefined {
    return undefined;
  }

  simGround(): SimGround {
    return {};
  }

  /** No ticks pass for now, but frames are drawn and orders taken. */
  holdsClock(): boolean {
    return false;
  }

  onPlaced(_cardId: string): void {}

  hasBoon(): boolean {
    return true;
  }

  hasShaman(): boolean {
    return true;
  }

  /** Villagers and the hero speak into the log only. */
  speechMuted(): boolean {
    return false;
  }

  /** What is shown of a line that `speech.say` has logged; nothing keeps it in the log. */
  sayAloud(text: string, _kind: LineKind): string | undefined {
    return text;
  }

  /** The hero walks to a tapped drop, and has it when it gets there. */
  dropClicked(_drop: number, x: number, y: number): void {
    const { hero } = this.viewing;
    if (hero && hero.deadTicks <= 0) this.issue.issue({ kind: 'hero', x, y });
  }

  // --- Reach ---

  /** `layer` is in world units. */
  drawTowerReach(layer: Phaser.GameObjects.Graphics, tower: Tower): void {
    const { range } = towerStats(this.viewing, tower);
    const span = reachSpan(towerX(this.viewing.layout, tower), range);
    const { x, y } = this.plotAt(tower.col, tower.row);
    drawReachBand(layer, span, CLASS_COLORS[mainClass(tower.bodyClass)], { x, y: y + 42 });
  }

  drawCrystalReach(layer: Phaser.GameObjects.Graphics): void {
    drawReachBand(layer, { x0: fieldStartX(), x1: crystalReachX }, CLASS_COLORS.aquatic, this.crystalFoot());
  }

  /** The circle that a throw covers, in world units; nothing where it covers a stretch of all lanes. */
  throwCircle(_at: RoadPoint, _radius: number): (WorldPoint & { w: number; h: number }) | undefined {
    return undefined;
  }

  // --- Scenery ---

  /** Keys of the pictures that are loaded on demand for it. The large ones are let go for the next ground's. */
  groundPictures(): readonly string[] {
    return [];
  }

  sceneryProps(): readonly SceneryProp[] {
    return [];
  }

  /** The creatures' feet come to stand on the face of their stumps. */
  standProps(): readonly SceneryProp[] {
    const { key, faceY } = this.standLook();
    if (!hasTexture(this, key)) return [];
    const { width, height } = this.textures.getFrame(key);
    const fit = standFitScale(width, height) * this.standSize();
    return this.ground().stands.map((stand) => {
      const scale = fit * stand.scale;
      const y = stand.y + (1 - faceY) * height * scale;
      this.standBase.set(stand.row, y);
      return { key, x: stand.x, y, scale };
    });
  }

  /** Pictures behind the field, made once the layers are there. */
  buildTerrain(): void {}

  layoutTerrain(_world: WorldFit): void {}

  /** The worn skins have changed: takes their pictures. */
  dressTerrain(): void {}

  drawGroundEdge(layer: Phaser.GameObjects.Graphics): void {
    layer.fillStyle(0x2f4a22, 0.22).fillRoundedRect(-200, fieldY(140) - 6, 1680, 12, 6);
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

  totemPos(plot: number): WorldPoint {
    return { x: 900 + 60 * (plot % 2), y: totemRowY(Math.floor(plot / 2), this.rowTop()) + 10 };
  }

  totemDepth(): number {
    return depthForY(this.hasTotemPlots() ? this.totemPos(0).y : 0) + 0.003;
  }

  // --- HUD and panels ---

  plotMarkDy(): number {
    return 4;
  }

  /** What only a day of the story changes. */
  readonly storyDay: StoryDay | undefined = undefined;

  /** The next wave does not come by the clock but waits for the player. */
  isWaveHeld(): boolean {
    return false;
  }

  /** A rectangle that pickers must not cover, in interface units. */
  keepClear(): { x: number; y: number; w: number; h: number } | undefined {
    return undefined;
  }
}
