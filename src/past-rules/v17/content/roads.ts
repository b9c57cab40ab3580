// No road goes on past the crystal.
import type * as Newer from '../../../td/content/roads.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  escapePoint: () => () => undefined,
} satisfies Earlier<typeof Newer>;
