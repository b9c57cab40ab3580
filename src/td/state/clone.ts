/*
 * Builds a second match that can be played on without touching the first. `cloneSim` spreads the
 * state and hands each board to `cloneBoard`, which goes down through monsters, towers, the hero
 * and auras with a helper for each nested shape. A spread copies one level only, so whatever is
 * not named after it stays shared between both matches. A field that rules start to change in
 * place therefore needs its own line here, or look-ahead would alter the real match.
 */
import { SeededRandom } from '../rng.ts';
import type { Aura, Board, Casting, Monster, SimState, Worn } from './records.ts';

/**
 * Copies a match, without its events. Written out by hand because look-ahead copies many times a second.
 * What no rule ever changes in place is shared: definitions, parts, rosters, talents and commands.
 */
export function cloneSim(state: SimState): SimState {
  // The named fields must follow the spread, since the later key wins. The queue and the log
  // become new lists, but the commands in them are the same objects.
  return {
    ...state,
    boards: state.boards.map(cloneBoard),
    pending: [...state.pending],
    log: [...state.log],
    events: [],
    gearGift: state.gearGift && { ...state.gearGift },
  };
}

/**
 * The generator is rebuilt from its current state, because draws in a shared one would move the
 * original's sequence on. Optional fields go through `&&`, so an absent one stays absent and does
 * not become an empty object or list.
 */
function cloneBoard(board: Board): Board {
  return {
    ...board,
    rng: new SeededRandom(board.rng.state),
    feats: { ...board.feats },
    burns: copies(board.burns),
    classXp: { ...board.classXp },
    gear: { ...board.gear },
    items: { ...board.items },
    itemsUsed: { ...board.itemsUsed },
    itemsFound: { ...board.itemsFound },
    pending: [...board.pending],
    mobUp: { ...board.mobUp },
    monsters: board.monsters.map(cloneMonster),
    bombs: board.bombs && copies(board.bombs),
    zek: board.zek && { ...board.zek, waves: [...board.zek.waves], fell: [...board.zek.fell] },
    towers: board.towers.map((tower) => ({ ...tower, worn: cloneWorn(tower.worn) })),
    wards: copies(board.wards),
    summonCd: copies(board.summonCd),
    hero: board.hero && { ...board.hero, worn: cloneWorn(board.hero.worn) },
    orlen: board.orlen && { ...board.orlen },
    drops: copies(board.drops),
    trees: copies(board.trees),
    gather: board.gather && { ...board.gather },
    shut: board.shut && [...board.shut],
    stock: { ...board.stock },
    houseTimers: [...board.houseTimers],
    houseWorker: [...board.houseWorker],
    houseTrain: [...board.houseTrain],
    houseMakes: [...board.houseMakes],
    walkers: copies(board.walkers),
    forged: [...board.forged],
    torchR: board.torchR && [...board.torchR],
    flameLife: board.flameLife && [...board.flameLife],
    totems: copies(board.totems),
    totemPaid: [...board.totemPaid],
    totemRest: { ...board.totemRest },
    hexCode: [...board.hexCode],
    runes: [...board.runes],
    aura: cloneAura(board.aura),
    auraSent: cloneAura(board.auraSent),
    owed: {
      hex: { ...board.owed.hex },
      bite: { ...board.owed.bite },
      sleep: { ...board.owed.sleep },
      soul: { ...board.owed.soul },
    },
  };
}

/**
 * The poison and slow stacks are copied entry by entry, so that changing a stack in the copy
 * leaves the original's alone.
 */
function cloneMonster(monster: Monster): Monster {
  return {
    ...monster,
    up: monster.up && { ...monster.up },
    pow: monster.pow && { ...monster.pow },
    poison: copies(monster.poison),
    slow: copies(monster.slow),
    dmgBy: monster.dmgBy && { ...monster.dmgBy },
    buffs: monster.buffs && { ...monster.buffs },
    castCd: monster.castCd && [...monster.castCd],
    casting: monster.casting && cloneCasting(monster.casting),
  };
}

/**
 * The marks are objects in a list and need copying themselves; the spread alone would share them.
 */
function cloneCasting(casting: Casting): Casting {
  return { ...casting, marks: copies(casting.marks) };
}

/**
 * Used for towers and the hero alike. The charms lie one level deeper than the spread reaches.
 */
function cloneWorn(worn: Worn | undefined): Worn | undefined {
  return worn && { ...worn, charms: { ...worn.charms } };
}

function cloneAura(aura: Aura): Aura {
  return { ...aura, den: { ...aura.den }, shapes: { ...aura.shapes } };
}

/**
 * Copies each entry one level deep, which suits flat records only. Entries that hold lists or
 * objects of their own need a helper such as `cloneMonster`.
 */
function copies<T extends object>(list: readonly T[]): T[] {
  return list.map((entry) => ({ ...entry }));
}
