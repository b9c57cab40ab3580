// Orders against the other side of a duel. `board` suffers them and `from` pays. Across the network the payment
// is taken here, and the rest happens where the other side is simulated.
import { monsters, type MonsterDef } from '../../content/monsters.ts';
import { raidXp } from '../../content/talents.ts';
import { towerAt, type Board, type SimState } from '../../state/records.ts';
import { clampInt, wholeOf } from '../../untrusted.ts';
import {
  canBeLulled,
  canHex,
  hexHit,
  hexMissed,
  isHexCode,
  loseTotem,
  lullTower,
  reapSouls,
  reapTower,
  sleepBerries,
} from '../exchange/duel-blows.ts';
import { isNetworked, sendOut } from '../exchange/outbound.ts';
import { sendPrice, sentPending } from '../exchange/sending.ts';
import { spawnMonster } from '../horde/spawn.ts';
import type { Orders } from './order.ts';

/**
 * The most monsters in one order. The receiving side clamps the count with the same number.
 */
export const mostSent = 30;

/** The side that pays: never the one that suffers, and across the network only the own one while it stands. */
function payerOf(state: SimState, board: Board, from: number): Board | undefined {
  const payer = state.boards.find(({ id }) => id === from);
  if (!payer || payer === board) return undefined;
  // On the network this refuses the other side's board, and also the own one once it has fallen.
  return isNetworked(state) && (payer.id !== state.only || payer.deadAt !== null) ? undefined : payer;
}

/**
 * A monster without a `sendCost` cannot be sent. A cost of 0 would still count as one.
 */
export function sendableMonster(slug: string): MonsterDef | undefined {
  return monsters.find((monster) => monster.slug === slug && monster.sendCost !== undefined);
}

export function sentLane(lane: number | undefined): number | undefined {
  // Lanes run from 0 to 3. An undefined result means that no lane was chosen, and callers leave it
  // out.
  return clampInt(lane, 0, 3);
}

export const exchangeOrders: Orders<'send' | 'sleep' | 'hex' | 'reap'> = {
  send(state, board, command) {
    const payer = payerOf(state, board, command.from);
    const def = sendableMonster(command.monster);
    const count = clampInt(command.count, 1, mostSent);
    if (!payer || !def || count === undefined) return;
    const elite = command.elite === true;
    const price = sendPrice(payer, def, count, elite);
    // Nothing has changed up to here, so an order that is too dear ends without a trace. The price
    // is for the whole group, and no smaller one is sent instead.
    if (payer.moonshards < price) return;

    payer.moonshards -= price;
    payer.mobXp += raidXp(def.slug, count);
    const lane = sentLane(command.lane);
    // A copy, so the monsters go out with the upgrades of this moment, apart from the payer's own
    // record.
    const up = { ...payer.mobUp };
    if (isNetworked(state)) {
      // Lane and elite mark join the message just when they are set.
      const extras = { ...(lane !== undefined && { lane }), ...(elite && { elite }) };
      sendOut(state, payer, 'sendIn', { monster: def.slug, count, up, ...extras });
      // Returns before the spawning: `sendIn` makes the monsters and raises the `sent` event on
      // the other side.
      return;
    }
    for (let k = 0; k < count; k++) spawnMonster(state, board, sentPending(def, board, lane, up, elite));
    state.events.push({ kind: 'sent', board: board.id, monster: def.slug, count });
  },

  sleep(state, board, { from, col, row }) {
    const payer = payerOf(state, board, from);
    if (!payer || payer.berries < sleepBerries) return;
    if (isNetworked(state)) {
      // Paid before anyone knows whether the creature can be put to sleep. If it cannot, `sleepIn`
      // answers with a `refund` that gives the berries back.
      payer.berries -= sleepBerries;
      sendOut(state, payer, 'sleepIn', { col, row });
      return;
    }
    const tower = towerAt(board, col, row);
    // Here the tower is at hand, so it is checked before the payment and no refund is needed.
    if (!canBeLulled(board, tower)) return;
    payer.berries -= sleepBerries;
    lullTower(state, board, tower, payer.id);
  },

  hex(state, board, command) {
    const hexer = payerOf(state, board, command.from);
    const slot = wholeOf(command.slot);
    if (!hexer || slot === undefined || !canHex(state, hexer)) return;
    if (isNetworked(state)) {
      // One hex may be under way at a time. The flag is cleared by `hexResult`, so a second order
      // before the answer does nothing.
      if (hexer.hexPending) return;
      hexer.hexPending = true;
      // The code travels as whole numbers, and anything that is no list goes out as an empty one.
      const code = Array.isArray(command.code) ? command.code.map(Math.floor) : [];
      sendOut(state, hexer, 'hexIn', { slot, code });
      return;
    }
    const totem = board.totems.find((standing) => standing.slot === slot);
    // Without a totem in that slot the try counts neither as a hit nor as a miss.
    if (!totem) return;
    if (isHexCode(board, command.code)) {
      loseTotem(state, board, totem, hexer.id);
      hexHit(hexer);
    } else {
      hexMissed(state, hexer);
    }
  },

  reap(state, board, { from, col, row }) {
    const payer = payerOf(state, board, from);
    if (!payer || payer.souls < reapSouls) return;
    if (isNetworked(state)) {
      payer.souls -= reapSouls;
      sendOut(state, payer, 'reapIn', { col, row });
      return;
    }
    const tower = towerAt(board, col, row);
    // A tower that is already down cannot be reaped, and the souls are kept because the payment
    // comes after.
    if (!tower || tower.deadTicks > 0) return;
    payer.souls -= reapSouls;
    reapTower(state, board, tower);
  },
};
