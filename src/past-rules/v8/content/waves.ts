// Waves are smaller and further apart. Each monster has its full health, which grows faster.
import type * as Newer from '../../../td/content/waves.ts';
import { waveSpanTicks } from '../../../td/content/waves.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  waveScaling: (newer) => ({ ...newer, countBase: 3, hpGrowth: 111, lateHpGrowth: 111, shareHp: 0 }),
  waveGapTicks: () => (wave) => 90 + waveSpanTicks(wave) + 60,
} satisfies Earlier<typeof Newer>;
