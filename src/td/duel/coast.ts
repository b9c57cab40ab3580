// Between two snapshots the copy of the other side's board moves on by itself, so that it does not stand still:
// monsters walk, towers aim and slow. Nobody is hurt, nothing is reported and nothing is drawn by lot.
import { classesOf, type CreatureClass } from '../content/creature.ts';
import { hasHunterRune } from '../content/gear.ts';
import { worldKnob } from '../content/omens.ts';
import {
  contactReach,
  fieldDistance,
  monstersNear,
  summonInContact,
  towerTarget,
} from '../rules/hits/reach.ts';
import { ageStacks } from '../rules/hits/stacks.ts';
import { bossCastsOf, castEvery } from '../rules/horde/boss-cast-table.ts';
import { castRetryTicks, layCast } from '../rules/horde/boss-casts.ts';
import { eliteTiming } from '../rules/horde/elite-buffs.ts';
import { layEliteBuff, monstersAround, tickBuffs, turnEliteCycle } from '../rules/horde/elites.ts';
import { goesForHero } from '../rules/horde/monster-turn.ts';
import { addSlow, fearWalk, walkMonster } from '../rules/horde/monsters.ts';
import { formationBonus } from '../rules/watch/layout-bonus.ts';
import { totemBonus } from '../rules/watch/totem-bonus.ts';
import { towerStats } from '../rules/watch/tower-stats.ts';
import { standingTowers, type Board, type Monster } from '../state/records.ts';

/**
 * Tower, monster and splash hold ids. The x is where the target stood when the shot was fired, and
 * splash leaves the target itself out.
 */
export interface CoastShot {
  tower: number;
  monster: number;
  x: number;
  mouth: CreatureClass;
  splash: number[];
}

/** The shots fired this tick, for drawing. */
export function coastTowers(board: Board): CoastShot[] {
  if (board.deadAt !== null) return [];
  const formation = formationBonus(board);
  const shots: CoastShot[] = [];
  for (const tower of board.towers) {
    // Such a tower is skipped before its cooldown is counted, so the cooldown stands still as
    // well.
    if (tower.deadTicks > 0 || tower.sleepTicks > 0 || tower.frozenTicks > 0) continue;
    // The tick that brings the cooldown to 0 does not fire yet: after a cooldown of 3, the next
    // shot can come on the fourth tick.
    if (tower.cooldown > 0) {
      tower.cooldown -= 1;
      continue;
    }
    const stats = towerStats(board, tower, formation);
    const hunts = tower.worn !== undefined && hasHunterRune(tower.worn);
    const target = towerTarget(board, tower, stats.range, hunts);
    // The cooldown stays at 0, so the tower looks again on the next tick.
    if (!target) continue;
    tower.cooldown = stats.cooldown;
    const hit = stats.attack === 'splash' ? monstersNear(board, target) : [target];
    for (const monster of hit) {
      // Monsters beside the target get 60 percent of the slow, rounded down: 25 gives them 15, and
      // 1 gives them none.
      const slow = Math.floor((stats.slow * (monster === target ? 100 : 60)) / 100);
      if (slow > 0) addSlow(monster, slow, classesOf(tower.bodyClass)[0]);
    }
    const splash = hit.filter((monster) => monster !== target).map((monster) => monster.id);
    shots.push({ tower: tower.id, monster: target.id, x: target.x, mouth: stats.mouth, splash });
  }
  return shots;
}

export function coastMonsters(board: Board): void {
  // One number for the whole horde this tick. The knob for its speed works against the totems'
  // chill: 10 and 15 leave -5.
  const chill = totemBonus(board, 'chill') - worldKnob(board.afflictions, 'hordeSpeed');
  for (const monster of board.monsters) coastMonster(board, monster, chill);
}

function coastMonster(board: Board, monster: Monster, chill: number): void {
  // Slows age before the health check, so they also run down on a monster without health.
  ageStacks(monster.slow);
  if (monster.hp <= 0) return;
  tickBuffs(monster);
  if (isHeld(monster, chill)) return;
  // Remembered before the countdown, so the last tick of paralysis still stops the walk. Casting
  // goes on while rooted.
  const rooted = monster.paralyzeTicks > 0;
  if (rooted) monster.paralyzeTicks -= 1;
  // While a cast runs, the elite cycle is not turned at all, because the second call is skipped.
  if (coastCasts(board, monster) || coastElite(board, monster)) return;
  if (!rooted && !isBusy(board, monster)) walkMonster(monster, chill);
}

/**
 * More than a question: each call uses up a tick of the hold, so it may run only once per monster
 * and tick. The holds run one after another, sleep first, then stun, then fear: sleep 2 and stun 3
 * hold for five ticks.
 */
