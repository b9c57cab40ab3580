// Clusters: creatures of one class whose stands are joined.
import { translate } from '../../../i18n/translate.ts';
import { classes, classesOf, type CreatureClass } from '../../content/creature.ts';
import { groundById, isWired } from '../../content/grounds.ts';
import type { Board, Tower } from '../../state/records.ts';

/** Creatures of one class that stand in touch with each other. */
export interface ClassCluster {
  cls: CreatureClass;
  count: number;
  /** Whether the hero is counted in. */
  hero: boolean;
  pct: number;
  critPct: number;
}

export const classClusterRules: Readonly<Record<CreatureClass, { min: number; blurb: string }>> = {
  beast: { min: 2, blurb: translate('+N% damage; four or more also +1% crit') },
  bird: { min: 2, blurb: translate('+N% damage; three or more fire a tick faster') },
  aquatic: { min: 2, blurb: translate('+0.15 tiles of range and +N% stun each') },
  bug: { min: 3, blurb: translate('+3N% poison') },
  plant: { min: 2, blurb: translate('+3N% heal, +N% root, and +5N% moonshards from every kill') },
  reptile: { min: 2, blurb: translate('+2N% slow') },
};

/** So many beasts together also land more critical hits. */
export const beastPack = { min: 4, critPct: 1 } as const;

/** The clusters of each tower, by its id. A class has one cluster at most: its largest group. */
export function findClusters(board: Board): Map<number, ClassCluster[]> {
  const clusters = new Map<number, ClassCluster[]>();
  for (const cls of classes) {
    const group = largestGroup(board, cls);
    const hero = isHeroOfClass(board, cls);
    const count = group.length + (hero ? 1 : 0);
    if (group.length === 0 || count < classClusterRules[cls].min) continue;

    const cluster = {
      cls,
      count,
      hero,
      pct: count,
      critPct: cls === 'beast' && count >= beastPack.min ? beastPack.critPct : 0,
    };
    for (const { id } of group) clusters.set(id, [...(clusters.get(id) ?? []), cluster]);
  }
  return clusters;
}

/** Of groups equally large, the one whose first tower has stood the longest. */
function largestGroup(board: Board, cls: CreatureClass): Tower[] {
  const ground = groundById(board.layout);
  const left = new Set(
    board.towers.filter((tower) => tower.deadTicks === 0 && classesOf(tower.bodyClass).includes(cls)),
  );
  let largest: Tower[] = [];
  for (const first of left) {
    const group = [first];
    left.delete(first);
    for (const member of group) {
      for (const tower of left) {
        if (!isWired(ground, member, tower)) continue;
        group.push(tower);
        left.delete(tower);
      }
    }
    if (group.length > largest.length) largest = group;
  }
  return largest;
}

/** A living hero joins the cluster of its class from wherever it walks. */
function isHeroOfClass({ hero }: Board, cls: CreatureClass): boolean {
  return hero?.deadTicks === 0 && classesOf(hero.bodyClass).includes(cls);
}
