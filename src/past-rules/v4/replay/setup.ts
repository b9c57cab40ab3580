// There is no grove: a setup's layout is not read, and a terrain of that name is the village's.
import type * as Newer from '../../../td/replay/setup.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  setupLayout: (newer) => (ground) => newer(ground, undefined),
  groundKeyOf: (newer) => (ground, _layout, terrain) =>
    newer(ground, undefined, terrain === 'grove' ? 'village' : (terrain ?? undefined)),
} satisfies Earlier<typeof Newer>;
