// What the server does without being asked. Each chore goes by stored deadlines, so a restart only delays it.
import { second } from './clock.ts';
import { judgeOpenMatches } from './duels/judge.ts';
import { dropOldMatches } from './duels/matches.ts';
import { advanceTournaments } from './tournaments/advance.ts';
import { transact, type Moment, type World } from './world.ts';

const chores: readonly ((moment: Moment) => void)[] = [judgeOpenMatches, dropOldMatches, advanceTournaments];

export function doChores(world: World): void {
  for (const chore of chores) {
    try {
      transact(world, chore);
    } catch (error) {
      console.error(`[server] ${chore.name} failed:`, error);
    }
  }
}

/** Answers how to stop. */
export function startChores(world: World): () => void {
  const timer = setInterval(() => doChores(world), second).unref();
  return () => clearInterval(timer);
}
