// The feats of one run that a village remembers, and the titles that some of them give.
import { translate, type TextValues } from '../../i18n/translate.ts';
import { classes, type CreatureClass } from './creature.ts';
import { frozen } from './frozen.ts';
import { weekIllClass, weekOmens, worldKnob, type OmenStat, type WorldKnob } from './omens.ts';
import { topCreatureLevel, topCrystalLevel, topHeroLevel } from './top-levels.ts';

/** What a deed is judged by, at the end of a run. */
export interface RunSummary {
  /** The waves held. */
  readonly wave: number;
  /**
   * Only `cull` reads this, and it needs 1000.
   */
  readonly kills: number;
  /**
   * Ten ticks make a second, so `marathon` needs 36,000 of them.
   */
  readonly ticks: number;
  /** Below 0 in a run without omens. */
  readonly week: number;
  readonly feats: Readonly<RunFeats>;
}

/**
 * Writable here, while `RunSummary` holds it as `Readonly`. Several deeds are won by a field that
 * stayed at 0, so a counter that starts higher would lose them.
 */
export interface RunFeats {
  /**
   * At most 1 wins `unlevelled` and `bare`, so a run that placed nobody passes too.
   */
  maxTowerLevel: number;
  /**
   * Read in three ways: exactly 1 for `alone`, up to 3 (0 included) for `sparse`, at least 10 for
   * `swarm`.
   */
  towersPlaced: number;
  /** Every class that was placed, as a class mask. */
  classes: number;
  totemsStood: number;
  heroDeaths: number;
  heroLevel: number;
  abilitiesCast: number;
  berriesEaten: number;
  bossesFelled: number;
  sold: number;
  rushed: number;
  crystalHits: number;
  /**
   * 0 and 1 both count as untouched for `plain-core`.
   */
  crystalLevel: number;
  shardsEarned: number;
  /**
   * `hoard` reads this and `harvest` reads `shardsEarned`, so a run can win one without the other.
   */
  shardsPeak: number;
}

// Class masks: a bit for each class, in the order of `classes`

export function classBit(cls: CreatureClass): number {
  // The first class gets 1, the third 4. Reordering `classes` changes the meaning of every mask
  // already made.
  return 1 << classes.indexOf(cls);
}

export function hasClassBit(mask: number, cls: CreatureClass): boolean {
  // The result of `&` is the bit itself, not 1: mask 5 with bit 4 gives 4. Hence the comparison
  // with 0.
  return (mask & classBit(cls)) !== 0;
}

export function classCount(mask: number): number {
  // Walks the known classes instead of the bits, so a bit beyond the list counts nothing. With six
  // classes, mask 63 gives 6.
  return classes.filter((cls) => hasClassBit(mask, cls)).length;
}

// The deeds

export const DEED_POINTS = frozen({ REACHED: 10, DONE: 25, HARD: 50, HARDEST: 100, LEGEND: 150 });

export const deedWaves = frozen({ early: 10, mid: 20, deep: 25, long: 30, deeper: 40, far: 50 });

/**
 * Used by the condition of `hoard` and by its blurb. `harvest` has a figure of its own, which a
 * change here leaves alone.
 */
export const hoardShards = 20_000;

const totemSlots = 4;
const fullBench = 10;
/**
 * In ticks: 60 minutes of 60 seconds, at 10 ticks a second.
 */
const hour = 36_000;

/**
 * Has no part in how a deed is won; it is only carried over to `Deed`.
 */
export type DeedGroup = 'road' | 'hard' | 'crystal' | 'hero' | 'purse' | 'forest';

/**
 * One line of the table. `and` gets the feats first because many conditions need nothing else;
 * those that judge kills, ticks or the week take the run as second argument. The `as const
 * satisfies` at the end of the table checks each row against this type and still keeps the literal
 * ids.
 */
type DeedRow = readonly [
  id: string,
  name: string,
  group: DeedGroup,
  points: number,
  icon: string,
  /** The wave that has to be held, or 0. */
  wave: number,
  /** What else has to be true. */
  and: (feats: RunFeats, run: RunSummary) => boolean,
];

const { REACHED, DONE, HARD, HARDEST, LEGEND } = DEED_POINTS;
const { early, mid, deep, long, deeper, far } = deedWaves;
/**
 * For rows in which the wave is the whole condition, since each row must have a function.
 */
const nothingElse = () => true;

