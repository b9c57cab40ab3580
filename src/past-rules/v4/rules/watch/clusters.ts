// Every group of a class is a cluster, not only the largest. The hero counts in each of them.
import { classes, classesOf, type CreatureClass } from '../../../../td/content/creature.ts';
import { groundById, isWired } from '../../../../td/content/grounds.ts';
import type * as Newer from '../../../../td/rules/watch/clusters.ts';
import { classClusterRules } from '../../../../td/rules/watch/clusters.ts';
import type { Board, Hero, Tower } from '../../../../td/state/records.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  findClusters: () => (board) => {
    // Keyed by tower id, in the order of `classes`. A tower in no cluster has no entry.
    const clusters = new Map<number, Newer.ClassCluster[]>();
    for (const cls of classes) {
      const hero = board.hero !== undefined && isStandingOf(board.hero, cls);
      for (const group of wiredGroups(board, cls)) {
        // The hero needs no wire to count. Three towers and a standing hero make 4, and 4 beasts
        // that reach `min` earn a `critPct` of 1.
        const count = group.length + (hero ? 1 : 0);
        if (count < classClusterRules[cls].min) continue;
        const cluster = { cls, count, hero, pct: count, critPct: cls === 'beast' && count >= 4 ? 1 : 0 };
        // All members get the same `cluster` object, so a Set of them holds it once.
        for (const { id } of group) clusters.set(id, [...(clusters.get(id) ?? []), cluster]);
      }
    }
    return clusters;
  },
} satisfies Earlier<typeof Newer>;

function isStandingOf({ deadTicks, bodyClass }: Tower | Hero, cls: CreatureClass): boolean {
  return deadTicks === 0 && classesOf(bodyClass).includes(cls);
}

/** Depth first. The order of the members decides in which order other towers gain from large clusters. */
function wiredGroups(board: Board, cls: CreatureClass): Tower[][] {
  const ground = groundById(board.layout);
  const left = new Set(board.towers.filter((tower) => isStandingOf(tower, cls)));
  const groups: Tower[][] = [];
  for (const first of left) {
    const group: Tower[] = [];
    const reached = [first];
    // A tower leaves `left` as soon as it is reached, so it joins no group twice and the outer
    // loop skips it.
    left.delete(first);
    // The tower reached last goes first: if 1 is wired to 2 and 3, and these to nothing else, the
    // group reads 1, 3, 2.
    for (let member = reached.pop(); member; member = reached.pop()) {
      group.push(member);
      for (const tower of left) {
        if (!isWired(ground, member, tower)) continue;
        reached.push(tower);
        left.delete(tower);
      }
    }
    groups.push(group);
  }
  return groups;
}
