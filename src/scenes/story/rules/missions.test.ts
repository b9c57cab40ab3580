/*
 * Plays commands into test days and checks when a day counts as held, how its checklist rows fill
 * and where jobTargets sends the player. Each test builds its own day, moves it on with give and
 * pass, and jumps past the last wave with beatWaves. Board and tally are also written to directly
 * where earning the goods would only take time, so the order of those writes and the commands
 * matters.
 */
import { expect, test } from 'vitest';
import { STORY_STOPS } from '../../../tables/story/stops.ts';
import { stockOf } from '../../../td/content/village.ts';
import { forgeBadgeSpot, houseBadgeSpots, standsFor } from '../floors.ts';
import { beatWaves, give, pass, placing, testDay } from './fixtures.ts';
import { isDayHeld, listedMissions } from './missions.ts';
import { jobTargets } from './targets.ts';
import { feastBlock } from './works.ts';

test('the last wave does not end a day whose missions are open, and a whole crystal still gets its feast then', () => {
  const day = testDay('village-3');
  day.board.stock = stockOf({ food: 100, wood: 25 });
  // With these two done the feast is the one mission still open, so the checks below turn on it
  // alone.
  give(day, { kind: 'craft', recipe: 'war-drum' }, { kind: 'use', item: 'war-drum' });
  expect(feastBlock(day.board, day)).toMatch(/^The crystal is whole/);

  beatWaves(day);
  // The waves are beaten, yet the open feast keeps the day going, and for that reason a whole
  // crystal no longer blocks it.
  expect([isDayHeld(day), feastBlock(day.board, day)]).toEqual([false, undefined]);
  give(day, { kind: 'feast' });
  expect(isDayHeld(day)).toBe(true);
  expect(feastBlock(day.board, day)).toMatch(/^The crystal is whole/);
});

test('a day with every mission done is not held before its last wave, nor over a fallen crystal', () => {
  const day = testDay('village-4');
  day.tally.lit = 3;
  expect(isDayHeld(day)).toBe(false);
  beatWaves(day);
  expect(isDayHeld(day)).toBe(true);
  // isDayHeld only asks whether deadAt is null, so any number stands for a fallen crystal.
  day.board.deadAt = 1;
  expect(isDayHeld(day)).toBe(false);
});

test('only a tended torch counts as lit, and the best moment is kept', () => {
  const day = testDay('village-4', 1000);
  const lit = () => listedMissions(day)[0]!.have;
  pass(day, 5);
  expect(lit()).toBe(0);
  give(day, placing('brisket', 1, 0), placing('rumble', 3, 1), placing('crumb', 2, 2));
  // Somebody beside the torch is not enough at once; the flames need the time that passes next.
  expect(lit()).toBe(0);
  pass(day, 160);
  expect(lit()).toBe(3);
  give(day, { kind: 'sell', col: 1, row: 0 });
  expect(lit()).toBe(3);
});

test('a house that has been set for its mission may go back to food at once', () => {
  const day = testDay('village-2', 1000);
  const [setWood] = day.stop.missions;
  give(day, placing('fernanda', 0, 3), { kind: 'make', house: 0, resource: 'wood' });
  // tally.set keeps the wood, so going back to food does not undo the mission.
  give(day, { kind: 'make', house: 0, resource: 'food' });
  expect(
    listedMissions(day)
      .filter(({ done }) => done)
      .map(({ mission }) => mission),
  ).toEqual([setWood]);
});

test('opening a road is no pile of rubble', () => {
  const day = testDay('north-4');
  day.board.stock.stone = 60;
  // The opening must leave the count at 1, neither adding to it nor taking the first pile back.
  give(day, placing('rumble', 1, 3), { kind: 'rubble', road: 0 }, { kind: 'rubble', road: 0, clear: true });
  expect(listedMissions(day)[0]).toMatchObject({ have: 1, want: 2, done: false });
  give(day, { kind: 'rubble', road: 0 });
  expect(listedMissions(day)[0]!.done).toBe(true);
});

test.each(STORY_STOPS)('every mission of $id has a place to point at', ({ id, missions }) => {
  const day = testDay(id);
  // jobTargets answers 'equip' and 'level' with towers that stand, so on an empty board those
  // missions would have no place at all.
  if (id === 'village-1') give(day, placing('brisket', 0, 2));
  for (const mission of missions) {
    const { stumps = [], spots = [], thing } = jobTargets(day, mission);
    expect([...stumps, ...spots, ...(thing ? [thing] : [])], mission.kind).not.toEqual([]);
  }
});

test('a job that lacks something is shown where that is to be had, and where it is done once time will bring it', () => {
  const day = testDay('village-3', 1000);
  const { board, config } = day;
  const [, useItem, feast] = day.stop.missions;
  const shown = () => [feast, useItem].map((job) => jobTargets(day, job));
  const badges = houseBadgeSpots(config).slice(0, 2);
  // The feast lacks food and the houses set to it have no worker, so their stumps are marked; no
  // house is set to what the item needs, so badges are.
  expect(shown()).toEqual([{ stumps: standsFor(config, 'work') }, { spots: badges }]);

  give(day, placing('crumb', 0, 3));
  expect(shown()).toEqual([{ thing: 'crystal' }, { spots: badges }]);
  // Now nobody makes food and no house is set to it, so the feast too points at badges.
  give(day, { kind: 'make', house: 0, resource: 'wood' }, { kind: 'make', house: 1, resource: 'wood' });
  expect(shown()).toEqual([{ spots: badges }, { spots: badges }]);

  board.stock = stockOf({ food: 40, wood: 5 });
  expect(shown()).toEqual([{ thing: 'crystal' }, { spots: [forgeBadgeSpot(config)] }]);
  board.items['whetstone'] = 1;
  expect(shown()[1]).toEqual({ thing: 'items' });
});

test('after the last wave a totem that the purse is too light for no longer keeps the day open', () => {
  const day = testDay('village-2', 1000);
  const { board, tally } = day;
  Object.assign(tally, { made: stockOf({ wood: 40, stone: 40 }), set: new Set(['wood', 'stone']) });
  board.stock = stockOf({ wood: 40, stone: 40 });
  give(day, placing('fernanda', 0, 3), { kind: 'craft', recipe: 'stone' });
  const { cost } = board.forged[0]!;
  const heldWith = (moonshards: number) => {
    board.moonshards = moonshards;
    return isDayHeld(day);
  };
  // Before the last wave more could still be earned, so neither purse lets the mission off.
  expect([heldWith(cost), heldWith(cost - 1)]).toEqual([false, false]);
  beatWaves(day);
  // Paying the full cost leaves 0, which still counts whoever stands; one moonshard less leaves
  // -1, bodiesBeside returns nobody, and the totem is let off.
  expect([heldWith(cost), heldWith(cost - 1)]).toEqual([false, true]);
});
