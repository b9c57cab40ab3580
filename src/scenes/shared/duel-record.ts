// Wins and losses, as boards and the profile write them.
import { translate } from '../../i18n/translate.ts';

export const duelRecord = (won: number, lost: number): string => translate('{won}W {lost}L', { won, lost });

/** In whole percent, of somebody who has played. */
export const winRate = (won: number, lost: number): number => Math.round((100 * won) / (won + lost));
