// The slow calls of one player, one after another: a fight that is handed in twice at once is played once, and whoever
// hands in many keeps nobody else waiting for more than one of them. Those that wait hold their logs in memory, so there
// are places for a few only.
import { Refusal } from '../refusal.ts';

export interface Turns {
  take<Result>(player: string, work: () => Promise<Result>): Promise<Result>;
}

/** One that is being answered, and three that wait. */
const mostOfOne = 4;
const mostOfAll = 40;

export interface Places {
  /** Refused with 429 when there is none left; the page keeps what it wanted to send, and tries again. */
  take<Result>(player: string, work: () => Promise<Result>): Promise<Result>;
}

export function makePlaces(): Places {
  const taken: string[] = [];
  return {
    take: async (player, work) => {
      const own = taken.filter((holder) => holder === player);
      if (own.length >= mostOfOne || taken.length >= mostOfAll)
        throw new Refusal('the server has too many fights to count just now', 429);
      taken.push(player);
      try {
        return await work();
      } finally {
        taken.splice(taken.indexOf(player), 1);
      }
    },
  };
}

export function makeTurns(): Turns {
  const last = new Map<string, Promise<unknown>>();
  return {
    take: async (player, work) => {
      const mine = (last.get(player) ?? Promise.resolve()).then(work, work);
      last.set(player, mine);
      try {
        return await mine;
      } finally {
        if (last.get(player) === mine) last.delete(player);
      }
    },
  };
}
