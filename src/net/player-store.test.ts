/*
 * Puts a PlayerStore through connecting, signing in, buying and handing in runs, against a fake
 * game server whose answers each test can replace. The server's side of a run lives in `openRun`,
 * which the default answers read and change, while the device's side lives in the fake storage and
 * outlasts newPage(). Time is faked, so nothing that waits for a timer moves on until a test
 * advances it. Many tests hold an answer back, change the player or the page meanwhile, and then
 * check that the late answer lands where it belongs.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { fakeGameServer, Refusal, type FakeGameServer } from '../../tests/fakes/game-server.ts';
import { fakeStorage } from '../../tests/fakes/storage.ts';
import { switchIdentity } from './identity/identity.ts';
import { queueReplay } from './outbox/replay-outbox.ts';
import { startLimitMs } from './config.ts';
import { PlayerStore } from './player-store.ts';
import { playerChanged } from './per-player.ts';
import { heldItemIds } from './team/item-bag.ts';
import { stoneIds } from './team/stones.ts';
import { told } from './told.ts';
import type { RunRecord, StonesReply, Talents } from './types.ts';
import { awardMatchXp } from './village/deeds.ts';
import { loadStones, mintStone } from './village/forge.ts';
import { buyItem, knownInventory, knownPass } from './village/goods.ts';
import { loadMissions } from './village/missions.ts';

const player = { id: 'me', display_name: 'Mossbeard', created_at: '2026-01-01T00:00:00Z' };
/**
 * The seed 'five' is no number, so wherever these stones are read only 'good' is expected to come
 * through. The dust of 70 is the usual amount; tests answer with another number to tell one reply
 * from the next.
 */
const stones: StonesReply = {
  dust: 70,
  cap: 24,
  maxEnergy: 10,
  stones: [
    { id: 'good', seed: '5', rerolls: [] },
    { id: 'broken', seed: 'five', rerolls: [] },
  ],
};
const settle = { ticks: 900, hash: 'abc', commands: [], checkpoints: [], worn: {} };
const finished = { ...settle, report: { wave: 4, kills: 30, gained: { beast: 12 }, dust: 3 } };
/**
 * It has no bankKeptNight, so a test that hands this to useDevice adds its own.
 */
const quietDevice = {
  syncTutorialDone: () => {},
  finishTutorialHere: () => {},
  forgetTutorialProgress: () => {},
};
const setUp = { ids: ['watch:brisket'], hero: 'watch:brisket' };

let game: FakeGameServer;
/**
 * The one run that the server holds open. Starting another overwrites it, after which the earlier
 * run is answered with 404.
 */
let openRun: RunRecord | null;
let runs = 0;

/**
 * Ids count up from run-1 within a test, so a test can name the run it expects. Tests also call
 * this directly to open a run behind the store's back.
 */
const startRun = (kind: RunRecord['kind']): RunRecord => {
  runs += 1;
  const id = `run-${runs}`;
  openRun = {
    id,
    player_id: 'me',
    seed: '99',
    started_at: 'now',
    finished_at: null,
    wave: 0,
    ticks: 0,
    hash: null,
  };
  return kind ? { ...openRun, kind } : openRun;
};

/** The device is the same, but nothing has been told yet. */
function newPage(): PlayerStore {
  // Every record taken with perPlayer begins afresh here, as it would in a newly loaded page. The
  // storage is left alone, so outboxes and mirrors are what one page passes on to the next.
  playerChanged();
  return new PlayerStore();
}

