// The other side of double presses: quick presses that are meant all count, with all the game's scenes behind the one in
// front, by mouse and by finger.
import type { Game, GameObjects, Input } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, inject, it } from 'vitest';
import { totem } from '../../src/td/fixtures.ts';
import { openGame, walkTo, type View } from '../../tools/look/browser.ts';
import { buttonSpot, press, waitForText } from '../../tools/look/reading.ts';
import { profileAfterLesson, useBrowser } from './game.ts';
import { holdFight, type HeldFight } from './held-fight.ts';
import { installHand, type QuickHand, type Spot } from './quick-hand.ts';

declare const __game: Game;
/**
 * In the page only after `holdFight`, or after a test has put the Grove scene there itself, as
 * those with `practice` do.
 */
declare const fight: HeldFight;
/**
 * In the page only after `installHand`, which `walkIn` calls last.
 */
declare const hand: QuickHand;

useBrowser();

const phone: View = { width: 667, height: 375, touch: true };
const views: [string, View][] = [
  ['mouse', {}],
  ['finger', phone],
];

/** Over the square, with six whetstones in the village. */
async function walkIn(path: string, view: View): Promise<Page> {
  // The answer is replaced before the game is opened, so that even its first question about items
  // gets the six whetstones.
  const profile = await profileAfterLesson(view);
  await profile.route('**/items_get', (route) => route.fulfill({ json: { whetstone: 6 } }));
  const { page } = await openGame(profile, `${inject('address')}/play?scene=home`, 'Home');
  await walkTo(page, path);
  // Has to wait until the game is up: the hand measures the canvas once, when it is installed, and
  // keeps that ratio.
  await installHand(page, view.touch ?? false);
  return page;
}

/** From the middle of a button in one direction: the first place where it is missed. */
const justBeside = (page: Page, button: Spot, [dx, dy]: readonly [number, number]): Promise<Spot> =>
  page.evaluate(
    ([{ x, y }, stepX, stepY]) => {
      const { input } = __game.scene.getScenes(true)[0]!;
      // What lies on top at this many pixels of the page from the middle, or undefined where
      // nothing can be pressed.
      const topAt = (away: number) => {
        const wasTouch = navigator.maxTouchPoints > 0;
        // The steps are pixels of the page, while the hit test wants those of the canvas; hence
        // the division.
        const position = { x: (x + away * stepX) / hand.pixel, y: (y + away * stepY) / hand.pixel };
        const at = Object.assign(Object.create(input.activePointer) as Input.Pointer, { position, wasTouch });
        return input.sortGameObjects([...input.hitTestPointer(at)], at)[0];
      };
      let away = 0;
      // Goes on one pixel at a time until something else, or nothing, is on top. If the button
      // still answers at 19 pixels and no longer at 20, the result is the place at 20.
      while (topAt(away) === topAt(0)) away += 1;
      return { x: x + away * stepX, y: y + away * stepY };
    },
    [button, dx, dy] as const,
  );

// The first tap falls just outside the button and the second just inside. The second must not be
// dropped as a repetition of the first.
it.each(views)('whoever misses a button with the %s, and corrects it, is heard', async (_, view) => {
  const page = await walkIn('/play?scene=team', view);
  for (const [tab, side, shows] of [
    ['ITEMS', [0, -1], 'whetstone'],
    // The tab beside it may take the miss.
    ['TOTEMS', [1, 0], 'SUMMON A TOTEM'],
  ] as const) {
    const miss = await justBeside(page, await buttonSpot(page, tab), side);
    // Four pixels back towards the button. For the side [0, -1] a miss at y 100 gives a hit at y
    // 104.
    const hit = { x: miss.x - 4 * side[0], y: miss.y - 4 * side[1] };
    // Keeps the miss apart from the presses that came before it.
    await page.waitForTimeout(600);
    await page.evaluate(
      async ([beside, on]) => {
        await hand.tap(beside);
        // A tap itself lasts 30 ms, so the two come down 300 ms apart.
        await hand.pause(270);
        await hand.tap(on);
      },
      [miss, hit] as const,
    );
    // What the tab shows is on the page only if the second tap was heard.
    await buttonSpot(page, shows);
  }
});

it.each(views)('each press of the %s on "Take one" takes one', async (_, view) => {
  const page = await walkIn('/play?scene=team', view);
  for (const label of ['ITEMS', 'whetstone']) await press(page, label);
  const takeOne = await buttonSpot(page, 'Take one');
  await page.waitForTimeout(600);
  await page.evaluate(async (at) => {
    // Four taps that come down 200 ms apart, all on one spot. A single one taken for a double
    // press would leave three in the pockets, and the text waited for below would never come.
    for (let pressed = 0; pressed < 4; pressed++) {
      await hand.tap(at);
      await hand.pause(170);
    }
  }, takeOne);
  await waitForText(page, '6 held  ·  4 in the pockets');
});

