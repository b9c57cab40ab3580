// How the account page writes amounts and dates.
import { currentLanguage, localizeNumber } from '../../i18n/translate.ts';

const DECIMALS = 18;
const SHOWN = 4;

/** Cut to four decimals, never rounded up. Anything that is no amount reads as none. */
export function formatTokenAmount(smallest: string | undefined): string {
  const amount = /^\d+$/.test(smallest ?? '') ? BigInt(smallest ?? '') : 0n;
  const unit = 10n ** BigInt(DECIMALS);
  const fraction = String((amount % unit) / 10n ** BigInt(DECIMALS - SHOWN))
    .padStart(SHOWN, '0')
    .replace(/0+$/, '');
  return localizeNumber(`${amount / unit}${fraction && `.${fraction}`}`);
}

export function formatDate(text: string): string {
  const date = new Date(text);
  if (Number.isNaN(date.getTime())) return '';
  const locale = currentLanguage() === 'es' ? 'es' : 'en';
  return date.toLocaleDateString(locale, { day: 'numeric', month: 'short', year: 'numeric' });
}
