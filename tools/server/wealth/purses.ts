// The tokens that the server keeps for a village until they are withdrawn.
import type { Token } from '../../../src/net/types.ts';
import { add } from '../chain/ledger.ts';
import type { Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import type { TableShape } from '../store/table.ts';
import type { World } from '../world.ts';

/**
 * Balances are whole base units written as decimal strings. A player without a row reads as
 * holding zero of both tokens, and reading stores nothing.
 */
export interface Purse extends Record<Token, string> {
  /** The player's. */
  id: string;
}

export const pursesTable: TableShape<Purse> = { name: 'purses' };

export const purseOf = ({ purses }: World, { id }: Player): Purse =>
  purses.get(id) ?? { id, zek: '0', qud: '0' };

export function credit(world: World, player: Player, token: Token, amount: bigint): void {
  // A debit is a negative amount, so the caller checks first that the balance covers it. Zero
  // returns early and leaves no row behind.
  if (amount !== 0n) add(world.purses.put(purseOf(world, player)), token, amount);
}

export function requireWallet({ wallet }: Player): string {
  if (!wallet) throw new Refusal('That needs a wallet. Link one from your profile.');
  return wallet;
}
