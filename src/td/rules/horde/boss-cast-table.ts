// Which boss casts what, how often and for how long.
export type CastKind = 'kill' | 'freeze' | 'poison' | 'root' | 'snuff';
/** Which effect the views draw for it. */
export type CastLook = 'claw' | 'ice' | 'roots' | 'spores' | 'rocks' | 'goo' | 'snuff';

export interface BossCast {
  kind: CastKind;
  look: CastLook;
  /** Ticks from one cast to the next, and from the boss's coming to the first. */
  every: number;
  first: number;
  /** The most towers it marks. */
  targets: number;
  windup: number;
  lasts: number;
  /** How much weaker it leaves a tower. */
  pct: number;
}

type Row = readonly [string, CastKind, CastLook, ...numbers: number[]];

// oxfmt-ignore
const rows: readonly Row[] = [
  // monster             cast      look      every first targets windup lasts pct
  ['gray-wolf',         'kill',   'claw',    220,  60,  1, 18],
  ['aqua-wolf',         'freeze', 'ice',     150,  50,  2, 15,  70],
  ['alpha-wolf',        'poison', 'claw',    140,  50,  2, 15,  80, 30],
  ['aqua-alpha-wolf',   'freeze', 'ice',     160,  50,  3, 15,  90],
  ['treant',            'root',   'roots',   160,  60,  2, 18,  60],
  ['treant-fighter',    'root',   'roots',   160,  60,  3, 18,  60],
  ['flowering-treant',  'root',   'roots',   160,  60,  3, 18,  70],
  ['dryad-fighter',     'poison', 'spores',  180,  60,  3, 18, 100, 25],
  ['dryad-mage',        'poison', 'spores',  170,  60,  3, 18, 100, 30],
  ['mommy-bear',        'freeze', 'rocks',   160,  60,  2, 18,  60],
  ['daddy-bear',        'kill',   'rocks',   250,  80,  2, 20],
  ['aqua-slime-boss',   'poison', 'goo',     140,  50,  2, 15,  60, 20],
  ['werewolf',          'kill',   'claw',    220,  60,  2, 18],
  ['werewolf',          'snuff',  'snuff',   180, 110,  0, 12],
];

const castsByMonster = new Map<string, BossCast[]>();
for (const [slug, kind, look, every = 0, first = 0, targets = 0, windup = 0, lasts = 0, pct = 0] of rows) {
  const casts = castsByMonster.get(slug) ?? [];
  casts.push({ kind, look, every, first, targets, windup, lasts, pct });
  castsByMonster.set(slug, casts);
}

const none: readonly BossCast[] = [];

export function bossCastsOf(slug: string): readonly BossCast[] {
  return castsByMonster.get(slug) ?? none;
}

/** The share of its pause that a hurt boss goes without. */
export const hurtBossHastePct = 30;

/** A boss below half its health casts more often. */
export function castEvery(cast: BossCast, hp: number, maxHp: number): number {
  return hp * 2 <= maxHp ? Math.floor((cast.every * (100 - hurtBossHastePct)) / 100) : cast.every;
}
