// What the contracts tell anybody who asks. Each function answers its words, one after another.
import { bytesTail, numberWord } from '../../../src/net/chain/abi.ts';
import { dispatch, must, type Args, type Functions } from './call-data.ts';
import { heldBy, type Ledger } from './ledger.ts';
import { contracts, type Network } from './networks.ts';
import { faucet } from './terms.ts';

/**
 * Gives bare hex without the 0x, so that answers can be joined to each other; readContract puts
 * the prefix in front once.
 */
const words = (...values: (bigint | number | string)[]): string => values.map(numberWord).join('');

/**
 * Looked up by network, then by contract address, then by function. A function is named by its
 * signature or, as with the creature's record, directly by its selector.
 */
const reads: Record<Network, Record<string, Functions<Ledger, string>>> = {
  main: {
    [contracts.creatures]: {
      'balanceOf(address)': ({ creatures }, args) => words(creatures.count('owner = ?', args.address(0))),
      'tokenOfOwnerByIndex(address,uint256)': ({ creatures }, args) => {
        // The number arrives as a bigint of up to 256 bits. It is bounded before it becomes an
        // ordinary number, so the offset stays exact.
        const index = args.number(1);
        must(index < 1_000_000n, 'no such creature');
        // Not all of them: many such questions come in one request.
        const wanted = 'owner = ? order by rowid limit 1 offset ?';
        // The fixed order makes the index mean the same creature from one question to the next:
        // index 2 skips two rows and takes the third.
        const [creature] = creatures.where(wanted, args.address(0), Number(index));
        must(creature, 'no such creature');
        return words(creature.id);
      },
      // A creature's record: its parents and its birth, which nobody keeps here, then its genes.
      '0x3e2156aa': ({ creatures }, args) => {
        const creature = creatures.get(String(args.number(0)));
        must(creature, 'no such creature');
        return words(0, 0, 0) + creature.genes.slice(2);
      },
    },
    [contracts.multicall]: { 'aggregate((address,bytes)[])': aggregate },
  },
  test: {
    [contracts.stones]: {
      'tokensOf(address)': ({ stones }, args) => {
        // A list is answered as the offset of its start, its length and its items. Tokens 5 and 9
        // give the words 32, 2, 5, 9, and a wallet without stones gives 32, 0.
        const tokens = heldBy(stones, args.address(0)).map(({ id }) => id);
        return words(32, tokens.length, ...tokens);
      },
      'stoneOf(uint256)': ({ stones }, args) => {
        // A burnt stone keeps its row but has no owner, so it is answered like one that never
        // existed.
        const stone = stones.get(String(args.number(0)));
        must(stone?.owner, 'no such stone');
        return words(...stone.parts, stone.energy);
      },
    },
    [contracts.qud]: {
      'balanceOf(address)': ({ holders }, args) => words(holders.get(args.address(0))?.qud ?? 0),
      'allowance(address,address)': ({ holders }, args) =>
        words(holders.get(args.address(0))?.allowances[args.address(1)] ?? 0),
    },
    [contracts.faucet]: {
      'status(address)': ({ holders }, args) => {
        // An address the ledger does not know gets the answer of a fresh holder: next drip at 0,
        // and all the drips left.
        const { nextAt = 0, used = 0 } = holders.get(args.address(0))?.faucet ?? {};
        return words(nextAt, faucet.times - used);
      },
    },
  },
};

const mostInBatch = 200;

/** Many reads of the creatures in one: a block number, then the list of their answers. */
function aggregate(ledger: Ledger, args: Args): string {
  const list = args.inner(0);
  const count = Number(list.number(0));
  // Checked before the answers are built, since the count is whatever the caller wrote.
  must(count <= mostInBatch, 'too many calls');
  const answers = Array.from({ length: count }, (_, i) => {
    const call = list.entries().inner(i);
    // Letting through only the creatures' contract also keeps a batch from containing another
    // batch. One call that fails here makes the whole batch fail.
    must(call.address(0) === contracts.creatures, 'no such contract');
    return bytesTail(readContract(ledger, 'main', contracts.creatures, call.bytes(1)));
  });
  // Offsets are counted from behind the count word, where the table of offsets itself comes first.
  // With two answers whose first takes 64 bytes, the table is 2 times 32 bytes, so they start at
  // 64 and 128. Two hex digits make a byte, hence the halving.
  const offsets = answers.map((_, i) => 32 * count + answers.slice(0, i).join('').length / 2);
  // The head is block number 1, then the offset of the list, which is 64 because two words stand
  // before it, then the count.
  return words(1, 64, count, ...offsets) + answers.join('');
}

export function readContract(ledger: Ledger, network: Network, to: string, data: string): string {
  return `0x${dispatch(reads[network][to], ledger, data)}`;
}
