// A player who does what the day's lines ask for once they are spoken, and besides that only what everybody does
// unasked: it buys whatever is cheapest, wakes the fallen and throws its eggs at bosses.
import { isHouseStand, sameStand } from '../../../src/scenes/story/floors.ts';
import { wavesBeaten, type Day } from '../../../src/scenes/story/rules/day.ts';
import {
  houseGoods,
  rallyNow,
  recipeReady,
  rockfallBlock,
  rubbleBlock,
} from '../../../src/scenes/story/rules/works.ts';
import { rosterKey } from '../../../src/td/content/creature.ts';
import type { Stand } from '../../../src/td/content/grounds.ts';
import { topCrystalLevel } from '../../../src/td/content/top-levels.ts';
import {
  recipeById,
  stockKinds,
  stockOf,
  type Recipe,
  type Stock,
  type StockKind,
} from '../../../src/td/content/village.ts';
import { memberBuild, type WatchMember } from '../../../src/td/content/watch.ts';
import { hashSeed } from '../../../src/td/rng.ts';
import { standLit } from '../../../src/td/rules/ground/light.ts';
import { placeCost, towerReviveCost } from '../../../src/td/rules/orders/watch.ts';
import { crystalUpgradeCost } from '../../../src/td/rules/village/crystal.ts';
import { totemKinOnBoard } from '../../../src/td/rules/watch/totem-bonus.ts';
import { towerAt, type Board } from '../../../src/td/state/records.ts';
import { creatureAndTotemRaises, surgeInCrowd, wearGear, type Idea } from '../player.ts';
import { workOffList } from './last-jobs.ts';
import type { DayPlayer } from './play-stop.ts';
import { ordersSoFar, type ForgeWish, type HouseWork, type Orders } from './spoken.ts';

/** Ticks between two orders. */
const pause = 30;

/** Whom they like and where they put them, as long as nobody has said so, is up to `taste`. */
export const listener =
  (taste: string): DayPlayer =>
  (day, bench) => {
    const { stop, board, state } = day;
    // `playStop` asks on every tenth tick while the clock runs, so two of three askings end here.
    if (state.tick % pause !== 0) return undefined;
    if (wavesBeaten(stop, board)) return workOffList(day);
    const orders = ordersSoFar(stop, board.wave);
    // The first of these with something to do takes the turn. Whoever is next to stand is only
    // worked out when neither the fight nor the village has an order.
    return (
      fight(day, orders) ??
      workVillage(day, orders) ??
      spend(day, orders, nextToStand(day, orders, bench, taste)) ??
      (orders.surges ? surgeInCrowd(board) : undefined) ??
      (orders.gear ? wearGear(board) : undefined)
    );
  };

// --- The fight -------------------------------------------------------------------------------------------

function fight({ state, board, config }: Day, { rocks, bolt }: Orders): Idea | undefined {
  if (rocks && !rockfallBlock(state, board, config.floor)) return { kind: 'rockfall' };
  // What the ward holds is taken off first. Of 800 health an eighth is 100, so a boss at 300 with
  // 220 of ward has 80 left and gets no egg.
  const boss = board.monsters.find(
    ({ boss, x, hp, maxHp, wardHp = 0 }) => boss && x < 300 && hp - wardHp > maxHp / 8,
  );
  if (boss && board.items['thunder-egg'])
    return { kind: 'use', item: 'thunder-egg', x: boss.x, lane: boss.lane, monster: boss.id };
  const isBoltReady = bolt && board.crystalLevel === topCrystalLevel && board.rapidCd === 0;
  return isBoltReady && board.monsters.length > 0 ? { kind: 'crystal', what: 'rapid' } : undefined;
}

// --- The village -----------------------------------------------------------------------------------------

