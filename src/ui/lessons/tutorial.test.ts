/*
 * Plays the lesson's progress through against a Map that stands in for the browser's storage, made
 * anew before each test. The tests write a step or a record through the tutorial's own functions,
 * or put a raw value straight into the Map, and then read back what the tutorial makes of it. The
 * last two look at the spoken lines instead, by the places they point at.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fightLessonLines, squareLines, watchDoneLines } from './lesson-lines.ts';
import {
  cameWithWatch,
  finishTutorialHere,
  isUnnamed,
  noteTutorialCame,
  setTutorialStep,
  syncTutorialDone,
  tutorialCame,
  tutorialErrand,
  tutorialStep,
  TUTORIAL_STEPS,
} from './tutorial.ts';

let stored: Map<string, string>;

beforeEach(() => {
  stored = new Map();
  vi.stubGlobal('localStorage', {
    // Real storage answers null for a missing key, where a Map gives undefined.
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  });
});
afterEach(() => vi.unstubAllGlobals());

it('begins in the square, whatever else is stored', () => {
  expect(tutorialStep()).toBe('square');
  // Only an exact step name counts: 'Mint' with a capital is not 'mint', and falls back to the
  // first step.
  for (const nonsense of ['Mint', 'finished', '']) {
    stored.set('cd.tutorial', nonsense);
    expect(tutorialStep()).toBe('square');
  }
});

it('goes on in a browser that stores nothing, until the page closes', () => {
  vi.stubGlobal('localStorage', undefined);
  setTutorialStep('fight');
  expect(tutorialStep()).toBe('fight');
  syncTutorialDone(true);
  expect(tutorialStep()).toBe('done');
});

it('follows the server only where the two disagree about the end', () => {
  setTutorialStep('watch');
  syncTutorialDone(false);
  expect(tutorialStep()).toBe('watch');
  syncTutorialDone(true);
  expect(tutorialStep()).toBe('done');
  // A server that says "not done" to a finished device starts the lesson over, and what the player
  // came with is forgotten too, so that it can be noted afresh.
  noteTutorialCame({ watch: true, totems: true });
  syncTutorialDone(false);
  expect([tutorialStep(), tutorialCame()]).toEqual(['square', undefined]);
});

it('remembers what the player had before the lesson handed things out', () => {
  noteTutorialCame({ watch: false, totems: true });
  // The second note changes nothing, or the Watch handed out by the lesson would pass for the
  // player's own.
  noteTutorialCame({ watch: true, totems: true });
  expect(tutorialCame()).toEqual({ watch: false, totems: true });
  finishTutorialHere();
  expect(tutorialCame()).toBeUndefined();
  stored.set('cd.tutorial.came', '{"watch":');
  expect(tutorialCame()).toBeUndefined();
});

// Without totems the forge is still worth a visit, so skipping starts at 'watch'. 'done' is in no
// list: nothing is left to skip.
it.each([
  [{ watch: true, totems: false }, ['watch', 'fight']],
  [{ watch: true, totems: true }, ['square', 'mint', 'watch', 'fight']],
  [{ watch: false, totems: true }, []],
])('whoever came with %o may skip at %o', (came, steps) => {
  noteTutorialCame(came);
  const allowed = TUTORIAL_STEPS.filter((step) => {
    setTutorialStep(step);
    return cameWithWatch();
  });
  expect(allowed).toEqual(steps);
});

it('knows the names that nobody has chosen', () => {
  const given = [
    'Defender 0A1F3',
    ' Defender 0A1F3 ',
    'Guardia 0A1F3',
    '0xAb12…9fE0',
    `0x${'aB'.repeat(20)}`,
  ];
  // Near misses: small letters, four digits for five, a short address, a word in front.
  const chosen = ['Defender 0a1f3', 'Defender 0A1F', 'Brisket', '0x12', 'My Defender 0A1F3'];
  expect([...given, ...chosen].filter(isUnnamed)).toEqual(given);
});

it('asks for a name only when there is none, and ends at the forge', () => {
  const anchors = (lines: ReturnType<typeof squareLines>) => lines.map(({ at }) => at).filter(Boolean);
  expect(anchors(squareLines(undefined, true))).toEqual(['mint-door']);
  const named = squareLines('Defender 0A1F3', false);
  expect(anchors(named)).toEqual(['name', 'mint-door']);
  expect(named.find(({ at }) => at === 'name')?.text).toContain('Defender 0A1F3');
  expect(tutorialErrand('done')).toBeUndefined();
});

it('waits in the fight for everything that the player has to try', () => {
  const tried = fightLessonLines().filter(({ waits }) => waits);
  expect(tried.map(({ at }) => at)).toEqual([
    'stump',
    'hero',
    'attack',
    'horn',
    'totem',
    'ombrel',
    'rune',
    'crystal',
    'last-wave',
  ]);
  expect(watchDoneLines('To the road').at(-1)?.cue).toBe('press To the road');
});
