// Who fights whom in a duel, and what its two-board match is made of.
import { cardRecord } from '../../../net/team/hero-payload.ts';
import type { TeamCard } from '../../../net/team/team-cards.ts';
import type { HeroRecord, MatchRecord, TalentRanks, WornRecord } from '../../../net/types.ts';
import { creatureBody, vouchedTeam, type Creature } from '../../../td/content/creature.ts';
import { clampBag } from '../../../td/content/items.ts';
import { totemsFromRecords } from '../../../td/content/totem-texts.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import { matchSimOptions } from '../../../td/replay/setup.ts';
import type { SimOptions } from '../../../td/state/records.ts';
import { currentWeek, weekOf } from '../../../ui/player/week.ts';

/** How a duel ended. */
export interface DuelOutcome {
  /** The side that won; null for a tie. */
  winner: number | null;
  /** The loser left or fell silent. */
  forfeit: boolean;
  /** The villages have lost touch and the server has not decided yet, so the winner is only a claim. */
  unheard?: true;
}

export interface DuelState {
  /** Nothing in practice. */
  match: MatchRecord | undefined;
  /** The player's side. */
  mine: number;
  opponentName: string;
  /** The other village's hero, with its team. */
  theirLook: HeroRecord | undefined;
  /** The skins that the other village says it wears. */
  theirWorn: WornRecord;
  /** The player's place on the ladder before a rated match. */
  rankBefore: number | undefined;
  outcome: DuelOutcome | undefined;
}

/** One village of a match record. */
export interface MatchSide {
  id: string;
  name: string;
  hero: HeroRecord | undefined;
  rating: number | undefined;
  delta: number | null | undefined;
}

export const sideOf = (match: MatchRecord, player: string | undefined): number =>
  match.player_b === player ? 1 : 0;

export function matchSide(match: MatchRecord, side: number): MatchSide {
  const letter = side === 0 ? 'a' : 'b';
  return {
    id: match[`player_${letter}`],
    name: match[`name_${letter}`] ?? '',
    hero: match[`hero_${letter}`],
    rating: match[`rating_${letter}`],
    delta: match[`delta_${letter}`],
  };
}

/** The side that the server names as the winner. */
export const winnerOf = (match: MatchRecord): number | null =>
  match.winner == null ? null : match.winner === match.player_a ? 0 : 1;

const unknown = { theirWorn: {}, rankBefore: undefined, outcome: undefined };

export function matchDuel(match: MatchRecord, player: string | undefined): DuelState {
  const mine = sideOf(match, player);
  const { name, hero } = matchSide(match, 1 - mine);
  return { ...unknown, match, mine, opponentName: name, theirLook: hero };
}

export function practiceDuel(hero: TeamCard, team: readonly TeamCard[]): DuelState {
  const theirLook = { ...cardRecord(hero), team: team.map(cardRecord) };
  return { ...unknown, match: undefined, mine: 0, opponentName: 'Puddleford', theirLook };
}

/** What the player brings, as this device has it. */
export interface OwnLineUp {
  /** Nothing on a ground without heroes. */
  hero: TeamCard | undefined;
  stones: readonly TotemDef[];
  items: readonly string[];
  talents: TalentRanks;
  title: string | undefined;
}

type DuelOptions = Omit<SimOptions, 'layout'>;

const heroBody = (record: HeroRecord): Creature => ({ ...creatureBody(record), level: 1 });

export function practiceOptions(
  duel: DuelState,
  own: OwnLineUp,
  botStones: readonly TotemDef[],
): DuelOptions {
  return {
    boards: 2,
    heroes: own.hero && duel.theirLook ? [heroBody(own.hero), heroBody(duel.theirLook)] : [],
    stones: [own.stones, botStones],
    items: [clampBag(own.items.map((item) => ({ item, n: 1 })))],
    talents: [own.talents, {}],
    titles: [own.title],
    week: currentWeek(),
  };
}

/** The server checks the match against its own record, so wherever the record speaks, it holds. */
export function matchOptions(
  match: MatchRecord,
  mine: number,
  own: Pick<OwnLineUp, 'hero' | 'stones'>,
): DuelOptions {
  const records = [match.hero_a, match.hero_b];
  const heroOf = (record: HeroRecord | undefined, side: number): Creature | undefined => {
    const body = side === mine && !record?.vouched ? own.hero : record;
    return body && heroBody(body);
  };
  const stonesOf = (record: HeroRecord | undefined, side: number): readonly TotemDef[] =>
    record?.stones ? totemsFromRecords(record.stones) : side === mine ? own.stones : [];
  return {
    boards: 2,
    only: mine,
    heroes: own.hero ? records.map(heroOf) : [],
    rosters: records.map((record) => record && vouchedTeam(record, !own.hero)),
    stones: records.map(stonesOf),
    items: records.map((record) => clampBag(record?.items ?? [])),
    talents: [match.talents_a ?? {}, match.talents_b ?? {}],
    titles: [match.title_a, match.title_b],
    week: weekOf(match.created_at),
    ...matchSimOptions(match.afflictions, match.rules),
  };
}
