// The first day of the story, by clicks alone: from the map through the walkthrough, and held for good.
import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, inject, it } from 'vitest';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import { upgradeCost } from '../../src/td/content/creature.ts';
import { openGame, waitForScene } from '../../tools/look/browser.ts';
import { press, pressAt, textsOn, waitForText } from '../../tools/look/reading.ts';
import { open, openProfile, stored, useBrowser } from './game.ts';

/**
 * The functions given to `page.evaluate` run in the page, not in the test's own process. These
 * declarations only tell the compiler which globals they find there: `fight` and `playOn` exist
 * once `takeTheClock` has run in that page, and are gone after a page load.
 */
declare const __game: Game;
declare const fight: BattleScene;
/** Plays ticks until the day holds its clock or is over, or until the purse holds so much. */
declare const playOn: (shards?: number) => void;

useBrowser();

/** The day gets a fixed seed, and its clock moves only for the player's orders and in `playOn`. */
function takeTheClock(): void {
  const scene = __game.scene.getScene<BattleScene>('Earth');
  // The scene's own method is bound and kept before it is replaced, as the replacement still calls
  // it. The swap counts only for a sim that is created afterwards, so it has to happen before the
  // day is opened.
  const createSim = scene.createSim.bind(scene);
  let playing = false;
  scene.createSim = (_seed, options) => {
    // A frame of the browser steps a tick only while an order is pending or `playOn` is at work.
    // Between two clicks the fight therefore stands still, however slow the machine is.
    scene.mode.advance = () => void ((playing || scene.sim.pending.length > 0) && scene.stepTick());
    return createSim('day 4', options);
  };
  const playOn = (shards = Infinity): void => {
    playing = true;
    // The loop runs inside one call, without waiting for frames. With the default of Infinity the
    // purse never ends it, so it goes on until the scene stops running or something holds the
    // clock.
    while (scene.running && !scene.holdsClock() && scene.myBoard.moonshards < shards) {
      scene.update(scene.time.now, 100);
    }
    playing = false;
  };
  // Later `page.evaluate` calls cannot see the variables of this function, so both are put on the
  // page's global object.
  Object.assign(globalThis, { fight: scene, playOn });
}

/**
 * An order waits in `pending` until a tick takes it. An empty queue means that the click before
 * has reached the sim, and that the clock stands again.
 */
const ordersDone = (page: Page) => page.waitForFunction(() => fight.sim.pending.length === 0);

async function clickStump(page: Page, col: number, row: number): Promise<void> {
  const { x, y } = await page.evaluate((at) => fight.stumpSpot(at.col, at.row), { col, row });
  await pressAt(page, { x, y: y - 6 });
}

/** Clicks through whatever is said until these words are shown. */
async function listenUntil(page: Page, words: string): Promise<void> {
  // Each round does one thing: tap on, report the words as found, or play. The prompt to continue
  // is looked for first, so words shown together with it do not count yet. In the last two cases
  // but one the joined texts are returned, and a timeout then prints what stood on the screen.
  await expect
    .poll(
      async () => {
        const texts = await textsOn(page);
        if (texts.some((text) => text.startsWith('tap to continue'))) await pressAt(page, { x: 640, y: 690 });
        else if (texts.some((text) => text.includes(words))) return words;
        else await page.evaluate(() => playOn());
        return texts.join(' | ');
      },
      { interval: 50 },
    )
    .toBe(words);
}

async function stand(page: Page, name: string, col: number, row: number): Promise<void> {
  await listenUntil(page, `then choose ${name}.`);
  await clickStump(page, col, row);
  await press(page, 'offer');
  await ordersDone(page);
}

async function levelUp(page: Page, col: number, row: number): Promise<void> {
  await clickStump(page, col, row);
  await press(page, 'up');
  await ordersDone(page);
  // The selection is cleared so that the next click on a stump starts with nothing selected.
  await page.evaluate(() => fight.selection.clear());
}

