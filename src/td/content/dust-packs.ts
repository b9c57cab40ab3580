// Dust sold for the chain's token. Prices are decimal texts, so that no fraction of a token is ever rounded.
import { frozen } from './frozen.ts';

export interface DustPack {
  id: number;
  key: string;
  dust: number;
  /** Whole ZEK with up to 18 decimals. */
  zek: string;
}

export const dustPacks: readonly DustPack[] = frozen([
  { id: 1, key: 'pouch', dust: 100, zek: '1' },
  { id: 2, key: 'sack', dust: 500, zek: '4.5' },
  { id: 3, key: 'chest', dust: 1000, zek: '8' },
]);

const zekDecimals = 18;
const weiPerZek = 10n ** BigInt(zekDecimals);

/** The amount in the token's smallest unit. */
export function zekToWei(zek: string): bigint {
  const [, whole, fraction = ''] = /^(\d+)(?:\.(\d{1,18}))?$/.exec(zek.trim()) ?? [];
  if (whole === undefined) throw new Error(`not a ZEK amount: ${zek}`);
  return BigInt(whole + fraction.padEnd(zekDecimals, '0'));
}

/** Whole percent saved against a price of 1 ZEK for 100 dust. */
export function packDiscount(pack: DustPack): number {
  const base = (BigInt(pack.dust) * weiPerZek) / 100n;
  return Number(((base - zekToWei(pack.zek)) * 100n) / base);
}
