// The networks' JSON-RPC endpoints, /chain/main and /chain/test: one request, or a batch of them.
import * as v from 'valibot';
import { address, count, list, parse, text } from '../calls/schemas.ts';
import { day } from '../clock.ts';
import { readBytes, readJson } from '../http/body.ts';
import { json, type Route } from '../http/http.ts';
import { Refusal } from '../refusal.ts';
import { transact, type World } from '../world.ts';
import { must, Revert } from './call-data.ts';
import { chainIds, type Network } from './networks.ts';
import { readContract } from './reads.ts';
import { acceptTransaction, landTransactions } from './transactions.ts';

/**
 * Lower-case digits only, and a bare 0x is accepted as empty data.
 */
const hex = v.pipe(text(100_000), v.regex(/^0x[0-9a-f]*$/));
/**
 * A request without an id gets null, which replyTo sends back in its place.
 */
const request = v.object({
  id: v.nullish(v.union([v.number(), text(100)]), null),
  method: text(100),
  params: v.optional(list(v.unknown(), 4), []),
});
/**
 * The value has at most 64 hex digits, which is the 256 bits of one contract word. With lateMs the
 * sender says how long the transaction is to take.
 */
const transaction = v.object({
  chainId: v.number(),
  from: address,
  to: address,
  data: hex,
  value: v.pipe(v.string(), v.regex(/^0x[0-9a-f]{1,64}$/)),
  nonce: text(100),
  lateMs: count(0, day),
});

function resultOf(
  world: World,
  network: Network,
  { method, params }: v.InferOutput<typeof request>,
): unknown {
  switch (method) {
    case 'eth_call': {
      // Only the first parameter counts; a block tag behind it is ignored, and the answer comes
      // from the ledger as it stands now.
      const { to, data } = parse(v.object({ to: address, data: hex }), params[0]);
      return transact(world, () => readContract(world.ledger, network, to, data));
    }
    case 'standIn_sendTransaction': {
      const [sent, signature] = parse(v.tuple([transaction, hex]), params);
      // The same wallet can send to both networks, so the chain id inside the transaction has to
      // match the endpoint it came in by.
      must(sent.chainId === chainIds[network], 'that is signed for another network');
      const hash = transact(world, (moment) => acceptTransaction(moment, sent, signature));
      // Runs after the accepting transaction has ended. The sender gets the hash in any case and
      // learns from the receipt whether the contract agreed.
      landTransactions(world);
      return hash;
    }
    case 'eth_getTransactionReceipt':
      // Null stands both for an unknown hash and for a transaction that has no receipt yet, so a
      // page simply asks again.
      return transact(world, () => world.ledger.sent.get(parse(hex, params[0]))?.receipt ?? null);
    default:
      throw new Revert('this chain has no such method');
  }
}

function replyTo(world: World, network: Network, asked: v.InferOutput<typeof request>): object {
  const reply = { jsonrpc: '2.0', id: asked.id };
  try {
    return { ...reply, result: resultOf(world, network, asked) };
  } catch (error) {
    // Only refusals become error replies. Anything else is a fault in the server and is thrown on,
    // which also ends the rest of a batch.
    if (!(error instanceof Revert || error instanceof Refusal)) throw error;
    return { ...reply, error: { code: -32_000, message: error.message } };
  }
}

export const chainRoute: Route = {
  path: /^\/chain\/(main|test)$/,
  // The path pattern admits only main and test, which is what makes the cast to Network hold.
  answer: async ({ world, request: incoming, caught: [network] }) => {
    const body = readJson(await readBytes(incoming));
    const asked = parse(v.union([list(request, 1000), request]), body);
    const answer = (one: v.InferOutput<typeof request>): object => replyTo(world, network as Network, one);
    // A batch is answered in the order it was asked, one request after another, and a refusal of
    // one leaves the others their results.
    return json(Array.isArray(asked) ? asked.map(answer) : answer(asked));
  },
  // Used when the body as a whole cannot be taken as a request, so there is no id to send back.
  // The code is JSON-RPC's own for an invalid request.
  refusal: ({ message }) => ({ jsonrpc: '2.0', id: null, error: { code: -32_600, message } }),
};
