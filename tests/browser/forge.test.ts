// Forge, shop and wardrobe against the local server: what is bought is paid once, and is there in the next fight.
import type { Game, GameObjects } from 'phaser';
import type { Page, Route } from 'playwright-core';
import { expect, it } from 'vitest';
import type { StonesReply } from '../../src/net/types.ts';
import { bumpRoom, rollFromRecord, totemRarity, totemSlots } from '../../src/td/content/totems.ts';
import { totemKin } from '../../src/td/rules/watch/totem-bonus.ts';
import type { Decision, StandInWallet } from '../../tools/server/wallet/stand-in-wallet.ts';
import { waitForScene } from '../../tools/look/browser.ts';
import { buttonSpot, press, pressAt, textsOn, waitForText } from '../../tools/look/reading.ts';
import { letMove, openAfterLesson, stored, useBrowser } from './game.ts';
import { holdFight, type HeldFight } from './held-fight.ts';

declare const __game: Game;
declare const fight: HeldFight;
declare const selkaWallet: StandInWallet;
/**
 * Exists only after the wallet test has replaced the wallet's decision and the game has asked for
 * one. Calling it settles that open question.
 */
declare function answer(decision: Decision): void;

useBrowser();

/**
 * `order` taps with a finger, which needs a page opened with touch, so tests that use it open with
 * this view.
 */
const phone = { width: 667, height: 375, touch: true };

/**
 * Reads what the page has stored of the village, not the server itself. It expects the mirror to
 * exist, so the game must have received its totems before.
 */
const village = async (page: Page): Promise<StonesReply> =>
  JSON.parse((await stored(page, 'cd.stones.mirror'))!);

async function goTo(page: Page, scene: string, data = {}): Promise<void> {
  // Starts the scene straight from the first active one, past all buttons. `void` keeps the scene
  // object from being returned, as only plain data can come back to the test.
  await page.evaluate((to) => void __game.scene.getScenes(true)[0]!.scene.start(to.scene, to.data), {
    scene,
    data,
  });
  await waitForScene(page, scene);
}

/**
 * Presses twice at a time until the call goes out, for the screens take no order while they are at work. The call waits
 * until nobody presses any more, so the screen takes no later press for another order. It is answered, or lost on its way.
 */
async function order(page: Page, button: string, call: string, isLost = false): Promise<void> {
  const address = `**/${call}`;
  const calls: Route[] = [];
  // Keeps the request without answering it, so the screen stays at work while the remaining taps
  // arrive.
  const hold = (route: Route): void => void calls.push(route);
  await page.route(address, hold);
  while (calls.length === 0) {
    // The button is looked up anew in each round, because the screen may have moved since the last
    // taps.
    const { x, y } = await buttonSpot(page, button);
    await Promise.all([page.touchscreen.tap(x, y), page.touchscreen.tap(x, y)]);
    // Gives the call up to ten looks of 100 ms, about a second, before the button is tapped twice
    // more.
    for (let looks = 0; looks < 10 && calls.length === 0; looks++) await page.waitForTimeout(100);
  }
  if (isLost) await calls[0]!.abort();
  else {
    // Listening starts before the call is let go, so a quick answer is not missed. Waiting for it
    // to finish makes sure the body has arrived too.
    const answered = page.waitForResponse(address);
    await calls[0]!.continue();
    await (await answered).finished();
  }
  // Names its own handler, so that other handlers for the same address stay in place.
  await page.unroute(address, hold);
  // However many taps it took, exactly one call may have gone out. The button's name is added to
  // tell which order failed.
  expect(calls, button).toHaveLength(1);
}

/** The forge takes no order while a new totem arrives. */
async function takeApart(page: Page): Promise<void> {
  do {
    await press(page, 'TAKE APART');
    await page.waitForTimeout(1000);
  } while (!(await textsOn(page)).includes('Take it apart?'));
  // The question's own button bears the same words, so this second press is the answer to it.
  await press(page, 'TAKE APART');
}

