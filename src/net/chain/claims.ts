// Claiming what the server has approved: season prizes and withdrawals, paid out on the test network.
import { claimSeasonPrize, claimWithdrawalOnChain } from './payments.ts';
import { payOnChain, type PaymentStep } from './payment.ts';
import { server } from '../calls/server.ts';

const texts = {
  refused: 'You closed the wallet. Nothing was sent.',
  slow: 'Sent, but the chain is slow to say so. It will show as claimed shortly.',
};

const arrived = ({ claimed }: { claimed: boolean }): boolean => claimed;

export const claimSeason = (season: number, step: (at: PaymentStep) => void) =>
  payOnChain({
    ...texts,
    first: 'sign',
    step,
    sign: () => server.seasonClaimSign(season),
    send: claimSeasonPrize,
    status: () => server.seasonClaimStatus(season),
    arrived,
  });

export const claimWithdrawal = (request: number, step: (at: PaymentStep) => void) =>
  payOnChain({
    ...texts,
    first: 'sign',
    step,
    sign: () => server.withdrawalApproval(request),
    send: claimWithdrawalOnChain,
    status: (_approval, hash) => server.withdrawalStatus(request, hash),
    arrived,
  });
