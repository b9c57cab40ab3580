// Slips of the hand in a fight: a double click or tap gives no order but the first, and a press on a stump means that stump.
import type { Game } from 'phaser';
import { expect, it } from 'vitest';
import { totem } from '../../src/td/fixtures.ts';
import { stopIds } from '../../src/tables/story/stops.ts';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import { walkTo, type View } from '../../tools/look/browser.ts';
import { costlySecondTaps } from './every-tap.ts';
import { open, openOverSquare, useBrowser } from './game.ts';
import { holdFight, type HeldFight } from './held-fight.ts';
import { installHand, type QuickHand } from './quick-hand.ts';

/**
 * These two live in the page and not in the test: holdFight and installHand have to run before a
 * function that uses them is evaluated there.
 */
declare const __game: Game;
declare const fight: HeldFight;
declare const hand: QuickHand;

useBrowser();

/** Runs in the page. */
async function pressEverythingTwice(): Promise<string[]> {
  // Resolves once the next frame has been drawn.
  const frame = () => new Promise((done) => __game.events.once('postrender', done));
  const found: string[] = [];
  // Taps the same point twice, plays one tick and notes every order that it was given, such as
  // "taken 2,1 after 180 ms: sell". Then it clears the selection and closes the panels, so that
  // the next pair does not start with something open.
  const pressTwice = async (at: { x: number; y: number }, gap: number, what: string): Promise<void> => {
    await hand.tap(at);
    await hand.pause(gap - 30);
    await hand.tap(at);
    await frame();
    const { given } = fight.playTick();
    found.push(...given.map((order) => `${what} after ${gap} ms: ${order}`));
    fight.selection.clear();
    fight.panels.closeAll();
  };

  // Tries each stump with three gaps between the taps. The downs are distances below the middle of
  // the plate in units of the board, so -10 lies above it.
  const everyStump = async (what: string, downs: number[]): Promise<void> => {
    for (const gap of [60, 180, 400]) {
      for (const down of downs) {
        for (const { col, row } of fight.plotCells()) {
          const { x, y } = fight.plateAt(col, row);
          const { s, ox, oy } = fight.worldFit();
          const at = hand.spot({ x: ox + x * s, y: oy + (y + down) * s });
          await pressTwice(at, gap, `${what} ${col},${row}`);
        }
      }
    }
  };
  // Free stumps have to come first, because the loop below fills them.
  await everyStump('free', [0]);
  for (const { col, row } of fight.plotCells()) {
    // The offer is read anew for every stump, as the shop may change in between.
    const [offer] = fight.bench.shop;
    if (offer) fight.placing.standOmbrel(offer, col, row);
  }
  // Carries out the placing. Its orders are not noted, since they are no slips.
  fight.playTick();
  await everyStump('taken', [-10, 20]);

  // The last poultice goes, and nothing slides into its place.
  for (const gap of [60, 180, 400]) {
    const { hero } = fight.myBoard;
    // Set anew for each gap, so that there is one poultice to use up every time.
    Object.assign(fight.myBoard, { items: { 'core-salve': 1, poultice: 1 }, crystalHp: 9_000 });
    hero!.hp = 1_000;
    fight.items.showTray('items');
    await frame();
    await hand.pause(600);
    const at = hand.spotOf('poultice')!;
    await hand.tap(at);
    found.push(...fight.playTick().given.map((order) => `item: ${order}`));
    // The tray gets two frames to show that the poultice is gone before the second tap.
    await frame();
    await frame();
    await hand.pause(gap - 30);
    // Goes to the old spot on purpose. If the other item had moved there, this tap would add a
    // second use.
    await hand.tap(at);
    found.push(...fight.playTick().given.map((order) => `item: ${order}`));
  }
  return found;
}

/** Runs in the page, once every stump is taken: opens the ring of each creature and presses whoever stands around it. */
async function pressEveryNeighbour(): Promise<string[]> {
  const frame = () => new Promise((done) => __game.events.once('postrender', done));
  fight.issue.issue({ kind: 'totem', slot: 0, totem: 'stone-1' });
  fight.playTick();
  const { s, ox, oy } = fight.worldFit();
  // Everything that can stand around a creature: the plots and the four places for totems.
  const places = [
    ...fight.plotCells().map(({ col, row }) => fight.plotAt(col, row)),
    ...[0, 1, 2, 3].map((plot) => fight.totemPos(plot)),
  ];
  const sold: string[] = [];
  for (const tower of fight.myBoard.towers) {
    const own = fight.plotAt(tower.col, tower.row);
    for (const { x, y } of places) {
      const away = Math.hypot(x - own.x, y - own.y);
      // Leaves out the creature's own place and whatever is more than 170 units away.
      if (away === 0 || away > 170) continue;
      // Each neighbour is tapped with the ring freshly opened, because the tap before may have
      // closed it or selected something else.
      fight.selection.clear();
      fight.towerPanel.showTowerPanel(tower);
      await frame();
      await frame();
      await hand.tap(hand.spot({ x: ox + x * s, y: oy + (y - 15) * s }));
      // Only a sale counts as a fault here; other orders are let pass. An entry names the
      // creature's cell and the point that was pressed.
      if (fight.playTick().given.includes('sell')) sold.push(`${tower.col},${tower.row} by ${x},${y}`);
    }
  }
  return sold;
}

