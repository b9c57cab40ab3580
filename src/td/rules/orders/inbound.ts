// Orders that arrive from the other side of a networked duel, for the own board.
import type { CommandKind } from '../../state/commands.ts';
import { towerAt } from '../../state/records.ts';
import { clampInt } from '../../untrusted.ts';
import {
  canBeLulled,
  hexHit,
  hexMissed,
  isHexCode,
  loseTotem,
  lullTower,
  reapTower,
  sleepBerries,
} from '../exchange/duel-blows.ts';
import { copyAura, receiveOwed } from '../exchange/exchange.ts';
import { receiveHorn } from '../exchange/horn.ts';
import { sendOut } from '../exchange/outbound.ts';
import { sentPending } from '../exchange/sending.ts';
import { spawnMonster } from '../horde/spawn.ts';
import { mostSent, sendableMonster, sentLane } from './exchange.ts';
import type { Order, Orders } from './order.ts';

/** On any other board such an order does nothing. */
function onOwnBoard<Kind extends CommandKind>(order: Order<Kind>): Order<Kind> {
  // Wraps an order so that it runs just when the named board is the one simulated here.
  return (state, board, command) => {
    if (state.only === board.id) order(state, board, command);
  };
}

export const inboundOrders: Orders<
  'sendIn' | 'sleepIn' | 'hexIn' | 'hexResult' | 'reapIn' | 'refund' | 'shardsIn' | 'aura' | 'hornIn'
> = {
  sendIn: onOwnBoard((state, board, command) => {
    const def = sendableMonster(command.monster);
    // Checked again on arrival with the limits of the sending side. Nothing is paid here, since
    // the sender has already done so.
    const count = clampInt(command.count, 1, mostSent);
    if (!def || count === undefined) return;
    const lane = sentLane(command.lane);
    const up = { ...command.up };
    for (let k = 0; k < count; k++) {
      // Spawns one by one with the sender's upgrades from the message, not with those of the own
      // payer.
      spawnMonster(state, board, sentPending(def, board, lane, up, command.elite === true));
    }
    state.events.push({ kind: 'sent', board: board.id, monster: def.slug, count });
  }),

  /** A creature that cannot be put to sleep costs the other side nothing. */
  sleepIn: onOwnBoard((state, board, { col, row }) => {
    const tower = towerAt(board, col, row);
    // A duel has boards 0 and 1, so `1 - board.id` names the other side as the one who did it.
    if (canBeLulled(board, tower)) lullTower(state, board, tower, 1 - board.id);
    else sendOut(state, board, 'refund', { what: 'sleep' });
  }),

  refund: onOwnBoard((state, board) => {
    // Must be the same amount that `sleep` took, which is why both use one constant.
    board.berries += sleepBerries;
    state.events.push({ kind: 'refunded', board: board.id, berries: sleepBerries });
  }),

  hexIn: onOwnBoard((state, board, { slot, code }) => {
    // Looks up the totem and tests the code apart from each other, because the answer needs both.
    const totem = board.totems.find((standing) => standing.slot === slot);
    const right = isHexCode(board, code);
    if (totem && right) loseTotem(state, board, totem, 1 - board.id);
    const answer = right ? 'hit' : 'miss';
    // Without a totem the answer is 'none', even for a right code, so the sender learns that
    // nothing was there to hit.
    sendOut(state, board, 'hexResult', { result: totem ? answer : 'none' });
  }),

  hexResult: onOwnBoard((state, board, { result }) => {
    // An answer counts only while a hex is under way. Clearing the flag makes a second answer do
    // nothing and lets the next hex go out.
    if (!board.hexPending) return;
    board.hexPending = false;
    if (result === 'miss') hexMissed(state, board);
    // 'none' ends here as well: the hex is over, with neither a hit nor a miss booked.
    if (result !== 'hit') return;
    hexHit(board);
    // The answer carries no slot, so the event says -1.
    state.events.push({ kind: 'hexed', board: 1 - board.id, slot: -1, from: board.id });
  }),

  /** The one kind that acts on whatever board it names. */
  reapIn(state, board, { col, row }) {
    const tower = towerAt(board, col, row);
    // A missing tower or one already down is passed over.
    if (tower && tower.deadTicks <= 0) reapTower(state, board, tower);
  },

  shardsIn: onOwnBoard((state, board, { why, n, what }) => {
    // An amount that cannot be used counts as 0, and a negative one is raised to 0 at least.
    receiveOwed(state, board, why, clampInt(n, 0, Infinity) ?? 0, what);
  }),

  aura: onOwnBoard((_state, board, command) => {
    board.aura = copyAura(command);
  }),

  hornIn: onOwnBoard((state, board, { wave, at }) => receiveHorn(state, board, wave, at)),
};
