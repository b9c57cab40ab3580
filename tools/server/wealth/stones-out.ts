// Stones that leave the village as tokens. A stone is at home or out, never both: whether it has become a token is
// read from the chain, whatever the page has or has not told.
import { keccak256 } from '../../../src/net/chain/abi.ts';
import type { ChainStone, MintTicket, StoneRecord, StonesReply } from '../../../src/net/types.ts';
import { forge } from '../../../src/tables/forge.ts';
import { rarityIndex, rollFromRecord, totemParts } from '../../../src/td/content/totems.ts';
import { ownerOf } from '../accounts/wallets.ts';
import { contracts } from '../chain/networks.ts';
import { freshBytes, honouredFor, signOrder, voidOrders } from '../chain/orders.ts';
import { second } from '../clock.ts';
import { Refusal } from '../refusal.ts';
import type { TableShape } from '../store/table.ts';
import type { Call } from '../world.ts';
import { requireWallet } from './purses.ts';

export interface StoneOut {
  /** The stone's. */
  id: string;
  player: string;
  stone: StoneRecord;
  /** Tells this journey from the stone's earlier ones. */
  nonce: string;
  until: number;
}

export const stonesOutTable: TableShape<StoneOut> = {
  name: 'stones_out',
  columns: { player: ({ player }) => player },
  indexes: ['player'],
};

const purposeOf = ({ id, nonce }: Pick<StoneOut, 'id' | 'nonce'>): string => `stone:${id}:${nonce}`;

const tokenOf = (call: Call, out: StoneOut): string | undefined => honouredFor(call, purposeOf(out))?.token;

export const stonesOut = ({ world, me }: Call): StoneOut[] =>
  world.stonesOut.where('player = ? order by rowid', me.id);

export function forgeOf(call: Call): StonesReply {
  const onchain = stonesOut(call).map((out): ChainStone => {
    const token = tokenOf(call, out);
    return token
      ? { ...out.stone, state: 'out', token }
      : { ...out.stone, state: 'exporting', until: out.until };
  });
  const { dust, stones } = call.me;
  return { dust, cap: forge.mostStones, maxEnergy: forge.maxEnergy, stones, onchain };
}

export function homeStone(call: Call, wanted: string): StoneRecord {
  const stone = call.me.stones.find(({ id }) => id === wanted);
  if (stone) return stone;
  const out = stonesOut(call).find(({ id }) => id === wanted);
  if (!out) throw new Refusal('no such stone', 404);
  throw new Refusal(
    tokenOf(call, out) ? 'that stone is on the chain already' : 'that stone is on its way to the chain',
  );
}

/** The three parts, their rarities, their percents. */
function partNumbers(stone: StoneRecord): number[] {
  const { parts } = rollFromRecord(stone);
  return [
    ...parts.map(({ part }) => totemParts.findIndex(({ id }) => id === part)),
    ...parts.map(({ rarity }) => rarityIndex(rarity)),
    ...parts.map(({ pct }) => pct),
  ];
}

export function exportStone(call: Call, id: string): MintTicket {
  const { world, me } = call;
  const stone = homeStone(call, id);
  const to = requireWallet(me);
  const [stoneId, nonce] = [keccak256(id), String(BigInt(freshBytes(8)))];
  const [parts, energy] = [partNumbers(stone), stone.energy ?? forge.maxEnergy];
  const terms = [to, stoneId, nonce, ...parts, energy];
  const signed = signOrder(call, { purpose: purposeOf({ id, nonce }), contract: 'stones', from: to, terms });
  me.stones = me.stones.filter((held) => held !== stone);
  world.stonesOut.put({ id, player: me.id, stone, nonce, until: signed.deadline * second });
  return { ...signed, contract: contracts.stones, to, stoneId, nonce, parts, energy };
}

export function confirmExport(call: Call, id: string, token: string): void {
  const out = stonesOut(call).find((one) => one.id === id);
  if (!out || tokenOf(call, out) !== token) throw new Refusal('the chain does not know that stone yet');
}

/** Whatever room the village has: its own stone is never turned away. */
function bringHome({ world, me }: Call, out: StoneOut): void {
  world.stonesOut.remove(out.id);
  me.stones = [...me.stones, out.stone];
}

/** Asked again for a stone that is home already, it changes nothing. */
export function cancelExport(call: Call, id: string): void {
  const out = stonesOut(call).find((one) => one.id === id);
  if (!out) return void homeStone(call, id);
  if (tokenOf(call, out)) throw new Refusal('that stone is on the chain already');
  voidOrders(call, purposeOf(out));
  bringHome(call, out);
}

/** So does this, for a token whose stone has come home. The stone goes to whoever burnt it, whoever sent it out. */
export function importStone(call: Call, token: string): void {
  const { world, me } = call;
  const burntBy = world.ledger.stones.get(token)?.burntBy;
  if (!burntBy || ownerOf(world, burntBy) !== me) throw new Refusal('your wallet has not burnt that token');
  const out = world.stonesOut.where('true').find((one) => tokenOf(call, one) === token);
  if (out) bringHome(call, out);
}
