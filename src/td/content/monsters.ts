// Who walks out of the forest. Health and bites are hundredths of a point, times are ticks.
import { translate } from '../../i18n/translate.ts';
import { frozen } from './frozen.ts';
import { pvpRules } from './pvp-rules.ts';

type Resists = Readonly<Partial<Record<'poison' | 'slow' | 'stun' | 'root', number>>>;

type MonsterRow = readonly [
  slug: string,
  name: string,
  from: number,
  hp: number,
  speed: number,
  damage: number,
  cooldown: number,
  shards: number,
  sendCost: number | null,
  scale: number,
  resists: Resists,
];

// Waves draw from the table by place, so its order counts.
// oxfmt-ignore
const roadRows = [
  // slug                 name              from      hp speed damage cool shards  send  scale  resists
  ['slime',               'Slime',             1,   3000,   7,   400,  12,   16,   40,  1.6,  { poison: 40 }],
  ['forest-slime-fighter', 'Forest Slime',     4,   7000,   7,   700,  12,   28,   68,  0.9,  { poison: 40, stun: 20 }],
  ['gray-wolf',           'Gray Wolf',         8,  12000,  13,   900,   9,   42,  104,  1.1,  { slow: 60 }],
  ['forest-slime-flower', 'Flowering Slime',  12,  18000,   6,  1100,  13,   54,  132,  0.96, { poison: 50, root: 30 }],
  ['treant',              'Treant',           16,  40000,   5,  1800,  16,   96,  240,  1,    { root: 70, poison: 40 }],
  ['aqua-wolf',           'Aqua Wolf',        20,  26000,  12,  1300,  10,   70,  176,  0.82, { slow: 50, stun: 30 }],
  ['aqua-slime-atk',      'Aqua Slime',       24,  30000,   9,  1400,  11,   78,  190,  1.3,  { stun: 70, poison: 30 }],
  ['treant-fighter',      'Elder Treant',     28,  55000,   6,  2200,  15,  130,  320,  0.64, { root: 70, slow: 30 }],
  ['werewolf',            'Werewolf',         34,  90000,  12,  3000,   8,  220, null,  0.55, { slow: 40, stun: 30 }],
  ['dryad-fighter',       'Dryad',            38,  70000,  10,  2400,  10,  170,  420,  0.57, { poison: 60 }],
  ['flowering-treant',    'Blossom Treant',   44, 110000,   5,  3200,  16,  240,  600,  0.9,  { root: 80, poison: 50 }],
  ['alpha-wolf',          'Alpha Wolf',       50, 130000,  14,  3400,   8,  280,  700,  0.97, { slow: 70, stun: 40 }],
  ['dryad-mage',          'Dryad Mage',       56, 150000,   9,  3800,  11,  330, null,  0.58, { stun: 60, poison: 40 }],
  ['mommy-bear',          'Mother Bear',      62, 190000,   8,  4600,  12,  400, null,  1.05, { slow: 40, root: 50 }],
  ['aqua-alpha-wolf',     'Tide Alpha',       68, 220000,  13,  5000,   9,  460, null,  0.73, { stun: 70, slow: 50 }],
  ['aqua-slime-boss',     'Great Slime',      74, 260000,   7,  5600,  13,  540, null,  0.78, { poison: 60, stun: 60 }],
  ['daddy-bear',          'Father Bear',      80, 320000,   8,  6400,  12,  640, null,  0.58, { slow: 50, root: 60, poison: 30 }],
] as const satisfies readonly MonsterRow[];

export type RoadMonsterSlug = (typeof roadRows)[number][0];
export type MonsterSlug = RoadMonsterSlug | 'bomber-slime' | 'zek-bear' | 'runner-wolf' | 'zek-wolf';

