// What grows with play: the story, the season pass, gifts, missions, talents and deeds.
import { randomInt } from 'node:crypto';
import * as v from 'valibot';
import { stopIds } from '../../../src/tables/story/stops.ts';
import { claimId, passLevel, SEASON, tierState, type PassState } from '../../../src/tables/season-pass.ts';
import type { Achievements, MissionPay, PassRecord, Welcome } from '../../../src/net/types.ts';
import { WELCOME_GIFTS } from '../../../src/tables/welcome-gifts.ts';
import { deedById } from '../../../src/td/content/deeds.ts';
import { items } from '../../../src/td/content/items.ts';
import { branchNodes, talentBranches, talentNodes } from '../../../src/td/content/talent-nodes.ts';
import { branchSpent, talentRefusal, talentResetCost } from '../../../src/td/content/talents.ts';
import {
  doneMissionCount,
  milestoneId,
  MISSION_MILESTONES,
  missionDone,
  pickMissions,
  type MissionReward,
} from '../../../src/tables/missions.ts';
import { answer, type ServerAnswers } from '../calls/answer.ts';
import { second } from '../clock.ts';
import { count, id, ids } from '../calls/schemas.ts';
import type { Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import {
  countForMissions,
  dateOf,
  giveItems,
  giveReward,
  inventoryOf,
  missionsNow,
  spreadXp,
  talentsOf,
} from '../players/rewards.ts';

// The story

/** No stop's horde has come and gone by then. */
const shortestStopMs = 10 * second;

/**
 * Used as a filter: ids that are no stop are dropped without a refusal.
 */
const isStop = (id: string): boolean => stopIds.includes(id);

/**
 * Adds stops to the journey and gives back the whole of it. With a and b held, adding b, c and an
 * unknown id leaves a, b, c: the order stays, and neither duplicates nor unknown ids get in.
 */
function holdStops(me: Player, stops: readonly string[]): string[] {
  me.journey = [...new Set([...me.journey, ...stops.filter(isStop)])];
  return me.journey;
}

// The season pass and the welcome gifts

const passState = ({ pass }: Player): PassState => ({ season: SEASON.id, premium: false, ...pass });

/**
 * The level is worked out from the experience at each reading, so whatever adds experience has no
 * level to keep in step.
 */
const passOf = (me: Player): PassRecord => ({ ...passState(me), level: passLevel(me.pass.xp).level });

/**
 * The next gift is ready when some are left and the last was not taken on today's date. It goes by
 * the date and not by 24 hours, so two gifts may be claimed less than a day apart.
 */
function welcomeOf({ welcome: { claimed, day } }: Player, now: number): Welcome {
  return { claimed, ready: claimed < WELCOME_GIFTS.length && day !== dateOf(now) };
}

/**
 * What a reward may have changed. Call it after giving the reward, or the page is shown the old
 * state.
 */
const belongings = (me: Player, now: number) => ({ talents: talentsOf(me, now), inventory: inventoryOf(me) });

// Missions

/** The period and the reward of a mission, or of a milestone, that has been reached. */
function reached({ day, week }: Player['missions'], id: string): { period: string; reward: MissionReward } {
  for (const [scope, { period, counts }] of [
    ['daily', day],
    ['weekly', week],
  ] as const) {
    // The missions are picked anew from the period, not read from the player. That holds together
    // only as long as the same period gives the same missions.
    const missions = pickMissions(scope, period.slice(2));
    const mission = missions.find((one) => one.id === id);
    // A measure that was never counted is taken as 0. A mission that is found but not done does
    // not stop the search; it runs on to the refusal at the end.
    if (mission && missionDone(mission, counts[mission.measure] ?? 0)) {
      return { period, reward: mission.reward };
    }
    // Milestones go by how many missions of the same scope are done: one at 3 is out of reach with
    // 2 done and reached with 3.
    const done = doneMissionCount(missions, counts);
    const milestone = MISSION_MILESTONES[scope].find(({ at }) => milestoneId(scope, at) === id);
    if (milestone && milestone.at <= done) return { period, reward: milestone.reward };
  }
  throw new Refusal('that one is not done yet');
}

function payMission(me: Player, mission: string, now: number): MissionPay {
  // Brought up to date and stored first, so that the counts belong to the current period and the
  // claim below is pushed onto the list the player keeps.
  me.missions = missionsNow(me, now);
  const { period, reward } = reached(me.missions, mission);
  const { claimed } = me.missions;
  // A claim is known by mission and period together, so the same id can be paid again in a later
  // period. A repeated claim is answered, not refused, and gives nothing.
  if (claimed.some((paid) => paid.mission === mission && paid.period === period)) {
    return { paid: false, already: true };
  }
  claimed.push({ mission, period });
  const { dust = 0, xp = 0, randomItems = 0 } = reward;
  // Each draw is independent, so the same item may come up twice. `randomInt(n)` gives 0 to n - 1,
  // which keeps the index within the list.
  const drawn = Array.from({ length: randomItems }, () => ({
    item: items[randomInt(items.length)]!.id,
    n: 1,
  }));
  // Fixed and drawn items are added up by id: one fixed a with a drawn a and a drawn b gives a: 2,
  // b: 1.
  const given: Record<string, number> = {};
  for (const { item, n } of [...(reward.items ?? []), ...drawn]) given[item] = (given[item] ?? 0) + n;
  giveItems(me, given);
  me.dust += dust;
  spreadXp(me, xp);
  return { paid: true, already: false, dust, xp, items: given };
}

// Deeds

const achievementsOf = ({ deeds, title }: Player): Achievements => ({
  earned: deeds.map((id) => ({ id })),
  worn: title,
});

export const progressAnswers = {
  journeyGet: answer([], ({ me }) => me.journey),
  journeyImport: answer([ids], ({ me }, stops) =>
    me.journey.length > 0 ? me.journey : holdStops(me, stops),
  ),
  journeyHold: answer([id, v.nullish(id)], ({ me, now }, stop, run) => {
    // Only a run of kind `stop` with this very id counts. With no run named, nothing matches and
    // the stop is still held below.
    const open = me.runs.find(({ record }) => record.id === run && record.kind === 'stop');
    if (open) {
      // The run is closed whether or not it lasted long enough; the time only decides whether it
      // counts as a fight. A run of 9,999 ms is closed without counting, one of 10,000 ms counts.
      me.runs = me.runs.filter((kept) => kept !== open);
      const isPlayed = now - Date.parse(open.record.started_at) >= shortestStopMs;
      if (isPlayed) countForMissions(me, { fights: 1 }, now);
    }
    return holdStops(me, [stop]);
  }),

  passGet: answer([], ({ me }) => passOf(me)),
  passClaim: answer(
    [count(1, SEASON.tiers.length), v.picklist(['free', 'premium'])],
    ({ me, now }, level, line) => {
      // Levels start at 1 and the list at 0. The range checked above, 1 to the number of tiers,
      // keeps the index inside the list.
      const tier = SEASON.tiers[level - 1]!;
      const reward = tier[line];
      const state = tierState(passState(me), tier, line);
      if (state === 'taken') throw new Refusal('you have had that one already');
      // A tier that has nothing on this line is refused with the same words as one not reached
      // yet.
      if (state !== 'ready' || !reward) throw new Refusal('the season has not come that far');
      // The claim names both tier and line, so the free and the premium reward of one tier are
      // taken separately.
      me.pass.claimed.push(claimId(tier.n, line));
      giveReward(me, reward);
      return { pass: passOf(me), reward, ...belongings(me, now) };
    },
  ),
  welcomeGet: answer([], ({ me, now }) => welcomeOf(me, now)),
  welcomeClaim: answer([], ({ me, now }) => {
    // The number of gifts taken is also the index of the next: after 2 claims this is entry 2, the
    // third gift. Past the last one it is undefined, which the next line turns into a refusal.
    const reward = WELCOME_GIFTS[me.welcome.claimed];
    if (!reward) throw new Refusal('the welcome gift is all taken');
    // There is still a gift at this point, so not being ready can only mean that today's has been
    // taken.
    if (!welcomeOf(me, now).ready) throw new Refusal('the next gift opens tomorrow');
    // Two kinds of day: this one is the gift's number, counted from 1, while `day` in `me.welcome`
    // is the date of the claim.
    const day = me.welcome.claimed + 1;
    me.welcome = { claimed: day, day: dateOf(now) };
    giveReward(me, reward);
    return { welcome: welcomeOf(me, now), day, reward, ...belongings(me, now) };
  }),
  missionsGet: answer([], ({ me, now }) => {
    // Only read here. Unlike in `payMission`, the result is not put back on the player.
    const { day, week, claimed } = missionsNow(me, now);
    const counts = { day: day.counts, week: week.counts };
    return { day: day.period, week: week.period, counts, claimed };
  }),
  missionClaim: answer([id], ({ me, now }, mission) => payMission(me, mission, now)),

  talentsGet: answer([], ({ me, now }) => talentsOf(me, now)),
  talentSpend: answer([id], ({ me, now }, talent) => {
    const node = talentNodes.get(talent);
    if (!node) throw new Refusal('no such talent', 404);
    const { ranks, xp } = me.talents;
    // Experience belongs to a class, so only that of the talent's own class is weighed. This must
    // come before the rank is raised, since it judges the ranks as they stand.
    const refusal = talentRefusal(ranks, xp[node.cls] ?? 0, node);
    // The rules have put it into words already.
    if (refusal !== undefined) throw new Refusal(refusal, 400, 'P0001');
    ranks[node.id] = (ranks[node.id] ?? 0) + 1;
    return talentsOf(me, now);
  }),
  talentsReset: answer([v.picklist(talentBranches)], ({ me, now }, branch) => {
    const { ranks, xp } = me.talents;
    // The price depends on what was spent in the branch, so it has to be worked out before the
    // ranks are deleted.
    const cost = talentResetCost(branchSpent(ranks, branch));
    // Having exactly the price is enough and leaves 0, so the experience never drops below zero
    // here.
    if ((xp[branch] ?? 0) < cost) throw new Refusal('not enough experience to forget that');
    xp[branch] = (xp[branch] ?? 0) - cost;
    for (const node of branchNodes(branch)) delete ranks[node.id];
    return talentsOf(me, now);
  }),
  achievementsGet: answer([], ({ me }) => achievementsOf(me)),
  titleWear: answer([v.nullish(id, null)], ({ me }, deed) => {
    // Null takes the title off and needs no check. Otherwise the deed must have been earned and
    // must also carry a title, as not every deed has to.
    if (deed !== null && !(me.deeds.includes(deed) && deedById(deed)?.title)) {
      throw new Refusal('that title is not yours');
    }
    me.title = deed;
    return achievementsOf(me);
  }),
} satisfies Partial<ServerAnswers>;
