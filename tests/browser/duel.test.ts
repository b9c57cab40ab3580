// Duels: two players against the server, and practice against the bot.
import type { Game, GameObjects } from 'phaser';
import type { Page, Route } from 'playwright-core';
import { expect, it, onTestFinished } from 'vitest';
import type { MatchRecord } from '../../src/net/types.ts';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import type { LiveMatch } from '../../src/scenes/battle/duel/match/live-match.ts';
import { waitForScene, type View } from '../../tools/look/browser.ts';
import { press, pressAt, waitForText } from '../../tools/look/reading.ts';
import { letMove, openAfterLesson, openOverSquare, useBrowser } from './game.ts';

declare const __game: Game;
declare const fight: BattleScene;

useBrowser();

const phone: View = { width: 667, height: 375, touch: true };

type Player = Awaited<ReturnType<typeof arrive>>;

/** A new player on the square, and a way to call the server in their name. */
async function arrive(view: View) {
  // The way in runs in a fixed order: open the game on the square, start the square again to make
  // it call the server, then borrow that request for calls of the test's own. The page, its list
  // of errors and the call function come back together.
  const { page, errors } = await openAfterLesson('/play?scene=home', view, 'Home');
  // The wait is set up before the square starts, and awaited after it. Begun later, it could miss
  // the request that the square has sent meanwhile.
  const asked = page.waitForRequest('**/rpc/*');
  await showSquare(page);
  const request = await asked;
  const call = async <Reply>(name: string, data = {}): Promise<Reply> => {
    // The headers come from the page's own request, so the server takes these calls as made by the
    // same player.
    const { authorization = '', apikey = '' } = request.headers();
    // A bare name replaces the last part of the path: "match_get" against ".../rpc/friends_poll"
    // gives ".../rpc/match_get".
    const address = new URL(name, request.url()).href;
    const reply = await page.request.post(address, { data, headers: { authorization, apikey } });
    // The text of the reply is the message of the check, so a refused call shows what the server
    // answered.
    expect(reply.ok(), await reply.text()).toBe(true);
    return reply.json() as Promise<Reply>;
  };
  // Whoever is left in the queue by a test that failed would meet the next one's players.
  onTestFinished(() => call('match_cancel'));
  return { page, errors, call };
}

/**
 * Starts Home in place of the first active scene, and hands it start data such as { then: 'queue'
 * }. Phaser queues the change, so this returns before the square is up and callers have to wait
 * for what they need. The void keeps the scene plugin from being sent back out of the page.
 */
const showSquare = (page: Page, start = {}): Promise<void> =>
  page.evaluate((data) => void __game.scene.getScenes(true)[0]!.scene.start('Home', data), start);

/**
 * Puts the running Grove scene into a global of the page, which is what the callbacks below mean
 * by fight. A reload wipes that global, so this has to run again for a new page.
 */
async function takeFight(page: Page): Promise<void> {
  await waitForScene(page, 'Grove');
  await page.evaluate(() => void Object.assign(globalThis, { fight: __game.scene.getScene('Grove') }));
}

async function meetOnTheRoad(...players: Player[]): Promise<void> {
  await Promise.all(players.map(({ page }) => takeFight(page)));
  // More than two ticks on both sides shows that the duel is moving in both pages, not just that
  // the scenes are open.
  await Promise.all(players.map(({ page }) => page.waitForFunction(() => fight.sim.tick > 2)));
}

/** Lets the duel run on in both villages, faster than a clock would, until the page has seen it happen. */
const playUntil = (players: Player[], page: Page, happened: () => unknown): Promise<void> =>
  expect
    .poll(
      async () => {
        // The check comes before the push, so a condition that already holds moves no clock.
        if (await page.evaluate(happened)) return true;
        // Both pages are pushed in the same round, whichever of them is being watched, so neither
        // village is left behind the other.
        await Promise.all(
          players.map((player) =>
            player.page.evaluate(() => {
              // These fields are reached by name, past the type check. Setting clockAt back by
              // 2000 makes the duel's clock count two more seconds as gone, and the update right
              // after it lets the scene catch up at once.
              const { clock } = Reflect.get(fight.mode, 'live') as LiveMatch;
              const began = Reflect.get(clock, 'clockAt') as number;
              Reflect.set(clock, 'clockAt', began - 2000);
              fight.update(fight.time.now, 100);
            }),
          ),
        );
        return false;
      },
      { timeout: 120_000, interval: 50 },
    )
    .toBe(true);

