// What counted fights add up to. The counting itself is stood in for; `fights.test.ts` has the real one.
import { afterEach, expect, test, vi } from 'vitest';
import type { RunKind } from '../../src/net/types.ts';
import { dailyClassXp } from '../../src/td/content/talents.ts';
import { creature, match } from '../../src/td/fixtures.ts';
import type { Outcome } from './check-worker.ts';
import { freshData, freshPlayer, type Player } from './data.ts';
import { giveFightXp, giveItems } from './rewards.ts';
import { finishRun, startRun } from './runs.ts';
import type { World } from './world.ts';

// Stands here and not at the end of a test, so that a failed test does not leave its false clock
// to the next.
afterEach(() => vi.useRealTimers());

const somebody = (): Player => freshPlayer('me', new Date());

/** Hands in a run that came out like this. */
function countRun(me: Player, kind: RunKind, outcome: Partial<Outcome>) {
  // The board of a new match supplies a complete outcome, and a test names only the values it is
  // about.
  const { board } = match();
  // The check agrees at once without playing anything, so only what `finishRun` does with an
  // outcome is tested.
  const check = async () => ({ ok: true, hash: '', outcome: { ...board, ...outcome }, levels: 0 });
  const replays = { keep: () => {}, read: () => undefined, drop: () => {} };
  const world = { data: freshData(), checker: { check }, replays } as unknown as World;
  // `startRun` takes its team from here and refuses a ground that has none.
  me.watch = { clearing: creature(), coliseum: creature() };
  const { id } = startRun(me, kind, { totems: [], bring: [] });
  const claim = { wave: 0, kills: 0, gained: {}, dust: 0 };
  const report = { runId: id, ticks: 36_000, hash: '', commands: [], checkpoints: [], worn: {}, version: '' };
  return finishRun({ me, world }, { ...report, report: claim });
}

test('a day teaches so much and no more', () => {
  vi.useFakeTimers({ now: Date.UTC(2026, 4, 1, 12) });
  const me = somebody();
  // Leaves 1000 for this day. Of the next 1400, beast takes its 700 first and bug gets the
  // remaining 300.
  giveFightXp(me, { beast: dailyClassXp - 1000 });
  expect(giveFightXp(me, { beast: 700, bug: 700 })).toEqual({
    total: 1000,
    byClass: { beast: 700, bug: 300 },
  });
  expect(giveFightXp(me, { beast: 700 }).total).toBe(0);
  // Only 13 hours later, but another date in UTC, and the allowance is whole again.
  vi.setSystemTime(Date.UTC(2026, 4, 2, 1));
  expect(giveFightXp(me, { beast: 700 }).total).toBe(700);
  // The beast sum is the cap less 1000, then 700 on the first day and 700 on the second: the cap
  // and 400 more.
  expect(me.talents.xp).toEqual({ beast: dailyClassXp + 400, bug: 300 });
});

test('a bag holds no more of a thing than its cap, and never owes one', () => {
  const me = somebody();
  // Too many, fewer than none, and a name that plain objects inherit without its being an item.
  // The last must leave no entry.
  giveItems(me, { poultice: 40, lullaby: -2, constructor: 1 });
  expect(me.items).toEqual({ poultice: 9, lullaby: 0 });
});

test('the best run has the most waves, and of those the most kills', async () => {
  const me = somebody();
  const runs = [
    [5, 40],
    [5, 41],
    [4, 900],
    [5, 12],
  ] as const;
  // One after another, since each is compared with the best so far. The second wins by one kill;
  // 900 kills do not make up for a missing wave.
  for (const [held, kills] of runs) await countRun(me, 'road', { held, kills });
  expect(me.best.road).toMatchObject({ wave: 5, kills: 41 });
  // Runs that were not the best are counted too.
  expect(me.played).toEqual({ road: 4 });
});

test('deeds are done on the road', async () => {
  const me = somebody();
  expect((await countRun(me, 'coliseum', { held: 50 })).earned).toEqual([]);
  const { earned } = await countRun(me, 'road', { held: 50 });
  expect(earned).toContain('held-far');
  expect(me.deeds).toEqual(earned);
  // The same run earns nothing the second time, because its deeds already stand with the player.
  expect((await countRun(me, 'road', { held: 50 })).earned).toEqual([]);
});
