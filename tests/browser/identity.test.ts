// Nobody loses their village: guests, wallets and accounts each find their own again, whatever happens in between.
import type { Game } from 'phaser';
import type { BrowserContext, Page } from 'playwright-core';
import { expect, inject, it } from 'vitest';
import { openGame, waitForScene } from '../../tools/look/browser.ts';
import { freshSecret, signText, walletOf } from '../../tools/server/accounts/wallet-signature.ts';
import type { PlayerSummary } from '../../src/net/types.ts';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import { press as pressInGame, pressAt, waitForText } from '../../tools/look/reading.ts';
import { open, openProfile, profileAfterLesson, useBrowser } from './game.ts';

/**
 * Follows one player id through sign-ins, refusals and closed pages, and asks the server itself,
 * through summary, whose village a page is in. Pages of one context share their storage, as tabs
 * of one browser do, so the account page can change who plays in the game beside it; a second
 * context stands for another device. addWallet gives a context a wallet whose behaviour the test
 * can change at will, and it has to come before the pages are opened. The helpers named press and
 * sees work on the account page's HTML, while pressInGame and waitForText work on the canvas.
 */
declare const __game: Game;

useBrowser();

/** What the game server knows of whoever plays in this browser. */
const summary = (page: Page): Promise<PlayerSummary> =>
  page.evaluate(async () => {
    // Runs in the page, so it uses the session this browser holds at the moment. Without one the
    // token is undefined, and the request goes out all the same.
    const { access_token } = JSON.parse(localStorage.getItem('cd.auth.session') ?? '{}');
    const headers = { Authorization: `Bearer ${access_token}` };
    const answer = await fetch('/backend/rest/v1/rpc/me_get', { method: 'POST', headers });
    return answer.json();
  });

/**
 * The id is what tells two villages apart here; a display name would not prove that it is the same
 * one.
 */
const villageIn = async (page: Page): Promise<string> => (await summary(page)).player.id;

// The wallet

interface Wallet {
  /** What it does with a text to sign. */
  sign(text: string): Promise<string | null> | string | null;
}

/**
 * Exists in the page only after addWallet: the call leaves the browser and is answered in the
 * test's own process, where the secret stays.
 */
declare const askWallet: (method: string, text: unknown) => Promise<unknown>;

const signs =
  (secret: Uint8Array): Wallet['sign'] =>
  (text) =>
    signText(text, secret);
/**
 * Null stands for a refusal, which the page's side of the wallet turns into an error.
 */
const refuses: Wallet['sign'] = () => null;

/**
 * Gives the context a wallet and returns the object that decides its answers. The sign function is
 * looked up at each request, so assigning another one takes effect at once, even in a page that is
 * already open. It may be called once for a context, because a function can be exposed under a
 * name only once.
 */
async function addWallet(context: BrowserContext, secret: Uint8Array): Promise<Wallet> {
  const wallet: Wallet = { sign: signs(secret) };
  const address = walletOf(secret);
  // Asking for accounts succeeds even when the wallet refuses to sign. Any other method is taken
  // as a text to sign.
  await context.exposeFunction('askWallet', (method: string, text: string) =>
    method === 'eth_requestAccounts' ? [address] : wallet.sign(text),
  );
  await context.addInitScript(() => {
    const request = async ({ method, params = [] }: { method: string; params?: unknown[] }) => {
      const answer = await askWallet(method, params[0]);
      // Wallets reject with an error of code 4001 when their owner says no. An error with a code
      // is hard to send across from the test, so null is sent and the error is made here.
      if (answer === null) throw Object.assign(new Error('User rejected the request.'), { code: 4001 });
      return answer;
    };
    Object.assign(globalThis, { selkaWallet: { request } });
  });
  return wallet;
}

// The account page

async function openAccount(context: BrowserContext): Promise<Page> {
  // A further page of the same context, so it finds the session and the guest that the game has
  // stored.
  const page = await context.newPage();
  await page.goto(`${inject('address')}/account`);
  return page;
}

const press = (page: Page, button: string): Promise<void> =>
  page.getByRole('button', { name: button }).click();
