/*
 * Checks the counting of a wave by kinds, first on a handmade wave with a boss, then on waves made
 * by the rules. There the preview is taken before the wave starts and must equal the kinds then
 * pending on the board. One helper reduces both to slug, count and boss, so they compare as plain
 * values.
 */
import { expect, it, test } from 'vitest';
import { bomberRules, monsters, runnerRules } from '../../../td/content/monsters.ts';
import { match } from '../../../td/fixtures.ts';
import { nextWave, startWave } from '../../../td/rules/horde/waves.ts';
import type { SimOptions } from '../../../td/state/records.ts';
import { waveKinds } from './wave-kinds.ts';

const shown = (kinds: ReturnType<typeof waveKinds>) =>
  kinds.map(({ def, count, boss }) => [def.slug, count, boss]);

it('a wave is told by its kinds, the boss apart from its likes', () => {
  const [first, second] = monsters;
  // The second monster leads here, so a result left in order of arrival would fail.
  const line = [second!, first!, second!, second!, first!].map((def) => ({ def, hp: 1 }));
  expect(shown(waveKinds([{ def: second!, hp: 1, boss: true }, ...line]))).toEqual([
    [first!.slug, 2, false],
    [second!.slug, 3, false],
    [second!.slug, 1, true],
  ]);
});

test.each<[string, Partial<SimOptions>, number, string]>([
  ['the Clearing', { layout: 'grove' }, bomberRules.clearing.from, 'bomber-slime'],
  ['the Coliseum', { layout: 'coliseum' }, runnerRules.waves.from, 'runner-wolf'],
  ['a ground with bosses', { layout: 'grove' }, 10, monsters[1]!.slug],
])('on %s the preview names everybody who then comes, and changes nothing', (_, options, wave, slug) => {
  const { state, board } = match(options);
  board.wave = wave - 1;
  // Taken as text, since a kept reference would change along with the state and prove nothing.
  const before = JSON.stringify(state);
  const told = shown(waveKinds(nextWave(state, board)));
  expect(JSON.stringify(state)).toBe(before);
  startWave(state, board);
  expect(shown(waveKinds(board.pending))).toEqual(told);
  expect(told.map(([kind]) => kind)).toContain(slug);
});
