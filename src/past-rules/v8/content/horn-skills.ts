// No horn skill needs a rest.
import type * as Newer from '../../../td/content/horn-skills.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  hornCooldown: () => () => 0,
} satisfies Earlier<typeof Newer>;