/** Stands a creature that the stone favours, raises the stone when it can be paid, and lulls a monster. */
async function useStoneAndLullaby(page: Page) {
  // Takes the first stone in the first player's book, so a totem must have come along into the
  // fight.
  const stone = await page.evaluate(() => [...fight.sim.books[0]!.values()][0]!);
  const isDone = await page.evaluate(
    ({ totem, kin }) => {
      const { bench, issue, placing } = fight;
      const offer = bench.shop.find(({ bodyClass }) => kin.includes(bodyClass))!;
      const { col, row } = fight.plotCells()[0]!;
      placing.standOmbrel(offer, col, row);
      // The totem counts once it is on the board, and the lullaby once none is left among the
      // items.
      const usedBoth = (): boolean => fight.myBoard.totems.length > 0 && !fight.myBoard.items.lullaby;
      // Only a run that has held a wave enters the board.
      while (fight.running && !(usedBoth() && fight.myBoard.wave > 2)) {
        // Read again on every pass, as moonshards, monsters and items change with each tick. An
        // order is given only while its conditions hold, and the tick that follows lets it take
        // effect.
        const { totems, items, monsters, moonshards } = fight.myBoard;
        if (totems.length === 0 && moonshards >= totem.cost)
          issue.issue({ kind: 'totem', totem: totem.id, slot: 0 });
        if (items.lullaby && monsters[0])
          issue.issue({ kind: 'use', item: 'lullaby', monster: monsters[0].id });
        fight.playTick();
      }
      // The loop also ends when the fight is lost, so this reports false if one of the two was
      // never used.
      return usedBoth();
    },
    { totem: stone, kin: totemKin(stone) as string[] },
  );
  return { isDone, parts: stone.parts };
}

const picturesInFight = (page: Page): Promise<string[]> =>
  page.evaluate(() => {
    // Goes down into containers, however deep, and collects the texture key of everything else.
    // Objects with neither a list nor a texture add nothing.
    const pictures = (list: GameObjects.GameObject[]): string[] =>
      (list as (GameObjects.Container & GameObjects.Image)[]).flatMap(({ list: inside, texture }) =>
        inside ? pictures(inside) : (texture?.key ?? []),
      );
    return pictures(fight.children.list);
  });

