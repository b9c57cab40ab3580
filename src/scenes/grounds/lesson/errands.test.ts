/*
 * Checks when a line of the lesson counts as done, and that the whole lesson can be played to its
 * end. The first tests take a fresh fight from `lesson`, set the board or the `Seen` record by
 * hand and ask `isErrandDone`. The last ones go through `teach`, which plays a pupil tick by tick:
 * it moves through the captain's lines, sends the order a line asks for, lets `waitForPupil`
 * adjust the fight and then steps the rules. What it returns shows where the pupil got stuck, if
 * anywhere, and whether the hero fell.
 */
import { expect, it } from 'vitest';
import { memberBuild, WATCH_ROSTER } from '../../../td/content/watch.ts';
import { step } from '../../../td/rules/step.ts';
import { createSim } from '../../../td/state/create.ts';
import type { Command } from '../../../td/state/commands.ts';
import type { Board, SimState } from '../../../td/state/records.ts';
import { fightLessonLines, type LessonAnchor } from '../../../ui/lessons/lesson-lines.ts';
import type { Order } from '../../battle/issue.ts';
import { chapterOf, waitForPupil } from './patience.ts';
import { isErrandDone, lessonLastWave, lessonOptions, type Seen } from './errands.ts';

/**
 * A starting point that tests spread and override. The stone costs 150, so purses of 0 and 5000
 * lie clearly on either side of its price.
 */
const seen: Seen = {
  heroFrom: undefined,
  heroBit: false,
  heroCast: false,
  readyStone: { cost: 150 },
  lacksKin: false,
};

/**
 * Builds the lesson's fight with the first of the roster as a hero of level 1. The second is
 * queued to be placed at column 1, row 1 on the first tick, so there is somebody to upgrade.
 */
function lesson(): SimState {
  const [hero, first] = WATCH_ROSTER.map(memberBuild);
  const sim = createSim(1, {
    ...lessonOptions,
    boards: 1,
    heroes: [{ ...hero!, level: 1 }],
    lastWave: lessonLastWave,
  });
  const { bodyClass, bodyShape, parts } = first!;
  sim.pending.push({ kind: 'place', tick: 1, board: 0, col: 1, row: 1, bodyClass, bodyShape, parts });
  return sim;
}

// Pins the limit: exactly 40 units are not enough, 41 are. The remembered start is shifted instead
// of the hero, so no step has to be run.
it.each([
  [40, false],
  [41, true],
])('walking %d units ends the line about walking: %s', (walked, done) => {
  const sim = lesson();
  const { x, y } = sim.boards[0]!.hero!;
  expect(isErrandDone('hero', sim, { ...seen, heroFrom: { x: x - walked, y } })).toBe(done);
});

// With no stone ready, the line goes on waiting while somebody still lacks kin, and ends when
// nobody does.
it('the line about totems waits for somebody whom one of them answers, unless there is nobody', () => {
  const withoutStone = (lacksKin: boolean) =>
    isErrandDone('totem', lesson(), { ...seen, readyStone: undefined, lacksKin });
  expect([withoutStone(true), withoutStone(false)]).toEqual([false, true]);
});

it('an empty purse holds nobody up for ever', () => {
  const sim = lesson();
  const board = sim.boards[0]!;
  // Asks anew at each call, so the same three errands are judged after every change to the board.
  const paidErrands = () =>
    (['totem', 'ombrel', 'crystal'] as const).map((errand) => isErrandDone(errand, sim, seen));
  while (board.monsters.length === 0) step(sim);
  board.moonshards = 0;
  expect(paidErrands()).toEqual([false, false, false]);
  // Runs until the wave is over, counting also the monsters that are yet to come. An empty purse
  // excuses the pupil only then: with monsters left there may be more to earn, and with 5000 in
  // hand the errand can be paid for.
  while (board.monsters.length + board.pending.length > 0) step(sim);
  board.moonshards = 5000;
  expect(paidErrands()).toEqual([false, false, false]);
  board.moonshards = 0;
  expect(paidErrands()).toEqual([true, true, true]);
});

interface Pupil {
  /** Ticks for each line, before anything else is done. */
  reads: number;
  /** What it never does, however often it is asked. */
  refuses?: readonly LessonAnchor[];
}

