// Every order that costs or pays something, with its answer cut off after the server has acted.
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { fakeGameServer, type FakeGameServer } from '../../tests/fakes/game-server.ts';
import { fakeStorage } from '../../tests/fakes/storage.ts';
import type { OperationName } from './calls/operations.ts';
import { playerChanged } from './per-player.ts';
import { PlayerStore } from './player-store.ts';
import { told } from './told.ts';
import { loadTalents, resetTalents, spendTalent } from './village/deeds.ts';
import * as forge from './village/forge.ts';
import { buyItem, claimPass, claimShop, claimWelcome, loadItems, loadShop } from './village/goods.ts';
import { claimMission, loadMissions } from './village/missions.ts';

/** Questions are asked twice, and nobody has to wait for the second time. */
vi.mock('./waiting.ts', async (load) => ({ ...(await load<object>()), pause: async () => {} }));

const player = { id: 'me', display_name: 'Mossbeard', created_at: '' };
/**
 * Built anew for each stone, so that two stones never share a list of rerolls or a record of
 * bumps.
 */
const newStone = (id: string) => ({ id, seed: '5', rerolls: [] as object[], bumps: { head: 0 }, energy: 4 });
const [day, week] = ['d:2025-01-08', 'w:2025-01-06'];

/** The server's side: each order changes it, and each question reads it. */
function village() {
  // The only state on this side. The orders and questions below close over it, so a question sees
  // at once what an order has done, even if the order's answer was thrown away.
  const own = {
    dust: 500,
    stones: [newStone('a'), newStone('b')],
    items: { poultice: 1 } as Record<string, number>,
    taken: 0,
    gifts: 0,
    claimed: [] as string[],
    ranks: {} as Record<string, number>,
    missions: [] as { mission: string; period: string }[],
  };
  const stone = (id: string) => own.stones.find((one) => one.id === id)!;
  const totems = () => ({ dust: own.dust, cap: 24, maxEnergy: 10, stones: own.stones });
  const shop = () => ({ dust: own.dust, items: { daily: { taken: own.taken, ready: own.taken === 0 } } });
  const pass = () => ({ season: 's1', xp: 5000, level: 5, premium: false, claimed: own.claimed });
  const talents = () => ({ ranks: own.ranks, xp: { beast: 900 } });
  // Each order makes its change first and then builds its answer, so the answer already shows the
  // new state.
  const orders = {
    totemMint: () => (own.stones.push(newStone('new')), { ...totems(), minted: 'new' }),
    totemCharge: (id: string) => ((stone(id).energy = 10), totems()),
    totemBump: (id: string) => ((stone(id).bumps.head += 1), totems()),
    totemReroll: (id: string) => (stone(id).rerolls.push({ slot: 'head', seed: '7' }), totems()),
    totemDismantle: (id: string) => ((own.stones = own.stones.filter((one) => one.id !== id)), totems()),
    itemBuy: (id: string) => ((own.items[id] = (own.items[id] ?? 0) + 1), own.items),
    shopClaim: () => ((own.taken += 1), { ...shop(), got: 100 }),
    passClaim: () => (own.claimed.push('1:free'), { pass: pass(), reward: {} }),
    welcomeClaim: () => ((own.gifts += 1), { welcome: { claimed: own.gifts, ready: false }, day: 1 }),
    talentSpend: (id: string) => ((own.ranks[id] = (own.ranks[id] ?? 0) + 1), talents()),
    talentsReset: () => ((own.ranks = {}), talents()),
    // Pays a whetstone but answers only that it has paid. The trial for this order expects the
    // whetstone to be named as well, even when this answer is lost.
    missionClaim: (mission: string) => (
      own.missions.push({ mission, period: day }),
      (own.items.whetstone = 1),
      { paid: true }
    ),
  };
  const questions = {
    meGet: () => ({ player, epochs: true }),
    // `place` hands this call to `endEpoch` before it reads what became of a lost order, so the
    // fake server has to know it.
    epochClose: () => null,
    totemsGet: totems,
    itemsGet: () => own.items,
    shopGet: shop,
    passGet: pass,
    welcomeGet: () => ({ claimed: own.gifts, ready: own.gifts === 0 }),
    talentsGet: talents,
    inventoryGet: () => ({ skins: own.gifts > 0 ? ['crystal-ember'] : [], emotes: [] }),
    missionsGet: () => ({ day, week, counts: { day: {}, week: {} }, claimed: own.missions }),
  };
  return { own, orders, questions };
}

let game: FakeGameServer;
let server: ReturnType<typeof village>;

