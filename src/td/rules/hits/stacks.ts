// Doses of poison and slow: each further one counts for less.
import type { CreatureClass } from '../../content/creature.ts';
import type { Stack } from '../../state/records.ts';

/** What each further dose of the same thing still counts for, in percent, the largest first. */
export const slowWeights = [100, 100, 75, 50, 25] as const;
const poisonExtraWeights = [15, 10, 5] as const;

export function slowWeight(rank: number): number {
  return slowWeights[rank] ?? 0;
}

export function poisonWeight(rank: number): number {
  return slowWeights[rank] ?? poisonExtraWeights[rank - slowWeights.length] ?? 2;
}

/** Filled anew for every sum, so that asking takes no memory. */
const largestFirst: number[] = [];

/** The amounts added up, the largest first, each for less than the one before. */
export function weightedSum(
  stacks: readonly { readonly amount: number }[],
  weight: (rank: number) => number = slowWeight,
): number {
  if (stacks.length === 0) return 0;
  if (stacks.length === 1) return Math.floor((stacks[0]!.amount * weight(0)) / 100);
  for (let n = 0; n < stacks.length; n++) {
    const { amount } = stacks[n]!;
    let rank = n;
    for (; rank > 0 && largestFirst[rank - 1]! < amount; rank--) largestFirst[rank] = largestFirst[rank - 1]!;
    largestFirst[rank] = amount;
  }
  let sum = 0;
  for (let rank = 0; rank < stacks.length; rank++) {
    sum += Math.floor((largestFirst[rank]! * weight(rank)) / 100);
  }
  return sum;
}

/** At the cap the dose nearest its end gives way, and the larger amount of the two stays. */
export function addStack(
  stacks: Stack[],
  amount: number,
  ticks: number,
  cls: CreatureClass | undefined,
  cap: number,
): void {
  if (stacks.length < cap) {
    stacks.push({ amount, ticks, cls });
    return;
  }
  let oldest = 0;
  for (let i = 1; i < stacks.length; i++) if (stacks[i]!.ticks < stacks[oldest]!.ticks) oldest = i;
  stacks[oldest] = { amount: Math.max(amount, stacks[oldest]!.amount), ticks, cls };
}

/** Counts every dose down by a tick and drops the spent ones. */
export function ageStacks<T extends { ticks: number }>(stacks: T[]): void {
  let kept = 0;
  for (const stack of stacks) {
    stack.ticks -= 1;
    if (stack.ticks > 0) stacks[kept++] = stack;
  }
  stacks.length = kept;
}
