// A stop played inside the mountain, on stumps of ice. The captain already stands, and the werewolf watches from the
// road until the last wave.
import { translate } from '../../i18n/translate.ts';
import { STORY_STOPS, stopById } from '../../tables/story/stops.ts';
import type { StoryStop } from '../../tables/story/types.ts';
import { mineGround, standAt, type Ground, type Stand } from '../../td/content/grounds.ts';
import { mineMap } from '../../td/content/maps/mine.ts';
import type { RoadMap, ScreenPoint } from '../../td/content/road-maps.ts';
import { memberBuild, WATCH_ROSTER } from '../../td/content/watch.ts';
import { fieldEndX } from '../../td/rules/ground/field.ts';
import { sfx } from '../../ui/audio.ts';
import { GROUND_GEM } from '../../ui/drawing/crystal-art.ts';
import { lateMonster } from '../../ui/widgets/late-figure.ts';
import { fadeOutAndDestroy } from '../shared/fade-out.ts';
import type { PictureFrame } from '../battle/camera.ts';
import type { CrystalArt, CrystalBase } from '../battle/field-hooks.ts';
import { depthForY } from '../battle/geometry.ts';
import type { SceneryProp, SimGround } from '../battle/hooks.ts';
import type { BattleStart } from '../battle/modes/choose-mode.ts';
import type { RunPlan } from '../battle/modes/run-plan.ts';
import { monsterDef } from '../battle/monster-defs.ts';
import type { BattleUnit, NamedUnits } from '../battle/units.ts';
import { namePlanted, stopPlan } from '../story/telling/stop-run.ts';
import { StopStory } from '../story/telling/stop-story.ts';
import { FloorScene, type Backdrop } from './floor-scene.ts';
import { shardArt, shardBasin, shardPictures, sizeAt, stumpProp } from './story-props.ts';

/**
 * Plays a story stop on the mine's road and stands, with the captain planted before the fight. The
 * simulation gets its layout by name in simGround, while the drawing hooks read mineMap and
 * mineGround, so all of them must go on describing the same ground. groundUnits names the planted
 * captain, makes the story and adds the wolf, which leaves on the event of the last wave. Stumps
 * and the towers on them take their depth from one helper, iceStump.
 */
const captain = WATCH_ROSTER[0]!;
/**
 * Read twice: simGround plants the captain here and groundUnits names whoever stands here. Both
 * must mean the same stand.
 */
const captainsStand = { col: 0, row: 1 };
/** Every wave is at least as strong as this one. */
const hpFloor = 16;

export class SummitScene extends FloorScene {
  private stop!: StoryStop;
  private story: StopStory | undefined;

  constructor() {
    super('Summit');
  }

  override init(start: BattleStart = {}): void {
    // A missing or unknown id gives the last stop of the list, where StopScene takes the first.
    this.stop = stopById(start.stop) ?? STORY_STOPS.at(-1)!;
    this.story = undefined;
    super.init(start);
  }

  // --- The fight ---

  override runPlan(): RunPlan {
    // The empty benches come last, so they override whatever stopPlan brings. They agree with
    // totemSpots and hasTotemPlots, which offer no place for a totem.
    return {
      ...super.runPlan(),
      ...stopPlan(this, this.stop),
      benchTotems: [],
      benchStones: [],
    };
  }

  override simGround(): SimGround {
    return {
      layout: 'mine',
      lastBoss: this.stop.boss,
      hpFloor,
      planted: [{ ...captainsStand, ...memberBuild(captain), locked: true }],
    };
  }

  override groundUnits(): NamedUnits {
    const { stop } = this;
    namePlanted(this, captainsStand, captain.id);
    this.story = new StopStory(this, stop, {
      under: translate('{n} waves, and the thing at the end of them.', { n: stop.waves }),
      text: translate(
        'The road north is walked. The hum in the mountain has stopped, and the village will hear about it for years.',
      ),
    });
    // On equal names the later entry wins: the story's units replace the wolf, and the wolf
    // replaces a unit of the floor.
    return { ...super.groundUnits(), wolf: this.watchingWolf(), ...this.story.units };
  }