// oxfmt-ignore
const rows = [
  // id           name                      group      points   icon      wave    and
  ['held-early',  'The Line Holds',         'road',    REACHED, 'town',   early,  nothingElse],
  ['held-mid',    'Past The Second Horn',   'road',    DONE,    'town',   mid,    nothingElse],
  ['held-long',   'The Long Watch',         'road',    HARD,    'town',   long,   nothingElse],
  ['held-deeper', 'Deep Water',             'road',    HARDEST, 'town',   deeper, nothingElse],
  ['held-far',    'Nothing Left To Send',   'road',    LEGEND,  'damage', far,    nothingElse],
  ['cull',        'A Thousand Walked In',   'road',    DONE,    'damage', 0,      (_, run) => run.kills >= 1000],
  ['bosses',      'Five Big Ones',          'road',    DONE,    'hero',   0,      (did) => did.bossesFelled >= 5],
  ['marathon',    'The Long Night',         'road',    HARD,    'rapid',  0,      (_, run) => run.ticks >= hour],
  ['unlevelled',  'As They Came',           'hard',    LEGEND,  'rate',   long,   (did) => did.maxTowerLevel <= 1],
  ['alone',       'One Ombrel',             'hard',    HARD,    'damage', early,  (did) => did.towersPlaced === 1],
  ['sparse',      'A Thin Watch',           'hard',    DONE,    'crit',   mid,    (did) => did.towersPlaced <= 3],
  ['stoneless',   'No Totems',              'hard',    HARD,    'range',  mid,    (did) => did.totemsStood === 0],
  ['onefold',     'One Class',              'hard',    HARD,    'poison', deep,   (did) => classCount(did.classes) === 1],
  ['sixfold',     'All Six',                'hard',    DONE,    'splash', deep,   (did) => classCount(did.classes) === 6],
  ['unfallen',    'Never Fell',             'hard',    HARD,    'heal',   mid,    (did) => did.heroDeaths === 0],
  ['unsold',      'Nothing Wasted',         'hard',    DONE,    'shards', long,   (did) => did.sold === 0],
  ['impatient',   'The Impatient',          'hard',    HARD,    'slow',   mid,    (did) => did.rushed >= 15],
  ['bare',        'Bare Handed',            'hard',    LEGEND,  'range',  mid,    (did) => did.totemsStood === 0 && did.maxTowerLevel <= 1],
  ['topped',      'As Far As It Goes',      'hard',    REACHED, 'crit',   0,      (did) => did.maxTowerLevel >= topCreatureLevel],
  ['full-house',  'Every Totem Standing',   'hard',    DONE,    'shield', deep,   (did) => did.totemsStood >= totemSlots],
  ['swarm',       'A Full Bench',           'hard',    REACHED, 'splash', 0,      (did) => did.towersPlaced >= fullBench],
  ['purist',      'No Help At All',         'hard',    HARD,    'root',   mid,    (did) => did.berriesEaten === 0 && did.abilitiesCast === 0],
  ['crystal-max', 'A Bright Core',          'crystal', DONE,    'town',   0,      (did) => did.crystalLevel >= topCrystalLevel],
  ['unbitten',    'Not One Bite',           'crystal', DONE,    'shield', 15,     (did) => did.crystalHits === 0],
  ['plain-core',  'As The Shaman Left It',  'crystal', HARDEST, 'heal',   deep,   (did) => did.crystalLevel <= 1],
  ['veteran',     'Nothing Left To Learn',  'hero',    HARD,    'rate',   0,      (did) => did.heroLevel >= topHeroLevel],
  ['gatherer',    'Twenty Berries',         'hero',    REACHED, 'heal',   0,      (did) => did.berriesEaten >= 20],
  ['spellbound',  'Fifty Times Over',       'hero',    REACHED, 'stun',   0,      (did) => did.abilitiesCast >= 50],
  ['harvest',     'A Good Season',          'purse',   DONE,    'shards', 0,      (did) => did.shardsEarned >= 20_000],
  ['hoard',       'A Full Purse',           'purse',   HARD,    'rate',   0,      (did) => did.shardsPeak >= hoardShards],
  ['shoestring',  'On A Shoestring',        'purse',   HARD,    'shards', mid,    (did) => did.shardsEarned < 5000],
  ['hurried',     'Against The Rush',       'forest',  HARD,    'slow',   deep,   (_, run) => weekPct(run, 'hordeSpeed') > 0],
  ['horned',      'Out Of Turn',            'forest',  HARDEST, 'damage', long,   (_, run) => weekPct(run, 'bossChance') > 0],
  ['lean',        'Thin Pickings',          'forest',  HARD,    'shards', deep,   (_, run) => weekPct(run, 'shards') < 0],
  ['spite',       'In Spite Of It',         'forest',  HARDEST, 'poison', mid,    fieldedIllClass],
] as const satisfies readonly DeedRow[];

