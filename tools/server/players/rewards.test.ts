// What counted fights add up to. The counting itself is stood in for; `fights/runs.test.ts` has the real one.
import { expect, onTestFinished, test } from 'vitest';
import type { RunKind } from '../../../src/net/types.ts';
import { formatQud } from '../../../src/tables/tokens.ts';
import { dailyClassXp } from '../../../src/td/content/talents.ts';
import { creature, match } from '../../../src/td/fixtures.ts';
import type { SlowCall } from '../calls/answer.ts';
import { day, hour, makeClock } from '../clock.ts';
import type { Outcome } from '../fights/check-worker.ts';
import { replaysOf } from '../fights/replays.ts';
import { finishRun, startRun } from '../fights/runs.ts';
import { freshFolder } from '../fixtures.ts';
import { databaseIn } from '../game-server.ts';
import { enterSeasonDuel, prizesOf, runningSeason, seasonMs } from '../wealth/seasons.ts';
import { walletInfo } from '../wealth/withdrawals.ts';
import { openWorld, transact } from '../world.ts';
import { readBoard, runBoard, seasonBoard } from './boards.ts';
import { addPlayer, freshPlayer, playerById, type Player } from './player.ts';
import { bagOf, giveFightXp, giveItems } from './rewards.ts';

/**
 * Checks what fights leave behind: experience, items, best runs, boards, replays, season prizes
 * and deeds. The first two tests work on a bare player. The others go through a world with its own
 * database and a clock moved by hand, where `countRun` starts and finishes a run whose outcome the
 * test dictates. Players made from the same world share its boards, seasons, clock and checker.
 */
const somebody = (): Player => freshPlayer(0, 'ABCDEF');

/** In the middle of a week: its rules decide which deeds a run does. */
const wednesday = Date.UTC(2026, 4, 6, 12);

/**
 * A new folder for each world keeps the tests apart, and the database is closed when the test
 * ends.
 */
function freshWorld() {
  const clock = makeClock();
  clock.set(wednesday);
  const world = openWorld(databaseIn(freshFolder()), clock);
  onTestFinished(() => world.db.close());
  return world;
}

function newcomer(world = freshWorld()): SlowCall {
  const { id } = transact(world, addPlayer);
  return {
    world,
    // Reads the player anew in each transaction, so that a step sees what the steps before it have
    // written.
    step: (work) => transact(world, (moment) => work({ ...moment, me: playerById(world, id) })),
  };
}

/** Hands in a run that came out like this. */
function countRun(slow: SlowCall, kind: RunKind, outcome: Partial<Outcome>, zekPot: number[] = []) {
  const { board } = match();
  // The checker belongs to the world, not to the player, so every call sets it again for its own
  // run. Fields of `outcome` come last and win over the defaults.
  slow.world.checker.check = async () => ({
    ok: true,
    hash: '',
    outcome: { ...board, zekFell: [], levels: 0, ...outcome },
  });
  // Both grounds get a hero directly, in place of `vouch`, because `lineUp` refuses a ground
  // without one. The pot can be set only once the run is on the list, where the latest stands
  // last.
  const { id: runId } = slow.step((call) => {
    call.me.watch = { clearing: creature(), coliseum: creature() };
    const record = startRun(call, kind, { totems: [], bring: [] });
    call.me.runs.at(-1)!.zekPot = zekPot;
    return record;
  });
  slow.world.clock.advance(hour);
  const log = { ticks: 36_000, hash: '', commands: [], checkpoints: [] };
  // The page reports wave 0, yet the tests find the waves given as `held`: the checked outcome
  // counts, not the report.
  return finishRun(slow, { runId, ...log, worn: {}, version: '', report: { wave: 0 } });
}

test('a day teaches so much and no more', () => {
  // Thirteen hours apart, but on two dates, and the allowance goes by the date.
  const [noon, nextNight] = [Date.UTC(2026, 4, 1, 12), Date.UTC(2026, 4, 2, 1)];
  const me = somebody();
  giveFightXp(me, { beast: dailyClassXp - 1001 }, noon);
  // There is room for 1001 of the 1400 earned. Each class gets 700 * 1001 / 1400 = 500.5, rounded
  // down to 500, while the day is charged the full 1001.
  expect(giveFightXp(me, { beast: 700, bug: 700 }, noon)).toEqual({
    total: 1000,
    byClass: { beast: 500, bug: 500 },
  });
  // Nor what rounding has left.
  expect(giveFightXp(me, { beast: 700 }, noon).total).toBe(0);
  expect(giveFightXp(me, { beast: 700 }, nextNight).total).toBe(700);
  // Beast has the limit less 1001, then 500, then 700 from the next day: 199 above the limit of
  // one day.
  expect(me.talents.xp).toEqual({ beast: dailyClassXp + 199, bug: 500 });
});

