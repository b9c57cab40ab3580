// What the device keeps for each player: teams, totems, the hollow night, the journey, duels on their way.
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { fakeGameServer, Refusal } from '../../../tests/fakes/game-server.ts';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import {
  bankHollowRun,
  buyHollowSkin,
  hollowDaysLeft,
  hollowOpen,
  hollowSkins,
  hollowState,
} from './hollow.ts';
import { localJourney, nextStop, recordHeldStop } from './journey.ts';
import { flushReplays, queueReplay } from '../outbox/replay-outbox.ts';
import { FRESH_PASS_STATE, passStateOf, readyRewardsOf } from '../../tables/season-pass.ts';
import { currentSession, logOut, rememberSession, storedSession, newRegistry } from '../identity/session.ts';
import { keep } from '../told.ts';
import { useCreatureMixer } from '../team/team-cards.ts';
import { captainCard, loadTeam, saveTeam, stoneSlots, storedTotems, totemShortfall } from '../team/teams.ts';

/**
 * Forty hex digits in lower case follow the 0x, the length of a full address. It is also the text
 * that ends this player's storage keys, as in `cd.team.${WALLET}` below.
 */
const WALLET = `0x${'ab'.repeat(20)}`;

// Storage is replaced before each test, so what one test saves is not there for the next. The
// mixer answers the same variant and genes for any creature, which keeps the cards independent of
// real gene data.
beforeEach(() => {
  fakeStorage();
  useCreatureMixer({ colorVariantFor: () => 0, readGenes: () => ({ class: 'Beast', parts: {} }) });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => vi.unstubAllGlobals());

// One bad field spoils the whole session instead of being dropped from it: a wallet without an
// address, a number where a list of creatures belongs, or a null inside `delegated` even for a
// guest. Only the old name in `via` is carried over to the present one.
test.each([
  [{ mode: 'guest' }, { mode: 'guest' }],
  [{ mode: 'wallet' }, undefined],
  [
    { mode: 'wallet', address: WALLET, via: 'oldname' },
    { mode: 'wallet', address: WALLET, via: 'selka-account' },
  ],
  [{ mode: 'wallet', address: WALLET, ombrels: 7 }, undefined],
  [{ mode: 'guest', delegated: [null] }, undefined],
  ['nonsense', undefined],
])('the stored session %j reads as %j', (stored, read) => {
  // Even 'nonsense' goes in as valid JSON, a quoted text, so that case is about the wrong shape
  // and not about a parse error.
  localStorage.setItem('cd.session', JSON.stringify(stored));
  expect(storedSession()).toEqual(read);
});

describe('teams', () => {
  test('each wallet and the guest keep their own, for each ground', async () => {
    const guest = newRegistry();
    const [first, second, third] = await loadTeam(guest);
    saveTeam(guest, [second!, first!], first!.id);
    // Another ground with another team. If both shared one key, this would overwrite the pair
    // saved above.
    saveTeam(guest, [third!], null, 'coliseum');

    const wallet = newRegistry();
    rememberSession(wallet, { mode: 'wallet', address: WALLET });
    // The wallet has saved nothing yet, so it gets the full dozen and not the two cards of the
    // guest.
    expect(await loadTeam(wallet)).toHaveLength(12);

    // Without the stored session a new registry falls back to the guest, as on a page opened
    // later.
    localStorage.removeItem('cd.session');
    const later = newRegistry();
    expect(currentSession(later)).toEqual({ mode: 'guest' });
    const jobs = [loadTeam(later), loadTeam(later)];
    // The same promise, not merely an equal one: two callers at once must share a single load.
    expect(jobs[0]).toBe(jobs[1]);
    expect((await jobs[0]!).map(({ id }) => id)).toEqual([second!.id, first!.id]);
    // The captain is remembered by id and not by place, since this card stands second in the saved
    // team.
    expect(captainCard(later)?.id).toBe(first!.id);
    expect((await loadTeam(later, 'coliseum')).map(({ id }) => id)).toEqual([third!.id]);
  });

  test('whoever signs in on the same page finds their own, and so does whoever comes back', async () => {
    const page = newRegistry();
    const [first, second] = await loadTeam(page);
    saveTeam(page, [second!], second!.id);
    // Begun as the guest and awaited only after the wallet has signed in. A load that ends late
    // must not disturb what the new player then sees.
    const restoring = loadTeam(page, 'coliseum');
    rememberSession(page, { mode: 'wallet', address: WALLET });
    await restoring;
    expect((await loadTeam(page)).length).toBeGreaterThan(1);
    // With no choice saved for the wallet, the first card of the default team leads.
    expect(captainCard(page)).toEqual(first);
    saveTeam(page, [first!], first!.id);
    await logOut(page);
    expect(await loadTeam(page)).toEqual([second]);
  });

  // Of the four ids only 'watch:gale' gives a card: the session knows creature 5 by nothing but
  // its id, does not list 6, and there is no 'nobody' in the Watch. Loading must leave the stored
  // list untouched, or a creature that is unreadable for a moment would lose its place for good.
  test('creatures that cannot be read now are left out and not forgotten', async () => {
    const page = newRegistry();
    rememberSession(page, { mode: 'wallet', address: WALLET, ombrels: [{ id: 5 }] });
    const ids = ['ombrel:5', 'watch:gale', 'ombrel:6', 'watch:nobody'];
    localStorage.setItem(`cd.team.${WALLET}`, JSON.stringify(ids));
    expect((await loadTeam(page)).map(({ id }) => id)).toEqual(['watch:gale']);
    expect(JSON.parse(localStorage.getItem(`cd.team.${WALLET}`) ?? '')).toEqual(ids);
  });
});

test('totems: each usable stone once, and what would fill an empty slot', () => {
  const stone = (id: string, energy = 10) => ({ id, energy, seed: '1', rerolls: [] });
  const page = newRegistry();
  // No stones have been told yet, and that is not the same as having none: no shortfall is
  // reported.
  expect(totemShortfall(page)).toBeUndefined();
  keep({ stones: { cap: 24, maxEnergy: 10, stones: [stone('a'), stone('b'), stone('flat', 0)] } });
  // Slots keep their positions. The second 'a' and the stone without energy leave gaps, and 'b'
  // does not move up.
  expect(stoneSlots(['a', 'a', 'b', 'flat'])).toEqual(['a', null, 'b', null]);
  expect(storedTotems({ mode: 'guest' })).toEqual(['a', 'b', null, null]);
  // Both usable stones are in already, so only forging fills the other two slots; `spent` counts
  // the flat one. In the next line 'b' is still free, so choosing is enough.
  expect(totemShortfall(page)).toEqual({ going: 2, of: 4, fix: 'forge', spent: 1 });
  expect(totemShortfall(page, 'clearing', ['a'])).toMatchObject({ going: 1, fix: 'choose' });
});

test('the hollow night', () => {
  const [opens, ends] = [Date.UTC(2026, 9, 31), Date.UTC(2026, 10, 14)];
  // The opening moment belongs to the night and the closing one does not.
  expect([opens - 1, opens, ends - 1, ends].map(hollowOpen)).toEqual([false, true, true, false]);
  expect([ends - 1, ends + 1].map(hollowDaysLeft)).toEqual([1, 0]);
  const page = newRegistry();
  bankHollowRun(page, 3, 312.9);
  // The first run brings 312.9 and banks 312. The second has a lower wave and NaN for candy: it
  // changes neither the best wave nor the sum, yet counts as a run.
  expect(bankHollowRun(page, 2, NaN)).toMatchObject({ bestWave: 3, candy: 312, banked: 312, runs: 2 });
  // 312 candy is short of 400 but covers 300, which leaves 12.
  expect(['crystal-hollow', 'trunks-hollow'].map((skin) => buyHollowSkin(page, skin))).toEqual([false, true]);
  expect(hollowSkins()).toEqual(['trunks-hollow']);

  // What is owned is not paid for again, and a wallet on the same device has a bank of its own.
  bankHollowRun(page, 1, 400);
  expect(buyHollowSkin(page, 'trunks-hollow')).toBe(false);
  // 12 left over and 400 new make 412 in hand, while 312 and 400 make 712 ever gathered: spending
  // does not lower `banked`.
  expect(hollowState(page)).toMatchObject({ candy: 412, banked: 712 });
  const wallet = newRegistry();
  rememberSession(wallet, { mode: 'wallet', address: WALLET });
  expect(hollowState(wallet)).toMatchObject({ candy: 0, skins: [] });
});

test('the journey offline: a skipped stop is the next one', () => {
  const page = newRegistry();
  // The repeated stop is listed once and the unknown one not at all.
  for (const stop of ['village-1', 'village-3', 'village-3', 'the moon']) recordHeldStop(page, stop);
  expect(localJourney(page)).toEqual(['village-1', 'village-3']);
  expect(nextStop(page)?.id).toBe('village-2');
});

test('the season pass opens a tier every 1000; another season starts afresh', () => {
  const record = { season: 's1', xp: 2999, level: 2, premium: false, claimed: ['1:free'] };
  // At 2999 points tier 2 is open and tier 3 is one point away. Tier 1 is claimed already, so only
  // tier 2 is ready.
  expect(readyRewardsOf(passStateOf(record)).map(({ tier }) => tier)).toEqual([2]);
  expect(passStateOf({ ...record, season: 's0' })).toEqual(FRESH_PASS_STATE);
});

describe('duels on their way', () => {
  const duel = (matchId: string) => ({ matchId, ticks: 5, hash: 'x', commands: [], worn: {}, otherWorn: {} });
  const report = { winner: null, tick: 5, hash: 'x', forfeit: false, pvp: 2 } as const;
  // Reads the storage directly, since that is what a later page would find.
  const waiting = () => JSON.parse(localStorage.getItem('cd.replay-outbox') ?? '[]') as { matchId: string }[];

  test('the newest five are kept until the server has them', async () => {
    const game = fakeGameServer({ replaySave: () => null });
    for (const id of ['1', '2', '3', '2', '4', '5', '6']) queueReplay(duel(id));
    // Queueing '2' again moves it to the end instead of doubling it, giving 1, 3, 2, 4, 5. With
    // '6' there are six, and the oldest, '1', falls out.
    expect(waiting().map(({ matchId }) => matchId)).toEqual(['3', '2', '4', '5', '6']);
    await flushReplays();
    expect(waiting()).toEqual([]);
    expect(game.calls).toHaveLength(5);
  });

  test('a match without an end is reported once more; what is refused for good is dropped', async () => {
    const game = fakeGameServer({
      matchReport: () => ({ id: 'late' }) as never,
      replaySave: ({ matchId }) => {
        // The server turns the replay down until the match has been reported, so 'late' needs
        // three calls: save, report, save again. 'bad' gets a single one.
        if (matchId === 'late' && !game.calls.includes('matchReport')) throw new Refusal(409);
        if (matchId === 'bad') throw new Refusal(422);
      },
    });
    queueReplay({ ...duel('late'), report });
    queueReplay(duel('bad'));
    await flushReplays();
    expect(waiting()).toEqual([]);
    expect(game.calls).toEqual(['replaySave', 'matchReport', 'replaySave', 'replaySave']);
  });

  test('an unknown match is given up after eight tries, a silent server after thirty', async () => {
    const game = fakeGameServer({
      replaySave: () => {
        throw new Refusal(404);
      },
    });
    queueReplay(duel('unknown'));
    // Each flush is one try. Seven leave the duel waiting, and the eighth drops it.
    for (let i = 0; i < 7; i++) await flushReplays();
    expect(waiting()).toHaveLength(1);
    await flushReplays();
    expect(waiting()).toEqual([]);
    game.backend.offline = true;
    queueReplay(duel('offline'));
    for (let i = 0; i < 29; i++) await flushReplays();
    expect(waiting()).toHaveLength(1);
    await flushReplays();
    expect(waiting()).toEqual([]);
  });

  test('one that another page has kept stays, whatever this one queues or has sent', async () => {
    fakeGameServer({ replaySave: () => null });
    // Writes past the outbox module, as a second tab would, so this page is not told of the
    // change.
    const keepElsewhere = (id: string): void =>
      localStorage.setItem('cd.replay-outbox', JSON.stringify([...waiting(), duel(id)]));
    queueReplay(duel('mine'));
    keepElsewhere('theirs');
    queueReplay(duel('newer'));
    expect(waiting().map(({ matchId }) => matchId)).toEqual(['theirs', 'mine', 'newer']);
    // This one arrives after the last queueing here. The flush clears the three listed above and
    // must take away only those, not write back an empty list.
    keepElsewhere('their next');
    await flushReplays();
    expect(waiting()).toMatchObject([{ matchId: 'their next' }]);
  });

  test('one that does not say how old it is still ages', async () => {
    fakeGameServer().backend.offline = true;
    localStorage.setItem('cd.replay-outbox', JSON.stringify([duel('ageless')]));
    // The module imported next starts afresh, as on a new page, with only the storage to go by.
    // The entry there has no count of tries; one added to a missing number gives NaN, which would
    // never reach a limit.
    vi.resetModules();
    const later = await import('../outbox/replay-outbox.ts');
    for (let i = 0; i < 30; i++) await later.flushReplays();
    expect(waiting()).toEqual([]);
  });
});
