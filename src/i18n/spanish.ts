// The Spanish dictionary: an English text, exactly as it is passed to `translate`, with its Spanish one. Names of
// people, places, creature parts and tokens stay as they are. One file an area of the game.
//
// Loading this file hands the dictionary in. A page loads it before all else, because tables translate their texts
// while they load; the rules on their own do without it.
import { account } from './spanish/account.ts';
import { battleField } from './spanish/battle-field.ts';
import { battleHud } from './spanish/battle-hud.ts';
import { creatures } from './spanish/creatures.ts';
import { forest } from './spanish/forest.ts';
import { kit } from './spanish/kit.ts';
import { refusals } from './spanish/refusals.ts';
import { start } from './spanish/start.ts';
import { totems } from './spanish/totems.ts';
import { useDictionary } from './translate.ts';

/** Where two areas hold the same text, the later one counts. */
export const SPANISH_DICTIONARY: Readonly<Record<string, string>> = {
  ...account,
  ...battleField,
  ...battleHud,
  ...kit,
  ...refusals,
  ...totems,
  ...creatures,
  ...forest,
  ...start,
};

useDictionary(SPANISH_DICTIONARY);
