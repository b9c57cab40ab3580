// Everything that the server knows: its tables, its clock, and the little that it may forget when it stops.
import { makeExpiring, type Expiring } from './accounts/expiring.ts';
import { secretsTable, sessionsTable } from './accounts/sessions.ts';
import { makeSignInService } from './accounts/sign-in-service.ts';
import { walletsTable, type WalletChallenge } from './accounts/wallets.ts';
import { makeClosedEpochs } from './calls/closed-epochs.ts';
import { makePlaces, makeTurns } from './calls/turns.ts';
import { openLedger } from './chain/ledger.ts';
import { makeClock, minute, type Clock } from './clock.ts';
import { matchesTable } from './duels/matches.ts';
import type { Waiting } from './duels/queue.ts';
import { relayedTable } from './duels/witness.ts';
import { makeChecker } from './fights/checker.ts';
import { matchReplaysTable } from './fights/replays.ts';
import { standingsTable } from './players/boards.ts';
import { playersTable, type Player } from './players/player.ts';
import { challengesTable } from './social/challenges.ts';
import { lettersTable } from './social/letters.ts';
import { makePresence } from './social/presence.ts';
import { openDatabase } from './store/database.ts';
import { openFiles } from './store/files.ts';
import { openTable } from './store/table.ts';
import { tournamentsTable } from './tournaments/tournament.ts';
import { purchasesTable } from './wealth/dust-orders.ts';
import { pursesTable } from './wealth/purses.ts';
import { prizesTable, seasonsTable } from './wealth/seasons.ts';
import { stonesOutTable } from './wealth/stones-out.ts';
import { withdrawalsTable } from './wealth/withdrawals.ts';

export function openWorld(path: string, clock: Clock = makeClock()) {
  const db = openDatabase(path);
  const oneTimeTokens: Expiring<string> = makeExpiring(5 * minute);
  const walletChallenges: Expiring<WalletChallenge> = makeExpiring(10 * minute);
  return {
    db,
    clock,
    checker: makeChecker(),
    /** Set by browser tests, whose pages play a run or a duel faster than time passes. */
    takesFastRuns: false,

    // In the database
    players: openTable(db, playersTable),
    wallets: openTable(db, walletsTable),
    sessions: openTable(db, sessionsTable),
    secrets: openTable(db, secretsTable),
    standings: openTable(db, standingsTable),
    matches: openTable(db, matchesTable),
    relayed: openTable(db, relayedTable),
    matchReplays: openTable(db, matchReplaysTable),
    challenges: openTable(db, challengesTable),
    letters: openTable(db, lettersTable),
    tournaments: openTable(db, tournamentsTable),
    purses: openTable(db, pursesTable),
    withdrawals: openTable(db, withdrawalsTable),
    purchases: openTable(db, purchasesTable),
    stonesOut: openTable(db, stonesOutTable),
    seasons: openTable(db, seasonsTable),
    prizes: openTable(db, prizesTable),
    files: openFiles(db),
    ledger: openLedger(db),

    // In memory, where no transaction takes a change back
    oneTimeTokens,
    walletChallenges,
    turns: makeTurns(),
    places: makePlaces(),
    /** Their orders were given up by the page. An order on its way does not outlast this process either. */
    closedEpochs: makeClosedEpochs(),
    signIn: makeSignInService(),
    presence: makePresence(),
    openedAt: clock.now(),
    /** Sides of duels whose logs are being played again. */
    logsInCheck: new Set<string>(),
    queue: new Map<string, Waiting>(),
  };
}

export type World = ReturnType<typeof openWorld>;

/** One transaction, and the time at which all of it happens. */
export interface Moment {
  world: World;
  now: number;
}

/** A moment in which a player asks for something. */
export interface Call extends Moment {
  me: Player;
}

export function transact<Result>(world: World, work: (moment: Moment) => Result): Result {
  return world.db.transaction(() => work({ world, now: world.clock.now() }));
}
