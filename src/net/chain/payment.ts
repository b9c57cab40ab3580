// One payment through the player's wallet: the server signs it, the wallet sends it, and the server is asked until it
// has seen it.
import { translate } from '../../i18n/translate.ts';
import { wasRefused } from './reads.ts';
import { refusedByChain, SlowTransaction } from './wallet.ts';
import { failureText, isUserRejection, messageOf } from '../calls/failures.ts';
import { pause } from '../waiting.ts';

export type PaymentStep = 'quote' | 'sign' | 'wallet' | 'confirm';

const mostAsks = 10;
const askEveryMs = 2000;

export interface Payment<Signed, Status> {
  step: (at: PaymentStep) => void;
  first: 'quote' | 'sign';
  sign: () => Promise<Signed>;
  /** Answers the transaction's hash when the chain has taken it. `sent` is called long before, by the wallet's own word. */
  send: (signed: Signed, sent: (hash: string) => void) => Promise<string>;
  status: (signed: Signed, hash: string) => Promise<Status>;
  arrived: (status: Status) => boolean;
  /** What the player reads after closing the wallet, and when the chain takes too long. */
  refused: string;
  slow: string;
}

/** `sent`: the wallet has sent it, and nobody knows yet whether it arrived. */
type PaymentEnd<Status> = { ok: true; answer: Status } | { ok: false; why: string; sent?: boolean };

export async function payOnChain<Signed, Status>(
  payment: Payment<Signed, Status>,
): Promise<PaymentEnd<Status>> {
  const { step, first, sign, send, status, arrived, refused, slow } = payment;
  const failed = (error: unknown) => ({
    ok: false as const,
    why: failureText(error),
  });

  let signed: Signed;
  step(first);
  try {
    signed = await sign();
  } catch (error) {
    return failed(error);
  }

  let hash: string;
  step('wallet');
  try {
    hash = await send(signed, () => step('confirm'));
  } catch (error) {
    if (!(error instanceof SlowTransaction)) {
      return isUserRejection(error) ? { ok: false, why: translate(refused) } : failed(error);
    }
    ({ hash } = error);
  }

  return untilSeen({ hash, status: (sent) => status(signed, sent), arrived, slow });
}

interface SentPayment<Status> {
  hash: string;
  status: (hash: string) => Promise<Status>;
  arrived: (status: Status) => boolean;
  slow: string;
}

/** The money is on its way: whatever fails from here on only means that nobody knows yet, unless the chain says no. */
export async function untilSeen<Status>(payment: SentPayment<Status>): Promise<PaymentEnd<Status>> {
  const { hash, status, arrived, slow } = payment;
  for (let ask = 0; ask < mostAsks; ask++) {
    try {
      const answer = await status(hash);
      if (arrived(answer)) return { ok: true, answer };
      if (await wasRefused(hash)) return { ok: false, why: messageOf(refusedByChain()) };
    } catch (error) {
      console.warn('[player] the payment could not be looked up yet:', messageOf(error));
    }
    await pause(askEveryMs);
  }
  return { ok: false, why: translate(slow), sent: true };
}
