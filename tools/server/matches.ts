// Duels: who meets whom, and how a duel ends when two players tell of it.
//
// Whoever says that they lost is believed. Whoever says that they won hands in their log, which is played again; the
// duel is settled when both logs are there, or when the other side stays silent.
import { randomUUID } from 'node:crypto';
import type { HeroRecord, MatchRecord, MatchReport } from '../../src/net/types.ts';
import { creatureBody, vouchedTeam, type Creature } from '../../src/td/content/creature.ts';
import { weekIndex } from '../../src/td/content/omens.ts';
import { totemsFromRecords } from '../../src/td/content/totem-texts.ts';
import type { MatchSetup } from '../../src/td/replay/setup.ts';
import { isRecord } from '../../src/td/untrusted.ts';
import type { Ground, Match, Player, SideVerdict } from './data.ts';
import { Refusal } from './refusal.ts';
import { countForMissions } from './rewards.ts';
import { freshSeed, lineUp } from './runs.ts';
import { scoreOf, stake } from './scores.ts';
import { playerById, type Call, type World } from './world.ts';

/** How long a side may take to tell its end of a duel; one that has left does not need long. */
const silenceMs = { here: 20_000, left: 5000 } as const;
/** No duel lasts longer. */
const longestMs = 3_600_000;
/** Replays are handed in for a week. */
const keptMs = 8 * 86_400_000;

// Beginning

/** What the page sends along for the other player to see; the rest is the server's own record. */
export function duelLineUp(me: Player, ground: Ground, sent: unknown): HeroRecord {
  const { totems, bring, name, genes, variant } = isRecord(sent) ? sent : {};
  const texts = (value: unknown): string[] =>
    Array.isArray(value) ? value.filter((id) => typeof id === 'string').slice(0, 10) : [];
  return {
    ...lineUp(me, ground, { totems: texts(totems), bring: texts(bring) }),
    ...(typeof name === 'string' ? { name: name.slice(0, 40) } : {}),
    ...(typeof genes === 'string' && /^(0x)?[0-9a-f]{1,128}$/i.test(genes) ? { genes } : {}),
    ...(Number.isInteger(variant) ? { variant: variant as number } : {}),
  };
}

interface Side {
  player: Player;
  hero: HeroRecord;
}

function dropOldMatches({ data }: World): void {
  for (const [id, { at }] of Object.entries(data.matches)) {
    if (Date.now() - at > keptMs) delete data.matches[id];
  }
}

export function startMatch(world: World, a: Side, b: Side, ground: Ground, rated: boolean): MatchRecord {
  const record: MatchRecord = {
    id: randomUUID(),
    player_a: a.player.id,
    player_b: b.player.id,
    name_a: a.player.name,
    name_b: b.player.name,
    seed: freshSeed(),
    hero_a: a.hero,
    hero_b: b.hero,
    talents_a: { ...a.player.talents.ranks },
    talents_b: { ...b.player.talents.ranks },
    title_a: a.player.title,
    title_b: b.player.title,
    rating_a: scoreOf(a.player, ground).rating,
    rating_b: scoreOf(b.player, ground).rating,
    delta_a: null,
    delta_b: null,
    ground,
    layout: ground === 'clearing' ? 'grove' : null,
    created_at: new Date().toISOString(),
    afflictions: [],
    rules: {},
    rated,
    tournament: null,
    status: 'open',
    winner: null,
  };
  dropOldMatches(world);
  world.data.matches[record.id] = {
    record,
    reports: [],
    verdicts: [],
    awarded: [false, false],
    at: Date.now(),
  };
  return record;
}

/** The duel that both sides make of the record. */
export function matchSetup(record: MatchRecord): MatchSetup {
  const { seed, ground, hero_a, hero_b, talents_a, talents_b, title_a, title_b, created_at } = record;
  const heroless = ground === 'coliseum';
  const heroes = [hero_a, hero_b].map((hero) => hero ?? { bodyClass: 'beast', parts: [] });
  return {
    seed,
    ground: heroless ? 'coliseum' : 'clearing',
    ...(record.layout === 'grove' ? { layout: 'grove' } : {}),
    stones: heroes.map(({ stones = [] }) => totemsFromRecords(stones)),
    items: heroes.map(({ items = [] }) => items),
    heroes: heroes.map((hero): Creature => ({ ...creatureBody(hero), level: 1 })),
    rosters: heroes.map((hero) => vouchedTeam(hero, heroless)),
    talents: [talents_a, talents_b],
    titles: [title_a, title_b],
    week: weekIndex(Date.parse(created_at)),
  };
}