const resistNotes: Record<RoadMonsterSlug, string> = {
  slime: 'Slimes are mostly goo. Poison only half takes.',
  'forest-slime-fighter':
    'Forest slimes: goo with a grudge, and it floats — roots find nothing to hold. Poison half slides off.',
  'gray-wolf': 'Wolves do not do slow. Poison them, root them, but do not expect them to dawdle.',
  'forest-slime-flower': 'The flowering ones drink poison and put out buds. Hit them with something blunt.',
  treant: 'Treants are already rooted, thank you. Bring damage.',
  'aqua-wolf': 'River wolves are already wet and already cold. Bubbles and chill are wasted on them.',
  'aqua-slime-atk': 'Aqua slimes live in bubbles. Bubbling them is a compliment.',
  'treant-fighter': 'The elders walk on purpose. Rooting a tree has never once worked.',
  werewolf: 'Werewolves shrug off cold and bubbles both. Poison and roots still work.',
  'dryad-fighter': 'Dryads are half sap. Poison thins out in them; everything else lands fine.',
  'flowering-treant':
    'It is flowering. That is not a good sign. Roots hardly hold it, and half the poison is wasted.',
  'alpha-wolf': 'The alpha does not slow down and does not stay stunned. Kill it early or meet it late.',
  'dryad-mage': 'The mages talk their way out of bubbles. Roots still hold them, briefly.',
  'mommy-bear': 'Cold and roots only half take on her. She is, however, extremely poisonable.',
  'aqua-alpha-wolf': 'A tide alpha shrugs off cold and bubbles both. Bring poison and bring a lot of it.',
  'aqua-slime-boss': 'The great one is mostly water and entirely unimpressed. Roots and cold, then.',
  'daddy-bear': 'He shrugs off half of almost everything. There is no trick to this one, only damage.',
};

/** The animations of a monster's figure. */
interface Clips {
  readonly attackClip: string;
  readonly hitClip: string;
  readonly dieClip: string;
  /** Where it does not simply walk. */
  readonly walkClip?: string;
}

const usualClips: Clips = {
  attackClip: 'attack/melee/normal-attack',
  hitClip: 'defense/hit-by-normal',
  dieClip: 'defense/hit-die',
};

const ownClips: Partial<Record<RoadMonsterSlug, Partial<Clips>>> = {
  'aqua-slime-atk': { attackClip: 'attack/melee/normal-attack-01' },
  werewolf: { attackClip: 'attack/melee/bite-attack' },
  'dryad-mage': { attackClip: 'attack/ranged/cast-low', walkClip: 'action/idle/normal' },
};

export interface MonsterDef extends Clips {
  readonly slug: MonsterSlug;
  readonly name: string;
  /** The first wave in which it may be drawn. */
  readonly from: number;
  /** At wave 1. */
  readonly hp: number;
  /** Steps of progress in a tick. */
  readonly speed: number;
  /** What one bite takes. */
  readonly damage: number;
  /** Between two bites. */
  readonly cooldown: number;
  /** Moonshards for the kill. */
  readonly shards: number;
  /** Moonshards to send one over the fence. A monster without it cannot be sent. */
  readonly sendCost?: number;
  /** Of its figure. */
  readonly scale: number;
  /** The percent of each status that it shrugs off. */
  readonly resists: Resists;
  /** Roots find nothing to hold. */
  readonly flies?: boolean;
  readonly resistNote: string;
}

export const monsters: readonly MonsterDef[] = frozen(
  roadRows.map(([slug, name, from, hp, speed, damage, cooldown, shards, sendCost, scale, resists]) => ({
    slug,
    name: translate(name),
    from,
    hp,
    speed,
    damage,
    cooldown,
    shards,
    ...(sendCost !== null && { sendCost }),
    scale,
    resists,
    ...(slug === 'forest-slime-fighter' && { flies: true }),
    resistNote: translate(resistNotes[slug]),
    ...usualClips,
    ...ownClips[slug],
  })),
);

// Monsters that come by a rule of their own

export const bomberSlime: MonsterDef = frozen({
  slug: 'bomber-slime',
  name: translate('Bomber Slime'),
  from: 3,
  hp: 2500,
  speed: 5,
  damage: 0,
  cooldown: 12,
  shards: 30,
  scale: 1.6,
  resists: {},
  resistNote: translate('A bomber slime! If it reaches the crystal it blows up. Aim at it.'),
  attackClip: 'attack/ranged/goo-destruct',
  hitClip: usualClips.hitClip,
  dieClip: 'attack/ranged/goo-destruct',
});

/** The bomber of the grove. */
export const slowBomber: MonsterDef = frozen({ ...bomberSlime, speed: 3 });

