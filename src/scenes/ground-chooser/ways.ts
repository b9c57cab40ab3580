// Where the choice of a ground leads, and what is explained first.
import type { TeamGround } from '../../net/team/teams.ts';
import type { Route, StartOf } from '../routes.ts';

export type Purpose = NonNullable<StartOf<'Grounds'>['purpose']>;

/** Without a connection there is nobody to fight but the bot. */
export const whatIsPlayed = (purpose: Purpose, online: boolean): Purpose =>
  purpose === 'fight' && !online ? 'practice' : purpose;

export function wayIn(played: Purpose, ground: TeamGround): Route {
  if (played === 'defend') return { scene: 'Team', data: { ground } };
  if (played === 'fight') return { scene: 'Home', data: { then: { queue: ground } } };
  return { scene: ground === 'coliseum' ? 'Coliseum' : 'Grove', data: { practice: true } };
}
