// A player who works off the day's list from top to bottom, with whoever there is. They sell nobody.
import { roadHouseStand, sameStand, standsFor } from '../../../src/scenes/story/floors.ts';
import { bagIds, itemRefusal } from '../../../src/scenes/battle/control/bag.ts';
import { gearFor, gearSlots } from '../../../src/scenes/battle/gear/fitting.ts';
import { braziers, type Day } from '../../../src/scenes/story/rules/day.ts';
import { isTaken, openMissions } from '../../../src/scenes/story/rules/missions.ts';
import { houseGoods } from '../../../src/scenes/story/rules/works.ts';
import type { StandGroup, StoryMission } from '../../../src/tables/story/types.ts';
import { rosterKey, type Build } from '../../../src/td/content/creature.ts';
import { bagCount, bagSize, itemById } from '../../../src/td/content/items.ts';
import type { StandPlace } from '../../../src/td/content/road-maps.ts';
import {
  canAfford,
  houseChoices,
  recipeById,
  stockKinds,
  villageRules,
  walkerCost,
  type Stock,
  type StockKind,
} from '../../../src/td/content/village.ts';
import { standLit } from '../../../src/td/rules/ground/light.ts';
import { placeCost } from '../../../src/td/rules/orders/watch.ts';
import { totemKinOnBoard } from '../../../src/td/rules/watch/totem-bonus.ts';
import type { Idea } from '../player.ts';

/**
 * Takes only the first open mission, so later ones wait even when this one has nothing to order
 * just now. Nothing is remembered between calls: each step is worked out afresh from the board.
 */
export function workOffList(day: Day): Idea | undefined {
  const [job] = openMissions(day);
  return job && doJob(day, job);
}

function doJob(day: Day, job: StoryMission): Idea | undefined {
  const { board, config, tally } = day;
  const { rubble } = config.floor;
  switch (job.kind) {
    case 'set':
      return setHouse(day, job.resource);
    case 'make':
      return gather(day, job.resource);
    case 'walkers': {
      const meal = houseGoods(
        board,
        config.floor.houses!.findIndex(({ kind }) => kind === 'road'),
      );
      // Enough for all walkers still owed is gathered before anybody goes to the road house. At 5
      // a walker, with 3 of 8 gone, that is 5 * (8 - 3) = 25.
      const owed = walkerCost(meal)[meal] * (job.n - tally.walkers);
      return board.stock[meal] < owed ? gather(day, meal) : send(day, roadHouseStand(config));
    }
    case 'feast':
      return board.stock.food < villageRules.feastCost ? gather(day, 'food') : { kind: 'feast' };
    case 'forge-stone':
      return forge(day, 'stone');
    case 'stand-stone': {
      // A forged totem can only be stood with its kin on the board. Without them somebody new is
      // hired, and a stone is forged only while there is none at all.
      const totem = board.forged.find((def) => totemKinOnBoard(board, def));
      if (totem) return { kind: 'totem', totem: totem.id, slot: 0 };
      return board.forged.length > 0 ? hire(day, freeStand(day)) : forge(day, 'stone');
    }
    case 'craft-item':
      // A full bag has no room for a new item, so one is used up first.
      return bagCount(board.items) < bagSize ? forge(day, 'war-drum') : useItem(day);
    case 'use-item':
      return useItem(day) ?? forge(day, 'war-drum');
    case 'rubble': {
      // A road that is shut is cleared before anything else. Otherwise the steps are stone, then
      // somebody at the gate, then the rubble.
      const [road] = board.shut ?? [];
      if (road !== undefined) return { kind: 'rubble', road, clear: true };
      const gate = rubble!.roads[0]!;
      if (board.stock.stone < rubble!.stone) return gather(day, 'stone');
      return isTaken(day, gate.stand) ? { kind: 'rubble', road: gate.road } : send(day, gate.stand);
    }
    case 'light': {
      const stands = braziers(day).map(({ stand }) => stand);
      const dark = stands.find((stand) => !isTaken(day, stand));
      // All brazier stands are passed as kept, so lighting one never pulls away somebody who
      // stands at another.
      return dark && send(day, dark, stands);
    }
    case 'stand': {
      const groups: StandGroup[] = ['defense', 'work', 'forge'];
      // Each group is stood for by a stand that is already taken, or else by its first. All three
      // are kept, so filling the post of one group does not empty that of another.
      const posts = groups.flatMap((group) => {
        const stands = standsFor(config, group);
        return stands.find((stand) => isTaken(day, stand)) ?? stands[0]!;
      });
      return send(day, posts[groups.indexOf(job.at)]!, posts);
    }
    case 'place':
      return hire(day, freeStand(day));
    case 'level':
      return board.towers[0] ? { kind: 'upgrade', ...placeOf(board.towers[0]) } : hire(day, freeStand(day));
    case 'equip':
      return wear(day) ?? hire(day, freeStand(day));
    case 'rockfall':
      return undefined;
  }
}

