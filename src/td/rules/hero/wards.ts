// Plants that horn skills leave on the road, and the friends that the hero's perks call.
import type { CreatureClass } from '../../content/creature.ts';
import { summons } from '../../content/hero-perks.ts';
import {
  makeWard,
  type Board,
  type Hero,
  type Monster,
  type SimState,
  type SummonId,
  type Ward,
  type WardKind,
} from '../../state/records.ts';
import { fieldEnd, fieldStartX, laneY } from '../ground/field.ts';
import { addPoison } from '../hits/poison.ts';
import { fieldDistance, monstersInSummonReach } from '../hits/reach.ts';
import { markMonster, strike } from '../hits/strike.ts';
import { addSlow, creditDamage, damageMonster, hitDamage, resisted } from '../horde/monsters.ts';
import { classSource } from '../watch/tower-stats.ts';

export const summonLanes = [0, 1, 2, 3];
/**
 * nearestLane chooses among these three alone; a plant stands elsewhere only when the planting
 * names its lane.
 */
const plantLanes = [0, 1, 2];

// --- Putting them on the road ----------------------------------------------------------------------------

export type PlantKind = Exclude<WardKind, 'summon'>;

interface Planting {
  kind: PlantKind;
  ticks: number;
  cls: CreatureClass;
  /** What a plain hit of the hero takes; the plant's own strength grows with it. */
  heroHit: number;
  /** The lane nearest the hero when absent. */
  lane?: number;
}

export function plantWard(state: SimState, board: Board, hero: Hero, planting: Planting): void {
  const { kind, ticks, cls, heroHit, lane = nearestLane(hero.y) } = planting;
  // Stays undefined for a plant without a strength, such as the anemone.
  const damage = plants[kind].strength?.(heroHit);
  addWard(
    state,
    board,
    makeWard({ id: board.nextId++, kind, x: hero.x, y: laneY(lane), ticks, cls, damage }),
  );
}

/**
 * The comparison is strict, so of two lanes equally near the lower one wins.
 */
function nearestLane(y: number): number {
  const offBy = (lane: number): number => Math.abs(laneY(lane) - y);
  return plantLanes.reduce((nearest, lane) => (offBy(lane) < offBy(nearest) ? lane : nearest));
}

/** `amount` is the perk's, of which each kind of summon takes its own share as health. */
export function placeSummon(
  state: SimState,
  board: Board,
  cls: CreatureClass,
  summon: SummonId,
  amount: number,
): void {
  // Its own predecessor goes first, so there is never a second of the same summon and the lane it
  // held counts as free below. Plants have no summon id and stay.
  board.wards = board.wards.filter((ward) => ward.summon !== summon);
  const free = summonLanes.filter(
    (lane) => !board.wards.some((ward) => ward.kind === 'summon' && ward.lane === lane && (ward.hp ?? 0) > 0),
  );
  // Leaving before the draw means that no random number is used up when every lane is taken.
  if (free.length === 0) return;

  const { damage, cooldown, range, soak, ranged } = summons[summon];
  const lane = free[board.rng.int(free.length)]!;
  // An amount of 250 with a soak of 60 gives 150 health. At least 1, or the summon would fall in
  // its first tick.
  const hp = Math.max(1, Math.floor((amount * soak) / 100));
  // Each lane stands 24 further out than the one before: in lane 2 a ranged summon starts 93 past
  // the field's start, any other 168.
  const x = fieldStartX() + (ranged ? 45 : 120) + 24 * lane;
  addWard(
    state,
    board,
    makeWard({
      id: board.nextId++,
      kind: 'summon',
      x,
      y: laneY(lane),
      ticks: 0,
      cls,
      damage,
      summon,
      lane,
      hp,
      maxHp: hp,
      cooldown,
      cd: 0,
      range,
    }),
  );
}

function addWard(state: SimState, board: Board, ward: Ward): void {
  const { id, kind, x, y, ticks, summon, hp } = ward;
  board.wards.push(ward);
  // The event of a plant carries neither key, rather than two undefined ones.
  const helper = summon === undefined ? {} : { summon, hp };
  state.events.push({ kind: 'wardUp', board: board.id, ward: id, wardKind: kind, x, y, ticks, ...helper });
}

// --- Their tick ------------------------------------------------------------------------------------------

export function stepWards(state: SimState, board: Board): void {
  // Rests run down before the wards act, so a summon that falls in this same call starts its rest
  // at full length.
  for (const rest of board.summonCd) rest.ticks -= 1;
  board.summonCd = board.summonCd.filter((rest) => rest.ticks > 0);
  // The steps do their work inside the filter, and its result replaces the list: a ward pushed
  // onto board.wards meanwhile would be lost.
  board.wards = board.wards.filter((ward) => {
    // It walks first, so its reach is measured from the new place.
    if (ward.walk !== 0) ward.x = Math.min(fieldEnd(), ward.x + ward.walk);
    return ward.kind === 'summon' ? stepSummon(state, board, ward) : stepPlant(state, board, ward, ward.kind);
  });
}

