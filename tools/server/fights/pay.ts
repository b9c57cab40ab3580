// What every fight pays and costs, on the road or against another village.
import { forge } from '../../../src/tables/forge.ts';
import type { MissionMeasure } from '../../../src/tables/missions.ts';
import { passXpPerWave } from '../../../src/tables/season-pass.ts';
import { itemById } from '../../../src/td/content/items.ts';
import { mostDust } from '../../../src/td/rules/village/drop-rolls.ts';
import type { Player } from '../players/player.ts';
import { countForMissions, giveItems } from '../players/rewards.ts';
import type { Outcome } from './check-worker.ts';

/** Answers the dust. */
export function payFight(player: Player, outcome: Outcome, now: number): number {
  const dust = Math.min(mostDust, Math.max(0, Math.floor(outcome.dust)));
  player.dust += dust;
  player.pass.xp += passXpPerWave * outcome.held;
  giveItems(player, itemsAfter(outcome));
  countForMissions(player, missionCounts(outcome, dust), now);
  return dust;
}

/** Found ones less the used ones. */
function itemsAfter({ itemsFound, itemsUsed }: Outcome): Record<string, number> {
  const change = { ...itemsFound };
  for (const [item, n] of Object.entries(itemsUsed)) change[item] = (change[item] ?? 0) - n;
  return change;
}

/** Wins are counted when a duel is settled. */
function missionCounts(outcome: Outcome, dust: number): Record<Exclude<MissionMeasure, 'wins'>, number> {
  // A log that was judged before levels were counted has none.
  const { feats, itemsUsed, kills, held, levels = 0 } = outcome;
  const used = Object.entries(itemsUsed);
  const sum = (entries: typeof used): number => entries.reduce((all, [, n]) => all + n, 0);
  return {
    fights: 1,
    kills,
    waves: held,
    placed: feats.towersPlaced,
    totems: feats.totemsStood,
    abilities: feats.abilitiesCast,
    berries: feats.berriesEaten,
    gifts: feats.presentsTaken,
    bosses: feats.bossesFelled,
    shards: feats.shardsEarned,
    levels,
    dust,
    items: sum(used),
    throws: sum(used.filter(([item]) => itemById(item)?.target === 'ground')),
  };
}

/** A run costs each stone that comes along one energy, at once: another that begins meanwhile cannot have it, too. */
export function takeEnergy(player: Player, stones: readonly string[]): void {
  player.stones = player.stones.map((stone) => {
    const { energy = forge.maxEnergy } = stone;
    return stones.includes(stone.id) ? { ...stone, energy: Math.max(0, energy - 1) } : stone;
  });
}

/** The page asks for the energy of every run, and also of those that the server does not know. */
export function burnStones(player: Player, asked: readonly string[]): void {
  const due = asked.filter((id) => {
    const run = player.runs.find(({ charged }) => charged?.includes(id));
    if (run) run.charged = run.charged!.filter((stone) => stone !== id);
    return !run;
  });
  takeEnergy(player, due);
}
