// ABI encoding of calls to a contract: a selector and words of 32 bytes. Every value is checked to be exactly one
// word, because a longer or shorter one would shift all that follow it.
import { keccak_256 } from '@noble/hashes/sha3.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

export const keccak256 = (text: string): string => `0x${bytesToHex(keccak_256(utf8ToBytes(text)))}`;

export const selectorOf = (signature: string): string => keccak256(signature).slice(0, 10);

const wordLength = 64;
const wordLimit = 1n << 256n;

/** A whole number, as such or as decimal text. */
export function numberWord(value: bigint | number | string): string {
  const readable = typeof value !== 'string' || /^\d+$/.test(value);
  const number = readable && (typeof value !== 'number' || Number.isSafeInteger(value)) ? BigInt(value) : -1n;
  if (number < 0n || number >= wordLimit) throw new Error(`not a number for the chain: ${value}`);
  return number.toString(16).padStart(wordLength, '0');
}

export function addressWord(address: string): string {
  if (!/^0x[0-9a-f]{40}$/i.test(address)) throw new Error(`not an address: ${address}`);
  return address.slice(2).toLowerCase().padStart(wordLength, '0');
}

/** Up to 32 bytes in hexadecimal. */
export function bytes32Word(hex: string): string {
  const digits = hex.replace(/^0x/, '');
  if (!/^[0-9a-f]{1,64}$/i.test(digits)) throw new Error(`not 32 bytes: ${hex}`);
  return digits.toLowerCase().padStart(wordLength, '0');
}

/** A length and the bytes, filled up to whole words. */
export function bytesTail(hex: string): string {
  const digits = hex.replace(/^0x/, '');
  if (!/^([0-9a-f]{2})*$/i.test(digits)) throw new Error('not a list of bytes');
  return (
    numberWord(digits.length / 2) + digits.padEnd(Math.ceil(digits.length / wordLength) * wordLength, '0')
  );
}

/** The words in order, then the one argument of any length when there is one. */
export function callData(selector: string, words: readonly string[], bytes?: string): string {
  const head = selector + words.join('');
  return bytes === undefined ? head : head + numberWord((words.length + 1) * 32) + bytesTail(bytes);
}

/** The words of an answer. */
export function wordsOf(result: string): string[] {
  return result.replace(/^0x/, '').match(/[0-9a-f]{64}/gi) ?? [];
}

export const wordNumber = (word: string | undefined): bigint => (word ? BigInt(`0x${word}`) : 0n);
