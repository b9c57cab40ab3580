// The player's own place among those who duel.
import { server } from './calls/server.ts';

/** Nothing for a player who has none, or when the server does not answer. */
export const ownDuelRank = (): Promise<number | undefined> =>
  server.pvpLeaderboardGet(1).then(
    ({ me }) => me?.rank,
    () => undefined,
  );
