import { icons } from './kit.ts';
import { SHARED } from './shared.ts';

const { gift, ...small } = SHARED;

/** The gift is shown on the shop's cards, twice as large. */
export const products = [...icons(small), ...icons({ gift }, 'icons', 512)];