/**
 * Stands the first two creatures of the shop on the first two plot cells, shop[0] on cell 0 and
 * shop[1] on cell 1. It expects at least two in the shop.
 */
const standWatch = (page: Page): Promise<void> =>
  page.evaluate(() => {
    fight
      .plotCells()
      .slice(0, 2)
      .forEach(({ col, row }, n) => fight.placing.standOmbrel(fight.bench.shop[n]!, col, row));
  });

/**
 * The presses are awaited one by one because the runes have to go in as the code orders them: [2,
 * 0, 1] presses rune 2, rune 0, rune 1, and then Cast. The target is plot 0, the slot where the
 * first player's totem stands.
 */
async function castHex(page: Page, code: readonly number[]): Promise<void> {
  await press(page, 'plot 0');
  await press(page, 'hex');
  for (const digit of code) await press(page, `rune ${digit}`);
  await press(page, 'Cast');
}

it('two players meet in the queue, fight it out, and the server agrees with both', async () => {
  // The first player has the default view and the second a small touch screen, so one duel covers
  // both ways of playing.
  const [a, b] = await Promise.all([arrive({}), arrive(phone)]);
  // The mint goes straight to the server, past the running game. The reload makes the game start
  // over with the totem already there.
  const { minted } = await a.call<{ minted: string }>('totem_mint');
  await a.page.reload();
  await waitForScene(a.page, 'Home');
  await showSquare(b.page, { then: 'queue' });
  await showSquare(a.page, { then: 'queue' });
  await press(a.page, 'Go as we are');
  await waitForScene(a.page, 'Versus');
  await meetOnTheRoad(a, b);

  // A totem stands only beside a creature of its kin.
  await a.page.evaluate((totem) => {
    // The kin is looked up by the classes in the totem's own effects, so the test names no
    // particular creature. The shop must hold one that matches.
    const { effects } = fight.sim.books[fight.mine]!.get(totem)!;
    const kin = fight.bench.shop.find(({ bodyClass }) => effects.some(({ cls }) => cls === bodyClass))!;
    const { col, row } = fight.plotCells()[0]!;
    fight.placing.standOmbrel(kin, col, row);
    fight.issue.issue({ kind: 'totem', totem, slot: 0 });
  }, minted);
  await standWatch(b.page);
  // Both horns are blown before time is pushed on, and the wait is for the first wave on the first
  // player's board.
  await Promise.all([press(a.page, 'horn'), press(b.page, 'horn')]);
  await playUntil([a, b], a.page, () => fight.myBoard.wave === 1);

  await press(a.page, 'emotes');
  await press(a.page, 'emote gg');

  await press(b.page, 'other village');
  // The hex needs a target, so the second player's page must first show the totem that was ordered
  // on the other page. The code is then read from its owner's board, and the totem has to vanish
  // there: one order has crossed in each direction.
  await b.page.waitForFunction(() => fight.viewing.totems.length === 1);
  await castHex(b.page, await a.page.evaluate(() => fight.myBoard.hexCode));
  await a.page.waitForFunction(() => fight.myBoard.totems.length === 0);

  // Sending may use up moonshards, so each round waits until the second player has 60 or more
  // before the next press. The first player's log must then hold exactly three sendIn events.
  for (let sent = 0; sent < 3; sent++) {
    await playUntil([a, b], b.page, () => fight.myBoard.moonshards >= 60);
    await press(b.page, 'dice slime');
  }
  await a.page.waitForFunction(() => fight.sim.log.filter(({ kind }) => kind === 'sendIn').length === 3);
  await press(a.page, 'other village');

  // The first leaves the road to whatever comes.
  await a.page.evaluate(() => {
    for (const { col, row } of fight.myBoard.towers) fight.issue.issue({ kind: 'sell', col, row });
    fight.issue.issue({ kind: 'hero', x: 0, y: 0 });
  });

  // The winner's log does not wait for the results: the page may be closed before they open.
  await b.page.evaluate(() => void (fight.time.paused = true));
  // The wait for the request begins before the duel is pushed to its end, since the log may leave
  // in the same moment. With the scene's time paused, a log that hung on the opening of the
  // results would never come and the test would fail.
  const log = b.page.waitForRequest('**/match-finish', { timeout: 120_000 });
  await playUntil([a, b], a.page, () => !fight.running);
  await log;
  // Time has to run again before the results are looked for, on this page too.
  await b.page.evaluate(() => void (fight.time.paused = false));
  await Promise.all([waitForText(a.page, 'DEFEAT'), waitForText(b.page, 'VICTORY')]);
  await Promise.all([a, b].map(({ page }) => waitForText(page, 'Ladder #')));
  // The id of the match is taken from the start data of the results, and the server is then asked
  // for its own record of that match.
  const id = await a.page.evaluate(
    () => (__game.scene.getScene('Results').sys.settings.data as { match: MatchRecord }).match.id,
  );
  const match = await a.call<MatchRecord>('match_get', { p_match: id });
  expect(match).toMatchObject({ status: 'finished', verified: true });
  // A product below zero means that one rating rose and the other fell: 12 and -12 give -144. Two
  // gains, two losses or a zero on either side would fail.
  expect(match.delta_a! * match.delta_b!).toBeLessThan(0);
  expect([...a.errors, ...b.errors]).toEqual([]);
});

