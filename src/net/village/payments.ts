// What goes through the player's wallet: dust that is bought, prizes and withdrawals that are claimed.
import { translate } from '../../i18n/translate.ts';
import { server } from '../calls/server.ts';
import * as claims from '../chain/claims.ts';
import type { Claimed } from '../chain/claims.ts';
import { payOnChain, type PaymentStep } from '../chain/payment.ts';
import { buyDustOnChain } from '../chain/payments.ts';
import { shopConfigured } from '../config.ts';
import { told, type Outcome } from '../told.ts';
import { loadStones } from './forge.ts';

type Step = (at: PaymentStep) => void;

export async function buyDust(pack: number, step: Step): Promise<Outcome<{ added: number }>> {
  if (!told().online) return { ok: false, why: translate('The shop needs a connection.') };
  const paid = await payOnChain({
    step,
    first: 'quote',
    sign: () => server.dustOrder(pack),
    send: buyDustOnChain,
    status: ({ order }) => server.dustOrderStatus(order),
    arrived: ({ paid }) => paid,
    refused: 'You closed the wallet. Nothing was spent.',
    slow: 'Paid, but the chain is slow to say so. Your dust will arrive the next time the shop opens.',
  });
  if (!paid.ok) return { ok: false, why: paid.why };
  await loadStones();
  return { ok: true, added: paid.answer.added ?? 0 };
}

/** Dust that was paid for while nobody was looking; how much there was. */
export async function settleDust(): Promise<number> {
  if (!told().online || !shopConfigured) return 0;
  const { added } = await server.dustSettle().catch(() => ({ added: 0 }));
  if (added > 0) await loadStones();
  return added;
}

async function claim(pay: () => Promise<Claimed>): Promise<Claimed> {
  return told().online ? pay() : { ok: false, why: translate('Claiming needs a connection.') };
}

export const claimSeason = (season: number, step: Step): Promise<Claimed> =>
  claim(() => claims.claimSeason(season, step));

export const claimWithdrawal = (request: number, step: Step): Promise<Claimed> =>
  claim(() => claims.claimWithdrawal(request, step));

/** Whoever claims it again only waits for the first claim. */
export const isOnItsWay = claims.isOnItsWay;