it.each(views)('whoever levels one creature with the %s reaches the next at once', async (_, view) => {
  const page = await walkIn('/play?scene=grove', view);
  await holdFight(page, { seed: 'quick', shards: 500_000, stones: [] });
  const missed = await page.evaluate(async () => {
    // Fills each plot for which the bench has an offer. The tick carries out the placing before
    // the next offer is read.
    for (const { col, row } of fight.plotCells()) {
      const [offer] = fight.bench.shop;
      if (offer) fight.placing.standOmbrel(offer, col, row);
      fight.playTick();
    }
    // Resolves once the game has drawn a frame. Waiting for it hands the thread back to the game,
    // which could not draw otherwise.
    const frame = () => new Promise((done) => __game.events.once('postrender', done));
    const { s, ox, oy } = fight.worldFit();
    // The places are worked out once, while all creatures stand still: from the plot to the canvas
    // by way of `worldFit`, then to the page by `hand.spot`.
    const stands = fight.myBoard.towers.map((tower) => {
      const { x, y } = fight.plotAt(tower.col, tower.row);
      return { tower, at: hand.spot({ x: ox + x * s, y: oy + (y - 10) * s }) };
    });
    const unheard: string[] = [];
    for (const { tower } of stands) {
      // The level is copied here, before the tap, so that it can be compared afterwards even if
      // the creature's record is changed in place.
      const { col, row, level } = tower;
      fight.towerPanel.showTowerPanel(tower);
      // The panel's buttons need a few frames before the arrow can be asked for its place.
      for (let frames = 0; frames < 3; frames++) await frame();
      const up = hand.spotOf('up')!;
      const away = ({ at }: (typeof stands)[number]): number => Math.hypot(at.x - up.x, at.y - up.y);
      // The creature closest to the arrow is the hardest case, as a tap on it is most easily taken
      // for another press of the arrow.
      const [next] = stands.filter((one) => one.tower !== tower).toSorted((a, b) => away(a) - away(b));
      await hand.tap(up);
      // With the 30 ms of the tap, the next one comes down 250 ms after the arrow was pressed.
      await hand.pause(220);
      await hand.tap(next!.at);
      fight.playTick();
      const now = fight.myBoard.towers.find((one) => one.col === col && one.row === row)!;
      // Failures are collected and not thrown, so that a single run names every creature that was
      // passed over.
      if (now.level === level) unheard.push(`${col},${row} stays at its level`);
      const { tower: wanted } = next!;
      if (!fight.selection.is({ kind: 'creature', col: wanted.col, row: wanted.row }))
        unheard.push(`${wanted.col},${wanted.row} is not chosen after ${col},${row}`);
      // The next round has to begin with nobody chosen, or its check could pass on an old choice.
      fight.selection.clear();
    }
    return unheard;
  });
  expect(missed).toEqual([]);
});

it.each(views)('whoever presses an arrow again with the %s means the same creature', async (_, view) => {
  const page = await walkIn('/play?scene=grove', view);
  await holdFight(page, { seed: 'quick', shards: 500_000, stones: [] });
  const given = await page.evaluate(async () => {
    const frame = () => new Promise((done) => __game.events.once('postrender', done));
    // The keys serve as a set that keeps its order: equal outcomes from different plots fall
    // together. Three lines at the end therefore mean that all plots behaved alike.
    const orders: Record<string, string> = {};
    // Three levels cost 340 moonshards; the stumps behind stay free.
    for (const [gap, purse] of [
      [250, 340],
      [800, 340],
      [500, 339],
    ] as const) {
      for (const { col, row } of fight.plotCells().filter((stand) => stand.row !== 1)) {
        fight.placing.standOmbrel(fight.bench.shop[0]!, col, row);
        fight.playTick();
        // Set only after the creature stands, so that its price does not eat into the sum. With
        // 340 all three presses can be paid for; with 339 the third is one short.
        fight.myBoard.moonshards = purse;
        fight.towerPanel.showTowerPanel(fight.myBoard.towers[0]!);
        for (let frames = 0; frames < 3; frames++) await frame();
        const { x, y } = hand.spotOf('up')!;
        const all: string[] = [];
        for (let pressed = 0; pressed < 3; pressed++) {
          // The finger drifts a little, as a real one does: the third press lands 6 pixels to the
          // right of the first and 4 above it.
          await hand.tap({ x: x + 3 * pressed, y: y - 2 * pressed });
          // A tick after each press, so that the next one meets a creature that has already been
          // raised.
          all.push(...fight.playTick().given);
          await hand.pause(gap - 30);
        }
        // A press that goes through the arrow to a free stump behind it opens the bench there,
        // which is no order and would otherwise go unnoticed.
        if (fight.bench.pickerAt) all.push('opens the bench');
        orders[`${gap} ms, ${purse} moonshards: ${all.join()}`] = '';
        fight.panels.closeAll();
        // Clears the plot again. The loop takes `towers[0]` for the creature just placed, which
        // holds only while no other stands.
        fight.issue.issue({ kind: 'sell', col, row });
        fight.playTick();
        // Without this the few moonshards left would have to pay for the next creature.
        fight.myBoard.moonshards = 500_000;
      }
    }
    return Object.keys(orders);
  });
  expect(given).toEqual([
    '250 ms, 340 moonshards: upgrade,upgrade,upgrade',
    '800 ms, 340 moonshards: upgrade,upgrade,upgrade',
    '500 ms, 339 moonshards: upgrade,upgrade',
  ]);
});

