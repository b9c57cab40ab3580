/*
 * Drives reactToEvents with real match state and a scene cut down to a few spies, and checks who
 * speaks, what is shown and how failures are logged. Each call of `report` puts its events on the
 * simulation's own list and handles them as one batch at time 0. What one event knows of those
 * before it therefore lasts for a single `report`, and the tests use this to tell one batch from
 * the next.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { currentEngine } from '../../../td/engine.ts';
import { match } from '../../../td/fixtures.ts';
import type { SimEvent } from '../../../td/state/events.ts';
import type { BattleScene } from '../battle-scene.ts';
import { Guard } from '../guard.ts';
import { UnitList } from '../units.ts';
import { reactToEvents } from './dispatch.ts';

// Phaser and sound need a browser.
vi.mock('phaser', () => ({ default: { GameObjects: { Image: class {}, Container: class {} } } }));
// Whatever sound a reaction reads from `sfx`, it gets a function that does nothing, so no sound
// has to be listed here.
vi.mock('../../../ui/audio.ts', () => ({ sfx: new Proxy({}, { get: () => () => {} }) }));

// Gives `console.error` back after the test that silences it.
afterEach(() => vi.restoreAllMocks());

/** As much of a duel's scene as two reactions need: one speaks, the other shows something. */
function duel(mine: number, viewBoard: number) {
  const { state: sim } = match({ boards: 2 });
  const guard = new Guard();
  const scene = {
    sim,
    mine,
    viewBoard,
    myBoard: sim.boards[mine],
    eng: currentEngine,
    guard,
    units: new UnitList(guard),
    towers: { placedIds: new Map() },
    speech: { say: vi.fn() },
    wards: { fadeWard: vi.fn() },
    viewing: {},
  };
  // The cast lets the partial scene through the type check. A reaction that reaches for a field
  // the scene lacks throws inside the guard, and the test sees a logged error or a missing call
  // instead of a crash.
  const report = (...events: SimEvent[]): void => {
    sim.events.push(...events);
    reactToEvents(scene as unknown as BattleScene, 0);
  };
  // One event of each sort: `wardGone` runs for the viewed board and calls `fadeWard`,
  // `crystalShield` runs for the own board and calls `say`. Together they show both sides of the
  // scope.
  const happen = (board: number): void =>
    report({ kind: 'wardGone', board, ward: 1 }, { kind: 'crystalShield', board });
  return { ...scene, happen, report };
}

// The last two rows tell own from viewed: playing board 1 while looking at board 0, an event on 1
// is spoken of but not shown, and an event on 0 is shown but not spoken of.
it.each([
  { mine: 0, viewed: 0, on: 0, said: 1, shown: 1 },
  { mine: 0, viewed: 0, on: 1, said: 0, shown: 0 },
  { mine: 1, viewed: 0, on: 1, said: 1, shown: 0 },
  { mine: 1, viewed: 0, on: 0, said: 0, shown: 1 },
])('playing board $mine and looking at $viewed, an event on $on', ({ mine, viewed, on, said, shown }) => {
  const { happen, speech, wards } = duel(mine, viewed);
  happen(on);
  expect(speech.say).toHaveBeenCalledTimes(said);
  expect(wards.fadeWard).toHaveBeenCalledTimes(shown);
});

it('a unit and a reaction that throw are each reported once, and the rest goes on', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { happen, units, speech, wards } = duel(0, 0);
  const fail = (): never => {
    throw new Error('broken');
  };
  const heard = vi.fn();
  wards.fadeWard.mockImplementation(fail);
  // `night` is added first and throws, so `walkers` hears an event only if the failure before it
  // was caught.
  units.add({ night: { onEvent: fail, destroy() {} }, walkers: { onEvent: heard, destroy() {} } });
  happen(0);
  // The second round fails in the same places, yet the log below holds one line for each name.
  happen(0);
  expect(logged.mock.calls.map(([line]) => line)).toEqual(
    ['night.onEvent', 'wardGone'].map((name) => `[defend] ${name} failed:`),
  );
  // Two rounds of two events make four, so no event was lost to the unit that throws.
  expect(heard).toHaveBeenCalledTimes(4);
  expect(speech.say).toHaveBeenCalledTimes(2);
});

it('a hero that several monsters bite falls once, and its return says what it has cost', () => {
  const { report, speech } = duel(0, 0);
  const fall: SimEvent = { kind: 'heroDied', board: 0, x: 0, y: 0 };
  // Three falls in one batch: the first puts `heroDied` into `before`, and the other two find it
  // there and stay silent.
  report(fall, fall, fall);
  // The order matters: the respawn keeps quiet because `heroRevived` stands before it in the same
  // batch.
  report({ kind: 'heroRevived', board: 0, paid: 140 }, { kind: 'heroRespawn', board: 0 });
  // A new batch starts with an empty `before`, so this fall is announced again, and the respawn
  // after it, with no payment in its batch, speaks its own line.
  report(fall);
  report({ kind: 'heroRespawn', board: 0 });
  expect(speech.say.mock.calls.map(([text]) => String(text).slice(0, 22))).toEqual([
    'The hero is down. 26s ',
    'Back on its feet. 140 ',
    'The hero is down. 26s ',
    'The hero is back on it',
  ]);
});
