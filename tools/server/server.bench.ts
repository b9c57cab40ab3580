// What a call costs the server among few players and among many, from its token to its commit.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Fields } from '../../src/td/untrusted.ts';
import type { Measured } from '../bench/bench.ts';
import { openSession } from './accounts/sessions.ts';
import { answerCall } from './calls/calls.ts';
import { databaseIn } from './game-server.ts';
import { enterRun } from './players/boards.ts';
import { addPlayer, type Player } from './players/player.ts';
import { freshSeed } from './seed.ts';
import { befriend } from './social/friends.ts';
import { sendLetter } from './social/letters.ts';
import { openWorld, transact, type Moment } from './world.ts';

/**
 * Has to be even, because half of it is used as an index for the median.
 */
const rounds = 300;

/**
 * The arguments are made anew for each round, so `player_ensure` brings another name every time
 * instead of repeating the one already stored.
 */
const calls: [name: string, args: (round: number) => Fields][] = [
  ['friends_poll', () => ({})],
  ['leaderboard_get', () => ({ p_limit: 10, p_kind: 'road' })],
  ['player_ensure', (round) => ({ p_display_name: `Name ${round}` })],
];

/** With five runs, six stones, a place on the board, a friend and a letter. */
function addSeasoned(moment: Moment, n: number, friend: Player | undefined): Player {
  const player = addPlayer(moment);
  // Waves go from 0 to 39 and start over, so a large board has many ties: among 10,000 players,
  // 250 share each number.
  const best = { wave: n % 40, kills: n, ticks: 9000, week: 1, finished_at: player.createdAt, replay: '' };
  player.stones = Array.from({ length: 6 }, () => ({ id: freshSeed(), seed: freshSeed(), rerolls: [] }));
  // One object stands in all five places. Its path is just the player's id, as no replay file is
  // written for it.
  player.replays.runs = Array(5).fill({ ...best, path: player.id, ground: 'clearing', at: player.createdAt });
  player.settled = Array(5).fill({ run: player.id, settlement: best });
  enterRun(moment, player, 'road', best);
  // Only the second of a pair is given a friend, but `befriend` enters the friendship with both,
  // and the letter goes into both boxes.
  if (friend) {
    befriend(player, friend);
    sendLetter(moment, player, friend, 'The bridge squeaks.');
  }
  return player;
}

async function measure(players: number): Promise<Measured[]> {
  const folder = mkdtempSync(join(tmpdir(), 'tarnwick-bench-'));
  const world = openWorld(databaseIn(folder));
  let token = '';
  // Each step adds two players in a transaction of its own, so ten players take five.
  for (let n = 0; n < players; n += 2) {
    token = transact(world, (moment) => {
      const first = addSeasoned(moment, n, undefined);
      addSeasoned(moment, n + 1, first);
      // Only the very first player signs in; later steps hand the same token on. All measured
      // calls are made by that one player.
      return n === 0 ? openSession(world, first.id).access_token : token;
    });
  }
  const rows: Measured[] = [];
  for (const [name, args] of calls) {
    const times: number[] = [];
    for (let round = 0; round < rounds; round++) {
      const start = performance.now();
      await answerCall(world, token, 'procedure', name, args(round));
      times.push(performance.now() - start);
    }
    // With 300 sorted times this is index 150, the upper of the two in the middle. A few slow
    // rounds hardly move it, as they would an average.
    const median = times.sort((a, b) => a - b)[rounds / 2]!;
    rows.push({ what: `${name} among ${players} players`, value: median, unit: 'ms', budget: 1.5 });
  }
  // Closed before its folder is removed, since some systems do not delete files that are still
  // open.
  world.db.close();
  rmSync(folder, { recursive: true });
  return rows;
}

/**
 * The larger world is built only after the smaller one is measured and gone, so neither slows the
 * other.
 */
export const bench = async (): Promise<Measured[]> => [...(await measure(10)), ...(await measure(10_000))];
