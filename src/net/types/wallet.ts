// The records around a player's wallet: what it holds, what the server signs for it, and how it signs in.

// The chain

export interface Gem {
  token: string;
  /** From 0 to 3. */
  rarity: number;
  /** The stone and the socket that it sits in. */
  totem: string | null;
  slot: number | null;
}

export interface GemState {
  ready: boolean;
  wallet: string | null;
  gems: readonly Gem[];
  /** How many of each rarity can still be minted. */
  left: readonly number[];
  price: number;
  buyback: number;
  selling: boolean;
  open: boolean;
  /** The QUD token's contract. */
  qud?: string;
  contract?: string;
  chainId?: number;
  faucet?: string;
  faucetOpen?: boolean;
}

/** Something that the server signed for a contract on the test network. */
interface Signed {
  chainId: number;
  /** Seconds. */
  deadline: number;
  signature: string;
}

export interface MintTicket extends Signed {
  contract: string;
  to: string;
  /** 32 bytes. */
  stoneId: string;
  nonce: string;
  /** Nine. */
  parts: readonly number[];
  energy: number;
}

export interface GemMintOrder extends Signed {
  /** Whole QUD. */
  price: number;
  rarity: number;
  to: string;
  contract: string;
  qud: string;
  order: string;
}

export interface DustOrder extends Signed {
  buyer: string;
  contract: string;
  orderId: string;
  pack: number;
  price: string;
  /** Names the order when asking for its status. */
  order: string;
}

export interface SeasonClaim extends Signed {
  to: string;
  vault: string;
  season: number;
  amount: string;
}

export interface WithdrawalApproval extends Signed {
  to: string;
  vault: string;
  id: string;
  /** The token's contract. */
  token: string;
  amount: string;
}

export interface Prize {
  season: number;
  rank: number;
  board: string;
  dust: number;
  qud?: string;
  zek?: string;
  claimed?: boolean;
}

export type Token = 'zek' | 'qud';

export interface Withdrawal {
  id: number;
  token: Token;
  amount: string;
  at: string;
  /** pending, approved, paid or rejected. */
  status: string;
  tx?: string | null;
}

export interface WalletInfo {
  wallet: string | null;
  zek: string;
  qud: string;
  dust: number;
  /** The wallet was linked to an account that signs in without one. */
  linked?: boolean;
  drops?: boolean;
  requests: readonly Withdrawal[];
}

// Signing in

export interface AccountProfile {
  sub?: string;
  name?: string;
  email?: string;
}

export interface LoginChallenge {
  /** To be signed. */
  message: string;
  nonce: string;
}

export type LoginRequest =
  | { via: 'selka-wallet' | 'link'; address: string; nonce: string; signature: string }
  | ({ via: 'selka-account' } & AccountAnswer);

/** What the sign-in service gave, for the game server to trade in. */
export interface AccountAnswer {
  code: string;
  verifier: string;
  redirect: string;
  nonce: string;
}

export interface LoginReply {
  /** Signs in once to the account of this wallet or sign-in. */
  token_hash?: string;
  /** The account was made for this sign-in. */
  created?: boolean;
  address?: string | null;
  profile?: AccountProfile;
  /** The wallet that was linked. */
  wallet?: string;
}

export interface LandRecord {
  tokenId: string;
  col: number;
  row: number;
  type: string;
}

export interface LandsReply {
  lands: readonly LandRecord[];
  held: number;
  truncated?: boolean;
}
