// Everything that has to do with the chain: stones as tokens, gems, dust for ZEK, prizes and withdrawals.
import * as v from 'valibot';
import { answer, type ServerAnswers } from '../calls/answer.ts';
import { count, id } from '../calls/schemas.ts';
import { dustOrderStatus, orderDust, settleDust } from '../wealth/dust-orders.ts';
import { gemsOf, gemState, orderGem, setGem, takeGemOut } from '../wealth/gems.ts';
import { isSeasonClaimed, prizesOf, signSeasonClaim } from '../wealth/seasons.ts';
import { cancelExport, confirmExport, exportStone, forgeOf, importStone } from '../wealth/stones-out.ts';
import { isWithdrawn, requestWithdrawal, signWithdrawal, walletInfo } from '../wealth/withdrawals.ts';

/**
 * Whole numbers from 0 to 2^53 - 1. Beyond that a JavaScript number can no longer tell neighbours
 * apart, so an amount or a request number could turn into another.
 */
const number = count(0, Number.MAX_SAFE_INTEGER);

/**
 * Many entries name their function directly. Such a function gets the call first and then the
 * checked arguments in the order of the list, so the list and its parameters must be changed
 * together.
 */
export const tokenAnswers = {
  stoneExport: answer([id], exportStone),
  stoneExportDone: answer([id, id], (call, stone, token) => {
    // Changes first and tells afterwards: the forge in the reply is read once the export is
    // confirmed. If confirming throws, the page gets the refusal and no forge. Cancelling and
    // importing follow the same order.
    confirmExport(call, stone, token);
    return forgeOf(call);
  }),
  stoneExportCancel: answer([id], (call, stone) => {
    cancelExport(call, stone);
    return forgeOf(call);
  }),
  stoneImport: answer([id], (call, token) => {
    importStone(call, token);
    return forgeOf(call);
  }),

  gemsStateGet: answer([], gemState),
  gemMintOrder: answer([], orderGem),
  gemSet: answer([id, id, number], (call, token, stone, slot) => {
    // Token and stone pass the same `id` check, so swapping the two here would not be noticed by
    // it.
    setGem(call, token, stone, slot);
    return { gems: gemsOf(call) };
  }),
  gemTakeOut: answer([id], (call, token) => {
    // The gems are listed after this, so the reply shows the state once the gem is out.
    takeGemOut(call, token);
    return { gems: gemsOf(call) };
  }),

  dustOrder: answer([number], orderDust),
  dustOrderStatus: answer([id], dustOrderStatus),
  dustSettle: answer([], (call) => ({ added: settleDust(call) })),

  prizesGet: answer([], prizesOf),
  seasonClaimSign: answer([number], signSeasonClaim),
  seasonClaimStatus: answer([number], (call, season) => ({ claimed: isSeasonClaimed(call, season) })),

  walletGet: answer([], walletInfo),
  withdrawalRequest: answer([v.picklist(['zek', 'qud'])], requestWithdrawal),
  withdrawalApproval: answer([number], signWithdrawal),
  withdrawalStatus: answer([number], (call, request) => ({ claimed: isWithdrawn(call, request) })),
} satisfies Partial<ServerAnswers>;