/**
 * The union of the literal ids in the table. As `blurbs` is a full record over it, a new row
 * without a blurb does not compile, while a title may be left out.
 */
export type DeedId = (typeof rows)[number][0];

/** A run without omens earns no deed of the forest. */
function weekPct({ week }: RunSummary, knob: WorldKnob): number {
  // 0 fails both comparisons made in the table, `> 0` and `< 0`, so `hurried`, `horned` and `lean`
  // are all out of reach without omens.
  return week < 0 ? 0 : worldKnob(weekOmens(week), knob);
}

/**
 * Has to stay a function declaration: the table above names it while the module loads, and a
 * `const` down here would not be initialised by then.
 */
function fieldedIllClass(feats: RunFeats, { week }: RunSummary): boolean {
  // Undefined in a run without omens and also in a week that punishes no class; either way the
  // deed is not won.
  const cls = week < 0 ? undefined : weekIllClass(week);
  // One placed creature of the class is enough, whatever else was fielded.
  return cls !== undefined && hasClassBit(feats.classes, cls);
}

export interface TitleBuff {
  readonly stat: OmenStat;
  readonly pct: number;
}

/**
 * Deeds without an entry give no title. The 8 percent buffs belong to deeds worth 100 or 150
 * points, though `horned` gives 5 for its 100.
 */
const titleRows: Partial<Record<DeedId, readonly [name: string, stat: OmenStat, pct: number]>> = {
  'held-far': ['the Unbroken', 'damage', 8],
  unlevelled: ['the Unlevelled', 'rate', 8],
  alone: ['the Lone Hand', 'damage', 5],
  stoneless: ['the Totemless', 'range', 5],
  onefold: ['the Single-Minded', 'poison', 5],
  unfallen: ['the Unfallen', 'mend', 5],
  impatient: ['the Impatient', 'slow', 5],
  bare: ['the Bare-Handed', 'range', 8],
  'plain-core': ['the Plain-Cored', 'mend', 8],
  veteran: ['the Veteran', 'rate', 5],
  hoard: ['the Unspent', 'rate', 5],
  horned: ['the Horn-Deaf', 'damage', 5],
  spite: ['the Contrary', 'poison', 8],
};

/** How each deed is earned. {wave} is the wave it has to be held to. */
const blurbs: Record<DeedId, string> = {
  'held-early': 'Hold to wave {wave}, which is the first wave that brings a boss.',
  'held-mid': 'Hold to wave {wave}, by which point the road has brought two bosses and does not stop to ask.',
  'held-long': 'Hold to wave {wave}. Most villages that get here got here with a plan.',
  'held-deeper':
    'Hold to wave {wave}, where what walks out of the forest stopped being a wave and became a queue.',
  'held-far': 'Hold to wave {wave}. There is no trick left at this depth, only a Watch that was built right.',
  cull: 'Put down a thousand monsters in a single run.',
  bosses: 'Fell five bosses in a single run.',
  marathon: 'Hold one road for an hour without the crystal falling.',
  unlevelled: 'Hold to wave {wave} with nobody on the stumps above level 1.',
  alone: 'Hold to wave {wave} having placed exactly one Ombrel.',
  sparse: 'Hold to wave {wave} having placed no more than three Ombrels.',
  stoneless: 'Hold to wave {wave} without raising a totem.',
  onefold: 'Hold to wave {wave} fielding a single class.',
  sixfold: 'Hold to wave {wave} having fielded every class.',
  unfallen: 'Hold to wave {wave} without the hero going down once.',
  unsold: 'Hold to wave {wave} without selling an Ombrel.',
  impatient: 'Hold to wave {wave} having called fifteen waves early.',
  bare: 'Hold to wave {wave} with no totems raised and nobody on the stumps above level 1.',
  topped: 'Take an Ombrel all the way to level {level}.',
  'full-house': 'Hold to wave {wave} with all {stones} totem slots filled.',
  swarm: 'Place {n} Ombrels in a single run.',
  purist: 'Hold to wave {wave} without eating a berry or casting an ability.',
  'crystal-max': 'Take the crystal to level {level}.',
  unbitten: 'Hold to wave {wave} without anything reaching the crystal.',
  'plain-core': 'Hold to wave {wave} without spending a shard on the crystal.',
  veteran: 'Take the hero to level {level}.',
  gatherer: 'Eat twenty berries in a single run.',
  spellbound: "Cast the hero's ability fifty times in a single run.",
  harvest: 'Earn twenty thousand moonshards in a single run.',
  hoard: "Hold {n} moonshards in the purse at once. Earning them is the road's doing; keeping them is yours.",
  shoestring: 'Hold to wave {wave} having earned under five thousand moonshards.',
  hurried: 'Hold to wave {wave} in a week the forest walks faster than it should.',
  horned: 'Hold to wave {wave} in a week bosses arrive on waves that were not owed one.',
  lean: 'Hold to wave {wave} in a week the forest pays less for every kill.',
  spite: 'Hold to wave {wave} fielding the very class the week is punishing.',
};

