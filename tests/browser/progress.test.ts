// On a phone: what a run earns arrives on the screens that show it, is spent there, and comes along to the next fight.
import type { Game, GameObjects } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import { pickMissions } from '../../src/tables/missions.ts';
import { dayKey, utcDate } from '../../src/tables/periods.ts';
import type { Command } from '../../src/td/state/commands.ts';
import { openGame, waitForScene } from '../../tools/look/browser.ts';
import { buttonSpot, press, pressAt, textsOn, waitForText } from '../../tools/look/reading.ts';
import { startPages } from '../../tools/run/serve.ts';
import { passTime } from '../../tools/server/fixtures.ts';
import { transact } from '../../tools/server/world.ts';
import { playRun } from '../../tools/sim/runs.ts';
import { openProfile, pressInTwoFrames, useBrowser } from './game.ts';
import { holdFight, type HeldFight } from './held-fight.ts';

declare const __game: Game;
declare const fight: HeldFight;

useBrowser();

const talent = 'beast-body-normal';

async function visit(page: Page, scene: string): Promise<void> {
  await page.evaluate((key) => void __game.scene.getScenes(true)[0]!.scene.start(key, {}), scene);
  await waitForScene(page, scene);
}

/** Presses twice before the server answers, and says how many calls that made. */
async function pressTwice(page: Page, label: string, procedure: string): Promise<number> {
  const waiting: (() => void)[] = [];
  await page.route(`**/${procedure}`, (route) => void waiting.push(() => void route.continue()));
  await press(page, label);
  await expect.poll(() => waiting.length).toBeGreaterThan(0);
  await press(page, label);
  await buttonSpot(page, label);
  const answered = page.waitForResponse(`**/${procedure}`);
  for (const letThrough of waiting) letThrough();
  await answered;
  await page.unroute(`**/${procedure}`);
  return waiting.length;
}

async function pinchOpen(page: Page, { x, y }: { x: number; y: number }): Promise<void> {
  const screen = await page.context().newCDPSession(page);
  const fingers = (gap: number) => [-1, 1].map((side) => ({ x: x + side * gap, y, id: side + 1 }));
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers(20) });
  for (const gap of [40, 50, 60])
    await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: fingers(gap) });
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/** Where the talent is on the page, and how large it is drawn. */
const placeOfTalent = (page: Page): Promise<{ x: number; y: number; scale: number }> =>
  page.evaluate((name) => {
    const all = (list: GameObjects.GameObject[]): GameObjects.Container[] =>
      (list as GameObjects.Container[]).flatMap((object) => [object, ...all(object.list ?? [])]);
    const node = all(__game.scene.getScene('Talents').children.list).find((object) => object.name === name);
    const { tx, ty, scaleX } = node!.getWorldTransformMatrix();
    const { x, y } = __game.scale.displayScale;
    const { left, top } = __game.canvas.getBoundingClientRect();
    return { x: left + tx / x, y: top + ty / y, scale: scaleX };
  }, talent);