it.each([
  ['click', { width: 1280, height: 720 }],
  ['tap', { width: 844, height: 390, touch: true }],
])(
  'a double %s on a stump gives no order',
  async (_, view) => {
    const { page, errors } = await open('/play?scene=grove', view, 'Grove');
    await holdFight(page, { seed: 'slips', shards: 500_000, stones: [totem(1)] });
    await installHand(page, 'touch' in view);
    const given = await page.evaluate(pressEverythingTwice);
    // One use for each of the three gaps, from the first tap on the poultice. The stumps add
    // nothing, and neither do the second taps.
    expect(given).toEqual(['item: use', 'item: use', 'item: use']);
    // Has to follow the call above on the same page, which has filled the stumps with creatures.
    expect(await page.evaluate(pressEveryNeighbour)).toEqual([]);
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
        // Right, bottom, left and top of the plate, at 70 percent of its radii: with rx 40 the
        // first spot lies 28 to the right of the middle.
        const spots = [0, 1, 2, 3].map((quarter) => ({
          x: x + 0.7 * rx * Math.cos((quarter * Math.PI) / 2),
          y: y + 0.7 * ry * Math.sin((quarter * Math.PI) / 2),
        }));
        return spots.flatMap((spot) => {
          // Asks the scene which cell a point belongs to, without pressing. No cell at all is a
          // miss too, and each miss is returned with its spot and the cell found instead.
          const meant = scene!.pointer.cellAt({ x: ox + spot.x * s, y: oy + spot.y * s });
          return meant?.col === col && meant.row === row ? [] : [{ col, row, spot, meant }];
        });
      });
    });
    expect(missed, ground).toEqual([]);
  }
  expect(errors).toEqual([]);
}, 240_000);

it.each<[string, View]>([
  ['phone', { width: 667, height: 375, touch: true }],
  ['desktop', {}],
])(
  'on a %s another tap where one has opened something costs nothing a second later',
  async (_, view) => {
    const { page } = await openOverSquare('/play?scene=grove', view);
    // Faults of all four grounds are gathered before the check, so one failing run shows them all.
    const faults = await costlySecondTaps(page, view.touch ?? false);
    // Without a hero, against another village, and on a day whose roads can be shut.
    for (const ground of ['coliseum', 'arena&practice', 'earth&stop=north-2']) {
      await walkTo(page, `/play?scene=${ground}`);
      faults.push(...(await costlySecondTaps(page, view.touch ?? false)));
    }
    expect(faults).toEqual([]);
  },
  240_000,
);

it('whoever taps the last line of a talk away, and there once more, uses nothing that lay below', async () => {
  const { page } = await openOverSquare('/play?scene=earth&stop=north-2', {
    width: 667,
    height: 375,
    touch: true,
  });
  await installHand(page, true);
  const used = await page.evaluate(async () => {
    const [day] = __game.scene.getScenes(true) as BattleScene[];
    const frame = () => new Promise((done) => __game.events.once('postrender', done));
    day!.myBoard.items = { 'war-drum': 1 };
    day!.items.showTray('items');
    // Waits until the talk holds the clock and the drum is drawn, for its spot is needed before
    // the talk is over.
    while (!day!.holdsClock() || !hand.spotOf('war-drum')) await frame();
    const drum = hand.spotOf('war-drum')!;
    // Taps where the drum lies until the talk lets the clock go, so the last of these taps is the
    // one that ended it.
    while (day!.holdsClock()) {
      await hand.pause(800);
      await hand.tap(drum);
      await frame();
    }
    const uses = [];
    for (const later of [800, 2000]) {
      await hand.pause(later);
      await hand.tap(drum);
      // The order may still be waiting or already be carried out, so both lists are searched.
      uses.push([...day!.sim.pending, ...day!.sim.log].some(({ kind }) => kind === 'use'));
    }
    return uses;
  });
  // The tap 800 ms after the talk must do nothing. The one 2000 ms later must use the drum, which
  // also proves that the spot was right.
  expect(used).toEqual([false, true]);
});
