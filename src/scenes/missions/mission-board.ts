// What the missions screen shows of the server's record, as plain records.
import type { MissionProgress } from '../../net/types.ts';
import {
  milestoneId,
  MISSION_MILESTONES,
  missionDone,
  missionPercent,
  pickMissions,
  type Mission,
  type MissionReward,
  type MissionScope,
} from '../../tables/missions.ts';

export type RewardState = 'ahead' | 'ready' | 'claimed';

export interface MissionEntry {
  mission: Mission;
  state: RewardState;
  /** Never above the target. */
  progress: number;
  percent: number;
}

export interface MilestoneEntry {
  id: string;
  /** How many finished missions open it. */
  at: number;
  reward: MissionReward;
  state: RewardState;
}

export interface MissionBoard {
  scope: MissionScope;
  missions: MissionEntry[];
  milestones: MilestoneEntry[];
  finished: number;
  /** How much of the way from the first milestone to the last is gone, from 0 to 1. */
  trackShare: number;
}

export function missionBoard(record: MissionProgress, scope: MissionScope): MissionBoard {
  const span = scope === 'daily' ? 'day' : 'week';
  const period = record[span];
  const stateOf = (id: string, reached: boolean): RewardState => {
    if (record.claimed.some((claim) => claim.mission === id && claim.period === period)) return 'claimed';
    return reached ? 'ready' : 'ahead';
  };

  const missions = pickMissions(scope, period.slice(2)).map((mission) => {
    const count = Math.max(0, Math.floor(record.counts[span][mission.measure] ?? 0));
    return {
      mission,
      state: stateOf(mission.id, missionDone(mission, count)),
      progress: Math.min(count, mission.target),
      percent: missionPercent(mission, count),
    };
  });
  const finished = missions.filter(({ mission, progress }) => missionDone(mission, progress)).length;
  const milestones = MISSION_MILESTONES[scope].map(({ at, reward }) => {
    const id = milestoneId(scope, at);
    return { id, at, reward, state: stateOf(id, finished >= at) };
  });
  const stretches = milestones.slice(1);
  const trackShare = stretches.filter(({ at }) => finished >= at).length / stretches.length;
  return { scope, missions, milestones, finished, trackShare };
}
