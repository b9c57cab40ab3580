// A player who does anything at any time: mostly what could be done just then, now and then plain nonsense.
import { mobUpKinds } from '../../src/td/content/den.ts';
import { gear } from '../../src/td/content/gear.ts';
import { groundById } from '../../src/td/content/grounds.ts';
import { items } from '../../src/td/content/items.ts';
import { recipes, stockKinds } from '../../src/td/content/village.ts';
import { sendableMonsters } from '../../src/td/content/waves.ts';
import type { SeededRandom } from '../../src/td/rng.ts';
import type { Command, CommandFields, CommandKind } from '../../src/td/state/commands.ts';
import type { Board, SimState } from '../../src/td/state/records.ts';
import { makeTeam } from './team.ts';

/**
 * Functions rather than values, so that only the kind that was drawn takes further numbers from
 * the generator.
 */
type Whims = { [K in CommandKind]?: () => CommandFields[K] };

/** A command of any kind for the next tick, by the player of this board. */
export function randomCommand(rng: SeededRandom, state: SimState, board: Board): Command {
  // Built anew for each command, since the choices depend on what stands and walks on the board at
  // this tick.
  const whims = whimsOf(rng, state, board);
  const kinds = Object.keys(whims) as CommandKind[];
  let kind = rng.pick(kinds)!;
  // One redraw makes these kinds rare without ruling them out: the second draw stands, even if it
  // is such a kind again.
  if (undoing.has(kind) && rng.int(8) > 0) kind = rng.pick(kinds)!;
  const command = { kind, tick: state.tick + 1, board: board.id, ...whims[kind]!() } as Command;
  // These act on the opponent, so the command is filed under the other board (0 becomes 1, 1
  // becomes 0), while the from field set by the whim still names the sender.
  if (isAcross(command)) command.board = 1 - board.id;
  return rng.int(20) === 0 ? spoil(rng, command) : command;
}

/**
 * Has to match the whims below that set a from field; a kind listed in only one of the two places
 * would name the wrong board or no sender.
 */
function isAcross(command: Command): boolean {
  return ['send', 'sleep', 'hex', 'reap'].includes(command.kind);
}

/** Done as often as the rest, these would leave no village standing. */
const undoing: ReadonlySet<CommandKind> = new Set(['sell', 'totemSell', 'scrap', 'move']);

/**
 * Made once from fixed seeds, so the same seed for the generator leads to the same choices.
 */
const team = [...makeTeam(11, 9, true), ...makeTeam(12, 9)];
/**
 * Wrong types, a number that equals nothing, a fraction, a huge value, and two names that a lookup
 * in a plain object finds on its prototype.
 */
const nonsense = [undefined, null, NaN, -1, 0.5, 1e9, 'constructor', '__proto__', [], {}, true];

/** Puts something else into one of the fields that only the rules look at. */
function spoil(rng: SeededRandom, command: Command): Command {
  // Kind, tick, board and sender stay intact, so the command still arrives where it belongs and
  // the nonsense meets the rules for its kind.
  const fields = Object.keys(command).filter((field) => !['kind', 'tick', 'board', 'from'].includes(field));
  const field = rng.pick(fields);
  // Commands such as rush have no other fields and come back unchanged. The rest are copied with
  // one field replaced.
  return field === undefined ? command : { ...command, [field]: rng.pick(nonsense) };
}

/**
 * The helpers choose from what is on the board and fall back to something made up when there is
 * nothing, so every kind can be drawn even on an empty board.
 */