// `constructor` is a name that plain objects inherit, and as no item goes by it, it is dropped.
// The -2 stays in the player's items; `bagOf` shows it as 0.
test('a full bag takes what was earned all the same, and none ever owes a thing', () => {
  const me = somebody();
  giveItems(me, { poultice: 9, lullaby: -2, constructor: 1 });
  giveItems(me, { poultice: 2 });
  expect(bagOf(me)).toEqual({ poultice: 11, lullaby: 0 });
});

test('what was found on the road comes home, but for what was used there', async () => {
  const me = newcomer();
  await countRun(me, 'road', { itemsFound: { poultice: 3, lullaby: 1 }, itemsUsed: { poultice: 1 } });
  expect(me.step((call) => bagOf(call.me))).toEqual({ poultice: 2, lullaby: 1 });
});

test('the best run has the most waves, and of those the most kills', async () => {
  const me = newcomer();
  const runs = [
    [5, 40],
    [5, 41],
    [4, 900],
    [5, 12],
  ] as const;
  // [5, 41] beats [5, 40] by kills. After that [4, 900] loses by waves and [5, 12] by kills, but
  // all four count as played.
  for (const [held, kills] of runs) await countRun(me, 'road', { held, kills });
  const { best, played } = me.step((call) => call.me);
  expect(best.road).toMatchObject({ wave: 5, kills: 41 });
  expect(played).toEqual({ road: 4 });
});

test('a run that held no wave is played, and neither ranked nor paid for at the end of the season', async () => {
  const me = newcomer();
  await countRun(me, 'road', { held: 0, kills: 3 });
  // Cloned, so that the dust compared at the end is that from before the season was over.
  const { best, played, dust } = me.step((call) => structuredClone(call.me));
  expect([best, played]).toEqual([{}, { road: 1 }]);
  expect(me.step((call) => readBoard(call, runBoard('road'), 5))).toMatchObject({ me: null, players: 0 });
  me.step(runningSeason);
  me.step(({ world }) => world).clock.advance(seasonMs());
  // Asked again after a whole season's length, this moves on to the next season, which is when
  // prizes would be given.
  me.step(runningSeason);
  expect(me.step(prizesOf)).toEqual([]);
  expect(me.step(walletInfo).dust).toBe(dust);
});

test('a board ranks everybody by their best run, also below its last row', async () => {
  const world = freshWorld();
  const results = [
    [3, 10],
    [7, 1],
    [3, 11],
    [3, 10],
    [1, 99],
  ] as const;
  const players = results.map(() => newcomer(world));
  for (const [i, [held, kills]] of results.entries()) {
    world.clock.advance(1);
    await countRun(players[i]!, 'road', { held, kills });
  }
  const boards = players.map(({ step }) => step((call) => readBoard(call, runBoard('road'), 2)));
  // The first and the fourth player both have [3, 10], and the earlier one gets rank 3, the later
  // one rank 4. With a limit of 2, ranks 3 to 5 come from counting who is ahead.
  expect(boards.map(({ me }) => me?.rank)).toEqual([3, 1, 2, 4, 5]);
  expect(boards[0]).toMatchObject({ top: [{ wave: 7 }, { kills: 11 }], players: 5 });
});

test('a record shows the title that was worn when it was set', async () => {
  const me = newcomer();
  const wear = (title: string | null): void => me.step((call) => void (call.me.title = title));
  wear('held-far');
  await countRun(me, 'road', { held: 4 });
  wear('marathon');
  // By now the player wears 'marathon', so a board that took the title from the player instead of
  // the row would show that.
  const titles = me.step((call) => [
    readBoard(call, runBoard('road'), 5).me?.title,
    readBoard(call, seasonBoard(1, 'clearing-holds'), 5).me?.title,
  ]);
  expect(titles).toEqual(['held-far', 'held-far']);
});

