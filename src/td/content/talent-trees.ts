// What the talent trees are made of. `talent-nodes.ts` builds the nodes from it.
import type { CreatureClass, Slot } from './creature.ts';
import type { MonsterFamily, RaidKind } from './monsters.ts';

/** `execute` counts for a monster with so much of its health left, in percent. */
export const executeFrom = 30;

/** What a node can give, as the player reads it. */
export const talentEffectTexts = {
  damage: '+{n}% damage',
  rate: '+{n}% attack rate',
  range: '+{n}% range',
  crit: '+{n} crit chance',
  critDmg: '+{n}% crit damage',
  poison: '+{n}% poison damage',
  slow: '+{n}% slow strength',
  stun: '+{n} stun chance',
  root: '+{n} root chance',
  mend: '+{n}% healing',
  execute: '+{n}% damage to a monster with {low}% of its health or less',
  pierce: "+{n}% of the armour from another village's totems ignored",
  shatter: '+{n}% damage to a stunned monster, from everyone',
  virulence: '+{n}% longer poison',
  wellspring: '+{n}% crystal mended every 30 seconds, while a plant stands',
  numb: '+{n}% weaker bites from anything slowed',

  // the raid tree's
  raid: '+{n} moonshards from their purse for each of its first {bites} bites',
  venom: '+{n}% of the bite burns on, for three seconds after',
  wither: '+{n}% less mending for their crystal while it lives',
  sunder: '+{n}% of what they are hiding behind ignored',
  brawn: '+{n}% bite',
  hardy: '+{n}% health',
  swift: '+{n}% speed',
  ward: '+{n} to every resistance',
  thrift: '-{n}% to send',
  deny: '-{n}% of what they are paid for killing it',
  relentless: 'never sleeps, never flees',
} as const satisfies Record<RaidKind, string> & Record<string, string>;

/**
 * The kinds are read off the keys of the table, so a new kind starts with its text and can't exist
 * without one; `talentEffectText` relies on that when it looks a text up by kind. `satisfies`
 * checks the table without widening it: a `RaidKind` with no text fails to compile, while an
 * annotation of `Record<string, string>` would turn this type into plain `string` and let any
 * misspelt kind through.
 */
export type TalentKind = keyof typeof talentEffectTexts;

// The class trees

/** What every node of a class gives to the whole class. */
export const classTalentStat = {
  beast: 'damage',
  bird: 'rate',
  aquatic: 'range',
  bug: 'poison',
  plant: 'mend',
  reptile: 'slow',
} as const satisfies Record<CreatureClass, TalentKind>;

/** What the node of a part gives to whoever wears that part. */
export const slotTalentStat = {
  eyes: 'crit',
  ears: 'critDmg',
  horn: 'damage',
  mouth: 'rate',
  back: 'range',
  tail: 'damage',
} as const satisfies Record<Slot, TalentKind>;

/** The points that the node of a part takes, and what each gives, by the tier of the part. */
export const partNodeTiers = [
  { ranks: 3, general: 1, specific: 2 },
  { ranks: 3, general: 1, specific: 2 },
  { ranks: 3, general: 1, specific: 3 },
  { ranks: 2, general: 1, specific: 3 },
  { ranks: 2, general: 2, specific: 4 },
  { ranks: 1, general: 2, specific: 4 },
] as const;

/**
 * The rows of `classTree` are shared by all classes, and their `capstone` row holds nothing but
 * its needs. What differs from class to class stands in this shape, and the `Record` over
 * `CreatureClass` makes a class without a capstone a compile error. The raid tree doesn't use it:
 * its own `capstone` row carries the name, the kind and the amount in place.
 */
