/*
 * Plays sample duels through `startPlayback` and `stepPlayback` until `isPlayedOut`, and compares
 * the hash of the state with the one recorded. A side must reach its own digits although the other
 * village's board is shown in its state. Further tests cover when a second file is left out, totem
 * names and the filling of missing fields.
 */
import { expect, test } from 'vitest';
import { sampleDuel } from '../../tools/replay-rules/samples.ts';
import { rulesVersion } from '../td/engine.ts';
import { hashState } from '../td/state/hash.ts';
import { fillFromTemplate } from './graft.ts';
import { isPlayedOut, startPlayback, stepPlayback } from './playback.ts';

const [first, second] = await sampleDuel(rulesVersion, 600);

test('both sides of a duel play in one match, each to its own digits and its own end', async () => {
  const [, shorter] = await sampleDuel(rulesVersion, 500);
  const playback = startPlayback(first!, shorter);
  const { state, other } = playback;
  // The loop ends with the 600 ticks of the first side; the other one, given its own end, stops at
  // 500.
  while (!isPlayedOut(playback)) stepPlayback(playback);
  expect([hashState(state), hashState(other!.state)]).toEqual([first!.hash, shorter!.hash]);
  expect(state.boards[1]).toBe(other!.state.boards[1]);
  expect(state.events.some(({ kind, board }) => kind === 'killed' && board === 1)).toBe(true);
});

test('a side goes on as recorded when the other has fallen, which it could not know', () => {
  expect(first!.commands.some(({ kind }) => kind === 'send')).toBe(true);
  const playback = startPlayback(first!, second);
  playback.state.boards[1]!.deadAt = 0;
  while (!isPlayedOut(playback)) stepPlayback(playback);
  expect(hashState(playback.state)).toBe(first!.hash);
});

test.each([
  ['the same side', first],
  ['a side of other rules', { ...second!, rules: 21 }],
])('%s does not play alongside', (_, other) => {
  expect(startPlayback(first!, other).other).toBeUndefined();
});

test('totems go by their names in the language of whoever watches', () => {
  const file = structuredClone(first!);
  Object.assign(file.setup.stones![0]![0]!, { name: 'Colmillo de Ascua' });
  expect(startPlayback(file).state.books[0]!.get('ember-fang')).toMatchObject({ name: 'Ember Fang' });
});

test('a template fills what a match, its boards and their heroes lack, with copies, and changes nothing else', () => {
  const template = {
    tick: 0,
    bossCasts: true,
    added: 1,
    boards: [{ stock: { fish: 0 }, hero: { x: 0, energy: 100 } }],
  };
  // The second board has no model at its place and takes the first. `bossCasts` and the second
  // hero are there without a value, so they stay as they are.
  const state = { tick: 9, bossCasts: undefined, boards: [{ hero: { x: 5 } }, { hero: undefined }] };
  fillFromTemplate(state, template);
  expect(state).toStrictEqual({
    tick: 9,
    bossCasts: undefined,
    added: 1,
    boards: [
      { stock: { fish: 0 }, hero: { x: 5, energy: 100 } },
      { stock: { fish: 0 }, hero: undefined },
    ],
  });
  expect(Reflect.get(state.boards[0]!, 'stock')).not.toBe(template.boards[0]!.stock);
});
