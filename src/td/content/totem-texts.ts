// What a player reads about a totem: its name and colour, what it does, what it casts.
import { translate } from '../../i18n/translate.ts';
import type { CreatureClass } from './creature.ts';
import { ticksPerSecond } from './display.ts';
import { frozen } from './frozen.ts';
import {
  headCasts,
  rollFromRecord,
  totemClasses,
  totemCost,
  totemMendTicks,
  totemPartById,
  type HeadCast,
  type HeadCastId,
  type StoneRecord,
  type TotemDef,
  type TotemEffect,
  type TotemEffectKind,
  type TotemRoll,
} from './totems.ts';

/** The first word of a name, by the head's class. */
export const totemHeadWords: Readonly<Record<CreatureClass, string>> = frozen({
  beast: translate('Ember'),
  bird: translate('Gale'),
  aquatic: translate('Tide'),
  bug: translate('Ore'),
  plant: translate('Moss'),
  reptile: translate('Thorn'),
});

/** The second word, by the base's class. */
export const totemBaseWords: Readonly<Record<CreatureClass, string>> = frozen({
  beast: translate('Fang'),
  bird: translate('Feather'),
  aquatic: translate('Shell'),
  bug: translate('Husk'),
  plant: translate('Root'),
  reptile: translate('Scale'),
});

/**
 * Keyed by the head's class, like the first word of the name: `describeTotem` ignores the middle
 * and the base when it picks the colour.
 */
export const totemColors: Readonly<Record<CreatureClass, number>> = frozen({
  beast: 0xf7a34b,
  bird: 0xf28bb1,
  aquatic: 0x4fb8e8,
  bug: 0xffd166,
  plant: 0x6ccf5a,
  reptile: 0xb27be0,
});

// Effects

interface EffectTexts {
  /** For panels. */
  long: string;
  /** For chips. */
  short: string;
  /** For lists. */
  noun: string;
}

// oxfmt-ignore
const effectTexts: Readonly<Record<TotemEffectKind, EffectTexts>> = {
  damage:   { long: '+{pct}% damage',                                                  short: '+{pct}% damage', noun: 'damage' },
  rate:     { long: '+{pct}% attack rate',                                             short: '+{pct}% rate',   noun: 'attack speed' },
  range:    { long: '+{pct}% reach',                                                   short: '+{pct}% reach',  noun: 'reach' },
  crit:     { long: '+{pct}% crit chance',                                             short: '+{pct}% crit',   noun: 'crit chance' },
  mend:     { long: 'mends {pct}% of the crystal every {s}s',                                         short: '+{pct}% mend',   noun: 'crystal mending' },
  shards:   { long: '+{pct}% moonshards from kills',                                   short: '+{pct}% shards', noun: 'moonshards' },
  chill:    { long: '+{pct}% slow on the road',                                        short: '{pct}% chill',   noun: 'chill' },
  weaken:   { long: 'monsters on the road take {pct}% more damage',                    short: '{pct}% weaken',  noun: 'weaken' },
  expose:   { long: 'elites and bosses on the road resist {pct}% less',                short: '{pct}% expose',  noun: 'expose' },
  ferocity: { long: "monsters on the other village's road have {pct}% more health and bite",   short: '{pct}% ferocity', noun: 'ferocity' },
  armor:    { long: "monsters on the other village's road take {pct}% less damage",            short: '{pct}% armour',  noun: 'armour' },
  shroud:   { long: "monsters on the other village's road resist {pct}% more",                 short: '{pct}% shroud',  noun: 'shroud' },
};

/** `pct` stands in for the effect's own percent: a levelled one, or a span such as "4-10". */
export function effectText(
  effect: Pick<TotemEffect, 'kind' | 'pct'>,
  pct: number | string = effect.pct,
): string {
  // `s` is handed over for every kind, though `mend` is the one long text with a place for it. It
  // is worked out from the ticks, so the text follows when the interval changes.
  return translate(effectTexts[effect.kind].long, { pct, s: totemMendTicks / ticksPerSecond });
}

export function effectShortText(
  effect: Pick<TotemEffect, 'kind' | 'pct'>,
  pct: number | string = effect.pct,
): string {
  // No `s` here: the short text for `mend` leaves the interval out.
  return translate(effectTexts[effect.kind].short, { pct });
}

export function effectNoun(kind: TotemEffectKind): string {
  return translate(effectTexts[kind].noun);
}

// Casts

const castNames: Readonly<Record<HeadCastId, string>> = frozen({
  rampage: translate('Rampage'),
  bloom: translate('Bloom'),
  skyfall: translate('Skyfall'),
  plague: translate('Plague'),
  riptide: translate('Riptide'),
  savage: translate('Savage'),
});

export function castName(id: HeadCastId): string {
  return castNames[id];
}