function workVillage(day: Day, orders: Orders): Idea | undefined {
  const { board, config } = day;
  const { rubble } = config.floor;
  // Compared with undefined, since 0 would be a place for the flag like any other.
  if (orders.flag !== undefined && rallyNow(board, config.floor) !== orders.flag)
    return { kind: 'rally', d: orders.flag };

  const kept = stoneKept(day, orders);
  const recipe = nextRecipe(board, orders);
  // The reserve comes on top of the price: a recipe of 30 stone with 40 kept waits for 70.
  // Shutting a road below keeps to the same rule.
  if (recipe && recipeReady(board, recipe) && board.stock.stone >= recipe.cost.stone + kept)
    return { kind: 'craft', recipe: recipe.id };

  const open = rubble?.roads.find(
    ({ road }) => !board.shut?.includes(road) && !rubbleBlock(board, config.floor, road),
  );
  if (orders.shutRoad && open && board.stock.stone >= rubble!.stone + kept)
    return { kind: 'rubble', road: open.road };

  const wanted = stockOf(recipe?.cost ?? {});
  // Counted as wanted too, or the houses would stop short of the reserve and the craft above could
  // wait for good.
  wanted.stone += kept;
  return setHouses(day, orders, wanted);
}

/** For the rocks, once all totems are made. */
function stoneKept({ board, config }: Day, { rocks, forge = [] }: Orders): number {
  // Also true when no totems were asked for. The reserve is dropped as soon as `board.rockfalls`
  // is set.
  const hasTotems = !forge.some((wish) => 'totems' in wish && isOpen(board, wish));
  return rocks && hasTotems && board.rockfalls === undefined ? config.floor.rockfall!.stone : 0;
}

function nextRecipe(board: Board, { forge = [] }: Orders): Recipe | undefined {
  // Wishes are met strictly in order: a later one waits until all before it are fulfilled.
  const next = forge.find((wish) => isOpen(board, wish));
  return next && recipeById('totems' in next ? 'stone' : 'thunder-egg');
}

function isOpen({ items, itemsUsed, forged }: Board, wish: ForgeWish): boolean {
  if ('totems' in wish) return forged.length < wish.totems;
  const inBag = items['thunder-egg'] ?? 0;
  // `eggs` counts those already thrown, `eggsKept` only those in the bag. With one thrown and two
  // in the bag, a wish for 3 `eggs` is done, but one for 3 `eggsKept` wants another.
  return 'eggs' in wish ? inBag + (itemsUsed['thunder-egg'] ?? 0) < wish.eggs : inBag < wish.eggsKept;
}

/** Unasked, the first house makes what the forge shows in red. */
function setHouses(day: Day, { houses = ['red'] }: Orders, wanted: Stock): Idea | undefined {
  const { board, config } = day;
  // The place in the list is the number of the house. Houses with nobody at them are skipped, and
  // the first that must change takes the one order.
  for (const [house, work] of houses.entries()) {
    const { stand, makes: usual = houseGoods(board, house) } = config.floor.houses![house]!;
    if (!towerAt(board, stand.col, stand.row)) continue;
    const resource = goodsFor(day, work, wanted, { now: houseGoods(board, house), usual });
    if (resource !== houseGoods(board, house)) return { kind: 'make', house, resource };
  }
  return undefined;
}

function goodsFor(
  { board, tally }: Day,
  work: HouseWork,
  wanted: Stock,
  { now, usual }: { now: StockKind; usual: StockKind },
): StockKind {
  // Goes by what was made, not by what is in stock, so spending stone does not turn the house back
  // from food.
  if (work === 'food after 50 stone') return tally.made.stone < 50 ? 'stone' : 'food';
  if (work !== 'red') return work;
  const isShort = (kind: StockKind): boolean => board.stock[kind] < wanted[kind];
  // A house stays with its goods until they suffice, so it does not flip between two shortages.
  // With 30 wood and 30 stone wanted, 10 and 20 in stock, and stone being made, it reaches 30
  // stone before it turns to wood.
  return isShort(now) ? now : (stockKinds.find(isShort) ?? usual);
}

// --- Moonshards ------------------------------------------------------------------------------------------

type Placing = Idea & { kind: 'place' };

