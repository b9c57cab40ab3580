// A day's missions as rows of a checklist: how far each has come, and when the day is held.
import type { StoryMission } from '../../../tables/story/types.ts';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import { wornGear } from '../../../td/rules/watch/tower-stats.ts';
import { towerAt } from '../../../td/state/records.ts';
import { standsFor } from '../floors.ts';
import { wavesBeaten, type Day } from './day.ts';
import { isBeyondMeans } from './means.ts';
import { stepReached } from './walkthrough.ts';

export interface MissionRow {
  /** Nothing for the closing row, which asks for the waves to be held. */
  mission: StoryMission | undefined;
  /** Never more than `want`. */
  have: number;
  want: number;
  /** Also when the player no longer has the means for it, and a day that is over must end. */
  done: boolean;
}

export const isTaken = ({ board }: Day, { col, row }: StandPlace): boolean =>
  towerAt(board, col, row) !== undefined;

function reached(day: Day, mission: StoryMission): number | boolean {
  const { board, tally } = day;
  switch (mission.kind) {
    case 'place':
      return board.towers.length;
    case 'stand':
      return standsFor(day.config, mission.at).some((stand) => isTaken(day, stand));
    case 'make':
      return tally.made[mission.resource];
    case 'set':
      // What has been done stays done: the day is not won without going back to food.
      return tally.set.has(mission.resource);
    case 'walkers':
      return tally.walkers;
    case 'forge-stone':
      return tally.forged;
    case 'stand-stone':
      return Math.max(tally.stood, board.totems.length);
    case 'craft-item':
      return tally.crafted;
    case 'use-item':
      return tally.used;
    case 'feast':
      return tally.feasts;
    case 'rubble':
      return tally.rubble;
    case 'rockfall':
      return tally.rocks;
    case 'equip':
      return board.towers.some((tower) => wornGear(tower.worn).length > 0);
    case 'level':
      return board.towers.some((tower) => tower.level > 1);
    case 'light':
      return tally.lit;
  }
}

function missionRow(day: Day, mission: StoryMission | undefined): MissionRow {
  const want = mission && 'n' in mission ? mission.n : 1;
  const have = Number(mission ? reached(day, mission) : wavesBeaten(day.stop, day.board));
  const letOff = mission !== undefined && isBeyondMeans(day, mission);
  return { mission, have: Math.min(have, want), want, done: have >= want || letOff };
}

export const hasBegun = ({ board }: Day, { from = 1 }: StoryMission): boolean => from <= board.wave + 1;

const isListed = (day: Day, mission: StoryMission): boolean =>
  mission.after === undefined ? hasBegun(day, mission) : stepReached(day, mission.after);

/** The rows that the card shows by now, the closing one last. */
export const listedMissions = (day: Day): MissionRow[] =>
  [...day.stop.missions.filter((mission) => isListed(day, mission)), undefined].map((mission) =>
    missionRow(day, mission),
  );

export const openMissions = (day: Day): StoryMission[] =>
  day.stop.missions.filter((mission) => !missionRow(day, mission).done);

export const isDayHeld = (day: Day): boolean =>
  day.board.deadAt === null && wavesBeaten(day.stop, day.board) && openMissions(day).length === 0;
