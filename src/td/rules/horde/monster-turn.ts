// A monster's turn: what lies on it first, then what holds it, then whom it bites, and else it walks.
import { heroPerks, perkTotal } from '../../content/hero-perks.ts';
import { bomberRules, zekBearRules } from '../../content/monsters.ts';
import { pvpRules } from '../../content/pvp-rules.ts';
import type { Board, Hero, Monster, SimState } from '../../state/records.ts';
import { addOwed } from '../exchange/owed.ts';
import { fieldStartX } from '../ground/field.ts';
import { fallWhenSpent } from '../hero/hero-down.ts';
import { heroSource } from '../hero/hero-stats.ts';
import { canStun, giveRespite, stun } from '../hits/holds.ts';
import { poisonPerTick } from '../hits/poison.ts';
import { contactReach, fieldDistance, summonInContact, walkerInContact } from '../hits/reach.ts';
import { ageStacks } from '../hits/stacks.ts';
import { strike } from '../hits/strike.ts';
import { addBurn, crystalMaxHp } from '../village/crystal.ts';
import { blastHero } from './bombs.ts';
import { breakBossCast, stepBossCasts } from './boss-casts.ts';
import { breakEliteWind, stepElite, tickBuffs } from './elites.ts';
import { creditDamage, fearWalk, monsterBite, monsterPower, walkMonster, wardFloor } from './monsters.ts';
import { walkRunner } from './runners.ts';
import { countZekMob } from './zek.ts';

/**
 * One of these serves the turns of a whole tick, so every monster handed it walks under the same
 * chill and looks for the same hero, whatever earlier turns have changed.
 */
export interface MonsterTurns {
  /** What the road adds to every monster's slow; may be negative. */
  chill: number;
  /** The hero when he stood before the first turn: he stays in reach of every bite of this tick. */
  hero: Hero | undefined;
}

/**
 * The early returns settle what a monster does with its turn, so their order is the rule: death,
 * departure, sleep, stun or fear, then running, casting and waiting, and only after these biting
 * or walking. The statuses come before them all because poison has to work on a sleeper too.
 */
export function takeMonsterTurn(state: SimState, board: Board, monster: Monster, turns: MonsterTurns): void {
  sufferStatuses(monster);
  if (monster.hp <= 0) return;
  if (runOutOfTime(state, board, monster)) return;

  // Respite runs down before the holds are looked at, so it also shrinks while the monster is
  // held. One granted further down in this turn loses its first tick only in the next.
  if (monster.respite > 0) monster.respite -= 1;
  // A held monster loses the cast or wind-up it had begun. Returning here also freezes its root
  // and its bite cooldown, which go on counting only when it is free again.
  if (monster.sleepTicks > 0 || monster.stunTicks > 0 || monster.fearTicks > 0) {
    if (monster.casting) breakBossCast(state, board, monster);
    if (monster.eliteWind !== undefined) breakEliteWind(state, board, monster);
    sitOut(monster, turns.chill);
    return;
  }
  // This call counts the root down, so it must run just once a turn. The answer is kept because
  // both the runner and the walk at the end need it.
  const rooted = holdRoot(monster);
  if (monster.runner) {
    if (!rooted) walkRunner(state, board, monster, turns.chill);
    return;
  }
  // A step that returns true has used up the turn. As this comes before the cooldown, the cooldown
  // stands still on such a tick.
  if (monster.elite !== undefined && stepElite(state, board, monster)) return;
  if (monster.boss && stepBossCasts(state, board, monster)) return;
  // With a cooldown of 3 the monster stands for three turns and can bite again in the fourth. It
  // does not walk meanwhile, even if its victim has moved off.
  if (monster.cooldown > 0) {
    monster.cooldown -= 1;
    return;
  }
  // The chain stops at the first bite that lands: hero, summon, walker, then crystal. At most one
  // of them is attacked in a turn, and a monster that found a victim stays where it is.
  const busy =
    biteHero(state, board, monster, turns.hero) ||
    biteSummon(state, board, monster) ||
    biteWalker(state, board, monster) ||
    attackCrystal(state, board, monster);
  if (!busy && !rooted) walkMonster(monster, turns.chill);
}

// --- What lies on it -------------------------------------------------------------------------------------

