// Where things stand on the profile, in units of the design frame.
import { panelPair } from '../shared/panel-pair.ts';

/** Who you are; coins and how you play. */
export const { left: PROFILE_LEFT, right: PROFILE_RIGHT } = panelPair(500);
