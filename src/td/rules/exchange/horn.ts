// Calling the next wave early in a duel: both sides have to ask for it.
import type { Board, SimState } from '../../state/records.ts';
import { agreeHorn, hornRest, rushShards } from '../horde/waves.ts';
import { isNetworked, otherBoard, sendOut } from './outbound.ts';

export const agreeTicks = 20;

/** What sounding the horn now pays: in a duel to both sides, once they have agreed. */
export function hornPay(state: SimState, { waveTimer }: Board): number {
  const wait = state.boards.length === 2 ? agreeTicks : 0;
  return rushShards({ waveTimer: Math.max(0, waveTimer - wait) });
}

export function askHorn(state: SimState, board: Board): void {
  const wave = board.wave + 1;
  if (board.hornAsk === wave) return;
  board.hornAsk = wave;
  board.hornCd = hornRest;
  state.events.push({ kind: 'hornAsk', board: board.id, wave });
  const at = state.tick + agreeTicks;

  if (isNetworked(state)) {
    const agreed = board.hornHeard === wave;
    if (agreed) agreeHorn(state, board, wave, at);
    sendOut(state, board, 'hornIn', agreed ? { wave, at: board.hornAt } : { wave });
    return;
  }

  const other = otherBoard(state, board);
  if (!other || other.deadAt !== null || other.wave + 1 !== wave) return;
  hearHorn(state, other, wave);
  if (other.hornAsk !== wave) return;
  agreeHorn(state, board, wave, at);
  agreeHorn(state, other, wave, at);
}

/** The other side asks over the network; `at` is set when it had heard this side ask before. */
export function receiveHorn(state: SimState, board: Board, wave: number, at: number | undefined): void {
  if (board.deadAt !== null || board.wave + 1 !== wave) return;
  if (board.hornHeard !== wave) hearHorn(state, board, wave);
  if (board.hornAsk !== wave) return;
  agreeHorn(state, board, wave, at ?? state.tick + agreeTicks);
  if (at === undefined) sendOut(state, board, 'hornIn', { wave, at: board.hornAt });
}

function hearHorn(state: SimState, board: Board, wave: number): void {
  board.hornHeard = wave;
  state.events.push({ kind: 'hornHeard', board: board.id, wave });
}