const sees = (page: Page, text: string): Promise<void> => page.getByText(text).waitFor();
const seesVillage = (page: Page): Promise<void> =>
  page.getByRole('heading', { name: 'Your tokens' }).waitFor();
const signOut = async (page: Page): Promise<void> => {
  await page.locator('#corner .pill').click();
  await press(page, 'Sign out');
  // Waits until the page has gone back to the front, so the next step does not start while the
  // sign-out is still under way.
  await page.waitForURL('**/');
};

/**
 * Fills in the service's form, wherever it is shown: in a window of its own or in the page that
 * asked for it.
 */
async function introduce(service: Page, name: string): Promise<void> {
  await service.getByPlaceholder('Your name').fill(name);
  await press(service, 'Sign in');
}

// The gate of the game

/** Half the game's own size, since every pixel takes its time here. */
const small = { width: 640, height: 360, frames: 8 };

/** The line that tells who is online. */
const greeting = (page: Page): Promise<string> =>
  page.evaluate(() => {
    const gate = __game.scene.getScene('Menu') as unknown as { status?: { text: string } } | null;
    // Before the gate has written its line this gives an empty text, so a caller that polls goes
    // on asking instead of failing.
    return gate?.status?.text ?? '';
  });

const seedOf = (page: Page): Promise<{ online: boolean; seed: string }> =>
  page.evaluate(() => {
    const { online, seed } = __game.scene.getScene<BattleScene>('Grove');
    return { online, seed };
  });

it('a guest fights, closes the page and comes back to the same village', async () => {
  const { page, errors } = await open('/play?scene=grove', small, 'Grove');
  const before = await summary(page);
  expect(before).toMatchObject({ runs_played: 0, open_run: { kind: 'road' } });
  // The fight must run on the seed the server has handed out for the open run, or the server could
  // not check it later.
  expect(await seedOf(page)).toEqual({ online: true, seed: before.open_run?.seed });

  await page.keyboard.press('Escape');
  await pressInGame(page, 'Leave');
  await waitForScene(page, 'Results');
  // The results may be on the screen before the server has counted the run, so the number is asked
  // for until it changes.
  await expect.poll(async () => (await summary(page)).runs_played).toBe(1);

  // Some hosts and old links write the page's address with a slash.
  await page.goto(`${inject('address')}/play/?scene=grove`);
  await waitForScene(page, 'Grove');
  expect(await seedOf(page)).toMatchObject({ online: true });
  expect(await summary(page)).toMatchObject({ player: before.player, runs_played: 1 });
  expect(errors).toEqual([]);
});

it('a village that began with an account is found by its wallet and by its account, on any device', async () => {
  const secret = freshSecret();
  const here = await openProfile();
  const wallet = await addWallet(here, secret);
  const account = await openAccount(here);
  // Begun before the press, since the window may open before the press itself returns. The same
  // order is kept wherever a popup is expected.
  const popup = here.waitForEvent('page');
  await press(account, 'Sign in with Selka Account');
  await introduce(await popup, 'Old Pip');
  await sees(account, 'No wallet yet');
  // Taken before any wallet is linked, so the comparisons below show that linking has added a way
  // in and not moved the player elsewhere.
  const village = await villageIn(account);

  // A refusal comes first, to show that a failed link leaves the account signed in and that the
  // same button works afterwards.
  wallet.sign = refuses;
  await press(account, 'Link a Selka Wallet');
  await sees(account, 'You closed the wallet. Nothing was linked.');
  wallet.sign = signs(secret);
  await press(account, 'Link a Selka Wallet');
  await sees(account, 'Linked: withdrawals go to');
  await signOut(account);

  // The new profile shares nothing with the first but the wallet's secret, so the village can only
  // be found through the server.
  const there = await openProfile();
  await addWallet(there, secret);
  // Without windows of its own the service takes the page's.
  await there.addInitScript(() => {
    window.open = () => null;
  });
  const other = await openAccount(there);
  await press(other, 'Sign in with Selka Wallet');
  await seesVillage(other);
  expect(await villageIn(other)).toBe(village);
  await signOut(other);

  await other.goto(`${inject('address')}/account`);
  await press(other, 'Sign in with Selka Account');
  await introduce(other, 'Old Pip');
  await seesVillage(other);
  expect(await villageIn(other)).toBe(village);
});

