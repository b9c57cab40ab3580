/*
 * Runs the device's sessions against a fake backend and fake storage, to hold that an identity
 * comes back to its own account after failures, switches and reloads. A tab here is a new session
 * object over two things that outlive it: the session its client holds, and the vault in local
 * storage. Opening another tab therefore stands for a reload as well as for a second page. The
 * failure tests disturb the server, the held session or the vault, then compare the returned user
 * and the server's list of accounts. The last test mixes such events at random.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { fakeBackend, type FakeBackend } from '../../../tests/fakes/backend.ts';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { SeededRandom } from '../../td/rng.ts';
import { BackendFailure, type HeldSession } from '../backend/backend-port.ts';
import { accountIdentity, DeviceSessions, walletIdentity, type Sessions } from './identity.ts';

/**
 * Mixed case on purpose: the identity is lower-cased, so the vault key is "wallet:0x" followed by
 * "ab" twenty times.
 */
const WALLET = walletIdentity(`0x${'Ab'.repeat(20)}`);
const ACCOUNT = accountIdentity('sub-1');

let server: FakeBackend;
/** Shared by all tabs of the browser. */
let held: { session?: HeldSession | undefined };

/**
 * The client is made once per tab, because the sessions ask for it again on every call. Who is
 * playing is read from storage at construction, so a tab opened after a switch starts as the new
 * identity.
 */
const openTab = (): Sessions => {
  const client = server.client(held);
  return new DeviceSessions(() => client);
};

const vault = (): Record<string, { access_token: string; refresh_token: string; user: string } | undefined> =>
  JSON.parse(localStorage.getItem('cd.auth.vault.v2') ?? '{}');

