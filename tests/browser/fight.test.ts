/*
 * Plays a real run in the browser, then plays its log again with the rules alone and expects the
 * same end. The page gives back the setup and, through the results scene, the commands,
 * checkpoints and hash. The replay runs here in the test from just those, so a rule that leaned on
 * frame times or on the scene would show as another hash or a diverged checkpoint.
 */
import type { Game, Scene } from 'phaser';
import { expect, it } from 'vitest';
import { replayRunSteps, runToEnd, type Checkpoint } from '../../src/td/replay/check.ts';
import type { RunSetup } from '../../src/td/replay/setup.ts';
import type { Command } from '../../src/td/state/commands.ts';
import type { Board, SimState } from '../../src/td/state/records.ts';
import { press } from '../../tools/look/reading.ts';
import { open, useBrowser } from './game.ts';

/**
 * Just the parts of the scene that the test touches.
 */
interface Fight extends Scene {
  seed: string;
  sim: SimState;
  myBoard: Board;
  running: boolean;
  heroMember: NonNullable<RunSetup['hero']>;
  benchCards: NonNullable<RunSetup['hero']>[];
  issue: { issue(command: Command): boolean };
  plotAt(col: number, row: number): { x: number; y: number };
}

interface Outcome {
  settle: { ticks: number; hash: string; commands: Command[]; checkpoints: Checkpoint[] };
  local: { wave: number; kills: number; ticks: number };
}

declare const __game: Game;
declare const __dev: { sceneReady: (key: string) => Promise<string> };

useBrowser();

it('a played run comes out the same when the rules play its log again', async () => {
  const { page, errors } = await open('/play?scene=grove', {}, 'Grove');

  // The hero walks by the keys that a player holds; the Watch is stood and raised as money comes in.
  await page.keyboard.down('d');
  await page.waitForTimeout(500);
  await page.keyboard.up('d');
  const { setup, placed } = await page.evaluate(async () => {
    const fight = __game.scene.getScene('Grove') as unknown as Fight;
    // Fills column by column from the front of the list: (1,2), (1,1), (1,0), then (2,2) and so
    // on.
    const stands = [1, 2, 0, 3].flatMap((col) => [2, 1, 0].map((row) => ({ col, row })));
    const send = (command: object): boolean =>
      fight.issue.issue({ tick: 0, board: 0, ...command } as Command);
    let placed = 0;
    let { now } = fight.time;
    // Taken before the loop, with a copy of the hero, so that nothing the loop changes gets into
    // the setup of the replay.
    const setup: RunSetup = {
      seed: fight.seed,
      ground: 'clearing',
      layout: 'grove',
      hero: { ...fight.heroMember },
      roster: fight.myBoard.roster ?? null,
      week: fight.myBoard.week,
    };
    while (fight.running && fight.sim.tick < 1450) {
      const { tick } = fight.sim;
      const { moonshards, towers } = fight.myBoard;
      const card = fight.benchCards[placed];
      const stand = stands[placed];
      // A creature is ordered once the one before it stands. The count of towers has to catch up
      // with placed first, so no stand is ordered twice.
      if (tick % 10 === 0 && moonshards > 220 && card && stand && towers.length === placed) {
        const { bodyClass, bodyShape, parts } = card;
        send({ kind: 'place', ...stand, bodyClass, bodyShape, parts, level: 1 });
        placed += 1;
      }
      // Turns the hero every 50 ticks: at tick 50 the direction is -1, 1 and at tick 100 it is -1,
      // -1. It depends on the tick alone.
      if (tick % 50 === 0) send({ kind: 'heroDir', dx: Math.sign(Math.sin(tick)), dy: tick % 100 ? 1 : -1 });
      if (tick % 7 === 0) send({ kind: 'attack' });
      if (tick === 400) send({ kind: 'rush' });
      // Frames of every length, dropped ones among them.
      const delta = tick % 90 === 0 ? 900 : 40 + (tick % 5) * 35;
      now += delta;
      fight.update(now, delta);
    }
    return { setup, placed };
  });
  await page.keyboard.press('Escape');
  await press(page, 'Leave');
  const { settle, local } = await page.evaluate(async () => {
    await __dev.sceneReady('Results');
    return __game.scene.getScene('Results').sys.settings.data as Outcome;
  });

  expect(errors).toEqual([]);
  // These two keep the test from passing on an empty run, where there would be little to get
  // wrong.
  expect(placed).toBeGreaterThan(2);
  expect(local.kills).toBeGreaterThan(0);
  // One checkpoint is due for each full 200 ticks, so a run of 1450 has 7.
  expect(settle.checkpoints).toHaveLength(Math.floor(settle.ticks / 200));
  const check = runToEnd(replayRunSteps(setup, settle.commands, settle.ticks, settle.checkpoints));
  expect(check).toMatchObject({ ok: true, hash: settle.hash });
  expect(check).not.toHaveProperty('diverged');
});