beforeEach(async () => {
  fakeStorage();
  // A page that closes plays no run any more; here all pages are one process.
  vi.stubGlobal('navigator', {});
  await switchIdentity('guest');
  openRun = null;
  runs = 0;
  game = fakeGameServer({
    meGet: () => ({ player, open_run: openRun }),
    totemsGet: () => stones,
    roster: () => ({ roster: [], refused: [] }),
    pveStart: startRun,
    // Never answers, so every start of a run in these tests also has to get by without it.
    gemsStateGet: () => new Promise(() => {}),
    runFinish: ({ runId, report }) => {
      // A 404 with a JSON error counts as a final refusal, so a run that is no longer open leaves
      // the outbox instead of being sent again.
      if (openRun?.id !== runId) throw new Refusal(404, 'no such run');
      openRun = null;
      return { wave: report.wave, earned: [] };
    },
  });
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Lets everything happen that is under way, timers included. */
async function after<Answer>(work: Promise<Answer>): Promise<Answer> {
  // Handles a rejection that comes while the timers run, which would otherwise be reported as
  // unhandled. The promise itself is returned, so the caller still gets the failure.
  work.catch(() => {});
  await vi.runAllTimersAsync();
  return work;
}

const signInByWallet = (store: PlayerStore): Promise<void> =>
  store.signInAs('wallet:0xother', undefined, game.backend.tokenHashFor('wallet'));

/** Before any question that is under way has run out of time. */
async function signInQuickly(store: PlayerStore): Promise<void> {
  // Running all timers would also let the held-back question time out, and then its late answer
  // would prove nothing. 100 ms is enough to sign in and leaves that question open.
  await Promise.all([signInByWallet(store), vi.advanceTimersByTimeAsync(100)]);
}

describe('connecting', () => {
  test('a failed start is tried again, but not at every question', async () => {
    game.backend.offline = true;
    const store = newPage();
    await after(store.boot());
    expect(store.online).toBe(false);
    game.backend.offline = false;
    // The server is back, but this attempt follows too soon after the failed one, so the store
    // stays offline. Only after another 15 seconds does boot() try again.
    await after(store.boot());
    expect(store.online).toBe(false);
    vi.advanceTimersByTime(15_000);
    await after(store.boot());
    expect(store.online).toBe(true);
    expect(store.displayName).toBe('Mossbeard');
  });

  test('when the connection comes back, at once', async () => {
    game.backend.offline = true;
    const store = newPage();
    await after(store.boot());
    game.backend.offline = false;
    // Unlike boot(), this does not wait for the pause after a failure to pass.
    await after(store.bootNow());
    expect(store.online).toBe(true);
  });

  test('what has waited for the connection is sent when it is back, by its owner alone', async () => {
    const sent: string[] = [];
    game.answers.replaySave = ({ matchId }) => sent.push(matchId);
    const duel = { ticks: 5, hash: 'x', commands: [], worn: {}, otherWorn: {} };
    const store = newPage();
    await after(store.boot());
    // queueReplay stamps the entry with whoever is signed in now, and does nothing unless the
    // backend is reachable, hence the boot before it. The flush skips entries of other players, so
    // the guest's duel stays queued until the guest is back.
    queueReplay({ ...duel, matchId: 'of the guest' });
    await after(signInByWallet(store));
    queueReplay({ ...duel, matchId: 'of the wallet' });
    await after(store.bootNow());
    expect(sent).toEqual(['of the wallet']);
    await after(store.signInAs('guest'));
    await after(store.bootNow());
    expect(sent).toEqual(['of the wallet', 'of the guest']);
  });

  test.each([
    ['the same player finds', 'guest', 70],
    ['the next player does not find', '0xother', undefined],
  ])('without a connection, %s the stones that the device has seen', async (_who, next, dust) => {
    const store = newPage();
    await after(store.boot());
    game.backend.offline = true;
    // The connection is gone before the sign-in, so any dust that turns up can only come from the
    // device. The guest gets the 70 from the first boot back; the other player must get undefined.
    await after(store.signInAs(next));
    await after(loadStones());
    expect(told().dust).toBe(dust);
  });

  test('one stone that cannot be read does not close the forge', async () => {
    const store = newPage();
    await after(store.boot());
    expect(told().dust).toBe(70);
    expect(stoneIds()).toEqual(['good']);
  });

  test('answers that were asked for somebody else are dropped', async () => {
    const store = newPage();
    await after(store.boot());
    let answer = (_reply: StonesReply): void => {};
    game.answers.totemsGet = () => new Promise((resolve) => (answer = resolve));
    const late = loadStones();
    // Lets the question go out while the held-back answer is still in place. Without this step it
    // could reach the replacement below instead.
    await vi.advanceTimersByTimeAsync(0);
    game.answers.totemsGet = () => ({ ...stones, dust: 5 });
    await signInQuickly(store);
    // The new player has already been told 5. This 70 was asked for under the guest, so it must
    // change nothing.
    answer({ ...stones, dust: 70 });
    await after(late);
    expect(told().dust).toBe(5);
  });
});

test('a new player sees nothing of the last one', async () => {
  Object.assign(game.answers, {
    achievementsGet: () => ({ earned: [{ id: 'first-night' }], worn: 'first-night' }),
    talentsGet: () => ({ ranks: { claws: 1 }, xp: { beast: 100 } }),
    passGet: () => ({ season: 's1', xp: 2000, level: 2, premium: false, claimed: [] }),
    welcomeGet: () => ({ claimed: 2, ready: true }),
    inventoryGet: () => ({ skins: ['crystal-ember'], emotes: [] }),
    itemsGet: () => ({ poultice: 2 }),
    journeyGet: () => ['village-1'],
    missionsGet: (day: string, week: string) => ({ day, week, counts: { day: {}, week: {} }, claimed: [] }),
  });
  const store = newPage();
  await after(store.startRun('road', setUp));
  await after(loadMissions());
  expect([stoneIds(), heldItemIds(), store.wornTitle]).toEqual([['good'], ['poultice'], 'first-night']);
  expect(told()).toMatchObject({ run: { id: 'run-1' }, missions: { claimed: [] }, journey: ['village-1'] });
  const seen: unknown[] = [];
  // Looks at every notification, not just at the end state, so that not even a passing glimpse of
  // the last player's stones or missions goes unnoticed. The set of all that was seen may hold
  // nothing but undefined.
  store.onChange(() => seen.push(told().stones, told().missions));
  game.backend.offline = true;
  await after(store.signInAs('0xother'));
  await after(loadStones());
  expect(told()).toEqual({ online: false });
  expect([stoneIds(), heldItemIds(), store.wornTitle, store.displayName]).toEqual([
    [],
    [],
    undefined,
    'Guest',
  ]);
  expect(new Set(seen)).toEqual(new Set([undefined]));
});

test('a late answer to a purchase does not reach the next player', async () => {
  const store = newPage();
  await after(store.boot());
  let answer = (_reply: StonesReply): void => {};
  game.answers.totemMint = () => new Promise((resolve) => (answer = resolve));
  const late = mintStone();
  await vi.advanceTimersByTimeAsync(0);
  await signInQuickly(store);
  // The purchase was the guest's, so its caller is told that it failed. The 70 expected below is
  // what the new player's own sign-in has read; 999 would mean that the late reply had leaked.
  answer({ ...stones, dust: 999 });
  expect(await after(late)).toMatchObject({ ok: false });
  expect(told().dust).toBe(70);
});

test('what was asked for before a purchase does not hide it', async () => {
  const store = newPage();
  await after(store.boot());
  let answer = (_reply: StonesReply): void => {};
  game.answers.totemsGet = () => new Promise((resolve) => (answer = resolve));
  const early = loadStones();
  await vi.advanceTimersByTimeAsync(0);
  game.answers.totemsGet = game.answers.totemMint = () => ({ ...stones, dust: 30 });
  // Before the question that is under way has run out of time.
  await Promise.all([mintStone(), vi.advanceTimersByTimeAsync(100)]);
  // This reply holds 70 but was asked for before the purchase, whose reply said 30. Arriving last
  // must not make it win.
  answer(stones);
  await after(early);
  expect(told().dust).toBe(30);
});

test("a duel's experience is asked for once, whatever is bought meanwhile", async () => {
  const store = newPage();
  await after(store.boot());
  let answer = (_reply: Talents): void => {};
  const award = vi.fn(() => new Promise<Talents>((resolve) => (answer = resolve)));
  game.answers.talentsAwardMatch = award;
  game.answers.itemBuy = () => ({ poultice: 1 });
  const paid = awardMatchXp('match-1', 40);
  await vi.advanceTimersByTimeAsync(0);
  // Buying while the award is under way must neither ask for it a second time nor lose its answer:
  // one call, and the 40 for 'mob' is told in the end.
  await Promise.all([buyItem('poultice'), vi.advanceTimersByTimeAsync(100)]);
  answer({ ranks: {}, xp: { mob: 40 } });
  await after(paid);
  expect([award.mock.calls.length, told().talents?.xp]).toEqual([1, { mob: 40 }]);
});

test('the dust is fresh as soon as an item is bought', async () => {
  const store = newPage();
  await after(store.boot());
  game.answers.itemBuy = () => ({ poultice: 1 });
  game.answers.totemsGet = () => ({ ...stones, dust: 30 });
  // Reads the dust at the very moment the purchase resolves. A refresh that finished only later
  // would still show 70 here.
  const dust = buyItem('poultice').then(() => told().dust);
  expect([await after(dust), told().items]).toEqual([30, { poultice: 1 }]);
});

test.each([
  ['cd.inventory.mirror', { emotes: 7 }],
  ['cd.inventory.mirror', { skins: [null], emotes: [] }],
  ['cd.stones.mirror', {}],
  ['cd.stones.mirror', { ...stones, stones: [null] }],
  ['cd.stones.mirror', { ...stones, stones: [{ id: 'a', seed: '5', rerolls: 3 }] }],
  ['cd.pass.mirror', { season: 's1', xp: 5, claimed: 1 }],
])('%s holding %j reads as absent', async (key, kept) => {
  // Each row is valid JSON of the wrong shape. It has to be treated as if nothing were stored,
  // without an exception and without a half-read record.
  localStorage.setItem(key, JSON.stringify(kept));
  newPage();
  await loadStones();
  expect([told().stones, knownInventory(), knownPass()]).toEqual([undefined, undefined, undefined]);
});

test('offline, the forge is the one that was last read', async () => {
  await after(newPage().boot());
  // This page has not booted and so is offline; what loadStones() finds was stored by the page
  // before it.
  newPage();
  await loadStones();
  expect(told()).toEqual({ online: false, dust: 70, stones });
});

describe('runs', () => {
  test('a recorded run brings what the server vouches for; gems that never answer hold it up for a moment only', async () => {
    // Each gem is split over two lists by position: the first gives 2 and 'good', the second,
    // which names no stone, gives 0 and null.
    game.answers.pveStart = (kind) => ({
      ...startRun(kind),
      gems: [{ r: 2, s: 'good' }, { r: 0 }],
      zek_mobs: 3,
    });
    const store = newPage();
    const start = await after(store.startRun('coliseum', setUp));
    expect(start).toMatchObject({
      seed: '99',
      online: true,
      gems: [2, 0],
      gemTotems: ['good', null],
      zekMobs: 0,
    });
  });

  test('without the server the fight goes on, unrecorded', async () => {
    const store = newPage();
    await after(store.boot());
    // The failing roster is enough to make the start unrecorded. The fight still gets its start
    // data, but settling it later is refused because no run was recorded.
    game.answers.roster = () => {
      throw new Refusal(500);
    };
    expect(await after(store.startRun('road', setUp))).toMatchObject({ online: false, startedAt: null });
    await expect(after(store.settleRun(finished))).rejects.toThrow('This road was not being recorded.');
  });

  test('a run that could not be handed in is handed in by the next page', async () => {
    const store = newPage();
    await after(store.startRun('road', setUp));
    // settleRun() rejects without a connection, yet the report stays in the outbox. The next
    // page's boot() sends it, which closes the run on the server.
    game.backend.offline = true;
    await expect(after(store.settleRun(finished))).rejects.toThrow();
    expect(openRun).not.toBeNull();
    game.backend.offline = false;
    const next = newPage();
    await after(next.boot());
    expect(openRun).toBeNull();
    expect(next.run).toBeUndefined();
    // dropFinishedRun leaves out players without runs, so an emptied outbox is '{}' and not a
    // guest with an empty list.
    expect(localStorage.getItem('cd.run-outbox')).toBe('{}');
  });

  test('also when a newer run is open, and the answer decides', async () => {
    const store = newPage();
    await after(store.startRun('road', setUp));
    game.backend.offline = true;
    await expect(after(store.settleRun(finished))).rejects.toThrow();
    game.backend.offline = false;
    // Opens run-2 on the server, so run-1 is answered with 404 when it is handed in. That is
    // final: the report is dropped, and run-2 stays the open run.
    startRun('road');
    const next = newPage();
    await after(next.boot());
    expect(game.calls).toContain('runFinish');
    expect([localStorage.getItem('cd.run-outbox'), next.run?.id]).toEqual(['{}', 'run-2']);
  });

  // Neither status is among the final ones, so the report waits in the outbox for another try.
  test.each([
    ['could not count it', 503],
    ['thinks that it came too soon', 409],
  ])('when the server %s, it is handed in again before a new run closes it', async (_, status) => {
    const store = newPage();
    await after(store.startRun('road', setUp));
    const answer = game.answers.runFinish;
    game.answers.runFinish = () => {
      throw new Refusal(status);
    };
    await expect(after(store.settleRun(finished))).rejects.toThrow();
    game.answers.runFinish = answer;
    game.calls.length = 0;
    await after(store.startRun('road', setUp));
    const order = game.calls.filter((call) => call === 'runFinish' || call === 'pveStart');
    // The order matters: pveStart replaces the open run, and a runFinish after it would find its
    // run gone.
    expect(order).toEqual(['runFinish', 'pveStart']);
    expect(store.run?.id).toBe('run-2');
  });

  test('a run whose page is closed counts as far as it was kept, but not while it is still played', async () => {
    const store = newPage();
    await after(store.startRun('road', setUp));
    game.calls.length = 0;
    const night = { wave: 4, candy: 40 };
    store.keepUnsettledRun({ ...finished, night });
    // The same page still plays the run, so the kept part must stay where it is even though the
    // server can be reached.
    await after(store.bootNow());
    expect(game.calls).not.toContain('runFinish');
    const bankKeptNight = vi.fn();
    // Both pages are made before either boots. The first hands the run in and the second finds the
    // outbox empty, so there is one call, one late run and one banked night.
    for (const next of [newPage(), newPage()]) {
      next.useDevice({ ...quietDevice, bankKeptNight });
      await after(next.boot());
    }
    expect(game.calls.filter((call) => call === 'runFinish')).toHaveLength(1);
    expect(told().lateRuns).toHaveLength(1);
    expect(bankKeptNight.mock.calls).toEqual([[night]]);
    expect(localStorage.getItem('cd.run-outbox')).toBe('{}');
  });

  test('whoever asks again gets the answer, though the run was handed in meanwhile', async () => {
    const store = newPage();
    await after(store.startRun('road', setUp));
    game.backend.offline = true;
    await expect(after(store.settleRun(finished))).rejects.toThrow();
    game.backend.offline = false;
    await after(store.bootNow());
    expect(openRun).toBeNull();
    // Replies with the report's wave for run-1 only. Getting 4 shows that the store asks again
    // under the id of the run it settled, although bootNow() has already handed that run in.
    game.answers.runFinish = ({ runId, report }) => ({ wave: runId === 'run-1' ? report.wave : 0 });
    expect(await after(store.settleRun(finished))).toMatchObject({ wave: 4 });
  });

  test('a slow count does not take the next run away', async () => {
    const store = newPage();
    await after(store.startRun('road', setUp));
    let count = (): void => {};
    game.answers.runFinish = () => new Promise((resolve) => (count = () => resolve({ wave: 4, earned: [] })));
    const settled = store.settleRun(finished);
    await vi.advanceTimersByTimeAsync(10);
    // A device that could not keep it does not wait for it.
    localStorage.removeItem('cd.run-outbox');
    const second = store.startRun('road', setUp);
    await vi.advanceTimersByTimeAsync(20_000);
    await second;
    // The count of run-1 arrives when run-2 is already being played. Settling the old run must not
    // clear the new one.
    count();
    await after(settled);
    expect(store.run?.id).toBe('run-2');
  });

  test('however many runs are still being counted, the next is recorded', async () => {
    const store = newPage();
    await after(store.startRun('road', setUp));
    const counts: (() => void)[] = [];
    game.answers.runFinish = () =>
      new Promise((resolve) => counts.push(() => resolve({ wave: 4, earned: [] })));
    const settled = [];
    // Every round leaves one more count unanswered, and still each start has to come back as
    // recorded within startLimitMs.
    for (let n = 0; n < 5; n++) {
      settled.push(store.settleRun(finished));
      const start = store.startRun('road', setUp);
      await vi.advanceTimersByTimeAsync(startLimitMs);
      expect(await start).toMatchObject({ online: true });
    }
    for (const count of counts) count();
    expect(await after(Promise.all(settled))).toEqual(Array(5).fill({ wave: 4, earned: [] }));
  });

  test('a run that the server will never take is not kept', async () => {
    const store = newPage();
    await after(store.startRun('road', setUp));
    // 422 is a final status, so the report leaves the outbox before the error reaches the caller,
    // with the server's own words.
    game.answers.runFinish = () => {
      throw new Refusal(422, 'that is not how it went');
    };
    await expect(after(store.settleRun(finished))).rejects.toThrow('that is not how it went');
    expect(localStorage.getItem('cd.run-outbox')).toBe('{}');
  });
});

test('a lesson whose end the server has not heard of is over all the same, for whoever took it', async () => {
  const heard: boolean[] = [];
  let isDone = false;
  game.answers.meGet = () => ({ player, tutorial_done: isDone });
  game.answers.tutorialFinish = () => (isDone = true);
  const begin = async (): Promise<PlayerStore> => {
    const store = newPage();
    store.useDevice({
      ...quietDevice,
      bankKeptNight: () => {},
      syncTutorialDone: (done) => heard.push(done),
    });
    await after(store.boot());
    return store;
  };
  const store = await begin();
  game.backend.offline = true;
  await after(store.finishTutorial(true));
  game.backend.offline = false;
  await after(signInByWallet(store));
  await after(store.signInAs('guest'));
  await begin();
  // In order: the first boot, the wallet's sign-in, the guest's return and the new page. The
  // wallet hears false because the untold lesson belongs to the guest, and it reaches the server
  // only once the guest is back.
  expect(heard).toEqual([false, false, true, true]);
  expect([isDone, localStorage.getItem('cd.tutorial.untold')]).toEqual([true, null]);
});

test('the journey of the device and the server’s come together, stop by stop', async () => {
  let held = ['a'];
  game.answers.journeyGet = () => held;
  game.answers.journeyHold = (stop) => (held = [...held, stop]);
  const store = newPage();
  await after(store.boot());
  // The server holds 'a' and the device 'a', 'b' and 'd'. 'b' comes next in the full order and is
  // added; 'd' is not, because neither side holds the 'c' before it.
  await after(store.loadJourney(['a', 'b', 'd'], ['a', 'b', 'c', 'd']));
  expect(told().journey).toEqual(['a', 'b']);
});
