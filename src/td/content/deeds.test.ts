/*
 * Runs made-up run summaries through the deeds table and compares the ids that come back, then
 * checks the points and titles built on it. Lists keep the table's order, so moving a row breaks
 * them. Nearly all runs go through one helper that starts from an idle run and overrides single
 * values.
 */
import { expect, test } from 'vitest';
import { makeFeats } from '../state/records.ts';
import {
  classBit,
  deedPoints,
  deeds,
  deedTotal,
  titleBuff,
  titles,
  type RunFeats,
  type RunSummary,
} from './deeds.ts';

/** A run in which nothing was done. */
const idle = makeFeats();

function earned(run: Partial<Omit<RunSummary, 'feats'>>, feats: Partial<RunFeats> = {}): string[] {
  const summary = { wave: 0, kills: 0, ticks: 0, week: -1, ...run, feats: { ...idle, ...feats } };
  return deeds.filter((deed) => deed.won(summary)).map((deed) => deed.id);
}

test('a long run without doing anything is a deed in many ways', () => {
  expect(earned({})).toEqual([]);
  // `alone` and `onefold` stay out, as they ask for exactly one and an idle run has none.
  expect(earned({ wave: 50 })).toEqual(
    'held-early held-mid held-long held-deeper held-far unlevelled sparse stoneless unfallen unsold bare purist unbitten plain-core shoestring'.split(
      ' ',
    ),
  );
});

test('so is a long run in which everything was done', () => {
  // Several values sit right on their limit, such as 15 rushed and 5 bosses. The single death,
  // sale and crystal hit each cost one deed.
  const everything: RunFeats = {
    maxTowerLevel: 7,
    towersPlaced: 10,
    classes: 63,
    totemsStood: 4,
    heroDeaths: 1,
    heroLevel: 30,
    abilitiesCast: 50,
    berriesEaten: 20,
    bossesFelled: 5,
    sold: 1,
    rushed: 15,
    crystalHits: 1,
    crystalLevel: 6,
    shardsEarned: 20000,
    shardsPeak: 20000,
  };
  expect(earned({ wave: 30, kills: 1000, ticks: 36000 }, everything)).toEqual(
    'held-early held-mid held-long cull bosses marathon sixfold impatient topped full-house swarm crystal-max veteran gatherer spellbound harvest hoard'.split(
      ' ',
    ),
  );
});

test('the forest gives its deeds only in the weeks that make it hard', () => {
  // Wave 30 clears the wave of every forest deed, so only the week and the classes decide.
  const inWeek = (week: number, feats: Partial<RunFeats> = { classes: 63 }) =>
    earned({ wave: 30, week }, feats).filter(
      (id) => deeds.find((deed) => deed.id === id)?.group === 'forest',
    );
  expect(inWeek(0)).toEqual(['hurried']);
  expect(inWeek(2)).toEqual(['spite']);
  // Mask 63 holds the punished class of week 2, the beast bit alone does not.
  expect(inWeek(2, { classes: classBit('beast') })).toEqual([]);
  expect(inWeek(4)).toEqual(['horned', 'spite']);
  expect(inWeek(5)).toEqual(['lean']);
  // A run without omens, though the first week's are asked for in its place elsewhere.
  expect(inWeek(-1)).toEqual([]);
});

test('deeds are worth 1800 points', () => {
  const groups = ['road', 'hard', 'crystal', 'hero', 'purse', 'forest'];
  const sizes = groups.map((group) => deeds.filter((deed) => deed.group === group).length);
  expect(sizes).toEqual([8, 14, 3, 3, 3, 4]);
  // `constructor` would be found on a plain object; the map behind the lookup has no such key.
  expect([deedTotal, deedPoints(['bare', 'nobody', 'constructor'])]).toEqual([1800, 150]);
});

test('a title raises one stat', () => {
  expect(titles).toHaveLength(13);
  expect(titleBuff('held-far', 'damage')).toBe(8);
  expect(titleBuff('held-far', 'rate')).toBe(0);
  for (const none of ['cull', 'nobody', '', undefined]) expect(titleBuff(none, 'damage')).toBe(0);
});
