// The village beside the road: its store, its houses, the walkers it sends out and what its forge makes.
import { frozen } from './frozen.ts';
import type { ItemId } from './items.ts';
import type { House, RoadMap, StockKind } from './road-maps.ts';
import { sortieDrawPoint, sortiePoint, type GroundPoint } from './roads.ts';
import { hpGrowthPct } from './waves.ts';

export const stockKinds = ['food', 'wood', 'stone', 'fish'] as const satisfies readonly StockKind[];
export type { StockKind };

/** What the village has in store, or what something costs it. */
export type Stock = Record<StockKind, number>;

/** Distances are ground units, times are ticks. */
export const villageRules = frozen({
  /** What a work house adds to the store each time. */
  workYield: 5,
  workEvery: 100,
  /** Ticks less for each level of whoever works the house. */
  workStep: 8,
  workMin: 40,
  walkerCost: stockOf({ food: 20 }),
  roadEvery: 150,
  roadStep: 12,
  roadMin: 60,
  /** The most walkers alive at once. */
  cap: 5,
  /** How far to either side of the way a walker keeps. */
  spread: 24,
  /** The distance over which it gets there. */
  drift: 60,
  speed: 4,
  /** How far a walker strikes. */
  reach: 40,
  /** From how far a monster bites a walker. */
  contact: 40,
  hp: 6000,
  cooldown: 10,
  /** The share of its creature's strength that a walker carries. */
  copyPct: 80,
  /** A creature gains a level each time its house has worked so often. */
  trainEvery: 6,
  feastCost: 40,
  /** The share of the crystal that a feast mends. */
  feastPct: 10,
  /** Walker health for each further level of its creature. */
  levelPct: 10,
});

// The store

export function emptyStock(): Stock {
  return { food: 0, wood: 0, stone: 0, fish: 0 };
}

export function stockOf(partial: Partial<Stock>): Stock {
  return { ...emptyStock(), ...partial };
}

export function canAfford(stock: Stock, cost: Stock): boolean {
  return stockKinds.every((kind) => stock[kind] >= cost[kind]);
}

// Houses. Levels are those of the creature on the house's stand.

/** What a house may be set to: what it makes, or what its walkers are paid in. */
export function houseChoices(house: House): readonly StockKind[] {
  return house.choices ?? (house.kind === 'road' ? ['food', 'fish'] : ['food', 'wood', 'stone']);
}

/** Between two yields of a work house. */
export function workInterval(level: number): number {
  const { workEvery, workStep, workMin } = villageRules;
  return Math.max(workMin, workEvery - workStep * (level - 1));
}

/** Between two walkers of a road house. */
export function trainInterval(level: number): number {
  const { roadEvery, roadStep, roadMin } = villageRules;
  return Math.max(roadMin, roadEvery - roadStep * (level - 1));
}

// Walkers

/** Where a walker is: how far along the way, and how far beside it. */
export interface WalkerPlace {
  readonly d: number;
  readonly ox: number;
  readonly oy: number;
}

/** The price of a walker, in the kind its house is set to. */
export function walkerCost(kind: StockKind): Stock {
  return stockOf({ [kind]: villageRules.walkerCost.food });
}

export function walkerHp(level: number, wave: number): number {
  const { hp, levelPct } = villageRules;
  const growth = hpGrowthPct(Math.max(1, wave));
  return Math.max(1, Math.floor((hp * growth * (100 + levelPct * (level - 1))) / 10000));
}

/** What a walker carries of its creature's damage, poison or slow. */
export function walkerCopy(value: number): number {
  return Math.floor((value * villageRules.copyPct) / 100);
}

export function walkerPoint(map: RoadMap, walker: WalkerPlace): GroundPoint {
  const { x, y } = sortiePoint(map, walker.d);
  const { drift } = villageRules;
  const drifted = Math.min(drift, Math.max(0, walker.d));
  return {
    x: x + Math.trunc((walker.ox * drifted) / drift),
    y: y + Math.trunc((walker.oy * drifted) / drift),
  };
}

/** The same between whole units, for drawing. */
export function walkerDrawPoint(map: RoadMap, walker: WalkerPlace): GroundPoint {
  const { x, y } = sortieDrawPoint(map, walker.d);
  const { drift } = villageRules;
  const share = Math.min(drift, Math.max(0, walker.d)) / drift;
  return { x: x + walker.ox * share, y: y + walker.oy * share };
}

// The forge

export interface Recipe {
  readonly id: string;
  readonly makes: { readonly kind: 'stone' } | { readonly kind: 'item'; readonly item: ItemId };
  readonly cost: Stock;
}

export const recipes: readonly Recipe[] = frozen([
  { id: 'stone', makes: { kind: 'stone' }, cost: stockOf({ wood: 40, stone: 40 }) },
  itemRecipe('whetstone', { stone: 20, wood: 5 }),
  itemRecipe('war-drum', { wood: 25, food: 10 }),
  itemRecipe('bog-net', { wood: 40, stone: 30 }),
  itemRecipe('thunder-egg', { stone: 50, wood: 25, food: 15 }),
  itemRecipe('core-salve', { food: 25, wood: 5 }),
]);

const recipesById = new Map(recipes.map((recipe) => [recipe.id, recipe]));

export function recipeById(id: string): Recipe | undefined {
  return recipesById.get(id);
}

/** The totems that may be forged in a run, on a ground with so many totem plots. */
export function forgeCap(plots: number): number {
  return plots;
}

function itemRecipe(item: ItemId, cost: Partial<Stock>): Recipe {
  return { id: item, makes: { kind: 'item', item }, cost: stockOf(cost) };
}
