// What the chains tell everybody: the creatures of a wallet and their genes on the main network, its totem stones on
// the test network.
import {
  answerLimitMs,
  CREATURE_CONTRACT,
  mainChainRpc,
  MULTICALL_CONTRACT,
  STONE_CONTRACT,
  stonesConfigured,
  testChainRpc,
} from '../config.ts';
import { isRecord } from '../device/storage.ts';
import { addressWord, bytesTail, callData, numberWord, selectorOf, wordNumber, wordsOf } from './abi.ts';

const balanceOf = '0x70a08231';
const tokenOfOwnerByIndex = '0x2f745c59';
const creatureRecord = '0x3e2156aa';
const aggregate = '0x252dba42';

const MULTICALL_BATCH = 40;
const mostOwned = 1000;

// JSON-RPC

const ethCall = (id: number, to: string, data: string): object => ({
  jsonrpc: '2.0',
  id,
  method: 'eth_call',
  params: [{ to, data }, 'latest'],
});

async function postRpc(endpoint: string, body: object): Promise<unknown> {
  if (endpoint === '') throw new Error('RPC call failed');
  const answer = await fetch(endpoint, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
    signal: AbortSignal.timeout(answerLimitMs),
  });
  return answer.json().catch(() => ({}));
}

/** One `eth_call`; `otherwise` is the failure when the endpoint gives no reason. */
export async function readContract(
  endpoint: string,
  to: string,
  data: string,
  otherwise = 'RPC call failed',
): Promise<string> {
  const reply = await postRpc(endpoint, ethCall(1, to, data));
  const { result, error } = isRecord(reply) ? reply : {};
  if (typeof result === 'string' && !error) return result;
  throw new Error(isRecord(error) && typeof error.message === 'string' ? error.message : otherwise);
}

/** On the test network. Only a receipt can tell; without one nobody knows yet. */
export async function wasRefused(hash: string): Promise<boolean> {
  const asked = { jsonrpc: '2.0', id: 1, method: 'eth_getTransactionReceipt', params: [hash] };
  const reply = await postRpc(testChainRpc, asked);
  const receipt = isRecord(reply) ? reply.result : undefined;
  return isRecord(receipt) && hasFailed(receipt);
}

export const hasFailed = ({ status }: { status?: unknown }): boolean =>
  status !== undefined && Number(status) === 0;

// The main network

export const chainCall = (data: string): Promise<string> =>
  readContract(mainChainRpc, CREATURE_CONTRACT, data);

/** Many reads of the creature contract in one. Answers the data of each, in order. */
export async function multicall(calls: readonly string[]): Promise<string[]> {
  if (calls.length === 0) return [];
  const elements = calls.map((data) => addressWord(CREATURE_CONTRACT) + numberWord(64) + bytesTail(data));
  const offsets: string[] = [];
  let offset = 32 * calls.length;
  for (const element of elements) {
    offsets.push(numberWord(offset));
    offset += element.length / 2;
  }
  const data = callData(aggregate, [numberWord(32), numberWord(calls.length), ...offsets, ...elements]);
  const result = await readContract(mainChainRpc, MULTICALL_CONTRACT, data, 'RPC multicall failed');
  return readAggregate(result, calls.length);
}

/** The answer's layout: a block number, then a list of byte strings. Offsets are counted in bytes. */
function readAggregate(result: string, wanted: number): string[] {
  const digits = result.replace(/^0x/, '');
  const numberAt = (at: number): number => Number(wordNumber(digits.slice(2 * at, 2 * at + 64) || undefined));
  const list = numberAt(32);
  const wrong = new Error('RPC multicall returned an unexpected shape');
  if (numberAt(list) !== wanted) throw wrong;
  return Array.from({ length: wanted }, (_, i) => {
    const at = list + 32 + numberAt(list + 32 + 32 * i);
    const data = digits.slice(2 * (at + 32), 2 * (at + 32 + numberAt(at)));
    if (data.length !== 2 * numberAt(at)) throw wrong;
    return `0x${data}`;
  });
}

async function inBatches<Entry>(
  entries: readonly Entry[],
  call: (entry: Entry) => string,
  take: (entry: Entry, result: string) => void,
  progress?: (done: number) => void,
): Promise<void> {
  for (let from = 0; from < entries.length; from += MULTICALL_BATCH) {
    const batch = entries.slice(from, from + MULTICALL_BATCH);
    const results = await multicall(batch.map(call));
    for (const [i, entry] of batch.entries()) take(entry, results[i] ?? '0x');
    progress?.(from + batch.length);
  }
}

export async function readOwnedOmbrelIds(
  address: string,
  limit = mostOwned,
  progress?: (done: number, total: number) => void,
): Promise<number[]> {
  const owner = addressWord(address);
  const balance = wordNumber(wordsOf(await chainCall(callData(balanceOf, [owner])))[0]);
  const total = balance < BigInt(limit) ? Number(balance) : limit;
  const ids: number[] = [];
  await inBatches(
    Array.from({ length: total }, (_, index) => index),
    (index) => callData(tokenOfOwnerByIndex, [owner, numberWord(index)]),
    (_index, result) => void ids.push(Number(wordNumber(wordsOf(result)[0]))),
    (done) => progress?.(done, total),
  );
  return ids;
}

/** Genes never change, so each creature is read once. */
const genesCache = new Map<number, string>();

/** 512 bits as "0x" and 128 digits, by id; a creature whose record is cut short is left out. */
export async function readGenes(ids: readonly number[]): Promise<Map<number, string>> {
  await inBatches(
    [...new Set(ids)].filter((id) => !genesCache.has(id)),
    (id) => callData(creatureRecord, [numberWord(id)]),
    (id, result) => {
      const genes = result.slice(2 + 192, 2 + 320);
      if (genes.length === 128) genesCache.set(id, `0x${genes}`);
    },
  );
  return new Map(
    ids.flatMap((id) => {
      const genes = genesCache.get(id);
      return genes ? [[id, genes] as const] : [];
    }),
  );
}

// The test network

export interface StoneToken {
  /** Decimal text. */
  token: string;
  /** Nine numbers. */
  parts: number[];
  energy: number;
}

export async function readChainStones(address: string): Promise<StoneToken[]> {
  if (!stonesConfigured || !address) return [];
  const owned = callData(selectorOf('tokensOf(address)'), [addressWord(address)]);
  const [, count, ...words] = wordsOf(await readContract(testChainRpc, STONE_CONTRACT, owned));
  const tokens = words.slice(0, Number(wordNumber(count))).map((word) => String(wordNumber(word)));
  if (tokens.length === 0) return [];

  const stoneOf = selectorOf('stoneOf(uint256)');
  const batch = tokens.map((token, i) => ethCall(i, STONE_CONTRACT, callData(stoneOf, [numberWord(token)])));
  const replies = await postRpc(testChainRpc, batch);
  // One answer for all of them is a refusal, not an empty wallet.
  if (!Array.isArray(replies)) throw new Error('RPC call failed');
  return replies.flatMap((reply: unknown) => {
    const { id, result } = isRecord(reply) ? reply : {};
    const token = tokens[Number(id)];
    const stone = typeof result === 'string' ? wordsOf(result).map((word) => Number(wordNumber(word))) : [];
    if (token === undefined || stone.length < 10) return [];
    return [{ token, parts: stone.slice(0, 9), energy: stone[9] ?? 0 }];
  });
}
