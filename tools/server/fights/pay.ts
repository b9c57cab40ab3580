// What every fight pays and costs, on the road or against another village.
import { forge } from '../../../src/tables/forge.ts';
import { passXpPerWave } from '../../../src/tables/season-pass.ts';
import { itemById } from '../../../src/td/content/items.ts';
import { mostDust } from '../../../src/td/rules/village/drop-rolls.ts';
import type { Player } from '../players/player.ts';
import { countForMissions, giveItems } from '../players/rewards.ts';
import type { Outcome } from './check-worker.ts';

/** Answers the dust. `levels` counts the creatures that were taken up a level. */
export function payFight(player: Player, outcome: Outcome, levels: number, now: number): number {
  const dust = Math.min(mostDust, Math.max(0, Math.floor(outcome.dust)));
  player.dust += dust;
  player.pass.xp += passXpPerWave * outcome.held;
  giveItems(player, itemsAfter(outcome));
  countForMissions(player, missionCounts(outcome, levels, dust), now);
  return dust;
}

/** Found ones less the used ones. */
function itemsAfter({ itemsFound, itemsUsed }: Outcome): Record<string, number> {
  const change = { ...itemsFound };
  for (const [item, n] of Object.entries(itemsUsed)) change[item] = (change[item] ?? 0) - n;
  return change;
}

function missionCounts(outcome: Outcome, levels: number, dust: number): Record<string, number> {
  const { feats, itemsUsed, kills, held } = outcome;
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

/** A run costs each stone that comes along one energy: when the page asks for it, or else when the run is counted. */
export function spendEnergy(player: Player, spent: readonly string[]): void {
  player.stones = player.stones.map((stone) => {
    const { energy = forge.maxEnergy } = stone;
    return spent.includes(stone.id) ? { ...stone, energy: Math.max(0, energy - 1) } : stone;
  });
  for (const run of player.runs) run.unspent = (run.unspent ?? []).filter((id) => !spent.includes(id));
}
