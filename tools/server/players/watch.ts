// Which creatures the server vouches for. The village's own Watch, and those that the chain says the player's
// wallet owns or was lent.
import { bodyOfReading, ombrelLevel } from '../../../src/net/team/team-cards.ts';
import type { BroughtAlong, HeroRecord, RosterReply } from '../../../src/net/types.ts';
import genesTable from '../../../src/ombrel/mixer/data/genes.json' with { type: 'json' };
import { genesStuff, readGenes } from '../../../src/ombrel/mixer/genes.ts';
import {
  bodyShapeOf,
  parseBodyClass,
  partsFromGenes,
  type CreatureRecord,
} from '../../../src/td/content/creature.ts';
import { WATCH_ROSTER } from '../../../src/td/content/watch.ts';
import { Refusal } from '../refusal.ts';
import type { Call } from '../world.ts';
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

genesStuff.load(genesTable);

function creatureOf({ world, me }: Call, id: string): CreatureRecord | undefined {
  const [, number] = /^ombrel:(\d+)$/.exec(id) ?? [];
  if (number === undefined) return house.get(id);
  const token = world.ledger.creatures.get(number);
  if (!token || !me.wallet || ![token.owner, token.lentTo].includes(me.wallet)) return undefined;
  const { evolved, ...body } = bodyOfReading(readGenes(token.genes));
  return { id, ...body, level: ombrelLevel({ evolved }) };
}

/** Remembers the team for the next fight on that ground; without its hero there is none. */
export function vouch(
  call: Call,
  ids: readonly string[],
  hero: string | undefined,
  ground: Ground,
): RosterReply {
  const { me: player } = call;
  const roster = [...new Set(ids)].flatMap((id) => creatureOf(call, id) ?? []);
  const refused = ids
    .filter((id) => !roster.some((creature) => creature.id === id))
    .map((id) => ({ id, why: 'neither of the Watch, nor owned, nor lent' }));
  const leader = hero === undefined ? roster[0] : creatureOf(call, hero);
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