// Finding

export function matchOf({ world, me }: Call, id: string): { match: Match; side: 0 | 1 } {
  const { matches } = world.data;
  const match = Object.hasOwn(matches, id) ? matches[id] : undefined;
  if (!match) throw new Refusal('no such match', 404);
  const side = [match.record.player_a, match.record.player_b].indexOf(me.id);
  if (side < 0) throw new Refusal('that is not your match', 403);
  return { match, side: side as 0 | 1 };
}

/** A duel that has just begun: one that nobody has told the end of. */
export function openMatchOf({ data }: World, player: string, within = longestMs): MatchRecord | undefined {
  return Object.values(data.matches).findLast(
    ({ record, reports, at }) =>
      record.status === 'open' &&
      [record.player_a, record.player_b].includes(player) &&
      !reports.some(Boolean) &&
      Date.now() - at < within,
  )?.record;
}

// Ending

const playersOf = ({ player_a, player_b }: MatchRecord) => [player_a, player_b] as const;

export function report(world: World, match: Match, side: 0 | 1, told: MatchReport): MatchRecord {
  const { record, reports } = match;
  if (record.status !== 'open') return record;
  reports[side] = told;
  match.at = Date.now();
  const other = playersOf(record)[side === 0 ? 1 : 0];
  const bothDraw = reports.every((one) => one?.winner === null) && reports.filter(Boolean).length === 2;
  if (told.winner === other) settle(world, match, other, 'finished');
  else if (bothDraw) settle(world, match, null, 'finished');
  else record.check = true;
  return record;
}

/** What was sent just before the end may never have arrived. */
const lateTicks = 100;

/** A side cannot leave out of its log what the other has done to it. */
function hasHeard(side: SideVerdict, other: SideVerdict): boolean {
  const heard = new Set(side.exchange?.heard);
  const until = Math.min(side.ticks, other.ticks) - lateTicks;
  return (other.exchange?.sent ?? []).every(({ text, tick }) => tick > until || heard.has(text));
}

/** Settles what can be settled by the logs that are there. */
export function judge(world: World, match: Match): void {
  const { record, reports, verdicts, at } = match;
  if (record.status !== 'open') return;
  const [a, b] = verdicts;
  const players = playersOf(record);
  if (a && b) {
    const told = a.ok && b.ok && hasHeard(a, b) && hasHeard(b, a);
    delete a.exchange;
    delete b.exchange;
    record.verified = told;
    const [fellA, fellB] = [a.deadAt ?? Infinity, b.deadAt ?? Infinity];
    const winner = fellA === fellB ? null : players[fellA > fellB ? 0 : 1];
    settle(world, match, told ? winner : null, told ? 'finished' : 'disputed');
    return;
  }
  const side = a ? 0 : 1;
  const patience = silenceMs[reports[side]?.forfeit ? 'left' : 'here'];
  if ((a ?? b) && Date.now() - at > patience) {
    const { ok, deadAt } = (a ?? b)!;
    record.verified = ok;
    if (ok) settle(world, match, players[deadAt === null ? side : 1 - side]!, 'forfeited');
    else settle(world, match, null, 'disputed');
  }
}

function settle(
  world: World,
  { record }: Match,
  winner: string | null,
  status: 'finished' | 'forfeited' | 'disputed',
): void {
  Object.assign(record, { status, winner });
  const [a, b] = playersOf(record).map((id) => playerById(world, id)) as [Player, Player];
  const won = [a, b].find(({ id }) => id === winner);
  if (won && record.rated) countForMissions(won, { wins: 1 });
  if (!record.rated || status === 'disputed') return;
  const ground = record.ground === 'coliseum' ? 'coliseum' : 'clearing';
  const scores = [scoreOf(a, ground), scoreOf(b, ground)] as const;
  const result = winner === null ? 0.5 : winner === a.id ? 1 : 0;
  const delta = stake(scores[0].rating, scores[1].rating, result);
  Object.assign(record, { delta_a: delta, delta_b: -delta });
  for (const [i, player] of [a, b].entries()) {
    const { rating, wins, losses } = scores[i]!;
    player.duels[ground] = {
      rating: Math.max(0, rating + (i === 0 ? delta : -delta)),
      wins: wins + (winner === player.id ? 1 : 0),
      losses: losses + (winner !== null && winner !== player.id ? 1 : 0),
    };
  }
}