export interface Capstone {
  /**
   * Written out because the ref can't supply it: `capstone` is the same word for every class and
   * points to neither a body shape nor a part.
   */
  name: string;
  /**
   * The type admits a kind from either tree. The six used below appear in neither
   * `classTalentStat` nor `slotTalentStat`, so in these tables each belongs to the capstone of one
   * class. Giving two classes the same kind would compile, but would end that.
   */
  kind: TalentKind;
  /**
   * The amount for one rank, in the unit that the kind's text gives it. `talentEffectText`
   * multiplies it by the rank and puts it in for `{n}`: the beast's 40 at rank 1 reads "+40%
   * damage to a monster with 30% of its health or less", where the 30 comes from `executeFrom`.
   */
  per: number;
  /**
   * Plain prose with no placeholders, so nothing keeps it in step with `per`. The bird's says "a
   * quarter" for a `per` of 25: whoever changes the number has to change the sentence as well.
   */
  blurb: string;
}

// oxfmt-ignore
export const classCapstones: Readonly<Record<CreatureClass, Capstone>> = {
  beast:   { name: 'Finish it',         kind: 'execute',    per: 40, blurb: 'Beasts hit a monster already near death far harder than a healthy one.' },
  bird:    { name: 'Through the plate', kind: 'pierce',     per: 25, blurb: "Birds ignore a quarter of the armour that another village's totems give. The forest's own wear none." },
  aquatic: { name: 'Shatter',           kind: 'shatter',    per: 30, blurb: 'A stunned monster takes far more damage, from everyone, not only from aquatics.' },
  bug:     { name: 'Virulence',         kind: 'virulence',  per: 60, blurb: 'Bug poison lasts far longer, so it keeps working long after the shot.' },
  plant:   { name: 'Wellspring',        kind: 'wellspring', per: 12, blurb: 'The crystal mends itself, slowly, for as long as a plant still stands in town.' },
  reptile: { name: 'Numbing',           kind: 'numb',       per: 30, blurb: 'A slowed monster bites the crystal far more weakly.' },
};

/**
 * The needs are a rest element, so a row may have none, as the root `body-normal` does. Where
 * there are several, each must have at least one rank, since `needsMet` tests them with `every`.
 * In the table each need names a row further up. Refs are plain strings, so the compiler won't
 * notice a misspelt one. Traced back from `capstone`, through `horn-10` and `back-10`, the needs
 * come to 17 nodes, so at least 17 points are spent before it opens; nothing behind `body-curly`
 * is among them.
 */
type ClassRow = readonly [ref: string, ...needs: string[]];

/**
 * The same for every class. A node is about a body shape ("body-curly") or a part ("horn-02"), and stands behind the
 * nodes that it needs.
 */
// oxfmt-ignore
export const classTree: readonly ClassRow[] = [
  ['body-normal'],
  ['horn-02',     'body-normal'],
  ['ears-02',     'body-normal'],
  ['tail-02',     'body-normal'],
  ['back-02',     'horn-02'],
  ['mouth-02',    'horn-02'],
  ['eyes-02',     'ears-02'],
  ['ears-04',     'ears-02'],
  ['tail-04',     'tail-02'],
  ['horn-04',     'tail-02'],
  ['body-curly',  'back-02', 'mouth-02'],
  ['body-fuzzy',  'eyes-02', 'ears-04'],
  ['body-sumo',   'tail-04', 'horn-04'],
  ['mouth-04',    'body-curly'],
  ['back-04',     'body-curly'],
  ['tail-06',     'body-curly'],
  ['ears-06',     'body-fuzzy'],
  ['eyes-04',     'body-fuzzy'],
  ['horn-06',     'body-fuzzy'],
  ['back-06',     'body-sumo'],
  ['mouth-08',    'body-sumo'],
  ['eyes-08',     'body-sumo'],
  ['body-spiky',  'back-04', 'tail-06'],
  ['body-wetdog', 'eyes-04', 'horn-06'],
  ['body-bigyak', 'mouth-08', 'eyes-08'],
  ['back-08',     'body-spiky'],
  ['tail-08',     'body-spiky'],
  ['mouth-10',    'body-spiky'],
  ['horn-08',     'body-spiky'],
  ['back-12',     'body-spiky'],
  ['ears-08',     'body-wetdog'],
  ['eyes-10',     'body-wetdog'],
  ['tail-10',     'body-wetdog'],
  ['horn-10',     'body-wetdog'],
  ['back-10',     'body-bigyak'],
  ['ears-10',     'body-bigyak'],
  ['horn-12',     'body-bigyak'],
  ['tail-12',     'body-bigyak'],
  ['ears-12',     'body-bigyak'],
  ['capstone',    'horn-10', 'back-10'],
];

