// The code behind which a village keeps its totems in a duel; whoever guesses it knocks one off.
import { hexCodeStream } from '../streams.ts';

export const hexDigits = 4;

/** Four digits from 0 to 5, no two neighbours alike. Each hit on the board starts a new generation. */
export function makeHexCode(seed: number, board: number, generation: number): number[] {
  const rng = hexCodeStream(seed, board, generation);
  const code: number[] = [];
  while (code.length < hexDigits) {
    const digit = rng.int(6);
    if (digit !== code.at(-1)) code.push(digit);
  }
  return code;
}
