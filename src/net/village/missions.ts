// What the player has done of the day's and the week's missions.
import { dayKey, weekKey } from '../../tables/periods.ts';
import { server } from '../calls/server.ts';
import { keep, load, type Failure } from '../told.ts';

export function loadMissions(): Promise<Failure> {
  const now = new Date();
  return load(
    'missions_get',
    () => server.missionsGet(dayKey(now), weekKey(now)),
    (missions) => keep({ missions }),
  );
}
