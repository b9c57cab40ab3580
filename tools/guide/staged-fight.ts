// A fight whose clock stands still and whose match may be changed at will. In the page it is `fight`.
import type { Game } from 'phaser';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import type { BattleStart } from '../../src/scenes/battle/modes/choose-mode.ts';
import type { GroundKey } from '../../src/scenes/routes.ts';
import { settle, type Studio } from './studio.ts';

export interface StagedFight extends BattleScene {
  /** So many ticks, or fewer when the condition comes true. */
  run(ticks: number, until?: () => unknown): void;
  /** Stands the first of the bench on these stumps, at this level. */
  stand(places: readonly { col: number; row: number }[], level: number): void;
  /** Clears the road and lets this wave come down it, too tough to die on the way. */
  bringWave(wave: number, until: () => unknown): void;
}

declare const __game: Game;
declare const fight: StagedFight;

export async function stageFight(
  { page, open }: Studio,
  ground: GroundKey,
  start: BattleStart = {},
): Promise<void> {
  await page.evaluate(takeOver, ground);
  await open(ground, start);
  await page.evaluate(() => {
    fight.speech.showToast('', 1, 1);
    fight.tweens.timeScale = 10;
    Object.assign(fight.heroControl, { heroMoved: true, berryPicked: true });
    fight.actionRow.hideKeyCaps();
  });
}

/** Runs in the page, before the ground is started. */
function takeOver(ground: GroundKey): void {
  const scene = __game.scene.getScene<StagedFight>(ground);
  const plain = Object.getPrototypeOf(scene) as BattleScene;
  Object.assign(globalThis, { fight: scene });
  scene.holdsClock = () => true;
  scene.sayAloud = () => undefined;
  scene.speechMuted = () => true;
  scene.runPlan = () => ({ ...plain.runPlan.call(scene), recorded: false, spendsStones: false });
  scene.createSim = (_seed, options) => plain.createSim.call(scene, 'guide', options);

  scene.run = (ticks, until) => {
    for (let left = ticks; left > 0 && !until?.(); left--) {
      scene.mode.advance(scene.time.now, 100);
      scene.showTicks(scene.time.now);
    }
  };

  scene.stand = (places, level) => {
    const board = scene.myBoard;
    board.moonshards = 1e6;
    for (const { col, row } of places) {
      const [offer] = scene.bench.shop;
      if (offer) scene.placing.standOmbrel(offer, col, row);
      for (let raised = 1; raised < level; raised++) scene.issue.issue({ kind: 'upgrade', col, row });
      scene.run(2);
    }
    board.moonshards = 640;
  };

  scene.bringWave = (wave, until) => {
    for (const board of scene.sim.boards) {
      for (const monster of board.monsters) Object.assign(monster, { hp: 0, gone: true });
      Object.assign(board, { wave: wave - 1, waveTimer: 1, pending: [] });
    }
    scene.run(1);
    for (const board of scene.sim.boards) {
      // Some weeks bring bosses out of turn.
      if (wave !== 10) board.pending = board.pending.filter(({ boss }) => !boss);
      for (const spawn of board.pending) spawn.hp *= 25;
      board.waveTimer = 1000;
    }
    scene.run(600, () => {
      // They follow each other more closely than they would.
      for (const board of scene.sim.boards) board.timer = Math.min(board.timer, 7);
      return until();
    });
    for (const board of scene.sim.boards) board.waveTimer = 120;
    scene.run(1);
  };
}

/** Closes what is open, and takes the mouse out of the way. */
export async function tidy({ page }: Studio): Promise<void> {
  await page.evaluate(() => {
    fight.panels.closeAll();
    fight.selection.clear();
  });
  await page.mouse.move(640, 4);
  await settle(page, 0);
}
