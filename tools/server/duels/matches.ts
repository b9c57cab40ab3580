// A duel as the server keeps it, and how one begins.
import { randomUUID } from 'node:crypto';
import type { HeroRecord, MatchRecord, MatchReport } from '../../../src/net/types.ts';
import {
  creatureBody,
  vouchedTeam,
  type Creature,
  type CreatureRecord,
} from '../../../src/td/content/creature.ts';
import { weekIndex } from '../../../src/td/content/omens.ts';
import { totemsFromRecords } from '../../../src/td/content/totem-texts.ts';
import { rulesVersion } from '../../../src/td/engine.ts';
import { matchSimOptions, type MatchSetup } from '../../../src/td/replay/setup.ts';
import type { SentHero } from '../calls/schemas.ts';
import { day, isoTime } from '../clock.ts';
import type { Outcome } from '../fights/check-worker.ts';
import type { Ground, Player } from '../players/player.ts';
import { lineUp } from '../players/watch.ts';
import { Refusal } from '../refusal.ts';
import { freshSeed } from '../seed.ts';
import type { TableShape } from '../store/table.ts';
import type { Call, Moment, World } from '../world.ts';
import { scoreOf } from './scores.ts';
import { nextLookAt } from './waiting.ts';

export type SideIndex = 0 | 1;

export const otherSide = (side: SideIndex): SideIndex => (side === 0 ? 1 : 0);

/** All times are milliseconds. */
export interface Match {
  id: string;
  /** What the players are told. */
  record: MatchRecord;
  createdAt: number;
  /** The version of the rules of the fight. */
  rules?: number;
  /** A tournament's game waits for its players until then. */
  dueAt?: number;
  /** When both had come into the channel. */
  begunAt?: number;
  /** Who was the first to fall, give up or stay away, as the channel heard it; `fellAt` is the tick of a fall. */
  stopped?: { side: SideIndex; at: number; fellAt?: number };
  /** The season in which it ended. Only a duel that can count for the missions has one. */
  countsIn?: number;
  sides: [Side, Side];
}

export interface Side {
  player: string;
  joinedAt?: number;
  /** Its last sign of life in the channel. */
  heardAt?: number;
  /** Its last one before it was first silent for 30 s in the middle of the duel. */
  lostAt?: number;
  /** Why it is not in the channel now. A broken line may come back. */
  gone?: 'left' | 'cut off';
  /** Its page has told that its crystal has fallen. */
  hasFallen?: boolean;
  report?: MatchReport & { at: number };
  verdict?: Verdict;
  /** It has had the fight's pay; false if none was due, since the player has fought another duel at that time. */
  paid?: boolean;
  /** It has counted for the season and the missions. */
  counted?: boolean;
}

/** What came of playing a side's log again. */
export interface Verdict {
  at: number;
  /** Tells this log from any other. */
  digest: string;
  ticks: number;
  /** Only a sound log has one. */
  outcome?: Outcome;
}

export const matchesTable: TableShape<Match> = {
  name: 'matches',
  columns: {
    status: ({ record }) => record.status,
    player_a: ({ record }) => record.player_a,
    player_b: ({ record }) => record.player_b,
    created_at: ({ createdAt }) => createdAt,
    look_at: nextLookAt,
  },
  indexes: ['status, look_at', 'player_a, status', 'player_b, status', 'created_at'],
};

export const isFriendly = ({ rated, tournament }: MatchRecord): boolean => !rated && !tournament;

// Beginning

