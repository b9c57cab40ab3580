/*
 * Guards the monster table with column totals and checks that families and send costs agree.
 * Monsters with a rule of their own, such as the bomber, are not in the list.
 */
import { expect, test } from 'vitest';
import { monsterFamilyOf, monsters, type MonsterDef } from './monsters.ts';

test('the columns of the monster table add up', () => {
  const sum = (of: (monster: MonsterDef) => number) =>
    monsters.reduce((total, monster) => total + of(monster), 0);
  // A deliberate change to a row needs its total changed too. Adding up decimal scales leaves tiny
  // errors, hence the rounding.
  expect({
    from: sum((monster) => monster.from),
    hp: sum((monster) => monster.hp),
    speed: sum((monster) => monster.speed),
    damage: sum((monster) => monster.damage),
    cooldown: sum((monster) => monster.cooldown),
    shards: sum((monster) => monster.shards),
    sendCost: sum((monster) => monster.sendCost ?? 0),
    scale: Number(sum((monster) => monster.scale).toFixed(2)),
    resists: sum((monster) => Object.values(monster.resists).reduce((a, b) => a + b)),
  }).toEqual({
    from: 619,
    hp: 1_731_000,
    speed: 151,
    damage: 47_200,
    cooldown: 197,
    shards: 3794,
    sendCost: 2990,
    scale: 15.03,
    resists: 1570,
  });
});

test('only monsters that can be sent have a family', () => {
  const kin = monsters.filter((monster) => monsterFamilyOf(monster.slug)).map((monster) => monster.slug);
  expect(kin).toEqual(monsters.filter((monster) => monster.sendCost).map((monster) => monster.slug));
  // An inherited property name finds nothing in a Map, whereas a plain object would return its
  // constructor.
  expect(monsterFamilyOf('constructor')).toBeUndefined();
});
