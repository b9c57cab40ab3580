// What the scripted player does with the village: it sets the houses to what is short, forges, and piles rubble.
import { walkersMeal, wavesBeaten, type Day } from '../../../src/scenes/story/rules/day.ts';
import { openMissions } from '../../../src/scenes/story/rules/missions.ts';
import {
  feastBlock,
  houseGoods,
  houseInterval,
  recipeReady,
  rubbleBlock,
  totemCap,
} from '../../../src/scenes/story/rules/works.ts';
import type { StoryMission } from '../../../src/tables/story/types.ts';
import {
  houseChoices,
  recipeById,
  stockKinds,
  stockOf,
  villageRules,
  type Recipe,
  type Stock,
} from '../../../src/td/content/village.ts';
import { crystalMaxHp } from '../../../src/td/rules/village/crystal.ts';
import { towerAt } from '../../../src/td/state/records.ts';
import type { Idea } from '../player.ts';
import type { Plan } from './plans.ts';

/** From so many waves before the last, stone is put by for the rockfall. */
const rockfallLead = 3;
/** From so many waves before a boss, eggs come first. */
const bossLead = 2;

export const isOpen = (day: Day, kind: StoryMission['kind']): boolean =>
  openMissions(day).some((mission) => mission.kind === kind);

export const workVillage = (day: Day, plan: Plan): Idea | undefined =>
  workRubble(day, plan) ?? forge(day, plan) ?? feast(day) ?? setHouses(day, plan);

/** Eggs for the next boss first: what a mission wants forged can wait until the waves are beaten. */
function nextRecipe(day: Day, { eggs = 3, totemsFrom = Infinity, lacks }: Plan): Recipe | undefined {
  const { board, stop } = day;
  const hasRoom = !lacks?.has('totems') && board.forged.length < totemCap(board);
  const totemFirst = hasRoom && board.wave >= totemsFrom && board.wave % 10 < 10 - bossLead;
  const wantsEgg = (board.items['thunder-egg'] ?? 0) < eggs;
  if (!wavesBeaten(stop, board) && wantsEgg && !totemFirst) return recipeById('thunder-egg');
  if (isOpen(day, 'craft-item') || isOpen(day, 'use-item')) return recipeById('war-drum');
  return hasRoom ? recipeById('stone') : undefined;
}

function stoneKept(day: Day): number {
  const { rockfall } = day.config.floor;
  return rockfall && isOpen(day, 'rockfall') && day.board.wave >= day.stop.waves - rockfallLead
    ? rockfall.stone
    : 0;
}

function forge(day: Day, plan: Plan): Idea | undefined {
  const recipe = nextRecipe(day, plan);
  if (!recipe) return undefined;
  const isSpare = day.board.stock.stone - recipe.cost.stone >= stoneKept(day);
  return isSpare && recipeReady(day.board, recipe) ? { kind: 'craft', recipe: recipe.id } : undefined;
}

function feast(day: Day): Idea | undefined {
  const { board } = day;
  const isWanted = isOpen(day, 'feast') || board.crystalHp * 2 < crystalMaxHp(board);
  return isWanted && !feastBlock(board, day) ? { kind: 'feast' } : undefined;
}

/** What the store should hold. */
function wantedStock(day: Day, plan: Plan): Stock {
  const wanted = stockOf(nextRecipe(day, plan)?.cost ?? {});
  wanted.stone += stoneKept(day);
  if (isOpen(day, 'walkers') || isOpen(day, 'feast')) wanted.food += villageRules.feastCost;
  const { wave, walkers } = day.board;
  if (wave >= (plan.walkersFrom ?? Infinity))
    wanted.food += 2 * villageRules.walkerCost.food * (villageRules.cap - walkers.length);
  if (isOpen(day, 'rubble')) wanted.stone += day.config.floor.rubble?.stone ?? 0;
  return wanted;
}

/** A house that has just made a batch turns to whatever is shortest, counting what the others are bringing. */
function setHouses(day: Day, plan: Plan): Idea | undefined {
  const { board, config, stop } = day;
  const worked = (config.floor.houses ?? []).flatMap((house, index) => {
    const worker = towerAt(board, house.stand.col, house.stand.row);
    return house.kind === 'work' && worker ? { house, index, worker } : [];
  });
  const wanted = wantedStock(day, plan);
  // At the end the houses stay as the missions want them, in the missions' order.
  const asked = wavesBeaten(stop, board)
    ? stop.missions.flatMap((mission) => (mission.kind === 'set' ? mission.resource : []))
    : [];
  const meal = walkersMeal(day);
  let farms = wavesBeaten(stop, board) ? 0 : (plan.farms ?? 0);
  for (const [place, { house, index, worker }] of worked.entries()) {
    if (houseChoices(house).includes(meal) && farms-- > 0) {
      if (houseGoods(board, index) === meal) continue;
      return { kind: 'make', house: index, resource: meal };
    }
    if (houseInterval(house, worker.level) - board.houseTimers[index]! > 20) continue;
    const short = stockOf(wanted);
    for (const kind of stockKinds) short[kind] -= board.stock[kind];
    for (const other of worked) if (other.index !== index) short[houseGoods(board, other.index)] -= 20;
    const [shortest] = [...houseChoices(house)].sort((a, b) => short[b] - short[a]);
    // Food is never too much: the walkers of the last waves live on what was put by.
    const hasEnough =
      wanted[shortest!] <= board.stock[shortest!] &&
      houseChoices(house).includes('food') &&
      !plan.lacks?.has('food');
    const resource = asked[place] ?? (hasEnough ? 'food' : shortest!);
    if (resource !== houseGoods(board, index)) return { kind: 'make', house: index, resource };
  }
  return undefined;
}

/** Shuts what can be shut. Where a mission wants more piles than that, one is cleared to be piled again. */
function workRubble(day: Day, { lacks }: Plan): Idea | undefined {
  const { board, stop } = day;
  const { floor } = day.config;
  if (lacks?.has('roads')) return undefined;
  if (!floor.rubble || board.stock.stone - stoneKept(day) < floor.rubble.stone) return undefined;
  const open = floor.rubble.roads.find(
    ({ road }) => !board.shut?.includes(road) && !rubbleBlock(board, floor, road),
  );
  if (open) return { kind: 'rubble', road: open.road };
  const [road] = board.shut ?? [];
  return road !== undefined && wavesBeaten(stop, board) && isOpen(day, 'rubble')
    ? { kind: 'rubble', road, clear: true }
    : undefined;
}
