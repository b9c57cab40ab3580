// Long matches by players who do anything at any time. However such a match is played again (from its log, from
// a copy made half-way, without remembering anything), it is the same match at every tick.
//
// The digits written here are those of matches played long ago. When they change, players' recorded fights come out
// differently as well: either something changed that should not have, or the rules did, and `rulesVersion` has to
// rise with them. What the players do is decided in tools/sim, so a change there moves the digits too.
import { afterEach, beforeAll, describe, expect, test } from 'vitest';
import { lateFights, playLate } from '../../tools/sim/late-fights.ts';
import { randomCommand } from '../../tools/sim/random-commands.ts';
import { playRun, runSetup, type RunGround } from '../../tools/sim/runs.ts';
import { makeStones } from '../../tools/sim/team.ts';
import { talentNodes } from './content/talent-nodes.ts';
import { parseInbound } from './duel/inbound.ts';
import { creature } from './fixtures.ts';
import { replayBoardSteps, replayRunSteps, runToEnd } from './replay/check.ts';
import { groundKeyOf, matchSim, runSimOptions, type MatchSetup, type RunSetup } from './replay/setup.ts';
import { SeededRandom } from './rng.ts';
import { setRemembering } from './rules/caches.ts';
import { setWalkArea } from './rules/ground/field.ts';
import { step } from './rules/step.ts';
import { cloneSim } from './state/clone.ts';
import { enqueue } from './state/command-queue.ts';
import type { Command } from './state/commands.ts';
import { createSim } from './state/create.ts';
import { hashState } from './state/hash.ts';
import type { SimOptions, SimState } from './state/records.ts';

const ticks = 2000;
const halfWay = ticks / 2;

/**
 * The pattern takes ids that begin with `mob` or that end in `capstone`, since `|` splits the
 * whole expression. Each of them gets rank 1.
 */
const talents = Object.fromEntries(
  [...talentNodes.keys()].filter((id) => /^mob|capstone$/.test(id)).map((id) => [id, 1]),
);

const run: RunSetup = {
  seed: 'a long watch',
  ground: 'clearing',
  hero: creature('aquatic', 8),
  talents,
  stones: makeStones(3, 4),
  items: [
    { item: 'thunder-egg', n: 2 },
    { item: 'war-drum', n: 1 },
  ],
  shards: 60_000,
};

const duel: MatchSetup = {
  seed: 'two villages',
  ground: 'clearing',
  heroes: [creature('plant', 10), creature('bug', 12)],
  talents: [talents, talents],
  stones: [makeStones(3, 4), makeStones(4, 4)],
  week: 12,
};

/** Gives a village so much of everything that its player can do whatever comes to mind. */
function furnish(state: SimState): SimState {
  for (const board of state.boards) {
    board.moonshards = 60_000;
    board.stock = { food: 900, wood: 900, stone: 900, fish: 900 };
    board.gear = { 'rune-hunter-rare': 3, 'rune-neutral-epic': 4, 'charm-neutral-rare': 4 };
    board.berries = 5;
    board.souls = 12;
    board.gifts = 2;
    // The village by night is set up without a hero.
    if (board.hero) Object.assign(board.hero, { level: 20, hp: 30_000, maxHp: 30_000 });
  }
  return state;
}

/** What happened: every command that was applied, and what the match looked like after every tick. */
interface Played {
  state: SimState;
  kinds: Set<string>;
  hashes: string[];
  copy: SimState;
}

/**
 * Makes a new state at each call, because steps change the state they are given.
 */
type Fresh = () => SimState;

/**
 * The players draw from a `SeededRandom` of their own, so the same start leads to the same orders.
 * On each tick every board has a chance of one in three to give one, ahead of the step.
 */
function play(fresh: Fresh): Played {
  const state = fresh();
  const rng = new SeededRandom(99);
  const hashes: string[] = [];
  // Only holds the place until the clone is made at tick 1000.
  let copy = state;
  while (state.tick < ticks) {
    for (const board of state.boards) {
      if (rng.int(3) === 0) enqueue(state, randomCommand(rng, state, board));
    }
    step(state);
    hashes.push(hashState(state));
    // The clone is made after the step and its hash. It stands at tick 1000 with 1000 hashes
    // behind it, so its own hashes line up with `slice(halfWay)`.
    if (state.tick === halfWay) copy = cloneSim(state);
  }
  // Events are not drained during play, so by now they have piled up from the whole match.
  return { state, kinds: new Set(state.events.map((event) => event.kind)), hashes, copy };
}

/**
 * Queues the whole log before the first step. For a state that is already at tick 1000, orders up
 * to that tick are skipped, because their effects are in it. The result has one hash for each step
 * taken.
 */
function playLog(state: SimState, log: readonly Command[]): string[] {
  for (const command of log) if (command.tick > state.tick) enqueue(state, command);
  const hashes: string[] = [];
  while (state.tick < ticks) {
    step(state);
    hashes.push(hashState(state));
  }
  return hashes;
}