  override holdsClock(): boolean {
    return this.story?.beats.talking ?? false;
  }

  override onPlaced(cardId: string): void {
    this.story?.onPlaced(cardId);
  }

  /** He is gone the moment the last wave begins. */
  private watchingWolf(): BattleUnit {
    // He stands off the road's point, 40 to the right and 6 higher, and is sized for that row and
    // not for the road's. At y 485 depthScale gives 0.81, so a werewolf of scale 1 is drawn at
    // 0.17 * 0.81, about 0.138.
    const road = this.roadPoint(fieldEndX - 6, 0);
    const [x, y] = [road.x + 40, road.y - 6];
    const scale = 0.17 * (monsterDef('werewolf')?.scale ?? 1) * this.depthScale(y);
    const { view } = lateMonster(this, 'werewolf', { x, y, scale });
    // The figure sits in a layer of its own, so that it can fade out as a whole and take a
    // monster's depth at his row.
    const layer = this.layers.inWorld(this.add.container(0, 0, [view]).setDepth(this.monsterDepth(y)));
    return {
      onEvent: (event) => {
        // Waves are compared by number with the stop's count: in a stop of 12 waves he stays
        // through 11 and leaves when 12 begins.
        if (event.kind !== 'wave' || event.wave !== this.stop.waves) return;
        sfx.wave();
        fadeOutAndDestroy(this, layer, 260);
      },
      destroy: () => {},
    };
  }

  // --- The floor ---

  floorSpec(): RoadMap {
    return mineMap;
  }

  backdrop(): Backdrop {
    return { key: 'stop_summit', w: 1280, h: 715, scale: 1 };
  }

  /** The painting is a little lower than the world, and must still reach the screen's lower edge. */
  override pictureFrame(): PictureFrame {
    const { w, h } = this.backdrop();
    // The painting's corner comes from art, the same conversion that places the stumps, so the two
    // keep together.
    return { ...this.art({ x: 0, y: 0 }), w, h, topShare: 1, used: w };
  }

  totemSpots(): readonly ScreenPoint[] {
    return [];
  }

  override hasTotemPlots(): boolean {
    return false;
  }

  override ground(): Ground {
    return mineGround;
  }

  override groundPictures(): readonly string[] {
    return [...super.groundPictures(), mineGround.art, ...shardPictures];
  }

  override wardrobe(): boolean {
    return false;
  }

  private iceStump(stand: Stand): SceneryProp {
    // Only the point goes through art; the stand's own scale is put in after the spread. The
    // result's y is the picture's foot once the texture is loaded, and the stand's point before
    // that.
    return stumpProp(this, mineGround.art, { ...this.art(stand), scale: stand.scale });
  }

  override standProps(): readonly SceneryProp[] {
    return mineGround.stands.map((stand) => this.iceStump(stand));
  }

  override depthScale(y: number): number {
    // Rows at 350 and above get 0.62, rows at 620 and below get 1, with a straight line between:
    // 485 is halfway and gives 0.62 + 0.38 / 2 = 0.81.
    return sizeAt({ near: 620, far: 350, min: 0.62 }, y);
  }

  override towerDepth(row: number, col = 0): number {
    // Sorted by the foot of the stump and 0.002 over it. Orlen goes 0.001 under this value when he
    // hovers above a creature, which still leaves him over the stump's foot, so the step must stay
    // larger than his. An unknown stand counts as the first one.
    return depthForY(this.iceStump(standAt(mineGround, col, row) ?? mineGround.stands[0]!).y) + 0.002;
  }

  override monsterDepth(y: number): number {
    // Sorted as if it stood 40 lower. The crystal gets only 34, so at the same y the two do not
    // tie.
    return depthForY(y + 40);
  }

  override crystalDepth(y: number): number {
    return depthForY(y + 34);
  }

  override crystalArt(): CrystalArt {
    return shardArt;
  }

  override crystalBase(): CrystalBase {
    return shardBasin(118);
  }

  override crystalLook(): { scale: number; dy: number } {
    return { scale: GROUND_GEM.scale, dy: 0 };
  }
}
