// How the hero levels up during a match.
import { topHeroLevel } from '../../content/top-levels.ts';
import type { Board, Hero, SimState } from '../../state/records.ts';
import { heroMaxHp } from './hero-stats.ts';

export function heroXpToLevel(level: number): number {
  return 40 + 12 * level * level;
}

/** Every kill teaches the hero something, even while it is down. */
export function heroXpForKill(wave: number, boss: boolean): number {
  return (18 + 7 * Math.max(1, wave)) * (boss ? 8 : 1);
}

export function gainHeroXp(state: SimState, board: Board, hero: Hero, xp: number): void {
  if (hero.level >= topHeroLevel) return;
  hero.xp += xp;
  while (hero.level < topHeroLevel && hero.xp >= heroXpToLevel(hero.level)) {
    hero.xp -= heroXpToLevel(hero.level);
    hero.level += 1;
    hero.maxHp = heroMaxHp(hero);
    hero.hp = hero.maxHp;
    board.feats.heroLevel = Math.max(board.feats.heroLevel, hero.level);
    state.events.push({ kind: 'heroLevel', board: board.id, level: hero.level });
  }
  if (hero.level >= topHeroLevel) hero.xp = 0;
}

/** Called when its gear changed: a hero on its feet gains what the new maximum has more. */
export function refitHero(hero: Hero): void {
  const max = heroMaxHp(hero);
  if (max > hero.maxHp && hero.deadTicks <= 0) hero.hp += max - hero.maxHp;
  hero.maxHp = max;
  hero.hp = Math.min(hero.hp, max);
}