/** Events aside, which nobody takes from the copies. */
const told = (state: SimState): object => ({ ...state, events: [] });

// The switch holds for the whole module. Set back here, it cannot stay off for the next test, even
// when an expectation fails.
afterEach(() => setRemembering(true));

/**
 * The walk area is shared by the module, not kept in the state, so it is set anew on every call,
 * before the match is created. All these matches use `run.seed`, the one between two villages as
 * well.
 */
const onGround =
  (kind: string, options: Parameters<typeof createSim>[1]): Fresh =>
  () => {
    setWalkArea(kind);
    return createSim(run.seed, options);
  };

/**
 * Spread after the run's own options, so these win wherever both name a field.
 */
const lastStand: Partial<SimOptions> = {
  layout: 'den',
  night: true,
  lastWave: 9,
  lastBoss: 'werewolf',
  lastEscort: { slug: 'gray-wolf' },
  planted: [{ col: 0, row: 3, ...creature('reptile', 12), level: 7, locked: true }],
};

/**
 * Both are filled by the `beforeAll` of the matches below and read by tests further down. Those
 * tests find them empty when they are run on their own.
 */
const seen = new Set<string>();
const digits: Record<string, string> = {};

describe.each<[where: string, fresh: Fresh]>([
  ['on the plain field', onGround('village', runSimOptions(run))],
  ['on the Clearing', onGround('grove', runSimOptions({ ...run, layout: 'grove' }))],
  [
    'in the Coliseum',
    onGround('coliseum', runSimOptions({ ...run, ground: 'coliseum', gems: [3, 3], zekMobs: 3 })),
  ],
  ['in a village by night', onGround('stop', { ...runSimOptions({ ...run, hero: null }), ...lastStand })],
  ['on the hollow night', onGround('grove', runSimOptions({ ...run, layout: 'grove', event: 'hollow' }))],
  ['between two villages', onGround('arena', { boards: 2, ...duelOptions() })],
])('a match %s', (where, plain) => {
  // Each test furnishes a new state exactly as the live match was furnished; a single shard more
  // or less would change the hashes.
  const fresh = (): SimState => furnish(plain());
  let live: Played;
  // The match is played once for the three tests that follow. They take `live` as the measure and
  // do not play on its final state.
  beforeAll(() => {
    live = play(fresh);
    for (const kind of live.kinds) seen.add(kind);
    digits[where] = live.hashes.at(-1)!;
  });

  test('comes out the same from its log', () => {
    const again = fresh();
    // Hashes are compared tick by tick, so the first that differs tells where two matches part.
    // The full comparison after it covers the whole final state except its events.
    expect(playLog(again, live.state.log)).toEqual(live.hashes);
    expect(told(again)).toEqual(told(live.state));
  });

  test('goes on the same from a copy made half-way', () => {
    expect(live.copy.tick).toBe(halfWay);
    // This plays the clone itself onwards to tick 2000, which is why its tick is checked
    // beforehand.
    expect(playLog(live.copy, live.state.log)).toEqual(live.hashes.slice(halfWay));
    expect(told(live.copy)).toEqual(told(live.state));
  });

  test('comes out the same when nothing is remembered', () => {
    // Has to come before `fresh()`, so that the match is also created without anything remembered.
    setRemembering(false);
    expect(playLog(fresh(), live.state.log)).toEqual(live.hashes);
  });
});

// Compares the last hash of each of the six matches, so all of them must have been played before.
test('these matches come out as they always have', () => {
  expect(digits).toMatchInlineSnapshot(`
    {
      "between two villages": "90884025",
      "in a village by night": "9ae8da4d",
      "in the Coliseum": "301fd2d7",
      "on the Clearing": "3a76da26",
      "on the hollow night": "151e5074",
      "on the plain field": "f00239cd",
    }
  `);
});

// Each text holds the length as well as the hash. None of the four uses up the 36,000 ticks passed
// in; the clearing, for one, is over at 20022.
test('strong runs come out as they always have', () => {
  const grounds: RunGround[] = ['clearing', 'village', 'coliseum', 'hollow'];
  const played = grounds.map((ground) => {
    const { ticks: length, hash } = playRun(runSetup(ground, 'golden', true), 36_000).recorded;
    return [ground, `${length} ticks, ${hash}`];
  });
  expect(Object.fromEntries(played)).toMatchInlineSnapshot(`
    {
      "clearing": "20022 ticks, 4eb556a0",
      "coliseum": "25271 ticks, 8fce7a73",
      "hollow": "16414 ticks, 2247b01f",
      "village": "18071 ticks, 8ec4e32b",
    }
  `);
});

