// A player for the rules of every version. It tries a little of everything, and reads nothing but the match: no
// table of today's, so that its fights stay the same whatever becomes of those.
import type { Creature, CreatureClass } from '../../src/td/content/creature.ts';
import type { TotemDef, TotemEffectKind } from '../../src/td/content/totems.ts';
import type { SeededRandom } from '../../src/td/rng.ts';
import type { Command, CommandFields, CommandKind } from '../../src/td/state/commands.ts';
import type { Board, SimState } from '../../src/td/state/records.ts';

/**
 * Order counts here and in classes: mixedCreature draws from the rng slot by slot and picks
 * classes by position, so a reordering changes the creatures that a seed gives.
 */
export const slots = ['eyes', 'ears', 'horn', 'mouth', 'back', 'tail'] as const;
export const classes = ['beast', 'bird', 'aquatic', 'bug', 'plant', 'reptile'] as const;

export function sampleCreature(cls: CreatureClass, value: number): Creature {
  return {
    bodyClass: cls,
    bodyShape: 'normal',
    parts: slots.map((slot) => ({ slot, cls, value })),
    level: 1,
  };
}

/** Any body, and parts of which most are of its own class. */
export function mixedCreature(rng: SeededRandom, bodyClass: CreatureClass): Creature {
  const bodyShape = rng.pick(['normal', 'curly', 'fuzzy', 'sumo', 'spiky', 'bigyak', 'wetdog'] as const)!;
  const parts = slots.map((slot) => {
    // Two in three parts take the body's class at once. The others pick among all six and may
    // still land on it: 2/3 + 1/3 * 1/6, about 72 in 100.
    const cls = rng.int(3) > 0 ? bodyClass : rng.pick(classes)!;
    // Even values from 2 to 12: a draw of 5 gives 2 + 2 * 5 = 12.
    return { slot, cls, value: 2 + 2 * rng.int(6) };
  });
  return { bodyClass, bodyShape, parts, level: 1 + rng.int(7) };
}

/** So many ranks in a few nodes of every class. */
export function sampleTalents(ranks: number): Record<string, number> {
  const nodes = ['body-normal', 'horn-04', 'mouth-04', 'back-04', 'eyes-04', 'tail-04'];
  // Six classes by six nodes make 36 entries, such as beast-horn-04.
  return Object.fromEntries(classes.flatMap((cls) => nodes.map((node) => [`${cls}-${node}`, ranks])));
}

/** `parts` are what a stone is made of, head first, each with what it gives. */
function stone(name: string, parts: Readonly<Record<string, TotemEffectKind>>): TotemDef {
  const classOf = (part: string) => part.split('-')[1] as CreatureClass;
  // Entries keep their written order, which the affinity below relies on: effects[0] is the
  // head's. Ember Fang gets damage for beast, shards for bird and ferocity for beast, and so the
  // affinity beast.
  const effects = Object.entries(parts).map(([part, kind]) => ({ kind, pct: 10, cls: classOf(part) }));
  return {
    id: name.toLowerCase().replace(' ', '-'),
    name,
    affinity: effects[0]!.cls,
    effects,
    cost: 40,
    blurb: '',
    color: 0x88aa66,
    parts: Object.keys(parts).map((part) => ({ part, rarity: 'rare', pct: 10 })),
  };
}

/**
 * The setups in samples.ts hand over this same list as their stones, so the ids that the totem
 * idea picks belong to the match.
 */
export const sampleStones = [
  stone('Ember Fang', { 'head-beast': 'damage', 'mid-bird': 'shards', 'base-beast': 'ferocity' }),
  stone('Gale Feather', { 'head-bird': 'rate', 'mid-bug': 'expose', 'base-bird': 'shroud' }),
  stone('Tide Root', { 'head-aquatic': 'range', 'mid-aquatic': 'chill', 'base-plant': 'armor' }),
  stone('Moss Lamp', { 'head-plant': 'crit', 'mid-plant': 'mend', 'base-bug': 'ferocity' }),
  stone('Mire Bell', { 'head-bug': 'damage', 'mid-beast': 'weaken', 'base-reptile': 'shroud' }),
  stone('Frost Tooth', { 'head-reptile': 'rate', 'mid-reptile': 'chill', 'base-bird': 'armor' }),
];

/** They are placed anywhere, so that those of one class stand both together and apart. */
const mixedLineUp: readonly CreatureClass[] = [
  'plant',
  'bird',
  'bug',
  'plant',
  'aquatic',
  'beast',
  'plant',
  'reptile',
  'bird',
  'beast',
];

type Ideas = { [K in CommandKind]?: CommandFields[K] | undefined };