/** False when the summon has fallen; one that falls may still get its last swing in. */
function stepSummon(state: SimState, board: Board, ward: Ward): boolean {
  if (ward.cd !== undefined && ward.cd > 0) ward.cd -= 1;
  // A cooldown of 12 set by a swing reaches zero in the twelfth step after it, and the summon
  // swings in that same step. Without damage it never swings.
  if ((ward.damage ?? 0) > 0 && (ward.cd ?? 0) <= 0) swing(state, board, ward);
  if ((ward.hp ?? 0) > 0) return true;

  if (ward.summon !== undefined) {
    // While this entry lasts, renewSummons does not call the summon back.
    board.summonCd.push({ summon: ward.summon, ticks: summons[ward.summon].respawn });
  }
  state.events.push({ kind: 'wardFell', board: board.id, ward: ward.id });
  state.events.push({ kind: 'wardGone', board: board.id, ward: ward.id });
  return false;
}

function swing(state: SimState, board: Board, ward: Ward): void {
  let target: Monster | undefined;
  for (const monster of monstersInSummonReach(board, ward)) {
    // Squared distances are enough to compare; of two equally near, the first in the board's list
    // is kept.
    if (!target || fieldDistance(monster, ward) < fieldDistance(target, ward)) target = monster;
  }
  // The cooldown is left at zero, so it swings in the first tick that brings a target.
  if (!target) return;
  const damage = strike(target, ward.damage ?? 0, classSource(board, ward.cls));
  ward.cd = ward.cooldown ?? 12;
  state.events.push({ kind: 'wardSwing', board: board.id, ward: ward.id, monster: target.id, damage });
}

/** What a plant does to every monster in its reach. */
interface Plant {
  /** Its damage or dose, from a hit of the hero who set it. */
  strength?: (heroHit: number) => number;
  /** Ticks between two touches. */
  every: number;
  touch(state: SimState, board: Board, ward: Ward, monster: Monster): void;
}

export const plants: Readonly<Record<PlantKind, Plant>> = {
  anemone: {
    every: 1,
    touch: (_state, _board, { cls }, monster) => {
      addSlow(monster, 75, cls, 28);
      markMonster(monster, 40, 10);
    },
  },
  cactus: {
    // 40 percent of the hero's hit, with a floor: a hit of 20000 gives 8000, one of 5000 would
    // give 2000 and is raised to 3900.
    strength: (heroHit) => Math.max(3900, Math.floor((heroHit * 40) / 100)),
    every: 10,
    touch: prick,
  },
  leafbug: {
    // The floor of 420 holds up to a hit of 14000; one of 20000 gives 600.
    strength: (heroHit) => Math.max(420, Math.floor((heroHit * 3) / 100)),
    every: 5,
    // The resistance comes off here because addPoison expects what is left after it. The 30 ticks
    // are fixed, so no talent lengthens them.
    touch: (_state, _board, { cls, damage = 0 }, monster) =>
      addPoison(monster, resisted(monster, damage, 'poison'), 30, cls),
  },
};

/** False when its time has run out. */
function stepPlant(state: SimState, board: Board, ward: Ward, kind: PlantKind): boolean {
  // Counted down before the touch, so the last tick, at zero, still touches. A plant with 100
  // ticks that touches every 10 does so at 90, 80 and on to 0, ten times in all.
  ward.ticks -= 1;
  const targets = monstersInSummonReach(board, ward);
  // A report without damage, for the first target alone; the touches of the anemone and the
  // leafbug send none themselves.
  if (targets[0] && ward.ticks % 10 === 0) reportHit(state, board, ward, targets[0], 0);
  const { every, touch } = plants[kind];
  if (ward.ticks % every === 0) for (const monster of targets) touch(state, board, ward, monster);
  if (ward.ticks > 0) return true;
  state.events.push({ kind: 'wardGone', board: board.id, ward: ward.id });
  return false;
}

/** Thorns know no talents: only the monster's own defences count. */
function prick(state: SimState, board: Board, ward: Ward, monster: Monster): void {
  // Goes past strike and its source, which is why the damage must be dealt, credited and reported
  // one by one here.
  const damage = hitDamage(monster, ward.damage ?? 0);
  damageMonster(monster, damage);
  creditDamage(monster, [ward.cls], damage);
  reportHit(state, board, ward, monster, damage);
}

function reportHit(state: SimState, board: Board, ward: Ward, monster: Monster, damage: number): void {
  const { id, kind, x, y } = ward;
  state.events.push({
    kind: 'wardHit',
    board: board.id,
    ward: id,
    wardKind: kind,
    monster: monster.id,
    damage,
    x,
    y,
  });
}