it("a friend's challenge makes a friendly, which the one who walks out loses", async () => {
  const [a, b] = await Promise.all([arrive({}), arrive(phone)]);
  // The codes keep the order of the players, so codes[1] belongs to the second and is the one that
  // the first adds.
  const codes = await Promise.all([a, b].map(({ call }) => call<string>('friend_code_get')));
  await a.call('friend_add', { p_code: codes[1] });
  await b.call('friend_add', { p_code: codes[0] });
  const { friends } = await a.call<{ friends: { id: string }[] }>('friends_poll');
  // The first answer that the square gets is from before the two were friends.
  const late = async (route: Route): Promise<void> => {
    // The real answer is fetched and just its list of friends emptied, so the status and the other
    // fields stay as the server sent them.
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), friends: [] } });
  };
  // No older one may be under way: the square asks only once more.
  const knowsFriend = a.page.waitForResponse(
    async (reply) => reply.url().endsWith('/friends_poll') && (await reply.json()).friends.length > 0,
  );
  await showSquare(a.page);
  await knowsFriend;
  // The route serves one poll and is then gone. The challenge starts while the square believes
  // that it has no friends, and must still reach the second player.
  await a.page.route('**/friends_poll', late, { times: 1 });
  await showSquare(a.page, { then: { challenge: friends[0]!.id } });
  await waitForText(b.page, 'wants to fight you.');
  await press(b.page, 'To the road');
  await meetOnTheRoad(a, b);

  // Escape brings up the question that holds Concede. The one who stays must read that the other
  // left, and both that no rating moves.
  await a.page.keyboard.press('Escape');
  await press(a.page, 'Concede');
  await Promise.all([waitForText(a.page, 'DEFEAT'), waitForText(b.page, 'VICTORY (THEY LEFT)')]);
  await Promise.all([a, b].map(({ page }) => waitForText(page, 'A friendly: no rating moves')));
  expect([...a.errors, ...b.errors]).toEqual([]);
});

it('whoever closes the page in a duel has lost it, and sees so on the next visit', async () => {
  const [a, b] = await Promise.all([arrive({}), arrive(phone)]);
  const walkedOut = 'The page was closed during the duel, and that counts as walking out.';
  for (const { page } of [a, b]) await showSquare(page, { then: 'queue' });
  await meetOnTheRoad(a, b);
  // The reload ends the page in the middle of the duel. The one who stays wins at once, while the
  // other learns of the loss when the game starts again.
  await b.page.reload();
  await Promise.all([waitForText(a.page, 'VICTORY'), waitForText(b.page, walkedOut)]);
  await press(b.page, 'Village');
  await waitForScene(b.page, 'Home');

  // The duel has begun when both villages stand face to face.
  for (const { page } of [a, b]) await showSquare(page, { then: 'queue' });
  // Here the page goes at Versus, before the road has opened, and the loss must count just the
  // same.
  await waitForScene(b.page, 'Versus');
  await b.page.reload();
  await waitForText(b.page, walkedOut);
  // The log that waited on the device may reach the server before the report does; then it is sent again.
  const errors = [...a.errors, ...b.errors].filter((line) => !line.includes('409 (Conflict)'));
  expect(errors).toEqual([]);
});

