// When the next wave comes.
import { worldKnob } from '../../content/omens.ts';
import { waveGapTicks } from '../../content/waves.ts';
import type { Board, SimState } from '../../state/records.ts';

/** Duels run on a faster clock unless the match says otherwise. */
export const duelClockPct = 80;
const leastTicks = 20;
const firstWaveTicks = 90;

export function firstWaveTimer(boards: number, clockPct: number | undefined): number {
  return boards > 1 ? Math.floor((firstWaveTicks * (clockPct ?? duelClockPct)) / 100) : firstWaveTicks;
}

/** Ticks from a wave to the next. */
export function waveClock(state: SimState, board: Board, wave: number): number {
  const omen = worldKnob(board.afflictions, 'waveClock');
  let ticks = Math.floor((waveGapTicks(wave) * (100 + omen)) / 100);
  if (state.boards.length > 1) ticks = Math.floor((ticks * (state.clockPct ?? duelClockPct)) / 100);
  return Math.max(leastTicks, ticks);
}

export function waveTicksLeft(board: Board): number {
  return board.waveTimer;
}

/** Story stops end with a last wave, after which no other comes. */
export function isLastWave(state: SimState, wave: number): boolean {
  return state.lastWave !== undefined && wave >= state.lastWave;
}