const byWallet = 'Sign in with Selka Wallet';

/** Ways to a wallet's village that lead nowhere. The page is closed afterwards. */
const troubles: Record<string, (page: Page, wallet: Wallet) => Promise<unknown>> = {
  'the player refuses': async (page, wallet) => {
    wallet.sign = refuses;
    await press(page, byWallet);
    await sees(page, 'You closed the wallet. Nothing was sent.');
  },
  'another wallet signs': async (page, wallet) => {
    wallet.sign = signs(freshSecret());
    await press(page, byWallet);
    await sees(page, 'that signature is not of this wallet');
  },
  'the page is closed while the wallet asks': async (page, wallet) => {
    // Resolves when the wallet is really asked, and the answer then never comes. Closing the page
    // any earlier could mean that nothing had begun yet.
    const asked = new Promise<void>((resolve) => {
      wallet.sign = () => {
        resolve();
        return new Promise(() => {});
      };
    });
    await press(page, byWallet);
    await asked;
  },
  'the page is closed before it hears that the server has let it in': async (page) => {
    const letIn = new Promise<void>((resolve) => {
      // The request does reach the server and is answered there, but the answer is never passed
      // on: the server has let the player in and the page does not know.
      void page.route('**/auth/v1/verify', (route) => route.fetch().then(() => resolve()));
    });
    await press(page, byWallet);
    await letIn;
  },
  'the player goes back from the service': async (page) => {
    await page.evaluate(() => {
      window.open = () => null;
    });
    // Other browsers keep a page that is left, and show it again as it was. Here it stays, and is only told so.
    await page.route('**/sign-in?*', (route) => route.abort('aborted'));
    // The listener is ready before the press, because the abort may follow at once.
    const leaving = page.waitForEvent('requestfailed');
    await press(page, 'Sign in with Selka Account');
    await leaving;
    // A browser that shows a kept page again sends this event with persisted set; the page has to
    // take it as a cancelled sign-in.
    await page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })));
    await sees(page, 'The Selka Account sign-in was cancelled');
  },
  'the player thinks better of it at the service': async (page) => {
    await page.evaluate(() => {
      window.open = () => null;
    });
    await press(page, 'Sign in with Selka Account');
    await page.getByText('Never mind').click();
    await sees(page, 'The Selka Account sign-in was cancelled');
  },
};

it('the game goes along with the account page, and no failed sign-in takes anything from the guest', async () => {
  const context = await openProfile(small);
  const secret = freshSecret();
  const wallet = await addWallet(context, secret);
  const { page: game } = await openGame(context, `${inject('address')}/play?scene=menu`, 'Menu');
  const guest = await summary(game);
  // A page behind another one draws nothing.
  const greets = async ({ player }: PlayerSummary): Promise<void> => {
    await game.bringToFront();
    // The game hears of a change made on the account page only after a while, so the line is read
    // until it names the right player.
    await expect.poll(() => greeting(game)).toBe(`online as ${player.display_name}`);
  };

  for (const [what, happen] of Object.entries(troubles)) {
    // Some of the troubles leave the wallet refusing, silent or signing with another secret, so
    // each one starts from a wallet that works.
    wallet.sign = signs(secret);
    const page = await openAccount(context);
    await happen(page, wallet);
    // The page takes its routes and its replaced window.open with it, so one trouble cannot
    // disturb the next.
    await page.close();
    // The open game must still belong to the guest. The second argument puts the trouble's name
    // into the message of a failure.
    expect(await villageIn(game), what).toBe(guest.player.id);
  }

  wallet.sign = signs(secret);
  const account = await openAccount(context);
  await press(account, byWallet);
  await seesVillage(account);
  const owner = await summary(account);
  expect(owner.player.id).not.toBe(guest.player.id);
  await greets(owner);
  await signOut(account);
  await greets(guest);
  // Signing out of the wallet's village leads back to the very guest from before, not to a new
  // one.
  expect(await villageIn(game)).toBe(guest.player.id);

  const popup = context.waitForEvent('page');
  await pressAt(game, { x: 320, y: 246 });
  await introduce(await popup, 'Grandmother Sedge');
  // The popup's answer takes its time to reach the game, and the test needs only that the guest's
  // village has given way to another.
  await expect.poll(() => villageIn(game)).not.toBe(guest.player.id);
});

