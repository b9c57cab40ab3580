// Slips of the hand in a fight: a double click or tap gives no order but the first, and a press on a stump means that stump.
import type { Game, GameObjects } from 'phaser';
import { expect, it } from 'vitest';
import { totem } from '../../src/td/fixtures.ts';
import { stopIds } from '../../src/tables/story/stops.ts';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import { walkTo } from '../../tools/look/browser.ts';
import { open, useBrowser } from './game.ts';
import { holdFight, type HeldFight } from './held-fight.ts';

declare const __game: Game;
declare const fight: HeldFight;

useBrowser();

/** Runs in the page, where the time between two presses is what was asked for, however busy the machine is. */
async function pressEverythingTwice(touch: boolean): Promise<{ pairs: number; given: string[] }> {
  const { canvas, scale } = __game;
  const pixel = canvas.getBoundingClientRect().width / scale.width;
  const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));
  const frame = () => new Promise((done) => __game.events.once('postrender', done));
  const send = (down: boolean, { x, y }: { x: number; y: number }): void => {
    const at = { clientX: x * pixel, clientY: y * pixel };
    if (!touch) {
      canvas.dispatchEvent(new MouseEvent(down ? 'mousedown' : 'mouseup', { ...at, bubbles: true }));
      return;
    }
    const finger = new Touch({ identifier: 1, target: canvas, pageX: at.clientX, pageY: at.clientY, ...at });
    const fingers = { changedTouches: [finger], touches: down ? [finger] : [] };
    canvas.dispatchEvent(
      new TouchEvent(down ? 'touchstart' : 'touchend', { ...fingers, bubbles: true, cancelable: true }),
    );
  };
  const all = (list: GameObjects.GameObject[]): GameObjects.Container[] =>
    (list as GameObjects.Container[]).flatMap((object) => [object, ...all(object.list ?? [])]);
  const found = { pairs: 0, given: [] as string[] };
  const pressTwice = async (at: { x: number; y: number }, gap: number, what: string): Promise<void> => {
    const began = performance.now();
    send(true, at);
    await pause(30);
    send(false, at);
    await pause(gap - 30);
    const between = performance.now() - began;
    send(true, at);
    await pause(10);
    send(false, at);
    await frame();
    const { given } = fight.playTick();
    // A busy machine makes two presses of a slow double press.
    if (between < 480) {
      found.pairs += 1;
      found.given.push(...given.map((order) => `${what} after ${gap} ms: ${order}`));
    }
    fight.selection.clear();
    fight.panels.closeAll();
  };

  const everyStump = async (what: string, downs: number[]): Promise<void> => {
    for (const gap of [60, 180, 400]) {
      for (const down of downs) {
        for (const { col, row } of fight.plotCells()) {
          const { x, y } = fight.plateAt(col, row);
          const { s, ox, oy } = fight.worldFit();
          await pressTwice({ x: ox + x * s, y: oy + (y + down) * s }, gap, `${what} ${col},${row}`);
        }
      }
    }
  };
  await everyStump('free', [0]);
  for (const { col, row } of fight.plotCells()) {
    const [offer] = fight.bench.shop;
    if (offer) fight.placing.standOmbrel(offer, col, row);
  }
  fight.playTick();
  await everyStump('taken', [-10, 20]);

  // The last salve goes, and the poultice slides into its place.
  for (const gap of [60, 180, 400]) {
    const { hero } = fight.myBoard;
    Object.assign(fight.myBoard, { items: { 'core-salve': 1, poultice: 1 }, crystalHp: 9_000 });
    hero!.hp = 1_000;
    fight.items.showTray('items');
    await frame();
    await frame();
    const card = all(fight.children.list).find(({ name }) => name === 'core-salve')!;
    const { tx: x, ty: y } = card.getWorldTransformMatrix();
    await pressTwice({ x, y }, gap, 'item');
  }
  return found;
}

it.each([
  ['click', { width: 1280, height: 720 }],
  ['tap', { width: 844, height: 390, touch: true }],
])(
  'a double %s on a stump gives no order',
  async (_, view) => {
    const { page, errors } = await open('/play?scene=grove', view, 'Grove');
    await holdFight(page, { seed: 'slips', shards: 500_000, stones: [totem(1)] });
    const { pairs, given } = await page.evaluate(pressEverythingTwice, 'touch' in view);
    expect(pairs).toBeGreaterThan(30);
    const items = given.filter((order) => order.startsWith('item'));
    expect(given).toEqual(items);
    for (const gap of [60, 180, 400])
      expect(items.filter((order) => order.includes(`after ${gap} `)).length).toBeLessThan(2);
    expect(errors).toEqual([]);
  },
  240_000,
);

it('a press anywhere on the face of a stump means that stump, on every ground', async () => {
  const { page, errors } = await open('/play?scene=grove', {}, 'Grove');
  const floors = stopIds.map((id) => `/play?scene=earth&stop=${id}`);
  for (const ground of ['/play?scene=coliseum', ...floors, '/play?scene=grove']) {
    await walkTo(page, ground);
    const missed = await page.evaluate(() => {
      const [scene] = __game.scene.getScenes(true) as BattleScene[];
      const { s, ox, oy } = scene!.worldFit();
      return scene!.plotCells().flatMap(({ col, row }) => {
        const { x, y, rx, ry } = scene!.plateAt(col, row);
        const spots = [0, 1, 2, 3].map((quarter) => ({
          x: x + 0.7 * rx * Math.cos((quarter * Math.PI) / 2),
          y: y + 0.7 * ry * Math.sin((quarter * Math.PI) / 2),
        }));
        return spots.flatMap((spot) => {
          const meant = scene!.pointer.cellAt({ x: ox + spot.x * s, y: oy + spot.y * s });
          return meant?.col === col && meant.row === row ? [] : [{ col, row, spot, meant }];
        });
      });
    });
    expect(missed, ground).toEqual([]);
  }
  expect(errors).toEqual([]);
}, 240_000);