it('the first day is played to its end, and stays held without a server, after a reload and elsewhere', async () => {
  const { page, errors } = await open('/play?scene=map', {}, 'Map');
  // This is done on the map, before `Earth` creates its sim; later the day would have its own seed
  // and a running clock.
  await page.evaluate(takeTheClock);
  await pressAt(page, { x: 540, y: 300 });
  await waitForText(page, 'One stop at a time.');
  await press(page, 'Set out');
  await press(page, 'Skip');
  await waitForScene(page, 'Earth');

  await listenUntil(page, 'then choose Brisket.');
  // This is not the stump the walkthrough asks for: no picker may open, and the clock has to be at
  // tick 0 still.
  await clickStump(page, 3, 3);
  expect(await page.evaluate(() => [fight.bench.pickerAt, fight.sim.tick])).toEqual([undefined, 0]);
  await stand(page, 'Brisket', 0, 2);
  await stand(page, 'Fernanda', 0, 3);

  // Brisket is sold in place of being dressed, and is asked for again.
  await listenUntil(page, 'then the helmet');
  await clickStump(page, 0, 2);
  await press(page, 'sell');
  await ordersDone(page);
  await stand(page, 'Brisket', 0, 2);
  await listenUntil(page, 'then the helmet');
  await clickStump(page, 0, 2);
  for (const button of ['gear', 'slot rune', 'Wear']) await press(page, button);
  await ordersDone(page);

  await stand(page, 'Rumble', 1, 2);
  await stand(page, 'Squelch', 2, 3);
  await listenUntil(page, 'then the green arrow');
  await levelUp(page, 0, 2);
  await stand(page, 'Crumb', 2, 2);
  await listenUntil(page, 'then choose Wood.');
  await press(page, 'house-0');
  await press(page, 'Wood');
  await ordersDone(page);
  await listenUntil(page, 'The walkthrough is over.');
  expect(await stored(page, 'cd.story.known')).toBe('["village-1"]');

  // What the last lines advise: the farm back on food, and levels.
  await press(page, 'house-0');
  await press(page, 'Food');
  await press(page, 'close');
  // From here no journey call reaches the server, so the end of the day can be held by the device
  // alone.
  await page.route('**/journey_*', (route) => route.abort());
  for (;;) {
    const weakest = await page.evaluate(() => {
      // Row 2 holds Brisket, Rumble and Crumb; Fernanda and Squelch stand in row 3 and are left as
      // they are. `filter` makes a new list, so the sort does not reorder the board's own towers.
      const fighters = fight.myBoard.towers.filter(({ row }) => row === 2);
      return fighters.sort((a, b) => a.level - b.level)[0]!;
    });
    // The price is worked out here and handed over. `playOn` returns once the purse holds it, or
    // earlier if the day holds its clock or ends; at wave 10 the levelling stops, and
    // `listenUntil` plays the rest.
    await page.evaluate((shards) => playOn(shards), upgradeCost(weakest.level));
    if (await page.evaluate(() => fight.myBoard.wave === 10)) break;
    await levelUp(page, weakest.col, weakest.row);
  }
  await listenUntil(page, 'DAY 1 DONE');
  await waitForText(page, 'Rumble, Fernanda, Squelch and Crumb stay with the Watch.');
  await press(page, 'On to day 2');
  await waitForText(page, '1 of 10 held');
  expect(errors.filter((error) => !error.includes('ERR_FAILED'))).toEqual([]);

  // The page is left first, or a request that it still has under way would get through.
  const map = page.url();
  await page.goto('about:blank');
  await page.unroute('**/journey_*');
  // The wait is set up along with the page load, so the answer cannot come before anybody listens
  // for it.
  await Promise.all([page.waitForResponse('**/journey_import'), page.goto(map)]);
  await waitForText(page, '1 of 10 held  ·  next: Wood and Stone');

  const account = ['cd.auth.session', 'cd.auth.vault.v2'].map(async (key) => [key, await stored(page, key)]);
  // Only the account's keys go to the other profile, without those that hold nothing. The story's
  // progress is not among them, so the held day shown there has to come from the server.
  const storage = Object.fromEntries((await Promise.all(account)).filter(([, value]) => value));
  await page.close();
  const other = await openGame(await openProfile({ storage }), `${inject('address')}/play?scene=map`, 'Map');
  await waitForText(other.page, '1 of 10 held');
});
