// The Coliseum has the waves of any other ground: no larger, no faster, a boss in every tenth, no bombers or runners.
import type * as Newer from '../../../td/content/waves.ts';
import { waveSize } from '../../../td/content/waves.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  waveCount: () => (wave) => waveSize(wave),
  spawnGap: () => (_wave, gap) => gap,
  isBossWave: (newer) => (wave) => newer(wave, false),
  bomberCount: () => () => 0,
  isRunnerWave: () => () => false,
} satisfies Earlier<typeof Newer>;
