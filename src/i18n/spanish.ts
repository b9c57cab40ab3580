// The Spanish dictionary: an English text, exactly as it is passed to `translate`, with its Spanish one. Every file in
// `spanish/` is an area of the game and is part of it by lying there; `docs/spanish.md` says how to write them.
//
// Loading this file hands the dictionary in. A Spanish page loads it before all else, because tables translate their
// texts while they load; English pages and the rules on their own do without it.
import { useDictionary } from './translate.ts';

type Area = Readonly<Record<string, string>>;

const files = import.meta.glob<Record<string, Area>>('./spanish/*.ts', { eager: true });

/** The pairs of texts of each area, by its file. */
export const spanishAreas = Object.entries(files).map(([file, exported]) => ({
  file,
  pairs: Object.values(exported).flatMap((area) => Object.entries(area)),
}));

export const SPANISH_DICTIONARY: Area = Object.fromEntries(spanishAreas.flatMap(({ pairs }) => pairs));

useDictionary(SPANISH_DICTIONARY);
