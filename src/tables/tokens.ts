// Amounts of ZEK and QUD: whole numbers of base units, which travel as decimal text.
import { localizeNumber } from '../i18n/translate.ts';

export const TOKEN_UNIT = 10n ** 18n;

/** An amount that is absent is none. */
export const unitsOf = (amount: string | null | undefined): bigint => BigInt(amount ?? 0);

/** Whole tokens with at most two decimals, cut and not rounded: "12", "1.5", "0.05". */
export function formatQud(amount: bigint | string): string {
  const hundredths = (BigInt(amount) * 100n) / TOKEN_UNIT;
  const decimals = String(hundredths % 100n)
    .padStart(2, '0')
    .replace(/0+$/, '');
  return localizeNumber(`${hundredths / 100n}${decimals && `.${decimals}`}`);
}
