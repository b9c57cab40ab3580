// No formation counts in the lesson.
import type * as Newer from '../../../td/content/formations.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  // A shape that loses all its grounds stays in the list with none, so no index shifts.
  formationShapes: (newer) =>
    newer.map((shape) => ({
      ...shape,
      grounds: shape.grounds.filter((id) => id !== 'grove' && id !== 'lesson'),
    })),
} satisfies Earlier<typeof Newer>;
