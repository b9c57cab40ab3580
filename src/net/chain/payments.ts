// The game's own contract calls on the test network. The server signs each of them; the player's wallet sends it.
import { translate } from '../../i18n/translate.ts';
import type { DustOrder, MintTicket, SeasonClaim, WithdrawalApproval } from '../types.ts';
import { addressWord, bytes32Word, callData, keccak256, numberWord, selectorOf, wordNumber } from './abi.ts';
import { sendContractCall, UnreadReceipt, type SignerKind } from './wallet.ts';

const kind = 'extension';

/** Answers the transaction's hash, as the claims below do. */
export async function buyDustOnChain(order: DustOrder, sent: (hash: string) => void): Promise<string> {
  // `price` is used twice: as a word of the signed call and, further down, as the value sent along
  // with it. Both are read from the same order, so the two amounts agree.
  const { chainId, buyer, contract, orderId, pack, price, deadline, signature } = order;
  const data = callData(
    selectorOf('buy(bytes32,uint32,uint256,uint64,bytes)'),
    [bytes32Word(orderId), numberWord(pack), numberWord(price), numberWord(deadline)],
    signature,
  );
  const { hash } = await sendContractCall({
    kind,
    chainId,
    from: buyer,
    to: contract,
    data,
    value: BigInt(price),
    sent,
  });
  return hash;
}

/**
 * The account that receives the prize also sends the transaction: the claim's `to` becomes the
 * call's `from`, and the vault is what gets called. The hash is answered only once a receipt is
 * there, while `sent` hears it as soon as the wallet has sent.
 */
export async function claimSeasonPrize(claim: SeasonClaim, sent: (hash: string) => void): Promise<string> {
  const { chainId, to, vault, season, amount, deadline, signature } = claim;
  const data = callData(
    selectorOf('claim(address,uint32,uint256,uint64,bytes)'),
    [addressWord(to), numberWord(season), numberWord(amount), numberWord(deadline)],
    signature,
  );
  return (await sendContractCall({ kind, chainId, from: to, to: vault, data, sent })).hash;
}

export async function claimWithdrawalOnChain(
  approval: WithdrawalApproval,
  sent: (hash: string) => void,
): Promise<string> {
  const { chainId, to, vault, id, token, amount, deadline, signature } = approval;
  // The selector is made from the whole signature, so this `claim` and the season's are two
  // different functions. The words must keep the signature's order, token before recipient.
  const data = callData(
    selectorOf('claim(uint256,address,address,uint256,uint64,bytes)'),
    [numberWord(id), addressWord(token), addressWord(to), numberWord(amount), numberWord(deadline)],
    signature,
  );
  return (await sendContractCall({ kind, chainId, from: to, to: vault, data, sent })).hash;
}

// Totem stones

export const STONE_MINTED_TOPIC = keccak256('StoneMinted(uint256,bytes32,address,uint256)');

function mintCallData({ to, stoneId, nonce, deadline, parts, energy, signature }: MintTicket): string {
  // A fixed array lies inline in the call data with no length of its own: the parts fill words 5
  // to 13 and `energy` is word 14. With eight parts `energy` would slide into the ninth part's
  // place.
  if (parts.length !== 9) throw new Error('a stone has nine numbers');
  return callData(
    selectorOf('mint(address,bytes32,uint256,uint64,uint8[9],uint8,bytes)'),
    [
      addressWord(to),
      bytes32Word(stoneId),
      numberWord(nonce),
      numberWord(deadline),
      ...parts.map(numberWord),
      numberWord(energy),
    ],
    signature,
  );
}

/** Sends a stone out as a token and answers the token's number. */
export async function mintStoneOnChain(signer: SignerKind, ticket: MintTicket): Promise<string> {
  const { chainId, to, contract } = ticket;
  const data = mintCallData(ticket);
  const { logs } = await sendContractCall({ kind: signer, chainId, from: to, to: contract, data });
  const minted = logs.find(({ topics }) => topics[0]?.toLowerCase() === STONE_MINTED_TOPIC);
  const token = minted?.topics[1];
  // The event's second topic is the token's number as a 32-byte word, so one ending in 2a reads as
  // "42". It goes to text straight from the bigint, because a Number would round beyond 2^53.
  if (token) return String(wordNumber(token.replace(/^0x/, '')));
  // `mayStillLand` knows this type, so `sendOut` keeps its note and does not cancel the export of
  // a stone whose token may already exist.
  throw new UnreadReceipt(
    translate('The totem went out, but the game could not read which token it became.'),
  );
}

/** Burns a stone's token, so that the server can bring the stone home. */
export async function importStoneOnChain(
  signer: SignerKind,
  from: string,
  contract: string,
  chainId: number,
  token: string,
): Promise<void> {
  const data = callData(selectorOf('burnForImport(uint256)'), [numberWord(token)]);
  await sendContractCall({ kind: signer, chainId, from, to: contract, data });
}
