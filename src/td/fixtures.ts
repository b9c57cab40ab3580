// Small matches for tests and measurements.
import { slots, type BodyClass, type Creature, type CreatureClass } from './content/creature.ts';
import { monsters } from './content/monsters.ts';
import { describeTotem } from './content/totem-texts.ts';
import { rollTotem, type TotemDef } from './content/totems.ts';
import { SeededRandom } from './rng.ts';
import { createSim } from './state/create.ts';
import {
  makeMonster,
  makeTower,
  type Board,
  type Monster,
  type SimOptions,
  type SimState,
  type Tower,
} from './state/records.ts';

/** A creature whose six parts are all of one class. */
export function creature(bodyClass: BodyClass = 'beast', value = 4, partClass?: CreatureClass): Creature {
  // Mech, dawn and dusk bodies get beast parts unless `partClass` says otherwise; any other body
  // gets parts of its own class.
  const cls =
    partClass ?? (bodyClass === 'mech' || bodyClass === 'dawn' || bodyClass === 'dusk' ? 'beast' : bodyClass);
  return { bodyClass, bodyShape: 'normal', parts: slots.map((slot) => ({ slot, cls, value })), level: 1 };
}

/**
 * The seed decides both the roll and the text `stone-1`, so equal seeds give equal stones.
 */
export function totem(seed: number): TotemDef {
  return describeTotem(rollTotem(new SeededRandom(seed), `stone-${seed}`));
}

/**
 * Hands back board 0 however many boards are asked for; a test of a duel takes the other from
 * `state.boards`.
 */
export function match(
  options: Partial<SimOptions> = {},
  seed: string | number = 7,
): { state: SimState; board: Board } {
  const state = createSim(seed, { boards: 1, ...options });
  return { state, board: state.boards[0]! };
}

/**
 * Puts the monster straight on the board, past the spawning rules. An unknown slug throws at
 * `def.hp`. `fields` come last and win over the defaults, the id and life included.
 */
export function addMonster(board: Board, slug = 'slime', fields: Partial<Monster> = {}): Monster {
  const def = monsters.find((known) => known.slug === slug)!;
  const monster = makeMonster({ id: board.nextId++, def, lane: 0, x: 300, hp: def.hp, ...fields });
  board.monsters.push(monster);
  return monster;
}

/**
 * The tower costs nothing and its place is not checked. As with monsters, `fields` win, and the id
 * is drawn from the board's shared counter.
 */
export function addTower(board: Board, col: number, row: number, fields: Partial<Tower> = {}): Tower {
  const { bodyClass, parts } = creature();
  const tower = makeTower({ id: board.nextId++, col, row, bodyClass, bodyShape: 'normal', parts, ...fields });
  board.towers.push(tower);
  return tower;
}