it.each(views)('an arrow raises nobody once a creature is dragged with the %s', async (_, view) => {
  const page = await walkIn('/play?scene=grove', view);
  await holdFight(page, { seed: 'quick', shards: 500_000, stones: [] });
  const given = await page.evaluate(async () => {
    const [from, to] = fight.plotCells();
    // Both plots are filled, so the drag ends on a creature and not on a free stump.
    for (const { col, row } of [from!, to!]) {
      fight.placing.standOmbrel(fight.bench.shop[0]!, col, row);
      fight.playTick();
    }
    const middle = ({ col, row }: { col: number; row: number }): Spot => {
      const { x, y, s } = fight.stumpSpot(col, row);
      return hand.spot({ x, y: y - 8 * s });
    };
    fight.towerPanel.showTowerPanel(fight.myBoard.towers[0]!);
    for (let frames = 0; frames < 3; frames++)
      await new Promise((done) => __game.events.once('postrender', done));
    const up = hand.spotOf('up')!;
    await hand.tap(up);
    const orders = fight.playTick().given;
    await hand.pause(600);
    hand.down(middle(from!));
    // The way to the second creature leads over the arrow's place. Passing there with the finger
    // down must not count as a press.
    for (const at of [up, middle(to!)]) {
      await hand.pause(30);
      hand.move(at);
    }
    hand.up(middle(to!));
    orders.push(...fight.playTick().given);
    await hand.pause(300);
    // Taps where the arrow was before the drag. If it still answered there, a second 'upgrade'
    // would follow the 'move'.
    await hand.tap(up);
    return [...orders, ...fight.playTick().given];
  });
  expect(given).toEqual(['upgrade', 'move']);
});

it.each(views)(
  'a tray folds when its tab is tapped again with the %s, and no card in it moves',
  async (_, view) => {
    const page = await walkIn('/play?scene=grove', view);
    await holdFight(page, { seed: 'quick', shards: 0, stones: [totem(1), totem(2)] });
    const seen = await page.evaluate(async () => {
      const frames = async () => {
        for (let n = 0; n < 3; n++) await new Promise((done) => __game.events.once('postrender', done));
      };
      const tap = async (at: Spot) => {
        await hand.tap(at);
        // A full second keeps each tap from being taken together with the one before.
        await hand.pause(1000);
        await frames();
      };
      const { myBoard, items } = fight;
      myBoard.items = { whetstone: 2 };
      await frames();
      const orders: string[] = [];
      for (const tab of ['items tab', 'totems tab', 'gear tab']) {
        // Asked for once, before the first tap: both taps have to land on the very same spot, the
        // first to open the tray and the second to fold it.
        const at = hand.spotOf(tab)!;
        for (let tapped = 0; tapped < 2; tapped++) await tap(at);
        orders.push(...fight.playTick().given);
        // Whatever goes wrong is put among the orders, so the one empty list expected below covers
        // both a stray order and a tray left open.
        if (items.openTray || fight.card.isOpen) orders.push(`${tab} stays open`);
      }

      await tap(hand.spotOf('items tab')!);
      const spots = new Set<string>();
      // The whetstone stays while the cards around it come and go: none, then one, then two, then
      // another two.
      for (const others of [[], ['lullaby'], ['lullaby', 'bog-net'], ['bog-net', 'war-drum']]) {
        myBoard.items = Object.fromEntries(['whetstone', ...others].map((id) => [id, 2]));
        // The new cards appear in the game's own time, and each turn of the loop lets it run on.
        while (others.some((id) => !hand.spotOf(id))) await new Promise((done) => setTimeout(done));
        // Written out as text because a set tells objects apart even when their numbers are equal.
        // One entry at the end means that the card never moved.
        spots.add(JSON.stringify(hand.spotOf('whetstone')));
      }
      // What has just come in may lie under a press that means the field.
      const given = [];
      // The first tap comes as soon as the drum's card is there and must do nothing. The second
      // comes 2500 ms later and must use it.
      for (const pause of [0, 2500]) {
        await hand.pause(pause);
        await hand.tap(hand.spotOf('war-drum')!);
        given.push(fight.playTick().given.join());
      }
      return { orders, spots: spots.size, given };
    });
    expect(seen).toEqual({ orders: [], spots: 1, given: ['', 'use'] });
  },
);

