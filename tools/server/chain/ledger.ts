// What a chain would keep: balances, tokens, and what has been sent. Amounts are base units as decimal text.
import type { LandRecord, Token } from '../../../src/net/types.ts';
import type { Database } from '../store/database.ts';
import { openTable, type Table } from '../store/table.ts';
import type { ContractName, Transaction } from './networks.ts';

export interface Holder extends Record<Token, string> {
  /** The address, in lower case. */
  id: string;
  /** How much of its QUD each contract may take. */
  allowances: Record<string, string>;
  /** `nextAt` is in seconds. */
  faucet: { used: number; nextAt: number };
  lands: LandRecord[];
}

/** Tokens are numbered from 1, and a burnt one keeps its number. */
interface Owned {
  id: string;
  owner: string | null;
}

export interface CreatureToken extends Owned {
  genes: string;
  lentTo: string | null;
}

export interface StoneToken extends Owned {
  parts: number[];
  energy: number;
  burntBy?: string;
}

export interface GemToken extends Owned {
  rarity: number;
}

/** What the game server lets one address ask of one contract. */
export interface Order {
  /** The signature. */
  id: string;
  /** What it is for. Of all orders for one purpose only one is ever honoured. */
  purpose: string;
  contract: ContractName;
  from: string;
  /** The call's other arguments, as decimal text. */
  terms: string[];
  /** Seconds. */
  deadline: number;
}

export interface Honoured {
  /** The purpose. */
  id: string;
  /** The transaction's hash, and the token that it made. */
  hash: string;
  token?: string;
}

export interface Receipt {
  status: '0x1' | '0x0';
  logs: { address: string; topics: string[] }[];
  revertReason?: string;
}

export interface Sent {
  /** The hash. */
  id: string;
  transaction: Transaction;
  landsAt: number;
  receipt?: Receipt;
}

const owner = (token: Owned): string | null => token.owner;

export function openLedger(db: Database) {
  return {
    holders: openTable<Holder>(db, { name: 'chain_holders' }),
    creatures: openTable<CreatureToken>(db, {
      name: 'chain_creatures',
      columns: { owner, lent_to: ({ lentTo }) => lentTo },
      indexes: ['owner', 'lent_to'],
    }),
    stones: openTable<StoneToken>(db, { name: 'chain_stones', columns: { owner }, indexes: ['owner'] }),
    gems: openTable<GemToken>(db, {
      name: 'chain_gems',
      columns: { owner, alive_as: (gem) => (gem.owner === null ? null : gem.rarity) },
      indexes: ['owner', 'alive_as'],
    }),
    orders: openTable<Order>(db, {
      name: 'chain_orders',
      columns: { purpose: ({ purpose }) => purpose, deadline: ({ deadline }) => deadline },
      indexes: ['purpose', 'deadline'],
    }),
    honoured: openTable<Honoured>(db, { name: 'chain_honoured' }),
    sent: openTable<Sent>(db, {
      name: 'chain_sent',
      columns: { lands_at: ({ landsAt, receipt }) => (receipt ? null : landsAt) },
      indexes: ['lands_at'],
    }),
  };
}

export type Ledger = ReturnType<typeof openLedger>;

/** For tables whose records are numbered from 1 and never removed. */
export const nextNumber = (table: Table<{ id: string }>): string =>
  String(Number(table.first('true order by rowid desc')?.id ?? 0) + 1);

export const heldBy = <Kept extends Owned>(table: Table<Kept>, address: string): Kept[] =>
  table.where('owner = ? order by rowid', address);

export function add(balances: Record<Token, string>, token: Token, amount: bigint): void {
  balances[token] = String(BigInt(balances[token]) + amount);
}
