// Which creatures the server vouches for. It knows the village's own Watch; those of a wallet live on the chain, which
// it cannot read.
import type { BroughtAlong, HeroRecord, RosterReply } from '../../../src/net/types.ts';
import {
  bodyShapeOf,
  parseBodyClass,
  partsFromGenes,
  type CreatureRecord,
} from '../../../src/td/content/creature.ts';
import { WATCH_ROSTER } from '../../../src/td/content/watch.ts';
import { Refusal } from '../refusal.ts';
import type { Ground, Player } from './player.ts';

const house = new Map<string, CreatureRecord>(
  WATCH_ROSTER.map(({ id, ombrelClass, combo }) => [
    `watch:${id}`,
    {
      id: `watch:${id}`,
      bodyClass: parseBodyClass(ombrelClass),
      bodyShape: bodyShapeOf(combo),
      parts: partsFromGenes(combo),
      level: 1,
    },
  ]),
);

/** Remembers the team for the next fight on that ground; without its hero there is none. */
export function vouch(
  player: Player,
  ids: readonly string[],
  hero: string | undefined,
  ground: Ground,
): RosterReply {
  const roster = [...new Set(ids)].flatMap((id) => house.get(id) ?? []);
  const refused = ids
    .filter((id) => !house.has(id))
    .map((id) => ({ id, why: 'this server cannot read the chain' }));
  const leader = hero === undefined ? roster[0] : house.get(hero);
  if (!leader) {
    delete player.watch[ground];
    return { roster, refused };
  }
  const team = roster.filter(({ id }) => id !== leader.id);
  player.watch[ground] = { ...leader, vouched: true, team };
  return { roster, hero: player.watch[ground] as HeroRecord, refused };
}

/** The vouched team of a ground with the stones and items that come along; each has to be the player's own. */
export function lineUp(me: Player, ground: Ground, { totems, bring }: BroughtAlong): HeroRecord {
  const hero = me.watch[ground];
  if (!hero) throw new Refusal('the server could not vouch for these creatures');
  const stones = me.stones.filter(({ id, energy = 10 }) => totems.includes(id) && energy > 0).slice(0, 4);
  const items = [...new Set(bring)].flatMap((item) => {
    const n = Math.min(bring.filter((id) => id === item).length, me.items[item] ?? 0);
    return n > 0 ? [{ item, n }] : [];
  });
  return { ...hero, stones, items };
}