it('the buttons make way for an open tray, but never under the mouse', async () => {
  const page = await walkIn('/play?scene=grove', {});
  await holdFight(page, { seed: 'quick', shards: 0, stones: [] });
  const moved = await page.evaluate(async () => {
    /** Whether the buttons move when the mouse rests there and the bag holds this. */
    const moves = async (at: Spot, ...bag: string[]): Promise<boolean> => {
      // Taken before the mouse and the bag change, so the answer covers just what this one call
      // has brought about.
      const before = hand.spotOf('action B')!;
      hand.move(at);
      fight.myBoard.items = Object.fromEntries(bag.map((id) => [id, 1]));
      for (let n = 0; n < 4; n++) await new Promise((done) => __game.events.once('postrender', done));
      return hand.spotOf('action B')!.x !== before.x;
    };
    const field = { x: 640, y: 300 };
    // Fills the bag while the tray is still closed. The result is dropped, as this only sets the
    // scene.
    await moves(field, 'bog-net', 'war-drum', 'whetstone');
    fight.items.showTray('items');
    // Each line builds on the one before. The open tray pushes the buttons aside; a fourth card
    // does so again, but only after the mouse has left the button. Emptying the bag lets them
    // return, though not while the mouse rests on a card.
    return [
      await moves(field, 'bog-net', 'war-drum', 'whetstone'),
      await moves(hand.spotOf('action B')!, 'bog-net', 'poultice', 'war-drum', 'whetstone'),
      await moves(field, 'bog-net', 'poultice', 'war-drum', 'whetstone'),
      await moves(hand.spotOf('war-drum')!),
      await moves(field),
    ];
  });
  expect(moved).toEqual([true, false, true, false, true]);
});

it('a thumb that pulls shortly, lifts and pulls again always steers', async () => {
  const page = await walkIn('/play?scene=grove', phone);
  await holdFight(page, { seed: 'quick', shards: 0, stones: [] });
  const still = await page.evaluate(async () => {
    const places: string[] = [];
    // Five rows of six places. With over 1.4 seconds spent at each, the test takes more than 40
    // seconds, hence its own time limit.
    for (let y = 150; y <= 310; y += 40) {
      for (let x = 30; x <= 290; x += 52) {
        const pull = async (from: Spot, by: number): Promise<boolean> => {
          hand.down(from);
          await hand.pause(20);
          hand.move({ x: from.x + by, y: from.y });
          await hand.pause(20);
          // Read while the thumb is still down.
          const steers = fight.heroControl.stick.direction.dx === 1;
          hand.up({ x: from.x + by, y: from.y });
          return steers;
        };
        // Finds out whether a thumb can steer from here at all. Places where something else takes
        // the press are left out.
        const isFree = await pull({ x, y }, 45);
        await hand.pause(600);
        // The short pull: 14 pixels, begun 12 to the left, so that it ends close to where the next
        // one starts.
        await pull({ x: x - 12, y }, 14);
        await hand.pause(150);
        // Only 150 ms after the short pull, a long one from the same place has to steer again.
        // Places where it does not are returned by name.
        if (isFree && !(await pull({ x, y }, 45))) places.push(`${x}, ${y}`);
        await hand.pause(600);
      }
    }
    return places;
  });
  expect(still).toEqual([]);
}, 240_000);