it('a stone, an item and a skin go from the shop and the forge through a fight and onto the board', async () => {
  const storage = { 'cd.event.hollow-2026.guest': JSON.stringify({ skins: ['crystal-hollow'] }) };
  const { page, errors } = await openAfterLesson('/play?scene=home', { ...phone, storage }, 'Home');

  await page.route('**/shop_get', (route) => route.abort());
  await goTo(page, 'Shop');
  await waitForText(page, 'The shop is not answering: The server did not answer');
  await page.unroute('**/shop_get');
  await press(page, 'TRY AGAIN');
  await order(page, 'TAKE IT', 'shop_claim');
  await order(page, 'pouch', 'dust_order');
  await waitForText(page, 'That needs a wallet.');
  await press(page, 'ITEMS');
  // Kept for later as well: the same request is sent again below in the name of another tab.
  const buying = page.waitForRequest('**/item_buy');
  await order(page, 'lullaby', 'item_buy');
  await waitForText(page, '1,480 dust');

  await page.route('**/gems_get', (route) => route.abort());
  await goTo(page, 'Mint');
  await waitForText(page, 'No totems yet');
  await press(page, 'GEMS');
  await buttonSpot(page, 'Try again');
  await page.unroute('**/gems_get');
  await press(page, 'Try again');
  await waitForText(page, 'Gems live in a Selka wallet.');
  await press(page, 'TOTEMS');
  // Only the first summons is lost. The next one reaches the server, so the forge must accept a
  // new order after a failure.
  await page.route('**/totem_mint', (route) => route.abort(), { times: 1 });
  await press(page, 'SUMMON A TOTEM');
  await waitForText(page, 'The server did not answer');
  await order(page, 'SUMMON A TOTEM', 'totem_mint');
  await order(page, 'reroll head', 'totem_reroll');
  // That is 200 less than the 1,480 before: the price of one totem and one new roll of its head
  // together.
  await waitForText(page, '1,280 dust');

  // A tap on a tip closes it, and buys nothing that it hides.
  const ordered: string[] = [];
  /** The page also asks for friends and letters from time to time. */
  const note = (request: { url(): string }): void => {
    // Matches both spellings of the totem calls, such as totem_reroll and totem-bump.
    if (/totem[-_]/.test(request.url())) ordered.push(request.url());
  };
  // Measured before the tip opens, because the tip is going to cover this button.
  const hidden = await buttonSpot(page, 'bump middle');
  // After the quick taps of an order, the next one is meant.
  await page.waitForTimeout(600);
  // The tip would close by itself before a busy machine gets to tap it.
  const holdTime = (held: boolean) =>
    page.evaluate((paused) => void (__game.scene.getScene('Mint').time.paused = paused), held);
  await holdTime(true);
  await press(page, 'reroll head');
  await waitForText(page, 'ROLL IT AGAIN');
  page.on('request', note);
  await pressAt(page, hidden);
  // The button can be found again only once the tip is gone, so this waits for the tap to have
  // closed it.
  await buttonSpot(page, 'bump middle');
  page.off('request', note);
  await holdTime(false);
  expect(ordered).toEqual([]);
  const roll = rollFromRecord((await village(page)).stones[0]!);
  // What a totem rolls is left to chance. Without a slot that has room there is nothing to bump,
  // and that step is left out.
  const slot = totemSlots.find((one) => bumpRoom(roll, one) > 0);
  if (slot) await order(page, `bump ${slot}`, 'totem-bump');
  await order(page, 'SUMMON A TOTEM', 'totem_mint');
  await waitForText(page, '2 of 24 totems');
  // The server takes it apart, and its answer is lost on the way.
  const takesUnheard = async (route: Route): Promise<void> => {
    // The request does reach the server and is carried out there; only the page is told that it
    // failed.
    await route.fetch();
    await route.abort();
  };
  await page.route('**/totem-dismantle', takesUnheard, { times: 1 });
  await takeApart(page);
  await waitForText(page, '1 of 24 totems');
  const { dust, stones } = await village(page);
  await waitForText(page, `${dust.toLocaleString('en')} dust`);

  // This page's orders of before the lost answer are no longer taken.
  const buyInAnotherTab = async () =>
    page.request.fetch(await buying, { data: { ...(await buying).postDataJSON(), epoch: 'another tab' } });
  await buyInAnotherTab();
  await goTo(page, 'Shop');
  await press(page, 'ITEMS');
  // One lullaby was bought in the shop and one by the other tab. The next purchase below makes the
  // third, which the wardrobe must show as well, so neither screen may rely on an old count.
  await waitForText(page, '2 of 9 held');
  await buyInAnotherTab();
  await goTo(page, 'Wardrobe');
  await press(page, 'crystal-hollow');
  await press(page, 'ITEMS');
  await waitForText(page, '3 held');

  await goTo(page, 'Team');
  for (const button of ['ITEMS', 'lullaby', 'Take one']) await press(page, button);
  await waitForText(page, 'Put one back');
  await goTo(page, 'Grove');
  await holdFight(page);
  const used = await useStoneAndLullaby(page);
  // The forge's record of the stone and the stone in the fight must come to the same parts, or the
  // player would fight with another totem than the one shown.
  expect(used.parts).toEqual(rollFromRecord(stones[0]!).parts);
  expect(used.isDone).toBe(true);
  expect((await picturesInFight(page)).join()).toContain('crystal_hollow');
  // Set up before leaving, because the run is sent in on the way to the results.
  const settled = page.waitForResponse('**/run-finish');
  await page.keyboard.press('Escape');
  await press(page, 'Leave');
  expect(await (await settled).json()).toMatchObject({ verified: true });
  await waitForScene(page, 'Results');

  await goTo(page, 'Leaderboard');
  await waitForText(page, 'you are #');
  await waitForText(page, '(you)');

  await goTo(page, 'Mint');
  await waitForText(page, 'CHARGES LEFT');
  await order(page, 'FILL IT', 'totem_charge');
  await waitForText(page, 'FULLY CHARGED');

  await goTo(page, 'Profile');
  await press(page, 'Link wallet');
  await page.getByRole('button', { name: 'Yes', exact: true }).click();
  await waitForText(page, 'Linked: withdrawals go to 0x');
  // The calls that were cut off on purpose leave "failed to load" messages behind. Any other error
  // still fails the test.
  expect(errors.filter((error) => !/failed to load/i.test(error))).toEqual([]);
});

