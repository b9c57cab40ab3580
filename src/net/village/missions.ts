// What the player has done of the day's and the week's missions, and what is paid for them.
import { missionReward } from '../../tables/missions.ts';
import { dayKey, weekKey } from '../../tables/periods.ts';
import { server } from '../calls/server.ts';
import { place } from '../orders.ts';
import { keep, load, told, type Failure } from '../told.ts';
import type { ItemCounts, MissionPay, MissionProgress } from '../types.ts';

/**
 * Both keys come from one moment, so day and week agree even if midnight passes during the call.
 */
const askForMissions = (now = new Date()): Promise<MissionProgress> =>
  server.missionsGet(dayKey(now), weekKey(now));

export const loadMissions = (): Promise<Failure> =>
  load('missions_get', askForMissions, (missions) => keep({ missions }));

/** For a mission or a milestone. Rejects when the server does not pay. */
export function claimMission(id: string): Promise<MissionPay> {
  // Taken before the order goes out: the items gained are measured against these counts.
  const { missions, items } = told();
  const found = missions && missionReward(id, missions);
  return place({
    name: `mission ${id}`,
    shown: { items },
    ask: () => server.missionClaim(id),
    read: async () => {
      const [now, held] = await Promise.all([askForMissions(), server.itemsGet()]);
      return { claimed: now.claimed, items: held };
    },
    // Rebuilds the payment from the mission table and the two item counts. Without earlier counts
    // the gain cannot be told, so `items` stays empty.
    outcome: (before, now): MissionPay | undefined => {
      // The period must match too, since the same mission may have been claimed in an earlier one.
      // It is the period of the missions held when the claim was made.
      const isPaid = now.claimed.some(({ mission, period }) => mission === id && period === found?.period);
      if (!found || !isPaid) return undefined;
      const { dust, xp } = found.reward;
      return {
        paid: true,
        already: false,
        dust,
        xp,
        items: before.items ? gained(before.items, now.items) : {},
      };
    },
  });
}

/**
 * From `{a: 2, b: 1}` to `{a: 5, b: 1, c: 1}` gives `{a: 3, c: 1}`. Counts that stayed or fell are
 * left out.
 */
function gained(before: ItemCounts, now: ItemCounts): ItemCounts {
  const more = Object.entries(now).map(([id, n]) => [id, n - (before[id] ?? 0)] as const);
  return Object.fromEntries(more.filter(([, n]) => n > 0));
}