/** As if it had been forgotten there: this device still has its tokens. */
const endSession = (page: Page): Promise<void> =>
  page.evaluate(async () => {
    const { access_token } = JSON.parse(localStorage.getItem('cd.auth.session') ?? '{}');
    const headers = { Authorization: `Bearer ${access_token}` };
    // Ends this one session on the server and writes nothing to the storage, so the page learns of
    // it only when it next uses its token.
    await fetch('/backend/auth/v1/logout?scope=local', { method: 'POST', headers });
  });

it('a wallet whose session ends while the game is open is led to the gate instead of into a fight that does not count', async () => {
  const context = await profileAfterLesson({ ...small, storage: { 'cd.endlessIntro.v2.clearing': '1' } });
  await addWallet(context, freshSecret());
  const { page } = await openGame(context, `${inject('address')}/play?scene=menu`, 'Menu');
  await pressInGame(page, 'Connect Selka Wallet');
  await waitForScene(page, 'Home');
  const own = await villageIn(page);
  await pressInGame(page, 'DEFEND');
  await pressInGame(page, 'Defend here');
  await waitForScene(page, 'Team');
  // The session ends after the ground is chosen and before the fight begins, so the start of the
  // run is where the game has to notice.
  await endSession(page);
  await pressInGame(page, 'Autofill');
  await pressInGame(page, 'To the Clearing');
  await waitForText(page, 'Your village is safe. Sign in again');
  await pressInGame(page, 'Connect Selka Wallet');
  await waitForScene(page, 'Home');
  // Signing in again with the same wallet must give back the village from before the interruption,
  // not an empty one.
  expect(await villageIn(page)).toBe(own);
});

it('on a slow line, a wallet that logs out, closes the page or is thrown out comes back to its own village', async () => {
  const context = await openProfile({ ...small, storage: { 'cd.tutorial': 'done' } });
  // Each call to the server waits 150 ms and is then passed on unchanged. This opens the gaps in
  // which a closed page or an early answer could mix up two identities.
  await context.route(/\/(backend|api)\//, async (route) => {
    await new Promise((later) => setTimeout(later, 150));
    await route.fallback();
  });
  const wallet = await addWallet(context, freshSecret());
  // Closes all pages before it opens one, so nothing but the stored data carries over. The second
  // argument names the scene expected to appear when it is not the one asked for, as when a lost
  // session leads from Home to Menu.
  const visit = async (scene: string, opens = scene): Promise<Page> => {
    for (const page of context.pages()) await page.close();
    const { page } = await openGame(context, `${inject('address')}/play?scene=${scene.toLowerCase()}`, opens);
    return page;
  };
  const signIn = async (page: Page): Promise<string> => {
    await pressInGame(page, 'Connect Selka Wallet');
    await waitForScene(page, 'Home');
    return villageIn(page);
  };
  let page = await visit('Menu');
  await waitForText(page, 'online as');
  const guest = await villageIn(page);
  // The working function is kept aside and put back after the refusal, so the next sign-in uses
  // the same secret and so the same wallet.
  const { sign } = wallet;
  wallet.sign = refuses;
  await pressInGame(page, 'Connect Selka Wallet');
  await waitForText(page, 'You closed the wallet. Nothing was sent.');
  expect(await villageIn(page)).toBe(guest);
  wallet.sign = sign;
  const own = await signIn(page);
  expect(own).not.toBe(guest);

  page = await visit('Profile');
  await pressInGame(page, 'Log out');
  // The page is closed right after the press, while its calls may still be waiting on the slow
  // line. The log-out must hold all the same, and the guest from the start must be there again.
  page = await visit('Menu');
  await waitForText(page, 'online as');
  expect(await villageIn(page)).toBe(guest);
  expect(await signIn(page)).toBe(own);

  await endSession(page);
  // The tokens are still stored but no longer valid, so the way to the village ends at the gate.
  page = await visit('Home', 'Menu');
  await waitForText(page, 'Your village is safe. Sign in again');
  expect(await signIn(page)).toBe(own);
});
