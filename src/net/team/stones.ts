// The player's totem stones, with what was rolled from each, for every screen that shows them.
import { totemsFromRecords } from '../../td/content/totem-texts.ts';
import { totemBook, type StoneRecord, type TotemBook, type TotemDef } from '../../td/content/totems.ts';

interface Cache {
  records: readonly StoneRecord[];
  defs: readonly TotemDef[];
  book: TotemBook;
}

/** Replaced as a whole, so that records and totems always fit together. */
let cache: Cache = { records: [], defs: [], book: new Map() };

/** A record that cannot be read is left out. */
export function setStoneRecords(records: readonly StoneRecord[]): void {
  const defs = totemsFromRecords(records);
  const book = totemBook(defs);
  cache = { records: records.filter(({ id }) => book.has(id)), defs, book };
}

export const stoneRecords = (): readonly StoneRecord[] => cache.records;

export const stoneEnergy = ({ energy = 10 }: StoneRecord): number => energy;

export const hasEnergy = (record: StoneRecord): boolean => stoneEnergy(record) > 0;

export const usableStones = (): StoneRecord[] => cache.records.filter(hasEnergy);

export const stoneDefs = (): readonly TotemDef[] => cache.defs;

export const stoneDefById = (id: string): TotemDef | undefined => cache.book.get(id);

/** Every stone held, spent ones too. */
export const stoneIds = (): string[] => cache.defs.map(({ id }) => id);

export const isStoneUsable = (id: string): boolean =>
  cache.records.some((record) => record.id === id && hasEnergy(record));
