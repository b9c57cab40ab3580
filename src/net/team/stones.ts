// The player's totem stones, with what was rolled from each, for every screen that shows them.
import { totemsFromRecords } from '../../td/content/totem-texts.ts';
import { totemBook, type StoneRecord, type TotemBook, type TotemDef } from '../../td/content/totems.ts';
import { told } from '../told.ts';

interface Stones {
  /**
   * The very array these were worked out from; `stones` compares it to see whether they still
   * hold.
   */
  told: readonly StoneRecord[];
  /** Those of them that can be read. */
  records: readonly StoneRecord[];
  defs: readonly TotemDef[];
  book: TotemBook;
}

/**
 * One shared array, since a fresh `[]` at each call would never equal `latest.told` and would
 * force the work again.
 */
const none: readonly StoneRecord[] = [];
let latest = rolled(none);

function rolled(records: readonly StoneRecord[]): Stones {
  const defs = totemsFromRecords(records);
  const book = totemBook(defs);
  return { told: records, records: records.filter(({ id }) => book.has(id)), defs, book };
}

function stones(): Stones {
  const records = told().stones?.stones ?? none;
  // Compared by reference: a list changed in place would go unnoticed and leave old defs in use.
  if (latest.told !== records) latest = rolled(records);
  return latest;
}

export const stoneRecords = (): readonly StoneRecord[] => stones().records;

/**
 * A record without `energy` counts as 10, so it is usable; one with 0 is spent.
 */
export const stoneEnergy = ({ energy = 10 }: StoneRecord): number => energy;

export const hasEnergy = (record: StoneRecord): boolean => stoneEnergy(record) > 0;

export const usableStones = (): StoneRecord[] => stones().records.filter(hasEnergy);

export const stoneDefs = (): readonly TotemDef[] => stones().defs;

export const stoneDefById = (id: string): TotemDef | undefined => stones().book.get(id);

/** Every stone held, spent ones too. */
export const stoneIds = (): string[] => stones().defs.map(({ id }) => id);

/**
 * Also false for an id that is not held or cannot be read, which lets `stoneSlots` empty that
 * slot.
 */
export const isStoneUsable = (id: string): boolean =>
  stones().records.some((record) => record.id === id && hasEnergy(record));
