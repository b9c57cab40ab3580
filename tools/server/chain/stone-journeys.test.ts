// A stone's way out and home, with something going wrong at each step: it ends in exactly one place.
import { beforeEach, expect, test, vi } from 'vitest';
import type { JourneyEnd } from '../../../src/net/chain/stone-journeys.ts';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { minute } from '../clock.ts';
import { newWalletPlayer, passTime, type WalletPlayer } from '../fixtures.ts';
import type { Decision, Question, StandInWallet } from '../wallet/stand-in-wallet.ts';
import { giveStone, useServer } from './fixtures.ts';
import { orderLifeMs } from './orders.ts';

vi.mock('../../../src/net/waiting.ts', async (load) => ({
  ...(await load<object>()),
  // Polling goes through all its tries at once while the game clock stands still. A late
  // transaction therefore always outlasts the page.
  pause: async () => {},
}));

const running = useServer();

/** The page, as it is after loading. */
async function openPage(wallet?: StandInWallet) {
  // With a wallet given, this is the same player on a new page; without one, a new player.
  const me = await newWalletPlayer(running, wallet);
  const journeys = await import('../../../src/net/chain/stone-journeys.ts');
  const { readChainStones } = await import('../../../src/net/chain/reads.ts');
  const traveller = { signer: 'extension', wallet: me.address, step: () => {} } as const;
  const tokens = () => readChainStones(me.address);
  return {
    ...me,
    sendOut: (id: string) => journeys.sendOut(traveller, id),
    // Takes the first token the wallet holds, so there has to be one on the chain already.
    bringHome: async () => journeys.bringHome(traveller, (await tokens())[0]!.token),
    reclaim: (id: string) => journeys.reclaim(id),
    // One entry for each trace of a stone: at home, in the server's record of stones sent out, and
    // as a token. A stone that is properly away shows as out and token together; home and token
    // together would mean two stones.
    places: async () => {
      const { stones, onchain = [] } = await me.server.totemsGet();
      return [
        ...stones.map(() => 'home'),
        ...onchain.map(({ state }) => state),
        ...(await tokens()).map(() => 'token'),
      ];
    },
  };
}

type Page = Awaited<ReturnType<typeof openPage>>;
let page: Page;
let stone: string;

beforeEach(async () => {
  // Set up once for each test and not for each page, so the page that is opened later starts with
  // what the earlier one has stored.
  fakeStorage();
  page = await openPage();
  stone = giveStone(running, page, 'epic');
  // The stone was given on the server behind the page's back, so the page has to load it before it
  // can send it.
  await page.forge.loadStones();
});

/** Each arranges a mishap. One that closes the page answers when that has happened. */
type Mishap = (me: WalletPlayer) => Promise<undefined> | void;

/**
 * The wallet is put on the other network first, so that the question about switching does come up.
 * Only the given kind of question gets the decision; the rest get yes.
 */
const answers =
  (kind: Question['kind'], decision: Decision): Mishap =>
  ({ wallet }) => {
    wallet.state.network = 'main';
    wallet.decide = (question) => (question.kind === kind ? decision : 'yes');
  };

/**
 * Lets calls through until the given method comes, then reports the page as closed and leaves that
 * call without an answer.
 */
const closesAt =
  (method: string): Mishap =>
  ({ wallet }) =>
    new Promise((closed) => {
      const { request } = wallet;
      wallet.request = (call) => {
        if (call.method !== method) return request(call);
        // The wallet outlives the page, so its own request function has to be back before the next
        // page uses it.
        wallet.request = request;
        closed(undefined);
        return new Promise(() => {});
      };
    });

/**
 * The call fails before it reaches the server, and only the first time, so a later page can make
 * up for it.
 */
const loses =
  (call: 'stoneExportDone' | 'stoneImport'): Mishap =>
  ({ server }) =>
    void vi.spyOn(server, call).mockRejectedValueOnce(new TypeError('Failed to fetch'));

/** What the player was told, unless the page closed; and the page as they open it again a while later. */
async function suffer(mishap: Mishap, journey: () => Promise<JourneyEnd>): Promise<string> {
  const closed = mishap(page);
  // Whichever comes first ends the journey: its own result or the closing of the page. A mishap
  // that closes nothing gives undefined, and a promise that never settles takes its place so that
  // it cannot win the race.
  const end = await Promise.race([journey(), closed ?? new Promise<never>(() => {})]);
  // Enough for a late transaction to land before the page is opened again.
  passTime(running, minute);
  page.wallet.decide = () => 'yes';
  page = await openPage(page.wallet);
  return end?.text ?? '';
}

