// What follows from a duel's end: ratings, pay, and the replays' headlines. A friendly changes none of the first two.
import type { MatchRecord } from '../../../src/net/types.ts';
import { payFight } from '../fights/pay.ts';
import { noteWinner } from '../fights/replays.ts';
import { enterDuels } from '../players/boards.ts';
import { playerById, type Ground, type Player } from '../players/player.ts';
import { countForMissions, giveXp } from '../players/rewards.ts';
import { enterSeasonDuel, runningSeason } from '../wealth/seasons.ts';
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
  if (record.rated && (status === 'finished' || status === 'forfeited')) {
    rate(moment, record, players, winner);
    match.countsIn = runningSeason(moment).season;
  }
  for (const player of players) noteWinner(player, record);
  payDuel(moment, match);
}

/** Ends it for nobody. */
export const abandon = (moment: Moment, match: Match): void => settle(moment, match, null, 'abandoned');

const groundOf = ({ ground }: MatchRecord): Ground => (ground === 'coliseum' ? 'coliseum' : 'clearing');

function rate(
  moment: Moment,
  record: MatchRecord,
  players: [Player, Player],
  winner: SideIndex | null,
): void {
  const ground = groundOf(record);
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
  }
}

/**
 * The season and the missions count a rated duel once a sound log, which may come after the end, shows that a wave was
 * held in it. Two players could give up to each other all day otherwise.
 */
function countDuel(moment: Moment, match: Match): void {
  const { record, sides, begunAt, countsIn } = match;
  const hasHeld = sides.some(({ verdict }) => (verdict?.outcome?.held ?? 0) > 0);
  if (countsIn === undefined || !begunAt || !hasHeld) return;
  delete match.countsIn;
  const ground = groundOf(record);
  const isRunning = countsIn === runningSeason(moment).season;
  for (const { player: id } of sides) {
    const player = playerById(moment.world, id);
    const [won, lost] = [record.winner === id, record.winner !== null && record.winner !== id];
    const { rating } = scoreOf(player, ground);
    if (isRunning) enterSeasonDuel(moment, player, ground, { rating, won, lost });
    if (won) countForMissions(player, { wins: 1 }, moment.now);
  }
}

/** Pays each sound log of an ended duel, once. A log may come before the end or after it. */
export function payDuel(moment: Moment, match: Match): void {
  const { world, now } = moment;
  const { record, sides, begunAt } = match;
  if (record.status === 'open') return;
  countDuel(moment, match);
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
