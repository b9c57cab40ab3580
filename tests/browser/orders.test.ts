// Every order of a road run is given as a player gives it, and the server's check agrees with what came of it.
import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { ResultsStart } from '../../src/scenes/battle/run-end.ts';
import { towerEffectKinds, type TotemDef } from '../../src/td/content/totems.ts';
import { totem } from '../../src/td/fixtures.ts';
import { replayRunSteps, runToEnd } from '../../src/td/replay/check.ts';
import type { RunSetup } from '../../src/td/replay/setup.ts';
import { press, textsOn, waitForText } from '../../tools/look/reading.ts';
import { open, useBrowser } from './game.ts';
import { handOn, holdFight, type HeldFight } from './held-fight.ts';
import { orders } from './orders.ts';

/**
 * These globals live in the page, not in Node, so they can be used only inside functions or source
 * text that evaluate runs there.
 */
declare const __game: Game;
declare const __dev: { sceneReady: (key: string) => Promise<string> };
declare const fight: HeldFight;

useBrowser();

const phone = { width: 667, height: 375, touch: true };

/**
 * A totem that costs 1 and carries each tower effect kind at 100, for the class of its own
 * affinity.
 */
const mighty = (seed: number): TotemDef => ({
  ...totem(seed),
  cost: 1,
  effects: towerEffectKinds.map((kind) => ({ kind, pct: 100, cls: totem(seed).affinity })),
});

/**
 * Quits from inside the page and waits for Results before reading the data that scene was started
 * with. Its settle part holds the commands, ticks, checkpoints and hash that a replay needs.
 */
async function leave(page: Page): Promise<ResultsStart> {
  return page.evaluate(async () => {
    fight.mode.quit();
    await __dev.sceneReady('Results');
    return __game.scene.getScene('Results').sys.settings.data as ResultsStart;
  });
}

it.each([
  ['mouse', { width: 960, height: 540, touch: false }],
  ['touch', phone],
])('by %s, a rich village gives every order', async (_, view) => {
  const { page, errors } = await open('/play?scene=grove', view, 'Grove');
  // No new player lives long enough for a totem's cast, or for a boss that knocks creatures down.
  const rich = { seed: 'every order', shards: 500_000, stones: [totem(1), mighty(2), mighty(3)] };
  const hero = await holdFight(page, rich);
  const hand = await handOn(page, view.touch);

  const waiting = [...orders];
  while (waiting.length > 0) {
    // The conditions travel as source text, so a condition cannot use variables from its own
    // module. The answer is the index of one that holds, or a negative number. With three waiting
    // and an answer of 1, the second order is given and the other two stay, so the fight decides
    // the sequence, not the list.
    const due = await page.evaluate<number>(`fight.playUntil([${waiting.map(({ when }) => when).join()}])`);
    if (due < 0) throw new Error(`never possible: ${waiting.map(({ kind }) => kind).join()}`);
    const { kind, give, shows } = waiting.splice(due, 1)[0]!;
    await give(hand);
    const { given, events } = await page.evaluate(() => fight.playTick());
    expect(given, kind).toContain(kind);
    // An order without shows asks for an empty arrayContaining, which matches whatever events the
    // tick had.
    expect(events, kind).toEqual(expect.arrayContaining(shows ? [shows] : []));
  }

  const { settle } = await leave(page);
  // The replay must start from the same seed, shards, stones and hero as the held fight, or the
  // hashes could not be expected to agree.
  const setup: RunSetup = { ...rich, ground: 'clearing', layout: 'grove', hero };
  const check = runToEnd(replayRunSteps(setup, settle.commands, settle.ticks, settle.checkpoints));
  expect(check).toMatchObject({ ok: true, hash: settle.hash });
  expect(errors).toEqual([]);
});