function isHeld(monster: Monster, chill: number): boolean {
  const { sleepTicks, stunTicks, fearTicks } = monster;
  if (sleepTicks <= 0 && stunTicks <= 0 && fearTicks <= 0) return false;
  // Being held breaks off a wind-up, and the elite has to wait half a cycle before the next.
  if (monster.eliteWind !== undefined) {
    monster.eliteWind = undefined;
    monster.eliteCd = Math.floor(eliteTiming.every / 2);
  }
  if (sleepTicks > 0) monster.sleepTicks -= 1;
  else if (stunTicks > 0) monster.stunTicks -= 1;
  else {
    monster.fearTicks -= 1;
    // Fear holds back casts and the usual walk, but the monster still moves, by its own kind of
    // walk.
    fearWalk(monster, chill);
  }
  return true;
}

/** It stands where it would bite. */
function isBusy(board: Board, monster: Monster): boolean {
  const { hero } = board;
  // A fallen hero holds nobody up, and neither does one that this monster does not go for.
  const bites = hero && hero.deadTicks <= 0 && goesForHero(monster);
  if (bites && fieldDistance(monster, hero) <= contactReach) return true;
  return summonInContact(board, monster) !== undefined;
}

// --- Casts -----------------------------------------------------------------------------------------------

/** True while the monster casts. What it marks is not known until a snapshot says so. */
function coastCasts(board: Board, monster: Monster): boolean {
  const { casting, castCd } = monster;
  if (casting) {
    casting.ticks -= 1;
    if (casting.ticks > 0) return true;
    // Must come before the cast is cleared, since the marks are read from it. The false below lets
    // the monster walk again in the same tick.
    resolveCastClient(board, monster);
    monster.casting = undefined;
    return false;
  }
  if (!castCd) return false;
  const casts = bossCastsOf(monster.def.slug);
  // The first cast that is ready begins and ends the loop, so cooldowns listed after it are not
  // counted down in that tick.
  for (const [i, wait] of castCd.entries()) {
    const cast = casts[i];
    if (wait > 0 || !cast) {
      // A cooldown without a cast in the table is set to the retry time again and again, and never
      // starts anything.
      castCd[i] = wait > 0 ? wait - 1 : castRetryTicks;
      continue;
    }
    castCd[i] = castEvery(cast, monster.hp, monster.maxHp);
    // Without marks the cast hits no tower, unless a snapshot fills them in before it ends.
    monster.casting = { i, ticks: cast.windup, marks: [], torch: undefined };
    return true;
  }
  return false;
}

export function resolveCastClient(board: Board, monster: Monster): void {
  const { casting } = monster;
  const cast = casting && bossCastsOf(monster.def.slug)[casting.i];
  if (!cast) return;
  for (const mark of casting.marks) {
    const tower = board.towers.find(({ id }) => id === mark.tower);
    // The tower must still stand where it was marked; one that has moved or fallen meanwhile is
    // passed over.
    if (!tower || tower.col !== mark.col || tower.row !== mark.row || tower.deadTicks > 0) continue;
    // A kill is not laid on the last standing tower. The count is taken anew for each mark, since
    // an earlier one may have changed it.
    if (cast.kind !== 'kill' || standingTowers(board).length > 1) layCast(tower, cast);
  }
}

/** True while an elite winds up. */
function coastElite(board: Board, elite: Monster): boolean {
  if (elite.elite === undefined) return false;
  const phase = turnEliteCycle(board, elite);
  if (phase === 'casts') {
    for (const monster of monstersAround(board, elite)) layEliteBuff(monster, elite.elite);
  }
  // On the tick in which the buffs are laid this is false, so the elite may walk on at once.
  return phase === 'begins' || phase === 'winds up';
}

// --- Timers ----------------------------------------------------------------------------------------------

/** Counts down on the copy of the other side's board what must run on whether snapshots come or not. */
export function tickPeerTimers(board: Board): void {
  const { hero } = board;
  if (hero && hero.deadTicks > 0) {
    hero.deadTicks -= 1;
    if (hero.deadTicks <= 0) {
      hero.deadTicks = 0;
      // The hero comes back with full health and its goal set to where it stands, so it does not
      // set off for an old one.
      hero.hp = hero.maxHp;
      hero.tx = hero.x;
      hero.ty = hero.y;
    }
  }
  for (const tower of board.towers) {
    tower.deadTicks = Math.max(0, tower.deadTicks - 1);
    tower.frozenTicks = Math.max(0, tower.frozenTicks - 1);
    tower.rootTicks = Math.max(0, tower.rootTicks - 1);
    tower.weakTicks = Math.max(0, tower.weakTicks - 1);
    // The percent goes with its time, so no weakness outlasts its ticks.
    if (tower.weakTicks === 0) tower.weakPct = 0;
  }
}
