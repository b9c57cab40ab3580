// Monsters by name.
import {
  bomberSlime,
  monsters,
  runnerWolf,
  zekBear,
  zekWolf,
  type MonsterDef,
} from '../../td/content/monsters.ts';

const bySlug = new Map(
  [...monsters, bomberSlime, runnerWolf, zekWolf, zekBear].map((def) => [def.slug as string, def]),
);

/** Of every monster that may walk a road, also those that come by a rule of their own. */
export function monsterDef(slug: string): MonsterDef | undefined {
  return bySlug.get(slug);
}
