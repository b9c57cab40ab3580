// How many ticks of the simulation a frame has earned.
import { ticksPerSecond } from '../../td/content/display.ts';

export const tickMs = 1000 / ticksPerSecond;
/** A longer frame was a stall: it is worth one tick, so that the fight never races to catch up. */
const stallMs = 250;
const owedMax = 200;

/** The time owed to the simulation after a frame of `delta` ms; `speed` 0 stands still. */
export function owe(owed: number, delta: number, speed = 1): number {
  if (delta > stallMs) return speed === 0 ? 0 : tickMs;
  return Math.min(owedMax * Math.max(1, speed), owed + delta * speed);
}

/** Calls `tick` for every tick that the frame has earned, until it answers false. */
export function runClock(clock: { acc: number }, delta: number, tick: () => boolean | void, speed = 1): void {
  clock.acc = owe(clock.acc, delta, speed);
  while (clock.acc >= tickMs && tick() !== false) clock.acc -= tickMs;
}
