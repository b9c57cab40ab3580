// What the player has done of the day's and the week's missions.
import { dayKey, weekKey } from '../../tables/periods.ts';
import { server } from '../calls/server.ts';
import { keep, load, told, type Failure } from '../told.ts';

/** Asks only when the last answer is of another day, unless it has to be fresh. */
export async function loadMissions(fresh = false): Promise<Failure> {
  const now = new Date();
  const [day, week] = [dayKey(now), weekKey(now)];
  const held = told().missions;
  if (!fresh && held?.day === day && held.week === week) return undefined;
  return load(
    'missions_get',
    () => server.missionsGet(day, week),
    (missions) => keep({ missions }),
  );
}

/** The next `loadMissions` asks again. */
export const forgetMissions = (): void => keep({ missions: undefined });
