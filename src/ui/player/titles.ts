// What a worn title raises, in the player's words.
import { translate } from '../../i18n/translate.ts';

const TITLE_STATS: Readonly<Record<string, string>> = {
  damage: translate('damage'),
  rate: translate('attack speed'),
  range: translate('range'),
  poison: translate('poison'),
  slow: translate('slow'),
  mend: translate('mending'),
};

export const titleStatName = (stat: string): string => TITLE_STATS[stat] ?? stat;
