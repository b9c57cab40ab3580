// What calls change of a village's goods, and what they refuse. A refused call changes nothing at all.
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { ServerCalls } from '../../../src/net/calls/operations.ts';
import { forge } from '../../../src/tables/forge.ts';
import { pickMissions } from '../../../src/tables/missions.ts';
import { PASS_LEVEL_XP } from '../../../src/tables/season-pass.ts';
import { itemById, itemPrice, items } from '../../../src/td/content/items.ts';
import { branchNodes, type TalentNode } from '../../../src/td/content/talent-nodes.ts';
import { talentResetCost } from '../../../src/td/content/talents.ts';
import { bumpCost, dismantleValue, rerollCost, rollFromRecord } from '../../../src/td/content/totems.ts';
import { day, second } from '../clock.ts';
import { newPlayer, passTime, runServer, withRecord, type Running, type TestPlayer } from '../fixtures.ts';
import { freshPlayer, type Player } from '../players/player.ts';
import { missionsNow } from '../players/rewards.ts';

/**
 * Both are set once for the whole file, so the tests share one player. `begin` puts the village
 * back, but nothing puts back the clock.
 */
let running: Running;
let me: TestPlayer;
beforeAll(async () => {
  running = await runServer();
  running.world.clock.set(Date.UTC(2027, 0, 5, 12));
  me = await newPlayer(running);
});
afterAll(() => running.stop());

const stone = { id: 'stone', seed: '7919000111', rerolls: [], bumps: {}, energy: 4 };
const roll = rollFromRecord(stone);
const dust = 5000;

/** A village with one stone and plenty of dust, and whatever else is given. */
function begin(fields: Partial<Player> = {}): void {
  // Later spreads win: the player keeps their own id, and `fields` replaces whole top-level
  // values, so a test that gives `stones` gets no default stone beside them.
  const fresh = { ...freshPlayer(0, 'ABCDEF'), id: me.id, dust, stones: [stone], ...fields };
  withRecord(running, me, (player) => Object.assign(player, fresh));
}

const record = (): Player => withRecord(running, me, (player) => structuredClone(player));

type Ask = (server: ServerCalls) => Promise<unknown>;

/**
 * The refusal's message must contain `why`, and the whole record must equal the one from before,
 * so a call that takes the dust first and refuses afterwards is caught.
 */
async function expectRefusal(ask: Ask, why: string): Promise<void> {
  const before = record();
  await expect(ask(me.server)).rejects.toThrow(why);
  expect(record()).toEqual(before);
}

// The last column names only what is checked, but a list must have the same length: `stones: []`
// means that the stone is gone, while `{ energy: 3 }` leaves its other fields open. The run names
// one stone twice and still takes one energy, from 4 to 3.
test.each<[string, Ask, object]>([
  ['a new stone', (s) => s.totemMint(), { dust: dust - forge.stonePrice, stones: [stone, { energy: 10 }] }],
  [
    'a reroll',
    (s) => s.totemReroll('stone', 'head'),
    { dust: dust - rerollCost(0), stones: [{ rerolls: [{ slot: 'head' }] }] },
  ],
  [
    'a bump',
    (s) => s.totemBump('stone', 'base'),
    { dust: dust - bumpCost(roll, 'base'), stones: [{ bumps: { base: 1 } }] },
  ],
  [
    'a charge',
    (s) => s.totemCharge('stone', 1),
    { dust: dust - forge.chargePrice, stones: [{ energy: 10 }] },
  ],
  ['a run with the stone', (s) => s.totemBurn(['stone', 'stone']), { dust, stones: [{ energy: 3 }] }],
  ['dismantling', (s) => s.totemDismantle('stone'), { dust: dust + dismantleValue(roll), stones: [] }],
  [
    'buying three drums',
    (s) => s.itemBuy('war-drum', 3),
    { dust: dust - 3 * itemPrice(itemById('war-drum')!), items: { 'war-drum': 3 } },
  ],
])('%s changes the village', async (_, ask, after) => {
  begin();
  await ask(me.server);
  expect(record()).toMatchObject(after);
});

const thrice = Array.from({ length: forge.mostRerolls }, () => ({ slot: 'head' as const, seed: '1' }));

// The first column is both the test's name and the words that the refusal must contain. The mint
// is tried with one dust less than its price. Plain objects inherit the name 'constructor', so a
// bare lookup by key could find something that is no item.
test.each<[string, Partial<Player>, Ask]>([
  ['not enough dust for a stone', { dust: forge.stonePrice - 1 }, (s) => s.totemMint()],
  ['nowhere to put', { stones: Array(forge.mostStones).fill(stone) }, (s) => s.totemMint()],
  ['not enough dust for that reroll', { dust: 0 }, (s) => s.totemReroll('stone', 'head')],
  ['as far as it goes', { stones: [{ ...stone, rerolls: thrice }] }, (s) => s.totemReroll('stone', 'head')],
  ['no such stone', {}, (s) => s.totemDismantle('of somebody else')],
  ['not enough dust for that', { dust: 0 }, (s) => s.itemBuy('poultice', 1)],
  ['holds no more', { items: { poultice: 8 } }, (s) => s.itemBuy('poultice', 2)],
  ['no such thing', {}, (s) => s.itemBuy('constructor', 1)],
  [
    'has not come that far',
    { pass: { xp: PASS_LEVEL_XP * 50, claimed: [] } },
    (s) => s.passClaim(1, 'premium'),
  ],
  ['not done yet', {}, (s) => s.missionClaim('m:weekly:3')],
])('"%s" leaves the village as it was', async (why, before, ask) => {
  begin(before);
  await expectRefusal(ask, why);
});

