// The player's deeds with the title worn for one of them, and what their classes have learned.
import { server } from '../calls/server.ts';
import { place } from '../orders.ts';
import { change, keep, load, told, type Failure, type Outcome } from '../told.ts';
import type { Achievements, Talents } from '../types.ts';

const offlineText = 'The server cannot be reached.';

const keepAchievements = (achievements: Achievements): object => {
  keep({ achievements });
  return {};
};

const keepTalents = (talents: Talents): object => {
  keep({ talents });
  return {};
};

export const loadAchievements = (): Promise<Failure> =>
  load('achievements_get', server.achievementsGet, keepAchievements);

export const holdsDeed = (deed: string): boolean =>
  told().achievements?.earned.some(({ id }) => id === deed) ?? false;

export const wearTitle = (deed: string | null): Promise<Outcome> =>
  change(offlineText, () => server.titleWear(deed), keepAchievements);

export const loadTalents = (): Promise<Failure> => load('talents_get', server.talentsGet, keepTalents);

/** Only learning and forgetting change the ranks. */
function learn(name: string, ask: () => Promise<Talents>): Promise<Outcome> {
  const { ranks = {} } = told().talents ?? {};
  const lookUp = async (): Promise<Talents | undefined> => {
    const talents = await server.talentsGet();
    return JSON.stringify(talents.ranks) === JSON.stringify(ranks) ? undefined : talents;
  };
  return change(offlineText, () => place({ name, ask, lookUp }), keepTalents);
}

export const spendTalent = (id: string): Promise<Outcome> =>
  learn(`learn ${id}`, () => server.talentSpend(id));

export const resetTalents = (branch: string): Promise<Outcome> =>
  learn(`forget ${branch}`, () => server.talentsReset(branch));

export async function awardMatchXp(match: string, xp: number): Promise<void> {
  if (!(xp > 0)) return;
  await load('talents_award_match', () => server.talentsAwardMatch(match, Math.floor(xp)), keepTalents);
}
