/*
 * Holds the village's formulas to exact numbers: house choices and pace, prices, walker health and
 * position, and forge recipes. The cases sit at the edges, where a floor, a clamp or a rounding
 * takes over.
 */
import { expect, test } from 'vitest';
import { earthMap } from './maps/earth.ts';
import { pondMap } from './maps/pond.ts';
import { sortiePoint } from './roads.ts';
import * as village from './village.ts';

test('houses make what they are built for', () => {
  const choices = pondMap.houses!.map((house) => village.houseChoices(house).join());
  expect(choices).toEqual(['fish', 'stone', 'food,wood,stone', 'food,fish']);
});

test('a better worker makes a house faster, down to a floor', () => {
  // Level 7 gives 100 - 8 * 6 = 52; level 9 would give 36 and is held at 40.
  expect([1, 2, 7, 9].map(village.workInterval)).toEqual([100, 92, 52, 40]);
  expect([1, 2, 7, 9].map(village.trainInterval)).toEqual([150, 138, 78, 60]);
});

test('a price has to be covered in every kind', () => {
  const stock = village.stockOf({ food: 40, wood: 5 });
  expect(village.canAfford(stock, village.stockOf({ food: 40 }))).toBe(true);
  expect(village.canAfford(stock, village.stockOf({ food: 40, stone: 1 }))).toBe(false);
  expect(village.walkerCost('fish')).toEqual({ food: 0, wood: 0, stone: 0, fish: 20 });
});

test('walkers grow with the wave and their creature', () => {
  expect(village.walkerHp(1, 0)).toBe(6000);
  // Wave 10 grows health to 233 percent and level 3 adds 20: 6000 * 2.33 * 1.2 = 16776.
  expect(village.walkerHp(3, 10)).toBe(16776);
});

test('a walker drifts to its side of the way and keeps there', () => {
  const offsetAt = (d: number) => {
    const { x, y } = village.walkerPoint(earthMap, { d, ox: 20, oy: -15 });
    const way = sortiePoint(earthMap, d);
    return [x - way.x, y - way.y];
  };
  // At 10 of the 60 units of drift, -15 becomes -2.5 and is cut towards zero to -2, not floored to
  // -3.
  expect([0, 10, 60, 400].map(offsetAt)).toEqual([
    [0, 0],
    [3, -2],
    [20, -15],
    [20, -15],
  ]);
});

test('the forge knows its recipes', () => {
  expect(village.recipeById('thunder-egg')).toEqual({
    id: 'thunder-egg',
    makes: { kind: 'item', item: 'thunder-egg' },
    cost: { food: 15, wood: 25, stone: 50, fish: 0 },
  });
  // A lookup in a plain object would find the inherited `constructor` here; the `Map` does not.
  expect(village.recipeById('constructor')).toBeUndefined();
});
