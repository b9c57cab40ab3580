// What the server does without being asked. Each chore goes by stored deadlines, so a restart only delays it.
import { dropOldOrders } from './chain/orders.ts';
import { landTransactions } from './chain/transactions.ts';
import { second } from './clock.ts';
import { judgeOpenMatches } from './duels/judge.ts';
import { dropOldMatches } from './duels/matches.ts';
import { forKeeper } from './store/database.ts';
import { advanceTournaments } from './tournaments/advance.ts';
import { runningSeason } from './wealth/seasons.ts';
import { approveWithdrawals } from './wealth/withdrawals.ts';
import { transact, type Moment, type World } from './world.ts';

/**
 * Once a second, transactions are landed first and then these chores run in the order listed. A
 * failure is logged under the name of its function and the rest still get their turn.
 */
const chores: readonly ((moment: Moment) => void)[] = [
  judgeOpenMatches,
  dropOldMatches,
  advanceTournaments,
  dropOldOrders,
  approveWithdrawals,
  runningSeason,
];

function attempt(name: string, work: () => void): void {
  try {
    work();
  } catch (error) {
    console.error(`[server] ${name} failed:`, forKeeper(error));
  }
}

export function doChores(world: World): void {
  // Landing stands apart from the list because it opens its own database transactions, while each
  // listed chore is given one here.
  attempt(landTransactions.name, () => landTransactions(world));
  for (const chore of chores) attempt(chore.name, () => transact(world, chore));
}

/** Answers how to stop. */
export function startChores(world: World): () => void {
  // The timer alone does not keep the process running. The first round comes after a second, not
  // at once.
  const timer = setInterval(() => doChores(world), second).unref();
  return () => clearInterval(timer);
}
