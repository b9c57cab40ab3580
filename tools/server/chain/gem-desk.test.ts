// The forge's gem actions against the ledger: whatever the wallet and the network do, QUD and gems add up.
import { beforeEach, expect, test, vi } from 'vitest';
import type { GemDesk } from '../../../src/scenes/forge/gems/gem-desk.ts';
import { formatQud } from '../../../src/tables/tokens.ts';
import { second } from '../clock.ts';
import { newWalletPlayer, passTime, type WalletPlayer } from '../fixtures.ts';
import type { Decision } from '../wallet/stand-in-wallet.ts';
import { giveStone, useServer } from './fixtures.ts';

vi.mock('../../../src/net/waiting.ts', async (load) => ({
  ...(await load<object>()),
  // The rest of the module stays real; only `pause` returns at once, so it costs the tests no
  // time.
  pause: async () => {},
}));

const running = useServer();
let me: WalletPlayer;
let desk: GemDesk;

beforeEach(async () => {
  me = await newWalletPlayer(running);
  const { GemDesk } = await import('../../../src/scenes/forge/gems/gem-desk.ts');
  desk = new GemDesk({
    signer: () => 'extension',
    render: () => {},
    // Waiting moves the server's clock instead of sleeping, so a transaction that is 30 seconds
    // late can still land within the test.
    wait: async (ms) => passTime(running, ms),
  });
  await desk.load();
  // A new wallet holds no QUD; the 100 that the tests start with comes from here.
  await desk.drip();
});

const wealth = () => ({ qud: formatQud(desk.means().balance!), gems: desk.gems.length });

// The decisions are used in order, first for the approval, then for the mint, which costs 50. A
// refused mint leaves all 100, since an approval moves nothing.
test.for<[string, Decision[], string, ReturnType<typeof wealth>]>([
  ['agrees', ['yes', 'yes'], 'Minted:', { qud: '50', gems: 1 }],
  ['refuses the approval', ['no'], 'You closed the wallet', { qud: '100', gems: 0 }],
  ['refuses the mint', ['yes', 'no'], 'You closed the wallet', { qud: '100', gems: 0 }],
  ['mints late', ['yes', 'late'], 'taking a long time', { qud: '50', gems: 1 }],
])('a double press, and the wallet %s', async ([, decisions, told, after]) => {
  me.wallet.state.lateMs = 30 * second;
  // Once the list is used up the wallet agrees, so a second press that got through would show: two
  // gems and 0 QUD in the first row.
  me.wallet.decide = () => decisions.shift() ?? 'yes';
  await Promise.all([desk.mint(() => {}), desk.mint(() => {})]);
  expect(desk.note?.text).toContain(told);
  await expect.poll(wealth).toEqual(after);
});

test('a gem that is paid for counts as minted while the server is away, and turns up by itself', async () => {
  const away = vi.spyOn(me.server, 'gemsStateGet').mockRejectedValue(new TypeError('Failed to fetch'));
  // The rarity is known without the server's state, but the token is not, so it stays undefined.
  expect(await desk.mint(() => {})).toEqual({ rarity: expect.any(Number), token: undefined });
  expect(desk.note).toMatchObject({ bad: false });
  away.mockRestore();
  await expect.poll(wealth).toEqual({ qud: '50', gems: 1 });
});

test('a gem goes only into a socket that the stone has, and is sold back out of it', async () => {
  const { token = '' } = (await desk.mint(() => {})) ?? {};
  const stone = giveStone(running, me, 'rare');
  // This rare stone has one socket, so slot 1 is refused and slot 0 is taken.
  expect([await desk.set(token, stone, 1), desk.note?.bad]).toEqual([false, true]);
  await desk.set(token, stone, 0);
  expect(desk.gems).toMatchObject([{ totem: stone, slot: 0 }]);
  await desk.sellBack(token);
  // The mint left 50 of the 100, so 47.5 has come back.
  expect(wealth()).toEqual({ qud: '97.5', gems: 0 });
});