/** The server's own record of the team, with the names and looks that the page gives its creatures. */
export function duelLineUp(me: Player, ground: Ground, sent: SentHero): HeroRecord {
  const hero = lineUp(me, ground, sent);
  const described = [sent, ...sent.team];
  const bodyOf = ({ bodyClass, parts }: Pick<SentHero, 'bodyClass' | 'parts'> | CreatureRecord): string =>
    [bodyClass, ...parts.map(({ slot, cls, value }) => `${slot} ${cls} ${value}`)].join();
  // The page names no ids here, and some of its team may have been refused: each is known by its body.
  const dressed = <Member extends CreatureRecord>(member: Member): Member => {
    const at = described.findIndex((one) => bodyOf(one) === bodyOf(member));
    if (at < 0) return member;
    const { name, genes, variant } = described.splice(at, 1)[0]!;
    return { ...member, name, genes, variant };
  };
  return {
    ...dressed(hero),
    team: (hero.team ?? []).map(dressed),
    totems: (hero.stones ?? []).map(({ id }) => id),
  };
}

export interface Duellist {
  player: Player;
  hero: HeroRecord;
}

/** What kind of duel it is to be. */
export type Terms = { ground: Ground; rated: boolean } & Pick<
  MatchRecord,
  'tournament' | 'afflictions' | 'rules'
>;

export function startMatch({ world, now }: Moment, a: Duellist, b: Duellist, terms: Terms): MatchRecord {
  const { ground } = terms;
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
    layout: ground === 'clearing' ? 'grove' : null,
    created_at: isoTime(now),
    afflictions: [],
    rules: {},
    tournament: null,
    status: 'open',
    winner: null,
    ...terms,
  };
  const sides: Match['sides'] = [{ player: a.player.id }, { player: b.player.id }];
  world.matches.put({ id: record.id, record, createdAt: now, rules: rulesVersion, sides });
  return record;
}

/** The duel that both sides make of the record. */
export function matchSetup(record: MatchRecord): MatchSetup {
  const { seed, ground, hero_a, hero_b, talents_a, talents_b, title_a, title_b, created_at } = record;
  const heroless = ground === 'coliseum';
  const heroes = [hero_a, hero_b].map((hero) => hero ?? { bodyClass: 'beast', parts: [] });
  const { afflictionIds, ...rules } = matchSimOptions(record.afflictions, record.rules);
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
    ...(afflictionIds ? { afflictions: afflictionIds } : {}),
    rules,
  };
}

// Finding

/** One player's place in a match. */
export interface Seat {
  match: Match;
  side: SideIndex;
  own: Side;
  other: Side;
}

export function seatIn(match: Match, player: string): Seat | undefined {
  const side = ([0, 1] as const).find((index) => match.sides[index].player === player);
  return side === undefined ? undefined : seatAt(match, side);
}

export function seatAt(match: Match, side: SideIndex): Seat {
  return { match, side, own: match.sides[side], other: match.sides[otherSide(side)] };
}

export function mySeat({ world, me }: Call, id: string): Seat {
  const match = world.matches.get(id);
  if (!match) throw new Refusal('no such match', 404);
  const seat = seatIn(match, me.id);
  if (!seat) throw new Refusal('that is not your match', 403);
  return seat;
}

/** Whether it is still fought. A tournament's game counts once it has begun. */
const isUnderWay = ({ record, begunAt, sides }: Match): boolean =>
  (begunAt !== undefined || !record.tournament) && !sides.some(({ report }) => report);

/** Of more open duels than these the older ones are not looked at: who fights has few. */
const mostOpen = 5;

/** The player's latest duel whose end nobody has told yet. */
export function openSeatOf(world: World, player: string): Seat | undefined {
  const open = ['player_a', 'player_b'].flatMap((column) =>
    world.matches.where(`${column} = ? and status = 'open' order by rowid desc limit ?`, player, mostOpen),
  );
  const [latest] = open.filter(isUnderWay).sort((a, b) => b.createdAt - a.createdAt);
  return latest && seatIn(latest, player);
}

export function isDuelling(world: World, player: string): boolean {
  const seat = openSeatOf(world, player);
  return seat !== undefined && !seat.own.gone;
}

/** Replays are handed in for a week. */
const keptMs = 8 * day;

export function dropOldMatches({ world, now }: Moment): void {
  for (const { id } of world.matches.where('created_at < ? limit 100', now - keptMs)) {
    world.relayed.removeWhere('match_id = ?', id);
    world.matches.remove(id);
  }
}
