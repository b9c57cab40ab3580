// Wallet addresses as people write and read them.

/** "0x" and 40 digits in lower case, or nothing. */
export function normalizeAddress(text: string): string | null {
  const address = text.trim().replace(/^selka:/i, '0x');
  return /^0x[0-9a-f]{40}$/i.test(address) ? address.toLowerCase() : null;
}

export const shortAddress = (address: string): string => `${address.slice(0, 6)}…${address.slice(-4)}`;
