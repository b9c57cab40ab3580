// What grows with play: the story, the season pass, gifts, missions, talents and deeds.
import { stopIds } from '../../../src/tables/story/stops.ts';
import type { Answers } from '../../../src/net/calls/operations.ts';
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
import type { Player } from '../data.ts';
import { readChoice, readCount, readOptionalText, readText, readTexts } from '../inputs.ts';
import { Refusal } from '../refusal.ts';
import {
  countForMissions,
  giveItems,
  giveReward,
  inventoryOf,
  missionsNow,
  spreadXp,
  talentsOf,
  today,
} from '../rewards.ts';
import type { Call } from '../world.ts';

// The story

const isStop = (id: string): boolean => stopIds.includes(id);

function holdStops(me: Player, stops: readonly string[]): string[] {
  me.journey = [...new Set([...me.journey, ...stops.filter(isStop)])];
  return me.journey;
}

// The season pass and the welcome gifts

const passState = ({ pass }: Player): PassState => ({ season: SEASON.id, premium: false, ...pass });

const passOf = (me: Player): PassRecord => ({ ...passState(me), level: passLevel(me.pass.xp).level });

function welcomeOf({ welcome: { claimed, day } }: Player): Welcome {
  return { claimed, ready: claimed < WELCOME_GIFTS.length && day !== today() };
}

const belongings = (me: Player) => ({ talents: talentsOf(me), inventory: inventoryOf(me) });

// Missions

/** The period and the reward of a mission, or of a milestone, that has been reached. */
function reached(me: Player, id: string): { period: string; reward: MissionReward } {
  const { day, week } = missionsNow(me);
  for (const [scope, { period, counts }] of [
    ['daily', day],
    ['weekly', week],
  ] as const) {
    const missions = pickMissions(scope, period.slice(2));
    const mission = missions.find((one) => one.id === id);
    if (mission && missionDone(mission, counts[mission.measure] ?? 0)) {
      return { period, reward: mission.reward };
    }
    const done = doneMissionCount(missions, counts);
    const milestone = MISSION_MILESTONES[scope].find(({ at }) => milestoneId(scope, at) === id);
    if (milestone && milestone.at <= done) return { period, reward: milestone.reward };
  }
  throw new Refusal('that one is not done yet');
}

function payMission(me: Player, mission: string): MissionPay {
  const { period, reward } = reached(me, mission);
  const { claimed } = me.missions;
  if (claimed.some((paid) => paid.mission === mission && paid.period === period)) {
    return { paid: false, already: true };
  }
  claimed.push({ mission, period });
  const { dust = 0, xp = 0, randomItems = 0 } = reward;
  const drawn = Array.from({ length: randomItems }, () => ({
    item: items[Math.floor(Math.random() * items.length)]!.id,
    n: 1,
  }));
  const given = [...(reward.items ?? []), ...drawn];
  for (const { item, n } of given) giveItems(me, { [item]: n });
  me.dust += dust;
  spreadXp(me, xp);
  return {
    paid: true,
    already: false,
    dust,
    xp,
    items: Object.fromEntries(given.map(({ item, n }) => [item, n])),
  };
}

// Deeds

const achievementsOf = ({ deeds, title }: Player): Achievements => ({
  earned: deeds.map((id) => ({ id })),
  worn: title,
});

export const progressAnswers = ({ me }: Call) =>
  ({
    journeyGet: () => me.journey,
    journeyImport: (stops) => (me.journey.length > 0 ? me.journey : holdStops(me, readTexts(stops))),
    journeyHold: (stop, run) => {
      const id = readOptionalText(run);
      const open = me.runs.find(({ record }) => record.id === id && record.kind === 'stop');
      if (open) {
        me.runs = me.runs.filter((kept) => kept !== open);
        countForMissions(me, { fights: 1 });
      }
      return holdStops(me, [readText(stop)]);
    },

    passGet: () => passOf(me),
    passClaim: (level, track) => {
      const tier = SEASON.tiers[readCount(level, 1, SEASON.tiers.length) - 1]!;
      const line = readChoice(track, ['free', 'premium'] as const);
      const reward = tier[line];
      const state = tierState(passState(me), tier, line);
      if (state === 'taken') throw new Refusal('you have had that one already');
      if (state !== 'ready' || !reward) throw new Refusal('the season has not come that far');
      me.pass.claimed.push(claimId(tier.n, line));
      giveReward(me, reward);
      return { pass: passOf(me), reward, ...belongings(me) };
    },
    welcomeGet: () => welcomeOf(me),
    welcomeClaim: () => {
      const reward = WELCOME_GIFTS[me.welcome.claimed];
      if (!reward) throw new Refusal('the welcome gift is all taken');
      if (!welcomeOf(me).ready) throw new Refusal('the next gift opens tomorrow');
      const day = me.welcome.claimed + 1;
      me.welcome = { claimed: day, day: today() };
      giveReward(me, reward);
      return { welcome: welcomeOf(me), day, reward, ...belongings(me) };
    },
    missionsGet: () => {
      const { day, week, claimed } = missionsNow(me);
      const counts = { day: day.counts, week: week.counts };
      return { day: day.period, week: week.period, counts, claimed };
    },
    missionClaim: (mission) => payMission(me, readText(mission)),

    talentsGet: () => talentsOf(me),
    talentSpend: (id) => {
      const node = talentNodes.get(readText(id));
      if (!node) throw new Refusal('no such talent', 404);
      const { ranks, xp } = me.talents;
      const refusal = talentRefusal(ranks, xp[node.cls] ?? 0, node);
      // The rules have put it into words already.
      if (refusal !== undefined) throw new Refusal(refusal, 400, 'P0001');
      ranks[node.id] = (ranks[node.id] ?? 0) + 1;
      return talentsOf(me);
    },
    talentsReset: (given) => {
      const branch = readChoice(given, talentBranches);
      const { ranks, xp } = me.talents;
      const cost = talentResetCost(branchSpent(ranks, branch));
      if ((xp[branch] ?? 0) < cost) throw new Refusal('not enough experience to forget that');
      xp[branch] = (xp[branch] ?? 0) - cost;
      for (const { id } of branchNodes(branch)) delete ranks[id];
      return talentsOf(me);
    },
    achievementsGet: () => achievementsOf(me),
    titleWear: (given) => {
      const id = readOptionalText(given) ?? null;
      if (id !== null && !(me.deeds.includes(id) && deedById(id)?.title)) {
        throw new Refusal('that title is not yours');
      }
      me.title = id;
      return achievementsOf(me);
    },
  }) satisfies Partial<Answers>;
