// A day of the story, on whichever floor its stop names. Without a stop it is the village green as an open road: the
// village works, but there are no missions and no last wave. The day's units are in `story/day`.
import { translate } from '../../../i18n/translate.ts';
import { isWayKnown } from '../../../net/device/journey.ts';
import { stopById } from '../../../tables/story/stops.ts';
import type { StoryStop } from '../../../tables/story/types.ts';
import { stockKinds } from '../../../td/content/village.ts';
import { sfx } from '../../../ui/audio.ts';
import { iconKey, resourceIconKey } from '../../../ui/drawing/keys.ts';
import { hudFrame } from '../../battle/camera.ts';
import { fieldWords, worldToScreen } from '../../battle/geometry.ts';
import type { SimGround } from '../../battle/hooks.ts';
import type { BattleStart } from '../../battle/modes/choose-mode.ts';
import type { RunPlan } from '../../battle/modes/run-plan.ts';
import type { CanvasPoint } from '../../battle/points.ts';
import type { LineKind } from '../../battle/speech/speech.ts';
import type { StoryDay } from '../../battle/story-day.ts';
import type { NamedUnits } from '../../battle/units.ts';
import { DayStory } from '../../story/day/day-story.ts';
import { Houses } from '../../story/day/houses.ts';
import { Rally, rallyFlagKey } from '../../story/day/rally.ts';
import { Rockfall } from '../../story/day/rockfall.ts';
import { Rubble } from '../../story/day/rubble.ts';
import { StockChip } from '../../story/day/stock.ts';
import { Walkers } from '../../story/day/walkers.ts';
import { groundConfig } from '../../story/floors.ts';
import { daySimGround, openDay } from '../../story/rules/day.ts';
import { lossAdvice } from '../../story/rules/loss-advice.ts';
import { lossOf } from '../../story/rules/loss.ts';
import { allowedPlacing, waitingStep } from '../../story/rules/walkthrough.ts';
import { namePlanted, stopPlan, watchCardId } from '../../story/telling/stop-run.ts';
import { FloorNight, floorNightPictures } from '../night/floor-night.ts';
import { EarthLook } from './earth-look.ts';

/** What the day's units show as soon as it opens. */
const dayPictures = [rallyFlagKey, ...stockKinds.map(resourceIconKey), ...['lock', 'unlock'].map(iconKey)];

/** How far up from the bottom edge the trays reach, in interface units. */
const trayReach = 120;

export class EarthScene extends EarthLook {
  private stop: StoryStop | undefined;
  /** The units that its hooks ask; there once the fight has been set up. */
  private own:
    | { story: DayStory | undefined; stock: StockChip; walkers: Walkers; night: FloorNight | undefined }
    | undefined;

  constructor() {
    super('Earth');
  }

  override init(start: BattleStart = {}): void {
    const stop = stopById(start.stop);
    this.stop = stop?.scene === 'Earth' ? stop : undefined;
    this.config = groundConfig(this.stop?.floor);
    this.painting = this.stop?.ground;
    this.own = undefined;
    super.init(start);
  }

  // --- The fight ---

  /** The server hears of a day only once it is held. Its totems are those forged during it. */
  override runPlan(): RunPlan {
    const own = { recorded: false, afflicted: false, spendsStones: false, benchStones: [], benchTotems: [] };
    return { ...super.runPlan(), ...own, ...(this.stop && stopPlan(this, this.stop)) };
  }

  override simGround(): SimGround {
    return daySimGround(this.stop);
  }

  override groundPictures(): readonly string[] {
    return [...super.groundPictures(), ...dayPictures, ...(this.stop?.night ? floorNightPictures : [])];
  }

  override groundUnits(): NamedUnits {
    const { stop, config } = this;
    if (stop && config.starts) namePlanted(this, config.starts, config.starts.who);
    const day = stop && openDay(stop, this.sim, { bench: this.benchCards, knowsWay: isWayKnown(stop.id) });
    const village = { battle: this, config, day };
    const story = day && new DayStory(village, day);
    const rockfall = config.floor.rockfall && new Rockfall(village, config.floor.rockfall);
    const lights = () => [story?.watcher, story?.fallen, rockfall].flatMap((unit) => unit?.light ?? []);
    const night = stop?.night && config.night ? new FloorNight(this, config.night, lights) : undefined;
    const [stock, walkers] = [new StockChip(village), new Walkers(village)];
    this.own = { story, stock, walkers, night };
    return {
      ...super.groundUnits(),
      stock,
      walkers,
      houses: new Houses(village),
      rally: new Rally(village),
      rubble: new Rubble(village),
      ...(rockfall && { rockfall }),
      ...(night && { night }),
      ...story?.units,
    };
  }

  // --- The story ---

  override readonly storyDay: StoryDay = {
    hornAllowed: () => {
      const story = this.own?.story;
      return !story || (!story.beats.talking && !waitingStep(story.day));
    },
    forcedPlace: () => {
      const story = this.own?.story;
      const allowed = story ? allowedPlacing(story.day) : 'free';
      if (allowed === 'free') return undefined;
      return allowed === 'none' ? null : { ...allowed.at, ombrel: watchCardId(allowed.who) };
    },
    placeRefused: () => {
      const story = this.own?.story;
      const hint = story && waitingStep(story.day)?.hint;
      if (hint && story.guide.isSaying(hint)) sfx.nope();
      else this.speech.refuse(hint ?? translate('Not yet: Brisket will say who goes where.'));
    },
    jobsLeft: () => this.own?.story?.jobsLeft.length ?? 0,
    lossAdvice: () => {
      const day = this.own?.story?.day;
      return day ? lossAdvice(day.stop, lossOf(day)) : [];
    },
    cornerRoom: () => this.own?.stock.room ?? 0,
    topTaken: () => this.own?.story?.guide.bannerFoot ?? 0,
    // A wide screen cuts the floor's lower edge, and the trays would lie over a shard in that corner.
    bottomRowEnd: () => {
      const { cornerFrom, floor } = this.config;
      if (cornerFrom === undefined) return undefined;
      const { x, y } = worldToScreen(cornerFrom, floor.crystal.y);
      return y > hudFrame.h - trayReach ? x : undefined;
    },
    crystalActions: () => (this.own ? [this.own.stock.feastAction] : []),
    ringSig: () => this.own?.stock.feastAction.why ?? '',
    keepBody: (slug, figure) => this.own?.story?.fallen.keep(slug, figure) ?? false,
    walkerAt: (point) => this.own?.walkers.walkerUnder(point),
    walkerPoint: (id) => this.own?.walkers.pointOf(id),
    walkerCard: (id, card) => this.own?.walkers.fillCard(id, card) ?? false,
  };

  override holdsClock(): boolean {
    return this.own?.story?.holdsClock ?? false;
  }

  override isWaveHeld(): boolean {
    const story = this.own?.story;
    return story !== undefined && waitingStep(story.day) !== undefined;
  }

  /**
   * Orlen fetches moonshards all day long: that must not push away what is being read. On a small screen a toast also
   * lies over the floor's upper edge.
   */
  override sayAloud(text: string, kind: LineKind): string | undefined {
    return kind === 'moonshards' && (fieldWords() > 1 || this.speech.hasToast) ? undefined : text;
  }

  override torchSpot(torch: number): CanvasPoint | undefined {
    return this.own?.night?.torchSpot(torch);
  }
}