// Storage has to be in place before a tab is opened, as its constructor reads from it. A new
// holder object keeps the session of one test out of the next.
beforeEach(() => {
  fakeStorage();
  server = fakeBackend();
  held = {};
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => vi.unstubAllGlobals());

describe('a first visit', () => {
  test('a burst of calls opens one account, kept under the guest', async () => {
    const tab = openTab();
    // The three calls start before any answer. The first stores its promise, and the other two get
    // that same promise back while no user has been found yet.
    const users = await Promise.all([tab.ensureSession(), tab.ensureSession(), tab.ensureSession()]);
    expect(new Set(users).size).toBe(1);
    expect(server.accounts).toEqual([users[0]]);
    expect(vault().guest).toMatchObject({ user: users[0] });
    // The identity is written on a switch, not on a first visit; a missing entry reads as the
    // guest.
    expect(localStorage.getItem('cd.auth.who')).toBeNull();
  });

  test.each([7, {}, { refresh_token: 7, user: 'x' }, { refresh_token: 'moss', user: 'x', replaced: 7 }])(
    'a vault entry that reads %j is no obstacle',
    async (guest) => {
      localStorage.setItem('cd.auth.vault.v2', JSON.stringify({ guest }));
      expect(await openTab().ensureSession()).toBe(server.accounts[0]);
    },
  );

  test('offline there is no session yet, and the next call tries again', async () => {
    const tab = openTab();
    // A failed check answers null and drops the remembered promise. Without that, the second call
    // would get the old null again although the server is back.
    server.offline = true;
    expect(await tab.ensureSession()).toBeNull();
    server.offline = false;
    expect(await tab.ensureSession()).toBe(server.accounts[0]);
  });
});

describe('a session in trouble keeps its account', () => {
  const troubles: Record<string, () => void> = {
    'no network': () => {
      server.offline = true;
    },
    'a proxy that refuses': () => {
      server.refusals = [
        new BackendFailure('Forbidden', undefined, 403),
        new BackendFailure('Forbidden', undefined, 403),
      ];
    },
    'a token that has run out by the server’s clock alone': () => {
      server.refusals = [1, 2].map(() => new BackendFailure('invalid JWT: token is expired', 'bad_jwt', 403));
    },
    'a gateway that is down': () => {
      server.expire();
      server.refusals = [new BackendFailure('502 Bad Gateway', undefined, 502)];
    },
    'a token that ran out': () => server.expire(),
    'a client that lost its session': () => {
      // The vault still has the tokens, so the next check loads them instead of opening an
      // account.
      held.session = undefined;
    },
    'somebody else’s session after a switch that was cut short': () => {
      const other = { access_token: 'x', refresh_token: 'y', user: 'somebody' };
      held.session = { ...other, stored: JSON.stringify(other) };
    },
  };
  test.each(Object.keys(troubles))('%s', async (name) => {
    const guest = await openTab().ensureSession();
    // The call made during the trouble may answer null or the guest, so its result is ignored.
    // What counts is that a later tab finds the guest, and that no second account was opened on
    // the way.
    troubles[name]?.();
    await openTab().ensureSession();
    server.offline = false;
    expect(await openTab().ensureSession()).toBe(guest);
    expect(server.accounts).toHaveLength(1);
  });

  test('a client that drops what it has renewed by itself', async () => {
    const client = server.client(held);
    const guest = await new DeviceSessions(() => client).ensureSession();
    // Here the client renews outside any check. The first check has registered a listener that
    // copies renewed tokens to the vault; without it the vault would keep tokens that a renewal
    // has made worthless.
    for (let hours = 0; hours < 2; hours++) {
      server.expire();
      await client.session();
    }
    server.expire();
    // The refusal makes the client drop its session, so the last tab has nothing but the vault to
    // go by.
    server.refusals = [new BackendFailure('Forbidden', undefined, 403)];
    await client.session().catch(() => {});
    expect(held.session).toBeUndefined();
    expect(await openTab().ensureSession()).toBe(guest);
  });

  test('only an account that the server has deleted is replaced, and its tokens are kept aside', async () => {
    const gone = await openTab().ensureSession();
    // Read before the deletion, since the new account takes over the guest's entry. The match
    // below also demands exactly one replaced entry.
    const tokens = vault().guest?.refresh_token;
    server.deleteAccount(String(gone));
    const next = await openTab().ensureSession();
    expect(next).not.toBe(gone);
    expect(vault().guest).toMatchObject({ user: next, replaced: [{ refresh_token: tokens }] });
  });
});

describe('a server that goes on with another data folder', () => {
  test.each([
    ['while the tokens are fresh', () => {}],
    ['after they have run out', () => server.expire()],
  ])('gives the guest a new village, and the old one when its folder is back, %s', async (_, timePasses) => {
    const visit = (folder: string): Promise<string | null> => {
      server.openFolder(folder);
      timePasses();
      return openTab().ensureSession();
    };
    const [first, second] = [await visit('a'), await visit('b')];
    expect([first === null, second === null, first === second]).toEqual([false, false, false]);
    // Each round goes back to the first folder, then visits the second twice: changing folders
    // must find the earlier village, and staying must not open another. Replaced tokens are tried
    // before an account is opened.
    for (let time = 0; time < 3; time++)
      expect([await visit('a'), await visit('b'), await visit('b')]).toEqual([first, second, second]);
  });
});

describe('switching', () => {
  test('each identity finds its own account again', async () => {
    const tab = openTab();
    const guest = await tab.ensureSession();
    await tab.switchIdentity(WALLET, server.tokenHashFor('wallet'));
    expect(await tab.ensureSession()).toBe('wallet');
    await tab.switchIdentity('guest');
    expect(await tab.ensureSession()).toBe(guest);
    // No one-time token this time: the switch leaves the wallet's tokens in the vault, and the
    // next check loads them.
    await tab.switchIdentity(WALLET);
    expect(await tab.ensureSession()).toBe('wallet');
  });

  test('a token that is refused leaves everything as it was', async () => {
    const tab = openTab();
    const guest = await tab.ensureSession();
    // A refused token puts the previous session back in the client, and the identity changes after
    // a successful redemption, so neither has moved here.
    await expect(tab.switchIdentity(WALLET, 'nonsense')).rejects.toThrow(
      'that sign-in could not be completed: Token has expired or is invalid',
    );
    expect(tab.currentWho()).toBe('guest');
    expect(await tab.ensureSession()).toBe(guest);
  });

  test('a page does not play on with a session that another one left behind', async () => {
    const tab = openTab();
    const guest = await tab.ensureSession();
    // This puts the wallet's session into the shared holder behind the tab's back. The tab notices
    // that the held user is not the one it found, checks again and goes back to its vault.
    await server.client(held).redeem(server.tokenHashFor('wallet'));
    expect(await tab.ensureSession()).toBe(guest);
    expect(held.session?.user).toBe(guest);
  });

  test('an account that is still being opened does not land in the next identity', async () => {
    const tab = openTab();
    server.delayMs = 5;
    // Not awaited, so the switch queues up behind the check. The new account is filed under the
    // identity the check began with, the guest.
    const opening = tab.ensureSession();
    await tab.switchIdentity(WALLET, server.tokenHashFor('wallet'));
    expect(held.session?.user).toBe('wallet');
    expect(vault().guest?.user).toBe(await opening);
  });
});

describe('only a guest is given an empty village', () => {
  /** Whoever has to sign in again, and how it came to that. */
  const reasons: Record<string, (tab: Sessions) => Promise<unknown> | void> = {
    'the server has ended the session': () => server.endSessions('wallet'),
    'an earlier version has opened a stand-in': async () => {
      // Opened with a holder of its own, so the shared session changes in the next statement and
      // not here.
      const standIn = { ...(await server.client({}).openAccount()), standIn: true };
      held.session = { ...standIn, stored: '' };
      localStorage.setItem('cd.auth.vault.v2', JSON.stringify({ [WALLET]: standIn }));
    },
    'the server was out of reach at the gate': (tab) => tab.switchIdentity('0xbare'),
  };
  test.each(Object.keys(reasons))('%s', async (reason) => {
    await openTab().switchIdentity(WALLET, server.tokenHashFor('wallet'));
    await reasons[reason]?.(openTab());
    const accounts = [...server.accounts];

    server.offline = true;
    const tab = openTab();
    // The order inside the array matters: the check must finish before the proof is asked about.
    // While the server does not answer, no proof is due, as a missing session proves nothing then.
    expect([await tab.ensureSession(), tab.needsProof()]).toEqual([null, false]);
    server.offline = false;
    expect([await tab.ensureSession(), tab.needsProof()]).toEqual([null, true]);
    expect(server.accounts).toEqual(accounts);

    await tab.switchIdentity(WALLET, server.tokenHashFor('wallet'));
    expect([await tab.ensureSession(), tab.needsProof()]).toEqual(['wallet', false]);
  });

  test.each<[string, who: string, happen: (user: string) => void, due: 'proof' | 'new page' | null]>([
    ['ended at the server', WALLET, (user) => server.endSessions(user), 'proof'],
    ['out of reach', WALLET, () => void (server.offline = true), null],
    [
      'refused by a proxy',
      WALLET,
      () => server.refusals.push(new BackendFailure('Forbidden', undefined, 403)),
      null,
    ],
    ["a guest's that has ended", 'guest', (user) => server.endSessions(user), 'new page'],
  ])('a session that is refused while the page is open, %s', async (_, who, happen, due) => {
    const tab = openTab();
    if (who === WALLET) await tab.switchIdentity(WALLET, server.tokenHashFor('wallet'));
    const user = await tab.ensureSession();
    const accounts = server.accounts.length;
    happen(user!);
    expect([await tab.renewSession(), tab.currentWho()]).toEqual([false, who]);
    expect([tab.needsProof(), tab.needsNewPage()]).toEqual([due === 'proof', due === 'new page']);
    expect(vault()[who]).toMatchObject({ user });
    server.offline = false;
    // The ended guest still gets the same user: the refused session was put back, so the
    // remembered answer stands and no new account is opened under an open page.
    expect(await tab.ensureSession()).toBe(due === 'proof' ? null : user);
    expect(server.accounts).toHaveLength(accounts);
  });

  test('whoever was asked for a proof and could not give one is not asked again on this page', async () => {
    const tab = openTab();
    await tab.switchIdentity('0xbare');
    await tab.ensureSession();
    expect(tab.needsProof()).toBe(true);
    // Choosing the same identity while a proof is due marks the page as playing without the
    // server. Checks then answer null without asking it, and the demand is gone.
    await tab.switchIdentity('0xbare');
    expect([await tab.ensureSession(), tab.needsProof()]).toEqual([null, false]);
  });
});

describe('logging out', () => {
  test('leaves nothing with which the device could act as the wallet', async () => {
    const tab = openTab();
    const guest = await tab.ensureSession();
    await tab.switchIdentity(WALLET, server.tokenHashFor('wallet'));
    // The held session is spread last, so its refresh token wins over the vault's copy.
    const stolen = { ...vault()[WALLET], ...held.session };
    tab.logOut();
    expect(vault()[WALLET]).toBeUndefined();
    expect(await tab.ensureSession()).toBe(guest);
    await expect(
      server.client({}).load({ access_token: 'old', refresh_token: String(stolen.refresh_token) }),
    ).rejects.toThrow('Invalid Refresh Token');
  });

  test('needs no answer: the page may be closed at once, and a late one brings nothing back', async () => {
    const guest = await openTab().ensureSession();
    await openTab().switchIdentity(WALLET, server.tokenHashFor('wallet'));
    const tab = openTab();
    server.delayMs = 5;
    server.expire();
    const late = tab.ensureSession();
    // With answers delayed by 5 ms, waiting 2 ms puts the logout in the middle of the check. Its
    // late answer finds another identity and no vault entry for the wallet, and is not kept.
    await new Promise((resolve) => setTimeout(resolve, 2));
    tab.logOut();
    const next = openTab();
    expect(next.currentWho()).toBe('guest');
    expect(held.session).toBeUndefined();
    await late;
    expect(vault()[WALLET]).toBeUndefined();
    expect(await tab.ensureSession()).toBe(guest);
  });
});

// Whatever a player does, in whatever order, each identity has to find its own village again.
test.each(Array.from({ length: 60 }, (_, seed) => seed))('any order of events, %i', async (seed) => {
  // The same seed gives the same 40 steps, so a failing case can be run again by its number.
  const random = new SeededRandom(seed);
  const proven: Record<string, string> = { [WALLET]: 'wallet', [ACCOUNT]: 'account' };
  const everybody = ['guest', '0xbare', WALLET, ACCOUNT];
  // Proven identities have known accounts from the start. Any other is bound to the first user
  // seen under it, and must keep that user from then on.
  const own = new Map(Object.entries(proven));
  let tab = openTab();
  const story: string[] = [];

  const goTo = async (who: string): Promise<void> => {
    const user = proven[who];
    // A sign-in may fail while the server is offline or refusing. That is part of the story, and
    // the tab then stays who it was.
    await tab.switchIdentity(who, user && server.tokenHashFor(user)).catch(() => {});
  };
  const events: Record<string, () => Promise<unknown> | void> = {
    switch: () => goTo(random.pick(everybody) ?? 'guest'),
    call: () => tab.ensureSession(),
    offline: () => {
      server.offline = true;
    },
    online: () => {
      server.offline = false;
    },
    expire: () => server.expire(),
    'no for no reason': () => {
      server.refusals = [new BackendFailure('Forbidden', undefined, 403)];
    },
    'new page': () => {
      tab = openTab();
    },
    'another tab': async () => {
      const here = tab;
      tab = openTab();
      await goTo(random.pick(everybody) ?? 'guest');
      // The old tab checks after the new one may have switched; it must leave the shared session
      // alone. The tab opened next stands for the reload.
      await here.ensureSession();
      tab = openTab();
    },
    'log out': () => tab.logOut(),
    'the server ends a session': () => server.endSessions(random.pick(Object.values(proven)) ?? ''),
  };
  for (let step = 0; step < 40; step++) {
    const name = random.pick(Object.keys(events)) ?? '';
    story.push(name);
    await events[name]?.();
    const user = held.session?.user;
    // Without a held session there is no user to compare.
    if (!user) continue;
    const who = tab.currentWho();
    story.push(`${who} is ${user}`);
    if (!own.has(who)) own.set(who, user);
    expect(user, story.join('\n')).toBe(own.get(who));
  }
  server.offline = false;
  server.refusals = [];
  for (const who of everybody) {
    await goTo(who);
    const user = await tab.ensureSession();
    // An identity never seen with a user has nothing to be compared with, so whatever it gets is
    // accepted.
    expect(user, `${story.join('\n')}\nat last ${who}`).toBe(own.get(who) ?? user);
  }
});
