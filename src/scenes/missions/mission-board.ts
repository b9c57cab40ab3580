// What the missions screen shows of the server's record, as plain records.
import type { MissionProgress } from '../../net/types.ts';
import {
  missionPercent,
  missionStandings,
  type MilestoneStanding,
  type Mission,
  type MissionScope,
  type RewardState,
} from '../../tables/missions.ts';

export interface MissionEntry {
  mission: Mission;
  state: RewardState;
  /** Never above the target. */
  progress: number;
  percent: number;
}

export interface MissionBoard {
  scope: MissionScope;
  missions: MissionEntry[];
  milestones: MilestoneStanding[];
  finished: number;
  /** How much of the way from the first milestone to the last is gone, from 0 to 1. */
  trackShare: number;
}

export function missionBoard(record: MissionProgress, scope: MissionScope): MissionBoard {
  const { missions, milestones, finished } = missionStandings(record, scope);
  const stretches = milestones.slice(1);
  return {
    scope,
    missions: missions.map(({ mission, count, state }) => ({
      mission,
      state,
      progress: Math.min(count, mission.target),
      percent: missionPercent(mission, count),
    })),
    milestones,
    finished,
    trackShare: stretches.filter(({ at }) => finished >= at).length / stretches.length,
  };
}
