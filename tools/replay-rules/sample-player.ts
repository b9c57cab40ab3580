// A player for the rules of every version. It tries a little of everything, and reads nothing but the match: no
// table of today's, so that its fights stay the same whatever becomes of those.
import type { Creature, CreatureClass } from '../../src/td/content/creature.ts';
import type { TotemDef, TotemEffectKind } from '../../src/td/content/totems.ts';
import type { SeededRandom } from '../../src/td/rng.ts';
import type { Command, CommandFields, CommandKind } from '../../src/td/state/commands.ts';
import type { Board, SimState } from '../../src/td/state/records.ts';

const slots = ['eyes', 'ears', 'horn', 'mouth', 'back', 'tail'] as const;
const classes = ['beast', 'bird', 'aquatic', 'bug', 'plant', 'reptile'] as const;

export function sampleCreature(cls: CreatureClass, value: number): Creature {
  return {
    bodyClass: cls,
    bodyShape: 'normal',
    parts: slots.map((slot) => ({ slot, cls, value })),
    level: 1,
  };
}

/** So many ranks in a few nodes of every class. */
export function sampleTalents(ranks: number): Record<string, number> {
  const nodes = ['body-normal', 'horn-04', 'mouth-04', 'back-04', 'eyes-04', 'tail-04'];
  return Object.fromEntries(classes.flatMap((cls) => nodes.map((node) => [`${cls}-${node}`, ranks])));
}

/** `parts` are what a stone is made of, head first, each with what it gives. */
function stone(name: string, parts: Readonly<Record<string, TotemEffectKind>>): TotemDef {
  const classOf = (part: string) => part.split('-')[1] as CreatureClass;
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

export const sampleStones = [
  stone('Ember Fang', { 'head-beast': 'damage', 'mid-bird': 'shards', 'base-beast': 'ferocity' }),
  stone('Gale Feather', { 'head-bird': 'rate', 'mid-bug': 'expose', 'base-bird': 'shroud' }),
  stone('Tide Root', { 'head-aquatic': 'range', 'mid-aquatic': 'chill', 'base-plant': 'armor' }),
];

/** They are placed anywhere, so that those of one class stand both together and apart. */
const lineUp = [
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
] as const;

type Ideas = { [K in CommandKind]?: CommandFields[K] | undefined };

/** One command for the next tick, if anything comes to mind. */
export function sampleCommand(rng: SeededRandom, state: SimState, board: Board): Command | undefined {
  const ideas = { ...ideasOf(rng, board), ...(state.boards.length > 1 && duelIdeasOf(rng, board)) };
  const kinds = Object.keys(ideas) as CommandKind[];
  const isShortHanded = board.towers.length < 8 && board.moonshards >= 160;
  const kind = isShortHanded ? 'place' : rng.pick(kinds)!;
  const fields = ideas[kind];
  const suffers = fields && 'from' in fields ? 1 - board.id : board.id;
  return fields && ({ kind, tick: state.tick + 1, board: suffers, ...fields } as Command);
}

function ideasOf(rng: SeededRandom, board: Board): Ideas {
  const tower = rng.pick(board.towers);
  const stand = tower && { col: tower.col, row: tower.row };
  const monster = rng.pick(board.monsters);
  const drop = rng.pick(board.drops);
  const gear = rng.pick(Object.keys(board.gear));
  const item = rng.pick(Object.keys(board.items));
  const slot = rng.int(sampleStones.length);
  const goal = drop?.kind === 'gear' ? drop : { x: monster?.x ?? 0, y: 200 };
  return {
    place: { col: rng.int(4), row: rng.int(3), ...sampleCreature(lineUp[board.towers.length] ?? 'bug', 4) },
    upgrade: stand,
    surge: tower && { tower: tower.id },
    cleanse: stand,
    towerRevive: stand,
    aim: stand && monster && { ...stand, monster: monster.id },
    crystal: { what: rng.pick(['upgrade', 'shield', 'rapid'])! },
    totem: { totem: sampleStones[slot]!.id, slot },
    totemUp: { slot },
    totemCast: { slot },
    hero: { x: goal.x, y: goal.y },
    attack: {},
    ability: {},
    tail: {},
    revive: {},
    fetch: drop && { drop: drop.id },
    equip: stand && gear ? { ...stand, slot: gear.startsWith('rune') ? 'rune' : 'horn', gear } : undefined,
    scrap: gear ? { gear } : undefined,
    use: item && monster ? { item, ...stand, monster: monster.id, x: monster.x } : undefined,
    bank: { what: rng.int(3) === 0 ? 'withdraw' : 'deposit', amount: 20 },
    rush: board.monsters.length < 4 && board.pending.length < 60 ? {} : undefined,
  };
}

function duelIdeasOf(rng: SeededRandom, board: Board): Ideas {
  const theirs = { from: board.id, col: rng.int(4), row: rng.int(2) };
  return {
    send: { from: board.id, monster: 'slime', count: 1, elite: rng.int(4) === 0 },
    sleep: theirs,
    reap: theirs,
    mobUp: { stat: rng.pick(['hp', 'bite', 'slow'])! },
  };
}
