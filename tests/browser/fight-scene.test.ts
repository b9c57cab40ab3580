// What holds the scene of a fight together: its clock, its guard, its two views, and a second start.
import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import type { ResultsStart } from '../../src/scenes/battle/run-end.ts';
import { open, useBrowser } from './game.ts';

declare const __game: Game;
declare const __dev: { sceneReady: (key: string) => Promise<string> };
declare const fight: BattleScene;
/** Plays so many frames of one tick each, and answers how many ticks have passed. */
declare const play: (frames: number) => number;

useBrowser();

/**
 * Opens a fight and gives the page two globals, the scene and play, which the tests use instead of
 * waiting for real time.
 */
async function openFight(): Promise<{ page: Page; errors: string[] }> {
  const opened = await open('/play?scene=grove', {}, 'Grove');
  await opened.page.evaluate(() => {
    const scene = __game.scene.getScene<BattleScene>('Grove');
    Object.assign(globalThis, {
      fight: scene,
      play(frames: number) {
        const from = scene.sim.tick;
        // Clearing the leftover time first makes the count exact: three frames of 100 give three
        // ticks, with none owed from before. With the clock held they give 0.
        scene.acc = 0;
        for (let n = 0; n < frames; n++) scene.update(scene.time.now, 100);
        return scene.sim.tick - from;
      },
    });
  });
  return opened;
}

it('a creature is dragged, dialogs stop the clock, and a second run starts afresh', async () => {
  const { page, errors } = await openFight();
  const [from, to] = await page.evaluate(() => {
    fight.myBoard.moonshards = 1000;
    fight.placing.standOmbrel(fight.bench.shop[0]!, 1, 0);
    play(200);
    return [fight.stumpSpot(1, 0), fight.stumpSpot(2, 2)] as const;
  });
  // The entry for a tower may be there before its figure, so this waits for a view that is filled.
  await page.waitForFunction(() => [...fight.towers.views.values()].some(Boolean));
  // The grip is 8 above the spot, on the creature and not at its feet. The steps on the way give
  // the drag some moves to follow before the button is let go.
  await page.mouse.move(from.x, from.y - 8);
  await page.mouse.down();
  await page.mouse.move(to.x, to.y - 8, { steps: 3 });
  await page.mouse.up();
  const moved = await page.evaluate(() => {
    // One tick carries out the order that the drop gave.
    play(1);
    const { id, col, row } = fight.myBoard.towers[0]!;
    return { col, row, size: fight.towers.views.get(id)!.scaleY };
  });
  // The figure must also take on the scale of its new spot, which is 0.092 times that spot's own
  // s.
  expect(moved).toEqual({ col: 2, row: 2, size: expect.closeTo(0.092 * to.s, 4) });

  const ticks = await page.evaluate(() => {
    const { dialogs } = fight;
    // Escape does three things in turn here: it closes the settings, opens the question about
    // leaving, and closes that again. The ticks stand still while either is open, hence 0, 3, 0,
    // 3.
    dialogs.toggleSettings();
    const inSettings = play(3);
    dialogs.onEscape();
    const between = play(3);
    dialogs.onEscape();
    const asked = play(3);
    dialogs.onEscape();
    return [inSettings, between, asked, play(3)];
  });
  expect(ticks).toEqual([0, 3, 0, 3]);

  const bitesByItself = await page.evaluate(() => {
    const { dialogs, heroControl, time } = fight;
    // The bite is held while a dialog is open for five seconds. That time must not count as a long
    // press, which would leave the hero biting by itself.
    heroControl.biteDown();
    dialogs.toggleSettings();
    fight.update(time.now + 5000, 100);
    dialogs.onEscape();
    fight.update(time.now + 5100, 100);
    heroControl.biteUp();
    return heroControl.autoAttack;
  });
  expect(bitesByItself).toBe(false);

  await page.evaluate(() => void fight.scene.restart());
  // The restart comes later than the call and uses the same scene object. Ready alone could still
  // be from the first run, so the empty board is waited for as well.
  await page.waitForFunction(() => fight.ready && fight.myBoard.towers.length === 0);
  const settle = await page.evaluate(async () => {
    // Some ticks may have passed already: at 7, this plays 193 more. Exactly one checkpoint is
    // then due, and any left from the first run would make the list longer.
    play(200 - fight.sim.tick);
    fight.mode.quit();
    await __dev.sceneReady('Results');
    return (__game.scene.getScene('Results').sys.settings.data as ResultsStart).settle;
  });
  expect(settle.checkpoints).toMatchObject([{ tick: 200 }]);
  expect(errors).toEqual([]);
});

it('a view switch leaves nothing of the old view, and what throws stops no frame', async () => {
  const { page, errors } = await openFight();
  const switched = await page.evaluate(() => {
    // A sim with two boards takes the place of the running one, so that there is another village
    // to switch to.
    fight.sim = fight.createSim('two', { boards: 2, layout: 'grove' });
    fight.crystalPanel.toggleCrystalPanel();
    fight.switchView(1);
    const left = { ring: fight.ring.isOpen, selected: fight.selection.current !== undefined };
    // Tweens without an end would pile up if dressing the board did not stop the old ones. Five
    // more dressings and a switch back must not raise their number.
    const endless = () => fight.tweens.getTweens().filter((tween) => tween.isInfinite && tween.isPlaying());
    const before = endless().length;
    for (let n = 0; n < 5; n++) fight.dressBoard();
    fight.switchView(0);
    return { ...left, grown: endless().length > before };
  });
  expect(switched).toEqual({ ring: false, selected: false, grown: false });

  const from = await page.evaluate(() => {
    const fail = (): never => {
      throw new Error('broken');
    };
    fight.units.add({ clouds: { frame: fail, destroy() {} } });
    fight.holdsClock = fail;
    fight.crystal.grow = fail;
    // Both events fail in crystal.grow, and holdsClock fails again with each frame, yet the list
    // below has each name once: a repeated failure is told a single time.
    for (const level of [2, 3]) fight.sim.events.push({ kind: 'crystalLevel', board: 0, level });
    return fight.sim.tick;
  });
  // The tick has to go on by itself past three more, which shows that the frames still come after
  // the failures.
  await page.waitForFunction((tick) => fight.sim.tick > tick + 3, from);
  expect(errors.map((line) => /\[defend\] (\S+) failed/.exec(line)?.[1]).toSorted()).toEqual([
    'clouds.frame',
    'crystalLevel',
    'holdsClock',
  ]);
});