test('late stretches of fights come out as they always have', () => {
  const played = lateFights.map((fight) => {
    // These three make up the key. Two fights alike in all of them would overwrite each other, and
    // one would drop out of the comparison.
    const { layout, wave, keeper } = fight;
    return [`${layout} ${wave} ${keeper}`, playLate(fight)];
  });
  expect(Object.fromEntries(played)).toMatchInlineSnapshot(`
    {
      "coliseum 18 nobody": "62218560",
      "coliseum 18 wild": "2498cb7b",
      "coliseum 28 good": "ab16df1f",
      "coliseum 3 nobody": "dadfa49d",
      "coliseum 4 wild": "5dc4b3ba",
      "coliseum 40 nobody": "2f5e0194",
      "coliseum 40 wild": "702ae411",
      "coliseum 60 good": "ad000432",
      "coliseum 9 good": "c0b73181",
      "den 24 wild": "186f5cb3",
      "earth 0 wild": "e94ff52b",
      "grove 18 good": "194a7882",
      "grove 18 wild": "7cdad628",
      "grove 28 good": "8bc43dc1",
      "grove 28 nobody": "bd2e6648",
      "grove 3 good": "1b12d941",
      "grove 4 wild": "ad837c6e",
      "grove 40 good": "a966611c",
      "grove 40 wild": "e7ff0a5e",
      "grove 5 wild": "38f366bd",
      "grove 60 nobody": "b5b86729",
      "grove 9 nobody": "e1be09ce",
      "mine 4 wild": "690c3623",
      "pass 16 wild": "4736bd36",
      "peak 20 good": "e35403c7",
      "pond 8 good": "88fb2cfb",
      "ruins 12 wild": "b624a4d8",
    }
  `);
});

test('these matches hold nearly everything that can happen', () => {
  // Guards the tests above: matches in which little happened would agree easily and prove little.
  expect(seen.size).toBeGreaterThan(80);
});

/**
 * Already called while the list of matches is put together further up. As a function declaration
 * it can stand below that call, whereas `duel` has to be defined before it.
 */
function duelOptions(): Omit<SimOptions, 'boards'> {
  const { heroes, talents: ranks, stones, week } = duel;
  return { heroes, talents: ranks, stones, week };
}

test.each<RunSetup>([run, { ...run, layout: 'grove', event: 'hollow' }, { ...run, ground: 'coliseum' }])(
  'a recorded run stands the check',
  (setup) => {
    // Not furnished here: the check builds the run from `setup` alone, so anything added by hand
    // would make its hash differ.
    const live = play(onGround(groundKeyOf(setup.ground, setup.layout), runSimOptions(setup)));
    const log = JSON.parse(JSON.stringify(live.state.log)) as Command[];
    const check = runToEnd(replayRunSteps(setup, log, ticks));
    expect(check).toMatchObject({ ok: true, hash: live.hashes.at(-1) });
  },
);

test('two machines that each play their own side of a duel agree about everything that passes between them', () => {
  setWalkArea('arena');
  const sides = [matchSim(duel, 0), matchSim(duel, 1)];
  const rng = new SeededRandom(7);
  const sent: object[][] = [[], []];
  while (sides[0]!.tick < ticks) {
    // Messages wait until both sides have stepped. If they were delivered inside the loop, side 1
    // would receive an order of side 0 a tick sooner than the other way round.
    const onTheWay: { to: number; message: unknown }[] = [];
    for (const [id, state] of sides.entries()) {
      if (rng.int(2) === 0) enqueue(state, randomCommand(rng, state, state.boards[id]!));
      step(state);
      for (const event of state.events) {
        if (event.kind !== 'outbound') continue;
        // Read after the step, so this is the tick in which the order was sent. The replay has to
        // name the same one in its `outbound`.
        sent[id]!.push({ cmd: event.cmd, tick: state.tick });
        onTheWay.push({ to: 1 - id, message: JSON.parse(JSON.stringify(event.cmd)) });
      }
      // Without this, the next round would find the same outbound events and send them again.
      state.events = [];
    }
    for (const { to, message } of onTheWay) {
      const command = parseInbound(message, to)!;
      // What was sent in tick 5 is set for tick 6 on the receiving side, whichever side that is.
      // The expectation makes sure that no message is turned away.
      expect(enqueue(sides[to]!, { ...command, tick: sides[to]!.tick + 1 })).toBe(true);
    }
  }
  // With hardly any traffic, agreement between the two sides would mean little.
  expect(sent.flat().length).toBeGreaterThan(20);
  for (const [id, state] of sides.entries()) {
    const log = JSON.parse(JSON.stringify(state.log)) as Command[];
    // Each side is replayed alone from its own log, in which the messages it received stand beside
    // its own orders. Both the final hash and the list of what it sent must come out the same.
    const check = runToEnd(replayBoardSteps(duel, id, log, ticks));
    expect(check).toMatchObject({ ok: true, hash: hashState(state), outbound: sent[id] });
  }
});
