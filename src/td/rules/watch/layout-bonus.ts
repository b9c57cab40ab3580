// What creatures give each other by where they stand.
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import { classes, type CreatureClass, type CreaturePart, type Slot } from '../../content/creature.ts';
import { findFormations, myShapeBonus, type Formation } from '../../content/formations.ts';
import { groundById, isWired, oppositeSlot } from '../../content/grounds.ts';
import type { Board, Tower } from '../../state/records.ts';
import { lastAnswerPer } from '../caches.ts';
import { boardRoadMap } from '../ground/board-ground.ts';
import { findClusters, type ClassCluster } from './clusters.ts';

/** What creatures give each other by where they stand: clusters, part links, neighbours and formations. */
export interface Layout {
  /** Every cluster once, the largest first. */
  clusters: readonly ClassCluster[];
  clustersByTower: ReadonlyMap<number, readonly ClassCluster[]>;
  /** Those so large that they lift every tower of the board, in the order of the classes. */
  bigClusters: readonly ClassCluster[];
  links: readonly PartLink[];
  formations: readonly Formation[];
}

/** Two towers whose facing parts are of one class; `slot` is the part of `a`. */
export interface PartLink {
  a: number;
  b: number;
  cls: CreatureClass;
  slot: Slot;
}

/** From this size on a cluster helps those outside it as well. */
export const bigCluster = 4;
/** Percent that kills pay more, for each plant of a cluster. */
export const shardsPerPlant = 5;

export type FormationBonus = ReturnType<typeof myShapeBonus>;

const remembered = lastAnswerPer<Board, Layout>();
/** Written over for every question, so that asking takes no memory: an emptied list would have to grow again. */
const from: unknown[] = [];

/** The same record is returned until somebody comes, goes, moves, falls or rises. */
export function layoutOf(board: Board): Layout {
  let n = 0;
  from[n++] = board.hero?.deadTicks === 0;
  for (const tower of board.towers) {
    from[n++] = tower.id;
    from[n++] = tower.col;
    from[n++] = tower.row;
    from[n++] = tower.parts;
    from[n++] = tower.bodyClass;
    from[n++] = tower.deadTicks === 0;
  }
  from.length = n;
  return remembered(board, from, () => workOutLayout(board));
}

export function workOutLayout(board: Board): Layout {
  const clustersByTower = findClusters(board);
  const found = new Set([...clustersByTower.values()].flat());
  const clusters = [...found].sort((a, b) => b.count - a.count || (a.cls < b.cls ? -1 : 1));
  const links = findLinks(board);
  return {
    clusters,
    clustersByTower,
    bigClusters: classes.flatMap((cls) =>
      clusters.filter((cluster) => cluster.cls === cls && cluster.count >= bigCluster),
    ),
    links,
    formations: findFormations(groundById(board.layout), board.towers.filter(isStanding), links),
  };
}

function isStanding(tower: Tower): boolean {
  return tower.deadTicks <= 0;
}

// --- Clusters --------------------------------------------------------------------------------------------

export function classClusters(board: Board): readonly ClassCluster[] {
  return layoutOf(board).clusters;
}

/** Percent that kills pay more, for the largest cluster of plants. */
export function plantClusterShards(board: Board): number {
  return shardsPerPlant * (classClusters(board).find((cluster) => cluster.cls === 'plant')?.count ?? 0);
}

export function clusterBonusText({ cls, count: n, critPct }: ClassCluster): string {
  switch (cls) {
    case 'beast':
      return critPct > 0
        ? translate('+{n}% dmg +{crit}% crit', { n, crit: critPct })
        : translate('+{n}% dmg', { n });
    case 'bird':
      return n >= 3 ? translate('+{n}% dmg +rate', { n }) : translate('+{n}% dmg', { n });
    case 'aquatic':
      return translate('+{rng} rng +{n}% stun', { rng: localizeNumber((n * 0.15).toFixed(2)), n });
    case 'bug':
      return translate('+{n}% poison', { n: 3 * n });
    case 'plant':
      return translate('+{heal}% heal +{root}% root +{shards}% shards', {
        heal: 3 * n,
        root: n,
        shards: shardsPerPlant * n,
      });
    case 'reptile':
      return translate('+{n}% slow', { n: 2 * n });
  }
}

// --- Part links ------------------------------------------------------------------------------------------

export function partLinks(board: Board): readonly PartLink[] {
  return layoutOf(board).links;
}

function findLinks(board: Board): PartLink[] {
  const ground = groundById(board.layout);
  const towers = ground.stands.map(({ col, row }) =>
    board.towers.find((tower) => tower.col === col && tower.row === row && isStanding(tower)),
  );
  return ground.links.flatMap(({ a, b, slot }) => {
    const first = towers[a];
    const second = towers[b];
    if (!first || !second) return [];
    const cls = partClass(first, slot);
    if (cls === undefined || cls !== partClass(second, oppositeSlot(slot))) return [];
    return [{ a: first.id, b: second.id, cls, slot }];
  });
}

function partClass(tower: Tower, slot: Slot): CreatureClass | undefined {
  return tower.parts.find((part) => part.slot === slot)?.cls;
}

const linkBase: Readonly<Record<CreatureClass, number>> = {
  beast: 5,
  bird: 4,
  aquatic: 5,
  bug: 8,
  plant: 8,
  reptile: 6,
};
const linkFactors = [0, 10, 24, 42, 64, 90, 120];
/** More links of one class add nothing. */
export const mostLinks = linkFactors.length - 1;

/** What each tower in a link of a class gains, in percent, when the board has so many links of it. */
export function linkBonus(cls: CreatureClass, links: number): number {
  return Math.floor((linkBase[cls] * linkFactors[Math.min(links, mostLinks)]!) / 10);
}

// --- Neighbours and formations ---------------------------------------------------------------------------

/** The tower's own parts and those of everybody standing next to it. */
export function neighbourParts(board: Board, tower: Tower): CreaturePart[] {
  const ground = groundById(board.layout);
  const byWire = boardRoadMap(board) !== undefined || ground.asDrawn === true;
  const isNext = (other: Tower): boolean =>
    byWire
      ? isWired(ground, tower, other)
      : Math.abs(tower.col - other.col) + Math.abs(tower.row - other.row) === 1;
  const others = board.towers.filter((other) => other.id !== tower.id && isStanding(other) && isNext(other));
  return [...tower.parts, ...others.flatMap((other) => other.parts)];
}

export function formationsOf(board: Board): readonly Formation[] {
  return layoutOf(board).formations;
}

/** What the board's formations add to its own towers. */
export function formationBonus(board: Board): FormationBonus {
  return myShapeBonus(formationsOf(board));
}