test.each<[string, Ask, string]>([
  ['a dismantled stone', (s) => s.totemDismantle('stone'), 'no such stone'],
  ['a tier of the pass', (s) => s.passClaim(1, 'free'), 'had that one already'],
  ["the founder's purse", (s) => s.shopClaim('founder'), 'had that one already'],
  ["the shop's gift of the day", (s) => s.shopClaim('daily'), 'come back for that one tomorrow'],
  ["the day's welcome gift", (s) => s.welcomeClaim(), 'opens tomorrow'],
])('%s pays once', async (_, ask, why) => {
  begin({ pass: { xp: PASS_LEVEL_XP * 2, claimed: [] } });
  const before = record();
  await ask(me.server);
  // Without this, a call that does nothing the first time would pass too, as long as the second
  // one is refused.
  expect(record()).not.toEqual(before);
  await expectRefusal(ask, why);
});

test('forgetting a branch clears it for some of its own experience', async () => {
  const [{ id }] = branchNodes('beast') as [TalentNode];
  begin({ talents: { ...freshPlayer(0, '').talents, ranks: { [id]: 2 }, xp: { beast: 9000, bird: 9000 } } });
  await me.server.talentsReset('beast');
  // Two ranks were held, so beast pays `talentResetCost(2)` out of its 9000, and bird keeps all of
  // its own.
  expect(record().talents).toMatchObject({ ranks: {}, xp: { beast: 9000 - talentResetCost(2), bird: 9000 } });
});

test('a mission pays once, and a new day brings new missions and a new gift', async () => {
  begin();
  const missions = missionsNow(record(), running.world.clock.now());
  // A period has a two-character prefix, as in 'd:2027-01-06', and the picker takes what follows
  // it. The test relies on the server picking the same missions for that day.
  const [mission] = pickMissions('daily', missions.day.period.slice(2));
  missions.day.counts[mission!.measure] = mission!.target;
  begin({ missions });

  const pay = await me.server.missionClaim(mission!.id);
  const paid = record();
  expect(pay).toMatchObject({ paid: true });
  expect(paid).toMatchObject({ dust: dust + (pay.dust ?? 0), items: pay.items });
  // A second claim of a mission is answered, not refused, so `expectRefusal` does not fit and the
  // record is compared here.
  expect(await me.server.missionClaim(mission!.id)).toEqual({ paid: false, already: true });
  expect(record()).toEqual(paid);

  await me.server.welcomeClaim();
  // Both offers are taken before the day passes, so that afterwards the daily one can be seen to
  // open again and the founder's to stay shut.
  for (const offer of ['founder', 'daily']) await me.server.shopClaim(offer);
  passTime(running, day);
  const { day: today, claimed, counts } = await me.server.missionsGet('', '');
  // The date is written out, so this counts on no earlier test having moved the clock.
  expect([today, claimed, counts.day]).toEqual(['d:2027-01-06', [], {}]);
  expect(await me.server.welcomeClaim()).toMatchObject({ day: 2 });
  await me.server.shopClaim('daily');
  await expectRefusal((server) => server.shopClaim('founder'), 'had that one already');
});

test('a stop of the story counts as a fight when there was time to play it', async () => {
  begin();
  const hold = async (afterMs: number): Promise<void> => {
    const { id } = await me.server.pveStart('stop', { totems: [], bring: [] });
    passTime(running, afterMs);
    await me.server.journeyHold('village-1', id);
  };
  // One after another, since each hold moves the shared clock. Holding the stop after 0, 5 and 60
  // seconds adds up to one fight.
  for (const seconds of [0, 5, 60]) await hold(seconds * second);
  expect((await me.server.missionsGet('', '')).counts.day.fights).toBe(1);
});

test('what a chest of missions holds finds room in a full bag; the shop sells no more', async () => {
  begin();
  const missions = missionsNow(record(), running.world.clock.now());
  for (const { measure } of pickMissions('weekly', missions.week.period.slice(2)))
    missions.week.counts[measure] = 1_000_000;
  const full = Object.fromEntries(items.map(({ id, cap }) => [id, cap]));
  begin({ missions, items: full });

  const paid = (await me.server.missionClaim('m:weekly:3')).items!;
  expect(paid).toEqual({ 'thunder-egg': 1, 'bog-net': 1 });
  const bag = await me.server.itemsGet();
  // Every item began at its cap, so the two that were paid end one above it and the rest exactly
  // on it. The second argument names the item if the check fails.
  for (const [id, cap] of Object.entries(full)) expect(bag[id], id).toBe(cap + (paid[id] ?? 0));
  await expectRefusal((server) => server.itemBuy('bog-net', 1), 'holds no more');
});

test('a call that only reads writes nothing', async () => {
  // SQLite counts each row inserted, updated or deleted on this connection since it was opened, so
  // even a write that stores the same values shows.
  const changes = () => running.world.db.rows('select total_changes() as n');
  const { server } = me;
  const before = changes();
  // Nine days on, the missions of both the day and the week are out of date, so the reads have to
  // cope with that without storing anything.
  passTime(running, 9 * day);
  await Promise.all([
    server.meGet(),
    server.friendsPoll(),
    server.missionsGet('', ''),
    server.shopGet(),
    server.mailThreads(),
    server.leaderboardGet(10, 'road'),
  ]);
  expect(changes()).toEqual(before);
});
