// The hero's tick: it goes where it is told, picks up what it walks over, and gathers berries.
import type { Board, Hero, SimState } from '../../state/records.ts';
import {
  clampWalkX,
  clampWalkY,
  heroDiagonalStep,
  heroStep,
  laneY,
  slideMove,
  torchBlockers,
  treeInReach,
} from '../ground/field.ts';
import { fieldDistance } from '../hits/reach.ts';
import { pickUpDrop } from '../village/loot.ts';
import { coolHero, lieFallen } from './hero-down.ts';
import { heroSwing, swingReach } from './hero-swing.ts';

/** Squared: how far it picks things up. */
export const dropReach = 3600;
/**
 * Ticks under one tree for one berry.
 */
export const gatherTicks = 20;
/**
 * With this many in hand, no gathering starts or goes on.
 */
export const mostBerries = 5;

/**
 * One tick. A fallen hero does nothing but lie there, so none of the steps below may count on
 * running every tick.
 */
export function stepHero(state: SimState, board: Board, hero: Hero): void {
  if (hero.deadTicks > 0) {
    lieFallen(state, board, hero);
    return;
  }
  // Before the walk, since it sets the target that the walk heads for, and a bite made here
  // already holds the hero still in this tick.
  followAim(state, board, hero);
  walk(board, hero);
  if (hero.guardTicks > 0) hero.guardTicks -= 1;
  if (hero.thornTicks > 0) hero.thornTicks -= 1;
  coolHero(hero);
  hero.hp = Math.min(hero.maxHp, hero.hp + 4);
  pickUp(state, board, hero);
  gatherBerries(state, board, hero);
  // Last, so the tick of the bite counts too: a cooldown of 4 set at tick 10 is 0 after tick 13,
  // and the next bite can come at tick 14.
  if (hero.cooldown > 0) hero.cooldown -= 1;
}

/** Goes after the monster it aims at, and bites as soon as it reaches it. */
function followAim(state: SimState, board: Board, hero: Hero): void {
  if (hero.aim === undefined) return;
  const prey = board.monsters.find((monster) => monster.id === hero.aim && monster.hp > 0);
  if (!prey) {
    hero.aim = undefined;
  } else if (fieldDistance(prey, hero) > swingReach) {
    hero.tx = clampWalkX(prey.x);
    hero.ty = clampWalkY(laneY(prey.lane));
  } else {
    // In reach it stops where it is, though a held direction still moves it.
    hero.tx = hero.x;
    hero.ty = hero.y;
    if (hero.cooldown === 0 && hero.swingTicks === 0) heroSwing(state, board, hero);
  }
}

/** A held direction goes before the place it was sent to. It stands still while it swings. */
function walk(board: Board, hero: Hero): void {
  if (hero.swingTicks > 0) {
    hero.swingTicks -= 1;
  } else if (hero.dx !== 0 || hero.dy !== 0) {
    const step = hero.dx !== 0 && hero.dy !== 0 ? heroDiagonalStep : heroStep;
    slideTo(board, hero, clampWalkX(hero.x + hero.dx * step), clampWalkY(hero.y + hero.dy * step));
    // The old target is forgotten, or the hero would walk back to it once the direction is let go.
    hero.tx = hero.x;
    hero.ty = hero.y;
  } else {
    walkToTarget(board, hero);
  }
}

function walkToTarget(board: Board, hero: Hero): void {
  const { x, y, tx, ty } = hero;
  // Compared squared, so the root is only taken for a target more than a step away.
  const squared = (tx - x) * (tx - x) + (ty - y) * (ty - y);
  if (squared === 0) return;
  if (squared <= heroStep * heroStep) {
    slideTo(board, hero, tx, ty);
  } else {
    const distance = Math.sqrt(squared);
    // For a target 30 and 40 away the step is 12 and 16. Flooring goes down for negative numbers
    // too, so -10.3 becomes -11.
    const dx = Math.floor(((tx - x) * heroStep) / distance);
    const dy = Math.floor(((ty - y) * heroStep) / distance);
    slideTo(board, hero, x + dx, y + dy);
  }
  // Nothing moved, so something is in the way: it gives up the target.
  if (hero.x === x && hero.y === y) {
    hero.tx = x;
    hero.ty = y;
  }
}

function slideTo(board: Board, hero: Hero, x: number, y: number): void {
  Object.assign(hero, slideMove(hero.x, hero.y, x, y, torchBlockers(board)));
}

function pickUp(state: SimState, board: Board, hero: Hero): void {
  if (board.drops.length === 0) return;
  board.drops = board.drops.filter((drop) => {
    const dx = drop.x - hero.x;
    const dy = drop.y - hero.y;
    // A drop stays if it is more than 60 units off or if `pickUpDrop` returns false. That call has
    // effects and runs only for drops within reach.
    return dx * dx + dy * dy > dropReach || !pickUpDrop(state, board, drop);
  });
}

function gatherBerries(state: SimState, board: Board, hero: Hero): void {
  // Full hands count as no tree, which also ends a gathering under way.
  const tree = board.berries < mostBerries ? treeInReach(board, hero.x, hero.y) : -1;
  // Leaving the tree loses the progress. If another tree is in reach, gathering starts there in
  // this same tick.
  if (board.gather && board.gather.tree !== tree) {
    board.gather = null;
    state.events.push({ kind: 'gatherStop', board: board.id });
  }
  if (board.gather) {
    board.gather.left -= 1;
    if (board.gather.left > 0) return;
    board.gather = null;
    // The index is never -1 here: a gathering starts only at a real tree, and the check above
    // ended it if the tree changed.
    board.trees[tree]!.ripe -= 1;
    board.berries = Math.min(mostBerries, board.berries + 1);
    state.events.push({ kind: 'berry', board: board.id, tree, berries: board.berries });
  } else if (tree >= 0) {
    board.gather = { tree, left: gatherTicks };
    state.events.push({ kind: 'gatherStart', board: board.id, tree });
  }
}