it('a wallet buys dust, sets and sells a gem, and sends a stone out and brings it home over a closed page', async () => {
  const { page } = await openAfterLesson('/play?scene=menu&wallet=yes', phone, 'Menu');
  await press(page, 'Connect Selka Wallet');
  await waitForScene(page, 'Home');
  await goTo(page, 'Shop');
  await order(page, 'chest', 'dust_order');
  await waitForText(page, '1,000 dust is in the village.');

  // A pack that is paid for while the server does not answer is handed over at the next visit.
  await page.route('**/dust_order_status', (route) => route.abort());
  await order(page, 'sack', 'dust_order');
  await waitForText(page, 'Paid. Waiting for the chain');
  // The status call stays cut off to the end of the test, so the 500 dust must be handed over by
  // way of the visit itself.
  await goTo(page, 'Shop');
  await waitForText(page, '500 dust from an earlier purchase');
  await waitForText(page, '2,000 dust');

  await goTo(page, 'Mint');
  // Summons until the newest totem, the last in the list, is more than common. `held` follows the
  // expected total, so each round waits for its own totem to be counted.
  for (let held = 1; ; held++) {
    await order(page, 'SUMMON A TOTEM', 'totem_mint');
    await waitForText(page, `${held} of 24 totems`);
    if (totemRarity(rollFromRecord((await village(page)).stones.at(-1)!)) !== 'common') break;
  }
  // Remembered in full, for at the very end the village must hold the same stones again. The last
  // of them is the one that is sent out.
  const { stones } = await village(page);
  await press(page, 'GEMS');
  await waitForText(page, '3 left for this wallet');
  await press(page, 'GET 100 TEST QUD');
  await waitForText(page, '100 test QUD is in your wallet.');
  await order(page, 'MINT A GEM', 'gem_mint_order');
  await press(page, 'continue');
  await press(page, 'TOTEMS');
  await press(page, 'socket 1');
  await press(page, 'FREE');
  await waitForText(page, '1 set');
  await press(page, 'GEMS');
  await press(page, 'it leaves its totem');
  await waitForText(page, 'Sold back. 47.5 QUD is in your wallet.');
  await waitForText(page, '97 QUD');
  await press(page, 'TOTEMS');
  await waitForText(page, 'No gem yet');

  // A wallet that never answers keeps nobody in the forge.
  await page.evaluate(() => {
    // The promise is made when the game asks, and its resolve function is put within reach of a
    // later step under the name `answer`.
    selkaWallet.decide = () => new Promise((answer) => Object.assign(globalThis, { answer }));
  });
  await order(page, 'MINT', 'stone_export');
  await waitForText(page, 'Confirm it in your wallet.');
  await waitForText(page, 'or it comes back in');
  await press(page, 'Village');
  await waitForScene(page, 'Home');
  // The player is back on the square by now, so the export has to be completed without the forge
  // being open.
  const told = page.waitForResponse('**/stone_export_done');
  await page.evaluate(() => {
    // Settles two things: later questions are answered at once, and the one still open gets its
    // yes from the next line.
    selkaWallet.decide = () => 'yes';
    answer('yes');
  });
  await told;
  // Opens the forge with the stone that went out already picked, since the button to bring it home
  // belongs to that one.
  await goTo(page, 'Mint', { pick: stones.at(-1)!.id });
  await waitForText(page, 'Out on the chain.');
  await order(page, 'BRING IT HOME', 'stone_import', true);
  await waitForText(page, 'The totem is not lost');
  // goTo changes scenes without touching the address, so it still says menu here. Loading the page
  // anew drops all that the game had in memory, and the totem must come home regardless.
  await page.goto(page.url().replace('scene=menu', 'scene=mint'));
  await waitForText(page, `${stones.length} of 24 totems`);
  expect(await village(page)).toMatchObject({ stones, onchain: [] });
});

it('the second half of a double click pays for nothing more, however quickly the first is answered', async () => {
  const { page } = await openAfterLesson('/play?scene=mint', {}, 'Mint');
  // A busy machine takes longer for an answer than anybody for a double click, so time stands still meanwhile.
  const holdTime = (held: boolean) =>
    page.evaluate((paused) => void (__game.scene.getScenes(true)[0]!.time.paused = paused), held);
  const pressAgain = async (button: string, call: string): Promise<void> => {
    const calls: string[] = [];
    // Only calls whose address ends in the given name are counted, and each run of pressAgain has
    // a list of its own.
    page.on('request', (request) => void (request.url().endsWith(call) && calls.push(call)));
    await holdTime(true);
    const answered = page.waitForResponse(`**/${call}`);
    await press(page, button);
    await (await answered).finished();
    // The first answer is complete, but the scene's clock has not moved since the first press, so
    // to the game this is still the same double click.
    await press(page, button);
    // Gives a wrongly repeated order 300 ms of real time to go out before the calls are counted.
    await page.waitForTimeout(300);
    await holdTime(false);
    expect(calls).toEqual([call]);
  };

  await press(page, 'SUMMON A TOTEM');
  await waitForText(page, '1 of 24 totems');
  // A press during the totem's arrival would be dropped, and pressAgain would then wait for an
  // answer to a call that was never made.
  await letMove(page, 4000);
  await pressAgain('reroll head', 'totem_reroll');
  await goTo(page, 'Shop');
  await press(page, 'ITEMS');
  await pressAgain('lullaby', 'item_buy');
});