it('practice: looking back and forth leaves nothing behind, and nothing is written down', async () => {
  const { page, errors } = await openOverSquare('/play?scene=grove&practice');
  await takeFight(page);
  await press(page, 'emotes');
  // Counts the pictures in the tray, to be sure that the emotes are painted in practice as well.
  const painted = await page.evaluate(() => {
    const tray = Reflect.get(fight.mode.duel!.emotes, 'tray') as GameObjects.Container;
    return tray.list.filter(({ type }) => type === 'Image').length;
  });
  expect(painted).toBeGreaterThan(4);
  await page.keyboard.press('Escape');

  const calls: string[] = [];
  // Notes the last part of the address of each POST from here on, so "/rpc/friends_poll" is kept
  // as "friends_poll". The last check drops names that end in _get or _poll, and whatever is left
  // would be something written down.
  page.on(
    'request',
    (request) => request.method() === 'POST' && calls.push(request.url().split('/').at(-1)!),
  );
  await standWatch(page);
  await page.evaluate(() => {
    // Busy means that there is something of each kind to leave behind: drops on the own board, at
    // least two monsters on every board, and a totem on the board that is not the player's.
    const busy = () =>
      fight.myBoard.drops.length > 0 &&
      fight.sim.boards.every(
        ({ monsters, totems, id }) => monsters.length > 1 && (id === fight.mine || totems.length > 0),
      );
    // The limit of 3000 ticks ends the loop even if the fight never gets that busy. Crystals are
    // lifted back to 50,000 before each update, so that no village falls on the way.
    while (!busy() && fight.sim.tick < 3000) {
      for (const board of fight.sim.boards) board.crystalHp = Math.max(board.crystalHp, 50_000);
      fight.update(fight.time.now, 100);
    }
    // An empty function on the object itself covers the mode's own advance. The rules stand still,
    // so both counts are of the same moment; deleting the property later uncovers the real one.
    fight.mode.advance = () => {};
  });
  /** Once the figures have come and what was fading is gone. */
  const census = async () => {
    await page.waitForFunction(
      () =>
        [...fight.monsters.views.values()].every(({ obj }) => obj) &&
        [...fight.towers.views.values()].every(Boolean),
    );
    await letMove(page, 3000);
    return page.evaluate(() => {
      // Counts what can be seen, down through the containers. Whatever has drawnBounds counts as
      // one and is not opened; a hidden object counts as nothing, with all that is in it. A
      // container with two such figures, one of them hidden, gives 1.
      const figures = (list: GameObjects.GameObject[]): number =>
        (list as GameObjects.Container[]).reduce(
          (sum, one) => sum + (!one.visible ? 0 : 'drawnBounds' in one ? 1 : figures(one.list ?? [])),
          0,
        );
      // The sort goes by text, so 10 comes before 9. That does no harm, as both lists are sorted
      // in the same way.
      const ids = (views: Map<number, unknown>) => [...views.keys()].sort();
      const drops = Reflect.get(fight.drops, 'views') as Map<number, unknown>;
      return {
        figures: figures(fight.children.list),
        monsters: ids(fight.monsters.views),
        towers: ids(fight.towers.views),
        drops: ids(drops),
      };
    });
  };
  const before = await census();
  // Without drops on the ground, the comparison would prove nothing about them.
  expect(before.drops).not.toEqual([]);
  // An even number of presses ends on the own village, where the first count was made.
  for (let look = 0; look < 20; look++) await press(page, 'other village');
  expect(await census()).toEqual(before);

  await page.evaluate(() => void (fight.myBoard.berries = 3));
  await press(page, 'other village');
  const sleeper = await page.evaluate(() => {
    const { col, row } = fight.viewing.towers[0]!;
    const { x, y } = fight.plotAt(col, row);
    // The plot's place is given within its layer. The layer's transform turns it into a point for
    // the tap, 20 units above the plot so that it lands on the creature.
    return fight.layers.front.getWorldTransformMatrix().transformPoint(x, y - 20);
  });
  await pressAt(page, sleeper);
  await press(page, 'sleep');
  // Until then the bot could have moved whoever is to sleep.
  await page.evaluate(() => Reflect.deleteProperty(fight.mode, 'advance'));
  await page.waitForFunction(() => fight.viewing.towers[0]!.sleepTicks > 0);

  const seesTheFall = await page.evaluate(() => {
    while (fight.running) {
      // The crystal is held at 1 or less, so the next harm that gets through ends the fight. The
      // loop runs inside one call, with no frame of the game in between.
      fight.myBoard.crystalHp = Math.min(1, fight.myBoard.crystalHp);
      fight.update(fight.time.now, 100);
    }
    return fight.viewsOwn;
  });
  // The other village was in view when the loop began, so true means that the view came home by
  // itself.
  expect(seesTheFall).toBe(true);
  await waitForText(page, 'Practice: nothing is written down.');
  expect(calls.filter((name) => !/_(get|poll)$/.test(name))).toEqual([]);
  expect(errors).toEqual([]);
});
