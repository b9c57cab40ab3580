// Gems: the chain says whose they are, the server which socket each sits in and what the next one will be.
import { randomInt } from 'node:crypto';
import type { Gem, GemMintOrder, GemState, StoneRecord } from '../../../src/net/types.ts';
import { rarityIndex, rollFromRecord, totemRarity } from '../../../src/td/content/totems.ts';
import { gemBuyback, gemSocketsFor } from '../../../src/td/rules/village/gems.ts';
import { heldBy } from '../chain/ledger.ts';
import { chainIds, contracts } from '../chain/networks.ts';
import { freshBytes, honouredFor, signOrder } from '../chain/orders.ts';
import { gemPrice, gemsLeft } from '../chain/terms.ts';
import { Refusal } from '../refusal.ts';
import type { Call } from '../world.ts';
import { requireWallet } from './purses.ts';
import { homeStone, stonesOut } from './stones-out.ts';

const socketsOf = (stone: StoneRecord): number =>
  gemSocketsFor(rarityIndex(totemRarity(rollFromRecord(stone))));

/** A gem whose stone has been taken apart, or has lost that socket, is free. */
export function gemsOf(call: Call): Gem[] {
  const { world, me } = call;
  if (!me.wallet) return [];
  const stones = [...me.stones, ...stonesOut(call).map(({ stone }) => stone)];
  return heldBy(world.ledger.gems, me.wallet).map(({ id: token, rarity }) => {
    const socket = me.sockets?.find((one) => one.token === token);
    const stone = stones.find(({ id }) => id === socket?.stone);
    const isSet = socket && stone && socket.slot < socketsOf(stone);
    return { token, rarity, totem: isSet ? stone.id : null, slot: isSet ? socket.slot : null };
  });
}

export const gemState = (call: Call): GemState => ({
  ready: true,
  wallet: call.me.wallet ?? null,
  gems: gemsOf(call),
  left: gemsLeft(call.world.ledger),
  price: gemPrice,
  buyback: gemBuyback,
  // One season follows the other here, so selling back would never open otherwise.
  selling: true,
  open: true,
  qud: contracts.qud,
  contract: contracts.gems,
  chainId: chainIds.test,
  faucet: contracts.faucet,
  faucetOpen: true,
});

// Minting

/** Every gem that is left is as likely as any other. */
function drawRarity(left: readonly number[]): number {
  const all = left.reduce((sum, n) => sum + n, 0);
  if (all === 0) throw new Refusal('every gem has been minted');
  let drawn = randomInt(all);
  return left.findIndex((n) => (drawn -= n) < 0);
}

/** An order tells its rarity, so a draw stands until it is minted: closing the wallet draws no better one. */
export function orderGem(call: Call): GemMintOrder {
  const { world, me } = call;
  const to = requireWallet(me);
  const left = gemsLeft(world.ledger);
  if (!me.gemDraw || honouredFor(call, `gem:${me.gemDraw.order}`) || !left[me.gemDraw.rarity]) {
    me.gemDraw = { order: freshBytes(32), rarity: drawRarity(left) };
  }
  const { order, rarity } = me.gemDraw;
  const terms = [to, rarity, order];
  const signed = signOrder(call, { purpose: `gem:${order}`, contract: 'gems', from: to, terms });
  return { ...signed, price: gemPrice, rarity, to, contract: contracts.gems, qud: contracts.qud, order };
}

// Sockets

export function takeGemOut(call: Call, token: string): void {
  if (!gemsOf(call).some((gem) => gem.token === token)) throw new Refusal('that gem is not in your wallet');
  call.me.sockets = (call.me.sockets ?? []).filter((socket) => socket.token !== token);
}

/** It leaves the socket that it was in, and the gem that was in this one becomes free. */
export function setGem(call: Call, token: string, stone: string, slot: number): void {
  const { me } = call;
  if (slot >= socketsOf(homeStone(call, stone))) throw new Refusal('that stone has no such socket');
  takeGemOut(call, token);
  const others = (me.sockets ?? []).filter((socket) => socket.stone !== stone || socket.slot !== slot);
  me.sockets = [...others, { token, stone, slot }];
}
