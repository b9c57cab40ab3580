// Recordings of every rules version, played in today's views.
import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import { rulesVersion } from '../../src/td/engine.ts';
import type { ReplayFile } from '../../src/td/replay/file.ts';
import { waitForScene } from '../../tools/look/browser.ts';
import { press, pressAt, textsOn, waitForText } from '../../tools/look/reading.ts';
import { sampleDuel, sampleRun } from '../../tools/replay-rules/samples.ts';
import { open, useBrowser } from './game.ts';

/**
 * Plays recorded fights in the browser viewer and compares the state hash they end on with the one
 * stored in the file or reached by the live fight. Two of the tests open a list through openList,
 * which answers the page's requests from an object the test holds. The other plays a real fight
 * first and then finds its recording through the leaderboard. Playback is stepped by hand in
 * fightToTheEnd, so a result does not depend on the speed of the machine.
 */
declare const __game: Game;

useBrowser();

/** Opens the list of a village whose kept files are whatever `kept` holds at the time. */
async function openList(kept: Record<string, ReplayFile | undefined>) {
  const opened = await open('/play?scene=missions', {}, 'Missions');
  const entry = { ground: 'clearing', ticks: 600, at: new Date().toISOString() };
  const sides = ['anna', 'bert'].map((player_id) => ({
    player_id,
    match_id: 'm',
    path: `matches/${player_id}/m.json.gz`,
  }));
  // The paths must contain run, anna or bert, because the storage route below picks the file by
  // that word.
  const runs = [{ ...entry, path: 'runs/run.json.gz', wave: 4, kills: 12, best: 'road' }];
  const matches = [{ ...entry, path: sides[0]!.path, opponent: 'Bert', won: true, rated: true }];
  const { page } = opened;
  await page.route('**/rpc/replays_of', (route) =>
    route.fulfill({ json: { player: 'anna', runs, matches } }),
  );
  await page.route('**/rest/v1/replays?*', (route) => route.fulfill({ json: sides }));
  // The object is read at each request, so a test can swap a file between two presses of WATCH. A
  // name without a file is answered with an empty object.
  await page.route('**/storage/v1/object/**', (route) => {
    const name = /run|anna|bert/.exec(new URL(route.request().url()).pathname)![0];
    return route.fulfill({ json: kept[name] ?? {} });
  });
  // The void keeps the scene plugin from being returned, which evaluate would otherwise try to
  // serialise.
  await page.evaluate(
    () => void __game.scene.getScene('Missions').scene.start('Replays', { player: 'anna', name: 'Anna' }),
  );
  await waitForScene(page, 'Replays');
  return opened;
}

/** Runs the viewer's own frames until the recording is over, and answers the digits that it ends on. */
async function playOut(page: Page): Promise<string> {
  await waitForText(page, 'REPLAY · ');
  return fightToTheEnd(page);
}

async function fightToTheEnd(page: Page): Promise<string> {
  await page.waitForFunction(() => (__game.scene.getScenes(true)[0] as BattleScene).ready);
  // The whole fight runs inside one evaluate call, so no frame of the browser can slip in between
  // two ticks. The cap of 10,000 ticks ends the loop even if the fight never stops running.
  return page.evaluate(() => {
    const battle = __game.scene.getScenes(true)[0] as BattleScene;
    // A tick at a time: a frame of two would play on for one, or not, after the crystal has fallen.
    for (let tick = 0; battle.running && tick < 10_000; tick++) battle.update(battle.time.now, 100);
    return battle.eng.hashState(battle.sim);
  });
}

test('a run of each rules version is recognised and plays to its recorded digits', async () => {
  const kept: Record<string, ReplayFile> = {};
  const { page, errors } = await openList(kept);
  // Console messages with this prefix are counted as errors too, so a complaint that throws
  // nothing still fails the test.
  page.on('console', (message) => message.text().startsWith('[defend]') && errors.push(message.text()));
  for (let version = 4; version <= rulesVersion; version++) {
    // The rules field is taken out before the file is served, so the viewer has to work out the
    // version from the rest.
    const { rules: _, ...file } = await sampleRun(version, { ticks: 600 });
    kept.run = file;
    await press(page, 'WATCH');
    expect(await playOut(page), `rules ${version}`).toBe(file.hash);
    await press(page, 'Back');
    await waitForScene(page, 'Replays');
  }
  expect(errors).toEqual([]);
});

test("a player's own run is kept by the server, and ends in the viewer as it did on the road", async () => {
  const { page, errors } = await open('/play?scene=coliseum', {}, 'Coliseum');
  await page.evaluate(() => {
    const battle = __game.scene.getScene<BattleScene>('Coliseum');
    const { col, row } = battle.plotCells()[0]!;
    battle.placing.standOmbrel(battle.bench.shop[0]!, col, row);
  });
  // These digits come from the live fight and are what the playback further down must reach.
  const digits = await fightToTheEnd(page);
  await waitForText(page, 'your first hold here');
  await page.evaluate(
    () => void __game.scene.getScene('Results').scene.start('Leaderboard', { board: 'coliseum-holds' }),
  );
  await press(page, 'watch 1');

  await press(page, 'watch pane');
  await press(page, 'later cards');
  await waitForText(page, '6–12 of 12');
  // The range of cards must vanish after this tap. It is polled because the text may change only
  // some frames later.
  await pressAt(page, { x: 640, y: 150 });
  await expect.poll(() => textsOn(page)).not.toContain('6–12 of 12');
  expect(await playOut(page)).toBe(digits);
  await press(page, 'Back');
  await waitForScene(page, 'Replays');
  expect(errors).toEqual([]);
});

test('a duel is watched from both sides, with pause; a file that is no replay gets its sentence', async () => {
  const [anna, bert] = await sampleDuel(rulesVersion);
  const { page, errors } = await openList({ anna, bert });
  await waitForText(page, 'BOTH SIDES');
  // The first WATCH belongs to the run, for which no file was handed to openList, so an empty
  // object arrives.
  await press(page, 'WATCH');
  await waitForText(page, 'That replay could not be read.');

  await press(page, 'WATCH', 1);
  await press(page, 'Pause');
  await press(page, 'watch pane');
  await press(page, 'See Bert');
  await waitForText(page, "Bert's Watch");
  // Finds the text with the playing time. It is compared before and after changing sides and
  // speed, which must not move a paused replay.
  const clock = async () => (await textsOn(page)).find((text) => text.endsWith('/ 2:30'));
  const pausedAt = await clock();
  await press(page, 'See Anna');
  await page.keyboard.press('Escape');
  await press(page, '4×');
  expect(await clock()).toBe(pausedAt);
  await press(page, 'Play');
  await waitForText(page, 'Pause');
  // The digits are not compared here; the replay only has to reach its end, where Watch again can
  // be pressed.
  await playOut(page);
  await press(page, 'Watch again');
  await waitForText(page, 'REPLAY · Anna');
  expect(errors).toEqual([]);
});
