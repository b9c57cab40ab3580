// Orders for the gear that creatures wear, and for the smith.
import { classesOf, type Slot } from '../../content/creature.ts';
import {
  gearBaseId,
  gearById,
  gearFits,
  gearIdWithStars,
  mostStars,
  type GearDef,
} from '../../content/gear.ts';
import { towerAt, type Board, type Hero, type Tower } from '../../state/records.ts';
import { isGrove } from '../ground/board-ground.ts';
import { refitHero } from '../hero/hero-growth.ts';
import { crystalMaxHp, refitCrystal } from '../village/crystal.ts';
import { gearScrapValue, reforgeCost } from '../village/gear-values.ts';
import { addTo, countIn } from '../village/loot.ts';
import type { Orders } from './order.ts';

/** So many alike go into the smith's fire. */
export const reforgeCount = 3;

export const gearOrders: Orders<'equip' | 'reforge' | 'scrap'> = {
  /** Puts a piece on, or takes off what is worn there. */
  equip(state, board, { hero, col = -1, row = -1, slot, gear }) {
    // Without a place, -1 and -1 are looked up. The hero is meant just when the flag is exactly
    // true.
    const wearer = hero === true ? board.hero : towerAt(board, col, row);
    if (!wearer || !hasPlace(wearer, slot)) return;
    const old = slot === 'rune' ? wearer.worn?.rune : wearer.worn?.charms[slot];
    const def = gear === undefined ? undefined : gearById(String(gear));
    // Taking off needs a piece that is worn. An unknown gear name also leaves `def` undefined but
    // is not a taking off, so the next line refuses it.
    const isTakingOff = gear === undefined && old !== undefined;
    // Putting on needs one in stock that fits. All checks end here, and what follows changes stock
    // and wearer together.
    if (!isTakingOff && !(def && countIn(board.gear, def.id) > 0 && fitsIn(wearer, slot, def))) return;

    // Read before the gear changes, because refitCrystal needs the old maximum next to the new
    // state.
    const oldMax = crystalMaxHp(board);
    // The old piece goes back to the stock before the new one leaves it, so a swap loses nothing.
    if (old !== undefined) addTo(board.gear, old, 1);
    if (def) addTo(board.gear, def.id, -1);
    wear(wearer, slot, def?.id);
    // Hero gear is settled on the hero itself, tower gear on the crystal.
    if (wearer === board.hero) refitHero(wearer);
    else refitCrystal(board, oldMax);
    // The hero has no id, so the event marks it with -1.
    const tower = 'id' in wearer ? wearer.id : -1;
    state.events.push({ kind: 'equipped', board: board.id, tower, slot, gear: def?.id });
  },

  /** Three of a kind become one with a star more; only the grove's smith knows how. */
  reforge(state, board, command) {
    const def = gearById(String(command.gear));
    // The same check that names the reason for a refusal decides here, so both always agree.
    if (!def || reforgeRefusal(board, def) !== undefined) return;
    const cost = reforgeCost(def);
    const gear = reforgedId(def);
    board.moonshards -= cost;
    // Three pieces with one star leave the stock, and one piece with two stars comes in below.
    addTo(board.gear, def.id, -reforgeCount);
    addTo(board.gear, gear, 1);
    state.events.push({ kind: 'reforged', board: board.id, gear, cost });
  },

  scrap(state, board, command) {
    const def = gearById(String(command.gear));
    // Counts the stock alone; a worn piece has to be taken off before it can be scrapped.
    if (!def || countIn(board.gear, def.id) < 1) return;
    const shards = gearScrapValue(def);
    addTo(board.gear, def.id, -1);
    board.moonshards += shards;
    state.events.push({ kind: 'scrapped', board: board.id, gear: def.id, shards });
  },
};

/**
 * Gives the first reason that applies, in this order, and undefined when the smith may work. A
 * board with two pieces and no shards hears 'few', not 'poor'.
 */
export function reforgeRefusal(board: Board, def: GearDef): 'top' | 'few' | 'poor' | 'no smith' | undefined {
  if (def.stars >= mostStars) return 'top';
  if (countIn(board.gear, def.id) < reforgeCount) return 'few';
  if (board.moonshards < reforgeCost(def)) return 'poor';
  return isGrove(board) ? undefined : 'no smith';
}

/**
 * Keeps the base and raises the stars by one. Stars are not capped here, so reforgeRefusal has to
 * be asked first.
 */
export const reforgedId = ({ id, stars }: GearDef): string => gearIdWithStars(gearBaseId(id), stars + 1);

export type Wearer = Pick<Tower | Hero, 'bodyClass' | 'parts' | 'worn'>;

/** Charms hang on parts. */
function hasPlace({ parts }: Wearer, slot: 'rune' | Slot): boolean {
  return slot === 'rune' || parts.some((part) => part.slot === slot);
}

/**
 * A rune needs one class of the whole body that it fits. A charm is held against the class of the
 * part in that slot, so a missing part rules it out.
 */
export function fitsIn({ bodyClass, parts }: Wearer, slot: 'rune' | Slot, def: GearDef): boolean {
  if (slot === 'rune') return def.kind === 'rune' && classesOf(bodyClass).some((cls) => gearFits(def, cls));
  const part = parts.find((candidate) => candidate.slot === slot);
  return def.kind === 'charm' && part !== undefined && gearFits(def, part.cls);
}

/** A change makes a new record, and whoever wears nothing has none. */
function wear(wearer: Wearer, slot: 'rune' | Slot, gear: string | undefined): void {
  const { rune, charms = {} } = wearer.worn ?? {};
  // The charms are copied too, as the changes below would otherwise reach into the old record.
  const worn = { rune, charms: { ...charms } };
  if (slot === 'rune') worn.rune = gear;
  else if (gear === undefined) delete worn.charms[slot];
  else worn.charms[slot] = gear;
  // Taking off the last charm or rune ends here, and the record becomes undefined instead of an
  // empty one.
  const isBare = worn.rune === undefined && Object.keys(worn.charms).length === 0;
  wearer.worn = isBare ? undefined : worn;
}