// The raid tree

/** A sendable monster, by its slug: what it gives follows from its family and its row. */
type RaidMonsterRow = readonly [ref: string, needs: readonly string[]];

/** An ability of one family, or, without one, of everything that is sent. */
export type RaidAbilityRow = readonly [
  ref: string,
  needs: readonly string[],
  family: MonsterFamily | null,
  name: string,
  ranks: number,
  kind: RaidKind,
  per: number,
];

/**
 * The two shapes are told apart by their length: two elements for a monster, seven for an ability.
 * A monster's ref must be its slug, since that is what a sent monster is matched by. An ability
 * spells out the rest: the `swift` row has 3 ranks of 2, so 6% speed for wolves when full, before
 * `raidBonus` cuts the total at the cap of the kind. The raid capstone needs `plague` and `hunt`,
 * which lie on the slime and wolf sides, so it can be reached without the treants.
 */
export type RaidRow = RaidMonsterRow | RaidAbilityRow;

// oxfmt-ignore
export const raidTree: readonly RaidRow[] = [
  // ref                  needs                        family    name         ranks  kind        per
  ['party',                [],                          null,     'Raiding party',  3, 'thrift',     3],
  ['slime',                ['party']],
  ['gray-wolf',            ['party']],
  ['treant',               ['party']],
  ['venom',                ['slime'],                   'slime',  'Venom',          3, 'venom',      6],
  ['raid',                 ['slime'],                   'slime',  'Pickpocket',     3, 'raid',       2],
  ['gash',                 ['gray-wolf'],               'wolf',   'Gash',           3, 'sunder',     6],
  ['swift',                ['gray-wolf'],               'wolf',   'Loping',         3, 'swift',      2],
  ['wither',               ['treant'],                  'treant', 'Wither',         3, 'wither',     5],
  ['siege',                ['treant'],                  'treant', 'Siege',          3, 'brawn',      3],
  ['forest-slime-fighter', ['venom', 'raid']],
  ['aqua-wolf',            ['gash', 'swift']],
  ['treant-fighter',       ['wither', 'siege']],
  ['corrode',              ['forest-slime-fighter'],    'slime',  'Corrode',        2, 'venom',      8],
  ['glut',                 ['forest-slime-fighter'],    'slime',  'Glut',           2, 'hardy',      5],
  ['spite',                ['forest-slime-fighter'],    'slime',  'Spite',          2, 'deny',       8],
  ['sunder',               ['aqua-wolf'],               'wolf',   'Sunder',         2, 'sunder',     8],
  ['relay',                ['aqua-wolf'],               'wolf',   'Relay',          2, 'thrift',     4],
  ['frenzy',               ['aqua-wolf'],               'wolf',   'Frenzy',         2, 'brawn',      4],
  ['rot',                  ['treant-fighter'],          'treant', 'Rot',            2, 'wither',     7],
  ['bulwark',              ['treant-fighter'],          'treant', 'Bulwark',        2, 'ward',       3],
  ['dread',                ['treant-fighter'],          'treant', 'Dread',          2, 'raid',       3],
  ['forest-slime-flower',  ['corrode', 'glut']],
  ['alpha-wolf',           ['sunder', 'relay']],
  ['flowering-treant',     ['rot', 'bulwark']],
  ['aqua-slime-atk',       ['forest-slime-flower']],
  ['plague',               ['forest-slime-flower'],     'slime',  'Plague',         1, 'venom',      10],
  ['hunt',                 ['alpha-wolf'],              'wolf',   'Run it down',    1, 'swift',      3],
  ['howl',                 ['alpha-wolf'],              'wolf',   'Howl',           1, 'raid',       4],
  ['dryad-fighter',        ['flowering-treant']],
  ['famine',               ['flowering-treant'],        'treant', 'Famine',         1, 'deny',       10],
  ['capstone',             ['plague', 'hunt'],          null,     'Relentless',     1, 'relentless', 1],
];
