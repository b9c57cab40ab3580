// Orders for the totems of a board.
import { groundById, totemPlots } from '../../content/grounds.ts';
import { bookEntry, castCost, headCast, totemLevelCost } from '../../content/totems.ts';
import type { Board, StandingTotem } from '../../state/records.ts';
import { wholeOf } from '../../untrusted.ts';
import { countIn } from '../village/loot.ts';
import { totemKinOnBoard } from '../watch/totem-bonus.ts';
import { castTotem } from '../watch/totem-casts.ts';
import type { Orders } from './order.ts';
import { refundFor } from './watch.ts';

/** From this level on a totem's head casts. */
export const castLevel = 10;

/**
 * Slots arrive untested in commands. When wholeOf gives undefined, no totem matches, since a
 * standing one carries a real slot number, and the three orders that call this then return without
 * a change.
 */
function totemOn(board: Board, slot: number): StandingTotem | undefined {
  const plot = wholeOf(slot);
  return board.totems.find((totem) => totem.slot === plot);
}

export const totemOrders: Orders<'totem' | 'totemUp' | 'totemCast' | 'totemSell'> = {
  /** A totem is paid for once; one that was hexed away stands up again for free. */
  totem(state, board, command) {
    // The id may name an entry of this board's book or one of the totems forged on it, with the
    // book looked up first.
    const id = command.totem;
    const def = bookEntry(state.books[board.id], id) ?? board.forged.find((forged) => forged.id === id);
    const slot = wholeOf(command.slot);
    if (!def || slot === undefined || slot < 0 || slot >= totemPlots(groundById(board.layout))) return;
    // One totem to a plot, and one of each id to a board.
    if (board.totems.some((totem) => totem.slot === slot || totem.def.id === id)) return;
    // totemRest holds the tick at which a totem may stand again, not a countdown: with 500 stored,
    // tick 499 is refused and tick 500 is accepted.
    if (!totemKinOnBoard(board, def) || countIn(board.totemRest, id) > state.tick) return;
    // What is stored as spent is what was really paid now. A totem put back for free starts at 0,
    // so a later sale refunds only the levels bought since.
    const spent = board.totemPaid.includes(id) ? 0 : def.cost;
    if (board.moonshards < spent) return;

    board.moonshards -= spent;
    if (!board.totemPaid.includes(id)) board.totemPaid.push(id);
    board.totems.push({ slot, def, level: 1, spent, castCd: undefined });
    state.events.push({ kind: 'totemPlaced', board: board.id, slot, totem: id });
    board.feats.totemsStood += 1;
  },

  totemUp(state, board, command) {
    const totem = totemOn(board, command.slot);
    if (!totem) return;
    // Priced by the level it has now, so this must be read before the level goes up.
    const cost = totemLevelCost(totem.def, totem.level);
    if (board.moonshards < cost) return;
    board.moonshards -= cost;
    totem.level += 1;
    totem.spent += cost;
    const { slot, level } = totem;
    state.events.push({ kind: 'totemLevel', board: board.id, slot, level });
  },

  totemCast(state, board, command) {
    const totem = totemOn(board, command.slot);
    // A totem that has not cast yet has castCd undefined, which counts as ready.
    if (!totem || totem.level < castLevel || (totem.castCd ?? 0) > 0) return;
    const cast = headCast(totem.def);
    const cost = castCost(totem.def, totem.level);
    if (!cast || board.moonshards < cost) return;
    board.moonshards -= cost;
    castTotem(state, board, totem, cast.ability, cast.value);
  },

  totemSell(state, board, command) {
    const totem = totemOn(board, command.slot);
    if (!totem) return;
    const { slot, def, spent } = totem;
    const refund = refundFor(spent);
    board.moonshards += refund;
    board.totems = board.totems.filter((other) => other !== totem);
    // Forgetting the payment makes the next placing cost the full price. Were the id kept, a
    // player could sell, take the refund and stand the same totem up again for nothing.
    board.totemPaid = board.totemPaid.filter((id) => id !== def.id);
    state.events.push({ kind: 'totemSold', board: board.id, slot, totem: def.id, refund });
  },
};
