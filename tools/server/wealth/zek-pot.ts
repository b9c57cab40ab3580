// The ZEK that walks into a run with gems. It is drawn when the run starts; the page only learns how many mobs carry it.
import { randomInt } from 'node:crypto';
import { TOKEN_UNIT } from '../../../src/tables/tokens.ts';
import { zekPot, zekPotRange } from '../../../src/td/rules/village/gems.ts';

/** What each mob carries, in tenths of ZEK: the later, the more. */
export function drawZekPot(gems: readonly number[]): number[] {
  const [low, high] = zekPotRange(gems);
  const loads: number[] = [];
  for (let left = randomInt(low, high + 1); left > 0; left -= loads.at(-1)!) {
    loads.push(Math.min(left, randomInt(zekPot.leastCarried, zekPot.mostCarried + 1)));
  }
  return loads.sort((a, b) => a - b);
}

/** In base units. `fell` are the numbers of the mobs that were brought down. */
export function zekWon(pot: readonly number[], fell: readonly number[]): bigint {
  const tenths = fell.reduce((sum, mob) => sum + (pot[mob] ?? 0), 0);
  return (BigInt(tenths) * TOKEN_UNIT) / 10n;
}
