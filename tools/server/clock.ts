// The world's time, in milliseconds. Days, seasons and deadlines all read it, so a test can let time pass.
// Only sign-ins and tokens go by the real time: the page holds those against its own clock.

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
  return {
    now: () => Date.now() + ahead,
    set: (time) => {
      ahead = time - Date.now();
    },
    advance: (ms) => {
      ahead += ms;
    },
  };
}

/** A time as records write it. */
export const isoTime = (time: number): string => new Date(time).toISOString();