test('only the ZEK mobs that fell pay what they carried', async () => {
  const me = newcomer();
  // The numbers in `zekFell` are places in the pot: 3 + 60 = 63 tenths, or 6.3 ZEK with 18
  // decimals. The 25 of the mob between them is not paid. Amounts are strings because a number
  // could not hold them all exactly.
  const { zek } = await countRun(me, 'coliseum', { zekFell: [0, 2] }, [3, 25, 60]);
  expect([zek, me.step(walletInfo).zek]).toEqual(['6300000000000000000', '6300000000000000000']);
});

test('the best runs can be watched for as long as they stand, also that of the season', async () => {
  const me = newcomer();
  const keptWaves = (): number[] => me.step((call) => replaysOf(call.me).runs.map(({ wave }) => wave));
  const play = async (waves: readonly number[]): Promise<void> => {
    for (const held of waves) await countRun(me, 'road', { held, kills: held });
  };
  await play([19]);
  me.step(({ world }) => world).clock.advance(seasonMs());
  await play([9, 1, 1, 1, 1, 1, 1]);
  // The latest come first: the last five runs, then 9 as the season's best and 19 as the best of
  // all. The oldest of the six 1s is gone.
  expect(keptWaves()).toEqual([1, 1, 1, 1, 1, 9, 19]);
  await play([10]);
  // Now 10 is the season's best and also among the last five, so 9 is dropped.
  expect(keptWaves()).toEqual([10, 1, 1, 1, 1, 19]);
});

test('a season pays its boards once, and the next begins with empty ones', async () => {
  const world = freshWorld();
  const [ada, bo] = [newcomer(world), newcomer(world)];
  for (const held of [9, 2]) await countRun(ada, 'road', { held });
  await countRun(bo, 'road', { held: 5 });
  const duel = { rating: 1516, won: true, lost: false };
  for (const ground of ['clearing', 'coliseum'] as const)
    bo.step((call) => enterSeasonDuel(call, call.me, ground, duel));
  const before = bo.step(walletInfo).dust;

  world.clock.advance(seasonMs());
  // Played after the first season's end, so it counts for the second and leaves the prizes of the
  // first alone.
  await countRun(ada, 'road', { held: 1 });
  expect(ada.step(runningSeason).season).toBe(2);
  expect(ada.step(prizesOf)).toMatchObject([{ season: 1, rank: 1, board: 'clearing-holds', dust: 20_000 }]);
  expect(bo.step(prizesOf)).toHaveLength(3);
  const { dust, qud } = bo.step(walletInfo);
  // Bo is second in holds for 12,000 and leads the duels on both grounds for 50,000 each.
  expect([dust - before, formatQud(qud)]).toEqual([12_000 + 2 * 50_000, '1,000']);
  const holds = bo.step((call) => readBoard(call, seasonBoard(2, 'clearing-holds'), 50));
  expect(holds).toMatchObject({ top: [{ a: 1 }], me: null, players: 1 });
});

test('a season that began while the clock was far ahead lasts no longer for it', () => {
  const world = freshWorld();
  const { clock } = world;
  const [right, season] = [clock.now(), () => transact(world, runningSeason)];
  season();
  clock.set(right + 400 * day);
  // The 400 days outlast the first season, and the number goes up by one.
  expect(season().season).toBe(2);
  clock.set(right);
  const { end } = season();
  // That season began 400 days ahead, so its end has to be drawn in once the clock is right again,
  // and then stay put.
  expect(end - clock.now()).toBeLessThanOrEqual(seasonMs());
  clock.advance(day);
  expect(season()).toMatchObject({ season: 2, end });
});

test('a season outlives a start of the server at which the clock had lost its time', () => {
  const world = freshWorld();
  const { clock } = world;
  const [right, season] = [clock.now(), () => transact(world, runningSeason)];
  const begun = season();
  // Times at the very start of the epoch, long before the season began, must neither end it nor
  // move it.
  for (const lost of [0, day]) {
    clock.set(lost);
    season();
  }
  clock.set(right + day);
  expect(season()).toEqual(begun);
});

test('deeds are done on the road', async () => {
  const me = newcomer();
  // The same 50 waves do no deed in the coliseum. On the road they do, but a deed the player
  // already has is not earned again.
  expect((await countRun(me, 'coliseum', { held: 50 })).earned).toEqual([]);
  const { earned } = await countRun(me, 'road', { held: 50 });
  expect(earned).toContain('held-far');
  expect(me.step((call) => call.me.deeds)).toEqual(earned);
  expect((await countRun(me, 'road', { held: 50 })).earned).toEqual([]);
});
