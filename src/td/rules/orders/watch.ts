// Orders for the creatures on their stands, for the crystal and for the purse.
import {
  classes,
  classesOf,
  copyParts,
  hiddenClasses,
  nextUnplacedTwin,
  shapeNames,
  slots,
  upgradeCost,
  type CreaturePart,
} from '../../content/creature.ts';
import { classBit } from '../../content/deeds.ts';
import { mobUpCap, mobUpCost, mobUpKinds } from '../../content/den.ts';
import { groundById, standAt } from '../../content/grounds.ts';
import { topCreatureLevel, topCrystalLevel } from '../../content/top-levels.ts';
import type { CommandOf } from '../../state/commands.ts';
import { makeTower, towerAt, type Board, type Tower } from '../../state/records.ts';
import { clampInt, wholeOf } from '../../untrusted.ts';
import { wakeBerries } from '../exchange/duel-blows.ts';
import { askHorn } from '../exchange/horn.ts';
import { standLit } from '../ground/light.ts';
import { isLastWave } from '../horde/wave-clock.ts';
import { rushWave } from '../horde/waves.ts';
import { crystalMaxHp, crystalSpells, crystalUpgradeCost, refitCrystal } from '../village/crystal.ts';
import { addTo } from '../village/loot.ts';
import { surgeRules } from '../watch/stat-layers.ts';
import { wornGear } from '../watch/tower-stats.ts';
import { clearTowerStatus, standTie, surgeRefusal, towerImpaired } from '../watch/tower-status.ts';
import type { Orders } from './order.ts';

// --- Prices ----------------------------------------------------------------------------------------------

export function placeCost(parts: readonly CreaturePart[]): number {
  // Parts whose values add up to 30 cost 60 + 120 = 180. The level does not enter into it.
  return 60 + 4 * parts.reduce((sum, part) => sum + part.value, 0);
}

/**
 * Wave 0 costs 30 and wave 10 costs 60. Wave 73 comes to 249, and from wave 74 on the cap of 250
 * holds.
 */
export function cleanseCost(wave: number): number {
  return Math.min(250, 30 + 3 * Math.max(0, wave));
}

/**
 * Level 1 costs 80 and level 5 costs 260. Level 12 is the last below the cap, at 575; from level
 * 13 on it is 600.
 */
export function towerReviveCost(level: number): number {
  return Math.min(600, 80 + 45 * Math.max(0, level - 1));
}

export const refundPct = 60;

/**
 * Rounded down so that shards stay whole: 99 spent gives back 59. Creatures and totems share this
 * rule.
 */
export function refundFor(spent: number): number {
  return Math.floor((spent * refundPct) / 100);
}

// --- Orders ----------------------------------------------------------------------------------------------

export const watchOrders: Orders<
  | 'place'
  | 'move'
  | 'sell'
  | 'upgrade'
  | 'wake'
  | 'surge'
  | 'cleanse'
  | 'towerRevive'
  | 'crystal'
  | 'bank'
  | 'rush'
  | 'mobUp'
