// A crowded fight in the browser: 60 monsters against a full Watch, everybody shooting.
import type Phaser from 'phaser';
import { openBrowser, openContext, openGame } from '../../tools/look/browser.ts';
import { findChromium } from '../../tools/run/setup.mjs';
import { startPages } from '../../tools/run/serve.ts';
import type { Command } from '../../src/td/state/commands.ts';
import type { Board, SimState } from '../../src/td/state/records.ts';
import type { TeamCard } from '../../src/scenes/battle/services.ts';

interface Fight extends Phaser.Scene {
  sim: SimState;
  myBoard: Board;
  benchCards: TeamCard[];
  issue: { issue(command: Command): boolean };
}

declare const __game: Phaser.Game;

const frames = 200;

export async function bench() {
  process.env.CHROMIUM_PATH ??= findChromium() ?? '';
  const pages = await startPages({ port: 5900, built: true });
  const browser = await openBrowser();
  const context = await openContext(browser, { frames: 60 });
  const { page } = await openGame(context, `${pages.address}/play?scene=grove`, 'Grove');
  // The runner marks named functions with this helper, which the page does not know.
  await page.evaluate('globalThis.__name = (named) => named');
  const times = await page.evaluate(async (wanted) => {
    const fight = __game.scene.getScene('Grove') as unknown as Fight;
    const board = fight.myBoard;
    board.moonshards = 1e6;
    const stands = [0, 1, 2].flatMap((col) => [0, 1, 2].map((row) => ({ col, row })));
    [...stands, { col: 3, row: 1 }].forEach((stand, n) => {
      const { bodyClass, bodyShape, parts } = fight.benchCards[n]!;
      const place = {
        kind: 'place',
        tick: 0,
        board: 0,
        ...stand,
        bodyClass,
        bodyShape,
        parts,
        level: 1,
      } as const;
      fight.issue.issue(place);
    });
    const crowded = (): boolean => board.monsters.filter(({ hp }) => hp > 0).length >= 60;
    const toughen = (): void => {
      board.crystalHp = 1e9;
      for (const monster of board.monsters) monster.hp = monster.maxHp = 1e8;
      board.waveTimer = Math.min(board.waveTimer, 5);
    };
    let { now } = fight.time;
    while (!crowded()) {
      toughen();
      fight.update((now += 100), 100);
    }
    // Every figure has been loaded by then.
    await new Promise((resolve) => setTimeout(resolve, 8000));

    // The software renderer of this machine is not what is measured.
    const { gl } = __game.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
    for (const call of ['bufferData', 'bufferSubData', 'drawElements', 'drawArrays', 'clear'] as const) {
      Object.assign(gl, { [call]: () => {} });
    }
    const taken: number[] = [];
    const { loop } = __game;
    const step = loop.callback;
    await new Promise<void>((resolve) => {
      loop.callback = (time: number) => {
        board.crystalHp = 1e9;
        board.waveTimer = 1e6;
        board.pending = [];
        const start = performance.now();
        step(time, 1000 / 60);
        taken.push(performance.now() - start);
        if (taken.length >= wanted) resolve();
      };
    });
    return taken;
  }, frames);
  await browser.close();
  await pages.close();
  const sorted = times.toSorted((a, b) => a - b);
  const at = (share: number): number => sorted[Math.floor(share * (sorted.length - 1))]!;
  return [
    // On a busy machine only the quickest frames tell what the script itself takes.
    { what: 'script time of a frame, one of the quickest in ten', value: at(0.1), unit: 'ms', budget: 6 },
    { what: 'script time of a frame, median', value: at(0.5), unit: 'ms' },
    { what: 'script time of a frame, one of the slowest in twenty', value: at(0.95), unit: 'ms' },
  ];
}