/**
 * Leaves out the other fields of a tower, which would otherwise be spread into the order.
 */
const placeOf = ({ col, row }: StandPlace): StandPlace => ({ col, row });

const freeStand = (day: Day): StandPlace =>
  day.config.layout.stands.find((stand) => !isTaken(day, stand) && standLit(day.board, stand))!;

/**
 * The cheapest of those not yet standing whom the moonshards can pay for; nothing when there is
 * nobody like that.
 */
function hire({ board, bench }: Day, { col, row }: StandPlace): Idea | undefined {
  const standing = board.towers.map(rosterKey);
  const price = ({ parts }: Build): number => placeCost(parts);
  const [next] = bench
    .filter((build) => !standing.includes(rosterKey(build)) && price(build) <= board.moonshards)
    .toSorted((a, b) => price(a) - price(b));
  return next && { kind: 'place', col, row, ...next };
}

/** Somebody walks there, unless they are wanted where they are; or else somebody new is stood. */
function send(day: Day, to: StandPlace, kept: readonly StandPlace[] = []): Idea | undefined {
  if (isTaken(day, to)) return undefined;
  // Somebody new is hired only when everybody on the board is kept. If some are free but still
  // resting from a move, nothing is ordered and the player waits for them.
  const free = day.board.towers.filter((tower) => !kept.some((stand) => sameStand(stand, tower)));
  if (free.length === 0) return hire(day, to);
  const rested = free.find(({ moveRest }) => moveRest === 0);
  return rested && { kind: 'move', ...placeOf(rested), toCol: to.col, toRow: to.row };
}

/**
 * Callers use the result as an index, so some work house must offer these goods.
 */
const houseFor = ({ config }: Day, goods: StockKind): number =>
  config.floor.houses!.findIndex((house) => house.kind === 'work' && houseChoices(house).includes(goods));

function setHouse(day: Day, resource: StockKind): Idea | undefined {
  const house = houseFor(day, resource);
  // Nothing to order when the house already makes it, which lets `gather` go on to its second
  // step.
  return houseGoods(day.board, house) === resource ? undefined : { kind: 'make', house, resource };
}

/**
 * First the house is set, then somebody is sent to it. With both done this gives nothing, and the
 * stock is left to grow.
 */
const gather = (day: Day, goods: StockKind): Idea | undefined =>
  setHouse(day, goods) ?? send(day, day.config.floor.houses![houseFor(day, goods)]!.stand);

function forge(day: Day, id: string): Idea | undefined {
  const { stock } = day.board;
  const { cost } = recipeById(id)!;
  const short = (kind: keyof Stock): boolean => stock[kind] < cost[kind];
  // The first kind that falls short, in the order of `stockKinds`, is gathered. For a cost of 20
  // wood and 30 stone against a stock of 25 and 10, that is stone.
  return canAfford(stock, cost) ? { kind: 'craft', recipe: id } : gather(day, stockKinds.find(short)!);
}

function useItem({ board }: Day): Idea | undefined {
  const [tower] = board.towers;
  // Items aimed at a monster are passed over, and those for an Ombrel need a tower to go to.
  const item = bagIds(board).find((id) => {
    const { target } = itemById(id)!;
    return target !== 'monster' && (target !== 'ombrel' || tower) && !itemRefusal(itemById(id)!, board);
  });
  return item === undefined
    ? undefined
    : { kind: 'use', item, x: 300, lane: 0, ...(tower && placeOf(tower)) };
}

/**
 * One piece per call, for the first tower and slot that something in the store fits.
 */
function wear({ board }: Day): Idea | undefined {
  for (const tower of board.towers) {
    for (const slot of gearSlots) {
      const [piece] = gearFor(board.gear, tower, slot);
      if (piece) return { kind: 'equip', ...placeOf(tower), slot, gear: piece.id };
    }
  }
  return undefined;
}