> = {
  place(state, board, command) {
    const { col, row } = command;
    // isCreature has to pass before the price is worked out, because placeCost adds up the parts
    // and would fail on something that is no list.
    if (!isFree(board, col, row) || !standLit(board, { col, row }) || !isCreature(command)) return;
    const level = levelToPlace(board, command);
    const cost = placeCost(command.parts);
    // An undefined level is the roster's refusal; without a roster there is always a level.
    if (level === undefined || board.moonshards < cost) return;

    board.moonshards -= cost;
    const { bodyClass, bodyShape = 'normal' } = command;
    const parts = copyParts(command);
    const id = board.nextId++;
    board.towers.push(makeTower({ id, col, row, bodyClass, bodyShape, parts, level, spent: cost }));
    state.events.push({ kind: 'placed', board: board.id, col, row });
    board.feats.towersPlaced += 1;
    // The classes seen are kept as bits, so placing the same class again changes nothing.
    for (const cls of classesOf(bodyClass)) board.feats.classes |= classBit(cls);
    board.feats.maxTowerLevel = Math.max(board.feats.maxTowerLevel, level);
  },

  move(state, board, { col, row, toCol, toRow }) {
    const ground = groundById(board.layout);
    // Both ends must be real stands of this ground, since the four numbers come straight from the
    // command.
    if (!standAt(ground, col, row) || !standAt(ground, toCol, toRow)) return;
    if (col === toCol && row === toRow) return;
    const tower = towerAt(board, col, row);
    // Both towers are looked up before either is moved. After the first settleOn two towers would
    // share a stand, and a lookup could return the wrong one.
    const other = towerAt(board, toCol, toRow);
    // A tower on the target stand makes this a swap, and it must be as free to move as the one
    // that was asked for.
    if (!tower || !isMovable(tower) || (other && !isMovable(other))) return;
    const from = { col, row };
    const to = { col: toCol, row: toRow };
    // A stand needs light only if somebody is about to settle on it, so the starting stand is
    // tested just for a swap.
    if (!standLit(board, to) || (other && !standLit(board, from))) return;

    settleOn(tower, to);
    if (other) settleOn(other, from);
    state.events.push({ kind: 'moved', board: board.id, from, to, swapped: other !== undefined });
  },

  sell(state, board, { col, row }) {
    const tower = towerAt(board, col, row);
    // A fallen creature has to be revived before it can be sold, and one that is tied to its stand
    // cannot be sold either.
    if (!tower || tower.deadTicks > 0 || standTie(tower)) return;

    const refund = refundFor(tower.spent);
    board.moonshards += refund;
    // Read while the tower still stands. What it wears can count towards the crystal's full
    // health, and refitCrystal needs the old maximum to compare with the new one.
    const oldMax = crystalMaxHp(board);
    board.towers = board.towers.filter((other) => other !== tower);
    // Gear is not sold along with its wearer; every worn piece goes back to the board's store.
    for (const id of wornGear(tower.worn)) addTo(board.gear, id, 1);
    if (tower.worn) refitCrystal(board, oldMax);
    state.events.push({ kind: 'sold', board: board.id, refund });
    board.feats.sold += 1;
  },

  upgrade(state, board, { col, row }) {
    const tower = towerAt(board, col, row);
    if (!tower || tower.level >= topCreatureLevel) return;
    const cost = upgradeCost(tower.level);
    if (board.moonshards < cost) return;

    board.moonshards -= cost;
    // Levels count as money spent, so they raise the later refund: 180 for placing and 100 for a
    // level give back 168.
    tower.spent += cost;
    tower.level += 1;
    state.events.push({ kind: 'levelled', board: board.id, col, row, level: tower.level });
    board.feats.maxTowerLevel = Math.max(board.feats.maxTowerLevel, tower.level);
  },

  wake(state, board, { col, row }) {
    const tower = towerAt(board, col, row);
    if (!tower || tower.sleepTicks <= 0 || board.berries < wakeBerries) return;
    board.berries -= wakeBerries;
    tower.sleepTicks = 0;
    state.events.push({ kind: 'woke', board: board.id, tower: tower.id });
  },

  surge(state, board, command) {
    // Found by id and not by stand, so the order still reaches its creature after a move.
    const tower = board.towers.find(({ id }) => id === command.tower);
    if (!tower || surgeRefusal(tower)) return;
    tower.surgeTicks = surgeRules.ticks;
    tower.surgeCd = surgeRules.rest;
    const { id, col, row } = tower;
    state.events.push({ kind: 'surge', board: board.id, tower: id, col, row });
  },

  cleanse(state, board, { col, row }) {
    const tower = towerAt(board, col, row);
    const paid = cleanseCost(board.wave);
    // A creature with nothing to be cleansed of is refused, so no shards are lost on it.
    if (!tower || tower.deadTicks > 0 || !towerImpaired(tower) || board.moonshards < paid) return;
    board.moonshards -= paid;
    clearTowerStatus(tower);
    // Counted in ticks, one less with each step. A tower whose freeze runs out by itself gets the
    // same 30.
    tower.castSafe = 30;
    state.events.push({ kind: 'cleansed', board: board.id, tower: tower.id, col, row, paid });
  },

  towerRevive(state, board, { col, row }) {
    const tower = towerAt(board, col, row);
    if (!tower || tower.deadTicks <= 0) return;
    // The price follows the level but is not added to spent, so reviving does not raise what a
    // sale gives back.
    const paid = towerReviveCost(tower.level);
    if (board.moonshards < paid) return;
    board.moonshards -= paid;
    tower.deadTicks = 0;
    state.events.push({ kind: 'towerRevived', board: board.id, tower: tower.id, col, row, paid });
  },

  crystal(state, board, { what }) {
    if (what === 'upgrade') {
      const cost = crystalUpgradeCost(board.crystalLevel);
      if (board.crystalLevel >= topCrystalLevel || board.moonshards < cost) return;
      board.moonshards -= cost;
      // The old maximum must be read before the level goes up, or refitCrystal would see no
      // difference.
      const oldMax = crystalMaxHp(board);
      board.crystalLevel += 1;
      refitCrystal(board, oldMax);
      state.events.push({ kind: 'crystalLevel', board: board.id, level: board.crystalLevel });
      board.feats.crystalLevel = Math.max(board.feats.crystalLevel, board.crystalLevel);
    } else if (what === 'shield') {
      // The crystal's spells cost no shards. Its level unlocks them, and the rest between two
      // casts is what limits them.
      if (board.crystalLevel < crystalSpells.shield.level || board.shieldCd > 0) return;
      board.shieldTicks = crystalSpells.shield.ticks;
      board.shieldCd = crystalSpells.shield.rest;
      state.events.push({ kind: 'crystalShield', board: board.id });
    } else {
      if (board.crystalLevel < crystalSpells.rapid.level || board.rapidCd > 0) return;
      board.rapidTicks = crystalSpells.rapid.ticks;
      board.rapidCd = crystalSpells.rapid.rest;
      state.events.push({ kind: 'crystalRapid', board: board.id });
    }
  },

  bank(state, board, { what, amount }) {
    // Leaving the amount out means everything there is. One that cannot be read becomes 0 and so
    // moves nothing, instead of emptying the purse.
    const asked = amount === undefined ? Infinity : (wholeOf(amount) ?? 0);
    const held = what === 'deposit' ? board.moonshards : board.bank;
    const moved = Math.min(asked, held);
    // This also stops negative amounts, which would turn a deposit into a withdrawal. The kind is
    // tested here because any word other than deposit was measured against the bank above.
    if (moved <= 0 || (what !== 'deposit' && what !== 'withdraw')) return;

    // One signed number serves both ways and keeps the sum of purse and bank the same. With 100 in
    // the purse and 20 banked, asking to withdraw 50 moves 20: paidIn is -20, leaving 120 and 0.
    const paidIn = what === 'deposit' ? moved : -moved;
    board.moonshards -= paidIn;
    board.bank += paidIn;
    // Remembers the lowest balance a withdrawal has left; a deposit cannot lower it.
    if (what === 'withdraw') board.bankLow = Math.min(board.bankLow, board.bank);
    state.events.push({ kind: 'banked', board: board.id, amount: paidIn, bank: board.bank });
  },

  /** Calls the next wave; in a duel both sides have to want it. */
  rush(state, board) {
    if (board.waveTimer <= 0 || board.hornCd > 0 || isLastWave(state, board.wave)) return;
    if (state.boards.length === 2) askHorn(state, board);
    else rushWave(state, board);
  },

  mobUp(state, board, { stat }) {
    // The name must be a known one before it is used as a key into board.mobUp.
    if (!mobUpKinds.includes(stat)) return;
    const level = board.mobUp[stat];
    const cost = mobUpCost(level);
    // The cap depends on the wave, so an upgrade that is refused now may be open later.
    if (level >= mobUpCap(board.wave) || board.moonshards < cost) return;
    board.moonshards -= cost;
    board.mobUp[stat] = level + 1;
    state.events.push({ kind: 'mobUp', board: board.id, stat, level: level + 1 });
  },
};