function nextToStand(
  { board, config }: Day,
  { posts = [], housesFirst, fromTop }: Orders,
  bench: readonly WatchMember[],
  taste: string,
): Placing | undefined {
  // Hashed from the taste and the key alone, so the same listener has the same likes on every
  // call.
  const whim = (key: string): number => hashSeed(`${taste} ${key}`);
  // Earlier numbers outweigh later ones, and lower goes first. A stand that no post names ranks
  // behind all that are named: with three posts these get 0 to 2 and the others 3. Taste only
  // settles what is still equal.
  const rank = (stand: Stand): number[] => {
    const post = posts.findIndex((post) => sameStand(post, stand));
    return [
      housesFirst && isHouseStand(config, stand) ? 0 : 1,
      post < 0 ? posts.length : post,
      fromTop ? stand.y : 0,
      whim(`${stand.col},${stand.row}`),
    ];
  };
  const standing = board.towers.map(rosterKey);
  const waiting = bench
    .filter((member) => !standing.includes(rosterKey(memberBuild(member))))
    .sort((a, b) => whim(a.id) - whim(b.id));
  const stands = config.layout.stands
    .filter((stand) => !towerAt(board, stand.col, stand.row) && standLit(board, stand))
    .sort((a, b) => compare(rank(a), rank(b)));
  for (const stand of stands) {
    const who = posts.find((post) => sameStand(post, stand))?.who;
    // A named stand waits for its own member, and a member named for some post is not put on an
    // unnamed stand. A stand that nobody fits is passed over for the next.
    const member = waiting.find(({ id }) => (who ? id === who : !posts.some((post) => post.who === id)));
    if (member) return { kind: 'place', col: stand.col, row: stand.row, ...memberBuild(member) };
  }
  return undefined;
}

/** By the first number in which they differ. */
function compare(a: readonly number[], b: readonly number[]): number {
  // Both lists must be of the same length. For 1, 0, 5 and 1, 2, 0 the second numbers decide, with
  // 0 - 2 = -2, so the first list goes ahead.
  const differs = a.findIndex((value, place) => value !== b[place]);
  return differs < 0 ? 0 : a[differs]! - b[differs]!;
}

/** Whatever is cheapest, unless something was to come first: then it is saved for. */
function spend({ board, config }: Day, orders: Orders, next: Placing | undefined): Idea | undefined {
  // When the price is not met this gives nothing, and as the callers below return at once, nothing
  // cheaper is bought meanwhile: that is how saving works.
  const buy = (cost: number, idea: Idea): Idea | undefined => (board.moonshards >= cost ? idea : undefined);

  const fallen = board.towers.find(({ deadTicks }) => deadTicks > 0);
  if (fallen)
    return buy(towerReviveCost(fallen.level), { kind: 'towerRevive', col: fallen.col, row: fallen.row });
  if (orders.crystalFirst && board.crystalLevel < topCrystalLevel)
    return buy(crystalUpgradeCost(board.crystalLevel), { kind: 'crystal', what: 'upgrade' });
  const totem = board.forged.find(
    (def) => totemKinOnBoard(board, def) && !board.totems.some((standing) => standing.def.id === def.id),
  );
  if (totem) return buy(totem.cost, { kind: 'totem', totem: totem.id, slot: board.totems.length });
  // Standing somebody goes ahead of levels only if the orders say so; otherwise it competes on
  // price below.
  const comesFirst = next && (orders.standsFirst || (orders.housesFirst && isHouseStand(config, next)));
  if (comesFirst) return buy(placeCost(next.parts), next);

  const offers = next ? [{ cost: placeCost(next.parts), idea: next }] : [];
  // With 60 moonshards, a placing at 80 and a level at 50, the level is bought. If even the
  // cheapest is too dear, so is everything else.
  const [cheapest] = [...offers, ...creatureAndTotemRaises(board)].sort((a, b) => a.cost - b.cost);
  return cheapest && buy(cheapest.cost, cheapest.idea);
}