function sufferStatuses(monster: Monster): void {
  // The length check also protects the reduce below, which throws on an empty list. Health is
  // lowered directly because damageMonster would wake a sleeper. The strongest dose takes the
  // credit for the whole tick, and of equals the earlier: with 300 bug, 500 reptile and 500 beast
  // it goes to reptile. The doses age last, so the damage counts them as they lay.
  if (monster.poison.length > 0) {
    const damage = poisonPerTick(monster);
    monster.hp -= damage;
    wardFloor(monster);
    const { cls } = monster.poison.reduce((most, stack) => (stack.amount > most.amount ? stack : most));
    if (cls !== undefined) creditDamage(monster, [cls], damage);
    ageStacks(monster.poison);
  }
  if (monster.slow.length > 0) ageStacks(monster.slow);
  if (monster.markTicks > 0 && --monster.markTicks === 0) monster.markPct = 0;
  if (monster.stripTicks > 0 && --monster.stripTicks === 0) monster.stripPct = 0;
  if (monster.buffs && monster.hp > 0) tickBuffs(monster);
}

/** A ZEK bear leaves when its time is up. */
function runOutOfTime(state: SimState, board: Board, monster: Monster): boolean {
  // Monsters without a time limit have no zekTicks at all. A bear with 1 left departs in this turn
  // without acting; health 0 together with gone marks a departure, as with runners and exploded
  // bombers.
  if (monster.zekTicks === undefined) return false;
  monster.zekTicks -= 1;
  if (monster.zekTicks > 0) return false;
  monster.zekTicks = 0;
  monster.hp = 0;
  monster.gone = true;
  countZekMob(board, 'escaped');
  state.events.push({ kind: 'escaped', board: board.id, monster: monster.id });
  return true;
}

/** Asleep, stunned or frightened, in this order: only the first of them runs on. */
function sitOut(monster: Monster, chill: number): void {
  // A monster with 3 ticks of sleep and 2 of stun starts on the stun in its fourth turn, unless
  // damage ends the sleep sooner. Of these three only the end of a stun grants respite.
  if (monster.sleepTicks > 0) {
    monster.sleepTicks -= 1;
  } else if (monster.stunTicks > 0) {
    monster.stunTicks -= 1;
    if (monster.stunTicks === 0) giveRespite(monster);
  } else {
    // The count drops before the walk because fearWalk reads it to choose the side of the drift:
    // going from 11 to 10 still gives the negative drift, from 10 to 9 the positive one.
    monster.fearTicks -= 1;
    fearWalk(monster, chill);
  }
}

/** A rooted monster acts, but does not walk, also on the tick its root ends. */
function holdRoot(monster: Monster): boolean {
  if (monster.paralyzeTicks <= 0) return false;
  monster.paralyzeTicks -= 1;
  if (monster.paralyzeTicks === 0) giveRespite(monster);
  return true;
}

// --- Whom it bites ---------------------------------------------------------------------------------------

const mostGuard = 80;

/** Bombers walk past. */
export function goesForHero(monster: Monster): boolean {
  return !monster.bomber;
}

/**
 * The reductions multiply, each rounded down. A bite of 400 at a hero with guardTicks left becomes
 * 160, and a guard perk total of 100, held at 80, leaves 32.
 */
function biteHero(state: SimState, board: Board, monster: Monster, hero: Hero | undefined): boolean {
  if (!hero || !goesForHero(monster) || fieldDistance(monster, hero) > contactReach) return false;
  const perks = heroPerks(hero.parts, hero.level);
  let bite = monster.zek
    ? Math.floor((hero.maxHp * zekBearRules.heroBitePct) / 100)
    : monsterBite(monster, board);
  if (hero.guardTicks > 0) bite = Math.floor((bite * 40) / 100);
  bite = Math.floor((bite * (100 - Math.min(mostGuard, perkTotal(perks, 'guard')))) / 100);

  const thorns = perkTotal(perks, 'thorns');
  // The bite is already worked out, so nothing the thorns do to the monster softens it or calls it
  // off.
  if (thorns > 0) strike(monster, thorns, heroSource(board, hero));
  if (hero.thornTicks > 0 && canStun(monster)) stun(monster);
  hero.hp -= bite;
  monster.cooldown = monster.def.cooldown;
  state.events.push({
    kind: 'heroBitten',
    board: board.id,
    monster: monster.id,
    hp: Math.max(0, hero.hp),
  });
  fallWhenSpent(state, board, hero);
  return true;
}

