// What a player can be given: experience, dust, items, and what they wear and say.
import { dayKey, utcDate, weekKey } from '../../../src/tables/periods.ts';
import type { Inventory, ItemCounts, Reward, Talents } from '../../../src/net/types.ts';
import { classes, type CreatureClass } from '../../../src/td/content/creature.ts';
import { itemById } from '../../../src/td/content/items.ts';
import { dailyClassXp } from '../../../src/td/content/talents.ts';
import type { Counted, Player } from './player.ts';

export const dateOf = (time: number): string => utcDate(new Date(time));

// Experience

export function giveXp({ talents }: Player, branch: string, amount: number): void {
  talents.xp[branch] = (talents.xp[branch] ?? 0) + amount;
}

/** What a fight earned, as far as the day still allows; beyond that every class gets its share. */
export function giveFightXp(player: Player, earned: Partial<Record<CreatureClass, number>>, now: number) {
  const { talents } = player;
  if (talents.day !== dateOf(now)) Object.assign(talents, { day: dateOf(now), dayXp: 0 });
  const sum = classes.reduce((all, cls) => all + (earned[cls] ?? 0), 0);
  const room = Math.min(sum, dailyClassXp - talents.dayXp);
  const byClass: Partial<Record<CreatureClass, number>> = {};
  let total = 0;
  for (const cls of classes) {
    const amount = Math.floor(((earned[cls] ?? 0) * room) / sum);
    if (!(amount > 0)) continue;
    byClass[cls] = amount;
    total += amount;
    giveXp(player, cls, amount);
  }
  // With what the shares have lost to rounding: the day ends at its limit.
  talents.dayXp += room;
  return { total, byClass };
}

/** Experience that is not earned by any class goes to all of them. */
export function spreadXp(player: Player, amount: number): void {
  for (const cls of classes) giveXp(player, cls, Math.floor(amount / classes.length));
}

export function talentsOf({ talents }: Player, now: number): Talents {
  const { ranks, xp, day, dayXp } = talents;
  return {
    ranks,
    xp,
    day_xp: day === dateOf(now) ? dayXp : 0,
    daily_cap: dailyClassXp,
    free_resets: [],
  };
}

// Things

/** Fights under way at the same time can use up the same item. What is missing then counts as less than none. */
export const bagOf = ({ items }: Player): ItemCounts =>
  Object.fromEntries(Object.entries(items).map(([id, n]) => [id, Math.max(0, n)]));

/** Nothing that was earned is lost: an item's cap holds for what the shop sells and for what a fight takes along. */
export function giveItems({ items }: Player, given: Readonly<Record<string, number>>): void {
  for (const [id, n] of Object.entries(given)) {
    if (itemById(id)) items[id] = (items[id] ?? 0) + n;
  }
}

export const inventoryOf = ({ skins, emotes }: Player): Inventory => ({ skins, emotes });

export function giveReward(player: Player, reward: Reward): void {
  if (reward.kind === 'xp') giveXp(player, reward.cls, reward.amount);
  else {
    const owned = reward.kind === 'skin' ? player.skins : player.emotes;
    if (!owned.includes(reward.id)) owned.push(reward.id);
  }
}

// What missions count

function inPeriod(counted: Counted, period: string): Counted {
  return counted.period === period ? counted : { period, counts: {} };
}

/** The running day and week, begun anew when they have passed. */
export function missionsNow(player: Player, now: number): Player['missions'] {
  const { missions } = player;
  const day = inPeriod(missions.day, dayKey(new Date(now)));
  const week = inPeriod(missions.week, weekKey(new Date(now)));
  const claimed = missions.claimed.filter(({ period }) => period === day.period || period === week.period);
  return { day, week, claimed };
}

export function countForMissions(player: Player, done: Readonly<Record<string, number>>, now: number): void {
  player.missions = missionsNow(player, now);
  const { day, week } = player.missions;
  for (const { counts } of [day, week]) {
    for (const [measure, n] of Object.entries(done)) counts[measure] = (counts[measure] ?? 0) + n;
  }
}
