// A tower's turn: it recovers, waits, and shoots when it is ready and sees somebody.
import { pvpRules } from '../../content/pvp-rules.ts';
import type { StandStats } from '../../content/stand-stats.ts';
import type { Board, Monster, SimState, Tower } from '../../state/records.ts';
import { addOwed } from '../exchange/owed.ts';
import { poisonFlare } from '../hits/poison.ts';
import { hasAnyInReach, monstersNear, towerTarget } from '../hits/reach.ts';
import { leaveStatuses, rollCrit, strike, type LeftBehind } from '../hits/strike.ts';
import { healFor } from '../village/crystal.ts';
import type { FormationBonus } from './layout-bonus.ts';
import { huntsElites, towerSource, towerStats } from './tower-stats.ts';
import { tickTowerStatus } from './tower-status.ts';

/**
 * `sleepOn` measures the time slept from this length, so a sleep has to start at this value for
 * its payments to fall after whole stretches.
 */
export const sleepTicks = 150;
const splashPct = 60;

/** `heals` gathers what the towers of this tick give the crystal. */
export function takeTowerTurn(
  state: SimState,
  board: Board,
  tower: Tower,
  formation: FormationBonus,
  heals: number[],
): void {
  // A fallen tower does nothing but count down: its rest, surge and brace timers stand still too.
  // The turn in which it rises ends here as well, so it acts from the next one.
  if (tower.deadTicks > 0) {
    riseAgain(state, board, tower);
    return;
  }
  // Runs ahead of every wait below, so a surge, a brace or a rest also runs out while the tower is
  // frozen or asleep.
  runTimers(state, board, tower);
  // This call does the counting, so it may run only once a turn. It still returns true when the
  // last frozen tick is used up, and sleep does not fall in a frozen turn. Without `bossCasts` the
  // statuses are neither counted nor obeyed here.
  if (state.bossCasts && tickTowerStatus(state, board, tower)) return;
  if (tower.sleepTicks > 0) {
    sleepOn(state, board, tower);
    return;
  }
  // A cooldown of 2 costs two whole turns, and the shot falls in the third.
  if (tower.cooldown > 0) {
    tower.cooldown -= 1;
    return;
  }
  // Comes before the stats are worked out, which an idle tower then does not need. The cooldown
  // stays at 0, so the tower can fire in the first turn that brings somebody into reach.
  if (!hasAnyInReach(board, tower)) {
    tower.aim = undefined;
    return;
  }

  const stats = towerStats(board, tower, formation);
  const target = towerTarget(board, tower, stats.range, huntsElites(tower.worn));
  // An order to aim lasts only while it is the monster really chosen. Once another is picked, or
  // none, the tower chooses for itself in later turns too.
  if (tower.aim !== target?.id) tower.aim = undefined;
  if (!target) return;
  shoot(state, board, tower, stats, target);
  tower.cooldown = stats.cooldown;
  // Reached only after a shot, so a healing tower gives nothing while no target is there. The
  // amount is only gathered here; adding it to the crystal is left to the caller.
  if (stats.heal > 0) heals.push(healFor(board, stats.heal));
}

function riseAgain(state: SimState, board: Board, tower: Tower): void {
  tower.deadTicks -= 1;
  if (tower.deadTicks > 0) return;
  const { id, col, row } = tower;
  state.events.push({ kind: 'towerRevived', board: board.id, tower: id, col, row, paid: 0 });
}

function runTimers(state: SimState, board: Board, tower: Tower): void {
  if (tower.moveRest > 0) tower.moveRest -= 1;
  if (tower.surgeCd > 0) tower.surgeCd -= 1;
  // The decrement runs only above 0, so the event comes once, on the step from 1 to 0, and the
  // counter never turns negative.
  if (tower.surgeTicks > 0 && --tower.surgeTicks === 0) {
    state.events.push({ kind: 'surgeOver', board: board.id, tower: tower.id });
  }
  if (tower.braceTicks > 0 && --tower.braceTicks === 0) tower.bracePct = 0;
}

/** In a duel the other side put it to sleep, and is paid for every stretch of it. */
function sleepOn(state: SimState, board: Board, tower: Tower): void {
  tower.sleepTicks -= 1;
  const slept = sleepTicks - tower.sleepTicks;
  // With a stretch of 30, payment falls due when 120, 90, 60, 30 and 0 ticks are left. The test
  // for more than 0 matters for a sleep longer than `sleepTicks`: going from 151 to 150 gives 0
  // slept, which would otherwise count as a full stretch.
  if (slept > 0 && slept % pvpRules.sleepEvery === 0) addOwed(state, board, 'sleep', tower.id);
  if (tower.sleepTicks === 0) state.events.push({ kind: 'woke', board: board.id, tower: tower.id });
}

function shoot(state: SimState, board: Board, tower: Tower, stats: StandStats, target: Monster): void {
  const source = towerSource(board, tower);
  // Rolled once a shot, so every monster in a splash is struck with the same damage and the same
  // crit.
  const { damage, crit } = rollCrit(stats, source);
  const hit = stats.attack === 'splash' ? monstersNear(board, target) : [target];
  let reported = 0;
  const splash: number[] = [];
  const dealt: number[] = [];
  for (const monster of hit) {
    const taken = strike(monster, damage, source);
    if (monster === target) reported = taken;
    else {
      // `splash` and `dealt` run in step: the same index names a monster and what it took. The
      // target is left out of both and reported on its own.
      splash.push(monster.id);
      dealt.push(taken);
    }
    // The flare must come before `leaveStatuses`, which adds this shot's own poison.
    if (monster === target && stats.poison > 0) poisonFlare(monster, source.classes[0]);
    leaveStatuses(monster, shareOfStatuses(stats, monster === target ? 100 : splashPct), source);
  }
  state.events.push({
    kind: 'fired',
    board: board.id,
    tower: tower.id,
    monster: target.id,
    x: target.x,
    damage: reported,
    crit,
    mouth: stats.mouth,
    splash,
    dealt,
  });
}

/** Those beside the target take the full damage, but only part of everything else. */
function shareOfStatuses(stats: StandStats, pct: number): LeftBehind {
  // Rounds down, so small values vanish beside the target: 60 percent of 1 is 0, and of 4 it is 2.
  const share = (value: number): number => Math.floor((value * pct) / 100);
  return {
    poison: share(stats.poison),
    slow: share(stats.slow),
    stunPct: share(stats.stunPct),
    rootPct: share(stats.paralyzePct),
  };
}