it('a card follows the fight, keeps its presses and says why not; the server counts the run', async () => {
  const { page, errors } = await open('/play?scene=grove', phone, 'Grove');
  await holdFight(page);
  const hand = await handOn(page, true);
  const tick = () => page.evaluate(() => fight.playTick());
  await orders[0]!.give(hand);
  await tick();

  await press(page, 'banker');
  await press(page, 'withdraw 50');
  await waitForText(page, 'The bank does not hold that much.');
  // Read before the deposit, because the purse is empty afterwards. With 120 in it, the text
  // looked for is "IN THE BANK|120|IN THE PURSE|0".
  const purse = await page.evaluate(() => fight.myBoard.moonshards);
  await press(page, 'deposit all');
  // Exactly one bank order in this tick: the refused withdrawal has left none behind beside the
  // deposit.
  expect((await tick()).given).toEqual(['bank']);
  await expect
    .poll(async () => (await textsOn(page)).join('|'))
    .toContain(`IN THE BANK|${purse}|IN THE PURSE|0`);

  // The wearer's view lies over the stumps, and is closed before its figure can have come.
  await page.evaluate(() => {
    // All three calls run in one evaluate, so no frame is drawn between opening the first view,
    // closing it and opening the next.
    fight.equipment.openEquipView({ id: fight.myBoard.towers[0]!.id });
    fight.equipment.closeGearCards();
    fight.equipment.openEquipView({ hero: true });
  });
  await hand.tap(await page.evaluate(() => fight.stumpSpot(1, 1)));
  expect(await page.evaluate(() => fight.selection.current)).toEqual({ kind: 'worn' });
  await press(page, 'close');
  const strays = () =>
    fight.children.list.filter((one) => 'animationState' in one && 'x' in one && one.x === 0);
  // Game objects cannot be handed back from the page, so the function goes over as text and only
  // the length returns. A figure left at x 0 would be counted.
  expect(await page.evaluate(`(${strays})().length`)).toBe(0);

  await page.evaluate(() => fight.playUntil([() => fight.myBoard.monsters.some(({ x }) => x < 450)]));
  const chosen = () => page.evaluate(() => fight.selection.current?.kind);
  // Tapping the same way three times selects, clears and selects again, which leaves a monster
  // chosen for the info card.
  for (const kind of ['monster', undefined, 'monster']) {
    await hand.tapMonster();
    expect(await chosen()).toBe(kind);
  }
  await press(page, 'info');
  await waitForText(page, 'Poison resist');
  // Nobody presses close here: the fight is played on until the card is no longer open, and its
  // text must have gone with it.
  await page.evaluate(() => fight.playUntil([() => !fight.card.isOpen]));
  expect(await textsOn(page)).not.toContainEqual(expect.stringContaining('Poison resist'));

  // Listening starts before the run is left, since the response could otherwise pass unheard. It
  // is awaited only afterwards, because leaving is what brings it about.
  const answer = page.waitForResponse(/run-finish/);
  await leave(page);
  expect(await (await answer).json()).toMatchObject({ verified: true });
  expect(errors).toEqual([]);
});

it('on a phone a second tap buys nobody who has opened on a stump, and scraps no gear', async () => {
  const { page, errors } = await open('/play?scene=grove', phone, 'Grove');
  await holdFight(page);
  const hand = await handOn(page, true);
  const stump = await page.evaluate(() => {
    const { x, y, s } = fight.stumpSpot(1, 0);
    return { x, y: y - 8 * s };
  });
  // A tick follows each tap, so an order shows up against the tap that gave it. The first two give
  // none and the third places. Inside this loop, orders hides the imported list.
  for (const orders of [[], [], ['place']]) {
    await hand.tap(stump);
    expect((await page.evaluate(() => fight.playTick())).given).toEqual(orders);
  }

  await page.evaluate(() => (fight.myBoard.gear = { 'rune-hunter-epic': 1 }));
  await hand.press('gear tab', 'rune-hunter-epic');
  const scrap = await hand.spotOf('Scrap');
  // Both taps land before the next tick is played, so an order from either would appear in the
  // empty list expected below.
  for (let tapped = 0; tapped < 2; tapped++) await hand.tap(scrap);
  expect((await page.evaluate(() => fight.playTick())).given).toEqual([]);
  expect(errors).toEqual([]);
});

it('a better piece that comes into the list of gear does not open under the finger that meant another', async () => {
  const { page, errors } = await open('/play?scene=grove', phone, 'Grove');
  await holdFight(page);
  const hand = await handOn(page, true);
  await page.evaluate(() => (fight.myBoard.gear = { 'rune-beast-rare': 1 }));
  await hand.press('gear tab');
  // The spot is taken while the rare piece is alone in the list. The mystic one then joins, and
  // waiting for the count of 2 makes sure the tap at the old spot meets the changed list.
  const spot = await hand.spotOf('rune-beast-rare');
  await page.evaluate(() => (fight.myBoard.gear = { 'rune-beast-rare': 1, 'rune-beast-mystic': 1 }));
  await waitForText(page, '2 in the bag');
  await hand.tap(spot);
  expect(await textsOn(page)).not.toContain('WHO WEARS IT?');
  expect(errors).toEqual([]);
});
