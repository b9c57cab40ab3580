// The wait for the next gift, which opens at midnight UTC. Times are milliseconds on the server's clock.

const dayMs = 86_400_000;

const untilMidnight = (now: number): number => dayMs - (now % dayMs);

/** "7:05:09". */
export function midnightClockText(now: number): string {
  const seconds = Math.floor(untilMidnight(now) / 1000);
  const twoDigits = (n: number): string => String(Math.floor(n) % 60).padStart(2, '0');
  return `${Math.floor(seconds / 3600)}:${twoDigits(seconds / 60)}:${twoDigits(seconds)}`;
}

const askAgain = { everyMs: 20_000, forMs: 5 * 60_000 } as const;

/**
 * In the day's last second, again when the day has changed since `before`, as a hidden tab misses that second, and then a
 * few times more, as an answer may be lost.
 */
export function isGiftDue(before: number, now: number): boolean {
  const hasPassed = (ms: number): boolean => Math.floor(before / ms) !== Math.floor(now / ms);
  if (untilMidnight(now) < 1000 || hasPassed(dayMs)) return true;
  return now % dayMs < askAgain.forMs && hasPassed(askAgain.everyMs);
}
