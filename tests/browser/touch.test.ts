/*
 * Plays the `Grove` fight with real touch events and checks that fingers do not disturb one
 * another: one steers while another bites, places a creature or taps the crystal, and a drag that
 * is broken off costs nothing. Each test reads positions from the running scene, turns them into
 * points of the page where needed, and sends touches there through `fingers`, which remembers who
 * is down. The outcome is read back from the scene's own state. It is mostly polled, because the
 * game takes up a touch in a later frame.
 */
import type { Game, Scene } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { Board } from '../../src/td/state/records.ts';
import { buttonSpot, textsOn } from '../../tools/look/reading.ts';
import { open, useBrowser } from './game.ts';

/**
 * The unit depends on where the point comes from: `spot` counts in the HUD's units, `plateAt` and
 * `crystalMiddle` in those of the world, and touches need pixels of the page.
 */
interface Point {
  x: number;
  y: number;
}

/**
 * Only what these tests reach for is listed. The scene is cast to it by way of `unknown`, so the
 * compiler does not compare the two: a member renamed in the scene shows up only when a test runs.
 */
interface Fight extends Scene {
  myBoard: Board;
  benchCards: { name: string }[];
  actionRow: { spot(slot: number): Point };
  aim: { aiming: boolean; aimKey(): void };
  gestures: { dragging: boolean };
  items: { showTray(kind: 'items'): void };
  ring: { isOpen: boolean };
  crystalMiddle(): Point;
  layers: { hud: { scale: number } };
  plateAt(col: number, row: number): Point;
  worldFit(): { s: number; ox: number; oy: number };
}

declare const __game: Game;

useBrowser();

/** Fingers that come down, move and leave each on its own. */
async function fingers(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  // The last place of each finger that is down, by its id. A press or a move has to list all
  // fingers on the glass, not just the one that changed; otherwise the steering thumb would seem
  // to have left when the second one lands.
  const down = new Map<number, Point & { id: number }>();
  const put = async (type: 'touchStart' | 'touchMove', id: number, { x, y }: Point): Promise<void> => {
    down.set(id, { id, x, y });
    await devtools.send('Input.dispatchTouchEvent', { type, touchPoints: [...down.values()] });
  };
  const lift = async (id: number): Promise<void> => {
    // The finger has to be down already. Its last place is read before it is dropped from the map,
    // and the fingers that stay are not part of this message.
    const touchPoints = [down.get(id)!];
    down.delete(id);
    await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints });
  };
  return {
    press: (id: number, at: Point) => put('touchStart', id, at),
    pull: (id: number, at: Point) => put('touchMove', id, at),
    lift,
    /** A call comes in, or the phone takes the fingers for a gesture of its own. */
    lose: () => devtools.send('Input.dispatchTouchEvent', { type: 'touchCancel', touchPoints: [] }),
    tap: async (id: number, at: Point) => {
      await put('touchStart', id, at);
      await lift(id);
    },
  };
}

it('one thumb steers while the other bites and stands a creature', async () => {
  const { page, errors } = await open('/play?scene=grove', { width: 844, height: 390, touch: true }, 'Grove');
  const { bite, stump, crystal, name } = await page.evaluate(() => {
    const fight = __game.scene.getScene('Grove') as unknown as Fight;
    const { scale } = fight.layers.hud;
    const button = fight.actionRow.spot(4);
    // The HUD only needs its scale, while the world is also shifted: a point x of the world lies
    // at `ox + x * s` on the page.
    const { s, ox, oy } = fight.worldFit();
    const plate = fight.plateAt(1, 1);
    const gem = fight.crystalMiddle();
    return {
      bite: { x: button.x * scale, y: button.y * scale },
      stump: { x: ox + plate.x * s, y: oy + plate.y * s },
      crystal: { x: ox + gem.x * s, y: oy + gem.y * s },
      name: fight.benchCards[0]!.name,
    };
  });
  const board = () => page.evaluate(() => (__game.scene.getScene('Grove') as unknown as Fight).myBoard);
  const hand = await fingers(page);

  await hand.press(1, { x: 180, y: 250 });
  // The thumb goes 40 pixels to the right, which makes `dx` 1. It stays down until it is lifted
  // near the end of this part, so `dx` must keep that value through all the other finger does.
  await hand.pull(1, { x: 220, y: 250 });
  await expect.poll(async () => (await board()).hero?.dx).toBe(1);
  await hand.press(2, bite);
  await expect.poll(async () => (await board()).hero?.swingTicks).toBeGreaterThan(0);
  await hand.lift(2);

  // The tap that opens the choice chooses nobody, and neither does a second one there: it may be meant for the stump.
  for (const x of [230, 240]) {
    await hand.press(2, stump);
    // The thumb moves while the second finger is down, further to the right each time, so the
    // steering keeps its direction. The message carries both fingers.
    await hand.pull(1, { x, y: 250 });
    await hand.lift(2);
    // That nothing was chosen cannot be polled for, as it is already true at the start. The test
    // gives the game time to do it, and looks afterwards.
    await page.waitForTimeout(600);
  }
  expect((await board()).towers).toEqual([]);
  // The creature's button is looked up only now, because it is there only once the choice is open.
  await hand.tap(2, await buttonSpot(page, name));
  await expect.poll(async () => (await board()).towers.length).toBe(1);
  expect((await board()).hero?.dx).toBe(1);

  await hand.lift(1);
  await expect.poll(async () => (await board()).hero?.dx).toBe(0);

  // Monsters gather at the crystal: a tap that shows one of them does not open the crystal as well.
  const aims = () =>
    page.evaluate(() => {
      const { aim, ring } = __game.scene.getScene('Grove') as unknown as Fight;
      return { aiming: aim.aiming, opened: ring.isOpen };
    });
  // Whoever has steered from there, and come back, has not tapped it either.
  const top = { ...crystal, y: crystal.y - 30 };
  await hand.press(1, top);
  // The finger slides from 30 pixels above the crystal onto it and back to where it began. Judged
  // by its start and end alone, it would pass for a tap.
  for (const at of [crystal, top]) await hand.pull(1, at);
  await hand.lift(1);
  expect(await aims()).toEqual({ aiming: false, opened: false });
  await page.evaluate(() => {
    (__game.scene.getScene('Grove') as unknown as Fight).aim.aimKey();
    // The aim is taken by key, and the test goes on after the next frame has been drawn.
    return new Promise<void>((drawn) => __game.events.once('postrender', () => drawn()));
  });
  expect(await aims()).toEqual({ aiming: true, opened: false });
  // The first tap on the crystal only ends the aiming, and the second, with no aim left, opens the
  // ring.
  await hand.tap(2, crystal);
  await expect.poll(aims).toEqual({ aiming: false, opened: false });
  await hand.tap(2, crystal);
  await expect.poll(aims).toEqual({ aiming: false, opened: true });
  expect(errors).toEqual([]);
});