it('a thumb that steers where a tray unfolds goes on steering, and uses nothing', async () => {
  const page = await walkIn('/play?scene=grove', phone);
  await holdFight(page, { seed: 'quick', shards: 0, stones: [] });
  const seen = await page.evaluate(async () => {
    const show = async (tray: 'items' | 'none') => {
      fight.items.showTray(tray);
      for (let n = 0; n < 4; n++) await new Promise((done) => __game.events.once('postrender', done));
    };
    fight.myBoard.items = { 'thunder-egg': 1, 'war-drum': 1, whetstone: 1 };
    await show('items');
    // The card's place can be asked for only while the tray is open. It is kept for pulls made
    // there when the card is gone, and when it is back.
    const { x, y } = hand.spotOf('thunder-egg')!;
    await show('none');
    const pull = async (): Promise<number> => {
      hand.down({ x, y });
      for (const far of [20, 45]) {
        await hand.pause(40);
        hand.move({ x: x + far, y: y - far });
      }
      const { dx } = fight.heroControl.stick.direction;
      hand.up({ x: x + 45, y: y - 45 });
      return dx;
    };
    // Three pulls over one place: with the tray closed, 300 ms after it has opened, and over a
    // second later. The first two steer; by the third the card has its place for itself, and the
    // pull uses it.
    const steered = [await pull()];
    await show('items');
    await hand.pause(300);
    steered.push(await pull());
    await hand.pause(1000);
    steered.push(await pull());
    // One tick gathers the orders of all three pulls. Other kinds are left out, and a single 'use'
    // shows that only the last pull reached the card.
    return { steered, given: fight.playTick().given.filter((kind) => kind === 'use') };
  });
  expect(seen).toEqual({ steered: [1, 1, 0], given: ['use'] });
});

it('an item is not used by a tap that was meant for what the other thumb has closed, or for what it has chosen', async () => {
  const page = await walkIn('/play?scene=grove', phone);
  await holdFight(page, { seed: 'quick', shards: 5000, stones: [] });
  const used = await page.evaluate(async () => {
    const frames = async () => {
      for (let n = 0; n < 4; n++) await new Promise((done) => __game.events.once('postrender', done));
    };
    fight.myBoard.items = { 'core-salve': 1, 'war-drum': 9, whetstone: 1 };
    fight.items.showTray('items');
    await frames();
    const drum = hand.spotOf('war-drum')!;
    const thumb = { x: 20, y: 230 };
    const steer = async () => {
      // The steering thumb is finger 2, while taps go by finger 1. The two can therefore be down
      // together.
      hand.down(thumb, 2);
      await hand.pause(30);
      hand.move({ ...thumb, x: 60 }, 2);
    };
    const { s, ox, oy } = fight.worldFit();
    const tapped: Record<string, boolean> = {};
    // Each order of steps starts from an open bench. A tap 150 ms after the thumb has come down
    // may still be meant for the bench, and one after 750 ms is meant for the drum.
    for (const order of ['steer,tap', 'tap,steer,tap', 'steer,wait,tap']) {
      // The bench opens over the tray.
      const { x, y } = fight.plateAt(2, 0);
      await hand.tap(hand.spot({ x: ox + x * s, y: oy + y * s }));
      await hand.pause(1600);
      await frames();
      const given: string[] = [];
      for (const step of order.split(',')) {
        if (step === 'steer') await steer();
        else if (step === 'tap') await hand.tap(drum);
        // Ticks are played after each step, so an order is counted no matter which step has
        // brought it.
        await hand.pause(step === 'wait' ? 600 : 150);
        given.push(...fight.playTick().given);
      }
      // The key also tells whether a creature was placed. In 'tap,steer,tap' the first tap takes
      // an offer of the bench, and the second must not go on to the drum.
      tapped[`${order}: ${given.includes('place') ? 'stands, ' : ''}`] = given.includes('use');
      hand.up(thumb, 2);
      // Sold again, so that the next round finds the same plate empty and its tap opens the bench
      // as before.
      for (const { col, row } of fight.myBoard.towers) fight.issue.issue({ kind: 'sell', col, row });
      fight.playTick();
      fight.panels.closeAll();
      await hand.pause(1600);
    }
    return tapped;
  });
  expect(used).toEqual({ 'steer,tap: ': false, 'tap,steer,tap: stands, ': false, 'steer,wait,tap: ': true });
});

