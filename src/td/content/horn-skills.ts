// What the hero's horn does when it is used. The simulation holds the effects themselves.
import { translate } from '../../i18n/translate.ts';
import { classes, type CreatureClass } from './creature.ts';
import { frozen } from './frozen.ts';
import { partName } from './part-names.ts';

/**
 * Lowest first, and that order carries through to `hornSkillIds`. The `as const` keeps the numbers
 * as literal types, so a tier added here also demands a cost in `hornTierCost` and a row for each
 * class in the skill table before the file type-checks.
 */
export const hornTiers = [2, 4, 6, 8, 10, 12] as const;
export type HornTier = (typeof hornTiers)[number];
/**
 * Every pairing of a class with a tier, such as `bug-6`. As the key of the skill table it makes a
 * missing or misspelt row a type error.
 */
export type HornSkillId = `${CreatureClass}-${HornTier}`;

/**
 * One finished skill, ready to show: the texts have been through `translate`, the horn's name is
 * already in place, and `cost` has any override applied.
 */
export interface HornSkill {
  id: HornSkillId;
  cls: CreatureClass;
  /** The value of the horn that gives the skill. */
  tier: HornTier;
  /** What that horn is called. */
  part: string;
  name: string;
  blurb: string;
  /** In the hero's energy, of which it starts with 100. */
  cost: number;
}

// In a name, {name} stands for the horn.
// oxfmt-ignore
const hornSkillTable: Readonly<Record<HornSkillId, readonly [name: string, blurb: string]>> = {
  'beast-2':    ['Cheap Shot',        'Four times the damage to the nearest monster, which was looking the other way.'],
  'beast-4':    ['Spite',             'Five times the damage to the nearest monster, and half as much again if it is also the one furthest down the road. It should not have hurried.'],
  'beast-6':    ['The Whole {name}',  "Three times the damage to everything in reach, and the hero's next three bites need no wind-up."],
  'beast-8':    ['Skewer',            'Nine times the damage to one monster. If that finishes it, the hit carries on to the next one in the lane.'],
  'beast-10':   ['Two Cuts',          'One each for the two nearest, at five times the damage. For four seconds both of them take a fifth more from every hit.'],
  'beast-12':   ['The Long Draw',     'Twenty-six times the damage to the nearest monster. If it lands, it costs the hero a twelfth of its own health.'],
  'bird-2':     ['Shell Burst',       'Everything in reach is hit and pushed back up the road, with egg on it.'],
  'bird-4':     ['{name} Let Go',     'Two and a half hits on everything in reach. The three nearest are thrown a long way back and have to walk it again.'],
  'bird-6':     ['{name} at Dawn',    'Two and a half hits on everything in reach, which is shoved hard back up the road and stays slow until it is properly awake.'],
  'bird-8':     ['Stoop',             'The hero dives at the monster furthest down the road: four times the damage to it, even from too far off, and twice to anything it lands among.'],
  'bird-10':    ['{name}',            'Every monster on the road backs away from the noise. Those in reach are hit three times over as well.'],
  'bird-12':    ['Loose {name}',      'Three spears come off it, for the three monsters furthest down the road: six times the damage each, straight through armour.'],
  'aquatic-2':  ['Undertow',          'A hit on everything in reach, which for the next six seconds does not so much walk as wade.'],
  'aquatic-4':  ['{name}',            'A shell closes over the crystal and takes the next damage, up to a sixth of its health. Everything in reach is held a moment, hit, and left cold for four seconds.'],
  'aquatic-6':  ['{name}',            'Everything in reach is hit and stands staring at the lamp for four and a half seconds, taking more from everything while it looks.'],
  'aquatic-8':  ['{name}',            "An anemone settles in the hero's lane for eighteen seconds. Anything near it barely walks and takes more from every hit."],
  'aquatic-10': ['{name} Underfoot',  'Everything in reach stops for four seconds, on one leg, and is hit twice over. The crystal gets a shell worth a fifth of its health.'],
  'aquatic-12': ['{name}',            'Every monster on the road stops for four seconds to let it past, though bosses recover sooner. Those in reach are hit twice over.'],
  'bug-2':      ['{name}',            'Six doses of poison and a hit for everything in reach. The smell is extra.'],
  'bug-4':      ['{name}',            'Five doses of poison and a hit on everything in reach, which then itches for seven seconds and takes much more from every hit.'],
  'bug-6':      ['{name}',            'Everything in reach turns and runs back up the road for six seconds, biting nothing. Hitting it does not change its mind.'],
  'bug-8':      ['{name}',            'Two bites for everything in reach, and its armour comes off for six seconds, if another village gave it any.'],
  'bug-10':     ['{name}',            'Four doses of poison and a hit on everything in reach. While it burns, the crystal gets back a tenth of its health.'],
  'bug-12':     ['{name}',            'Three leaf bugs settle across the road and poison whatever comes near for eighteen seconds. The harder the hero hits, the worse they are.'],
  'plant-2':    ['{name}',            'The two nearest monsters are hit and rooted to the spot for four and a half seconds. It does not wash off.'],
  'plant-4':    ['{name}',            'Everything in reach is hit and rooted for five seconds. Rooted monsters still bite, so mind your fingers.'],
  'plant-6':    ['{name}',            'Everything in reach is hit hard and rooted for five seconds, and the crystal is mended by a sixth.'],
  'plant-8':    ['{name} in the Bed', 'Wakes every Ombrel that a berry put to sleep and mends the crystal by a third. Everything in reach is hit twice over and rooted for five seconds.'],
  'plant-10':   ['{name}',            "A cactus stands in the hero's lane for sixteen seconds and thorns whatever comes near, with a share of the hero's own hit. Do not water it."],
  'plant-12':   ['{name}',            'The four nearest have a taste and sleep for ten seconds. The Watch leaves them be; splash and the hero wake them early, and weaker. Everything else in reach is hit twice over, and the crystal is mended by half.'],
  'reptile-2':  ['{name}',            'A hit on everything in reach, and a deep chill that stays in the bones for six seconds.'],
  'reptile-4':  ['{name}',            'Six times the damage to the nearest monster. Armour counts as a door.'],
  'reptile-6':  ['{name}',            'Two heavy chills and a hit on everything in reach, which is then marked, so that the cold hurts it still more.'],
  'reptile-8':  ['{name}',            'The hero digs in for fourteen seconds and takes far less. Of the three nearest monsters, those that got past it are hauled back and hit.'],
  'reptile-10': ['{name}',            'Three hits on everything in reach, and its armour is bitten off for six seconds, if another village gave it any.'],
  'reptile-12': ['{name}',            'For twenty seconds the hero takes far less, anything that bites it is stunned, and the ground around it freezes. It is a rock.'],
};

