// Payments and claims on the test network.
import type { DustOrder, SeasonClaim, WithdrawalApproval } from '../types.ts';

export const buyDustOnChain = async (_order: DustOrder): Promise<string> => '';
export const claimSeasonPrize = async (_claim: SeasonClaim): Promise<string> => '';
export const claimWithdrawalOnChain = async (_approval: WithdrawalApproval): Promise<string> => '';
