import type { Board, Hero, SimState } from '../../state/records.ts';
import { heroRespawnTicks } from './hero-down.ts';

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
