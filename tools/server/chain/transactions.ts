// A transaction from the moment it is sent until it has a receipt. It lands whether or not anybody waits for it.
import { keccak256 } from '../../../src/net/chain/abi.ts';
import { signerOf } from '../accounts/wallet-signature.ts';
import { transact, type Moment, type World } from '../world.ts';
import { dispatch, must, Revert } from './call-data.ts';
import type { Receipt } from './ledger.ts';
import { chainIds, type Transaction } from './networks.ts';
import { holderOf } from './newcomers.ts';
import { sends, take } from './sends.ts';

/** Answers the hash. Sent a second time it is still one transaction. */
export function acceptTransaction(
  { world, now }: Moment,
  transaction: Transaction,
  signature: string,
): string {
  const { ledger } = world;
  const text = JSON.stringify(transaction);
  must(signerOf(text, signature) === transaction.from, 'that is not the signature of the sender');
  const sender = holderOf(ledger, transaction.from);
  const id = keccak256(text);
  if (ledger.sent.get(id)) return id;
  must(BigInt(sender.zek) >= BigInt(transaction.value), 'There is not enough ZEK in the wallet for that.');
  return ledger.sent.put({ id, transaction, landsAt: now + transaction.lateMs }).id;
}

/** Each in a database transaction of its own, so that one that reverts leaves nothing but its receipt. */
export function landTransactions(world: World): void {
  const due = transact(world, ({ now }) => world.ledger.sent.where('lands_at <= ? order by lands_at', now));
  for (const { id, transaction } of due) {
    const land = (receiptOf: (moment: Moment) => Receipt): void =>
      transact(world, (moment) => {
        world.ledger.sent.get(id)!.receipt = receiptOf(moment);
      });
    try {
      land((moment) => execute(moment, id, transaction));
    } catch (error) {
      if (!(error instanceof Revert)) throw error;
      land(() => ({ status: '0x0', logs: [], revertReason: error.message }));
    }
  }
}

function execute({ world: { ledger }, now }: Moment, hash: string, transaction: Transaction): Receipt {
  const { chainId, from, to, data } = transaction;
  must(chainId === chainIds.test, 'that contract is on the test network');
  const sender = holderOf(ledger, from);
  const value = BigInt(transaction.value);
  const logs: Receipt['logs'] = [];
  take(sender, 'zek', value);
  dispatch(sends[to], { ledger, now, hash, sender, to, value, logs }, data);
  return { status: '0x1', logs };
}
