// The village's works, asked before a command is sent: what can be made, and why something cannot be done yet.
import { translate } from '../../../i18n/translate.ts';
import { groundById, totemPlots } from '../../../td/content/grounds.ts';
import { bagCount, bagSize } from '../../../td/content/items.ts';
import type { House, RoadMap, ScreenPoint } from '../../../td/content/road-maps.ts';
import { sortieDrawPoint, sortieLastIndex, sortieLength, toScreenY } from '../../../td/content/roads.ts';
import {
  canAfford,
  forgeCap,
  houseChoices,
  stockKinds,
  trainInterval,
  villageRules,
  workInterval,
  type Recipe,
  type StockKind,
} from '../../../td/content/village.ts';
import { boardRoadMap } from '../../../td/rules/ground/board-ground.ts';
import { rubbleRefusal } from '../../../td/rules/ground/rubble.ts';
import { lastBossMonster } from '../../../td/rules/horde/last-boss.ts';
import { crystalMaxHp } from '../../../td/rules/village/crystal.ts';
import { towerAt, type Board, type SimState } from '../../../td/state/records.ts';
import { wavesBeaten, type Day } from './day.ts';
import { openMissions } from './missions.ts';

// --- Houses and the forge --------------------------------------------------------------------------------

/** Fish is only spoken of where it can be caught. */
export function shownResources({ houses = [] }: RoadMap): StockKind[] {
  const hasFish = houses.some((house) => house.kind === 'work' && houseChoices(house).includes('fish'));
  return stockKinds.filter((kind) => kind !== 'fish' || hasFish);
}

export const mealsOf = (map: RoadMap, house: House): StockKind[] =>
  houseChoices(house).filter((kind) => shownResources(map).includes(kind));

/** What a work house makes, or what the road house feeds its walkers on. */
export const houseGoods = (board: Board, house: number): StockKind =>
  stockKinds.find((kind) => kind === board.houseMakes[house]) ?? 'food';

/** Ticks between two batches or two walkers. */
export const houseInterval = (house: House, level: number): number =>
  house.kind === 'work' ? workInterval(level) : trainInterval(level);

export const totemCap = (board: Board): number => forgeCap(totemPlots(groundById(board.layout)));

/** Why the forge cannot make it now, as its button says it. */
export function recipeBlock(board: Board, { cost, makes }: Recipe): string | undefined {
  if (!canAfford(board.stock, cost)) return translate('Not enough');
  if (makes.kind === 'item') return bagCount(board.items) < bagSize ? undefined : translate('Bag is full');
  return board.forged.length < totemCap(board) ? undefined : translate('Every plot has a totem');
}

export const recipeReady = (board: Board, recipe: Recipe): boolean =>
  recipeBlock(board, recipe) === undefined;

/** How many houses of a kind are worked and set to these goods. */
function housesOn(board: Board, kind: House['kind'], goods: StockKind): number {
  const houses = boardRoadMap(board)?.houses ?? [];
  return houses.filter(
    ({ kind: its, stand }, house) =>
      its === kind && houseGoods(board, house) === goods && towerAt(board, stand.col, stand.row),
  ).length;
}

/** How many worked houses make it. */
export const farmsFor = (board: Board, goods: StockKind): number => housesOn(board, 'work', goods);

/** The next thing to do for more of it. Waiting helps only where somebody is making it. */
function howToGet(board: Board, goods: StockKind): string {
  if (farmsFor(board, goods) > 0) return translate('The house that makes it needs longer.');
  const houses = boardRoadMap(board)?.houses ?? [];
  return houses.some(({ kind }, house) => kind === 'work' && houseGoods(board, house) === goods)
    ? translate('Put somebody on the stump of a house that makes it.')
    : translate('No house makes any now. Tap the badge beside one, and choose it there.');
}

export function feastBlock(board: Board, day: Day | undefined): string | undefined {
  const n = villageRules.feastCost;
  if (board.stock.food < n) {
    // While walkers are sent on it, the store never fills.
    return farmsFor(board, 'food') > 0 && housesOn(board, 'road', 'food') > 0
      ? translate(
          'A feast takes {n} food, and the walkers eat first. Keep the stump by the forge empty for a while.',
          { n },
        )
      : `${translate('A feast takes {n} food.', { n })} ${howToGet(board, 'food')}`;
  }
  // After the last wave nothing can hurt the crystal any more, and a day that asks for a feast must still end.
  const isOwed =
    day && wavesBeaten(day.stop, board) && openMissions(day).some(({ kind }) => kind === 'feast');
  if (isOwed || board.crystalHp < crystalMaxHp(board)) return undefined;
  return translate('The crystal is whole. Keep the food for when it is hurt.');
}

// --- On the road -----------------------------------------------------------------------------------------

/** How far up their way the walkers go. */
export const rallyNow = (board: Board, map: RoadMap): number =>
  Math.min(sortieLastIndex(map), board.rally ?? sortieLength(map));

export function rallyPoint(map: RoadMap, distance: number): ScreenPoint {
  const { x, y } = sortieDrawPoint(map, distance);
  return { x, y: toScreenY(map, y) };
}

/** The distance along the walkers' way that comes closest to a point of the picture. */
export function rallyNearest(map: RoadMap, to: ScreenPoint): number {
  let nearest = { distance: 0, gap: Infinity };
  for (let distance = 0; distance <= sortieLastIndex(map); distance += 2) {
    const { x, y } = rallyPoint(map, distance);
    const gap = Math.hypot(x - to.x, y - to.y);
    if (gap < nearest.gap) nearest = { distance, gap };
  }
  return nearest.distance;
}

/** Nothing for a road that is shut already: that one can always be opened. */
export function rubbleBlock(board: Board, map: RoadMap, road: number): string | undefined {
  if (!map.rubble) return translate('Not here.');
  switch (rubbleRefusal(board, map, road)) {
    case 'nobody':
      return translate('Put an Ombrel on the rune stone beside this road first.');
    case 'last':
      return translate('One road has to stay open, or they will go through the rubble instead.');
    case 'stone':
      return `${translate('Rubble takes {n} stone.', { n: map.rubble.stone })} ${howToGet(board, 'stone')}`;
    case 'walking':
      return translate('Something is still coming down that road. Let it pass first.');
    default:
      return undefined;
  }
}

export function rockfallBlock(state: SimState, board: Board, { rockfall }: RoadMap): string | undefined {
  if (!rockfall) return translate('Not here.');
  if (board.rockfalls !== undefined) return translate('The rocks have fallen already.');
  if (!towerAt(board, rockfall.stand.col, rockfall.stand.row)) {
    return translate('Put an Ombrel on the stump beside the rocks first.');
  }
  if (board.stock.stone < rockfall.stone) {
    return `${translate('The rockfall takes {n} stone.', { n: rockfall.stone })} ${howToGet(board, 'stone')}`;
  }
  return lastBossMonster(state, board)
    ? undefined
    : translate('Keep the rocks for the last boss: they fall on nothing else.');
}