/** How long until it can be cast again. */
export function castSeconds(cast: HeadCast): number {
  // The cooldown is counted in ticks. Rounding makes this a figure for reading, not for timing a
  // cast.
  return Math.round(cast.cooldown / ticksPerSecond);
}

/**
 * The unit of `value` depends on the cast: a percent for `rampage`, `bloom` and `riptide`, points
 * of crit for `savage`, and hundredths of a hit or poison for `skyfall` and `plague`, where 250
 * reads as 2.5x.
 */
export function castText(id: HeadCastId, value: number): string {
  // An id that isn't in `headCasts` gives 0 seconds instead of failing. The duration shows in the
  // texts of `rampage`, `riptide` and `savage`; the other three don't mention it.
  const ticks = headCasts.find((cast) => cast.id === id)?.ticks ?? 0;
  const s = Math.round(ticks / ticksPerSecond);
  switch (id) {
    case 'rampage':
      return translate('Every Ombrel deals +{n}% damage for {s}s', { n: value, s });
    case 'bloom':
      return translate('Mends the crystal by {n}% of its health', { n: value });
    case 'skyfall':
      return translate("Hits every monster on the road for {x}x the town's average hit", {
        x: value / 100,
      });
    case 'plague':
      return translate("Poisons every monster on the road with {x}x the town's strongest poison", {
        x: value / 100,
      });
    case 'riptide':
      return translate("Every shot ignores {n}% of the armour that another village's totems give, for {s}s", {
        n: value,
        s,
      });
    case 'savage':
      return translate('+{n} crit for {s}s; past 100 it is critical damage', { n: value, s });
  }
}

// The whole totem

export function totemName(roll: Pick<TotemRoll, 'parts'>): string {
  const [head, middle, base] = totemClasses(roll);
  // With fewer than three classes there is no name, and the caller gets an empty string, not an
  // error.
  if (!head || !middle || !base) return '';
  const name = translate('{head} {base}', { head: totemHeadWords[head], base: totemBaseWords[base] });
  // The middle has no word of its own and shows only through "Pure". A beast head and a beast base
  // make "Ember Fang" with a bird between them, and "Pure Ember Fang" with a beast.
  return head === middle && middle === base ? translate('Pure {name}', { name }) : name;
}

export function totemBlurb(roll: Pick<TotemRoll, 'parts'>): string {
  const [head, middle, base] = totemClasses(roll).map((cls) => translate(cls));
  if (!head || !middle || !base) return '';
  const parts = translate('Its head is {head}, its middle {middle}, its base {base}.', {
    head,
    middle,
    base,
  });
  if (head === middle && middle === base) {
    const all = translate('Every part is {cls}, so every one of them lifts the other two.', { cls: head });
    return `${parts} ${all}`;
  }
  // Three equal parts have already returned above, so at most one pair is left. Beast, plant,
  // plant fails both tests on the head and yields the plant's word; three different classes yield
  // `undefined`, and the first sentence stands alone.
  const pair = head === middle || head === base ? head : middle === base ? middle : undefined;
  return pair ? `${parts} ${translate('Its two {cls} parts lift each other.', { cls: pair })}` : parts;
}

/**
 * Builds the whole definition from a roll, and throws on an unknown part or an empty list, so a
 * direct caller has to be ready for that. `parts` is passed on as the same array, not a copy:
 * changing it in the roll changes it in the definition.
 */
export function describeTotem(roll: TotemRoll): TotemDef {
  const effects = roll.parts.map(({ part, pct }): TotemEffect => {
    const kind = totemPartById(part);
    if (!kind) throw new Error(`no totem has a part "${part}"`);
    return { kind: kind.kind, pct, cls: kind.cls };
  });
  // `map` keeps the order of the parts, so the first effect is the head's. It decides both the
  // affinity and the colour, which is why the head must come first in a roll.
  const [head] = effects;
  if (!head) throw new Error(`totem "${roll.id}" has no parts`);
  return {
    id: roll.id,
    name: totemName(roll),
    affinity: head.cls,
    effects,
    cost: totemCost(roll),
    blurb: totemBlurb(roll),
    color: totemColors[head.cls],
    parts: roll.parts,
  };
}

export function totemFromRecord(record: StoneRecord): TotemDef {
  return describeTotem(rollFromRecord(record));
}

/** Every stone that can be read. One that cannot is left out with a warning, so that it costs nobody the others. */
export function totemsFromRecords(records: readonly StoneRecord[]): TotemDef[] {
  return records.flatMap((record) => {
    try {
      // The `try` is inside the callback, so a failure in reading the record or in describing the
      // roll ends this stone alone and not the whole list.
      return totemFromRecord(record);
    } catch (error) {
      console.warn('[player] stone left out:', error instanceof Error ? error.message : error);
      // `flatMap` drops the empty array, so the result can be shorter than `records`, and
      // positions in the two lists need not match.
      return [];
    }
  });
}
