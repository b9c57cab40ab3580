// What one side of a duel does to the other, wherever the order came from. `board` suffers it.
import type { Board, SimState, StandingTotem, Tower } from '../../state/records.ts';
import { fellTower } from '../watch/tower-status.ts';
import { sleepTicks } from '../watch/tower-turn.ts';
import { makeHexCode } from './hex-code.ts';
import { addOwed } from './owed.ts';

export const sleepBerries = 3;
export const wakeBerries = 2;
export const reapSouls = 12;
/**
 * Counted per suffering board and enforced in canBeLulled; lullTower does not look at it.
 */
export const mostAsleep = 2;
export const totemRest = 150;

// --- Sleep -----------------------------------------------------------------------------------------------

export function sleepingTowers(board: Board): number {
  return board.towers.filter((tower) => tower.sleepTicks > 0).length;
}

/**
 * Refuses a missing tower and one already asleep, so a running sleep cannot be renewed. With two
 * asleep, a third is refused until one wakes.
 */
export function canBeLulled(board: Board, tower: Tower | undefined): tower is Tower {
  return tower !== undefined && tower.sleepTicks <= 0 && sleepingTowers(board) < mostAsleep;
}

export function lullTower(state: SimState, board: Board, tower: Tower, from: number): void {
  tower.sleepTicks = sleepTicks;
  state.events.push({ kind: 'slept', board: board.id, tower: tower.id, from });
}

// --- Reaping ---------------------------------------------------------------------------------------------

export function reapTower(state: SimState, board: Board, tower: Tower): void {
  // The tower is felled first because the event reports deadTicks as it stands afterwards.
  fellTower(tower);
  const { id, col, row, deadTicks: ticks } = tower;
  state.events.push({ kind: 'towerDied', board: board.id, tower: id, col, row, ticks });
}

// --- The hex ---------------------------------------------------------------------------------------------

/** Codes from outside may hold anything. */
export function isHexCode(board: Board, code: unknown): boolean {
  if (!Array.isArray(code) || code.length !== board.hexCode.length) return false;
  // Fractions are cut off, so 3.7 counts as 3. Text that is no number becomes NaN, which equals no
  // digit.
  return board.hexCode.every((digit, i) => digit === Math.floor(code[i] as number));
}

/**
 * Two separate bars: hexCd is a countdown set by a hit, hexTryAt is an absolute tick set by a
 * miss.
 */
export function canHex(state: SimState, hexer: Board): boolean {
  return hexer.hexCd <= 0 && state.tick >= hexer.hexTryAt;
}

/** The code was right: the totem is knocked off, and the board hides behind a new code. */
export function loseTotem(state: SimState, board: Board, totem: StandingTotem, from: number): void {
  board.totems = board.totems.filter((other) => other !== totem);
  board.totemRest[totem.def.id] = state.tick + totemRest;
  // The generation has to rise before the code is made, since seed, board and generation determine
  // the code.
  board.hexGen += 1;
  board.hexCode = makeHexCode(state.seed, board.id, board.hexGen);
  state.events.push({ kind: 'hexed', board: board.id, slot: totem.slot, from });
  // Noted on the board that suffers; settleOwed later pays the other side for it.
  addOwed(state, board, 'hex', totem.slot);
}

export function hexHit(hexer: Board): void {
  hexer.hexCd = 450;
  // Clearing the misses brings the wait after the next miss back to 80 ticks.
  hexer.hexMisses = 0;
  hexer.runes = [];
}

/** Every further miss bars the hexer for longer. */
export function hexMissed(state: SimState, hexer: Board): void {
  hexer.hexMisses += 1;
  // The miss is already counted here, so the first one costs 50 + 30 = 80 ticks, the second 110
  // and the third 140.
  const wait = 50 + 30 * hexer.hexMisses;
  hexer.hexTryAt = state.tick + wait;
  state.events.push({ kind: 'hexMissed', board: hexer.id, wait });
}