// The storage and the fake server must be there before the player store boots. The poll waits
// until the items, stones, talents and welcome gifts are known, since a press is judged by what
// the player has been shown. The shop and the missions are loaded separately. The list of calls is
// emptied last, so that the tests count only their own.
beforeEach(async () => {
  fakeStorage();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  server = village();
  game = fakeGameServer({ ...server.questions, ...server.orders } as never);
  playerChanged();
  await new PlayerStore().boot();
  await expect.poll(told).toMatchObject({ items: {}, stones: {}, talents: {}, welcome: {} });
  await Promise.all([loadShop(), loadMissions()]);
  game.calls.length = 0;
});
afterEach(() => vi.unstubAllGlobals());

/**
 * `claimMission` rejects when it fails, while the other presses resolve with `ok`. This gives it
 * their form, so that one table can hold them all.
 */
const claimed = (id: string) =>
  claimMission(id).then(
    (pay) => ({ ok: true, pay }),
    () => ({ ok: false }),
  );

type Trial = [order: keyof ReturnType<typeof village>['orders'], press: () => Promise<object>, told: object];

/**
 * The last entry of each trial is what a successful press tells besides `ok`. It must be the same
 * when the answer had to be worked out from a later reading.
 */
const trials: Trial[] = [
  ['totemMint', forge.mintStone, { minted: 'new' }],
  ['totemCharge', () => forge.chargeStone('a'), {}],
  ['totemBump', () => forge.bumpStone('a', 'head'), {}],
  ['totemReroll', () => forge.rerollStone('a', 'head'), {}],
  ['totemDismantle', () => forge.dismantleStone('a'), {}],
  ['itemBuy', () => buyItem('poultice'), {}],
  ['shopClaim', () => claimShop('daily'), { got: 100 }],
  ['passClaim', () => claimPass(1, 'free'), { reward: {} }],
  ['welcomeClaim', claimWelcome, { day: 1 }],
  ['talentSpend', () => spendTalent('claws'), {}],
  ['missionClaim', () => claimed('m:daily:3'), { pay: { paid: true, items: { whetstone: 1 } } }],
];

const timesAsked = (order: OperationName): number => game.calls.filter((call) => call === order).length;

/** The server acts, or does not, and nothing comes back. */
function cutOff(
  order: Trial[0],
  { acts, thenSilent = false }: { acts: boolean; thenSilent?: boolean },
): void {
  const answers = game.answers as Record<string, (...values: never[]) => unknown>;
  const act = answers[order]!;
  // Works for one call only: the real answer is put back before the throw, so the next press
  // reaches the server. With `acts` the order is carried out and its answer dropped; with
  // `thenSilent` the reading that follows fails too.
  answers[order] = (...values) => {
    if (acts) act(...values);
    answers[order] = act;
    game.backend.offline = thenSilent;
    // It has to look like a failed connection, since `place` passes any other error on without
    // reading what has happened.
    throw new TypeError('Failed to fetch');
  };
}

test.each(trials)(
  '%s whose answer is lost has happened, and is told as ever',
  async (order, press, expected) => {
    cutOff(order, { acts: true });
    expect(await press()).toMatchObject({ ok: true, ...expected });
    expect(timesAsked(order)).toBe(1);
  },
);

// The reading after the failure shows no change, so the order is known not to have happened. Its
// name is forgotten, and the second press asks the server again.
test.each(trials)('%s that never arrived has failed, and can be given again', async (order, press) => {
  cutOff(order, { acts: false });
  expect(await press()).toMatchObject({ ok: false });
  expect(await press()).toMatchObject({ ok: true });
  expect(timesAsked(order)).toBe(2);
});

test.each(trials)(
  '%s of which nobody knows is not given twice: it is looked up before the next press counts',
  async (order, press, expected) => {
    cutOff(order, { acts: true, thenSilent: true });
    // The order and the reading after it both fail, so its name is kept. The second press fails at
    // the reading, before it could ask. The third can read, finds the order done and returns that
    // outcome, which leaves the count at one.
    expect(await press()).toMatchObject({ ok: false });
    expect(await press()).toMatchObject({ ok: false });
    game.backend.offline = false;
    expect(await press()).toMatchObject({ ok: true, ...expected });
    expect(timesAsked(order)).toBe(1);
  },
);

test.each([
  ['totemMint', forge.mintStone, forge.loadStones],
  ['totemBump', () => forge.bumpStone('a', 'head'), forge.loadStones],
  ['totemReroll', () => forge.rerollStone('a', 'head'), forge.loadStones],
  ['itemBuy', () => buyItem('poultice'), () => loadItems()],
  ['talentSpend', () => spendTalent('claws'), loadTalents],
] as const)(
  'once the player sees what an unheard %s has done, the next press is another order',
  async (order, press, look) => {
    cutOff(order, { acts: true, thenSilent: true });
    await press();
    game.backend.offline = false;
    await look();
    // A copy is needed, because the orders change `own` in place and it would otherwise be
    // compared with itself.
    const seen = structuredClone(server.own);
    expect(await press()).toMatchObject({ ok: true });
    expect(server.own).not.toEqual(seen);
    expect(timesAsked(order)).toBe(2);
  },
);

