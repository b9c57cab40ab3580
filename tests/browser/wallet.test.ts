// A wallet's way through the game: in at the gate, a fight with its own creatures, a prize, a withdrawal, and out.
import type { Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import { TOKEN_UNIT } from '../../src/tables/tokens.ts';
import { openGame, waitForScene, walkTo } from '../../tools/look/browser.ts';
import { press, textsOn, waitForText } from '../../tools/look/reading.ts';
import { startPages } from '../../tools/run/serve.ts';
import { startZek } from '../../tools/server/chain/newcomers.ts';
import { minute } from '../../tools/server/clock.ts';
import { passTime } from '../../tools/server/fixtures.ts';
import { credit } from '../../tools/server/wealth/purses.ts';
import { enterSeasonRun, seasonMs } from '../../tools/server/wealth/seasons.ts';
import { transact } from '../../tools/server/world.ts';
import { openProfile, stored, useBrowser } from './game.ts';

useBrowser();

/**
 * Without `exact`, Playwright also matches parts of a name, and "Yes" would find "Yes, slowly"
 * too.
 */
const answer = (page: Page, name: string): Promise<void> =>
  page.getByRole('dialog', { name: 'Stand-in wallet' }).getByRole('button', { name, exact: true }).click();

it('signs in, holds with its own creatures, claims the prize, withdraws, and leaves nothing behind', async () => {
  // A server of its own, whose season can end.
  const pages = await startPages({ port: 5900, built: true });
  onTestFinished(() => pages.close());
  const { world } = pages;
  const context = await openProfile({ width: 640, height: 360, frames: 8 });
  const { page } = await openGame(context, `${pages.address}/play?scene=menu`, 'Menu');
  // Loads the page afresh, so a scene shows what the server and the storage hold now. The address
  // takes the name in lower case, `waitForScene` takes it as written.
  const visit = async (scene: string): Promise<void> => {
    await page.goto(`${pages.address}/play?scene=${scene.toLowerCase()}`);
    await waitForScene(page, scene);
  };

  // The chain is away for as long as the sign-in takes. Whoever comes back to the square later finds their creatures.
  await context.route('**/chain/main', (route) => route.abort());
  await press(page, 'Connect Selka Wallet');
  await answer(page, 'Yes');
  await waitForScene(page, 'Home');
  // Lifted only once Home is there, so that the sign-in had to finish without the chain. The empty
  // list in the next line proves that it did.
  await context.unroute('**/chain/main');
  expect(await stored(page, 'cd.session')).toContain('"ombrels":[]');
  await walkTo(page, '/play?scene=missions');
  await walkTo(page, '/play?scene=home');
  // The creatures arrive some time after the scene, hence the poll. The session is parsed only
  // after it, when the list has at least one entry.
  await expect.poll(() => stored(page, 'cd.session')).toContain('"ombrels":[{');
  const session: { address: string; ombrels: { id: number }[] } = JSON.parse(
    (await stored(page, 'cd.session'))!,
  );
  const { address } = session;
  // Looked up from wallet to player on each call, and used inside `transact`, so it never hands
  // out a village from an earlier moment.
  const village = () => world.players.get(world.wallets.get(address)!.player)!;
  // What the wallet has on the ledger beyond its starting amount, counted in units: 20 ZEK are
  // `20n * TOKEN_UNIT`.
  const gained = (): bigint =>
    BigInt(transact(world, () => world.ledger.holders.get(address)!.zek)) - startZek;

  const team = session.ombrels.map(({ id }) => `ombrel:${id}`);
  // The key and the ids are passed as an argument because the callback runs in the page, where the
  // test's variables do not exist. The team has to be stored before the Grove loads, as the roster
  // below is expected to start with `team[0]`.
  await page.evaluate(([key, ids]) => localStorage.setItem(key, JSON.stringify(ids)), [
    `cd.team.${address}`,
    team,
  ] as const);
  await visit('Grove');
  expect(transact(world, village).runs[0]?.record.roster).toMatchObject({ id: team[0], vouched: true });
  await page.keyboard.press('Escape');
  await press(page, 'Leave');
  // Undefined until the server has settled the run that was just left, so it is polled rather than
  // read once.
  const settled = () => transact(world, village).settled[0]?.settlement;
  await expect.poll(settled).toMatchObject({ verified: true });

  // Nobody has held a wave, and only that is paid.
  const held = { wave: 1, kills: 5, ticks: 900, week: 0, finished_at: '', replay: '' };
  transact(world, (moment) => enterSeasonRun(moment, village(), 'clearing', held));
  // The run above was entered while the season was still on; moving the clock by a whole season
  // then ends it, and the prize can be claimed.
  passTime(pages, seasonMs());
  await visit('Leaderboard');
  await waitForText(page, 'Nobody has held yet');
  await press(page, 'Prizes');
  await press(page, 'Claim 20 ZEK');
  // A refusal must leave the prize claimable: the same button is pressed again two lines down.
  await answer(page, 'No');
  await waitForText(page, 'Switch your wallet to it');
  await press(page, 'Claim 20 ZEK');
  // Pressing the button while it is busy must not start a second claim. Two dialogs are answered
  // after it, and the count of zero below shows that no other was waiting.
  await press(page, 'Claiming...');
  await answer(page, 'Yes');
  await answer(page, 'Yes');
  await waitForText(page, '20 ZEK claimed');
  expect([gained(), await page.getByRole('dialog').count()]).toEqual([20n * TOKEN_UNIT, 0]);

  // This goes into the purse on the server and not to the wallet, so `gained()` stays at 20 ZEK
  // until the withdrawal has been sent.
  transact(world, () => credit(world, village(), 'zek', 3n * TOKEN_UNIT));
  await visit('Profile');
  await press(page, 'Withdraw');
  await press(page, 'ZEK');
  await waitForText(page, 'Asked for 3 ZEK');
  // The withdrawal is claimed a minute after it was asked for. The profile is then loaded again to
  // show its new state.
  passTime(pages, minute);
  await visit('Profile');
  await press(page, 'Claim 3 ZEK');
  await answer(page, 'Yes, slowly');
  // The prize is the first entry and the withdrawal the second. The clock moves on only when both
  // are there.
  await expect.poll(() => transact(world, () => world.ledger.sent.count('true'))).toBe(2);
  passTime(pages, minute);
  await visit('Profile');
  await waitForText(page, '3 ZEK sent to your wallet.');
  // 20 ZEK of prize and 3 withdrawn, so neither was paid twice.
  expect(gained()).toBe(23n * TOKEN_UNIT);

  await press(page, 'Log out');
  await waitForScene(page, 'Menu');
  // After logging out the profile is loaded afresh, so its texts come from what is left in storage
  // and not from the scene before.
  await visit('Profile');
  await waitForText(page, 'a guest, with the house Ombrels');
  expect(await textsOn(page)).toEqual(expect.arrayContaining(['no Watch yet', 'Link wallet']));
});
