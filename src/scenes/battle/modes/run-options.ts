// What a road run's simulation is made of: the player's choices, and what the server vouches for.
import { creatureBody, vouchedTeam, type Build, type Creature } from '../../../td/content/creature.ts';
import { clampBag } from '../../../td/content/items.ts';
import { totemsFromRecords } from '../../../td/content/totem-texts.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import { normalizeGems } from '../../../td/rules/village/gems.ts';
import type { SimOptions } from '../../../td/state/records.ts';
import { weekOf } from '../../../ui/player/week.ts';
import type { SimGround } from '../hooks.ts';
import type { RunStart, TeamCard } from '../services.ts';

/**
 * `start` is what came back when the run began; the mode gathers the rest. Where both speak of the
 * same thing, as with stones and items, `roadRunOptions` takes the roster in `start` first and
 * falls back on these fields.
 */
export interface RoadRun {
  start: RunStart;
  ground: SimGround;
  hero: TeamCard | undefined;
  vouched: boolean;
  afflicted: boolean;
  lastWave: number | undefined;
  talents: Readonly<Record<string, number>>;
  stones: readonly TotemDef[];
  items: readonly string[];
  wornTitle: string | undefined;
}

/** The creatures that the server lets into this run; nothing when everybody may. */
export function vouchedCreatures(run: Pick<RoadRun, 'start' | 'vouched' | 'hero'>): Creature[] | undefined {
  // Without a roster the answer is undefined even when `vouched` is set, and the caller then keeps
  // the whole bench. An empty list would turn everybody away instead.
  const { roster } = run.start;
  return run.vouched && roster ? vouchedTeam(roster, run.hero === undefined) : undefined;
}

/**
 * `boards` is 1, so the lists that go by board hold a single entry.
 */
export function roadRunOptions(run: RoadRun): SimOptions {
  const { start, hero } = run;
  const { roster, gems, gemTotems, zekMobs } = start;
  // A vouched roster replaces the captain's body, but `heroes` still asks for `hero`: a run
  // without a captain gets none, whatever the roster holds.
  const body = roster?.vouched ? creatureBody(roster) : hero;
  return {
    boards: 1,
    ...run.ground,
    stones: [roster?.stones ? totemsFromRecords(roster.stones) : run.stones],
    items: [clampBag(roster?.items ?? run.items.map((item) => ({ item, n: 1 })))],
    heroes: [hero && body && heroBody(body)],
    rosters: [vouchedCreatures(run)],
    talents: [run.talents],
    ...(run.afflicted ? { week: weekOf(start.startedAt) } : {}),
    titles: [start.online ? start.title : run.wornTitle],
    ...(run.lastWave === undefined ? {} : { lastWave: run.lastWave }),
    ...(start.online && zekMobs ? { zekMobs } : {}),
    ...(start.online && gems?.length
      ? { gems: [normalizeGems(gems)], ...(gemTotems ? { gemTotems: [gemTotems] } : {}) }
      : {}),
  };
}

/**
 * Level 1 is fixed here, so the card's own level never reaches the simulation.
 */
function heroBody({ bodyClass, bodyShape, parts }: Build): Creature {
  return { bodyClass, bodyShape, parts, level: 1 };
}
