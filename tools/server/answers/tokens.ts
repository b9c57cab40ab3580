// Everything that needs a chain. There is none behind this server: reading finds nothing, and the rest is refused.
import type { Answers } from '../../../src/net/calls/operations.ts';
import { Refusal } from '../refusal.ts';
import type { Call } from '../world.ts';

const refuse = (): never => {
  throw new Refusal('this server is not connected to the chain, so nothing can be sent there');
};

export const tokenAnswers = ({ me }: Call) =>
  ({
    stoneExport: refuse,
    stoneExportDone: refuse,
    stoneExportCancel: refuse,
    stoneImport: refuse,
    gemsStateGet: () => ({
      ready: false,
      wallet: me.wallet ?? null,
      gems: [],
      left: [2400, 1000, 480, 120],
      price: 50,
      buyback: 47.5,
      selling: false,
      open: false,
    }),
    gemMintOrder: refuse,
    gemSet: refuse,
    gemTakeOut: refuse,
    dustOrder: refuse,
    dustOrderStatus: () => ({ paid: false }),
    dustSettle: () => ({ added: 0 }),
    seasonClaimSign: refuse,
    seasonClaimStatus: () => ({ claimed: false }),
    prizesGet: () => [],
    walletGet: () => ({
      wallet: me.wallet ?? null,
      zek: '0',
      qud: '0',
      dust: me.dust,
      linked: me.linked === true,
      drops: true,
      requests: [],
    }),
    withdrawalRequest: refuse,
    withdrawalApproval: refuse,
    withdrawalStatus: () => ({ claimed: false }),
  }) satisfies Partial<Answers>;
