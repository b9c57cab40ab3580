// The player's deeds with the title worn for one of them, and what their classes have learned.
import type { TalentBranch } from '../../td/content/talent-nodes.ts';
import { branchSpent, type TalentRanks } from '../../td/content/talents.ts';
import { server } from '../calls/server.ts';
import { place } from '../orders.ts';
import { change, keep, load, report, told, type Failure, type Outcome } from '../told.ts';
import type { Achievements, Talents } from '../types.ts';

const offlineText = 'The server cannot be reached.';

/**
 * The server answers with the whole record, so it replaces the one held. The empty object says
 * that the outcome carries nothing beyond its success.
 */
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

/**
 * Also false while no achievements are held, so false does not prove that the deed is unearned.
 */
export const holdsDeed = (deed: string): boolean =>
  told().achievements?.earned.some(({ id }) => id === deed) ?? false;

export const wearTitle = (deed: string | null): Promise<Outcome> =>
  change(offlineText, () => server.titleWear(deed), keepAchievements);

export const loadTalents = (): Promise<Failure> => load('talents_get', server.talentsGet, keepTalents);

/** `isDone` tells by the ranks before and now. */
function learn(
  name: string,
  ask: () => Promise<Talents>,
  isDone: (before: TalentRanks, now: TalentRanks) => boolean,
  terms?: (seen: { ranks: TalentRanks }) => number,
): Promise<Outcome> {
  // Taken when the order is given, so that a later reading is compared with what the player saw.
  // Without talents held, every rank counts as 0.
  const shown = { ranks: told().talents?.ranks ?? {} };
  // Hands back the talents just read if they prove the order done, in the same shape as the
  // server's own answer, so `keepTalents` can take either. Undefined means no proof.
  const outcome = ({ ranks: before }: typeof shown, now: Talents): Talents | undefined =>
    isDone(before, now.ranks) ? now : undefined;
  return change(
    offlineText,
    () => place({ name, shown, ask, read: server.talentsGet, outcome, terms, refused: loadTalents }),
    keepTalents,
  );
}

/**
 * A talent without an entry has rank 0: going from none to 1 proves it learned, staying at 2 does
 * not.
 */
export const spendTalent = (id: string): Promise<Outcome> =>
  learn(
    `learn ${id}`,
    () => server.talentSpend(id),
    (before, now) => (now[id] ?? 0) > (before[id] ?? 0),
  );

/**
 * Proved by the branch's spent points falling, say from 5 to 0. A branch with nothing spent can
 * never pass this test.
 */
export const resetTalents = (branch: TalentBranch): Promise<Outcome> =>
  learn(
    `forget ${branch}`,
    () => server.talentsReset(branch),
    (before, now) => branchSpent(now, branch) < branchSpent(before, branch),
    ({ ranks }) => branchSpent(ranks, branch),
  );

export async function awardMatchXp(match: string, xp: number): Promise<void> {
  // Written this way round to stop NaN as well, which `xp <= 0` would let through.
  if (!(xp > 0)) return;
  await report('talents_award_match', () => server.talentsAwardMatch(match, Math.floor(xp)), keepTalents);
}
