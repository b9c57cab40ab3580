// Which village a wallet opens, and how a wallet proves that it is the one.
import { randomBytes } from 'node:crypto';
import type { LoginChallenge } from '../../../src/net/types.ts';
import { playerById, type Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import type { TableShape } from '../store/table.ts';
import type { World } from '../world.ts';
import { signerOf } from './wallet-signature.ts';

/** A village keeps every wallet that it ever had. */
export interface Wallet {
  /** The address, in lower case. */
  id: string;
  player: string;
}

export const walletsTable: TableShape<Wallet> = { name: 'wallets' };

/** A text that a wallet has been asked to sign. */
export interface WalletChallenge {
  address: string;
  message: string;
}

export function challengeWallet(world: World, address: string): LoginChallenge {
  const word = randomBytes(16).toString('hex');
  const message = `Ombrel Tarnwick wants to know that this wallet is yours.\n\n${address}\n${word}`;
  return { message, nonce: world.walletChallenges.add({ address, message }) };
}

/** Refuses unless the wallet has signed the text that belongs to the nonce. Each nonce works once. */
export function checkProof(world: World, proof: { address: string; nonce: string; signature: string }): void {
  const asked = world.walletChallenges.take(proof.nonce);
  if (asked?.address !== proof.address) throw new Refusal('that sign-in took too long; try it again', 403);
  if (signerOf(asked.message, proof.signature) !== proof.address) {
    throw new Refusal('that signature is not of this wallet', 403);
  }
}

export function ownerOf(world: World, address: string): Player | undefined {
  const wallet = world.wallets.get(address);
  return wallet && playerById(world, wallet.player);
}

export function giveWallet(world: World, player: Player, address: string): void {
  world.wallets.put({ id: address, player: player.id });
  player.wallet = address;
}
