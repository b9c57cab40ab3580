// How the bot walks its hero. The look-ahead lets the same rules stand in for the player's.
import { hornSkillCost } from '../../../../td/content/horn-skills.ts';
import { crystalFieldX, fieldEnd, laneY, treeSpotsField } from '../../../../td/rules/ground/field.ts';
import { heroTarget } from '../../../../td/rules/hero/hero-swing.ts';
import { mostBerries } from '../../../../td/rules/hero/hero.ts';
import { reachSpan, towerX } from '../../../../td/rules/hits/reach.ts';
import { towerStats } from '../../../../td/rules/watch/tower-stats.ts';
import type { Board, Hero, Monster } from '../../../../td/state/records.ts';
import type { Idea } from './bot-state.ts';

interface Point {
  x: number;
  y: number;
}

// Distances in field units.
const BOT_DOOR_REACH = 260;
/**
 * How far the hero stays inside the edge of what the towers cover.
 */
const BOT_REACH_MARGIN = 30;
const BOT_FIELD_MARGIN = 150;
const BOT_STANDOFF = 120;
/**
 * A hurt hero keeps a greater distance from the foremost monster.
 */
const BOT_STANDOFF_HURT = 158;
const BOT_CLEAR_RADIUS = 240;
const crowdRadius = 170;

// Shares of the hero's health.
const BOT_EAT_PCT = 0.72;
/**
 * From this share on, the hero also attacks away from the door.
 */
const BOT_BOLD_PCT = 0.5;
const BOT_HURT_PCT = 0.45;
const BOT_FLEE_PCT = 0.2;
const strollPct = 0.6;

/** So close to the crystal that the bot drops everything else. */
export const isAtDoor = ({ hp, x }: Monster): boolean => hp > 0 && x <= crystalFieldX + BOT_DOOR_REACH;

/**
 * Returns the actions first and then exactly one walking command, or nothing at all for a missing
 * or fallen hero.
 */
export function botHeroCommands(board: Board, seekPickups: boolean): Idea[] {
  const { hero } = board;
  if (!hero || hero.deadTicks > 0) return [];
  const living = board.monsters.filter((monster) => monster.hp > 0);
  // The smallest x is the foremost monster. On an empty road this is undefined.
  const front = leastBy(living, ({ x }) => x);
  const atDoor = front !== undefined && isAtDoor(front);
  const health = hero.hp / hero.maxHp;
  const within = (radius: number): number => living.filter(({ x }) => Math.abs(x - hero.x) <= radius).length;

  const ideas: Idea[] = [];
  if (board.berries > 2 && health < BOT_EAT_PCT) ideas.push({ kind: 'eat' });
  const hornReady = hero.energy >= hornSkillCost(hero.ability) && !hero.hornCd;
  // At the door a single monster in the crowd radius is worth the horn, elsewhere it takes two.
  if (hornReady && within(crowdRadius) >= (atDoor ? 1 : 2)) ideas.push({ kind: 'ability' });
  if ((atDoor || health >= BOT_BOLD_PCT) && heroTarget(board, hero)) ideas.push({ kind: 'attack' });

  const pickup = seekPickups && !atDoor ? nearestPickup(board, hero) : undefined;
  const safe = within(BOT_CLEAR_RADIUS) === 0 && health > strollPct;
  // Even a hurt hero may fetch what lies behind it and well behind the front. With the hero at 500
  // and the front at 450, a pickup at 300 counts, as it is below 380.
  const behindLines = pickup && front && pickup.x < hero.x && pickup.x < front.x - 70;
  const { x, y } = pickup && (safe || behindLines) ? pickup : post(board, hero, front);
  return [...ideas, { kind: 'hero', x: Math.round(x), y: Math.round(y) }];
}

/** Where the hero stands against the foremost monster, or waits for one. */
function post(board: Board, hero: Hero, front: Monster | undefined): Point {
  if (!front) return { x: botReachX(board), y: laneY(1) };
  const y = laneY(front.lane);
  const health = hero.hp / hero.maxHp;
  // At the door the hero charges whatever its health or cooldown, so the flight below can only
  // happen further up the road.
  const charges = isAtDoor(front) || (health >= BOT_BOLD_PCT && hero.cooldown <= 0);
  if (!charges && health < BOT_FLEE_PCT) return { x: crystalFieldX + 60, y };
  const standOff = health < BOT_HURT_PCT ? BOT_STANDOFF_HURT : BOT_STANDOFF;
  // With the front at 600, a reach of 500 and no charge, a health of 0.4 gives 600 - 158 = 442. At
  // 0.6 it gives 480.
  const x = charges ? front.x : Math.min(front.x - standOff, botReachX(board));
  return { x: Math.max(crystalFieldX, x), y };
}

/** As far up the road as the Watch still covers. */
export function botReachX(board: Board): number {
  // Without a waking tower the result is the crystal's own x, since the outer maximum makes up for
  // the margin.
  let covered: number = crystalFieldX;
  for (const tower of board.towers) {
    if (tower.sleepTicks > 0) continue;
    covered = Math.max(covered, reachSpan(towerX(board.layout, tower), towerStats(board, tower).range).x1);
  }
  return Math.max(crystalFieldX, Math.min(covered - BOT_REACH_MARGIN, fieldEnd() - BOT_FIELD_MARGIN));
}

/** A rune is worth twice the way. */
export function nearestPickup(board: Board, hero: Hero): Point | undefined {
  const way = ({ x, y }: Point): number => (x - hero.x) ** 2 + (y - hero.y) ** 2;
  // The distances are squared, so dividing by 4 halves the way: a rune 200 away measures 10000,
  // like another drop 100 away.
  const drop = leastBy(board.drops, (one) => way(one) / (one.kind === 'rune' ? 4 : 1));
  // Trees are considered only when nothing lies on the ground and there is room for more berries.
  if (drop || board.berries >= mostBerries) return drop;
  // Spots and trees share their index. A spot without a tree record counts as unripe.
  const ripe = treeSpotsField().filter((_, tree) => (board.trees[tree]?.ripe ?? 0) > 0);
  return leastBy(ripe, way);
}

/** The first of those with the lowest measure. */
export function leastBy<Item>(items: readonly Item[], measure: (item: Item) => number): Item | undefined {
  let best: Item | undefined;
  let least = Infinity;
  for (const item of items) {
    const value = measure(item);
    // Skipping equal values keeps the first of a tie. An item that measures Infinity is never
    // chosen.
    if (value >= least) continue;
    best = item;
    least = value;
  }
  return best;
}
