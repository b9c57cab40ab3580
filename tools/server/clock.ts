// The world's time, in milliseconds. Days, seasons and deadlines all read it, so a test can let time pass.
// Only sign-ins and tokens go by the real time: the page holds those against its own clock.
import { ticksPerSecond } from '../../src/td/content/display.ts';

export const second = 1000;
export const minute = 60 * second;
export const hour = 60 * minute;
export const day = 24 * hour;

export interface Clock {
  now(): number;
  /** The clock runs on from there. */
  set(time: number): void;
  advance(ms: number): void;
}

export function makeClock(): Clock {
  let ahead = 0;
  let processBegan = -Infinity;
  /** When the computer's clock is set back, this one goes on from where it was: what is under way keeps its age. */
  const now = (): number => {
    const running = performance.now();
    processBegan = Math.max(processBegan, Date.now() - running);
    return Math.round(processBegan + running) + ahead;
  };
  return {
    now,
    set: (time) => {
      ahead += time - now();
    },
    advance: (ms) => {
      ahead += ms;
    },
  };
}

/** The time that a number of ticks stand for. */
export const durationOf = (ticks: number): number => (ticks * second) / ticksPerSecond;

/** A time as records write it. */
export const isoTime = (time: number): string => new Date(time).toISOString();