it.each([true, false])('an interrupted drag uses nothing up (by finger: %s)', async (touch) => {
  const { page } = await open('/play?scene=grove', { width: 844, height: 390, touch }, 'Grove');
  await page.evaluate(() => {
    const fight = __game.scene.getScene('Grove') as unknown as Fight;
    // Exactly one drum is given, so a use of it would show at once in the count.
    fight.myBoard.items = { 'war-drum': 1 };
    fight.items.showTray('items');
  });
  const state = () =>
    page.evaluate(() => {
      const { myBoard, gestures } = __game.scene.getScene('Grove') as unknown as Fight;
      return { drums: myBoard.items['war-drum'], dragging: gestures.dragging };
    });
  const card = await buttonSpot(page, 'war-drum');
  const road = { x: 420, y: 200 };
  const hand = await fingers(page);
  if (touch) {
    await hand.press(1, card);
    await hand.pull(1, road);
  } else {
    await page.mouse.move(card.x, card.y);
    await page.mouse.down();
    await page.mouse.move(road.x, road.y);
  }
  // The drag has to be under way before it is broken off; without this check the test would also
  // pass if no drag had ever begun.
  await expect.poll(state).toEqual({ drums: 1, dragging: true });
  if (touch) await hand.lose();
  else {
    // For the mouse, the interruption is the window losing its focus. The button is let go
    // afterwards, over the road, and this late release must not use the drum.
    await page.evaluate(() => window.dispatchEvent(new Event('blur')));
    await page.mouse.up();
  }
  await expect.poll(state).toEqual({ drums: 1, dragging: false });
  // An order acts with the next tick.
  await page.waitForTimeout(500);
  expect(await state()).toEqual({ drums: 1, dragging: false });
});

it('a finger that is taken away ends only what it did itself', async () => {
  const { page } = await open('/play?scene=grove', { width: 844, height: 390, touch: true }, 'Grove');
  await page.evaluate(() => {
    const fight = __game.scene.getScene('Grove') as unknown as Fight;
    fight.myBoard.items = { 'war-drum': 1 };
    fight.items.showTray('items');
  });
  const dragging = () =>
    page.evaluate(() => (__game.scene.getScene('Grove') as unknown as Fight).gestures.dragging);
  // `includes` looks for a text that is exactly these words, not for a longer one that contains
  // them.
  const reads = async () => (await textsOn(page)).includes('Tap to use');
  const card = await buttonSpot(page, 'war-drum');
  const hand = await fingers(page);

  await hand.press(1, card);
  await expect.poll(reads).toBe(true);
  await hand.lose();
  await expect.poll(reads).toBe(false);

  // The same id is pressed again on purpose: `lose` leaves the finger in the map, and this press
  // overwrites it. Another id would be sent together with the lost one.
  await hand.press(1, card);
  await hand.pull(1, { x: 420, y: 200 });
  await expect.poll(dragging).toBe(true);
  // A tablet takes back a palm by itself, which the browser's tools cannot do.
  await page.evaluate(() => {
    // The palm has an identifier of its own, and the events name it alone as changed. The finger
    // that drags is not mentioned, so its drag has to go on.
    const palm = new Touch({ identifier: 9, target: __game.canvas, clientX: 60, clientY: 250 });
    for (const type of ['touchstart', 'touchcancel'])
      __game.canvas.dispatchEvent(new TouchEvent(type, { changedTouches: [palm] }));
  });
  // `dispatchEvent` calls its listeners before it returns, so the state is read once, without
  // polling.
  expect(await dragging()).toBe(true);
});
