// A tournament's pool of afflictions, and how the two sides of a series ban and pick from it.
import { boons, ills, worldIlls } from '../td/content/omens.ts';
import { SeededRandom } from '../td/rng.ts';

export const poolSize = 10;
/**
 * With three kinds, these minimums fill six of the ten places and leave four to chance.
 */
export const fewestOfAKind = 2;

export const omensByKind = { ombrel: ills, world: worldIlls, boon: boons };

export type AfflictionKind = keyof typeof omensByKind;

export const afflictionKinds = Object.keys(omensByKind) as AfflictionKind[];

export const AFFLICTION_KINDS: ReadonlyMap<string, AfflictionKind> = new Map(
  afflictionKinds.flatMap((kind) => omensByKind[kind].map(({ id }) => [id, kind])),
);

/** What is wrong with a pool, if anything. */
export function checkAfflictionPool(
  pool: readonly string[],
): 'size' | 'unknown' | 'twice' | 'kinds' | undefined {
  if (pool.length !== poolSize) return 'size';
  if (pool.some((id) => !AFFLICTION_KINDS.has(id))) return 'unknown';
  if (new Set(pool).size < pool.length) return 'twice';
  const isScarce = (kind: AfflictionKind): boolean =>
    pool.filter((id) => AFFLICTION_KINDS.get(id) === kind).length < fewestOfAKind;
  return afflictionKinds.some(isScarce) ? 'kinds' : undefined;
}

export function drawAfflictionPool(seed: number): string[] {
  const random = new SeededRandom(seed);
  // Removes what it draws from `ids` itself, so no entry can come up twice.
  const takeFrom = (ids: string[], n: number): string[] =>
    Array.from({ length: n }).flatMap(() => ids.splice(random.int(ids.length), 1));
  // Fresh arrays, because `takeFrom` shortens them as it draws and the lists in `omensByKind` must
  // stay whole.
  const left = afflictionKinds.map((kind) => omensByKind[kind].map(({ id }) => id));
  const ofEachKind = left.flatMap((ids) => takeFrom(ids, fewestOfAKind));
  // By now `left` lacks the six already drawn, so the last four cannot repeat them. Flattening
  // before those draws would let them.
  return [...ofEachKind, ...takeFrom(left.flat(), poolSize - ofEachKind.length)];
}

// The draft

export type SeriesSide = 0 | 1;

export interface DraftState {
  first: SeriesSide;
  /** By side. */
  bans: [string | null, string | null];
  /**
   * In the order they were made: their number alone tells whose pick is next.
   */
  picks: { id: string; side: SeriesSide }[];
  /** Which of them were drawn by lot, because a side had taken too long. */
  lots?: string[];
}

export type DraftTurn = { phase: 'ban' | 'pick'; side: SeriesSide } | { phase: 'done'; side?: undefined };

export const opposing = (side: SeriesSide): SeriesSide => (side === 0 ? 1 : 0);

export const pickOrder = (first: SeriesSide): SeriesSide[] => [
  first,
  opposing(first),
  opposing(first),
  first,
];

/**
 * The turn is not stored but worked out from the bans and picks. With `first` 1, side 1 bans, then
 * side 0, and the picks go 1, 0, 0, 1.
 */
export function draftTurn({ first, bans, picks }: DraftState): DraftTurn {
  const banning = [first, opposing(first)].find((side) => !bans[side]);
  // Compared with undefined because side 0 is falsy, and its ban would otherwise be skipped.
  if (banning !== undefined) return { phase: 'ban', side: banning };
  // After four picks the index runs past the order, and the undefined it gives ends the draft.
  const picking = pickOrder(first)[picks.length];
  return picking === undefined ? { phase: 'done' } : { phase: 'pick', side: picking };
}

export const draftChoices = (pool: readonly string[], { bans, picks }: DraftState): string[] =>
  pool.filter((id) => !bans.includes(id) && !picks.some((pick) => pick.id === id));
