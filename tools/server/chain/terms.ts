// What gems cost and the faucet gives.
import { forge } from '../../../src/tables/forge.ts';
import { TOKEN_UNIT } from '../../../src/tables/tokens.ts';
import { gemBuyback, gemSupply } from '../../../src/td/rules/village/gems.ts';
import { day } from '../clock.ts';
import type { Ledger } from './ledger.ts';

export const { gemPrice } = forge;
export const gemPriceUnits = BigInt(gemPrice) * TOKEN_UNIT;
export const gemBuybackUnits = (BigInt(gemBuyback * 100) * TOKEN_UNIT) / 100n;

export const faucet = { amount: 100n * TOKEN_UNIT, times: 3, everyMs: day };

/** By rarity. A gem that is sold back can be minted again. */
export const gemsLeft = ({ gems }: Ledger): number[] =>
  gemSupply.map((supply, rarity) => supply - gems.count('alive_as = ?', rarity));
