// A crowded fight for measurements: 60 monsters against a full Watch, everybody shooting.
import type Phaser from 'phaser';
import type { Browser, CDPSession, Page } from 'playwright-core';
import type { TeamCard } from '../../src/scenes/battle/services.ts';
import type { Command } from '../../src/td/state/commands.ts';
import type { Board } from '../../src/td/state/records.ts';
import { openContext, openGame } from '../../tools/look/browser.ts';

/** The next wave waits for so many ticks. What the horn pays for it is the same one tick later. */
const held = 597;

interface Fight extends Phaser.Scene {
  myBoard: Board;
  sim: { tick: number };
  benchCards: TeamCard[];
  issue: { issue(command: Command): boolean };
  holdsClock(): boolean;
}

declare const __game: Phaser.Game;
declare const __crowd: Crowd;

export type CrowdGround = 'Grove' | 'Coliseum' | 'Hollow';

export interface Crowd {
  board: Board;
  /** Is told the script milliseconds of every frame. */
  onFrame: ((ms: number) => void) | undefined;
  /** Calls that went to the GPU. */
  draws: number;
  binds: number;
}

export async function openCrowd(
  browser: Browser,
  address: string,
  ground: CrowdGround = 'Grove',
): Promise<{ page: Page; session: CDPSession }> {
  const context = await openContext(browser, { frames: 60, paints: true });
  const { page } = await openGame(context, `${address}/play?scene=${ground.toLowerCase()}`, ground);
  await page.evaluate(async (waveWaits) => {
    const fight = __game.scene.getScenes(true)[0] as unknown as Fight;
    const board = fight.myBoard;
    board.moonshards = 1e6;
    const stands = [0, 1, 2].flatMap((col) => [0, 1, 2].map((row) => ({ col, row })));
    [...stands, { col: 3, row: 1 }].forEach((stand, n) => {
      const { bodyClass, bodyShape, parts } = fight.benchCards[n]!;
      const who = { bodyClass, bodyShape, parts, level: 1 };
      fight.issue.issue({ kind: 'place', tick: 0, board: 0, ...stand, ...who });
    });
    const alive = (): number => board.monsters.reduce((sum, { hp }) => sum + (hp > 0 ? 1 : 0), 0);
    let { now } = fight.time;
    while (alive() < 60) {
      board.crystalHp = 1e9;
      for (const monster of board.monsters) monster.hp = monster.maxHp = 1e8;
      board.waveTimer = Math.min(board.waveTimer, 5);
      fight.update((now += 100), 100);
    }
    // Every figure has been loaded by then. A fight that went on meanwhile could be lost.
    fight.holdsClock = () => true;
    await new Promise((resolve) => setTimeout(resolve, 8000));
    Reflect.deleteProperty(fight, 'holdsClock');

    const crowd: Crowd = { board, onFrame: undefined, draws: 0, binds: 0 };
    Object.assign(globalThis, { __crowd: crowd });
    // The software renderer of this machine is not what is measured.
    const { gl } = __game.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
    for (const call of ['bufferData', 'bufferSubData', 'drawArrays', 'clear'] as const) {
      Object.assign(gl, { [call]: () => {} });
    }
    const bind = gl.bindTexture.bind(gl);
    Object.assign(gl, {
      drawElements: () => (crowd.draws += 1),
      bindTexture: (...what: Parameters<typeof bind>) => {
        crowd.binds += 1;
        bind(...what);
      },
    });
    const { loop } = __game;
    const step = loop.callback;
    // On from where the quick motion ended: nothing may seem to lie in the future.
    let time = now;
    const keepCrowded = (): void => {
      board.crystalHp = 1e9;
      board.pending.length = 0;
      board.waveTimer = waveWaits;
      // The moon stays hidden, and every torch burns.
      if (board.flameLife) Object.assign(board, { wave: 8, flameLife: board.flameLife.map(() => 400) });
    };
    let keptAt = -1;
    loop.callback = () => {
      if (keptAt !== fight.sim.tick) keepCrowded();
      keptAt = fight.sim.tick;
      const start = performance.now();
      step((time += 1000 / 60), 1000 / 60);
      crowd.onFrame?.(performance.now() - start);
    };
  }, held);
  const session = await context.newCDPSession(page);
  return { page, session };
}

export interface Played extends Pick<Crowd, 'draws' | 'binds'> {
  /** Script milliseconds of every frame. */
  taken: Float64Array;
}

export const playFrames = (page: Page, frames: number): Promise<Played> =>
  page.evaluate(async (wanted) => {
    const taken = new Float64Array(wanted);
    Object.assign(__crowd, { draws: 0, binds: 0 });
    await new Promise<void>((resolve) => {
      let played = 0;
      __crowd.onFrame = (ms) => {
        taken[played++] = ms;
        if (played === wanted) resolve();
      };
    });
    __crowd.onFrame = undefined;
    return { taken, draws: __crowd.draws, binds: __crowd.binds };
  }, frames);