it('a second tap on a monster sends nobody down the lane behind its card, and each tap on a lane sends one', async () => {
  const page = await walkIn('/play?scene=grove&practice', phone);
  await page.evaluate(() => {
    Object.assign(globalThis, { fight: __game.scene.getScene('Grove') });
    // With nothing to advance the fight, the orders stay in `sim.pending`, where they can be
    // counted.
    fight.mode.advance = () => {};
    fight.myBoard.moonshards = 5000;
  });
  await press(page, 'other village');
  /** How many are sent by a tap on the card, and by others after it. */
  const sentBy = async (gap: number, ...taps: ('card' | 'lane' | 'steer')[]): Promise<number> => {
    const card = await buttonSpot(page, 'send slime');
    await page.waitForTimeout(700);
    const sent = await page.evaluate(
      async ([onCard, pause, places]) => {
        const { x, y } = fight.laneZones()[0]!;
        const { s, ox, oy } = fight.worldFit();
        const lane = hand.spot({ x: ox + x * s, y: oy + (y - 17) * s });
        const spots = { card: onCard, lane, steer: { x: 0.4 * innerWidth, y: lane.y } };
        // Orders of earlier calls are still waiting there; only those added from here on belong to
        // this one.
        const from = fight.sim.pending.length;
        await hand.tap(onCard);
        for (const place of places) {
          // The press before has taken 30 ms of the gap, so presses come down exactly `gap` apart.
          await hand.pause(pause - 30);
          const at = spots[place];
          hand.down(at);
          // Out by 40 pixels and back: the thumb lifts where it came down, and only the way
          // between tells it from a tap.
          if (place === 'steer') for (const x of [at.x + 40, at.x]) hand.move({ ...at, x });
          await hand.pause(30);
          hand.up(at);
        }
        return fight.sim.pending.slice(from).filter(({ kind }) => kind === 'send').length;
      },
      [card, gap, taps] as const,
    );
    // The cards have to be laid out again before the next call can look for the slime's.
    await press(page, 'unfold');
    return sent;
  };
  const sent = [];
  // A quick, a middling and a slow second tap on the card: none of them may send anything.
  for (const gap of [130, 300, 650]) sent.push(await sentBy(gap, 'card'));
  sent.push(await sentBy(245, 'lane', 'lane', 'lane'));
  // A thumb that has steered from there, and come back.
  sent.push(await sentBy(900, 'steer'));
  // Three taps on the lane send three, so the protection after choosing a card must not swallow a
  // tap that is meant.
  expect(sent).toEqual([0, 0, 0, 3, 0]);
});

it('a monster is sent down the lane beside its card, but not when it is put back there', async () => {
  const page = await walkIn('/play?scene=grove&practice', {});
  await page.evaluate(() => {
    Object.assign(globalThis, { fight: __game.scene.getScene('Grove') });
    fight.mode.advance = () => {};
    fight.myBoard.moonshards = 5000;
  });
  await press(page, 'other village');
  const card = await buttonSpot(page, 'send slime');
  const sent = await page.evaluate(async ({ x, y }) => {
    const counts: number[] = [];
    // How far up the card is pulled, and where it is let go. In the first row it returns to its
    // start, in the second it is dropped 120 pixels above, and in the third it goes no further
    // than 25.
    for (const [furthest, dropped] of [
      [y - 200, y],
      [y - 200, y - 120],
      [y - 25, y - 25],
    ] as const) {
      hand.down({ x, y });
      hand.move({ x, y: furthest });
      hand.move({ x, y: dropped });
      hand.up({ x, y: dropped });
      // The orders are never taken away, so the counts run on: 0, 1, 2 means none for the first
      // pull and one for each of the others.
      counts.push(fight.sim.pending.filter(({ kind }) => kind === 'send').length);
      await hand.pause(1000);
    }
    return counts;
  }, card);
  expect(sent).toEqual([0, 1, 2]);
});

it.each(views)(
  'the monsters to send fold when the %s comes down there again, and a new wave moves no card',
  async (_, view) => {
    const page = await walkIn('/play?scene=grove&practice', view);
    await page.evaluate(() => {
      Object.assign(globalThis, { fight: __game.scene.getScene('Grove') });
      fight.mode.advance = () => {};
      fight.myBoard.moonshards = 5000;
    });
    await press(page, 'other village');
    // Folds and unfolds the cards once before anything is measured.
    for (const name of ['fold', 'unfold']) await press(page, name);
    await page.waitForTimeout(1000);
    const seen = await page.evaluate(async () => {
      const frames = async () => {
        for (let n = 0; n < 3; n++) await new Promise((done) => __game.events.once('postrender', done));
      };
      const spots = new Set<string>();
      // The waves are set by hand. If a later one moved the slime's card, the set would hold more
      // than one place.
      for (const wave of [1, 4, 8, 12, 16]) {
        fight.viewing.wave = wave;
        await frames();
        spots.add(JSON.stringify(hand.spotOf('send slime')));
      }
      await hand.tap(hand.spotOf('fold')!);
      await frames();
      // Asked for once and then tapped four times, a second apart. Unfolded cards may lie under
      // that spot, and a tap taken by one of them would show up as a monster sent.
      const unfold = hand.spotOf('unfold')!;
      for (let tapped = 0; tapped < 4; tapped++) {
        await hand.pause(1000);
        await hand.tap(unfold);
      }
      const sent = fight.sim.pending.filter(({ kind }) => kind === 'send').length;
      return { spots: spots.size, sent };
    });
    expect(seen).toEqual({ spots: 1, sent: 0 });
  },
);

