/*
 * Follows the walkthrough of the first story day step by step: when it holds the clock, whom it
 * lets the player place, and what it marks and lists. A step first waits, then is announced
 * through announceStep, and only after that do guideTargets and the mission card show it, so the
 * tests call these in that order. The last two tests start days without the walkthrough and check
 * the advice about houses and walkers that takes its place.
 */
import { expect, test } from 'vitest';
import { firstRune } from '../../../tables/story/first-day.ts';
import { stockOf } from '../../../td/content/village.ts';
import type { Day } from './day.ts';
import { beatWaves, give, pass, placing, queue, testDay } from './fixtures.ts';
import { listedMissions } from './missions.ts';
import { guideTargets } from './targets.ts';
import {
  allowedPlacing,
  announceStep,
  currentStep,
  houseToFeed,
  senderToRaise,
  stepWaiting,
  waitingStep,
} from './walkthrough.ts';

const brisketsStump = { col: 0, row: 2 };

/** The first two steps are done, and the rune has just come. */
function atTheRune(): Day {
  const day = testDay('village-1');
  give(day, placing('brisket', 0, 2), placing('fernanda', 0, 3));
  // Ends only because a further step comes to wait; without one the loop would run forever.
  while (!waitingStep(day)) pass(day);
  return day;
}

test('a step holds the clock, is announced once, and only then marked', () => {
  const day = testDay('village-1');
  expect(stepWaiting(day)).toBe(true);
  expect(allowedPlacing(day)).toMatchObject({ who: 'brisket', at: brisketsStump });
  expect(announceStep(day)?.id).toBe('brisket');
  expect(announceStep(day)).toBeUndefined();
  expect(guideTargets(day)).toEqual({ stumps: [brisketsStump] });

  give(day, placing('brisket', 0, 2));
  expect(waitingStep(day)?.id).toBe('fernanda');
  // Fernanda's step waits but has not been announced, so nothing is marked yet.
  expect(guideTargets(day)).toEqual({});
});

test('a queued command frees the clock, and one that is refused does not pass the step', () => {
  const day = testDay('village-1');
  // The stump is still empty, so the upgrade is bound to be refused, but until pass plays it the
  // queue alone frees the clock.
  queue(day, { kind: 'upgrade', ...brisketsStump });
  expect(stepWaiting(day)).toBe(false);
  pass(day);
  expect(stepWaiting(day)).toBe(true);
  expect(currentStep(day)?.id).toBe('brisket');
});

test('between steps the clock runs and nobody may be placed; the rune is asked for once it is in the bag', () => {
  const day = testDay('village-1');
  give(day, placing('brisket', 0, 2), placing('fernanda', 0, 3));
  while (day.board.wave < 2) pass(day);
  expect([stepWaiting(day), allowedPlacing(day)]).toEqual([false, 'none']);
  expect(waitingStep(atTheRune())?.id).toBe('rune');
});

test('the card gains a row when its step is announced', () => {
  const day = atTheRune();
  const kinds = () => listedMissions(day).map(({ mission }) => mission?.kind);
  // The equip mission is tied to a step by its `after`, so it stays off the card until that step
  // is reached.
  expect(kinds()).toEqual(['stand', 'stand', undefined]);
  announceStep(day);
  expect(kinds()).toEqual(['stand', 'stand', 'equip', undefined]);
});

test('whoever is sold is asked for again, and the clock runs until he can be paid for', () => {
  const day = atTheRune();
  give(day, { kind: 'sell', ...brisketsStump });
  // With an empty purse a held clock could never be freed by placing him, so it has to run.
  day.board.moonshards = 0;
  expect(stepWaiting(day)).toBe(false);
  day.board.moonshards = 300;
  expect(allowedPlacing(day)).toMatchObject({ who: 'brisket', at: brisketsStump });

  // Fernanda now stands on the stump that Brisket's step asks for, and the step has to move on to
  // a free one.
  give(day, { kind: 'move', col: 0, row: 3, toCol: 0, toRow: 2 });
  expect(allowedPlacing(day)).toMatchObject({ who: 'brisket', at: { col: 1, row: 2 } });
});

test('a step follows its creature to another stump', () => {
  const day = atTheRune();
  give(day, { kind: 'move', ...brisketsStump, toCol: 3, toRow: 3 });
  expect(waitingStep(day)).toMatchObject({ id: 'rune', at: { col: 3, row: 3 } });
  give(day, { kind: 'equip', col: 3, row: 3, slot: 'rune', gear: firstRune });
  expect(currentStep(day)?.id).toBe('rumble');
});

test('a scrapped rune lets the walkthrough go on, and its mission is let off after the last wave', () => {
  const day = atTheRune();
  const equipped = () => listedMissions(day).find(({ mission }) => mission?.kind === 'equip')?.done;
  give(day, { kind: 'scrap', gear: firstRune });
  // The step is passed without the rune, but the mission stays open while waves are still to come.
  expect([currentStep(day)?.id, equipped()]).toEqual(['rumble', false]);
  beatWaves(day);
  pass(day);
  // No gear in the bag fits anybody who stands or could be stood, so canStillDo fails and the row
  // counts as done.
  expect([allowedPlacing(day), equipped()]).toEqual(['free', true]);
});

test('whoever knows the way places whom they like where they like, and has every job before them', () => {
  const day = testDay('village-1', undefined, true);
  expect([stepWaiting(day), allowedPlacing(day)]).toEqual([false, 'free']);
  // Eight rows, the closing one included: no mission waits for a step here, and none is done yet.
  expect(listedMissions(day).map(({ done }) => done)).toEqual(Array(8).fill(false));
});

test('the weak sender of walkers is pointed out on days that they decide, once fighters stand', () => {
  const advisedFrom = (id: string) => {
    const day = testDay(id, 1000, true);
    give(day, placing('fernanda', 0, 3), placing('squelch', 2, 3));
    // Only the wave is swapped, on a copy, so all four questions are put to the same board and the
    // day itself stays as it was.
    return [1, 3, 4, 9].filter((wave) => senderToRaise({ ...day, board: { ...day.board, wave } }));
  };
  expect(['village-1', 'village-2', 'village-3', 'north-3'].map(advisedFrom)).toEqual([
    [4, 9],
    [4, 9],
    [],
    [9],
  ]);
});

// The edge lies between 19 and 20 food. At wave 9, 20 still advises raising the sender and 19
// advises nothing, while at wave 6 the same 19 asks for the farm to go back to food.
test.each([
  { made: 0, food: 0, wave: 6, says: 'nothing' },
  { made: 5, food: 35, wave: 6, says: 'raise' },
  { made: 5, food: 19, wave: 6, says: 'feed' },
  { made: 5, food: 19, wave: 9, says: 'nothing' },
  { made: 5, food: 20, wave: 9, says: 'raise' },
])('with the farm on wood, $food food and $made wood made, wave $wave advises: $says', (now) => {
  const day = testDay('village-1', 1000, true);
  give(
    day,
    placing('fernanda', 0, 3),
    { kind: 'make', house: 0, resource: 'wood' },
    placing('squelch', 2, 3),
  );
  // Comes after the commands, so that neither their costs nor the time they take can shift the
  // numbers of the row.
  Object.assign(day.board, { wave: now.wave, stock: stockOf({ food: now.food }) });
  day.tally.made.wood = now.made;
  const raise = senderToRaise(day) && 'raise';
  // Feeding is asked about first and wins if both apply, the order that guideTargets keeps as
  // well.
  expect(houseToFeed(day) === undefined ? (raise ?? 'nothing') : 'feed').toBe(now.says);
});
