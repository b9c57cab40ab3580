// The Coliseum and the night event, from the first creature to the leaderboard; and fights on a bad network.
import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, inject, it } from 'vitest';
import { HOLLOW_EVENT } from '../../src/net/device/hollow.ts';
import type { RunSettlement } from '../../src/net/types.ts';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import { openGame, walkTo } from '../../tools/look/browser.ts';
import { press, textsOn, waitForText } from '../../tools/look/reading.ts';
import { hide, open, profileAfterLesson, stored, useBrowser } from './game.ts';

/**
 * Plays whole fights inside the page, faster than the clock, and compares them with what the
 * server and the device's storage then say. takeFight must come first once a battle scene is up:
 * it publishes the scene as fight and adds playUntil, which the tests call from page.evaluate.
 * leave then quits the run and hands back the server's settlement. The later tests cut the
 * network, hide the page or take away the graphics context in the middle of a run, and check that
 * it is neither lost nor counted twice.
 */
declare const __game: Game;
declare const __dev: { sceneReady: (key: string) => Promise<string> };
declare const fight: BattleScene;
/** Plays until the condition holds: stands whom the purse pays for, and picks up every drop. */
declare const playUntil: (done: () => boolean) => void;

useBrowser();

/**
 * Takes the first active scene as it is at this moment, so it has to be called again after a walk
 * to another fight; until then the globals still point at the scene that was left.
 */
const takeFight = (page: Page): Promise<void> =>
  page.evaluate(() => {
    const scene = __game.scene.getScenes(true)[0] as BattleScene;
    const act = (): void => {
      const { towers, drops } = scene.myBoard;
      // The search runs from the end of the plot list, and a plot is free when no tower has both
      // its column and its row. With every plot taken it finds nothing, and no more are stood.
      const free = scene
        .plotCells()
        .findLast(({ col, row }) => !towers.some((one) => one.col === col && one.row === row));
      // Only the first offer of the shop is considered. While it costs more than the purse holds,
      // nothing is bought, even if a later offer would be cheaper.
      const offer = scene.bench.shop[0];
      if (free && offer && offer.cost <= scene.myBoard.moonshards)
        scene.placing.standOmbrel(offer, free.col, free.row);
      if (drops[0]) scene.dropClicked(drops[0].id, drops[0].x, drops[0].y);
    };
    Object.assign(globalThis, {
      fight: scene,
      playUntil(done: () => boolean) {
        // The loop gives the browser no time to draw or to receive answers, and it also ends when
        // the run does. A return therefore does not prove that the condition came true.
        while (scene.running && !done()) {
          if (scene.sim.tick % 10 === 0) act();
          // Clearing what real frames have left over makes each update start from nothing, so it
          // plays the 100 ms it is given and no more.
          scene.acc = 0;
          scene.update(scene.time.now, 100);
        }
      },
    });
  });

async function leave(page: Page): Promise<RunSettlement> {
  // The wait is set up before the run is quit, or a quick answer could pass unnoticed.
  const answer = page.waitForResponse('**/run-finish');
  await page.evaluate(() => fight.mode.quit());
  return (await answer).json() as Promise<RunSettlement>;
}

it('a run on the Coliseum, in which Orlen fetches a drop, is checked by the server', async () => {
  const { page, errors } = await open('/play?scene=coliseum', {}, 'Coliseum');
  await takeFight(page);
  const fetched = await page.evaluate(() => {
    const sent = () => fight.sim.log.some(({ kind }) => kind === 'fetch');
    playUntil(() => sent() && fight.myBoard.held >= 1 && fight.myBoard.drops.length === 0);
    // The log is asked again, since playUntil may have stopped because the run was over.
    return sent();
  });
  expect(fetched).toBe(true);
  expect(await leave(page)).toMatchObject({ kind: 'coliseum', verified: true, bestBefore: null });
  await waitForText(page, 'your first hold here');

  await walkTo(page, '/play?scene=arena');
  // The walk must load the new ground's picture and also let go of the old one, or textures would
  // pile up from ground to ground.
  expect(
    await page.evaluate(() => ['arena_bg', 'coliseum_bg'].map((key) => __game.textures.exists(key))),
  ).toEqual([true, false]);
  expect(errors).toEqual([]);
});

