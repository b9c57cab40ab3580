// A tournament goes by the clock: open, running, finished, paid; or open, cancelled. Passed deadlines are applied in
// order, each at its own time, so it comes out the same whether the server was running meanwhile or not.
import { bracketWinner, finalPlacements } from '../../../src/tables/tournament-bracket.ts';
import { prizeShares } from '../../../src/tables/tournament-rules.ts';
import { minute } from '../clock.ts';
import { scoreOf } from '../duels/scores.ts';
import { playerById } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import type { Moment } from '../world.ts';
import { drawBracket, moveUp } from './bracket.ts';
import { checkinEnds, missDeadline, pairingsOf, takeResult } from './series.ts';
import { startOf, type Tournament } from './tournament.ts';

/** How long after the final a result can be disputed. */
const payoutMs = 10 * minute;

export function advanceTournaments(moment: Moment): void {
  const due = moment.world.tournaments.where(
    "status in ('open', 'running', 'finished') and starts_at <= ?",
    moment.now,
  );
  for (const { id } of due) withTournament(moment, id, () => {});
}

/** Brings the tournament up to date, lets `work` at it, and raises its version if anything has changed. */
export function withTournament<Result>(
  moment: Moment,
  id: string,
  work: (tournament: Tournament) => Result,
): Result {
  const tournament = moment.world.tournaments.get(id);
  if (!tournament) throw new Refusal('no such tournament', 404);
  const before = JSON.stringify(tournament.record);
  advance(moment, tournament);
  const result = work(tournament);
  if (JSON.stringify(tournament.record) !== before) tournament.record.version++;
  return result;
}

function advance(moment: Moment, tournament: Tournament): void {
  const { record } = tournament;
  if (record.status === 'open' && moment.now >= startOf(tournament)) begin(moment, tournament);
  if (record.status === 'running') run(moment, tournament);
  if (record.status === 'finished' && moment.now >= tournament.finishedAt! + payoutMs)
    payOut(moment, tournament);
}

/** Seeded by rating, then by who joined first. */
function begin(moment: Moment, tournament: Tournament): void {
  const { record } = tournament;
  const present = record.entries.filter((entry) => entry.checked_in).map(({ player }) => player);
  if (present.length < record.rules.minPlayers) return callOff(moment, tournament);
  const ratingOf = (id: string): number => scoreOf(playerById(moment.world, id), record.rules.ground).rating;
  record.status = 'running';
  record.state = drawBracket(present.toSorted((a, b) => ratingOf(b) - ratingOf(a)));
  moveUp(record.state, checkinEnds(tournament, startOf(tournament)));
}

function run(moment: Moment, tournament: Tournament): void {
  const inPhase = (...phases: string[]) =>
    pairingsOf(moment, tournament).filter(({ series }) => phases.includes(series.phase));
  for (;;) {
    const [next] = inPhase('checkin', 'draft').sort((a, b) => a.series.deadline - b.series.deadline);
    if (!next || next.series.deadline > moment.now) break;
    missDeadline(next);
  }
  inPhase('playing').forEach(takeResult);
}

// The prize

export function callOff({ world }: Moment, { record }: Tournament): void {
  record.status = 'cancelled';
  playerById(world, record.creator).dust += record.prize_dust;
}

/** Players on one place share what their places pay. The winner gets all the rest; without one, the founder does. */
function payOut({ world }: Moment, { record, disputes }: Tournament): void {
  const { bracket, seeds: players } = record.state!;
  const holder = (seed: number) => playerById(world, players[seed - 1]!);
  const champion = bracketWinner(bracket);
  const shares = prizeShares(record.prize_dust, record.split);
  let left = record.prize_dust;
  for (const { place, seeds } of champion ? finalPlacements(bracket) : []) {
    const theirs = shares.slice(place - 1, place - 1 + seeds.length).reduce((sum, share) => sum + share, 0);
    const each = Math.floor(theirs / seeds.length);
    for (const seed of seeds) holder(seed).dust += each;
    left -= each * seeds.length;
  }
  (champion ? holder(champion) : playerById(world, record.creator)).dust += left;
  record.status = 'paid';
  // There is no admin here to rule on what is still open.
  for (const dispute of disputes) {
    if (dispute.status !== 'resolved') Object.assign(dispute, { status: 'resolved', ruling: 'upheld' });
  }
}
