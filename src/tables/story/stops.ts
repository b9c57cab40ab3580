// The story: ten stops in the order in which they are fought, five in the village and five up the road north.
import { translate } from '../../i18n/translate.ts';
import { firstDaySteps, firstRune } from './first-day.ts';
import { denTaunts, peakTaunts } from './taunts.ts';
import type { StoryStop } from './types.ts';
import { denWords, highPassWords, peakWords, pondWords, ruinsWords } from './words-north.ts';
import {
  longestNightWords,
  longNightWords,
  theForgeWords,
  villageWakesWords,
  woodAndStoneWords,
} from './words-village.ts';

/**
 * The order here is the order of the road, and `n` is counted from it below. Ids in `joins` are
 * looked up in `WATCH_ROSTER`, and one that is not found there is dropped without an error, so a
 * misspelt name simply never joins. In the first stop, `after` holds ids of steps from
 * `firstDaySteps`. The words are spread in last, so a field of the same name in them would win
 * over the one written here. A stop with `taunts` needs as many as it has `waves`, and a beat cued
 * by a number must not lie past the last wave; `story.test.ts` checks both.
 */
const days: readonly Omit<StoryStop, 'n' | 'scene'>[] = [
  {
    id: 'village-1',
    name: translate('The Village Wakes'),
    ground: 'earth_road',
    waves: 10,
    boss: 'gray-wolf',
    walkersDecide: true,
    joins: ['rumble', 'fernanda', 'squelch', 'crumb'],
    gearGift: { wave: 2, gear: firstRune },
    missions: [
      { kind: 'stand', at: 'defense' },
      { kind: 'stand', at: 'work' },
      { kind: 'equip', after: 'rune' },
      { kind: 'stand', at: 'forge', after: 'squelch' },
      { kind: 'walkers', n: 2, after: 'squelch' },
      { kind: 'level', after: 'level' },
      { kind: 'set', resource: 'wood', after: 'wood' },
    ],
    tutorial: firstDaySteps,
    ...villageWakesWords,
  },
  {
    id: 'village-2',
    name: translate('Wood and Stone'),
    ground: 'earth_road',
    waves: 10,
    boss: 'treant',
    walkersDecide: true,
    joins: ['gale', 'sizzle', 'bramble'],
    missions: [
      { kind: 'set', resource: 'wood' },
      { kind: 'set', resource: 'stone' },
      { kind: 'make', resource: 'wood', n: 40 },
      { kind: 'make', resource: 'stone', n: 40 },
      { kind: 'forge-stone', n: 1 },
      { kind: 'stand-stone', n: 1 },
    ],
    ...woodAndStoneWords,
  },
  {
    id: 'village-3',
    name: translate('The Forge'),
    ground: 'earth_road',
    waves: 10,
    boss: 'alpha-wolf',
    bossPct: 28,
    joins: ['trickle', 'nibble', 'basker', 'whistle'],
    missions: [
      { kind: 'craft-item', n: 1 },
      { kind: 'use-item', n: 1 },
      { kind: 'feast', n: 1 },
    ],
    ...theForgeWords,
  },
  {
    id: 'village-4',
    name: translate('The Long Night'),
    ground: 'earth_night',
    waves: 10,
    boss: 'gray-wolf',
    walkersDecide: true,
    night: true,
    missions: [{ kind: 'light', n: 3 }],
    ...longNightWords,
  },
  {
    id: 'village-5',
    name: translate('The Longest Night'),
    ground: 'earth_night',
    waves: 20,
    boss: 'alpha-wolf',
    bossPct: 40,
    walkersDecide: true,
    waveBosses: [{ wave: 10, slug: 'treant' }],
    night: true,
    missions: [{ kind: 'light', n: 3 }],
    ...longestNightWords,
  },
  {
    id: 'north-1',
    name: translate('The Pond'),
    ground: 'pond_road',
    floor: 'pond',
    waves: 20,
    boss: 'aqua-wolf',
    missions: [{ kind: 'make', resource: 'fish', n: 40 }, { kind: 'walkers', n: 3 }, { kind: 'rockfall' }],
    ...pondWords,
  },
  {
    id: 'north-2',
    name: translate('The Ruins'),
    ground: 'ruins_road',
    floor: 'ruins',
    waves: 20,
    boss: 'dryad-fighter',
    bossPct: 80,
    waveBosses: [{ wave: 10, slug: 'treant-fighter', pct: 70 }],
    missions: [
      { kind: 'make', resource: 'stone', n: 90 },
      { kind: 'rubble', n: 3 },
      { kind: 'walkers', n: 3 },
    ],
    ...ruinsWords,
  },
  {
    id: 'north-3',
    name: translate('The High Pass'),
    ground: 'pass_road',
    floor: 'pass',
    waves: 20,
    boss: 'mommy-bear',
    walkersDecide: true,
    waveBosses: [{ wave: 10, slug: 'dryad-fighter', pct: 50 }],
    hpLead: 6,
    crowdPct: 50,
    missions: [
      { kind: 'walkers', n: 5 },
      { kind: 'forge-stone', n: 1 },
    ],
    ...highPassWords,
  },
  {
    id: 'north-4',
    name: translate('The Peak'),
    ground: 'peak_road',
    floor: 'peak',
    waves: 30,
    boss: 'daddy-bear',
    bossPct: 55,
    walkersDecide: true,
    waveBosses: [
      { wave: 10, slug: 'treant-fighter', pct: 75 },
      { wave: 20, slug: 'dryad-fighter', pct: 60 },
    ],
    hpLead: 4,
    crowdPct: 30,
    missions: [
      { kind: 'rubble', n: 2 },
      { kind: 'walkers', n: 5 },
    ],
    taunts: peakTaunts,
    ...peakWords,
  },
  {
    id: 'north-5',
    name: translate('The Den'),
    ground: 'den_road',
    floor: 'den',
    waves: 40,
    boss: 'werewolf',
    bossPct: 60,
    waveBosses: [
      { wave: 10, slug: 'gray-wolf' },
      { wave: 20, slug: 'treant' },
      { wave: 30, slug: 'aqua-wolf' },
    ],
    escort: { slug: 'alpha-wolf', pct: 40 },
    hpLead: 4,
    crowdPct: 30,
    night: true,
    missions: [
      { kind: 'rubble', n: 2 },
      { kind: 'walkers', n: 5 },
      { kind: 'rockfall' },
      { kind: 'light', n: 4 },
    ],
    taunts: denTaunts,
    ...denWords,
  },
];