// The columns are the mishap's name, the mishap, a part of what the player is told, and where the
// stone must be in the end. An empty text matches anything, as a closed page tells nobody.
test.for<[string, Mishap, string, string[]]>([
  ['nothing goes wrong', () => {}, 'It is on the chain', ['out', 'token']],
  ['the wallet stays on its network', answers('switch', 'no'), 'This needs the Selka Dravel', ['home']],
  ['the wallet refuses', answers('send', 'no'), 'It stayed home', ['home']],
  ['the chain is late', answers('send', 'late'), 'taking a long time', ['out', 'token']],
  ['the page closes before the wallet has sent it', closesAt('eth_sendTransaction'), '', ['home']],
  ['the page closes before the receipt', closesAt('eth_getTransactionReceipt'), '', ['out', 'token']],
  ['the server does not hear of the token', loses('stoneExportDone'), 'did not answer', ['out', 'token']],
])('sending out: %s', async ([, mishap, told, places]) => {
  expect(await suffer(mishap, () => page.sendOut(stone))).toContain(told);
  await page.forge.loadStones();
  // Calling the stone back is tried in every row. It must return a stone that was never minted and
  // must not bring home one that has become a token.
  await page.reclaim(stone);
  expect(await page.places()).toEqual(places);
});

test.for<[string, Mishap, string, string[]]>([
  ['nothing goes wrong', () => {}, 'Home, with whatever', ['home']],
  [
    'the wallet stays on its network',
    answers('switch', 'no'),
    'This needs the Selka Dravel',
    ['out', 'token'],
  ],
  ['the wallet refuses', answers('send', 'no'), 'You closed the wallet', ['out', 'token']],
  ['the chain is late', answers('send', 'late'), 'taking a long time', ['home']],
  ['the page closes before the wallet has sent it', closesAt('eth_sendTransaction'), '', ['out', 'token']],
  ['the page closes before the receipt', closesAt('eth_getTransactionReceipt'), '', ['home']],
  ['the server does not hear of the burn', loses('stoneImport'), 'is not lost', ['home']],
])('bringing home: %s', async ([, mishap, told, places]) => {
  // The way out goes well in every row, so the mishap falls on the way home alone.
  await page.sendOut(stone);
  expect(await suffer(mishap, page.bringHome)).toContain(told);
  // Polled because the new page may still be finishing the interrupted journey when it opens.
  await expect.poll(page.places).toEqual(places);
});

test('a stone that is away is not said to be missing', async () => {
  // The minting is under way but has not landed, so the first refusal below speaks of a journey
  // and the second, a minute later, of a stone that has arrived.
  page.wallet.decide = ({ kind }) => (kind === 'send' ? 'late' : 'yes');
  await page.sendOut(stone);
  const { totemCharge } = page.server;
  await expect(totemCharge(stone, 1)).rejects.toThrow('on its way to the chain');
  passTime(running, minute);
  await expect(totemCharge(stone, 1)).rejects.toThrow('on the chain already');
});

test('a stone whose second way out is lost comes back, whatever was left to tell of the first', async () => {
  const { server } = page;
  // The stone is minted, but the server is not told its token, which leaves the page something to
  // report later.
  vi.spyOn(server, 'stoneExportDone').mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await page.sendOut(stone);
  await page.forge.loadStones();
  expect(await page.bringHome()).toMatchObject({ ok: true });
  const { stoneExport } = server;
  // The server does send the stone off and only its answer is lost, so the page holds no order
  // while the server counts the stone as away.
  vi.spyOn(server, 'stoneExport').mockImplementationOnce(async (id) => {
    await stoneExport(id);
    throw new TypeError('Failed to fetch');
  });
  expect(await page.sendOut(stone)).toMatchObject({ ok: false });
  // Lets the order run out that was signed but never used.
  passTime(running, orderLifeMs);
  page = await openPage(page.wallet);
  await page.forge.loadStones();
  await page.reclaim(stone);
  // The report left over from the first journey must not be taken for the second one; otherwise
  // the stone would stay away without a token.
  expect(await page.places()).toEqual(['home']);
});
