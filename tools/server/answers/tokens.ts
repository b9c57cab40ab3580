// Everything that needs a chain. There is none behind this server: reading finds nothing, and the rest is refused.
import { answer, type ServerAnswers } from '../calls/answer.ts';
import { Refusal } from '../refusal.ts';

const refuse = answer([], (): never => {
  throw new Refusal('this server is not connected to the chain, so nothing can be sent there');
});

export const tokenAnswers = {
  stoneExport: refuse,
  stoneExportDone: refuse,
  stoneExportCancel: refuse,
  stoneImport: refuse,
  gemsStateGet: answer([], ({ me }) => ({
    ready: false,
    wallet: me.wallet ?? null,
    gems: [],
    left: [2400, 1000, 480, 120],
    price: 50,
    buyback: 47.5,
    selling: false,
    open: false,
  })),
  gemMintOrder: refuse,
  gemSet: refuse,
  gemTakeOut: refuse,
  dustOrder: refuse,
  dustOrderStatus: answer([], () => ({ paid: false })),
  dustSettle: answer([], () => ({ added: 0 })),
  seasonClaimSign: refuse,
  seasonClaimStatus: answer([], () => ({ claimed: false })),
  prizesGet: answer([], () => []),
  walletGet: answer([], ({ me }) => ({
    wallet: me.wallet ?? null,
    zek: '0',
    qud: '0',
    dust: me.dust,
    linked: me.linked === true,
    drops: true,
    requests: [],
  })),
  withdrawalRequest: refuse,
  withdrawalApproval: refuse,
  withdrawalStatus: answer([], () => ({ claimed: false })),
} satisfies Partial<ServerAnswers>;
