// Where a mission or a step of the walkthrough is done: the places that the guide marks point at.
import type { StoryMission } from '../../../tables/story/types.ts';
import type { ScreenPoint, StandPlace } from '../../../td/content/road-maps.ts';
import { houseChoices } from '../../../td/content/village.ts';
import {
  forgeBadgeSpot,
  houseBadgeSpots,
  isHouseStand,
  lockSpot,
  nearCrossing,
  roadHouseStand,
  rockSpot,
  standsFor,
} from '../floors.ts';
import { braziers, type Day } from './day.ts';
import { hasBegun, isTaken } from './missions.ts';
import { currentStep, houseToFeed, senderToRaise, stepReached, waitingStep } from './walkthrough.ts';

export interface Targets {
  stumps?: readonly StandPlace[];
  /** Points of the floor's picture. */
  spots?: readonly ScreenPoint[];
  /** Something of which only the screen knows where it is. */
  thing?: 'horn' | 'items' | 'crystal';
}

/** Without a mission it is the closing row. */
export function jobTargets(day: Day, mission: StoryMission | undefined): Targets {
  const { config, board } = day;
  const { houses = [], rubble, rockfall } = config.floor;
  const defense = standsFor(config, 'defense');
  const free = defense.filter((stand) => !isTaken(day, stand));
  switch (mission?.kind) {
    case undefined:
      return { thing: 'horn' };
    case 'place':
      return { stumps: nearCrossing(config, free) };
    case 'stand':
      if (mission.at !== 'defense') return { stumps: standsFor(config, mission.at) };
      return { stumps: nearCrossing(config, free.length > 0 ? free : defense) };
    case 'set':
    case 'make': {
      const canMake = houses.map(
        (house) => house.kind === 'work' && houseChoices(house).includes(mission.resource),
      );
      return { spots: houseBadgeSpots(config).filter((_, house) => canMake[house]) };
    }
    case 'walkers':
      return { stumps: [roadHouseStand(config)] };
    case 'forge-stone':
    case 'craft-item':
      return { spots: [forgeBadgeSpot(config)] };
    case 'stand-stone':
      return { spots: config.totemSpots };
    case 'use-item':
      return { thing: 'items' };
    case 'equip':
    case 'level': {
      const fighters = board.towers.filter((tower) => !isHouseStand(config, tower));
      return { stumps: fighters.length > 0 ? fighters : board.towers };
    }
    case 'feast':
      return { thing: 'crystal' };
    case 'light':
      return {
        stumps: braziers(day)
          .filter(({ full }) => !full)
          .map(({ stand }) => stand),
      };
    case 'rubble':
      return { spots: rubble?.roads.map(({ stand }) => lockSpot(config, stand)) };
    case 'rockfall':
      return { spots: rockfall && [rockSpot(config, rockfall)] };
  }
}

/** What is marked unasked: the waiting step; after the walkthrough what its walkers need, or stumps that want somebody. */
export function guideTargets(day: Day): Targets {
  const { config } = day;
  const badgeOf = (house: number): Targets => ({ spots: houseBadgeSpots(config).slice(house, house + 1) });
  if (currentStep(day)) {
    const step = waitingStep(day);
    if (!step || !stepReached(day, step.id)) return {};
    return step.kind === 'set' ? badgeOf(step.house) : { stumps: [step.at] };
  }
  const farm = houseToFeed(day);
  if (farm !== undefined) return badgeOf(farm);
  const sender = senderToRaise(day);
  if (sender) return { stumps: [sender] };
  for (const mission of day.stop.missions) {
    if (mission.kind !== 'stand' || !hasBegun(day, mission)) continue;
    const stands = standsFor(config, mission.at);
    if (stands.some((stand) => isTaken(day, stand))) continue;
    return { stumps: mission.at === 'defense' ? nearCrossing(config, stands) : stands.slice(0, 1) };
  }
  return {};
}
