import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { fakeBackend, type FakeBackend } from '../../../tests/fakes/backend.ts';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { SeededRandom } from '../../td/rng.ts';
import { BackendFailure, type HeldSession } from '../backend/backend-port.ts';
import { accountIdentity, DeviceSessions, walletIdentity, type Sessions } from './identity.ts';

const WALLET = walletIdentity(`0x${'Ab'.repeat(20)}`);
const ACCOUNT = accountIdentity('sub-1');

let server: FakeBackend;
/** Shared by all tabs of the browser. */
let held: { session?: HeldSession | undefined };

const openTab = (): Sessions => {
  const client = server.client(held);
  return new DeviceSessions(() => client);
};

const vault = (): Record<string, { access_token: string; refresh_token: string; user: string } | undefined> =>
  JSON.parse(localStorage.getItem('cd.auth.vault.v2') ?? '{}');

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
    const users = await Promise.all([tab.ensureSession(), tab.ensureSession(), tab.ensureSession()]);
    expect(new Set(users).size).toBe(1);
    expect(server.accounts).toEqual([users[0]]);
    expect(vault().guest).toMatchObject({ user: users[0] });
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
    'a gateway that is down': () => {
      server.expire();
      server.refusals = [new BackendFailure('502 Bad Gateway', undefined, 502)];
    },
    'a token that ran out': () => server.expire(),
    'a client that lost its session': () => {
      held.session = undefined;
    },
    'somebody else’s session after a switch that was cut short': () => {
      const other = { access_token: 'x', refresh_token: 'y', user: 'somebody' };
      held.session = { ...other, stored: JSON.stringify(other) };
    },
  };
  test.each(Object.keys(troubles))('%s', async (name) => {
    const guest = await openTab().ensureSession();
    troubles[name]?.();
    await openTab().ensureSession();
    server.offline = false;
    expect(await openTab().ensureSession()).toBe(guest);
    expect(server.accounts).toHaveLength(1);
  });

  test('only an account that the server has deleted is replaced, and its tokens are kept aside', async () => {
    const gone = await openTab().ensureSession();
    const tokens = vault().guest?.refresh_token;
    server.deleteAccount(String(gone));
    const next = await openTab().ensureSession();
    expect(next).not.toBe(gone);
    expect(vault().guest).toMatchObject({ user: next, replaced: [{ refresh_token: tokens }] });
  });
});

describe('switching', () => {
  test('each identity finds its own account again', async () => {
    const tab = openTab();
    const guest = await tab.ensureSession();
    expect(await tab.switchIdentity(WALLET, server.tokenHashFor('wallet'))).toEqual({ fresh: false });
    expect(await tab.ensureSession()).toBe('wallet');
    expect(await tab.switchIdentity('0xbare')).toEqual({ fresh: true });
    expect(await tab.switchIdentity('guest')).toEqual({ fresh: false });
    expect(await tab.ensureSession()).toBe(guest);
  });

  test('a token that is refused leaves everything as it was', async () => {
    const tab = openTab();
    const guest = await tab.ensureSession();
    await expect(tab.switchIdentity(WALLET, 'nonsense')).rejects.toThrow(
      'that sign-in could not be completed: Token has expired or is invalid',
    );
    expect(tab.currentWho()).toBe('guest');
    expect(await tab.ensureSession()).toBe(guest);
  });

  test('offline the new identity does not play on as the old one', async () => {
    const tab = openTab();
    const guest = await tab.ensureSession();
    server.offline = true;
    expect(await tab.switchIdentity('0xbare')).toEqual({ fresh: false });
    expect(held.session).toBeUndefined();
    server.offline = false;
    const bare = await tab.ensureSession();
    expect(bare).not.toBe(guest);
    await tab.switchIdentity('guest');
    expect(await tab.ensureSession()).toBe(guest);
  });

  test('an account opened in place of a proven one gives way to the next proof', async () => {
    const tab = openTab();
    await tab.switchIdentity(WALLET, server.tokenHashFor('wallet'));
    server.deleteAccount('wallet');
    const standIn = await openTab().ensureSession();
    expect(standIn).not.toBe('wallet');
    const later = openTab();
    await later.switchIdentity(WALLET, server.tokenHashFor('wallet'));
    expect(await later.ensureSession()).toBe('wallet');
  });

  test('a page does not play on with a session that another one left behind', async () => {
    const tab = openTab();
    const guest = await tab.ensureSession();
    await server.client(held).redeem(server.tokenHashFor('wallet'));
    expect(await tab.ensureSession()).toBe(guest);
    expect(held.session?.user).toBe(guest);
  });

  test('an account that is still being opened does not land in the next identity', async () => {
    const tab = openTab();
    server.delayMs = 5;
    const opening = tab.ensureSession();
    await tab.switchIdentity(WALLET, server.tokenHashFor('wallet'));
    expect(held.session?.user).toBe('wallet');
    expect(vault().guest?.user).toBe(await opening);
  });
});

test('logging out leaves nothing with which the device could act as the wallet', async () => {
  const tab = openTab();
  const guest = await tab.ensureSession();
  await tab.switchIdentity(WALLET, server.tokenHashFor('wallet'));
  const stolen = { ...vault()[WALLET], ...held.session };
  await tab.logOut();
  expect(vault()[WALLET]).toBeUndefined();
  expect(await tab.ensureSession()).toBe(guest);
  await expect(
    server.client({}).load({ access_token: 'old', refresh_token: String(stolen.refresh_token) }),
  ).rejects.toThrow('Invalid Refresh Token');
});

// Whatever a player does, in whatever order, each identity has to find its own village again.
test.each(Array.from({ length: 60 }, (_, seed) => seed))('any order of events, %i', async (seed) => {
  const random = new SeededRandom(seed);
  const proven: Record<string, string> = { [WALLET]: 'wallet', [ACCOUNT]: 'account' };
  const everybody = ['guest', '0xbare', WALLET, ACCOUNT];
  const own = new Map(Object.entries(proven));
  let tab = openTab();
  const story: string[] = [];

  const goTo = async (who: string): Promise<void> => {
    const user = proven[who];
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
      await here.ensureSession();
      tab = openTab();
    },
    'log out': () => tab.logOut(),
  };
  for (let step = 0; step < 40; step++) {
    const name = random.pick(Object.keys(events)) ?? '';
    story.push(name);
    await events[name]?.();
    const user = held.session?.user;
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
    expect(user, `${story.join('\n')}\nat last ${who}`).toBe(own.get(who) ?? user);
  }
});
