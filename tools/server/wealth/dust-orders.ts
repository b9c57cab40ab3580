// Dust bought for ZEK: ordered here, paid on the chain, and handed over once, whenever the player next asks.
import type { DustOrder } from '../../../src/net/types.ts';
import { dustPacks, zekToWei } from '../../../src/td/content/dust-packs.ts';
import { contracts } from '../chain/networks.ts';
import { freshBytes, honouredFor, signOrder } from '../chain/orders.ts';
import { Refusal } from '../refusal.ts';
import type { TableShape } from '../store/table.ts';
import type { Call } from '../world.ts';
import { requireWallet } from './purses.ts';

/**
 * The amount of dust is copied from the pack when it is ordered, so a later change to the pack
 * leaves this purchase alone.
 */
export interface Purchase {
  id: string;
  player: string;
  dust: number;
  delivered: boolean;
}

/**
 * A delivered purchase has null here, so settleDust's query finds only those still waiting.
 */
export const purchasesTable: TableShape<Purchase> = {
  name: 'purchases',
  columns: { awaited_by: ({ player, delivered }) => (delivered ? null : player) },
  indexes: ['awaited_by'],
};

/**
 * The pack and the wallet are checked before the put, so a refusal there leaves no purchase
 * behind.
 */
export function orderDust(call: Call, wanted: number): DustOrder {
  const { world, me } = call;
  const pack = dustPacks.find(({ id }) => id === wanted);
  if (!pack) throw new Refusal('the shop has no such thing', 404);
  const buyer = requireWallet(me);
  const price = String(zekToWei(pack.zek));
  const { id } = world.purchases.put({
    id: freshBytes(32),
    player: me.id,
    dust: pack.dust,
    delivered: false,
  });
  const terms = [id, pack.id, price];
  // deliver looks for the payment under this same purpose, so the two strings must stay alike.
  const signed = signOrder(call, { purpose: `dust:${id}`, contract: 'shop', from: buyer, terms });
  return { ...signed, buyer, contract: contracts.shop, orderId: id, order: id, pack: pack.id, price };
}

/** Answers the dust that it has added just now. */
function deliver(call: Call, purchase: Purchase): number {
  if (purchase.delivered || !honouredFor(call, `dust:${purchase.id}`)) return 0;
  // No await stands between the check and this mark, so two requests cannot both add the dust.
  purchase.delivered = true;
  call.me.dust += purchase.dust;
  return purchase.dust;
}

export function dustOrderStatus(call: Call, order: string): { paid: boolean; added?: number } {
  const purchase = call.world.purchases.get(order);
  // An unknown order is undefined here and gets the same refusal as another player's.
  if (purchase?.player !== call.me.id) throw new Refusal('no such order', 404);
  deliver(call, purchase);
  // The whole amount is reported even when settleDust handed it over earlier, so asking again
  // gives the same answer.
  return purchase.delivered ? { paid: true, added: purchase.dust } : { paid: false };
}

/**
 * Unpaid purchases add 0: with 100 and 500 paid and 200 unpaid, the sum is 600.
 */
export const settleDust = (call: Call): number =>
  call.world.purchases
    .where('awaited_by = ?', call.me.id)
    .reduce((added, purchase) => added + deliver(call, purchase), 0);
