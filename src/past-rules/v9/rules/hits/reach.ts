// A drop lies where its monster fell, also where the hero cannot walk.
import { fieldStartX } from '../../../../td/rules/ground/field.ts';
import type * as Newer from '../../../../td/rules/hits/reach.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  dropX: () => (_board, monster) => Math.max(fieldStartX(), monster.x),
} satisfies Earlier<typeof Newer>;
