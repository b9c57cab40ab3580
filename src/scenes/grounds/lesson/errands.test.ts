import { expect, it } from 'vitest';
import { memberBuild, WATCH_ROSTER } from '../../../td/content/watch.ts';
import { step } from '../../../td/rules/step.ts';
import { createSim } from '../../../td/state/create.ts';
import type { SimState } from '../../../td/state/records.ts';
import { isErrandDone, lessonLastWave, lessonOptions, type Seen } from './errands.ts';

const seen: Seen = { heroFrom: undefined, heroCast: false, readyStone: { cost: 150 } };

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

it.each([
  [40, false],
  [41, true],
])('walking %d units ends the line about walking: %s', (walked, done) => {
  const sim = lesson();
  const { x, y } = sim.boards[0]!.hero!;
  expect(isErrandDone('hero', sim, { ...seen, heroFrom: { x: x - walked, y } })).toBe(done);
});

it('whoever only reads keeps the crystal and finds the rune, and an empty purse holds nobody up for ever', () => {
  const sim = lesson();
  const board = sim.boards[0]!;
  const paidErrands = () =>
    (['totem', 'ombrel', 'crystal'] as const).map((errand) => isErrandDone(errand, sim, seen));
  while (board.monsters.length === 0) step(sim);
  board.moonshards = 0;
  expect(paidErrands()).toEqual([false, false, false]);

  while (sim.tick < 3000) step(sim);
  expect([board.deadAt, board.wave, board.gear['rune-neutral-rare']]).toEqual([null, 2, 1]);
  expect(isErrandDone('rune', sim, seen)).toBe(false);
  board.moonshards = 5000;
  expect(paidErrands()).toEqual([false, false, false]);
  board.moonshards = 0;
  expect(paidErrands()).toEqual([true, true, true]);
});
