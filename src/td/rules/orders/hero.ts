// Orders for the hero, and the presents it puts down.
import { activePerk, swingTicks } from '../../content/hero-perks.ts';
import { hornCooldown, hornSkillCost } from '../../content/horn-skills.ts';
import { towerAt, type Board, type Hero } from '../../state/records.ts';
import { wholeOf } from '../../untrusted.ts';
import { clampWalkX, clampWalkY, isWalkBlocked, walkBottomY } from '../ground/field.ts';
import { heroReviveCost, standUp } from '../hero/hero-down.ts';
import { canBite, heroSwing } from '../hero/hero-swing.ts';
import { useHornAbility } from '../hero/horn-skills.ts';
import { heroTail } from '../hero/tail.ts';
import type { Orders } from './order.ts';

/**
 * In ticks. A new present starts with `ticks` and `life` both at this value.
 */
const presentTicks = 1200;
export const berryHealPct = 40;

/**
 * Gives undefined for a missing hero as well as for one that is down, so the orders below need a
 * single check.
 */
function standingHero({ hero }: Board): Hero | undefined {
  return hero && hero.deadTicks <= 0 ? hero : undefined;
}

export const heroOrders: Orders<
  'hero' | 'heroDir' | 'attack' | 'aim' | 'eat' | 'revive' | 'ability' | 'tail' | 'gift'
> = {
  /** Sends it to a place. */
  hero(_state, board, command) {
    const hero = standingHero(board);
    const x = wholeOf(command.x);
    const y = wholeOf(command.y);
    if (!hero || x === undefined || y === undefined) return;
    // A new goal replaces the other ways of steering: the aim and any held direction are dropped,
    // so they cannot pull against it.
    hero.aim = undefined;
    hero.dx = 0;
    hero.dy = 0;
    hero.tx = clampWalkX(x);
    hero.ty = clampWalkY(y);
  },

  /** Walks it for as long as a direction is held. */
  heroDir(_state, board, command) {
    const hero = standingHero(board);
    if (!hero) return;
    // Just the sign is kept, so a larger number does not make it walk faster.
    hero.dx = signOf(command.dx);
    hero.dy = signOf(command.dy);
    // Letting go sends 0 and 0, which stops the walk but leaves the aim alone.
    if (hero.dx !== 0 || hero.dy !== 0) hero.aim = undefined;
    // The goal becomes the spot where it stands, or it would go on to an earlier one after the
    // direction is released.
    hero.tx = hero.x;
    hero.ty = hero.y;
  },

  attack(state, board) {
    const { hero } = board;
    if (!hero || !canBite(hero)) return;
    // Biting while the cooldown still runs costs one free swing. With the cooldown over, none is
    // spent.
    if (hero.cooldown > 0) {
      hero.freeSwings -= 1;
      hero.cooldown = 0;
    }
    heroSwing(state, board, hero);
  },

  /** Also for towers. */
  aim(_state, board, { monster, hero, col = -1, row = -1 }) {
    // Aiming needs a living monster. With no monster named the order goes on and clears the aim.
    if (monster !== undefined && !board.monsters.some(({ id, hp }) => id === monster && hp > 0)) return;
    const aimer = hero === true ? board.hero : towerAt(board, col, row);
    if (aimer) aimer.aim = monster;
  },

  eat(state, board) {
    const hero = standingHero(board);
    // At full health nothing is eaten, so no berry is wasted.
    if (!hero || hero.hp >= hero.maxHp || board.berries <= 0) return;
    board.berries -= 1;
    // A hero with 150 at most gains 60, so from 50 it rises to 110, and from 120 it stops at 150.
    hero.hp = Math.min(hero.maxHp, hero.hp + Math.floor((hero.maxHp * berryHealPct) / 100));
    state.events.push({ kind: 'ate', board: board.id, hp: hero.hp });
    board.feats.berriesEaten += 1;
  },

  revive(state, board) {
    const { hero } = board;
    if (!hero || hero.deadTicks <= 0) return;
    // The price is taken from the revives so far; this one is counted further down and bears on
    // the next price.
    const paid = heroReviveCost(hero.level, hero.revives);
    if (board.moonshards < paid) return;
    board.moonshards -= paid;
    hero.revives = (hero.revives ?? 0) + 1;
    state.events.push({ kind: 'heroRevived', board: board.id, paid });
    standUp(state, board, hero);
  },

  ability(state, board) {
    const hero = standingHero(board);
    if (state.noHorns || !hero || (hero.hornCd ?? 0) > 0) return;
    const cost = hornSkillCost(hero.ability);
    // Energy is checked and paid before the ability runs, and with too little the cooldown stays
    // untouched.
    if (hero.energy < cost) return;
    hero.energy -= cost;
    const rest = hornCooldown(hero.ability);
    // An ability without a rest leaves the field as it is, and energy alone limits it.
    if (rest > 0) hero.hornCd = rest;
    hero.swingTicks = swingTicks;
    useHornAbility(state, board, hero);
  },

  tail(state, board) {
    const hero = standingHero(board);
    // Stays undefined without a standing hero, so the next line covers both cases.
    const perk = hero && activePerk(hero.parts, hero.level);
    if (!perk || hero.tailCd > 0) return;
    hero.tailCd = perk.cooldown;
    hero.swingTicks = swingTicks;
    heroTail(state, board, hero, perk);
  },

  gift(state, board, command) {
    const askedX = wholeOf(command.x);
    const askedY = wholeOf(command.y);
    if (board.gifts <= 0 || askedX === undefined || askedY === undefined) return;
    // Spent after the place has proved to be a usable number, so a bad order costs no present.
    board.gifts -= 1;
    const x = clampWalkX(askedX);
    let y = clampWalkY(askedY);
    // Slides down in steps of 5 until the spot is free. It ends at the bottom edge even if that is
    // blocked, which keeps the loop finite.
    while (y < walkBottomY && isWalkBlocked(x, y)) y = Math.min(walkBottomY, y + 5);
    const id = board.nextId++;
    board.drops.push({ id, kind: 'present', x, y, amount: 0, ticks: presentTicks, life: presentTicks });
    state.events.push({ kind: 'drop', board: board.id, id, drop: 'present', x, y });
  },
};

/**
 * Anything neither above nor below zero gives 0, and that includes NaN.
 */
function signOf(value: number): -1 | 0 | 1 {
  if (value > 0) return 1;
  return value < 0 ? -1 : 0;
}
