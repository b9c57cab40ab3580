// How the rules' whole numbers are shown: amounts are hundredths of a point, times are ticks.
import { localizeNumber, translate } from '../../i18n/translate.ts';

export const ticksPerSecond = 10;

/** From one attack to the next. The tick in which a cooldown ends does not attack yet. */
export const attackSeconds = (cooldown: number): number => (cooldown + 1) / ticksPerSecond;

/** "0.35" for 35 hundredths of a health point. */
export function showHundredths(amount: number): string {
  return localizeNumber((amount / 100).toFixed(2));
}

/** "13s" for 123 ticks; in Spanish "13 s". */
export const showSeconds = (ticks: number): string =>
  translate('{n}s', { n: Math.ceil(ticks / ticksPerSecond) });

/** "2:03" for 1234 ticks. */
export function showMinutes(ticks: number): string {
  const seconds = Math.floor(ticks / ticksPerSecond);
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}
