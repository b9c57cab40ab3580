// What follows from a duel's end: ratings, pay, and the replays' headlines. A friendly changes none of the first two.
// Nobody fights two duels at once, so only one of the same time earns anything.
import type { MatchRecord } from '../../../src/net/types.ts';
import { durationOf, second } from '../clock.ts';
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

/** The time by which two duels may overlap, as a page's clock can be ahead of the server's. */
const overlapMs = 20 * second;
const keptTimes = 20;

/** Every duel ends here, once; one that ended for nobody may end again when a missing log comes. */
export function settle(moment: Moment, match: Match, winner: SideIndex | null, status: Ended): void {
  const { record, sides } = match;
  const players = sides.map(({ player }) => playerById(moment.world, player)) as [Player, Player];
  record.status = status;
  record.winner = winner === null ? null : players[winner].id;
  if (!isFriendly(record) && (status === 'finished' || status === 'forfeited')) {
    if (record.rated) rate(moment, record, players, winner);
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

/** Pays and counts each sound log of an ended duel, once. A log may come before the end or after it. */
export function payDuel(moment: Moment, match: Match): void {
  const { world, now } = moment;
  const { record, sides, begunAt } = match;
  if (record.status === 'open') return;
  const verdicts = sides.flatMap(({ verdict }) => verdict ?? []);
  if (verdicts.length > 0) record.verified = verdicts.every(({ outcome }) => outcome !== undefined);
  if (isFriendly(record) || !begunAt) return;
  for (const side of sides) {
    if (side.paid !== undefined || !side.verdict?.outcome) continue;
    const player = playerById(world, side.player);
    side.paid = takeTime(player, begunAt, side.verdict.ticks, now) || world.takesFastRuns;
    if (!side.paid) continue;
    payFight(player, side.verdict.outcome, now);
    // For the monsters sent over the fence.
    if (record.status === 'finished') giveXp(player, 'mob', side.verdict.outcome.mobXp);
  }
  countDuel(moment, match);
}

/** Answers whether the player has fought no other duel in that time. */
function takeTime(player: Player, from: number, ticks: number, now: number): boolean {
  // Those from the future were fought before the computer's clock was put right.
  const times = (player.duelTimes ?? []).filter((other) => other.from <= now);
  const to = from + durationOf(ticks);
  // Nobody can tell any more what else was fought before the first of them had ended.
  const isForgotten = times.length === keptTimes && from < times[0]!.to;
  const isTaken = times.some((other) => {
    const shorter = Math.min(to - from, other.to - other.from);
    const overlap = Math.min(to, other.to) - Math.max(from, other.from);
    return overlap > Math.min(overlapMs, shorter / 2);
  });
  if (isForgotten || isTaken) return false;
  player.duelTimes = [...times, { from, to }].sort((a, b) => a.to - b.to).slice(-keptTimes);
  return true;
}

/**
 * The season and the missions count a duel once a sound log, which may come after the end, shows that a wave was held in
 * it. Two players could give up to each other all day otherwise.
 */
function countDuel(moment: Moment, match: Match): void {
  const { record, sides, countsIn } = match;
  const hasHeld = sides.some(({ verdict }) => (verdict?.outcome?.held ?? 0) > 0);
  if (countsIn === undefined || !hasHeld) return;
  const ground = groundOf(record);
  const isInSeason = record.rated && countsIn === runningSeason(moment).season;
  for (const side of sides) {
    const player = playerById(moment.world, side.player);
    const won = record.winner === player.id;
    const lost = record.winner !== null && !won;
    // A defeat needs no log of one's own.
    if (side.counted || !(lost || side.paid)) continue;
    side.counted = true;
    const { rating } = scoreOf(player, ground);
    if (isInSeason) enterSeasonDuel(moment, player, ground, { rating, won, lost });
    if (won) countForMissions(player, { wins: 1 }, moment.now);
  }
}
