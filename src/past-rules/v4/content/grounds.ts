// There is no grove. The lesson is held on the village square.
import type * as Newer from '../../../td/content/grounds.ts';
import { villageSquare } from '../../../td/content/grounds.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  lessonGround: ({ id, name }) => ({ ...villageSquare, id, name }),
  grounds: (newer) => newer.filter((ground) => ground.id !== 'grove'),
} satisfies Earlier<typeof Newer>;
