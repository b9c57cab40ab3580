import { expect, it } from 'vitest';
import { monsters } from '../../../td/content/monsters.ts';
import { waveKinds } from './wave-kinds.ts';

it('a wave is told by its kinds, the boss apart from its likes', () => {
  const [first, second] = monsters;
  const line = [second!, first!, second!, second!, first!];
  expect(waveKinds({ line, boss: second! }).map(({ def, count, boss }) => [def.slug, count, boss])).toEqual([
    [first!.slug, 2, false],
    [second!.slug, 3, false],
    [second!.slug, 1, true],
  ]);
});
