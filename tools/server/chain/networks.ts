// The two networks that the ledger stands in for, and where their contracts are.

export const chainIds = { main: 51_001, test: 51_002 } as const;
export type Network = keyof typeof chainIds;

const addressOf = (byte: string): string => `0x${byte.repeat(20)}`;

export const contracts = {
  // On the main network
  creatures: addressOf('c1'),
  multicall: addressOf('ca'),
  // On the test network
  stones: addressOf('57'),
  shop: addressOf('5e'),
  qud: addressOf('0d'),
  gems: addressOf('6e'),
  faucet: addressOf('fa'),
  prizeVault: addressOf('a1'),
  withdrawalVault: addressOf('a2'),
} as const;
export type ContractName = keyof typeof contracts;

/** Stands for ZEK, the networks' own token, where a token's contract is asked for. */
export const nativeToken = addressOf('00');

/** What a page has to be told to find all this on the server at `origin`. */
export const chainSettings = (origin: string): Record<string, string> => ({
  VITE_MAIN_CHAIN_ID: String(chainIds.main),
  VITE_TEST_CHAIN_ID: String(chainIds.test),
  VITE_MAIN_CHAIN_RPC: `${origin}/chain/main`,
  VITE_TEST_CHAIN_RPC: `${origin}/chain/test`,
  VITE_CREATURE_CONTRACT: contracts.creatures,
  VITE_MULTICALL_CONTRACT: contracts.multicall,
  VITE_STONE_CONTRACT: contracts.stones,
  VITE_SHOP_CONTRACT: contracts.shop,
});

/** What a wallet signs and sends. The signature is over this record as JSON. */
export interface Transaction {
  chainId: number;
  from: string;
  to: string;
  data: string;
  /** Base units of ZEK, in hexadecimal. */
  value: string;
  /** Tells two transactions apart that are otherwise the same. */
  nonce: string;
  /** How long the chain is to take over it. */
  lateMs: number;
}
