// How the game server lets a wallet do something on the chain. Real contracts check its signature; here the signature
// is a random name under which the contract looks the order up.
import { randomBytes } from 'node:crypto';
import { minute, second } from '../clock.ts';
import type { Moment } from '../world.ts';
import type { Honoured, Order } from './ledger.ts';
import { chainIds } from './networks.ts';

export const orderLifeMs = 10 * minute;

export const freshBytes = (count: number): string => `0x${randomBytes(count).toString('hex')}`;

type Wanted = Pick<Order, 'purpose' | 'contract' | 'from'> & { terms: readonly (bigint | number | string)[] };

export function signOrder({ world, now }: Moment, wanted: Wanted) {
  const deadline = Math.floor((now + orderLifeMs) / second);
  const terms = wanted.terms.map((term) => String(BigInt(term)));
  const { id: signature } = world.ledger.orders.put({ ...wanted, id: freshBytes(65), terms, deadline });
  return { chainId: chainIds.test, deadline, signature };
}

/** What the chain has done for that purpose, if anything. */
export const honouredFor = ({ world }: Moment, purpose: string): Honoured | undefined =>
  world.ledger.honoured.get(purpose);

/** Whatever is still under way with one of these orders fails. */
export function voidOrders({ world }: Moment, purpose: string): void {
  world.ledger.orders.removeWhere('purpose = ?', purpose);
}

export function dropOldOrders({ world, now }: Moment): void {
  world.ledger.orders.removeWhere('deadline < ?', Math.floor(now / second));
}
