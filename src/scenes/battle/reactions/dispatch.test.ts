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
vi.mock('../../../ui/audio.ts', () => ({ sfx: new Proxy({}, { get: () => () => {} }) }));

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
    onRulesEvent: vi.fn(),
    speech: { say: vi.fn() },
    wards: { fadeWard: vi.fn() },
  };
  const happen = (board: number): void => {
    const events: SimEvent[] = [
      { kind: 'wardGone', board, ward: 1 },
      { kind: 'crystalShield', board },
    ];
    sim.events.push(...events);
    reactToEvents(scene as unknown as BattleScene, 0);
  };
  return { ...scene, happen };
}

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

it('a hook, a unit and a reaction that throw are each reported once, and the rest goes on', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { happen, onRulesEvent, units, speech, wards } = duel(0, 0);
  const fail = (): never => {
    throw new Error('broken');
  };
  const heard = vi.fn();
  onRulesEvent.mockImplementation(fail);
  wards.fadeWard.mockImplementation(fail);
  units.add({ night: { onEvent: fail, destroy() {} }, walkers: { onEvent: heard, destroy() {} } });
  happen(0);
  happen(0);
  expect(logged.mock.calls.map(([line]) => line)).toEqual(
    ['onRulesEvent', 'night.onEvent', 'wardGone'].map((name) => `[defend] ${name} failed:`),
  );
  expect(heard).toHaveBeenCalledTimes(4);
  expect(speech.say).toHaveBeenCalledTimes(2);
});
