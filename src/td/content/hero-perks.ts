// What the hero's parts are good for besides looks: perks that open slot by slot as it levels up, and the friends
// that a few parts call.
import { oneDecimal, translate } from '../../i18n/translate.ts';
import { allParts, classes, perkKey, type CreatureClass, type CreaturePart, type Slot } from './creature.ts';
import { showHundredths, ticksPerSecond } from './display.ts';
import { frozen } from './frozen.ts';
import { partName } from './part-names.ts';

export const tailLevel = 25;

/** How long the hero stands still for a bite. While the button is held, the next bite waits for that, too. */
export const swingTicks = 6;

/** From which hero level a slot's part counts. Horn and tail are used by the player, the others simply work. */
export const heroSlotUnlocks = frozen([
  { slot: 'horn', level: 1, active: true },
  { slot: 'eyes', level: 5, active: false },
  { slot: 'ears', level: 10, active: false },
  { slot: 'back', level: 15, active: false },
  { slot: 'mouth', level: 20, active: false },
  { slot: 'tail', level: tailLevel, active: true },
]);

// Kinds of perk

/** Used by the player. Only tails carry them. */
export const activePerkKinds = [
  'strike',
  'volley',
  'hold',
  'rot',
  'mendburst',
  'bulwark',
  'chillburst',
] as const;
export type ActivePerkKind = (typeof activePerkKinds)[number];

export type PerkKind =
  | 'bite'
  | 'swift'
  | 'reach'
  | 'keen'
  | 'bleed'
  | 'chill'
  | 'numb'
  | 'snare'
  | 'thorns'
  | 'guard'
  | 'ward'
  | 'mend'
  | 'execute'
  | 'summon'
  | ActivePerkKind;

// What a perk gives for each tier of its part: percent, points, ticks or, for the larger ones, hundredths of a
// health point.
// oxfmt-ignore
const perkRows: Readonly<Record<PerkKind, readonly [perTier: number, name: string, blurb: string]>> = {
  bite:       [   7, 'Heavier bite',          'It suits a hero that would rather not leave everything to the Watch.'],
  swift:      [   5, 'Quicker bite',          'Whatever else its bites leave behind, it leaves more of that too.'],
  reach:      [   6, 'Longer reach',          'The point is to bite the thing before it is close enough to bite back.'],
  keen:       [   2, 'Keen eye',              'A critical counts as two bites, and this makes them less of an accident.'],
  bleed:      [  35, 'Bleeding wounds',       'Big things die of it on the way, which saves everybody a conversation.'],
  chill:      [   3, 'Cold bite',             'A slow monster spends longer in front of the Watch, and the Watch has plans for the time.'],
  numb:       [   2, 'Numbing bite',          'A senseless monster neither walks nor bites, and every hit on it counts for more.'],
  snare:      [   3, 'Snaring bite',          'It is for the one about to get past, unless that one floats, in which case shout.'],
  thorns:     [ 120, 'Thorns',                'This is for a hero that stands in the middle of the road and will not be talked out of it.'],
  guard:      [   2, 'Plate',                 'No road was ever held by a hero lying on it.'],
  ward:       [ 250, 'A ward on the crystal', 'One always slips through, and this is for that one.'],
  mend:       [  40, 'A kill that mends',     'Let the hero have the last bite and the crystal gets some of its light back.'],
  execute:    [   8, 'Finisher',              'The Watch does the long part, and the hero comes by at the end to be seen.'],
  summon:     [1500, 'Calls a friend',        'It stands in a lane in front of the crystal, and the horde stops to bite it instead.'],
  strike:     [  60, 'Strike',                'Keep it for the large one at the front that everybody is pretending not to see.'],
  volley:     [  25, 'Volley',                'Wait until there is a crowd, because for one slime it is a waste of a good tail.'],
  hold:       [   3, 'Hold',                  'It is not long, but it is long enough for the stumps to get another shot in.'],
  rot:        [  40, 'Rot',                   'It goes on working on the big ones while the hero is busy with somebody else.'],
  mendburst:  [   1, 'Mend',                  'It is for the wave that went badly and has not finished going badly.'],
  bulwark:    [ 400, 'Bulwark',               'Cast it before the teeth arrive, since it does nothing about the last bite.'],
  chillburst: [   5, 'Cold snap',             'Nothing dies of it, but everything arrives later, and later is when the Watch has reloaded.'],
};

/** What a tail's cast is worth before its part's amount is added. */
export const activePerkBase: Readonly<Record<ActivePerkKind, number>> = frozen({
  strike: 300,
  volley: 120,
  hold: 15,
  rot: 0,
  mendburst: 3,
  bulwark: 0,
  chillburst: 0,
});

/** Ticks until a tail can be used again, by the tier of its part. */
export const activePerkCooldowns = frozen([60, 80, 110, 130, 160, 190]);

// Friends that a part calls