it('pays a run into missions, pass, deeds and talents, each once, and fights on with what was learned', async () => {
  // A server of its own, on a day whose missions count kills.
  const pages = await startPages({ port: 5940, built: true });
  onTestFinished(() => pages.close());
  const { world } = pages;
  world.takesFastRuns = true;
  const today = () => pickMissions('daily', utcDate(new Date(world.clock.now())));
  while (!today().some(({ measure }) => measure === 'kills')) passTime(pages, 86_400_000);

  const context = await openProfile({ width: 667, height: 375, touch: true, frames: 8 });
  const me = context.waitForEvent('response', {
    predicate: (reply) => reply.url().endsWith('/me_get') && reply.ok(),
    timeout: 90_000,
  });
  const { page } = await openGame(context, `${pages.address}/play?scene=grove`, 'Grove');
  const { id } = (await (await me).json()).player;
  const village = () => transact(world, () => world.players.get(id)!);
  // An earlier run has brought the pass close to its first tier and the day's kills halfway, and left a title.
  transact(world, ({ now }) => {
    const earlier = { pass: { xp: 900, claimed: [] }, deeds: ['held-far'] };
    const { missions } = Object.assign(world.players.get(id)!, earlier);
    missions.day = { period: dayKey(new Date(now)), counts: { kills: 60 } };
  });

  /** The scripted player's orders are given in the page, which then hands the run in. */
  const playRoad = async (ticks: number) => {
    await holdFight(page);
    const { setup, record } = village().runs.at(-1)!;
    const { state, recorded } = playRun(setup!, ticks);
    await page.evaluate(
      ([orders, until]: [Command[], number]) => {
        // The orders were planned without presents. With them the same orders can lose the crystal.
        fight.drops.bringPresents = () => {};
        while (fight.running && fight.sim.tick < until) {
          for (const order of orders) if (order.tick === fight.sim.tick + 1) fight.issue.issue(order);
          fight.playTick();
        }
      },
      [recorded.commands, ticks] satisfies [Command[], number],
    );
    const { talents, deadAt } = await page.evaluate(() => ({
      talents: fight.myBoard.talents,
      deadAt: fight.myBoard.deadAt,
    }));
    // On a hard road the crystal falls before the time is up.
    if (deadAt === null) {
      await page.keyboard.press('Escape');
      await press(page, 'Leave');
    }
    await waitForScene(page, 'Results');
    const settled = () => village().settled.find(({ run }) => run === record.id)?.settlement;
    await expect.poll(settled).toMatchObject({ verified: true, wave: state.boards[0]!.held });
    return { talents, ...settled()! };
  };
  const { xp } = await playRoad(3500);
  expect(xp?.total).toBeGreaterThan(0);

  await visit(page, 'Missions');
  await press(page, 'Claim');
  await waitForText(page, 'CLAIMED');

  await visit(page, 'Pass');
  const beastXp = village().talents.xp.beast ?? 0;
  expect(await pressTwice(page, 'tier 1 free', 'pass_claim')).toBe(1);
  await press(page, 'Good');
  await press(page, 'tier 1 free');
  await waitForText(page, 'Already yours.');
  expect(village().talents.xp.beast).toBe(beastXp + 400);

  await visit(page, 'Welcome');
  await page.route('**/welcome_claim', (route) => route.abort(), { times: 1 });
  await press(page, 'day 1');
  await waitForText(page, 'The server did not answer.');
  expect(await pressTwice(page, "Take day 1's gift", 'welcome_claim')).toBe(1);
  await press(page, 'Good');
  await waitForText(page, 'Day 2 opens tomorrow.');

  await visit(page, 'Deeds');
  expect(village().deeds).toContain('held-early');
  await waitForText(page, `${village().deeds.length} of 35 held`);
  // The deed with a title stands below the first ones.
  await page.mouse.move(330, 250);
  await page.mouse.wheel(0, 300);
  expect(await pressTwice(page, 'Wear', 'title_wear')).toBe(1);
  await waitForText(page, 'wearing the Unbroken');
  await waitForText(page, '#1');

  await visit(page, 'Talents');
  const fitted = await placeOfTalent(page);
  await pinchOpen(page, fitted);
  expect((await placeOfTalent(page)).scale).toBeGreaterThan(1.3 * fitted.scale);
  expect(await textsOn(page)).not.toContain('Learn');
  // The whole tree is too fine for a finger: a tap brings its place closer, and the next one opens the talent.
  await press(page, 'Fit');
  await pressAt(page, fitted);
  await page.waitForFunction(() =>
    __game.scene
      .getScene('Talents')
      .tweens.getTweens()
      .every(({ isInfinite }) => isInfinite),
  );
  await press(page, talent);
  await pressInTwoFrames(page, 'Learn');
  await waitForText(page, '1 of 40 placed');

  await visit(page, 'Grove');
  expect(await playRoad(400)).toMatchObject({ talents: { [talent]: 1 } });

  await page.route('**/talents_get', (route) => route.abort());
  await page.goto(`${pages.address}/play?scene=talents`);
  await waitForText(page, 'The server did not answer.');
  await page.unroute('**/talents_get');
  await press(page, 'Try again');
  await press(page, 'Forget branch');
  await waitForText(page, 'for 200 beast experience');
  expect(village().talents.ranks).toEqual({ [talent]: 1 });
  await press(page, 'Forget branch');
  await waitForText(page, '0 of 40 placed');
});
