// Gems on the test network: the QUD that they cost, the faucet that gives some, and minting and selling them.
import { translate } from '../../i18n/translate.ts';
import { TOKEN_UNIT } from '../../tables/tokens.ts';
import { testChainRpc } from '../config.ts';
import type { GemMintOrder } from '../types.ts';
import { addressWord, bytes32Word, callData, numberWord, selectorOf, wordNumber, wordsOf } from './abi.ts';
import { readContract } from './reads.ts';
import { sendContractCall, type SignerKind } from './wallet.ts';

// Reading

export const testChainCall = (to: string, data: string): Promise<string> =>
  readContract(testChainRpc, to, data, translate('the chain did not answer'));

/** 0 when the result has no such word. */
export const wordAt = (result: string, index = 0): bigint => wordNumber(wordsOf(result)[index]);

/**
 * The selector is a hash of the signature's exact text, so a space or another type name in it
 * would call a different function. The addresses must match the signature in number and order.
 */
const askAbout = (contract: string, signature: string, ...addresses: string[]): Promise<string> =>
  testChainCall(contract, callData(selectorOf(signature), addresses.map(addressWord)));

/** In base units. */
export const readTokenBalance = async (token: string, owner: string): Promise<bigint> =>
  wordAt(await askAbout(token, 'balanceOf(address)', owner));

export interface FaucetStatus {
  /** Seconds; 0 when the wallet may drip now. */
  nextAt: number;
  remaining: number;
}

export async function readFaucetStatus(faucet: string, wallet: string): Promise<FaucetStatus> {
  // Two words in this order. One that is missing reads as 0.
  const result = await askAbout(faucet, 'status(address)', wallet);
  return { nextAt: Number(wordAt(result, 0)), remaining: Number(wordAt(result, 1)) };
}

// Sending

export const approveCalldata = (spender: string, amount: bigint): string =>
  callData(selectorOf('approve(address,uint256)'), [addressWord(spender), numberWord(amount)]);

/**
 * The signature is the only argument of variable length and comes last: its offset behind four
 * words is 5 × 32 = 160.
 */
export const gemMintCalldata = ({ to, rarity, order, deadline, signature }: GemMintOrder): string =>
  callData(
    selectorOf('mint(address,uint8,bytes32,uint64,bytes)'),
    [addressWord(to), numberWord(rarity), bytes32Word(order), numberWord(deadline)],
    signature,
  );

/**
 * The token stays decimal text up to `numberWord`, so an id too large for a JavaScript number
 * keeps its digits.
 */
export const sellBackCalldata = (token: string): string =>
  callData(selectorOf('sellBack(uint256)'), [numberWord(token)]);

export const dripCalldata = (): string => selectorOf('drip()');

/** Lets the gems' contract take exactly the price, unless it may already, and then mints. */
export async function mintGemOnChain(
  kind: SignerKind,
  order: GemMintOrder,
  step: (at: 'approve' | 'mint') => void,
): Promise<void> {
  const { chainId, to: from, contract, qud } = order;
  // The order's price is in whole tokens, while allowances are in base units. `BigInt` throws on a
  // price with a fraction, before the wallet is asked for anything.
  const price = BigInt(order.price) * TOKEN_UNIT;
  const allowed = wordAt(await askAbout(qud, 'allowance(address,address)', from, contract));
  // An approval replaces the one before it, so the full price is approved and not the difference:
  // with 3 allowed and a price of 5, it asks for 5. If this call fails, the mint is not sent.
  if (allowed < price) {
    step('approve');
    await sendContractCall({ kind, chainId, from, to: qud, data: approveCalldata(contract, price) });
  }
  step('mint');
  await sendContractCall({ kind, chainId, from, to: contract, data: gemMintCalldata(order) });
}

export async function sellGemOnChain(
  kind: SignerKind,
  chainId: number,
  from: string,
  contract: string,
  token: string,
): Promise<void> {
  await sendContractCall({ kind, chainId, from, to: contract, data: sellBackCalldata(token) });
}

/**
 * `drip()` names no receiver, so the contract can know the wallet only as the sender, `from`.
 */
export async function dripTestQud(
  kind: SignerKind,
  chainId: number,
  from: string,
  faucet: string,
): Promise<void> {
  await sendContractCall({ kind, chainId, from, to: faucet, data: dripCalldata() });
}