export interface SummonDef {
  /** Of one hit, in hundredths of a point. */
  damage: number;
  /** Ticks between two hits. */
  cooldown: number;
  range: number;
  /** Percent of the perk's amount that becomes its health. */
  soak: number;
  /** Ticks before a fallen one can be called again. */
  respawn: number;
  /** It stands further back and strikes from there. */
  ranged: boolean;
}

// oxfmt-ignore
export const summons = frozen({
  orlen:       { damage:  900, cooldown: 12, range: 300, soak:  38, respawn: 300, ranged: true },
  littlerobin: { damage: 1200, cooldown: 10, range: 340, soak:  34, respawn: 300, ranged: true },
  clover:      { damage:  600, cooldown: 14, range: 120, soak: 120, respawn: 400, ranged: false },
  mushroom:    { damage:  300, cooldown: 18, range: 100, soak: 200, respawn: 500, ranged: false },
  trunk:       { damage:    0, cooldown:  0, range:   0, soak: 320, respawn: 600, ranged: false },
} satisfies Record<string, SummonDef>);
export type SummonId = keyof typeof summons;

export const SUMMON_IDS = Object.keys(summons) as SummonId[];

export const summonNames: Readonly<Record<SummonId, string>> = frozen({
  orlen: translate('Orlen'),
  littlerobin: translate('Cross Robin'),
  clover: translate('Five-Leaf Clover'),
  mushroom: translate('Doorstop Mushroom'),
  trunk: translate('Retired Trunk'),
});

// Which part carries what

type ByClass = readonly [PerkKind, PerkKind, PerkKind, PerkKind, PerkKind, PerkKind];

// By slot and value. Horns have skills of their own instead.
// oxfmt-ignore
const perkByPart: Readonly<Partial<Record<Slot, Readonly<Record<number, ByClass>>>>> = {
  //     beast        bird      aquatic    bug        plant        reptile
  eyes: {
    2:  ['bite',      'summon', 'numb',    'bleed',   'mend',      'chill'],
    4:  ['bite',      'swift',  'numb',    'bleed',   'mend',      'chill'],
    8:  ['bite',      'swift',  'chill',   'bleed',   'mend',      'chill'],
    10: ['bleed',     'summon', 'numb',    'bleed',   'mend',      'chill'],
  },
  ears: {
    2:  ['bleed',     'swift',  'guard',   'bleed',   'swift',     'thorns'],
    4:  ['bite',      'swift',  'numb',    'ward',    'summon',    'chill'],
    6:  ['bite',      'swift',  'guard',   'guard',   'numb',      'bleed'],
    8:  ['bite',      'swift',  'numb',    'guard',   'mend',      'bleed'],
    10: ['mend',      'chill',  'numb',    'ward',    'summon',    'guard'],
    12: ['swift',     'bleed',  'numb',    'bleed',   'guard',     'bleed'],
  },
  mouth: {
    2:  ['bite',      'swift',  'execute', 'bleed',   'numb',      'chill'],
    4:  ['bite',      'swift',  'numb',    'guard',   'chill',     'swift'],
    8:  ['execute',   'swift',  'bleed',   'snare',   'numb',      'bleed'],
    10: ['bite',      'swift',  'guard',   'ward',    'numb',      'numb'],
  },
  back: {
    2:  ['bite',      'snare',  'guard',   'guard',   'guard',     'guard'],
    4:  ['bite',      'swift',  'numb',    'bleed',   'summon',    'thorns'],
    6:  ['bleed',     'swift',  'numb',    'bleed',   'mend',      'bleed'],
    8:  ['bleed',     'swift',  'guard',   'bleed',   'guard',     'guard'],
    10: ['guard',     'guard',  'numb',    'bleed',   'guard',     'guard'],
    12: ['swift',     'swift',  'numb',    'ward',    'guard',     'bleed'],
  },
  tail: {
    2:  ['mendburst', 'volley', 'hold',    'bulwark', 'mendburst', 'chillburst'],
    4:  ['strike',    'volley', 'hold',    'bulwark', 'mendburst', 'chillburst'],
    6:  ['strike',    'volley', 'hold',    'bulwark', 'bulwark',   'chillburst'],
    8:  ['strike',    'volley', 'volley',  'hold',    'rot',       'bulwark'],
    10: ['strike',    'volley', 'hold',    'bulwark', 'hold',      'rot'],
    12: ['volley',    'volley', 'hold',    'bulwark', 'mendburst', 'rot'],
  },
};

const summonByPart = new Map<string, SummonId>([
  ['bird-eyes-02', 'orlen'],
  ['bird-eyes-10', 'littlerobin'],
  ['plant-back-04', 'mushroom'],
  ['plant-ears-04', 'clover'],
  ['plant-ears-10', 'trunk'],
]);

export interface PartPerk {
  /** The part's key. */
  id: string;
  slot: Slot;
  cls: CreatureClass;
  value: number;
  kind: PerkKind;
  amount: number;
  /** What the part is called. */
  name: string;
  summon?: SummonId;
  /** Ticks until an active perk can be used again; 0 for the others. */
  cooldown: number;
}

