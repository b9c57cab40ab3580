// Bombers that die leave a bomb; it goes off among the horde, and under the hero if he stands too near.
import { bomberRules, bomberSlime, slowBomber, type MonsterDef } from '../../content/monsters.ts';
import type { Board, Bomb, Monster, SimState } from '../../state/records.ts';
import { isGrove } from '../ground/board-ground.ts';
import { laneY } from '../ground/field.ts';
import { fallWhenSpent } from '../hero/hero-down.ts';
import { monstersInReach } from '../hits/reach.ts';
import { damageMonster } from './monsters.ts';

export function bomberOf(board: Board): MonsterDef {
  return isGrove(board) ? slowBomber : bomberSlime;
}

/**
 * Dead bombers are turned into bombs before the fuses are counted, so a new bomb loses its first
 * tick in the call that dropped it. A bomber killed by a blast here has missed the scan and leaves
 * its own bomb in a later call at the soonest.
 */
export function stepBombs(state: SimState, board: Board): void {
  const { monsters } = board;
  for (const monster of monsters) {
    if (monster.bomber && monster.hp <= 0 && !monster.gone && !monster.blasted) {
      dropBomb(state, board, monster);
    }
  }
  if (!board.bombs) return;
  for (const bomb of board.bombs) {
    bomb.ticks -= 1;
    if (bomb.ticks <= 0) explode(state, board, bomb);
  }
  // Same test as for exploding, so a bomb that went off leaves the list and cannot go off again.
  board.bombs = board.bombs.filter((bomb) => bomb.ticks > 0);
}

function dropBomb(state: SimState, board: Board, bomber: Monster): void {
  // Set at once, because a dead bomber may still be in the list on the next tick and would drop
  // another bomb.
  bomber.blasted = true;
  const { id, lane } = bomber;
  // Keeps the bomb on the field: a bomber that died at x -12 leaves it at 0.
  const x = Math.max(0, bomber.x);
  const ticks = bomberRules.drop.fuseTicks;
  (board.bombs ??= []).push({ id, x, lane, ticks });
  state.events.push({ kind: 'bombDropped', board: board.id, monster: id, x, lane, ticks });
}

function explode(state: SimState, board: Board, bomb: Bomb): void {
  const { radius, pct, bossPct } = bomberRules.drop;
  const hit = monstersInReach(board, bomb, radius);
  // Takes a share of full health straight to `damageMonster`, without the `hitDamage` and
  // `creditDamage` that `strike` uses. At 3 percent, 30 health gives 0.9, floored to 0 and raised
  // to 1. `dealt` keeps the order of `hit`, so the event's two lists match by index.
  const dealt = hit.map((monster) => {
    const damage = Math.max(1, Math.floor((monster.maxHp * (monster.boss ? bossPct : pct)) / 100));
    damageMonster(monster, damage);
    return damage;
  });
  state.events.push({
    kind: 'bombBlast',
    board: board.id,
    bomb: bomb.id,
    x: bomb.x,
    lane: bomb.lane,
    radius,
    hit: hit.map((monster) => monster.id),
    dealt,
  });
  blastHero(state, board, bomb.id, bomb);
}

/** `blast` is the id of the bomber or bomb. */
export function blastHero(
  state: SimState,
  board: Board,
  blast: number,
  at: { x: number; lane: number },
): void {
  const { hero } = board;
  if (!hero || hero.deadTicks > 0 || hero.hp <= 0) return;
  const { radius, pct } = bomberRules.hero;
  const dx = at.x - hero.x;
  const dy = laneY(at.lane) - hero.y;
  // Compares squares, which saves the root; a hero exactly on the edge is still hit.
  if (dx * dx + dy * dy > radius * radius) return;

  const damage = Math.max(1, Math.floor((hero.maxHp * pct) / 100));
  // May fall below zero; only the event's figure is held at 0. The event goes out before
  // `fallWhenSpent` deals with the hero.
  hero.hp -= damage;
  state.events.push({
    kind: 'heroBlasted',
    board: board.id,
    monster: blast,
    damage,
    hp: Math.max(0, hero.hp),
  });
  fallWhenSpent(state, board, hero);
}
