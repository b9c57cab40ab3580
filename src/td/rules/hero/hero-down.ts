// How the hero falls, how long it lies there, and how it comes back.
import type { Board, Hero, SimState } from '../../state/records.ts';

export function heroRespawnTicks(level: number): number {
  return 260 + 13 * (level - 1);
}

/** Fells a hero without health, also one that already lies there: every blow in one tick counts. */
export function fallWhenSpent(state: SimState, board: Board, hero: Hero): void {
  if (hero.hp > 0) return;
  hero.hp = 0;
  hero.deadTicks = heroRespawnTicks(hero.level);
  hero.tx = hero.x;
  hero.ty = hero.y;
  board.feats.heroDeaths += 1;
  state.events.push({ kind: 'heroDied', board: board.id, x: hero.x, y: hero.y });
}

/** Moonshards for getting it up at once: dearer by level, and half as much again each time. */
export function heroReviveCost(level: number, revives = 0): number {
  const grown = Math.min(1, Math.max(0, (level - 1) / 29)) ** 1.6;
  let cost = Math.round((100 + 600 * grown) / 10) * 10;
  for (let n = 0; n < revives; n++) cost = Math.round((cost * 150) / 1000) * 10;
  return cost;
}

/** Its cooldowns and its energy go on while it lies there. */
export function lieFallen(state: SimState, board: Board, hero: Hero): void {
  if (board.gather) {
    board.gather = null;
    state.events.push({ kind: 'gatherStop', board: board.id });
  }
  hero.aim = undefined;
  coolHero(hero);
  hero.deadTicks -= 1;
  if (hero.deadTicks === 0) standUp(state, board, hero);
}

/** With full health, where it fell. */
export function standUp(state: SimState, board: Board, hero: Hero): void {
  hero.deadTicks = 0;
  hero.hp = hero.maxHp;
  hero.tx = hero.x;
  hero.ty = hero.y;
  state.events.push({ kind: 'heroRespawn', board: board.id });
}

/** What recovers by itself, on its feet or not. */
export function coolHero(hero: Hero): void {
  if (hero.tailCd > 0) hero.tailCd -= 1;
  if (hero.hornCd !== undefined && hero.hornCd > 0) hero.hornCd -= 1;
  hero.energy = Math.min(100, hero.energy + 1);
}