// The first order has happened without the screen showing it. The mission, for example, pays one
// whetstone; if the purchase after it were compared with the old screen, that whetstone would look
// like the one bought. `place` therefore reads first and compares with that reading.
test.each([
  ['talentSpend', () => spendTalent('fangs'), 'talentSpend', () => spendTalent('claws')],
  ['totemReroll', () => forge.rerollStone('b', 'head'), 'totemReroll', () => forge.rerollStone('a', 'head')],
  ['missionClaim', () => claimed('m:daily:3'), 'itemBuy', () => buyItem('whetstone')],
] as const)(
  'what an unheard %s has done is not taken for the order after it',
  async (first, pressFirst, next, pressNext) => {
    cutOff(first, { acts: true, thenSilent: true });
    await pressFirst();
    game.backend.offline = false;
    cutOff(next, { acts: false });
    expect(await pressNext()).toMatchObject({ ok: false });
    expect(await pressNext()).toMatchObject({ ok: true });
  },
);

test.each([
  ['totemBump', () => forge.bumpStone('a', 'head')],
  ['totemReroll', () => forge.rerollStone('a', 'head')],
  ['totemDismantle', () => forge.dismantleStone('a')],
  ['talentsReset', () => resetTalents('beast')],
] as const)('%s waits for another look if its price has changed on another device', async (order, press) => {
  // These go straight to the server's side, past the fake connection. They are not counted as
  // calls, and the client does not learn of them, just as with another device.
  server.orders.talentSpend('beast-body-normal');
  server.orders.totemReroll('a');
  expect(await press()).toMatchObject({ ok: false, why: expect.stringContaining('has changed') });
  expect(timesAsked(order)).toBe(0);
  // The refused press has brought the new terms before the player, so the same press now goes
  // through.
  expect(await press()).toMatchObject({ ok: true });
  expect(timesAsked(order)).toBe(1);
});

// Rerolls in quick succession share one reading of the stones. A minute later that reading is too
// old: the stones are read again, the reroll from elsewhere is found, and the press is refused.
test('one reroll after another looks at the totems only once, and again after a pause', async () => {
  for (let n = 0; n < 3; n++) expect(await forge.rerollStone('a', 'head')).toMatchObject({ ok: true });
  expect([timesAsked('totemReroll'), timesAsked('totemsGet')]).toEqual([3, 1]);

  // Only the date is faked. Real timers keep running, so nothing that waits on them gets stuck.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 });
  onTestFinished(() => void vi.useRealTimers());
  server.orders.totemReroll('a');
  expect(await forge.rerollStone('a', 'head')).toMatchObject({ ok: false });
});

test.each([
  ['totemReroll', () => forge.rerollStone('a', 'middle')],
  ['totemDismantle', () => forge.dismantleStone('a')],
] as const)('%s waits for another look after a reroll that nobody has heard of', async (order, press) => {
  // This reroll is heard, so the stones have just been read. The lost one after it must make that
  // reading useless, or the next press would go by terms that no longer hold.
  await forge.rerollStone('a', 'head');
  cutOff('totemReroll', { acts: true, thenSilent: true });
  await forge.rerollStone('a', 'head');
  game.backend.offline = false;
  // Counted at this point because the rerolls above are in the list already: two for
  // `totemReroll`, none for `totemDismantle`.
  const asked = timesAsked(order);
  expect(await press()).toMatchObject({ ok: false, why: expect.stringContaining('has changed') });
  expect(timesAsked(order)).toBe(asked);
});

test('a gift whose answer is lost is in the wardrobe', async () => {
  cutOff('welcomeClaim', { acts: true });
  await claimWelcome();
  // The skin is not part of the claim's answer. It comes from the inventory, which must have been
  // read again after the claim.
  expect(told().inventory?.skins).toEqual(['crystal-ember']);
});

test('a stone that was taken apart unheard leaves the others alone', async () => {
  cutOff('totemDismantle', { acts: true, thenSilent: true });
  await forge.dismantleStone('a');
  // Nothing could be read, so both stones are still shown. The next press learns that the first is
  // gone and removes only that one.
  expect(told().stones?.stones.map(({ id }) => id)).toEqual(['a', 'b']);
  game.backend.offline = false;
  await forge.dismantleStone('a');
  expect(told().stones?.stones.map(({ id }) => id)).toEqual(['b']);
});