function biteSummon(state: SimState, board: Board, monster: Monster): boolean {
  const ward = summonInContact(board, monster);
  if (!ward) return false;
  const damage = monsterBite(monster, board);
  // The stored health may fall below zero, and a summon without any counts from 0. Only the figure
  // in the event stops at 0.
  ward.hp = (ward.hp ?? 0) - damage;
  monster.cooldown = monster.def.cooldown;
  const hp = Math.max(0, ward.hp);
  state.events.push({ kind: 'wardBitten', board: board.id, ward: ward.id, monster: monster.id, hp, damage });
  return true;
}

function biteWalker(state: SimState, board: Board, monster: Monster): boolean {
  if (board.walkers.length === 0) return false;
  const walker = walkerInContact(board, monster);
  if (!walker) return false;
  const damage = monsterBite(monster, board);
  walker.hp -= damage;
  monster.cooldown = monster.def.cooldown;
  const hp = Math.max(0, walker.hp);
  state.events.push({
    kind: 'walkerBitten',
    board: board.id,
    walker: walker.id,
    monster: monster.id,
    hp,
    damage,
  });
  return true;
}

// --- At the crystal --------------------------------------------------------------------------------------

function attackCrystal(state: SimState, board: Board, monster: Monster): boolean {
  // The walk comes last in a turn and stops exactly at the field's start, so a monster that
  // arrives there attacks in its next turn at the earliest.
  if (monster.x > fieldStartX()) return false;
  if (monster.bomber) explodeAtCrystal(state, board, monster);
  else biteCrystal(state, board, monster);
  return true;
}

/** Takes what the crystal's ward does not soak. `most` is the share it can soak. */
function hurtCrystal(board: Board, damage: number, most = damage): number {
  // With a bite of 400, a sunder of 25 and 1000 in absorb, 300 are soaked, 700 stay in absorb and
  // the crystal loses 100. A sunder above 100 makes the share negative; without the lower bound of
  // 0 it would refill absorb.
  const soaked = Math.min(board.absorb, Math.max(0, most));
  board.absorb -= soaked;
  board.crystalHp -= damage - soaked;
  return damage - soaked;
}

function explodeAtCrystal(state: SimState, board: Board, bomber: Monster): void {
  const shielded = board.shieldTicks > 0;
  // The blast is a share of the crystal's full health and ignores the bomber's own bite. A shield
  // brings it to 0, yet the bomber is spent and blastHero runs all the same.
  const blast = shielded ? 0 : Math.floor((crystalMaxHp(board) * bomberRules.blastPct) / 100);
  const damage = hurtCrystal(board, blast);
  bomber.hp = 0;
  bomber.gone = true;
  if (!shielded) board.feats.crystalHits += 1;
  state.events.push({
    kind: 'exploded',
    board: board.id,
    monster: bomber.id,
    x: bomber.x,
    damage,
    hp: Math.max(0, board.crystalHp),
    shielded,
  });
  blastHero(state, board, bomber.id, bomber);
}

function biteCrystal(state: SimState, board: Board, monster: Monster): void {
  const shielded = board.shieldTicks > 0;
  // A shield stops bite, venom and the crystalHits count, but the monster still goes on cooldown
  // and the hit is still reported. Venom is reckoned from the whole bite, including what absorb
  // soaked up.
  if (!shielded) {
    const bite = monsterBite(monster, board);
    const pastWard = Math.floor((bite * monsterPower(monster, 'sunder')) / 100);
    hurtCrystal(board, bite, bite - pastWard);
    const venom = monsterPower(monster, 'venom');
    if (venom > 0) addBurn(board, Math.floor((bite * venom) / 100));
    board.feats.crystalHits += 1;
  }
  monster.cooldown = monster.def.cooldown;
  state.events.push({
    kind: 'crystalHit',
    board: board.id,
    monster: monster.id,
    hp: Math.max(0, board.crystalHp),
    shielded,
  });
  if (!shielded && monster.sent) payForBite(state, board, monster);
}

/** The side that sent the monster is paid for its first bites, and some of them rob the bank as well. */
function payForBite(state: SimState, board: Board, monster: Monster): void {
  // Past the limit a bite neither pays nor robs. The payment comes before the look at the bank, so
  // an empty bank does not prevent it; with 3 shards there and a raid of 5, just 3 are taken.
  if (monster.paidBites >= pvpRules.biteMax) return;
  monster.paidBites += 1;
  addOwed(state, board, 'bite', monster.id);
  const shards = Math.min(board.moonshards, monsterPower(monster, 'raid'));
  if (shards <= 0) return;
  board.moonshards -= shards;
  state.events.push({ kind: 'raided', board: board.id, monster: monster.id, shards });
}
