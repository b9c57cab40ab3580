/*
 * Checks the story's data as much as its code: a stop added to `STORY_STOPS` is run through the
 * checks of speakers, cues and translations without a new test. The later tests take hand-picked
 * sets of held stops and follow them through the roster, the state of each stop and the stones it
 * lends. Most checks compare a list of offenders with an empty one, so a failure prints what is
 * wrong.
 */
import { expect, test } from 'vitest';
import { SPANISH_DICTIONARY } from '../../i18n/spanish.ts';
import { totemClasses } from '../../td/content/totems.ts';
import { WATCH_ROSTER } from '../../td/content/watch.ts';
import { missingBefore, rosterAfter, stopBench, stopState } from './progress.ts';
import { storyStones } from './stones.ts';
import { STORY_STOPS, stopById, stopIds } from './stops.ts';
import type { StoryStop } from './types.ts';

/**
 * Both fields are optional and default to nothing, so a stop without a meeting or beats has no
 * lines and passes.
 */
const linesOf = ({ meet = [], beats = [] }: StoryStop) => [...meet, ...beats].flatMap(({ lines }) => lines);
const names = (members: readonly { id: string }[]) => members.map(({ id }) => id).join(' ');

// The texts are looked up as keys of the dictionary, so they must match it to the letter; an
// edited English line needs its key edited as well.
test('everything that is said has its Spanish', () => {
  const texts = STORY_STOPS.flatMap((stop) => [
    ...linesOf(stop).map(({ text }) => text),
    ...(stop.taunts ?? []),
  ]);
  expect(texts.filter((text) => !Object.hasOwn(SPANISH_DICTIONARY, text))).toEqual([]);
});

test.each(STORY_STOPS)('on $id nobody speaks who has not joined, and every beat can come', (stop) => {
  // Those who joined at the stops before, and those this stop brings. For the first stop that is
  // the captain and its own four.
  const bench = stopBench(stop, rosterAfter(stopIds.slice(0, stop.n - 1)));
  const present = ['narrator', 'werewolf', ...bench.map(({ id }) => id)];
  expect(linesOf(stop).filter(({ who }) => !present.includes(who))).toEqual([]);

  // Sorted, because only the order may differ: a step without its beat, a beat for an unknown step
  // or a doubled one all fail.
  const steps = (stop.tutorial ?? []).map(({ id }) => `step:${id}`);
  const cues = (stop.beats ?? []).map(({ at }) => at);
  expect(cues.filter((at) => String(at).startsWith('step:')).sort()).toEqual(steps.sort());
  expect(cues.filter((at) => typeof at === 'number' && at > stop.waves)).toEqual([]);
  // One taunt for each wave. A stop without taunts compares `waves` with itself and passes.
  expect(stop.taunts?.length ?? stop.waves).toBe(stop.waves);
});

// Walking the first stop again with everybody aboard brings its four joiners a second time. The
// set in `stopBench` drops them because both lists hold the same objects from `WATCH_ROSTER`.
test('the Watch grows from the captain alone to all twelve, and a stop walked again adds nobody twice', () => {
  expect(names(rosterAfter([]))).toBe('brisket');
  expect(names(rosterAfter(['village-2']))).toBe('brisket gale sizzle bramble');
  expect(stopBench(stopById('village-1')!, rosterAfter(stopIds))).toHaveLength(WATCH_ROSTER.length);
});

// `village-2` is the first one not held, so it is next although `village-3` is done. `village-4`
// waits for it, while `village-5` names `village-4`, the nearest gap before it.
test('a stop that was skipped is the next one, and the one that those after it wait for', () => {
  const held = ['village-3', 'village-1'];
  const states = STORY_STOPS.slice(0, 4).map((stop) => stopState(stop, held));
  expect(states).toEqual(['held', 'next', 'held', 'locked']);
  expect(STORY_STOPS.slice(3, 5).map((stop) => missingBefore(stop, held)?.id)).toEqual([
    'village-2',
    'village-4',
  ]);
});

// The copy keeps the id, which seeds the random numbers, so both calls roll alike. Rolls of no use
// to the Watch are skipped without using up a number, hence ids 0, 1 and 2 with no gap.
test('a stop lends the same stones every time, each of use to somebody who has joined', () => {
  const stop = { ...STORY_STOPS[0]!, stones: 3 };
  const stones = storyStones(stop);
  expect(stones.map(({ id }) => id)).toEqual([0, 1, 2].map((n) => `village-1-stone-${n}`));
  expect(storyStones(stop)).toEqual(stones);
  const joined = rosterAfter(['village-1']).map(({ ombrelClass }) => ombrelClass.toLowerCase());
  expect(stones.every((stone) => totemClasses(stone).some((cls) => joined.includes(cls)))).toBe(true);
});
