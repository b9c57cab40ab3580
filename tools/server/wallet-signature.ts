// Whose wallet signed a text: the signature and the text together give the public key, and that the address.
import { keccak_256 } from '@noble/hashes/sha3.js';

const field = 2n ** 256n - 2n ** 32n - 977n;
export const order = 0xfffffffffffffffffffffffffffffffebaaedce6af48a03bbfd25e8cd0364141n;

export type Point = readonly [x: bigint, y: bigint] | undefined;

/** Every account's keys are multiples of this one point. */
export const generator: Point = [
  0x79be667ef9dcbbac55a06295ce870b07029bfcdb2dce28d959f2815b16f81798n,
  0x483ada7726a3c4655da4fbfc0e1108a8fd17b448a68554199c47d08ffb10d4b8n,
];

const mod = (value: bigint, by: bigint): bigint => ((value % by) + by) % by;

function power(base: bigint, exponent: bigint, by: bigint): bigint {
  let result = 1n;
  for (let square = mod(base, by), left = exponent; left > 0n; left >>= 1n, square = (square * square) % by) {
    if (left & 1n) result = (result * square) % by;
  }
  return result;
}

export function inverse(value: bigint, by: bigint): bigint {
  let [a, b] = [mod(value, by), by];
  let [x, y] = [1n, 0n];
  while (b > 0n) {
    const whole = a / b;
    [a, b] = [b, a - whole * b];
    [x, y] = [y, x - whole * y];
  }
  return mod(x, by);
}

function add(a: Point, b: Point): Point {
  if (!a || !b) return a ?? b;
  const [ax, ay] = a;
  const [bx, by] = b;
  if (ax === bx && ay !== by) return undefined;
  const slope = ax === bx ? 3n * ax * ax * inverse(2n * ay, field) : (by - ay) * inverse(bx - ax, field);
  const x = mod(slope * slope - ax - bx, field);
  return [x, mod(slope * (ax - x) - ay, field)];
}

export function times(point: Point, factor: bigint): Point {
  let result: Point;
  for (
    let doubled = point, left = mod(factor, order);
    left > 0n;
    left >>= 1n, doubled = add(doubled, doubled)
  ) {
    if (left & 1n) result = add(result, doubled);
  }
  return result;
}

const toHex = (value: bigint): string => value.toString(16).padStart(64, '0');

/** What a wallet really signs when it is asked to sign a text. */
export function textHash(text: string): bigint {
  const bytes = Buffer.from(text);
  const whole = Buffer.concat([Buffer.from(`\x19Ethereum Signed Message:\n${bytes.length}`), bytes]);
  return BigInt(`0x${Buffer.from(keccak_256(whole)).toString('hex')}`);
}

export function addressOf(key: Point): string | undefined {
  if (!key) return undefined;
  const bytes = Buffer.from(toHex(key[0]) + toHex(key[1]), 'hex');
  return `0x${Buffer.from(keccak_256(bytes)).toString('hex').slice(-40)}`;
}

/** The signer's address in lower case, or nothing when this is no signature. */
export function signerOf(text: string, signature: string): string | undefined {
  const [, rHex, sHex, vHex] = /^0x([0-9a-f]{64})([0-9a-f]{64})([0-9a-f]{2})$/i.exec(signature) ?? [];
  if (!rHex || !sHex || !vHex) return undefined;
  const [r, s] = [BigInt(`0x${rHex}`), BigInt(`0x${sHex}`)];
  // Wallets count the two points from 27, some of them from 0.
  const which = Number.parseInt(vHex, 16);
  const odd = which < 27 ? which : which - 27;
  if (r === 0n || r >= order || s === 0n || s >= order) return undefined;
  const square = mod(r * r * r + 7n, field);
  const root = power(square, (field + 1n) / 4n, field);
  if (mod(root * root, field) !== square) return undefined;
  const y = Number(root & 1n) === odd ? root : field - root;
  const back = inverse(r, order);
  const key = add(times([r, y], mod(s * back, order)), times(generator, mod(-textHash(text) * back, order)));
  return addressOf(key);
}