it('a night is played from the events board and ranked there, and its candy buys a skin', async () => {
  const { page, errors } = await open('/play?scene=events', {}, 'Events');
  await page.evaluate((opening) => {
    const { now } = Date;
    // The board reckons the days left from this clock, so it is set to the event's first moment,
    // and the walk below draws the board anew under it. The real clock comes back when the night
    // starts.
    Date.now = () => opening;
    __game.scene.getScene('Hollow').events.once('start', () => (Date.now = now));
  }, HOLLOW_EVENT.from);
  await walkTo(page, '/play?scene=events');
  await waitForText(page, '14 days left');
  await press(page, 'PLAY');
  await page.evaluate(() => __dev.sceneReady('Hollow'));
  await takeFight(page);
  await page.evaluate(() => {
    playUntil(() => fight.myBoard.candy! >= 7 && fight.myBoard.held >= 1);
    // The run stands still while the test finds and presses buttons; otherwise monsters would go
    // on walking between the two purchases.
    fight.holdsClock = () => true;
  });
  await press(page, 'candy');
  await press(page, 'oil');
  const { candy, flames } = await page.evaluate(() => {
    Reflect.deleteProperty(fight, 'holdsClock');
    const from = fight.sim.tick;
    // Lets at least two ticks pass, so that what was pressed while the clock stood takes effect.
    // From tick 300 it would stop at 302.
    playUntil(() => fight.sim.tick > from + 1);
    fight.holdsClock = () => true;
    return { candy: fight.myBoard.candy!, flames: fight.myBoard.flameLife! };
  });
  expect(Math.min(...flames)).toBeGreaterThan(440);
  const settlement = await leave(page);
  expect(settlement).toMatchObject({ kind: 'hollow', verified: true });

  const key = `cd.event.${HOLLOW_EVENT.id}.guest`;
  expect(JSON.parse((await stored(page, key))!)).toMatchObject({ candy, runs: 1, bestWave: settlement.wave });
  // Replaces the whole record, best wave included, so the wave shown on the leaderboard below
  // cannot come from it. With 350 candy the first skin, at 400, is out of reach; the second leaves
  // 50, so it took 300.
  await page.evaluate((name) => localStorage.setItem(name, JSON.stringify({ candy: 350 })), key);
  await walkTo(page, '/play?scene=events');
  await press(page, 'Leaderboard');
  await waitForText(page, '(you)');
  expect(await textsOn(page)).toContain(`wave ${settlement.wave}`);
  await press(page, 'Buy', 0);
  await waitForText(page, 'That is 400 candy');
  await press(page, 'Buy', 1);
  await waitForText(page, '50 in the bank');
  await waitForText(page, 'The Hollow Stumps is in your inventory.');

  await press(page, 'Inventory');
  await page.evaluate(() => __dev.sceneReady('Wardrobe'));
  await press(page, 'STUMPS');
  await press(page, 'trunks-hollow');
  await walkTo(page, '/play?scene=grove');
  await takeFight(page);
  expect(await page.evaluate(() => fight.standLook().key)).toBe('hollow_stump');
  expect(errors).toEqual([]);
});

