// A call as a contract receives it: a selector, and arguments in words of 32 bytes.
import { selectorOf } from '../../../src/net/chain/abi.ts';

/** A contract's refusal. Nothing of the call that meets it happens. */
export class Revert extends Error {}

export function must(condition: unknown, otherwise: string): asserts condition {
  if (!condition) throw new Revert(otherwise);
}

export interface Args {
  number(index: number): bigint;
  address(index: number): string;
  /** The bytes that the word at `index` points to. */
  bytes(index: number): string;
  /** The list or tuple that it points to. */
  inner(index: number): Args;
  /** Without the first word, which is a list's length. */
  entries(): Args;
}

function argsOf(digits: string): Args {
  const cut = (from: number, length: number): string => {
    must(from + length <= digits.length, 'the call is cut short');
    return digits.slice(from, from + length);
  };
  const number = (index: number): bigint => BigInt(`0x${cut(64 * index, 64)}`);
  const inner = (index: number): Args => argsOf(digits.slice(2 * Number(number(index))));
  return {
    number,
    inner,
    address: (index) => `0x${cut(64 * index + 24, 40)}`,
    bytes: (index) => `0x${cut(2 * Number(number(index)) + 64, 2 * Number(inner(index).number(0)))}`,
    entries: () => argsOf(digits.slice(64)),
  };
}

/** Functions by their signature, or by their selector where no signature is known. */
export type Functions<Context, Result> = Readonly<Record<string, (context: Context, args: Args) => Result>>;

export function dispatch<Context, Result>(
  functions: Functions<Context, Result> | undefined,
  context: Context,
  data: string,
): Result {
  const selector = data.slice(0, 10);
  const found = Object.entries(functions ?? {}).find(([name]) => [name, selectorOf(name)].includes(selector));
  must(found, 'no such function');
  return found[1](context, argsOf(data.slice(10)));
}