/**
 * `n` is the place on the road, from 1, so `village-3` at index 2 gets 3. `missingBefore` relies
 * on this: it cuts the list at `n - 1` to see just the stops before, here the first two. Adding or
 * moving an entry in `days` renumbers those after it, while held stops are known by id and stay
 * held. `stopState` compares stops by identity, so it must be given an object from this array; a
 * copy of the next stop would come out as `locked`.
 */
export const STORY_STOPS: readonly StoryStop[] = days.map((day, index) => ({
  ...day,
  n: index + 1,
  scene: 'Earth',
}));

/**
 * In road order, so a slice stands for a stretch of the road: `stopIds.slice(0, n)` is everything
 * up to and including stop n. `storyStones` passes that to `rosterAfter` to learn who has joined
 * by then. It is made once as the module loads, and must come after `STORY_STOPS` and before the
 * set below that is built from it.
 */
export const stopIds: readonly string[] = STORY_STOPS.map((stop) => stop.id);

/**
 * Takes undefined so that callers need not check first: no stop has such an id, and the answer is
 * undefined, as for an unknown id. The result is the very object in `STORY_STOPS`, which makes it
 * fit for `stopState`.
 */
export const stopById = (id: string | undefined): StoryStop | undefined =>
  STORY_STOPS.find((stop) => stop.id === id);

/** The stops whose ground is ready. */
const PLAYABLE_STOPS: ReadonlySet<string> = new Set(stopIds);

/**
 * Goes by id, so a copy of a stop gives the same answer as the original, unlike in `stopState`. It
 * says nothing of whether the stop is open yet, which depends on the held ones.
 */
export const stopPlayable = (stop: StoryStop): boolean => PLAYABLE_STOPS.has(stop.id);