/** What somebody who understands a line does about it. */
const attempts: Partial<Record<LessonAnchor, (board: Board) => Order | undefined>> = {
  // Places the same member on the same cell as `lesson` does; the orders for 'ombrel' and 'rune'
  // rely on somebody standing there.
  stump: () => {
    const { bodyClass, bodyShape, parts } = memberBuild(WATCH_ROSTER[1]!);
    return { kind: 'place', col: 1, row: 1, bodyClass, bodyShape, parts };
  },
  // A walk of 60 is well past the 40 that the errand asks for.
  hero: ({ hero }) => ({ kind: 'hero', x: hero!.x + 60, y: hero!.y }),
  attack: ({ hero, monsters }) => {
    // `toSorted` returns a copy, so the order of monsters in the fight is left alone. The hero
    // goes to the one with the smallest x and strikes once it is less than 50 away along x, or if
    // there is no monster at all.
    const [near] = monsters.toSorted((a, b) => a.x - b.x);
    if (!near || Math.abs(near.x - hero!.x) < 50) return { kind: 'attack' };
    return { kind: 'hero', x: near.x, y: 190 };
  },
  horn: () => ({ kind: 'ability' }),
  ombrel: () => ({ kind: 'upgrade', col: 1, row: 1 }),
  rune: () => ({ kind: 'equip', col: 1, row: 1, slot: 'rune', gear: 'rune-neutral-rare' }),
  crystal: () => ({ kind: 'crystal', what: 'upgrade' }),
};

/** Plays the lesson's fight with the captain's lines, for twenty minutes at most. */
function teach({ reads, refuses = [] }: Pupil) {
  const sim = lesson();
  // Drops the placement queued by `lesson`, as here the pupil has to do it when the line about the
  // stump asks.
  sim.pending = [];
  const board = sim.boards[0]!;
  const lines = fightLessonLines();
  const known: Seen = { ...seen, readyStone: undefined };
  const lastWaveAt = lines.findIndex(({ at }) => at === 'last-wave');
  const told = { line: 0, since: 0, fallen: 0 };
  // The limit of 12,000 ticks is the twenty minutes, at ten ticks a second. It is what ends the
  // run of a pupil who refuses something.
  while (told.line < lines.length && sim.tick < 12_000) {
    const { at, waits } = lines[told.line]!;
    // Keeps the spot from the first tick of this line; overwritten each tick, the distance walked
    // would never add up.
    if (at === 'hero') known.heroFrom ??= { x: board.hero!.x, y: board.hero!.y };
    const energy = board.hero!.energy;
    const ready = sim.tick - told.since >= reads;
    // A finished errand ends its line at once, even before the reading time is up. That time only
    // holds back lines that wait for nothing and the pupil's own attempts, which are then repeated
    // every tick until the errand is done.
    if (waits && at && isErrandDone(at, sim, known))
      Object.assign(told, { line: told.line + 1, since: sim.tick });
    else if (!waits && ready) Object.assign(told, { line: told.line + 1, since: sim.tick });
    else if (waits && at && ready && !refuses.includes(at)) {
      const order = attempts[at]?.(board);
      if (order) sim.pending.push({ ...order, tick: sim.tick + 1, board: 0 } as Command);
    }
    const chapter = chapterOf(lines, lines[told.line]);
    waitForPupil(sim, chapter);
    const full = board.hero!.energy;
    step(sim);
    known.heroBit ||= sim.events.some(({ kind }) => kind === 'heroHit');
    // Energy must drop below both readings, the one before `waitForPupil` and the one after it.
    // Thus a change made between them is not mistaken for a cast: going from 30 to 50 and then to
    // 40 does not count, but falling to 0 does.
    known.heroCast ||= board.hero!.energy < Math.min(energy, full);
    // Deaths count only up to the line about the last wave, where the fight becomes a real one.
    if (told.line < lastWaveAt) told.fallen += sim.events.filter(({ kind }) => kind === 'heroDied').length;
    // Emptied after reading, so that no event is counted again on the next tick.
    sim.events = [];
  }
  return { sim, board, waitsAt: lines[told.line]?.at, fallen: told.fallen };
}

// The two extremes of pace, 200 ticks a line and none. An undefined `waitsAt` means that the lines
// ran out before the time did.
it.each([
  ['reads for 20 s a line', 200],
  ['presses on at once', 0],
])('a pupil who %s bites a slime, blows the horn, and wins the last wave', (_, reads) => {
  const { board, waitsAt, fallen } = teach({ reads });
  expect({ waitsAt, fallen, deadAt: board.deadAt, wave: board.wave }).toEqual({
    waitsAt: undefined,
    fallen: 0,
    deadAt: null,
    wave: lessonLastWave,
  });
  expect(board.kills).toBeGreaterThan(0);
});

// The pupil does everything up to the refused line and then stays there until time runs out. The
// lesson must neither move on nor let the hero or the board die meanwhile.
it.each(['stump', 'hero', 'attack', 'horn', 'crystal'] as const)(
  'nobody falls while a pupil will not do what the line about the %s asks',
  (errand) => {
    const { board, waitsAt, fallen } = teach({ reads: 10, refuses: [errand] });
    expect({ waitsAt, fallen, deadAt: board.deadAt }).toEqual({ waitsAt: errand, fallen: 0, deadAt: null });
  },
);
