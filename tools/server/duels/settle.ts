// What follows from a duel's end: ratings, pay, and the replays' headlines. A friendly changes none of the first two.
import type { MatchRecord } from '../../../src/net/types.ts';
import { payFight } from '../fights/pay.ts';
import { noteWinner } from '../fights/replays.ts';
import { enterDuels } from '../players/boards.ts';
import { playerById, type Player } from '../players/player.ts';
import { countForMissions, giveXp } from '../players/rewards.ts';
import { enterSeasonDuel } from '../wealth/seasons.ts';
import type { Moment } from '../world.ts';
import { isFriendly, type Match, type SideIndex } from './matches.ts';
import { scoreOf, stake } from './scores.ts';

type Ended = Exclude<MatchRecord['status'], 'open'>;

/** Every duel ends here, once. */
export function settle(moment: Moment, match: Match, winner: SideIndex | null, status: Ended): void {
  const { record, sides } = match;
  const players = sides.map(({ player }) => playerById(moment.world, player)) as [Player, Player];
  record.status = status;
  record.winner = winner === null ? null : players[winner].id;
  if (record.rated && (status === 'finished' || status === 'forfeited'))
    rate(moment, record, players, winner);
  for (const player of players) noteWinner(player, record);
  payDuel(moment, match);
}

/** Ends it for nobody. */
export const abandon = (moment: Moment, match: Match): void => settle(moment, match, null, 'abandoned');

function rate(
  moment: Moment,
  record: MatchRecord,
  players: [Player, Player],
  winner: SideIndex | null,
): void {
  const ground = record.ground === 'coliseum' ? 'coliseum' : 'clearing';
  const [a, b] = [scoreOf(players[0], ground), scoreOf(players[1], ground)];
  const delta = stake(a.rating, b.rating, winner === null ? 0.5 : winner === 0 ? 1 : 0);
  record.delta_a = delta;
  record.delta_b = -delta;
  for (const [side, player] of players.entries()) {
    const { rating, wins, losses } = scoreOf(player, ground);
    const score = {
      rating: Math.max(0, rating + (side === 0 ? delta : -delta)),
      wins: wins + (winner === side ? 1 : 0),
      losses: losses + (winner === 1 - side ? 1 : 0),
    };
    player.duels[ground] = score;
    enterDuels(moment, player, ground, score);
    enterSeasonDuel(moment, player, ground, {
      rating: score.rating,
      won: winner === side,
      lost: winner === 1 - side,
    });
    if (winner === side) countForMissions(player, { wins: 1 }, moment.now);
  }
}

/** Pays each sound log of an ended duel, once. A log may come before the end or after it. */
export function payDuel({ world, now }: Moment, { record, sides, begunAt }: Match): void {
  if (record.status === 'open') return;
  const verdicts = sides.flatMap(({ verdict }) => verdict ?? []);
  if (verdicts.length > 0) record.verified = verdicts.every(({ outcome }) => outcome !== undefined);
  if (isFriendly(record) || !begunAt) return;
  for (const side of sides) {
    if (side.paid || !side.verdict?.outcome) continue;
    side.paid = true;
    const player = playerById(world, side.player);
    payFight(player, side.verdict.outcome, now);
    // For the monsters sent over the fence.
    if (record.status === 'finished') giveXp(player, 'mob', side.verdict.outcome.mobXp);
  }
}