function whimsOf(rng: SeededRandom, state: SimState, board: Board): Whims {
  const ground = groundById(board.layout);
  const stand = () => {
    const { col, row } = rng.pick(ground.stands)!;
    return { col, row };
  };
  // Without towers this names any stand, and the order then points at an empty place.
  const towerStand = () => {
    const tower = rng.pick(board.towers);
    return tower ? { col: tower.col, row: tower.row } : stand();
  };
  const monster = () => rng.pick(board.monsters)?.id ?? 1;
  const point = () => ({ x: rng.range(-300, 900), y: rng.range(-100, 320) });
  const slot = () => ({ slot: rng.int(5) });
  // Without gear in the bag this names any piece there is, held or not.
  const heldGear = () => rng.pick(Object.keys(board.gear)) ?? rng.pick(gear)!.id;
  // Undefined in a match with a single board; the whims that use it cope with that.
  const other = state.boards[1 - board.id];
  const otherStand = () => {
    const tower = other && rng.pick(other.towers);
    return { from: board.id, ...(tower ? { col: tower.col, row: tower.row } : stand()) };
  };

  return {
    place: () => ({ ...stand(), ...rng.pick(team)! }),
    // The goal may be taken, or be the very stand the tower is on.
    move: () => {
      const to = stand();
      return { ...towerStand(), toCol: to.col, toRow: to.row };
    },
    sell: towerStand,
    upgrade: towerStand,
    wake: towerStand,
    surge: () => ({ tower: rng.pick(board.towers)?.id ?? 0 }),
    towerRevive: towerStand,
    cleanse: towerStand,
    crystal: () => ({ what: rng.pick(['upgrade', 'shield', 'rapid'])! }),
    bank: () => ({ what: rng.pick(['deposit', 'withdraw'])!, amount: rng.int(400) }),
    rush: () => ({}),
    mobUp: () => ({ stat: rng.pick(mobUpKinds)! }),
    hero: point,
    heroDir: () => ({ dx: rng.range(-1, 1), dy: rng.range(-1, 1) }),
    attack: () => ({}),
    aim: () => (rng.int(2) ? { hero: true, monster: monster() } : { ...towerStand(), monster: monster() }),
    eat: () => ({}),
    revive: () => ({}),
    ability: () => ({}),
    tail: () => ({}),
    // Fills in a stand, a monster and a place on the road together, whichever item was drawn.
    use: () => ({
      item: rng.pick(Object.keys(board.items)) ?? rng.pick(items)!.id,
      ...towerStand(),
      monster: monster(),
      x: rng.int(550),
      lane: rng.int(4),
    }),
    // Sometimes leaves gear out, which gives an order that names a slot but no piece.
    equip: () => ({
      ...(rng.int(3) ? towerStand() : { hero: true }),
      slot: rng.pick(['rune', 'eyes', 'ears', 'horn', 'mouth', 'back', 'tail'])!,
      ...(rng.int(5) ? { gear: heldGear() } : {}),
    }),
    reforge: () => ({ gear: heldGear() }),
    scrap: () => ({ gear: heldGear() }),
    craft: () => ({ recipe: rng.pick(recipes)!.id }),
    make: () => ({ house: rng.int(4), resource: rng.pick(stockKinds)! }),
    feast: () => ({}),
    rally: () => ({ d: rng.int(900) }),
    rubble: () => ({ road: rng.int(6), clear: rng.int(3) === 0 }),
    rockfall: () => ({}),
    treat: () => ({ what: rng.pick(['oil', 'lantern', 'mend', 'shards'])! }),
    fetch: () => ({ drop: rng.pick(board.drops)?.id ?? 0 }),
    gift: point,
    boon: () => ({}),
    totem: () => ({ totem: rng.pick([...(state.books[board.id]?.keys() ?? [])]) ?? 'none', ...slot() }),
    totemUp: slot,
    totemCast: slot,
    totemSell: slot,
    // Before wave 8 the choice is that of wave 8; at wave 12 it is that of wave 12.
    send: () => ({
      from: board.id,
      monster: rng.pick(sendableMonsters(Math.max(8, board.wave)))!.slug,
      count: rng.range(1, 3),
      elite: rng.int(4) === 0,
      lane: rng.int(4),
    }),
    sleep: otherStand,
    // Either the other board's real code, copied so that the command doesn't share its array, or a
    // fixed guess.
    hex: () => ({ from: board.id, ...slot(), code: rng.int(2) ? [...(other?.hexCode ?? [])] : [1, 2, 3, 4] }),
    reap: otherStand,
  };
}
