// The player's own place among those who duel. Each ground has a ladder of its own.
import { server } from './calls/server.ts';
import type { DuelBoardRow } from './types.ts';

export type LadderPlace = Pick<DuelBoardRow, 'rank' | 'wins' | 'losses'>;

/** Nothing for a player who has none, or when the server does not answer. */
export const ownLadderPlace = (ground: string | undefined): Promise<LadderPlace | undefined> =>
  server.pvpLeaderboardGet(1, ground).then(
    ({ me }) => me ?? undefined,
    () => undefined,
  );
