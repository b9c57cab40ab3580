// Orders that a slow line lets through only after the page has given them up.
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type * as Deeds from '../../../src/net/village/deeds.ts';
import type * as Goods from '../../../src/net/village/goods.ts';
import { freshForm } from '../../../src/scenes/tournament/wizard/form.ts';
import type * as Wizard from '../../../src/scenes/tournament/wizard/send.ts';
import { branchNodes } from '../../../src/td/content/talent-nodes.ts';
import { newPlayer, runServer, withRecord, type Running, type TestPlayer } from '../fixtures.ts';
import { freshPlayer, type Player } from '../players/player.ts';

let running: Running;
let me: TestPlayer;
let goods: typeof Goods;
let deeds: typeof Deeds;
let wizard: typeof Wizard;
/** Sends the order that is still on its way. */
let arrive: (() => Promise<Response>) | undefined;

const [talent] = branchNodes('beast');
const stone = { id: 'stone', seed: '7919000111', rerolls: [], bumps: {}, energy: 4 };

beforeAll(async () => {
  running = await runServer();
  me = await newPlayer(running);
  // At the top these modules are imported as types only, so this file runs none of their code
  // before the server is up and the player exists.
  goods = await import('../../../src/net/village/goods.ts');
  deeds = await import('../../../src/net/village/deeds.ts');
  wizard = await import('../../../src/scenes/tournament/wizard/send.ts');
  const { talents } = freshPlayer(0, '');
  const wealth = { dust: 5000, stones: [stone], talents: { ...talents, xp: { beast: 90_000 } } };
  // Written before the page boots and loads, so that its own copies start from this wealth.
  withRecord(running, me, (player) => Object.assign(player, wealth));
  await me.store.boot();
  await Promise.all([me.forge.loadStones(), goods.loadItems(), deeds.loadTalents()]);
});
afterAll(async () => {
  vi.unstubAllGlobals();
  await running.stop();
});

/**
 * Holds back the first request whose address ends with `order`: the page sees it fail as if the
 * line had dropped, and `arrive` can send it later. Other requests pass.
 */
function delay(order: string): void {
  const send = globalThis.fetch;
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    if (!String(request[0]).endsWith(order)) return send(...request);
    // Taken off before the failure, so that the next press of the same order goes straight to the
    // server.
    vi.stubGlobal('fetch', send);
    arrive = () => send(...request);
    throw new TypeError('Failed to fetch');
  });
}

const cup = freshForm();
cup.draft.name = 'The Turnip Cup';

const record = (): Player => withRecord(running, me, (player) => structuredClone(player));

// Each name is also the ending that `delay` looks for, so it must match the address as sent,
// hyphen or underscore. `sendForm` tells of failure by rejecting, and is wrapped to answer `ok`
// like the others.
test.each<[string, () => Promise<{ ok: boolean }>]>([
  ['totem_mint', () => me.forge.mintStone()],
  ['totem-bump', () => me.forge.bumpStone('stone', 'head')],
  ['totem_reroll', () => me.forge.rerollStone('stone', 'base')],
  ['item_buy', () => goods.buyItem('poultice')],
  [
    'tournament?action=create',
    () =>
      wizard.sendForm(cup).then(
        () => ({ ok: true }),
        () => ({ ok: false }),
      ),
  ],
  ['talent_spend', () => deeds.spendTalent(talent!.id)],
])(
  '%s that arrives after all is not carried out any more, and the next press counts',
  async (order, press) => {
    const before = record();
    delay(order);
    expect(await press()).toMatchObject({ ok: false });
    // It arrives before the second press, so the refusal cannot come from a newer order having
    // taken its place.
    expect((await arrive!()).ok).toBe(false);
    expect(record()).toEqual(before);
    expect(await press()).toMatchObject({ ok: true });
    expect(record()).not.toEqual(before);
  },
);

test('it is not carried out either when somebody else has closed ever so many epochs since', async () => {
  delay('totem_charge');
  expect(await me.forge.chargeStone('stone')).toMatchObject({ ok: false });
  // One player's list holds 200 epochs, so these push out only their own: '0' to '9800' are
  // forgotten, '9801' to '10000' stay. Under one limit for all players the epoch of the charge
  // would be gone too, and the late order could go through.
  for (let epoch = 0; epoch < 10_001; epoch++) running.world.closedEpochs.close('somebody else', `${epoch}`);
  const before = record();
  expect((await arrive!()).ok).toBe(false);
  expect(record()).toEqual(before);
});
