// What the player still has the means for once nothing more is earned.
import type { StoryMission } from '../../../tables/story/types.ts';
import { classesOf, rosterKey, upgradeCost, type Build } from '../../../td/content/creature.ts';
import { bagCount, bagSize, itemById } from '../../../td/content/items.ts';
import { placeCost } from '../../../td/rules/orders/watch.ts';
import { totemKin } from '../../../td/rules/watch/totem-bonus.ts';
import type { Board } from '../../../td/state/records.ts';
import { bagIds, itemRefusal } from '../../battle/control/bag.ts';
import { gearFor, gearSlots } from '../../battle/gear/fitting.ts';
import { wavesBeaten, type Day } from './day.ts';

/** No wave is to come, and Orlen has no moonshards left to fetch. */
const hasEarnedAll = ({ stop, board }: Day): boolean =>
  wavesBeaten(stop, board) && board.drops.every(({ kind }) => kind !== 'shards');

/** Nothing that the player still has could do the job, unless they sold somebody for it. */
export const isBeyondMeans = (day: Day, mission: StoryMission): boolean =>
  hasEarnedAll(day) && !canStillDo(day, mission);

function canStillDo(day: Day, mission: StoryMission): boolean {
  const { board, stop } = day;
  const hands = bodiesBeside(day, 0).length;
  const hasRoom = bagCount(board.items) < bagSize;
  switch (mission.kind) {
    case 'set':
      return true;
    // Whoever there is can see to all of these, one after the other.
    case 'make':
    case 'walkers':
    case 'feast':
    case 'rubble':
    case 'forge-stone':
      return hands > 0;
    case 'place':
    case 'light':
      return hands >= mission.n;
    case 'stand':
      return hands >= stop.missions.filter(({ kind }) => kind === 'stand').length;
    case 'stand-stone':
      return board.forged.length > 0 ? canStandTotem(day) : hands > 0;
    case 'craft-item':
      return hands > 0 && (hasRoom || hasUsefulItem(board));
    case 'use-item':
      return hasUsefulItem(board) || (hands > 0 && hasRoom);
    case 'level':
      return bodiesBeside(day, upgradeCost(1)).length > 0;
    case 'equip':
      return bodiesBeside(day, 0).some((body) =>
        gearSlots.some((slot) => gearFor(board.gear, { worn: undefined, ...body }, slot).length > 0),
      );
    case 'rockfall':
      return false;
  }
}

/** Everybody who stands, and whoever else could be stood if so much were spent on something besides; nobody if it cannot be. */
function bodiesBeside({ board, bench }: Day, spent: number): Build[] {
  let purse = board.moonshards - spent;
  if (purse < 0) return [];
  const standing = board.towers.map(rosterKey);
  const others = bench
    .filter((build) => !standing.includes(rosterKey(build)))
    .toSorted((a, b) => placeCost(a.parts) - placeCost(b.parts));
  return [...board.towers, ...others.filter(({ parts }) => (purse -= placeCost(parts)) >= 0)];
}

const canStandTotem = (day: Day): boolean =>
  day.board.forged.some((totem) =>
    bodiesBeside(day, totem.cost).some(({ bodyClass }) =>
      classesOf(bodyClass).some((cls) => totemKin(totem).includes(cls)),
    ),
  );

/** Something that an empty road and a whole crystal do not make useless. */
const hasUsefulItem = (board: Board): boolean =>
  bagIds(board).some((id) => {
    const item = itemById(id)!;
    const isMissed = item.target === 'monster' || (item.target === 'ombrel' && board.towers.length === 0);
    return !isMissed && itemRefusal(item, board) === undefined;
  });
