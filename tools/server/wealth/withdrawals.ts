// A withdrawal: taken from the purse when it is asked for, approved a little later, paid when the wallet claims it.
import type { Token, WalletInfo, Withdrawal, WithdrawalApproval } from '../../../src/net/types.ts';
import { nextNumber } from '../chain/ledger.ts';
import { contracts, nativeToken } from '../chain/networks.ts';
import { honouredFor, signOrder } from '../chain/orders.ts';
import { isoTime, second } from '../clock.ts';
import { playerById, type Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import { sendGodsLetter } from '../social/letters.ts';
import type { GodsText } from '../social/news.ts';
import type { TableShape } from '../store/table.ts';
import type { Call, Moment } from '../world.ts';
import { credit, purseOf, requireWallet } from './purses.ts';

/**
 * A request moves a player's whole balance of one token out of the purse and into a row of its
 * own, which then waits for approval. Once approved, the row can be signed into an order that the
 * wallet takes to the vault. Payment is not stored here: a request counts as paid when an honoured
 * order is found under its purpose, so status is worked out afresh at each reading.
 */
export interface Request {
  id: string;
  player: string;
  token: Token;
  amount: string;
  at: number;
  approved: boolean;
}

/**
 * An approved row has null here, which no `<=` matches, so the search for due requests passes over
 * it.
 */
export const withdrawalsTable: TableShape<Request> = {
  name: 'withdrawals',
  columns: { player: ({ player }) => player, waits_since: ({ approved, at }) => (approved ? null : at) },
  indexes: ['player', 'waits_since'],
};

/** The Gods of this server approve everything. */
export const approvalMs = 20 * second;
const approvedLetter: GodsText =
  'Your withdrawal is approved. Claim it from your profile. We counted it twice.';

/**
 * Signing and looking up payment both go through this string. If its form changed, requests paid
 * under the old form would read as unpaid and could be signed again.
 */
const purposeOf = ({ id }: Request): string => `withdrawal:${id}`;

/** The latest first. */
function withdrawalsOf(moment: Moment, player: Player): Withdrawal[] {
  return moment.world.withdrawals.where('player = ? order by rowid desc', player.id).map((request) => {
    const { id, token, amount, at, approved } = request;
    const tx = honouredFor(moment, purposeOf(request))?.hash ?? null;
    // Payment outranks the approved flag, which stays true after the claim.
    const status = tx ? 'paid' : approved ? 'approved' : 'pending';
    return { id: Number(id), token, amount, at: isoTime(at), status, tx };
  });
}

export const openWithdrawals = (moment: Moment, player: Player): Withdrawal[] =>
  withdrawalsOf(moment, player).filter(({ status }) => status !== 'paid');

export function walletInfo(call: Call): WalletInfo {
  const { world, me } = call;
  const { zek, qud } = purseOf(world, me);
  const requests = withdrawalsOf(call, me);
  return { wallet: me.wallet ?? null, zek, qud, dust: me.dust, linked: !!me.linked, drops: true, requests };
}

export function requestWithdrawal(call: Call, token: Token): WalletInfo {
  const { world, me, now } = call;
  requireWallet(me);
  // Pending and approved requests both block another of the same token; a paid one does not.
  if (openWithdrawals(call, me).some((open) => open.token === token)) {
    throw new Refusal('a withdrawal of that is already open');
  }
  // The amount is read before the debit, since the row must keep what the purse held. With '500'
  // in the purse, credit gets -500n, the purse falls to zero and the request carries '500'.
  const amount = purseOf(world, me)[token];
  if (BigInt(amount) <= 0n) throw new Refusal('there is none of that to withdraw');
  credit(world, me, token, -BigInt(amount));
  const id = nextNumber(world.withdrawals);
  world.withdrawals.put({ id, player: me.id, token, amount, at: now, approved: false });
  return walletInfo(call);
}

export function approveWithdrawals(moment: Moment): void {
  const { world, now } = moment;
  // A request made at time t is due from t + approvalMs on, that moment included. Approval happens
  // when this is called, so a late call approves late.
  for (const request of world.withdrawals.where('waits_since <= ?', now - approvalMs)) {
    request.approved = true;
    sendGodsLetter(moment, playerById(world, request.player), approvedLetter);
  }
}

function ownRequest({ world, me }: Call, id: number): Request {
  const request = world.withdrawals.get(String(id));
  // A number that does not exist gives undefined, which differs from the player's id too, so it
  // gets the same answer as somebody else's request.
  if (request?.player !== me.id) throw new Refusal('no such withdrawal', 404);
  return request;
}

export const isWithdrawn = (call: Call, id: number): boolean =>
  honouredFor(call, purposeOf(ownRequest(call, id))) !== undefined;

export function signWithdrawal(call: Call, wanted: number): WithdrawalApproval {
  const request = ownRequest(call, wanted);
  if (!request.approved) throw new Refusal('the Gods have not approved that yet');
  if (isWithdrawn(call, wanted)) throw new Refusal('that has been claimed already');
  const { id, amount } = request;
  // The order goes to the wallet linked now, which need not be the one linked when the request was
  // made.
  const to = requireWallet(call.me);
  const token = request.token === 'zek' ? nativeToken : contracts.qud;
  const order = { purpose: purposeOf(request), from: to, terms: [id, token, to, amount] };
  const signed = signOrder(call, { ...order, contract: 'withdrawalVault' });
  return { ...signed, to, vault: contracts.withdrawalVault, id, token, amount };
}