it('the den takes what its button says, while another finger rests beside it', async () => {
  const page = await walkIn('/play?scene=grove&practice', phone);
  await page.evaluate(() => {
    Object.assign(globalThis, { fight: __game.scene.getScene('Grove') });
    Object.assign(fight.myBoard, { moonshards: 5000, wave: 12 });
  });
  for (const name of ['other village', 'den']) await press(page, name);
  const button = await buttonSpot(page, 'breed hp');
  // Comes down and is never lifted, so it rests there through all three purchases.
  await page.evaluate(() => hand.down({ x: 60, y: 250 }, 2));
  // Each purchase raises the price by 70. All three come to 450, so the 5000 moonshards do not run
  // out.
  for (const price of ['80', '150', '220']) {
    const said = await page.evaluate(async (at) => {
      const { mobUp } = fight.myBoard;
      const all = (list: GameObjects.GameObject[]): GameObjects.Text[] =>
        (list as GameObjects.Container[]).flatMap((one) => [one as never, ...all(one.list ?? [])]);
      const breeds = all(fight.children.list).find(({ name }) => name === 'breed hp')!;
      // The words are read before the tap, as the button shows the next price afterwards.
      const words = all([breeds]).find(({ text }) => text)!.text;
      const before = mobUp.hp;
      await hand.tap(at);
      // Nothing is ticked by hand here; the fight runs by itself, and the loop waits until the
      // purchase has been carried out. The next price is then asked of a button that has moved on.
      while (mobUp.hp === before) await new Promise((done) => __game.events.once('postrender', done));
      return words;
    }, button);
    expect(said).toBe(price);
  }
});

it('a quick tap after the aim button shows whoever is behind it, and the aim waits when nobody is', async () => {
  const page = await walkIn('/play?scene=grove', phone);
  await holdFight(page, { seed: 'quick', shards: 0, stones: [] });
  const seen = await page.evaluate(async () => {
    // Plays on until a monster is there to be aimed at.
    while (fight.myBoard.monsters.length === 0) fight.playTick();
    const frame = () => new Promise((done) => __game.events.once('postrender', done));
    const tapTwice = async (isBehind: boolean) => {
      // A tap may go unheard, so it is repeated until the ring is really open.
      while (!fight.ring.isOpen) {
        await hand.tap(hand.spotOf('hero')!);
        await hand.pause(1000);
      }
      for (let frames = 0; frames < 3; frames++) await frame();
      const aim = hand.spotOf('aim')!;
      const at = { x: aim.x / hand.pixel, y: aim.y / hand.pixel };
      // Puts a monster exactly under the aim button, or none anywhere, so the outcome does not
      // hang on where the real ones walk.
      fight.monsters.monsterSpot = () => (isBehind ? at : undefined);
      await hand.tap(aim);
      await hand.pause(200);
      await hand.tap(aim);
      // Read before `endAim`, which would wipe out the answer and is there only to leave the
      // second round a clean start.
      const waits = fight.aim.aiming;
      fight.aim.endAim();
      await hand.pause(1000);
      return { waits, given: fight.playTick().given };
    };
    return [await tapTwice(true), await tapTwice(false)];
  });
  // With a monster behind the button the second tap gives the order and ends the aiming. With
  // nobody there it gives none, and the aim stays on.
  expect(seen).toEqual([
    { waits: false, given: ['aim'] },
    { waits: true, given: [] },
  ]);
});

it.each(views)(
  'whoever still presses with the %s when the fight has ended sees its results',
  async (_, view) => {
    const page = await walkIn('/play?scene=grove', view);
    const places = view.touch ? ['items tab', 'gear tab'] : ['action F', 'action SPACE'];
    await page.evaluate(async (names) => {
      // Found while the fight still runs, since the taps go on at these places after its buttons
      // are gone.
      const spots = names.map((name) => hand.spotOf(name)!);
      __game.scene.getScene<HeldFight>('Grove').myBoard.crystalHp = 0;
      // Taps the two places in turn until three taps have ended with the results on show. Those
      // are the ones that could carry the player past them.
      for (let pressed = 0, late = 0; late < 3; pressed++) {
        await hand.tap(spots[pressed % 2]!);
        await hand.pause(220);
        if (__game.scene.isActive('Results')) late += 1;
      }
    }, places);
    await buttonSpot(page, 'Try again');
    // Any other scene in this list would mean that a late press had opened something.
    expect(await page.evaluate(() => __game.scene.getScenes(true).map(({ scene }) => scene.key))).toEqual([
      'Results',
    ]);
  },
);

