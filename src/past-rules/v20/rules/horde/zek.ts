// The one ZEK mob of a run comes at a wave from 41 to 50 that the seed alone decides.
import { SeededRandom } from '../../../../td/rng.ts';
import type * as Newer from '../../../../td/rules/horde/zek.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  rollZekMob: () => (state, _board, wave) =>
    state.zekMobs !== undefined && state.boards.length === 1 && wave === zekWave(state.seed),
} satisfies Earlier<typeof Newer>;

function zekWave(seed: number): number {
  return 41 + (SeededRandom.derive(seed, 911) % 10);
}