export const bomberRules = frozen({
  /** Share of the crystal's full health that one takes by reaching it. */
  blastPct: 12,
  /** On the Coliseum. */
  waves: { from: 3, every: 4 },
  /** The bomb that a fallen one leaves, and what it takes from the monsters around it. */
  drop: { radius: 180, pct: 35, bossPct: 10, fuseTicks: 20 },
  /** What a blast takes from the hero. */
  hero: { radius: 180, pct: 30 },
  /** On the grove. */
  clearing: { from: 5, every: 3, twoFrom: 30, most: 2 },
});

export const zekBear: MonsterDef = frozen({
  slug: 'zek-bear',
  name: translate('ZEK Bear'),
  from: 41,
  hp: 210000,
  speed: 2,
  damage: 4500,
  cooldown: 12,
  shards: 120,
  scale: 1.05,
  resists: { slow: 40, root: 50 },
  resistNote: translate('A ZEK bear! Bring it down before its time runs out, or it gets away.'),
  ...usualClips,
});

/** It leaves after `seconds`, and a bite takes a share of the hero's full health. */
export const zekBearRules = frozen({ seconds: 45, heroBitePct: 30 });

export const runnerWolf: MonsterDef = frozen({
  slug: 'runner-wolf',
  name: translate('Runner Wolf'),
  from: 7,
  hp: 20000,
  speed: 16,
  damage: 0,
  cooldown: 9,
  shards: 40,
  scale: 1.1,
  resists: { slow: 40 },
  resistNote: translate('A runner! It carries dust. Bring it down before it reaches the small door.'),
  ...usualClips,
});

export const runnerRules = frozen({
  /** Dust for the kill. */
  dust: 25,
  /** The lane on which runners walk. */
  road: 1,
  waves: { from: 7, every: 5 },
});

export const zekWolf: MonsterDef = frozen({
  ...runnerWolf,
  slug: 'zek-wolf',
  name: translate('ZEK Wolf'),
  from: 41,
  hp: 39000,
  speed: 11,
  resistNote: translate('A ZEK wolf! Bring it down before it reaches the small door.'),
});

/** What a boss has over others of its kind; `resistPct` is added to each of its resists. */
export const bossRules = frozen({ hpMult: 6, damageMult: 2, shardsMult: 6, resistPct: 40, scale: 2.5 });

// Monsters sent over the fence

/** What raid talents can add to a sent monster. Summed and hashed in this order. */
export const raidKinds = [
  'raid',
  'venom',
  'wither',
  'sunder',
  'brawn',
  'hardy',
  'swift',
  'ward',
  'thrift',
  'deny',
  'relentless',
] as const;
export type RaidKind = (typeof raidKinds)[number];

/** The most that talents may add of each kind. */
export const raidCaps: Readonly<Record<RaidKind, number>> = frozen({
  raid: pvpRules.bite,
  venom: 50,
  wither: 40,
  sunder: 50,
  brawn: 16,
  hardy: 20,
  swift: 8,
  ward: 20,
  thrift: 20,
  deny: 40,
  relentless: 1,
});

/** `lever` is what the family's talents add to. */
export const monsterFamilies = frozen({
  slime: { name: 'slimes', lever: 'venom' },
  wolf: { name: 'wolves', lever: 'swift' },
  treant: { name: 'treants', lever: 'wither' },
} satisfies Record<string, { name: string; lever: RaidKind }>);
export type MonsterFamily = keyof typeof monsterFamilies;

const families = new Map<string, MonsterFamily>([
  ['slime', 'slime'],
  ['forest-slime-fighter', 'slime'],
  ['forest-slime-flower', 'slime'],
  ['aqua-slime-atk', 'slime'],
  ['gray-wolf', 'wolf'],
  ['aqua-wolf', 'wolf'],
  ['alpha-wolf', 'wolf'],
  ['treant', 'treant'],
  ['treant-fighter', 'treant'],
  ['flowering-treant', 'treant'],
  ['dryad-fighter', 'treant'],
]);

/** Only monsters that can be sent belong to a family. */
export function monsterFamilyOf(slug: string): MonsterFamily | undefined {
  return families.get(slug);
}

export function familyName(family: MonsterFamily): string {
  return translate(monsterFamilies[family].name);
}
