// Epochs of orders that their pages have given up. Those of one player are forgotten only for later ones of their own.

/** Far more than a page closes while an order can be on its way. */
const mostOfOne = 200;

export interface ClosedEpochs {
  has(epoch: unknown): boolean;
  close(player: string, epoch: string): void;
}

export function makeClosedEpochs(): ClosedEpochs {
  const closed = new Set<unknown>();
  const byPlayer = new Map<string, string[]>();
  return {
    has: (epoch) => closed.has(epoch),
    close: (player, epoch) => {
      const own = byPlayer.get(player) ?? [];
      byPlayer.set(player, own);
      own.push(epoch);
      closed.add(epoch);
      if (own.length > mostOfOne) closed.delete(own.shift());
    },
  };
}
