// What a duel hands to the results screen and to the server when it is over.
import { translate } from '../../../i18n/translate.ts';
import { forfeitReport } from '../../../net/calls/server.ts';
import type { MatchRoom } from '../../../net/match/room.ts';
import type { HeroRecord, MatchRecord, MatchReport } from '../../../net/types.ts';
import type { Command } from '../../../td/state/commands.ts';
import { hashState } from '../../../td/state/hash.ts';
import type { SimState } from '../../../td/state/records.ts';
import type { Arrival, GroundKey, Route } from '../../routes.ts';
import { matchDuel, matchSide, type DuelOutcome, type DuelState } from './duel-state.ts';

export interface DuelVillage {
  name: string;
  /** Waves held. */
  wave: number;
  kills: number;
  look: HeroRecord | undefined;
}

export interface DuelResult extends DuelOutcome {
  /** Nothing in practice. */
  match: MatchRecord | undefined;
  mine: number;
  tick: number;
  hash: string;
  /** The tick at which the player's crystal fell. */
  dead: number | null;
  log: readonly Command[] | undefined;
  me: DuelVillage;
  them: DuelVillage;
  rankBefore: number | undefined;
  /** Raid experience for the monsters that were sent. */
  mobXp: number;
  /** Still open; the results screen leaves it. */
  room?: MatchRoom | undefined;
}

export interface MatchResultsStart extends DuelResult {
  mode: 'match';
  /** Whether the server was there to record it. */
  online: boolean;
  /** The page was closed or loaded again in the middle of it. */
  pageClosed?: true;
  again: Route & { label: string };
}

export function groundOf({ ground, layout }: MatchRecord): GroundKey {
  if (ground === 'coliseum') return 'Coliseum';
  return layout === 'grove' ? 'Grove' : 'Arena';
}

/** Where the next duel of the same kind is found. */
export function duelAgain({ match, mine }: DuelState, ground: GroundKey): MatchResultsStart['again'] {
  if (!match) return { scene: ground, data: { practice: true }, label: translate('Practice again') };
  if (match.tournament) {
    const data = { id: match.tournament, match: match.id };
    return { scene: 'Tournament', data, label: translate('Back to the tourney') };
  }
  const friendly = match.rated === false;
  const next: Arrival = friendly
    ? { challenge: matchSide(match, 1 - mine).id }
    : { queue: ground === 'Coliseum' ? 'coliseum' : 'clearing' };
  const label = friendly ? translate('Challenge again') : translate('Find another match');
  // oxlint-disable-next-line unicorn/no-thenable
  return { scene: 'Home', data: { then: next }, label };
}

export function duelResult(
  duel: DuelState,
  outcome: DuelOutcome,
  sim: SimState,
  player: Pick<DuelVillage, 'name' | 'look'>,
): DuelResult {
  const { match, mine, theirLook } = duel;
  const own = sim.boards[mine]!;
  const other = sim.boards[1 - mine]!;
  const look = (match && matchSide(match, mine).hero) ?? player.look ?? theirLook;
  return {
    ...outcome,
    match,
    mine,
    tick: sim.tick,
    hash: hashState(sim),
    dead: own.deadAt,
    log: match && structuredClone(sim.log),
    me: { name: player.name, wave: own.held, kills: own.kills, look },
    them: { name: duel.opponentName, wave: other.held, kills: other.kills, look: theirLook },
    rankBefore: duel.rankBefore,
    mobXp: own.mobXp,
  };
}

/** A duel that the player left before it had begun. */
export function unfoughtDuel(match: MatchRecord, player: string | undefined): MatchResultsStart {
  const duel = matchDuel(match, player);
  const { mine } = duel;
  const village = (side: number): DuelVillage => {
    const { name, hero } = matchSide(match, side);
    return { name, wave: 0, kills: 0, look: hero };
  };
  return {
    mode: 'match',
    online: true,
    match,
    mine,
    winner: 1 - mine,
    forfeit: true,
    tick: 0,
    hash: '',
    dead: null,
    log: undefined,
    me: village(mine),
    them: village(1 - mine),
    rankBefore: undefined,
    mobXp: 0,
    again: duelAgain(duel, groundOf(match)),
  };
}

/** Why a duel is won that was never fought. */
export const nobodyCame = (name: string): string =>
  translate("Nobody came from {name}'s village, and so the win is yours.", { name });

export function matchReport(match: MatchRecord, result: DuelResult): MatchReport {
  const { winner, tick, hash, forfeit, mine, dead, room } = result;
  return {
    winner: winner === null ? null : matchSide(match, winner).id,
    tick,
    hash,
    forfeit: forfeitReport(forfeit, winner, mine),
    dead,
    pvp: 2,
    ...(room ? { rt: room.traffic() } : {}),
  };
}