// --- Placing and moving ----------------------------------------------------------------------------------

function isFree(board: Board, col: number, row: number): boolean {
  return standAt(groundById(board.layout), col, row) !== undefined && !towerAt(board, col, row);
}

/** Whether the command names a creature that there can be. Only a roster asks for one part in each slot. */
function isCreature({ bodyClass, bodyShape = 'normal', parts }: CommandOf<'place'>): boolean {
  // The body may be of a hidden class, while isPart accepts only the ordinary ones.
  const isBody = [...classes, ...hiddenClasses].includes(bodyClass);
  const isShape = Object.keys(shapeNames).includes(bodyShape);
  return isBody && isShape && Array.isArray(parts) && parts.length === slots.length && parts.every(isPart);
}

/**
 * A slot may come as null. Values are whole numbers from 2 to 12, so in placeCost one part adds
 * between 8 and 48.
 */
function isPart(part: CreaturePart | null): boolean {
  if (!part || !slots.includes(part.slot) || !classes.includes(part.cls)) return false;
  return Number.isInteger(part.value) && part.value >= 2 && part.value <= 12;
}

/** A roster decides the level itself, and whether the creature may stand at all. */
function levelToPlace(board: Board, command: CommandOf<'place'>): number | undefined {
  if (!board.roster) return clampInt(command.level ?? 1, 1, topCreatureLevel);
  // Finds a roster entry matching the command that has no tower yet. Without one the result is
  // undefined and place refuses.
  const entry = nextUnplacedTwin(board.roster, board.towers, command);
  return entry && clampInt(entry.level, 1, topCreatureLevel);
}

function isMovable(tower: Tower): boolean {
  return tower.moveRest <= 0 && !standTie(tower);
}

/** Between two moves of a creature. */
export const moveRestTicks = 100;

/**
 * Both towers of a swap pass through here. The cooldown is raised to at least 12 but a longer one
 * stays, so moving cannot be used to shoot sooner, and moveRest then blocks the next move through
 * isMovable.
 */
function settleOn(tower: Tower, { col, row }: { col: number; row: number }): void {
  tower.col = col;
  tower.row = row;
  tower.cooldown = Math.max(tower.cooldown, 12);
  tower.moveRest = moveRestTicks;
}
