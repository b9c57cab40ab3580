// The slow calls of one player, one after another: a fight that is handed in twice at once is played once, and whoever
// hands in many keeps nobody else waiting for more than one of them.

export interface Turns {
  take<Result>(player: string, work: () => Promise<Result>): Promise<Result>;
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