const perkById = new Map(allParts.flatMap((part) => buildPerk(part) ?? []).map((perk) => [perk.id, perk]));

/** Nothing for horns. */
export function partPerk({ cls, slot, value }: CreaturePart): PartPerk | undefined {
  return perkById.get(perkKey(cls, slot, value));
}

export function perkTier(value: number): number {
  return Math.min(6, Math.max(1, Math.round(value / 2)));
}

export function perkAmount(kind: PerkKind, value: number): number {
  return perkRows[kind][0] * perkTier(value);
}

export function isActivePerk(kind: PerkKind): kind is ActivePerkKind {
  return Object.hasOwn(activePerkBase, kind);
}

function buildPerk({ cls, slot, value }: CreaturePart): PartPerk | undefined {
  const kind = perkByPart[slot]?.[value]?.[classes.indexOf(cls)];
  if (!kind) return undefined;
  const id = perkKey(cls, slot, value);
  return {
    id,
    slot,
    cls,
    value,
    kind,
    amount: perkAmount(kind, value),
    name: partName(cls, slot, value) ?? slot,
    summon: summonByPart.get(id),
    cooldown: isActivePerk(kind) ? (activePerkCooldowns[perkTier(value) - 1] ?? 0) : 0,
  };
}

// The hero's perks

/** What a hero of this level has from its parts, in the order in which the slots open. */
export function heroPerks(parts: readonly CreaturePart[], level: number): PartPerk[] {
  return heroSlotUnlocks
    .filter((unlock) => unlock.level <= level)
    .flatMap(({ slot }) => {
      const part = parts.find((candidate) => candidate.slot === slot);
      return (part && partPerk(part)) ?? [];
    });
}

export function perkTotal(perks: readonly PartPerk[], kind: PerkKind): number {
  return perks.reduce((sum, perk) => (perk.kind === kind ? sum + perk.amount : sum), 0);
}

/** The one that the player uses: the tail's, once it has opened. */
export function activePerk(parts: readonly CreaturePart[], level: number): PartPerk | undefined {
  return heroPerks(parts, level).find((perk) => isActivePerk(perk.kind));
}

// Texts

/** A sentence of advice, to follow the one with the numbers. */
export const perkBlurbs = translated(2);

const asItIs = (amount: number) => amount;

// oxfmt-ignore
const perkTexts: Readonly<Record<Exclude<PerkKind, 'summon'>, readonly [text: string, n: (amount: number) => number | string]>> = {
  bite:       ['Bites {n}% harder.', asItIs],
  swift:      ['Bites {n}% faster.', asItIs],
  reach:      ['Reaches {n}% further.', asItIs],
  keen:       ['{n} points more likely to land a critical.', asItIs],
  bleed:      ['Every bite leaves a wound worth {n} a tick.', showHundredths],
  chill:      ['Every bite takes {n}% off the pace of whatever it bit.', asItIs],
  numb:       ['Every bite has a {n}% chance to knock the monster senseless.', asItIs],
  snare:      ['Every bite has a {n}% chance to root the monster where it stands.', asItIs],
  thorns:     ['Whatever bites the hero takes {n} back.', showHundredths],
  guard:      ['The hero takes {n}% less.', asItIs],
  ward:       ['Every wave, the crystal shrugs off the first {n} it is dealt.', showHundredths],
  mend:       ['Every monster the hero kills mends {n}% of the crystal.', (pct) => Math.min(100, pct)],
  execute:    ['{n}% more damage to a monster under a fifth of its health.', asItIs],
  strike:     ['{n}% of a bite at one monster in reach.', asItIs],
  volley:     ['{n}% of a bite at everything in reach.', asItIs],
  hold:       ['Everything in reach is held still for {n} seconds.', (ticks) => oneDecimal(ticks / ticksPerSecond)],
  rot:        ['Three doses of rot over everything in reach, {n} a tick each.', showHundredths],
  mendburst:  ['Fills the crystal.', asItIs],
  bulwark:    ['The crystal shrugs off the next {n} it is dealt.', showHundredths],
  chillburst: ['Everything in reach loses {n}% of its pace.', asItIs],
};

export function perkText({
  kind,
  amount,
  summon = 'clover',
}: Pick<PartPerk, 'kind' | 'amount' | 'summon'>): string {
  if (kind === 'summon') {
    const name = summonNames[summon];
    return summon === 'orlen'
      ? translate('Calls {name} onto the road.', { name })
      : translate('Calls a {name} onto the road.', { name });
  }
  const [text, shown] = perkTexts[kind];
  const whole = amount + (isActivePerk(kind) ? activePerkBase[kind] : 0);
  return translate(text, { n: shown(whole) });
}

function translated(column: 1 | 2): Readonly<Record<PerkKind, string>> {
  const texts = Object.entries(perkRows).map(([kind, row]) => [kind, translate(row[column])]);
  return frozen(Object.fromEntries(texts) as Record<PerkKind, string>);
}