/** One command for the next tick, if anything comes to mind. */
export function sampleCommand(
  rng: SeededRandom,
  state: SimState,
  board: Board,
  lineUp = mixedLineUp,
): Command | undefined {
  // All ideas are drawn up before one is chosen, so those dropped use up rng draws too. One draw
  // more or less in them shifts everything after it in a recording.
  const ideas = {
    ...ideasOf(rng, board, lineUp),
    ...(state.boards.length > 1 && duelIdeasOf(rng, state, board)),
  };
  // Kinds whose idea is undefined are listed too; picking one means no command this tick.
  const kinds = Object.keys(ideas) as CommandKind[];
  // With 7 towers and 200 moonshards the player must place another; with 8 towers it chooses
  // freely. The forced case skips rng.pick, so these limits also shift the later draws.
  const isShortHanded = board.towers.length < 8 && board.moonshards >= 160;
  const kind = isShortHanded ? 'place' : rng.pick(kinds)!;
  const fields = ideas[kind];
  // Ideas that carry `from` land on the opponent's board: for board 0 that is 1 - 0 = 1. The mobUp
  // idea has none and stays on the player's own.
  const suffers = fields && 'from' in fields ? 1 - board.id : board.id;
  return fields && ({ kind, tick: state.tick + 1, board: suffers, ...fields } as Command);
}

function ideasOf(rng: SeededRandom, board: Board, lineUp: readonly CreatureClass[]): Ideas {
  const tower = rng.pick(board.towers);
  const stand = tower && { col: tower.col, row: tower.row };
  const monster = rng.pick(board.monsters);
  const drop = rng.pick(board.drops);
  const gear = rng.pick(Object.keys(board.gear));
  const item = rng.pick(Object.keys(board.items));
  const slot = rng.int(4);
  // Without a drop, the goal is a monster's x at y 200; without either, x 0 at y 200.
  const goal = drop ?? { x: monster?.x ?? 0, y: 200 };
  const sleeper = board.towers.find(({ sleepTicks }) => sleepTicks > 0);
  /** Done as often as the rest, some things would leave no village standing. */
  const seldom = rng.int(5) === 0;
  // The order of these properties fixes both the order of the draws and the list that
  // sampleCommand picks from. The tower count is the index into the line-up: in the mixed one, 3
  // towers give plant, and from 10 on it is bug.
  return {
    place: { col: rng.int(4), row: rng.int(3), ...mixedCreature(rng, lineUp[board.towers.length] ?? 'bug') },
    move: stand && seldom ? { ...stand, toCol: rng.int(4), toRow: rng.int(3) } : undefined,
    sell: seldom ? stand : undefined,
    upgrade: stand,
    wake: sleeper && { col: sleeper.col, row: sleeper.row },
    surge: tower && { tower: tower.id },
    cleanse: stand,
    towerRevive: stand,
    aim: monster && { ...(rng.int(3) > 0 ? stand : { hero: true }), monster: monster.id },
    crystal: { what: rng.pick(['upgrade', 'shield', 'rapid'])! },
    totem: { totem: rng.pick(sampleStones)!.id, slot },
    totemUp: { slot },
    totemCast: { slot },
    totemSell: seldom ? { slot } : undefined,
    hero: { x: goal.x, y: goal.y },
    heroDir: { dx: rng.int(3) - 1, dy: rng.int(3) - 1 },
    attack: {},
    ability: {},
    tail: {},
    eat: {},
    revive: {},
    fetch: drop && { drop: drop.id },
    equip: gear
      ? {
          ...(rng.int(4) > 0 ? stand : { hero: true }),
          slot: gear.startsWith('rune') ? 'rune' : rng.pick(slots)!,
          gear,
        }
      : undefined,
    scrap: gear && seldom ? { gear } : undefined,
    reforge: gear ? { gear } : undefined,
    use: item && monster ? { item, ...stand, monster: monster.id, x: monster.x } : undefined,
    bank: { what: rng.int(3) === 0 ? 'withdraw' : 'deposit', amount: 20 + rng.int(400) },
    gift: { x: goal.x, y: goal.y },
    boon: {},
    treat: { what: rng.pick(['oil', 'lantern', 'mend', 'shards'])! },
    rush: board.monsters.length < 4 && board.pending.length < 60 ? {} : undefined,
  };
}

function duelIdeasOf(rng: SeededRandom, state: SimState, board: Board): Ideas {
  // This needs the two boards to have the ids 0 and 1.
  const other = state.boards[1 - board.id]!;
  const theirs = { from: board.id, col: rng.int(4), row: rng.int(2) };
  // About half the hexes carry the other side's real code. It is copied, so that the command does
  // not share an array with the state.
  const code = rng.int(2) === 0 ? [...other.hexCode] : [1, 2, 3, 4];
  const monster = rng.pick(['slime', 'treant', 'gray-wolf'])!;
  return {
    send: { from: board.id, monster, count: 1 + rng.int(3), elite: rng.int(4) === 0 },
    sleep: theirs,
    reap: theirs,
    hex: { from: board.id, slot: rng.int(4), code },
    mobUp: { stat: rng.pick(['hp', 'speed', 'bite', 'poison', 'slow', 'stun', 'root'])! },
  };
}
