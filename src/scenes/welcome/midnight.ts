// The wait for the next gift, which opens at midnight UTC. Times are milliseconds since the epoch.

const dayMs = 86_400_000;

const untilMidnight = (now: number): number => dayMs - (now % dayMs);

/** "7:05:09". */
export function midnightClockText(now: number): string {
  const seconds = Math.floor(untilMidnight(now) / 1000);
  const twoDigits = (n: number): string => String(Math.floor(n) % 60).padStart(2, '0');
  return `${Math.floor(seconds / 3600)}:${twoDigits(seconds / 60)}:${twoDigits(seconds)}`;
}

/** In the day's last second, and again when the day has changed since `before`: a hidden tab misses that second. */
export function isGiftDue(before: number, now: number): boolean {
  return untilMidnight(now) < 1000 || Math.floor(before / dayMs) !== Math.floor(now / dayMs);
}