/**
 * All of these stay under the 100 energy a hero starts with, so even a tier 12 skill can be paid
 * for at once, with 5 left over. The tier 6 entry is also the answer of `hornSkillCost` for an id
 * it does not know.
 */
export const hornTierCost: Readonly<Record<HornTier, number>> = frozen({
  2: 30,
  4: 40,
  6: 55,
  8: 65,
  10: 80,
  12: 95,
});

/**
 * These replace the tier's cost and are not added to it: `bird-2` costs 50 where other tier 2
 * skills cost 30, and `bird-4` costs 75 in place of 40, the same as `bird-6`.
 */
export const hornCostOverrides: Readonly<Partial<Record<HornSkillId, number>>> = frozen({
  'bird-2': 50,
  'bird-4': 75,
  'bird-6': 75,
});

/** Ticks before another use, for the few skills that need a rest. */
const hornCooldowns = new Map<string, number>([
  ['bird-10', 100],
  ['bug-6', 120],
]);

/**
 * Runs while the module loads. `buildHornSkill` can be called above its declaration because
 * functions are hoisted, but the skill table and both cost tables are constants and have to stay
 * above this line, or loading throws. Classes form the outer loop and tiers the inner one, which
 * gives the order of the ids.
 */
const skillList = classes.flatMap((cls) => hornTiers.map((tier) => buildHornSkill(cls, tier)));

/**
 * Keyed by plain `string` so that an id from anywhere can be looked up. A Map has no inherited
 * keys, so `constructor` finds nothing here, as it would not in a plain object. It keeps insertion
 * order, which `hornSkills` takes over.
 */
const skillById = new Map<string, HornSkill>(skillList.map((skill) => [skill.id, skill]));

/** Class by class, the weakest first. */
export const hornSkillIds: readonly HornSkillId[] = frozen(skillList.map((skill) => skill.id));

/** By id, in the order of `hornSkillIds`. */
export const hornSkills = frozen(Object.fromEntries(skillById) as Readonly<Record<HornSkillId, HornSkill>>);

/** The skill of a horn; a hero without one has the tier 6 of its body's class. */
export function hornSkillId(
  cls: CreatureClass | undefined,
  tier: number | undefined,
  bodyClass: CreatureClass,
): HornSkillId {
  // Class and tier fall back separately. With body class `bug`, no horn at all gives `bug-6`, a
  // `bird` horn with tier 7 gives `bird-6`, and tier 10 without a class gives `bug-10`. Searching
  // the list, and not just testing the number, also narrows it to a `HornTier`, so the result is
  // an id that has a skill.
  return `${cls ?? bodyClass}-${hornTiers.find((known) => known === tier) ?? 6}`;
}

export function hornSkillById(id: string): HornSkill | undefined {
  // Undefined for an unknown id, which `hornSkillCost` relies on for its fallback.
  return skillById.get(id);
}

export function hornSkillCost(id: string): number {
  // An unknown id costs 55, the tier 6 price, and not zero, so a bad id does not make a free
  // skill.
  return hornSkillById(id)?.cost ?? hornTierCost[6];
}

export function hornCooldown(id: string): number {
  // Zero means no rest between uses, and an unknown id gets the same answer as a skill that is
  // simply not listed.
  return hornCooldowns.get(id) ?? 0;
}

/**
 * Called once for each class and tier during loading, so the texts are translated then and not
 * again when a skill is looked up.
 */
function buildHornSkill(cls: CreatureClass, tier: HornTier): HornSkill {
  const id: HornSkillId = `${cls}-${tier}`;
  const [name, blurb] = hornSkillTable[id];
  // The fallback word goes into the name as well as into `part`: without a part name, `Loose
  // {name}` would be filled in with `horn`.
  const part = partName(cls, 'horn', tier) ?? 'horn';
  // The name goes to `translate` with `{name}` still in it and the part as its value, so a
  // translation can put the horn wherever its grammar needs it. Blurbs have no placeholder and
  // pass no values. The `??` in the cost would let an override of 0 stand, where `||` would drop
  // it.
  return {
    id,
    cls,
    tier,
    part,
    name: translate(name, { name: part }),
    blurb: translate(blurb),
    cost: hornCostOverrides[id] ?? hornTierCost[tier],
  };
}