it.each(views)(
  'the horn pressed with the %s just as a wave comes by itself calls no other',
  async (_, view) => {
    const page = await walkIn('/play?scene=grove', view);
    await holdFight(page, { seed: 'quick', shards: 0, stones: [] });
    const given = await page.evaluate(async () => {
      // Nobody calls this wave: it comes with the ticks alone, and the horn is pressed right after
      // it.
      while (fight.myBoard.wave === 0) fight.playTick();
      const orders: string[][] = [];
      // The first press follows the wave with no tick between and must be ignored. After ten more
      // ticks the same press counts, so the horn is held back only briefly.
      for (const ticks of [0, 10]) {
        for (let played = 0; played < ticks; played++) fight.playTick();
        await new Promise((done) => __game.events.once('postrender', done));
        await hand.tap(hand.spotOf('horn')!);
        orders.push(fight.playTick().given);
        await hand.pause(600);
      }
      return orders;
    });
    expect(given).toEqual([[], ['rush']]);
  },
);

it.each(views)(
  'a button that comes into a ring by itself does not take the press of the %s',
  async (_, view) => {
    const page = await walkIn('/play?scene=grove', view);
    await holdFight(page, { seed: 'quick', shards: 5000, stones: [] });
    const given = await page.evaluate(async () => {
      const { hero } = fight.myBoard;
      // Tapped until the ring shows 'aim', whose place matters for what follows.
      while (!hand.spotOf('aim')) {
        await hand.tap(hand.spotOf('hero')!);
        await hand.pause(600);
      }
      // Where its third button told whom to bite, the fallen hero is bought back.
      Object.assign(hero!, { hp: 0, deadTicks: 9999 });
      fight.myBoard.moonshards = 0;
      while (!hand.spotOf('revive')) await new Promise((done) => __game.events.once('postrender', done));
      // The ring changes once more before anybody has noticed that.
      fight.myBoard.moonshards = 5000;
      await hand.pause(300);
      const orders: string[][] = [];
      // The first press comes 300 ms after the moonshards have arrived and is too early to be
      // meant. The second, over a second later, buys the hero back.
      for (const later of [0, 1200]) {
        await hand.pause(later);
        await hand.tap(hand.spotOf('revive')!);
        orders.push(fight.playTick().given);
      }
      return orders;
    });
    expect(given).toEqual([[], ['revive']]);
  },
);

it.each(views)(
  'a request that is answered with the %s makes way for the next at once, and a quick press takes nobody else',
  async (_, view) => {
    const profile = await profileAfterLesson(view);
    const requests_in = ['Ann', 'Bob', 'Cleo', 'Dora', 'Emil'].map((id) => ({ id, display_name: id }));
    // The real answer is fetched and only its list of requests replaced, so the rest of it stays
    // as the server gave it.
    await profile.route('**/friends_poll', async (route) => {
      const response = await route.fetch();
      await route.fulfill({ response, json: { ...(await response.json()), requests_in } });
    });
    // The server takes its time: none of these is answered.
    const told: string[] = [];
    await profile.route(/friend_(accept|remove)$/, (route) => {
      // Notes the call and lets it hang. The end of the address and the id make entries such as
      // 'accept Ann'.
      told.push(`${route.request().url().split('_').at(-1)} ${route.request().postDataJSON().p_id}`);
    });
    const { page } = await openGame(profile, `${inject('address')}/play?scene=friends`, 'Friends');
    await installHand(page, view.touch ?? false);
    // Both places are taken before the first tap, as the list may change under the second.
    const spots = [await buttonSpot(page, 'Yes'), await buttonSpot(page, 'No', 1)];
    await page.evaluate(async (places) => {
      // The second tap follows after a single drawn frame, when the list has only just changed. It
      // lands on a 'No' and must turn nobody away.
      for (const place of places) {
        await hand.tap(place);
        await new Promise((done) => __game.events.once('postrender', done));
      }
    }, spots);
    for (const _next of ['Bob', 'Cleo']) await press(page, 'Yes');
    // A 'remove' among these would come from the quick second tap. The order of the names shows
    // that each 'Yes' reached the next request, though no earlier one had been answered.
    await expect.poll(() => told).toEqual(['accept Ann', 'accept Bob', 'accept Cleo']);
  },
);
