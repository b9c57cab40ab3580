// Where a mission or a step of the walkthrough is done: the places that the guide marks point at.
import type { StoryMission } from '../../../tables/story/types.ts';
import type { ScreenPoint, StandPlace } from '../../../td/content/road-maps.ts';
import {
  houseChoices,
  recipes,
  stockKinds,
  stockOf,
  villageRules,
  walkerCost,
  type Recipe,
  type Stock,
  type StockKind,
} from '../../../td/content/village.ts';
import { bagIds } from '../../battle/control/bag.ts';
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
import { bittenInDark, braziers, walkersMeal, type Day } from './day.ts';
import { hasBegun, isTaken } from './missions.ts';
import { currentStep, houseToFeed, senderToRaise, stepReached, waitingStep } from './walkthrough.ts';
import { farmsFor, houseGoods } from './works.ts';

export interface Targets {
  stumps?: readonly StandPlace[];
  /** Points of the floor's picture. */
  spots?: readonly ScreenPoint[];
  /** Something of which only the screen knows where it is. */
  thing?: 'horn' | 'items' | 'crystal';
}

/** Where the job is done, or what it lacks is to be had. Without a mission it is the closing row. */
export function jobTargets(day: Day, mission: StoryMission | undefined): Targets {
  const { config, board } = day;
  const { rubble, rockfall } = config.floor;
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
      return { spots: badgesFor(day, mission.resource) };
    case 'make':
      return sourceOf(day, mission.resource);
    case 'walkers': {
      const sender = roadHouseStand(config);
      const meal = walkerCost(walkersMeal(day));
      return (isTaken(day, sender) ? shortage(day, meal) : undefined) ?? { stumps: [sender] };
    }
    case 'forge-stone':
      return forgeTargets(day, 'stone');
    case 'craft-item':
      return forgeTargets(day, 'item');
    case 'stand-stone':
      return board.forged.length > 0 ? { spots: config.totemSpots } : forgeTargets(day, 'stone');
    case 'use-item':
      return bagIds(board).length > 0 ? { thing: 'items' } : forgeTargets(day, 'item');
    case 'equip':
    case 'level': {
      const fighters = board.towers.filter((tower) => !isHouseStand(config, tower));
      return { stumps: fighters.length > 0 ? fighters : board.towers };
    }
    case 'feast':
      return shortage(day, stockOf({ food: villageRules.feastCost })) ?? { thing: 'crystal' };
    case 'light':
      return {
        stumps: braziers(day)
          .filter(({ full }) => !full)
          .map(({ stand }) => stand),
      };
    case 'rubble': {
      if (!rubble) return {};
      const stands = rubble.roads.map(({ stand }) => stand);
      const kept = stands.filter((stand) => isTaken(day, stand));
      if (kept.length === 0) return { stumps: stands };
      const locks = kept.map((stand) => lockSpot(config, stand));
      return shortage(day, stockOf({ stone: rubble.stone })) ?? { spots: locks };
    }
    case 'rockfall':
      if (!rockfall) return {};
      if (!isTaken(day, rockfall.stand)) return { stumps: [rockfall.stand] };
      return shortage(day, stockOf({ stone: rockfall.stone })) ?? { spots: [rockSpot(config, rockfall)] };
  }
}

/** The anvil, once there is something to forge with. */
function forgeTargets(day: Day, kind: Recipe['makes']['kind']): Targets {
  const anvil = { spots: [forgeBadgeSpot(day.config)] };
  const ways = recipes
    .filter(({ makes }) => makes.kind === kind)
    .map(({ cost }) => shortage(day, cost) ?? anvil);
  return ways.includes(anvil) ? anvil : ways[0]!;
}

/** Where the goods come from that the store is short of and nobody makes. What somebody makes only needs time. */
function shortage(day: Day, cost: Stock): Targets | undefined {
  const { board } = day;
  const missing = stockKinds.find((kind) => board.stock[kind] < cost[kind] && farmsFor(board, kind) === 0);
  return missing && sourceOf(day, missing);
}

/** The stump of a house that makes them and has nobody to work it, or else the badges that set a house to them. */
function sourceOf(day: Day, goods: StockKind): Targets {
  const { board, config } = day;
  const { houses = [] } = config.floor;
  const idle = houses.filter(
    ({ kind, stand }, house) => kind === 'work' && houseGoods(board, house) === goods && !isTaken(day, stand),
  );
  return farmsFor(board, goods) === 0 && idle.length > 0
    ? { stumps: idle.map(({ stand }) => stand) }
    : { spots: badgesFor(day, goods) };
}

function badgesFor({ config }: Day, goods: StockKind): ScreenPoint[] {
  const { houses = [] } = config.floor;
  const canMake = houses.map((house) => house.kind === 'work' && houseChoices(house).includes(goods));
  return houseBadgeSpots(config).filter((_, house) => canMake[house]);
}

/**
 * What is marked unasked: the waiting step; after the walkthrough what would light the crystal, what its walkers need,
 * or stumps that want somebody.
 */
export function guideTargets(day: Day): Targets {
  const { config } = day;
  const badgeOf = (house: number): Targets => ({ spots: houseBadgeSpots(config).slice(house, house + 1) });
  if (currentStep(day)) {
    const step = waitingStep(day);
    if (!step || !stepReached(day, step.id)) return {};
    return step.kind === 'set' ? badgeOf(step.house) : { stumps: [step.at] };
  }
  const dark = bittenInDark(day);
  if (dark === 'tooFar') return { stumps: config.crystalWatch };
  if (dark === 'keeperFell') return { stumps: day.board.towers.filter(({ deadTicks }) => deadTicks > 0) };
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
