// Whose wallet signed a text: ECDSA on secp256k1, where signature and text together give the public key, and that the
// address.
import { secp256k1 } from '@noble/curves/secp256k1.js';
import { keccak_256 } from '@noble/hashes/sha3.js';
import { concatBytes, bytesToHex as hex, utf8ToBytes } from '@noble/hashes/utils.js';

/** What a wallet really signs when it is asked to sign a text (EIP-191). */
function textHash(text: string): Uint8Array {
  const bytes = utf8ToBytes(text);
  return keccak_256(concatBytes(utf8ToBytes(`\x19Ethereum Signed Message:\n${bytes.length}`), bytes));
}

/** Of an uncompressed public key. */
const addressOf = (key: Uint8Array): string => `0x${hex(keccak_256(key.subarray(1))).slice(-40)}`;

/** The signer's address in lower case, or nothing when this is no signature. */
export function signerOf(text: string, signature: string): string | undefined {
  const [, point, last] = /^0x([0-9a-f]{128})([0-9a-f]{2})$/i.exec(signature) ?? [];
  if (!point || !last) return undefined;
  // Wallets count the recovery bit from 27, some of them from 0.
  const recovery = Number.parseInt(last, 16) % 27;
  try {
    const signed = secp256k1.Signature.fromHex(point).addRecoveryBit(recovery);
    return addressOf(signed.recoverPublicKey(textHash(text)).toBytes(false));
  } catch {
    return undefined;
  }
}

// The wallet's side

export const freshSecret = (): Uint8Array => secp256k1.utils.randomSecretKey();

export const walletOf = (secret: Uint8Array): string => addressOf(secp256k1.getPublicKey(secret, false));

export function signText(text: string, secret: Uint8Array): string {
  const signed = secp256k1.sign(textHash(text), secret, { prehash: false, format: 'recovered' });
  return `0x${hex(signed.subarray(1))}${(27 + signed[0]!).toString(16)}`;
}
