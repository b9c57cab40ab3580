// Every horn skill costs what its tier does; two more of them need a rest instead.
import type * as Newer from '../../../td/content/horn-skills.ts';
import type { Earlier } from '../../earlier.ts';

const rests = new Map([
  ['bird-4', 60],
  ['bird-6', 90],
]);

export default {
  hornCostOverrides: () => ({}),
  hornCooldown: (newer) => (id) => rests.get(id) ?? newer(id),
} satisfies Earlier<typeof Newer>;
