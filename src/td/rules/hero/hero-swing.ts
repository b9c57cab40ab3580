// The hero's plain attack.
import { perkTotal, swingTicks } from '../../content/hero-perks.ts';
import type { Board, Hero, Monster, SimState } from '../../state/records.ts';
import { fieldDistance } from '../hits/reach.ts';
import { leaveStatuses, rollCrit, strike } from '../hits/strike.ts';
import { mendCrystal } from '../village/crystal.ts';
import { raised } from '../watch/stat-layers.ts';
import { huntsElites } from '../watch/tower-stats.ts';
import { heroSource, heroStats, perksOf } from './hero-stats.ts';
import { heroPerksOnHit } from './perk-effects.ts';

/** Squared: how far it bites. */
export const swingReach = 12100;
/**
 * In ticks: the pause after a swing at nothing, and the least a bite can leave.
 */
const leastCooldown = 4;

/** The monster it would bite now: the one aimed at, else the nearest, elites first for those who hunt them. */
export function heroTarget(board: Board, hero: Hero): Monster | undefined {
  // For a hero that hunts elites, an elite replaces a plain monster kept so far at whatever
  // distance, and a plain one never replaces an elite. Between two of the same sort the nearer
  // wins.
  const hunts = huntsElites(hero.worn);
  let best: Monster | undefined;
  let bestDistance = Infinity;
  for (const monster of board.monsters) {
    const distance = fieldDistance(monster, hero);
    if (monster.hp <= 0 || distance > swingReach) continue;
    // This comes after the check for life and reach, so an aimed monster that is dead or too far
    // is passed over like others.
    if (monster.id === hero.aim) return monster;
    const preferred = hunts && best && (monster.elite !== undefined) !== (best.elite !== undefined);
    if (preferred ? monster.elite !== undefined : distance < bestDistance) {
      best = monster;
      bestDistance = distance;
    }
  }
  return best;
}

/** Some bites need no wind-up. */
export function canBite({ deadTicks, cooldown, freeSwings }: Hero): boolean {
  return deadTicks <= 0 && (cooldown <= 0 || freeSwings > 0);
}

export function heroSwing(state: SimState, board: Board, hero: Hero): void {
  const target = heroTarget(board, hero);
  // An aim that could not be bitten is dropped here, so the hero does not keep it while it bites
  // another.
  if (hero.aim !== target?.id) hero.aim = undefined;
  hero.swingTicks = swingTicks;
  if (!target) {
    hero.cooldown = leastCooldown;
    state.events.push({ kind: 'heroSwing', board: board.id });
    return;
  }

  const source = heroSource(board, hero);
  const stats = heroStats(hero, board);
  const perks = perksOf(hero);
  const shot = rollCrit(stats, source);
  const execute = perkTotal(perks, 'execute');
  // Read before the blow lands, at a fifth of its health or less: 200 of 1000 counts, 201 does
  // not.
  const nearlyDead = target.hp * 5 <= target.maxHp;
  const damage = strike(
    target,
    execute > 0 && nearlyDead ? raised(shot.damage, execute) : shot.damage,
    source,
  );
  leaveStatuses(target, { poison: stats.poison, slow: stats.slow }, source);
  heroPerksOnHit(board, target, perks, source.classes[0]!);
  // A percent of the crystal. Recorded fights count on it.
  const mend = perkTotal(perks, 'mend');
  // Only a bite that kills mends, so this has to read the health after the strike.
  if (mend > 0 && target.hp <= 0) mendCrystal(board, mend);

  // A cooldown of 10 becomes 8, and one of 5 stops at 4.
  hero.cooldown = Math.max(leastCooldown, stats.cooldown - 2);
  state.events.push({
    kind: 'heroHit',
    board: board.id,
    monster: target.id,
    damage,
    crit: shot.crit,
  });
}
