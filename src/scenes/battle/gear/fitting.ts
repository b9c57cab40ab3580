// Which gear of the bag suits whom, and how it is ranked and described.
import { translate } from '../../../i18n/translate.ts';
import { slots, type Slot } from '../../../td/content/creature.ts';
import { gearById, gearRarities, type GearDef, type GearStats } from '../../../td/content/gear.ts';
import { fitsIn, type Wearer } from '../../../td/rules/orders/gear.ts';
import { gearHpPart } from '../../../td/rules/village/crystal.ts';
import { gearIndex, isGearUpgrade } from '../../../td/rules/village/gear-values.ts';
import type { Board } from '../../../td/state/records.ts';

export type GearSlot = 'rune' | Slot;
/** A standing creature by its id, or the hero. */
export type WearTarget = { id: number } | { hero: true };
type Bag = Board['gear'];

export const gearSlots: readonly GearSlot[] = ['rune', ...slots];

/** Gear in the bag, or one piece that somebody wears. */
export interface EquipEntry {
  def: GearDef;
  n: number;
  worn?: { target: WearTarget; slot: GearSlot };
}

export function wornIn({ worn }: Wearer, slot: GearSlot): GearDef | undefined {
  const id = slot === 'rune' ? worn?.rune : worn?.charms[slot];
  return id === undefined ? undefined : gearById(id);
}

const inTableOrder = (a: GearDef, b: GearDef): number => gearIndex(a.id) - gearIndex(b.id);

/** In the order of the gear table, the fewest stars first. */
export function bagEntries(bag: Bag): EquipEntry[] {
  return Object.entries(bag)
    .flatMap(([id, n]) => {
      const def = gearById(id);
      return def && n > 0 ? [{ def, n }] : [];
    })
    .toSorted((a, b) => inTableOrder(a.def, b.def) || a.def.stars - b.def.stars);
}

export const bagTotal = (bag: Bag): number => Object.values(bag).reduce((sum, n) => sum + n, 0);

export function gearScore({ dmgPct, critPts, speedPct, rangePct, hpPct }: GearStats): number {
  return dmgPct + critPts + 2 * (speedPct + rangePct) + Math.floor(hpPct / 2);
}

/** What the bag has for one slot, the best first. */
export function gearFor(bag: Bag, wearer: Wearer, slot: GearSlot): GearDef[] {
  return bagEntries(bag)
    .map(({ def }) => def)
    .filter((def) => fitsIn(wearer, slot, def))
    .toSorted((a, b) => gearScore(b) - gearScore(a));
}

/** How many different pieces of the bag would be better than what is worn. */
export function gearFitting(bag: Bag, wearer: Wearer): number {
  const improves = (def: GearDef): boolean =>
    slotsFor(wearer, def).some((slot) => isGearUpgrade(def, wornIn(wearer, slot)));
  return bagEntries(bag).filter(({ def }) => improves(def)).length;
}

export const slotsFor = (wearer: Wearer, def: GearDef): GearSlot[] =>
  gearSlots.filter((slot) => fitsIn(wearer, slot, def));

/** The hero first, then the creatures as they were stood. */
export function wearersOn({ hero, towers }: Board): { target: WearTarget; body: Wearer }[] {
  const creatures = towers.map((body) => ({ target: { id: body.id }, body }));
  return hero ? [{ target: { hero: true }, body: hero }, ...creatures] : creatures;
}

/** Everything the village owns, the rarest first; of two alike, the one in the bag. */
export function equipEntries(board: Board): EquipEntry[] {
  const worn = wearersOn(board).flatMap(({ target, body }) =>
    gearSlots.flatMap((slot) => {
      const def = wornIn(body, slot);
      return def ? [{ def, n: 1, worn: { target, slot } }] : [];
    }),
  );
  const rank = ({ rarity }: GearDef): number => gearRarities.indexOf(rarity);
  return [...bagEntries(board.gear), ...worn].toSorted(
    ({ def: a }, { def: b }) => rank(b) - rank(a) || inTableOrder(a, b) || a.stars - b.stars,
  );
}

/** Only the hero has health of its own: on a stump a piece gives the crystal a part of it. */
export function gearLine(
  gear: GearStats & Pick<GearDef, 'focus'>,
  { separator = ', ', onStump = false } = {},
): string {
  const health = onStump
    ? translate('+{h}% crystal', { h: gear.hpPct / gearHpPart })
    : translate('+{n}% health', { n: gear.hpPct });
  return [
    gear.focus === 'elite' && translate('elites first'),
    gear.dmgPct > 0 && translate('+{d}% damage', { d: gear.dmgPct }),
    gear.critPts > 0 && translate('+{c} crit', { c: gear.critPts }),
    gear.speedPct > 0 && translate('+{s}% speed', { s: gear.speedPct }),
    gear.rangePct > 0 && translate('+{r}% range', { r: gear.rangePct }),
    gear.hpPct > 0 && health,
  ]
    .filter(Boolean)
    .join(separator);
}
