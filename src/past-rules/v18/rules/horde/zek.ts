// The ZEK wolf comes to every run in the Coliseum. There is no ZEK bear.
import { isColiseum } from '../../../../td/rules/ground/board-ground.ts';
import type * as Newer from '../../../../td/rules/horde/zek.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  rollZekMob: (newer) => (state, board, wave) =>
    isColiseum(board) && newer({ ...state, zekMobs: 1 }, board, wave),
} satisfies Earlier<typeof Newer>;
