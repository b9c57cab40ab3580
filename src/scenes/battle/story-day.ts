// What only a day of the story changes about a fight: its village works, and its people walk on the road.
import type { Armature } from '../../ombrel/skeleton/armature.ts';
import type { StandPlace } from '../../td/content/road-maps.ts';
import type { CardKit } from './panels/card-kit.ts';
import type { RingAction } from './panels/ring-action.ts';
import type { CanvasPoint } from './points.ts';

export interface StoryDay {
  hornAllowed(): boolean;
  /** Only this stand and creature may be used now; null forbids every placement. */
  forcedPlace(): (StandPlace & { ombrel: string }) | null | undefined;
  /** The player wants to stand somebody whom `forcedPlace` does not allow. */
  placeRefused(): void;
  /** How many jobs keep the day from ending, now that its last wave is beaten. */
  jobsLeft(): number;
  /** What the results advise once the crystal has fallen. */
  lossAdvice(): readonly string[];

  /** So much of the top edge, right of the corner panel, is taken by the village's stock. */
  cornerRoom(): number;
  /** How far down the day's own instruction reaches from the top edge. */
  topTaken(): number;
  /** In interface units: where the trays along the bottom edge end, if they must leave the corner free. */
  bottomRowEnd(): number | undefined;
  /** More buttons for the crystal's ring, and what changes whenever they would look different. */
  crystalActions(): readonly RingAction[];
  ringSig(): string;

  /** A monster's figure has begun to die. True takes it over: the day then places it, and destroys it. */
  keepBody(slug: string, figure: Armature): boolean;
  /** Who of the village's people on the road is under a point. */
  walkerAt(point: CanvasPoint): number | undefined;
  walkerPoint(id: number): CanvasPoint | undefined;
  /** Fills its card; false when there is nothing to show. */
  walkerCard(id: number, kit: CardKit): boolean;
}