/**
 * What a blurb needs besides {wave}, taken from the constants that the conditions use, so text and
 * rule change together. Other blurbs spell their number out, like the fifteen waves of
 * `impatient`, and have to be edited by hand when the limit moves.
 */
const blurbValues: Partial<Record<DeedId, TextValues>> = {
  topped: { level: topCreatureLevel },
  'full-house': { stones: totemSlots },
  swarm: { n: fullBench },
  'crystal-max': { level: topCrystalLevel },
  veteran: { level: topHeroLevel },
  hoard: { n: hoardShards },
};

export interface Deed {
  readonly id: DeedId;
  readonly name: string;
  readonly group: DeedGroup;
  readonly points: number;
  readonly icon: string;
  /**
   * The key is missing altogether on a deed that gives no title.
   */
  readonly title?: { readonly name: string; readonly buff: TitleBuff };
  readonly blurb: string;
  readonly won: (run: RunSummary) => boolean;
}

/**
 * Built once, while the module loads, in the order of the rows. Names and blurbs are translated at
 * that moment and then kept.
 */
export const deeds: readonly Deed[] = frozen(
  rows.map(([id, name, group, points, icon, wave, and]) => {
    // Undefined for a deed without a title. Spreading that below adds no key, which is how
    // `titles` tells the two apart.
    const title = titleRows[id];
    return {
      id,
      name: translate(name),
      group,
      points,
      icon,
      ...(title && { title: { name: translate(title[0]), buff: { stat: title[1], pct: title[2] } } }),
      blurb: translate(blurbs[id], { wave, ...blurbValues[id] }),
      // The wave comes first, and `and` is asked only once it is held: `sixfold` is lost at wave
      // 24 even with mask 63. A row with wave 0 depends on `and` alone. As the check is `>=`, a
      // run to wave 50 also wins the deeds for 10, 20, 30 and 40.
      won: (run: RunSummary) => run.wave >= wave && and(run.feats, run),
    };
  }),
);

/**
 * Keyed by plain strings, so that ids which may not be deeds can be looked up. It must stand above
 * `deedTotal`, whose call to `deedPoints` reads it during loading.
 */
const byId = new Map<string, Deed>(deeds.map((deed) => [deed.id, deed]));

/**
 * Undefined for an unknown id, which `deedPoints` and `titleBuff` both turn into 0.
 */
export function deedById(id: string): Deed | undefined {
  return byId.get(id);
}

/** The points of all deeds. */
export const deedTotal = deedPoints(deeds.map((deed) => deed.id));

/** Unknown ids count nothing. */
export function deedPoints(ids: readonly string[]): number {
  // An id given twice is paid twice: `bare` listed two times makes 300. Pass each id once.
  return ids.reduce((sum, id) => sum + (deedById(id)?.points ?? 0), 0);
}

// Titles. A title goes by the id of the deed that gives it.

export interface Title {
  /**
   * The id of the deed itself, so `titleBuff` finds the buff through `deedById`.
   */
  readonly id: DeedId;
  readonly name: string;
  readonly buff: TitleBuff;
}

/**
 * An empty array drops a deed without a title, the others are flattened to id, name and buff. The
 * order stays that of `deeds`.
 */
export const titles: readonly Title[] = frozen(
  deeds.flatMap(({ id, title }) => (title ? [{ id, ...title }] : [])),
);

/** The percent that a worn title adds to a stat. */
export function titleBuff(titleId: string | undefined, stat: OmenStat): number {
  // No title worn, an unknown id and a deed without a title all end as undefined, which equals no
  // stat and gives 0. So does a title for another stat: `held-far` asked for `rate`.
  const buff = titleId === undefined ? undefined : deedById(titleId)?.title?.buff;
  return buff?.stat === stat ? buff.pct : 0;
}
