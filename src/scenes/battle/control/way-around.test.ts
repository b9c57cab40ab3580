/*
 * Drives a hero through the simulation with a steady, slightly slanted pull and checks that it
 * gets past the obstacles of the grove.
 */
import { beforeEach, expect, it } from 'vitest';
import { creature, match } from '../../../td/fixtures.ts';
import { setWalkArea } from '../../../td/rules/ground/field.ts';
import { step } from '../../../td/rules/step.ts';
import { enqueue } from '../../../td/state/command-queue.ts';
import { stickDirection } from './stick.ts';
import { wayAround } from './way-around.ts';

beforeEach(() => setWalkArea('grove'));

it.each([
  ['right and slightly down', 60, 8],
  ['left and slightly down', -60, 8],
])('a hero whose thumb pulls %s does not catch on the stumps', (_, pullX, pullY) => {
  const { state, board } = match({ layout: 'grove', heroes: [creature()] });
  const hero = board.hero!;
  const from = pullX > 0 ? -20 : 500;
  hero.x = hero.tx = from;
  hero.y = hero.ty = 100;
  // A pull of (60, 8) is about 60.5 long. The direction ignores the 8, which is under 24.2, but
  // the lean counts it, being over 4.8.
  const pull = { direction: stickDirection(pullX, pullY), lean: stickDirection(pullX, pullY, 0.08) };
  for (let tick = 0; tick < 60; tick++) {
    enqueue(state, { tick: state.tick + 1, board: 0, kind: 'heroDir', ...wayAround(hero, pull, []) });
    step(state);
  }
  expect(Math.abs(hero.x - from)).toBeGreaterThan(500);
});