it('a night counts once and whole, though another tab is open meanwhile and its own closes without a network', async () => {
  const profile = await profileAfterLesson();
  const address = `${inject('address')}/play?scene=`;
  const counted: unknown[] = [];
  // Listening on the profile instead of one page also catches a settlement sent by a page opened
  // later. A request that was aborted brings no response and adds nothing.
  profile.on('response', async (answer) => {
    if (answer.url().endsWith('/run-finish') && answer.ok()) counted.push(await answer.json());
  });
  const { page } = await openGame(profile, `${address}hollow`, 'Hollow');
  await takeFight(page);
  await page.evaluate(() => playUntil(() => fight.myBoard.candy! >= 3 && fight.myBoard.held >= 1));
  await hide(page, true);
  const beside = await openGame(profile, `${address}home`, 'Home');
  await beside.page.close();
  // Opening the village in a second tab must not settle a night that the hidden tab is still
  // playing.
  expect(counted).toEqual([]);

  await hide(page, false);
  const night = await page.evaluate(() => {
    playUntil(() => fight.myBoard.held >= 3);
    return { candy: fight.myBoard.candy!, wave: fight.myBoard.held };
  });
  // The route belongs to this page alone: its settlement cannot get out, while the page opened
  // next has the network again.
  await page.route(/^http/, (route) => route.abort());
  await page.evaluate(() => fight.mode.boardDead(0));
  // It is gone without a word, as when a phone needs the room.
  await page.close();

  const next = await openGame(profile, `${address}events`, 'Events');
  // The list must hold exactly one settlement. A night counted twice would give two entries and
  // fail, although each of them would match.
  await expect.poll(() => counted).toMatchObject([{ wave: night.wave, verified: true }]);
  const record = await stored(next.page, `cd.event.${HOLLOW_EVENT.id}.guest`);
  expect(JSON.parse(record!)).toMatchObject({ candy: night.candy, bestWave: night.wave, runs: 1 });
  await walkTo(next.page, '/play?scene=home');
  await waitForText(next.page, `over and counted: ${night.wave} waves held`);
});

it('a fight stays whole without a network, stands still without a picture, and starts when the server hangs', async () => {
  const { page } = await open('/play?scene=grove', {}, 'Grove');
  await takeFight(page);
  const warnings: string[] = [];
  page.on('console', (line) => warnings.push(line.text()));
  const lastAhead = /zek-gray-wolf/;
  await page.waitForFunction(
    (last) => performance.getEntriesByType('resource').some(({ name }) => new RegExp(last).test(name)),
    lastAhead.source,
  );
  // From here the fight has to manage with what is already loaded; the wait above makes sure that
  // the picture it names has been asked for before the line is cut.
  await page.route(/^http/, (route) => route.abort());
  await page.evaluate(async () => {
    await fight.heroControl.spawnHero(fight.heroMember!, 18);
    // Brings the next wave close without playing the earlier ones, and gives the crystal so much
    // life that the run cannot end before a boss appears.
    Object.assign(fight.myBoard, { wave: 19, waveTimer: 1, crystalHp: 1e9 });
    playUntil(() => fight.myBoard.monsters.some(({ boss }) => boss));
  });
  await page.waitForFunction(() => [...fight.monsters.views.values()].every(({ obj }) => obj));
  expect(warnings.filter((line) => line.includes('never arrived'))).toEqual([]);

  const ticksUnseen = await page.evaluate(async () => {
    const { gl } = fight.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
    const context = gl.getExtension('WEBGL_lose_context')!;
    // The listener is added before the context is taken away, so the event cannot be missed.
    await new Promise((done) => (fight.renderer.once('losewebgl', done), context.loseContext()));
    const from = fight.sim.tick;
    // Half a second of updates, enough to move a running fight by several ticks. With no picture
    // to show, not one may pass.
    for (let frame = 0; frame < 5; frame++) fight.update(fight.time.now, 100);
    const passed = fight.sim.tick - from;
    await new Promise(
      (done) => (fight.renderer.once('restorewebgl', done), setTimeout(() => context.restoreContext())),
    );
    return passed;
  });
  expect(ticksUnseen).toBe(0);

  const unanswered: string[] = [];
  // The route is neither answered nor aborted, so these requests hang. Being the newest it is
  // tried before the one that aborts everything, which still holds for all other addresses.
  await page.route(/\/(api|rpc)\//, (route) => void unanswered.push(route.request().url()));
  await walkTo(page, '/play?scene=grove');
  expect(await page.evaluate(() => fight.online)).toBe(false);
  expect(unanswered.filter((url) => /roster|pve_start/.test(url))).toEqual([]);
});
