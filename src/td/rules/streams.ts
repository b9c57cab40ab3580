// The seeded generators of a match. Each board owns one for everything that happens on it; what must come out
// alike on both boards, or must not depend on what happened before, is drawn from a generator of its own.
import { SeededRandom } from '../rng.ts';
import type { Board, Monster, SimState } from '../state/records.ts';

/** Salts under the match seed. Salts of drops and codes have the board's id added. */
const salts = { hexCode: 100, item: 700, gear: 800, candy: 900, wavePlan: 900, zekMob: 913 } as const;

function deriveTwice(seed: number, salt: number, second: number): number {
  return SeededRandom.derive(SeededRandom.derive(seed, salt), second);
}

export function boardStream(seed: number, board: number): SeededRandom {
  return new SeededRandom(SeededRandom.derive(seed, board));
}

/** Every board of a match gets the same. */
export function wavePlanStream(state: SimState, _board: Board, wave: number): SeededRandom {
  return new SeededRandom(deriveTwice(state.seed, salts.wavePlan, wave));
}

/** A number from 0 to 999 that a wave's ZEK mob depends on. */
export function zekMobRoll(state: SimState, wave: number): number {
  return deriveTwice(state.seed, salts.zekMob, wave) % 1000;
}

export function hexCodeStream(seed: number, board: number, generation: number): SeededRandom {
  return new SeededRandom(deriveTwice(seed, salts.hexCode + board, generation));
}

export function dropStream(
  state: SimState,
  board: Board,
  kind: 'item' | 'gear' | 'candy',
  monster: Monster,
): SeededRandom {
  return new SeededRandom(deriveTwice(state.seed, salts[kind] + board.id, monster.id));
}
