// What the contracts of the test network do for a wallet that sends to them.
import { addressWord, keccak256, numberWord } from '../../../src/net/chain/abi.ts';
import type { Token } from '../../../src/net/types.ts';
import { second } from '../clock.ts';
import { must, type Args, type Functions } from './call-data.ts';
import { add, nextNumber, type Holder, type Honoured, type Ledger, type Receipt } from './ledger.ts';
import { contracts, nativeToken } from './networks.ts';
import { faucet, gemBuybackUnits, gemPriceUnits, gemsLeft } from './terms.ts';

/**
 * Everything a contract function may touch during one transaction. The functions change the sender
 * and the ledger in place and add to the logs; they return nothing and refuse by throwing.
 */
export interface Sending {
  ledger: Ledger;
  now: number;
  hash: string;
  sender: Holder;
  to: string;
  /** The ZEK that comes along. */
  value: bigint;
  logs: Receipt['logs'];
}

/**
 * The balance is kept as text and compared as a bigint. The check comes before the subtraction so
 * that no balance goes below zero.
 */
export function take(holder: Holder, token: Token, amount: bigint): void {
  must(BigInt(holder[token]) >= amount, `not enough ${token.toUpperCase()}`);
  add(holder, token, -amount);
}

/** Every signed call has its deadline at some place among its terms, and its signature behind them. */
function honour(sending: Sending, args: Args, at: { deadline: number; signature: number }): Honoured {
  const { ledger, now, hash, sender, to } = sending;
  // The signature is the order's id, so a made-up one finds nothing.
  const order = ledger.orders.get(args.bytes(at.signature));
  // An order counts only at the contract it was made for and from the wallet it was made for, even
  // if somebody else sends the right signature.
  must(order && contracts[order.contract] === to && order.from === sender.id, 'no such order');
  // Takes all words in front of the signature as decimal text, the form in which signOrder keeps
  // the terms. The signature's position is therefore also the number of words to compare.
  const words = Array.from({ length: at.signature }, (_, i) => String(args.number(i)));
  // The order keeps its deadline apart from the terms, so it is put back at its place among them.
  // Terms a, b, c with the deadline at 3 become a, b, c, deadline.
  const signed = order.terms.toSpliced(at.deadline, 0, String(order.deadline));
  must(words.join() === signed.join(), 'that is not what was signed');
  must(now <= order.deadline * second, 'the order has run out');
  // Asked by purpose and not by signature: of several orders signed for the same purpose only one
  // can go through.
  must(!ledger.honoured.get(order.purpose), 'the order has been used');
  // Callers still check things after this, such as the price or the supply, so a throw there has
  // to undo this record along with the rest of the transaction.
  return ledger.honoured.put({ id: order.purpose, hash });
}

const stoneMinted = keccak256('StoneMinted(uint256,bytes32,address,uint256)');

export const sends: Record<string, Functions<Sending, void>> = {
  [contracts.stones]: {
    'mint(address,bytes32,uint256,uint64,uint8[9],uint8,bytes)': (sending, args) => {
      const { ledger, sender, logs } = sending;
      const id = nextNumber(ledger.stones);
      // The nine parts take a word each: the deadline is word 3, the parts are words 4 to 12, the
      // energy is word 13 and the signature is 14. The token's number is kept with the honoured
      // purpose.
      honour(sending, args, { deadline: 3, signature: 14 }).token = id;
      const parts = Array.from({ length: 9 }, (_, i) => Number(args.number(4 + i)));
      ledger.stones.put({ id, owner: sender.id, parts, energy: Number(args.number(13)) });
      // The first topic names the event, and the new token's number is the second, where a reader
      // of the receipt can find it.
      const indexed = [numberWord(id), numberWord(args.number(1)), addressWord(sender.id)];
      logs.push({ address: contracts.stones, topics: [stoneMinted, ...indexed.map((word) => `0x${word}`)] });
    },
    'burnForImport(uint256)': ({ ledger, sender }, args) => {
      const stone = ledger.stones.get(String(args.number(0)));
      must(stone?.owner === sender.id, 'not your stone');
      // The row stays, without an owner but with the name of the one who burnt it, so it can still
      // be seen whose stone may come home. A second burn fails on the missing owner.
      Object.assign(stone, { owner: null, burntBy: sender.id });
    },
  },
  [contracts.shop]: {
    'buy(bytes32,uint32,uint256,uint64,bytes)': (sending, args) => {
      honour(sending, args, { deadline: 3, signature: 4 });
      // The price is already known to be the signed one; this makes sure that exactly that much
      // ZEK came along.
      must(sending.value === args.number(2), 'that is not the price');
    },
  },
  [contracts.prizeVault]: {
    'claim(address,uint32,uint256,uint64,bytes)': (sending, args) => {
      honour(sending, args, { deadline: 3, signature: 4 });
      // Taking the amount from the call is sound only after honour has compared it with the signed
      // terms.
      add(sending.sender, 'zek', args.number(2));
    },
  },
  [contracts.withdrawalVault]: {
    'claim(uint256,address,address,uint256,uint64,bytes)': (sending, args) => {
      honour(sending, args, { deadline: 4, signature: 5 });
      // Word 1 names the token to pay out: the native one means ZEK, any other QUD. Since it is
      // among the signed words, the sender cannot choose it.
      add(sending.sender, args.address(1) === nativeToken ? 'zek' : 'qud', args.number(3));
    },
  },
  [contracts.qud]: {
    'approve(address,uint256)': ({ sender }, args) => {
      // A new approval replaces the old one and is not added to it.
      sender.allowances[args.address(0)] = String(args.number(1));
    },
  },
  [contracts.gems]: {
    'mint(address,uint8,bytes32,uint64,bytes)': (sending, args) => {
      const { ledger, sender } = sending;
      const id = nextNumber(ledger.gems);
      honour(sending, args, { deadline: 3, signature: 4 }).token = id;
      const rarity = Number(args.number(1));
      // Refuses a rarity that has run out and equally one that does not exist, for which the list
      // has no entry.
      must(gemsLeft(ledger)[rarity], 'none of these is left');
      const allowed = BigInt(sender.allowances[contracts.gems] ?? 0);
      must(allowed >= gemPriceUnits, 'the price is not approved');
      // The allowance shrinks by the price, so one approval does not pay for more gems than it
      // covers.
      sender.allowances[contracts.gems] = String(allowed - gemPriceUnits);
      take(sender, 'qud', gemPriceUnits);
      ledger.gems.put({ id, owner: sender.id, rarity });
    },
    'sellBack(uint256)': ({ ledger, sender }, args) => {
      const gem = ledger.gems.get(String(args.number(0)));
      must(gem?.owner === sender.id, 'not your gem');
      // Without an owner the gem cannot be sold a second time, as the check above then fails.
      gem.owner = null;
      add(sender, 'qud', gemBuybackUnits);
    },
  },
  [contracts.faucet]: {
    'drip()': ({ sender, now }) => {
      const { used, nextAt } = sender.faucet;
      must(used < faucet.times && now >= nextAt * second, 'the faucet is dry for you');
      // Rounded up to whole seconds, so the next drip never comes before the full interval is
      // over.
      sender.faucet = { used: used + 1, nextAt: Math.ceil((now + faucet.everyMs) / second) };
      add(sender, 'qud', faucet.amount);
    },
  },
};
