// A recorded fight's beginnings, turned back into a match.
import type { Creature } from '../content/creature.ts';
import { clampBag } from '../content/items.ts';
import type { TotemDef } from '../content/totems.ts';
import { setWalkArea } from '../rules/ground/field.ts';
import { normalizeGems } from '../rules/village/gems.ts';
import { createSim } from '../state/create.ts';
import type { SimOptions, SimState } from '../state/records.ts';
import { clampInt, isRecord } from '../untrusted.ts';

type ItemList = readonly { item: string; n: number }[];
type Talents = Readonly<Record<string, number>>;

export interface RunSetup {
  seed: string;
  ground: 'clearing' | 'coliseum';
  layout?: string;
  /** The walk area of the Clearing. */
  terrain?: string;
  hero?: Creature | null;
  talents?: Talents;
  week?: number;
  title?: string | null;
  roster?: readonly Creature[] | null;
  stones?: readonly TotemDef[];
  items?: ItemList;
  zekMobs?: number;
  gems?: readonly unknown[];
  gemTotems?: readonly string[];
  event?: 'hollow';
  shards?: number;
  crystalHp?: number;
}

/** Lists of two are indexed by board. */
export interface MatchSetup {
  seed: string;
  ground: 'clearing' | 'coliseum';
  layout?: string;
  stones?: readonly (readonly TotemDef[])[];
  items?: readonly ItemList[];
  heroes?: readonly (Creature | null | undefined)[];
  talents?: readonly (Talents | null | undefined)[];
  rosters?: readonly (readonly Creature[] | null | undefined)[];
  titles?: readonly (string | null | undefined)[];
  week?: number;
  afflictions?: readonly string[];
  rules?: MatchRules;
}

/** What a match may change of the usual rules. */
export interface MatchRules {
  clockPct?: number;
  noHorns?: true;
  bossCasts?: false;
}

// --- The ground ------------------------------------------------------------------------------------------

export function setupLayout(ground: string, layout: string | undefined): { layout?: string } {
  if (ground === 'coliseum') return { layout: 'coliseum' };
  return layout === 'grove' ? { layout } : {};
}

/** The kind of walk area the fight was fought on. */
export function groundKeyOf(ground: string, layout: string | undefined, fallback = 'arena'): string {
  if (ground === 'coliseum') return 'coliseum';
  return layout === 'grove' ? 'grove' : fallback;
}

/** A ground's own stands, where they are not the usual ones of its kind; `top` is the screen y of the highest. */
export interface OwnStands {
  top: number;
  stands: Parameters<typeof setWalkArea>[2];
}

/** Puts a fight's walk area in force. A scene and the check of its recording both do so before `createSim`. */
export function enterGround(
  { ground, layout, terrain }: { ground: string; layout?: string; terrain?: string },
  own?: OwnStands,
): void {
  setWalkArea(groundKeyOf(ground, layout, terrain), own?.top, own?.stands);
}

// --- A run -----------------------------------------------------------------------------------------------

/** A crystal that nothing wears down would keep a check busy for as long as the horde grows. */
const mostAtStart = 1_000_000;

export function runSimOptions(setup: RunSetup): SimOptions {
  const { gems, gemTotems, zekMobs } = setup;
  const hollow = setup.event === 'hollow';
  return {
    boards: 1,
    ...setupLayout(setup.ground, setup.layout),
    heroes: [setup.ground === 'coliseum' ? undefined : setup.hero],
    talents: [setup.talents ?? {}],
    week: setup.week,
    titles: [setup.title],
    rosters: [setup.roster],
    stones: [setup.stones ?? []],
    items: [clampBag(setup.items ?? [])],
    shards: clampInt(setup.shards, 0, mostAtStart),
    crystalHp: clampInt(setup.crystalHp, 1, mostAtStart),
    ...(zekMobs ? { zekMobs } : {}),
    ...(gems?.length ? { gems: [normalizeGems(gems)] } : {}),
    ...(gems?.length && gemTotems?.some(Boolean) ? { gemTotems: [gemTotems] } : {}),
    ...(hollow ? { night: true, event: 'hollow' } : {}),
  };
}

// --- One side of a duel ----------------------------------------------------------------------------------

export function matchSim(setup: MatchSetup, side: number): SimState {
  const onColiseum = setup.ground === 'coliseum';
  return createSim(setup.seed, {
    boards: 2,
    ...setupLayout(setup.ground, setup.layout),
    stones: [setup.stones?.[0] ?? [], setup.stones?.[1] ?? []],
    items: [clampBag(setup.items?.[0] ?? []), clampBag(setup.items?.[1] ?? [])],
    heroes: onColiseum ? [] : setup.heroes,
    talents: setup.talents,
    rosters: setup.rosters,
    titles: setup.titles,
    week: setup.week,
    ...(setup.afflictions ? { afflictionIds: setup.afflictions } : {}),
    ...sanitizeMatchRules(setup.rules),
    only: side,
  });
}

/** What a match record adds to the options of its duel. */
export function matchSimOptions(
  afflictionIds: unknown,
  rules: unknown,
): MatchRules & { afflictionIds?: string[] } {
  const ids = Array.isArray(afflictionIds) ? afflictionIds.filter((id) => typeof id === 'string') : [];
  return { ...(ids.length > 0 ? { afflictionIds: ids.slice(0, 8) } : {}), ...sanitizeMatchRules(rules) };
}

/** Keeps what is sound; a file or a server may claim anything here. */
export function sanitizeMatchRules(rules: unknown): MatchRules {
  if (!isRecord(rules)) return {};
  const { clockPct, noHorns, bossCasts } = rules;
  const sound = typeof clockPct === 'number' && clockPct >= 20 && clockPct <= 100;
  return {
    ...(sound ? { clockPct: Math.round(clockPct) } : {}),
    ...(noHorns === true ? { noHorns } : {}),
    ...(bossCasts === false ? { bossCasts } : {}),
  };
}
